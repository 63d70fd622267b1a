using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>The swinging part of a skirt: how long, how far it stands off, and how its folds run (angle and share of the length in,
/// metres outwards out).</summary>
sealed record Flounce(float Length, float Flare = .38f, float From = .742f, Func<float, float, float>? Folds = null)
{
    const int Columns = 96;

    /// <summary>Tulle stands by itself and follows the legs only half.</summary>
    public float Stiff { get; init; }

    /// <summary>Fine net: one sees through it, and its hem runs in frills, moved on so far round her.</summary>
    public bool Net { get; init; }
    public float Frills { get; init; }

    /// <summary>Four sheets that stand off further and further. Seen through, they would lie on each other like crumpled foil.</summary>
    public static readonly Flounce[] Tulle = [.. new (float Length, float Off)[] { (.118f, .78f), (.138f, 1.00f), (.150f, 1.20f), (.152f, 1.39f) }
        .Select((sheet, i) => new Flounce(sheet.Length, sheet.Off, .745f) { Stiff = .40f, Net = true, Frills = i * 1.3f })];

    public static float Soft(float angle, float down) => .010f * down * (1 - MathF.Cos(angle * 11));
    public static float Wide(float angle, float down) => .013f * down * (1 - MathF.Cos(angle * 8));

    /// <summary>Like a saw, all folds laid to one side.</summary>
    public static float Pleats(float angle, float down)
    {
        var share = angle / MathF.Tau * 16;
        share -= MathF.Floor(share);
        return .0105f * (.25f + down) * (share < .67f ? MathF.Sin(share / .67f * MathF.PI / 2) : MathF.Cos((share - .67f) / .33f * MathF.PI / 2));
    }

    /// <summary>The pattern of what it is sewn to: each leg of the short tights below has its own pieces, or they would lie on each other.</summary>
    public static int Piece(Vector3 at) => (at.Z > Garment.Side(at) ? 0 : 1) + (at.Y > .63f || Fit.Skin(at) > .011f ? 0 : at.X > 0 ? 2 : 4);

    int Rows => Math.Max(5, (int)(Length / .017f));

    public int Triangles => Rows * Columns * 2;

    /// <summary>Folds are darker where they go in.</summary>
    public float Openness(int vertex)
    {
        var (angle, down) = (vertex % Columns * MathF.Tau / Columns, (float)(vertex / Columns) / Rows);
        if (Folds == null || down == 0) return .95f;
        var most = Enumerable.Range(0, Columns).Max(i => Folds(i * MathF.Tau / Columns, down));
        return .66f + .34f * Folds(angle, down) / most;
    }

    /// <summary>It comes out of the cloth that it is sewn to, and stays outside it.</summary>
    public (Net Net, List<float> Edges) Sew(int part, Solid cloth)
    {
        var (net, edges) = (new Net(), new List<float>());
        var grid = new int[Rows + 1, Columns];
        for (var i = 0; i < Columns; i++)
        {
            var angle = i * MathF.Tau / Columns;
            var (sin, cos) = MathF.SinCos(angle);
            var out_ = new Vector3(sin, 0, cos);
            var start = Outside(cloth, new Vector3(0, From, -.004f) + out_ * .02f, out_, -.0012f);
            for (var row = 0; row <= Rows; row++)
            {
                var down = (float)row / Rows;
                var (wide, high) = MathF.SinCos(Flare * MathF.Min(1, .55f + down * 1.5f) * (Net ? 1.1f - .2f * down : 1));
                var at = start + out_ * (wide * Length * down + (Folds?.Invoke(angle, down) ?? 0)) - Vector3.UnitY * (high * Length * down);
                if (Net) at += (out_ * high + Vector3.UnitY * wide) * (.009f * down * MathF.Sin(angle * 12 + Frills));
                grid[row, i] = net.Add(Outside(cloth, at, out_, row == 0 ? -.0012f : .0025f));
                net.Grip.Add(Grip(angle, MathF.Max(0, MathF.Min(Length * down, .745f - at.Y))));
                edges.Add(Length * (1 - down));
            }
        }
        for (var row = 0; row < Rows; row++)
            for (var i = 0; i < Columns; i++) net.Face(part, grid[row, i], grid[row, (i + 1) % Columns], grid[row + 1, (i + 1) % Columns], grid[row + 1, i]);
        // What hangs from above the hips moves with her back first.
        var held = new Net { Places = [.. net.Places] }.Held();
        for (var i = 0; i < net.Places.Count; i++)
        {
            var share = Motion.Curves.Ease((net.Places[i].Y - .745f) / .030f);
            if (share > 0) net.Grip[i] = [.. net.Grip[i].Zip(held.Grip[i], (hanging, skin) => float.Lerp(hanging, skin, share))];
        }
        var face = net.Faces[0];
        if (Vector3.Dot(Vector3.Cross(net.Places[face[1]] - net.Places[face[0]], net.Places[face[2]] - net.Places[face[0]]), Vector3.UnitZ) < 0) foreach (var one in net.Faces) Array.Reverse(one);
        return (net, edges);
    }

    static Vector3 Outside(Solid cloth, Vector3 at, Vector3 way, float off)
    {
        for (var i = 0; i < 60 && cloth(at) < off; i++) at += way * MathF.Max(.0005f, (off - cloth(at)) * .7f);
        return at;
    }

    float[] Grip(float angle, float down)
    {
        var grip = new float[Skeleton.Bones.Length];
        var hips = MathF.Max(Stiff, 1 - Motion.Curves.Ease(down / .030f));
        var hem = Motion.Curves.Ease((down - .060f) / .050f);
        var column = angle / MathF.Tau * Skeleton.SkirtColumns;
        var share = Motion.Curves.Ease(column - MathF.Floor(column));
        foreach (var (offset, weight) in ((int, float)[])[(0, 1 - share), (1, share)])
        {
            var name = $"skirt_{((int)column + offset) % Skeleton.SkirtColumns:D2}";
            grip[Skeleton.Index(name)] += (1 - hips) * weight * (1 - hem);
            grip[Skeleton.Index(name + "_hem")] += (1 - hips) * weight * hem;
        }
        grip[Skeleton.Index("Bip001 Pelvis")] += hips;
        return grip;
    }
}
