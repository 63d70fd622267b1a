namespace Engine;

/// Rules for everything from its object down: how visible it is, and whether a finger can touch it.
public sealed class Group : Component
{
    /// 0 hides it altogether: what can't be seen can't be touched.
    public float Alpha = 1;

    /// Without it fingers reach what lies behind.
    public bool TakesTouches = true;
}
