using Studio.People;

namespace Studio.Motion;

// Feet and hands reach for what they stand on, and stay there.
partial class Mover
{
    void Stand()
    {
        for (var pass = 0; pass < 10; pass++)
        {
            if (pass < 7) PushAway();
            if (pass > 4) HangLong();
            ComeCloser();
        }
        for (var f = 0; f < frames; f++) { Stances[f].Hips = hips[f]; Stances[f].Settle(); }

        foreach (var limb in "LRlr") StandLimb(limb);
        Fall();
    }

    /// <summary>Limbs that reach for the floor or leave it have moved her weight: put it back on its curve.</summary>
    void Fall()
    {
        for (var k = 0; k < keys.Count - 1; k++)
        {
            if (keys[k].Carried != "" || k > 0 && keys[k - 1].Carried == "") continue;
            int a = FrameOf(keys[k]), b = FrameOf(keys[LandingAfter(k)]);
            Vector3 from = Body.Middle(Stances[a]), to = Body.Middle(Stances[b]);
            float time = (b - a) / (float)Rate;
            for (var f = a + 1; f < b; f++)
            {
                var t = (f - a) / (float)Rate;
                var wanted = Vector3.Lerp(from, to, t / time) + new Vector3(0, Gravity * t * (time - t) / 2, 0);
                Stances[f].Hips += wanted - Body.Middle(Stances[f]);
                Stances[f].Settle();
            }
        }
    }

    /// <summary>Where a limb is too short for its hold, the hips give way a little, softly.</summary>
    void ComeCloser()
    {
        var shift = new Vector3[frames];
        var under = new float[frames];
        var carrying = new float?[frames];
        foreach (var hold in holds.Where(hold => !hold.IsFoot && !hold.Grips))
            for (var f = hold.From; f <= hold.To; f++) carrying[f] = hold.Place.Y;
        foreach (var hold in holds)
            for (var f = hold.From; f <= hold.To; f++)
            {
                var stance = Stances[f];
                var (root, reach) = hold.IsFoot ? (Body.Thigh[hold.Side], LegReach) : (Body.Upper[hold.Side], ArmReach);
                var joint = hips[f] + stance.Places[root] - stance.Hips;
                var target = hold.IsFoot ? Ankle(hold, f, MathF.Max(Heel(hold, f), MathF.Min(Heel(hold, f) + HeelSpare(hold, f), HighestHeel))) : Wrist(hold, f, joint);
                var way = target - joint;
                var lacking = way.Length() - reach;
                if (lacking > 0) shift[f] += Vector3.Normalize(way) * lacking;
            }
        for (var f = 0; f < frames; f++)
        {
            // Head and back stay above the floor, by more than her feet may still pull them down.
            under[f] = MathF.Max(0, plan.Ground + .002f - (Body.LowestOfTrunk(Stances[f]) - Stances[f].Hips.Y + hips[f].Y));
            if (carrying[f] is { } ground) under[f] = MathF.Max(under[f], ground + Air - (Body.LowestOfHead(Stances[f]) - Stances[f].Hips.Y + hips[f].Y));
        }
        for (var f = 0; f < frames; f++) shift[f].Y += under.AsSpan(Math.Max(f - 3, 0)..Math.Min(f + 4, frames)).ToArray().Max();
        var soft = new[] { 0, 1, 2 }.Select(axis => Curves.Blurred([.. shift.Select(v => v[axis])], .02f * Rate)).ToArray();
        for (var f = 0; f < frames; f++) hips[f] += new Vector3(soft[0][f], soft[1][f], soft[2][f]) * Curves.Ease(FromJoin(f) / .1f);
    }

    /// <summary>While only hands carry her the hips go where her arms are as long as the pose wants them: no elbow gives way in a circle or
    /// a wheel.</summary>
    void HangLong()
    {
        var shift = new Vector3[frames];
        for (var f = 0; f < frames; f++)
        {
            var stance = Stances[f];
            var hands = 0;
            // Out of a handstand she rolls over soft arms.
            var standing = x[Channel.ArmLeft + Channel.Elbow][f] > 8 || keys.Find(key => FrameOf(key) > f)?.Carried.Contains('b') == true || holds.Exists(hold => hold.IsFoot && f >= hold.From && f <= hold.To);
            foreach (var hold in holds)
            {
                if (hold.IsFoot || standing && !hold.Grips || f < hold.From || f > hold.To) continue;
                var joint = hips[f] + stance.Places[Body.Upper[hold.Side]] - stance.Hips;
                var way = joint - Wrist(hold, f, joint);
                shift[f] += Vector3.Normalize(way) * (Vector3.Distance(stance.Places[Body.Upper[hold.Side]], stance.Places[Body.Hand[hold.Side]]) * .998f - way.Length());
                hands++;
            }
            if (hands > 0) shift[f] *= Curves.Ease(FromJoin(f) / .1f) / hands;
        }
        var soft = new[] { 0, 1, 2 }.Select(axis => Curves.Blurred([.. shift.Select(v => v[axis])], .015f * Rate)).ToArray();
        for (var f = 0; f < frames; f++) hips[f] += new Vector3(soft[0][f], soft[1][f], soft[2][f]);
    }

