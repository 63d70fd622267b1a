/*
 * Offers more games on a button that waits at hidePosVec and slides to showPosVec once the ads
 * control is ready. OnStart places it, collects the icons and starts DisplayImage, while OnUpdate
 * does the waiting. The icons change independently of the sliding, even while the button is still
 * out of the way.
 */
namespace Game;

/// <summary>Slides in when there are more games to see, and shows one after the other.</summary>
public sealed class VimoMoreAppButton : VimoUINormalButton
{
    public RawImage? mIconRawTexture;
    public List<Texture> iconTexturesList = [];
    public string iconPathPrefix = "icon_moreapps_";
    public int iconNumLimit = 10;
    public Vector3 showPosVec = new(-61, 50, 0), hidePosVec = new(-61, -110, 0);

    /// <summary>The object that slides; its own unless another is set.</summary>
    public SceneObject? mTargetTransform;
    /// <summary>
    /// Doubles as the sign that the button is still waiting: OnUpdate clears it when it slides the
    /// button in, which ends the checks.
    /// </summary>
    public bool hideIfNotReady = true;

    const float Slide = 0.5f, Fade = 0.25f;

    int curDiplayIconIndex;
    bool mIsNeedShow = true;
    float checkTime;
    Routine? displayImageCoro;

    SceneObject Target => mTargetTransform ?? Object;

    protected override void OnStart()
    {
        mIconRawTexture ??= Get<RawImage>();
        Target.LocalPosition = hidePosVec;
        // Icons set beforehand are kept. Otherwise the names icon_moreapps_0 to icon_moreapps_9
        // are tried, and gaps in the numbers are skipped.
        if (iconTexturesList.Count == 0)
            for (var i = 0; i < iconNumLimit; i++)
                if (Resources.Exists<Picture>(iconPathPrefix + i) && Resources.Load<Picture>(iconPathPrefix + i) is { } icon) iconTexturesList.Add(icon);
        displayImageCoro = StartRoutine(DisplayImage());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Before OnStart there is no routine yet, so the first start is left to it. Later an ended
        // one begins again, and curDiplayIconIndex carries on where it was.
        if (displayImageCoro is { Ended: true }) displayImageCoro = StartRoutine(DisplayImage());
    }

    protected override void OnDisabled()
    {
        displayImageCoro?.Stop();
        base.OnDisabled();
    }

    /// <summary>Looks once a second whether there are more games to see, until there are.</summary>
    protected override void OnUpdate()
    {
        if (!mIsNeedShow || !hideIfNotReady || Clock.Time < checkTime) return;
        checkTime = Clock.Time + 1;
        if (!VimoMainController.AdsControl.IsMoreAppsReady()) return;
        hideIfNotReady = false;
        Target.MoveTo(showPosVec, Slide).With(Ease.OutElastic);
    }

    public void OnMoreAppsButtonShowOrHide(bool show)
    {
        mIsNeedShow = show;
        if (!show) Target.MoveTo(hidePosVec, Slide).With(Ease.InBack);
    }

    protected override void OnClick()
    {
        base.OnClick();
        VimoMainController.AdsControl.showMoreApps();
    }

    IEnumerator DisplayImage()
    {
        if (mIconRawTexture is not { } shown)
        {
            Log.Error("VimoAppShelfFadeDisplay -> DisplayImage : mIconRawTexture is NULL");
            yield break;
        }
        if (iconTexturesList.Count == 0)
        {
            Log.Info("VimoAppShelfFadeDisplay -> DisplayImage : icon Textures num is 0");
            yield break;
        }
        // Only the first picture is left to chance; after it the list runs in order from index 0,
        // so three icons may show as 2, 0, 1, 2.
        shown.Texture = iconTexturesList[Chance.Index(iconTexturesList.Count)];
        while (true)
        {
            var next = iconTexturesList[curDiplayIconIndex];
            curDiplayIconIndex = (curDiplayIconIndex + 1) % iconTexturesList.Count;
            // This wait adds to the one at the end of the round before, so an icon stays for 2 to
            // 6 seconds between fades, and the first one for 1 to 3.
            yield return Wait.Seconds(Chance.Range(1f, 3f));
            yield return shown.FadeTo(0, Fade);
            // The picture is swapped while it is fully faded out, so the change itself isn't seen.
            shown.Texture = next;
            yield return shown.FadeTo(1, Fade);
            yield return Wait.Seconds(Chance.Range(1f, 3f));
        }
    }
}
