using System.Security.Cryptography;

namespace Quorvel;

/// <summary>Proves to the game server that it is her own game that names her number. Made once by chance; it lies where only she can
/// read it, and is neither logged nor shown.</summary>
static class OwnSecret
{
    static string Place => Path.Combine(Files.Data, "DB", "secret");

    /// <summary>Null while the disk refuses: one that the next start doesn't know would shut her out.</summary>
    public static string? Take()
    {
        try
        {
            if (File.Exists(Place) && File.ReadAllText(Place) is { Length: > 0 } known) return known;
            GameDB.MakeFolder(Place);
            var made = RandomNumberGenerator.GetHexString(32, lowercase: true);
            Files.Write(Place, made);
            return made;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Info($"The game server isn't asked yet: {fault.Message}");
            return null;
        }
    }
}
