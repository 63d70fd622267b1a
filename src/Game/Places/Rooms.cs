namespace Game.Places;

/// Small rooms: whoever is at the origin and looks along +z is in the middle of the picture.
static class Rooms
{
    [Template("Places/DressingRoom")] static SceneObject Dressing() => Room("dressing_room");
    [Template("Places/PhotoCorner")] static SceneObject Photo() => Room("photo_corner");

    static SceneObject Room(string name) =>
        (Resources.Load<Model>("Places/" + name)?.Build() ?? new SceneObject(name)).With<StageLight>(light =>
        {
            light.HazeFrom = 4;
            light.HazeStrength = 0.3f;
            light.SpotStrength = 0.2f;
        });

    /// The gym on the morning on which everything begins: warmer, and the air full of light.
    [Template("Places/IntroGym")]
    static SceneObject Intro()
    {
        var hall = GymHall.Whole();
        hall.Name = "3DScene";
        var light = hall.Get<StageLight>()!;
        light.HazeColor = new(1, 0.92f, 0.80f);
        light.HazeStrength = 0.55f;
        light.SunColor = new Vector3(1, 0.94f, 0.82f) * 0.6f;
        return hall;
    }
}
