/*
 * Lets the player mark a country in a long list and records it when she confirms. Init shows the
 * girl, fills the list and marks a first line; each tap then goes from the row's button through
 * its CountryLine to OnButtonClick and Select. Select changes just the pending choice and what is
 * seen, and Keep writes that choice to the record and tells the leaderboards. The first time
 * differs from later ones: the country is guessed beforehand, there is no cross, and closing keeps
 * whatever is marked.
 */
namespace Game;

/// <summary>For which country does she compete? She waves the flag that is chosen; the likely one is in her hand already.</summary>
public sealed class SelectCountryPopup : VimoGenericPopupBase
{
    const float Wide = 560, High = 560, RowHeight = 85;

    /// <summary>How far she stands left of the middle, as a part of the width. On very wide screens she doesn't go farther from the list.</summary>
    const float Aside = 0.24f, WidestStage = 1365;

    public SceneObject everything = null!, ok = null!, close = null!, m_EndPos = null!, below = null!, choicePlace = null!;
    public HerPicture her = null!;
    public GirlWorld world = null!;
    public Image panel = null!;
    public LongList list = null!;
    public Text m_NameText = null!, m_FansText = null!, countryText = null!;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    /// <summary>Called as soon as the popup covers all that was there before.</summary>
    public Action? Covers;

    FlagInHand flag = null!;
    /// <summary>
    /// The size version that was last laid out. Setting it to -1 makes OnLateUpdate place
    /// everything again.
    /// </summary>
    int seen = -1;

    /// <summary>How much of the picture's width she still has to go from the left.</summary>
    float comes = 0.5f;

    /// <summary>
    /// The marked line, null until InitButtons has run. Select changes it together with the pending
    /// name and icon, so the three agree.
    /// </summary>
    CountryLine? lastButton;

    static CountryJsonData Countries => CountryJsonData.Instance;

    // The pending choice.
    string tempCountry = "USA", tempCountryIcon = "Flags/us";

    [Template(nameof(SelectCountryPopup))]
    static SceneObject Template() => new SceneObject(nameof(SelectCountryPopup)).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<SelectCountryPopup>(popup =>
    {
        var ribbon = Kit.Ribbon("txt_choose_country", Hue.Violet, wide: true).At(-14, High / 2 + 2);
        // Scales the ribbon to a width of 560 - 90 = 470, whatever width it was built with.
        ribbon.LocalScale = new((Wide - 90) / ribbon.Rectangle!.Width);
        popup.m_PopupKey = nameof(SelectCountryPopup);
        popup.m_ScaleParent = new SceneObject("Choice",
            Kit.Panel(Hue.Pink, Wide, High).At(0, 24).Is(out popup.panel).Add(
                Kit.LongList(Wide - 40, 480).At(0, -20).With<Group>().Is(out popup.list),
                ribbon,
                Kit.RoundButton("close", VimoUIButtonID.Popup_Close).At(Wide / 2 - 4, High / 2 - 16).Is(out popup.close)),
            Kit.GoButton("txt_done", "SelectOk", ButtonSize.Large, 290, "check").Calls().At(116, -322).Is(out popup.ok),
            Kit.Purse("UI/fans", "", 210).Bounces().At(-160, -322).Is(out popup.m_FansText));

        // Starts fully transparent; Init fades it in and CloseBtnClick fades it out. The choice
        // hangs in its own corner, so that it can fly off by itself.
        popup.Object.Add(new SceneObject("Everything",
            GirlWorld.Build().Is(out popup.world),
            HerPicture.Build(1365, Canvas.UsualHeight, picture => (picture.Shown, picture.Middle) = (1.7f, 1.17f)).Is(out popup.her),
            new SceneObject("Below",
                Kit.Label("", Hue.Violet, 52, 270, 76).At(0, 76).Is(out popup.countryText),
                Kit.Label("", Hue.Violet, 38, 300, 56).At(0, 132).Is(out popup.m_NameText)).With<Rectangle>().Is(out popup.below),
            new SceneObject("Chest").With<Rectangle>().Is(out popup.m_EndPos),
            Kit.Corner(1, 0.5f, popup.m_ScaleParent.At(-Wide / 2 - 56, 18)).Is(out popup.choicePlace)).With<Rectangle>(part => part.Fill()).With<Group>(group => group.Alpha = 0).Is(out popup.everything));
        popup.her.Object.Rectangle!.Fill();
    });

    // ------------------------------------------------------------------ coming

