/*
 * Carries the cucumber step from the laying on of the slices to the coming of the water.
 * AddCucumber builds each SpaSlice, and once two lie on her and m_PaintPosList is empty,
 * CheckFaceFinished starts OfferTray, which readies the slices through PrepareRemove. A tap then
 * sends a slice through TakeOff and GoToTray, and its callback RemoveCucumber starts ShowNozzel
 * when none is left. The count comes from each slice's own state, not from a stored number.
 */
namespace Game;

/// <summary>Cream and cucumber: when both are on, a small tray comes for the slices, and then the water.</summary>
public sealed class SpaMaskControl : Component
{
    readonly List<SpaSlice> m_Cucumbers = [];
    SpaTrayView? m_Tray;
    /// <summary>
    /// Set once and not reset, for CheckFaceFinished may be called again and would then bring a
    /// second tray.
    /// </summary>
    bool m_finisehd;

    /// <summary>Her right and her left eye: between brow and cheek, for between the lids there is no skin.</summary>
    FacePlace[][] eyePlaces = [];

    static SpaData Data => SpaData.Instance;
    SpaPlantControl m_PlantControl => Object.GetAbove<SpaPlantControl>()!;

    protected override void OnWake()
    {
        var her = Data.m_CharacterControl;
        // Index 0 is her right eye at u 0.352, index 1 her left at 0.762; in each, the brow comes
        // before the cheek. EyeAt takes the middle of their present points, so it has to be asked
        // anew when she moves.
        eyePlaces = [.. new[] { 0.352f, 0.762f }.Select(u => (FacePlace[])[her.PlaceOf(new(u, 0.494f)), her.PlaceOf(new(u, 0.372f))])];
    }

    public Vector3 EyesMiddle => (EyeAt(false) + EyeAt(true)) / 2;
    public Vector3 EyeAt(bool left) => VXTool.GetSceneToUIWorldPos((eyePlaces[left ? 1 : 0][0].Now + eyePlaces[left ? 1 : 0][1].Now) / 2);

    /// <summary>
    /// A slice counts until it has reached the tray: laid on it is Freeze and OnHer, offered it is
    /// Remove, in flight it is Freeze and still OnHer. Only Freeze without OnHer drops out, so the
    /// count goes 2, 1, 0.
    /// </summary>
    public int m_Cucumbercount => m_Cucumbers.Count(slice => slice.m_Status != SpaSlice.Status.Freeze || slice.OnHer);
    public bool IsCucumberAddFinished => m_Cucumbercount > 1;
    public bool IsCucumberRemoveFinished => m_Cucumbercount <= 0;

    public void AddCucumber(bool left)
    {
        var slice = SpaSlice.Build(eyePlaces[left ? 1 : 0]);
        m_PlantControl.OnFace.Add(slice.Object);
        m_Cucumbers.Add(slice);
        slice.onRemoveFinished = RemoveCucumber;
        VimoAudio.PlaySound("sound_effect/spa_11_cucumber");
        Data.m_CharacterControl.Duck.Copy(m_Cucumbers.Count);
        CheckFaceFinished();
    }

    public void CheckFaceFinished()
    {
        if (m_finisehd || Data.m_PaintPosList.Count > 0 || !IsCucumberAddFinished) return;
        m_finisehd = true;
        StartRoutine(OfferTray());
    }

    IEnumerator OfferTray()
    {
        m_PlantControl.Hide();
        m_Tray = SpaTrayView.Bring(m_PlantControl);
        yield return m_Tray.Show();
        // No slice can be taken before the tray stands. The spots go by the order of laying on,
        // not by eye, and the tray has two.
        for (var i = 0; i < m_Cucumbers.Count; i++) m_Cucumbers[i].PrepareRemove(m_Tray.GetIconPosTrans(i)!);
    }

    void RemoveCucumber()
    {
        // It may come to its tray just as another treatment has cleared that away.
        if (Destroyed) return;
        Data.m_CharacterControl.Duck.Copy(m_Cucumbercount);
        if (IsCucumberRemoveFinished) StartRoutine(ShowNozzel());
    }

    IEnumerator ShowNozzel()
    {
        Data.isPasteMask = false;
        Data.canDrag = true;
        Data.m_CharacterControl.SetEyeOpenEnable(true);
        // The bitten slice lies on the tray for a moment.
        yield return Wait.Seconds(0.4f);
        yield return m_Tray!.Hide();
        m_Tray.Object.Destroy();
        foreach (var slice in m_Cucumbers) slice.Object.Destroy();
        m_PlantControl.nozzle.Show();
    }

    protected override void OnDestroyed()
    {
        // The tray was put under the plant control's parent, so it would not go along with this
        // object.
        if (m_Tray != null) m_Tray.Object.Destroy();
        foreach (var slice in m_Cucumbers)
            if (slice != null) slice.Object.Destroy();
        if (Data.m_CharacterControl == null) return;
        Data.m_CharacterControl.Duck.Copy(0);
        // She may have been about to taste one.
        Data.m_CharacterControl.Soft.Feel("open", 0);
    }
}

