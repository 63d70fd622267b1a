namespace Game.Places;

/// Small rooms: whoever is at the origin and looks along +z is in the middle of the picture.
static class Rooms
{
    [Template("Places/DressingRoom")] static SceneObject Dressing() => Room("dressing_room");
    [Template("Places/PhotoCorner")] static SceneObject Photo() => Room("photo_corner");

    static SceneObject Room(string name) =>
        (Resources.Load<Model>("Places/" + name)?.Build() ?? new SceneObject(name)).With<StageLight>(light => (light.HazeFrom, light.HazeStrength, light.SpotStrength) = (4, 0.3f, 0.2f));

    /// The gym on the morning on which everything begins: warmer, and the air full of light.
    [Template("Places/IntroGym")]
    static SceneObject Intro()
    {
        var hall = GymHall.Whole();
        hall.Name = "3DScene";
        var light = hall.Get<StageLight>()!;
        (light.HazeColor, light.HazeStrength, light.SunColor) = (new(1, 0.92f, 0.80f), 0.55f, new Vector3(1, 0.94f, 0.82f) * 0.6f);
        return hall;
    }
}
