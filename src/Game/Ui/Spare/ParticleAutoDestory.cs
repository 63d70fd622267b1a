namespace Game;

/// <summary>Goes when the last spark has died. Without sparks it stays.</summary>
public class ParticleAutoDestory : Component
{
    protected override void OnUpdate()
    {
        if (Get<Particles>() is { Flying: false }) Object.Destroy();
    }
}

/// <summary>Removes a thing of a list when its last spark has died.</summary>
public sealed class GameParticleItemView : ParticleAutoDestory;
