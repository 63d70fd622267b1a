namespace Game;

/// <summary>Clothes that lie over others.</summary>
public static class Layers
{
    static readonly (string Below, string[] Over)[] hidden =
    [
        ("leotards",        ["jacket", "tshirt"]),
        ("accessories_006", ["jacket", "tshirt"]), // wristbands, in long sleeves
        ("socks",           ["shoes"]),
    ];

    /// <summary>Puts something on her and takes off what would hide it, or she would seem to have put on nothing. Socks look out of most
    /// shoes. Tells what came off.</summary>
    public static VimoDressItemHolder[] PutOn(this VimoRoleDress dress, string id)
    {
        dress.AddDressItem(id);
        if (dress.GetDressItem(id)?.ItemRenderers is not { } cloth || id.StartsWith("socks", StringComparison.Ordinal) && Covers.Seen(cloth) > 0.3f) return [];
        VimoDressItemHolder[] hiding = [.. dress.GetAllDressItems().Where(worn => Hides(worn.ItemHolder.id, id) && Covers.Reach(worn.ItemRenderers, cloth)).Select(worn => worn.ItemHolder)];
        dress.RemoveDressItem([.. hiding.Select(item => item.id)]);
        return hiding;
    }

    /// <summary>Whether one thing can hide another one that is worn below it, if it is cut so long.</summary>
    public static bool Hides(string over, string below) => Array.Exists(hidden, pair =>
        below.StartsWith(pair.Below, StringComparison.Ordinal) && Array.Exists(pair.Over, name => over.StartsWith(name, StringComparison.Ordinal)));
}
