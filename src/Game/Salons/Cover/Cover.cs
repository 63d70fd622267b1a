namespace Game;

/// Something that was stuck on a cover: which one, and where in the editor it lies.
public readonly record struct PlacedSticker(int Number, Vector2 Place, float Size, float Turned);

/// What a cover is made of. It stays in pieces, so that it can be changed until she leaves.
public sealed class Cover
{
    public required Cutout Her { get; init; }
    public required CoverFrame Frame { get; init; }
    public required CoverColors Colors { get; init; }

    /// True once the cover was chosen: then all that a magazine prints on its cover is on it.
    public bool Printed;

    /// What she has decorated it with, counted from 1. 0 is nothing.
    public int Scene, Scattered, Edge;
    public PlacedSticker[] Stickers = [];
}
