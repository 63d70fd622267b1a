using Game.Places;

namespace Game;

/// <summary>Shows a routine on the floor: from corner to corner and through the middle, each move filmed by a camera of its own.</summary>
public sealed class CoreLogicFloor : RoutinePlayer
{
    /// <summary>In one of them she kneels.</summary>
    const int Poses = 3, Kneeling = 1;

    /// <summary>In each last pose the second at which her arm is up.</summary>
    static readonly float[] armUp = [1.35f, 1.7f, 2.05f];

    /// <summary>How much slower or faster a pose may be, so that the tune's last chord meets her arm.</summary>
    const float SlowestPose = 0.7f, FastestPose = 1.4f;

    const float CountDown = 3, Held = 0.9f, RosesStay = 3, RosesBefore = 5;

    /// <summary>Seconds at the end of her thanks in which she blows a kiss and waves.</summary>
    const float KissAndWave = 2.6f;

    /// <summary>Where the hall is moved while she chalks her hands on the boards beside the mat.</summary>
    static readonly Vector3 atTheChalk = new(5.06f, 0.22f, 8.86f);
    /// <summary>How high these boards are. Her shadow lies on them.</summary>
    const float ChalkGround = 0.37f;

    /// <summary>So many seconds after the first film has begun, the people in the hall are asked to be quiet.</summary>
    const float Hushes = 2.2f;

    DancePosControl m_PoseControl = null!;

    /// <summary>The pose with which her show ends, chosen when she has landed for the last time.</summary>
    int lastPose;

    /// <summary>False while she is on her way through a move.</summary>
    bool landed = true;

    protected override string Movements => "contest_floor_animator";
    protected override View View => View.Floor;

    /// <summary>Where things are added that stand beside her in the hall. This player itself belongs to the interface.</summary>
    SceneObject BesideHer => m_CurRole.Object.Parent!;

    public override void Lanch(CoreParamEntity param)
    {
        base.Lanch(param);
        m_PoseControl = VimoLoad.InstantiateOrCreate<DancePosControl>("prop/FloorPosFummy", BesideHer);
        StartRoutine(Noises.Follow(m_CurRole, m_ContestData, Object, what => !Noises.IsOfFeet(what)));
    }

    protected override void PlaceCamera(SceneObject eye) => View.Place(eye);

    // ------------------------------------------------------------------ before

    public override IEnumerator PlayBefore()
    {
        // Clips begin where the last one ended, and she is put to another place meanwhile.
        Gymnast.m_CrossEnable = false;
        UpdateCameraPos(default, 0);

        m_CurRole.Object.Active = false;
        View.Place(m_StageParent);
        mood.GoDark(m_CurRole.Object);
        mood.Welcome(Hushes, this);
        Stage.After(Hushes, this, () =>
        {
            VimoAudio.PlaySound("sound_effect/hush");
            m_ContestData.Murmur(0.5f, within: 1.6f);
        });
        Stage.After(Hushes + 2.1f, this, () => VimoAudio.PlaySound("sound_effect/far"));
        var powder = VimoLoad.InstantiateOrCreate("prop/FloortInEffect", BesideHer);
        var seconds = Film("CameraAnim/camera@in");
        yield return GoesOn.After(seconds - LeaveOut(seconds));

        m_CurRole.Object.Active = true;
        m_StageParent.LocalPosition = atTheChalk;
        m_CurRole.Shadow?.EnableFollowFreezeY(ChalkGround);
        yield return ChalkHands(powder);

        // What still flies would come along to where nobody stands.
        powder.Destroy();
        View.Place(m_StageParent);
        m_CurRole.Shadow?.EnableFollowFreezeY(0);
        var walks = WalkIn();
        yield return walks;

        var (pose, film) = Pose(Chance.Index(Poses));
        var (filmed, greets) = (Film(film), Gymnast.GetAnimatinClipLength(pose[0]));
        Crowd.Clap(Crowd.Handclap);
        Gymnast.Play(pose[0]);
        // After a tap she is in her pose at once.
        if (!walks.Tapped) yield return GoesOn.After(greets);
        GameCameraAniControl.GoToLast(filmed - greets);
        if (m_PlayDanceUIControl != null) StartRoutine(m_PlayDanceUIControl.ShowCountDown());
        Gymnast.Play(pose[1]);
        yield return Wait.Seconds(CountDown);
        yield return Perform(pose[2]);
    }

