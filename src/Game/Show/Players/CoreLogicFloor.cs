/*
 * Plays a routine on the floor as coroutines that the caller runs in order: PlayBefore,
 * PlayCoreLogic, PlayAfter. Lanch must come before them, as it stores the role, hall, camera root
 * and display that they work with. Each move sets her start, her movement and its camera, then
 * waits for the cheer and for the rest of the clip. A hall without lamps or audience is played in
 * just the same, only without their effects.
 */
using Game.Places;

namespace Game;

/// Shows a routine on the floor: each move is filmed by a camera of its own, and the hall cheers at its best moment.
public sealed class CoreLogicFloor : Component, ICoreLogic
{
    const float FilmedAngle = 50;

    CoreParamEntity given = null!;
    Audience? audience;
    Lamps? lamps;

    VXCharacterAnimation Dancer => given.CurRole.Animation;

    public void Lanch(CoreParamEntity param)
    {
        given = param;
        // Dancer reads from what was given, so this can only follow the assignment above.
        Dancer.SetAnimatorController("contest_floor_animator");
        audience = param.StageParent.GetBelow<Audience>(inactive: true);
        lamps = param.StageParent.GetBelow<Lamps>(inactive: true);
    }

    public void PlaceStage() => View.Floor.Place(given.StageParent);

    public IEnumerator PlayBefore()
    {
        if (lamps != null) lamps.GoOn(given.CurRole.Object);
        if (given.PlayDanceUIControl != null) yield return given.PlayDanceUIControl.ShowCountDown();
    }

    public IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves)
    {
        foreach (var move in moves) yield return Perform(move);
    }

    IEnumerator Perform(GameSkillsData move)
    {
        // A move without an animation or a clip is skipped at once, and the routine goes on with
        // the next.
        if (given.ContestData.GetFloorAnim(move.m_Index) is not { } movement || ResourceManager.Load<Clip>("Motion/" + movement.AnimName) is not { } clip) yield break;
        // Half of her way lies behind the middle of the mat, half before it.
        var way = Array.Find(clip.Tracks, track => track.Places.Length > 1) is { } hips ? (hips.Places[^1] - hips.Places[0]) with { Y = 0 } : default;
        // A way of 8 along Z starts her at -4 and brings her to 4. The cameras' root gets the same
        // shift, so that the shot stays in step with her.
        given.CurRole.Object.Parent!.LocalPosition = given.CameraAnimRoot.LocalPosition = -way / 2;
        Dancer.CrossEnable = false;
        Dancer.Play(movement);
        // This also ends the shot of the move before. Without a clip for the camera the result is
        // null, and the field of view stays as it was.
        var film = GameCameraAniControl.CreateCameraAnim(move.m_AniCameraPath, given.CameraAnimRoot);
        if (film != null) GameCameraAniControl.mainCamera!.FieldOfView = FilmedAngle;

        yield return Wait.Seconds(move.cheerTime);
        VimoAudio.PlaySound("sound_effect/contest_18_intro_crowd_cheering");
        if (audience != null) audience.Excitement = 0.9f;
        if (lamps != null) lamps.Flash();
        // Waits only for what is left: a clip of 9 seconds with its cheer at 5 leaves 4. A cheer
        // later than the clip's end would give a negative time, hence the 0.
        yield return Wait.Seconds(Math.Max(clip.Length - move.cheerTime, 0));
        if (audience != null) audience.Excitement = 0.35f;
    }

    /// She greets the hall, and holds her pose for the judges.
    public IEnumerator PlayAfter()
    {
        VimoAudio.PlaySound("sound_effect/contest_08_applauded");
        yield return Dancer.StartPlay("dance_show02_1");
        Dancer.Play(new VXAnimationData("dance_show02standby", wrapMode: WrapMode.Loop));
    }

    public void StopCoreSound() => ContestData.StopCheerSound(Object);
    public void DestroySelf() => Destroy();
}
