namespace Studio.Motion;

// Her head is large and her arms pass close by: it gives way to them, as everybody's does.
partial class Mover
{
    /// <summary>How deep an arm may press into her hair.</summary>
    const float Touching = .012f;

    /// <summary>How far the head gives way in either direction, and in which steps that is tried, degrees.</summary>
    const int MostNod = 42, MostTilt = 24, TriedStep = 6;

    void GiveWayToArms()
    {
        // What is left after the curve was softened is taken by a second round.
        for (var round = 0; round < 2; round++)
        {
            float[] nods = new float[frames], tilts = new float[frames];
            for (var f = 1; f < frames; f++)
                if (ArmInHead(Stances[f]) > Touching) (nods[f], tilts[f]) = Away(Stances[f], nods[f - 1], tilts[f - 1]);
            if (!nods.Any(nod => nod != 0) && !tilts.Any(tilt => tilt != 0)) return;
            nods = Curves.Blurred(nods, .035f * Rate);
            tilts = Curves.Blurred(tilts, .035f * Rate);
            for (var f = 0; f < frames; f++)
            {
                var free = Curves.Ease(FromJoin(f) / .12f);
                if (MathF.Abs(nods[f]) + MathF.Abs(tilts[f]) < .05f || free == 0) continue;
                Stances[f].Turns[Body.Head] *= Body.Nodding(nods[f] * free, tilts[f] * free);
                Stances[f].Settle(Body.Head);
            }
        }
    }

    /// <summary>The smallest turn of the head that makes room, near the one of the moment before.</summary>
    (float Nod, float Tilt) Away(Stance stance, float lastNod, float lastTilt)
    {
        (float Nod, float Tilt) best = default;
        var least = float.MaxValue;
        for (var nod = -MostNod; nod <= MostNod; nod += TriedStep)
            for (var tilt = -MostTilt; tilt <= MostTilt; tilt += TriedStep)
            {
                var turn = Body.Nodding(nod, tilt);
                var skull = Skull(stance, turn);
                var deep = MathF.Max(ArmInHead(stance, turn) - Touching, 0) + MathF.Max(Under(skull) + Body.SkullSize + .01f - skull.Y, 0) * 3;
                var cost = deep * 1000 + (MathF.Abs(nod) + MathF.Abs(tilt)) * .12f + (MathF.Abs(nod - lastNod) + MathF.Abs(tilt - lastTilt)) * .1f;
                if (cost >= least) continue;
                least = cost;
                best = (nod, tilt);
            }
        return best;
    }

    /// <summary>How many metres the deeper arm is inside her head, or would be if it turned.</summary>
    public static float ArmInHead(Stance stance, Quaternion? turned = null)
    {
        var skull = Skull(stance, turned ?? Quaternion.Identity);
        var nearest = float.MaxValue;
        for (var side = 0; side < 2; side++)
        {
            Vector3 shoulder = stance.Places[Body.Upper[side]], elbow = stance.Places[Body.Forearm[side]], hand = stance.Places[Body.Hand[side]];
            nearest = MathF.Min(nearest, MathF.Min(Distance(skull, shoulder, elbow), Distance(skull, elbow, hand)));
        }
        return Body.SkullSize + ArmSize - nearest;
    }

    static Vector3 Skull(Stance stance, Quaternion turned) => stance.Places[Body.Head] + Vector3.Transform(Body.Skull, stance.World[Body.Head] * turned);

    const float ArmSize = .02f;

    static float Distance(Vector3 point, Vector3 a, Vector3 b)
    {
        var along = b - a;
        return Vector3.Distance(point, a + along * Math.Clamp(Vector3.Dot(point - a, along) / along.LengthSquared(), 0, 1));
    }
}
