namespace Engine;

/// <summary>A soft round shadow under something that has no limbs worth following.</summary>
public sealed class BlobShadow : Visual, IDrawn
{
    /// <summary>What it lies under; without one, its own object.</summary>
    public SceneObject? Target;

    public float Ground;
    public Vector2 Size = new(0.5f);
    public Color Color = new(0, 0, 0, 0.31f);

    Vector3 Place => (Target ?? Object).Position with { Y = Ground };

    internal override void Offer(Camera camera, DrawList to)
    {
        if (Color.A > 0 && camera.MaySee(Place, Math.Max(Size.X, Size.Y))) to.Add(this, 0, 2600, 0);
    }

    void IDrawn.Draw(Camera camera, int part)
    {
        var program = GroundQuad.Begin("blob-shadow");
        program.Set("uColor", Color.Vector);
        GroundQuad.Draw(camera, Place, Size);
    }
}
