namespace Engine;

/// <summary>Of the person below its object only what lies between two planes is drawn: she stands behind a narrow window.</summary>
public sealed class Slice : Component
{
    static int inUse;

    /// <summary>Their normals point to where she can be seen.</summary>
    public Vector4 From, To;

    protected override void OnEnabled() => inUse++;
    protected override void OnDisabled() => inUse--;

    internal static Slice? Of(SkinnedRenderer person) => inUse > 0 ? person.Skeleton?.GetAbove<Slice>() : null;

    /// <summary>Between these two calls the card leaves out what lies outside.</summary>
    internal void Begin(ShaderProgram program)
    {
        program.Set("uBetween", [From, To]);
        Card.Slice(true);
    }

    internal static void End() => Card.Slice(false);
}
