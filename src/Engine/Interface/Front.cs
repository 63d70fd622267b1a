namespace Engine;

/// <summary>The interface in front of a camera: as it is now, and as it was in the picture before.</summary>
sealed class Front
{
    Quads before = new();
    public Quads Now { get; private set; } = new();

    public void Paint(Camera camera)
    {
        (before, Now) = (Now, before);
        InterfacePainter.Paint(camera, Now);
    }

    public void AddChanges(Patches to) => Now.AddChanges(before, to);
}
