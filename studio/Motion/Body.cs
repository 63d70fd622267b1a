using Studio.People;

namespace Studio.Motion;

/// <summary>All joints of one moment: how each bone is turned next to its parent, and where each of them is.</summary>
public sealed class Stance
{
    public Vector3 Hips;
    public readonly Quaternion[] Turns = new Quaternion[Skeleton.Bones.Length];
    public readonly Quaternion[] World = new Quaternion[Skeleton.Bones.Length];
    public readonly Vector3[] Places = new Vector3[Skeleton.Bones.Length];

    /// <summary>How large arms and legs are: left and right arm, left and right leg.</summary>
    public readonly float[] Sizes = [1, 1, 1, 1];

    static readonly int[] limbs = [.. Skeleton.Bones.Select((_, bone) => LimbOf(Skeleton.Bones[bone].Parent))];

    static int LimbOf(int bone)
    {
        for (; bone >= 0; bone = Skeleton.Bones[bone].Parent)
            if (Array.FindIndex(Body.Limbs, root => Skeleton.Bones[bone].Name == root) is >= 0 and var limb) return limb;
        return -1;
    }

    /// <summary>From the bone's parent to the bone, as large as the limb is now.</summary>
    public Vector3 Way(int bone) => limbs[bone] < 0 ? Skeleton.Bones[bone].Place : Skeleton.Bones[bone].Place * Sizes[limbs[bone]];

    /// <summary>Works out where the joints are from how they are turned, from this bone on.</summary>
    public void Settle(int from = 0)
    {
        for (var i = from; i < Turns.Length; i++)
        {
            var bone = Skeleton.Bones[i];
            if (bone.Parent < 0) { World[i] = Turns[i]; Places[i] = bone.Place; continue; }
            World[i] = World[bone.Parent] * Turns[i];
            Places[i] = i == Body.Pelvis ? Hips : Places[bone.Parent] + Vector3.Transform(Way(i), World[bone.Parent]);
        }
    }
}

/// <summary>Turns a coach's angles into turns of bones, and knows where she touches the floor and where her weight is.</summary>
public static class Body
{
    /// <summary>The bones that carry the size of a whole limb.</summary>
    public static readonly string[] Limbs = ["Bip001 L UpperArm", "Bip001 R UpperArm", "Bip001 L Thigh", "Bip001 R Thigh"];

    public static readonly int Pelvis = Skeleton.Index("Bip001 Pelvis");
    public static readonly int Head = Skeleton.Index("Bip001 Head"), Neck = Skeleton.Index("Bip001 Neck"), Chest = Skeleton.Index("Bip001 Spine2");
    static readonly int[] spine = [Skeleton.Index("Bip001 Spine"), Skeleton.Index("Bip001 Spine1"), Chest];
    public static readonly int[] Clavicle = Sides("Clavicle"), Upper = Sides("UpperArm"), Forearm = Sides("Forearm"), Hand = Sides("Hand");
    public static readonly int[] Thigh = Sides("Thigh"), Calf = Sides("Calf"), Foot = Sides("Foot"), Toe = Sides("Toe0");
    public static readonly int[][][] Fingers = [.. new[] { "L", "R" }.Select(side => Enumerable.Range(0, 5).Select(f =>
        new[] { "", "1", "2" }.Select(joint => Skeleton.Index($"Bip001 {side} Finger{f}{joint}")).ToArray()).ToArray())];

    /// <summary>Where the ball of a flat foot and the sole below it lie, next to the ankle.</summary>
    public static readonly Vector3 Ball = Skeleton.Bones[Toe[0]].Place;
    public const float Sole = .018f, Palm = .022f * Carrying;

    /// <summary>Her head is large: arms that carry her are longer by so much, or she would stand on it.</summary>
    public const float Carrying = 1.24f;

    /// <summary>The head as the game shows it, hair included.</summary>
    public static readonly Vector3 Skull = new(0, .112f, 0);
    public const float SkullSize = .128f;

    static readonly (int Bone, float Share)[] headShares = [(Neck, .4f), (Head, .6f)];

    static int[] Sides(string name) => [Skeleton.Index("Bip001 L " + name), Skeleton.Index("Bip001 R " + name)];

