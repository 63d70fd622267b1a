/*
 * Switches a button between its main picture and m_SelectGo. The setter of IsSelected stores the
 * state and Show applies it, while presses change the sprite of whichever picture is in use.
 */
namespace Game;

/// <summary>A button that is selected or not, as the scene says.</summary>
public class VimoUISelectableButton : VimoUINormalButton
{
    /// <summary>What is seen only while the button is selected.</summary>
    public SceneObject? m_SelectGo;
    public bool m_HideMainOnSelected = true;
    public Sprite? selectPressSprite;

    Image? selectImage;
    Sprite? originSelectSprite;

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            // Before there is an Object the value is only stored; OnWake shows it later.
            if (Object is not null) Show();
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        selectImage = m_SelectGo?.GetBelow<Image>(inactive: true);
        // Kept for the release after a press.
        originSelectSprite = selectImage?.Sprite;
        Show();
    }

    void Show()
    {
        if (m_SelectGo != null) m_SelectGo.Active = IsSelected;
        if (!m_HideMainOnSelected || m_MainImage is not { } main) return;
        // Deactivating its own object would switch off the whole button, so only the image is
        // disabled.
        if (main.Object == Object) main.Enabled = !IsSelected;
        else main.Object.Active = !IsSelected;
    }

    protected override void SwitchSpriteOnPress(bool pressed)
    {
        if (!IsSelected) base.SwitchSpriteOnPress(pressed);
        else if (selectPressSprite != null && selectImage != null) selectImage.Sprite = pressed ? selectPressSprite : originSelectSprite;
    }
}
