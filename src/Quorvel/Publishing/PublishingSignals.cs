namespace Quorvel;

// What the publisher brings along.
public sealed class NuboSessionStartSignal : Signal;
public sealed class NuboRestartAppSignal : Signal;

// Requests to show something at a moment of the game.
public sealed class RequestAppShelfSignal : Signal;
public sealed class RequestInterstitialSignal : Signal<ApplicationLocation>;
public sealed class InterstitialShownSignal : Signal<LocationResult>;
public sealed class InterstitialDoneSignal : Signal<LocationResult>;
public sealed class LocationLoadedSignal : Signal<LocationResult>;
public sealed class LocationShownSignal : Signal<LocationResult>;
public sealed class LocationClosedSignal : Signal<LocationResult>;

/// <summary>True while the game's music has to be silent.</summary>
public sealed class PauseGameMusicSignal : Signal<bool>;

// The little stage, on which she opens what is wrapped.
public sealed class RequestRewardedAdsSignal : Signal<GameElementData>;
public sealed class RewardedAdReadySignal : Signal<bool>;
public sealed class RewardedAdWillShowSignal : Signal;

/// <summary>Tells whether she stayed to the end.</summary>
public sealed class RewardedAdClosedSignal : Signal<bool>;
public sealed class RewardedAdResultSignal : Signal<bool, GameElementData>;
public sealed class UpdateRvStatusSignal : Signal;

// Banners.
public sealed class RequestBannersSignal : Signal;
public sealed class BannerAdsShownSignal : Signal;
public sealed class BannerAdsHiddenSignal : Signal;
public sealed class BannerAdsClosedSignal : Signal;
public sealed class BannerAdsWillDisplaySignal : Signal;

// Reminders while the game is closed.
public sealed class NotificationClickedSignal : Signal<NotificationData>;
public sealed class NotificationsReceivedSignal : Signal<List<NotificationData>>;
public sealed class RequestGeneralLocalNotificationSignal : Signal;
