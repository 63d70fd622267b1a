namespace Engine;

/// <summary>One haircut in the air. Its joints stand in lines from the head to the tips, keep their distances and have weight.</summary>
sealed class HairFall
{
    const int InLine = 5;

    // How strongly hair is drawn to where it hangs, and what holds it back: all air, and that which her head takes along.
    const float Weight = 20, Air = 1.6f, Carried = 4.5f;

    /// <summary>A joint that is held back by the one before pulls at that one in turn, with this part of the force.</summary>
    const float Handed = 0.35f;

    /// <summary>Metres a second next to the head: it trails, but never whips.</summary>
    const float Fastest = 2.2f;

    /// <summary>Links that are shorter than this are stiffer.</summary>
    const float Brief = 0.075f;

    // Radians that a link may turn against the one before, the first of a line and all others.
    const float MostFirst = 1.745f, MostBent = 0.977f;

    /// <summary>Of a haircut whose lines are shorter than this, each link only turns by a part of that: it flares, and would otherwise roll up.</summary>
    const float Short = 0.175f, OfShort = 0.135f;

    /// <summary>Keeps hair out of her face: in front of her skull's middle it stays so many metres to the side for each metre forwards.</summary>
    const float BesideFace = 1.2f;

    const float AboveFloor = 0.02f;

    // How near lines begin that hold together, and between which parts of their distance they stay; hanging, they may part more.
    const float Near = 0.075f, Closest = 0.4f, Farthest = 1.05f, FarthestHanging = 1.5f, ToNeighbours = 6;

    struct Link
    {
        /// <summary>As it was cut: where the joint is from the head's joint, in which direction from the joint before, and what keeps it
        /// there.</summary>
        public Vector3 Cut, Way, Pull;
        public float Length, Air, Stiff, Side, BesideFace;

        /// <summary>For each rod and for the skull: how much nearer the joint was cut than hair may lie there, so that it isn't pushed out of its
        /// cut.</summary>
        public float[] Inside;

        public Vector3 At, Speed;
        public Quaternion Turn;
    }

    readonly Link[] links;

    /// <summary>Lines of hair that hold together, each named by its first joint.</summary>
    readonly (int A, int B)[] pairs;
    readonly Vector3[] cut;
    readonly float bends;
    float time;

    public readonly SkinnedRenderer Hair;
    public readonly SceneObject[] Joints;
    public bool Hangs;

    public bool Is(Mesh mesh) => mesh.BonePlaces == cut;

    public HairFall(SkinnedRenderer hair, SceneObject head)
    {
        Hair = hair;
        var (names, places) = (hair.Mesh!.BoneNames, hair.Mesh.BonePlaces);
        cut = places;
        var root = places[Array.IndexOf(names, head.Name)];
        int[] mine = [.. Enumerable.Range(0, names.Length).Where(i => names[i].StartsWith(HairSway.Joint, StringComparison.Ordinal)).OrderBy(i => names[i], StringComparer.Ordinal)];
        Joints = Array.ConvertAll(mine, i => new SceneObject(names[i]) { LocalPosition = places[i] - root });
        head.Add(Joints);

        links = Array.ConvertAll(Joints, joint => new Link { Cut = joint.LocalPosition, Turn = Quaternion.Identity, Inside = new float[HairBody.Rods.Length + 1] });
        for (var i = 0; i < links.Length; i++)
        {
            ref var link = ref links[i];
            var off = link.Cut - HairBody.Skull;
            link.Side = off.X < 0 ? -1 : 1;
            link.BesideFace = off.Z > 0 ? MathF.Min(BesideFace, off.X * link.Side / off.Z) : BesideFace;
            if (i % InLine == 0) continue;
            var way = link.Cut - links[i - 1].Cut;
            link.Length = way.Length();
            link.Way = way / link.Length;
            var brief = MathF.Max(1, Brief / link.Length);
            link.Air = Carried * brief * brief;
            link.Stiff = 40 * MathF.Pow(brief, 5);
        }
        bends = links.Take(InLine).Sum(link => link.Length) < Short ? OfShort : 1;
        // Each joint is drawn so much that its line rests exactly as it was cut: along its link, less the weight that hangs on it already.
        var (drawn, below) = (0f, Vector3.Zero);
        for (var i = links.Length - 1; i >= 0; i--)
        {
            if (i % InLine == InLine - 1) (drawn, below) = (0, default);
            drawn = Weight + Handed * drawn;
            links[i].Pull = drawn * links[i].Way - below;
            below = Handed * drawn * links[i].Way;
        }
        List<(int, int)> near = [];
        for (var a = 0; a < links.Length; a += InLine)
            for (var b = a + InLine; b < links.Length; b += InLine)
                if (Vector3.Distance(links[a].Cut, links[b].Cut) < Near) near.Add((a, b));
        pairs = [.. near];
    }

