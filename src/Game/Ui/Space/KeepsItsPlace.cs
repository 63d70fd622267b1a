namespace Game;

/// <summary>Stays where it is though she may be behind it, for a finger is to find it there. The eye that looks at her moves over instead.</summary>
public sealed class KeepsItsPlace : Component
{
    /// <summary>In units of the interface: what is left free beside her, and how far she goes at most.</summary>
    const float Air = 24, Far = 260;

    /// <summary>The room that she needs: as wide as her face, and so many faces high.</summary>
    const float FacesHigh = 6;

    /// <summary>How quickly she gives way, and comes back.</summary>
    const float GivesWay = 8, ComesBack = 3;

    /// <summary>Frames from one look to the next. Nobody moves so fast that looking more often would show.</summary>
    const int Rests = 3;

    static readonly List<KeepsItsPlace> all = [];

    /// <summary>Ways to the side, from and to, that would put her behind one of these things.</summary>
    static readonly List<(float From, float To)> taken = [];
    static float wanted;

    /// <summary>For a thing that grows: how many times its size it will reach. It is counted as that large from the beginning.</summary>
    public float Swells;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// <summary>The eye calls this once a frame. `way` is how far to the right of her usual place it shows her, in units of the interface.</summary>
    public static void Give(ref float way)
    {
        if (all.Count == 0) wanted = 0;
        else if (Clock.Frame % Rests == 0) wanted = Wanted(way);
        way += (wanted - way) * (1 - MathF.Exp(-(all.Count == 0 ? ComesBack : GivesWay) * Clock.Delta));
    }

    /// <summary>How far to the right she should be seen: the shortest way into the open. Without one she stays.</summary>
    static float Wanted(float now)
    {
        if (all[0].Object.GetAbove<Canvas>() is not { } canvas || HerFace.On(canvas) is not { Empty: false } face) return 0;
        var usual = face.Center.X - now;
        var half = face.Size.X / 2 + Air;
        taken.Clear();
        foreach (var thing in all)
        {
            var box = thing.Place(canvas);
            if (!box.Empty && box.Max.Y > face.Max.Y - FacesHigh * face.Size.Y && box.Min.Y < face.Max.Y) taken.Add((box.Min.X - half - usual, box.Max.X + half - usual));
        }
        if (IsFree(0)) return 0;

        var (best, least) = (now, float.PositiveInfinity);
        foreach (var (from, to) in taken)
            foreach (var way in (ReadOnlySpan<float>)[from, to])
            {
                // To the side where she is already it is shorter.
                var cost = MathF.Abs(way) + MathF.Abs(way - now);
                if (cost < least && MathF.Abs(way) <= Far && IsFree(way)) (best, least) = (way, cost);
            }
        return best;
    }

    static bool IsFree(float way)
    {
        foreach (var (from, to) in taken)
            if (way > from + 0.01f && way < to - 0.01f) return false;
        return true;
    }

    Box Place(Canvas canvas)
    {
        var box = canvas.BoundsOf(Object.Rectangle!);
        var half = Object.Rectangle!.Size * Swells / 2;
        return Swells > 0 ? new(box.Center - half, box.Center + half) : box;
    }
}
