namespace Game;

/// <summary>A thing of the interface that lies on her face and goes with it, as large as it would be there.</summary>
public sealed class OverHer : Component
{
    public FacePlace[] Places = [];

    /// <summary>Its height in metres.</summary>
    public float Size;

    /// <summary>How far it stands beside its place, in canvas units, and how much larger or flatter it is just now.</summary>
    public Vector2 Aside;
    public Vector2 Squeezed = Vector2.One;

    /// <summary>Where it belongs on the canvas, also while it is somewhere else.</summary>
    public Vector3 Home
    {
        get
        {
            var middle = Vector3.Zero;
            foreach (var place in Places) middle += place.Now / Places.Length;
            return VXTool.GetSceneToUIWorldPos(middle);
        }
    }

    public float Scale => Size * Camera.Main!.PixelsPerMetre(Places[0].Now) / Canvas.PixelsPerUnit / Object.Rectangle!.Height;

    protected override void OnEnabled() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (Places.Length == 0 || Camera.Main == null) return;
        Object.Position = Home + new Vector3(Aside / Canvas.UnitsPerMetre, 0);
        // What lies flat on her face is narrower when she turns it aside.
        var facing = Math.Clamp(-Vector3.Dot(SpaData.Instance.m_CharacterControl.HeadBone.Forward, Camera.Main.Object.Forward), 0.3f, 1);
        Object.LocalScale = new(Scale * Squeezed.X * facing, Scale * Squeezed.Y, 1);
    }
}
