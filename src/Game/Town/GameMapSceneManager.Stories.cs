namespace Game;

// Her first way through the town, and what is said there after shows. An invitation into a house that isn't there yet waits.
public sealed partial class GameMapSceneManager
{
    const string FifthStory = "RecordFifthStory";

    /// <summary>What is said after later shows: by her friend, who invites her to the gym after every second one, or by herself.</summary>
    static readonly string[]
        untrained = ["txt_story_gym_mentor", "txt_story_gym_2_mentor", "txt_story_gym_3_mentor", "txt_story_gym_4_mentor"],
        trained = ["txt_story_6_1_player", "txt_story_6_2_player", "txt_story_6_3_player", "txt_story_6_4_player", "txt_story_6_5_player"];

    bool guided;

    /// <summary>True from her arrival after a show until all has been said: no hand calls her elsewhere meanwhile.</summary>
    bool telling;

    /// <summary>Where she had been sent before she came.</summary>
    VimoSceneID sentEarlier;

    /// <summary>Points at a house until she taps anything.</summary>
    SceneObject? muTipHand;
    MapHouseButton? pointedAt;

    /// <summary>Where a fingertip touches a house: high enough for its name to be read below, or not before her, who waits at the door.</summary>
    static readonly Vector2 aboveItsName = new(0, 50), besideHer = new(-94, 16);

    bool IsBuilt(VimoSceneID scene) => GetMapBuilding(scene) is { IsBuilt: true };

    /// <summary>Whether she is dressed for her very first show, and the arena is where she goes next.</summary>
    bool IsArenaNext => !gameGlobalData.isSkipStory && gameGlobalData.FlowStep == 1 && IsBuilt(VimoSceneID.Contest);

    static Vector2 Arena => Room.Of(VimoSceneID.Contest)!.House!.Door;

    IEnumerator ProcessCheckStory()
    {
        var (step, shows) = (gameGlobalData.FlowStep, recordStateModel.ShowCompleteTimes);
        if (gameGlobalData.isSkipStory) yield break;
        if (step == 0 && IsBuilt(VimoSceneID.Dressup)) yield return StartFlowFirstStep();
        else if (IsArenaNext) yield return StartFlowSecondStep();
        else if (step == 2 && IsBuilt(VimoSceneID.Makeup)) yield return StartFlowThirdStep();
        if (step <= 2) yield break;

        if (shows >= 5 && !recordStateModel.HasKey(FifthStory))
        {
            if (IsBuilt(VimoSceneID.NailSalon)) yield return StartFifthStory();
        }
        else if (shows != 5 && gameGlobalData.showSceneComplete && recordStateModel.HasKey(FifthStory))
            yield return gameGlobalData.ShowedUntrained && shows % 2 == 1 && IsBuilt(VimoSceneID.Gym) ? InviteToTrain() : StartSixAndMoreStory();
    }

    // ------------------------------------------------------------------ the first way

    IEnumerator StartFlowFirstStep()
    {
        GameFlurry.DeltaDNA_TutorialStepCompleted("Dialog_tutorial_start", 10);
        HoldTheTown();
        guided = true;
        yield return null;
        girl.Wave();
        var first = Low(VimoStoryDialogDB.GeneralRight(gameGlobalData.GetRoleName(), "txt_tutorial_1_1_player"));
        // The hand would lie on the words.
        first.tipEnable = false;
        yield return VimoStoryDialogManager.ShowDialog(first);
        girl.Run(Room.Of(VimoSceneID.Dressup)!.House!.Door);
        var goes = false;
        yield return SayOf(VimoSceneID.Dressup, besideHer, Low(VimoStoryDialogDB.GeneralLeft(VimoStoryDialogDB.Mentor, "txt_tutorial_1_2_mentor")), () => goes = true);
        HideTipHand();
        if (goes) GoWhereLed(VimoSceneID.Dressup);
        else yield return ProcessGuideButtonEvent(VimoSceneID.Dressup);
    }

    IEnumerator StartFlowSecondStep()
    {
        HoldTheTown();
        guided = true;
        if (girl.IsHome) girl.Run(Arena);
        yield return view.Glide(new(view.Within(142), 0), 1, 1);
        var words = Low(VimoStoryDialogDB.GeneralLeft(VimoStoryDialogDB.Mentor, "txt_tutorial_1_8_mentor"));
        words.autoClose = true;
        words.hasMask = false;
        words.canClickDialogClose = false;
        StartRoutine(VimoStoryDialogManager.ShowDialog(words));
        yield return Wait.Seconds(0.5f);
        yield return ProcessGuideButtonEvent(VimoSceneID.Contest);
    }

