namespace Game;

/// <summary>She has reached a better gym level: what it opens, and what else brings points.</summary>
public sealed class GameLevelUpPopup : CommonGenericPopup
{
    public const string Path = "update/GameLevelUpPopup";

    public int Level;

    /// <summary>Seconds for which she can read before the way on comes: a finger that taps on would close the card.</summary>
    const float ToBeRead = 2.5f;

    Image background = null!, badge = null!;
    Text cheer = null!, news = null!;
    SceneObject ok = null!;

    [Inject] GameGlobalData globalData { get; set; } = null!;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<GameLevelUpPopup>("GameLevelUp", popup =>
        new SceneObject("Card").With<Rectangle>(part => part.Size = new(584, 420)).Add(
            Kit.Picture("bg_beginner", more: image => image.Touchable = true).Is(out popup.background),
            Kit.Ribbon("txt_cool", Hue.Pink).At(0, 206),
            Kit.Picture("level_00").At(0, 54).Is(out popup.badge),
            Kit.Label("", Hue.Violet, 38, 500, 50).At(0, -84).Is(out popup.cheer),
            Kit.Label("", Hue.Violet, 30, 500, 42).At(0, -134).Is(out popup.news),
            Kit.GoButton("txt_ok", VimoUIButtonID.Popup_Close, sign: "check").Calls().At(0, -212).Is(out popup.ok)));

    protected override void Init()
    {
        if (!globalData.FirstTimeFlowFinished) GameFlurry.DeltaDNA_TutorialStepCompleted("Rank_congrtulations_open_first", 23, isOptional: true);
        var level = GameGYMLevelData.Level(Level);
        background.Sprite = Resources.Load<Sprite>(level.Background);
        badge.Sprite = Resources.Load<Sprite>(GameLocalization.Get(level.Badge));
        cheer.Content = GameLocalization.Get(level.Cheer);
        news.Content = GameLocalization.Get($"txt_rank_unlockgym_{Level + 1:000}");
        ok.Active = false;
    }

    protected override void OnShowFinished() => Tweens.Wait(Object, ToBeRead, () =>
    {
        ok.Active = true;
        ok.PopUp(0.3f);
    });

    protected override bool OnBackButtonPress() => !ok.Active || base.OnBackButtonPress();
}
