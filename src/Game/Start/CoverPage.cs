using Quorvel;

namespace Game;

/// The title: the girl on her stage, and one large button.
public sealed class CoverPage : GameGenericSceneBase
{
    [Inject] RequestOpenSettingsSignal openSettings { get; set; } = null!;

    [Scene("CoverPage")]
    static IEnumerable<SceneObject> Scene() =>
    [
        // So far away that she stands on the painted stage and is as tall as it wants her.
        new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = new(0, 0.87f, 7), LocalAngles = new(0, 180, 0) }.With<Camera>(camera => camera.FieldOfView = 21.6f),
        new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>("Title/cover")),
        Kit.Screen(
            Kit.Corner(0.5f, 1, Kit.Picture("Title/logo", more: image => image.Rectangle.Size *= 0.66f).At(0, -128)),
            Kit.Corner(0.5f, 0, Kit.GoButton("txt_play", "tomap", ButtonSize.Large, 320, "play").Calls().At(0, 76)),
            Kit.Corner(1, 1, Kit.RoundButton("settings", "Settings").At(-65, -70)))
            .With<CoverPage>(),
    ];

    /// Only a picture of her: nobody has been chosen yet when the game is started for the first time.
    protected override void initCharacter()
    {
        var id = gameGlobalData.GetRoleId;
        if (roleControl.CreateTempRole(id.ToString(), "CoverGirl", null, recordDress: false) is not { } girl) return;
        if (roleControl.DressStateModel.GetRoleDressItems(VimoRoleControl.GetRoleKey(id.ToString(), id.ToString())) is { Count: > 0 } worn) girl.Dress.AddDressItem(worn);
        shaping.SetRoleData(girl, gameGlobalData.roleInfosOrBasic(id));
        girl.Animation.SetAnimatorController("dressup_animator");
        girl.Animation.m_AniData = new Waiting();
        girl.Animation.CrossEnable = true;
        girl.Animation.SoundEnable = false;
        girl.Animation.SwitchAnimation();
    }

    protected override void PlayBgMusic() => VimoAudio.PlayBgMusic("bgm/title");

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "tomap") VimoMainController.EnterScene(gameGlobalData.HasChosen ? VimoSceneID.Map : VimoSceneID.Intro);
        if (name == "Settings") openSettings.Dispatch();
    }

    /// She stands, and now and then shows off a little.
    sealed class Waiting : ISceneAnimationData
    {
        int shown;
        public VXAnimationData GetNextAnimData() => new(++shown % 2 == 1 ? "com_standby" : $"du_pose0{shown / 2 % 3 + 1}");
    }
}
