using Game.Places;

namespace Game;

/// <summary>What showing a routine takes on every apparatus: her, the hall, the cameras, and a crowd and a band that go along with it.</summary>
public abstract class RoutinePlayer : Component, ICoreLogic
{
    protected VimoRoleEntity m_CurRole = null!;
    protected ContestData m_ContestData = null!;
    protected SceneObject m_CameraAnimRoot = null!, m_StageParent = null!;
    protected ContestPlayDanceUIControl? m_PlayDanceUIControl;
    private protected HallMood mood = null!;
    private protected Conductor band = null!;

    /// <summary>This isn't her first show.</summary>
    bool knowsIt;

    protected VXCharacterAnimation Gymnast => m_CurRole.Animation;

    protected abstract string Movements { get; }
    protected abstract View View { get; }

    public virtual void Lanch(CoreParamEntity param)
    {
        GameCameraAniControl.Star = m_CurRole = param.CurRole;
        Gymnast.SetAnimatorController(Movements);
        m_ContestData = param.ContestData;
        m_CameraAnimRoot = param.CameraAnimRoot;
        m_PlayDanceUIControl = param.PlayDanceUIControl;
        m_StageParent = param.StageParent;
        knowsIt = m_ContestData.gameGlobalData.recordStateModel.ShowCompleteTimes > 0;
        mood = new(m_StageParent, m_ContestData);
        band = new(m_ContestData, this, live: m_PlayDanceUIControl != null);
    }

    public void PlaceStage()
    {
        View.Place(m_StageParent);
        if (GameCameraAniControl.mainCamera != null) PlaceCamera(GameCameraAniControl.mainCamera.Object);
        m_CameraAnimRoot.LocalPosition = m_CameraAnimRoot.LocalAngles = default;
    }

    protected virtual void PlaceCamera(SceneObject eye) => (eye.LocalPosition, eye.LocalAngles) = (View.Eye, View.Angles);

    public abstract IEnumerator PlayBefore();

    /// <summary>So many seconds are left of each step of her entrance when it has been seen before.</summary>
    const float SeenAgain = 1.6f;

    /// <summary>From her second show on, leaves out the beginning of a step of her entrance or her thanks, and says how many seconds that was.
    /// `then` are the seconds that follow the step in the same film, `stays` those that are left of it.</summary>
    protected float LeaveOut(float seconds, float then = 0, float stays = SeenAgain)
    {
        if (!knowsIt || seconds <= stays) return 0;
        GoToLast(stays + then);
        return seconds - stays;
    }

    /// <summary>She chalks her hands. At the end her face is seen, and then it is on the large screens of the hall.</summary>
    protected IWait ChalkHands(SceneObject powder)
    {
        const float hands = 0.3f, feet = 2.2f;
        Gymnast.Play(m_ContestData.ContestDanceIn[0]);
        var seconds = Film("CameraAnim/camera@dance_in_01");
        var left = LeaveOut(seconds);
        if (left < hands) Stage.After(hands - left, powder, () => Scatter(powder, "floor_effect_hand"));
        Stage.After(Math.Max(feet - left, 0), powder, () => Scatter(powder, "floor_effect_foot"));
        HallScreen.WaitForHerFace(this, m_StageParent, left);
        return GoesOn.After(seconds - left);
    }

    /// <summary>She walks to her place and greets.</summary>
    protected GoesOn WalkIn()
    {
        Gymnast.Play(m_ContestData.ContestDanceIn[1]);
        var seconds = Film("CameraAnim/camera@dance_in_02");
        return GoesOn.After(seconds - LeaveOut(seconds));
    }

    protected static void Scatter(SceneObject powder, string what) => powder.Find(what)?.Get<Particles>()?.Play();

    /// <summary>Her movement and its film go on where so many seconds are left of them.</summary>
    protected void GoToLast(float seconds)
    {
        var her = Gymnast.Player;
        if (her.Length(her.State) is > 0 and var whole) her.Play(her.State, Math.Max(her.Progress, 1 - seconds / whole));
        GameCameraAniControl.GoToLast(seconds);
    }

    public abstract IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves);
    public virtual IEnumerator PlayAfter() { yield break; }

    /// <summary>She has landed, takes a breath, and is heard to be glad or to have slipped. If that `ends` her moves, all have been seen, though she still
    /// greets. In films she says nothing.</summary>
    protected void Landed(bool well = true, float breathes = 0.2f, bool ends = false)
    {
        if (m_PlayDanceUIControl != null) Stage.After(breathes, this, () =>
        {
            m_CurRole.Say(well ? "show_landed" : "show_slip");
            if (ends) m_PlayDanceUIControl.OnDone();
        });
    }

    public void StopCoreSound() => ContestData.StopCheerSound(Object);

    public virtual void DestroySelf()
    {
        if (m_CurRole.Object != null) Gaze.Of(m_CurRole, () => null);
        SetSpeed(1);
        Destroy();
    }

    /// <summary>She is there, in the light of her lamp, and nothing is bent yet.</summary>
    protected void ComeOut()
    {
        Gymnast.m_CrossEnable = false;
        Bend("empty");
        m_CurRole.Object.Active = true;
        m_CurRole.Object.LocalPosition = default;
        mood.GoDark(m_CurRole.Object);
    }

    /// <summary>Lets bars, beam, board or table give way under her, by their movement of that name.</summary>
    protected void Bend(string state)
    {
        if (state != "" && m_ContestData.PropAnimator is { Destroyed: false } apparatus) apparatus.Play(state);
    }

    /// <summary>Begins a film and tells its seconds.</summary>
    protected virtual float Film(string path) => GameCameraAniControl.CreateCameraAnim(path, m_CameraAnimRoot)?.Length ?? 0;

    /// <summary>The speed of her movement, of the camera, and of what gives way under her.</summary>
    protected void SetSpeed(float speed)
    {
        Gymnast.Player.Speed = GameCameraAniControl.Speed = speed;
        if (m_ContestData.PropAnimator is { Destroyed: false } apparatus) apparatus.Speed = speed;
    }
}
