namespace Game;

/// <summary>Her dressing room. What is put on stays on, here and everywhere.</summary>
public sealed class GameDressupSceneManage : ClothesScene
{
    const float Turning = 0.8f;

    readonly HashSet<string> scored = [];
    bool speaks;
    DressupAnimationData habits = null!;

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;

    static readonly Room About = new(VimoSceneID.Dressup, "Dressup")
    {
        House = new(Hue.Violet, "dress", Sign: new(-74, -2), Zoom: new(716, -189), Door: new(-457, 33)),
        Told = "DU",
        Trains = SkillTrack.Style,
        Thought = 8,
    };

    [Scene("Dressup")]
    static IEnumerable<SceneObject> Scene()
    {
        var room = Room<GameDressupSceneManage>("Backdrop/dressing", VimoDressupData.Whole, Hue.Violet, scores: true,
            [.. VimoDressupData.Tabs.Select(tab => (tab.CategoryID, $"Sprite/Category/ico_{tab.Picture}_normal", $"Sprite/Category/ico_{tab.Picture}_focus"))]);
        return [.. room, StandingMirror.Build(eye: room[0], new(new(0.587f, 0.262f), new(0.6885f, 0.732f)))];
    }

    // ------------------------------------------------------------------ coming in

    protected override void initCharacter()
    {
        base.initCharacter();
        if (!gameGlobalData.isSkipStory) BeginHerWay();
        Stand("dressup_animator", habits = new DressupAnimationData(gameGlobalData.GetRoleId));
    }

    /// <summary>Her first way through the town begins in this room. Until it is over there is no way back, only the way on that comes with
    /// the star.</summary>
    void BeginHerWay()
    {
        if (gameGlobalData.FlowStep == 0)
        {
            gameGlobalData.FlowStep = 1;
            progressData.AddSceneFinishStar(VimoSceneID.Dressup);
        }
        if (!gameGlobalData.FirstTimeFlowFinished) WayBack.Active = false;
    }

    protected override void initUI()
    {
        base.initUI();
        Eye.Nearest = VimoDressupData.Nearest;
        Eye.Legs = VimoDressupData.Legs;
        Eye.Width = 0.36f;
        Hand.Hint = Resources.Load<Template>("character_rotate_arrow")!.Build();
        Object.Add(Kit.Corner(0.5f, 0, Hand.Hint));
        foreach (var tab in VimoDressupData.Tabs)
            if (tab.IsWrapped) LockTab(tab.CategoryID, worn: Girl.Dress.GetDressIdsByCategory(tab.CategoryID).Count > 0);
        Shelf.Opened += OnCategoryBtnClick;
        Shelf.ShowFirst();
        Eye.Settle();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_5_Enter_DU");
        if (gameGlobalData.isSkipStory || gameGlobalData.FlowStep != 1) return;
        var words = VimoStoryDialogDB.GeneralLeft(VimoStoryDialogDB.Mentor, "txt_tutorial_1_4_mentor");
        // At the lower edge, so that her clothes can be seen.
        (words.itemRootPosition, words.TextRootPosition) = (new(-410, 74, 0), new(110, -36, 0));
        words.autoClose = true;
        // What she is told to do she can do at once.
        words.hasMask = false;
        StartRoutine(VimoStoryDialogManager.ShowDialog(words));
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (!gameGlobalData.FirstTimeFlowFinished) GameFlurry.DeltaDNA_TutorialStepCompleted("DU_entered", 11);
    }

    protected override void PlayEnd()
    {
        if (!gameGlobalData.FirstTimeFlowFinished) GameFlurry.DeltaDNA_TutorialStepCompleted("DU_complete", 12, isOptional: true);
        base.PlayEnd();
    }

    /// <summary>She thinks of another house only after her first way through the town, on which the next house is fixed.</summary>
    protected override IEnumerator ShowBubble()
    {
        if (gameGlobalData.FirstTimeFlowFinished) yield return StartRoutine(base.ShowBubble());
    }

    // ------------------------------------------------------------------ what hangs there

    void OnCategoryBtnClick(string id)
    {
        var tab = VimoDressupData.Tabs.First(tab => tab.CategoryID == id);
        // Whoever comes in sees her whole, also if it is new shoes that lie there.
        var seen = VimoSceneSwitchControl.UnderWay ? VimoDressupData.Whole : tab.Seen;
        ResetCameraAndCharaceter(seen, Turning);
        // While only her legs are seen she keeps still: in her poses they would leave the picture, and nobody looks up at a leap of joy.
        var onlyLegs = seen == VimoDressupData.Legs;
        habits.SetEnableSwitch(!onlyLegs);
        if (onlyLegs || DoesAsSheLikes) Girl.Animation.SwitchAnimation();
        var items = VimoDressupUIControl.GetItemList(Girl.Dress.GetDressSceneHolder(VimoDressupData.SceneName), id);
        for (var place = 0; place < items.Count; place++)
        {
            var item = items[place];
            if (!live.CanShowItem(item.id) || item.LinkedDressItemHolder?.spriteHolders.FirstOrDefault()?.LoadSprite() is not { } icon) continue;
            var thing = Shelf.Put(ShelfThing.Build(item.id, icon, place, OnItemBtnClick));
            LockThing(thing, VimoDressupData.CorrectItemLockType(item.id, place, tab.IsWrapped, gameGlobalData.GetRoleId), $"{VimoDressupData.SceneName}_{id}_{place + 1:D3}");
            thing.IsNew = live.IsItemNewOwned(VimoSceneID.Dressup, item.id);
        }
        MarkWorn();
    }

    // ------------------------------------------------------------------ putting on

    void OnItemBtnClick(ShelfThing thing)
    {
        VimoStoryDialogManager.OnMaskClose();
        PutOnOrOff(thing);
        var id = thing.Object.Name;
        var tab = VimoDressupData.Tabs.First(tab => tab.CategoryID == Shelf.Open);
        ResetCameraAndCharaceter(tab.Seen, Turning);
        habits.SetEnableSwitch(tab.Seen != VimoDressupData.Legs);
        if (Girl.Animation.CurrAnimData?.AnimName != tab.Pose.AnimName) Show(tab.Pose);
        if (scored.Add(id)) generateStarSingal.Dispatch(3, Worth(thing));
        GameCenterData.Instance.SetFashionDesignerAchievements(id, ForEverybody(Girl.Dress.GetDressSceneHolder(VimoDressupData.SceneName)));
    }

    /// <summary>Lets her take a pose. There are dozens of things to try on, so she says something to every second one only, and not always
    /// the same.</summary>
    void Show(VXAnimationData pose)
    {
        speaks = !speaks;
        var call = speaks ? $"voice/player@{SoundFamily.OneOf("du_top", "du_bottom", "face_look", "salon_mirror_02", "face_happylook")}" : "";
        Girl.Animation.Play(new VXAnimationData(pose.AnimName, call));
    }

    /// <summary>How many clothes hang there for everybody, also for who has won none at the beach.</summary>
    public static int ForEverybody(VimoRoleDressSceneHolder? wardrobe) =>
        VimoDressupData.Tabs.Sum(tab => VimoDressupUIControl.GetItemList(wardrobe, tab.CategoryID).Count(item => !XKRSummerBeachConfigData.Shipped.IsPrize(item.id)));

    /// <summary>How many points a thing brings. From the second visit on, what is free brings less.</summary>
    int Worth(ShelfThing thing) => thing.LockType == VimoLockType.Non && recordStateModel.GetInt(nameof(VimoSceneID.Dressup)) > 0 ? 25 : 35;
}
