namespace Studio.Motion;

/// <summary>Makes a movement from a plan: curves through the poses, weight and flight, feet and hands that stay where they stand.</summary>
public sealed partial class Mover
{
    public const int Rate = 120;
    const float Gravity = 9.81f;

    readonly Plan plan;
    readonly List<Key> keys;
    readonly int frames, first;
    readonly float[][] x = new float[Channel.Count][];
    readonly List<Hold> holds = [];
    Vector3[] places = [];
    readonly Vector3[] hips;

    /// <summary>How high the hips are when she lies on the ground, sits on something, or rests on a beam with whatever lies along it.</summary>
    float[] lying = [], sitting = [], straddling = [];

    public Stance[] Stances { get; }
    public int Frames => (int)MathF.Ceiling(plan.Length * Rate - .01f) + 1;
    public Stance this[int frame] => Stances[first + frame];
    /// <summary>How far she is turned to the left, degrees.</summary>
    public float Turned(int frame) => Value(Channel.Heading, frame) + Value(Channel.Spin, frame);
    public float Value(int channel, int frame) => x[channel][first + frame];
    public Plan Plan => plan;

    /// <summary>What doesn't fit, for whoever writes the clip.</summary>
    public readonly List<string> Complaints = [];

    int FrameOf(Key key) => Math.Clamp((int)MathF.Round(key.Time * Rate) + first, 0, frames - 1);

    public Mover(Plan plan)
    {
        this.plan = plan;
        keys = plan.Keys;
        if (plan.Loop)
        {
            // Three rounds, of which the middle one is kept: so its end meets its beginning.
            keys = [];
            for (var round = -1; round <= 1; round++)
                foreach (var key in plan.Keys.Skip(round == -1 ? 0 : 1)) keys.Add(Later(key, round));
            first = (int)MathF.Round(plan.Length * Rate);
        }
        else first = (int)MathF.Round(plan.Before * Rate);
        frames = first + Frames + (plan.Loop ? first : (int)MathF.Round(plan.After * Rate));
        Stances = new Stance[frames];
        hips = new Vector3[frames];

        GrowOn();
        Tip();
        Grow();
        Balance();
        Draw();
        Soften();
        KeepBalance();
        FindEfforts();
        Live.Breathe(this, x, frames, first);
        // While she breathes no straight arm bends the wrong way.
        foreach (var side in new[] { 0, 1 }) Limit(Channel.Arm(side) + Channel.Elbow, 0, 180);
        TurnPalms();
        for (var f = 0; f < frames; f++) Take(Stances[f] = new(), f);
        Gaze();
        FindHolds();
        Place();
        Travel();
        Stand();
        CalmArms();
        Fall();
        GiveWayToArms();
        TrailHands();
    }

    /// <summary>The limbs that stand at this moment, where, and how many seconds from letting go.</summary>
    public IEnumerable<(char Limb, Vector3 Place, float Edge)> Standing(int frame)
    {
        var f = frame + first;
        return holds.Where(hold => hold.From <= f && f <= hold.To).Select(hold => (hold.Limb, hold.Place, Math.Min(hold.FirstKey == 0 ? 99 : f - hold.From, hold.LastKey == keys.Count - 1 ? 99 : hold.To - f) / (float)Rate));
    }

    /// <summary>How high the ground or the beam is under a point.</summary>
    public float Under(Vector3 point) =>
        holds.Find(hold => hold.On is { IsBar: false, Line: not null }) is { On: { } beam } && MathF.Abs(point.X) < BeamEnd && MathF.Abs(point.Z - beam.Line!.Value) < .07f && point.Y > beam.Height - .06f ? beam.Height : plan.Ground;

    /// <summary>Whether beam, bar or board of that name carries her now.</summary>
    public bool Leaning(int frame, string support)
    {
        var f = frame + first;
        return holds.Exists(hold => hold.On?.Name == support && hold.From <= f && f <= hold.To) || Under(f)?.Name == support && keys.FindLast(key => FrameOf(key) <= f)?.Carried.Contains('b') == true;
    }

    public bool Flying(int frame)
    {
        var time = frame / (float)Rate;
        var next = keys.FindIndex(key => key.Time > time);
        return frame >= 0 && next > 0 && keys[next - 1].Carried == "";
    }

    Key Later(Key key, int rounds)
    {
        var copy = new Key { PoseName = key.PoseName, Pose = key.Pose, Carried = key.Carried, Way = key.Way, Spot = key.Spot, On = key.On, Balanced = key.Balanced, Pivots = key.Pivots };
        copy.Time = key.Time + rounds * plan.Length;
        copy.Pose = (float[])key.Pose.Clone();
        foreach (var turn in new[] { Channel.Somersault, Channel.Spin, Channel.Heading }) copy.Pose[turn] += rounds * (plan.Keys[^1].Pose[turn] - plan.Keys[0].Pose[turn]);
        return copy;
    }

