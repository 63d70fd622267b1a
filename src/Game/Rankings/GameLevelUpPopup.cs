namespace Game;

/// <summary>She has reached a better gym level: what it opens, and what else brings points.</summary>
public sealed class GameLevelUpPopup : CommonGenericPopup
{
    public const string Path = "update/GameLevelUpPopup";

    public int Level;

    /// <summary>Seconds for which she can read before the way on comes: a finger that taps on would close the card.</summary>
    const float ToBeRead = 2.5f;

    Image background = null!, badge = null!, prize = null!;
    Text news = null!, tip = null!;
    SceneObject ok = null!;

    [Inject] GameGlobalData globalData { get; set; } = null!;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<GameLevelUpPopup>("GameLevelUp", popup =>
        // As high as it is with its ribbon and its button: below that a hand finds room, and needn't come down over the words.
        new SceneObject("Card").With<Rectangle>(part => part.Size = new(584, 500)).Add(
            Kit.Picture("bg_beginner", more: image => image.Touchable = true).Is(out popup.background),
            Kit.Ribbon("txt_cool", Hue.Pink).At(0, 206),
            Kit.Icon("level_00", 164).At(-126, 50).Is(out popup.badge),
            Kit.Icon("UI/trophy_gold", 196).At(92, 50).Is(out popup.prize).Add(Kit.Icon("ico_up", 84).At(86, 54)),
            Kit.Label("", Hue.Violet, 36, 500, 50).At(0, -84).Is(out popup.news),
            Kit.Label("", Hue.Violet, 26, 500, 36).At(0, -130).Is(out popup.tip),
            Kit.GoButton("txt_ok", VimoUIButtonID.Popup_Close, sign: "check").Calls().At(0, -212).Is(out popup.ok)));

    protected override void Init()
    {
        if (!globalData.FirstTimeFlowFinished) GameFlurry.DeltaDNA_TutorialStepCompleted("Rank_congrtulations_open_first", 23, isOptional: true);
        var level = GameGYMLevelData.Level(Level);
        background.Sprite = Resources.Load<Sprite>(level.Background);
        badge.Sprite = Resources.Load<Sprite>(GameLocalization.Get(level.Badge));
        prize.KeepsAspect = true;
        if (LongerRoutine is { } apparatus) prize.Sprite = Resources.Load<Sprite>(apparatus.Moves[0].m_IconPath);
        tip.Content = GameLocalization.Get(level.Cheer);
        news.Content = GameLocalization.Get($"txt_rank_unlockgym_{Level + 1:000}");
        ok.Active = false;
    }

    /// <summary>Where her routines have one move more from this level on.</summary>
    Apparatus? LongerRoutine => Apparatus.All.FirstOrDefault(one => one.Places(Level) > one.Places(Level - 1));

    protected override void OnShowFinished() => Stage.After(ToBeRead, this, () =>
    {
        ok.Active = true;
        ok.PopUp(0.3f);
    });

    protected override bool OnBackButtonPress() => !ok.Active || base.OnBackButtonPress();
}
