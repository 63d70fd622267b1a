/*
 * Answers from ApplicationInfo; ApplicationId and BundleIdentifier give the same value.
 */
namespace Quorvel;

public sealed class AppInfoService : IAppInfo
{
    public string ApplicationId => ApplicationInfo.Identifier;
    public string BundleIdentifier => ApplicationInfo.Identifier;
    public string BundleVersion => ApplicationInfo.Version;
}
