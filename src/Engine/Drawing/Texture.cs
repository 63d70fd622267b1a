namespace Engine;

/// <summary>Something that can be laid on a surface: a picture, or what a camera has drawn.</summary>
public abstract class Texture : EngineObject
{
    public abstract int Width { get; }
    public abstract int Height { get; }

    /// <summary>The renderer's name for it. Sends the pixels first when they are new or have changed. The colours there are
    /// premultiplied by the cover.</summary>
    internal abstract uint Handle { get; }

    internal virtual unsafe void Bind(int unit, bool inSpace = false)
    {
        GL.ActiveTexture(GL.Texture0 + (uint)unit);
        // Sending the pixels may bind it, so the unit comes first.
        GL.BindTexture(GL.Texture2D, Handle);
    }
}
