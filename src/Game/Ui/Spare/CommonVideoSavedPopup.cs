/*
 * Runs as one sequence: Init takes the screenshot from the shared game data, ShowPopup scales the
 * picture up, and when that tween ends Fly takes over. Fly waits for the time to pass or for a
 * tap, sends the picture to tvImage and closes the popup. Clean then drops the screenshot from the
 * shared data too.
 */
namespace Game;

/// <summary>Her show is kept: its picture pops up, and after a while flies to where her films are.</summary>
public sealed class CommonVideoSavedPopup : VimoGenericPopupBase
{
    public const string Path = "Popup/CommonVideoSavedPopup";

    /// <summary>
    /// Seen and Flying are seconds and Turns is degrees, so 720 makes two full turns within the 0.4
    /// seconds of flight.
    /// </summary>
    const float Seen = 3, Flying = 0.4f, Turns = 720, Smallest = 0.1f;

    public RawImage screenshotImage = null!;

    /// <summary>The sign of the gallery.</summary>
    public SceneObject tvImage = null!;

    [Inject] GameGlobalData globalData { get; set; } = null!;

    /// <summary>The picture has arrived, and may be sent on.</summary>
    bool enableBackEvent;
    /// <summary>
    /// Set by a tap and never cleared, so one that comes while the picture is still growing ends
    /// the wait at its first check.
    /// </summary>
    bool hurry;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<CommonVideoSavedPopup>("VideoSaved", new SceneObject("Panel").With<Rectangle>(part => part.Size = new(596, 430)), popup =>
    {
        var frame = Kit.Picture("UI/row", 596, 430, 16).Add(
            new SceneObject("Show").With<Rectangle>(part => part.Size = new(560, 340)).With<RawImage>(image => image.Touchable = false).At(0, 24).Is(out popup.screenshotImage),
            Kit.Words("txt_video_saved", 36, 540, 50).At(0, -178));
        frame.LocalAngles = new(0, 0, 3);
        popup.m_ScaleParent.Add(frame);
        popup.Object.Add(Kit.Corner(1, 1, Kit.Picture("UI/round_videos").At(-70, -70).Is(out popup.tvImage)));
    });

    protected override void Init()
    {
        screenshotImage.Texture = globalData.curVideoScreenShot;
        if (screenshotImage.Texture != null) GameGlobalData.SetRawImageAdjustUv(screenshotImage);
    }

    public override void ShowPopup()
    {
        base.ShowPopup();
        Tweens.Cancel(m_ScaleParent);
        m_ScaleParent.ScaleTo(1, mNormalAniTime).With(Ease.OutBack).InRealTime().Then(() => StartRoutine(Fly()));
    }

    IEnumerator Fly()
    {
        enableBackEvent = true;
        var until = Clock.Time + Seen;
        yield return Wait.Until(() => hurry || Clock.Time >= until);
        enableBackEvent = false;
        m_ScaleParent.GetAbove<PopupFrame>()?.Go();
        Object.GetAbove<ModalsCanvas>()?.LetGo(Object);
        m_ScaleParent.MoveToWorld(tvImage.Position, Flying).InRealTime();
        // Shrinking takes 0.35 seconds, a little less than the flight, so the picture is at its
        // smallest just before it arrives.
        m_ScaleParent.ScaleTo(Smallest, Flying - 0.05f).InRealTime();
        Tweens.Value(tvImage, 0, Turns, Flying, angle => m_ScaleParent.LocalAngles = new(0, 0, angle)).InRealTime();
        // Waits 0.5 seconds, longer than the tweens above, so that they can end before the popup
        // closes.
        yield return Wait.RealSeconds(Flying + 0.1f);
        Joy.At(tvImage, JoyStep.Touch);
        ClosePopup();
    }

    /// <summary>Sends the picture on its way without waiting any longer.</summary>
    public override void CloseBtnClick() => hurry = true;

    protected override bool OnBackButtonPress()
    {
        // The key counts only during the wait in Fly, yet the answer is true at other times too.
        if (enableBackEvent) CloseBtnClick();
        return true;
    }

    protected override void Clean()
    {
        globalData.curVideoScreenShot = null;
        screenshotImage.Texture = null;
        if (VimoMainController.Exists) VimoMainController.CleanResources();
    }
}
