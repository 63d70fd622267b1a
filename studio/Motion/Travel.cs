namespace Studio.Motion;

// The way of the hips: carried by whatever stands, and flying in between.
partial class Mover
{
    /// <summary>Where the limbs that stand would have the hips; heights come from the lowest point while she lies or slides.</summary>
    Vector3 Carried(int interval, int frame)
    {
        Vector3 sum = default;
        float? byFeet = null, byHands = null;
        var count = 0;
        foreach (var hold in Holding(interval))
        {
            var at = hold.Place - Below(hold, frame);
            var weight = hold.IsFoot ? 1 : HandsWeigh;
            sum += at * weight;
            count += weight;
            ref var wish = ref hold.IsFoot ? ref byFeet : ref byHands;
            wish = wish is { } other ? MathF.Min(other, at.Y) + (hold.IsFoot ? .3f : .8f) * MathF.Abs(other - at.Y) : at.Y;
        }
        var (by, on) = (keys[interval].Carried, keys[interval].On);
        float? rests = by.Contains('c') ? plan.Ground + plan.Seat + sitting[frame] : !by.Contains('b') ? null : on?.Line != null ? on.Height + straddling[frame] : plan.Ground + lying[frame];
        if (count == 0) return new(0, rests ?? 0, 0);
        var height = rests ?? (byFeet is { } feet && byHands is { } hands ? float.Lerp(feet, hands, .92f) : byFeet ?? byHands ?? 0);
        return new(sum.X / count, height, sum.Z / count);
    }

    /// <summary>Her hips follow the hands; legs give way more easily.</summary>
    const int HandsWeigh = 12;

    /// <summary>A short touch of the hands throws her on, it doesn't slow her down.</summary>
    bool Blocks(int interval)
    {
        var carrying = Holding(interval).ToArray();
        return carrying.Length > 0 && carrying.All(hold => !hold.IsFoot && !hold.Grips && hold.To - hold.From < .3f * Rate);
    }

    void Travel()
    {
        lying = Curves.Blurred([.. Stances.Select(stance => -Body.Lowest(stance))], .025f * Rate);
        sitting = Curves.Blurred([.. Stances.Select(stance => -Body.Underside(stance))], .025f * Rate);
        straddling = Curves.Blurred([.. Stances.Select(stance => -Body.LowestOverBeam(stance))], .025f * Rate);

        // Heights of the keys: from what carries her there, or carried her until then.
        var count = keys.Count;
        for (var k = 0; k < count; k++)
        {
            var f = FrameOf(keys[k]);
            var heights = new List<float>();
            if (k < count - 1 && keys[k].Carried != "") heights.Add(Carried(k, f).Y);
            if (k > 0 && keys[k - 1].Carried != "") heights.Add(Carried(k - 1, f).Y);
            // Where one limb takes over from another her hips are as high as either wishes.
            places[k].Y = heights.Count == 0 ? 0 : k > 0 && keys[k - 1].Carried != keys[k].Carried ? heights.Max() : heights.Average();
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
            if (k == 0 || k == count - 1) { speeds[k] = default(Vector3); continue; }
            Vector3 left = Slope(k - 1, FrameOf(keys[k]), -1), right = Slope(k, FrameOf(keys[k]), 1);
            var through = (places[k + 1] - places[k - 1]) / MathF.Max(keys[k + 1].Time - keys[k - 1].Time, .02f);
            if (!Holding(k - 1).Any()) left = new(through.X, left.Y, through.Z);
            if (!Holding(k).Any()) right = new(through.X, right.Y, through.Z);
            speeds[k] = (left + right) / 2;
        }

        for (var k = 0; k < count - 1; k++)
        {
            if (keys[k].Carried == "") continue;
            int a = FrameOf(keys[k]), b = FrameOf(keys[k + 1]);
            if (b <= a) continue;
            float span = (b - a) * step;
            Vector3 restA = places[k] - Carried(k, a), restB = places[k + 1] - Carried(k, b);
            Vector3 slopeA = speeds[k]!.Value - Slope(k, a, 1), slopeB = speeds[k + 1]!.Value - Slope(k, b, -1);
            if (Blocks(k)) (slopeA, slopeB) = (slopeA * .2f, slopeB * .2f);
            // A bar is caught with straight arms.
            else if (k > 0 && keys[k - 1].Carried == "" && keys[k].On is { IsBar: true }) slopeA *= .2f;
            for (var f = a; f <= b; f++)
                hips[f] = Carried(k, f) + Curves.Between(restA, restB, slopeA, slopeB, span, (f - a) / (float)(b - a));
        }
        for (var f = FrameOf(keys[^1]); f < frames; f++) hips[f] = places[^1];
        for (var f = 0; f < FrameOf(keys[0]); f++) hips[f] = places[0];
    }

    /// <summary>In the air the middle of her weight falls as everything falls; only the time says how high she gets.</summary>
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
}
