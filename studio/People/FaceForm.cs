using Studio.Shapes;

namespace Studio.People;

/// How far a face differs from the plain one. All numbers 0: no difference. Lengths are those of the face's plane.
public sealed record FaceForm(string Name)
{
    // The eyes' opening: wider, higher above and below its middle, the outer corner raised, both further out; shut from 0 to 1.
    public float EyeWide, EyeUp, EyeDown, EyeTilt, EyeOut, EyeShut;

    /// The iris larger; where she looks, to her right and up.
    public float Iris, LookRight, LookUp;

    // The mouth wider, its corners up, lips fuller, all of it higher; open.
    public float MouthWide, MouthCorners, UpperLip, LowerLip, MouthUp, MouthOpen;

    /// Cheeks lifted by a smile.
    public float Cheeks;

    /// In millimetres: what the jaw, cheeks and chin do.
    public float JawWide, CheekWide, ChinDown, ChinWide, ChinForward;

    /// In millimetres, and the tip turned up.
    public float NoseWide, NoseForward, NoseDown, NoseBridge, NoseUp;

    public static readonly FaceForm Plain = new("plain");

    /// Six each of mouths, faces, noses and eyes, in the order of the mesh's shapes. The game stores other numbers: mouth,
    /// face and nose run backwards here. The creator's icons show the same forms.
    public static readonly FaceForm[] Choices =
    [
        new("mouth beaming") { MouthWide = .066f, MouthCorners = .066f, MouthOpen = .120f, UpperLip = -.004f },
        new("mouth heart")   { MouthWide = -.030f, UpperLip = .014f, LowerLip = .014f, MouthCorners = -.014f },
        new("mouth full")    { MouthWide = -.004f, UpperLip = .018f, LowerLip = .026f },
        new("mouth wide")    { MouthWide = .022f, LowerLip = .012f, MouthCorners = .004f },
        new("mouth small")   { MouthWide = -.050f, UpperLip = .004f, LowerLip = .008f, MouthCorners = -.020f },
        new("mouth smile")   { MouthWide = .014f, MouthCorners = .024f, UpperLip = -.004f },

        new("face square")   { JawWide = 3.6f, ChinWide = 5, ChinDown = 1 },
        new("face heart")    { JawWide = -7, CheekWide = 3, ChinWide = -5, ChinDown = 3, ChinForward = 1.5f },
        new("face long")     { JawWide = -3, CheekWide = -3.5f, ChinDown = 8, ChinForward = 1 },
        new("face chubby")   { JawWide = 3.5f, CheekWide = 6.5f, ChinDown = -1.5f },
        new("face round")    { JawWide = 4.5f, CheekWide = 1.5f, ChinWide = 3, ChinDown = -4 },
        new("face oval")     { JawWide = -2.5f, ChinDown = 2.5f, ChinWide = -1 },

        new("nose round")    { NoseWide = 1.4f, NoseForward = 2.2f },
        new("nose pert")     { NoseUp = 4.5f, NoseForward = 2, NoseWide = -.6f },
        new("nose long")     { NoseDown = 3.6f, NoseForward = 1.6f, NoseBridge = 1.8f },
        new("nose wide")     { NoseWide = 2.2f, NoseForward = .4f },
        new("nose small")    { NoseWide = -1.5f, NoseForward = -2.2f, NoseUp = 1 },
        new("nose button")   { NoseForward = 1.4f, NoseUp = 1.6f },

        new("eye normal")    { EyeUp = .006f, EyeWide = .004f, Iris = .03f },
        new("eye big")       { EyeUp = .028f, EyeDown = .016f, EyeWide = .012f, Iris = .11f },
        new("eye almond")    { EyeUp = -.022f, EyeDown = -.016f, EyeWide = .022f, EyeTilt = .012f, Iris = -.04f },
        new("eye cat")       { EyeTilt = .034f, EyeWide = .012f, EyeDown = -.012f, Iris = -.025f },
        new("eye gentle")    { EyeTilt = -.036f, EyeDown = .006f, EyeOut = .004f, Iris = .025f },
        new("eye smiling")   { EyeDown = -.036f, EyeUp = .002f, EyeWide = .008f, Iris = .03f },
    ];

    /// What moves while she lives.
    public static readonly FaceForm[] Life =
    [
        new("blink") { EyeShut = 1 },
        new("smile") { MouthWide = .034f, MouthCorners = .032f, LowerLip = .004f, EyeDown = -.018f, Cheeks = 1 },
        new("open") { MouthOpen = .100f, MouthWide = -.004f, UpperLip = -.002f },
        new("wide") { EyeUp = .028f, EyeDown = .010f },
        new("lookRight") { LookRight = 1 },
        new("lookLeft") { LookRight = -1 },
        new("lookUp") { LookUp = 1, EyeUp = .010f },
        new("lookDown") { LookUp = -1, EyeUp = -.022f },
    ];

    // ------------------------------------------------------------------ eyes

