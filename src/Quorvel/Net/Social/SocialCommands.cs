namespace Quorvel;

/// <summary>She is signed in on the platform: the game server is told under which id.</summary>
public sealed class SocialServiceAuthenticateCommand(ISocialService socialService, SocialSync socialSync) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(Tag, $"Execute IsAuthenticated:{socialService.IsAuthenticated} SocialId:{socialService.SocialId.Masked()}");
        if (!socialService.IsAuthenticated) return;
        socialSync.ConnectToNetwork(new()
        {
            network = OperatingSystem.IsAndroid() ? SocialNetwork.PlayServices : SocialNetwork.GameCenter,
            userId = socialService.SocialId,
        });
    }
}

/// <summary>She has signed in to a network, or has thought better of it.</summary>
public sealed class SocialNetworkAuthenticateCommand(ISocialNetworkService socialNetwork, SocialSync socialSync, SocialStateModel socialState, bool isLoggedIn) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(LoggerModules.SocialServices, $"Execute IsLoggedIn {isLoggedIn}");
        socialState.WaitingForSocialLogin = false;
        if (!isLoggedIn) return;
        socialSync.ConnectToNetwork(new()
        {
            network = SocialNetwork.Facebook,
            email = socialNetwork.Email ?? "",
            photoUrl = socialNetwork.PhotoUrl ?? "",
            userName = socialNetwork.UserName ?? "",
            userId = socialNetwork.UserId ?? "",
            userToken = socialNetwork.UserToken,
            initiatedByUser = true,
        });
    }
}

public sealed class SocialNetworkUserEmailReadyCommand(SocialStateModel socialState, string email) : GameCommand
{
    public override void Execute() => socialState.SetEmail(email);
}

/// <summary>Her account was linked already: nothing to do, but a screen may want to name it.</summary>
public sealed class HandleSocialServerVerificationCompleteCommand(SocialNetwork socialNetwork) : GameCommand
{
    public override void Execute() { }

    public string GetSocialNetworkName() => socialNetwork switch
    {
        SocialNetwork.Facebook => "facebook",
        SocialNetwork.GameCenter => "Game Center",
        SocialNetwork.PlayServices => "Google Play",
        _ => "No Network",
    };
}

public sealed class OnSocialNetworkInitCommand : GameCommand
{
    public override void Execute() { }
}

/// <summary>How a message to her friends in a network went. It is shown only if a screen asks for it.</summary>
public sealed class SocialNetworkAppRequestResultCommand(IGeneralDialogService genericDialog, string result) : GameCommand
{
    public override void Execute() { }

    public void ShowAppRequestDialog() =>
        genericDialog.Show(new() { title = "Notification", message = result, buttons = [new("OK")] }, isOverriding: true, isCloseOnOutSideTap: false, stacking: false);
}

public sealed class ShowAchievementsCommand(ISocialService socialService) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug("AchievementsButtonCommand", "Execute");
        socialService.ShowAchievements();
    }
}

public sealed class ShowLeaderboardButtonCommand(ISocialService socialService) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug("ShowLeaderboardCommand", "Execute");
        socialService.ShowLeaderboard();
    }
}
