namespace Game;

// Early in the morning she dances through the empty gym, and somebody has seen it.
public sealed partial class IntroSceneManager
{
    /// <summary>How far the dance takes her, in metres.</summary>
    const float Way = 10.02121f;

    /// <summary>When her first handspring begins and her last salto ends, as parts of the dance.</summary>
    const float Tumbles = 0.24f, Lands = 0.62f;

    static readonly Vector3 herStart = new(-3, 0, -8.931f), coachPlace = new(-3.994f, 0, 0.188f), coachView = new(-1.742f, 0.991f, -1.071f), coachAngles = new(8, -45, 0);

    VimoRoleEntity? coachModel;
    bool hurry;

    /// <summary>The name under which the game remembers that the dance was seen: whoever closed it during the talk comes back to the talk.</summary>
    const string DanceSeen = "IntroDanceSeen";

    void InitIntroCharacter()
    {
        title.Active = false;
        hall.Active = true;
        // Nobody has come to watch yet.
        if (hall.Find("Audience") is { } audience) audience.Active = false;

        // Whoever only watches this again keeps the looks that she has.
        base.initCharacter();
        m_CurRole.Object.Active = true;
        m_CurRole.Animation.SetAnimatorController("IntroAnimator");
        m_CurRole.Animation.m_AutoSwitchEanble = false;
        m_CurRole.Object.Position = herStart;
        InitCoach();
        StartRoutine(Morning());
    }

    /// <summary>Makes her coach, out of sight until she is needed.</summary>
    void InitCoach()
    {
        var id = GameGlobalData.GetRoleConfigID(GameRoleID.Coach);
        coachModel = roleControl.CreateTempRole(id, id, hall, recordDress: false);
        if (coachModel == null) return;
        shapingRoleData.SetRoleData(coachModel, gameGlobalData.roleBasicInfos(GameRoleID.Coach));
        coachModel.Animation.SetAnimatorController("CoachAnimator");
        coachModel.Animation.m_AutoSwitchEanble = false;
        coachModel.Object.LocalPosition = new(0, -10, 0);
    }

    // ------------------------------------------------------------------ the sequence

    IEnumerator Morning()
    {
        TellWhileNew("Intro_start", 6);
        light.Get<Image>()!.Alpha = 1;
        light.Get<Image>()!.FadeTo(0, 1.1f);
        if (recordStateModel.HasKey(DanceSeen) && !recordStateModel.HasKey(GameCoverSceneManage.IntroEnterKey)) BeNear();
        else yield return Dance();
        StandStill();
        recordStateModel.SetData(DanceSeen, true);
        yield return CoachComes();
        TellWhileNew("Dialog_intro_start", 7);

        yield return Say(coachModel, "txt_intro_1_mentor", "story_talk_01", "voice/coach_1");
        yield return Say(m_CurRole, "txt_intro_2_player", "story_talk_02", "voice/player@face_hi");
        yield return Say(coachModel, "txt_intro_3_mentor", "story_talk_03", "voice/coach_2");
        yield return Say(m_CurRole, "txt_intro_4_player", "story_talk_04", "voice/player@salon_smile");

        recordStateModel.SetData(GameCoverSceneManage.IntroEnterKey, true);
        TellWhileNew("Dialog_intro_complete", 8);
        TellWhileNew("Intro_complete", 9);
        yield return HoldEachOther();
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.done;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
        VimoMainController.EnterScene(VimoSceneID.Map);
    }

    void TellWhileNew(string step, int id)
    {
        if (!gameGlobalData.FirstTimeFlowFinished) GameFlurry.DeltaDNA_TutorialStepCompleted(step, id);
    }

    /// <summary>Lets her dance across the floor, filmed by a camera that goes with her.</summary>
    IEnumerator Dance()
    {
        cameraAnimRoot.Position = herStart;
        GameCameraAniControl.mainCamera = eye;
        eye.FieldOfView = 44;
        GameCameraAniControl.CreateCameraAnim("CameraAnim/camera@dance_diagonal_01", cameraAnimRoot);
        GameCameraAniControl.ShowFace(m_CurRole, () => m_CurRole.Animation.Player is { State: "dance_diagonal_01", Progress: > Tumbles and < Lands });
        var steps = VimoLoad.Instantiate<FootSoundControl>("DanceEffect/jumpSoundControl", Object)!;
        steps.Follower = m_CurRole.Object;
        // No tap cuts off the first gymnastics that she sees: each of them has its stars.
        var dance = StartRoutine(m_CurRole.Animation.StartPlay("dance_diagonal_01"));
        while (!dance.Ended && !hurry)
        {
            Twinkle();
            yield return null;
        }
        steps.Object.Destroy();
        GameCameraAniControl.ClearCameraAnim();
        // Where the camera has been until now nobody would be seen.
        if (hurry) BeNear();
    }

    /// <summary>Puts her where the dance has taken her.</summary>
    void StandStill()
    {
        m_CurRole.Animation.Play("story_talk_02_link");
        m_CurRole.Object.Position += new Vector3(0, 0, Way);
        m_CurRole.Object.LocalAngles = new(0, 180, 0);
    }