    /// <summary>How far its own weight draws it instead of the hairdresser's shape: not when she is upright.</summary>
    static float Tilt(Quaternion head)
    {
        var x = Math.Clamp((0.97f - Vector3.Transform(Vector3.UnitY, head).Y) / 0.5f, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>Lets the hair hang quietly at once, wherever her head is.</summary>
    public void Hang(HairBody body, Vector3[] atRest)
    {
        Measure(atRest);
        Hangs = true;
        var over = Vector3.Transform(Vector3.UnitY, body.Turn).Y < 0.3f;
        var middle = body.Place + Vector3.Transform(HairBody.Skull, body.Turn);
        for (var i = 0; i < links.Length; i++)
        {
            ref var link = ref links[i];
            link.At = body.Place + Vector3.Transform(link.Cut, body.Turn);
            link.Turn = body.Turn;
            link.Speed = default;
            if (!over || i % InLine == 0) continue;
            var outwards = (links[i - i % InLine].At - middle) with { Y = 0 };
            link.At = links[i - 1].At + link.Length * Vector3.Normalize(outwards / MathF.Max(outwards.Length(), 1e-4f) * (1.5f / (i % InLine)) - Vector3.UnitY);
        }
        if (Tilt(body.Turn) > 0)
            for (var i = 0; i < 56; i++) Fall(body, default, 1 / 80f);
    }

    void Measure(Vector3[] atRest)
    {
        for (var i = 0; i < links.Length; i++)
        {
            var (at, inside) = (links[i].Cut, links[i].Inside);
            for (var r = 0; r < HairBody.Rods.Length; r++)
            {
                var (off, reach) = Off(HairBody.Rods[r], atRest, at);
                inside[r] = MathF.Max(0, reach - off.Length() + 0.001f);
            }
            inside[^1] = MathF.Max(0, HairBody.SkullReach - Vector3.Distance(at, HairBody.Skull) + 0.001f);
        }
    }

    static (Vector3 Off, float Reach) Off((int From, int To, float Thick, float Thin) rod, Vector3[] places, Vector3 at)
    {
        var from = places[rod.From];
        var along = places[rod.To] - from;
        var share = Math.Clamp(Vector3.Dot(at - from, along) / along.LengthSquared(), 0, 1);
        return (at - from - along * share, float.Lerp(rod.Thick, rod.Thin, share));
    }

    public void Fall(HairBody body, Vector3 wind, float step)
    {
        time += step;
        var tilt = Tilt(body.Turn);
        var back = Quaternion.Inverse(body.Turn);
        for (var i = 0; i < links.Length; i++)
        {
            ref var link = ref links[i];
            if (i % InLine == 0)
            {
                link.At = body.Place + Vector3.Transform(link.Cut, body.Turn);
                link.Turn = body.Turn;
                continue;
            }
            ref var above = ref links[i - 1];
            var pull = Vector3.Lerp(Vector3.Transform(link.Pull, body.Turn), new(0, -Weight, 0), tilt);
            // In the wind each line flutters by itself.
            if (wind != default) pull += wind * (80 * (1 + 0.4f * MathF.Sin(8.6f * time + 1.9f * (i / InLine)) + 0.25f * MathF.Sin(15.1f * time + 3.1f * (i / InLine))));
            link.Speed += (pull - Air * link.Speed - link.Air * (link.Speed - body.Speed)) * step;
            var past = link.Speed - body.Speed;
            if (past.Length() > Fastest) link.Speed = body.Speed + past * (Fastest / past.Length());

            var old = link.At;
            link.At += link.Speed * step;
            var expected = link.At;
            var wanted = Vector3.Transform(link.Way, above.Turn);
            var way = wanted;
            for (var pass = 0; pass < 2; pass++)
            {
                Push(ref link, body, back);
                way = Bend(wanted, link.At - above.At, bends * (i % InLine == 1 ? MostFirst : MostBent), pass == 0 ? MathF.Min(0.5f, link.Stiff * step * step) : 0);
                link.At = above.At + way * link.Length;
            }
            link.Turn = Quaternion.Normalize(Shortest(wanted, way) * above.Turn);
            link.Speed = (link.At - old) / step;
            if (i % InLine > 1) above.Speed -= (link.At - expected) * (Handed / step);
        }
        foreach (var (a, b) in pairs) Together(a, b, tilt, step);
    }

    /// <summary>Pushes a joint out of her body, out of her face, and out of the floor and any apparatus.</summary>
    static void Push(ref Link link, HairBody body, Quaternion back)
    {
        var middle = body.Place + Vector3.Transform(HairBody.Skull, body.Turn);
        var off = link.At - middle;
        var reach = HairBody.SkullReach - link.Inside[^1];
        if (off.LengthSquared() < reach * reach) link.At = middle + off * (reach / MathF.Max(off.Length(), 1e-4f));
        for (var r = 0; r < HairBody.Rods.Length; r++)
        {
            (off, reach) = Off(HairBody.Rods[r], body.Places, link.At);
            reach -= link.Inside[r];
            if (reach > 0 && off.LengthSquared() < reach * reach) link.At += off * (reach / MathF.Max(off.Length(), 1e-4f) - 1);
        }
        var seen = Vector3.Transform(link.At - middle, back);
        var missing = link.BesideFace * seen.Z - seen.X * link.Side;
        if (seen.Z > 0 && missing > 0)
            link.At += Vector3.Transform(new Vector3(link.Side, 0, -link.BesideFace) * (missing / (1 + link.BesideFace * link.BesideFace)), body.Turn);
        foreach (var rest in body.Rests) link.At = rest.Outside(link.At);
        link.At.Y = MathF.Max(link.At.Y, body.Floor + AboveFloor);
    }

    /// <summary>The direction a link takes: a little back to where it was cut, and never bent too far.</summary>
    static Vector3 Bend(Vector3 wanted, Vector3 way, float most, float back)
    {
        way /= MathF.Max(way.Length(), 1e-5f);
        var ahead = Math.Clamp(Vector3.Dot(way, wanted), -1, 1);
        var aside = way - wanted * ahead;
        var far = aside.Length();
        if (far < 1e-4f) return wanted;
        var angle = MathF.Acos(ahead);
        var (sin, cos) = MathF.SinCos(MathF.Min(angle * (1 - back), most));
        return wanted * cos + aside * (sin / far);
    }

    static Quaternion Shortest(Vector3 from, Vector3 to) => Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));

