using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>What hair is made of: a combed cap over the skull, strands, knots and ribbons. Places on the head are given in
/// degrees (round it from the front, up from the eyes) and millimetres above the skin.</summary>
sealed partial class Hair
{
    public const int Locks = 0, Ribbon = 1;

    public readonly Net Net = new();

    // At each vertex, from the strand's tip to its root: light runs across it.
    readonly List<Vector3> strand = [];
    static readonly Solid skin = ((Solid)HeadShape.Skin).Sampled(new(-.18f, .98f, -.20f), new(.18f, 1.40f, .18f), .003f);

    // The picture is a map of the head: across it goes once round, from the middle of the forehead and back there. The cap has the
    // upper half, what hangs down the lower one, root above. So paint stays where it was put, and one dye fits every cut.
    static float Lane(Vector3 way) => (MathF.Atan2(way.X, way.Z) / MathF.Tau + 1) % 1;

    static float Within(float lane, float half) => Math.Clamp(lane, half + .004f, .996f - half);

    static Vector3 Way(float round, float up)
    {
        var (sinR, cosR) = MathF.SinCos(round * MathF.PI / 180);
        var (sinU, cosU) = MathF.SinCos(up * MathF.PI / 180);
        return new(sinR * cosU, sinU, cosR * cosU);
    }

    static float Reach(Vector3 way)
    {
        float low = .05f, high = .22f;
        for (var i = 0; i < 16; i++)
        {
            var half = (low + high) / 2;
            if (skin(HeadShape.Middle + way * half) < 0) low = half; else high = half;
        }
        return low;
    }

    /// <summary>A place on the head: degrees round it to her right, degrees up from the eyes, millimetres above the skin.</summary>
    public static Vector3 On(float round, float up, float above = 0)
    {
        var way = Way(round, up);
        return HeadShape.Middle + way * (Reach(way) + above * .001f);
    }

    /// <summary>How far above the eyes hair begins, all round the head.</summary>
    static readonly float[][] line = [[0, 50], [16, 49.5f], [32, 46], [46, 38], [58, 24], [66, 10], [73, 0], [80, -4], [87, 1], [95, 7], [104, 4], [112, -12], [124, -32], [145, -43], [180, -46]];
    public static readonly Profile Line = new(line);
    static readonly Vector3[] hairline = [.. Enumerable.Range(-180, 360).Select(round => Way(round, Line[MathF.Abs(round)]))];

    /// <summary>Higher at a parting, so that no straight edge lies on the forehead.</summary>
    public static readonly Profile PartedLine = new([[0, 57], [8, 55], [20, 50], .. line[2..]]);

    /// <summary>Without its dip before the ears, which hair combed to the side would cross.</summary>
    public static readonly Profile SideLine = new([.. line[..5], [66, 13], [80, 9], .. line[9..]]);

    /// <summary>The strands' directions as the surface of hair wants them: an octahedron laid flat.</summary>
    public Vector2[] Combed => [.. strand.Select(way =>
    {
        way /= MathF.Abs(way.X) + MathF.Abs(way.Y) + MathF.Abs(way.Z);
        var flat = way.AsVector2();
        return way.Z >= 0 ? flat : new((1 - MathF.Abs(flat.Y)) * (flat.X < 0 ? -1 : 1), (1 - MathF.Abs(flat.X)) * (flat.Y < 0 ? -1 : 1));
    })];

    void Comb(Func<int, Vector3> way)
    {
        var first = strand.Count;
        for (var i = first; i < Net.Places.Count; i++) strand.Add(Vector3.Normalize(way(i - first)));
    }

    void Hold(int first, Func<Vector3, float, float[]> grip, Func<int, float> along)
    {
        for (var i = first; i < Net.Places.Count; i++) Net.Grip.Add(grip(Net.Places[i], along(i - first)));
    }

    // ------------------------------------------------------------------ the cap

