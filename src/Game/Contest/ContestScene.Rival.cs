namespace Game;

// A rival's show, which she may vote on.
public abstract partial class ContestScene
{
    [Inject] GameRecordManage recordManager { get; set; } = null!;

    /// <summary>The film is made in this very hall, without the people who stand in it. Ends when its window is closed.</summary>
    IEnumerator WatchRival()
    {
        contestData.StageParent = hall;
        contestData.DestroyCurBgMusic();
        var people = (Girl.Object.Parent ?? GirlPlace).Children.Where(one => one.Get<VimoRoleEntity>() != null).ToList();
        foreach (var one in people) one.SetLayerOfAll(GameRecordManage.GuestsLayer);
        eye.Layers &= ~(1u << GameRecordManage.PerformersLayer);

        var number = Opponents.ForFilm(rivals);
        recordManager.ShowVideo(Rivals.Instance.Film(number, contestData.CurContestType), leaderboards.NameOf(number), isPopup: true);
        yield return Wait.Until(() => !recordManager.Showing);

        foreach (var one in people.Where(one => one != null)) one.SetLayerOfAll(0);
        eye.Layers = uint.MaxValue;
        contestData.RevertCurBgMusic();
        steps.Happened(ContestEvent.RivalSeen);
    }
}
