using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>How far a face differs from the plain one. All numbers 0: no difference. Lengths are those of the face's plane.</summary>
public sealed record FaceForm(string Name)
{
    // The eyes' opening: wider, higher above and below its middle, the outer corner raised, both further out; shut from 0 to 1.
    public float EyeWide, EyeUp, EyeDown, EyeTilt, EyeOut, EyeShut;

    /// <summary>The iris larger; where she looks, to her right and up.</summary>
    public float Iris, LookRight, LookUp;

    // The mouth wider, its corners up, only her right one up, lips fuller, the upper one bowed; open.
    public float MouthWide, MouthCorners, MouthCorner, UpperLip, LowerLip, Bow, MouthOpen;

    // The brows higher, their inner ends higher, only her right one higher.
    public float BrowUp, BrowInner, BrowOne;

    /// <summary>Cheeks lifted by a smile.</summary>
    public float Cheeks;

    /// <summary>In millimetres: what the jaw, cheeks and chin do.</summary>
    public float JawWide, CheekWide, ChinDown, ChinWide, ChinForward;

    /// <summary>In millimetres, and the tip turned up; the whole nose larger.</summary>
    public float NoseWide, NoseForward, NoseDown, NoseBridge, NoseUp, NoseSize;

    public static readonly FaceForm Plain = new("plain");

    /// <summary>Six each of mouths, faces, noses and eyes, in the order of the mesh's shapes. The game stores other numbers: mouth,
    /// face and nose run backwards here. The creator's icons show the same forms.</summary>
    public static readonly FaceForm[] Choices =
    [
        new("mouth beaming") { MouthWide = .060f, MouthCorners = .050f, MouthOpen = .120f, UpperLip = -.004f },
        new("mouth heart")   { MouthWide = .010f, MouthCorners = .008f, UpperLip = .004f, LowerLip = .004f, Bow = .009f },
        new("mouth full")    { UpperLip = .026f, LowerLip = .038f },
        new("mouth wide")    { MouthWide = .034f, LowerLip = .006f, MouthCorners = .004f },
        new("mouth small")   { MouthWide = -.060f, UpperLip = .004f, LowerLip = .006f, MouthOpen = -.016f },
        new("mouth smile")   { MouthWide = .012f, MouthCorners = .018f },

        new("face square")   { JawWide = 3, CheekWide = -3, ChinWide = 9, ChinDown = 2 },
        new("face heart")    { JawWide = -12, CheekWide = 6, ChinWide = -6, ChinDown = 4, ChinForward = 1.5f },
        new("face long")     { JawWide = -7, CheekWide = -7, ChinWide = 1, ChinDown = 12, ChinForward = 1 },
        new("face chubby")   { JawWide = -1, CheekWide = 5, ChinWide = -1, ChinDown = 1 },
        new("face round")    { JawWide = 1, CheekWide = 2.5f, ChinWide = 3, ChinDown = -6 },
        new("face oval")     { JawWide = -7, ChinDown = 3.5f, ChinWide = -3 },

        new("nose round")    { NoseSize = .34f, NoseForward = 1 },
        new("nose pert")     { NoseUp = 6.5f, NoseForward = 2, NoseWide = -.6f },
        new("nose long")     { NoseDown = 6.5f, NoseForward = 1.6f, NoseBridge = 1.8f },
        new("nose wide")     { NoseWide = 4.6f, NoseForward = .4f },
        new("nose small")    { NoseSize = -.36f, NoseUp = 1 },
        new("nose button")   { NoseForward = 1.4f, NoseUp = 1.6f },

        // Whatever their form, they shut.
        new("eye normal, not blink")  { EyeUp = .006f, EyeWide = .004f, Iris = .03f },
        new("eye big, not blink")     { EyeUp = .040f, EyeDown = .024f, EyeWide = .012f, Iris = .18f },
        new("eye almond, not blink")  { EyeUp = -.026f, EyeDown = -.036f, EyeWide = .026f, EyeTilt = .012f, Iris = -.04f },
        new("eye cat, not blink")     { EyeTilt = .046f, EyeWide = .012f, EyeDown = -.012f, Iris = -.025f },
        new("eye gentle, not blink")  { EyeTilt = -.084f, EyeDown = .006f, EyeOut = .004f, Iris = .025f },
        new("eye smiling, not blink") { EyeDown = -.058f, EyeUp = .014f, EyeWide = .008f, Iris = .03f },
    ];

