namespace Game;

/// <summary>The bar. It lies where her hands are while she holds it; when she lets go it drops behind her and waits there.</summary>
public sealed class GymDumbbell : Component
{
    const float Radius = 0.118f;

    /// <summary>From the wrist to the fingers' joints.</summary>
    const float Palm = 0.75f;

    //                           while she does      from   until (seconds)
    static readonly (string, float, float)[] held =
    [
        ("gym_dumbbell_start",  0.80f, 99),
        ("gym_dumbbell_loop",   0,     99),
        ("gym_dumbbell_failed", 0,     0.74f),
        ("gym_dumbbell_again",  0.78f, 99),
    ];

    public GymCharacterController Her = null!;

    SceneObject? left, right;
    Vector3 speed;
    float hold;
    bool gone;

    SceneObject Bar => Object.Children[0];

    public static SceneObject Build(GymCharacterController her)
    {
        var bar = Resources.Load<Model>("Places/training_bar")?.Build() ?? new SceneObject("bar");
        var below = new SceneObject("Shadow").With<BlobShadow>(shadow =>
        {
            shadow.Target = bar;
            shadow.Size = new(0.5f, 0.14f);
            shadow.Color = new(0.1f, 0.05f, 0.3f, 0.25f);
        });
        return new SceneObject("Dumbbell", bar, below).With<GymDumbbell>(part => part.Her = her);
    }

    protected override void OnWake() => Show(false);

    void Show(bool on) { foreach (var part in Object.Children) part.Active = on; }

    /// <summary>Lays the bar before her feet, where she will take it up. `state` is always "dumbbell_start".</summary>
    public void Play(string state)
    {
        gone = false;
        Show(true);
        Bar.LocalPosition = new(0, Radius, 0.26f);
        Bar.LocalAngles = default;
        Bar.LocalScale = Vector3.One;
        Bar.GrowFrom(0.2f, 0.3f).With(Ease.OutBack);
    }

    public void SetBool(string name, bool on)
    {
        if (name != "DumbbellEnd" || !on) return;
        gone = true;
        Bar.ScaleTo(0, 0.3f).With(Ease.InBack).Then(() => Show(false));
    }

    protected override void OnLateUpdate()
    {
        if (!Bar.Active || Her.role == null) return;
        left ??= Her.role.Bone("L Hand");
        right ??= Her.role.Bone("R Hand");

        var moves = Her.Moves;
        var seconds = moves.Player.Progress * moves.Player.Length(moves.State);
        var holds = Array.Exists(held, one => one.Item1 == moves.State && seconds >= one.Item2 && seconds < one.Item3);
        var before = hold;
        // After a fall it lies behind her: on a way to her hands it would go through her legs.
        var atOnce = moves.State == "gym_dumbbell_again";
        hold = !holds ? 0 : atOnce ? 1 : Math.Min(hold + Clock.Delta / 0.12f, 1);
        if (holds)
        {
            Vector3 a = Grip(left), b = Grip(right);
            // Its two ends are alike but for the colour, so it never has to turn over.
            var along = Vector3.Normalize(a.X > b.X ? a - b : b - a);
            Bar.Position = Vector3.Lerp(Bar.Position, (a + b) / 2, hold);
            var turned = Quaternion.Normalize(new Quaternion(Vector3.Cross(Vector3.UnitX, along), 1 + Vector3.Dot(Vector3.UnitX, along)));
            Bar.Rotation = Quaternion.Slerp(Bar.Rotation, turned, hold);
            return;
        }
        // At the end of the exercise it falls before her, as fast as her hands go down: from her chest it can't get behind her.
        if (before > 0) speed = gone ? new(0, -3, 1.4f) : new(0.15f, 2.1f, -1.25f);
        Drop();
    }

    static Vector3 Grip(SceneObject hand) => Vector3.Lerp(hand.Position, hand.Children.Count > 0 ? hand.Children[0].Position : hand.Position, Palm);

    /// <summary>Lets the bar fall behind her, with a small bounce, and roll a little.</summary>
    void Drop()
    {
        var at = Bar.Position + speed * Clock.Delta;
        speed.Y -= 9.8f * Clock.Delta;
        if (at.Y <= Radius)
        {
            at.Y = Radius;
            speed = new Vector3(speed.X, speed.Y < -0.8f ? -speed.Y * 0.35f : 0, speed.Z) * new Vector3(0.8f, 1, 0.86f);
            Bar.Rotation = Quaternion.Slerp(Bar.Rotation, Quaternion.Identity, 0.2f);
        }
        Bar.Position = at;
    }
}
