/*
 * Sets up sheets of people before a plain backdrop, each scene with its own distance, angles and
 * poses. Every scene goes through Sheet, which adds camera and room, and through Person, which
 * makes one figure, places her and then lets a pose action change her. The pose methods bend
 * single bones with Turn, which also moves the helper bones at elbows, knees and hips.
 */
using static Robot.Faces;

namespace Robot;

/// <summary>The people of the game from all sides, and in poses that try their joints.</summary>
static class People
{
    /// <summary>
    /// Four girls spaced 0.62 apart around the middle, at -0.93, -0.31, 0.31 and 0.93, each turned
    /// further than the last.
    /// </summary>
    [Scene("gallery/girl")]
    static IEnumerable<SceneObject> Girl() => Sheet(new(0, 0.68f, 6), 13.5f, [.. new[] { 0f, 40, 90, 180 }.Select((turn, i) => Person((i - 1.5f) * 0.62f, turn, girl => Doll.Stand(girl, 68)))]);

    [Scene("gallery/girl rest")]
    static IEnumerable<SceneObject> Rest() => Sheet(new(0, 0.68f, 6), 13.5f, [Person(-0.65f, 0, _ => { }), Person(0.65f, 180, _ => { })]);

    /// <summary>
    /// The last number lowers a figure: her root stays where it is put when the legs bend or
    /// spread, so split and squat need their own drop to come down to the floor.
    /// </summary>
    [Scene("gallery/girl poses")]
    static IEnumerable<SceneObject> Poses() => Sheet(new(0, 0.80f, 6), 16, [Person(-0.95f, 25, ArmsUp), Person(-0.15f, 20, Split, -0.5f), Person(0.95f, -35, Squat, -0.25f)]);

    /// <summary>
    /// Both poses overwrite the place and the angles that Person has just set, which brings one
    /// girl nearer to the camera and moves the other away.
    /// </summary>
    [Scene("gallery/girl hand")]
    static IEnumerable<SceneObject> Hand() => Sheet(new(0.50f, 1.03f, 6), 2.2f, [Person(0, 0, girl => { girl.LocalAngles = new(-65, 0, 0); girl.LocalPosition = new(0, 0.65f, 1); }), Person(0, 0, girl => { girl.LocalAngles = new(75, 0, 0); girl.LocalPosition = new(0.0f, 0.70f, -1); })]);

    /// <summary>
    /// Here the camera looks down by 6 degrees, so Sheet lifts it by tan 6° × 6, about 0.63.
    /// </summary>
    [Scene("gallery/girl feet")]
    static IEnumerable<SceneObject> Feet() => Sheet(new(0, 0.12f, 6), 4f, [Person(-0.22f, 0, _ => { }), Person(0f, 50, _ => { }), Person(0.24f, 140, _ => { })], 6);

    [Scene("gallery/girl face")]
    static IEnumerable<SceneObject> Face() => Sheet(new(0, 1.20f, 6), 4.4f, [.. new[] { 0f, 38, 90 }.Select((turn, i) => Person((i - 1) * 0.27f, turn, girl => Doll.Stand(girl, 80)))]);

    /// <summary>
    /// Cuts shows five hair cuts in three rows, one row for each side, so this takes numbers 1 to 5
    /// and the next scene 6 to 9.
    /// </summary>
    [Scene("gallery/girl hair")]
    static IEnumerable<SceneObject> Hair() => Cuts(1, 5);

    [Scene("gallery/girl hair more")]
    static IEnumerable<SceneObject> MoreHair() => Cuts(6, 4);

    /// <summary>While she looks round, up and down, hair must stay out of neck and shoulders.</summary>
    [Scene("gallery/girl hair moved")]
    static IEnumerable<SceneObject> MovedHair() => Sheet(new(0, 1.12f, 6), 12.4f,
        [.. Enumerable.Range(0, 15).Select(i => Person((2 - i % 5) * 0.42f, (i / 5) switch { 0 => 0, 1 => 60, _ => 180 }, girl =>
        {
            Doll.Stand(girl, 70);
            // The head is turned after Stand, so these angles are the ones that stay. Row 0 looks
            // aside by 45, row 1 gets 28 about the first axis, and row 2 looks aside with a tilt
            // of 18.
            Turn(girl, "Head", i / 5 == 1 ? 28 : 0, i / 5 == 1 ? 0 : 45, i / 5 == 2 ? 18 : 0);
        }, (1 - i / 5) * 0.46f, new[] { 1, 3, 4, 5, 9 }[i % 5]))]);

    /// <summary>From the front, the side and behind.</summary>
    static IEnumerable<SceneObject> Cuts(int first, int count) => Sheet(new(0, 1.15f, 6), 11.4f,
        [.. Enumerable.Range(0, count * 3).Select(i => Person(((count - 1) / 2f - i % count) * 0.36f, (i / count) switch { 0 => 15, 1 => 80, _ => 165 }, girl => { OnlyHead(girl); Look(girl, "smile"); }, (1 - i / count) * 0.42f, first + i % count))]);


    [Scene("gallery/girl portrait")]
    static IEnumerable<SceneObject> Portrait() => Sheet(new(0, 1.23f, 6), 3.7f, [Person(-0.14f, 0, girl => Doll.Stand(girl, 80)), Person(0.14f, 35, girl => Doll.Stand(girl, 80))]);

