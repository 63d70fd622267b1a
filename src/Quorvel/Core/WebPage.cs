using System.ComponentModel;
using System.Diagnostics;

namespace Quorvel;

/// <summary>A page that the family's own browser shows.</summary>
public static class WebPage
{
    /// <summary>Tests put their own method here, and see what would have been opened.</summary>
    public static Action<Uri> Browser = Start;

    static WebPage() => Stage.Emptied += () => Browser = Start;

    /// <summary>Only pages of the web are opened: an address can't start a program or open a file.</summary>
    public static bool Open(string address)
    {
        if (!IsAddress(address, out var page)) return false;
        Browser(page);
        return true;
    }

    public static bool IsAddress(string address) => IsAddress(address, out _);

    static bool IsAddress(string address, out Uri page) =>
        Uri.TryCreate(address, UriKind.Absolute, out page!) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp);

    static void Start(Uri page)
    {
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { Log.Warning($"No browser opens {page.Host}: {fault.Message}"); }
    }
}