    protected override void Init()
    {
        var role = gameGlobalData.GetRoleId;
        world.Girl = role;
        panel.Sprite = Resources.Load<Sprite>($"UI/panel_{GirlWorld.ColorsOf(role).Panel.ToString().ToLowerInvariant()}");
        // At first she has neither a name nor a fan, and a cross would seem to lead back to the other girls.
        if (recordStateModel.FirstChooseCountry)
        {
            m_NameText.Object.Active = m_FansText.Object.Parent!.Active = close.Active = false;
            // With the fans hidden, the button moves from 116 to the middle.
            ok.SetLocal_X(0);
        }
        m_NameText.Content = gameGlobalData.HerName;
        m_FansText.Content = Kit.Amount(recordStateModel.CharacterFans);

        // On its way up her arm would carry the flag past her face.
        her.Girl.Animation.m_CrossEnable = false;
        her.Girl.Animation.m_AniData = new Waving();
        her.Girl.Animation.SwitchAnimation();
        // She comes in over half a second. Resetting `seen` at each step is what lets OnLateUpdate
        // use the new `comes`, since the popup's size doesn't change meanwhile.
        Tweens.Value(her.Object, 0.5f, 0, 0.5f, way => (comes, seen) = (way, -1)).With(Ease.OutBack);
        // This goes before the next two calls: it sets the icon that the flag is given and the
        // line that the list scrolls to.
        InitButtons();
        flag = FlagInHand.Give(her.Girl, tempCountryIcon);
        ScrollAnim();
        everything.Get<Group>()!.FadeTo(1, 0.25f).InRealTime().Then(() => Covers?.Invoke());
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // The layout is worked out again just when the size has changed or `seen` was reset.
        if (seen == Object.Rectangle!.SizeVersion) return;
        seen = Object.Rectangle.SizeVersion;
        var width = Object.Rectangle.Width;
        // Up to a width of 1365 `stage` is 1: she stands at 0.26 of the width and the list hangs
        // from the right edge. At 2730 it is 0.5, which gives 0.38 for her and 0.75 for the list,
        // so the distance between them in pixels stays the same.
        var stage = Math.Min(1, WidestStage / width);
        var place = 0.5f - Aside * stage;
        (her.Aside, world.HerPlace) = (place - 0.5f - comes, place + comes * Aside * 2);
        below.Rectangle!.PinTo(place, 0);
        m_EndPos.Rectangle!.PinTo(place, 0.44f);
        choicePlace.Rectangle!.PinTo(0.5f + stage / 2, 0.5f);
    }

    void InitButtons()
    {
        // The guess goes into the record before the player has agreed to it, so that the next
        // lines find it like an earlier choice. The name follows in Keep.
        if (recordStateModel.FirstChooseCountry) recordStateModel.CountryIconName = "Flags/" + GameCountryTool.Instance.GetCountrySimpleName();
        list.Lines.AddRange(Countries.InOrder().Select(i => new CountryLine(Countries.GetCountryName(i), Countries.GetCountryIcon(i), OnButtonClick)));
        // A recorded country without a line in the list falls back to the first pending icon,
        // "Flags/us", which therefore has to be in the list's order.
        Select(LineOf(recordStateModel.CountryIconName) ?? LineOf(tempCountryIcon)!);
        TellWhileNew("FirstTimeFlow_3_Country_PopUp_Open", "Default_Country");
    }

    CountryLine? LineOf(string icon) => list.Lines.OfType<CountryLine>().FirstOrDefault(line => line.Icon == icon);

    /// <summary>From the beginning of the list to her country. Whoever has tapped his girl twice means none of those that pass.</summary>
    void ScrollAnim()
    {
        var fingers = list.Get<Group>()!;
        fingers.TakesTouches = false;
        // Arranged once at its beginning, so that the second call has somewhere to scroll from.
        // Touches come back when that scroll ends.
        list.Arrange();
        list.Arrange(1, follow: lastButton).Then(() => fingers.TakesTouches = true);
    }

    // ------------------------------------------------------------------ choosing

    void OnButtonClick(CountryLine line)
    {
        // On its way out the list can still be touched.
        if (line == lastButton || Leaving) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        // Select has to come before the flag and the event, as both read the pending choice that
        // it sets.
        Select(line);
        list.ShowWhole(line);
        flag.Show(tempCountryIcon);
        TellWhileNew("FirstTimeFlow_3a_Country_Clicked", "Country");
    }

