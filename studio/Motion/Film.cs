using Engine;

namespace Studio.Motion;

/// <summary>A movement filmed like sport on television: short pictures from well chosen places, and a cut from each to the next.</summary>
public sealed class Film
{
    public const string MoveMarker = "m_MoveTrans", LookMarker = "m_LookTrans";

    /// <summary>What the scene's camera sees, from the lower to the upper edge. The film tells its lenses as parts of it.</summary>
    const float View = 50;

    /// <summary>Of half the picture: her hands may reach so far up, where the film of her routine lies, and so far to the other edges.</summary>
    const float UpTo = .84f, HandsShare = .93f;

    const float Wider = 1.55f, HeadSize = .19f, JointSize = .07f, Ahead = .10f, Nearest = 1.3f, LeastJump = .9f;
    const int Rate = Mover.Rate;

    /// <summary>In so many pictures of a shot something may hide her: they are gone before anybody notices.</summary>
    const int Soon = 4;

    readonly Mover[] clips;
    readonly int[] starts;
    readonly int frames;

    /// <summary>The direction from which the last shot was taken.</summary>
    float taken;

    public float Length { get; }

    /// <summary>Where each picture begins, in seconds, and what it is.</summary>
    public List<(float At, Shot Shot)> Shots { get; }

    public Vector3[] Places { get; }
    public Vector3[] Looks { get; }

    /// <summary>In degrees.</summary>
    public float[] Lenses { get; }

    /// <summary>"low@0|side@1.7"; without a script her movement says where to cut. A film may end before the last clip does.</summary>
    public Film(string script, Mover[] clips, float length = 0)
    {
        this.clips = clips;
        starts = new int[clips.Length];
        for (var i = 1; i < clips.Length; i++) starts[i] = starts[i - 1] + clips[i - 1].Frames - 1;
        var whole = clips.Sum(clip => clip.Plan.Length);
        Length = length > 0 ? MathF.Min(length, whole) : whole;
        frames = Math.Min(starts[^1] + clips[^1].Frames, (int)(Length * Rate) + 2);
        Shots = script != "" ? Written(script) : new Cutting(this).Shots;

        const int every = Rate / Clip.FramesPerSecond;
        var count = (int)MathF.Ceiling(Length * Clip.FramesPerSecond - .01f) + 1;
        (Places, Looks, Lenses) = (new Vector3[count], new Vector3[count], new float[count]);
        for (var i = 0; i < Shots.Count; i++)
        {
            int from = (int)MathF.Ceiling(Shots[i].At * Clip.FramesPerSecond - .01f), to = i + 1 < Shots.Count ? (int)MathF.Ceiling(Shots[i + 1].At * Clip.FramesPerSecond - .01f) : count;
            var (first, end) = (from * every, Math.Min((to - 1) * every + 1, frames));
            // A cut must be seen, but nothing that would hurt her; a girl in the splits has legs, and nothing stands in the way.
            var (best, least) = (0f, float.MaxValue);
            foreach (var direction in Directions(i, first, Math.Max(end, first + 1)))
            {
                Take(Shots[i].Shot, direction, first, end, from, to);
                if (i > 0 && Vector3.Distance(Places[from], Places[from - 1]) <= LeastJump) continue;
                var pictures = Enumerable.Range(from, to - from).ToArray();
                int Long(Func<int, bool> isWrong) => Math.Max(pictures.Count(isWrong) - Soon, 0);
                var faults = 100 * pictures.Sum(k => MathF.Max(Hurts(k) - Modesty.Most, 0)) + Long(HideLegs) + Long(StandsInTheWay);
                if (faults < least) (best, least) = (direction, faults);
                if (faults == 0) break;
            }
            Take(Shots[i].Shot, best, first, end, from, to);
            taken = best;
        }
    }

    static List<(float, Shot)> Written(string script) =>
        [.. script.Split('|').Select(word => word.Split('@')).Select(pair => (pair.Length > 1 ? float.Parse(pair[1], System.Globalization.CultureInfo.InvariantCulture) : 0, Shot.All[pair[0].Trim()]))];

    public int Frames => frames;
    public Plan Plan => clips[0].Plan;

    /// <summary>What she stands on: the beam, when she is on it.</summary>
    public float Ground => Plan.Beam?.Height ?? Plan.Ground;

    /// <summary>She swings, and there is no way that she goes.</summary>
    public bool OnBars => Array.Exists(clips, clip => clip.Plan.Keys.Exists(key => key.On is { IsBar: true }));

