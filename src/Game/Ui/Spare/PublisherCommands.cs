namespace Game;

/// <summary>Silence for as long as the publisher wants it. Nobody asks for it: what is shown here steps back before the music by itself.</summary>
public sealed class PauseGameMusicCommand(SoundManager soundManager, bool mute) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "PauseGameMusicCommand executed!");
        logger.Log(Tag, $"PauseGameMusicCommand - Attempting to {(mute ? "mute" : "unmute")} game sounds");
        if (mute) soundManager.MuteAllLayers();
        else soundManager.UnMuteAllLayers();
    }
}

/// <summary>Asks how she likes the game, if it is time for that.</summary>
public sealed class ShowRateUsCommand(IModalityManager modalityManager, IRateUsService rateUsService) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, nameof(Execute));
        if (rateUsService.ShouldShowRateUs()) modalityManager.Add(new AppModalHandle("GamePopups/RateUsModal", IModalMaskType.Masked), isOverriding: true, isStacking: false);
    }
}
