namespace Game.Places;

/// <summary>The gym hall. Its origin is the middle of the round carpet; to use an apparatus, the whole hall is moved until that lies
/// at the world's origin.</summary>
public static class GymHall
{
    /// <summary>Everything with the first set of each kind.</summary>
    [Template("Places/GymHall")]
    public static SceneObject Whole() => With(1, 1, 1, 1);

    /// <summary>The hall with a wall, ornaments, a floor with its apparatus and a roof of any of the four sets.</summary>
    public static SceneObject With(int wall, int ornament, int floor, int roof)
    {
        var hall = Empty();
        foreach (var (piece, set) in (ReadOnlySpan<(string, int)>)[("wall", wall), ("ornament", ornament), ("stage", floor), ("roof", roof)])
            if (Resources.Load<Template>($"Contest_Scene/gym_{piece}_{set:D3}") is { } template) hall.Add(template.Build());
        return hall;
    }

    /// <summary>What stays whatever she chooses: boards, stands, people, what lies about, flags, light.</summary>
    [Template("Places/GymHall empty")]
    public static SceneObject Empty()
    {
        var hall = new SceneObject("GymHall").With<StageLight>(Morning).With<Lamps>();
        foreach (var path in (ReadOnlySpan<string>)["Places/hall", "Places/waiting"])
            if (Resources.Load<Model>(path) is { } part) hall.Add(part.Build());
        hall.Add(new SceneObject("Audience").With<Audience>(), Flags());
        SeatFriendsCloseBy(hall, false);
        return hall;
    }

    /// <summary>Friends on mats who watch bars, beam and vault from so near that the cameras would run into them.</summary>
    internal const string CloseBy = "close by";

    /// <summary>They are there while the hall is furnished, and away for a show.</summary>
    public static void SeatFriendsCloseBy(SceneObject hall, bool there)
    {
        foreach (var part in hall.Subtree().Where(part => part.Name == CloseBy).ToList()) part.Active = there;
    }

    /// <summary>Warm air, and a little less light towards the edges of the picture, so that she is the brightest in it.</summary>
    static void Morning(StageLight light)
    {
        light.HazeColor = new(1, 0.87f, 0.84f);
        light.HazeStrength = 0.26f;
        light.Contrast = 0.62f;
        light.BehindHer = new(1.04f, 1.01f, 0.98f);
        light.AroundHer = new(0.86f, 0.82f, 0.93f);
    }

    /// <summary>Ten large flags over the western stands. Whoever competes hangs up other pictures.</summary>
    [Template("Places/FlagsPanel")]
    public static SceneObject Flags()
    {
        var panel = new SceneObject("FlagsPanel");
        string[] countries = ["us", "gb", "fr", "it", "jp", "br", "de", "ca", "es", "au"];
        for (var i = 0; i < countries.Length; i++)
        {
            var cloth = new Material("baked") { TwoSided = true, MainTexture = ResourceManager.Load<Picture>("Flags/" + countries[i]), Color = new Color(0.94f, 0.91f, 0.95f) };
            var flag = new SceneObject("flag_001")
                .With<MeshRenderer>(renderer => (renderer.SharedMaterials, renderer.Far, renderer.SeenInFloor) = ([cloth], true, false))
                .With<Flag>(wave => (wave.Size, wave.Speed) = (new(2.7f, 1.8f), 0.35f));
            var place = new SceneObject($"flag {i + 1}", flag).At(-17.3f, i < 5 ? 9.9f : 7.5f, 5.3f + i % 5 * 3.6f);
            place.LocalAngles = new(0, -90, 0);
            panel.Add(place);
        }
        return panel;
    }

    [Template("Contest_Scene/gym_stage_001")] static SceneObject FirstFloor() => Floor(1);
    [Template("Contest_Scene/gym_stage_002")] static SceneObject SecondFloor() => Floor(2);
    [Template("Contest_Scene/gym_stage_003")] static SceneObject ThirdFloor() => Floor(3);
    [Template("Contest_Scene/gym_stage_004")] static SceneObject FourthFloor() => Floor(4);

    /// <summary>A floor with its apparatus. What bends under her is moved by clips, and therefore stands in the space of its apparatus.</summary>
    internal static SceneObject Floor(int set, string place = "gym_stage")
    {
        var floor = new SceneObject($"gym_stage_{set:D3}");
        SceneObject bars = At("unevenbar", new(9.6f, 0.143f, 13.453f), -90), balance = new("balance"), vault = At("vaulting", new(-12.1f, 0, -2.8f), 90);
        var beam = At("BalanceParent", new(5.15f, 0.15f, -17.99f), 0);
        beam.Add(balance);
        floor.Add(bars, beam, vault);
        // Bars are so thin that nobody sees hair pass them.
        beam.Add(Top(0, 0.855f, halfX: 2.45f, halfZ: 0, round: 0.095f));
        vault.Add(Top(12.15f, 0.87f, halfX: 0.36f, halfZ: 0.275f, round: 0.21f));
        if (Resources.Load<Model>($"Places/{place}_{set:D3}") is not { } model) return floor;
        foreach (var mesh in model.Meshes)
            (mesh.Name switch { "low" or "high" => bars, "beam" => balance, "board" or "table" => vault, _ => floor }).Add(model.Show(mesh));
        return floor;
    }

    static SceneObject Top(float x, float y, float halfX, float halfZ, float round) =>
        new SceneObject("Top").At(x, y).With<HairRest>(rest => (rest.HalfX, rest.HalfZ, rest.Round) = (halfX, halfZ, round));

    static SceneObject At(string name, Vector3 place, float turn) => new(name) { LocalPosition = place, LocalAngles = new(0, turn, 0) };
}
