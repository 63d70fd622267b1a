namespace Quorvel;

/// <summary>Hands things on to other programs. A desktop has no list of programs to share with, so that it ends in the log; what she
/// wants to keep goes into her album.</summary>
public static class QVPShare
{
    const string Screenshot = "screenshot.png";

    /// <summary>So many seconds a picture may take.</summary>
    const float Patience = 5;

    /// <summary>The game's page in a shop. There is none yet.</summary>
    public static string AppLink => QVPRateUs.StorePage;

    public static void ShareScreenshot()
    {
        var file = Path.Combine(Files.Data, Screenshot);
        File.Delete(file);
        Routines.Start(null, Take(file));
    }

    static IEnumerator Take(string file)
    {
        yield return Wait.EndOfFrame;
        if (Window.IsOpen) Files.Write(file, Window.TakePicture().ToPng());
        for (var until = Clock.RealTime + Patience; !File.Exists(file) && Clock.RealTime < until;) yield return Wait.Seconds(0.05f);
        if (File.Exists(file)) ShareImage(file);
    }

    public static void ShareVideo(string path) => Hand(path, "video/mp4");
    public static void ShareImage(string path) => Hand(path, "image/png");
    public static void ShareLink(string link) => Hand(link, "text/plain");
    public static void ShareAppLink() => ShareLink(AppLink);

    static void Hand(string what, string kind) => Log.Info($"Nobody to share with: {kind} {what}");
}
