namespace Game;

/// <summary>The game's own girls and rivals are kept under their English names and shown in letters that she can read.</summary>
public static class GirlNames
{
    /// <summary>A girl's name in letters that the player can read. Not for names that somebody has typed.</summary>
    public static string Spoken(string name) => $"txt_name_{name.ToLowerInvariant()}" is var key && GameLocalization.Exists(key) ? GameLocalization.Get(key) : name;
}