    /// <summary>Light on a house, until she has tapped it; then she goes in.</summary>
    IEnumerator ProcessGuideButtonEvent(VimoSceneID scene)
    {
        var house = GetMapBuilding(scene)!;
        yield return MoveBuildingInScreen(house, 0.3f);
        // Above the words that are still being said.
        var hand = scene == VimoSceneID.Contest ? new SceneObject("HandPlace").At(50, 100) : new SceneObject("HandPlace").At(besideHer.X, besideHer.Y);
        house.Object.Add(hand);
        var light = Spotlight.On(house.Object, scene == VimoSceneID.Contest ? 680 : 450, hand);
        light.Pressed = down =>
        {
            if (down) house.OnButtonDown_FTUE();
            else house.OnButtonUp_FTUE();
        };
        yield return light.UntilTapped();
        GoWhereLed(scene);
    }

    void GoWhereLed(VimoSceneID scene)
    {
        guided = false;
        VimoStoryDialogManager.OnMaskClose();
        GameFlurry.m_HandSceneID = scene;
        OnGuideButtonClick(scene);
    }

    IEnumerator StartFlowThirdStep()
    {
        yield return null;
        yield return BoardClosed;
        var goes = false;
        var words = Low(VimoStoryDialogDB.GeneralRight(VimoStoryDialogDB.Mentor, "txt_tutorial_1_27_mentor"));
        // Three lines take a beginner longer than one.
        words.autoCloseTime = 8;
        yield return SayOf(VimoSceneID.Makeup, aboveItsName, words, () => goes = true);
        GameFlurry.m_HandSceneID = VimoSceneID.Makeup;
        VimoFlurry.LogEvent("FirstTimeFlow_19_Invite_to_MU");
        gameGlobalData.FlowStep = GameGlobalData.FLOW_MAX_STEP;
        GameFlurry.DeltaDNA_TutorialStepCompleted("Dialog_tutorial_complete", 27, isOptional: true);
        if (goes) OnGuideButtonClick(VimoSceneID.Makeup);
        yield return Wait.Seconds(0.8f);
        VimoRoot.GetInstance<VimoPluginManager>().RegisterNotifications();
        GameFlurry.DeltaDNA_TutorialStepCompleted("LocalNotification_Request", 28, isOptional: true);
        // One invitation at a time: the card from the beach comes when she is back from a house.
    }

    /// <summary>The house at which a hand points: first one to which she has just been sent, then one with something new today, one to which she
    /// was sent earlier, and the make-up house, until she knows it. When nobody does anything comes the arena, if her stars are complete, and
    /// last a present of another day that she hasn't used yet.</summary>
    MapHouseButton? HouseForHand => telling || !gameGlobalData.FirstTimeFlowFinished ? null
        : First(IsJustSentTo) ?? First(PrizeWaits) ?? First(GiftWaits) ?? First(recordStateModel.IsSentTo) ?? First(MakeupWaits) ?? First(ShowWaits) ?? First(OldPresentWaits);

    MapHouseButton? First(Predicate<VimoSceneID> calls) => m_Buttons.Find(house => house.IsBuilt && calls(house.m_SceneID));

    /// <summary>Whether a hand points there also while she does something.</summary>
    bool IsAwaited(VimoSceneID scene) => recordStateModel.IsSentTo(scene) || PrizeWaits(scene) || GiftWaits(scene) || MakeupWaits(scene);

    bool IsJustSentTo(VimoSceneID scene) => recordStateModel.IsSentTo(scene) && scene != sentEarlier;
    bool PrizeWaits(VimoSceneID salon) => XKRControl.SummerBeachUnit.NewestFor(salon) is { } prize && XKRControl.SummerBeachUnit.HasWonToday(prize);
    bool GiftWaits(VimoSceneID salon) => XKRControl.DailyGiftUnit.NewestFor(salon) is { } gift && XKRControl.DailyGiftUnit.HasGotToday(gift);
    bool MakeupWaits(VimoSceneID salon) => salon == VimoSceneID.Makeup && recordStateModel.firstEnterScene(salon);
    bool ShowWaits(VimoSceneID scene) => scene == VimoSceneID.Contest && recordStateModel.currentStar == Places && TouchLight.Idle >= PointingHand.Patience;
    bool OldPresentWaits(VimoSceneID salon) => TouchLight.Idle >= PointingHand.Patience
        && (XKRControl.DailyGiftUnit.NewestFor(salon) != null || XKRControl.SummerBeachUnit.NewestFor(salon) != null);

    /// <summary>Brings a house into the picture, and when it stands still points at it, unless she has begun something else by then.</summary>
    void LeadTo(MapHouseButton called) => MoveBuildingInScreen(called, 0.4f).Then(() =>
    {
        if (IsFree && (IsAwaited(called.m_SceneID) || TouchLight.Idle >= PointingHand.Patience)) PointAt(called, aboveItsName);
    });

