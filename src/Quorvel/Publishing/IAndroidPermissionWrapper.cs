namespace Quorvel;

/// <summary>Several permissions at once, by the names that devices use.</summary>
public interface IAndroidPermissionWrapper
{
    bool IsPermissionGranted(string permission);
    bool ShouldShowRequestPermissionRationale(string permission);
    Promise<PermissionRequestResult> RequestPermissions(List<string> permissions);
}

/// <summary>What was answered to each, in the order of the answers.</summary>
public sealed class PermissionRequestResult(List<(string Name, bool Granted)> permissions)
{
    public List<(string Name, bool Granted)> permissions { get; } = permissions;

    public bool IsGranted(string permission) => permissions.Find(one => one.Name == permission).Granted;
    public override string ToString() => permissions.ArrayString();
}

/// <summary>Allows everything: a desktop refuses nothing to a game.</summary>
public sealed class NuboAndroidPermissionsWrapper : IAndroidPermissionWrapper
{
    public bool IsPermissionGranted(string permission) => true;
    public bool ShouldShowRequestPermissionRationale(string permission) => false;

    public Promise<PermissionRequestResult> RequestPermissions(List<string> permissions)
    {
        var answer = new Promise<PermissionRequestResult>();
        answer.Resolve(new([.. permissions.Select(name => (name, true))]));
        return answer;
    }
}
