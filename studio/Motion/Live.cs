/*
 * Adds breathing, arm swing and slow swaying to a clip's channel curves, and works out when its
 * eyes blink. Mover's constructor calls Breathe after softening the curves and before taking
 * stances from them, and Breathe changes those curves in place. Blinks changes nothing in the
 * mover and returns a row of weights. Both roll dice seeded from the clip's name, so the same plan
 * gives the same result on each run.
 */
namespace Studio.Motion;

/// <summary>What a body does even when it does nothing: breathing, swaying, blinking.</summary>
static class Live
{
    /// <summary>Ends as it began, so that clips can follow each other.</summary>
    public static void Breathe(Mover mover, float[][] x, int frames, int first)
    {
        var length = mover.Frames - 1;
        var phase = new float[frames];
        for (var f = 1; f < frames; f++) phase[f] = phase[f - 1] + float.Lerp(1 / 3.2f, 1 / .8f, Math.Clamp(x[Channel.Pant][f], 0, 1)) / Mover.Rate;
        // Breaths are stretched to a whole number, at least one, so the sine is back at zero on
        // the last frame. Five seconds without panting hold 5 / 3.2 = 1.56 breaths: whole becomes
        // 2 and scale 1.28.
        float begin = phase[first], whole = MathF.Max(1, MathF.Round(phase[first + length] - begin)), scale = whole / MathF.Max(phase[first + length] - begin, .01f);
        var dice = new Random(Seed(mover.Plan.Name));
        var sways = new (int Channel, float Size)[]
        {
            (Channel.Side, 1.1f), (Channel.Twist, 1.4f), (Channel.Tilt, 2), (Channel.Turn, 3), (Channel.Nod, 1.6f),
            (Channel.ArmLeft, 2.4f), (Channel.ArmRight, 2.4f), (Channel.ArmLeft + Channel.Elbow, 2), (Channel.ArmRight + Channel.Elbow, 2),
            (Channel.ArmLeft + Channel.Wrist, 3), (Channel.ArmRight + Channel.Wrist, 3),
        };
        // Turns are whole, so each wave ends on the phase it began with: 5 s gives .8, 1.6, 2.4
        // and 3.2, rounded to 1, 2, 2 and 3.
        var waves = sways.Select(sway => Enumerable.Range(1, 4).Select(i => (Turns: Math.Max(1, (int)MathF.Round(mover.Plan.Length * .16f * i)), Phase: dice.NextSingle() * MathF.Tau, Size: sway.Size / MathF.Sqrt(i) / 1.6f)).ToArray()).ToArray();

        // Hanging arms are never quite still, not even where one clip hands over to the next: there they pass their middle.
        var seated = mover.Plan.Still || mover.Plan.Keys.Exists(key => key.Carried.Contains('c'));
        var swings = MathF.Max(1, MathF.Round(mover.Plan.Length * .34f));

        for (var f = 0; f < frames; f++)
        {
            var at = (f - first) / (float)length;
            var round = mover.Plan.Loop ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1);
            // The waves start at random phases, so they fade out within half a second of either
            // end; otherwise one clip would not meet the next.
            var awake = mover.Plan.Still ? 0 : Curves.Ease(MathF.Min(round, 1 - round) * length / Mover.Rate / .5f) * Math.Clamp(x[Channel.Lag][f], 0, 1);
            var breath = MathF.Sin((phase[f] - begin) * scale * MathF.Tau) * (1 + 1.4f * x[Channel.Pant][f]) * Math.Clamp(x[Channel.Lag][f], .1f, 1);
            x[Channel.Bend][f] -= breath * 1.5f;
            x[Channel.Shrug][f] += breath * .16f;
            x[Channel.Nod][f] += breath * .5f;
            x[Channel.ArmLeft][f] += breath * .7f;
            x[Channel.ArmRight][f] += breath * .7f;
            if (!seated)
            {
                var free = Math.Clamp(x[Channel.Lag][f], 0, 1);
                x[Channel.ArmLeft][f] += 5.4f * free * MathF.Sin(round * swings * MathF.Tau);
                x[Channel.ArmRight][f] += 3.6f * free * MathF.Sin(round * swings * 2 * MathF.Tau);
            }
            for (var i = 0; i < sways.Length; i++)
                foreach (var (turns, start, size) in waves[i])
                    x[sways[i].Channel][f] += size * awake * MathF.Sin(round * turns * MathF.Tau + start);
        }
    }

    /// <summary>0 open, 1 shut: every few seconds, sometimes twice, but never in the air or at the best moment.</summary>
    public static float[] Blinks(Mover mover, int count, int every)
    {
        var shut = new float[count];
        if (mover.Plan.Still) return shut;
        var dice = new Random(Seed(mover.Plan.Name) ^ 77);
        var best = mover.Plan.Keys.Find(key => key.Highlight)?.Time ?? -9;
        // Rules out .5 s before the highlight to 1.4 s after it, and flight between .1 s before t
        // and .25 s after. Without a highlight best is -9, far from any t.
        bool Busy(float t) => t > best - .5f && t < best + 1.4f || Enumerable.Range(-2, 8).Any(i => mover.Flying((int)((t + i * .05f) * Mover.Rate)));
        for (var t = .7f + dice.NextSingle(); t < mover.Plan.Length - .5f; t += 1.9f + dice.NextSingle() * 2.2f)
        {
            while (Busy(t)) t += .1f;
            if (t > mover.Plan.Length - .5f) break;
            var twice = dice.NextSingle() < .2f;
            for (var f = 0; f < count; f++)
            {
                var since = f * every / (float)Mover.Rate - t;
                if (twice && since > .26f) since -= .26f;
                // Lids close in the .07 s before t, stay shut for .03 s and are open .16 s after
                // it. Max keeps the more closed value where blinks overlap.
                shut[f] = MathF.Max(shut[f], since < 0 ? Curves.Ease(1 + since / .07f) : Curves.Ease(1 - (since - .03f) / .13f));
            }
        }
        return shut;
    }

    /// <summary>
    /// .NET's own string hash changes from run to run, this sum doesn't. Overflow wraps, and the
    /// mask clears the sign bit.
    /// </summary>
    public static int Seed(string name) => name.Aggregate(17, (sum, c) => unchecked(sum * 31 + c)) & 0x7fffffff;
}
