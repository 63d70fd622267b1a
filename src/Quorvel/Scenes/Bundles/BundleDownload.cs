using System.IO.Compression;
using System.Security.Cryptography;
using System.Threading.Tasks;

namespace Quorvel;

/// <summary>Fetches a bundle, a packed folder, from a server. Only over https, and only what has the hash that the game was told before:
/// it can't be exchanged on its way. What has been fetched once is taken from the disk.</summary>
public sealed class BundleDownload : IWait
{
    readonly string name, hash;
    readonly Download? download;
    Task? unpacking;

    static string Home => Path.Combine(Files.Temporary, "bundles");
    string Place => Path.Combine(Home, hash);

    public BundleDownload(string name, string address, string hash)
    {
        (this.name, this.hash) = (name, hash.ToLowerInvariant());
        if (hash.Length != 64 || !hash.All(char.IsAsciiHexDigit)) Error = "its hash isn't known";
        else if (Directory.Exists(Place)) return;
        else if (!Download.IsSafe(address)) Error = "it can only be fetched over https";
        else download = new(address);
    }

    /// <summary>Empty when all went well.</summary>
    public string Error { get; private set; } = "";

    public bool Over
    {
        get
        {
            if (download == null) return true;
            if (!download.Over) return false;
            // Large ones would hold up the picture.
            unpacking ??= Task.Run(Unpack);
            return unpacking.IsCompleted;
        }
    }

    /// <summary>When it is over: null when something went wrong.</summary>
    public AssetBundle? Open()
    {
        if (Error == "") return AssetBundle.OpenFetched(name, Place);
        Log.Warning($"The bundle {name} can't be had: {Error}.");
        return null;
    }

    /// <summary>The folder gets its name when it is whole.</summary>
    void Unpack()
    {
        var half = $"{Place}.{Guid.NewGuid():N}";
        try
        {
            if (download!.Error != "") Error = download.Error;
            else if (Convert.ToHexStringLower(SHA256.HashData(download.Bytes)) != hash) Error = "it isn't what was announced";
            else
            {
                ZipFile.ExtractToDirectory(new MemoryStream(download.Bytes), half);
                if (!Directory.Exists(Place)) Directory.Move(half, Place);
            }
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Error = fault.Message;
        }
        finally
        {
            if (Directory.Exists(half)) Directory.Delete(half, recursive: true);
        }
    }

    /// <summary>Deletes all bundles that were ever fetched.</summary>
    public static void ForgetAll()
    {
        if (Directory.Exists(Home)) Directory.Delete(Home, recursive: true);
    }
}
