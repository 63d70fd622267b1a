/*
 * Shows her name, place, fans, flag and skill levels on a card, and leads on to where name,
 * country and looks are changed. The static template builds the tree and fills the public fields;
 * Init then writes the current values from the injected models into them. While the card is open,
 * a signal brings a new name, and the closing of the country popup a new flag. ShowPopup and
 * CloseBtnClick move m_ScaleParent between its resting place and m_Origin.
 */
using System.Globalization;

namespace Game;

/// <summary>Her card: she herself before her flag, her place and her fans, and what she can. What can be changed has a button on it.</summary>
public sealed class ProfilePopup : CommonGenericPopup
{
    /// <summary>
    /// Left and Right are the middles of the two columns, measured from the middle of the card. A
    /// skill row 470 wide at 208 reaches from -27 to 443, just inside the half width of 480.
    /// </summary>
    const float Wide = 960, High = 610, m_AnimDuration = 0.8f, Left = -268, Right = 208;

    public SceneObject m_Origin = null!;
    public Text m_NameText = null!, m_RankText = null!, m_FansText = null!;
    public Image RankIconImage = null!, m_FlagIcon = null!;
    public HerPicture her = null!;
    /// <summary>
    /// Bars and levels share the index of skills, so a new entry there gets its row, bar and text
    /// without further changes.
    /// </summary>
    public readonly ProgressBar[] bars = new ProgressBar[skills.Length];
    public readonly Text[] levels = new Text[skills.Length];
    public VimoUITweenScaleButton[] m_AllEditorButtons = [];

    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] VimoGlobalRecordModel GlobalRecordModel { get; set; } = null!;
    [Inject] ShapingNameChangeSignal shapingNameChangeSignal { get; set; } = null!;
    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] ShapingRoleData shaping { get; set; } = null!;
    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    /// <summary>
    /// World position at which the card rests; ShowPopup reads it before it moves the card away.
    /// </summary>
    Vector3 recordPos;

    /// <summary>
    /// The order of the rows from top to bottom, which isn't that of SkillTrack: Dance is row 0
    /// here. Index bars and levels by the place in this table, not by the track's number.
    /// </summary>
    static readonly (SkillTrack Track, string Toy, Hue Hue)[] skills =
    [
        (SkillTrack.Dance,   "UI/score_dance",   Hue.Green),
        (SkillTrack.Fitness, "UI/score_fitness", Hue.Sky),
        (SkillTrack.Style,   "UI/score_style",   Hue.Pink),
    ];

    // ------------------------------------------------------------------ how it looks

    [Template(nameof(ProfilePopup))]
    static SceneObject Template() => Kit.Popup<ProfilePopup>(nameof(ProfilePopup), Kit.Panel(Hue.Sky, Wide, High), popup =>
    {
        var card = Kit.Picture("UI/row", 356, 246, 16).Add(Kit.Flag(330, out popup.m_FlagIcon)).Bounces().At(Left, 90);
        card.LocalAngles = new(0, 0, 2.5f);
        popup.m_ScaleParent.Add(
            card,
            HerPicture.Build(400, 440, picture => (picture.Shown, picture.Middle) = (1.52f, 0.70f)).At(Left, 20).Is(out popup.her),
            Kit.Picture("UI/button_gold_large", 340, 92, 28).Add(Kit.Label("", Hue.Gold, 58, 180, 76).At(0, 2)).Bounces().At(Left, -236).Is(out popup.m_RankText),
            Kit.Icon("segment_00", 104).At(Left - 168, -226).Is(out popup.RankIconImage),
            Kit.Picture("UI/ribbon_pink_wide").Add(Kit.Label("", Hue.Pink, 48, 400, 70).At(0, 3)).At(0, High / 2 + 2).Is(out popup.m_NameText),
            Kit.Purse("UI/fans", "", 300).Bounces().At(Right, 204).Is(out popup.m_FansText));
        // Rows are 120 high and 136 apart, which leaves gaps of 16: their middles lie at 64, -72
        // and -208.
        for (var i = 0; i < skills.Length; i++)
        {
            var (_, toy, hue) = skills[i];
            popup.m_ScaleParent.Add(Kit.Picture("UI/row", 470, 120, 16).Add(
                Kit.Icon(toy, 138).At(-166, 0),
                Kit.Label("", hue, 42, 280, 54, level => level.Align = new(0, 0.5f)).At(56, 26).Is(out popup.levels[i]),
                Kit.Bar(280, hue).At(56, -22).Is(out popup.bars[i])).Bounces().At(Right, 64 - 136 * i));
        }
        popup.m_ScaleParent.Add(
            Kit.RoundButton<VimoUITweenScaleButton>("edit",    "ChangeName").At(262, High / 2 + 4),
            Kit.RoundButton<VimoUITweenScaleButton>("country", "ChangeCountry").At(Left + 180, -20),
            Kit.RoundButton<VimoUITweenScaleButton>("profile", "EnterShaping").At(Left + 180, -226));
        // Gathered before the achievement and close buttons are added, so those two stay out of
        // the common pulse.
        popup.m_AllEditorButtons = [.. popup.m_ScaleParent.GetAll<VimoUITweenScaleButton>()];
        popup.m_ScaleParent.With<GameCenter>(center => center.Object.Add(
            Kit.RoundButton("violet", "Profile_Achievement").Add(Kit.Icon("UI/star", 54).At(0, 3)).At(Right + 204, 204).Is(out center.GameCenterGP),
            Kit.RoundButton("close", VimoUIButtonID.Popup_Close).Calls(hops: false).At(Wide / 2 - 16, High / 2 - 16)));
        // Hangs on the popup itself and not on m_ScaleParent, or it would travel with the card
        // that flies to it.
        popup.Object.Add(new SceneObject("Origin").With<Rectangle>(part => part.PinTo(0, 1)).At(84, -84).Is(out popup.m_Origin));
    });

    // ------------------------------------------------------------------ what it says

    protected override void AddListeners()
    {
        base.AddListeners();
        shapingNameChangeSignal.AddListener(ChangeName);
        popupClosedSignal.AddListener(OnPopupClose);
        PopupEntryEvent();
    }

    void PopupEntryEvent()
    {
        VimoFlurry.LogEvent("Profile_entry_unlocked", new() { ["Game_Duration"] = GlobalRecordModel.GameDuration, ["Session_Number"] = GlobalRecordModel.SessionNumber });
        // Ended under the same name in RemoveListeners; both have to change together.
        VimoFlurry.TimeStart("Profile_duration_unlocked");
    }

    protected override void RemoveListeners()
    {
        VimoFlurry.TimeEnd("Profile_duration_unlocked");
        base.RemoveListeners();
    }

    protected override void Init()
    {
        ChangeName(globalData.HerName);
        m_RankText.Content = leaderboards.GymnastPlace.ToString(CultureInfo.InvariantCulture);
        m_FansText.Content = Kit.Amount(recordStateModel.CharacterFans);
        // Two digits, as the files are named: segment 3 loads "segment_03". Until then the
        // template's "segment_00" is there.
        RankIconImage.Sprite = Resources.Load<Sprite>($"segment_{globalData.CurGYMSegment:D2}");
        ShowFlag();
        InitSkillStatus();
    }

    void InitSkillStatus()
    {
        for (var i = 0; i < skills.Length; i++)
        {
            var (level, progress) = Skills.Of(recordStateModel, skills[i].Track);
            bars[i].Value = progress;
            levels[i].Content = GameLocalization.Format("txt_level", level);
        }
    }

    void ChangeName(string name) => m_NameText.Content = name;
    void ShowFlag() => m_FlagIcon.Sprite = Resources.Load<Sprite>(recordStateModel.CountryIconName);

    /// <summary>The flag on her clothes changes with the one behind her.</summary>
    void OnPopupClose(string key)
    {
        // Every closed popup is reported here, the name popup too. The key must equal the name
        // under which the country popup is opened below.
        if (key != nameof(SelectCountryPopup)) return;
        ShowFlag();
        // Two figures may wear the flag, the current role and the one in the picture; either can
        // be missing.
        foreach (var role in (VimoRoleEntity?[])[roleControl.CurRole, her.Girl])
            if (role != null) shaping.SetCountryFlag(role);
    }

    // ------------------------------------------------------------------ coming and going

    /// <summary>The card comes out of her portrait and goes back into it.</summary>
    public override void ShowPopup()
    {
        // Has to come before the card is put on m_Origin, or it would fly from there to the same
        // place and never arrive in the middle.
        recordPos = m_ScaleParent.Position;
        // Set ahead of the base call, so that what the base times by it lasts as long as the
        // flight.
        mNormalAniTime = m_AnimDuration;
        m_ScaleParent.Position = m_Origin.Position;
        m_ScaleParent.MoveToWorld(recordPos, m_AnimDuration).With(Ease.InOutSine).InRealTime();
        base.ShowPopup();
    }

    public override void CloseBtnClick()
    {
        // Pressed again while the card is leaving, it starts no second flight; the base hears of
        // the press either way.
        if (!Leaving) m_ScaleParent.MoveToWorld(m_Origin.Position, m_AnimDuration).With(Ease.InOutSine).InRealTime();
        base.CloseBtnClick();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Runs anew each time the popup is enabled, not only the first time.
        StartRoutine(SyncScaleButton());
    }

    /// <summary>Lets all buttons pulse in step.</summary>
    IEnumerator SyncScaleButton()
    {
        yield return Wait.RealSeconds(0.2f);
        // All are stopped before the first is started, with no wait between the loops: so they
        // begin in the same frame and stay in step.
        foreach (var button in m_AllEditorButtons) button.StopTweenScale();
        foreach (var button in m_AllEditorButtons) button.PlayTweenScale();
    }

    // ------------------------------------------------------------------ buttons

    protected override void OnButtonClickWithButtonName(string key)
    {
        // The names are those given to the buttons in the template. Any other, such as
        // "Profile_Achievement", ends here without being logged.
        if (key is not ("EnterShaping" or "ChangeName" or "ChangeCountry")) return;
        GameFlurry.DeltaDNA_UIInteraction("Profile_" + key, UIType.Button);
        if (key == "ChangeName") VimoMainController.ShowPopup("popups/ShapingNamePopup", IModalMaskType.NonMasked);
        else if (key == "ChangeCountry") VimoMainController.ShowPopup(nameof(SelectCountryPopup), IModalMaskType.NonMasked, isStacking: true);
        else
        {
            // The scene is asked for first, then the card goes back the same way as with the close
            // button, flight included.
            VimoMainController.EnterScene(VimoSceneID.Shaping);
            CloseBtnClick();
        }
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // Only the log is special to the close button; the base gets every id and does the
        // closing.
        if (id == VimoUIButtonID.Popup_Close) GameFlurry.DeltaDNA_UIInteraction("Profile_Close", UIType.CloseButton);
        base.OnButtonClickWithButtonId(id);
    }
}
