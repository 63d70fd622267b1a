using Game.Places;

namespace Game;

/// <summary>Shows a vault: run, flight and landing as they happen, and then again from three sides at half the speed.</summary>
public sealed class CoreLogicVault : RoutinePlayer
{
    const float CountDown = 3, Replayed = 0.5f, Chalks = 0.8f;

    /// <summary>So long she looks for her balance after a landing.</summary>
    const float Stumbles = 1.2f;

    /// <summary>How high her hips are when she has sat down, and when she begins to get up again.</summary>
    const float Sits = 0.25f, Rises = 0.3f;

    /// <summary>So many seconds longer she is seen after a fall: the film was made for a girl who stands.</summary>
    const float GetsUp = 0.7f;

    /// <summary>Where the table stands, seen from where she is put.</summary>
    public static readonly Vector3 Table = new(12.3f, 0, 0);

    protected override string Movements => "contest_vault_animator";
    protected override View View => View.Vault;

    public override void Lanch(CoreParamEntity param)
    {
        base.Lanch(param);
        StartRoutine(Noises.Follow(m_CurRole, m_ContestData, Object, _ => true));
    }

    // ------------------------------------------------------------------ before

    public override IEnumerator PlayBefore()
    {
        m_ContestData.DecideLanding(m_ContestData.gameGlobalData.RankNum(m_ContestData.gameGlobalData.recordStateModel.ShowCompleteTimes + 1));
        View.Place(m_StageParent);
        ComeOut();
        var powder = VimoLoad.InstantiateOrCreate("prop/VaultInEffect", m_CurRole.Object.Parent);
        Gymnast.Play("vaulting_dmission01");
        var seconds = Film("CameraAnim/camera@vaulting_dmission01");
        var late = LeaveOut(seconds);
        if (late < Chalks) Stage.After(Chalks - late, powder, () => Scatter(powder, "floor_effect_hand"));
        HallScreen.WaitForHerFace(this, m_StageParent, late);
        yield return GoesOn.After(seconds - late);

        Gymnast.Play("vaulting_dmission02");
        var greets = GoesOn.After(Film("CameraAnim/camera@vaulting_dmission02") - CountDown);
        yield return greets;
        if (greets.Tapped) GoToLast(CountDown);
        if (m_PlayDanceUIControl != null) StartRoutine(m_PlayDanceUIControl.ShowCountDown());
        yield return Wait.Seconds(CountDown);

        var ready = Chance.Range(1, 3);
        Gymnast.Play($"vaulting_getready0{ready}");
        yield return GoesOn.After(Film($"CameraAnim/camera@vaulting_getready0{ready}"));
        powder.Destroy();
    }

    // ------------------------------------------------------------------ the vaults

