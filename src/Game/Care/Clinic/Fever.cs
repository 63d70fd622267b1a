namespace Game;

/// <summary>She is ill, and one sees it: hot cheeks, drops on her forehead, brows that ask for help. Ice takes half of it, medicine the
/// rest.</summary>
public sealed class Fever : Component
{
    const float ByIce = 0.55f, MostSmile = 0.6f;

    // On her head: beside its middle, above its joint, before it.
    static readonly Vector3[] drops = [new(-0.006f, 0.160f, 0.130f), new(-0.050f, 0.172f, 0.124f), new(0.036f, 0.170f, 0.123f)];

    public VimoRoleEntity Her = null!;

    /// <summary>What is left of the fever in her head and in her face, from 1 to 0.</summary>
    public float Head = 1, Face = 1;

    /// <summary>How much of her still hurts, from 1 to 0. She looks worried as long as anything does.</summary>
    public Func<float> Hurts = () => 0;

    readonly List<SceneObject> sweat = [];
    Material? skin;
    float ill = 1, shown = -1;

    protected override void OnStart()
    {
        skin = Her.Body.GetRenderer(VimoRoleRendererID.Head)?.Material;
        skin?.Set("_DetailTex1", Resources.Load<Picture>("Clinic/fever"));
        var player = Her.Animation.Player;
        var shape = player.SetShape;
        player.SetShape = (name, weight) => shape?.Invoke(name, Suffering(name, weight));

        foreach (var place in drops)
        {
            var drop = new SceneObject("Drop") { LocalPosition = place }.With<SpaceSprite>(sprite => sprite.Stand("Clinic/drop", 0.034f));
            Her.Head.Add(drop);
            sweat.Add(drop);
        }
    }

    /// <summary>What her face does when her movement wants a shape of it: as much as she can while she is ill.</summary>
    float Suffering(string shape, float weight) => shape switch
    {
        // Lips that are hardly open bare her teeth: they are shut, or she laughs.
        "smile"       => weight * (1 - ill * (1 - MostSmile * Laughs(weight, 70))),
        "open"        => weight * (1 - ill * (1 - Laughs(weight, 25))),
        "browUp"      => weight * (1 - 0.7f * ill),
        "browWorried" => Math.Max(weight, 95 * ill),
        "wide"        => Math.Max(weight, 80 * ill),
        // Half shut lids would flirt: they are open, or they are closed.
        "blink"       => Math.Clamp((weight - 45) / 10, 0, 1) * 100,
        "lookDown"    => weight * 0.3f,
        _             => weight,
    };

    static float Laughs(float weight, float from) => Math.Clamp((weight - from) / 10, 0, 1);

    protected override void OnUpdate()
    {
        var fever = ByIce * Head + (1 - ByIce) * Face;
        ill = float.Lerp(ill, Math.Max(fever, Hurts()), 0.06f);
        for (var i = 0; i < sweat.Count; i++) Run(sweat[i], drops[i], i / (float)sweat.Count);
        if (shown == fever || skin == null) return;
        shown = fever;
        // On dark skin it would glow.
        var bright = (skin.Color.R + skin.Color.G + skin.Color.B) / 3;
        skin.Set("_DetailTex1Factor", fever * Math.Min(0.42f + 0.62f * bright, 1));
    }

    /// <summary>Lets a drop of sweat swell, hang, and run down, again and again.</summary>
    void Run(SceneObject drop, Vector3 place, float share)
    {
        const float round = 2.4f;
        drop.Active = Head > 0.02f;
        if (!drop.Active) return;
        var part = (float)((Clock.Time / round + share) % 1);
        drop.LocalScale = new(Math.Max(Head * Math.Clamp(part * 4, 0, 1) * Math.Clamp((1 - part) * 6, 0, 1), 0.001f));
        drop.LocalPosition = place - new Vector3(0, 0.045f * Math.Max(part - 0.45f, 0), 0);
    }
}
