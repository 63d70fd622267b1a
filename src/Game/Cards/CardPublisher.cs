using Quorvel;

namespace Game;

/// The game is its own publisher. Between two rooms a postcard of her last show comes, once for each show, and what is wrapped is
/// tried on before it is hers. Nothing comes while she does something, before a contest or when she begins to play, and nothing is
/// sent anywhere.
public sealed class CardPublisher : IPublisherKit
{
    /// The film that has been on a card.
    string? seen;

    public float LongestShow => 8;

    /// Unless a grown-up has said no.
    static bool On => QVPPrivacySettings.CardsWelcome;
    static string Newest => VimoRoot.GetInstance<GameVideoRecordModel>().MyNewestVideo;

    public void Setup() { }
    public bool OnBackPressed() => false;
    public void AddBreadCrumb(string crumb) { }

    public bool IsReady(PublisherUnit unit, string location) => unit switch
    {
        PublisherUnit.RewardedAds   => true,
        PublisherUnit.Interstitials => On && BetweenRooms && Newest != "" && Newest != seen,
        _                           => false,
    };

    static bool BetweenRooms => VimoSceneSwitchControl.UnderWay && VimoGlobalData.EnterSceneID is not (VimoSceneID.Contest or VimoSceneID.SummerBeach);

    public bool Show(PublisherUnit unit, string location)
    {
        if (unit == PublisherUnit.RewardedAds)
        {
            if (On) LittleStage.Open(VimoMainController.AdsControl.m_RequestingStateControl);
            else Stage.After(0, null, () => LittleStage.Tell(watched: true));
            return true;
        }
        if (unit != PublisherUnit.Interstitials || location != NuboLocation.SceneTransitions || GameRecordManage.Read(Newest) is not { } film) return false;
        seen = Newest;
        Postcard.Send(film);
        return true;
    }
}
