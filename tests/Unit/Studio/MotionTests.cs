/*
 * Takes the movements from Movements.All and measures them step by step: first each clip alone for
 * what bodies can do and what a coach wants, then its length and end against the game's tables,
 * then the joints between clips. Tables of the game such as FloorMoves, BeamMoves and BarsMoves
 * say what is wanted, and the script's plans and their movers what is there. When a length, an end
 * point or a cheer changes in a table, the clip has to be written to match. The last two tests
 * read short scripts of their own and check the reader itself.
 */
using Game;
using Studio.Motion;
using Studio.People;

namespace Tests.Studio;

/// <summary>Every movement that the game plays, measured as a coach and a physicist would.</summary>
public sealed class MotionTests
{
    static Dictionary<string, Mover> all => Movements.All;

    /// <summary>
    /// A clip that is added to the script is tested without a change here. Ordinal order keeps the
    /// list the same whatever the language of the computer.
    /// </summary>
    public static TheoryData<string> Clips => [.. Movements.Script.Clips.Select(plan => plan.Name).Order(StringComparer.Ordinal)];

    [Theory, MemberData(nameof(Clips))]
    public void She_moves_as_bodies_do(string name)
    {
        // The whole measurement goes into each message, so a failure shows the other values too.
        var measured = Measures.Of(all[name]);
        Assert.True(measured.Slide < .01f, $"A standing foot slides: {measured}");
        Assert.True(measured.Sink < .04f, $"She sinks into the floor: {measured}");
        Assert.True(measured.Fall < 1.5f, $"She doesn't fall as things fall: {measured}");
        Assert.True(measured.Knee < 158 && measured.Ankle < 86 && measured.Wrist < 126, $"A joint bends too far: {measured}");
    }

    /// <summary>What a coach would call out from the edge of the mat.</summary>
    [Theory, MemberData(nameof(Clips))]
    public void She_moves_as_a_coach_wants_it(string name)
    {
        var mover = all[name];
        var seen = Looks.Of(mover);
        Assert.True(seen.Head <= 0, $"Her head is in the floor: {seen}");
        Assert.True(seen.Flip < 60, $"An arm flips over: {seen}");
        Assert.True(seen.ArmInHead < .025f, $"An arm goes through her head: {seen}");
        // Standing still is excused by the plan or by a part of the name. The part may be anywhere
        // in it: "dance_show01standby" is let off by "show" and "comon_look" by "look".
        Assert.True(seen.Still < .65f || mover.Plan.Still || Array.Exists(calm, name.Contains), $"She stands like a doll: {seen}");
        Assert.True(seen.Face < 3, $"Her face is a mask: {seen}");
        // 25 is the rule; a clip listed in bent has its own limit in its place.
        Assert.True(seen.Elbow < (bent.TryGetValue(name, out var most) ? most : 25), $"Her arms give way under her: {seen}");
        Assert.True(seen.Sinks > .18f, $"She lands on stiff legs: {seen}");
        Assert.True(seen.Limb < .01f, $"A limb goes through floor or beam: {seen}");
        // The reader stretches what is too short for its time. Up to 1.6 times is let pass, beyond
        // that the script needs another pose.
        Assert.True(mover.Plan.Slowed < 1.6f, $"She moves {mover.Plan.Slowed:0.0} times as slowly as written: a proud pose has to fill the time.");
        Assert.DoesNotContain(mover.Complaints, complaint => complaint.Contains("beyond the beam"));
    }

