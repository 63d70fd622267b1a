namespace Game;

/// Her dressing room. What is put on stays on, here and everywhere.
public sealed class GameDressupSceneManage : SalonScene
{
    const float Turning = 0.8f;

    readonly HashSet<string> scored = [];

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] GameXKRStateModel live { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;

    static readonly Room About = new(VimoSceneID.Dressup, "Dressup")
    {
        House = new(Hue.Violet, "dress", new(-74, -2), new(716, -189),
            new(20, -150), new(-60, -140), new(-219, -160), new(-345, -112), new(-392, -40), new(-390, 8)),
        Told = "DU",
        Trains = SkillTrack.Style,
        Thought = 8,
    };

    [Scene("Dressup")]
    static IEnumerable<SceneObject> Scene() => Room<GameDressupSceneManage>("Backdrop/dressing", VimoDressupData.Whole, Hue.Violet, scores: true,
        [.. VimoDressupData.Tabs.Select(tab => (tab.Id, $"Sprite/Category/ico_{tab.Picture}_normal", $"Sprite/Category/ico_{tab.Picture}_focus"))]);

    // ------------------------------------------------------------------ coming in

    protected override void initCharacter()
    {
        base.initCharacter();
        if (!gameGlobalData.isSkipStory) BeginHerWay();
        Stand("dressup_animator", new SalonHabits("com_standby", first: 1,
            new("du_pose01", "voice/player@du_pose01"),
            new("du_pose02", "voice/player@du_pose02"),
            new("du_pose03", "voice/player@du_pose03")));
    }

    /// Her first way through the town begins here, and leads on with the star alone.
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
        Hand.Hint = Resources.Load<Template>("character_rotate_arrow")!.Build();
        Object.Add(Kit.Corner(0.5f, 0, Hand.Hint));
        foreach (var tab in VimoDressupData.Tabs)
            if (tab.Video) LockTab(tab.Id);
        Shelf.Show(VimoDressupData.Tabs[0].Id);
        Eye.Settle();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_5_Enter_DU");
        if (gameGlobalData.isSkipStory || gameGlobalData.FlowStep != 1) return;
        var words = VimoStoryDialogDB.GeneralLeft("judge_02", "txt_tutorial_1_4_mentor");
        words.autoClose = words.tipEnable = true;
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

    // ------------------------------------------------------------------ what hangs there

    protected override void OnShapingCategoryBtnClick(string id)
    {
        var tab = Array.Find(VimoDressupData.Tabs, tab => tab.Id == id);
        ResetCameraAndCharaceter(tab.Seen, Turning);
        var items = VimoDressupUIControl.GetItemList(Girl.Dress.GetDressSceneHolder(VimoDressupData.SceneName), id);
        for (var place = 0; place < items.Count; place++)
        {
            var item = items[place];
            if (!live.CanShowItem(item.id) || item.LinkedDressItemHolder?.spriteHolders.FirstOrDefault()?.LoadSprite() is not { } icon) continue;
            var thing = Shelf.Put(ShelfThing.Build(item.id, icon, place, OnItemBtnClick));
            LockThing(thing, VimoDressupData.CorrectItemLockType(item.id, place, tab.Video, gameGlobalData.GetRoleId), $"{VimoDressupData.SceneName}_{id}_{place + 1:D3}");
            thing.IsNew = live.IsItemNewOwned(VimoSceneID.Dressup, item.id);
        }
        MarkWorn();
    }

    void MarkWorn() => Shelf.Mark(thing =>
    {
        var worn = Girl.Dress.ItemIsDressed(thing.Object.Name);
        if (worn && thing.IsNew)
        {
            thing.IsNew = false;
            live.MarkItemUsed(VimoSceneID.Dressup, thing.Object.Name);
        }
        return worn;
    });

    // ------------------------------------------------------------------ putting on

    /// On, or off again if she wears it.
    void OnItemBtnClick(ShelfThing thing)
    {
        var id = thing.Object.Name;
        var tab = Array.Find(VimoDressupData.Tabs, tab => tab.Id == Shelf.Open);
        if (Girl.Dress.ItemIsDressed(id))
        {
            Girl.Dress.RemoveDressItem(id);
            VimoAudio.PlaySound("sound_effect/take_off");
        }
        else
        {
            // On the little stage she has it on already.
            if (LittleStage.Shows) Girl.Dress.AddDressItem(id);
            else GoldenLine.Draw(Girl, Eye.Room, () => Girl.Dress.AddDressItem(id));
            foreach (var cloth in Girl.Dress.GetDressItem(id)?.ItemRenderers ?? []) VimoSkinnedMeshEffect.Create(cloth);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
            if (thing.LockType == VimoLockType.RV) gameGlobalData.m_styleRvUseCount++;
        }
        // New clothes come with the wardrobe's own skin colour and flag.
        shapingRoleData.SetDressColor(Girl, gameGlobalData.curRoleInfos.skincolor);
        shapingRoleData.SetCountryFlag(Girl);
        MarkWorn();

        ResetCameraAndCharaceter(tab.Seen, Turning);
        if (Girl.Animation.CurrAnimData?.AnimName != tab.Pose.AnimName) Girl.Animation.Play(tab.Pose);
        if (scored.Add(id)) generateStarSingal.Dispatch(3, Worth(thing));
        GameCenterData.Instance.SetFashionDesignerAchievements(id);
    }

    /// Who has been here before gets less for what is free.
    int Worth(ShelfThing thing) => thing.LockType == VimoLockType.Non && recordStateModel.GetInt(nameof(VimoSceneID.Dressup)) > 0 ? 25 : 35;
}