    public static float Sign(int side) => side == 0 ? -1 : 1;
    static Quaternion X(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(degrees));
    static Quaternion Y(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));
    static Quaternion Z(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    /// <summary>A turn of the head alone: forward and to the left.</summary>
    public static Quaternion Nodding(float nod, float tilt) => X(nod) * Z(tilt);

    /// <summary>How the whole of her is turned: along her path, head over heels, about her own length, and leaning.</summary>
    public static Quaternion Whole(ReadOnlySpan<float> x) =>
        Y(-x[Channel.Heading]) * Balance(x) * X(x[Channel.Somersault]) * Y(-x[Channel.Spin]) * Z(x[Channel.Lean]) * X(x[Channel.Tip]);

    static Quaternion Balance(ReadOnlySpan<float> x) => X(x[Channel.BalanceX]) * Z(x[Channel.BalanceZ]);

    /// <summary>Puts a body into a pose. Forearms turn as the pose wants it, or as given.</summary>
    public static void Take(Stance to, ReadOnlySpan<float> x, float? leftRoll = null, float? rightRoll = null)
    {
        Array.Fill(to.Turns, Quaternion.Identity);
        to.Turns[Pelvis] = Whole(x);

        float[] shares = [.3f, .35f, .35f];
        for (var i = 0; i < 3; i++) to.Turns[spine[i]] = Z(x[Channel.Side] * shares[i]) * Y(-x[Channel.Twist] * shares[i]) * X(x[Channel.Bend] * shares[i]);
        foreach (var (bone, share) in headShares) to.Turns[bone] = Y(-x[Channel.Turn] * share) * X(x[Channel.Nod] * share) * Z(x[Channel.Tilt] * share);

        for (var side = 0; side < 2; side++)
        {
            TakeArm(to, x.Slice(Channel.Arm(side), 5), side == 0 ? leftRoll : rightRoll, x[Channel.PalmLeft + side], x[Channel.Shrug], side);
            TakeHand(to, x.Slice(Channel.Hand(side), 4), side);
            var leg = x.Slice(Channel.Leg(side), 5);
            to.Turns[Thigh[side]] = X(-leg[Channel.Flex]) * Z(Sign(side) * (leg[Channel.Out] - Closed(leg))) * Y(Sign(side) * leg[Channel.Turnout]);
            to.Turns[Calf[side]] = X(leg[Channel.Knee]);
            to.Turns[Foot[side]] = X(leg[Channel.Point] * (leg[Channel.Point] > 0 ? 80 : 40));
            to.Turns[Toe[side]] = X(MathF.Max(leg[Channel.Point], 0) * 18);
        }
        to.Settle();
    }

    /// <summary>How many degrees a leg comes in towards the other: they hang as far apart as her hips are wide, but pointed toes belong together,
    /// and in the splits in one line.</summary>
    static float Closed(ReadOnlySpan<float> leg) => 4 * Curves.Ease(leg[Channel.Point] * 2 - 1) * Curves.Ease(1 - MathF.Abs(leg[Channel.Out]) / 6);

    /// <summary>The arm swings the shortest way from straight out to the side; the shoulder blade takes part of the lift.</summary>
    static void TakeArm(Stance to, ReadOnlySpan<float> arm, float? given, float palm, float shrug, int side)
    {
        var (whole, along) = Swing(arm, side);

        // The collar bones hang on the neck; they must not follow its nods.
        var raised = MathF.Max(along.Y + .35f, 0) * 22 + shrug * 16;
        var clavicle = Y(-Sign(side) * along.Z * 9) * Z(Sign(side) * raised);
        to.Turns[Clavicle[side]] = Quaternion.Inverse(to.Turns[Neck]) * clavicle;
        to.Turns[Upper[side]] = Quaternion.Inverse(clavicle) * whole;

        var elbow = Y(-Sign(side) * arm[Channel.Elbow]);
        var roll = (given ?? PalmRoll(whole * elbow, side)) + palm;
        to.Turns[Upper[side]] *= X(roll * .2f);
        to.Turns[Forearm[side]] = X(-roll * .2f) * elbow * X(roll * .6f);
        to.Turns[Hand[side]] = X(roll * .4f) * Z(-Sign(side) * arm[Channel.Wrist]);
    }

    static (Quaternion Whole, Vector3 Along) Swing(ReadOnlySpan<float> arm, int side)
    {
        float lift = float.DegreesToRadians(arm[Channel.Lift]), plane = float.DegreesToRadians(arm[Channel.Plane]);
        var along = new Vector3(MathF.Sin(lift) * MathF.Sin(plane) * Sign(side), -MathF.Cos(lift), MathF.Sin(lift) * MathF.Cos(plane));
        return (Shortest(new(Sign(side), 0, 0), along) * X(arm[Channel.Roll]), along);
    }

    public static float PalmRoll(ReadOnlySpan<float> x, int side)
    {
        var arm = x.Slice(Channel.Arm(side), 5);
        return PalmRoll(Swing(arm, side).Whole * Y(-Sign(side) * arm[Channel.Elbow]), side);
    }

    /// <summary>How far the forearm turns so that the palm faces where it does by itself: to the thigh when the arm hangs,
    /// to the floor when it is held out, forward when it is up, to the body when it is held before it.</summary>
    static float PalmRoll(Quaternion forearm, int side)
    {
        var along = Vector3.Transform(new(Sign(side), 0, 0), forearm);
        var level = MathF.Sqrt(along.X * along.X + along.Z * along.Z);
        var inward = MathF.Max(-Sign(side) * along.X, 0);
        var wanted = along.Y < 0
            ? new Vector3(Sign(side) * along.Y, -level, -1.6f * inward)
            : new Vector3(Sign(side) * along.Y * .25f, -level, along.Y - 1.6f * inward);
        var local = Vector3.Transform(wanted, Quaternion.Inverse(forearm));

        // Beyond what an arm can do it gives up softly, or the hand would flip over.
        var roll = float.RadiansToDegrees(MathF.Atan2(-local.Z, -local.Y));
        return MathF.CopySign(MathF.Min(MathF.Abs(roll), (180 - MathF.Abs(roll)) * 1.2f), roll);
    }

    // Bend of the three joints of thumb and fingers, index first, and how far they spread: at ease, flat, ballet, grip, two fingers up.
    static readonly (float[] Bends, float Spread)[] handShapes =
    [
        ([12, 16, 12,  14, 22, 14,  20, 27, 17,  25, 30, 19,  28, 32, 20], 2),
        ([-6,  0,  0,  -3,  1,  1,  -4,  1,  1,  -4,  1,  1,  -3,  1,  1], 7),
        ([26, 22, 14,   2,  8,  6,  20, 18, 10,  15, 15,  8,   4, 10,  6], 3),
        ([30, 38, 30,  72, 78, 42,  74, 80, 44,  74, 80, 44,  74, 78, 42], 0),
        ([40, 52, 40,   2,  3,  2,   2,  3,  2,  80, 88, 52,  80, 88, 52], 11),
    ];

    static void TakeHand(Stance to, ReadOnlySpan<float> weights, int side)
    {
        var rest = 1f;
        foreach (var weight in weights) rest -= weight;
        for (var finger = 0; finger < 5; finger++)
        {
            var spread = handShapes[0].Spread * rest;
            for (var i = 0; i < 4; i++) spread += handShapes[i + 1].Spread * weights[i];
            for (var joint = 0; joint < 3; joint++)
            {
                var bend = handShapes[0].Bends[finger * 3 + joint] * rest;
                for (var i = 0; i < 4; i++) bend += handShapes[i + 1].Bends[finger * 3 + joint] * weights[i];
                to.Turns[Fingers[side][finger][joint]] = finger == 0
                    ? Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(.69f, .45f * Sign(side), -.72f * Sign(side))), float.DegreesToRadians(bend))
                    : (joint == 0 ? Y(Sign(side) * (finger - 2.6f) * spread) : Quaternion.Identity) * Z(-Sign(side) * bend);
            }
        }
    }

    public static Quaternion Shortest(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var dot = Vector3.Dot(from, to);
        if (dot < -.9999f) return Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + dot));
    }

    static readonly (int Bone, float Share)[] weights =
    [
        (Pelvis, .16f), (spine[1], .14f), (Chest, .17f), (Head, .13f),
        (Upper[0], .012f), (Upper[1], .012f), (Forearm[0], .022f), (Forearm[1], .022f), (Hand[0], .013f), (Hand[1], .013f),
        (Thigh[0], .045f), (Thigh[1], .045f), (Calf[0], .075f), (Calf[1], .075f), (Foot[0], .033f), (Foot[1], .033f),
    ];

    /// <summary>The middle of her weight.</summary>
    public static Vector3 Middle(Stance stance)
    {
        Vector3 sum = default;
        foreach (var (bone, share) in weights) sum += stance.Places[bone] * share;
        return sum / weights.Sum(weight => weight.Share);
    }

    /// <summary>How hard it is to turn head over heels in a pose: harder the further it is spread out.</summary>
    public static float Spread(ReadOnlySpan<float> pose)
    {
        var flat = pose.ToArray();
        flat[Channel.Somersault] = flat[Channel.Spin] = flat[Channel.Heading] = 0;
        var stance = new Stance();
        Take(stance, flat);
        var middle = Middle(stance);
        return weights.Sum(weight => weight.Share * (new Vector2(stance.Places[weight.Bone].Y - middle.Y, stance.Places[weight.Bone].Z - middle.Z).LengthSquared() + .004f));
    }

    /// <summary>Points of the skin that can lie on the floor, as thick as she is there.</summary>
    static readonly (int Bone, Vector3 Offset, float Thick)[] skin =
    [
        (Pelvis, new(0, -.03f, -.045f), .016f), (Pelvis, new(-.055f, -.04f, -.03f), .016f), (Pelvis, new(.055f, -.04f, -.03f), .016f), (Pelvis, new(0, 0, .02f), .055f),
        (spine[0], new(0, 0, -.02f), .025f), (spine[1], default, .035f), (Chest, new(0, .03f, 0), .045f), (Neck, default, .045f), (Head, Skull, SkullSize),
        (Calf[0], default, .036f), (Calf[1], default, .036f), (Foot[0], new(0, -.03f, -.02f), .03f), (Foot[1], new(0, -.03f, -.02f), .03f),
        (Toe[0], default, .018f), (Toe[1], default, .018f), (Thigh[0], new(0, -.15f, 0), .048f), (Thigh[1], new(0, -.15f, 0), .048f),
    ];

    /// <summary>How high the lowest point of her is; arms find their own way.</summary>
    public static float Lowest(Stance stance) => Lowest(stance, skin);

    /// <summary>Seats are a little higher than the height that their clips name.</summary>
    const float Cushion = .034f;

    /// <summary>How high that part of her is which a chair carries.</summary>
    public static float Underside(Stance stance) => Lowest(stance, skin.AsSpan(0, 3)) - Cushion;

    /// <summary>The lowest point that isn't beside a beam which runs from side to side below her hips.</summary>
    public static float LowestOverBeam(Stance stance) => Lowest(stance, skin, .07f);

    public static float LowestOfTrunk(Stance stance) => Lowest(stance, skin.AsSpan(0, 9));

    public static float LowestOfHead(Stance stance) => Lowest(stance, skin.AsSpan(8, 1));

    static float Lowest(Stance stance, ReadOnlySpan<(int, Vector3, float)> points, float beside = float.MaxValue)
    {
        var lowest = float.MaxValue;
        foreach (var (bone, offset, thick) in points)
        {
            var point = stance.Places[bone] + Vector3.Transform(offset, stance.World[bone]);
            if (MathF.Abs(point.Z - stance.Hips.Z) < beside) lowest = MathF.Min(lowest, point.Y - thick);
        }
        return lowest;
    }

    /// <summary>Bends knee or elbow to the needed distance and swings the whole limb the shortest way, so that the pose's own plane is kept.
    /// Answers how much too short the limb is.</summary>
    public static float Reach(Stance stance, int root, int joint, int end, Vector3 target, Quaternion? endTurn, float side)
    {
        var leg = side == 0;
        Vector3 first = stance.Way(joint), second = stance.Way(end);
        var from = stance.Places[root];
        var way = target - from;
        float a = first.Length(), b = second.Length(), far = way.Length();
        var reach = (a + b) * .9995f;
        var wanted = Math.Clamp(far, MathF.Abs(a - b) + .05f, reach);
        var angle = MathF.Acos(Math.Clamp((wanted * wanted - a * a - b * b) / (2 * a * b), -1, 1));
        Quaternion bent;
        if (leg)
        {
            static float Back(Vector3 v) => MathF.Atan2(-v.Z, -v.Y);
            bent = Quaternion.CreateFromAxisAngle(Vector3.UnitX, angle - Back(second) + Back(first));
        }
        else
        {
            // What the forearm turns about its own length stays.
            var old = stance.Turns[joint];
            var now = Vector3.Transform(new Vector3(side, 0, 0), old);
            var hinge = new Vector3(side, 0, 0);
            var across = now - hinge * Vector3.Dot(now, hinge);
            var toward = across.LengthSquared() > 1e-6f ? Vector3.Normalize(across) : Vector3.UnitZ;
            bent = Shortest(now, hinge * MathF.Cos(angle) + toward * MathF.Sin(angle)) * old;
        }
        stance.Turns[joint] = bent;
        var reached = Vector3.Transform(first + Vector3.Transform(second, bent), stance.World[root]);
        var parent = stance.World[Skeleton.Bones[root].Parent];
        stance.World[root] = Shortest(reached, way) * stance.World[root];
        stance.Turns[root] = Quaternion.Inverse(parent) * stance.World[root];
        stance.World[joint] = stance.World[root] * bent;
        if (endTurn is { } turn) stance.Turns[end] = Quaternion.Inverse(stance.World[joint]) * turn;
        return far - reach;
    }
}