    /// <summary>Upside down she pushes herself away from what carries her: elbows stay straight, and her head keeps its room between them.
    /// Round a bar that is so only while she is above it.</summary>
    void PushAway()
    {
        var lacking = new float[frames];
        foreach (var hold in holds.Where(hold => !hold.IsFoot))
            for (var f = hold.From; f <= hold.To; f++)
            {
                var stance = Stances[f];
                var joint = hips[f] + stance.Places[Body.Upper[hold.Side]] - stance.Hips;
                var way = joint - Wrist(hold, f, joint);
                // As straight as the pose wants them.
                var height = MathF.Min(ArmReach * NearlyStraight, Vector3.Distance(stance.Places[Body.Upper[hold.Side]], stance.Places[Body.Hand[hold.Side]]));
                height = MathF.Sqrt(MathF.Max(height * height - way.X * way.X - way.Z * way.Z, 0));
                lacking[f] = MathF.Max(lacking[f], (height - way.Y) * Curves.Ease((-stance.World[Body.Chest].Up().Y - .2f) * 3) * (hold.Grips ? Curves.Ease((Vector3.Normalize(way).Y - .6f) * 4) : 1));
            }
        // It begins before the hands touch and ends after they have left.
        var reach = (int)(.12f * Rate);
        for (var f = 0; f < frames; f++)
        {
            var most = 0f;
            for (var near = Math.Max(f - reach, 0); near <= Math.Min(f + reach, frames - 1); near++)
                if (lacking[near] > most) most = MathF.Max(most, lacking[near] * Curves.Ease(1 - Math.Abs(near - f) / (float)reach));
            hips[f].Y += most * Curves.Ease(FromJoin(f) / .1f);
        }
    }