    (List<VXAnimationData> Pose, string Film) Pose(int pose) => (m_ContestData.ContestShowAnim[pose], $"CameraAnim/camera@dance_show0{pose + 1}");

    // ------------------------------------------------------------------ the moves

    public override IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves)
    {
        Gymnast.m_CrossEnable = false;
        mood.GoDark(m_CurRole.Object);
        GameCameraAniControl.ShowFace(m_CurRole, () => !landed);
        m_PoseControl.CurPointIndex = 0;
        m_PoseControl.isCenter = false;
        UpdateCameraPos(m_PoseControl.GetTargetPoint(SkillMoveType.Stay, out _), 0);
        var last = moves.ToList().FindLastIndex(move => move != null);
        for (var i = 0; i < moves.Count; i++)
        {
            if (moves[i] is not { } move) continue;
            var target = m_PoseControl.GetTargetPoint(move.m_moveType, out var index);
            yield return Show(move, i, i == last);
            yield return GoOn(move.m_moveType, i + 1 < moves.Count ? moves[i + 1]?.m_moveType : null, target, index);
        }
        // Her last clip would carry her on from where it has brought her. Her pose begins as it has ended.
        Gymnast.Play(Pose(lastPose).Pose[0]);
    }

    /// <summary>Shows one move, which lasts as long as its film. Until she lands the band has a say in how fast she is.</summary>
    IEnumerator Show(GameSkillsData move, int place, bool last)
    {
        var movement = m_ContestData.GetFloorAnim(move.m_Index);
        if (movement != null) Gymnast.Play(movement);
        var flight = movement == null ? null : HighFlight.Of(Gymnast.Player.Set?[movement.AnimName], move.cheerTime);
        var slow = new SlowMotion(flight);
        var lands = flight?.Down ?? move.cheerTime;
        var took = 0f;
        var flies = landed = false;
        mood.Await(move.cheerTime, this);
        var film = GameCameraAniControl.CreateCameraAnim(move.m_AniCameraPath, m_CameraAnimRoot);
        while (film != null && film.IsPlaying)
        {
            if (!flies && flight is { } up && film.Time >= up.Up)
            {
                flies = true;
                ContestData.PlayCheerSound(Object, up.IsGreat ? 1 : 0.5f, "sound_effect/gasp");
            }
            if (!landed && film.Time >= lands)
            {
                landed = true;
                Land(flight, cheered: place % 2 == 1);
                if (last) End(move, film.Length - film.Time);
            }
            var pace = landed ? Conductor.CatchUp(film.Length - film.Time, film.Length - took) : band.Pace(slow.Until(lands) - slow.Until(film.Time));
            SetSpeed(slow.At(film.Time) * pace);
            yield return null;
            took += Clock.Delta;
            if (m_PlayDanceUIControl != null) m_PlayDanceUIControl.SetProgress(place, Math.Min(Gymnast.Player.Progress, 1));
        }
        SetSpeed(1);
    }

    /// <summary>The hall cheers every second move. A great flight is also heard when she lands, and from then on everybody claps along.</summary>
    void Land(HighFlight? flight, bool cheered)
    {
        if (flight != null) mood.Sparkle(m_CurRole);
        if (flight is { IsGreat: true })
        {
            VimoAudio.PlaySound("sound_effect/landed");
            band.ClapAlong();
        }
        if (cheered) ContestData.PlayCheerSound(Object, 1, flight switch { { IsGreat: true } => "sound_effect/cheer_3", null => "sound_effect/cheer_1", _ => "sound_effect/cheer_2" });
        else ContestData.StopCheerSound(Object);
    }

    /// <summary>She has landed for the last time. Tells the band in how many seconds her arm will go up: then its last chord falls.</summary>
    void End(GameSkillsData move, float rest)
    {
        Landed();
        lastPose = Chance.Index(Poses);
        var turns = m_PoseControl.isCenter && move.m_moveType != SkillMoveType.Stay;
        band.End(rest + (turns ? Gymnast.Player.Length(m_ContestData.ContestTurn.AnimName) : 0) + armUp[lastPose]);
    }

    /// <summary>Her clip has taken her along; now she herself is put where it has ended, or dances on from the middle to a corner.</summary>
    IEnumerator GoOn(SkillMoveType move, SkillMoveType? next, Vector3 target, int index)
    {
        var middle = m_PoseControl.CenterPoint.LocalPosition;
        if (m_PoseControl.isCenter && move != SkillMoveType.Stay)
        {
            target = m_PoseControl.GetTargetPoint(SkillMoveType.Diagonaphal, out index);
            m_CurRole.Object.LocalPosition = m_CameraAnimRoot.LocalPosition = target;
            Gymnast.Play(m_ContestData.ContestTurn);
            yield return Wait.Seconds(Film("CameraAnim/camera@dance_turn"));
            Reach(target, index);
        }
        else if (!m_PoseControl.isCenter && move != SkillMoveType.Center) Reach(target, index);
        else
        {
            UpdateCameraPos(middle, m_PoseControl.CurPointIndex);
            m_PoseControl.isCenter = next is null or SkillMoveType.Stay || next == SkillMoveType.Center && !m_PoseControl.isCenter;
            if (m_PoseControl.isCenter) yield break;
            Gymnast.Play(m_ContestData.ContestLink);
            yield return Wait.Seconds(Film("CameraAnim/camera@dance_link"));
            target = m_PoseControl.GetTargetPoint(SkillMoveType.Diagonaphal, out index);
            Reach(target, index);
        }
    }

    void Reach(Vector3 corner, int index)
    {
        UpdateCameraPos(corner, index);
        m_PoseControl.CurPointIndex = index;
        m_PoseControl.isCenter = false;
    }

    /// <summary>Puts her and her cameras on a point of the floor, from which she looks to the middle.</summary>
    void UpdateCameraPos(Vector3 position, int index)
    {
        m_CurRole.Object.LocalPosition = m_CameraAnimRoot.LocalPosition = position with { Y = 0 };
        m_CurRole.Object.LocalAngles = m_CameraAnimRoot.LocalAngles = new(0, index * -90, 0);
    }

    // ------------------------------------------------------------------ after

    public override IEnumerator PlayAfter()
    {
        var (pose, name) = Pose(lastPose);
        Film(name);
        var (until, pace) = (band.UntilChord, Math.Clamp(armUp[lastPose] / Math.Max(band.UntilChord, 0.01f), SlowestPose, FastestPose));
        SetSpeed(pace);
        Gymnast.PlayList([pose[0], pose[1]]);
        yield return Wait.Seconds(until);
        SetSpeed(1);
        // When her movement would end was reckoned at the other pace.
        if (Gymnast.CurrAnimData == pose[0]) Gymnast.PlayList([new(pose[0].AnimName, normalizedTime: Gymnast.Player.Progress), pose[1]]);
        mood.Await(0, this);
        // She holds her pose for a moment.
        yield return Wait.Seconds(Held);
        Gymnast.m_CrossEnable = true;
        // From her knee she would get up out of the picture.
        if (lastPose == Kneeling) GameCameraAniControl.GoToLast(Gymnast.GetAnimatinClipLength(pose[2]));
        yield return Perform(pose[2]);
        Gymnast.m_CrossEnable = false;

        Gymnast.Play(m_ContestData.ContestEnd);
        Crowd.Clap();
        var roses = VimoLoad.InstantiateOrCreate<ShowDropRoseView>("DanceEffect/RoseEffect", BesideHer, VimoLoad.TransStayOption.Local);
        roses.Object.Position = m_CurRole.Object.ToWorld(new(0, 0, RosesBefore));
        roses.Object.Angles = m_CurRole.Object.Angles;
        var thanks = Film("CameraAnim/camera@dance_end");
        var leftOut = LeaveOut(thanks, stays: KissAndWave);
        roses.ShowRoseEffectEvent(ago: leftOut);
        yield return GoesOn.After(thanks - leftOut);
        roses.Object.Destroy(RosesStay);
    }

    public override void DestroySelf()
    {
        m_PoseControl.Object.Destroy();
        base.DestroySelf();
    }

    // ------------------------------------------------------------------ small things

    IEnumerator Perform(VXAnimationData movement)
    {
        Gymnast.Play(movement);
        yield return Wait.Seconds(Gymnast.GetAnimatinClipLength(movement));
    }
}
