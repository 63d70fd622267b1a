namespace Game;

/// <summary>Short notices that need no popup of their own.</summary>
public sealed class GeneralDialogService : MonoService, IGeneralDialogService
{
    const string Path = "GamePopups/GenericDialog";
    internal const float Width = 540, Height = 320;

    IModalityManager? modalityManager;

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        modalityManager = resolver.Get<IModalityManager>();
        yield break;
    }

    public IModalHandle? Show(GeneralDialogData data, bool isOverriding, bool isCloseOnOutSideTap, bool stacking) =>
        modalityManager?.Add(new AppModalHandle<GeneralDialogData>(Path, data, isCloseOnOutSideTap ? IModalMaskType.CloseOnOutSideTap : IModalMaskType.Masked), isOverriding, stacking);

    [Template(Path)]
    static SceneObject Dialog() => Kit.Popup<UiGeneralDialog>("GenericDialog", hue: Hue.Violet, width: Width, height: Height);
}

/// <summary>A short notice with its buttons, built from what it is told. Framework code speaks English: its sentences are the keys of their
/// translations.</summary>
public sealed class UiGeneralDialog : VimoGenericPopupBase, IModalDataReceiver<GeneralDialogData>
{
    const float ButtonWay = 220, MostMore = 280;

    GeneralDialogData data = new();

    public void SetData(GeneralDialogData newData)
    {
        data = newData;
        // As wide as its buttons need.
        var width = Math.Max(GeneralDialogService.Width, data.buttons.Count * ButtonWay + 60);
        m_ScaleParent.Rectangle!.Width = width;
        var picture = data.imagePrefabPath == "" ? null : Resources.Load<Template>(data.imagePrefabPath);
        var (top, bottom) = (data.title == "" ? 130f : 100f, data.buttons.Count == 0 ? -130f : -35f);

        // As high as its words need, as far as a screen goes; then the letters become smaller.
        var words = Kit.Lines(GameLocalization.Get(data.message), 32, width - (picture == null ? 90 : 260), top - bottom, text => text.LeastSize = 0);
        var text = words.Get<Text>()!;
        var more = Math.Clamp(text.PreferredHeight - (top - bottom), 0, MostMore);
        text.LeastSize = 12;
        (top, bottom) = (top + more / 2, bottom - more / 2);
        words.Rectangle!.Height = top - bottom;
        var height = m_ScaleParent.Rectangle.Height = GeneralDialogService.Height + more;

        var close = Object.Find(nameof(VimoUIButtonID.Popup_Close))!;
        close.Active = data.hasCloseButton;
        close.At(close.LocalPosition.X + (width - GeneralDialogService.Width) / 2, close.LocalPosition.Y + more / 2);
        if (data.title != "") Object.Holding(Kit.Title(GameLocalization.Get(data.title), Hue.Violet, width, height));
        Object.Holding(words.At(picture == null ? 0 : 80, (top + bottom) / 2));
        picture?.Create(Object.Find("Content")).At(120 - width / 2, (top + bottom) / 2);
        for (var i = 0; i < data.buttons.Count; i++)
        {
            var button = data.buttons[i];
            var thing = Kit.Button(i == 0 ? Hue.Green : Hue.Sky, GameLocalization.Get(button.caption), width: 200).WhenClicked(() => Press(button));
            thing.GetBelow<Text>()!.LeastSize = 10;
            Object.Holding(thing.At((i - (data.buttons.Count - 1) / 2f) * ButtonWay, -84 - more / 2));
        }
    }

    /// <summary>The action runs while the dialog is still there, and only for the first tap.</summary>
    void Press(BasicDialogButtonData button)
    {
        if (Leaving) return;
        button.Dispatch();
        CloseBtnClick();
    }

    /// <summary>The back key closes the dialog if that decides nothing; otherwise she has to choose.</summary>
    protected override bool OnBackButtonPress()
    {
        if (TouchLock.Closed) return true;
        if (data.hasCloseButton) CloseBtnClick();
        else if (data.buttons is [var only]) Press(only);
        return true;
    }
}