    /// <summary>Shows each vault as it happens, and again. While she flies she looks at the camera, or one would see only hair.</summary>
    public override IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves)
    {
        GameCameraAniControl.ShowFace(m_CurRole, () => Flies);
        GameCameraAniControl.ClearCameraAnim();
        Gymnast.m_CrossEnable = false;
        m_CurRole.Object.Active = true;
        mood.GoDark(m_CurRole.Object);
        // The same vault may stand there twice.
        for (var place = 0; place < moves.Count; place++)
        {
            var move = moves[place];
            if (move == null || m_ContestData.getVaultCameraPath(move.m_Index) is not { } films || m_ContestData.getVaultAniDatas(move.m_Index) is not { } shots) continue;
            var landing = m_ContestData.getVaultDropAni(move.m_Index);
            var ends = moves.Skip(place + 1).All(one => one == null);
            yield return ShowLive(films[0], shots, landing, place, ends);
            for (var shot = 1; shot < films.Count; shot++)
            {
                // Each time, for she may add to her show while it is seen again.
                if (ends && m_PlayDanceUIControl != null) m_PlayDanceUIControl.OnDone();
                yield return ChangePicture();
                yield return ShowAgain(films[shot], shots, shot, landing, ends && shot == films.Count - 1);
            }
            if (!ends) yield return Wait.Seconds(StarCurtain.Covers);
            SetSpeed(1);
        }
    }

    IEnumerator ShowLive(string film, VaultAniData shots, VXAnimationData landing, int place, bool ends)
    {
        SetSpeed(1);
        var run = new VXAnimationData("vaulting_run");
        float running = Gymnast.GetAnimatinClipLength(run), flying = Gymnast.GetAnimatinClipLength(shots.m_VaultAnis[0]);
        var rest = Film(film) - flying - running;
        // She lands on the beat.
        var pace = band.Pace(running + flying);
        SetSpeed(pace);
        (running, flying) = (running / pace, flying / pace);
        if (!m_ContestData.HasFallen) GreetIn(running + flying);
        Gymnast.Play(run);
        yield return Wait.Seconds(running);

        Gymnast.Play(shots.m_VaultAnis[0]);
        Bend(shots.m_VaultProAnis[0].AnimName);
        if (m_PlayDanceUIControl != null) m_PlayDanceUIControl.FillProgress(1, flying, first: place);
        yield return Wait.Seconds(flying);

        SetSpeed(1);
        Landed(well: landing.AnimName.Contains("perfect", StringComparison.Ordinal) || landing.AnimName.Contains("onestep", StringComparison.Ordinal), ends: ends);
        Gymnast.Play(landing);
        Accompany(landing, Stumbles);
        if (m_ContestData.HasFallen)
        {
            StartRoutine(GreetAsSheGetsUp());
            rest += GetsUp;
        }
        yield return Wait.Seconds(rest - StarCurtain.Covers);
    }

    /// <summary>The hall cheers, and there are stars at her feet.</summary>
    void GreetIn(float seconds)
    {
        mood.Await(seconds, this);
        Stage.After(seconds, this, () => mood.Sparkle(m_CurRole));
    }

    /// <summary>After a fall the hall only cheers when she gets up again.</summary>
    IEnumerator GreetAsSheGetsUp()
    {
        var hips = m_CurRole.Bone("Pelvis");
        float High() => hips.Position.Y - m_CurRole.Object.Position.Y;
        yield return Wait.Until(() => High() < Sits);
        yield return Wait.Until(() => High() > Rises);
        GreetIn(0.1f);
    }

    /// <summary>Shows the vault again from another side. A tap brings the next view, and in the last one her landing, with which the band
    /// ends.</summary>
    IEnumerator ShowAgain(string film, VaultAniData shots, int shot, VXAnimationData landing, bool ends)
    {
        var length = Film(film);
        SetSpeed(Replayed);
        Gymnast.PlayList([shots.m_VaultAnis[shot], landing]);
        Bend(shots.m_VaultProAnis[shot].AnimName);
        var flying = Gymnast.GetAnimatinClipLength(shots.m_VaultAnis[shot]);
        var rest = length / Replayed - flying;
        var flight = GoesOn.After(flying);
        yield return flight;
        if (flight.Tapped && !ends) yield break;
        if (flight.Tapped)
        {
            Gymnast.Play(landing);
            GameCameraAniControl.GoToLast(rest * Replayed);
        }
        Accompany(landing, Stumbles / Replayed);
        if (ends) band.End(rest);
        yield return ends ? Wait.Seconds(rest) : GoesOn.After(rest - StarCurtain.Covers);
    }

    /// <summary>Golden stars cover the picture while it changes.</summary>
    IWait ChangePicture()
    {
        if (m_PlayDanceUIControl != null) StarCurtain.Cross(m_PlayDanceUIControl.Object);
        return Wait.Seconds(StarCurtain.Covers);
    }

    /// <summary>Films are made for a perfect landing. When she needs another step the cameras take it too.</summary>
    void Accompany(VXAnimationData landing, float seconds)
    {
        var perfect = "vaulting_land_perfect_" + landing.AnimName.Split('_')[^1];
        m_CameraAnimRoot.MoveTo((End(landing.AnimName) - End(perfect)) with { Y = 0 }, seconds).With(Ease.InOutSine);

        Vector3 End(string clip) => Gymnast.Player.Set?[clip]?.Tracks.FirstOrDefault(track => track.Places.Length > 1)?.Places[^1] ?? default;
    }

    // ------------------------------------------------------------------ small things

    bool Flies => Gymnast.Player.State.StartsWith("vaulting_0", StringComparison.Ordinal);

    protected override float Film(string path)
    {
        Tweens.Cancel(m_CameraAnimRoot);
        m_CameraAnimRoot.LocalPosition = m_CameraAnimRoot.LocalAngles = default;
        return base.Film(path);
    }
}
