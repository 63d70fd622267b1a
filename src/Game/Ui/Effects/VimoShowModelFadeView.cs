namespace Game;

/// A model comes or goes in crumbs of light, and sparks sweep over it as it comes.
public sealed class VimoShowModelFadeView : Component
{
    const float Seconds = 1;

    /// With the sparks, and its way over the model.
    public SceneObject? effectObj;
    public Vector3 initParticlePos, targetParticlePos;
    public bool isForwardDirection = true;

    List<Material> mats = [];

    protected override void OnWake() => mats = [.. Object.GetAll<MeshRenderer>().SelectMany(part => part.Materials)];

    public void Open()
    {
        Dissolve(reverted: !isForwardDirection, from: isForwardDirection ? 1 : 0);
        PlayParticle();
    }

    public void Close() => Dissolve(reverted: isForwardDirection, from: isForwardDirection ? 1 : 0);

    void Dissolve(bool reverted, float from)
    {
        foreach (var material in mats) material.Set("_Revert", reverted ? 1 : 0);
        Tweens.Cancel(this);
        Show(from);
        Tweens.Value(this, from, 1 - from, Seconds, Show);

        void Show(float cutoff)
        {
            foreach (var material in mats) material.Set("_Cutoff", cutoff);
        }
    }

    public void PlayParticle()
    {
        if (effectObj == null) return;
        var (from, to) = isForwardDirection ? (initParticlePos, targetParticlePos) : (targetParticlePos, initParticlePos);
        effectObj.LocalPosition = from;
        effectObj.MoveTo(to, Seconds);
        foreach (var sparks in effectObj.GetAll<Particles>()) sparks.Play();
    }
}