    float[] At(int frame)
    {
        var values = new float[Channel.Count];
        for (var c = 0; c < values.Length; c++) values[c] = x[c][frame];
        return values;
    }

    readonly float[][] rolls = new float[2][];

    void Take(Stance stance, int frame)
    {
        for (var limb = 0; limb < 4; limb++) stance.Sizes[limb] = sizes[limb][frame];
        Body.Take(stance, At(frame), rolls[0][frame], rolls[1][frame]);
    }

    /// <summary>A hand never flips over, however fast its arm swings.</summary>
    void TurnPalms()
    {
        for (var side = 0; side < 2; side++)
        {
            var wanted = Enumerable.Range(0, frames).Select(f => Body.PalmRoll(At(f), side)).ToArray();
            var soft = Curves.Blurred(wanted, .05f * Rate);
            for (var f = 0; f < frames; f++) soft[f] = float.Lerp(wanted[f], soft[f], Curves.Ease(MathF.Min(f, frames - 1 - f) / (.1f * Rate)));
            rolls[side] = soft;
        }
    }

    /// <summary>Where a pose asks for it, she leans so far that her weight is over her feet.</summary>
    void Balance()
    {
        var stance = new Stance();
        for (var k = 0; k < keys.Count; k++)
        {
            var key = keys[k];
            var feet = Feet(k);
            if (!key.Balanced || feet.Count == 0) continue;
            key.Pose = (float[])key.Pose.Clone();
            key.Pose[Channel.BalanceX] = key.Pose[Channel.BalanceZ] = 0;
            for (var pass = 0; pass < 5; pass++)
            {
                Body.Take(stance, key.Pose);
                Vector3 support = default;
                var sum = 0f;
                foreach (var side in feet)
                {
                    var share = MathF.Exp(-key.Pose[Channel.Leg(side) + Channel.Knee] / 16 - key.Pose[Channel.Leg(side) + Channel.Point] * 2);
                    support += share * (stance.Places[Body.Foot[side]] + Ahead(stance, side) * .035f);
                    sum += share;
                }
                var off = Vector3.Transform(Body.Middle(stance) - support / sum, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(key.Pose[Channel.Heading])));
                key.Pose[Channel.BalanceX] = Math.Clamp(key.Pose[Channel.BalanceX] - float.RadiansToDegrees(MathF.Atan2(off.Z, off.Y)), -85, 85);
                key.Pose[Channel.BalanceZ] = Math.Clamp(key.Pose[Channel.BalanceZ] + float.RadiansToDegrees(MathF.Atan2(off.X, off.Y)), -30, 30);
            }
        }
    }

    /// <summary>The moments at which another clip may begin or end.</summary>
    bool Joins(int k) => MathF.Abs(keys[k].Time) < 1e-3f || MathF.Abs(keys[k].Time - plan.Length) < 1e-3f || plan.Loop && MathF.Abs(MathF.IEEERemainder(keys[k].Time, plan.Length)) < 1e-3f;

    /// <summary>Seconds to the next moment at which another clip may begin or end.</summary>
    float FromJoin(int frame)
    {
        joined ??= [.. Enumerable.Range(0, keys.Count).Where(Joins).Select(k => FrameOf(keys[k]))];
        return joined.Min(join => Math.Abs(join - frame)) / (float)Rate;
    }

    int[]? joined;

    List<int> Feet(int k)
    {
        var by = keys[k].Carried + (keys[k].Carried == "" && k > 0 ? keys[k - 1].Carried : "");
        return [.. new[] { 0, 1 }.Where(side => by.Contains(side == 0 ? 'L' : 'R'))];
    }

    static Vector3 Ahead(Stance stance, int side)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, stance.World[Body.Calf[side]]);
        ahead.Y = 0;
        return ahead.LengthSquared() < 1e-4f ? Vector3.UnitZ : Vector3.Normalize(ahead);
    }

    void Draw()
    {
        for (var c = 0; c < Channel.Count; c++)
        {
            List<float> times = [keys[0].Time - .4f], values = [keys[0].Pose[c]];
            void Add(float time, float value)
            {
                times.Add(MathF.Max(time, times[^1] + .004f));
                values.Add(value);
            }
            for (var k = 0; k < keys.Count; k++)
            {
                // Toes stay pointed until they touch.
                if (Steps(k, c)) Add(float.Lerp(keys[k - 1].Time, keys[k].Time, .68f), keys[c is Channel.LegLeft + Channel.Point or Channel.LegRight + Channel.Point ? k - 1 : k].Pose[c]);
                Add(keys[k].Time, keys[k].Pose[c]);
            }
            Add(keys[^1].Time + .4f, keys[^1].Pose[c]);
            x[c] = Curves.Through([.. times], [.. values], frames, 1f / Rate, -first / (float)Rate);
        }
    }

    /// <summary>A leg that steps is there before her weight comes over it, or she would fall after it.</summary>
    bool Steps(int k, int channel)
    {
        if (k == 0 || channel is < Channel.LegLeft or >= Channel.Lean || keys[k].Time - keys[k - 1].Time < .14f || keys[k].Pivots) return false;
        var (foot, other) = channel < Channel.LegRight ? ('L', "R") : ('R', "L");
        return keys[k - 1].Carried == other && keys[k].Carried.Contains(foot);
    }

    /// <summary>Seconds by which parts of her trail behind the hips.</summary>
    static float Delay(int channel) => channel switch
    {
        Channel.Bend or Channel.Side or Channel.Twist => .02f,
        Channel.Nod or Channel.Tilt or Channel.Turn => .07f,
        >= Channel.ArmLeft and < Channel.LegLeft => ((channel - Channel.ArmLeft) % 5) switch { Channel.Elbow => .055f, Channel.Wrist => .11f, _ => .03f },
        Channel.PalmLeft or Channel.PalmRight => .09f,
        _ => 0,
    };

    /// <summary>Back, head and arms move a little the other way first, swing out a little too far, and come later than the hips.</summary>
    void Soften()
    {
        var lag = Curves.Blurred(x[Channel.Lag], .03f * Rate);
        for (var c = 0; c < Channel.Look; c++)
        {
            var soft = Curves.Blurred(x[c], .018f * Rate);
            var delay = Delay(c);
            if (delay > 0)
            {
                var slow = Curves.Blurred(soft, .1f * Rate);
                var lively = new float[frames];
                for (var f = 0; f < frames; f++) lively[f] = soft[f] + .3f * Math.Clamp(lag[f], .3f, 1) * (soft[f] - slow[f]);
                for (var f = 0; f < frames; f++) soft[f] = Curves.Sample(lively, f - delay * lag[f] * Rate);
            }
            x[c] = soft;
        }
        foreach (var c in new[] { Channel.Somersault, Channel.Spin, Channel.Heading }) x[c] = Curves.Blurred(x[c], .012f * Rate);
        foreach (var side in new[] { 0, 1 })
        {
            Limit(Channel.Arm(side) + Channel.Elbow, 0, 148);
            Limit(Channel.Leg(side) + Channel.Knee, 0, 152);
            Limit(Channel.Arm(side) + Channel.Wrist, -88, 80);
        }
        if (plan.Loop) return;

        // Whatever still trails is home when the clip ends, so that the next one can take over.
        var settle = (int)(.16f * Rate);
        for (var c = 0; c < Channel.Count; c++)
            for (var i = 0; i <= settle; i++)
            {
                var f = frames - 1 - settle + i;
                if (f >= 0) x[c][f] = float.Lerp(x[c][f], keys[^1].Pose[c], Curves.Ease(i / (float)settle));
                if (i < settle / 2 && i < frames) x[c][i] = float.Lerp(keys[0].Pose[c], x[c][i], Curves.Ease(2f * i / settle));
            }
    }

    void Limit(int channel, float least, float most)
    {
        for (var f = 0; f < frames; f++) x[channel][f] = Math.Clamp(x[channel][f], least, most);
    }

    /// <summary>While she is upright her eyes look for somebody: neck and head turn as far as they like to.</summary>
    void Gaze()
    {
        if (plan.Eyes is not { } eyes) return;
        var turn = new float[frames];
        var nod = new float[frames];
        for (var f = 0; f < frames; f++)
        {
            var stance = Stances[f];
            var toward = Vector3.Transform(Vector3.Normalize(eyes - stance.Places[Body.Head] - new Vector3(0, .7f, 0)), Quaternion.Inverse(stance.World[Body.Chest]));
            var upright = Curves.Ease((stance.World[Body.Chest].Up().Y - .5f) * 3);
            var reachable = Curves.Ease((toward.Z + .55f) * 2);
            var way = Sight.Angles(toward);
            turn[f] = -Math.Clamp(float.RadiansToDegrees(way.X), -62, 62) * upright * reachable * x[Channel.Look][f];
            nod[f] = -Math.Clamp(float.RadiansToDegrees(way.Y), -25, 25) * upright * reachable * x[Channel.Look][f];
        }
        turn = Curves.Blurred(turn, .09f * Rate);
        nod = Curves.Blurred(nod, .09f * Rate);
        for (var f = 0; f < frames; f++)
        {
            var look = Math.Clamp(x[Channel.Look][f], 0, 1);
            x[Channel.Turn][f] = x[Channel.Turn][f] * (1 - look * .7f) + turn[f];
            x[Channel.Nod][f] = x[Channel.Nod][f] * (1 - look * .7f) + nod[f];
            Take(Stances[f], f);
        }
    }
}

static class Directions
{
    public static Vector3 Up(this Quaternion turn) => Vector3.Transform(Vector3.UnitY, turn);
}
