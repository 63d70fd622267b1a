namespace Engine;

/// <summary>A picture that stands in space.</summary>
public sealed class SpaceSprite : Visual, IDrawn
{
    public Texture? Texture;

    /// <summary>In the units of its object. Without a width it keeps the picture's shape.</summary>
    public float Height = 1;
    public float? Width;

    public Color Color = Color.White;
    public bool Glows;

    /// <summary>Always seen from the front, wherever the camera is.</summary>
    public bool FacesCamera;

    /// <summary>It flies about and never hides what the camera keeps clear.</summary>
    public bool GivesWay;

    public int Queue = 3000;

    /// <summary>Shows this picture, so high, turned to the camera.</summary>
    public void Stand(string picture, float height) => (Texture, Height, FacesCamera) = (Resources.Load<Picture>(picture), height, true);

    internal override void Offer(Camera camera, DrawList to)
    {
        if (Texture != null && Color.A > 0) to.Add(this, 0, Queue, Vector3.Dot(Object.Position - camera.Object.Position, camera.Object.Forward));
    }

    void IDrawn.Draw(Camera camera, int part)
    {
        var (width, scale) = (Width ?? Height * Texture!.Width / Texture.Height, Object.WorldScale);
        // Its front looks along -z, towards a camera that stands at the usual place before it.
        var from = FacesCamera ? camera.Object : Object;
        var left = GivesWay ? new Clearing(camera).Leaves(Object.Position, scale.Y * Height / 2) : 1;
        SpaceQuads.Add(Object.Position, from.Right * scale.X * width / 2, from.Up * scale.Y * Height / 2, Color.WithAlpha(Color.A * left));
        SpaceQuads.Draw(camera, Texture!, Glows);
    }
}
