/*
 * Runs routines of the four apparatus and looks at bones, camera, sounds and clip speed while they
 * play. Most tests call Player<T> first, which builds the girl, the camera root and the contest
 * data, keeps them in the fields and launches the player. They then start PlayCoreLogic as a
 * routine and advance time with Steps or Seconds, often until the routine has ended. The camera is
 * read from the static GameCameraAniControl.mainCamera, which Player<T> replaces on each call.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

/// <summary>Routines shown without a hall.</summary>
public sealed class PlayerTests : GameTest
{
    /// <summary>
    /// Filled by Player&lt;T&gt;, except where a test makes the girl itself; reading them earlier
    /// gives null.
    /// </summary>
    VimoRoleEntity girl = null!;
    SceneObject cameras = null!;
    ContestData contest = null!;

    /// <summary>
    /// Lanch hands the player everything it works with, so it has to come before PlayCoreLogic. No
    /// PlayDanceUIControl is given here; a test that needs the HUD launches the player again. The
    /// girl stands under a root of her own and not under the player, so she outlives it.
    /// </summary>
    T Player<T>() where T : Component, ICoreLogic, new()
    {
        var place = new SceneObject("place").Enter();
        girl = NewGirl(place: place);
        girl.Animation.m_AutoSwitchEanble = false;
        cameras = new SceneObject("cameras").Enter();
        GameCameraAniControl.mainCamera = new SceneObject("eye").With<Camera>(eye => eye.FieldOfView = 50).Enter().Get<Camera>();
        var player = new SceneObject("show").Enter().Add<T>();
        contest = new() { gameGlobalData = Get<GameGlobalData>() };
        player.Lanch(new() { CurRole = girl, ContestData = contest, CameraAnimRoot = cameras, StageParent = new SceneObject("hall").Enter() });
        return player;
    }

    /// <summary>Floor moves by number: 0 crosses the mat, 6 goes along its edge, 9 and 10 to the middle, 4 stays.</summary>
    [Theory]
    [InlineData(new[] { 0, 6, 4 }, 1, -90)]
    [InlineData(new[] { 10, 0, 6 }, 3, -270)]
    [InlineData(new[] { 10, 4, 0 }, 0, 0)]
    [InlineData(new[] { 10, 12, 3 }, 0, 0)]
    [InlineData(new[] { 4, 10 }, null, 0)]
    public void She_dances_from_point_to_point_without_a_jump(int[] moves, int? corner, int facing)
    {
        // The numbers in moves are indexes into ContestFloorSkillItemList, played in the order
        // given.
        var player = Player<CoreLogicFloor>();
        var all = Get<GameGlobalData>().ContestFloorSkillItemList;
        var show = player.StartRoutine(player.PlayCoreLogic([.. moves.Select(move => all[move])]));
        var hips = girl.Bone("Pelvis");
        Steps(2);
        for (var before = hips.Position; !show.Ended; before = hips.Position)
        {
            Steps(1);
            // A jump between two clips would show as a long way of the hips within a single step;
            // 0.4 is the most that is allowed.
            Assert.InRange(Vector3.Distance(before, hips.Position), 0, 0.4f);
            var seen = GameCameraAniControl.mainCamera!;
            // The direction isn't normalized, so this is a distance along the view: her hips must
            // be more than 0.8 in front of the camera.
            Assert.True(Vector3.Dot(hips.Position - seen.Object.Position, seen.Object.Forward) > 0.8f);
        }
        // The corner number is an index into this array, so 1 means (5.0106, 0, 0). Null means the
        // middle, which is the default vector.
        Vector3[] corners = [new(0, 0, -5.0106f), new(5.0106f, 0, 0), new(0, 0, 5.0106f), new(-5.0106f, 0, 0)];
        Assert.True(Vector3.Distance(corner is { } reached ? corners[reached] : default, girl.Object.LocalPosition) < 0.01f, $"{girl.Object.LocalPosition}");
        // The remainder compares angles by full turns: an angle of 90 fits a facing of -270,
        // because 90 + 270 = 360 leaves 0.
        Assert.Equal(0, MathF.IEEERemainder(girl.Object.LocalAngles.Y - facing, 360), 1);
        Assert.Empty(Errors);
    }

    /// <summary>Each move follows each, on the beam and on the bars.</summary>
    [Theory]
    [InlineData(ContestType.BalanceBeam)]
    [InlineData(ContestType.UnevenBars)]
    public void Every_piece_begins_as_the_last_one_has_ended(ContestType apparatus)
    {
        ICoreLogic player = apparatus == ContestType.BalanceBeam ? Player<CoreLogicBalanceBeam>() : Player<CoreLogicUnevenBars>();
        var all = apparatus == ContestType.BalanceBeam ? Get<GameGlobalData>().ContestBalanceBeamSkillItemList : Get<GameGlobalData>().ContestUnevenBarsSkillItemList;
        var moves = new List<GameSkillsData>();
        // Each move is put before itself and before and after later ones. Three moves A, B, C give
        // A, A B, A C, B, B C, C, so that A follows A, B follows A and A follows B within one long
        // routine.
        for (var first = 0; first < all.Count; first++)
        {
            moves.Add(all[first]);
            for (var next = first + 1; next < all.Count; next++) moves.AddRange([all[first], all[next]]);
        }
        // The order matters below: index 1 is the head, which the camera check uses.
        SceneObject[] joints = [.. new[] { "Pelvis", "Head", "L Hand", "R Hand", "L Foot", "R Foot" }.Select(girl.Bone)];

        var show = girl.StartRoutine(player.PlayCoreLogic(moves));
        // In full swing she swings on; what a piece lasts longer than whole steps may be missing.
        var (before, moved, last) = (new Vector3[joints.Length], new Vector3[joints.Length], "");
        while (!show.Ended)
        {
            Steps(1);
            var piece = girl.Animation.Player.State;
            for (var i = 0; i < joints.Length; i++)
            {
                // Each joint is expected to go on as in the step before, so far is the distance
                // from that guess and not from the last position. A joint that moved 0.10 may miss
                // it by 0.06 + 0.05 = 0.11. Only steps in which the clip changes are judged, and
                // the very first has nothing to compare with.
                var far = Vector3.Distance(before[i] + moved[i], joints[i].Position);
                Assert.True(piece == last || last == "" || far < 0.06f + moved[i].Length() / 2, $"From {last} to {piece} her {joints[i].Name} jumps {far} metres.");
                (before[i], moved[i]) = (joints[i].Position, joints[i].Position - before[i]);
            }
            last = piece;
            var seen = GameCameraAniControl.mainCamera!.Object;
            // Both vectors have length 1, so 0.9 is a cosine: her head is within about 26 degrees
            // of the middle of the view.
            Assert.True(Vector3.Dot(Vector3.Normalize(joints[1].Position - seen.Position), seen.Forward) > 0.9f, $"Her head is not in the picture of {piece}.");
        }
        Assert.Contains(apparatus == ContestType.BalanceBeam ? "landing" : "fall", last);
        Assert.Empty(Errors);
    }

    /// <summary>From the first moment in which her head is below her hips to the last.</summary>
    [Theory]
    [InlineData(ContestType.Floor, 0)]
    [InlineData(ContestType.BalanceBeam, 0)]
    [InlineData(ContestType.UnevenBars, 3)]
    [InlineData(ContestType.Vault, 0)]
    public void While_she_tumbles_her_face_is_seen_and_her_neck_never_snaps(ContestType apparatus, int move)
    {
        RoutinePlayer player = apparatus switch
        {
            ContestType.Floor       => Player<CoreLogicFloor>(),
            ContestType.BalanceBeam => Player<CoreLogicBalanceBeam>(),
            ContestType.UnevenBars  => Player<CoreLogicUnevenBars>(),
            _                       => Player<CoreLogicVault>(),
        };
        var (head, neck, hips) = (girl.Head, girl.Bone("Neck"), girl.Bone("Pelvis"));
        var show = player.StartRoutine(player.PlayCoreLogic([Apparatus.Of(apparatus)!.Moves[move]]));
        var (seen, upTo, before, state) = (new List<bool>(), 0, Quaternion.Identity, "");
        while (!show.Ended)
        {
            Steps(1);
            var way = Vector3.Normalize(GameCameraAniControl.mainCamera!.Object.Position - head.Position);
            var below = head.Position.Y < hips.Position.Y;
            // Collecting begins when her head is first below her hips and then goes on, even while
            // she is upright between two turns. upTo remembers the length at the last such step,
            // so what follows the tumbling can be cut off. A value above 0.17 means that her face
            // is turned less than about 80 degrees away from the camera.
            if (below || seen.Count > 0) seen.Add(Vector3.Dot(way, head.Forward) > 0.17f);
            if (below) upTo = seen.Count;
            // The head's rotation as seen from the neck, so that turns of the whole body don't
            // count as turns of the head.
            var turned = Quaternion.Conjugate(neck.Rotation) * head.Rotation;
            // The angle between two rotations is twice the arc cosine of their dot product. The
            // absolute value is needed because q and -q are the same rotation, and the limit of 1
            // because rounding could otherwise make Acos return NaN.
            var snaps = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(before, turned)), 1)));
            // Steps in which the clip changes are left out; within a clip her head may turn by
            // less than 35 degrees per step.
            Assert.True(state != girl.Animation.Player.State || snaps < 35, $"{state} {girl.Animation.Player.Progress:0.00}: her head turns by {snaps:0} degrees at once.");
            (before, state) = (turned, girl.Animation.Player.State);
        }
        // At least about two thirds of the steps must show her face. If her head was never below
        // her hips this is 0 / 0, which is NaN and fails too.
        Assert.InRange(seen.Take(upTo).Count(face => face) / (float)upTo, 0.66f, 1);

        // Somebody leaves in the middle of a move.
        player.StartRoutine(player.PlayCoreLogic([Apparatus.Of(apparatus)!.Moves[move]]));
        Seconds(4);
        player.DestroySelf();
        // The girl is still there after the player has gone, so her gaze must have let go of its
        // target.
        Assert.Null(girl.Object.Get<Gaze>()!.At());
    }

    /// <summary>The last picture of a film stays, and no movement brings her head back before it turns once more.</summary>
    [Fact]
    public void Whoever_is_held_still_keeps_her_head_as_it_is()
    {
        girl = NewGirl();
        girl.Animation.SetAnimatorController("MapAnimator");
        girl.Animation.Player.Play("com_standby");
        // The point is given in her own space, to one side and in front of her, so her head has to
        // turn away from the pose of the clip.
        Gaze.Of(girl, () => girl.Object.ToWorld(new(1, 1.2f, 2)));
        Seconds(1);
        girl.Animation.Player.Frozen = true;
        var head = girl.Head;
        // Taken after freezing and with the gaze still set. If the turn were added again to the
        // held pose, or taken back, a second later the rotation would differ.
        var turned = head.LocalRotation;
        Seconds(1);
        Assert.Equal(turned, head.LocalRotation);
    }

    [Fact]
    public void The_bars_are_heard_until_she_stands_and_everybody_cheers()
    {
        var player = Player<CoreLogicUnevenBars>();
        var show = player.StartRoutine(player.PlayCoreLogic([Get<GameGlobalData>().ContestUnevenBarsSkillItemList[7]]));
        // The order counts: the list below is filled in the order in which the kinds are first
        // found, and both must be equal.
        string[] kinds = ["squeak", "between_bar_woosh", "final_jump_woosh", "land", "tada"];
        var heard = new List<string>();
        while (!show.Ended)
        {
            Steps(1);
            // All sound sources in the scene are looked through after each step, as the sounds may
            // come from different objects. A clip stands for the first kind that its name
            // contains, and each kind is entered once.
            foreach (var source in Scenes.AllRoots().SelectMany(root => root.GetAll<SoundSource>()))
                if (kinds.FirstOrDefault(kind => source.Clip?.Name.Contains(kind) == true) is { } kind && !heard.Contains(kind)) heard.Add(kind);
        }
        Assert.Equal(kinds, heard);
        Assert.Empty(Errors);
    }

    /// <summary>She herself goes home with whoever still listens to her, and with all that belongs to the listener.</summary>
    [Fact]
    public void A_hall_that_she_has_left_does_not_listen_to_her_any_more()
    {
        Player<CoreLogicUnevenBars>().Object.Destroy();
        Steps(1);
        // She lives on under another root, and a callback left on her would still call into the
        // destroyed player.
        Assert.Null(girl.Animation.m_OnPlayAnimation);
    }

    [Fact]
    public void A_vault_is_shown_once_as_it_is_and_three_times_slowly()
    {
        var player = Player<CoreLogicVault>();
        var speeds = new List<float>();
        var states = new List<string>();
        // Assigned and not added, so it takes the place of any handler that was there. It notes
        // speed and name at the moment in which a clip starts.
        girl.Animation.m_OnPlayAnimation = movement =>
        {
            speeds.Add(girl.Animation.Player.Speed);
            states.Add(movement.AnimName);
        };
        var show = player.StartRoutine(player.PlayCoreLogic([Get<GameGlobalData>().ContestVaultSkillItemList[0]]));
        while (!show.Ended) Steps(1);
        // Nine clips start: run, vault and landing at full speed, then three times a vault and a
        // landing at half speed. Five of the nine are no landings, as the next check lists them,
        // which leaves four landings.
        Assert.Equal([1, 1, 1, .5f, .5f, .5f, .5f, .5f, .5f], speeds);
        Assert.Equal(["vaulting_run", "vaulting_03", "vaulting_03", "vaulting_03_02", "vaulting_03_03"], states.Where(name => !name.Contains("land")));
        // The landing is chosen once; the slow repetitions must show the same one.
        Assert.Single(states.Where(name => name.Contains("land")).Distinct());
        Assert.Equal(1, girl.Animation.Player.Speed);

        player.StartRoutine(player.PlayCoreLogic([Get<GameGlobalData>().ContestVaultSkillItemList[0]]));
        // After twelve seconds the slow part is running. Leaving then must give her back her
        // normal speed, as the player no longer reaches its own end.
        Seconds(12);
        Assert.Equal(.5f, girl.Animation.Player.Speed);
        player.DestroySelf();
        Assert.Equal(1, girl.Animation.Player.Speed);
        Assert.Empty(Errors);
    }

    /// <summary>The same vault may stand there twice.</summary>
    [Fact]
    public void Each_of_two_vaults_fills_its_own_part_of_the_film()
    {
        var player = Player<CoreLogicVault>();
        VimoRoot.StuffBind<ContestData>();
        Get<GameRecordStateModel>().ShowCompleteTimes = 1;
        var vault = Get<GameGlobalData>().ContestVaultSkillItemList[0];
        var hud = ContestPlayDanceUIControl.Build().Enter(Ui).Get<ContestPlayDanceUIControl>()!;
        Get<ContestData>().CurContestType = ContestType.Vault;
        // Launched a second time, now with the HUD, but with the same girl, contest and camera
        // root as before.
        player.Lanch(new() { CurRole = girl, ContestData = contest, CameraAnimRoot = cameras, StageParent = new SceneObject("hall").Enter(), PlayDanceUIControl = hud });
        ProgressBar[] parts = [.. hud.DanceProgress.Object.GetAll<ProgressBar>()];
        Assert.Equal(2, parts.Length);
        var show = player.StartRoutine(player.PlayCoreLogic([vault, vault]));
        var filled = new List<string>();
        while (!show.Ended)
        {
            Steps(1);
            // A part counts as full from 0.9 on, so 0.5 reads as fills and 0.95 as full. Only
            // changes are kept, which turns the whole show into a short list of phases.
            var now = string.Join(' ', parts.Select(part => part.Value is > 0 and < 0.9f ? "fills" : part.Value > 0 ? "full" : "empty"));
            if (filled.Count == 0 || filled[^1] != now) filled.Add(now);
        }
        // The phase "full empty" shows that the second part waits until the first is done, though
        // both vaults are the same object.
        Assert.Equal(["empty empty", "fills empty", "full empty", "full fills", "full full"], filled);
    }

    /// <summary>Films are made for a perfect landing. Sometimes she sits down instead.</summary>
    [Fact]
    public void Cameras_follow_her_when_she_falls()
    {
        var player = Player<CoreLogicVault>();
        // Forces the kind of landing, which would otherwise be left to the contest data.
        contest.videoParamsDict[ContestVideDefine.ANIMTION_LANDING] = "tumble";
        var head = girl.Head;
        var fell = false;
        var show = player.StartRoutine(player.PlayCoreLogic([Get<GameGlobalData>().ContestVaultSkillItemList[0]]));
        for (Steps(2); !show.Ended; Steps(1))
        {
            fell |= girl.Animation.Player.State.Contains("tumble");
            var eye = GameCameraAniControl.mainCamera!;
            var seen = eye.Object.ToLocal(head.ToWorld(new(0, 0.1f, 0)));
            // Her height in the picture: 0 is the middle, 1 the upper and -1 the lower edge. With
            // an angle of 50 degrees, a point 2 up and 5 ahead is at 0.4 / 0.466 = 0.86, which
            // still passes.
            var high = seen.Y / seen.Z / MathF.Tan(float.DegreesToRadians(eye.FieldOfView * eye.Lens / 2));
            Assert.True(MathF.Abs(high) < 0.95f, $"{girl.Animation.Player.State} {girl.Animation.Player.Progress:0.00}: her head is at {high:0.00} {eye.Object.Position} {seen}.");
        }
        // Without this the test could pass on a show in which she didn't fall.
        Assert.True(fell);
        Assert.Empty(Errors);
    }

    /// <summary>Films play between two shows.</summary>
    [Fact]
    public void A_vault_that_is_watched_again_ends_the_same_and_decides_nothing()
    {
        Player<CoreLogicVault>();
        Get<GameRecordStateModel>().ShowCompleteTimes = 2;
        // Twenty draws reduced to their different names; a single name means that asking again
        // doesn't draw again.
        string[] Landings() => [.. Enumerable.Range(0, 20).Select(_ => contest.getVaultDropAni(0).AnimName).Distinct()];
        Assert.Single(Landings());
        // Asking for the landing must leave the rank of this show unset.
        Assert.Equal(0, Get<GameGlobalData>().m_CurTimeRank);
        contest.videoParamsDict[ContestVideDefine.ANIMTION_LANDING] = "multistep";
        Assert.Equal(["vaulting_land_multistep_backward"], Landings());
    }

    [Fact]
    public void One_camera_films_at_a_time_and_stays_where_its_film_ends()
    {
        Player<CoreLogicFloor>();
        GameCameraAniControl.CreateCameraAnim("CameraAnim/camera@dance_link", cameras);
        var second = GameCameraAniControl.CreateCameraAnim("CameraAnim/camera@dance_link", cameras, 2)!;
        Steps(1);
        // Creating the second camera has removed the first from the root by the next step.
        Assert.Equal(second.Object, Assert.Single(cameras.Children));
        Assert.Equal(3.4f, second.Length, 2);
        // The film is 3.4 long and was created with 2 as its last argument. It has ended after 1.8
        // seconds, as 3.4 / 2 = 1.7.
        Seconds(1.8f);
        var last = GameCameraAniControl.mainCamera!.Object.Position;
        // Once the film is over, moving its root must not carry the main camera along.
        cameras.LocalPosition = new(3, 0, 0);
        Steps(2);
        Assert.Equal((false, last), (second.IsPlaying, GameCameraAniControl.mainCamera.Object.Position));
        // A name that isn't found gives null, and the camera from before is gone as well after the
        // next step.
        Assert.Null(GameCameraAniControl.CreateCameraAnim("CameraAnim/nothing like it", cameras));
        Steps(1);
        Assert.Empty(cameras.Children);
    }

    /// <summary>Close pictures of her face may leave out the rest. Over the upper edge lies the film of her routine.</summary>
    [Theory]
    [InlineData(ContestType.Floor)]
    [InlineData(ContestType.UnevenBars)]
    [InlineData(ContestType.BalanceBeam)]
    [InlineData(ContestType.Vault)]
    public void Nothing_of_her_is_cut_off(ContestType apparatus)
    {
        // Limits for the picture: whole is the least half height at her hips that isn't a close
        // picture, top the part of the upper half left free by the film strip, wide the width in
        // relation to the height, and rare the share of steps in which something may be cut off.
        const float whole = 0.85f, top = 0.87f, wide = 1.6f, rare = 0.08f;
        ICoreLogic player = apparatus switch
        {
            ContestType.Floor       => Player<CoreLogicFloor>(),
            ContestType.UnevenBars  => Player<CoreLogicUnevenBars>(),
            ContestType.BalanceBeam => Player<CoreLogicBalanceBeam>(),
            _                       => Player<CoreLogicVault>(),
        };
        SceneObject[] joints = [.. new[] { "Pelvis", "Head", "L Hand", "R Hand", "L Foot", "R Foot", "L Toe0", "R Toe0" }.Select(girl.Bone)];
        var pictures = new Dictionary<string, (int All, int Cut)>();
        var show = girl.StartRoutine(player.PlayCoreLogic(Get<GameGlobalData>().MovesOf(apparatus)));
        for (Steps(2); !show.Ended; Steps(1))
        {
            var eye = GameCameraAniControl.mainCamera!;
            var slope = MathF.Tan(float.DegreesToRadians(eye.FieldOfView * eye.Lens / 2));
            // Distance times slope is half the height of what is seen at her hips. With a slope of
            // 0.466, hips at 1.5 give 0.70 and are skipped as a close picture, while hips at 2
            // give 0.93 and count.
            if (eye.Object.ToLocal(joints[0].Position).Z * slope < whole) continue;
            var cut = joints.Select(joint => eye.Object.ToLocal(joint.Position)).Any(seen => MathF.Abs(seen.X) > seen.Z * slope * wide || seen.Y > seen.Z * slope * top || seen.Y < -seen.Z * slope);
            var (all, before) = pictures.GetValueOrDefault(girl.Animation.Player.State);
            pictures[girl.Animation.Player.State] = (all + 1, before + (cut ? 1 : 0));
        }
        Assert.NotEmpty(pictures);
        // Counted per clip, so a bad camera in a short one isn't hidden by the rest. Of 100 steps
        // 7 may be cut, but not 9.
        Assert.Empty(pictures.Where(piece => piece.Value.Cut > piece.Value.All * rare).Select(piece => $"{piece.Key}: {piece.Value.Cut} of {piece.Value.All}"));
        Assert.Empty(Errors);
    }
}
