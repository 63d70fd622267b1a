namespace Game;

/// A plain card for what is still to be furnished.
static class ResultPopups
{
    [Template("Popup/SaveVideoPopup")]
    static SceneObject SaveVideo() => Kit.Popup<CommonGenericPopup>("SaveVideo").Holding(Kit.GoButton("txt_next", VimoUIButtonID.Popup_Close).At(0, -120));
}
