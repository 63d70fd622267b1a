namespace Robot;

/// The people of the game from all sides, in poses that try their joints, and every shape of the face.
static class People
{
    [Scene("gallery/girl")]
    static IEnumerable<SceneObject> Girl() => Sheet(new(0, 0.68f, 6), 13.5f, [.. new[] { 0f, 40, 90, 180 }.Select((turn, i) => Person((i - 1.5f) * 0.62f, turn, girl => Doll.Stand(girl, 68)))]);

    [Scene("gallery/girl rest")]
    static IEnumerable<SceneObject> Rest() => Sheet(new(0, 0.68f, 6), 13.5f, [Person(-0.65f, 0, _ => { }), Person(0.65f, 180, _ => { })]);

    [Scene("gallery/girl poses")]
    static IEnumerable<SceneObject> Poses() => Sheet(new(0, 0.80f, 6), 16, [Person(-0.95f, 25, ArmsUp), Person(-0.15f, 20, Split, -0.5f), Person(0.95f, -35, Squat, -0.25f)]);

    [Scene("gallery/girl hand")]
    static IEnumerable<SceneObject> Hand() => Sheet(new(0.49f, 1.03f, 6), 2f, [Person(0, 0, girl => { girl.LocalAngles = new(-65, 0, 0); girl.LocalPosition = new(0, 0.6f, 1); }), Person(0, 0, girl => { girl.LocalAngles = new(75, 0, 0); girl.LocalPosition = new(0.0f, 0.74f, -1); })]);

    [Scene("gallery/girl feet")]
    static IEnumerable<SceneObject> Feet() => Sheet(new(0, 0.12f, 6), 4f, [Person(-0.22f, 0, _ => { }), Person(0f, 50, _ => { }), Person(0.24f, 140, _ => { })], 6);

    [Scene("gallery/girl face")]
    static IEnumerable<SceneObject> Face() => Sheet(new(0, 1.20f, 6), 4.4f, [.. new[] { 0f, 38, 90 }.Select((turn, i) => Person((i - 1) * 0.27f, turn, girl => Doll.Stand(girl, 80)))]);

    [Scene("gallery/girl hair")]
    static IEnumerable<SceneObject> Hair() => Sheet(new(0, 1.19f, 6), 12.4f, [.. Enumerable.Range(0, 18).Select(i => Person((i % 6 - 2.5f) * 0.37f, i / 9 == 0 ? 20 : 150, girl => Doll.Stand(girl, 85), 0.42f - i / 6 * 0.42f, i % 9 + 1))]);

    static IEnumerable<SceneObject> Sheet(Vector3 from, float fieldOfView, SceneObject[] people, float down = 0)
    {
        var eye = Studio.Eye(from, fieldOfView);
        eye.LocalAngles = new(down, 180, 0);
        if (down > 0) eye.LocalPosition += new Vector3(0, MathF.Tan(down * MathF.PI / 180) * from.Z, 0);
        return [eye, new SceneObject("room").With<Backdrop>(), .. people];
    }

    static SceneObject Person(float x, float turn, Action<SceneObject> pose, float y = 0, int hair = 1)
    {
        var girl = Resources.Load<Model>("People/girl")!.Build();
        var cut = Resources.Load<Model>($"People/hair_{hair:D3}_001")!;
        foreach (var mesh in cut.Meshes) girl.Add(cut.Show(mesh, girl));
        girl.LocalPosition = new(x, y, 0);
        girl.LocalAngles = new(0, turn, 0);
        pose(girl);
        return girl;
    }

    static void Turn(SceneObject girl, string bone, float x, float y, float z) => girl.Find("Bip001 " + bone)!.LocalAngles = new(x, y, z);

    static void ArmsUp(SceneObject girl)
    {
        Turn(girl, "L UpperArm", 0, 0, -80);
        Turn(girl, "R UpperArm", 0, 0, 80);
        Turn(girl, "L Thigh", -100, 0, 0);
        Turn(girl, "L Calf", 120, 0, 0);
        Turn(girl, "L Foot", 60, 0, 0);
        Turn(girl, "Head", -15, 0, 0);
    }

    static void Split(SceneObject girl)
    {
        Turn(girl, "L Thigh", -88, 0, 0);
        Turn(girl, "R Thigh", 85, 0, 0);
        foreach (var side in (string[])["L", "R"]) { Turn(girl, side + " Foot", 68, 0, 0); Turn(girl, side + " Toe0", 16, 0, 0); }
        Turn(girl, "L UpperArm", 0, 0, -25);
        Turn(girl, "R UpperArm", 0, 0, 25);
    }

    static void Squat(SceneObject girl)
    {
        foreach (var side in (string[])["L", "R"])
        {
            Turn(girl, side + " Thigh", -105, 0, 0);
            Turn(girl, side + " Calf", 125, 0, 0);
            Turn(girl, side + " Foot", -25, 0, 0);
            Turn(girl, side + " UpperArm", 0, side == "L" ? 80 : -80, 0);
            Turn(girl, side + " Forearm", 0, side == "L" ? 60 : -60, 0);
        }
    }
}
