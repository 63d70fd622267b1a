namespace Game;

/// <summary>Holds her show, and everything that sounds, until she goes on or leaves for the town.</summary>
public sealed class PausePopup : CommonGenericPopup
{
    const float Wide = 640, High = 384, Edge = 18;

    static PausePopup? open;

    public Veil glass = null!;
    public RawImage moment = null!;

    /// <summary>Builds the popup round a photograph of this very moment.</summary>
    [Template("Popup/PausePopup")]
    static SceneObject Build()
    {
        var glass = Kit.Mask();
        return Kit.Popup<PausePopup>("PausePopup", popup =>
        {
            popup.glass = glass.Get<Veil>()!;
            var paper = Kit.Picture("UI/panel_plain", Wide + 2 * Edge, High + 2 * Edge, 28).At(0, 24).Add(
                new SceneObject("Moment").With<Rectangle>(part => part.Size = new(Wide, High)).With<RawImage>(image => image.Touchable = false).Is(out popup.moment));
            paper.LocalAngles = new(0, 0, 2);
            return new SceneObject("Panel", paper, Kit.Ribbon("txt_pause").At(0, 286),
                Kit.SideButton("txt_home", "homeBtn", width: 270, sign: "home").At(-180, -226),
                Kit.GoButton("txt_resume", VimoUIButtonID.Popup_Close, ButtonSize.Large, 350, "play").Calls().At(156, -220)).With<Rectangle>(part => part.Size = new(700, 600));
        }).Behind(glass);
    }

    /// <summary>Opens the pause, unless it is open already.</summary>
    public static void CreatePapupPopup()
    {
        if (open == null) open = VimoMainController.ShowPopup<PausePopup>("Popup/PausePopup", IModalMaskType.NonMasked);
    }

    /// <summary>Time stands still as long as this is seen. What comes over it must be able to end.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Standstill.Hold(this);
    }

    protected override void OnDisabled()
    {
        Standstill.Release(this);
        base.OnDisabled();
    }

    public override void ShowPopup()
    {
        if (Engine.Window.IsOpen && Camera.Main is { } camera) moment.Texture = camera.TakePicture((int)Wide, (int)High);
        Tweens.Value(glass, 0, 1, 0.25f, strength => glass.Strength = strength).InRealTime();
        base.ShowPopup();
    }

    public override void CloseBtnClick()
    {
        if (!Leaving) Tweens.Value(glass, glass.Strength, 0, 0.25f, strength => glass.Strength = strength).InRealTime();
        base.CloseBtnClick();
    }

    public override void ClosePopup()
    {
        Standstill.Release(this);
        base.ClosePopup();
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        base.OnButtonClickWithButtonName(key);
        if (key != "homeBtn") return;
        CloseBtnClick();
        VimoMainController.EnterScene(VimoSceneID.Map);
    }
}