    /// <summary>The forms that her face takes on while she lives: what moves by itself, and what she feels.</summary>
    public static readonly FaceForm[] Life =
    [
        new("blink")       { EyeShut = 1 },
        new("blink half")  { EyeShut = .5f },
        new("smile")       { MouthWide = .040f, MouthCorners = .030f, MouthOpen = .048f, EyeDown = -.020f, Cheeks = 1, BrowUp = .012f, BrowInner = .034f },
        new("open")        { MouthOpen = .100f, MouthWide = -.004f, UpperLip = -.002f },
        new("wide")        { EyeUp = .028f, EyeDown = .010f, BrowUp = .030f },
        new("lookRight")   { LookRight = 1 },
        new("lookLeft")    { LookRight = -1 },
        new("lookUp")      { LookUp = 1, EyeUp = .010f },
        new("lookDown")    { LookUp = -1, EyeUp = -.022f },
        new("lidDown, not blink") { EyeUp = -.062f },
        new("cheekUp")     { Cheeks = 1.6f, EyeDown = -.030f },
        new("browUp")      { BrowUp = .060f },
        new("browOne")     { BrowOne = .085f },
        new("browKind")    { BrowUp = .030f, BrowInner = .055f },
        new("browStern")   { BrowUp = -.022f, BrowInner = -.070f },
        new("browDown")    { BrowUp = -.112f, BrowInner = -.078f },
        new("browWorried") { BrowInner = .135f, MouthCorners = -.034f },
        new("lipsPressed") { MouthCorners = -.052f, MouthWide = -.024f, UpperLip = -.014f, LowerLip = -.018f },
        new("mouthOne")    { MouthCorner = .036f },
        new("mouthSad")    { MouthCorners = -.075f },
    ];

    // ------------------------------------------------------------------ eyes

    /// <summary>The edge of the lids round an eye; 0 is the outer corner, a quarter turn later the top.</summary>
    public Vector2 Lid(int side, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        // The inner corner follows a tilt only by half, or she looks angry.
        var tilt = .020f * cos + EyeTilt * (1 - EyeShut) * cos * (.725f + .275f * cos);
        float Line(float rise) => rise * MathF.Pow(MathF.Abs(sin), sin > 0 ? .86f : 1) * (1 - .04f * cos) + tilt;
        float up = Line(.164f + EyeUp), down = Line(-.148f - EyeDown), shut = Line(-.104f);
        var y = sin >= 0 ? float.Lerp(up, shut, EyeShut) : float.Lerp(down, shut, EyeShut);
        // On its way the upper lid stays an arch: a straight one is bored.
        if (sin >= 0) y = float.Lerp(y, MathF.Max(up - (.268f + EyeUp) * EyeShut, shut), 2.6f * EyeShut * (1 - EyeShut));
        var x = (.206f + EyeWide) * cos;
        return new(side * (HeadShape.Eye.X + EyeOut + x), HeadShape.Eye.Y + y);
    }

    // ------------------------------------------------------------------ mouth

    public const float MouthHalf = .150f;
    const float upperThick = .027f, lowerThick = .045f;

    /// <summary>Where the lips meet.</summary>
    public static float MouthLine(float x) => -.446f + .033f * MathF.Pow(MathF.Min(MathF.Abs(x) / MouthHalf, 1.4f), 2.1f) + .003f * MathF.Cos(MathF.Min(MathF.Abs(x) * 50, MathF.PI));

    /// <summary>From where they meet to the edge; the upper one has a bow.</summary>
    public static float LipThick(float x, bool upper)
    {
        var share = MathF.Min(MathF.Abs(x) / MouthHalf, 1);
        var taper = MathF.Pow(1 - share * share, .62f);
        return upper ? upperThick * taper * (1 - .20f * MathF.Exp(-x * x / .0009f) + .10f * MathF.Exp(-(share - .28f) * (share - .28f) / .03f)) : lowerThick * taper;
    }

