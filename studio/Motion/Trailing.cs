namespace Studio.Motion;

// What arms do by themselves: hands trail behind, and no arm ever flips over.
partial class Mover
{
    /// <summary>Degrees a second next to the chest that no arm can do.</summary>
    const float ArmMost = 1500;

    bool Holds(int side, int frame, float around) => holds.Exists(hold => !hold.IsFoot && hold.Side == side && frame >= hold.From - around * Rate && frame <= hold.To + around * Rate);

    /// <summary>Where an arm would turn round too fast it takes the short way.</summary>
    void CalmArms()
    {
        var reach = (int)(.075f * Rate);
        for (var side = 0; side < 2; side++)
        {
            int[] arm = [Body.Clavicle[side], Body.Upper[side], Body.Forearm[side], Body.Hand[side]];
            var fast = new bool[frames];
            foreach (var bone in arm.Skip(1))
                for (var f = 1; f < frames; f++)
                {
                    Quaternion Next(int at) => Quaternion.Inverse(Stances[at].World[Body.Chest]) * Stances[at].World[bone];
                    if (Between(Next(f - 1), Next(f)) * Rate > ArmMost) fast[f] = true;
                }
            for (var f = 0; f < frames; f++)
            {
                if (!fast[f]) continue;
                var last = f;
                while (last < frames - 1 && Enumerable.Range(last + 1, Math.Min(reach, frames - 1 - last)).Any(at => fast[at])) last++;
                int a = f - reach, b = last + reach;
                f = last;
                if (a < first + 2 && !plan.Loop && plan.Before == 0 || a < 0 || b >= frames - 2 || Enumerable.Range(a, b - a + 1).Any(at => Holds(side, at, 0))) continue;
                foreach (var bone in arm)
                    for (var at = a + 1; at < b; at++)
                        Stances[at].Turns[bone] = Quaternion.Slerp(Stances[a].Turns[bone], Stances[b].Turns[bone], Curves.Ease((at - a) / (float)(b - a)));
                for (var at = a + 1; at < b; at++) Stances[at].Settle();
            }
        }
    }

    static float Between(Quaternion a, Quaternion b) => float.RadiansToDegrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0, 1)));

    /// <summary>Hands and fingers come after the arm: the air holds them back, but for an effort they are firm.</summary>
    void TrailHands()
    {
        if (plan.Still) return;
        for (var side = 0; side < 2; side++)
        {
            var hand = Body.Hand[side];
            var across = new float[frames];
            for (var f = 2; f < frames - 2; f++)
            {
                var speed = (Stances[f + 2].Places[hand] - Stances[f + 2].Places[Body.Chest] - Stances[f - 2].Places[hand] + Stances[f - 2].Places[Body.Chest]) * Rate / 4;
                across[f] = Vector3.Dot(speed, Vector3.Transform(Vector3.UnitY, Stances[f].World[hand]));
            }
            across = Curves.Blurred(across, .02f * Rate);
            var free = new float[frames];
            for (var f = 0; f < frames; f++)
                free[f] = Curves.Ease(FromJoin(f) / .2f) * Math.Clamp(x[Channel.Lag][f] * 1.6f, 0, 1);
            foreach (var hold in holds.Where(hold => !hold.IsFoot && hold.Side == side))
                for (var f = Math.Max(hold.From - (int)(.2f * Rate), 0); f <= Math.Min(hold.To + .2f * Rate, frames - 1); f++)
                    free[f] = MathF.Min(free[f], Curves.Ease((MathF.Max(hold.From - f, f - hold.To) / (float)Rate - .1f) / .1f));
            for (var f = 0; f < frames; f++)
            {
                if (free[f] <= 0) continue;
                // Palms look down at rest: a hand that rises hangs, one that sinks lifts its fingers.
                float Bend(float late, float each, float least, float most) => free[f] * Math.Clamp(Curves.Sample(across, f - late * Rate) * each, least, most);
                Stances[f].Turns[hand] *= Closing(side, Bend(.035f, 13, -24, 30));
                // Loose fingers are never quite still: a slow wave goes through them.
                var loose = 7 * free[f] * (1 - x[Channel.Hand(side) + Channel.Grip][f]);
                for (var finger = 1; finger < 5; finger++)
                    foreach (var joint in Body.Fingers[side][finger].Take(2))
                        Stances[f].Turns[joint] *= Closing(side, Bend(.075f, 11, -10, 26) * (.3f + .1f * finger) + loose * MathF.Sin(((f - first) / (float)Rate * .45f + side * .37f - finger * .11f) * MathF.Tau));
                Stances[f].Settle(hand);
            }
        }
    }

    static Quaternion Closing(int side, float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(-Body.Sign(side) * degrees));
}