/// <summary>A slice of cucumber on her eye. When the time has come a tap takes it off. She tastes the last one first.</summary>
public sealed class SpaSlice : Component, IClickHandler, IDragHandler
{
    public enum Status { Paste, Remove, Freeze }

    const float Blink = 0.5f, Flies = 0.08f, OnTray = 0.6f;

    SceneObject? spot;
    Routine? blinking;

    public Status m_Status { get; private set; } = Status.Freeze;
    public bool OnHer { get; private set; } = true;
    public Action? onRemoveFinished;

    Image Picture => Get<Image>()!;
    OverHer Place => Get<OverHer>()!;

    public static SpaSlice Build(FacePlace[] eye) => Kit.Picture("Spa/cucumber").With<OverHer>(over =>
    {
        over.Places = eye;
        over.Size = 0.092f;
    }).With<SpaSlice>().Get<SpaSlice>()!;

    /// <summary>Lets the slice land with a plop.</summary>
    protected override void OnStart() => Tweens.Value(Object, 0, 1, 0.7f, t =>
    {
        // A swing that dies away: at t = 0 it is 1, so the slice is 1.24 wide and 0.78 high; at t
        // = 1 the factor exp(-5) leaves less than 0.01 of it.
        var swing = MathF.Cos(t * 15) * MathF.Exp(-t * 5);
        Place.Squeezed = new(1 + 0.24f * swing, 1 - 0.22f * swing);
    });

    public void PrepareRemove(SceneObject target)
    {
        spot = target;
        m_Status = Status.Remove;
        Picture.Touchable = true;
        blinking = StartRoutine(Call());
    }

    /// <summary>The slice swells again and again until somebody takes it.</summary>
    IEnumerator Call()
    {
        while (true)
        {
            yield return Tweens.Value(Object, 0, 1, Blink, t => Place.Squeezed = new(1 + 0.14f * Motions.Hop(t)));
            yield return Wait.Seconds(Blink);
            if (TouchLight.Idle >= PointingHand.Patience) PointingHand.PointAt(Object);
        }
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => TakeOff();
    void IDragHandler.OnDragBegun(PointerEvent pointer) => TakeOff();
    void IDragHandler.OnDragged(PointerEvent pointer) { }
    void IDragHandler.OnDragEnded(PointerEvent pointer) { }

    void TakeOff()
    {
        // Taps and drags both end here, so the status lets just the first one through, and none
        // before PrepareRemove.
        if (m_Status != Status.Remove) return;
        m_Status = Status.Freeze;
        Picture.Touchable = false;
        blinking?.Stop();
        Tweens.Cancel(Object);
        VimoAudio.PlaySound("sound_effect/spa_11_cucumber");
        StartRoutine(GoToTray());
    }

    IEnumerator GoToTray()
    {
        var her = SpaData.Instance.m_CharacterControl;
        // Asked before any wait, when TakeOff has already frozen this slice: if the other is still
        // in Remove this is false, if both are frozen this one gets tasted.
        var last = Object.Parent!.GetAll<SpaSlice>().TrueForAll(slice => slice.m_Status == Status.Freeze);
        Place.Enabled = false;
        if (last) yield return BeTasted(her);
        Object.SetParent(spot);
        Object.ScaleTo(OnTray, 0.35f);
        yield return Object.MoveTo(Vector3.Zero, 0.35f).With(Ease.OutQuad);
        // Must come before the callback, which counts the slices: otherwise the last one would
        // still count and the water would not come.
        OnHer = false;
        onRemoveFinished?.Invoke();
    }

    /// <summary>Lets her take two bites of the slice, which stays at her mouth wherever she looks, and smile.</summary>
    IEnumerator BeTasted(SpaCharacterControl her)
    {
        her.SetEyeOpenEnable(true);
        her.Soft.Feel("open", 90);
        var mouth = her.PlaceOf(new(0.557f, 0.195f));
        var follows = Tweens.Value(this, 0, 1, 2, _ =>
        {
            var there = VXTool.GetSceneToUIWorldPos(mouth.Now) + new Vector3(0.1f, 0.12f, 0);
            // The share of the way grows with the frame time, so the chase is equally quick at any
            // frame rate: 0.016 s gives 1 - exp(-0.2), about 0.18.
            Object.Position = Vector3.Lerp(Object.Position, there, 1 - MathF.Exp(-Clock.Delta / Flies));
        });
        Object.ScaleTo(0.62f, 0.35f);
        yield return Wait.Seconds(0.35f);
        foreach (var left in (string[])["cucumber_bitten", "cucumber_rest"])
        {
            Picture.Sprite = Resources.Load<Sprite>("Spa/" + left);
            Picture.TakeNativeSize().Wobble();
            her.Soft.Feel("open", 0);
            VimoAudio.PlaySound("sound_effect/spa_11_cucumber");
            yield return Wait.Seconds(0.22f);
            her.Soft.Feel("open", 70);
            yield return Wait.Seconds(0.18f);
        }
        // The chase is set for 2 seconds but the tasting takes about 1.15, so it must end here or
        // it would pull against the move to the tray.
        follows.Cancel();
        her.Soft.Feel("open", 0);
        her.Soft.Feel("smile", 70);
    }
}
