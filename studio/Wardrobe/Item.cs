using System.Runtime.CompilerServices;
using Engine;

namespace Studio.Wardrobe;

/// <summary>Whatever can be made and put on her.</summary>
interface IWorn
{
    /// <summary>The picture's path is for those that have a print.</summary>
    Model Make(string id, string picture, Output to);
}

/// <summary>One thing to wear, under the name by which the game knows it.</summary>
sealed record Item(string Id, IWorn Worn, [CallerFilePath] string File = "", [CallerMemberName] string Table = "")
{
    /// <summary>Which of her layers it takes, where that differs from its kind's.</summary>
    public string Covers { get; init; } = "";

    /// <summary>Shorts that belong to a shirt, for who wears nothing else there. They are on no icon.</summary>
    public Garment? Shorts { get; init; }

    /// <summary>Not offered in the dressing room: costumes, what the doctor gives her, the coach's clothes.</summary>
    public bool Hidden { get; init; }

    /// <summary>Rivals may wear it in a contest.</summary>
    public bool Sport { get; init; }

    /// <summary>Cut for a grown-up.</summary>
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

    /// <summary>Where in the studio it is described.</summary>
    public string Place => Output.Place(File, Table);
}

/// <summary>A kind of things to wear, with the layers they take.</summary>
sealed record Kind(string Id, string Layer, bool Main, Item[] Items);
