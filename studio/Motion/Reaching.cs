namespace Studio.Motion;

// What her large head asks for: arms that grow while they carry her, and a body that tips until hands and feet both reach the ground.
partial class Mover
{
    readonly float[][] sizes = new float[4][];

    /// <summary>Legs and arms are a little longer in a long flight, too: nobody notices, everything looks lighter.</summary>
    void Grow()
    {
        for (var limb = 0; limb < 4; limb++) Array.Fill(sizes[limb] = new float[frames], 1);
        void Larger(int limb, int from, int to, float size, float inside, float outside)
        {
            var reach = (int)(outside * Rate);
            for (var f = Math.Max(from - reach, 0); f <= Math.Min(to + reach, frames - 1); f++)
            {
                var edge = MathF.Min(f - from, to - f) / (float)Rate;
                var part = edge < 0 ? 1 + edge / outside : inside > 0 ? edge / inside : 1;
                sizes[limb][f] = MathF.Max(sizes[limb][f], float.Lerp(1, size, Curves.Ease(part)));
            }
        }
        for (var k = 0; k < keys.Count - 1; k++)
        {
            for (var side = 0; side < 2; side++)
                if (keys[k].Carried.Contains("lr"[side])) Larger(side, FrameOf(keys[k]), FrameOf(keys[k + 1]), Body.Carrying, 0, .11f);
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            int a = FrameOf(keys[k]), b = FrameOf(keys[LandingAfter(k)]);
            if (b - a < .3f * Rate) continue;
            for (var limb = 0; limb < 4; limb++) Larger(limb, a, b, limb < 2 ? 1.08f : 1.05f, .1f, .001f);
        }
    }

    /// <summary>Standing on hands and feet she tips as a whole until both are down: an arch instead of a heap.</summary>
    void Tip()
    {
        var stance = new Stance();
        stance.Sizes[0] = stance.Sizes[1] = Body.Carrying;
        for (var k = 0; k < keys.Count; k++)
        {
            var before = k > 0 ? keys[k - 1] : keys[k];
            var by = keys[k].Carried + before.Carried;
            var hands = new[] { 0, 1 }.Where(side => by.Contains("lr"[side])).ToArray();
            var feet = new[] { 0, 1 }.Where(side => by.Contains("LR"[side])).ToArray();
            if (hands.Length == 0 || feet.Length == 0 || by.Contains('b') || keys[k].Carried == "" || before.Carried == "" || keys[k].On != before.On || keys[k].On is { IsBar: true }) continue;
            var pose = keys[k].Pose;
            if (MathF.Abs(MathF.IEEERemainder(pose[Channel.Spin], 180)) > 30) continue;
            float Off(float tip)
            {
                var tipped = (float[])pose.Clone();
                tipped[Channel.Tip] += tip;
                Body.Take(stance, tipped);
                return hands.Average(side => stance.Places[Body.Hand[side]].Y) - Body.Palm - feet.Min(side => stance.Places[Body.Toe[side]].Y) + Body.Sole;
            }
            var best = Enumerable.Range(-34, 69).MinBy(tip => MathF.Abs(Off(tip)) + MathF.Abs(tip) * .0004f);
            keys[k].Pose = (float[])pose.Clone();
            keys[k].Pose[Channel.Tip] += best;
        }
    }
}
