using Engine;

namespace Studio.Motion;

/// <summary>A camera that follows a movement: a marker for its place and one for what it looks at. It never cuts; it glides from
/// one kind of shot to the next, keeps every joint in the picture and neither bobs nor pumps.</summary>
public sealed class CameraRig
{
    /// <summary>The picture is at least four to three.</summary>
    public const float Narrowest = 4f / 3;

    /// <summary>How high the camera sees, in degrees; the contest films with 50.</summary>
    public readonly float View;

    /// <summary>A way to show her: degrees from the way she faces, or from the way she goes; height of the camera; how much of the picture she may
    /// fill.</summary>
    sealed record Shot(float Angle, bool FromPath, float Height, float Share, float Drift = 0);
    static readonly Dictionary<string, Shot> shots = new()
    {
        ["front"] = new(14, false, 1.05f, .74f),
        ["quarter"] = new(38, false, 1.2f, .72f),
        ["side"] = new(82, true, 1.0f, .72f),
        ["low"] = new(64, true, .42f, .78f),
        ["high"] = new(44, false, 2.3f, .66f),
        ["orbit"] = new(24, false, 1.25f, .7f, 7),
        ["podium"] = new(6, false, 1.25f, .62f, 2),
    };

    readonly Mover[] film;
    readonly Mover? beside;
    readonly int[] starts;
    public readonly Vector3[] Places, Looks;
    public readonly float Length;
    public int Frames => Places.Length;
    public int LastFrame => starts[^1] + film[^1].Frames - 1;

    /// <summary>Several clips played one after the other may share a camera; somebody beside her is kept in the picture too.</summary>
    public CameraRig(string script, Mover[] film, Mover? beside = null, float view = 50)
    {
        (this.film, this.beside, View) = (film, beside, view);
        starts = new int[film.Length];
        for (var i = 1; i < film.Length; i++) starts[i] = starts[i - 1] + film[i - 1].Frames - 1;
        Length = film.Sum(mover => mover.Plan.Length);
        var frames = starts[^1] + film[^1].Frames;
        const float rate = Mover.Rate;

        var aims = Enumerable.Range(0, frames).Select(f => Middle(Seen(f))).ToArray();
        var ground = film[0].Plan.Ground;
        Curves.Blur(aims, .4f * rate);
        var ahead = Enumerable.Range(0, frames).Select(f =>
        {
            var speed = (aims[Math.Min(f + 6, frames - 1)] - aims[Math.Max(f - 6, 0)]) * rate / (Math.Min(f + 6, frames - 1) - Math.Max(f - 6, 0));
            speed.Y = 0;
            return speed.Length() < .01f ? default : speed / speed.Length() * MathF.Min(speed.Length() * .16f, .4f);
        }).ToArray();
        Curves.Blur(ahead, .35f * rate);

        // From shot to shot, always round the nearer side.
        var angles = new float[frames];
        var heights = new float[frames];
        var shares = new float[frames];
        var list = script.Split(',').Select(word => word.Split('@')).Select(pair => (Shot: shots[pair[0]], From: pair.Length > 1 ? float.Parse(pair[1], System.Globalization.CultureInfo.InvariantCulture) : 0)).ToList();
        var last = float.NaN;
        for (var i = 0; i < list.Count; i++)
        {
            var (shot, from) = list[i];
            int a = (int)(from * rate), b = i + 1 < list.Count ? (int)(list[i + 1].From * rate) : frames;
            var toward = Toward(shot.FromPath, Math.Min(a, frames - 1), Math.Min(b, frames) - 1, aims);
            float left = toward - shot.Angle, right = toward + shot.Angle;
            var angle = float.IsNaN(last) ? right : MathF.Abs(MathF.IEEERemainder(left - last, 360)) < MathF.Abs(MathF.IEEERemainder(right - last, 360)) ? left : right;
            if (!float.IsNaN(last)) angle = last + MathF.IEEERemainder(angle - last, 360);
            var drift = shot.Drift * MathF.Sign(angle - toward);
            for (var f = a; f < Math.Min(b, frames); f++) (angles[f], heights[f], shares[f]) = (angle + drift * (f - a) / rate, shot.Height, shot.Share);
            last = angles[Math.Min(b, frames) - 1];
        }
        var glide = .42f * rate;
        angles = Curves.Blurred(angles, glide);
        heights = Curves.Blurred(heights, glide);
        shares = Curves.Blurred(shares, glide);

        // As near as all joints allow, now and in the next moments.
        var far = new float[frames];
        var ways = new Vector3[frames];
        for (var f = 0; f < frames; f++)
        {
            var yaw = float.DegreesToRadians(angles[f]);
            ways[f] = Vector3.Normalize(new(MathF.Sin(yaw), (heights[f] - .78f) / 3, MathF.Cos(yaw)));
            far[f] = Needed(Seen(f), aims[f] + ahead[f], ways[f], shares[f]);
        }
        var reach = (int)(.4f * rate);
        far = Curves.Blurred([.. Enumerable.Range(0, frames).Select(f => far.AsSpan(Math.Max(f - reach, 0)..Math.Min(f + reach + 1, frames)).ToArray().Max())], .16f * rate);

        const int every = Mover.Rate / Clip.FramesPerSecond;
        var count = (int)MathF.Ceiling(Length * Clip.FramesPerSecond - .01f) + 1;
        (Places, Looks) = (new Vector3[count], new Vector3[count]);
        for (var i = 0; i < count; i++)
        {
            var f = Math.Min(i * every, frames - 1);
            Looks[i] = aims[f] + ahead[f];
            Places[i] = Looks[i] + ways[f] * far[f];
            Places[i].Y = MathF.Max(Places[i].Y, ground + .3f);
        }
    }

