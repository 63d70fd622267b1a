using System.Threading.Tasks;
using Studio.Shapes;

namespace Studio.People;

/// <summary>The head's skin: a globe of quads with holes in which rings run to the lids and to the lips, so that eyes close and
/// the mouth speaks. Each vertex knows its place on the face's plane; another form of face only means asking again.</summary>
public sealed class HeadNet
{
    /// <summary>Where a vertex belongs. In an eye's rings it lies between the hole's border and the lid; on the neck between the
    /// jaw's last row and the body.</summary>
    readonly record struct Point(Vector2 Face, int Eye = 0, float Angle = 0, float Inwards = 0, float Depth = 0, bool Lower = false, int Above = -1, float Down = 0, Vector2? Colour = null);

    const float Cell = 3.4f;
    public const int Skin = 0, Mouth = 1;

    public readonly Net Net = new();
    readonly List<Point> points = [];
    readonly HashSet<int> delicate = [];

    /// <summary>The patches of the picture that show what is no skin.</summary>
    public static readonly Vector2 Gums = new(.030f, .955f), Teeth = new(.030f, .890f), Tongue = new(.030f, .825f);

    /// <summary>An ear's rim; its hollow lies a twentieth higher.</summary>
    public static readonly Vector2 Ear = new(.030f, .700f);

    static readonly Lazy<HeadNet> plain = new(() => new());
    public static HeadNet Plain => plain.Value;

    /// <summary>How long a coarser head keeps a vertex: long on lids and lips, and for ever on the lids' edge, or eyes get corners.</summary>
    public float Worth(int vertex) => vertex < points.Count && points[vertex] is { Eye: not 0, Inwards: 1 } ? float.PositiveInfinity : delicate.Contains(vertex) ? 30 : vertex >= points.Count ? 6 : 1;

    int Add(Point point)
    {
        points.Add(point);
        return Net.Add(default);
    }

    HeadNet()
    {
        float[] turns = [.. Enumerable.Range(-28, 57).Select(i => i * Cell), 104, 114, 125, 137, 150, 165, 180, 195, 210, 223, 235, 246, 256];
        float[] rises = [.. Enumerable.Range(-15, 34).Select(j => j * Cell), 67, 73, 80];
        var globe = new int[turns.Length + 1, rises.Length];
        for (var i = 0; i < turns.Length; i++)
            for (var j = 0; j < rises.Length; j++)
            {
                float turn = turns[i] * MathF.PI / 180, rise = rises[j] * MathF.PI / 180;
                var way = new Vector3(MathF.Sin(turn) * MathF.Cos(rise), MathF.Sin(rise), MathF.Cos(turn) * MathF.Cos(rise));
                globe[i, j] = Add(new(HeadShape.OnFace(HeadShape.Middle + way), Lower: HeadShape.OnFace(HeadShape.Middle + way) is var face && face.Y < FaceForm.MouthLine(face.X)));
            }
        for (var j = 0; j < rises.Length; j++) globe[turns.Length, j] = globe[0, j];
        const int front = 28, eyes = 15;
        bool Hole(int i, int j) => (i, j) is (>= front + 2 and < front + 14 or >= front - 14 and < front - 2, >= eyes - 5 and < eyes + 7) or (>= front - 7 and < front + 7, >= eyes - 14 and < eyes - 7);
        Net.Faced(globe, Skin, Hole);

        var crown = Add(new(new(0, 90 / 80f)));
        for (var i = 0; i < turns.Length; i++) Net.Face(Skin, globe[i, rises.Length - 1], globe[i + 1, rises.Length - 1], crown);

        foreach (var side in (int[])[-1, 1]) EyeRings(side, Net.Ring(globe, side < 0 ? front - 14 : front + 2, eyes - 5, 12, 12));
        MouthRings(Net.Ring(globe, front - 7, eyes - 14, 14, 7));
        TeethAndTongue();
        Neck(globe, turns);

        Net.Places = [.. Shaped(FaceForm.Plain).Take(points.Count)];
        SettleNeck();
        foreach (var at in Net.Places) Net.Grip.Add(Grip(at));
        for (var i = 0; i < points.Count; i++) Net.Uv.Add(points[i].Colour is { } patch ? patch : points[i].Depth > .00101f && points[i].Eye == 0 ? Gums : FaceMap.Picture(HeadShape.OnFace(Net.Places[i])));
        Net.With(ears);
    }

    void EyeRings(int side, int[] border)
    {
        var last = border;
        var middle = HeadShape.Eye with { X = HeadShape.Eye.X * side };
        foreach (var (inwards, depth) in ((float, float)[])[(.22f, 0), (.42f, 0), (.60f, 0), (.75f, 0), (.87f, 0), (.95f, 0), (1, 0), (1.01f, .0012f), (1.02f, .0090f)])
        {
            last = Next(last, border.Select(corner =>
            {
                var to = points[corner].Face - middle;
                var angle = MathF.Atan2(to.Y / .245f, side * to.X / .245f);
                return new Point(points[corner].Face, side, angle, inwards, depth);
            }));
            if (inwards > .8f) delicate.UnionWith(last);
        }
    }

