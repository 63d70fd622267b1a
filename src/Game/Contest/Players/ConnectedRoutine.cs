using Game.Places;

namespace Game;

/// Shows a routine in which every piece begins where the last one has ended: between her moves she walks or swings to the next.
public abstract class ConnectedRoutine<T> : Component, ICoreLogic where T : VXAnimationData, IContestAnimationData
{
    /// Shorter pieces are only a turn, for which nobody claps.
    const float WorthACheer = 1;

    protected VimoRoleEntity m_CurRole = null!;
    protected ContestData m_ContestData = null!;
    protected SceneObject m_CameraAnimRoot = null!, m_StageParent = null!;
    protected ContestPlayDanceUIControl? m_PlayDanceUIControl;
    private protected HallMood mood = null!;
    Conductor band = null!;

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
        if (GameCameraAniControl.mainCamera != null)
        {
            GameCameraAniControl.mainCamera.Object.LocalPosition = View.Eye;
            GameCameraAniControl.mainCamera.Object.LocalAngles = View.Angles;
        }
        m_CameraAnimRoot.LocalPosition = m_CameraAnimRoot.LocalAngles = default;
    }

    public abstract IEnumerator PlayBefore();

    // ------------------------------------------------------------------ the moves

    /// Everything from her way up to her landing, in order.
    protected abstract List<T> Connect(IReadOnlyList<GameSkillsData> moves);

    /// A piece begins; what comes back is undone when it is over.
    protected virtual Action? Begin(T piece) => null;

    public IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves)
    {
        GameCameraAniControl.ClearCameraAnim();
        Gymnast.m_CrossEnable = false;
        m_CurRole.Object.Active = true;
        mood.GoDark(m_CurRole.Object);
        var pieces = Connect(moves);
        if (m_PlayDanceUIControl != null) m_PlayDanceUIControl.FillProgress(moves.Count, pieces.Sum(Gymnast.GetAnimatinClipLength));
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            var seconds = Gymnast.GetAnimatinClipLength(piece);
            Bend(piece.PropAnimPath);
            Film(piece);
            if (seconds > WorthACheer) mood.Await(piece.CheerTime, this);
            if (i % 2 == 1 && seconds > WorthACheer || i == pieces.Count - 1) Stage.After(piece.CheerTime, this, () => ContestData.PlayCheerSound(Object));
            if (i == pieces.Count - 1) Stage.After(piece.CheerTime, this, () => band.End(seconds - piece.CheerTime));
            var after = Begin(piece);
            Gymnast.Play(piece);
            yield return Wait.Seconds(seconds);
            after?.Invoke();
        }
    }

    /// What chance has decided in this routine, so that its film shows the same.
    protected bool Decided(string what) => m_ContestData.videoParamsDict.GetValueOrDefault(what) as bool? ?? VXRandom.Bool;

    // ------------------------------------------------------------------ the end

    public IEnumerator PlayAfter() { yield break; }

    public void StopCoreSound() => ContestData.StopCheerSound(Object);

    public virtual void DestroySelf() => Destroy();

    // ------------------------------------------------------------------ small things

    /// Pieces without a film are seen by the camera of the one before.
    protected float Film(T piece) => piece.AniCameraPath == "" ? 0 : Film(piece.AniCameraPath);
    protected float Film(string path) => GameCameraAniControl.CreateCameraAnim(path, m_CameraAnimRoot)?.Length ?? 0;

    /// Bars and beam give way under her.
    protected void Bend(string state)
    {
        if (state != "" && m_ContestData.PropAnimator is { } apparatus && apparatus != null) apparatus.Play(state);
    }
}
