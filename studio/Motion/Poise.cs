/*
 * Keeps held poses from freezing, in two separate passes over the keys of a movement. GrowOn
 * rewrites the poses of the keys themselves, while KeepBalance adds small swings, frame by frame,
 * to what the curves in x already hold. Both leave short holds alone.
 */
namespace Studio.Motion;

// Poses that are held go on living: they grow, and whoever stands on one foot keeps her balance.
partial class Mover
{
    /// <summary>A held pose goes a little further the way it came.</summary>
    void GrowOn()
    {
        for (var k = 2; k < keys.Count; k++)
        {
            Key came = keys[k - 2], taken = keys[k - 1], held = keys[k];
            if (held.PoseName != taken.PoseName || held.Time - taken.Time < .25f || Joins(k) || plan.Still || held.On is { IsBar: true }) continue;
            var pose = held.Pose = (float[])held.Pose.Clone();
            // Adds seven hundredths of the change that led into the pose, up to a cap: an arm that
            // rose 40 degrees gains 2.8, one that rose 120 gets 6 instead of 8.4.
            void On(int channel, float most) => pose[channel] += Math.Clamp((taken.Pose[channel] - came.Pose[channel]) * .07f, -most, most);
            for (var side = 0; side < 2; side++)
            {
                for (var i = 0; i < 2; i++) On(Channel.Arm(side) + i, 6);
                if (!held.Carried.Contains("LR"[side])) On(Channel.Leg(side) + Channel.Flex, 5);
            }
            if (held.Carried.IndexOfAny(['l', 'r', 'b', 'c']) < 0) pose[Channel.Bend] -= 2;
        }
    }

    /// <summary>The ankle gives way first, back and arms answer, hands and the free leg come last.</summary>
    void KeepBalance()
    {
        for (var k = 0; k < keys.Count - 1; k++)
        {
            var carried = keys[k].Carried;
            if (carried is not ("L" or "R")) continue;
            var last = k + 1;
            while (last < keys.Count - 1 && keys[last].Carried == carried) last++;
            int a = FrameOf(keys[k]), b = FrameOf(keys[last]);
            // Keys in a row on the same foot are one balance. With keys 3 to 5 on L, last is 6,
            // and the loop goes on there.
            k = last - 1;
            var free = Channel.Leg(carried == "L" ? 1 : 0);
            if (b - a < .6f * Rate) continue;
            for (var f = a; f <= b; f++)
            {
                var most = Curves.Ease((f - a) / (.35f * Rate)) * Curves.Ease((b - f) / (.3f * Rate)) * Curves.Ease(FromJoin(f) / .3f);
                // One swing a second. The delay is in seconds, so .11 puts back and arms about 40
                // degrees of the swing behind the ankle.
                float Slow(float late) => most * MathF.Sin(((f - a) / (float)Rate - late) * MathF.Tau);
                float Fast(float late) => most * MathF.Sin(((f - a) / (float)Rate - late) * 1.7f * MathF.Tau + 1);
                x[Channel.BalanceZ][f] += 2.2f * Slow(0);
                x[Channel.BalanceX][f] += 1.7f * Fast(0);
                x[Channel.Side][f] -= 3 * Slow(.11f);
                x[Channel.ArmLeft][f] += 7 * Slow(.11f);
                x[Channel.ArmRight][f] -= 7 * Slow(.11f);
                x[Channel.ArmLeft + Channel.Wrist][f] += 9 * Slow(.17f);
                x[Channel.ArmRight + Channel.Wrist][f] -= 9 * Slow(.17f);
                x[free][f] += 3.5f * Fast(.17f);
            }
        }
    }
}
