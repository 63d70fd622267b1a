namespace Game;

/// <summary>What a tap is worth, from nothing to everything.</summary>
public enum GymMark { Miss, Good, Cool, Perfect }

/// <summary>A circle to tap, and the ring that closes round it. At half its size the ring lies on the circle's rim: that is the beat.
/// It is gold for exactly as long as a tap is worth most.</summary>
public sealed class GymCircle : Component, IPressHandler
{
    public const string RingName = "Image - Button - BG";

    /// <summary>Seconds of the prompt's clip. The ring stands still for a moment, so that she finds it, and then closes evenly.</summary>
    const float PopsUp = 0.20f, Closes = 0.475f, Closed = 1.375f;
    const float Widest = 1.2f, Speed = Widest / (Closed - Closes);

    /// <summary>How many seconds beside the beat still count as right on it.</summary>
    const float Marvel = 0.05f;

    static readonly Vector2 touch = new(150);

    /// <summary>For the second circle of a pair: how many seconds later it comes, and how many seconds later its ring closes.</summary>
    public float Comes, RingWaits;

    /// <summary>What a finger touches.</summary>
    public SceneObject mButtonObj = null!;

    Action<PointerEvent> pressed = null!;
    SceneObject face = null!, ring = null!;
    Image soon = null!, now = null!;
    Sprite? violet, gold, grey;

    /// <summary>True when the circle is done with: tapped, or missed.</summary>
    public bool isClicked { get; private set; }
    public bool Hit { get; private set; }

    public float RingScale => ring.LocalScale.X;
    public Sprite? Face => face.Get<Image>()!.Sprite;

    /// <summary>True when the ring is right on the beat, which earns a crown.</summary>
    public bool OnTheDot => MathF.Abs(RingScale - 0.5f) <= Marvel * Speed;

    public static SceneObject Build(string name, string picture, Action<PointerEvent> pressed, float comes = 0, float ringWaits = 0)
    {
        var circle = new SceneObject(name).With<Rectangle>(part => part.Size = touch).Add<GymCircle>();
        circle.pressed = pressed;
        circle.Comes = comes;
        circle.RingWaits = ringWaits;
        circle.violet = Resources.Load<Sprite>("Gym/ring_violet");
        circle.gold = Resources.Load<Sprite>("Gym/ring_gold");
        circle.grey = Resources.Load<Sprite>("Gym/ring_grey");
        circle.Object.Add(
            Kit.Picture("Gym/soon").Is(out circle.soon),
            Kit.Picture("Gym/now").Is(out circle.now),
            Kit.Picture("Gym/circle_" + picture).Is(out circle.face),
            Kit.Picture("Gym/ring_violet").Is(out circle.ring),
            new SceneObject("Button").With<Rectangle>(part => part.Size = touch).With<Image>(image => (image.Alpha, image.Reach) = (0, 16))
                .With<KeepsItsPlace>(place => place.Swells = 1.5f).Is(out circle.mButtonObj));
        circle.ring.Name = RingName;
        circle.Show(0);
        return circle.Object;
    }

    void IPressHandler.OnPressed(PointerEvent pointer) => pressed(pointer);
    void IPressHandler.OnReleased(PointerEvent pointer) { }

    /// <summary>Shows the circle as it is so many seconds into the clip.</summary>
    public void Show(float time)
    {
        if (isClicked) return;
        var up = Math.Clamp((time - Comes) / PopsUp, 0, 1);
        var size = Math.Clamp(Widest - (time - RingWaits - Closes) * Speed, 0, Widest);
        // It swells towards the beat and is small again after it.
        var near = Math.Clamp(1 - MathF.Abs(size - 0.5f) / 0.5f, 0, 1);
        face.LocalScale = new(Ease.OutBack.At(up) * (1 + 0.10f * near * near));
        ring.LocalScale = new(size);
        var best = size is > 0.3f and < 0.7f;
        var look = ring.Get<Image>()!;
        look.Sprite = best ? gold : size >= 0.7f ? violet : grey;
        look.Alpha = Math.Clamp((time - Comes - PopsUp / 2) / 0.15f, 0, 1);
        now.Alpha = best ? 1 : 0;
        soon.Alpha = best ? 0 : up;
        // What can't be seen yet can't be tapped.
        mButtonObj.Get<Image>()!.Touchable = up > 0.3f;
    }

    /// <summary>Ends the circle: it can't be tapped or seen any more. `TapAnswer` shows what follows.</summary>
    public void Resolve(bool hit)
    {
        (isClicked, Hit) = (true, hit);
        Object.Active = false;
    }
}
