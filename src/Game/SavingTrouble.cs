namespace Game;

/// <summary>Tells her once when what she wins can't be stored. The game goes on, and goes on trying.</summary>
sealed class SavingTrouble : Component
{
    /// <summary>A disk that is only busy needs no grown-up.</summary>
    const float Patience = 10;

    protected override void OnStart() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        var saving = Get<GameDbInitializer>()!;
        while (saving.SecondsRefused < Patience) yield return Wait.RealSeconds(1);
        var why = saving.NeedsUpdate ? "txt_needs_update" : Files.DiskFull ? "txt_disk_full" : "txt_cant_write";
        // The folder from which the family starts the game is another one.
        yield return VimoNative.ShowAlertView("", VimoLocalization.Get(why), VimoLocalization.Get("txt_ok"), null, small: why == "txt_cant_write" ? Files.Data : "");
    }
}