    void Twinkle()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Begun || HitTest.At(touch.Position) != null) continue;
            var stars = Joy.Burst("Twinkle", 10, 130);
            Object.Add(stars);
            stars.Position = Get<Canvas>()!.Camera.ToWorld(new(touch.Position, 1)) with { Z = Object.Position.Z };
            VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        }
    }

    /// <summary>Puts the camera near the two of them, so that its way to them is short.</summary>
    void BeNear()
    {
        eye.Object.Position = coachView + new Vector3(0.5f, 0.1f, -0.5f);
        eye.Object.Angles = coachAngles;
    }

    IEnumerator CoachComes()
    {
        if (coachModel != null)
        {
            coachModel.Animation.Play(new VXAnimationData("story_talk_standby", wrapMode: WrapMode.Loop));
            coachModel.Object.Position = coachPlace;
            coachModel.Object.LocalAngles = new(0, 90, 0);
        }
        Crowd.Clap();
        eye.Object.MoveToWorld(coachView, 2).With(Ease.InOutSine);
        eye.Object.TurnToWorld(coachAngles, 2).With(Ease.InOutSine);
        Tweens.Value(eye.Object, 64, 56, 2, angle => eye.FieldOfView = angle);
        yield return GoesOn.After(2);
    }

    /// <summary>Lets one of them speak, seen close up, with the words in the air beside the face. Who listens is out of the picture.</summary>
    IEnumerator Say(VimoRoleEntity? who, string words, string movement, string voice)
    {
        if (who == null) yield break;
        var coach = who == coachModel;
        m_CurRole.Object.Active = !coach;
        if (coachModel != null) coachModel.Object.Active = coach;
        if (coach) Frame(who, heading: 77, distance: 2.3f, height: 1.44f, lens: 27, aside: 0.38f);
        else Frame(who, heading: 199, distance: 2.1f, height: 1.17f, lens: 25, aside: -0.35f);
        VimoAudio.PlaySound(who.Voice(voice));
        // Whoever reads slowly doesn't look at a statue.
        who.Animation.PlayList([new(movement), new(coach ? "story_talk_standby" : "story_talk_wait", wrapMode: WrapMode.Loop)]);

        var dialog = VimoStoryDialogDB.IntroDJData(coach ? StoryPerfabType.Left : StoryPerfabType.Right, words);
        dialog.itemRootPosition = coach ? new(-285, 508, 0) : new(276, 533, 0);
        dialog.name = "";
        yield return VimoStoryDialogManager.ShowDialog(dialog);
    }

    /// <summary>Her coach kneels down to her, and they hold each other.</summary>
    IEnumerator HoldEachOther()
    {
        if (coachModel == null) yield break;
        // The end of her leap for joy, where she kneels down.
        const float kneels = 0.69f;
        coachModel.Object.Active = true;
        (coachModel.Object.Position, coachModel.Object.Rotation) = (m_CurRole.Object.Position, m_CurRole.Object.Rotation);
        coachModel.Animation.PlayList([new("coach_joy", normalizedTime: kneels, assetsPath: "Motion"), new("coach_glad", wrapMode: WrapMode.Loop, assetsPath: "Motion")]);
        m_CurRole.Animation.Play(new VXAnimationData("marks_glad", wrapMode: WrapMode.Loop, assetsPath: "Motion"));
        ArmRound.Of(coachModel, m_CurRole).Mutual = true;
        Frame(m_CurRole, heading: 180, distance: 3.4f, height: 0.98f, lens: 19.5f, aside: -0.13f);
        VimoAudio.PlaySound("voice/coach_hug");
        yield return GoesOn.After(2.8f);
    }

    /// <summary>The camera looks from the side that `heading` names; who speaks stands `aside` metres beside the picture's middle. The lens closes
    /// slowly.</summary>
    void Frame(VimoRoleEntity who, float heading, float distance, float height, float lens, float aside)
    {
        Tweens.Cancel(eye.Object);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        eye.Object.Position = who.Object.Position + new Vector3(sin * distance, height, cos * distance);
        // To the right, for whoever looks at her.
        var right = new Vector3(-cos, 0, sin);
        eye.Object.LookAt(who.Object.Position + new Vector3(0, height, 0) + right * aside);
        Tweens.Value(eye.Object, lens, lens * 0.9f, 5, angle => eye.FieldOfView = angle).With(Ease.OutSine);
    }

    // ------------------------------------------------------------------ going

    /// <summary>Skips the dance when the back key is pressed: the story goes on with what comes next.</summary>
    protected override bool OnBackButtonPress()
    {
        if (coachModel == null || TouchLock.Closed) return base.OnBackButtonPress();
        return hurry = true;
    }

    protected override void PlayEnd()
    {
        GameCameraAniControl.ClearCameraAnim();
        if (m_CurRole != null) m_CurRole.Animation.m_AutoSwitchEanble = true;
        base.PlayEnd();
    }
}
