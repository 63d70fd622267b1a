/*
 * Passes the sharing calls on to QVPShare, except ShareWithImage, which shares nothing and logs an
 * error that names the calls to use instead. Init only logs, so the other calls don't depend on
 * it.
 */
namespace Quorvel;

public sealed class ShareService : IShareService
{
    public void Init() => Log.Info("ShareService : Init");
    public void ShareWithImage(string subject, string body, string storeAddress, string headline) =>
        Log.Error("ShareWithImage is deprecated. Please use ShareVideo, ShareImage or ShareLink according to your need.");

    public void ShareScreenshot() => QVPShare.ShareScreenshot();
    public void ShareVideo(string path) => QVPShare.ShareVideo(path);
    public void ShareImage(string path) => QVPShare.ShareImage(path);
    public void ShareLink(string link) => QVPShare.ShareLink(link);
    public void ShareAppLink() => QVPShare.ShareAppLink();
}
