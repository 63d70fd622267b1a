namespace Game;

/// <summary>The strip dries on her nose; then it is pulled off, with the pollen from all the flowers that she has smelled at.</summary>
public sealed class SpaNosestripControl : GameView, IHoldsHerStar
{
    FacePlace nose = null!;
    SpaGuide m_Guide = null!;
    SpaStrip? strip;
    SpaTrayView? m_Tray;

    /// <summary>The strip has been pulled off, but the treatment hasn't been reported yet.</summary>
    bool helped;

    [Inject] SpaHelpedSignal helpedSignal { get; set; } = null!;
    [Inject] SpaNextSignal nextSignal { get; set; } = null!;

    static SpaCharacterControl Her => SpaData.Instance.m_CharacterControl;
    SpaPlantControl m_PlantControl => Object.GetAbove<SpaPlantControl>()!;

    public Vector3 EndPos => VXTool.GetSceneToUIWorldPos(nose.Now);

    protected override void OnWake()
    {
        base.OnWake();
        nose = Her.PlaceOf(new(0.557f, 0.372f));
        // It twinkles where the strip belongs.
        var guide = new SceneObject("Nose").With<SpaGuide>();
        Her.Object.Add(guide);
        m_Guide = guide.Get<SpaGuide>()!;
        m_Guide.Stand(Her, [new(0.557f, 0.372f)]);
    }

    public void StopsGuide() { if (m_Guide != null) m_Guide.Object.Active = false; }

    /// <summary>Called when another treatment is chosen. If the strip is off already, this one counts all the same.</summary>
    public void Leave()
    {
        StopsGuide();
        if (helped) Report();
    }

    bool IHoldsHerStar.HoldsStar => helped;

    void Report()
    {
        helped = false;
        nextSignal.Dispatch(SpaCategory.Nosestrip);
    }

    public void HidePlant()
    {
        m_PlantControl.Hide();
        StopsGuide();
    }

    public void OnMoveEnd(bool onNose) => StartRoutine(onNose ? Dry() : Finish());

    IEnumerator Dry()
    {
        HidePlant();
        strip = SpaStrip.Build(nose);
        m_PlantControl.OnFace.Add(strip.Object);
        Her.LeanIn(SpaCharacterControl.CloseUp);
        Her.EraseTextures(SpaCategory.Nosestrip);
        m_Tray = SpaTrayView.Bring(m_PlantControl);
        StartRoutine(m_Tray.Show());
        yield return strip.Dry();
        strip.LetGo = () => StartRoutine(Remove());
    }

    IEnumerator Remove()
    {
        helped = true;
        helpedSignal.Dispatch(SpaCategory.Nosestrip);
        Her.PlayFaceEffect();
        VimoAudio.PlaySound("sound_effect/spa_06_nosepaste_down");
        yield return strip!.GoTo(m_Tray!.GetIconPosTrans(0)!);
        OnMoveEnd(onNose: false);
    }

    IEnumerator Finish()
    {
        yield return m_Tray!.Hide();
        m_Tray.Object.Destroy();
        Report();
    }

    protected override void OnDestroyed()
    {
        if (m_Guide != null) m_Guide.Object.Destroy();
        if (m_Tray != null) m_Tray.Object.Destroy();
        if (strip != null) strip.Object.Destroy();
        base.OnDestroyed();
    }
}

/// <summary>The strip on her nose, which dries from mint to white. Pulled, it grows long and takes her nose along, until it lets go.</summary>
public sealed class SpaStrip : Component, IDragHandler, IClickHandler
{
    const float processSpeed = 0.6f, Softness = 170, Longest = 420;

    static readonly Color fresh = Color.Hex("#8FE3C8");

    IDisposable? quiet;
    Vector2 pulled;
    Routine? calling;
    bool dry;

    /// <summary>Her nose is small: a finger beside the strip means it, too.</summary>
    SceneObject? around;

    /// <summary>Called when the strip comes off.</summary>
    public Action? LetGo;

    static SpaCharacterControl Her => SpaData.Instance.m_CharacterControl;
    OverHer Place => Get<OverHer>()!;

    public static SpaStrip Build(FacePlace nose) => Kit.Picture("spa_category/spa_nosestrip_xz", more: image => image.Color = fresh).With<OverHer>(over =>
    {
        over.Places = [nose];
        over.Size = 0.040f;
    }).With<SpaStrip>().Get<SpaStrip>()!;