    /// <summary>Where the lip's picture ends and the gums' begins two rings lie in one place, or all that lies between the two patches would
    /// be seen as a dotted line.</summary>
    void MouthRings(int[] border)
    {
        var last = border;
        var middle = new Vector2(0, FaceForm.MouthLine(0));
        foreach (var (inwards, depth) in ((float, float)[])[(.25f, 0), (.48f, 0), (.66f, 0), (.80f, 0), (.91f, 0), (1, 0), (1, .0010f), (1, .00102f), (1, .0045f), (1, .0130f), (.999f, .0220f)])
        {
            last = Next(last, border.Select(corner =>
            {
                var from = points[corner].Face;
                var angle = MathF.Atan2((from.Y - middle.Y) / .150f, from.X / .225f);
                var x = MathF.Cos(angle) * FaceForm.MouthHalf;
                var lower = MathF.Sin(angle) < -1e-3f;
                var line = new Vector2(x, FaceForm.MouthLine(x));
                // Behind the lips the mouth is wide.
                if (depth > .004f) line += new Vector2(0, MathF.Sin(angle) * .045f);
                return new Point(Vector2.Lerp(from, line, inwards), Depth: depth, Lower: lower);
            }), depth > .004f ? Mouth : Skin);
            if (inwards > .6f) delicate.UnionWith(last);
        }
        Net.Face(Mouth, last);
    }

    // The upper teeth, a curved band behind the lip, and a tongue that lies on the lower one.
    void TeethAndTongue()
    {
        const float half = .108f, tongue = .088f;
        Band(24, half, (x, up) =>
        {
            // The row ends before the corners: its lower edge rises to meet the upper one.
            float low = FaceForm.MouthLine(0) - .036f + .036f * MathF.Pow(x / half, 4), high = FaceForm.MouthLine(x) + .014f;
            return new(new(x, float.Lerp(low, high, up)), Depth: .0032f + .25f * x * x + (up == 0 ? .0008f : 0), Colour: Teeth);
        });
        Band(20, tongue, (x, up) => new(new(x * (1 - .25f * up * up), FaceForm.MouthLine(0) - .045f + up * .064f * (1 - MathF.Pow(x / tongue, 4))), Depth: .0085f + .0055f * up * up + .5f * x * x, Lower: true, Colour: Tongue));
    }

    void Band(int along, float half, Func<float, float, Point> point)
    {
        var grid = new int[along + 1, 4];
        for (var i = 0; i <= along; i++)
            for (var j = 0; j < 4; j++) delicate.Add(grid[i, j] = Add(point(float.Lerp(-half, half, (float)i / along), j / 3f)));
        Net.Faced(grid, Mouth);
    }

    int[] Next(int[] last, IEnumerable<Point> ring, int part = Skin)
    {
        int[] next = [.. ring.Select(Add)];
        for (var i = 0; i < next.Length; i++)
        {
            var after = (i + 1) % next.Length;
            Net.Face(part, last[i], last[after], next[after], next[i]);
        }
        return next;
    }

    const int neckRows = 12;

    void Neck(int[,] globe, float[] turns)
    {
        var above = Enumerable.Range(0, turns.Length).Select(i => globe[i, 0]).ToArray();
        var last = above;
        for (var row = 1; row <= neckRows; row++)
        {
            int[] next = [.. above.Select(top => Add(new(points[top].Face, Above: top, Down: (float)row / neckRows)))];
            for (var i = 0; i < next.Length; i++)
            {
                var after = (i + 1) % next.Length;
                Net.Face(Skin, next[i], next[after], last[after], last[i]);
            }
            last = next;
        }
    }

    Vector3[]? settled;
    readonly Net ears = Ears();

    void SettleNeck()
    {
        for (var i = 0; i < points.Count; i++)
        {
            if (points[i].Above < 0) continue;
            var top = Net.Places[points[i].Above];
            var out_ = new Vector2(top.X, top.Z + .009f);
            out_ = out_ / out_.Length() * .0345f;
            Net.Places[i] = Vector3.Lerp(top, new(out_.X, BodyNet.NeckLine, out_.Y - .009f), points[i].Down);
        }
        Net.Relax(40, i => points[i].Above >= 0 && points[i].Down < 1 ? .5f : 0, HeadShape.Skin);
        for (var i = 0; i < points.Count; i++)
            if (points[i].Down >= 1) Net.Places[i] = Solids.Onto(HeadShape.Skin, Net.Places[i]) with { Y = BodyNet.NeckLine };
        settled = [.. Net.Places];
    }

    // ------------------------------------------------------------------ forms

    /// <summary>Where all vertices are on a face of this form.</summary>
    public Vector3[] Shaped(FaceForm form)
    {
        var all = new Vector3[points.Count];
        Parallel.For(0, all.Length, i => { if (points[i].Above < 0) all[i] = Place(points[i], form); });
        // The neck follows the jaw less and less.
        for (var i = 0; i < all.Length; i++)
            if (points[i] is { Above: >= 0 } point && settled != null) all[i] = settled[i] + (all[point.Above] - settled[point.Above]) * ((1 - point.Down) * (1 - point.Down));
        return [.. all, .. ears.Places];
    }

