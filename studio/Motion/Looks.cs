/*
 * Judges a finished mover by how it would look to a spectator. Of steps through it at the clip's
 * frame rate, comparing each stance with the one before, then goes over the landings, and last
 * over the weights of the face. For each fault it keeps the worst value, and Where names the
 * moments that passed a limit. Sinks runs the other way: the smallest value is the worst.
 */
using Engine;
using Studio.People;

namespace Studio.Motion;

/// <summary>Faults that a coach would see, found without looking, each with where it is worst: metres, degrees, metres a second, seconds.</summary>
public sealed record Looks(float Head, float Flip, float ArmInHead, float Still, float Face, float Elbow, float Line, float Sinks, float Limb, string Where)
{
    /// <summary>
    /// Sinks starts at 9, so "lands 900 cm" means that no landing was judged.
    /// </summary>
    public override string ToString() =>
        $"head in floor {Head * 1000,4:0} mm  arm flips {Flip,4:0}  arm in head {ArmInHead * 1000,3:0} mm  still {Still,4:0.0} s  face {Face,4:0.0} s  elbow {Elbow,4:0}  line {Line,3:0}  lands {Sinks * 100,3:0} cm  limb through {Limb * 1000,3:0} mm  {Where}";

    const int Frame = Mover.Rate / Clip.FramesPerSecond;

    public static Looks Of(Mover mover)
    {
        float head = 0, flip = 0, inHead = 0, elbow = 0, line = 0, sinks = 9, limb = 0, still = 0, resting = 0;
        var where = new Dictionary<string, string>();
        // The worst value is kept even when harmless, but its moment is noted only above bad.
        // Limbs share one maximum under several names, so a bone is named only if it was worse
        // than all limbs checked before it.
        void Most(ref float most, float value, float bad, string what, int frame)
        {
            if (value <= most) return;
            most = value;
            if (value > bad) where[what] = $"{what} {frame / (float)Mover.Rate:0.00}";
        }
        int[] moved = [Body.Head, .. Body.Hand, .. Body.Foot, Body.Pelvis];
        for (var f = Frame; f < mover.Frames; f += Frame)
        {
            Stance last = mover[f - Frame], now = mover[f];
            // The skull counts as a ball: its lowest point is SkullSize under its centre, and the
            // value is positive once that is below the floor or beam.
            var skull = now.Places[Body.Head] + Vector3.Transform(Body.Skull, now.World[Body.Head]);
            Most(ref head, mover.Under(skull) + Body.SkullSize - skull.Y, 0, "head", f);
            Most(ref inHead, Mover.ArmInHead(now), .025f, "arm in head", f);
            // Five points on each limb are tested, both joints among them.
            foreach (var (from, to) in limbs)
                for (var part = 0; part <= 4; part++)
                    Most(ref limb, Inside(mover.Plan, Vector3.Lerp(now.Places[from], now.Places[to], part / 4f)), .005f, "through " + Skeleton.Bones[to].Name[7..], f);
            var hands = mover.Standing(f).Where(one => one.Limb is 'l' or 'r').ToArray();
            for (var side = 0; side < 2; side++)
            {
                // Measured against the chest, so a somersault of the whole body is no flip; only
                // an arm that swings more than 75 degrees within one clip frame is noted.
                foreach (var bone in new[] { Body.Upper[side], Body.Forearm[side] })
                    Most(ref flip, Angle(Next(last, bone), Next(now, bone)), 75, "flip", f);
                // Only for a hand more than .04 s from gripping or letting go, with the chest
                // tipped over 120 degrees from upright. The value is how much more the elbow bends
                // than its channel asks.
                if (hands.Any(one => one.Limb == "lr"[side] && one.Edge > .04f) && now.World[Body.Chest].Up().Y < -.5f)
                    Most(ref elbow, Bend(now, Body.Upper[side], Body.Forearm[side], Body.Hand[side]) - mover.Value(Channel.Arm(side) + Channel.Elbow, f), 25, "elbow", f);
            }

            // Seconds add up while all these bones move less than a millimetre between samples;
            // one that moves more starts the count again.
            resting = moved.All(bone => Vector3.Distance(last.Places[bone], now.Places[bone]) < .001f) ? resting + 1f / Clip.FramesPerSecond : 0;
            Most(ref still, resting, .5f, "still", f);

            // Upside down with straight legs together she should be one line.
            var feet = (now.Places[Body.Foot[0]] + now.Places[Body.Foot[1]]) / 2;
            if (hands.Length == 2 && now.World[Body.Pelvis].Up().Y < -.97f && Vector3.Distance(now.Places[Body.Foot[0]], now.Places[Body.Foot[1]]) < .16f)
                Most(ref line, Bend(now.Hips - (now.Places[Body.Hand[0]] + now.Places[Body.Hand[1]]) / 2, feet - now.Hips), 20, "line", f);
        }
        foreach (var effort in mover.Efforts.Where(effort => effort.Landed && effort.To > 0))
        {
            var from = (int)(effort.To * Mover.Rate);
            // Judges only landings on both feet out of real flight, with .3 s of clip left and no
            // new flight from .05 s to .45 s after touching down.
            if (from + .3f * Mover.Rate >= mover.Frames || mover.Standing(from + 6).Count(one => one.Limb is 'L' or 'R') < 2 || !mover.Flying(from - 6) || Enumerable.Range(from + 6, (int)(.4f * Mover.Rate)).Any(mover.Flying)) continue;
            // How far the hips give way in the .4 s after landing. Hips at .95 m that get no lower
            // than .80 m sink .15 m, which is under .18 and noted as stiff.
            var sank = mover[from].Hips.Y - Enumerable.Range(from, (int)(.4f * Mover.Rate)).Where(f => f < mover.Frames).Min(f => mover[f].Hips.Y);
            if (sank < sinks) { sinks = sank; if (sank < .18f) where["lands"] = $"lands {effort.To:0.00}"; }
        }

        // Shapes with a single weight never change and have no entry at i; blinks are left out
        // because they would hide a frozen face.
        var shapes = Acting.Of(mover, (int)(mover.Plan.Length * Clip.FramesPerSecond), Frame).Concat(Eyes.Of(mover, (int)(mover.Plan.Length * Clip.FramesPerSecond), Frame)).Where(shape => shape.Weights.Length > 1 && shape.Shape != "blink").ToArray();
        float face = 0, same = 0;
        for (var i = 1; i < (int)(mover.Plan.Length * Clip.FramesPerSecond); i++)
        {
            same = shapes.Any(shape => MathF.Abs(shape.Weights[i] - shape.Weights[i - 1]) > 1) ? 0 : same + 1f / Clip.FramesPerSecond;
            Most(ref face, same, 3, "face", i * Frame);
        }
        return new(MathF.Max(head, 0), flip, MathF.Max(inHead, 0), still, face, elbow, line, sinks, limb, string.Join(", ", where.Values));
    }

