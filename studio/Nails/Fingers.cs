using static Studio.Motion.Curves;

namespace Studio.Nails;

/// <summary>A finger of the hand on the cushion: a child's, short and round, with a nail that is large enough to be painted.</summary>
sealed class Finger
{
    // The skeleton's own joints would make a grown-up's hand: the root lies further back, and the bones are shorter. Millimetres.
    //                            root               bones            thick  rolled  nail: wide, long
    static readonly (Vector3, float[], float, float, float, float)[] table =
    [
        /* thumb  */ (new(18.6f, -4.5f, 11.5f), [19.5f, 18.0f, 12.6f], 1.15f, -16,   5.7f, 12.6f),
        /* index  */ (new(20.0f, -0.6f, 41.0f), [24.2f, 15.8f, 13.2f], .98f,  -4,    4.85f, 11.6f),
        /* middle */ (new( 6.8f,  0.0f, 44.0f), [26.2f, 17.2f, 13.8f], 1.0f,   0,    4.95f, 11.8f),
        /* ring   */ (new(-6.7f, -0.5f, 42.0f), [24.4f, 16.2f, 13.2f], .97f,   3,    4.8f, 11.6f),
        /* little */ (new(-19.0f, -1.8f, 37.5f), [19.4f, 12.6f, 11.2f], .87f,  8,    4.35f, 10.4f),
    ];

    // At each half bone, from the root to the tip. Waists between the joints would make it old.
    static readonly float[] radii = [7.3f, 6.85f, 6.60f, 6.35f, 6.25f, 6.05f, 5.45f];

    public static readonly Finger[] All = [.. Enumerable.Range(0, 5).Select(i => new Finger(i))];

    readonly float thick;

    public int Number { get; }

    /// <summary>Root, two joints, and the end of the last bone; metres.</summary>
    public Vector3[] Joints { get; }
    public Vector3 Along { get; }
    public NailBed Nail { get; }

    Finger(int number)
    {
        (var root, var bones, thick, var rolled, var wide, var length) = table[number];
        Number = number;
        Joints = new Vector3[4];
        Joints[0] = root * 1e-3f;
        for (var joint = 0; joint < 3; joint++) Joints[joint + 1] = Joints[joint] + Direction(joint) * bones[joint] * 1e-3f;
        Along = Direction(2);
        var up = Vector3.TransformNormal(Vector3.UnitY, HandHeld.Carry(HandHeld.Finger(number, 2)));
        up = Vector3.Transform(up, Quaternion.CreateFromAxisAngle(Along, float.DegreesToRadians(-rolled)));
        Nail = new(this, up, wide * 1e-3f, length * 1e-3f);
    }

    /// <summary>Where a bone points: at rest it leads to the next one.</summary>
    Vector3 Direction(int joint)
    {
        var bone = HandHeld.Finger(Number, joint);
        var rest = joint < 2 ? People.Skeleton.Place(HandHeld.Finger(Number, joint + 1)) - People.Skeleton.Place(bone) : People.Skeleton.Place(bone) - People.Skeleton.Place(HandHeld.Finger(Number, 1));
        return Vector3.Normalize(Vector3.TransformNormal(rest, HandHeld.Carry(bone)));
    }

    public float Radius(int half) => radii[half] * thick * 1e-3f;

    /// <summary>The lines over a joint, as they are seen from above.</summary>
    public People.HandLines.Joint Folds(int joint)
    {
        var (at, along) = (Joints[joint], Joints[joint + 1] - Joints[joint - 1]);
        return new(new(at.X, at.Z), Vector2.Normalize(new(along.X, along.Z)), Radius(joint * 2), joint == 2 || Number == 0);
    }

    /// <summary>How far a place lies beyond the last joint's wrinkles, where the nail begins.</summary>
    public float Beyond(Vector3 at) => Vector3.Dot(at - Nail.Place(0, 0), Along) + .0045f;

    public float Distance(Vector3 at)
    {
        var nearest = float.MaxValue;
        for (var half = 0; half < 6; half++)
        {
            Vector3 from = Joints[half / 2], to = Joints[half / 2 + 1], middle = (from + to) / 2;
            var one = half % 2 == 0 ? Shapes.Solids.Rod(at, from, middle, Radius(half), Radius(half + 1)) : Shapes.Solids.Rod(at, middle, to, Radius(half), Radius(half + 1));
            nearest = half == 0 ? one : Shapes.Solids.Join(nearest, one, .0003f);
        }
        return nearest;
    }
}

/// <summary>Where a nail lies on its finger: a piece of a cylinder, on which both the skin round it and all shapes of nails are built.</summary>
sealed class NailBed
{
    const float Lengthwise = .042f;

    readonly Vector3 root, across, along, up;
    readonly float bend;

    /// <summary>Half its width, and how long it is to where the skin ends; metres.</summary>
    public float Wide { get; }
    public float Long { get; }

    public NailBed(Finger finger, Vector3 up, float wide, float length)
    {
        (Wide, Long, bend) = (wide, length, 1.22f * wide);
        up = Vector3.Normalize(up - finger.Along * Vector3.Dot(up, finger.Along));
        // It sinks a little towards the tip.
        along = Vector3.Normalize(finger.Along - up * .07f);
        this.up = Vector3.Normalize(up - along * Vector3.Dot(up, along));
        across = Vector3.Cross(this.up, along);
        var end = finger.Joints[3] + finger.Along * finger.Radius(6) * .62f;
        root = end - finger.Along * length + up * (finger.Radius(5) + .0002f);
    }

    /// <summary>Where a place is as seen from the nail: how far across, how far along, and how high above its surface.</summary>
    public Vector3 Within(Vector3 at)
    {
        at -= root;
        float x = Vector3.Dot(at, across), y = Vector3.Dot(at, along), high = Vector3.Dot(at, up) + bend + y * y / (2 * Lengthwise);
        return new(x, y, high < 0 ? -bend : new Vector2(x, high).Length() - bend);
    }

    public Vector3 Place(float x, float y, float above = 0) => root + across * x + along * y + up * (Height(x, y) + above);

    float Height(float x, float y) => MathF.Sqrt(MathF.Max(bend * bend - x * x, bend * bend * .04f)) - bend - y * y / (2 * Lengthwise);

    /// <summary>How far a place lies outside the cuticle and the nail's sides.</summary>
    public float Outside(float x, float y)
    {
        var deep = 1.02f * Wide;
        return y < deep ? (new Vector2(x / Wide, (y - deep) / deep).Length() - 1) * Wide : MathF.Abs(x) - Wide;
    }

    /// <summary>The skin runs under the plate and rises round it.</summary>
    public float Skin(Vector3 at, float otherwise)
    {
        var within = Within(at);
        var (x, y, above) = (within.X, within.Y, within.Z);
        var outside = MathF.Max(Outside(x, y), y - Long);
        // The sides of the finger, and its lower half, are none of its business.
        var share = (1 - Soft(outside, .0007f, float.Lerp(.0029f, .0062f, Soft(y / Long, .45f, .95f)))) * Soft(above, -.0045f, -.0022f) * Soft(Vector3.Dot(at - root, up) + bend + y * y / (2 * Lengthwise), .05f * bend, .50f * bend);
        if (share <= 0) return otherwise;
        var wall = float.Lerp(-.0005f, .00046f, Soft(outside, -.0010f, .00085f)) - .0030f * Soft(y / Long, .35f, 1.10f);
        return float.Lerp(otherwise, above - wall, share);
    }
}