    /// The edge of the lids round an eye; 0 is the outer corner, a quarter turn later the top.
    public Vector2 Lid(int side, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var tilt = .020f + EyeTilt;
        float Line(float rise) => rise * MathF.Pow(MathF.Abs(sin), sin > 0 ? .86f : 1) * (1 - .04f * cos) + tilt * cos;
        float up = Line(.156f + EyeUp), down = Line(-.140f - EyeDown), shut = Line(-.100f);
        var y = sin >= 0 ? float.Lerp(up, shut, EyeShut) : float.Lerp(down, shut, EyeShut);
        var x = (.198f + EyeWide) * cos;
        return new(side * (HeadShape.Eye.X + EyeOut + x), HeadShape.Eye.Y + y);
    }

    // ------------------------------------------------------------------ mouth

    public const float MouthHalf = .178f;
    const float upperThick = .030f, lowerThick = .046f;

    /// Where the lips meet.
    public static float MouthLine(float x) => -.478f + .058f * MathF.Pow(MathF.Min(MathF.Abs(x) / MouthHalf, 1.4f), 1.9f) + .004f * MathF.Cos(MathF.Min(MathF.Abs(x) * 42, MathF.PI));

    /// 1 on the lips' ridge, 0 at their edge and beyond; the upper one has a bow.
    public static float Lips(Vector2 at)
    {
        var x = MathF.Abs(at.X) / MouthHalf;
        if (x >= 1) return 0;
        var off = at.Y - MouthLine(at.X);
        var taper = MathF.Pow(1 - x * x, .62f);
        var thick = off > 0 ? upperThick * taper * (1 - .20f * MathF.Exp(-at.X * at.X / .0009f) + .10f * MathF.Exp(-(x - .28f) * (x - .28f) / .03f)) : lowerThick * taper;
        return Math.Clamp(1 - MathF.Abs(off) / MathF.Max(thick, 1e-4f), 0, 1);
    }

    /// Where a point round the mouth moves; it belongs to the lower lip and jaw, or to what is above.
    public Vector2 Mouth(Vector2 at, bool lower)
    {
        var (x, off) = (at.X / MouthHalf, at.Y - MouthLine(at.X));
        var near = MathF.Exp(-x * x * .32f - off * off / .022f);
        var moved = at;
        moved.X += at.X / MouthHalf * MouthWide * near;
        moved.Y += near * (MouthUp + MouthCorners * (MathF.Min(x * x, 1.6f) - .35f));
        var fuller = MathF.Exp(-off * off / .006f) * MathF.Max(0, 1 - x * x);
        moved.Y += (lower ? -LowerLip * MathF.Min(1, -off / lowerThick) : UpperLip * MathF.Min(1, off / upperThick)) * fuller;
        if (lower) moved.Y -= MouthOpen * MathF.Sqrt(MathF.Max(0, 1 - MathF.Min(x * x, 1))) * MathF.Exp(-off * off / .05f) + MouthOpen * .25f * near;
        else moved.Y += MouthOpen * .16f * MathF.Max(0, 1 - x * x) * near;
        return moved;
    }

    // ------------------------------------------------------------------ bones of the face

    const float mm = .001f * HeadShape.Size;

    /// Where a point of the finished head moves. Eyes and brows, hair and neck stay where they are.
    public Vector3 Bones(Vector3 at)
    {
        var face = HeadShape.OnFace(at);
        var (side, x) = (MathF.Sign(at.X), MathF.Abs(face.X));
        var jaw = Bell(face.Y, -.62f, .30f) * Bell(x, .62f, .42f);
        var cheek = Bell(face.Y, -.36f, .17f) * Bell(x, .55f, .28f);
        var chin = Bell(face.Y, -.80f, .22f) * Bell(x, 0, .34f);
        var front = Solid(at.Y, 1.078f, 1.10f);
        var move = new Vector3(side * (JawWide * jaw + CheekWide * cheek + ChinWide * chin * MathF.Min(1, x / .2f)), -ChinDown * chin - ChinDown * .3f * jaw, ChinForward * chin + CheekWide * .4f * cheek) * front;

        var smile = Cheeks * Bell(face.Y, -.30f, .12f) * Bell(x, .42f, .16f);
        move += new Vector3(side * 1.2f, 2.2f, 1.6f) * smile;
        move.Y -= MouthOpen * 45 * chin;

        var nose = Bell(face.Y, -.215f, .10f) * Bell(x, 0, .10f);
        var bridge = Bell(face.Y, -.03f, .10f) * Bell(x, 0, .07f);
        move += new Vector3(side * NoseWide * MathF.Min(1, x / .05f) * Bell(face.Y, -.22f, .07f) * Bell(x, .06f, .07f), (NoseUp - NoseDown) * nose, (NoseForward + NoseUp * .4f) * nose + NoseBridge * bridge);
        return at + move * mm;
    }

    static float Bell(float at, float middle, float half)
    {
        var t = (at - middle) / half;
        return MathF.Exp(-t * t);
    }

    static float Solid(float at, float from, float to)
    {
        var t = Math.Clamp((at - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
