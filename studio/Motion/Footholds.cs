namespace Studio.Motion;

/// <summary>A limb that stands on the floor for a while, and where.</summary>
sealed class Hold
{
    public required char Limb;
    public int FirstKey, LastKey, From, To;
    public Vector3 Place;

    /// <summary>Which way the foot or the fingers point, frame by frame.</summary>
    public required Vector2[] Pointing;
    public Support? On;
    public bool IsFoot => Limb is 'L' or 'R';
    public bool Grips => !IsFoot && On is { IsBar: true };
    public bool OnBar => IsFoot && On is { IsBar: true };
    public int Side => Limb is 'L' or 'l' ? 0 : 1;
}

// Where her feet and hands stand, and where that puts the hips.
partial class Mover
{
    void FindHolds()
    {
        foreach (var limb in "LRlr")
            for (var k = 0; k < keys.Count; k++)
            {
                if (!keys[k].Carried.Contains(limb)) continue;
                var last = k;
                while (last < keys.Count - 1 && keys[last].Carried.Contains(limb)) last++;
                var hold = new Hold { Limb = limb, FirstKey = k, LastKey = last, From = FrameOf(keys[k]) - Arriving(limb, k), To = FrameOf(keys[last]) - Leaving(limb, last), Pointing = [], On = keys[k].On };
                Point(hold);
                holds.Add(hold);
                k = last;
            }
    }

    /// <summary>How many frames before her weight comes over it a foot stands in a step, or it would slide to its place.</summary>
    int Arriving(char limb, int first) =>
        first > 0 && !Joins(first) && (limb == 'L' && Steps(first, Channel.LegLeft) || limb == 'R' && Steps(first, Channel.LegRight))
            ? (int)((keys[first].Time - keys[first - 1].Time) * .3f * Rate) : 0;

    /// <summary>How many frames earlier the toes behind her leave the floor in a step than her weight is over the other foot, or she would sink
    /// into her knees.</summary>
    int Leaving(char limb, int last) =>
        limb is 'L' or 'R' && keys[last].Carried == Swapped(limb) && keys[last - 1].Carried == limb.ToString() && !Joins(last) && !keys[last - 1].Pivots
            ? (int)(MathF.Min(.11f, (keys[last].Time - keys[last - 1].Time) * .45f) * Rate) : 0;

    static string Swapped(char foot) => foot == 'L' ? "R" : "L";

    /// <summary>Feet keep the way they point unless she pivots; fingers point ahead when she is upright, and to where her back faces when
    /// she is upside down.</summary>
    void Point(Hold hold)
    {
        var ways = new Vector2[hold.To - hold.From + 1];
        Vector2 sum = default;
        for (var i = 0; i < ways.Length; i++)
        {
            var stance = Stances[hold.From + i];
            var way = hold.IsFoot
                ? Vector3.Transform(Vector3.UnitZ, stance.World[Body.Calf[hold.Side]])
                : Vector3.Cross(Vector3.Transform(Vector3.UnitX, stance.World[Body.Chest]), Vector3.UnitY);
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

    /// <summary>From the hips to the point of the floor on which the limb of this pose would stand.</summary>
    Vector3 Below(Hold hold, int frame)
    {
        var stance = Stances[frame];
        if (hold.Grips) return stance.Places[Body.Hand[hold.Side]] + Grip(stance.World[Body.Hand[hold.Side]], hold.Side) - stance.Hips;
        if (!hold.IsFoot) return stance.Places[Body.Hand[hold.Side]] - new Vector3(0, Body.Palm, 0) - stance.Hips;
        var pointing = hold.Pointing[Math.Clamp(frame - hold.From, 0, hold.Pointing.Length - 1)];
        return stance.Places[Body.Foot[hold.Side]] + Vector3.Transform(Body.Ball, Facing(pointing, Heel(hold, frame))) - new Vector3(0, Body.Sole, 0) - stance.Hips;
    }

    /// <summary>From the wrist to the middle of a bar in her hand.</summary>
    static Vector3 Grip(Quaternion hand, int side) => Vector3.Transform(new Vector3(Body.Sign(side) * .056f, -.02f, 0) * Body.Carrying, hand);

    IEnumerable<Hold> Holding(int key) => holds.Where(hold => hold.FirstKey <= key && hold.LastKey > key);

    /// <summary>Hips and footholds of all keys at once, so that steps, flights and the wanted end agree as well as they can.</summary>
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
                Equation([(count + h, 1), (k, -1)], Flat(Below(holds[h], FrameOf(keys[k]))), (Joins(k) ? 400 : k == holds[h].LastKey ? .6 : 1) * (holds[h].IsFoot ? 1 : 3));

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
            right[count + h, 1] += 60 * (line + Aside(holds[h]));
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
        for (var h = 0; h < holds.Count; h++) holds[h].Place = new((float)solved[count + h, 0], (holds[h].On?.Height ?? plan.Ground) + (holds[h].OnBar ? BarsHalf : 0), (float)solved[count + h, 1]);

        for (var k = 0; k < count - 1; k++)
        {
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            var landing = LandingAfter(k);
            float wanted = keys[(k + 1)..(landing + 1)].Sum(key => key.Way ?? 0), flown = Flat(places[landing] - places[k]).Length();
            if (MathF.Abs(flown - wanted) > .35f + wanted * .35f) Complaints.Add($"{keys[k].Time:0.00} {keys[k].PoseName}: flies {flown:0.00} m, not {wanted:0.00}");
        }
        var turned = keys[^1].Pose[Channel.Heading] + keys[^1].Pose[Channel.Spin] - keys[0].Pose[Channel.Heading];
        if (plan.EndTurn is { } wantedTurn && MathF.Abs(MathF.IEEERemainder(turned - wantedTurn, 360)) > .1f) Complaints.Add($"ends turned by {turned:0}, not {wantedTurn:0}");
        foreach (var hold in holds.Where(hold => hold.On is { Line: not null, IsBar: false } && MathF.Abs(hold.Place.X) > BeamEnd))
            Complaints.Add($"{keys[hold.FirstKey].Time:0.00} {keys[hold.FirstKey].PoseName}: {hold.Limb} stands beyond the beam's end ({hold.Place.X:0.00})");
        foreach (var hold in holds)
            for (var k = hold.FirstKey; k <= hold.LastKey; k++)
            {
                var off = Flat(places[k] + Below(hold, FrameOf(keys[k])) - hold.Place);
                if (hold.On?.Line != null) off.Y *= .3f;
                if (off.Length() > .12f) Complaints.Add($"{keys[k].Time:0.00} {keys[k].PoseName}: {hold.Limb} is {off.Length() * 100:0} cm from where it stands ({off.X * 100:0}, {off.Y * 100:0})");
            }
    }

    /// <summary>Hands close round a bar's middle, feet stand on top of it.</summary>
    const float BarsHalf = .03f;

    /// <summary>From the beam's middle.</summary>
    public const float BeamEnd = 2.5f;

    /// <summary>How far a hand stands beside the middle of a beam: when she moves along it they lie side by side.</summary>
    float Aside(Hold hold) => hold.IsFoot || hold.On is not { IsBar: false } ? 0
        : Body.Sign(hold.Side) * .036f * Vector3.Transform(Vector3.UnitX, Stances[hold.From].World[Body.Chest]).Z;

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
}
