/*
 * Finds the spans of hard work in a movement and turns them into a face. FindEfforts reads the
 * mover's keys, gathers the spans in efforts and raises the Pant channel after those that end on
 * her feet. Acting.Of goes through the clip in samples, mixes these spans with the pose's own face
 * channels and returns one ShapeTrack for each shape. FindEfforts has to come first: with an empty
 * list there is neither surprise nor joy. Both count on Curves.Ease to stay at 0 below 0 and at 1
 * above 1.
 */
using Engine;

namespace Studio.Motion;

/// <summary>An effort, in seconds: somersaults and everything on the hands. Landed when she stands on her feet afterwards.</summary>
public readonly record struct Effort(float From, float To, bool Landed);

partial class Mover
{
    readonly List<Effort> efforts = [];
    public IReadOnlyList<Effort> Efforts => efforts;

    void FindEfforts()
    {
        void Add(int from, int to)
        {
            float a = keys[from].Time, b = keys[to].Time;
            var landed = keys[to].Carried.IndexOfAny(['L', 'R']) >= 0 && keys[to].Carried.IndexOfAny(['l', 'r', 'b']) < 0;
            // Spans less than 0.75 s apart become one: 1.0 to 1.6 and 2.1 to 2.8 give 1.0 to 2.8.
            // Only the last span is compared, so they must be added in order of time. The piece
            // added last decides whether she has landed.
            if (efforts.Count > 0 && a - efforts[^1].To < .75f) efforts[^1] = new(efforts[^1].From, MathF.Max(b, efforts[^1].To), landed);
            else efforts.Add(new(a, b, landed));
        }
        // She takes over from a vault that has just ended.
        if (keys[0].PoseName.StartsWith("absorb")) efforts.Add(new(-.6f, keys[0].Time - .16f, true));
        for (var k = 0; k < keys.Count - 1; k++)
        {
            if (keys[k].Carried.IndexOfAny(['l', 'r']) >= 0) Add(k, k + 1);
            // Only the first key of a flight goes on, so each flight is measured once, from there
            // to its landing.
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            var landing = LandingAfter(k);
            // A leap that hardly turns her is no effort.
            if (MathF.Abs(keys[landing].Pose[Channel.Somersault] - keys[k].Pose[Channel.Somersault]) > 100) Add(k, landing);
        }
        foreach (var effort in efforts.Where(effort => effort.Landed))
            for (var f = 0; f < frames; f++)
            {
                var since = (f - first) / (float)Rate - effort.To;
                // Panting grows for 0.3 s after the landing, holds until 1.8 s and is gone at 3 s.
                // A stronger value already there is kept.
                x[Channel.Pant][f] = MathF.Max(x[Channel.Pant][f], Curves.Ease(since / .3f) * Curves.Ease((3 - since) / 1.2f));
            }
    }
}

