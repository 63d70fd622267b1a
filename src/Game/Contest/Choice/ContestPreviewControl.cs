using Game.Places;

namespace Game;

/// <summary>While she chooses, she shows what she has chosen: the newest move at once, or one piece of a routine after the other.</summary>
public sealed class ContestPreviewControl : Component
{
    VimoRoleEntity m_CurRole = null!;
    ContestData m_ContestData = null!;
    GameDanceSelectDanceUIControl m_DanceSkillUIControl = null!;
    SceneObject m_StageParent = null!;
    Vector3 m_OriginRotate;
    BalanceBeamAnimationData? m_LastBalanceAnimData;
    PreviewCamera film = null!;
    Lamps? lamps;
    Gaze? gaze;
    Routine? running;

    public VXCharacterAnimation Dancer => m_CurRole.Animation;

    /// <summary>She is in the middle of a move.</summary>
    public bool Filming => film.Filming;

    /// <summary>How much higher and farther away the camera waits on beam and vault: otherwise her head would be behind the film of her
    /// moves.</summary>
    Vector3 Further => Apparatus switch
    {
        ContestType.BalanceBeam => new(0, 0.25f, 1.5f),
        ContestType.Vault       => new(0, 0.28f, 1.25f),
        _                       => default,
    };

    Vector3[] CameraPlaces => Apparatus switch
    {
        ContestType.UnevenBars => PreviewShot.AtTheBars,
        ContestType.Vault      => PreviewShot.AtTheVault,
        _                      => [],
    };

    SceneObject Place => m_CurRole.Object.Parent!;
    ContestType Apparatus => m_ContestData.CurContestType;
    VXAnimationData StandBy => Apparatus == ContestType.BalanceBeam ? m_ContestData.ContestBalanceStandBy : m_ContestData.ContestStandBy;

    /// <summary>Begins to show on her what is chosen. Called again each time she comes back from decorating her hall.</summary>
    public ContestPreviewControl Lanch(SceneObject stageParent, CoreParamEntity param)
    {
        m_StageParent = stageParent;
        m_CurRole = param.CurRole;
        m_ContestData = param.ContestData;
        m_DanceSkillUIControl = param.DanceSkillUIControl!;
        m_DanceSkillUIControl.Preview = this;
        m_OriginRotate = param.Vector3List[0];
        film = Object.GetOrAdd<PreviewCamera>();
        // Friends sit seven metres from the beam, and one would look through them.
        if (Apparatus == ContestType.BalanceBeam) film.Away = 5.5f;
        film.Rest(param.MainCamera!, m_CurRole, param.Vector3List[1] + Further, param.Vector3List[2]);
        lamps = stageParent.GetBelow<Lamps>(inactive: true);
        if (lamps != null)
        {
            lamps.Goal = lamps.Rehearsal;
            lamps.GoOn(m_CurRole.Object);
        }
        // She watches the card that a finger carries, and in a move the camera, or one would see mostly hair.
        gaze = Gaze.Of(m_CurRole, () => film.Filming ? param.MainCamera!.Object.Position : m_DanceSkillUIControl.Carried is { Destroyed: false } card ? film.Before(card) : null, turns: 50, cares: 115);
        return this;
    }

    /// <summary>Every place that needs a move has one: the hall cheers, and stars burst behind her.</summary>
    public void Cheer()
    {
        new HallMood(m_StageParent, m_ContestData).Await(0, this);
        Joy.In(m_CurRole.Object, new(0, 1, -1.5f), 200, JoyStep.NewLook);
    }

    /// <summary>Her routine is chosen: she stands still, and the camera comes closer.</summary>
    public void Ready()
    {
        Stop();
        m_CurRole.Object.LocalPosition = default;
        StandReady();
        film.ComeCloser();
    }

    /// <summary>She goes back to decorating her hall, in bright light.</summary>
    public void Leave()
    {
        Stop();
        film.Enabled = false;
        if (lamps != null) lamps.Goal = 0;
    }

    public void DestorySelf()
    {
        Stop();
        film.Destroy();
        gaze?.Destroy();
        if (lamps != null) lamps.Goal = 1;
        Destroy();
    }

