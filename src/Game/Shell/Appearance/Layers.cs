namespace Game;

/// Clothes that lie over others.
public static class Layers
{
    static readonly (string Below, string[] Over)[] hidden =
    [
        ("leotards",        ["jacket", "tshirt"]),
        ("accessories_006", ["jacket", "tshirt_002", "tshirt_005"]), // wristbands in long sleeves
        ("socks",           ["shoes"]),
    ];

    /// Puts something on her and takes off what would hide it, or she would seem to have put on nothing. Socks look out of most shoes.
    public static void PutOn(this VimoRoleDress dress, string id)
    {
        dress.AddDressItem(id);
        if (id.StartsWith("socks", StringComparison.Ordinal) && dress.GetDressItem(id) is { } socks && Covers.Seen(socks.ItemRenderers) > 0.3f) return;
        dress.RemoveDressItem(dress.GetAllDressIds().FindAll(worn => Hides(worn, id)));
    }

    /// Whether one thing can hide another one that is worn below it.
    static bool Hides(string over, string below) => Array.Exists(hidden, pair =>
        below.StartsWith(pair.Below, StringComparison.Ordinal) && Array.Exists(pair.Over, name => over.StartsWith(name, StringComparison.Ordinal)));
}