    /// <summary>How far the game lets her turn her head to smile over her shoulder while she is on the bars: degrees to the side and up.</summary>
    public Vector2 TurnsHead => OnBars ? new(55, 15) : default;

    bool OverTheTable => Array.Exists(clips, clip => clip.Plan.Keys.Exists(key => key.On?.Name == "table"));

    public Stance At(int frame)
    {
        frame = Math.Clamp(frame, 0, frames - 1);
        var i = clips.Length - 1;
        while (i > 0 && frame < starts[i]) i--;
        return clips[i][Math.Min(frame - starts[i], clips[i].Frames - 1)];
    }

    // ------------------------------------------------------------------ one picture

    void Take(Shot shot, float toward, int first, int end, int from, int to)
    {
        var length = Math.Max(end - first, 1);
        var aims = Enumerable.Range(first, length).Select(f => Middle(Box(At(f), shot.Seen))).ToArray();
        Curves.Blur(aims, (shot.Rails ? .17f : .12f) * Rate);
        if (shot.Seen == Seen.Whole) LeaveRoomForHands(aims, first);

        // From here she fits into the picture for nine tenths of the time; the lens answers the rest.
        var middle = aims[length / 2];
        var height = Height(shot, first, end);
        var needed = new float[length];
        for (var i = 0; i < length; i++) needed[i] = Needed(At(first + i), aims[i], Way(toward), shot);
        var sorted = needed.Order().ToArray();
        var far = MathF.Max(sorted[(int)((length - 1) * .9f)] / MathF.Tan(float.DegreesToRadians(shot.Lens / 2)), Nearest);
        var stand = middle + Way(toward) * far;

        // It opens before she needs it.
        var reach = (int)(.2f * Rate);
        var lenses = new float[length];
        for (var i = 0; i < length; i++)
        {
            var soon = needed[Math.Max(i - reach, 0)..Math.Min(i + reach + 1, length)].Max();
            var zoom = float.Lerp(shot.Lens, shot.LastLens, i / (float)length);
            if (shot.Rails) lenses[i] = zoom * Math.Clamp(soon / (MathF.Tan(float.DegreesToRadians(shot.Lens / 2)) * far), .86f, shot.Seen == Seen.Whole ? 1.4f : 1.12f);
            else lenses[i] = Math.Clamp(2 * float.RadiansToDegrees(MathF.Atan(soon / Vector3.Distance(stand, aims[i]))), 12, 55);
        }
        lenses = Curves.Blurred(lenses, .2f * Rate);

        const int every = Rate / Clip.FramesPerSecond;
        for (var k = from; k < to; k++)
        {
            var i = Math.Clamp(k * every - first, 0, length - 1);
            var speed = (aims[Math.Min(i + 6, length - 1)] - aims[Math.Max(i - 6, 0)]) * Rate / Math.Max(Math.Min(i + 6, length - 1) - Math.Max(i - 6, 0), 1);
            Looks[k] = aims[i] + (shot.Seen == Seen.Whole ? speed with { Y = 0 } * Ahead : default);
            Places[k] = shot.Rails ? aims[i] + Way(toward + shot.Drift * i / Rate) * far : stand;
            Places[k].Y = height;
            Lenses[k] = lenses[i];
        }
    }

