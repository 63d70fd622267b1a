namespace Game;

/// <summary>Both hands before her chest, with their backs to us, and her fingers drum in the air.</summary>
sealed class ShownHands : Component
{
    /// <summary>From the joint of her head to the middle of a hand: to the side, up, ahead; metres.</summary>
    static readonly Vector3 place = new(0.046f, -0.125f, 0.190f);

    /// <summary>How far her fingers lean outwards, and how far each joint closes, in degrees: at rest they bend back, so that her nails are
    /// seen.</summary>
    const float Leans = 0.20f, Rests = -5, Drums = 16;

    const float Pace = 9;

    Reach[] arms = [];
    SceneObject head = null!;
    float time;

    public static ShownHands Of(VimoRoleEntity her) => her.Object.Add<ShownHands>(shown =>
    {
        shown.head = her.Head;
        shown.arms = [.. from left in (bool[])[true, false] select Reach.Of(her, left, () => shown.Hold(left ? -1 : 1), elbow: new(0.45f, -1, -0.1f), grip: Rests, seconds: 0.05f)];
    });

    Reach.Hold Hold(float side)
    {
        var (right, ahead) = (Object.Right, Object.Forward);
        return new(head.Position + right * (side * place.X) + Vector3.UnitY * place.Y + ahead * place.Z, -ahead, Vector3.UnitY + right * (side * Leans));
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        foreach (var arm in arms) arm.Grip = Rests + Drums * MathF.Max(MathF.Sin(time * Pace), 0) * (time < 1.4f ? 1 : 0);
    }

    protected override void OnDestroyed()
    {
        foreach (var arm in arms) arm.Destroy();
    }
}
