namespace Game;

/// <summary>A shot of `PreviewCamera`: where the camera is and what it shows, from moment to moment, seen from her place. It is worked out before she
/// begins: she goes through all of it at once, which tells where she will be and where she will look.</summary>
sealed class PreviewShot(VimoRoleEntity her, Vector3[] places, float away)
{
    /// <summary>Where the camera can stand, seen from her; it takes the place from which her face is seen longest. At the vault that is well beside
    /// her way, or one would see her from below as she flies; on the other side the beach's guests jump up before it.</summary>
    public static readonly Vector3[] AtTheBars = [Direction(70) * 8, Direction(110) * 8], AtTheVault = [Direction(40) * 6];

    /// <summary>How far her head reaches above its joint, in metres.</summary>
    public const float Skull = 0.24f;

    /// <summary>How often a second she is looked at, so that the camera is neither late nor restless.</summary>
    const int Looks = 15;

    /// <summary>So many seconds around each moment count for where the camera aims, how much it has to show, and its lens.</summary>
    const float AimSeconds = 0.17f, RoomSeconds = 0.3f, LensSeconds = 0.27f;

    /// <summary>Seconds that the camera stays before her, flies to her side, and takes to come back at the end.</summary>
    const float Waits = 0.25f, Flies = 1.1f, Returns = 1.15f;

    const float High = 0.85f, Beside = 74, BesideStill = 50;
    const float HighStanding = 1.3f;

    /// <summary>How much of half the picture's height she may fill, and how much more to the sides. Film and list take the rest.</summary>
    const float Filled = 0.6f, Wider = 1.7f;

    static readonly string[] ends = ["Pelvis", "Head", "L Hand", "R Hand", "L Toe0", "R Toe0", "L Calf", "R Calf"];

    readonly Sight sight = new(her);
    readonly SceneObject[] joints = [.. ends.Select(her.Bone)];

    /// <summary>Her place in the hall while she goes through it. She may be moved before she begins.</summary>
    readonly Vector3 home = her.Object.Parent!.Position;

    /// <summary>For how long her face is seen from each of the places.</summary>
    readonly float[] faces = new float[places.Length];

    /// <summary>Where the camera stands; null when it goes along with her.</summary>
    Vector3? stand;

    /// <summary>To which side of her it flies, in degrees.</summary>
    float side;

    Vector3[] aims = [];
    float[] slopes = [];

    public float Seconds { get; private set; }

    /// <summary>Where she looks in the end, in degrees.</summary>
    public float LastFacing { get; private set; }

    /// <summary>From where the move begins to where it ends, on the ground.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>The picture changes to this shot and back; otherwise the camera flies there from where it rests.</summary>
    public bool Cuts { get; private set; }

    // ------------------------------------------------------------------ she goes through it

    /// <summary>A whole move.</summary>
    public PreviewShot Of(VXAnimationData clip)
    {
        var player = her.Animation.Player;
        Seconds = her.Animation.GetAnimatinClipLength(clip);
        var poses = new Vector3[Math.Max((int)(Seconds * Looks), 1) + 1][];
        var seen = new Modesty.Pose[poses.Length];
        for (var i = 0; i < poses.Length; i++)
        {
            player.Play(clip.AnimName, i / (poses.Length - 1f));
            poses[i] = Pose();
            seen[i] = sight.Pose;
        }
        LastFacing = Facing();
        player.Play(clip.AnimName);

        Vector3 first = poses[0][0], last = poses[^1][0];
        Way = (last - first) with { Y = 0 };
        Cuts = places.Length > 0;
        if (Cuts) StandAt((first + poses[poses.Length / 2][0] + last) / 3);
        else ChooseSide(() => seen.Select((pose, i) => Modesty.Hurt(pose, home + Eye(i / (float)Looks, Middle(poses[i])))).Max());
        Aim(poses);
        return this;
    }

    /// <summary>A part of her routine, from one place beside the bars or along the beam. What goes on after `before` is seen from the same place.</summary>
    public PreviewShot Of(IReadOnlyList<(string Clip, float Along)> pieces, PreviewShot? before)
    {
        var player = her.Animation.Player;
        var poses = new List<Vector3[]>();
        foreach (var (clip, along) in pieces)
        {
            her.Object.SetLocal_X(along);
            var (from, length) = (Seconds, player.Length(clip));
            Seconds += length;
            for (; poses.Count <= Seconds * Looks; poses.Add(Pose())) player.Play(clip, (poses.Count / (float)Looks - from) / length);
        }
        Cuts = true;
        if (before != null) stand = before.stand;
        else if (places.Length > 0) StandAt(default);
        Aim([.. poses]);
        return this;
    }

