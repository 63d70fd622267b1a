/*
 * Checks a finished mover against physics and the reach of joints, at each of its frames. Of keeps
 * the largest value of each measure together with its moment, and only at the end drops from Where
 * those within their limits; the numbers themselves are returned in any case. Distances between
 * frames use a spacing of four, which evens out noise from single frames.
 */
using Studio.People;

namespace Studio.Motion;

/// <summary>What can be measured about a movement, in metres, degrees and seconds.</summary>
public sealed record Measures(float Slide, float Sink, float Fall, float Jerk, float Knee, float Ankle, float Wrist, string Where)
{
    public override string ToString() =>
        $"slides {Slide * 1000,4:0} mm  sinks {Sink * 1000,4:0} mm  falls {Fall,6:0.0}  turns change {Jerk,4:0}  knee {Knee,4:0}  ankle {Ankle,4:0}  wrist {Wrist,4:0}  {Where}";

    public static Measures Of(Mover mover)
    {
        float slide = 0, sink = 0, fall = 0, jerk = 0, knee = 0, ankle = 0, wrist = 0;
        var where = new Dictionary<string, string>();
        // Notes the moment of each new maximum whatever its size, one entry for each measure, so a
        // later and worse one replaces it.
        void Most(ref float most, float value, string what, int frame, string more)
        {
            if (value <= most) return;
            most = value;
            where[what] = $"{what} at {frame / (float)Mover.Rate:0.00} {more}";
        }

        for (var f = 0; f < mover.Frames; f++)
        {
            var stance = mover[f];
            foreach (var (limb, place, edge) in mover.Standing(f))
            {
                // The first and last moments of a step are soft on purpose.
                if (edge < .03f) continue;
                if (limb is 'l' or 'r') continue;
                // The toe joint lies above the floor by the thickness of the sole, which is taken
                // off before comparing it with the place where the foot was set down.
                var at = limb is 'L' or 'R' ? stance.Places[Body.Toe[limb == 'L' ? 0 : 1]] - new Vector3(0, Body.Sole, 0) : default;
                Most(ref slide, Vector3.Distance(at, place), "slide", f, limb.ToString());
            }
            Most(ref sink, mover.Plan.Ground - Body.Lowest(stance), "sink", f, "");
            // All 17 frames around f must be in flight, so the samples at f - 4 and f + 4 keep
            // clear of take-off and landing.
            if (Enumerable.Range(f - 8, 17).All(mover.Flying))
            {
                // Over eight frames the middle of her weight must fall as everything falls.
                var step = 4f / Mover.Rate;
                // Second difference as acceleration: with a step of 1/30 s, free fall shows as
                // about 11 mm downwards before the division.
                var falls = (Body.Middle(mover[f - 4]) - 2 * Body.Middle(stance) + Body.Middle(mover[f + 4])) / (step * step);
                Most(ref fall, Vector3.Distance(falls, new(0, -9.81f, 0)), "fall", f, "");
            }
            for (var side = 0; side < 2; side++)
            {
                Most(ref knee, Angle(stance.Turns[Body.Calf[side]]), "knee", f, "");
                Most(ref ankle, Angle(stance.Turns[Body.Foot[side]]), "ankle", f, "");
                // Measured by where the hand points, so turning about its own length doesn't
                // count, as it does for knee and ankle.
                Most(ref wrist, Bend(stance.Turns[Body.Hand[side]], new(Body.Sign(side), 0, 0)), "wrist", f, "");
            }
            if (f < 8 || f + 4 >= mover.Frames) continue;
            for (var bone = Body.Pelvis; bone < Skeleton.Bones.Length; bone++)
            {
                if (Skeleton.Bones[bone].Name.Contains("Finger") || Skeleton.Bones[bone].Name.Contains("Toe")) continue;
                Quaternion a = mover[f - 4].World[bone], b = stance.World[bone], c = mover[f + 4].World[bone];
                // Compares the turn from a to b with the turn from b to c. Steady turning gives 0;
                // 10 degrees followed by 25 about the same axis gives 15, still under the limit of
                // 22.
                var change = Angle(Quaternion.Inverse(b * Quaternion.Inverse(a)) * (c * Quaternion.Inverse(b)));
                Most(ref jerk, change, "jerk", f, Skeleton.Bones[bone].Name[7..]);
            }
        }
        return new(slide, sink, fall, jerk, knee, ankle, wrist, string.Join(", ", where.Where(pair => pair.Key switch
        {
            "slide" => slide > .015f, "sink" => sink > .02f, "fall" => fall > 1.5f, "jerk" => jerk > 22, "knee" => knee > 152, "ankle" => ankle > 68, "wrist" => wrist > 95, _ => false,
        }).Select(pair => pair.Value)));
    }

    /// <summary>
    /// W and -W stand for the same turn, so the sign is dropped: .5 and -.5 both give 120 degrees.
    /// </summary>
    static float Angle(Quaternion turn) => float.RadiansToDegrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(turn.W), 0, 1)));

    static float Bend(Quaternion turn, Vector3 along) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Transform(along, turn), along), -1, 1)));
}