    /// <summary>Hair combed from the hairline to a pole.</summary>
    public Hair Cap(float poleRound, float poleUp, float thick = 13, int combs = 34, float depth = 1.7f, Profile? line = null, float[]? parting = null, int around = 112, int rows = 20)
    {
        line ??= Line;
        var pole = Way(poleRound, poleUp);
        var first = Net.Places.Count;
        var grid = new int[around + 1, rows + 1];
        for (var a = 0; a < around; a++)
        {
            var turn = a * 360f / around;
            var edge = Way(turn, line[turn > 180 ? 360 - turn : turn]);
            var angle = MathF.Acos(Math.Clamp(Vector3.Dot(pole, edge), -1, 1));
            // Combed strands of uneven width.
            var comb = turn / 360 * combs + .22f * MathF.Sin(turn * .11f) + .16f * MathF.Sin(turn * .271f + 1);
            var ridge = MathF.Pow(MathF.Abs(MathF.Sin(comb * MathF.PI)), .6f) - .7f;
            for (var r = 0; r <= rows; r++)
            {
                var t = MathF.Pow((float)r / rows, .92f);
                var way = (pole * MathF.Sin((1 - t) * angle) + edge * MathF.Sin(t * angle)) / MathF.Sin(angle);
                var rim = Math.Clamp((t - .84f) / .16f, 0, 1);
                var above = (thick + 1.5f) * MathF.Sqrt(MathF.Max(0, 1 - rim * rim)) - 1.8f * rim + ridge * depth * Soft(t, .04f, .30f) * (1 - .35f * rim);
                if (parting is { } part) above -= part[1] * MathF.Exp(-MathF.Pow((float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - part[0]) / 5, 2)) * Soft(way.Y, .3f, .8f);
                grid[a, r] = Net.Add(HeadShape.Middle + way * (Reach(way) + above * .001f));
                Net.Uv.Add(new((float)a / around, .995f - .48f * t));
            }
        }
        // The map's other edge.
        for (var r = 0; r <= rows; r++)
        {
            grid[around, r] = Net.Add(Net.Places[grid[0, r]]);
            Net.Uv.Add(Net.Uv[grid[0, r]] with { X = 1 });
        }
        var cap = new Net();
        cap.Faced(grid, Locks);
        cap.Places = Net.Places;
        cap.Outwards(at => Vector3.Distance(at, HeadShape.Middle));
        foreach (var face in cap.Faces) Net.Face(Locks, face);
        Hold(first, (_, _) => Grip("Head"), _ => 0);
        Comb(i => Net.Places[first + i - (i % (rows + 1) == 0 ? 0 : 1)] - Net.Places[first + i + (i % (rows + 1) == 0 ? 1 : 0)]);
        return this;
    }

    // ------------------------------------------------------------------ strands

    static float[] Grip(params ReadOnlySpan<string> bones)
    {
        var grip = new float[Columns];
        foreach (var bone in bones) grip[Skeleton.Index("Bip001 " + bone)] += 1f / bones.Length;
        return grip;
    }

    /// <summary>The grip of hair that stays with the head.</summary>
    public static float[] Head(Vector3 at, float along) => Grip("Head");

