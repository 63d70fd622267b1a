namespace Game;

/// <summary>The game is its own publisher. Between two rooms a postcard of her last show comes, once for each show, and what is wrapped is
/// tried on before it is hers. Nothing comes while she does something, before a contest or when she begins to play, and nothing is
/// sent anywhere.</summary>
public sealed class CardPublisher : IPublisherKit
{
    const string Last = "PostcardShow";

    /// <summary>The shows that have been on a card, the first of them before the game was started. A film's text changes when it is watched,
    /// and after the newest is deleted an older one is the newest again.</summary>
    readonly HashSet<string> seen = [];

    public float LongestShow => 10;

    /// <summary>Cards come unless a grown-up has said no.</summary>
    static bool On => QVPPrivacySettings.CardsWelcome;
    static GameVideoData? Newest => GameRecordManage.Read(VimoRoot.GetInstance<GameVideoRecordModel>().MyNewestVideo);
    static string ShowOf(GameVideoData film) => $"{film.m_VideoImagePath} {film.likeBase?.savetime}";

    public void Setup() => seen.Add(QVPlayerPrefs.GetValue(Last, ""));
    public bool OnBackPressed() => false;
    public void AddBreadCrumb(string crumb) { }

    public bool IsReady(PublisherUnit unit, string location) => unit switch
    {
        PublisherUnit.RewardedAds   => true,
        PublisherUnit.Interstitials => On && BetweenRooms && Newest is { } film && !seen.Contains(ShowOf(film)),
        _                           => false,
    };

    static bool BetweenRooms => VimoSceneSwitchControl.UnderWay && VimoGlobalData.EnterSceneID is not (VimoSceneID.Contest or VimoSceneID.SummerBeach);

    public bool Show(PublisherUnit unit, string location)
    {
        if (unit == PublisherUnit.RewardedAds)
        {
            // Nothing covers the star that she is winning: the thing stays wrapped until then.
            if (!On || GameFinishedStarView.Shows) Stage.After(0, null, () => LittleStage.Tell(watched: !On));
            else LittleStage.Open(VimoMainController.AdsControl.m_RequestingStateControl);
            return true;
        }
        if (unit != PublisherUnit.Interstitials || location != NuboLocation.SceneTransitions || Newest is not { } film) return false;
        seen.Add(ShowOf(film));
        QVPlayerPrefs.SetValue(Last, ShowOf(film));
        Postcard.Send(film);
        return true;
    }
}