    /// <summary>All joints that belong into the picture, and how much stands out round them.</summary>
    public IEnumerable<(Vector3 Place, float Thick)> Seen(int frame)
    {
        foreach (var joint in joints)
        {
            var thick = joint == Body.Head ? .2f : .06f;
            yield return (At(frame).Places[joint], thick);
            if (beside != null) yield return (beside[Math.Min(frame, beside.Frames - 1)].Places[joint] * beside.Plan.Size, thick);
        }
    }

    public Stance At(int frame)
    {
        var i = film.Length - 1;
        while (i > 0 && frame < starts[i]) i--;
        return film[i][Math.Min(frame - starts[i], film[i].Frames - 1)];
    }

    static readonly int[] joints = [Body.Pelvis, Body.Chest, Body.Head, .. Body.Hand, .. Body.Foot, .. Body.Toe, .. Body.Forearm, .. Body.Calf];

    static Vector3 Middle(IEnumerable<(Vector3 Place, float)> seen)
    {
        Vector3 least = new(99), most = new(-99);
        foreach (var (place, _) in seen)
        {
            least = Vector3.Min(least, place);
            most = Vector3.Max(most, place);
        }
        return (least + most) / 2;
    }

    /// <summary>Where she faces while upright, or where she goes, as a turn from straight ahead.</summary>
    float Toward(bool path, int from, int to, Vector3[] aims)
    {
        if (path)
        {
            var way = aims[to] - aims[from];
            if (new Vector2(way.X, way.Z).Length() > .4f) return float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        }
        Vector2 sum = default;
        for (var f = from; f <= to; f += 6)
        {
            var stance = At(f);
            if (stance.World[Body.Pelvis].Up().Y < .7f) continue;
            var face = Vector3.Transform(Vector3.UnitZ, stance.World[Body.Pelvis]);
            sum += new Vector2(face.X, face.Z) * (f > (from + to) / 2 ? 3 : 1);
        }
        return float.RadiansToDegrees(MathF.Atan2(sum.X, sum.Y));
    }

    float Needed(IEnumerable<(Vector3, float)> seen, Vector3 aim, Vector3 way, float share)
    {
        var right = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        var up = Vector3.Cross(right, way);
        var tall = MathF.Tan(float.DegreesToRadians(View / 2)) * share;
        var far = 1.7f;
        foreach (var (place, thick) in seen)
        {
            var off = place - aim;
            far = MathF.Max(far, Vector3.Dot(off, way) + MathF.Max((MathF.Abs(Vector3.Dot(off, up)) + thick) / tall, (MathF.Abs(Vector3.Dot(off, right)) + thick) / (tall * Narrowest)));
        }
        return far;
    }

    public Clip Recorded() => new()
    {
        Length = Length,
        Tracks = [new(Film.MoveMarker, [.. Places.Select(Film.Rounded)], [], []), new(Film.LookMarker, [.. Looks.Select(Film.Rounded)], [], [])],
    };

    /// <summary>What the camera does when nobody says: round to her best side, with a change of height for every effort.</summary>
    public static string ShotsFor(Plan plan)
    {
        if (plan.Shots != "") return plan.Shots;
        var hit = plan.Keys.FirstOrDefault(key => key.Highlight)?.Time ?? plan.Length * .6f;
        if (plan.End is not { } end || end.Length() < .5f) return plan.Length < 5 ? "quarter" : FormattableString.Invariant($"quarter@0,orbit@{plan.Length * .5f:0.0}");
        var kinds = (Live.Seed(plan.Name) % 3) switch { 0 => ("side", "low"), 1 => ("low", "side"), _ => ("high", "side") };
        return FormattableString.Invariant($"quarter@0,{kinds.Item1}@{MathF.Min(1.2f, hit * .3f):0.0},{kinds.Item2}@{hit * .55f:0.0},quarter@{hit + .7f:0.0}");
    }
}
