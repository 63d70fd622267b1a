/*
 * Handles a tap on a button that leads to a screen of the platform. The base class plays the
 * sound, checks the connection and the sign-in, and calls Show when both are there. Each subclass
 * supplies a name for the log and a Show that dispatches its own request signal.
 */
namespace Game;

/// <summary>Opens a screen of the platform. Whoever isn't signed in there is asked to, and taps again.</summary>
public abstract class SocialScreenButtonView : MainView
{
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ISocialService socialService { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;

    protected abstract void Show();
    protected abstract string ButtonName { get; }

    public void OnClick()
    {
        Log.Info($"{ButtonName}.OnClick");
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        if (!networkCheck.IsOnlineOrTellHer()) return;
        if (socialService.IsAuthenticated) Show();
        else
        {
            // Nothing here waits for the sign-in, so this tap ends without a screen. On iOS the
            // popup follows at once, whatever comes of the sign-in.
            socialService.Authenticate();
            if (OperatingSystem.IsIOS()) networkCheck.ShowNoSocialServicePopup();
        }
    }
}

public sealed class AchievementsButtonView : SocialScreenButtonView
{
    [Inject] RequestShowAchievementsSignal showAchievements { get; set; } = null!;

    protected override void Show() => showAchievements.Dispatch();
    protected override string ButtonName => "AchievementsButton";
}

public sealed class LeaderboardButtonView : SocialScreenButtonView
{
    [Inject] RequestShowLeaderboardSignal showLeaderboard { get; set; } = null!;

    protected override void Show() => showLeaderboard.Dispatch();
    protected override string ButtonName => "LeaderBoardButton";
}
