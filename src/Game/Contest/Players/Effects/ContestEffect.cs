namespace Game;

/// <summary>Something that she draws behind her or scatters while she performs. It follows her bones, fades, and is gone.</summary>
public class ContestEffect : GameView
{
    const float FadesBefore = 3, GoneAfter = 1, ParticlesFade = 1.2f, TrailsFade = 1.5f;

    static readonly Vector3 FaceAbove = new(0, 0.1f, 0);

    /// <summary>Seconds until it has faded.</summary>
    public float LiftTime = 20;

    /// <summary>Whether it follows her, and whether it also goes up and down with her. Otherwise it keeps its height.</summary>
    public bool flowCharacter = true, flowY = true;

    /// <summary>Her bones by name, and what follows each of them.</summary>
    public string[] flowerBoneName = [];
    public SceneObject[] flowerObject = [];
    public Vector3 offSetPos;

    protected SceneObject?[] flowerBone = [];
    Trail[] renderers = [];
    bool mTrailRendererPlayed;

    /// <summary>The girl whose bones it follows.</summary>
    public SceneObject? Follower
    {
        get;
        set
        {
            field = value;
            InitFlowerBone();
        }
    }

    public virtual void InitFlowerBone()
    {
        flowerBone = new SceneObject?[flowerBoneName.Length];
        // Whatever she draws with her hands, her face is seen.
        if (Follower?.Find("Bip001 Head") is { } head)
            foreach (var trail in Object.GetAll<Trail>(inactive: true)) trail.Spares = () => head.ToWorld(FaceAbove);
        for (var i = 0; i < flowerBone.Length && !string.IsNullOrEmpty(flowerBoneName[i]); i++) flowerBone[i] = Follower?.Find(flowerBoneName[i]);
    }

    protected override void OnWake()
    {
        base.OnWake();
        renderers = [.. Object.GetAll<Trail>(inactive: true)];
        foreach (var trail in renderers) trail.Enabled = false;
    }

    protected override void OnStart()
    {
        Stage.After(Math.Max(LiftTime - FadesBefore, 0), this, Fade);
        Object.Destroy(after: LiftTime + GoneAfter);
    }

    void Fade()
    {
        foreach (var particles in flowerObject.SelectMany(thing => thing.GetAll<Particles>()))
            Tweens.Value(particles, particles.Most, 0, ParticlesFade, most => particles.Most = (int)most);
        foreach (var trail in renderers) Tweens.Value(trail, trail.Width, 0, TrailsFade, width => trail.Width = width);
    }

    protected override void OnLateUpdate()
    {
        if (!flowCharacter || flowerBone.Length == 0) return;
        var next = 0;
        foreach (var bone in flowerBone)
        {
            if (bone == null || next == flowerObject.Length) continue;
            var place = bone.Position;
            flowerObject[next++].Position = new Vector3(place.X, flowY ? place.Y : 0, place.Z) + offSetPos;
        }
        if (mTrailRendererPlayed) return;
        mTrailRendererPlayed = true;
        foreach (var trail in renderers)
        {
            trail.Clear();
            trail.Enabled = true;
        }
    }
}
