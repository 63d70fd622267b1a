namespace Game;

/// <summary>Something that stays at a place of her face, a little before it.</summary>
public sealed class OnHerSkin : Component
{
    public FacePlace Place = null!;
    public float Before = 0.012f;

    protected override void OnEnabled() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (Place != null) Object.Position = Place.Now + new Vector3(0, 0, Before);
    }
}

/// <summary>Twinkles where a tool is still awaited.</summary>
public sealed class SpaGuide : Component
{
    const float Small = 0.016f;

    public readonly List<SceneObject> m_Icons = [];

    /// <summary>Shows the marks of all places but those that have been reached.</summary>
    public void InitState(IReadOnlyCollection<int>? reached)
    {
        if (reached == null) return;
        for (var i = 0; i < m_Icons.Count; i++) m_Icons[i].Active = !reached.Contains(i);
    }

    public void Stand(SpaCharacterControl her, IReadOnlyList<Vector2> places)
    {
        foreach (var place in places)
        {
            var mark = new SceneObject("Mark").With<SpaceSprite>(light =>
            {
                light.Stand("Particles/ring", Small);
                light.Color = Color.Hex("#FFC62E");
            }).With<OnHerSkin>(mark => mark.Place = her.PlaceOf(place));
            m_Icons.Add(mark);
            Object.Add(mark);
        }
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < m_Icons.Count; i++)
        {
            var beat = (Clock.Time * 0.9f + i * 0.17f) % 1;
            var light = m_Icons[i].Get<SpaceSprite>()!;
            light.Height = Small + 0.022f * beat;
            light.Color = light.Color.WithAlpha(MathF.Min(1, 2 - 2 * beat));
        }
    }
}
