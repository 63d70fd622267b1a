using Studio.Shapes;
using static Studio.Shapes.Solids;

namespace Studio.People;

/// <summary>The girl's body as one soft solid, without her head: arms out to the sides, palms down, soles on the floor.
/// Both sides are alike; the clothes are cut from this too.</summary>
public static class Figure
{
    // Height, half width, half depth, how far forward.
    static readonly Profile torso = new(
        [.630f, .058f, .040f, -.004f],
        [.670f, .0745f, .0530f, -.005f],
        [.715f, .0795f, .0600f, -.005f],
        [.750f, .0765f, .0575f, -.003f],
        [.800f, .0700f, .0520f, .000f],
        [.840f, .0675f, .0500f, .002f],
        [.900f, .0720f, .0520f, .002f],
        [.960f, .0775f, .0530f, .000f],
        [1.005f, .0740f, .0480f, -.003f],
        [1.035f, .0600f, .0400f, -.007f],
        [1.060f, .0400f, .0330f, -.010f]);

    // Height, radius, how far forward, how far out.
    static readonly Profile leg = new(
        [.730f, .0360f, -.002f, .0400f],
        [.690f, .0425f, .000f, .0450f],
        [.640f, .0456f, .002f, .0490f],
        [.560f, .0436f, .005f, .0508f],
        [.470f, .0378f, .005f, .0506f],
        [.415f, .0322f, .002f, .0500f],
        [.378f, .0302f, .001f, .0498f],
        [.345f, .0282f, -.002f, .0500f],
        [.315f, .0302f, -.007f, .0512f],
        [.270f, .0330f, -.011f, .0522f],
        [.225f, .0300f, -.011f, .0516f],
        [.165f, .0226f, -.009f, .0504f],
        [.110f, .0184f, -.008f, .0498f],
        [.070f, .0186f, -.008f, .0498f]);

    // From the big one outwards: root, tip, thickness.
    static readonly (Vector3 Root, Vector3 Tip, float Thick)[] toes =
    [
        (new(.0385f, .0120f, .060f), new(.0355f, .0108f, .0995f), .0098f),
        (new(.0480f, .0115f, .062f), new(.0485f, .0088f, .0985f), .0071f),
        (new(.0560f, .0110f, .060f), new(.0580f, .0084f, .0930f), .0066f),
        (new(.0630f, .0105f, .056f), new(.0665f, .0080f, .0855f), .0062f),
        (new(.0690f, .0100f, .050f), new(.0740f, .0075f, .0765f), .0058f),
    ];

    public static IReadOnlyList<(Vector3 Root, Vector3 Tip, float Thick)> Toes => toes;

    /// <summary>Thumb first. Their bones lie in the skeleton; here is how thick they are at root and tip.</summary>
    public static readonly (float Root, float Tip)[] Fingers = [(.0078f, .0062f), (.0067f, .0053f), (.0069f, .0054f), (.0066f, .0052f), (.0058f, .0046f)];

    static readonly (Vector3 Root, Vector3 Knuckle, Vector3 Tip)[] fingerBones = [.. Enumerable.Range(0, 5).Select(f =>
    {
        Vector3 root = Skeleton.Place($"Bip001 R Finger{f}"), last = Skeleton.Place($"Bip001 R Finger{f}2");
        var along = last - Skeleton.Place($"Bip001 R Finger{f}1");
        return (root, Skeleton.Place($"Bip001 R Finger{f}1"), last + along - Vector3.Normalize(along) * Fingers[f].Tip);
    })];

    /// <summary>The middle line of a finger of her right hand, from its root to its tip.</summary>
    public static (Vector3 Root, Vector3 Tip) Finger(int finger) => (fingerBones[finger].Root, fingerBones[finger].Tip);

    /// <summary>One toe of her right foot, big one first. They are nets of their own that grow out of the foot.</summary>
    public static float Toe(int toe, Vector3 at) => Meet(Rod(at, toes[toe].Root, toes[toe].Tip, toes[toe].Thick * .74f, toes[toe].Thick * .94f), .0004f - at.Y, .003f);

    public static float Body(Vector3 at)
    {
        at.X = MathF.Abs(at.X);
        var body = Torso(at);
        if (at.Y > .93f) body = Join(body, Arm(at), .022f);
        if (at.Y < .80f) body = Join(body, Join(Leg(at), Leg(at with { X = -at.X }), .006f), .026f);
        return body;
    }

