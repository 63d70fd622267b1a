namespace Studio.Motion;

/// <summary>Finds where a film is cut: when she begins to act or comes to rest, round the flight that everybody waits for, and before a
/// picture gets long.</summary>
sealed class Cutting
{
    const float OnTheFloor = .8f, OnTheBeam = .45f, AfterChange = .12f, BeforeTakeOff = .22f, AfterTouchdown = .42f, Shortest = 1.1f, Longest = 4.4f, SwingLasts = 2.9f;
    const float LooksAway = 70, AwayFor = .33f, LastLook = 1.6f, Off = .13f, Highest = .25f;
    const int Rate = Mover.Rate;

    readonly Film film;
    readonly float[] busy;

    /// <summary>How much must happen before she counts as acting; less on the beam, where everything is slower.</summary>
    readonly float actsFrom;

    public List<(float At, Shot Shot)> Shots { get; } = [];

    public Cutting(Film film)
    {
        this.film = film;
        actsFrom = OnTheWood ? OnTheBeam : OnTheFloor;
        busy = Busy();
        if (film.OnBars)
        {
            CutSwings();
            return;
        }
        var flight = Flight();
        var cuts = new List<(int At, bool Acts, bool Flies)>();
        void Phase(int from, int to)
        {
            if (to - from < Shortest * Rate * .6f) return;
            // She may still be coming to rest.
            var acts = busy[Math.Min(from + Rate / 2, to - 1)] > actsFrom;
            cuts.Add((from, acts, false));
            for (var f = from + Rate / 2; f < to; f++)
            {
                if (busy[f] > actsFrom == acts) continue;
                acts = !acts;
                var at = f + (int)(AfterChange * Rate);
                if (at - cuts[^1].At < Shortest * Rate) cuts[^1] = (cuts[^1].At, acts, false);
                else if (to - at >= Shortest * Rate) cuts.Add((at, acts, false));
            }
        }

        if (flight is var (off, down))
        {
            Phase(0, off);
            cuts.Add((cuts.Count == 0 ? 0 : off, true, true));
            Phase(down, film.Frames);
        }
        else Phase(0, film.Frames);
        Divide(cuts);
        EndOnHerFace(cuts);
        WaitForHerFace(cuts);
        Choose(cuts);
    }

    /// <summary>Cuts every few seconds while she swings without a rest, at the moments when she is fastest.</summary>
    void CutSwings()
    {
        string[] turns = ["swing", "under", "over bars"];
        var turn = Live.Seed(film.Plan.Name) % turns.Length;
        for (int at = 0, near = (int)(.6f * Rate); ; turn++)
        {
            Shots.Add((at / (float)Rate, Shot.All[turns[turn % turns.Length]]));
            var next = at + (int)(SwingLasts * Rate);
            if (next + Shortest * Rate + near > film.Frames) return;
            at = Enumerable.Range(next - near, near * 2).MaxBy(f => busy[f]);
        }
    }

    /// <summary>How much happens: metres a second, changes of height, and everything upside down or in the air.</summary>
    float[] Busy()
    {
        var now = new float[film.Frames];
        for (var f = 0; f < now.Length; f++)
        {
            var stance = film.At(f);
            var speed = (film.At(f + 6).Hips - film.At(f - 6).Hips) * Rate / 12;
            var rise = MathF.Abs(film.At(f + 12).Hips.Y - film.At(f - 12).Hips.Y);
            var upset = Lowest(stance) > Off || stance.Places[Body.Head].Y < stance.Hips.Y;
            now[f] = new Vector2(speed.X, speed.Z).Length() + 5 * rise + (upset ? 2 : 0);
        }
        return Curves.Blurred(now, .16f * Rate);
    }

    bool OnTheWood => film.Ground > .5f;

    float Lowest(Stance stance) => Body.Hand.Concat(Body.Foot).Concat(Body.Toe).Min(joint => stance.Places[joint].Y) - film.Ground;

    /// <summary>The highest flight near her best moment, from shortly before it to shortly after; none when she stays on the ground.</summary>
    (int, int)? Flight()
    {
        if (film.Plan.Keys.FirstOrDefault(key => key.Highlight) is not { } best) return null;
        int from = Math.Max((int)((best.Time - 1.2f) * Rate), 0), to = Math.Min((int)((best.Time + .3f) * Rate), film.Frames - 1);
        var top = Enumerable.Range(from, to - from + 1).MaxBy(f => film.At(f).Hips.Y);
        if (Lowest(film.At(top)) < Highest) return null;
        int off = top, down = top;
        while (off > 0 && Lowest(film.At(off)) > Off) off--;
        while (down < film.Frames - 1 && Lowest(film.At(down)) > Off) down++;
        off = Math.Max(off - (int)(BeforeTakeOff * Rate), 0);
        return (off, Math.Max(down + (int)(AfterTouchdown * Rate), off + (int)(Shortest * Rate)));
    }

