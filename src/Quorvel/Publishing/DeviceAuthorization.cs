namespace Quorvel;

/// <summary>What has to be allowed.</summary>
public enum AuthorizationType { None, Camera, PhotoLibrary = 11, Storage = 21 }

public enum AuthorizationStatus { NotDetermined, Denied, Authorized, DeniedAlways = 4 }

/// <summary>What a device may refuse to a game, by the names that devices use.</summary>
public interface IDeviceAuthorization
{
    bool CheckSelfPermission(string permission);

    /// <summary>The player has refused before and wants to know what it is for.</summary>
    bool ShouldShowRequestPermissionRationale(string permission);

    void RequestPermission(string permission, Action<bool> answer);

    /// <summary>Where refused permissions can be given after all.</summary>
    void OpenAppSettings();
}

/// <summary>Allows everything: a desktop refuses nothing to a game.</summary>
public sealed class PlexoAuthorizationBinding : IDeviceAuthorization
{
    public bool CheckSelfPermission(string permission) => true;
    public bool ShouldShowRequestPermissionRationale(string permission) => false;
    public void RequestPermission(string permission, Action<bool> answer) => answer(true);
    public void OpenAppSettings() { }

    public AuthorizationStatus GetAuthorizationStatus(AuthorizationType type) => AuthorizationStatus.Authorized;
    public void RequestAuthorization(AuthorizationType type, Action<bool>? answer) => answer?.Invoke(true);
}
