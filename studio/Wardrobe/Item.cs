using System.Runtime.CompilerServices;
using Engine;

namespace Studio.Wardrobe;

/// Whatever can be made and put on her.
interface IWorn
{
    /// The picture's path is for those that have a print.
    Model Make(string id, string picture, Output to);
}

/// One thing to wear, under the name by which the game knows it.
sealed record Item(string Id, IWorn Worn, [CallerFilePath] string File = "", [CallerMemberName] string Table = "")
{
    /// Which of her layers it takes, where that differs from its kind's.
    public string Covers { get; init; } = "";

    /// Shorts that belong to a shirt, for who wears nothing else there. They are on no icon.
    public Garment? Shorts { get; init; }

    /// Not offered in the dressing room: costumes, what the doctor gives her, the coach's clothes.
    public bool Hidden { get; init; }

    /// Rivals may wear it in a contest.
    public bool Sport { get; init; }

    /// Cut for a grown-up.
    public bool Adult { get; init; }

    public View View { get; init; } = new();

    public Model Make(Output to)
    {
        var made = Worn.Make(Id, Cloth, to);
        if (Shorts?.Make(Id + " shorts", Cloth + "_shorts", to) is not { } shorts) return made;
        // The game finds a shirt's flags on its first mesh.
        made.Meshes = [.. made.Meshes, .. shorts.Meshes];
        foreach (var mesh in shorts.Meshes) mesh.Parts = [.. mesh.Parts.Select(part => part with { Material = "shorts" })];
        made.Surfaces = [.. made.Surfaces, .. shorts.Surfaces.Select(surface => surface with { Name = "shorts" })];
        return made;
    }

    public string Path => "Wardrobe/" + Id;
    public string Cloth => "Wardrobe/Cloth/" + Id;
    public string Icon => "Wardrobe/Icons/" + Id;

    /// Where in the studio it is described.
    public string Place => Output.Place(File, Table);
}

/// A kind of things to wear, with the layers they take.
sealed record Kind(string Id, string Layer, bool Main, Item[] Items);
