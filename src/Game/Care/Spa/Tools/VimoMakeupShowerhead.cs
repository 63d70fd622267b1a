namespace Game;

/// <summary>Water out of the shower. It tells where it falls on her.</summary>
public sealed class VimoMakeupShowerhead : Component
{
    /// <summary>Seconds from the shower to her skin.</summary>
    const float Flight = 0.14f;

    static Collider Target => SpaData.Instance.m_CharacterControl.HeadCollider;

    /// <summary>The place on her that the jet meets, seen from the shower in canvas units: beside the hand, which would hide it.</summary>
    public Vector2 Aim = new(-66, 26);

    public Action<Vector3>? OnShowerCollision;

    public Particles WaterParticle => Get<Particles>()!;
    public bool ShowerIsRunning => WaterParticle.Playing;

    public static SceneObject Build() => new SceneObject("Water").With<Particles>(water =>
    {
        water.Texture = Resources.Load<Picture>("hair/thread");
        water.PlayOnStart = false;
        water.Rate = 300;
        water.Life = (Flight, Flight * 1.15f);
        water.Size = (0.008f, 0.013f);
        water.SizeOverLife = [0.2f, 1, 1];
        water.Spread = 5;
        water.Area = new(0.026f, 0, 0);
        water.ColorOverLife = [Color.White];
    }).With<VimoMakeupShowerhead>();

    public void ShowerStart() => WaterParticle.Play();
    public void ShowerEnd() => WaterParticle.Stop();

    /// <summary>The point of the screen at which its water is aimed.</summary>
    public Vector2 Goal => Camera.Main!.ToScreen(Object.Position).AsVector2() + Aim * Canvas.PixelsPerUnit;

    protected override void OnUpdate()
    {
        if (!ShowerIsRunning || Camera.Main is not { } eye) return;
        var goal = Goal;
        var meets = Target.Find(eye.RayThrough(goal), out var hit, 100);
        var way = (meets ? hit.Point : eye.ToWorld(new(goal, eye.ToScreen(Object.Position).Z + 0.3f))) - Object.Position;
        // Drops fly along its upright axis.
        Object.Rotation = Between(Vector3.UnitY, Vector3.Normalize(way));
        WaterParticle.Speed = (way.Length() / Flight, way.Length() / Flight);
        // Each is a thread that lies along its way.
        var seen = eye.Object.ToLocal(eye.Object.Position + way);
        var turn = float.RadiansToDegrees(MathF.Atan2(-seen.X, seen.Y));
        WaterParticle.Turn = (turn - 2, turn + 2);
        if (meets) OnShowerCollision?.Invoke(hit.Point);
    }

    static Quaternion Between(Vector3 from, Vector3 to)
    {
        var axis = Vector3.Cross(from, to);
        return axis.LengthSquared() < 1e-8f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1)));
    }
}
