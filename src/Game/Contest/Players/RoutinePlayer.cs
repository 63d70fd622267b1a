using Game.Places;

namespace Game;

/// What showing a routine takes on every apparatus: her, the hall, the cameras, and a crowd and a band that go along with it.
public abstract class RoutinePlayer : Component, ICoreLogic
{
    protected VimoRoleEntity m_CurRole = null!;
    protected ContestData m_ContestData = null!;
    protected SceneObject m_CameraAnimRoot = null!, m_StageParent = null!;
    protected ContestPlayDanceUIControl? m_PlayDanceUIControl;
    private protected HallMood mood = null!;
    private protected Conductor band = null!;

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

    /// The last wait was ended by a tap.
    protected bool hurried;

    /// While she comes in. Whoever taps beside the buttons sees the next thing at once.
    protected IEnumerator UntilTapped(float seconds)
    {
        hurried = false;
        for (var end = Clock.Time + seconds; Clock.Time < end && !hurried;)
        {
            yield return null;
            hurried = Input.Touches.Any(touch => touch.Phase == TouchPhase.Begun && HitTest.At(touch.Position) == null);
        }
    }

    public abstract IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves);
    public virtual IEnumerator PlayAfter() { yield break; }

    public void StopCoreSound() => ContestData.StopCheerSound(Object);

    public virtual void DestroySelf()
    {
        SetSpeed(1);
        Destroy();
    }

    /// She is there, in the light of her lamp, and nothing is bent yet.
    protected void ComeOut()
    {
        Gymnast.m_CrossEnable = false;
        Bend("empty");
        m_CurRole.Object.Active = true;
        m_CurRole.Object.LocalPosition = default;
        mood.GoDark(m_CurRole.Object);
    }

    /// Bars, beam, board and table give way under her.
    protected void Bend(string state)
    {
        if (state != "" && m_ContestData.PropAnimator is { } apparatus && apparatus != null) apparatus.Play(state);
    }

    /// Hers, her camera's, and that of what gives way under her.
    protected void SetSpeed(float speed)
    {
        Gymnast.Player.Speed = GameCameraAniControl.Speed = speed;
        if (m_ContestData.PropAnimator is { } apparatus && apparatus != null) apparatus.Speed = speed;
    }
}
