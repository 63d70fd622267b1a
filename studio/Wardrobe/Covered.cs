/*
 * Samples a fixed box round the body in cells of .008 and marks those far enough inside the cut
 * and below or barely above the cloth, then packs them as bits into the smallest box that holds
 * them.
 */
using Engine;

namespace Studio.Wardrobe;

/// <summary>What a garment hides: everything below the cloth that lies deeper than one can look in at its hems.</summary>
static class Covered
{
    public static Cover By(Garment garment)
    {
        const float cell = .008f;
        Vector3 low = new(-.60f, -.024f, -.20f), high = new(.60f, 1.12f, .20f);
        Vector3 Middle(int x, int y, int z) => low + new Vector3(x + .5f, y + .5f, z + .5f) * cell;
        int across = (int)MathF.Ceiling((high.X - low.X) / cell), up = (int)MathF.Ceiling((high.Y - low.Y) / cell), deep = (int)MathF.Ceiling((high.Z - low.Z) / cell);
        var inside = new List<(int X, int Y, int Z)>();
        for (var z = 0; z < deep; z++)
            for (var y = 0; y < up; y++)
                for (var x = 0; x < across; x++)
                    if (Middle(x, y, z) is var at && garment.Cut(at) > garment.Hide && garment.Shape(at) < (garment.Shaft > 0 ? .014f : .006f)) inside.Add((x, y, z));
        // Min and Max below throw on an empty list.
        if (inside.Count == 0) return new(garment.Layer, default, cell, 0, 0, 0, []);
        int left = inside.Min(c => c.X), bottom = inside.Min(c => c.Y), back = inside.Min(c => c.Z);
        int wide = inside.Max(c => c.X) - left + 1, high_ = inside.Max(c => c.Y) - bottom + 1, thick = inside.Max(c => c.Z) - back + 1;
        var cells = new byte[(wide * high_ * thick + 7) / 8];
        foreach (var (x, y, z) in inside)
        {
            // X runs fastest, then Y, then Z, and a reader must unpack in the same order. In a box
            // 10 wide and 5 high, cell (3, 2, 1) has index (1 * 5 + 2) * 10 + 3 = 73: byte 9, bit
            // 1.
            var index = ((z - back) * high_ + y - bottom) * wide + x - left;
            cells[index >> 3] |= (byte)(1 << (index & 7));
        }
        return new(garment.Layer, low + new Vector3(left, bottom, back) * cell, cell, wide, high_, thick, cells);
    }
}
