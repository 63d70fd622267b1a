namespace Game;

/// <summary>Films a move that is tried out in one shot: from her front round to her side, where one sees it best, and back to her face. On bars
/// and vault it stands still and turns after her. Ribbons follow her hands and feet.</summary>
public sealed class PreviewCamera : Component
{
    /// <summary>Seconds that the camera stays before her, flies to her side, and takes to come back at the end; and those between its resting place
    /// and the shot.</summary>
    const float Waits = 0.25f, Flies = 1.1f, Returns = 1.15f, Joins = 0.5f;

    const float High = 0.85f, Beside = 74, BesideStill = 50;
    const float HighStanding = 1.3f;

    /// <summary>Where the camera can stand, seen from her; it takes the place from which her face is seen longest. At the vault that is well beside
    /// her way, or one would see her from below as she flies; on the other side the beach's guests jump up before it.</summary>
    public static readonly Vector3[] AtTheBars = [Direction(70) * 8, Direction(110) * 8], AtTheVault = [Direction(40) * 6];

    /// <summary>How much of half the picture's height she may fill, and how much more to the sides. Film and list take the rest.</summary>
    const float Filled = 0.6f, Wider = 1.7f;

    /// <summary>How high her head and her raised hands may be in the upper half of the picture, so that the film never covers them, and how quickly
    /// the picture narrows again afterwards.</summary>
    const float HeadUpTo = 0.54f, HandsUpTo = 0.64f, Closes = 4, Palm = 0.09f;

    /// <summary>How often a second her way is looked at before the shot begins, so that the camera is neither late nor restless.</summary>
    const int Looks = 15;
    /// <summary>So many seconds around each moment count for where the camera aims, how much it has to show, and its lens.</summary>
    const float AimSeconds = 0.17f, RoomSeconds = 0.3f, LensSeconds = 0.27f;

    /// <summary>How far her head reaches above its joint, in metres.</summary>
    const float Skull = 0.24f;

    static readonly string[] ends = ["Head", "L Hand", "R Hand", "L Toe0", "R Toe0", "L Calf", "R Calf", "Pelvis"];
    static readonly string[] ribbons = ["L Hand", "R Hand", "L Toe0", "R Toe0"];

    Camera eye = null!;
    VimoRoleEntity her = null!;
    Sight sight = null!;
    SceneObject hips = null!;
    SceneObject[] joints = [];
    Trail[] trails = [];
    Vector3 restPlace, restAngles, stand, beside;
    float restField, time, seconds, side, lastFacing, widened;
    bool cuts, goesOn;

    /// <summary>Where the camera can stand; none when it goes along with her.</summary>
    Vector3[] places = [];

    /// <summary>Where the camera aims from moment to moment, seen from her place. With it go the slopes: half the picture's height at one
    /// metre.</summary>
    Vector3[] aims = [];
    float[] slopes = [];

    /// <summary>What is seen now, and what was when this shot began.</summary>
    (Vector3 Aim, float Slope) shown, before;

    public bool Filming { get; private set; }

    /// <summary>Metres from her to the lens while it goes along with her.</summary>
    public float Away = 7;

    /// <summary>From where the move begins to where it ends, on the ground.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Where the camera stands while she waits.</summary>
    public void Rest(Camera camera, VimoRoleEntity girl, Vector3 place, Vector3 angles)
    {
        eye = camera;
        her = girl;
        restPlace = place;
        restAngles = angles;
        restField = camera.FieldOfView;
        Enabled = true;
        if (joints.Length > 0) return;
        sight = new(girl);
        hips = Bone("Pelvis");
        joints = [.. ends.Select(Bone)];
        trails = [.. ribbons.Select(name =>
        {
            var ribbon = new SceneObject("Ribbon") { Active = false };
            ribbon.Add<Trail>(trail => (trail.Width, trail.Life, trail.Glows, trail.Spares) = (0.055f, 0.5f, false, () => joints[0].ToWorld(new(0, Skull / 2, 0))));
            Bone(name).Add(ribbon);
            return ribbon.Get<Trail>()!;
        })];
    }

    SceneObject Bone(string name) => her.Object.Find("Bip001 " + name)!;

    protected override void OnDestroyed()
    {
        foreach (var trail in trails)
            if (trail != null) trail.Object.Destroy();
    }

    /// <summary>She has chosen: the camera comes nearer and leaves room beside her for the panel with what she has learned.</summary>
    public void ComeCloser()
    {
        var from = restPlace;
        Tweens.Value(this, 0, 1, 0.5f, way => restPlace = Vector3.Lerp(from, from * new Vector3(1, 1, 0.6f) + new Vector3(0.3f, 0, 0), way)).With(Ease.InOutSine);
    }

