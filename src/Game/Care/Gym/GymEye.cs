namespace Game;

/// <summary>Looks at her from wherever the camera stands, through a lens that shows the same height of the room from everywhere. She
/// stands a little left of the middle, between the places where prompts come.</summary>
public sealed class GymEye : Component
{
    public static readonly Vector3 InFront = new(0, 1, 5);

    const float Height = 2.05f, Middle = 0.88f;

    /// <summary>How far left of the middle she stands.</summary>
    const float Aside = 30;
    const float Trembles = 0.4f, Tremble = 0.03f;

    /// <summary>Nearer than usual: a part of the height, and lower.</summary>
    const float Near = 0.72f, Lower = 0.20f;

    float moved, near, nearer, sincePulse = 9, sinceShake = 9;

    /// <summary>True to look down at her, who sits on the floor.</summary>
    public bool LooksDown { get => nearer > 0; set => nearer = value ? 1 : 0; }

    public void Pulse() => sincePulse = 0;
    public void Shake() => sinceShake = 0;

    protected override void OnLateUpdate()
    {
        near += (nearer - near) * Math.Min(1, Clock.Delta * (nearer > near ? 11 : 4));
        KeepsItsPlace.Give(ref moved);
        sincePulse += Clock.Delta;
        sinceShake += Clock.Delta;
        var height = Height * float.Lerp(1, Near, near) * (1 - 0.02f * Motions.Hop(sincePulse / 0.24f));
        var at = new Vector3(0, Middle - Lower * near, 0);
        var way = at - Object.Position;
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var tremble = Tremble * Math.Max(0, 1 - sinceShake / Trembles);
        at += right * ((Aside - moved) / Canvas.UsualHeight * height) + new Vector3(0, tremble * MathF.Sin(sinceShake * 60), 0);
        Object.LookAt(at);
        Get<Camera>()!.FieldOfView = Camera.FieldFor(height, way.Length());
    }
}
