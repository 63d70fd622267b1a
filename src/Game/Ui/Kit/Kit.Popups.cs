namespace Game;

public static partial class Kit
{
    /// <summary>A popup that only has to be read and closed.</summary>
    public static SceneObject Popup(string name, string title = "", Hue hue = Hue.Violet, float width = 560, float height = 400, bool closes = true) =>
        Popup<CommonGenericPopup>(name, title, hue, width, height, closes);

    /// <summary>A panel with its title and a close button. What it holds stands round the panel's middle; T hears the buttons.</summary>
    public static SceneObject Popup<T>(string name, string title = "", Hue hue = Hue.Violet, float width = 560, float height = 400, bool closes = true, Action<T>? more = null)
        where T : VimoGenericPopupBase, new()
    {
        var panel = Panel(hue, width, height).Add(new SceneObject("Content").With<Rectangle>(part => part.Fill()));
        if (title != "") panel.Add(Title(title, hue, width, height));
        if (closes) panel.Add(RoundButton("close", VimoUIButtonID.Popup_Close).At(width / 2 - 4, height / 2 - 16));
        return Popup(name, panel, more);
    }

    /// <summary>A popup with a panel of its own making, without the usual frame, title and close button.</summary>
    public static SceneObject Popup<T>(string name, SceneObject panel, Action<T>? more = null) where T : VimoGenericPopupBase, new() =>
        new SceneObject(name, PopupFrame.Round(panel)).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<T>(popup =>
        {
            popup.m_ScaleParent = panel;
            popup.m_PopupKey = name;
            more?.Invoke(popup);
        });

    /// <summary>A popup whose panel is made by `build`, which can keep parts of it in the popup's fields.</summary>
    public static SceneObject Popup<T>(string name, Func<T, SceneObject> build) where T : VimoGenericPopupBase, new()
    {
        var home = new SceneObject(name).With<Rectangle>(part => part.Fill()).With<AppModalView>();
        var popup = home.Add<T>();
        popup.m_PopupKey = name;
        popup.m_ScaleParent = build(popup);
        home.Add(PopupFrame.Round(popup.m_ScaleParent));
        return home;
    }

    /// <summary>Puts things behind a popup's panel.</summary>
    public static SceneObject Behind(this SceneObject popup, params ReadOnlySpan<SceneObject> things)
    {
        popup.Add(things);
        for (var i = 0; i < things.Length; i++) things[i].SiblingIndex = i;
        return popup;
    }

    /// <summary>A title on the upper edge of a panel, between its corners, in a colour that stands out from it.</summary>
    internal static SceneObject Title(string text, Hue panel, float width, float height)
    {
        var ribbon = Ribbon(text, panel == Hue.Pink ? Hue.Violet : Hue.Pink, wide: width > 640).At(0, height / 2 + 2);
        ribbon.LocalScale = new(Math.Min(1.1f, (width - 70) / ribbon.Rectangle!.Width));
        return ribbon;
    }

    /// <summary>Puts things into a popup or a list.</summary>
    public static SceneObject Holding(this SceneObject holder, params ReadOnlySpan<SceneObject> parts)
    {
        holder.Find("Content")!.Add(parts);
        return holder;
    }

    /// <summary>The veil behind popups: the room is seen through it as if through coloured glass, and no finger reaches it.</summary>
    public static SceneObject Mask() => new SceneObject("Mask").With<Rectangle>(part => part.Fill())
        .With<Veil>(veil => (veil.Color, veil.Strength) = (Color.Hex("#5B2AA8").WithAlpha(0.8f), 0)).With<PointerTrigger>();

    /// <summary>The canvas on which all popups are shown.</summary>
    public static SceneObject PopupCanvas()
    {
        var mask = Mask();
        mask.Active = false;
        return Canvas.Build("Popups", 20, mask).With<ModalsCanvas>(canvas => canvas.mask = mask);
    }
}