    void Stop()
    {
        running?.Stop();
        running = null;
        Place.LocalPosition = default;
        film.Stop();
    }

    /// <summary>A photograph of her in that move, on her apparatus.</summary>
    public Sprite? Photograph(GameSkillsData move)
    {
        var (place, angles) = (m_StageParent.LocalPosition, m_StageParent.LocalAngles);
        if (Apparatus == ContestType.Vault) View.Vault.Place(m_StageParent);
        var picture = MovePhotographs.Take(m_CurRole, m_ContestData, move);
        (m_StageParent.LocalPosition, m_StageParent.LocalAngles) = (place, angles);
        return picture;
    }

    // ------------------------------------------------------------------ one move

    public void OnDanceSkillItemBtnClick(GameDanceSkillListItemButton item, GameDanceSelectSkillItemButton? place)
    {
        m_DanceSkillUIControl.StopCurSelectSkill();
        ShowCurSkill(item.DanceSkillData);
    }

    public void ShowCurSkill(GameSkillsData move)
    {
        Stop();
        running = StartRoutine(ShowSkillDanceAni(move));
    }

    IEnumerator ShowSkillDanceAni(GameSkillsData move)
    {
        const float flash = 0.1f;
        var jumps = Apparatus != ContestType.Floor;
        if (jumps) yield return Wait.Seconds(flash);
        if (m_ContestData.ClipOf(move) is not { } clip) yield break;
        if (Apparatus == ContestType.Vault) View.Vault.Place(m_StageParent);

        film.Film(clip, MoveCard.ColorOf(move.m_LockLevel), CameraPlaces);
        // Half of her way lies behind the middle of the mat, half before it.
        if (!jumps) Place.LocalPosition = -film.Way / 2;
        Dancer.m_CrossEnable = false;
        Dancer.Play(clip);
        MoveApparatus(clip);
        yield return Wait.Seconds(Dancer.GetAnimatinClipLength(clip));

        if (jumps)
        {
            m_DanceSkillUIControl.ShowWhiteImageEffect();
            yield return Wait.Seconds(flash);
        }
        StandReady();
    }

    void MoveApparatus(VXAnimationData clip)
    {
        if (clip is IContestAnimationData { PropAnimPath: not "" } piece && m_ContestData.PropAnimator is { Destroyed: false } apparatus) apparatus.Play(piece.PropAnimPath);
    }

    void StandReady()
    {
        Place.LocalPosition = default;
        m_CurRole.Object.LocalAngles = m_OriginRotate;
        film.Stop();
        if (Apparatus == ContestType.Vault) View.VaultAtRest.Place(m_StageParent);
        Dancer.Play(StandBy);
    }

    // ------------------------------------------------------------------ pieces of a routine

    /// <summary>She shows a part of her routine on bars or beam. Only the first part begins a new shot of the camera.</summary>
    public IEnumerator ShowPreviewUnevenbarsBalance(IReadOnlyList<VXAnimationData> clips, bool begins, bool ends)
    {
        const float flash = 0.1f;
        Stop();
        var her = m_CurRole.Object;
        her.LocalPosition = default;
        var pieces = clips.Select(clip => (Clip: clip, Along: Along(clip))).ToList();
        film.Follow([.. pieces.Select(piece => (piece.Clip.AnimName, piece.Along))], CameraPlaces, goesOn: !begins);
        Dancer.m_CrossEnable = false;
        foreach (var (clip, along) in pieces)
        {
            MoveApparatus(clip);
            her.SetLocal_X(along);
            if (ends && clip == clips[^1]) Stage.After(Dancer.GetAnimatinClipLength(clip) - flash, this, m_DanceSkillUIControl.ShowWhiteImageEffect);
            yield return Dancer.StartPlay(clip);
        }
        her.SetLocal_X(0);
        if (ends) StandReady();
    }

    float Along(VXAnimationData clip) => clip is BalanceBeamAnimationData piece ? BeamMoves.Along(piece, ref m_LastBalanceAnimData) : 0;
}
