namespace Game;

/// <summary>The button that signs her in to a network. Afterwards it hides or can't be pressed any more, as its builder has set it.</summary>
public class FacebookLoginButtonView : MainView
{
    [Inject] protected ISocialNetworkService socialNetwork { get; set; } = null!;
    [Inject] protected SocialStateModel socialStateModel { get; set; } = null!;

    public bool HideAfterLogin = true, DisableAfterLogin;

    protected VimoUINormalButton _button = null!;
    protected bool _isLoggedIn;

    protected override void OnRegister()
    {
        base.OnRegister();
        _button = Get<VimoUINormalButton>()!;
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (_isLoggedIn) UpdateUIAfterLogin();
        else UpdateUIBeforeLogin();
    }

    protected virtual void UpdateUIBeforeLogin() { }

    protected virtual void UpdateUIAfterLogin()
    {
        if (HideAfterLogin) Hide();
        else if (DisableAfterLogin) _button.handleClick = false;
    }

    public void Hide() => Object.Active = false;
    public void OnLogin(SocialNetwork network) => UpdateUIAfterLogin();

    /// <summary>Whether she is signed in to the network and the game server knows that account, too.</summary>
    public bool IsLoggedInAndVerified()
    {
        Log.Info($"socialNetwork.IsLoggedIn? {socialNetwork.IsLoggedIn}, user id: {socialNetwork.UserId.Masked()}");
        Log.Info($"socialStateModel.GetState().facebookId? {socialStateModel.GetFacebookId().Masked()}");
        return socialNetwork.IsLoggedIn && socialStateModel.GetFacebookId() == socialNetwork.UserId;
    }

    public void Login()
    {
        if (IsLoggedInAndVerified()) Log.Info("already logged in");
        else socialNetwork.Login();
    }
}

public sealed class InviteFriendsButtonView : MainView
{
    [Inject] ISocialNetworkService socialNetwork { get; set; } = null!;

    public void OnClick()
    {
        if (socialNetwork.IsLoggedIn)
        {
            socialNetwork.InviteFriends();
            return;
        }
        Log.Info("InviteFriendsButtonView - User not authenticated to social network, attempting to log in");
        socialNetwork.Login();
    }
}

/// <summary>The button for a game against somebody else. It sends a signal, which nobody answers yet.</summary>
public sealed class MultiplayerButtonView : MainView
{
    [Inject] RequestMultiplayerMatchSignal requestMultiplayerMatchSignal { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;

    public void OnClick()
    {
        if (networkCheck.IsOnlineOrTellHer()) requestMultiplayerMatchSignal.Dispatch();
    }
}

/// <summary>The button that tells others of the game, in words that the server can change.</summary>
public sealed class ShareButtonView : MainView
{
    [Inject] IShareService shareService { get; set; } = null!;
    [Inject] GeneralParameterConfigModel generalParameterConfigModel { get; set; } = null!;
    [Inject] NetworkCheck networkCheck { get; set; } = null!;

    public void OnClick()
    {
        Log.Info($"{Tag}: OnClick");
        if (!networkCheck.IsOnlineOrTellHer()) return;
        shareService.ShareWithImage(Text("ShareSubject"), Text("ShareBodyText"), Text(OperatingSystem.IsIOS() ? "iOSAppStoreUrl" : "GooglePlayAppStoreUrl"), Text("ShareHeadLine"));

        string Text(string parameter) => generalParameterConfigModel.GetString(parameter);
    }
}
