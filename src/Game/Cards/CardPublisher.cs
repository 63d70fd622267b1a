namespace Game;

/// <summary>The game is its own publisher. Between two rooms a postcard of her last show comes, once for each show, and what is wrapped is
/// tried on before it is hers. Nothing comes while she does something, before a contest or when she begins to play, and nothing is
/// sent anywhere.</summary>
public sealed class CardPublisher : IPublisherKit
{
    /// <summary>Which of her shows was on a card last, counted from 1. Her films don't say it: one that is watched changes, and after the
    /// newest is deleted an older one is the newest again.</summary>
    const string Last = "PostcardShow";

    public float LongestShow => 10;

    /// <summary>Cards come unless a grown-up has said no.</summary>
    static bool On => QVPPrivacySettings.CardsWelcome;
    static GameVideoData? Newest => GameRecordManage.Read(VimoRoot.GetInstance<GameVideoRecordModel>().MyNewestVideo);
    static int Shows => VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes;

    public void Setup() { }
    public bool OnBackPressed() => false;
    public void AddBreadCrumb(string crumb) { }

    public bool IsReady(PublisherUnit unit, string location) => unit switch
    {
        PublisherUnit.RewardedAds   => true,
        PublisherUnit.Interstitials => On && BetweenRooms && Shows != QVPlayerPrefs.GetValue(Last, 0) && Newest != null,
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
        QVPlayerPrefs.SetValue(Last, Shows);
        Postcard.Send(film);
        return true;
    }
}
