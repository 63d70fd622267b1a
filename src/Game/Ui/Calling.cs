namespace Game;

/// <summary>The one thing on a screen that leads on. It hops when it has waited for a while, and when no finger comes for longer
/// still, a hand shows where to tap. The Enter key puts a finger on it.</summary>
public sealed class Calling : Component
{
    const float First = 1.2f, Every = 3.2f;

    /// <summary>When it came, and when it last couldn't be tapped.</summary>
    double came, covered;

    /// <summary>False where something else shows already what to do.</summary>
    public bool Hops = true, Points = true;

    float waited = Every - First;

    protected override void OnEnabled() => (came, waited) = (Clock.RealTime, Every - First);

    /// <summary>Whoever presses Enter twice hasn't seen yet where the first press has led.</summary>
    bool IsSeen => LastTap.Means(Object) && Clock.RealTime - came >= LastPress.Surprise;

    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.Enter) && IsSeen && PointingHand.CanBeTapped(Object) && Input.Answers(Key.Enter)) Input.Tap(PointingHand.PlaceOn(Object));
        waited += Clock.RealDelta;
        if (waited < Every) return;
        if (!PointingHand.CanBeTapped(Object))
        {
            covered = Clock.RealTime;
            return;
        }
        waited = 0;
        if (Hops) Hop();
        // What has just come is looked at first, however long no finger has been there.
        if (Points && TouchLight.Idle >= PointingHand.Patience && Clock.RealTime - Math.Max(came, covered) >= Every) PointingHand.PointAt(Object);
    }

    /// <summary>The button ducks, hops, and swings out.</summary>
    void Hop()
    {
        if (Get<Image>() is not { } image) return;
        const float duck = 0.12f, hop = 0.34f, all = duck + hop;
        var lift = 0f;
        Tweens.Value(this, 0, all, all, time =>
        {
            var (down, up) = (Motions.Hop(time / duck / 2), Motions.Hop((time - duck) / hop));
            image.Stretch = time < duck ? new(1 + 0.05f * down, 1 - 0.1f * down) : Vector2.One;
            Object.LocalPosition += new Vector3(0, 16 * up - lift, 0);
            lift = 16 * up;
        }).InRealTime().Then(() => image.Wobble(0.44f, 1.3f));
    }
}

/// <summary>Shows by itself where to tap: a hand comes, taps twice, and goes, or at once when a finger comes.</summary>
public sealed class PointingHand : Component
{
    /// <summary>Seconds without a finger after which the hand comes.</summary>
    public const float Patience = 5;

    const float Pointing = 2.2f;

    static PointingHand? only;

    SceneObject hand = null!;
    SceneObject? target;

    public static SceneObject Build() => new SceneObject("PointingHand").With<PointingHand>(pointing =>
    {
        pointing.Object.Add(GuideHand.Build("Hand").Is(out pointing.hand));
        pointing.hand.Active = false;
    });

    /// <summary>True when nothing lies over the thing where the hand would tap it, and touch isn't locked.</summary>
    public static bool CanBeTapped(SceneObject thing) =>
        HitTest.PlaceOf(thing) != null && HitTest.At(PlaceOn(thing)) is { } hit && (hit.Object == thing || hit.Object.Parent == thing);

    /// <summary>Its own middle, in pixels. Of what is scrolled half away another place would be the middle of what is seen.</summary>
    public static Vector2 PlaceOn(SceneObject thing) => thing.GetAbove<Canvas>()!.Camera.ToScreen(thing.Position).AsVector2();

    public static void PointAt(SceneObject thing)
    {
        if (GuideHand.AnyShown || only is not { Running: true } here || here.target != null) return;
        here.target = thing;
        here.StartRoutine(here.Point());
    }

    public static void Leave()
    {
        if (only != null) only.target = null;
    }

    protected override void OnEnabled() => only = this;

    IEnumerator Point()
    {
        hand.Active = true;
        // On a button's sign, so that its words can be read.
        var place = target!.GetBelow<BesideWords>()?.Object ?? target;
        for (var time = 0f; time < Pointing && target != null && target.ActiveInScene && TouchLight.Idle >= time; time += Clock.RealDelta)
        {
            hand.LocalPosition = Object.ToLocal(place.Position) with { Z = 0 };
            yield return null;
        }
        hand.Active = false;
        target = null;
    }
}