    void Together(int a, int b, float tilt, float step)
    {
        for (var i = 1; i < InLine; i++)
        {
            ref var one = ref links[a + i];
            ref var other = ref links[b + i];
            var cut = Vector3.Distance(one.Cut, other.Cut);
            var way = other.At - one.At;
            var far = MathF.Max(way.Length(), 1e-5f);
            var error = far - Math.Clamp(far, cut * Closest, cut * float.Lerp(Farthest, FarthestHanging, tilt) + 0.004f);
            way *= 0.25f * error / far;
            one.At += way;
            other.At -= way;
            var even = (other.Speed - one.Speed) * (ToNeighbours * step / 2);
            one.Speed += even;
            other.Speed -= even;
        }
    }

    /// <summary>Each joint turns half-way between its link and the next, so that bends are round. The first stays with the head.</summary>
    public void Show(HairBody body)
    {
        var back = Quaternion.Inverse(body.Turn);
        for (var i = 0; i < links.Length; i++)
        {
            var place = i % InLine;
            if (place == 0) continue;
            // Neighbours may have drawn it into her head.
            var off = Vector3.Transform(links[i].At - body.Place, back) - HairBody.Skull;
            var reach = HairBody.SkullReach - links[i].Inside[^1];
            Joints[i].LocalPosition = HairBody.Skull + off * MathF.Max(1, reach / MathF.Max(off.Length(), 1e-4f));
            Joints[i].LocalRotation = Quaternion.Normalize(back * (place == InLine - 1 ? links[i].Turn : Quaternion.Slerp(links[i].Turn, links[i + 1].Turn, 0.5f)));
        }
    }
}
