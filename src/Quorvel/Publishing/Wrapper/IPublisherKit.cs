namespace Quorvel;

/// <summary>What a publisher can lay over the game, each kind by itself.</summary>
public enum PublisherUnit { Interstitials, RewardedAds, CrossPromotion, Promotion }

/// <summary>A publisher's own program. What happens to a thing that it shows it tells by the messages of QVPluginsGameObject: first that
/// it is shown, then that it is closed.</summary>
public interface IPublisherKit
{
    /// <summary>Real seconds. Whatever hasn't said by then that it is closed counts as closed.</summary>
    float LongestShow { get; }

    void Setup();
    bool IsReady(PublisherUnit unit, string location);

    /// <summary>False when it can't show anything there; then no message follows.</summary>
    bool Show(PublisherUnit unit, string location);

    /// <summary>True when the back key was meant for something of its own.</summary>
    bool OnBackPressed();
    void AddBreadCrumb(string crumb);
}

/// <summary>Which units a build has. What is left out is never ready.</summary>
public sealed class QVPIncludedServices
{
    public bool appsFlyer = true, adjust = true, analytics = true, banners = true, interstitials = true, rvs = true, crashTool = true, privacySettings = true,
        rateUs = true, openAds = true, rvInter = true, promotion = true, facebook = true, social = true, pushNotifications = true;

    public bool Has(PublisherUnit unit) => unit switch
    {
        PublisherUnit.Interstitials => interstitials,
        PublisherUnit.RewardedAds   => rvs,
        _                           => promotion,
    };
}
