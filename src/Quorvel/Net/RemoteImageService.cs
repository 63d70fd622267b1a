using System.Security.Cryptography;
using System.Text;

namespace Quorvel;

/// <summary>A picture on its way. A routine can wait for it; it ends in any case.</summary>
public sealed class RemotePicture(string address) : IWait
{
    public string Address => address;
    public bool Over { get; internal set; }

    /// <summary>Empty when all went well.</summary>
    public string Error { get; internal set; } = "";
    public Picture? Texture { get; internal set; }
}

/// <summary>Pictures that lie in the network: friends, and what a competition shows. Each is kept as a file, so that it is fetched once.</summary>
public sealed class RemoteImageService(IRoutineRunner routineRunner, ILogger logger)
{
    const string Tag = nameof(RemoteImageService), BucketKey = "storageBucketId";

    /// <summary>Friends choose their pictures themselves: none may fill the memory.</summary>
    const int LargestSide = 4096;

    string bucketId = "";

    [PostConstruct]
    public void Init()
    {
        var settings = GameApplication.GetConfiguration("connection");
        bucketId = settings.ContainsKey(BucketKey) ? settings[BucketKey] : "";
    }

    public string StorageUrl
    {
        get
        {
            if (bucketId != "") return $"{RilkConstants.StorageServer}/{bucketId}";
            logger.LogError(Tag, "Cannot fetch image from storage, bucket Id is not defined");
            return RilkConstants.StorageServer;
        }
    }

    public RemotePicture LoadRemoteImage(AssetData asset)
    {
        if (asset.assetType == AssetType.Image) return getCachedWWW(asset.value ?? "");
        if (asset.assetType == AssetType.ServerImage) return getCachedWWW($"{StorageUrl}/{asset.value}");
        logger.LogError(Tag, "Attempting to loading remote image which is not of ServerImage type");
        return getCachedWWW("");
    }

    public RemotePicture getCachedWWW(string address)
    {
        var picture = new RemotePicture(address);
        routineRunner.StartCoroutine(doLoad(picture, PlaceOf(address)));
        return picture;
    }

    /// <summary>Every address has a file of its own, whatever letters it is made of.</summary>
    static string PlaceOf(string address) =>
        Path.Combine(Files.Data, "pictures", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address))));

    IEnumerator doLoad(RemotePicture picture, string path)
    {
        // Instead of an address a friend may name one of the game's own girls.
        if (Resources.FileOf(picture.Address, typeof(Picture)) is { } shipped)
        {
            picture.Error = Try(() => picture.Texture = Read(File.ReadAllBytes(shipped)));
            picture.Over = true;
            yield break;
        }
        var fromCache = File.Exists(path);
        byte[] bytes = [];
        if (fromCache)
        {
            logger.Log(Tag, $"TRYING FROM CACHE {picture.Address}  file {path}");
            picture.Error = Try(() => bytes = File.ReadAllBytes(path));
        }
        else if (!IsOurs(picture.Address)) picture.Error = "it doesn't lie at the game's own server";
        else
        {
            // Without redirection: the address can't send her on to another place.
            var download = new Download(picture.Address, null, []);
            yield return download;
            (picture.Error, bytes) = (download.Error, download.Bytes);
        }

        if (picture.Error == "") picture.Error = Try(() => picture.Texture = Read(bytes));
        if (picture.Error != "")
        {
            if (fromCache) Try(() => File.Delete(path));
            logger.Log(Tag, $"WWW ERROR {picture.Error}");
        }
        else if (fromCache) logger.Log(Tag, $"SUCCESS CACHE LOAD OF {picture.Address}");
        else
        {
            logger.Log(Tag, $"SAVING DOWNLOAD  {picture.Address} to {path}");
            if (Try(() => Files.Write(path, bytes)) == "") logger.Log(Tag, $"SAVING DONE  {picture.Address} to {path}");
        }
        picture.Over = true;
    }

    /// <summary>A friend's game names the address of her picture. Only the game's own servers are asked: a stranger's could see which
    /// family looks at it.</summary>
    static bool IsOurs(string address) => QVPPrivacySettings.ServerAllowed && Download.IsSafe(address)
        && ConnectionHandler.PlaceIn(address) is var place && (place == ConnectionHandler.Place || place == ConnectionHandler.PlaceIn(RilkConstants.StorageServer));

    static Picture Read(byte[] bytes)
    {
        if (bytes.Length < 45 || !bytes.AsSpan(1, 3).SequenceEqual("PNG"u8) || !bytes.AsSpan(bytes.Length - 8, 4).SequenceEqual("IEND"u8)) throw new InvalidDataException("this is no whole PNG file");
        var picture = Picture.FromFile(bytes);
        return picture is { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide } ? picture : throw new InvalidDataException("it is larger than any screen");
    }

    static string Try(Action step)
    {
        try { step(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException) { return fault.Message; }
        return "";
    }
}
