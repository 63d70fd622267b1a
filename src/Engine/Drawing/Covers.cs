namespace Engine;

/// The space round a body at rest in which a garment hides the skin and the clothes worn below it, as small cubes.
public sealed record Cover(int Layer, Vector3 Low, float Cell, int Across, int Up, int Deep, byte[] Cells)
{
    public bool Hides(Vector3 at)
    {
        var cell = (at - Low) / Cell;
        if (!(cell.X >= 0 && cell.Y >= 0 && cell.Z >= 0 && cell.X < Across && cell.Y < Up && cell.Z < Deep)) return false;
        var index = ((int)cell.Z * Up + (int)cell.Y) * Across + (int)cell.X;
        return (Cells[index >> 3] >> (index & 7) & 1) == 1;
    }

    internal bool Sound => Cell > 0 && Across >= 0 && Up >= 0 && Deep >= 0 && (long)Across * Up * Deep <= Cells.Length * 8L;
}

/// Clothes in layers. Where skin or a garment lies well inside one that is worn over it, it isn't drawn: so nothing can
/// poke through, however she moves.
public static class Covers
{
    const int Skin = 0, Free = int.MaxValue;

    /// To be called with everything that a body wears, skin included, whenever that has changed or something was shown or
    /// hidden: what isn't active hides nothing.
    public static void Settle(IEnumerable<SkinnedRenderer> worn)
    {
        SkinnedRenderer[] all = [.. worn.Where(one => one.Mesh != null)];
        foreach (var renderer in all)
        {
            var (whole, layer) = (renderer.Mesh!.Whole, LayerOf(renderer));
            Cover[] outer = [.. all.Where(other => other.Object.Active).Select(other => other.Mesh!.Cover).Where(cover => cover != null && cover.Layer > layer)!];
            var left = outer.Length == 0 ? whole : whole.Without(at => Array.Exists(outer, cover => cover.Hides(at)));
            if (left != renderer.Mesh) renderer.Mesh = left;
            if (renderer.Skeleton is { } bones && whole.BoneNames.Any(name => name.StartsWith(SkirtSway.Column, StringComparison.Ordinal)) && bones.Get<SkirtSway>() == null) bones.Add<SkirtSway>();
        }
    }

    // Faces and hair are never hidden: they change their shape, and no garment lies over them.
    static int LayerOf(SkinnedRenderer renderer) =>
        renderer.Mesh!.Cover?.Layer ?? (renderer.Mesh.Shapes.Length == 0 && renderer.SharedMaterials.Any(material => material.Kind == "skin") ? Skin : Free);
}
