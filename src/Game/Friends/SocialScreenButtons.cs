using Quorvel;

namespace Game;

/// Opens a screen of the platform. Whoever isn't signed in there is asked to, and taps again.
public abstract class SocialScreenButtonView : MainView
{
    [Inject] NetworkCheck networkCheck { get; set; } = null!;
    [Inject] ISocialService socialService { get; set; } = null!;
    [Inject] SoundManager soundManager { get; set; } = null!;

    protected abstract Signal Show { get; }
    protected abstract string ButtonName { get; }

    public void OnClick()
    {
        Log.Info($"{ButtonName}.OnClick");
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        if (!networkCheck.HasInternetConnection()) networkCheck.ShowNoConnectionPopup();
        else if (socialService.IsAuthenticated) Show.Dispatch();
        else
        {
            socialService.Authenticate();
            if (OperatingSystem.IsIOS()) networkCheck.ShowNoSocialServicePopup();
        }
    }
}

public sealed class AchievementsButtonView : SocialScreenButtonView
{
    [Inject] RequestShowAchievementsSignal showAchievements { get; set; } = null!;

    protected override Signal Show => showAchievements;
    protected override string ButtonName => "AchievementsButton";
}

public sealed class LeaderboardButtonView : SocialScreenButtonView
{
    [Inject] RequestShowLeaderboardSignal showLeaderboard { get; set; } = null!;

    protected override Signal Show => showLeaderboard;
    protected override string ButtonName => "LeaderBoardButton";
}