    public IEnumerator Dry()
    {
        for (var amount = 0f; amount < 1; amount += Clock.Delta * processSpeed)
        {
            Get<Image>()!.Color = Color.Lerp(fresh, Color.White, amount);
            yield return null;
        }
        Get<Image>()!.Color = Color.White;
        Get<Image>()!.Touchable = dry = true;
        around = new SceneObject("Around").With<Rectangle>(part => part.Size = new(300, 240)).With<Image>(touch => touch.Alpha = 0);
        Object.Add(around);
        calling = StartRoutine(Call());
    }

    /// <summary>Lets an end of the strip rise again and again, until somebody takes it.</summary>
    IEnumerator Call()
    {
        while (true)
        {
            yield return Tweens.Value(Object, 0, 1, 0.5f, t =>
            {
                Place.Squeezed = new(1 + 0.10f * Motions.Hop(t));
                Object.LocalAngles = new(0, 0, 9 * Motions.Swing(t));
            });
            yield return Wait.Seconds(0.5f);
            if (TouchLight.Idle >= PointingHand.Patience) PointingHand.PointAt(Object);
        }
    }

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (!dry) return;
        Begin();
        Pull(new(150, 60));
        ComeOff();
    }

    void IDragHandler.OnDragBegun(PointerEvent pointer) { if (dry) Begin(); }

    void IDragHandler.OnDragged(PointerEvent pointer)
    {
        if (quiet == null) return;
        var way = (pointer.World - Place.Home) * Canvas.UnitsPerMetre;
        Pull(way.AsVector2());
        if (pulled.Length() > Longest) ComeOff();
    }

    void IDragHandler.OnDragEnded(PointerEvent pointer) { if (quiet != null) ComeOff(); }

    void Begin()
    {
        quiet = TouchLock.Hold(this);
        calling?.Stop();
        Tweens.Cancel(Object);
        SpaData.Instance.canDrag = false;
        Her.FaceToCamera();
        Her.SetEyeOpenEnable(false);
        Her.Soft.Feel("open", 45);
    }

    /// <summary>Stretches the strip between her nose and the finger: the longer, the thinner.</summary>
    void Pull(Vector2 by)
    {
        pulled = by;
        var strain = 1 - MathF.Exp(-by.Length() / Softness);
        var longer = 1 + 1.7f * strain;
        Place.Squeezed = new(longer, 1 / MathF.Sqrt(longer));
        var half = Object.Rectangle!.Width * Place.Scale * longer / 2;
        Place.Aside = by.Length() < 1 ? default : Vector2.Normalize(by) * Math.Max(half - 18, 0) * strain;
        Object.LocalAngles = new(0, 0, by.X >= 0 ? float.RadiansToDegrees(MathF.Atan2(by.Y, by.X)) : float.RadiansToDegrees(MathF.Atan2(-by.Y, -by.X)));
        Her.Soft.NosePull = 1.2f * strain;
    }

    /// <summary>Takes the strip off, once, and gives back touch, her eyes and her nose.</summary>
    void ComeOff()
    {
        dry = false;
        Get<Image>()!.Touchable = false;
        around?.Destroy();
        GiveBack();
        LetGo?.Invoke();
    }

    void GiveBack()
    {
        if (quiet == null) return;
        quiet.Dispose();
        quiet = null;
        SpaData.Instance.canDrag = true;
        if (Her == null) return;
        Her.Soft.NosePull = 0;
        Her.Soft.Feel("open", 0);
        Her.SetEyeOpenEnable(true);
        Her.LeanIn(SpaCharacterControl.AtRest);
    }

    protected override void OnDestroyed() => GiveBack();

    public IEnumerator GoTo(SceneObject spot)
    {
        Place.Enabled = false;
        Object.SetParent(spot);
        Object.TurnTo(new(0, 0, -12), 0.3f);
        Object.ScaleTo(0.62f, 0.4f).With(Ease.OutBack);
        yield return Object.MoveTo(new(30, 4, 0), 0.4f).With(Ease.OutQuad);
        Get<Image>()!.Wobble();
        yield return Wait.Seconds(0.5f);
    }
}
