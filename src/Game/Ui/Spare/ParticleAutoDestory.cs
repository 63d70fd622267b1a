namespace Game;

/// Goes when the last spark has died. Without sparks it stays.
public class ParticleAutoDestory : Component
{
    protected override void OnUpdate()
    {
        if (Get<Particles>() is { Flying: false }) Object.Destroy();
    }
}

/// The same on a thing of a list.
public sealed class GameParticleItemView : ParticleAutoDestory;
