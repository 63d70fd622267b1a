namespace Game.Places;

/// <summary>Small rooms: whoever is at the origin and looks along +z is in the middle of the picture.</summary>
static class Rooms
{
    [Template("Places/DressingRoom")] static SceneObject Dressing() => Room("dressing_room");
    [Template("Places/PhotoCorner")] static SceneObject Photo() => Room("photo_corner").With<StudioLamps>();

    /// <summary>Where she trains: in the morning with warm light from the side, a little haze, and dust that dances in it.</summary>
    [Template("Places/TrainingRoom")]
    static SceneObject Training() => Training("", light =>
    {
        light.SunColor = new Vector3(1, 0.90f, 0.74f) * 0.74f;
        light.HazeColor = new(1, 0.95f, 0.84f);
        light.BehindHer = new(1.10f, 1.07f, 1.00f);
        light.AroundHer = new(1.05f, 1.01f, 0.98f);
    });

    [Template("Places/TrainingRoom_evening")]
    static SceneObject TrainingInTheEvening() => Training("_evening", light =>
    {
        light.SunColor = new Vector3(1, 0.84f, 0.64f) * 0.74f;
        light.HazeColor = new(1, 0.82f, 0.68f);
        light.BehindHer = new(1.10f, 1.00f, 0.90f);
        light.AroundHer = new(1.03f, 0.91f, 0.86f);
    });

    /// <summary>The lamps are on, and it is blue outside.</summary>
    [Template("Places/TrainingRoom_night")]
    static SceneObject TrainingAtNight() => Training("_night", light =>
    {
        light.SunColor = new Vector3(1, 0.91f, 0.78f) * 0.72f;
        light.HazeColor = new(0.72f, 0.66f, 0.95f);
        light.BehindHer = new(1.04f, 0.97f, 0.90f);
        light.AroundHer = new(0.92f, 0.83f, 0.88f);
    });

    static SceneObject Training(string hour, Action<StageLight> lit)
    {
        var room = Resources.Load<Model>("Places/training_room")?.Build() ?? new SceneObject("training_room");
        if (Resources.Load<Model>("Places/training_outside" + hour)?.Build() is { } outside) room.Add(outside);
        room.Add(new SceneObject("Dust").At(0, 1.4f, -1.2f).With<Particles>(dust =>
        {
            dust.Texture = Resources.Load<Picture>("Particles/soft");
            dust.Rate = 14;
            dust.Area = new(2.4f, 1.1f, 1);
            dust.Speed = (0.01f, 0.05f);
            dust.Spread = 180;
            dust.Life = (4, 8);
            dust.Size = (0.005f, 0.014f);
            dust.ColorOverLife = [Color.Clear, Color.White.WithAlpha(0.8f), Color.White.WithAlpha(0.8f), Color.Clear];
        }));
        return room.With<StageLight>(light =>
        {
            light.BehindStrength = 1;
            light.HazeFrom = 5.3f;
            light.HazeStrength = 0.22f;
            light.SpotStrength = 0;
            lit(light);
        });
    }

    static SceneObject Room(string name) =>
        (Resources.Load<Model>("Places/" + name)?.Build() ?? new SceneObject(name)).With<StageLight>(light =>
        {
            light.HazeFrom = 4;
            light.HazeStrength = 0.3f;
            light.SpotStrength = 0.2f;
        });

    /// <summary>The gym on the morning on which everything begins: warmer, and the air full of light.</summary>
    [Template("Places/IntroGym")]
    static SceneObject Intro()
    {
        var hall = GymHall.Whole();
        hall.Name = "3DScene";
        // While she dances, mats and balls lie before the vault. What is near would be drawn over them.
        foreach (var vault in hall.Subtree().Where(part => part.Name is "vaulting" or "vault run").ToList())
            foreach (var part in vault.GetAll<MeshRenderer>(inactive: true).ToList()) part.Far = true;
        var light = hall.Get<StageLight>()!;
        light.HazeColor = new(1, 0.92f, 0.80f);
        light.HazeStrength = 0.36f;
        light.SunColor = new Vector3(1, 0.94f, 0.82f) * 0.6f;
        return hall;
    }
}
