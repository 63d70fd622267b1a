namespace Game;

/// <summary>Drops that run down her face by themselves, and take foam along.</summary>
public sealed class Rivulets : Component
{
    const int Most = 14;
    const float EachSecond = 11;

    const float High = 0.015f;

    /// <summary>How wide a lane each leaves in the foam, on its sheet.</summary>
    public const float Trace = 34;

    readonly List<(Vector3 Place, float Speed, float Wave, float Until)> drops = [];
    float due;

    /// <summary>Called for each place that a drop runs over.</summary>
    public Action<Vector2>? Washed;

    static SpaCharacterControl Her => SpaData.Instance.m_CharacterControl;

    public static SceneObject Build() => new SceneObject("Rivulets").With<Particles>(all =>
    {
        all.Texture = Resources.Load<Picture>("Spa/drop");
        all.PlayOnStart = false;
        all.Life = (1000, 1000);
        all.Speed = (0, 0);
        all.ColorOverLife = [Color.White];
        all.Most = Most;
    }).With<Rivulets>();

    /// <summary>Lets drops begin where water hits her face.</summary>
    public void From(Vector3 place)
    {
        due += Clock.Delta * EachSecond;
        if (due < 1 || drops.Count >= Most) return;
        due = 0;
        drops.Add((place + new Vector3(Chance.Range(-0.02f, 0.02f), 0, 0), Chance.Range(0.05f, 0.14f), Chance.Range(0f, 6f), Clock.Time + Chance.Range(1.1f, 1.8f)));
    }

    protected override void OnLateUpdate()
    {
        var pictures = Get<Particles>()!;
        if (drops.Count == 0 && pictures.Each.Length == 0) return;
        for (var i = drops.Count - 1; i >= 0; i--)
        {
            var (place, speed, wave, until) = drops[i];
            place += new Vector3(0.02f * MathF.Sin(Clock.Time * 5 + wave), -speed, 0) * Clock.Delta;
            if (Clock.Time >= until || !Her.HeadCollider.Find(new(place with { Z = 1 }, -Vector3.UnitZ), out var skin, 2))
            {
                drops.RemoveAt(i);
                continue;
            }
            drops[i] = (skin.Point, speed, wave, until);
            Washed?.Invoke(skin.Uv);
        }
        if (pictures.Each.Length != drops.Count)
        {
            pictures.Clear();
            pictures.Emit(drops.Count);
        }
        for (var i = 0; i < pictures.Each.Length; i++)
        {
            // Its bead is at the lower end.
            pictures.Each[i].Place = drops[i].Place + new Vector3(0, High * 0.7f, 0.006f);
            pictures.Each[i].Size = High;
        }
    }
}
