/*
 * Takes each message of the publisher to the static handler of the same name, through a table that
 * is built once. Sending needs no object in the scene; the component exists so that Showing has
 * something to run its time limit on, and is made at the first use of Instance.
 */
namespace Quorvel;

/// <summary>Hears the publisher's messages, each by its name. It is there as soon as it is needed, and through all scenes.</summary>
public sealed class QVPluginsGameObject : Component
{
    static QVPluginsGameObject? instance;

    public static QVPluginsGameObject Instance
    {
        get
        {
            if (instance != null) return instance;
            var home = new SceneObject(nameof(QVPluginsGameObject)).With<QVPluginsGameObject>().Enter();
            home.KeepAcrossScenes();
            return instance = home.Get<QVPluginsGameObject>()!;
        }
    }

    /// <summary>
    /// The keys are the method names, so renaming a handler changes the message that it hears. Two
    /// handlers of one name, even in different classes, would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, Action<string>> messages = new Action<string>[]
    {
        QVPCore.OnNewQVPSession, QVPCore.OnRemoteConfigUpdate, QVPCore.OnPopupShown, QVPCore.OnPopupClosed, QVPCore.OnConnectivityStatusChanged,
        QVPInterstitials.OnInterstitialLoaded, QVPInterstitials.OnInterstitialShown, QVPInterstitials.OnInterstitialClosed, QVPInterstitials.OnInterstitialRevenueReceived,
        QVPRewardedAds.OnRewardedAdsReady, QVPRewardedAds.OnRewardedAdsShown, QVPRewardedAds.OnRewardedAdsClosed, QVPRewardedAds.OnRewardedAdsRevenueReceived,
        QVPCrossPromotion.OnCrossPromotionReady, QVPCrossPromotion.OnCrossPromotionShown, QVPCrossPromotion.OnCrossPromotionClosed,
        QVPPromotion.OnPromotionLoaded, QVPPromotion.OnPromotionClosed,
        QVPOpenAds.ShowLoadingScreen, QVPOpenAds.CloseLoadingScreen, QVPOpenAds.OnOpenAdShown, QVPOpenAds.OnOpenAdClosed,
    }.ToDictionary(message => message.Method.Name);

    /// <summary>From the publisher's program, on the game's own thread.</summary>
    public static void SendMessage(string message, string payload = "")
    {
        // An unknown name is only logged, so a message without a handler here does no harm to the
        // game.
        if (!messages.TryGetValue(message, out var hear)) Log.Warning($"The publisher says {message}, which nobody understands.");
        else Stage.Protect(() => hear(payload), message);
    }
}
