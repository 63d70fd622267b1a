namespace Engine;

/// <summary>The space round a body at rest in which a garment hides the skin and the clothes worn below it, as small cubes.</summary>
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

/// <summary>Clothes in layers. Where skin or a garment lies well inside one that is worn over it, it isn't drawn: so nothing can
/// poke through, however she moves.</summary>
public static class Covers
{
    /// <summary>For a test that looks for clothes that stick through others: those from a layer on are drawn as if they were so many metres nearer
    /// to the eye. Where that changes the picture, something sticks out.</summary>
    public static (int From, float By) Lift;

    const int Skin = 0, Shorts = 2, Trousers = 3, Free = int.MaxValue;

    /// <summary>To be called with everything that a body wears, skin included, whenever that has changed or something was shown or
    /// hidden: what isn't active hides nothing.</summary>
    public static void Settle(IEnumerable<SkinnedRenderer> worn)
    {
        SkinnedRenderer[] all = [.. worn.Where(one => one.Mesh != null)];
        // The shorts that come with a shirt are only for when she wears nothing else there.
        if (Array.Exists(all, one => one.Object.Active && IsOnHips(one, Trousers)))
        {
            foreach (var spare in all.Where(one => IsOnHips(one, Shorts))) spare.Mesh = spare.Mesh!.Whole.Without([.. spare.Mesh.Positions.Select(_ => true)], spare.Mesh.Whole.Positions);
            all = [.. all.Where(one => !IsOnHips(one, Shorts))];
        }
        var shaft = all.Where(one => one.Object.Active).Select(one => one.SharedMaterials.Count > 0 ? one.SharedMaterials[0].GetNumber("shaft") : 0).DefaultIfEmpty().Max();
        foreach (var renderer in all)
        {
            var (whole, layer) = (renderer.Mesh!.Whole, LayerOf(renderer));
            Cover[] outer = [.. all.Where(other => other.Object.Active).Select(other => other.Mesh!.Cover).Where(cover => cover != null && cover.Layer > layer)!];
            Vector3[] places = layer == Trousers && shaft > 0 ? Array.ConvertAll(whole.Positions, at => Gathered(at, shaft)) : whole.Positions;
            var (left, size) = (whole, Size(renderer));
            if (places != whole.Positions || outer.Length > 0)
            {
                var hidden = Array.ConvertAll(places, at => Array.Exists(outer, cover => cover.Hides(at)));
                var clothed = layer == Skin && Array.Exists(outer, cover => cover.Hides(aboveHerLegs * size));
                bool[] gone = clothed ? [.. places.Select((at, i) => hidden[i] || IsBetweenHerLegs(at / size))] : hidden;
                if (places != whole.Positions || Array.Exists(gone, yes => yes)) left = whole.Without(gone, [.. places.Select((at, i) => hidden[i] ? Sunk(at, size) : at)]);
            }
            if (left != renderer.Mesh) renderer.Mesh = left;
            if (renderer.Skeleton is { } girl && Array.Exists(whole.BoneNames, name => name.StartsWith(SkirtSway.Column, StringComparison.Ordinal))) girl.GetOrAdd<SkirtSway>();
        }
    }

    /// <summary>How much of these meshes their wearer's other clothes leave to be seen, from 0 to 1.</summary>
    public static float Seen(IReadOnlyCollection<SkinnedRenderer> garment) =>
        garment.Sum(one => one.Mesh!.Indices.Length) / (float)Math.Max(garment.Sum(one => one.Mesh!.Whole.Indices.Length), 1);

    /// <summary>Whether one garment lies over a part of the other.</summary>
    public static bool Reach(IReadOnlyCollection<SkinnedRenderer> garment, IReadOnlyCollection<SkinnedRenderer> other) =>
        garment.Any(one => one.Mesh!.Cover is { } cover && other.Any(below => Array.Exists(below.Mesh!.Whole.Positions, cover.Hides)));

    static readonly Vector3 aboveHerLegs = new(0, 0.66f, 0);

    static bool IsOnHips(SkinnedRenderer renderer, int layer) => renderer.Mesh!.Cover is { } cover && cover.Layer == layer && cover.Hides(aboveHerLegs * Size(renderer));

    /// <summary>Whether a place lies high up between her legs. Cloth is drawn up there with each step, and her plain suit would come out
    /// below it.</summary>
    static bool IsBetweenHerLegs(Vector3 at) => MathF.Abs(at.X) < 0.035f && at.Y > 0.589f + 0.4f * MathF.Abs(at.X) && at.Y < 0.65f;

    /// <summary>A boot holds trousers together, however wide they are cut; above its rim they widen again.</summary>
    static Vector3 Gathered(Vector3 at, float rim)
    {
        if (at.Y > rim + 0.070f) return at;
        Vector2 middle = new(MathF.CopySign(0.0505f, at.X), -0.008f), off = new Vector2(at.X, at.Z) - middle;
        var (far, within) = (off.Length(), 0.0255f + 0.056f * Math.Min(at.Y, rim) - 0.0035f);
        if (far <= within) return at;
        var free = Math.Clamp((at.Y - rim - 0.014f) / 0.056f, 0, 1);
        off *= float.Lerp(within, far, free * free * (3 - 2 * free)) / far;
        return new(middle.X + off.X, at.Y, middle.Y + off.Y);
    }

    /// <summary>From afar triangles are long, and one that reaches from what is seen into what is hidden would stick out. So every
    /// hidden corner dives towards the middle of its limb.</summary>
    static Vector3 Sunk(Vector3 at, float size)
    {
        var (rest, side) = (at / size, MathF.Sign(at.X));
        var (middle, deep) = MathF.Abs(rest.X) > 0.105f && rest.Y > 0.93f ? (new Vector3(rest.X, 1.0175f, 0), 0.007f)
            : rest.Y < 0.06f ? (new Vector3(side * 0.0505f, 0.020f, rest.Z), 0.005f)
            : (new Vector3(rest.Y < 0.64f ? side * 0.050f : 0, rest.Y, 0), 0.014f);
        var way = middle - rest;
        return at + way * (size * Math.Min(0.7f, deep / Math.Max(way.Length(), 1e-4f)));
    }

    // Grown-ups are larger in all.
    static float Size(SkinnedRenderer renderer) => renderer.Skeleton?.Find("Bip001 L Calf") is { } knee ? knee.LocalPosition.Length() / 0.29f : 1;

    // Faces and hair are never hidden: they change their shape, and no garment lies over them.
    static int LayerOf(SkinnedRenderer renderer) =>
        renderer.Mesh!.Cover?.Layer ?? (renderer.Mesh.Shapes.Length == 0 && renderer.SharedMaterials.Any(material => material.Kind == "skin") ? Skin : Free);
}
