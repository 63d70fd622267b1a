namespace Game;

/// Goes when the last spark has died. Without sparks it stays.
public class ParticleAutoDestory : Component
{
    protected override void OnUpdate()
    {
        if (Get<Particles>() is { Flying: false }) Object.Destroy();
    }
}

/// Removes a thing of a list when its last spark has died.
public sealed class GameParticleItemView : ParticleAutoDestory;
