using System.Globalization;

namespace Game;

/// <summary>Puts up everything that the map's table names: land and water, clouds, houses with their signs, trees before everything.</summary>
public static class TownMap
{
    /// <summary>A line of the table.</summary>
    internal sealed record Thing(string Name, Vector2 Place, Vector2 Size, string Layer, VimoSceneID Scene, int Frames);

    /// <summary>Reads the map's table. A broken line is left out; the others stay.</summary>
    internal static List<Thing> Read()
    {
        var things = new List<Thing>();
        foreach (var line in Resources.Load<TextAsset>("Map/layout")!.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1))
            if (Read(line.Trim().Split(',')) is { } thing) things.Add(thing);
            else Log.Error($"Map/layout.csv is broken: \"{line.Trim()}\".");
        return things;
    }

    static Thing? Read(string[] cells)
    {
        if (cells.Length != 8 || !Enum.TryParse<VimoSceneID>(cells[6], out var scene) || !int.TryParse(cells[7], out var frames)) return null;
        var numbers = new float[4];
        for (var i = 0; i < 4; i++)
            if (!float.TryParse(cells[i + 1], CultureInfo.InvariantCulture, out numbers[i])) return null;
        return new(cells[0], new(numbers[0], numbers[1]), new(numbers[2], numbers[3]), cells[5], scene, frames);
    }

    /// <summary>Houses and people share the street: who stands further down is drawn over the others.</summary>
    public static (List<MapHouseButton> Houses, Street Street) Build(SceneObject town, TownHour hour)
    {
        var (houses, signs) = (new List<MapHouseButton>(), new List<SceneObject>());
        var street = new SceneObject("Street");
        var front = new List<SceneObject>();
        var ground = new SceneObject("Beside").With<Rectangle>(part => part.Fill()).Add<BesideHouses>();
        town.Add(ground.Object);
        foreach (var (name, place, size, layer, scene, frames) in Read())
        {
            var thing = Kit.Picture("Map/" + name + (frames > 0 ? "_1" : ""), size.X, size.Y).At(place.X, place.Y);
            thing.Name = name;
            if (layer is "ground" or "house" or "front") hour.Show(thing.Get<Image>()!, "Map/" + name);
            else thing.Get<Image>()!.Color = layer == "cloud" ? name == "balloon" ? hour.Her : hour.Clouds : name == "fountain" ? hour.People : hour.Things;
            if (frames > 0) thing.Add<Flicker>(flicker => flicker.Pictures = [.. Enumerable.Range(1, frames).Select(i => Resources.Load<Sprite>($"Map/{name}_{i}"))]);
            switch (layer)
            {
                case "house":
                    var house = Open(thing, scene);
                    houses.Add(house);
                    ground.Houses.Add(thing);
                    // Its floor reaches up behind its lower edge.
                    thing.With<StandsOnStreet>(stands => stands.Foot = size.Y * -0.26f);
                    street.Add(thing);
                    if (house.IsBuilt && Room.Of(house.m_SceneID)?.House is { } known)
                    {
                        house.Sign = known.BuildSign("txt_map_" + name.ToLowerInvariant()).At(place.X + known.Sign.X, place.Y - size.Y / 2 + known.Sign.Y);
                        signs.Add(house.Sign.Pressable().WhenClicked(house.OnButtonClick));
                    }
                    break;
                case "flag":
                    // Flags fly from the arena.
                    var arena = houses.Find(house => house.m_SceneID == VimoSceneID.Contest)!.Object;
                    arena.Add(thing.At(place.X - arena.LocalPosition.X, place.Y - arena.LocalPosition.Y));
                    break;
                case "front":
                    front.Add(Answering(thing, name == "front_1" ? "petal" : "", Color.Hex("#FFB9D3")));
                    break;
                default:
                    town.Add(name == "fountain" ? Answering(thing, "soft", Color.Hex("#BFEBFF")) : name == "balloon" ? Answering(thing) : thing);
                    if (layer == "cloud") thing.MoveX(place.X + 60, 14 + size.X / 20).With(Ease.InOutSine).BackAndForth();
                    else if (layer == "water" && frames == 0) thing.GrowFrom(0.2f, 1.1f).With(Ease.InOutSine).After(Chance.Range(0f, 2f)).BackAndForth();
                    break;
            }
        }
        town.Add(street);
        town.Add([.. front]);
        Townsfolk.Bring(street, town, hour);
        town.Add([.. signs]);
        return (houses, street.Add<Street>());
    }

    static SceneObject Answering(SceneObject thing, string throws = "", Color color = default)
    {
        Touch(thing);
        return thing.With<AnswersFinger>(answer => (answer.Throws, answer.Color) = (throws, color));
    }

    /// <summary>What is tapped is what is seen there: pictures in this town overlap with their empty corners.</summary>
    static void Touch(SceneObject thing)
    {
        var image = thing.Get<Image>()!;
        (image.Touchable, image.Shaped) = (true, true);
    }

    static MapHouseButton Open(SceneObject house, VimoSceneID scene)
    {
        Touch(house);
        return house.Add<MapHouseButton>(button => (button.m_SceneID, button.pressScale) = (scene, 1.07f));
    }
}

/// <summary>The ground between the houses. A thick finger that comes down there means the nearest house.</summary>
public sealed class BesideHouses : Graphic
{
    public readonly List<SceneObject> Houses = [];

    public override void Paint(Quads quads) { }
    public override Graphic? StandsFor(Vector2 position) => HitTest.Nearest(Houses, position)?.Get<Image>();
}

/// <summary>Shows one picture after the other, twelve a second.</summary>
public sealed class Flicker : Component
{
    public Sprite?[] Pictures = [];

    protected override void OnUpdate() => Get<Image>()!.Sprite = Pictures[(int)(Clock.Time * 12) % Pictures.Length];
}

/// <summary>For whatever stands in the street. It says where a thing touches the ground, so that nearer ones are drawn over it.</summary>
public sealed class StandsOnStreet : Component
{
    public float Foot;

    public float Ground => Object.LocalPosition.Y + Foot;
}

/// <summary>Keeps houses and people in the order of their feet.</summary>
public sealed class Street : Component
{
    float next;

    protected override void OnLateUpdate()
    {
        if (Clock.Time < next) return;
        next = (float)Clock.Time + 0.16f;
        // Nearly always in order: a step or two of a simple sort.
        var all = Object.Children;
        for (var i = 1; i < all.Count; i++)
        {
            var at = i;
            while (at > 0 && Ground(all[at - 1]) < Ground(all[i])) at--;
            if (at < i) all[i].SiblingIndex = at;
        }
    }

    static float Ground(SceneObject thing) => thing.Get<StandsOnStreet>()?.Ground ?? 0;
}