/// <summary>What her face says: she bites her lips before a take-off, can't believe that she has landed, and beams.</summary>
static class Acting
{
    public static IEnumerable<ShapeTrack> Of(Mover mover, int count, int every)
    {
        var shapes = new Dictionary<string, float[]>();
        foreach (var name in new[] { "smile", "open", "wide", "blink", "browUp", "browDown", "browWorried", "cheekUp", "lipsPressed" }) shapes[name] = new float[count];
        var blinks = Live.Blinks(mover, count, every);
        for (var i = 0; i < count; i++)
        {
            // Samples beyond the end repeat the last frame.
            var frame = Math.Min(i * every, mover.Frames - 1);
            float time = frame / (float)Mover.Rate, rest = MathF.Min(time, mover.Plan.Length - time);
            float Pose(int channel) => Math.Clamp(mover.Value(channel, frame), 0, 1);
            float effort = 0, surprise = 0, joy = 0, ready = 0;
            foreach (var one in mover.Efforts)
            {
                // A clip that begins or ends in the middle of an effort has her face there, too.
                var begin = one.From <= 0 ? -9 : MathF.Max(one.From - .55f, 0);
                var end = one.To >= mover.Plan.Length - .01f && !one.Landed ? 99 : one.To;
                // The + 1 lets the fading start at the end itself and last 0.06 s.
                var strength = Curves.Ease((time - begin) / .2f) * Curves.Ease((end - time) / .06f + 1);
                effort = MathF.Max(effort, strength);
                // Lasts only until the take-off: with From at 2.0 it begins at 1.45, is full from
                // 1.65 to 1.95 and gone at 2.0.
                ready = MathF.Max(ready, strength * Curves.Ease((one.From - time) / .05f));
                if (!one.Landed) continue;
                var since = time - one.To;
                var home = mover.Plan.Keys[^1].PoseName.StartsWith("absorb") ? 1 : Curves.Ease((mover.Plan.Length - time) / .4f);
                // Surprise starts 0.04 s before the landing and is gone 0.3 s after it. Joy takes
                // over from 0.2 s and fades between 2 and 2.5 s.
                surprise = MathF.Max(surprise, Curves.Ease(since / .04f + 1) * Curves.Ease((.3f - since) / .08f) * home);
                joy = MathF.Max(joy, Curves.Ease((since - .2f) / .14f) * Curves.Ease((2.5f - since) / .5f) * home);
            }
            float worry = Pose(Channel.Worry), run = Pose(Channel.Effort);
            // This waits until after the loop, so that a new effort also silences the joy over an
            // earlier landing.
            joy *= (1 - effort) * (1 - worry) * (1 - run);
            surprise *= 1 - effort * .5f;

            // On the bars an effort lasts long: her face follows the swing.
            var turning = MathF.Abs(mover.Value(Channel.Somersault, Math.Min(frame + 6, mover.Frames - 1)) - mover.Value(Channel.Somersault, Math.Max(frame - 6, 0))) * Mover.Rate / 12;
            // If any effort is longer than 2 s, strain falls to 0.6 where she hardly turns and at
            // both ends of the clip.
            effort *= mover.Efforts.Any(one => one.To - one.From > 2) ? float.Lerp(.6f, 1, Curves.Ease(turning / 260) * Curves.Ease(rest / .2f)) : 1;

            var smile = Pose(Channel.Smile) * (1 - .85f * effort) * (1 - .8f * worry);
            shapes["smile"][i] = MathF.Max(smile * (1 - .7f * surprise), joy);
            shapes["open"][i] = MathF.Max(Pose(Channel.Open) * (1 - .9f * effort), MathF.Max(.5f * surprise, .42f * joy));
            shapes["wide"][i] = mover.Plan.Glad ? 0 : MathF.Max(Pose(Channel.Wide) * (1 - effort), .9f * surprise);
            shapes["blink"][i] = MathF.Max(Pose(Channel.Shut), MathF.Max(blinks[i], .14f * ready));
            shapes["browDown"][i] = MathF.Max(.8f * effort, .6f * run) * (1 - worry) * (1 - surprise);
            shapes["lipsPressed"][i] = MathF.Max(.8f * effort, .45f * run) * (1 - surprise) * (1 - worry);
            shapes["browWorried"][i] = worry * (1 - joy);
            shapes["browUp"][i] = MathF.Max(MathF.Max(surprise, .75f * joy), Pose(Channel.Wide) * .6f) * (1 - worry);
        }
        // Brows jump up whenever a smile begins: that is what makes a greeting friendly.
        var smiles = shapes["smile"];
        for (var i = 0; i < count; i++)
        {
            // Compares with six samples earlier, or with the first one: a smile that is there from
            // the start doesn't lift the brows.
            var begins = Curves.Ease((smiles[i] - smiles[Math.Max(i - 6, 0)]) / .4f);
            shapes["browUp"][i] = MathF.Max(shapes["browUp"][i], .7f * begins * (1 - shapes["browWorried"][i]));
            shapes["cheekUp"][i] = Curves.Ease((smiles[i] - .55f) / .45f) * (mover.Plan.Glad ? 1.3f : .8f);
        }
        return shapes.Select(shape =>
        {
            float[] weights = [.. shape.Value.Select(value => MathF.Round(100 * MathF.Max(value, 0)))];
            // After rounding, a curve that never changes is stored as a single weight. This reads
            // weights[0], so count must be at least 1.
            return new ShapeTrack(shape.Key, weights.All(weight => weight == weights[0]) ? [weights[0]] : weights);
        });
    }
}
