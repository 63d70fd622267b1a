using Game.Places;

namespace Game;

/// <summary>What her hall is made of, a piece of each kind, and how one is exchanged for another.</summary>
public sealed class HallPieces(SceneObject hall)
{
    const float FadeSeconds = 1;

    /// <summary>How a new piece takes the place of the old one: along an edge that rises from a height by so many metres, or moves outwards over
    /// the floor, with sparks on it.</summary>
    static readonly Dictionary<ContestCategory, (float From, float Over, Vector3 Sparks, Vector3 SparksTo)> fronts = new()
    {
        [ContestCategory.Wall]     = (0,  20,  new(0, 1, 0),    new(0, 18, 0)),
        [ContestCategory.Decorate] = (4,  13,  new(0, 4, 0),    new(0, 16, 0)),
        [ContestCategory.Roof]     = (13, 34,  new(0, 13, 0),   new(0, 40, 0)),
        [ContestCategory.Floor]    = (0,  -25, new(0, 0.3f, 0), new(0, 1.5f, 0)),
    };

    readonly Dictionary<ContestCategory, SceneObject?> pieces = [];

    public SceneObject? this[ContestCategory category] => pieces.GetValueOrDefault(category);

    /// <summary>Takes note of the piece of that kind with which the hall was built.</summary>
    public void Take(ContestCategory category) => pieces[category] = hall.Find(NameOf(category.GetItemScenePrefabsName(1, ContestType.None)));

    static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Exchanges the piece of that kind. The new one is named after its template, so that it can be made again.</summary>
    public SceneObject? Replace(ContestCategory category, int index)
    {
        var path = category.GetItemScenePrefabsName(index, ContestType.None);
        if (pieces.GetValueOrDefault(category) is { Destroyed: false } old)
        {
            if (fronts.ContainsKey(category)) Fading(old, category).Close();
            old.Destroy(after: category == ContestCategory.Music ? 0 : FadeSeconds);
        }
        var piece = pieces[category] = VimoLoad.Instantiate(BeachArena.PieceIn(hall, path), hall);
        if (piece == null) return null;
        piece.Name = path;
        if (fronts.ContainsKey(category)) Fading(piece, category).Open();
        return piece;
    }

    static ShowModelFadeView Fading(SceneObject piece, ContestCategory category)
    {
        if (piece.Get<ShowModelFadeView>() is { } known) return known;
        var (from, over, sparks, sparksTo) = fronts[category];
        var effect = Sparks(flat: category == ContestCategory.Floor);
        piece.Add(effect);
        return piece.Add<ShowModelFadeView>(fade =>
        {
            fade.FrontFrom = from;
            fade.FrontOver = over;
            fade.m_EffectObj = effect;
            fade.initParticlePos = sparks;
            fade.targetParticlePos = sparksTo;
        });
    }

    static SceneObject Sparks(bool flat) => new SceneObject("Effect").With<Particles>(sparks =>
    {
        sparks.Texture = Resources.Load<Picture>("Particles/star");
        sparks.PlayOnStart = false;
        sparks.Rate = 150;
        sparks.Duration = 0.9f;
        sparks.Area = new(15, flat ? 0.1f : 1, 17);
        sparks.Life = (0.5f, 1);
        sparks.Speed = (0.5f, 2);
        sparks.Spin = (-200, 200);
        sparks.Size = (0.08f, 0.24f);
        sparks.SizeOverLife = [0.3f, 1, 0.8f, 0];
        sparks.Colors = [Color.Hex("#FFD66B"), Color.Hex("#FFF3C9"), Color.White];
        sparks.ColorOverLife = [Color.White, Color.White, Color.Clear];
    });

    // ------------------------------------------------------------------ what gives way under her

    /// <summary>The bars, the beam or the springboard of the floor that lies there now.</summary>
    public MotionPlayer? GetPropAnimator(ContestType type) => this[ContestCategory.Floor] is { } floor ? PropOf(floor, type) : null;

    public static MotionPlayer? PropOf(SceneObject floor, ContestType type)
    {
        if (Apparatus.Of(type)?.Prop is not { } prop || floor.FindPath(prop.Path) is not { } thing) return null;
        var player = thing.GetOrAdd<MotionPlayer>();
        player.Set = ResourceManager.Load<MotionSet>(prop.Movements);
        return player;
    }
}
