namespace Game;

/// <summary>The sparks that burst from a locked item when it has become hers.</summary>
static class GetFree
{
    /// <summary>The effect itself, loaded as "particle_getfree".</summary>
    [Template("particle_getfree")]
    static SceneObject Burst() => new SceneObject("particle_getfree").With<Particles>(sparks =>
    {
        sparks.Burst = 24;
        sparks.Rate = 0;
        sparks.Spread = 180;
        sparks.Speed = (90, 240);
        sparks.Life = (0.5f, 1);
        sparks.Size = (10, 26);
        sparks.Texture = Resources.Load<Picture>("UI/sparkle");
        sparks.InWorld = false;
    }).With<GoesAfterwards>();
}

/// <summary>Destroys an effect's object when the effect is over.</summary>
public sealed class GoesAfterwards : Component
{
    public float Seconds = 1.5f;
    protected override void OnStart() => Object.Destroy(after: Seconds);
}