    /// <summary>Where the wrist of a carrying hand is: where a straight arm would bend it too far, the heel of the hand comes up.</summary>
    Vector3 Wrist(Hold hold, int frame, Vector3 shoulder)
    {
        var posed = Stances[frame].World[Body.Hand[hold.Side]];
        if (hold.Grips) return hold.Place - Grip(posed, hold.Side);
        var (wrist, turn) = OnPalm(hold, frame, posed);
        var fingers = Vector3.Transform(new(Body.Sign(hold.Side), 0, 0), turn);
        var over = 180 - float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(fingers, Vector3.Normalize(shoulder - wrist)), -1, 1))) - WristMost;
        return wrist + new Vector3(0, MathF.Sin(float.DegreesToRadians(Math.Clamp(over, 0, 70))) * knuckles.X, 0);
    }

    /// <summary>Of the whole length of an arm, from shoulder to wrist.</summary>
    const float NearlyStraight = .985f;

    /// <summary>Metres between her head and what she stands on with her hands.</summary>
    const float Air = .03f;

    /// <summary>Wholly straight a knee would bend by degrees for each hair that the hips sink: it stays a millimetre away from that.</summary>
    static readonly float LegReach = (Skeleton.Bones[Body.Calf[0]].Place.Length() + Skeleton.Bones[Body.Foot[0]].Place.Length()) * .999f - .001f;
    static readonly float ArmReach = (Skeleton.Bones[Body.Forearm[0]].Place.Length() + Skeleton.Bones[Body.Hand[0]].Place.Length()) * .999f * Body.Carrying;

    /// <summary>Raised further than this the foot tips over its toes, and the ankle comes down again.</summary>
    const float HighestHeel = 55;

    /// <summary>How many degrees the heel may rise by itself: some shortly after the foot has come down, more shortly before it leaves.</summary>
    float HeelSpare(Hold hold, int frame)
    {
        float leaving = Joins(hold.LastKey) ? 999 : hold.To - frame, since = Joins(hold.FirstKey) ? 999 : frame - hold.From;
        return 45 * Curves.Ease(1 - leaving / (.22f * Rate)) + 25 * Curves.Ease(1 - since / (.1f * Rate));
    }

    static Vector3 Ankle(Hold hold, int frame, float heel) =>
        hold.Place + new Vector3(0, Body.Sole, 0) - Vector3.Transform(Body.Ball, Facing(hold.Pointing[frame - hold.From], heel));

    /// <summary>Where the wrist is while the hand lies on what carries it. The heel of the hand comes last and leaves first; the knuckles
    /// stay.</summary>
    static (Vector3 Wrist, Quaternion Turn) OnPalm(Hold hold, int frame, Quaternion posed)
    {
        var flat = Palm(hold.Pointing[frame - hold.From], hold.Side);
        var loose = .8f * MathF.Max(Curves.Ease(1 - (hold.To - frame) / (.1f * Rate)), Curves.Ease(1 - (frame - hold.From) / (.04f * Rate)));
        var turn = Quaternion.Slerp(flat, posed, loose);
        var ahead = knuckles * Body.Sign(hold.Side);
        var wrist = hold.Place + new Vector3(0, Body.Palm, 0) + Vector3.Transform(ahead, flat) - Vector3.Transform(ahead, turn);
        wrist.Y = MathF.Max(wrist.Y, hold.Place.Y + Body.Palm);
        return (wrist, turn);
    }

    void StandLimb(char limb)
    {
        var mine = holds.Where(hold => hold.Limb == limb).ToList();
        var isFoot = limb is 'L' or 'R';
        var side = limb is 'L' or 'l' ? 0 : 1;
        var end = isFoot ? Body.Foot[side] : Body.Hand[side];
        var offsets = new Vector3[frames];
        var turns = new Quaternion[frames];
        var shorter = new float[frames];
        Array.Fill(turns, Quaternion.Identity);

        foreach (var hold in mine)
        {
            for (var f = hold.From; f <= hold.To; f++)
            {
                var stance = Stances[f];
                var (target, turn) = hold.IsFoot ? OnSole(hold, f) : hold.Grips ? InGrip(hold, stance.World[end]) : OnPalm(hold, f, stance.World[end]);
                offsets[f] = target - stance.Places[end];
                turns[f] = turn * Quaternion.Inverse(stance.World[end]);
            }
        }

        float Long(int f, Vector3 off) => Vector3.Distance(Stances[f].Places[end] + off, Stances[f].Places[Body.Thigh[side]]);

        // Beside a hold the difference to the pose fades out, carried along by the body.
        var fade = (int)(.13f * Rate);
        var by = new Hold?[frames];
        foreach (var hold in mine) for (var f = hold.From; f <= hold.To; f++) by[f] = hold;
        foreach (var hold in mine)
            foreach (var (edge, way) in new[] { (hold.From, -1), (hold.To, 1) })
                for (var i = 1; i < fade; i++)
                {
                    var f = edge + i * way;
                    if (f < 0 || f >= frames || by[f] != null) break;
                    var weight = 1 - Curves.Ease(i / (float)fade);
                    var carry = Stances[f].World[Body.Pelvis] * Quaternion.Inverse(Stances[edge].World[Body.Pelvis]);
                    offsets[f] += Vector3.Transform(offsets[edge], carry) * weight;
                    if (isFoot) shorter[f] += (Long(edge, offsets[edge]) - Long(edge, default)) * (1 - Curves.Ease(i / (.04f * Rate)));
                    turns[f] = Quaternion.Slerp(Quaternion.Identity, carry * turns[edge] * Quaternion.Inverse(carry), weight) * turns[f];
                }

        // A foot that only changes its place is lifted a little on the way.
        if (isFoot)
            foreach (var (a, b) in mine.Zip(mine.Skip(1)))
                for (var f = a.To + 1; f < b.From; f++)
                {
                    var u = (f - a.To) / (float)(b.From - a.To);
                    offsets[f].Y += MathF.Min(.03f, Vector3.Distance(a.Place, b.Place) * .35f) * 4 * u * (1 - u);
                }

        for (var f = 0; f < frames; f++)
        {
            var stance = Stances[f];
            var target = stance.Places[end] + offsets[f];
            var turn = turns[f] * stance.World[end];
            // In the air legs are as straight as the pose wants them, at once.
            if (by[f] == null && isFoot && Flying(f - first))
                target = stance.Places[Body.Thigh[side]] + Vector3.Normalize(target - stance.Places[Body.Thigh[side]]) * (Long(f, default) + shorter[f]);
            if (by[f] == null) target.Y += Clearance(target, turn, isFoot, f);
            if (by[f] == null && (target - stance.Places[end]).LengthSquared() < 1e-8f) continue;
            if (isFoot) PutFoot(stance, side, target, turn, by[f], f);
            else PutHand(stance, side, target, turn, by[f]);
        }
    }

    /// <summary>The place and turn of a foot that stands: its heel comes up as far as the leg is too short.</summary>
    (Vector3 Ankle, Quaternion Turn) OnSole(Hold hold, int frame)
    {
        var joint = Stances[frame].Places[Body.Thigh[hold.Side]];
        var heel = Heel(hold, frame);
        bool IsShort(float heel) => Vector3.Distance(Ankle(hold, frame, heel), joint) > LegReach;

        // Raised beyond the way to her hip the ankle would leave it again.
        var way = Vector3.Transform(joint - hold.Place - new Vector3(0, Body.Sole, 0), Quaternion.Inverse(Facing(hold.Pointing[frame - hold.From])));
        var nearest = float.RadiansToDegrees(MathF.Atan2(way.Z, way.Y) - MathF.Atan2(-Body.Ball.Z, -Body.Ball.Y));
        var most = MathF.Min(heel + HeelSpare(hold, frame) + 8, MathF.Min(nearest, 84));
        // A nearly straight knee bends by four degrees for one of the heel: whole degrees would let it twitch.
        while (most - heel > .001f && IsShort(heel))
        {
            var half = (heel + most) / 2;
            if (IsShort(half)) heel = half;
            else most = half;
        }
        return (Ankle(hold, frame, heel), Facing(hold.Pointing[frame - hold.From], heel));
    }

    static (Vector3 Wrist, Quaternion Turn) InGrip(Hold hold, Quaternion posed) => (hold.Place - Grip(posed, hold.Side), posed);

    void PutFoot(Stance stance, int side, Vector3 target, Quaternion turn, Hold? standing, int frame)
    {
        int thigh = Body.Thigh[side], calf = Body.Calf[side], foot = Body.Foot[side];
        Body.Reach(stance, thigh, calf, foot, target, turn, 0);
        for (var pass = 0; pass < 3 && standing != null && Ease(stance, standing) is var heel and not 0; pass++)
        {
            var pointing = standing.Pointing[frame - standing.From];
            var bent = Quaternion.Inverse(Facing(pointing)) * stance.World[calf] * stance.Turns[foot];
            heel += float.RadiansToDegrees(2 * MathF.Asin(Math.Clamp(bent.X, -1, 1)));
            Body.Reach(stance, thigh, calf, foot, Ankle(standing, frame, heel), Facing(pointing, heel), 0);
        }
        stance.Settle();
        if (Between(Quaternion.Identity, stance.Turns[foot]) is > AnkleMost and var turned)
        {
            stance.Turns[foot] = Quaternion.Slerp(Quaternion.Identity, stance.Turns[foot], AnkleMost / turned);
            stance.Settle();
        }
        if (standing != null) FlattenToes(stance, side, standing.OnBar ? 42 : 0);
    }

    void PutHand(Stance stance, int side, Vector3 target, Quaternion turn, Hold? hold)
    {
        var hand = Body.Hand[side];
        var onPalm = hold is { Grips: false };
        Body.Reach(stance, Body.Upper[side], Body.Forearm[side], hand, target, turn, Body.Sign(side));
        stance.Settle();
        lifted[side] = 0;
        if (onPalm) LiftPalm(stance, target, turn, side);
        ShareRoll(stance, side);
        Bent(stance, hand, new(Body.Sign(side), 0, 0), onPalm ? WristMost + 2 : 96);
        stance.Settle();
    }

    /// <summary>How much the heel must rise or sink so that the ankle stays within what it can do.</summary>
    static float Ease(Stance stance, Hold hold)
    {
        var turn = stance.Turns[Body.Foot[hold.Side]];
        var bend = float.RadiansToDegrees(2 * MathF.Atan2(turn.X, turn.W));
        bend = MathF.IEEERemainder(bend, 360);
        return bend > 74 ? 74 - bend : bend < -48 ? -48 - bend : 0;
    }

    /// <summary>How far a free foot or hand has to rise so that it passes over the floor, or over the beam.</summary>
    float Clearance(Vector3 end, Quaternion turn, bool isFoot, int frame)
    {
        var lowest = end.Y - (isFoot ? .03f : .02f);
        lowest = MathF.Min(lowest, (end + Vector3.Transform(isFoot ? Body.Ball : default, turn)).Y - Body.Sole);
        var under = Under(frame);
        var deepest = isFoot && holds.Exists(hold => hold.IsFoot && hold.On == under && hold.From <= frame && frame <= hold.To) ? .25f : .09f;
        if (under is { Line: { } line, IsBar: false } && MathF.Abs(end.Z - line) < .075f && under.Height - lowest is { } deep && deep > 0 && deep < deepest) return deep;
        return MathF.Max(plan.Ground - lowest, 0);
    }

    /// <summary>What carries her, or will once she has come down on it.</summary>
    Support? Under(int frame)
    {
        var key = Math.Max(keys.FindLastIndex(key => FrameOf(key) <= frame), 0);
        return keys[key].On ?? (keys[key].Carried == "" ? keys[LandingAfter(key)].On : null);
    }

    /// <summary>Fingers flat on the floor, pointing the given way.</summary>
    static Quaternion Palm(Vector2 way, int side)
    {
        var along = new Vector3(way.X, 0, way.Y) * Body.Sign(side);
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-along.Z, along.X));
    }

    /// <summary>How many degrees an ankle can do, bent and turned together.</summary>
    const float AnkleMost = 84;

    /// <summary>No wrist bends back further than this; then the heel of the hand rises and the fingers carry her.</summary>
    const float WristMost = 122;
    static readonly Vector3 knuckles = new Vector3(.068f, 0, .002f) * Body.Carrying;

    void LiftPalm(Stance stance, Vector3 flat, Quaternion turn, int side)
    {
        var along = new Vector3(Body.Sign(side), 0, 0);
        var ahead = knuckles * along.X;
        for (var pass = 0; pass < 3; pass++)
        {
            var fingers = Vector3.Transform(along, stance.World[Body.Hand[side]]);
            var elbow = Vector3.Normalize(stance.Places[Body.Forearm[side]] - stance.Places[Body.Hand[side]]);
            var over = 180 - float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(fingers, elbow), -1, 1))) - WristMost;
            if (over <= .5f) return;
            lifted[side] += over;
            var tilted = turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(-along.X * MathF.Min(lifted[side], 70)));
            var wrist = flat + Vector3.Transform(ahead, turn) - Vector3.Transform(ahead, tilted);
            Body.Reach(stance, Body.Upper[side], Body.Forearm[side], Body.Hand[side], wrist, tilted, Body.Sign(side));
            stance.Settle();
        }
    }

    readonly float[] lifted = new float[2];

    /// <summary>Takes a joint back to what it can do, whatever the floor wants. True when it was bent too far.</summary>
    static bool Bent(Stance stance, int bone, Vector3 along, float most)
    {
        var way = Vector3.Transform(along, stance.Turns[bone]);
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(way, along), -1, 1)));
        if (angle <= most) return false;
        stance.Turns[bone] = Quaternion.Slerp(Quaternion.Identity, Body.Shortest(way, along), 1 - most / angle) * stance.Turns[bone];
        return true;
    }

    /// <summary>The wrist alone can't turn far: the forearm takes the larger part.</summary>
    static void ShareRoll(Stance stance, int side)
    {
        var turn = stance.Turns[Body.Hand[side]];
        var roll = Quaternion.Normalize(new Quaternion(turn.X, 0, 0, turn.W));
        if (roll.W < 0) roll = -roll;
        var part = Quaternion.Slerp(Quaternion.Identity, roll, .6f);
        stance.Turns[Body.Forearm[side]] *= part;
        stance.Turns[Body.Hand[side]] = Quaternion.Inverse(part) * turn;
    }

    /// <summary>Toes lie flat when the heel is up; round a bar they bend down.</summary>
    static void FlattenToes(Stance stance, int side, float round)
    {
        var toe = Body.Toe[side];
        var ahead = Vector3.Transform(Vector3.UnitZ, stance.World[Body.Foot[side]]);
        var down = float.RadiansToDegrees(MathF.Asin(Math.Clamp(-ahead.Y, -1, 1)));
        stance.Turns[toe] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(round - Math.Clamp(down, 0, 60)));
        stance.World[toe] = stance.World[Body.Foot[side]] * stance.Turns[toe];
    }
}
