namespace Game.Places;

/// <summary>The arena on the beach: the hall's apparatus at the hall's places, so that the same cameras film there, between the sea and the
/// dunes. She gets ready in the late sun; for her show it is evening and the lanterns burn.</summary>
public static class BeachArena
{
    public const string Name = "BeachArena";

    /// <summary>The whole arena, with the first floor.</summary>
    [Template("Places/BeachArena")]
    public static SceneObject Whole() => Empty().Add(Floor(1));

    /// <summary>The arena without a floor: what stays whichever she chooses.</summary>
    [Template("Places/BeachArena empty")]
    public static SceneObject Empty()
    {
        var arena = new SceneObject(Name).With<StageLight>(Sunshine).With<Lanterns>();
        if (Resources.Load<Model>("Places/beach") is { } shore) arena.Add(shore.Build());
        return arena.Add(new SceneObject("Audience").With<Audience>(people => people.Outdoors = true));
    }

    static void Sunshine(StageLight light)
    {
        light.SunAzimuth = 288;
        light.HazeFrom = 16;
        light.HazeDensity = 0.02f;
        light.HazeStrength = 0.16f;
        // No white spot behind her: it is bright enough there.
        light.SpotStrength = 0;
    }

    /// <summary>The template for a piece of the hall at this place. Films name the hall's own; on the beach a floor has another, which lies
    /// in the sun.</summary>
    public static string PieceIn(SceneObject place, string piece) => place.Name == Name ? piece.Replace("gym_stage", "beach_stage", StringComparison.Ordinal) : piece;

    [Template("Contest_Scene/beach_stage_001")] static SceneObject FirstFloor() => Floor(1);
    [Template("Contest_Scene/beach_stage_002")] static SceneObject SecondFloor() => Floor(2);
    [Template("Contest_Scene/beach_stage_003")] static SceneObject ThirdFloor() => Floor(3);
    [Template("Contest_Scene/beach_stage_004")] static SceneObject FourthFloor() => Floor(4);

    static SceneObject Floor(int set) => GymHall.Floor(set, "beach_stage");
}

/// <summary>Lanterns instead of lamps under a roof: the sun goes down, and everything, she too, stands in their light.</summary>
public sealed class Lanterns : Lamps
{
    /// <summary>The light on her. Colours are squares of what is shown.</summary>
    readonly record struct Hour(Vector3 Sun, Vector3 Sky, Vector3 Ground, float Behind, Vector3 Haze, Vector3 BehindHer, Vector3 AroundHer);

    static readonly Hour
        day     = new(new Vector3(1, 0.93f, 0.80f) * 0.78f, new Vector3(0.52f, 0.60f, 0.78f) * 0.56f, new Vector3(0.94f, 0.76f, 0.60f) * 0.58f, 0.85f, new(1, 0.93f, 0.84f), new(1.03f, 1.02f, 1), new(0.90f, 0.90f, 0.96f)),
        // The sky has the colour of her skin: it is darker and cooler than she.
        evening = new(new Vector3(1, 0.84f, 0.66f) * 0.88f, new Vector3(0.48f, 0.46f, 0.86f) * 0.40f, new Vector3(0.95f, 0.60f, 0.52f) * 0.44f, 0.95f, new(0.74f, 0.52f, 0.74f), new(0.93f, 0.80f, 0.95f), new(0.72f, 0.62f, 0.84f));

    /// <summary>How dark it is while she tries her moves: not at all, if the sun still shines.</summary>
    public override float Rehearsal => 0;

    /// <summary>The sun is down already when she comes.</summary>
    public bool Late { set { late = value; Shine(Level); } }
    bool late;

    SceneObject? shine;

    protected override void OnWake()
    {
        base.OnWake();
        shine = Object.Find("lantern light");
        Shine(0);
    }

    protected override void Prepare() { }

    protected override void Shine(float dark)
    {
        if (late) dark = 1;
        light.Evening = dark;
        if (shine != null) shine.Active = dark > 0;
        light.SunColor = Vector3.Lerp(day.Sun, evening.Sun, dark);
        light.SkyColor = Vector3.Lerp(day.Sky, evening.Sky, dark);
        light.GroundColor = Vector3.Lerp(day.Ground, evening.Ground, dark);
        light.BehindStrength = float.Lerp(day.Behind, evening.Behind, dark);
        light.BehindHer = Vector3.Lerp(day.BehindHer, evening.BehindHer, dark);
        light.AroundHer = Vector3.Lerp(day.AroundHer, evening.AroundHer, dark);
        var haze = Vector3.Lerp(day.Haze, evening.Haze, dark);
        light.HazeColor = new(haze.X, haze.Y, haze.Z);
    }
}