    static Vector3 Place(Point point, FaceForm form)
    {
        var face = point.Face;
        if (point.Eye != 0) face = Vector2.Lerp(face, form.Lid(point.Eye, point.Angle), MathF.Min(point.Inwards, 1));
        var at = form.Mouth(face, point.Lower);
        var way = HeadShape.Direction(at);
        var reach = HeadShape.Reach(way) + .0040f * (point.Colour != null ? 1 : Lip(face));
        // The lid leans towards the ball; skin always covers it.
        var ball = HeadShape.EyeReach(way, point.Eye != 0 ? point.Eye : face.X < 0 ? -1 : 1) + .0014f;
        if (point.Eye != 0 && ball < reach) reach = float.Lerp(reach, ball, .25f * MathF.Min(point.Inwards, 1));
        reach = -Solids.Join(-reach, -ball, .0024f);
        return form.Bones(HeadShape.Middle + way * (reach - point.Depth));
    }

    // A lip's ridge, with a soft foot, lower towards the corners.
    static float Lip(Vector2 face)
    {
        var at = FaceForm.Lips(face);
        return MathF.Sin(at * MathF.PI / 2) * MathF.Min(1, at * 2.5f) * (1 - MathF.Pow(MathF.Abs(face.X) / FaceForm.MouthHalf, 4) * .8f);
    }

    /// <summary>A point in front of the face, the plain one or another; near an eye it keeps clear of the ball as the lids do.</summary>
    public static Vector3 OnSkin(Vector2 face, float proud, FaceForm? form = null) => Place(new(face, Depth: -proud), form ?? FaceForm.Plain);
    public static Vector3 OnLid(Vector2 face, int eye, float proud) => Place(new(face, eye, Inwards: 0, Depth: -proud), FaceForm.Plain);

    // Two small shells of their own that no form of face changes.
    static Net Ears()
    {
        Vector3 middle = new(.1095f, 1.1900f, -.0165f), up = Vector3.Normalize(new(.06f, 1, -.14f)), back = Vector3.Normalize(new(.62f, 0, -.78f)), front = Vector3.Normalize(Vector3.Cross(up, back));
        if (front.X < 0) front = -front;
        Vector3 Local(Vector3 at)
        {
            at -= middle;
            var u = Vector3.Dot(at, up);
            return new(Vector3.Dot(at, back) * (1 - 9 * u), u, Vector3.Dot(at, front));
        }
        float Whole(Vector3 at) => Solids.Egg(Local(at), default, new(.0128f, .0198f, .0060f));
        // Hollow, with a fold inside that runs down in a bow.
        float Shell(Vector3 at)
        {
            var (local, hollow) = (Local(at), Solids.Carve(Whole(at), Solids.Egg(Local(at), new(-.0012f, .0015f, .0068f), new(.0086f, .0140f, .0058f)), .003f));
            var fold = Solids.Join(Solids.Rod(local, new(-.0024f, .0088f, .0024f), new(.0036f, .0036f, .0030f), .0016f, .0019f), Solids.Rod(local, new(.0036f, .0036f, .0030f), new(.0016f, -.0070f, .0026f), .0019f, .0016f), .002f);
            return Solids.Join(hollow, fold, .0016f);
        }
        const int around = 32, rows = 20;
        var both = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            var ear = new Net();
            var grid = new int[around + 1, rows + 1];
            for (var a = 0; a < around; a++)
                for (var r = 0; r <= rows; r++)
                {
                    var (sin, cos) = MathF.SinCos((.03f + .94f * r / rows) * MathF.PI);
                    var (sinA, cosA) = MathF.SinCos(a * MathF.Tau / around);
                    var at = Solids.Onto(Shell, middle + back * (cosA * sin * .0128f) + up * (sinA * sin * .0198f) + front * (cos * .006f), 10);
                    grid[a, r] = ear.Add(at with { X = at.X * side });
                    ear.Uv.Add(Ear + new Vector2(0, .05f * Math.Clamp(-Whole(at) / .0030f, 0, 1)));
                    ear.Grip.Add(Grip(HeadShape.Middle));
                }
            for (var r = 0; r <= rows; r++) grid[around, r] = grid[0, r];
            ear.Faced(grid, Skin);
            foreach (var end in (int[])[0, rows]) ear.Face(Skin, [.. Enumerable.Range(0, around).Select(a => grid[a, end])]);
            both.With(ear.Outwards(at => Shell(at with { X = at.X * side })));
        }
        return both;
    }

    static float[] Grip(Vector3 at)
    {
        // Chin and jaw are all head, the neck hands over to the body as the body's own neck does.
        var height = at.Y + .9f * MathF.Max(0, new Vector2(at.X, at.Z + .009f).Length() - .037f);
        var grip = new float[Skeleton.Bones.Length];
        var head = Math.Clamp((height - 1.080f) / .04f, 0, 1);
        head = head * head * (3 - 2 * head);
        grip[Skeleton.Index("Bip001 Head")] = head;
        grip[Skeleton.Index("Bip001 Neck")] = 1 - head;
        return grip;
    }
}
