/*
 * Asks for her name, starting from the one in the role data, and on saving stores it there,
 * announces it by signal and closes. A name that is empty after trimming can't be saved.
 */
using Quorvel;

namespace Game;

/// She has a new name.
public sealed class ShapingNameChangeSignal : Signal<string>;

/// What's your name? Without one there is nothing to save.
public sealed class ShapingNamePopup : CommonGenericPopup
{
    public InputField m_InputField = null!;
    public SceneObject m_Save = null!;

    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] ShapingNameChangeSignal nameChanged { get; set; } = null!;

    [Template("popups/ShapingNamePopup")]
    static SceneObject Template()
    {
        var (field, save) = (Kit.Field("txt_name_hint", 380), Kit.GoButton("txt_done", VimoUIButtonID.Popup_Save));
        return Kit.Popup<ShapingNamePopup>("ShapingNamePopup", "txt_name_title", Hue.Violet, 660, 330,
            more: popup => (popup.m_InputField, popup.m_Save) = (field.Get<InputField>()!, save)).Holding(field.At(0, 30), save.At(0, -76));
    }

    /// <summary>
    /// Trimmed, so blanks alone count as no name.
    /// </summary>
    string Typed => m_InputField.Value.Trim();

    protected override void Init()
    {
        // "You" is treated as no name yet, so the field starts empty.
        var known = globalData.curRoleInfos.name;
        m_InputField.Value = known == "You" ? "" : known;
        m_InputField.Begin();
    }

    protected override void OnUpdate() => m_Save.Get<VimoUINormalButton>()!.handleClick = Typed != "";

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // The name is tested here too, and an empty one goes on to the base class.
        if (id == VimoUIButtonID.Popup_Save && Typed != "")
        {
            // Stored before the signal goes out, so a listener that reads the role data finds the
            // new name.
            globalData.curRoleInfos.name = Typed;
            globalData.SaveRoleInfos();
            nameChanged.Dispatch(Typed);
            CloseBtnClick();
        }
        else base.OnButtonClickWithButtonId(id);
    }
}