    /// <summary>
    /// Unmarks the line before and marks this one; the first time there is none before. The flag in
    /// her hand is left to the callers, because it doesn't exist yet when InitButtons calls this.
    /// </summary>
    void Select(CountryLine line)
    {
        var before = lastButton;
        lastButton = line;
        tempCountry = line.Name;
        tempCountryIcon = line.Icon;
        foreach (var changed in (CountryLine?[])[before, line]) changed?.SetSelect(changed == line);
        countryText.Content = CountryJsonData.Spoken(line.Icon);
        ShapingRoleData.SetCountryFlag(her.Girl, line.Icon);
        countryText.Object.GrowFrom(0.7f, 0.25f).With(Ease.OutBack);
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key != "SelectOk") return;
        // Read before Keep overwrites them: the leaderboards need the country she leaves as well
        // as the new one. A first choice, or the same country again, isn't a change.
        var leftName = recordStateModel.CountryName;
        var leftIcon = recordStateModel.CountryIconName;
        if (!recordStateModel.FirstChooseCountry && leftIcon != tempCountryIcon) leaderboards.ChangeCountry(tempCountryIcon, leftName, leftIcon);
        Keep();
        TellWhileNew("FirstTimeFlow_4_Country_Selected", "Country");
        Joy.At(m_EndPos, JoyStep.PieceDone);
        CloseBtnClick();
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // Reports the country that is marked, though closing this way records nothing once the
        // first choice has been made.
        if (id == VimoUIButtonID.Popup_Close) TellWhileNew("FirstTimeFlow_4a_Country_Selection_Close", "Country");
        base.OnButtonClickWithButtonId(id);
    }

    /// <summary>
    /// Writes name and icon as a pair, and tells the leaderboards after the record holds both.
    /// </summary>
    void Keep()
    {
        recordStateModel.CountryName = tempCountry;
        recordStateModel.CountryIconName = tempCountryIcon;
        leaderboards.OnCountryChosen();
    }

    void TellWhileNew(string what, string parameter)
    {
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent(what, parameter, tempCountry);
    }

    // ------------------------------------------------------------------ going

    /// <summary>Closes the popup, while its list flies to her.</summary>
    public override void CloseBtnClick()
    {
        // A second call while it is leaving doesn't start the flight again. The fade waits for 0.6
        // of the time and takes the other 0.4, so it ends together with the flight.
        if (!Leaving)
        {
            m_ScaleParent.MoveToWorld(m_EndPos.Position, mNormalAniTime).With(Ease.InOutSine).InRealTime();
            everything.Get<Group>()!.FadeTo(0, mNormalAniTime * 0.4f).After(mNormalAniTime * 0.6f).InRealTime();
        }
        base.CloseBtnClick();
    }

    /// <summary>Whoever leaves it by the back key the first time keeps the country that is marked.</summary>
    public override void ClosePopup()
    {
        if (recordStateModel.FirstChooseCountry)
        {
            // After the done button this writes the same choice once more. The mark of the first
            // time is cleared here and not there, so both ways out end it.
            Keep();
            recordStateModel.FirstChooseCountry = false;
        }
        base.ClosePopup();
    }

    /// <summary>Lets her wave the flag all the time.</summary>
    sealed class Waving : ISceneAnimationData
    {
        public VXAnimationData GetNextAnimData() => new("flag_wave", wrapMode: WrapMode.Loop);
    }

    // ------------------------------------------------------------------ the list

    sealed class CountryLine(string name, string icon, Action<CountryLine> onClick) : ListLine("SelectCountryItem", RowHeight)
    {
        public string Name => name;
        public string Icon => icon;
        public Action<CountryLine> OnClick => onClick;
        /// <summary>
        /// Kept in the line and not in its view, so that Fill can give the right background to
        /// whichever view it gets.
        /// </summary>
        bool isSelect;

        public void SetSelect(bool select)
        {
            isSelect = select;
            Refresh();
        }

        protected internal override void Fill(SceneObject view) => view.Get<SelectCountryItemButton>()!.Init(this, isSelect);
    }

    /// <summary>
    /// The view of one line. The name in its template is the one that CountryLine passes to
    /// ListLine.
    /// </summary>
    sealed class SelectCountryItemButton : VimoUINormalButton
    {
        public Image m_BgImage = null!, m_FlagImage = null!;
        public Text m_CountryText = null!;

        CountryLine line = null!;

        [Template("SelectCountryItem")]
        static SceneObject Template() => Kit.Picture("bg_setect_line_normal", Wide - 80, RowHeight - 9, 16, image => image.Touchable = true).With<SelectCountryItemButton>(button =>
        {
            // The row is 560 - 80 = 480 wide and placed from its middle, so the flag's x of 70 -
            // 240 = -170 is 70 from the left edge.
            button.Object.Is(out button.m_BgImage).Add(
                Kit.Flag(90, out button.m_FlagImage).At(70 - (Wide - 80) / 2, 0),
                Kit.Words("", 34, 340, 60, words => words.Align = new(0, 0.5f)).At(62, 0).Is(out button.m_CountryText));
            button.pressScale = 1.04f;
            // The list tells when another country has been chosen.
            button.clickAudio = VimoAudioID.None;
        });

        /// <summary>
        /// Sets all that depends on the line, so nothing of a line shown before remains.
        /// </summary>
        public void Init(CountryLine shown, bool select)
        {
            line = shown;
            // Takes what follows the slash: "Flags/us" becomes "us".
            Object.Name = line.Icon[(line.Icon.IndexOf('/') + 1)..];
            m_CountryText.Content = CountryJsonData.Spoken(line.Icon);
            m_FlagImage.Sprite = Resources.Load<Sprite>(line.Icon);
            m_BgImage.Sprite = Resources.Load<Sprite>(select ? "bg_setect_line_focus" : "bg_setect_line_normal");
        }

        protected override void OnClick()
        {
            base.OnClick();
            // The popup decides whether the tap counts, so the marked line stays silent when
            // tapped again.
            line.OnClick(line);
        }
    }
}
