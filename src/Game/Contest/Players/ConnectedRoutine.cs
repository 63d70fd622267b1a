namespace Game;

/// <summary>Shows a routine in which every piece begins where the last one has ended: between her moves she walks or swings to the next.</summary>
public abstract class ConnectedRoutine<T> : RoutinePlayer where T : VXAnimationData, IContestAnimationData
{
    /// <summary>Shorter pieces are only a turn, for which nobody claps.</summary>
    const float WorthACheer = 1;

    /// <summary>Everything from her way up to her landing, in order. Without any move she only shows how she gets on.</summary>
    protected abstract List<T> Connect(IReadOnlyList<GameSkillsData> moves);

    /// <summary>Called when a piece begins. What it returns is called when the piece is over.</summary>
    protected virtual Action? Begin(T piece) => null;

    public override IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves)
    {
        GameCameraAniControl.ClearCameraAnim();
        Gymnast.m_CrossEnable = false;
        m_CurRole.Object.Active = true;
        mood.GoDark(m_CurRole.Object);
        GameCameraAniControl.ShowFace(m_CurRole, () => true);
        var pieces = Connect([.. moves.Where(move => move != null)]);
        if (m_PlayDanceUIControl != null) m_PlayDanceUIControl.FillProgress(moves.Count, pieces.Sum(Gymnast.GetAnimatinClipLength));
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            var (seconds, cheer, pace, rest) = (Gymnast.GetAnimatinClipLength(piece), piece.CheerTime, 1f, 1f);
            if (seconds > WorthACheer && cheer < seconds)
            {
                // She is on the beat when they cheer, and then makes up for what the band has taken or given.
                pace = band.Pace(cheer);
                rest = Conductor.CatchUp(seconds - cheer, seconds - cheer / pace);
                (seconds, cheer) = (cheer / pace + (seconds - cheer) / rest, cheer / pace);
            }
            Bend(piece.PropAnimPath);
            Film(piece);
            if (seconds > WorthACheer) mood.Await(cheer, this);
            if (i % 2 == 1 && seconds > WorthACheer || i == pieces.Count - 1) Stage.After(cheer, this, () => ContestData.PlayCheerSound(Object));
            if (i == pieces.Count - 1) Stage.After(cheer, this, () =>
            {
                Landed(breathes: 0.5f, ends: true);
                band.End(seconds - cheer);
            });
            var after = Begin(piece);
            Gymnast.Play(piece);
            SetSpeed(pace);
            if (rest != pace) Stage.After(cheer, this, () => SetSpeed(rest));
            yield return Wait.Seconds(seconds);
            SetSpeed(1);
            after?.Invoke();
        }
    }

    /// <summary>What chance has decided in this routine, so that its film shows the same.</summary>
    protected bool Decided(string what) => m_ContestData.videoParamsDict.GetValueOrDefault(what) as bool? ?? Chance.Happens(0.5f);

    /// <summary>Pieces without a film are seen by the camera of the one before.</summary>
    protected float Film(T piece) => piece.AniCameraPath == "" ? 0 : Film(piece.AniCameraPath);
}
