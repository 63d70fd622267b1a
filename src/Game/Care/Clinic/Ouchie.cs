namespace Game;

/// <summary>A wound is a small being that sulks. Helped, it laughs, hops off, and leaves a plaster that stays until she goes home.</summary>
public sealed class Ouchie : Component
{
    const float Metres = 0.15f;

    /// <summary>How far the plaster for her arm is turned in its picture, in degrees.</summary>
    const float Drawn = 28;

    string kind = "";
    int plaster;
    bool covered, onArm;
    Image being = null!, soreness = null!;
    Routine? farewell;

    /// <summary>How much of the wound is left, from 1 to 0.</summary>
    public float Alpha { get; private set; } = 1;

    public static SceneObject Build(string kind, int plaster, SceneObject place, bool onArm = false) => new SceneObject(kind).With<Rectangle>().With<OnHer>(on =>
    {
        on.Place = place;
        on.Scale = Metres;
    }).With<Ouchie>(ouchie =>
    {
        ouchie.kind = kind;
        ouchie.plaster = plaster;
        ouchie.onArm = onArm;
        ouchie.Object.Add(Kit.Picture("Clinic/sore", 92, 92).Is(out ouchie.soreness), Kit.Picture($"Clinic/{kind}_1").Is(out ouchie.being));
    });

    void Feel(int mood) => being.Sprite = Resources.Load<Sprite>($"Clinic/{kind}_{mood}");

    /// <summary>Heals a part of the wound. It is called for as long as the right tool is on it.</summary>
    public void Heal(float by)
    {
        Alpha = Math.Clamp(Alpha - by, 0, 1);
        Feel(2);
        soreness.Alpha = 0.4f + 0.6f * Alpha;
    }

    /// <summary>While a tool is taken, the wounds that it helps swell and shrink, and the others fade.</summary>
    public void Call(bool mine, bool on)
    {
        if (farewell != null) return;
        Tweens.Cancel(being);
        Tweens.Cancel(being.Object);
        being.Object.LocalScale = Vector3.One;
        being.FadeTo(on && !mine ? 0.35f : 1, 0.2f);
        if (on && mine) being.Object.ScaleTo(1.14f, 0.35f).With(Ease.InOutSine).BackAndForth(40);
    }

    public void Leave() => farewell ??= StartRoutine(HopOff());

    IEnumerator HopOff()
    {
        Tweens.Cancel(being);
        Tweens.Cancel(being.Object);
        being.Alpha = 1;
        Feel(3);
        being.Object.GrowFrom(1.3f, 0.3f).With(Ease.OutBack);
        yield return Wait.Seconds(0.45f);

        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
        soreness.FadeTo(0, 0.4f);
        being.Object.TurnTo(new(0, 0, -24), 0.5f);
        being.Object.ScaleTo(1.3f, 0.5f);
        being.Object.MoveY(74, 0.5f).With(Ease.OutQuad);
        yield return Wait.Seconds(0.25f);
        being.FadeTo(0, 0.25f);
        yield return Wait.Seconds(0.3f);

        // Its picture is a plaster from now on.
        var cover = being.Object;
        being.Sprite = Resources.Load<Sprite>($"Clinic/plaster_{plaster}");
        being.TakeNativeSize();
        being.Alpha = 1;
        cover.LocalPosition = Vector3.Zero;
        cover.LocalAngles = Vector3.Zero;
        cover.LocalScale = new(1.9f);
        covered = true;
        yield return cover.ScaleTo(0.82f, 0.2f).With(Ease.InQuad);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        Joy.At(Object, JoyStep.Touch);
        cover.ScaleTo(0.95f, 0.3f).With(Ease.OutBack);
    }

    /// <summary>A plaster lies along her arm wherever she moves it, and fades while she raises it before her face.</summary>
    protected override void OnLateUpdate()
    {
        if (!covered || Object.GetAbove<Canvas>() is not { } canvas) return;
        if (onArm && Camera.Main?.Object is { } eye)
        {
            var toHand = -Object.Get<OnHer>()!.Place.Right;
            var turn = MathF.Atan2(Vector3.Dot(toHand, eye.Up), Vector3.Dot(toHand, eye.Right));
            being.Object.LocalAngles = new(0, 0, float.RadiansToDegrees(turn) - Drawn);
        }
        var over = !canvas.BoundsOf(being.Rectangle).And(HerFace.On(canvas)).Empty;
        being.Alpha += ((over ? 0 : 1) - being.Alpha) * 0.35f;
    }
}