    /// <summary>A place in space before her that lies behind a thing of the interface.</summary>
    public Vector3 Before(SceneObject thing)
    {
        var pixel = thing.GetAbove<Canvas>()!.Camera.ToScreen(thing.Position);
        var distance = Vector3.Distance(eye.Object.Position, hips.Position);
        return eye.ToWorld(new(pixel.X, pixel.Y, distance - 0.55f));
    }

    // ------------------------------------------------------------------ a shot

    public void Film(VXAnimationData clip, Color color, Vector3[] places)
    {
        this.places = places;
        cuts = places.Length > 0;
        goesOn = false;
        seconds = her.Animation.GetAnimatinClipLength(clip);
        LookAhead(clip.AnimName);
        time = widened = 0;
        Filming = true;
        foreach (var trail in trails)
        {
            trail.Color = Color.Lerp(color, Color.White, 0.25f).WithAlpha(0.85f);
            trail.Object.Active = true;
        }
    }

    /// <summary>Films a part of her routine, from one place beside the bars or along the beam.</summary>
    public void Follow(IReadOnlyList<(string Clip, float Along)> pieces, Vector3[] places, bool goesOn)
    {
        (this.places, this.goesOn) = (places, goesOn);
        cuts = true;
        (side, lastFacing, stand) = (0, 0, default);
        var player = her.Animation.Player;
        var home = her.Object.Parent!.Position;
        var poses = new List<Vector3[]>();
        var faces = new float[places.Length];
        seconds = 0;
        foreach (var (clip, along) in pieces)
        {
            her.Object.SetLocal_X(along);
            var (from, length) = (seconds, player.Length(clip));
            seconds += length;
            for (; poses.Count <= seconds * Looks; poses.Add(Pose(home)))
            {
                player.Play(clip, (poses.Count / (float)Looks - from) / length);
                LookForHerFace(faces);
            }
        }
        if (!goesOn)
        {
            StandWhereSeen(faces);
            widened = 0;
        }
        Aim([.. poses]);
        before = shown;
        time = 0;
        Filming = true;
    }

    public void Stop()
    {
        if (!Filming) return;
        Filming = false;
        foreach (var trail in trails) trail.Object.Active = false;
    }

    /// <summary>She goes through the whole move in a moment: that tells where she will be, and where she will look in the end.</summary>
    void LookAhead(string clip)
    {
        var player = her.Animation.Player;
        var home = her.Object.Parent!.Position;
        var count = Math.Max((int)(seconds * Looks), 1) + 1;
        var poses = new Vector3[count][];
        var seen = new Modesty.Pose[count];
        var faces = new float[places.Length];
        for (var i = 0; i < count; i++)
        {
            player.Play(clip, i / (count - 1f));
            poses[i] = Pose(home);
            seen[i] = sight.Pose;
            LookForHerFace(faces);
        }
        StandWhereSeen(faces);
        lastFacing = Facing();
        player.Play(clip);

        Vector3 Hips(int i) => poses[i][joints.Length - 1];
        Way = (Hips(count - 1) - Hips(0)) with { Y = 0 };
        stand = (Hips(0) + Hips(count / 2) + Hips(count - 1)) / 3;
        ChooseSide(() => Enumerable.Range(0, count).Max(i => Modesty.Hurt(seen[i], home + Eye(i / (float)Looks, Middle(poses[i])))));
        Aim(poses);
    }

    void LookForHerFace(float[] seen)
    {
        for (var i = 0; i < seen.Length; i++) seen[i] += sight.OfHerFace(Vector3.Normalize(places[i]));
    }

    void StandWhereSeen(float[] seen)
    {
        if (places.Length > 0) beside = places[Array.IndexOf(seen, seen.Max())];
    }

    Vector3[] Pose(Vector3 home) => [.. joints.Select(joint => joint.Position - home), joints[0].ToWorld(new(0, Skull, 0)) - home];