    /// <summary>A flat strand through points in space; blunt ones keep their width almost to the tip. Those that lean lie on each other like
    /// tiles on a roof.</summary>
    public Hair Strand(Vector3[] points, float wide, float thick, Func<Vector3, float, float[]>? grip = null, float blunt = .30f, float root = .6f, int rings = 20, int sides = 9, Vector3? up = null, int part = Locks, float? lane = null, float lean = 0)
    {
        // Short tips are broad.
        var power = blunt < .2f ? 3 : 2;
        var size = (float at) =>
        {
            var tip = at > 1 - blunt ? MathF.Pow(MathF.Max(0, 1 - MathF.Pow((at - 1 + blunt) / blunt, power)), 1f / power) : 1;
            var start = float.Lerp(root, 1, Soft(at, 0, .25f));
            return new Vector2(wide, thick) * .001f * MathF.Max(tip * start, blunt < .06f ? .80f : .04f);
        };
        var crowded = blunt is > .06f and < .8f ? 1.5f : 1;
        var path = Tube.Path(points);
        var tube = Tube.Along(path, size, at => up ?? Away(at), sides, rings, part, crowded);
        var half = MathF.Min(wide / 383, .14f);
        var place = Within(lane ?? Lane(points.Aggregate((sum, point) => sum + point) / points.Length - HeadShape.Middle), half);
        for (var i = 0; i < tube.Uv.Count; i++) tube.Uv[i] = new(place + (2 * tube.Uv[i].X - 1) * half, .01f + .47f * tube.Uv[i].Y);
        float At(int i) => 1 - MathF.Pow(1 - (float)(i / sides) / rings, crowded);
        for (var i = 0; i < tube.Places.Count; i++) tube.Grip.Add((grip ?? Head)(tube.Places[i], At(i)));
        Net.With(tube);
        Comb(i => path(At(i) - .01f) - path(At(i) + .01f));
        return this;

        Vector3 Away(Vector3 at)
        {
            var away = Vector3.Normalize(at - HeadShape.Middle + new Vector3(0, 0, 1e-4f));
            return lean == 0 ? away : away + Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away)) * lean;
        }
    }

    /// <summary>A strand that lies on the head, through points so far round it, so far up, and so many millimetres above the skin.</summary>
    public Hair Lock(float wide, float thick, float blunt, params (float Round, float Up, float Above)[] points) =>
        Strand([.. points.Select(point => On(point.Round, point.Up, point.Above))], wide, thick, blunt: blunt);

    public Hair Both(Action<Hair, float> one)
    {
        one(this, -1);
        one(this, 1);
        return this;
    }

    /// <summary>So many triangles more: what is wound needs them, or it gets corners.</summary>
    public int Wound { get; set; }

    /// <summary>A strand wound round itself to its tip, as it lies on the hair below it.</summary>
    public Hair Ringlet(Vector3 middle, Vector3 up, float radius, float turned)
    {
        Wound += 130;
        up = Vector3.Normalize(up);
        var across = Vector3.Normalize(Vector3.Cross(MathF.Abs(up.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY, up));
        var ahead = Vector3.Cross(up, across);
        return Strand([.. Enumerable.Range(0, 12).Select(i =>
        {
            var t = i / 11f;
            var (sin, cos) = MathF.SinCos(turned + t * 1.8f * MathF.Tau);
            return middle + (across * cos + ahead * sin) * (radius * .68f * (1 - t * .95f)) + up * (radius * .34f * MathF.Sin(t * 2.2f));
        })], radius * 340, radius * 360, blunt: .30f, root: .8f, rings: 17, sides: 7, up: up);
    }

    /// <summary>A ball with wound strands.</summary>
    public Hair Bun(Vector3 middle, float radius, Vector3 up)
    {
        up = Vector3.Normalize(up);
        var across = Vector3.Normalize(Vector3.Cross(MathF.Abs(up.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY, up));
        var ahead = Vector3.Cross(up, across);
        const int around = 36, rows = 16;
        const float wound = 3, deep = .09f, half = .12f;
        var lane = Within(Lane(middle - HeadShape.Middle), half);
        var ball = new Net();
        var grid = new int[around + 1, rows + 1];
        for (var a = 0; a < around; a++)
            for (var r = 0; r <= rows; r++)
            {
                var (sinR, cosR) = MathF.SinCos((.04f + .92f * r / rows) * MathF.PI);
                var (sinA, cosA) = MathF.SinCos(a * MathF.Tau / around);
                // The groove runs round and up: a wound rope.
                var groove = MathF.Abs(MathF.Sin(a * MathF.PI / around * wound + r * 9.9f / rows));
                var size = radius * (1.02f - deep + deep * MathF.Pow(groove, .6f));
                grid[a, r] = ball.Add(middle + (across * cosA * sinR + ahead * sinA * sinR + up * cosR * .84f) * size);
                ball.Uv.Add(new(lane + half * (2 * MathF.Abs(2 * ((float)a / around + .25f * wound * r / rows) % 2 - 1) - 1), .02f + .44f * r / rows));
                ball.Grip.Add(Head(ball.Places[^1], 0));
            }
        for (var r = 0; r <= rows; r++) grid[around, r] = grid[0, r];
        ball.Faced(grid, Locks);
        foreach (var end in (int[])[0, rows]) ball.Face(Locks, [.. Enumerable.Range(0, around).Select(a => grid[a, end])]);
        Net.With(ball.Outwards(at => Vector3.Distance(at, middle)));
        Comb(i => Vector3.Cross(up, ball.Places[i] - middle) + up * (radius * .05f));
        return this;
    }

    /// <summary>A ring round a tail or a bun.</summary>
    public Hair Band(Vector3 middle, Vector3 axis, float radius, float thick, Func<Vector3, float, float[]>? grip = null)
    {
        axis = Vector3.Normalize(axis);
        var across = Vector3.Normalize(Vector3.Cross(MathF.Abs(axis.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY, axis));
        var ahead = Vector3.Cross(axis, across);
        const int around = 48, sides = 8;
        var band = new Net();
        var grid = new int[around + 1, sides + 1];
        for (var a = 0; a < around; a++)
            for (var s = 0; s < sides; s++)
            {
                var (sinA, cosA) = MathF.SinCos(a * MathF.Tau / around);
                var (sinS, cosS) = MathF.SinCos(s * MathF.Tau / sides);
                var gathered = 1 + .10f * MathF.Cos(a * MathF.Tau / around * 12);
                grid[a, s] = band.Add(middle + (across * cosA + ahead * sinA) * (radius + cosS * thick * gathered) + axis * (sinS * thick * 1.5f * gathered));
                band.Uv.Add(new(.5f, .5f));
                band.Grip.Add((grip ?? Head)(band.Places[^1], 0));
            }
        for (var s = 0; s < sides; s++) grid[around, s] = grid[0, s];
        for (var a = 0; a <= around; a++) grid[a, sides] = grid[a, 0];
        band.Faced(grid, Ribbon);
        Net.With(band.Outwards(at => MathF.Sqrt(MathF.Pow((at - middle - axis * Vector3.Dot(at - middle, axis)).Length() - radius, 2) + MathF.Pow(Vector3.Dot(at - middle, axis) / 1.5f, 2))));
        Comb(_ => axis);
        return this;
    }

    /// <summary>A bow whose wings spread to both sides.</summary>
    public Hair Bow(Vector3 middle, Vector3 ahead, Vector3 up, float size)
    {
        ahead = Vector3.Normalize(ahead);
        up = Vector3.Normalize(up - ahead * Vector3.Dot(up, ahead));
        var across = Vector3.Cross(up, ahead);
        foreach (var side in (int[])[-1, 1])
        {
            const int along = 20, around = 24;
            // The outer edge is round.
            static float End(float t) => t < .60f ? 1 : MathF.Max(.03f, MathF.Pow(MathF.Max(0, 1 - MathF.Pow((t - .60f) / .40f, 2.5f)), 1 / 2.5f));
            var wing = new Net();
            var grid = new int[around + 1, along + 1];
            for (var r = 0; r <= along; r++)
                for (var a = 0; a < around; a++)
                {
                    var t = 1 - MathF.Pow(1 - (float)r / along, 1.7f);
                    var (sin, cos) = MathF.SinCos(a * MathF.Tau / around);
                    // Narrow at the knot, full and folded outside.
                    var high = size * (.15f + .47f * Soft(t, 0, .85f)) * End(t);
                    var deep = size * (.10f + .16f * MathF.Sin(MathF.Min(t, .8f) * 2.4f)) * End(t);
                    var fold = 1 + .10f * MathF.Cos(sin * 7) * (1 - t);
                    grid[a, r] = wing.Add(middle + across * (side * size * (.08f + 1.05f * t)) + up * (sin * high * fold + size * .16f * t * t) + ahead * (cos * deep * fold - size * .10f * t));
                    wing.Uv.Add(new(.5f, .5f));
                    wing.Grip.Add(Grip("Head"));
                }
            for (var r = 0; r <= along; r++) grid[around, r] = grid[0, r];
            wing.Faced(grid, Ribbon);
            wing.Face(Ribbon, [.. Enumerable.Range(0, around).Select(a => grid[a, along])]);
            Net.With(wing.Closed());
            Comb(_ => up);
        }
        Strand([middle - up * size * .20f, middle + up * size * .20f], size * 170, size * 200, blunt: .45f, root: .5f, rings: 8, up: ahead, part: Ribbon);
        foreach (var side in (int[])[-1, 1])
            Strand([middle, middle + across * (side * size * .30f) - up * size * .45f + ahead * size * .05f, middle + across * (side * size * .52f) - up * size * .95f], size * 150, size * 35, blunt: .06f, root: .5f, rings: 8, up: ahead, part: Ribbon);
        return this;
    }
}