    Vector3[] Pose()
    {
        for (var i = 0; i < places.Length; i++) faces[i] += sight.OfHerFace(Vector3.Normalize(places[i]));
        return [.. joints.Select(joint => joint.Position - home), joints[1].ToWorld(new(0, Skull, 0)) - home];
    }

    float Facing()
    {
        var across = her.Bone("R UpperArm").Position - her.Bone("L UpperArm").Position;
        return Degrees(Vector3.Cross(across, Vector3.UnitY));
    }

    // ------------------------------------------------------------------ what follows for the camera

    void StandAt(Vector3 middle) => stand = (middle + places[Array.IndexOf(faces, faces.Max())]) with { Y = HighStanding };

    /// <summary>Chooses the side of her way to which the camera has the shorter flight. Where a picture from there would hurt her it takes the
    /// other one, or goes on round her.</summary>
    void ChooseSide(Func<float> hurts)
    {
        var goes = Way.Length() > 0.6f;
        var way = goes ? Degrees(Way) : 0;
        var beside = goes ? Beside : BesideStill;
        foreach (var further in (ReadOnlySpan<float>)[0, 20, 40, 60])
            foreach (var there in new[] { way - beside - further, way + beside + further }.Select(there => Nearest(there, 0)).OrderBy(MathF.Abs))
            {
                (side, LastFacing) = (there, Nearest(LastFacing, there));
                if (hurts() <= Modesty.Most) return;
            }
    }

    void Aim(Vector3[][] poses)
    {
        aims = Blurred([.. poses.Select(Middle)], AimSeconds, Vector3.Lerp);
        float[] rooms = [.. poses.Select((pose, i) => Room(pose, aims[i], Eye(i / (float)Looks, aims[i])))];
        var reach = (int)(RoomSeconds * Looks);
        slopes = Blurred([.. rooms.Select((_, i) => rooms[Math.Max(i - reach, 0)..Math.Min(i + reach + 1, rooms.Length)].Max())], LensSeconds, float.Lerp);
    }

    static Vector3 Middle(Vector3[] pose)
    {
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var joint in pose)
        {
            least = Vector3.Min(least, joint);
            most = Vector3.Max(most, joint);
        }
        return (least + most) / 2;
    }

    /// <summary>Half the picture's height at one metre that holds all of her.</summary>
    static float Room(Vector3[] pose, Vector3 aim, Vector3 eye)
    {
        var forward = Vector3.Normalize(aim - eye);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, right);
        var most = 0.5f;
        foreach (var joint in pose)
        {
            var way = joint - aim;
            most = Math.Max(most, Math.Max(MathF.Abs(Vector3.Dot(way, up)), MathF.Abs(Vector3.Dot(way, right)) / Wider));
        }
        return most / Filled / Vector3.Distance(eye, aim);
    }

    /// <summary>Smooths the values from both ends, so that nothing comes late.</summary>
    static T[] Blurred<T>(T[] values, float seconds, Func<T, T, float, T> between)
    {
        var part = 1 - MathF.Exp(-1 / (seconds * Looks));
        for (var i = 1; i < values.Length; i++) values[i] = between(values[i - 1], values[i], part);
        for (var i = values.Length - 2; i >= 0; i--) values[i] = between(values[i + 1], values[i], part);
        return values;
    }

    // ------------------------------------------------------------------ from moment to moment

    /// <summary>Where the camera aims at that time, and half the picture's height at one metre.</summary>
    public (Vector3 Aim, float Slope) At(float time)
    {
        var at = Math.Clamp(time * Looks, 0, aims.Length - 1.001f);
        var (i, part) = ((int)at, at - (int)at);
        return (Vector3.Lerp(aims[i], aims[i + 1], part), float.Lerp(slopes[i], slopes[i + 1], part));
    }

    /// <summary>Where the camera is at that time.</summary>
    public Vector3 Eye(float time, Vector3 aim)
    {
        if (stand is { } still) return still;
        var there = side * Ease.InOutSine.At(Math.Clamp((time - Waits) / Flies, 0, 1));
        var angle = float.Lerp(there, LastFacing, Ease.InOutSine.At(Math.Clamp((time - Seconds + Returns) / Returns, 0, 1)));
        return (aim + Direction(angle) * away) with { Y = High };
    }

    static Vector3 Direction(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(sin, 0, cos);
    }

    static float Degrees(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    /// <summary>The same direction, counted so that the camera never turns all the way round to get there.</summary>
    static float Nearest(float angle, float to) => to + MathF.IEEERemainder(angle - to, 360);
}
