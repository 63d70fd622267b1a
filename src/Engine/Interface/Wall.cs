namespace Engine;

/// <summary>Lies below pictures that together fill the screen: what was drawn before can't be seen there and is left out.</summary>
public sealed class Wall : Graphic
{
    public override void Paint(Quads quads)
    {
        if (quads.Alpha >= 1) quads.HideAllBelow();
    }
}
