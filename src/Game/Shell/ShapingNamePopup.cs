namespace Game;

/// <summary>Tells that she has a new name.</summary>
public sealed class ShapingNameChangeSignal : Signal<string>;

/// <summary>What's your name? The girl's own stands there, so that who can't write has one, too. Without a name there is nothing to save.</summary>
public sealed class ShapingNamePopup : CommonGenericPopup
{
    public InputField m_InputField = null!;

    /// <summary>Lies over the button that saves.</summary>
    public SceneObject disableSaveBtn = null!;

    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] ShapingNameChangeSignal nameChanged { get; set; } = null!;

    [Template("popups/ShapingNamePopup")]
    static SceneObject Template() => Kit.Popup<ShapingNamePopup>("ShapingNamePopup", "txt_name_title", Hue.Violet, 660, 330, more: popup => popup.m_ScaleParent.Holding(
        Kit.Field("txt_name_hint", 380).At(0, 30).Is(out popup.m_InputField),
        Kit.GoButton("txt_done", VimoUIButtonID.Popup_Save, sign: "check").Calls().At(0, -76),
        Kit.NotYet("txt_done", popup.m_InputField.Object).At(0, -76).Is(out popup.disableSaveBtn)));

    SceneObject Save => Object.Find(nameof(VimoUIButtonID.Popup_Save))!;

    string Typed => m_InputField.Value.Trim();

    protected override void Init()
    {
        m_InputField.Offer(globalData.HerName);
        m_InputField.Stays = true;
        m_InputField.Begin();
        m_InputField.Changed += _ => CheckName();
        CheckName();
    }

    void CheckName()
    {
        disableSaveBtn.Active = Typed == "";
        // Otherwise its corners would show behind the grey button.
        Save.GetOrAdd<Group>().Alpha = Typed == "" ? 0 : 1;
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Popup_Save && Typed != "")
        {
            if (Typed != globalData.curRoleInfos.name && !globalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_18_1_Inserted_Name");
            CloseBtnClick();
        }
        else base.OnButtonClickWithButtonId(id);
    }

    /// <summary>Every way out keeps what has been typed, if it is a name.</summary>
    public override void CloseBtnClick()
    {
        if (!Leaving && Typed != "") Keep();
        base.CloseBtnClick();
    }

    /// <summary>So does closing the window. But who has typed nothing hasn't taken the offered name, and is asked again.</summary>
    protected override void OnQuit()
    {
        if (Typed != "" && Typed != globalData.HerName) Keep();
    }

    void Keep()
    {
        // Nobody sees the blank, but without it the word says that she has no name yet.
        var name = Typed == "You" ? "You " : Typed;
        globalData.curRoleInfos.name = name;
        globalData.SaveRoleInfos();
        nameChanged.Dispatch(name);
    }
}
