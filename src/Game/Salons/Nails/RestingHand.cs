namespace Game;

/// <summary>Lays her so that her left hand rests in the middle of the scene, its back up and its fingers to +z. A room can't be turned round a
/// hand, but a girl can.</summary>
public sealed class RestingHand : Component
{
    public const string Wrist = "Bip001 L Hand";

    // At rest that hand points to -x.
    static readonly Quaternion fingersAhead = Turn.About(Vector3.UnitY, 90);

    public SceneObject Hand = null!;

    /// <summary>How far the hand is turned from its rest, in degrees: up and down, to the side, about the arm.</summary>
    public Vector3 Turned;

    protected override void OnLateUpdate() => Lay();

    public void Lay()
    {
        Object.Rotation = Quaternion.Normalize(Turn.FromAngles(Turned) * fingersAhead * Quaternion.Conjugate(Hand.Rotation) * Object.Rotation);
        Object.Position -= Hand.Position;
    }
}