    /// <summary>Low leaps and soft knees are the first things that judges take marks for.</summary>
    [Fact]
    public void A_split_leap_is_high_and_wide()
    {
        var faults = new List<string>();
        foreach (var (name, mover) in all)
            foreach (var top in mover.Plan.Keys.Where(key => key.PoseName.StartsWith("leapM")))
            {
                // A key has its time in seconds, and Rate turns it into the step to look at.
                var stance = mover[(int)(top.Time * Mover.Rate)];
                // From hip joint to foot in a straight line, whatever the knee between them does.
                Vector3 Leg(int side) => Vector3.Normalize(stance.Places[Body.Foot[side]] - stance.Places[Body.Thigh[side]]);
                // Rounding can bring the product just above 1 or below -1, where Acos gives no
                // number, hence Clamp. Acos never gives more than 180, so legs opened by 190
                // degrees are measured as 170.
                var wide = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(Leg(0), Leg(1)), -1, 1)));
                // Height counts from what she leaps on, or from the plan's ground when the key
                // names nothing, so a leap on the beam isn't helped by the beam's own height.
                var high = stance.Hips.Y - (top.On?.Height ?? mover.Plan.Ground);
                // Beyond the splits they close again behind her.
                if (wide < 160 || high < .9f) faults.Add($"{name} at {top.Time:0.00}: {wide:0} degrees, hips at {high:0.00} m");
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Hands_meet_when_she_claps()
    {
        var stance = new Stance();
        Body.Take(stance, Movements.Script.Poses["clapC"]);
        // The middle of the palm lies 5 cm from the wrist along the hand's own x axis, which
        // points the other way on the other side.
        Vector3 Palm(int side) => stance.Places[Body.Hand[side]] + Vector3.Transform(new(Body.Sign(side) * .05f, 0, 0), stance.World[Body.Hand[side]]);
        Vector3 Back(int side) => Vector3.Transform(Vector3.UnitY, stance.World[Body.Hand[side]]);
        Assert.True(Vector3.Distance(Palm(0), Palm(1)) < .04f);
        // The backs have to look away from each other: -1 would be exactly opposite, and -.8
        // leaves about 37 degrees. Without this, hands that touch back to back would pass.
        Assert.True(Vector3.Dot(Back(0), Back(1)) < -.8f);
    }

    /// <summary>Close work and waiting, where only her chest and her eyes move.</summary>
    static readonly string[] calm = ["face_", "salon_", "clinic_", "look", "show"];

    /// <summary>Elbows that bend further than their poses ask for: as she presses into a bridge from lying, and as a hand takes over in a
    /// fast wheel or half turn.</summary>
    static readonly Dictionary<string, float> bent = new()
    {
        ["dance_spot_13"] = 46, ["dance_edge_06"] = 30, ["balance_short03"] = 30, ["balance_long02"] = 30, ["gym_turn_after_success"] = 42,
    };

    public static TheoryData<string, float, float, float, float> OnTheFloor
    {
        get
        {
            // The link and the turn belong to no move in the table, so they are added by hand.
            var clips = new TheoryData<string, float, float, float, float> { { "dance_link", 3.4f, 0, 5.0106f, 180 }, { "dance_turn", 2, 0, 0, 180 } };
            foreach (var move in FloorMoves.All)
            {
                // Where the next clip expects her, by the kind of move. One along the side ends 5
                // m to her left and 5 m ahead, turned by -90 to the left, which is a quarter to
                // the right. Kinds not named here end where they began.
                var (right, ahead, turned) = move.m_moveType switch
                {
                    SkillMoveType.Diagonaphal => (0, 10.02121f, 180),
                    SkillMoveType.Sideline    => (-5.0106f, 5.0106f, -90),
                    SkillMoveType.Center      => (0, 5.0106f, 0),
                    _                         => (0f, 0f, 0),
                };
                clips.Add(FloorMoves.Clip(move.m_Index)!.AnimName, move.m_AniTime, right, ahead, turned);
            }
            return clips;
        }
    }

    /// <summary>The game's clock waits for these, and the next clip takes over where they end: metres to the right and ahead, turned to the
    /// left.</summary>
    [Theory, MemberData(nameof(OnTheFloor))]
    public void Moves_of_the_floor_take_their_time_and_end_on_their_point(string name, float length, float right, float ahead, float turned)
    {
        // The length must be equal, with no tolerance, for the table's own value is what the game
        // waits for.
        var mover = all[name];
        Assert.Equal(length, mover.Plan.Length);
        Stance start = mover[0], end = mover[mover.Frames - 1];
        // Only the way from her own start counts, X to the right and Z ahead. Her height isn't
        // compared here.
        Assert.Equal(right, end.Hips.X - start.Hips.X, .01f);
        Assert.Equal(ahead, end.Hips.Z - start.Hips.Z, .01f);
        var facing = Vector3.Transform(Vector3.UnitZ, end.World[Body.Pelvis]);
        // Turning by a positive angle about Y leads from Z towards X, which is to the right, so a
        // turn to the left takes the minus sign. For -90 the angle becomes +90 and she faces X.
        // The limit of .999 below allows about 2.5 degrees.
        var wanted = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -float.DegreesToRadians(turned)) * start.World[Body.Pelvis]);
        Assert.True(Vector3.Dot(facing, wanted) > .999f, $"{name} ends facing {facing}, not {wanted}");
    }

    /// <summary>The exercises' prompts are timed to these.</summary>
    [Theory]
    [InlineData("gym_jump_01", 2.3f)]
    [InlineData("gym_jump_02", 2.167f)]
    [InlineData("gym_jump_03", 2.267f)]
    [InlineData("gym_jump_failed", 4.267f)]
    [InlineData("gym_balance_start", 3.34f)]
    [InlineData("gym_balance_loop", 2.633f)]
    [InlineData("gym_balance_shaking", 2.3f)]
    [InlineData("gym_balance_failed", 2.033f)]
    [InlineData("gym_dumbbell_failed", 1.767f)]
    [InlineData("gym_rotate_failed", 4.2f)]
    [InlineData("gym_turn_after_failed", 3.5f)]
    [InlineData("gym_ready_on", 4)]
    [InlineData("dance_show01standby", 3)]
    public void Clips_that_others_wait_for_take_their_time(string name, float length) => Assert.Equal(length, all[name].Plan.Length);

    /// <summary>Clips that begin in a pose take over from all that end in it: every joint where it was.</summary>
    [Fact]
    public void Any_clip_can_follow_one_that_ends_in_its_first_pose()
    {
        var faults = new List<string>();
        // Pairs are taken from all clips, a clip with itself among them. Only those count where
        // the last and the first key name the same pose on the same ground and the same support,
        // and where neither plan has anything set for Before or After.
        foreach (var before in all.Values)
            foreach (var after in all.Values.Where(after => after.Plan.Keys[0].PoseName == before.Plan.Keys[^1].PoseName && after.Plan.Before == 0 && before.Plan.After == 0 && after.Plan.Ground == before.Plan.Ground && after.Plan.Keys[0].On == before.Plan.Keys[^1].On))
            {
                Stance a = before[before.Frames - 1], b = after[0];
                // The two clips may face different ways, so the second is turned by the difference
                // before its joints are compared.
                var turned = float.DegreesToRadians(after.Turned(0) - before.Turned(before.Frames - 1));
                var back = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned);
                for (var bone = 2; bone < a.Turns.Length; bone++)
                {
                    // Hips with Y = 0 takes away only where she stands on the floor. Heights stay
                    // in, so a clip that begins lower than the other ended shows as a jump. 1.6 cm
                    // is let pass.
                    var jump = Vector3.Distance(a.Places[bone] - a.Hips with { Y = 0 }, Vector3.Transform(b.Places[bone] - b.Hips with { Y = 0 }, back));
                    if (jump > .016f) faults.Add($"{before.Plan.Name} to {after.Plan.Name}: {Skeleton.Bones[bone].Name} jumps by {jump * 1000:0} mm");
                }
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    /// <summary>Wherever a routine on beam or bars, or a greeting on the floor, leads from one clip to the next, she is in the same place and in the same pose.</summary>
    [Fact]
    public void A_routine_goes_on_where_she_is()
    {
        var faults = new List<string>();
        // Zipping a routine with itself moved on by one gives its neighbours: from A, B, C come A
        // to B and B to C. The same pair occurs in many routines, and Distinct has it measured
        // once.
        foreach (var (before, after) in Routines().SelectMany(routine => routine.Zip(routine.Skip(1))).Distinct())
        {
            Stance end = all[before][all[before].Frames - 1], start = all[after][0];
            // Nothing is turned or moved into line here, unlike in the test above, since these
            // clips share one apparatus or one spot on the floor and have to meet there. The first
            // bone that jumps speaks for the pair.
            for (var bone = Body.Pelvis; bone < end.Places.Length; bone++)
                if (Vector3.Distance(end.Places[bone], start.Places[bone]) > .016f)
                {
                    faults.Add($"{before} to {after}: {Skeleton.Bones[bone].Name} jumps");
                    break;
                }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The clips of every beginning, every two moves and every end that the game can join.</summary>
    static IEnumerable<List<string>> Routines()
    {
        var beam = BeamMoves.All.Select(move => move.BalanceAnimType).ToList();
        // The two starts can only be come from, never gone to, so they are added here and not to
        // the list of moves.
        foreach (var from in beam.Append(BalanceAnimType.Start01).Append(BalanceAnimType.Start02))
        {
            // A move after itself is joined as well. A piece that Beam drops leaves its neighbours
            // side by side, so they are compared with each other.
            foreach (var to in beam) yield return Beam([BeamMoves.Clip(from), .. BeamMoves.Between(from, to), BeamMoves.Clip(to)]);
            // She goes down from a move but not straight from a start, which gets an empty list.
            // Both flags are tried in all four ways: two moves would give 4 * 2 joined pairs and 2
            // * 4 ways down, 16 routines in all.
            foreach (var (end, landing) in beam.Contains(from) ? [(true, true), (true, false), (false, true), (false, false)] : ((bool, bool)[])[])
                yield return Beam([BeamMoves.Clip(from), .. BeamMoves.Down(from, end, landing)]);
        }
        var bars = BarsMoves.All.Select(move => move.UnevenBarAnimType).ToList();
        foreach (var from in bars.Append(UnevenBarAnimType.Start))
        {
            foreach (var to in bars) yield return Names([BarsMoves.Clip(from), .. BarsMoves.Between(from, to), BarsMoves.Clip(to)]);
            // As on the beam, but there is only the landing to choose, so a move has two ways
            // down.
            foreach (var landing in bars.Contains(from) ? [true, false] : (bool[])[]) yield return Names([BarsMoves.Clip(from), .. BarsMoves.Down(from, landing)]);
        }
        for (var pose = 1; pose <= 3; pose++) yield return [$"dance_show0{pose}_1", $"dance_show0{pose}standby", $"dance_show0{pose}_2"];

        // What has no place of its own is shown wherever she is.
        static List<string> Beam(IEnumerable<BalanceBeamAnimationData> pieces) => Names(pieces.Where(piece => piece.EndPoint != BalancePoint.X));
        static List<string> Names(IEnumerable<VXAnimationData> pieces) => [.. pieces.Select(piece => piece.AnimName)];
    }

    /// <summary>The game waits as long as its tables say.</summary>
    [Fact]
    public void Moves_on_beam_and_bars_take_their_time()
    {
        // The values come from the enums, so starts, links and ends are measured along with the
        // moves. None is no clip and is taken out before Clip is asked.
        IEnumerable<(string Name, float Seconds)> pieces =
        [
            .. Enum.GetValues<BalanceAnimType>().Where(type => type != BalanceAnimType.None).Select(BeamMoves.Clip).Select(piece => (piece.AnimName, piece.AnimTime)),
            .. Enum.GetValues<UnevenBarAnimType>().Where(type => type != UnevenBarAnimType.None).Select(BarsMoves.Clip).Select(piece => (piece.AnimName, piece.AnimTime)),
        ];
        Assert.All(pieces, piece => Assert.Equal(piece.Seconds, all[piece.Name].Plan.Length, .005f));
    }

    /// <summary>What she does wherever she is begins there.</summary>
    [Fact]
    public void Moves_on_the_beam_end_where_their_table_says()
    {
        // The beam lies along X, so the hips' X in the last step is her place on it. The table's
        // end point may be missed by 2 cm.
        Assert.All(BeamMoves.All.Select(move => BeamMoves.Clip(move.BalanceAnimType)), piece => Assert.Equal(BeamMoves.Place(piece.EndPoint), all[piece.AnimName][all[piece.AnimName].Frames - 1].Hips.X, .02f));
    }

    /// <summary>The run to the vault goes over into it without a break: place, stride and speed.</summary>
    [Theory]
    [InlineData("vaulting_01")]
    [InlineData("vaulting_03")]
    [InlineData("vaulting_06")]
    public void A_vault_takes_over_in_full_run(string name)
    {
        Mover run = all["vaulting_run"], vault = all[name];
        var end = run.Frames - 1;
        // Four steps are a thirtieth of a second, so the way over them times 30 is metres a
        // second: 10 cm make 3 m/s. The run is measured over its last four steps and the vault
        // over its first four.
        Vector3 leaving = (run[end].Hips - run[end - 4].Hips) * 30, going = (vault[4].Hips - vault[0].Hips) * 30;
        Assert.True(Vector3.Distance(run[end].Hips, vault[0].Hips) < .03f, $"{run[end].Hips} {vault[0].Hips}");
        // Only the speed along the run is compared, for the vault may already begin to rise.
        Assert.True(MathF.Abs(leaving.X - going.X) < .8f, $"{leaving} {going}");
        // Two clips that both stand still would agree as well, so she has to be running.
        Assert.True(going.X > 2.5f);
        // The feet must match too, or her stride would change from one leg to the other at the
        // join.
        foreach (var foot in Body.Foot) Assert.True(Vector3.Distance(run[end].Places[foot], vault[0].Places[foot]) < .08f);
    }

    [Fact]
    public void A_loop_meets_itself()
    {
        // The first step is shown again after the last, so both have to be the same stance in the
        // same place. Places aren't set against her start, and so a loop that travels fails here.
        foreach (var mover in all.Values.Where(mover => mover.Plan.Loop))
        {
            Stance a = mover[0], b = mover[mover.Frames - 1];
            Assert.True(Vector3.Distance(a.Hips, b.Hips) < .002f, mover.Plan.Name);
            for (var bone = 1; bone < a.Places.Length; bone++) Assert.True(Vector3.Distance(a.Places[bone], b.Places[bone]) < .012f, $"{mover.Plan.Name}: {Skeleton.Bones[bone].Name}");
        }
    }

    [Fact]
    public void The_hall_cheers_at_the_highlight()
    {
        // Bars aren't in this list; floor and beam are the tables whose cheerTime is read.
        IEnumerable<(string Clip, float Cheer)> moves =
        [
            .. FloorMoves.All.Select(move => (FloorMoves.Clip(move.m_Index)!.AnimName, move.cheerTime)),
            .. BeamMoves.All.Select(move => (BeamMoves.Clip(move.BalanceAnimType).AnimName, move.cheerTime)),
        ];
        foreach (var (clip, cheer) in moves)
        {
            // Stays null when the script has no such clip or the clip has no highlighted key. Both
            // fail below, and the message then says "never".
            var highlight = Movements.Script.Clips.Find(plan => plan.Name == clip)?.Keys.Find(key => key.Highlight)?.Time;
            Assert.True(highlight is { } at && MathF.Abs(at - cheer) < .1f, $"{clip}: the hall cheers at {cheer:0.0} s, and her highlight comes {highlight?.ToString("at 0.0 s") ?? "never"}.");
        }
    }

    [Fact]
    public void Pauses_give_way_so_that_the_highlight_is_hit()
    {
        // The waits add up to 0, 1, 1.5, 2 and 2.5 s, with the highlight, marked !, at 2. As hit
        // asks for 4, the key with <> takes up the two seconds and comes at 3, and the .5 steps
        // after it stay as written. The last key moves to 6 to fill the clip's length.
        var plan = Script.Read("""
            pose a B 0
            clip test 6 hit=4
             0 a @LR
             1 a <>
             .5 a
             .5 a !
             .5 a
            """).Clips[0];
        Assert.Equal([0, 3, 3.5f, 4, 6], plan.Keys.Select(key => key.Time));
    }

    /// <summary>
    /// Refused are a pose line with X 1 where B 0 is read above, a key whose pose b was never
    /// written, a mark ? that isn't known, and a line in a clip that has no time. An error is
    /// wanted here because a script read halfway would give a wrong movement without a word.
    /// </summary>
    [Theory]
    [InlineData("pose a X 1")]
    [InlineData("pose a B 0\nclip c 1\n 0 b")]
    [InlineData("pose a B 0\nclip c 1\n 0 a ?")]
    [InlineData("clip c 1\n leap")]
    public void What_cannot_be_read_is_refused(string text) => Assert.Throws<FormatException>(() => Script.Read(text));
}
