/*
 * Extends the framework's start module with what this game needs. The steps for signals, data,
 * objects and sub-modules let the base do its part first and then add the game's own; the scene
 * table is filled from Room.All alone. GameAudioData, bound here as the audio data, maps sound ids
 * to asset paths.
 */
namespace Game;

/// <summary>Everything that the game brings to the framework: its scenes, its sounds, what it knows about itself.</summary>
public sealed class GameStartModule : VimoStartModule
{
    [Template(nameof(GameStartModule))]
    static SceneObject Template() => new SceneObject(nameof(GameStartModule)).With<GameStartModule>();

    protected override void InitSignals()
    {
        base.InitSignals();
        BindCommand<SaveImageSignal, SaveImageCommand>();
        BindCommand<RequestGeneralLocalNotificationSignal, GameXKRNotificationCommand>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<IVimoAudioData>().To<GameAudioData>();
        Bind<RoleAnimAudioData>();
        // One binding under three keys: whoever asks for VimoGlobalData or IHerSkin is served by
        // GameGlobalData, too.
        Bind<GameGlobalData>().And<VimoGlobalData>().And<IHerSkin>();
        Bind<ShapingRoleData>();
        Bind<IVimoMakeupData>().To<GameMakeupFaceData>();
        StuffBind<GameRoleStateModel>();
        StuffBind<GameRecordStateModel>();
        StuffBind<NailStateModel>();
        StuffBind<GameVideoRecordModel>();
        Bind<Rivals>();
        StuffBind<GameCenterRecordModel>();
        BindValue(Object.GetOrAdd<GameFingerGestureControl>());
        Bind<IDeviceAuthorization>().To<PlexoAuthorizationBinding>();
        BindValue(Object.GetOrAdd<VimoPluginManager>());
        // Added but not bound: the title scene reaches it through static members such as
        // IsRemoteReady.
        Object.GetOrAdd<RemoteConfigHelper>();
        QVPCore.Kit = new CardPublisher();
        // The publisher's screens open as popups of the main controller, which is looked up only
        // when a screen is opened.
        QVPScreens.Open = screen => VimoMainController.ShowPopup(screen);
        new SceneObject(nameof(ConsentData)).With<ConsentData>().Enter();
        QVPPrivacySettings.OnRemoteConsentModeReady();
    }

    /// <summary>Story dialogs and announcements outlive every scene.</summary>
    protected override void InitObjects()
    {
        base.InitObjects();
        // An instance that already exists is bound again instead of making a second one. A new one
        // hangs below this module's object and so shares its lifetime.
        BindValue(VimoStoryDialogManager.Instance ?? VimoLoad.Instantiate<VimoStoryDialogManager>(nameof(VimoStoryDialogManager), Object)!);
        BindValue(VimoLoad.Instantiate<ContestEventTipsControl>("EventTips", Object, VimoLoad.TransStayOption.Local)!);
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<VimoAssetModule>();
        BindSubModule<GameXKRModule>();
        Rivals.Instance.Meet();
        BindSubModule<ProgressModule>();
        Object.GetOrAdd<AchievementNotes>();
        BindSubModule<RankingsModule>();
        BindSubModule<FriendsModule>();
        BindSubModule<GameMusicModule>();
    }

    /// <summary>Fills the table of scenes. The title comes first.</summary>
    protected override void InitSceneModuleDatas()
    {
        // A new scene needs a Room of its own, like About in GameCoverSceneManage, and no line
        // here.
        foreach (var room in Room.All) AddSceneModuleData(new(room.Id, room.Scene, room.Module, waitInit: room.GetsReady));
    }
}

/// <summary>The table of the game's sounds and tunes.</summary>
public sealed class GameAudioData : VimoAudioBaseData
{
    protected override void InitAudioDatas()
    {
        AddAudioData(VimoAudioID.Button_Normal, "sound_effect/generic_tap");
        AddAudioData(VimoAudioID.Button_Click_01, "sound_effect/generic_tap");
        // Counts on consecutive ids: i = 2 gives Button_Click_01 + 1 with button_click_02, and i =
        // 21 gives Button_Click_01 + 20 with button_click_21. A member put in between would shift
        // the sounds after it. The first click is left out because it shares the generic tap
        // above.
        for (var i = 2; i <= 21; i++) AddAudioData(VimoAudioID.Button_Click_01 + i - 1, $"sound_effect/button_click_{i:00}");
        // Same rule: i = 1 is Bgm_Dance01 itself with dance_01, i = 5 is four ids further with
        // dance_05.
        for (var i = 1; i <= 5; i++) AddAudioData(VimoAudioID.Bgm_Dance01 + i - 1, $"bgm/dance_{i:00}");
        AddAudioData(VimoAudioID.Bgm_Activities, "bgm/activities");
        AddAudioData(VimoAudioID.Bgm_Map, "bgm/map");
        AddAudioData(VimoAudioID.Nail_01, "sound_effect/nail_01");
        AddAudioData(VimoAudioID.Nail_02, "sound_effect/nail_02");
        AddAudioData(VimoAudioID.Update_711, "sound_effect/7.11");
        AddAudioData(VimoAudioID.Update_117, "sound_effect/1.17");
        AddAudioData(VimoAudioID.Update_115, "sound_effect/1.15");
    }
}
