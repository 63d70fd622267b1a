namespace Engine;

/// Of the person below its object only what lies between two planes is drawn: she stands behind a narrow window.
public sealed class Slice : Component
{
    static int inUse;

    /// Their normals point to where she can be seen.
    public Vector4 From, To;

    protected override void OnEnabled() => inUse++;
    protected override void OnDisabled() => inUse--;

    internal static Slice? Of(SkinnedRenderer person) => inUse > 0 ? person.Skeleton?.GetAbove<Slice>() : null;

    /// Between these two calls the card leaves out what lies outside.
    internal unsafe void Begin(ShaderProgram program)
    {
        program.Set("uBetween", [From, To]);
        GL.Enable(GL.ClipDistance);
        GL.Enable(GL.ClipDistance + 1);
    }

    internal static unsafe void End()
    {
        GL.Disable(GL.ClipDistance);
        GL.Disable(GL.ClipDistance + 1);
    }
}
