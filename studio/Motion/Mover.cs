using Engine;
using Studio.People;

namespace Studio.Motion;

/// A limb that stands on the floor for a while, and where.
sealed class Hold
{
    public required char Limb;
    public int FirstKey, LastKey, From, To;
    public Vector3 Place;

    /// Which way the foot or the fingers point, frame by frame.
    public required Vector2[] Pointing;
    public Support? On;
    public bool IsFoot => Limb is 'L' or 'R';
    public bool Grips => !IsFoot && On is { IsBar: true };
    public int Side => Limb is 'L' or 'l' ? 0 : 1;
}

/// Makes a movement from a plan: curves through the poses, weight and flight, feet and hands that stay where they stand.
public sealed class Mover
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

    /// How high the hips are when she lies on the ground, or sits on something.
    float[] lying = [], sitting = [];

    public Stance[] Stances { get; }
    public int Frames => (int)MathF.Ceiling(plan.Length * Rate - .01f) + 1;
    public Stance this[int frame] => Stances[first + frame];
    /// How far she is turned to the left, degrees.
    public float Turned(int frame) => Value(Channel.Heading, frame) + Value(Channel.Spin, frame);
    public float Value(int channel, int frame) => x[channel][first + frame];
    public Plan Plan => plan;

    /// What doesn't fit, for whoever writes the clip.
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

        Balance();
        Draw();
        Soften();
        Live.Breathe(this, x, frames, first);
        TurnPalms();
        for (var f = 0; f < frames; f++) Take(Stances[f] = new(), f);
        Gaze();
        FindHolds();
        Place();
        Travel();
        Stand();
        Tail.Swing(Stances, plan.Loop ? [first, first + Frames - 1] : plan.After > 0 ? [] : [frames - 1]);
    }

    /// The limbs that stand at this moment, where, and how many seconds from letting go.
    public IEnumerable<(char Limb, Vector3 Place, float Edge)> Standing(int frame)
    {
        var f = frame + first;
        return holds.Where(hold => hold.From <= f && f <= hold.To).Select(hold => (hold.Limb, hold.Place, Math.Min(hold.FirstKey == 0 ? 99 : f - hold.From, hold.LastKey == keys.Count - 1 ? 99 : hold.To - f) / (float)Rate));
    }

    public bool Flying(int frame)
    {
        var time = frame / (float)Rate;
        var next = keys.FindIndex(key => key.Time > time);
        return frame >= 0 && next > 0 && keys[next - 1].Carried == "";
    }

    Key Later(Key key, int rounds)
    {
        var copy = new Key { PoseName = key.PoseName, Pose = key.Pose, Carried = key.Carried, Way = key.Way, Height = key.Height, Spot = key.Spot, On = key.On, Balanced = key.Balanced, Pivots = key.Pivots };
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

    void Take(Stance stance, int frame) => Body.Take(stance, At(frame), rolls[0][frame], rolls[1][frame]);

    /// A hand never flips over, however fast its arm swings.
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

    // ---- The poses, in time

    /// Where a pose asks for it, she leans so far that her weight is over her feet.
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

    /// The moments at which another clip may begin or end.
    bool Joins(int k) => MathF.Abs(keys[k].Time) < 1e-3f || MathF.Abs(keys[k].Time - plan.Length) < 1e-3f || plan.Loop && MathF.Abs(MathF.IEEERemainder(keys[k].Time, plan.Length)) < 1e-3f;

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
        float[] times = [keys[0].Time - .4f, .. keys.Select(key => key.Time), keys[^1].Time + .4f];
        for (var i = 1; i < times.Length; i++) times[i] = MathF.Max(times[i], times[i - 1] + .004f);
        for (var c = 0; c < Channel.Count; c++)
        {
            float[] values = [keys[0].Pose[c], .. keys.Select(key => key.Pose[c]), keys[^1].Pose[c]];
            x[c] = Curves.Through(times, values, frames, 1f / Rate, -first / (float)Rate);
        }
    }

    /// Seconds by which parts of her trail behind the hips.
    static float Delay(int channel) => channel switch
    {
        Channel.Bend or Channel.Side or Channel.Twist => .02f,
        Channel.Nod or Channel.Tilt or Channel.Turn => .07f,
        >= Channel.ArmLeft and < Channel.LegLeft => ((channel - Channel.ArmLeft) % 5) switch { Channel.Elbow => .055f, Channel.Wrist => .11f, _ => .03f },
        Channel.PalmLeft or Channel.PalmRight => .09f,
        _ => 0,
    };

    /// Back, head and arms move a little the other way first, swing out a little too far, and come later than the hips.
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

    /// While she is upright her eyes look for somebody: neck and head turn as far as they like to.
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
            turn[f] = -Math.Clamp(float.RadiansToDegrees(MathF.Atan2(toward.X, toward.Z)), -62, 62) * upright * reachable * x[Channel.Look][f];
            nod[f] = -Math.Clamp(float.RadiansToDegrees(MathF.Asin(toward.Y)), -25, 25) * upright * reachable * x[Channel.Look][f];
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

    // ---- Where she stands

    void FindHolds()
    {
        foreach (var limb in "LRlr")
            for (var k = 0; k < keys.Count; k++)
            {
                if (!keys[k].Carried.Contains(limb)) continue;
                var last = k;
                while (last < keys.Count - 1 && keys[last].Carried.Contains(limb)) last++;
                var hold = new Hold { Limb = limb, FirstKey = k, LastKey = last, From = FrameOf(keys[k]), To = FrameOf(keys[last]), Pointing = [], On = keys[k].On };
                Point(hold);
                holds.Add(hold);
                k = last;
            }
    }

    /// Feet keep the way they point unless she pivots; fingers point to where her back faces.
    void Point(Hold hold)
    {
        var ways = new Vector2[hold.To - hold.From + 1];
        Vector2 sum = default;
        for (var i = 0; i < ways.Length; i++)
        {
            var stance = Stances[hold.From + i];
            var way = hold.IsFoot
                ? Vector3.Transform(Vector3.UnitZ, stance.World[Body.Calf[hold.Side]])
                : -Vector3.Transform(Vector3.UnitZ, stance.World[Body.Chest]) * MathF.Max(.02f, -stance.World[Body.Chest].Up().Y);
            ways[i] = new(way.X, way.Z);
            sum += ways[i];
        }
        // Clips that follow each other must agree on where the feet point.
        var join = Enumerable.Range(hold.FirstKey, hold.LastKey - hold.FirstKey + 1).Where(Joins).DefaultIfEmpty(-1).First();
        if (hold.IsFoot && join >= 0) sum = ways[FrameOf(keys[join]) - hold.From];
        sum = sum.LengthSquared() < 1e-6f ? Vector2.UnitY : Vector2.Normalize(sum);
        var pivots = hold.IsFoot && keys[hold.FirstKey..hold.LastKey].Any(key => key.Pivots);
        for (var i = 0; i < ways.Length; i++) ways[i] = pivots && ways[i].LengthSquared() > 1e-4f ? Vector2.Normalize(ways[i]) : sum;
        hold.Pointing = ways;
    }

    static Quaternion Facing(Vector2 way, float heel = 0) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Y)) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(heel));

    float Heel(Hold hold, int frame) => Math.Clamp(x[Channel.Leg(hold.Side) + Channel.Point][frame] * 62, 0, 72);

    /// From the hips to the point of the floor on which the limb of this pose would stand.
    Vector3 Below(Hold hold, int frame)
    {
        var stance = Stances[frame];
        if (hold.Grips) return stance.Places[Body.Hand[hold.Side]] + Grip(stance.World[Body.Hand[hold.Side]], hold.Side) - stance.Hips;
        if (!hold.IsFoot) return stance.Places[Body.Hand[hold.Side]] - new Vector3(0, Body.Palm, 0) - stance.Hips;
        var pointing = hold.Pointing[Math.Clamp(frame - hold.From, 0, hold.Pointing.Length - 1)];
        return stance.Places[Body.Foot[hold.Side]] + Vector3.Transform(Body.Ball, Facing(pointing, Heel(hold, frame))) - new Vector3(0, Body.Sole, 0) - stance.Hips;
    }

    /// From the wrist to the middle of a bar in her hand.
    static Vector3 Grip(Quaternion hand, int side) => Vector3.Transform(new(Body.Sign(side) * .056f, -.02f, 0), hand);

    IEnumerable<Hold> Holding(int key) => holds.Where(hold => hold.FirstKey <= key && hold.LastKey > key);

    /// Hips and footholds of all keys at once, so that steps, flights and the wanted end agree as well as they can.
    void Place()
    {
        int count = keys.Count, size = count + holds.Count;
        var normal = new double[size, size];
        var right = new double[size, 2];
        void Equation((int Unknown, double Factor)[] terms, Vector2 value, double weight)
        {
            foreach (var (a, fa) in terms)
            {
                foreach (var (b, fb) in terms) normal[a, b] += weight * fa * fb;
                right[a, 0] += weight * fa * value.X;
                right[a, 1] += weight * fa * value.Y;
            }
        }
        static Vector2 Flat(Vector3 v) => new(v.X, v.Z);

        for (var h = 0; h < holds.Count; h++)
            for (var k = holds[h].FirstKey; k <= holds[h].LastKey; k++)
                Equation([(count + h, 1), (k, -1)], Flat(Below(holds[h], FrameOf(keys[k]))), Joins(k) ? 400 : k == holds[h].LastKey ? .6 : 1);

        for (var k = 0; k < count - 1; k++)
        {
            var heading = float.DegreesToRadians(keys[k].Pose[Channel.Heading]);
            var along = new Vector2(-MathF.Sin(heading), MathF.Cos(heading));
            Equation([(k, 1)], default, 1e-7);
            if (keys[k].Carried == "")
            {
                if (k > 0 && keys[k - 1].Carried == "") continue;
                var landing = LandingAfter(k);
                var way = keys[(k + 1)..(landing + 1)].Sum(key => key.Way ?? 0);
                var shift = Body.Middle(Stances[FrameOf(keys[k])]) - Body.Middle(Stances[FrameOf(keys[landing])]);
                Equation([(landing, 1), (k, -1)], along * way + Flat(shift), .12);
            }
            else if (!Holding(k).Any())
                Equation([(k + 1, 1), (k, -1)], along * (keys[k + 1].Way ?? 0), .5);
        }
        // On a bar the hands decide where she is.
        double Firm(int k) => keys[k].On is { IsBar: true } && keys[Math.Max(k - 1, 0)].Carried.Contains('l') ? 1e-3 : 1e4;
        for (var k = 0; k < count; k++)
        {
            if (!Joins(k)) continue;
            if (plan.Loop || MathF.Abs(keys[k].Time) < 1e-3f) Equation([(k, 1)], plan.Start, Firm(k));
            else if (plan.End is { } end) Equation([(k, 1)], plan.Start + end, Firm(k));
        }

        // Beam and bars leave no choice across their length.
        var across = (double[,])normal.Clone();
        for (var h = 0; h < holds.Count; h++)
        {
            if (holds[h].On?.Line is not { } line) continue;
            across[count + h, count + h] += 60;
            right[count + h, 1] += 60 * line;
        }
        foreach (var k in new[] { 0, count - 1 })
        {
            if (Firm(k) > 1) continue;
            normal[k, k] += 1e4;
            right[k, 0] += 1e4 * (plan.Start.X + (k == 0 ? 0 : plan.End?.X ?? 0));
        }
        for (var h = 0; h < holds.Count; h++)
        {
            if (keys[holds[h].FirstKey].Spot is not { } spot) continue;
            normal[count + h, count + h] += 20;
            right[count + h, 0] += 20 * spot;
        }
        var solved = new double[size, 2];
        foreach (var (axis, matrix) in new[] { (0, normal), (1, across) })
        {
            var values = Solve(matrix, [.. Enumerable.Range(0, size).Select(i => right[i, axis])]);
            for (var i = 0; i < size; i++) solved[i, axis] = values[i];
        }
        places = [.. Enumerable.Range(0, count).Select(k => new Vector3((float)solved[k, 0], 0, (float)solved[k, 1]))];
        for (var h = 0; h < holds.Count; h++) holds[h].Place = new((float)solved[count + h, 0], holds[h].On?.Height ?? plan.Ground, (float)solved[count + h, 1]);

        for (var k = 0; k < count - 1; k++)
        {
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            var landing = LandingAfter(k);
            float wanted = keys[(k + 1)..(landing + 1)].Sum(key => key.Way ?? 0), flown = Flat(places[landing] - places[k]).Length();
            if (MathF.Abs(flown - wanted) > .35f + wanted * .35f) Complaints.Add($"{keys[k].Time:0.00} {keys[k].PoseName}: flies {flown:0.00} m, not {wanted:0.00}");
        }
        var turned = keys[^1].Pose[Channel.Heading] + keys[^1].Pose[Channel.Spin] - keys[0].Pose[Channel.Heading];
        if (plan.EndTurn is { } wantedTurn && MathF.Abs(MathF.IEEERemainder(turned - wantedTurn, 360)) > .1f) Complaints.Add($"ends turned by {turned:0}, not {wantedTurn:0}");
        foreach (var hold in holds)
            for (var k = hold.FirstKey; k <= hold.LastKey; k++)
            {
                var off = Flat(places[k] + Below(hold, FrameOf(keys[k])) - hold.Place);
                if (hold.On?.Line != null) off.Y *= .3f;
                if (off.Length() > .12f) Complaints.Add($"{keys[k].Time:0.00} {keys[k].PoseName}: {hold.Limb} is {off.Length() * 100:0} cm from where it stands ({off.X * 100:0}, {off.Y * 100:0})");
            }
    }

    int LandingAfter(int key)
    {
        while (key < keys.Count - 1 && keys[key].Carried == "") key++;
        return key;
    }

    static double[] Solve(double[,] a, double[] b)
    {
        var n = b.Length;
        for (var i = 0; i < n; i++)
        {
            if (a[i, i] < 1e-12) a[i, i] += 1e-6;
            for (var j = i + 1; j < n; j++)
            {
                var factor = a[j, i] / a[i, i];
                if (factor == 0) continue;
                for (var c = i; c < n; c++) a[j, c] -= factor * a[i, c];
                b[j] -= factor * b[i];
            }
        }
        for (var i = n - 1; i >= 0; i--)
        {
            for (var c = i + 1; c < n; c++) b[i] -= a[i, c] * b[c];
            b[i] /= a[i, i];
        }
        return b;
    }

    // ---- The way of the hips

    /// Where the limbs that stand would have the hips; heights come from the lowest point while she lies or slides.
    Vector3 Carried(int interval, int frame)
    {
        Vector3 sum = default;
        float least = float.MaxValue, most = float.MinValue;
        var count = 0;
        foreach (var hold in Holding(interval))
        {
            var at = hold.Place - Below(hold, frame);
            sum += at;
            least = MathF.Min(least, at.Y);
            most = MathF.Max(most, at.Y);
            count++;
        }
        var (by, on) = (keys[interval].Carried, keys[interval].On);
        float? rests = by.Contains('c') ? plan.Ground + plan.Seat + sitting[frame] : !by.Contains('b') ? null : on?.Line != null ? on.Height + sitting[frame] : plan.Ground + lying[frame];
        if (count == 0) return new(0, rests ?? 0, 0);
        var height = rests ?? least + .3f * (most - least);
        return new(sum.X / count, height, sum.Z / count);
    }

    void Travel()
    {
        lying = Curves.Blurred([.. Stances.Select(stance => -Body.Lowest(stance))], .025f * Rate);
        sitting = Curves.Blurred([.. Stances.Select(stance => -Body.Underside(stance))], .025f * Rate);

        // Heights of the keys: from what carries her there, or carried her until then.
        var count = keys.Count;
        for (var k = 0; k < count; k++)
        {
            var f = FrameOf(keys[k]);
            var heights = new List<float>();
            if (k < count - 1 && keys[k].Carried != "") heights.Add(Carried(k, f).Y);
            if (k > 0 && keys[k - 1].Carried != "") heights.Add(Carried(k - 1, f).Y);
            places[k].Y = heights.Count > 0 ? heights.Average() : 0;
            if (keys[k].Height is { } height) places[k].Y += height;
        }

        var speeds = new Vector3?[count];
        for (var k = 0; k < count - 1; k++)
        {
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            Fly(k, LandingAfter(k), speeds);
        }

        float step = 1f / Rate;
        Vector3 Slope(int interval, int frame, int way)
        {
            int a = Math.Min(frame, frame + way * 2), b = Math.Max(frame, frame + way * 2);
            a = Math.Clamp(a, 0, frames - 1); b = Math.Clamp(b, 0, frames - 1);
            return a == b ? default : (Carried(interval, b) - Carried(interval, a)) / ((b - a) * step);
        }
        for (var k = 0; k < count; k++)
        {
            if (speeds[k] != null) continue;
            Vector3 sum = default;
            if (k == 0 || k == count - 1) { speeds[k] = default(Vector3); continue; }
            Vector3 left = Slope(k - 1, FrameOf(keys[k]), -1), right = Slope(k, FrameOf(keys[k]), 1);
            var through = (places[k + 1] - places[k - 1]) / MathF.Max(keys[k + 1].Time - keys[k - 1].Time, .02f);
            if (!Holding(k - 1).Any()) left = new(through.X, left.Y, through.Z);
            if (!Holding(k).Any()) right = new(through.X, right.Y, through.Z);
            sum = (left + right) / 2;
            speeds[k] = sum;
        }

        for (var k = 0; k < count - 1; k++)
        {
            if (keys[k].Carried == "") continue;
            int a = FrameOf(keys[k]), b = FrameOf(keys[k + 1]);
            if (b <= a) continue;
            float span = (b - a) * step;
            Vector3 restA = places[k] - Carried(k, a), restB = places[k + 1] - Carried(k, b);
            Vector3 slopeA = speeds[k]!.Value - Slope(k, a, 1), slopeB = speeds[k + 1]!.Value - Slope(k, b, -1);
            for (var f = a; f <= b; f++)
                hips[f] = Carried(k, f) + Curves.Between(restA, restB, slopeA, slopeB, span, (f - a) / (float)(b - a));
        }
        for (var f = FrameOf(keys[^1]); f < frames; f++) hips[f] = places[^1];
        for (var f = 0; f < FrameOf(keys[0]); f++) hips[f] = places[0];
    }

    /// In the air the middle of her weight falls as everything falls; only the time says how high she gets.
    void Fly(int start, int landing, Vector3?[] speeds)
    {
        int a = FrameOf(keys[start]), b = FrameOf(keys[landing]);
        Vector3 from = places[start] + Body.Middle(Stances[a]), to = places[landing] + Body.Middle(Stances[b]);
        float time = (b - a) / (float)Rate;
        var speed = (to - from) / time + new Vector3(0, Gravity * time / 2, 0);
        for (var f = a; f <= b; f++)
        {
            var t = (f - a) / (float)Rate;
            hips[f] = from + speed * t - new Vector3(0, Gravity * t * t / 2, 0) - Body.Middle(Stances[f]);
        }
        if (b - a < 3) return;
        speeds[start] = (hips[a + 2] - hips[a]) * Rate / 2;
        speeds[landing] = (hips[b] - hips[b - 2]) * Rate / 2;
    }

    // ---- Feet and hands on the floor

    void Stand()
    {
        for (var pass = 0; pass < 10; pass++) ComeCloser();
        for (var f = 0; f < frames; f++) { Stances[f].Hips = hips[f]; Stances[f].Settle(); }

        foreach (var limb in "LRlr") StandLimb(limb);
        Fall();
    }

    /// Limbs that reach for the floor or leave it have moved her weight: put it back on its curve.
    void Fall()
    {
        for (var k = 0; k < keys.Count - 1; k++)
        {
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            int a = FrameOf(keys[k]), b = FrameOf(keys[LandingAfter(k)]);
            Vector3 from = Body.Middle(Stances[a]), to = Body.Middle(Stances[b]);
            float time = (b - a) / (float)Rate;
            for (var f = a + 1; f < b; f++)
            {
                var t = (f - a) / (float)Rate;
                var wanted = Vector3.Lerp(from, to, t / time) + new Vector3(0, Gravity * t * (time - t) / 2, 0);
                Stances[f].Hips += wanted - Body.Middle(Stances[f]);
                Stances[f].Settle();
            }
        }
    }

    /// Where a limb is too short for its hold, the hips give way a little, softly.
    void ComeCloser()
    {
        var shift = new Vector3[frames];
        var under = new float[frames];
        foreach (var hold in holds)
            for (var f = hold.From; f <= hold.To; f++)
            {
                var stance = Stances[f];
                var (root, reach) = hold.IsFoot ? (Body.Thigh[hold.Side], LegReach) : (Body.Upper[hold.Side], ArmReach);
                var joint = hips[f] + stance.Places[root] - stance.Hips;
                var target = hold.IsFoot ? Ankle(hold, f, MathF.Max(Heel(hold, f), 0) + HeelSpare(hold, f)) : hold.Grips ? hold.Place - Grip(stance.World[Body.Hand[hold.Side]], hold.Side) : hold.Place + new Vector3(0, Body.Palm, 0);
                var way = target - joint;
                var lacking = way.Length() - reach;
                if (lacking > 0) shift[f] += Vector3.Normalize(way) * lacking;
            }
        for (var f = 0; f < frames; f++)
        {
            // Head and back stay above the floor.
            under[f] = MathF.Max(0, plan.Ground - (Body.LowestOfTrunk(Stances[f]) - Stances[f].Hips.Y + hips[f].Y));
        }
        for (var f = 0; f < frames; f++) shift[f].Y += under.AsSpan(Math.Max(f - 3, 0)..Math.Min(f + 4, frames)).ToArray().Max();
        var soft = new[] { 0, 1, 2 }.Select(axis => Curves.Blurred([.. shift.Select(v => v[axis])], .02f * Rate)).ToArray();
        var joins = Enumerable.Range(0, keys.Count).Where(Joins).Select(k => FrameOf(keys[k])).ToArray();
        for (var f = 0; f < frames; f++) hips[f] += new Vector3(soft[0][f], soft[1][f], soft[2][f]) * Curves.Ease(joins.Min(join => Math.Abs(join - f)) / (.1f * Rate));
    }

    static readonly float LegReach = (Skeleton.Bones[Body.Calf[0]].Place.Length() + Skeleton.Bones[Body.Foot[0]].Place.Length()) * .999f;
    static readonly float ArmReach = (Skeleton.Bones[Body.Forearm[0]].Place.Length() + Skeleton.Bones[Body.Hand[0]].Place.Length()) * .999f;

    /// Near the moment of leaving the floor the heel may rise by itself.
    float HeelSpare(Hold hold, int frame)
    {
        float leaving = Joins(hold.LastKey) ? 999 : hold.To - frame, since = Joins(hold.FirstKey) ? 999 : frame - hold.From;
        return 45 * Curves.Ease(1 - leaving / (.22f * Rate)) + 25 * Curves.Ease(1 - since / (.1f * Rate));
    }

    static Vector3 Ankle(Hold hold, int frame, float heel) =>
        hold.Place + new Vector3(0, Body.Sole, 0) - Vector3.Transform(Body.Ball, Facing(hold.Pointing[frame - hold.From], heel));

    void StandLimb(char limb)
    {
        var mine = holds.Where(hold => hold.Limb == limb).ToList();
        var isFoot = limb is 'L' or 'R';
        var side = limb is 'L' or 'l' ? 0 : 1;
        var end = isFoot ? Body.Foot[side] : Body.Hand[side];
        var offsets = new Vector3[frames];
        var turns = new Quaternion[frames];
        Array.Fill(turns, Quaternion.Identity);

        foreach (var hold in mine)
        {
            for (var f = hold.From; f <= hold.To; f++)
            {
                var stance = Stances[f];
                Vector3 target;
                Quaternion turn;
                if (isFoot)
                {
                    float heel = Heel(hold, f), most = MathF.Min(heel + HeelSpare(hold, f) + 8, 84);
                    var joint = stance.Places[Body.Thigh[side]];
                    while (heel < most && Vector3.Distance(Ankle(hold, f, heel), joint) > LegReach) heel += 1;
                    target = Ankle(hold, f, heel);
                    turn = Facing(hold.Pointing[f - hold.From], heel);
                }
                else if (hold.Grips)
                {
                    turn = stance.World[end];
                    target = hold.Place - Grip(turn, side);
                }
                else
                {
                    // The heel of the hand comes last and leaves first; the knuckles stay.
                    var flat = Palm(hold.Pointing[f - hold.From], side);
                    var loose = .8f * MathF.Max(Curves.Ease(1 - (hold.To - f) / (.1f * Rate)), Curves.Ease(1 - (f - hold.From) / (.04f * Rate)));
                    turn = Quaternion.Slerp(flat, stance.World[end], loose);
                    var ahead = knuckles * Body.Sign(side);
                    target = hold.Place + new Vector3(0, Body.Palm, 0) + Vector3.Transform(ahead, flat) - Vector3.Transform(ahead, turn);
                    target.Y = MathF.Max(target.Y, hold.Place.Y + Body.Palm);
                }
                offsets[f] = target - stance.Places[end];
                turns[f] = turn * Quaternion.Inverse(stance.World[end]);
            }
        }

        // Beside a hold the difference to the pose fades out, carried along by the body.
        var fade = (int)(.13f * Rate);
        var by = new Hold?[frames];
        foreach (var hold in mine) for (var f = hold.From; f <= hold.To; f++) by[f] = hold;
        foreach (var hold in mine)
            foreach (var (edge, way) in new[] { (hold.From, -1), (hold.To, 1) })
                for (var i = 1; i < fade; i++)
                {
                    var f = edge + i * way;
                    if (f < 0 || f >= frames || by[f] != null) break;
                    var weight = 1 - Curves.Ease(i / (float)fade);
                    var carry = Stances[f].World[Body.Pelvis] * Quaternion.Inverse(Stances[edge].World[Body.Pelvis]);
                    offsets[f] += Vector3.Transform(offsets[edge], carry) * weight;
                    turns[f] = Quaternion.Slerp(Quaternion.Identity, carry * turns[edge] * Quaternion.Inverse(carry), weight) * turns[f];
                }

        // A foot that only changes its place is lifted a little on the way.
        if (isFoot)
            foreach (var (a, b) in mine.Zip(mine.Skip(1)))
                for (var f = a.To + 1; f < b.From; f++)
                {
                    var u = (f - a.To) / (float)(b.From - a.To);
                    offsets[f].Y += MathF.Min(.03f, Vector3.Distance(a.Place, b.Place) * .35f) * 4 * u * (1 - u);
                }

        for (var f = 0; f < frames; f++)
        {
            var stance = Stances[f];
            var target = stance.Places[end] + offsets[f];
            var turn = turns[f] * stance.World[end];
            if (by[f] == null) target.Y += Clearance(target, turn, isFoot, f);
            if (by[f] == null && (target - stance.Places[end]).LengthSquared() < 1e-8f) continue;
            if (isFoot)
            {
                Body.Reach(stance, Body.Thigh[side], Body.Calf[side], end, target, turn, 0);
                if (by[f] is { } standing && Ease(stance, standing) is var heel and not 0)
                {
                    heel += float.RadiansToDegrees(2 * MathF.Asin(Math.Clamp((Quaternion.Inverse(Facing(standing.Pointing[f - standing.From])) * turn).X, -1, 1)));
                    Body.Reach(stance, Body.Thigh[side], Body.Calf[side], end, Ankle(standing, f, heel), Facing(standing.Pointing[f - standing.From], heel), 0);
                }
            }
            else
            {
                Body.Reach(stance, Body.Upper[side], Body.Forearm[side], end, target, turn, Body.Sign(side));
                stance.Settle();
                lifted[side] = 0;
                if (by[f] is { Grips: false }) LiftPalm(stance, target, turn, side);
                ShareRoll(stance, side);
                Bent(stance, end, new(Body.Sign(side), 0, 0), 96);
            }
            stance.Settle();
            if (by[f] == null && isFoot && Bent(stance, end, Vector3.UnitY, 84)) stance.Settle();
            if (by[f] != null && isFoot) FlattenToes(stance, side);
        }
    }

    /// How much the heel must rise or sink so that the ankle stays within what it can do.
    static float Ease(Stance stance, Hold hold)
    {
        var turn = stance.Turns[Body.Foot[hold.Side]];
        var bend = float.RadiansToDegrees(2 * MathF.Atan2(turn.X, turn.W));
        bend = MathF.IEEERemainder(bend, 360);
        return bend > 74 ? 74 - bend : bend < -48 ? -48 - bend : 0;
    }

    /// How far a free foot or hand has to rise so that it passes over the floor, or over the beam.
    float Clearance(Vector3 end, Quaternion turn, bool isFoot, int frame)
    {
        var lowest = end.Y - (isFoot ? .03f : .02f);
        lowest = MathF.Min(lowest, (end + Vector3.Transform(isFoot ? Body.Ball : default, turn)).Y - Body.Sole);
        var under = Under(frame);
        if (under is { Line: { } line, IsBar: false } && MathF.Abs(end.Z - line) < .075f && under.Height - lowest is > 0 and < .09f) return under.Height - lowest;
        return MathF.Max(plan.Ground - lowest, 0);
    }

    Support? Under(int frame)
    {
        var key = keys.FindLastIndex(key => FrameOf(key) <= frame);
        return key < 0 ? keys[0].On : keys[key].On;
    }

    /// Fingers flat on the floor, pointing the given way.
    static Quaternion Palm(Vector2 way, int side)
    {
        var along = new Vector3(way.X, 0, way.Y) * Body.Sign(side);
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-along.Z, along.X));
    }

    /// No wrist bends back further than this; then the heel of the hand rises and the fingers carry her.
    const float WristMost = 88;
    static readonly Vector3 knuckles = new(.068f, 0, .002f);

    void LiftPalm(Stance stance, Vector3 flat, Quaternion turn, int side)
    {
        var along = new Vector3(Body.Sign(side), 0, 0);
        var ahead = knuckles * along.X;
        for (var pass = 0; pass < 3; pass++)
        {
            var fingers = Vector3.Transform(along, stance.World[Body.Hand[side]]);
            var elbow = Vector3.Normalize(stance.Places[Body.Forearm[side]] - stance.Places[Body.Hand[side]]);
            var over = 180 - float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(fingers, elbow), -1, 1))) - WristMost;
            if (over <= .5f) return;
            lifted[side] += over;
            var tilted = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(-along.X * MathF.Min(lifted[side], 70)));
            var wrist = flat + Vector3.Transform(ahead, turn) - Vector3.Transform(ahead, tilted);
            Body.Reach(stance, Body.Upper[side], Body.Forearm[side], Body.Hand[side], wrist, tilted, Body.Sign(side));
            stance.Settle();
        }
    }

    readonly float[] lifted = new float[2];

    /// No joint bends further than it can, whatever the floor wants.
    static bool Bent(Stance stance, int bone, Vector3 along, float most)
    {
        var way = Vector3.Transform(along, stance.Turns[bone]);
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(way, along), -1, 1)));
        if (angle <= most) return false;
        stance.Turns[bone] = Quaternion.Slerp(Quaternion.Identity, Body.Shortest(way, along), 1 - most / angle) * stance.Turns[bone];
        return true;
    }

    /// The wrist alone can't turn far: the forearm takes the larger part.
    static void ShareRoll(Stance stance, int side)
    {
        var turn = stance.Turns[Body.Hand[side]];
        var roll = Quaternion.Normalize(new Quaternion(turn.X, 0, 0, turn.W));
        if (roll.W < 0) roll = -roll;
        var part = Quaternion.Slerp(Quaternion.Identity, roll, .6f);
        stance.Turns[Body.Forearm[side]] *= part;
        stance.Turns[Body.Hand[side]] = Quaternion.Inverse(part) * turn;
    }

    /// Toes lie flat when the heel is up.
    static void FlattenToes(Stance stance, int side)
    {
        var toe = Body.Toe[side];
        var ahead = Vector3.Transform(Vector3.UnitZ, stance.World[Body.Foot[side]]);
        var down = float.RadiansToDegrees(MathF.Asin(Math.Clamp(-ahead.Y, -1, 1)));
        stance.Turns[toe] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(-Math.Clamp(down, 0, 60)));
        stance.World[toe] = stance.World[Body.Foot[side]] * stance.Turns[toe];
    }
}

static class Directions
{
    public static Vector3 Up(this Quaternion turn) => Vector3.Transform(Vector3.UnitY, turn);
}
