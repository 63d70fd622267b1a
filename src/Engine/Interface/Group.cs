namespace Engine;

/// <summary>Rules for everything from its object down: how visible it is, and whether a finger can touch it.</summary>
public sealed class Group : Component
{
    /// <summary>0 hides it altogether: what can't be seen can't be touched.</summary>
    public float Alpha = 1;

    /// <summary>Without it fingers reach what lies behind.</summary>
    public bool TakesTouches = true;
}