    void Aim(Vector3[][] poses)
    {
        var count = poses.Length;
        aims = Blurred([.. poses.Select(Middle)], AimSeconds, Vector3.Lerp);
        var rooms = new float[count];
        for (var i = 0; i < count; i++) rooms[i] = Room(poses[i], aims[i], Eye(i / (float)Looks, aims[i]));
        var reach = (int)(RoomSeconds * Looks);
        slopes = Blurred([.. rooms.Select((_, i) => rooms[Math.Max(i - reach, 0)..Math.Min(i + reach + 1, count)].Max())], LensSeconds, float.Lerp);
    }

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
                (side, lastFacing) = (there, Nearest(lastFacing, there));
                if (hurts() <= Modesty.Most) return;
            }
    }

    /// <summary>Smooths the values from both ends, so that nothing comes late.</summary>
    static T[] Blurred<T>(T[] values, float seconds, Func<T, T, float, T> between)
    {
        var part = 1 - MathF.Exp(-1 / (seconds * Looks));
        for (var i = 1; i < values.Length; i++) values[i] = between(values[i - 1], values[i], part);
        for (var i = values.Length - 2; i >= 0; i--) values[i] = between(values[i + 1], values[i], part);
        return values;
    }

    float Facing()
    {
        var across = Bone("R UpperArm").Position - Bone("L UpperArm").Position;
        return Degrees(Vector3.Cross(across, Vector3.UnitY));
    }

    static float Degrees(Vector3 way) => MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;

    /// <summary>The same direction, counted so that the camera never turns all the way round to get there.</summary>
    static float Nearest(float angle, float to) => to + MathF.IEEERemainder(angle - to, 360);

    protected override void OnLateUpdate()
    {
        if (eye == null || her == null) return;
        if (!Filming)
        {
            eye.Object.LocalPosition = restPlace;
            eye.Object.LocalAngles = restAngles;
            eye.FieldOfView = restField;
            LeaveRoomAbove();
            return;
        }
        time += Clock.Delta;
        var home = her.Object.Parent!.Position;
        var at = Math.Clamp(time * Looks, 0, aims.Length - 1.001f);
        var (i, part) = ((int)at, at - (int)at);
        var begun = goesOn ? Ease.InOutSine.At(Math.Min(time / Joins, 1)) : 1;
        var aim = Vector3.Lerp(before.Aim, Vector3.Lerp(aims[i], aims[i + 1], part), begun);
        var slope = float.Lerp(before.Slope, float.Lerp(slopes[i], slopes[i + 1], part), begun);
        shown = (aim, slope);

        // It comes from where it rested and goes back there; only the hall is somewhere else.
        var joined = cuts ? 1 : Ease.InOutSine.At(Math.Clamp(Math.Min(time, seconds - time) / Joins, 0, 1));
        var facing = time < seconds / 2 ? 0 : lastFacing;
        var rest = Vector3.Transform(restPlace, Turn.FromAngles(new(0, facing, 0))) + hips.Position with { Y = 0 };
        eye.Object.Position = Vector3.Lerp(rest, home + Eye(time, aim), joined);
        eye.Object.LookAt(home + aim);
        eye.Object.Rotation = Quaternion.Slerp(Turn.FromAngles(restAngles + new Vector3(0, facing, 0)), eye.Object.Rotation, joined);
        eye.FieldOfView = float.Lerp(restField, 2 * MathF.Atan(slope) * 180 / MathF.PI, joined);
        LeaveRoomAbove();
    }

    void LeaveRoomAbove()
    {
        var most = 0f;
        foreach (var joint in joints)
        {
            var head = joint.Name.EndsWith("Head", StringComparison.Ordinal);
            if (!head && !joint.Name.EndsWith("Hand", StringComparison.Ordinal)) continue;
            var seen = eye.Object.ToLocal(joint.Position);
            if (seen.Z > 0) most = Math.Max(most, (seen.Y + (head ? Skull : Palm)) / seen.Z / (head ? HeadUpTo : HandsUpTo));
        }
        var needed = 2 * MathF.Atan(most) * 180 / MathF.PI;
        widened = Math.Max(needed, float.Lerp(widened, needed, 1 - MathF.Exp(-Closes * Clock.Delta)));
        eye.FieldOfView = Math.Max(eye.FieldOfView, widened);
    }

    /// <summary>Where the camera is at that time, seen from her place.</summary>
    Vector3 Eye(float time, Vector3 aim)
    {
        if (places.Length > 0) return (stand + beside) with { Y = HighStanding };
        var there = side * Ease.InOutSine.At(Math.Clamp((time - Waits) / Flies, 0, 1));
        var angle = float.Lerp(there, lastFacing, Ease.InOutSine.At(Math.Clamp((time - seconds + Returns) / Returns, 0, 1)));
        return (aim + Direction(angle) * Away) with { Y = High };
    }

    static Vector3 Direction(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(sin, 0, cos);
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
}