    /// <summary>
    /// The girl stands at -0.1 among four adults. The first two are at -1.3 and -0.68, the others
    /// at 0.56 and 1.18, and the break in the formula leaves her the gap.
    /// </summary>
    [Scene("gallery/adults")]
    static IEnumerable<SceneObject> Adults() => Sheet(new(0, 0.84f, 6), 16.5f,
        [Person(-0.1f, 0, girl => Doll.Stand(girl, 72)), .. new[] { 2, 3, 6, 9 }.Select((hair, i) => Person(i < 2 ? -1.3f + i * 0.62f : -0.68f + i * 0.62f, i * 12 - 20, adult => { Doll.Stand(adult, 75); if (i > 0) Look(adult, "smile"); }, hair: hair, kind: "adult_"))]);

    /// <summary>
    /// The cut goes to Person, which chooses the hair by it, while Wear gets the whole set of looks
    /// after she stands.
    /// </summary>
    [Scene("gallery/adult faces")]
    static IEnumerable<SceneObject> AdultFaces() => Sheet(new(0, 1.49f, 6), 8f,
        [.. new Looks[] { new(2, 0, 3, 2, 4, 4, 1, 3), new(4, 4, 1, 3, 6, 2, 0, 3), new(5, 3, 2, 3, 1, 9, 2, 6), new(3, 1, 5, 4, 5, 3, 0, 9) }.Select((looks, i) => Person((1.5f - i) * 0.36f, i % 2 * 30 - 15, adult => { Doll.Stand(adult, 80); Wear(adult, looks); }, hair: looks.Cut, kind: "adult_"))]);

    public static IEnumerable<SceneObject> Sheet(Vector3 from, float fieldOfView, SceneObject[] people, float down = 0)
    {
        var eye = Studio.Eye(from, fieldOfView);
        eye.LocalAngles = new(down, 180, 0);
        // A camera that tilts down would aim below its subject. Raising it by the tangent times
        // its distance keeps the middle of the picture at the height of from.Y where Z is 0, the
        // plane in which Person places people.
        if (down > 0) eye.LocalPosition += new Vector3(0, MathF.Tan(float.DegreesToRadians(down)) * from.Z, 0);
        return [eye, new SceneObject("room").With<Backdrop>(), .. people];
    }

    /// <summary>
    /// The pose runs last, so it may change place and angles as well as bones. Hair 1 becomes
    /// "hair_001_001"; the kind is empty for girls and "adult_" for adults.
    /// </summary>
    public static SceneObject Person(float x, float turn, Action<SceneObject> pose, float y = 0, int hair = 1, string kind = "")
    {
        var girl = Robot.Girl.Person(kind, $"hair_{hair:D3}_001")!;
        girl.LocalPosition = new(x, y, 0);
        girl.LocalAngles = new(0, turn, 0);
        pose(girl);
        return girl;
    }

    /// <summary>
    /// Sets the angles outright instead of adding to them, so a second call for a bone replaces the
    /// first. The bone must exist under the "Bip001 " name. "L Calf" with 120 also gives "L Knee"
    /// 60; the helper names match none of the endings, so the recursion stops there.
    /// </summary>
    internal static void Turn(SceneObject girl, string bone, float x, float y, float z)
    {
        girl.Find("Bip001 " + bone)!.LocalAngles = new(x, y, z);
        // Elbows, knees and the roots of her legs go half the way.
        if (bone.EndsWith("Forearm") || bone.EndsWith("Calf") || bone.EndsWith("Thigh")) Turn(girl, bone.Replace("Forearm", "Elbow").Replace("Calf", "Knee").Replace("Thigh", "Hip"), x / 2, y / 2, z / 2);
    }

    /// <summary>
    /// Both arms go up with mirrored angles, while only the left leg is lifted and bent, and she
    /// stands on the right.
    /// </summary>
    internal static void ArmsUp(SceneObject girl)
    {
        Turn(girl, "L UpperArm", 0, 0, -80);
        Turn(girl, "R UpperArm", 0, 0, 80);
        Turn(girl, "L Thigh", -100, 0, 0);
        Turn(girl, "L Calf", 120, 0, 0);
        Turn(girl, "L Foot", 60, 0, 0);
        Turn(girl, "Head", -15, 0, 0);
    }

    internal static void Split(SceneObject girl)
    {
        Turn(girl, "L Thigh", -88, 0, 0);
        Turn(girl, "R Thigh", 85, 0, 0);
        foreach (var side in (string[])["L", "R"]) { Turn(girl, side + " Foot", 68, 0, 0); Turn(girl, side + " Toe0", 16, 0, 0); }
        Turn(girl, "L UpperArm", 0, 0, -25);
        Turn(girl, "R UpperArm", 0, 0, 25);
    }

    internal static void Squat(SceneObject girl)
    {
        foreach (var side in (string[])["L", "R"])
        {
            Turn(girl, side + " Thigh", -105, 0, 0);
            Turn(girl, side + " Calf", 125, 0, 0);
            Turn(girl, side + " Foot", -25, 0, 0);
            // Left and right arms need opposite signs here, while the legs bend by the same angles
            // on both sides.
            Turn(girl, side + " UpperArm", 0, side == "L" ? 80 : -80, 0);
            Turn(girl, side + " Forearm", 0, side == "L" ? 60 : -60, 0);
        }
    }
}
