namespace Game;

/// <summary>Something that was stuck on a cover: which one, and where in the editor it lies.</summary>
public readonly record struct PlacedSticker(int Number, Vector2 Place, float Size, float Turned);

/// <summary>What a cover is made of. It stays in pieces, so that it can be changed until she leaves.</summary>
public sealed class Cover
{
    public required Cutout Her { get; init; }
    public required CoverFrame Frame { get; init; }
    public required CoverColors Colors { get; init; }

    /// <summary>True once the cover was chosen: then all that a magazine prints on its cover is on it.</summary>
    public bool Printed;

    /// <summary>What she has decorated it with, counted from 1. 0 is nothing.</summary>
    public int Scene, Scattered, Edge;
    public PlacedSticker[] Stickers = [];
}