    /// <summary>The same when her finger has rested. The tap that closed the words was perhaps meant for a house, and the next one is to find it
    /// where it was.</summary>
    IEnumerator LeadLater(MapHouseButton called)
    {
        yield return Wait.Until(() => IsFree && TouchLight.Idle >= 3);
        LeadTo(called);
    }

    void PointAt(MapHouseButton called, Vector2 finger)
    {
        HideTipHand();
        pointedAt = called;
        var house = called.Object.LocalPosition;
        called.Hand = muTipHand = GuideHand.Build("muTipHand").At(house.X + finger.X, house.Y + finger.Y);
        view.Scroll.Content.Add(muTipHand);
    }

    // ------------------------------------------------------------------ after shows

    IEnumerator StartFifthStory()
    {
        recordStateModel.SetData(FifthStory, 1);
        return Invite("Story_5_Start", VimoStoryDialogDB.GeneralLeft(gameGlobalData.GetRoleName(), "txt_story_5_1_player"), VimoSceneID.NailSalon);
    }

    IEnumerator InviteToTrain() => Invite("Story_6_Start", VimoStoryDialogDB.GeneralLeft(VimoStoryDialogDB.Mentor, Turns.Next("TownUntrained", untrained)), VimoSceneID.Gym);

    IEnumerator Invite(string name, VimoStoryDialogDataModel words, VimoSceneID where)
    {
        words.OfferButton();
        words.about = GetMapBuilding(where)!.WithSign;
        var accepted = false;
        yield return TellStory(name, words, () => accepted = true);
        if (accepted)
        {
            GameFlurry.m_SpecialSceneEntryFrom = SceneEntryFrom.From_Invite_Click;
            GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.invitationGoButton;
            OnGuideButtonClick(where);
        }
        else
        {
            recordStateModel.SendTo(where);
            yield return LeadLater(GetMapBuilding(where)!);
        }
    }

    IEnumerator StartSixAndMoreStory()
    {
        yield return TellStory("Story_6_Start", VimoStoryDialogDB.GeneralLeft(gameGlobalData.GetRoleName(), Turns.Next("TownTrained", trained)));
        if (HouseForHand is { } called) yield return LeadLater(called);
    }

    IEnumerator TellStory(string name, VimoStoryDialogDataModel words, Action? accepted = null)
    {
        telling = true;
        HideTipHand();
        yield return null;
        yield return BoardClosed;
        VimoFlurry.LogEvent(name);
        // She may have looked elsewhere, or a hand has pointed there.
        view.Glide(new(view.Within(HomeX), 0), 1, 0.4f);
        girl.Wave();
        yield return Say(Between(words), accepted);
        telling = false;
    }

    /// <summary>A hand that only came because nobody did anything goes with the next finger.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Input.Touches is [{ Phase: TouchPhase.Begun }, ..] && muTipHand != null && gameGlobalData.FirstTimeFlowFinished && !IsAwaited(pointedAt!.m_SceneID)) HideTipHand();
    }

    void HideTipHand()
    {
        if (muTipHand != null) muTipHand.Destroy();
    }

    // ------------------------------------------------------------------ words

    IWait BoardClosed => Wait.Until(() => !gameGlobalData.isRankOpen);

    /// <summary>Moves the words down, so that the arena and the girl on her way there are seen above them.</summary>
    static VimoStoryDialogDataModel Low(VimoStoryDialogDataModel words)
    {
        // Her own picture is round and stays whole; her coach may stand behind the window's edge.
        var fall = words.itemRootPosition.X > 0 ? 30 : 66;
        words.itemRootPosition.Y -= fall;
        words.TextRootPosition.Y -= 184 - fall;
        return words;
    }

    /// <summary>Moves the words to where they cover no house's name, as the town lies after a show.</summary>
    static VimoStoryDialogDataModel Between(VimoStoryDialogDataModel words)
    {
        words.itemRootPosition.X += 38;
        words.TextRootPosition += new Vector3(128, 23, 0);
        return words;
    }

    /// <summary>Words that name a house: the hand points at it, and not at them. Who taps it meanwhile wants to go in.</summary>
    IEnumerator SayOf(VimoSceneID scene, Vector2 finger, VimoStoryDialogDataModel words, Action tapped)
    {
        var house = GetMapBuilding(scene)!;
        yield return MoveBuildingInScreen(house, 0.5f);
        PointAt(house, finger);
        (words.autoClose, words.tipEnable, words.about) = (true, false, house.WithSign);
        yield return VimoStoryDialogManager.ShowDialog(words, tapped);
    }

    /// <summary>Goes on by itself if nobody taps.</summary>
    static IEnumerator Say(VimoStoryDialogDataModel words, Action? closed = null)
    {
        (words.autoClose, words.tipEnable) = (true, true);
        return VimoStoryDialogManager.ShowDialog(words, closed);
    }
}
