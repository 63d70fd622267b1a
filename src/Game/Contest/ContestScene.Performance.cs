namespace Game;

// Her performance: who shows her routine, the music, the picture of her show, and what is kept of it.
public abstract partial class ContestScene
{
    [Inject] MatchStateModel match { get; set; } = null!;
    [Inject] ProgressStateModel progress { get; set; } = null!;
    [Inject] MatchEndSignal matchEndSignal { get; set; } = null!;

    ICoreLogic? player;
    FootSoundControl? feet;

    /// <summary>Takes the picture of her show while she performs.</summary>
    BestMoment? photographer;

    /// <summary>All her moves have been seen. Only now she pays for the show, and from now on it is hers however she leaves.</summary>
    bool counted;

    protected override void initCharacter()
    {
        base.initCharacter();
        Dress();
        // Nobody competes in a jacket.
        Girl.Dress.SetDressItemsActiveByCategory("top", false);
        Girl.Animation.m_AutoSwitchEanble = false;
        Girl.Animation.m_SoundEnable = false;
        Girl.Object.Active = false;
    }

    protected override void cleanCharacter()
    {
        Girl.Dress.SetDressItemsActiveByCategory("top", true);
        Girl.Shadow?.EnableFollowFreezeY(0);
        Girl.Animation.m_SoundEnable = true;
        Girl.Animation.Player.Speed = 1;
        GameCameraAniControl.ClearCameraAnim();
        TakeOffMedal();
        Undress();
        base.cleanCharacter();
    }

    /// <summary>The apparatus is chosen: brings the player that shows routines on it.</summary>
    public void SetRoleAnimator()
    {
        player = Apparatus.Of(contestData.CurContestType)?.Player(Object);
        player?.Lanch(new()
        {
            CurRole = Girl,
            ContestData = contestData,
            PlayDanceUIControl = hud,
            CameraAnimRoot = cameras,
            StageParent = hall,
        });
        if (Apparatus.Of(contestData.CurContestType) is not { HasSteps: true }) return;
        feet = FootSoundControl.Under(Girl, contestData, onBeam: contestData.CurContestType == ContestType.BalanceBeam, Object);
    }

    /// <summary>While the tune is paused, its button grows and shrinks.</summary>
    void PauseTune(GameMusicPauseButton toggle)
    {
        Tweens.Cancel(toggle.Object);
        toggle.Object.LocalScale = Vector3.One;
        if (toggle.isOn) toggle.Object.ScaleTo(1.2f, 1.2f).With(Ease.InOutQuad).BackAndForth();
        Get<GameMusicControl>()!.PauseMusic(toggle.isOn);
    }

    IEnumerator Perform()
    {
        gameGlobalData.CalculateScore(recordStateModel.ShowCompleteTimes + 1);
        VimoAudio.PauseOnTarget(contestData.SceneMusic, true);
        VimoAudio.PlaySound("sound_effect/contest_18_intro_crowd_cheering");
        contestData.Murmur(1, within: 3);
        // It takes a moment, which would be seen when she has landed.
        Stage.Protect(() => contestData.FilmedFace = MakeupRoleControl.NamesForVideo(Girl), nameof(MakeupRoleControl));
        var music = false;
        (hud.OnGo, hud.OnDone) = (StartMusic, Count);
        // Each part by itself: whatever fails in it, the show goes on.
        if (player != null) yield return StartRoutine(player.PlayBefore());
        StartMusic();
        hud.ShowProgress();
        photographer = BestMoment.Watch(Girl, hall, contestData.CurContestType == ContestType.Vault ? CoreLogicVault.Table : null);
        if (player != null) yield return StartRoutine(player.PlayCoreLogic(contestData.SelectSkills ?? []));
        contestData.m_CurVideoImage = photographer.Finish();
        photographer = null;
        hud.HideProgress();
        Count();
        if (player != null) yield return StartRoutine(player.PlayAfter());
        player?.DestroySelf();
        player = null;
        if (feet != null) feet.Object.Destroy();
        Girl.Animation.SetAnimatorController("contest_end_animator");
        Girl.Animation.Play(contestData.CommonLookA);
        StartRoutine(Noises.Follow(Girl, contestData, Object, _ => true));
        steps.Happened(ContestEvent.ShowOver);

        // With the word GO; without a countdown, when her entrance is over.
        void StartMusic()
        {
            if (!music) Get<GameMusicControl>()!.StartAnimBgMusic();
            music = true;
        }
    }

    /// <summary>Whoever leaves while she bows has given this show. Called again when she may have added something, it
    /// completes the film.</summary>
    void Count()
    {
        if (!counted)
        {
            // Whoever has left before isn't judged behind the curtain.
            if (VimoSceneSwitchControl.UnderWay) return;
            counted = true;
            Stage.Protect(Finish, nameof(Finish));
        }
        Stage.Protect(KeepFilm, nameof(KeepFilm));
    }

    /// <summary>While her vault is shown again the photographer is still at work.</summary>
    void KeepFilm()
    {
        if (photographer != null) contestData.m_CurVideoImage = photographer.Picture;
        HerFilm.Keep(contestData, Girl);
    }

    /// <summary>She leaves. If her show has counted, its picture isn't missing.</summary>
    void KeepWhatIsDue()
    {
        if (counted && photographer != null) KeepFilm();
    }

    /// <summary>Turns the camera so that there is room beside her for the picture of her show.</summary>
    void LookBesideHer()
    {
        // Metres, but `left`: that part of half the picture's width.
        const float high = 1.3f, middle = 0.93f, far = 5.2f, left = 0.6f, beforeBeam = 0.5f;
        // Seen from higher up, the bars don't lie on her head.
        var above = contestData.CurContestType == ContestType.UnevenBars ? 12 : 3;
        GameCameraAniControl.ClearCameraAnim();
        // Her place is that of the beam, and only her moves lift her onto it.
        if (contestData.CurContestType == ContestType.BalanceBeam) Girl.Object.LocalPosition = new(0, 0, beforeBeam);
        eye.Look(Girl.Object.ToWorld(new(-left * high / 2 * eye.Aspect, middle, 0)), Girl.Object, far, above, Camera.FieldFor(high, far));
    }

    /// <summary>Writes down all that is kept of a show, as soon as her moves have been seen.</summary>
    void Finish()
    {
        var record = recordStateModel;
        var show = ++record.ShowCompleteTimes;
        gameGlobalData.showSceneComplete = true;
        if (show == 1) gameGlobalData.FlowStep = 2;
        gameGlobalData.SetContestScore(show);
        gameGlobalData.CurContestScore = GameGlobalData.PointsFor(gameGlobalData.RankNum(show));
        record.CountryScore += gameGlobalData.CurContestScore;
        record.UseUpTraining();
        Pay();
        Earn();

        var marks = JudgeScoreData.Instance.Judge(gameGlobalData, show);
        contestData.m_JudegesFinalValue = marks;
        record.PlayerLevelScore = marks.m_AverageScore;
        record.KeepBest(contestData.CurContestType, marks.m_AverageScore);
        leaderboards.OnContest();
        eventTip.UpdateLabel(show);
        TellFriends();
    }

    /// <summary>Her party and her team count what she has reached, and her friends see her best.</summary>
    void TellFriends()
    {
        progress.ReportScore(gameGlobalData.TotalScore, notifyOnTopScore: true);
        match.SetScore(gameGlobalData.TotalScore);
        matchEndSignal.Dispatch();
    }
}
