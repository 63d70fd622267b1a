using System.Globalization;
using Engine;

namespace Studio.Motion;

/// <summary>What one would hear of a movement, and when: the game looks it up while she moves.</summary>
public static class Noises
{
    /// <summary>Metres a second: so fast she comes down when it is no step any more, and when the whole mat answers.</summary>
    const float Lands = 1.5f, LandsHard = 2.6f;

    /// <summary>A limb that has hardly left its place makes no sound.</summary>
    const float Lifted = .035f;

    /// <summary>What happens within this time is one sound; what is in the air for longer makes a wind.</summary>
    const float AtOnce = .1f, Flies = .26f;

    /// <summary>A bar creaks where it gives way most, but not without end: metres and seconds.</summary>
    const float Creaks = .005f, CreaksFor = .3f;

    /// <summary>Metres a second at which she sits down with a thud, and metres by which she gives way then.</summary>
    const float Thuds = .8f, Seated = .02f;

    /// <summary>Metres between her wrists when her palms meet, and when they come from far enough.</summary>
    const float Together = .14f, Apart = .2f;

    /// <summary>Lines "clip,what,seconds seconds ...".</summary>
    public static string Table(IEnumerable<Mover> movers) => string.Concat(
        from mover in movers.OrderBy(mover => mover.Plan.Name, StringComparer.Ordinal)
        from kind in Of(mover).GroupBy(noise => noise.What, noise => noise.At).OrderBy(kind => kind.Key, StringComparer.Ordinal)
        select $"{mover.Plan.Name},{kind.Key},{string.Join(' ', Apiece(kind).Select(at => at.ToString("0.00", CultureInfo.InvariantCulture)))}\n");

    static IEnumerable<float> Apiece(IEnumerable<float> times)
    {
        var last = -1f;
        foreach (var time in times.Order())
        {
            if (time - last < AtOnce) continue;
            yield return last = time;
        }
    }

    static IEnumerable<(string What, float At)> Of(Mover mover) =>
        [.. mover.Arrivals().Where(one => one.Lifted > Lifted).Select(one => (Arriving(mover, one), Seconds(one.Frame))), .. Thudding(mover), .. Flights(mover), .. Creaking(mover), .. Clapping(mover)];

    static float Seconds(int frame) => frame / (float)Mover.Rate;

    static string Arriving(Mover mover, Arrival one)
    {
        if (one.Limb is 'l' or 'r') return one.On?.Name ?? "hand";
        if (one.On?.Name == "board") return "board";
        return Falling(mover, one.Frame) switch { > LandsHard => "drop", > Lands => "land", _ => "step" };
    }

    static float Falling(Mover mover, int frame)
    {
        const int before = 6;
        return (mover[Math.Max(frame - before, 0)].Hips.Y - mover[frame].Hips.Y) * Mover.Rate / before;
    }

    static IEnumerable<(string, float)> Thudding(Mover mover)
    {
        var keys = mover.Plan.Keys;
        for (var k = 1; k < keys.Count; k++)
        {
            if (!keys[k].Carried.Contains('b') || keys[k - 1].Carried.Contains('b') || keys[k].Time >= mover.Plan.Length) continue;
            var frame = Math.Max((int)(keys[k].Time * Mover.Rate), 0);
            var down = mover[frame].Hips.Y + Seated;
            while (frame > 0 && mover[frame - 1].Hips.Y < down) frame--;
            if (Falling(mover, frame) > Thuds) yield return ("thud", Seconds(frame));
        }
    }

    static IEnumerable<(string, float)> Flights(Mover mover)
    {
        for (int from = 0, to; from < mover.Frames; from = to + 1)
        {
            for (to = from; to < mover.Frames && mover.Flying(to); to++) { }
            if (from == 0 || to - from < Flies * Mover.Rate) continue;
            var turned = mover.Value(Channel.Somersault, Math.Min(to, mover.Frames - 1)) - mover.Value(Channel.Somersault, from);
            yield return (MathF.Abs(turned) > 150 ? "salto" : "leap", Seconds(from));
        }
    }

    /// <summary>The creaks of a bar or a beam. One hears it where one sees it bend.</summary>
    static IEnumerable<(string, float)> Creaking(Mover mover)
    {
        if (!mover.Plan.Keys.Exists(key => key.On is { IsBar: true })) yield break;
        const int near = (int)(CreaksFor * Clip.FramesPerSecond);
        foreach (var bar in Props.Bending(mover).Tracks)
        {
            var bent = Array.ConvertAll(bar.Places, place => place.Length());
            for (var i = 0; i < bent.Length; i++)
                if (bent[i] > Creaks && bent[i] >= bent[Math.Max(i - near, 0)..Math.Min(i + near + 1, bent.Length)].Max()) yield return ("creak", i / (float)Clip.FramesPerSecond);
        }
    }

    /// <summary>Whether she is on the way into the pose of a clap. In a turn, on her heart or folded, hands meet without a sound.</summary>
    static bool Claps(Mover mover, int frame) => mover.Plan.Keys.Find(key => key.Time >= Seconds(frame))?.PoseName == "clapC";

    static IEnumerable<(string, float)> Clapping(Mover mover)
    {
        var apart = false;
        for (var f = 0; f < mover.Frames; f++)
        {
            var far = Vector3.Distance(mover[f].Places[Body.Hand[0]], mover[f].Places[Body.Hand[1]]);
            if (apart && far < Together && Claps(mover, f)) yield return ("clap", Seconds(f));
            apart = far > Apart || apart && far >= Together;
        }
    }
}

/// <summary>A foot or a hand comes down, and how far it has been away.</summary>
public readonly record struct Arrival(char Limb, Support? On, int Frame, float Lifted);

partial class Mover
{
    /// <summary>A limb touches before it takes her weight: so low and so near it is then, in metres, and so much earlier at most, in
    /// seconds.</summary>
    const float Low = .015f, Near = .06f, Early = .2f;

    public IEnumerable<Arrival> Arrivals()
    {
        foreach (var hold in holds)
        {
            if (hold.FirstKey == 0) continue;
            var joint = (hold.IsFoot ? Body.Toe : Body.Hand)[hold.Side];
            var place = Stances[hold.From].Places[joint];
            var left = holds.Where(other => other.Limb == hold.Limb && other.To < hold.From).Select(other => other.To).DefaultIfEmpty(0).Max();
            var frame = hold.From;
            while (frame > Math.Max(left, hold.From - Early * Rate) && Stances[frame - 1].Places[joint] - place is var off && off.Y < Low && off.Length() < Near) frame--;
            if (frame > first && frame < first + Frames)
                yield return new(hold.Limb, hold.On, frame - first, Stances[left..hold.From].Max(stance => Vector3.Distance(stance.Places[joint], place)));
        }
    }
}
