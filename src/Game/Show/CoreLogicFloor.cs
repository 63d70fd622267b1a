using Game.Places;

namespace Game;

/// Shows a routine on the floor: each move is filmed by a camera of its own, and the hall cheers at its best moment.
public sealed class CoreLogicFloor : Component, ICoreLogic
{
    const float FilmedAngle = 50;

    // How the hall is at her best moment, and afterwards.
    const float Thrilled = 0.9f, Calm = 0.35f;

    CoreParamEntity given = null!;
    Audience? audience;
    Lamps? lamps;

    VXCharacterAnimation Dancer => given.CurRole.Animation;

    public void Lanch(CoreParamEntity param)
    {
        given = param;
        audience = param.StageParent.GetBelow<Audience>(inactive: true);
        lamps = param.StageParent.GetBelow<Lamps>(inactive: true);
    }

    public IEnumerator PlayBefore()
    {
        if (lamps != null) lamps.GoOn(given.CurRole.Object);
        return given.PlayDanceUIControl.ShowCountDown();
    }

    public IEnumerator PlayCoreLogic(IReadOnlyList<ContestMove> moves)
    {
        foreach (var move in moves) yield return Perform(move);
    }

    IEnumerator Perform(ContestMove move)
    {
        if (ResourceManager.Load<Clip>("Motion/" + move.Movement) is not { } clip) yield break;
        // Half of her way lies behind the middle of the mat, half before it.
        var start = -WayOf(clip) / 2;
        given.CurRole.Object.Parent!.LocalPosition = start;
        given.CameraAnimRoot.LocalPosition = start;
        Dancer.CrossEnable = false;
        Dancer.Play(new VXAnimationData(move.Movement));
        var film = GameCameraAniControl.CreateCameraAnim("CameraAnim/camera@" + move.Movement, given.CameraAnimRoot);
        if (film != null) GameCameraAniControl.mainCamera!.FieldOfView = FilmedAngle;

        yield return Wait.Seconds(move.Cheer);
        VimoAudio.PlaySound("sound_effect/contest_18_intro_crowd_cheering");
        if (audience != null) audience.Excitement = Thrilled;
        if (lamps != null) lamps.Flash();
        given.PlayDanceUIControl.Praise();
        yield return Wait.Seconds(Math.Max(clip.Length - move.Cheer, 0));
        if (audience != null) audience.Excitement = Calm;
    }

    /// How far the movement takes her over the floor.
    static Vector3 WayOf(Clip clip)
    {
        var hips = Array.Find(clip.Tracks, track => track.Places.Length > 1);
        return hips == null ? default : (hips.Places[^1] - hips.Places[0]) with { Y = 0 };
    }

    /// She greets the hall, and holds her pose for the judges.
    public IEnumerator PlayAfter()
    {
        VimoAudio.PlaySound("sound_effect/contest_08_applauded");
        yield return Dancer.StartPlay("dance_show02_1");
        Dancer.Play(new VXAnimationData("dance_show02standby", wrapMode: WrapMode.Loop));
    }
}