    static float Torso(Vector3 at)
    {
        float wide = torso[at.Y], deep = torso[at.Y, 2], z = at.Z - torso[at.Y, 3];
        var whole = Meet(Meet(Oval(at.X, z, wide, deep, 2.25f), at.Y - 1.055f, .03f), .635f - at.Y, .03f);
        // From the neck to the shoulder, and the seat.
        whole = Join(whole, Rod(at, new(0, 1.052f, -.014f), new(.088f, 1.026f, -.005f), .029f, .024f), .026f);
        whole = Join(whole, Egg(at, new(.036f, .690f, -.030f), new(.034f, .036f, .034f)), .02f);
        return Join(whole, Rod(at, new(0, 1.02f, -.012f), new(0, 1.15f, -.004f), .0345f, .0325f), .022f);
    }

    /// <summary>How far outside a rounded rectangle round the middle.</summary>
    static float Oval(float x, float z, float wide, float deep, float power)
    {
        var scaled = MathF.Pow(MathF.Pow(MathF.Abs(x) / wide, power) + MathF.Pow(MathF.Abs(z) / deep, power), 1 / power);
        return scaled < .02f ? -MathF.Min(wide, deep) : MathF.Sqrt(x * x + z * z) * (1 - 1 / scaled);
    }

    static float Arm(Vector3 at)
    {
        var arm = Join(Rod(at, new(.092f, 1.018f, -.002f), new(.288f, 1.018f, 0), .0305f, .0225f),
                       Rod(at, new(.288f, 1.018f, 0), new(.462f, 1.018f, 0), .0222f, .0152f), .012f);
        // The forearm is fullest below the elbow.
        arm = Join(arm, Egg(at, new(.325f, 1.017f, .001f), new(.048f, .0225f, .0232f)), .012f);
        return at.X < .43f ? arm : Join(arm, Hand(at), .012f);
    }

    static float Hand(Vector3 at)
    {
        var palm = float.MaxValue;
        var fingers = float.MaxValue;
        for (var f = 1; f < 5; f++)
        {
            var (root, middle, tip) = fingerBones[f];
            palm = Join(palm, Rod(at, new(.464f, 1.0175f, root.Z * .42f), root + new Vector3(-.002f, .0008f, 0), .0096f, .0075f), .008f);
            var finger = Join(Rod(at, root, middle, Fingers[f].Root, Fingers[f].Root * .93f), Rod(at, middle, tip, Fingers[f].Root * .93f, Fingers[f].Tip), .002f);
            fingers = Join(fingers, finger, .0012f);
        }
        var (thumbRoot, thumbMiddle, thumbTip) = fingerBones[0];
        var thumb = Join(Rod(at, thumbRoot, thumbMiddle, Fingers[0].Root, Fingers[0].Root * .92f), Rod(at, thumbMiddle, thumbTip, Fingers[0].Root * .95f, Fingers[0].Tip), .002f);
        // The balls of the thumb and of the little finger, with the hollow between them.
        palm = Join(palm, Rod(at, new(.468f, 1.0125f, .009f), thumbRoot + new Vector3(.002f, -.003f, 0), .0100f, .0086f), .007f);
        palm = Join(palm, Rod(at, new(.470f, 1.0120f, -.011f), new(.502f, 1.0115f, -.017f), .0082f, .0076f), .008f);
        return Join(Join(palm, fingers, .005f), thumb, .006f);
    }

    static float Leg(Vector3 at)
    {
        float r = leg[at.Y], x = at.X - leg[at.Y, 3], z = at.Z - leg[at.Y, 2];
        var whole = Meet(Meet(MathF.Sqrt(x * x + z * z) - r, at.Y - .735f, .04f), .06f - at.Y, .02f);
        if (at.Y < .46f) whole = Join(whole, Egg(at, new(.050f, .381f, .0225f), new(.0150f, .0185f, .0125f)), .014f);
        return at.Y > .15f ? whole : Join(whole, Foot(at), .016f);
    }

    static float Foot(Vector3 at)
    {
        var foot = Join(Egg(at, new(.050f, .0270f, -.0300f), new(.0205f, .0265f, .0235f)), Rod(at, new(.050f, .058f, -.010f), new(.0505f, .0235f, .050f), .0205f, .0150f), .02f);
        foot = Join(foot, Egg(at, new(.0530f, .0140f, .0560f), new(.0262f, .0145f, .0260f)), .016f);
        // The sole, and the inner edge that ends in the big toe.
        foot = Join(foot, Rod(at, new(.0500f, .0190f, -.0260f), new(.0530f, .0150f, .0500f), .0178f, .0140f), .012f);
        foot = Join(foot, Rod(at, new(.0430f, .0160f, .0300f), new(.0388f, .0132f, .0780f), .0115f, .0100f), .010f);
        return Meet(foot, .0004f - at.Y, .005f);
    }
}