    /// <summary>Cuts long pictures in two where she is busiest near the middle, and begins a new one where she has turned her face away.</summary>
    void Divide(List<(int At, bool Acts, bool Flies)> cuts)
    {
        for (var i = 0; i < cuts.Count; i++)
        {
            var (from, acts, flies) = cuts[i];
            var to = i + 1 < cuts.Count ? cuts[i + 1].At : film.Frames;
            if (!acts && TurnedAway(from, to) is { } away)
            {
                cuts.Insert(i + 1, (away, false, false));
                continue;
            }
            if (flies || to - from <= Longest * Rate) continue;
            int middle = (from + to) / 2, near = (to - from) / 6;
            cuts.Insert(i + 1, (Enumerable.Range(middle - near, near * 2).MaxBy(f => busy[f]), acts, false));
            i--;
        }
    }

    /// <summary>Whatever she has done, at last one wants to see how she likes it.</summary>
    void EndOnHerFace(List<(int At, bool Acts, bool Flies)> cuts)
    {
        if (!cuts[^1].Acts) return;
        var last = film.Frames - (int)(LastLook * Rate);
        if (!cuts[^1].Flies && last - cuts[^1].At < Shortest * Rate) cuts[^1] = (cuts[^1].At, false, false);
        else if (last > cuts[^1].At) cuts.Add((last, false, false));
    }

    /// <summary>A picture of her face begins when she has turned it there.</summary>
    void WaitForHerFace(List<(int At, bool Acts, bool Flies)> cuts)
    {
        for (var i = 1; i < cuts.Count; i++)
        {
            var (at, acts, flies) = cuts[i];
            var to = i + 1 < cuts.Count ? cuts[i + 1].At : film.Frames;
            if (acts || flies || film.Facing((at + to) / 2, to - 1) is not { } facing) continue;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(facing));
            while (to - at > Shortest * Rate && Vector2.Dot(film.Face(at), new(sin, cos)) < .4f) at++;
            cuts[i] = (at, acts, flies);
        }
    }

    int? TurnedAway(int from, int to)
    {
        if (film.Facing(from, Math.Min(from + Rate, to - 1)) is not { } facing) return null;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(facing));
        var since = 0;
        for (var f = from; f < to - Shortest * Rate; f++)
        {
            var away = Vector2.Dot(film.Face(f), new(sin, cos)) < MathF.Cos(float.DegreesToRadians(LooksAway));
            since = away ? since + 1 : 0;
            if (since > AwayFor * Rate && f - from > Shortest * Rate) return f;
        }
        return null;
    }

    void Choose(List<(int At, bool Acts, bool Flies)> cuts)
    {
        string[] resting = ["face", "waist"], acting = ["beside", "before", "high"];
        int rests = 0, acts = 0;
        for (var i = 0; i < cuts.Count; i++)
        {
            var to = i + 1 < cuts.Count ? cuts[i + 1].At : film.Frames;
            var name = cuts[i].Flies ? "flight"
                : i > 0 && cuts[i - 1].Flies && !cuts[i].Acts ? "landed"
                : cuts[i].Acts ? acting[acts++ % acting.Length]
                : Poses(cuts[i].At, to - 1) ? "whole"
                : Hidden(cuts[i].At, to - 1) && i + 1 < cuts.Count ? "away"
                // On the beam she may go on with a turn before the same camera.
                : OnTheWood && i + 1 == cuts.Count ? "waist" : resting[rests++ % resting.Length];
            Shots.Add((cuts[i].At / (float)Rate, Shot.All[name]));
        }
    }

    /// <summary>Whether she holds a leg high, sits or lies for a good part of the time: that is to be seen as a whole.</summary>
    bool Poses(int from, int to)
    {
        var held = 0;
        for (var f = from; f <= to; f++)
        {
            var stance = film.At(f);
            if (stance.Hips.Y - film.Ground < .5f || Body.Foot.Max(foot => stance.Places[foot].Y) - film.Ground > .55f) held++;
        }
        return held > (to - from) * .3f;
    }

    /// <summary>From the side where the cameras are her face can't be seen.</summary>
    bool Hidden(int from, int to)
    {
        if (film.Side == default || film.Facing(from, to) is not { } facing) return false;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(facing));
        return Vector2.Dot(new(sin, cos), film.Side) < -.45f;
    }
}
