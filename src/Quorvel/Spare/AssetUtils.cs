namespace Quorvel;

public static class AssetUtils
{
    /// <summary>False when there is no such file or it can't be written.</summary>
    public static bool CopyStreamingAssetsFile(string relativePath, string destinationFilePath)
    {
        try
        {
            var source = Path.Combine(Files.Content, relativePath);
            if (!File.Exists(source)) return false;
            Files.Write(destinationFilePath, File.ReadAllBytes(source));
            return true;
        }
        catch (Exception fault)
        {
            Log.Error($"{relativePath} can't be copied: {fault.Message}");
            return false;
        }
    }
}