    static readonly (int From, int To)[] limbs = [.. new[] { 0, 1 }.SelectMany(side => new[]
    {
        (Body.Upper[side], Body.Forearm[side]), (Body.Forearm[side], Body.Hand[side]), (Body.Thigh[side], Body.Calf[side]), (Body.Calf[side], Body.Foot[side]), (Body.Foot[side], Body.Toe[side]),
    })];

    /// <summary>How deep a point lies in the floor or in the beam.</summary>
    static float Inside(Plan plan, Vector3 point)
    {
        var deep = plan.Ground - point.Y;
        if (plan.Beam is not { } beam || MathF.Abs(point.X) > Mover.BeamEnd) return deep;
        // The beam is .12 m deep and .1 m wide, and the smallest of the three distances is
        // positive only inside it. A point .03 m under the top and .01 m off the line gives
        // min(.03, .09, .04) = .03.
        return MathF.Max(deep, MathF.Min(MathF.Min(beam.Height - point.Y, point.Y - beam.Height + .12f), .05f - MathF.Abs(point.Z - beam.Line!.Value)));
    }

    static Quaternion Next(Stance stance, int bone) => Quaternion.Inverse(stance.World[Body.Chest]) * stance.World[bone];

    /// <summary>Only where it points: what it turns about its own length is seen by nobody.</summary>
    static float Angle(Quaternion a, Quaternion b) => Bend(Vector3.Transform(Vector3.UnitX, a), Vector3.Transform(Vector3.UnitX, b));

    /// <summary>
    /// Rounding can push the dot product just past 1, where Acos gives NaN, hence the clamp. A
    /// straight joint gives 0 degrees.
    /// </summary>
    static float Bend(Vector3 a, Vector3 b) => float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1)));
    static float Bend(Stance stance, int a, int b, int c) => Bend(stance.Places[b] - stance.Places[a], stance.Places[c] - stance.Places[b]);
}