    /// <summary>1 on the lips' ridge, 0 at their edge and beyond.</summary>
    public static float Lips(Vector2 at)
    {
        if (MathF.Abs(at.X) >= MouthHalf) return 0;
        var off = at.Y - MouthLine(at.X);
        return Math.Clamp(1 - MathF.Abs(off) / MathF.Max(LipThick(at.X, off > 0), 1e-4f), 0, 1);
    }

    /// <summary>Where a point round the mouth moves; it belongs to the lower lip and jaw, or to what is above.</summary>
    public Vector2 Mouth(Vector2 at, bool lower)
    {
        var (x, off) = (at.X / MouthHalf, at.Y - MouthLine(at.X));
        var near = MathF.Exp(-x * x * .32f - off * off / .022f);
        var moved = at;
        moved.X += at.X / MouthHalf * MouthWide * near;
        var corner = MathF.Min(MathF.Pow(MathF.Abs(x), 2.6f), 1.6f);
        moved.Y += near * (MouthCorners * (corner - .30f) + (x > 0 ? MouthCorner * corner : 0));
        var fuller = MathF.Exp(-off * off / .006f) * MathF.Max(0, 1 - x * x);
        if (lower) moved.Y -= LowerLip * Math.Clamp(-off / lowerThick, 0, 1) * fuller;
        else moved.Y += (UpperLip + Bow * (2 * Bell(MathF.Abs(x), .34f, .22f) - 1.4f * Bell(x, 0, .16f))) * Math.Clamp(off / upperThick, 0, 1) * fuller;
        if (lower) moved.Y -= MouthOpen * MathF.Sqrt(MathF.Max(0, 1 - MathF.Min(x * x, 1))) * MathF.Exp(-off * off / .05f) + MouthOpen * .25f * near;
        else moved.Y += MouthOpen * .16f * MathF.Max(0, 1 - x * x) * near;
        return moved;
    }

    // ------------------------------------------------------------------ bones of the face

    const float mm = .001f * HeadShape.Size;

    /// <summary>Where a point of the finished head moves. Eyes and brows, hair and neck stay where they are.</summary>
    public Vector3 Bones(Vector3 at)
    {
        var face = HeadShape.OnFace(at);
        var (side, x) = (MathF.Sign(at.X), MathF.Abs(face.X));
        var jaw = Bell(face.Y, -.62f, .30f) * Bell(x, .62f, .42f);
        // Without a wide reach upwards cheeks stick out like pillows.
        var cheek = Bell(face.Y, -.36f, face.Y > -.36f ? .27f : .17f) * Bell(x, .55f, .28f);
        // Lids stay where they are, since balls and lashes do.
        cheek *= Soft(Vector2.Distance(new(x, face.Y), HeadShape.Eye), .20f, .42f);
        var chin = Bell(face.Y, -.80f, .22f) * Bell(x, 0, .34f);
        var front = Soft(at.Y, 1.078f, 1.10f);
        var move = new Vector3(side * (JawWide * jaw + CheekWide * cheek + ChinWide * chin * MathF.Min(1, x / .2f)), -ChinDown * chin - ChinDown * .3f * jaw, ChinForward * chin + CheekWide * .4f * cheek) * front;

        var smile = Cheeks * Bell(face.Y, -.30f, .12f) * Bell(x, .42f, .16f);
        move += new Vector3(side * 1.2f, 2.2f, 1.6f) * smile;
        move.Y -= MouthOpen * 45 * chin;

        var nose = Bell(face.Y, -.215f, .10f) * Bell(x, 0, .10f);
        var bridge = Bell(face.Y, -.03f, .10f) * Bell(x, 0, .07f);
        move += new Vector3(side * NoseWide * MathF.Min(1, x / .05f) * Bell(face.Y, -.22f, .07f) * Bell(x, .06f, .07f), (NoseUp - NoseDown) * nose, (NoseForward + NoseUp * .4f) * nose + NoseBridge * bridge);
        var whole = Bell(face.Y, -.19f, .13f) * Bell(x, 0, .12f);
        return at + move * mm + (at - HeadShape.NoseRoot) * (NoseSize * whole);
    }

    static float Bell(float at, float middle, float half)
    {
        var t = (at - middle) / half;
        return MathF.Exp(-t * t);
    }
}
