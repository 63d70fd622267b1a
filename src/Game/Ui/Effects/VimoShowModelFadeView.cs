namespace Game;

/// <summary>A model comes or goes in crumbs of light, and sparks sweep over it as it comes.</summary>
public class VimoShowModelFadeView : Component
{
    const float Seconds = 1;

    /// <summary>The object that carries the sparks, and from where to where it sweeps over the model.</summary>
    public SceneObject? effectObj;
    public Vector3 initParticlePos, targetParticlePos;
    public bool isForwardDirection = true;

    protected List<Material> mats = [];
    protected virtual Ease Pace => Ease.Linear;

    protected override void OnWake() => mats = [.. Object.GetAll<MeshRenderer>(inactive: true).SelectMany(part => part.Materials)];

    public virtual void Open()
    {
        Dissolve(reverted: !isForwardDirection);
        PlayParticle();
    }

    public void Close() => Dissolve(reverted: isForwardDirection);

    /// <summary>A reverted model is whole at a cutoff of 1 and gone at 0, any other the other way round. So when one model takes another's
    /// place, both have the same cutoff at every moment.</summary>
    void Dissolve(bool reverted)
    {
        foreach (var material in mats) material.Set("_Revert", reverted ? 1 : 0);
        var from = isForwardDirection ? 1 : 0;
        Tweens.Cancel(this);
        Show(from);
        Tweens.Value(this, from, 1 - from, Seconds, Show).With(Pace);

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
        effectObj.MoveTo(to, Seconds).With(Pace);
        foreach (var sparks in effectObj.GetAll<Particles>()) sparks.Play();
    }
}