    static Vector3 Way(float yaw)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
        return new(sin, 0, cos);
    }

    /// <summary>Lets the camera look a little higher or lower, so that hands over her head or below it are in the picture; slowly, so that the
    /// picture doesn't bob with them.</summary>
    void LeaveRoomForHands(Vector3[] aims, int first)
    {
        var lifts = new float[aims.Length];
        for (var i = 0; i < lifts.Length; i++)
        {
            var stance = At(first + i);
            var (least, most) = Box(stance, Seen.Whole);
            var (low, high) = (Body.Hand.Min(hand => stance.Places[hand].Y) - JointSize, Body.Hand.Max(hand => stance.Places[hand].Y) + JointSize);
            lifts[i] = (MathF.Max(high - most.Y, 0) - MathF.Max(least.Y - low, 0)) / 2;
        }
        lifts = Curves.Blurred(lifts, .4f * Rate);
        for (var i = 0; i < aims.Length; i++) aims[i].Y += lifts[i];
    }

    /// <summary>How wide the picture must be for her to fill her share of it: the tangent of half the lens's angle, times the distance. What is
    /// nearer looks larger.</summary>
    static float Needed(Stance stance, Vector3 aim, Vector3 way, Shot shot)
    {
        var right = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        var slope = MathF.Tan(float.DegreesToRadians(shot.Lens / 2));
        var most = 0f;
        void Fit(Vector3 place, float size, float share)
        {
            var off = place - aim;
            most = MathF.Max(most, MathF.Max((MathF.Abs(off.Y) + size) / (off.Y > 0 ? MathF.Min(share, UpTo) : share), (MathF.Abs(Vector3.Dot(off, right)) + size) / Wider / share) + Vector3.Dot(off, way) * slope);
        }
        foreach (var joint in Joints(shot.Seen))
            if (joint == Body.Head) Fit(HeadOf(stance), HeadSize, shot.Share);
            else Fit(stance.Places[joint], JointSize, shot.Share);
        if (shot.Seen == Seen.Whole) foreach (var hand in Body.Hand) Fit(stance.Places[hand], JointSize, HandsShare);
        return most;
    }

    static readonly int[] whole = [Body.Pelvis, Body.Chest, Body.Head, .. Body.Thigh, .. Body.Calf, .. Body.Foot, .. Body.Toe];
    static readonly int[] waist = [Body.Pelvis, Body.Chest, Body.Head, .. Body.Upper];
    static readonly int[] face = [Body.Neck, Body.Head];

    static int[] Joints(Seen seen) => seen switch { Seen.Face => face, Seen.Waist => waist, _ => whole };

    static Vector3 HeadOf(Stance stance) => stance.Places[Body.Head] + Vector3.Transform(new(0, .1f, 0), stance.World[Body.Head]);

    /// <summary>The box that she fills, without forearms and hands, which would make the picture bob.</summary>
    static (Vector3 Least, Vector3 Most) Box(Stance stance, Seen seen)
    {
        Vector3 least = new(99), most = new(-99);
        foreach (var joint in Joints(seen))
        {
            var place = joint == Body.Head ? HeadOf(stance) : stance.Places[joint];
            var size = new Vector3(joint == Body.Head ? HeadSize : JointSize);
            least = Vector3.Min(least, place - size);
            most = Vector3.Max(most, place + size);
        }
        return (least, most);
    }

    static Vector3 Middle((Vector3 Least, Vector3 Most) box) => (box.Least + box.Most) / 2;

    // ------------------------------------------------------------------ where from

    /// <summary>All round her, the best first: her face is what one wants to see, and then the side that the shot was made for.</summary>
    IEnumerable<float> Directions(int number, int first, int end)
    {
        const float turned = .0022f, across = .25f, same = .2f, step = 15;
        var shot = Shots[number].Shot;
        var (wanted, side) = (Toward(shot, first, end - 1), Side);
        var alike = number > 0 && Shots[number - 1].Shot.Seen == shot.Seen;
        return Enumerable.Range(-11, 24).Select(k => wanted + k * step).OrderBy(yaw =>
            turned * MathF.Abs(yaw - wanted) - FaceSeen(shot, yaw, first, end)
            + (Vector2.Dot(new(Way(yaw).X, Way(yaw).Z), side) < -.1f ? across : 0)
            + (alike && MathF.Abs(MathF.IEEERemainder(yaw - taken, 360)) < 30 ? same : 0));
    }

    /// <summary>From below or above one sees little but hair: who swings is filmed from as high as she is.</summary>
    float Height(Shot shot, int first, int end) =>
        OnBars && shot.From == From.Front ? Enumerable.Range(first, Math.Max(end - first, 1)).Average(f => At(f).Hips.Y) + shot.Height : Ground + shot.Height;

    /// <summary>For which part of the time her face can be seen from this direction.</summary>
    float FaceSeen(Shot shot, float yaw, int first, int end)
    {
        const float far = 5;
        const int each = 6;
        var (sum, count, height) = (0f, 0, Height(shot, first, end));
        for (var f = first; f < end; f += each, count++)
        {
            var eye = At(f).Hips + Way(yaw + shot.Drift * (f - first) / Rate) * far;
            eye.Y = height;
            if (!Covered(At(f).Hips, eye)) sum += Sight.OfHerFace(At(f), eye, TurnsHead);
        }
        return sum / count;
    }

    /// <summary>Posts carry the bars, and the vault's table is wide: where they stand, how much they cover, and how high they are.</summary>
    static readonly (Vector2 Place, float Reach, float Top)[]
        posts = [new(new(-1.22f, -.8f), .26f, 1.5f), new(new(1.22f, -.8f), .26f, 1.5f), new(new(-1.22f, .8f), .26f, 2.25f), new(new(1.22f, .8f), .26f, 2.25f)],
        table = [new(new(12.15f, 0), 1.1f, 1.05f)];

    bool Covered(Vector3 her, Vector3 eye)
    {
        Vector2 from = new(her.X, her.Z), way = new(eye.X - her.X, eye.Z - her.Z);
        foreach (var (place, reach, top) in OnBars ? posts : OverTheTable ? table : [])
        {
            var along = Vector2.Dot(place - from, way) / way.LengthSquared();
            if (along is > 0 and < 1 && float.Lerp(her.Y, eye.Y, along) < top && Vector2.Distance(from + way * along, place) < reach) return true;
        }
        return false;
    }

    /// <summary>Where the camera stands as seen from her, as a turn from the front of the hall. It never crosses her way: left stays left.</summary>
    float Toward(Shot shot, int first, int last)
    {
        var side = Side;
        var start = shot.From switch { From.Face => Facing(first, last) ?? Going(first, last), From.Way => Going(first, last), _ => 0 };
        float wanted = start + shot.Angle, other = start - shot.Angle;
        return side == default || Across(wanted) >= MathF.Min(Across(other), -.1f) && (shot.From == From.Face || Across(wanted) >= Across(other)) ? wanted : other;

        float Across(float yaw) => MathF.Sin(float.DegreesToRadians(yaw)) * side.X + MathF.Cos(float.DegreesToRadians(yaw)) * side.Y;
    }

    /// <summary>The direction that points to the side of the way which the whole movement takes; nothing when she stays.</summary>
    public Vector2 Side
    {
        get
        {
            var way = At(frames - 1).Hips - At(0).Hips;
            if (new Vector2(way.X, way.Z).Length() < 1.5f) return default;
            var side = Vector2.Normalize(new(way.Z, -way.X));
            return (MathF.Abs(side.X) > .5f ? side.X : side.Y) > 0 ? side : -side;
        }
    }

    /// <summary>Where she looks on the whole, when she stands upright at all.</summary>
    public float? Facing(int first, int last)
    {
        Vector2 sum = default;
        for (var f = first; f <= last; f += 6) sum += Face(f);
        return sum.Length() < .5f ? null : float.RadiansToDegrees(MathF.Atan2(sum.X, sum.Y));
    }

    public Vector2 Face(int frame)
    {
        var stance = At(frame);
        if (stance.World[Body.Pelvis].Up().Y < .6f) return default;
        var face = Vector3.Transform(Vector3.UnitZ, stance.World[Body.Head]);
        return new Vector2(face.X, face.Z) is var flat && flat.Length() > .2f ? Vector2.Normalize(flat) : default;
    }

    float Going(int first, int last)
    {
        var way = At(last).Hips - At(first).Hips;
        if (new Vector2(way.X, way.Z).Length() < .5f) way = At(frames - 1).Hips - At(0).Hips;
        if (new Vector2(way.X, way.Z).Length() < .5f) return Facing(0, frames - 1) ?? 0;
        return float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    /// <summary>How immodest one of the film's pictures of her is; what lies outside of the picture doesn't count.</summary>
    public float Hurts(int picture)
    {
        var stance = At(picture * (Rate / Clip.FramesPerSecond));
        Vector3 way = Vector3.Normalize(Looks[picture] - Places[picture]), to = stance.Places[Body.Pelvis] - Places[picture];
        var depth = Vector3.Dot(to, way);
        var seen = (to - depth * way).Length() < depth * MathF.Tan(float.DegreesToRadians(Lenses[picture] / 2)) * Wider;
        return seen ? Sight.Hurts(stance, Places[picture]) : 0;
    }

    bool HideLegs(int picture) => Sight.HidesLegs(At(picture * (Rate / Clip.FramesPerSecond)), Places[picture]);

    /// <summary>A post before her hides her, and the table behind her seems to grow out of her.</summary>
    public bool StandsInTheWay(int picture)
    {
        var her = At(picture * (Rate / Clip.FramesPerSecond)).Hips;
        return Covered(her, OnBars ? Places[picture] : 2 * her - Places[picture]);
    }

    public Clip Recorded() => Recorded(Length, Places, Looks, Lenses);

    internal static Clip Recorded(float length, IEnumerable<Vector3> places, IEnumerable<Vector3> looks, IEnumerable<float> lenses) => new()
    {
        Length = length,
        Tracks = [new(MoveMarker, [.. places.Select(Rounded)], [], []), new(LookMarker, [.. looks.Select(Rounded)], [], [.. lenses.Select(lens => new Vector3(MathF.Round(lens / View, 4)))])],
    };

    internal static Vector3 Rounded(Vector3 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3));
}
