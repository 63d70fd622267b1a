namespace Game;

/// <summary>All goes dark but one thing, and a hand shows that it wants to be tapped. The light stays on that thing, and ends with it.</summary>
public sealed class Spotlight : Component
{
    // Farther than any window reaches.
    const float Far = 4000;
    const float Arrives = 0.65f, Leaves = 0.3f;

    SceneObject target = null!;
    SceneObject? handPlace;
    GuideHand hand = null!;
    RawImage night = null!;
    float size, breath = 4;
    bool leaving;

    /// <summary>She has tapped what is lit.</summary>
    public bool Tapped { get; private set; }

    /// <summary>Hears the finger come down on the lit thing (true) and let go of it.</summary>
    public Action<bool>? Pressed;

    /// <summary>`size` is the light's width in the interface's units. The hand points at the thing's middle, unless it is given another
    /// place.</summary>
    public static Spotlight On(SceneObject target, float size = 450, SceneObject? handPlace = null)
    {
        var light = new SceneObject("Spotlight");
        var spot = light.Add<Spotlight>();
        spot.target = target;
        spot.handPlace = handPlace;
        spot.size = size;
        light.Add(new SceneObject("Night").With<Rectangle>(part => part.Size = new(2 * Far)).With<RawImage>(image =>
        {
            image.Texture = Resources.Load<Picture>("UI/spotlight");
            // In the picture's own violet, grass would look milky.
            image.Color = new(0.36f, 0.34f, 0.5f, 0);
        }).With<PointerTrigger>(trigger => trigger.On(PointerCall.Pressed, spot.Miss)).Is(out spot.night));
        // The sign below a house leads there, too.
        light.Add(new SceneObject("GuideButton").With<Rectangle>(part => part.Size = new(size * 0.8f)).With<Image>(image => image.Alpha = 0).With<PointerTrigger>(trigger => trigger
            .On(PointerCall.Pressed, _ => spot.Pressed?.Invoke(true))
            .On(PointerCall.Released, _ => spot.Pressed?.Invoke(false))
            .On(PointerCall.Clicked, _ => spot.Tap())).Calls(hops: false));
        light.Add(GuideHand.Build("Hand").Is(out spot.hand));
        VimoLoad.SetParent(light, VimoMainController.Canvas_UI);
        return spot;
    }

    /// <summary>Over when she has tapped the thing, or when it has gone; then the light goes too, also when nobody waits any more.</summary>
    public IEnumerator UntilTapped()
    {
        try
        {
            while (!Tapped && !leaving && !Destroyed) yield return null;
        }
        finally { Leave(); }
    }

    public void Leave()
    {
        if (leaving || Destroyed) return;
        leaving = true;
        hand.Object.Active = false;
        foreach (var trigger in Object.GetAll<Graphic>()) trigger.Touchable = false;
        night.FadeTo(0, Leaves);
        Tweens.Value(Object, breath, 4, Leaves, Breathe).With(Ease.InQuad).Then(Object.Destroy);
    }

    protected override void OnStart()
    {
        Follow();
        night.FadeTo(1, 0.35f);
        Tweens.Value(Object, breath, 1, Arrives, Breathe).With(Ease.OutBack);
    }

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (leaving) return;
        if (target == null || !target.ActiveInScene) Leave();
        else
        {
            Object.Position = target.Position with { Z = 0 };
            hand.Object.Position = (handPlace ?? target).Position with { Z = 0 };
        }
    }

    // What lies outside the picture looks like its edge.
    void Breathe(float now)
    {
        breath = now;
        var part = new Vector2(Far / (size * breath));
        night.Part = new(new Vector2(0.5f) - part, new Vector2(0.5f) + part);
    }

    void Tap()
    {
        if (leaving) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        Tapped = true;
    }

    /// <summary>Answers a tap beside the lit thing. Nothing was wrong: the light breathes, and the hand shows it once more.</summary>
    void Miss(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
        Tweens.Value(Object, 1.16f, 1, 0.5f, Breathe).With(Ease.OutBack);
        hand.Object.Active = false;
        hand.Object.Active = true;
    }
}
