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
    static IEnumerable<SceneObject> Hair() => Cuts(1, 5);

    [Scene("gallery/girl hair more")]
    static IEnumerable<SceneObject> MoreHair() => Cuts(6, 4);

    /// While she looks round, up and down, hair must stay out of neck and shoulders.
    [Scene("gallery/girl hair moved")]
    static IEnumerable<SceneObject> MovedHair() => Sheet(new(0, 1.12f, 6), 12.4f,
        [.. Enumerable.Range(0, 15).Select(i => Person((2 - i % 5) * 0.42f, (i / 5) switch { 0 => 0, 1 => 60, _ => 180 }, girl =>
        {
            Doll.Stand(girl, 70);
            Turn(girl, "Head", i / 5 == 1 ? 28 : 0, i / 5 == 1 ? 0 : 45, i / 5 == 2 ? 18 : 0);
        }, (1 - i / 5) * 0.46f, new[] { 1, 3, 4, 5, 9 }[i % 5]))]);

    /// From the front, the side and behind.
    static IEnumerable<SceneObject> Cuts(int first, int count) => Sheet(new(0, 1.15f, 6), 11.4f,
        [.. Enumerable.Range(0, count * 3).Select(i => Person(((count - 1) / 2f - i % count) * 0.36f, (i / count) switch { 0 => 15, 1 => 80, _ => 165 }, girl => Shape(girl, 25), (1 - i / count) * 0.42f, first + i % count))]);


    [Scene("gallery/girl portrait")]
    static IEnumerable<SceneObject> Portrait() => Sheet(new(0, 1.23f, 6), 3.7f, [Person(-0.14f, 0, girl => Doll.Stand(girl, 80)), Person(0.14f, 35, girl => Doll.Stand(girl, 80))]);

    /// A face as the game keeps it: the choices for eyes, face, nose and mouth, skin, iris, brows, hair and its colour.
    readonly record struct Looks(int Eyes, int Face, int Nose, int Mouth, int Skin, int Iris, int Brow, int Cut, float Hue = -1);

    static readonly string[] skins = ["#FFF0E8", "#FFE5D5", "#FACACD", "#ECB697", "#E5A788", "#CE7F58", "#925435", "#674538"];

    [Scene("gallery/four girls")]
    static IEnumerable<SceneObject> FourGirls() => Faces([new(0, 2, 2, 4, 1, 1, 0, 1), new(0, 2, 2, 4, 7, 10, 0, 6), new(5, 5, 0, 2, 0, 7, 9, 3), new(2, 0, 5, 5, 3, 6, 7, 4)], 4);

    /// Any mix must be pretty.
    [Scene("gallery/mixed girls")]
    static IEnumerable<SceneObject> MixedGirls()
    {
        var chance = new Random(7);
        return Faces([.. Enumerable.Range(0, 18).Select(i => new Looks(chance.Next(6), chance.Next(6), chance.Next(6), chance.Next(6), chance.Next(8), chance.Next(12), chance.Next(16), i % 9 + 1, i < 9 ? -1 : chance.Next(360)))], 6);
    }

    static IEnumerable<SceneObject> Faces(Looks[] all, int row) => Sheet(new(0, 1.20f, 6), MathF.Max(2.0f * row, 3.6f * MathF.Ceiling((float)all.Length / row)),
        [.. all.Select((looks, i) => Person(((row - 1) / 2f - i % row) * 0.36f, i % 2 * 24 - 12, girl => { OnlyHead(girl); Wear(girl, looks); }, ((all.Length / row - 1) / 2f - i / row) * 0.38f, looks.Cut))]);

    static void OnlyHead(SceneObject girl)
    {
        foreach (var thing in girl.Subtree().Where(thing => thing.Name is "Arm" or "Hand" or "Leg" or "Body").ToArray()) thing.Active = false;
    }

    static void Wear(SceneObject girl, Looks looks)
    {
        foreach (var thing in girl.Subtree())
        {
            if (thing.Get<SkinnedRenderer>() is not { Mesh: not null } part) continue;
            foreach (var material in part.Materials)
                if (material.Name is "head" or "body" or "arm" or "leg" or "hand") material.Color = Color.Hex(skins[looks.Skin]);
            if (part.Name == "Head")
            {
                part.SetShape(5 - looks.Mouth, looks.Mouth == 5 ? 40 : 100);
                part.SetShape(11 - looks.Face, looks.Face == 5 ? 80 : 100);
                part.SetShape(17 - looks.Nose, 100);
                part.SetShape(18 + looks.Eyes, 100);
                part.SetShape("smile", 35);
            }
            if (part.Name is "EyeBall" or "Eyelash") part.SetShape(looks.Eyes, 100);
            if (part.Name == "EyeBall") part.Material!.MainTexture = Resources.Load<Picture>($"texture/eye/eye_{looks.Iris + 1:D3}");
            if (part.Name == "EyeBrow") part.Material!.MainTexture = Resources.Load<Picture>($"texture/eyebrow/eyebrow_{looks.Brow + 1:D3}");
            if (part.Name == "Hair" && looks.Hue >= 0)
            {
                part.Material!.Set("_Hue", Hue(looks.Hue));
                foreach (var (name, number) in (ReadOnlySpan<(string, float)>)[("_SaturMin", 0), ("_SaturRatio", 1), ("_SaturAdd", 0.1f), ("_LightMax", 2), ("_LightRatio", 0.5f), ("_LightAdd", 3)]) part.Material.Set(name, number);
            }
        }
    }

    static Color Hue(float degrees)
    {
        float Channel(float shift) => Math.Clamp(MathF.Abs((degrees / 60 + shift) % 6 - 3) - 1, 0, 1);
        return new(Channel(0), Channel(4), Channel(2));
    }

    [Scene("gallery/adults")]
    static IEnumerable<SceneObject> Adults() => Sheet(new(0, 0.84f, 6), 16.5f,
        [Person(-0.1f, 0, girl => Doll.Stand(girl, 72)), .. new[] { 2, 3, 8, 9 }.Select((hair, i) => Person(i < 2 ? -1.3f + i * 0.62f : -0.68f + i * 0.62f, i * 12 - 20, adult => { Doll.Stand(adult, 75); if (i > 0) Look(adult, 25); }, hair: hair, kind: "adult_"))]);

    [Scene("gallery/adult faces")]
    static IEnumerable<SceneObject> AdultFaces() => Sheet(new(0, 1.49f, 6), 8f,
        [.. new Looks[] { new(2, 0, 3, 2, 4, 4, 1, 3), new(4, 4, 1, 3, 6, 2, 0, 3), new(5, 3, 2, 3, 1, 9, 2, 8), new(3, 1, 5, 4, 5, 3, 0, 9) }.Select((looks, i) => Person((1.5f - i) * 0.36f, i % 2 * 30 - 15, adult => { Doll.Stand(adult, 80); Wear(adult, looks); }, hair: looks.Cut, kind: "adult_"))]);

    [Scene("gallery/girl shapes")]
    static IEnumerable<SceneObject> Shapes() => Choices(0, 24, 6, shape => shape / 6 == 2 ? 35 : 0);

    [Scene("gallery/girl life")]
    static IEnumerable<SceneObject> Life() => Choices(24, 8, 4, _ => 0);

    /// Where the salons' points fall on her face, and a shadow on the layer round the eyes.
    [Scene("gallery/girl paint")]
    static IEnumerable<SceneObject> Paint() => Sheet(new(0, 1.22f, 6), 3.2f, [Person(-0.14f, 0, Painted, 0, 2), Person(0.14f, 35, Painted, 0, 2)]);

    static void Painted(SceneObject girl)
    {
        Vector2[] points = [new(.5186f, .5664f), new(.5957f, .5479f), new(.5781f, .4639f), new(.3838f, .3135f), new(.4277f, .2354f), new(.6709f, .3281f), new(.7471f, .2871f), new(.3468f, .3852f), new(.7603f, .3815f), new(.67f, .2137f), new(.4545f, .2014f), new(.5555f, .3728f), new(.6601f, .5848f), new(.455f, .5841f)];
        var face = girl.GetAll<SkinnedRenderer>().First(part => part.Name == "Head").Material!;
        face.Set("_LayerTex1", Draw(at => points.Any(point => Vector2.Distance(point, at) < 0.009f) ? Color.Hex("#3A7BE0") : Color.Clear));
        face.Set("_LayerTex2", Draw(at => (at - new Vector2(at.X < 0.5f ? 0.27f : 0.73f, 0.69f)) / new Vector2(0.14f, 0.12f) is var off && off.Length() < 1 ? Color.Hex("#9A4FD0").WithAlpha(0.8f * (1 - off.Length())) : Color.Clear));
    }

    static Picture Draw(Func<Vector2, Color> color)
    {
        var picture = new Picture(512, 512, Color.Clear);
        for (var y = 0; y < 512; y++)
            for (var x = 0; x < 512; x++) picture[x, y] = color(new Vector2(x + 0.5f, y + 0.5f) / 512).Packed;
        return picture;
    }

    /// On their way down the lids must not let the ball through.
    [Scene("gallery/girl blink")]
    static IEnumerable<SceneObject> Blink() => Sheet(new(0, 1.22f, 6), 3.9f, [.. Enumerable.Range(0, 8).Select(i => Person((1.5f - i % 4) * 0.2f, i < 4 ? 0 : 50, girl => Look(girl, 24, 20 + i % 4 * 20), i < 4 ? 0.1f : -0.1f, 2))]);

    /// The first stands on the left.
    static IEnumerable<SceneObject> Choices(int first, int count, int row, Func<int, float> turn) => Sheet(new(0, 1.22f, 6), count / row * 2.45f,
        [.. Enumerable.Range(0, count).Select(i => Person(((row - 1) / 2f - i % row) * 0.27f, turn(first + i), girl => Shape(girl, first + i), ((count / row - 1) / 2f - i / row) * 0.26f, 2))]);

    static void Shape(SceneObject girl, int shape)
    {
        OnlyHead(girl);
        Look(girl, shape);
    }

    static void Look(SceneObject girl, int shape, float weight = 100)
    {
        string[] life = ["blink", "smile", "open", "wide", "lookRight", "lookLeft", "lookUp", "lookDown"];
        foreach (var thing in girl.Subtree())
            if (thing.Get<SkinnedRenderer>() is { Mesh: not null } renderer)
            {
                if (shape >= 24) renderer.SetShape(life[shape - 24], weight);
                else if (renderer.Name == "Head") renderer.SetShape(shape, 100);
                else if (shape >= 18 && renderer.Name is "EyeBall" or "Eyelash") renderer.SetShape(shape - 18, 100);
            }
    }

    static IEnumerable<SceneObject> Sheet(Vector3 from, float fieldOfView, SceneObject[] people, float down = 0)
    {
        var eye = Studio.Eye(from, fieldOfView);
        eye.LocalAngles = new(down, 180, 0);
        if (down > 0) eye.LocalPosition += new Vector3(0, MathF.Tan(down * MathF.PI / 180) * from.Z, 0);
        return [eye, new SceneObject("room").With<Backdrop>(), .. people];
    }

    static SceneObject Person(float x, float turn, Action<SceneObject> pose, float y = 0, int hair = 1, string kind = "")
    {
        var girl = Robot.Girl.Person(kind, $"hair_{hair:D3}_001")!;
        girl.LocalPosition = new(x, y, 0);
        girl.LocalAngles = new(0, turn, 0);
        pose(girl);
        return girl;
    }

    internal static void Turn(SceneObject girl, string bone, float x, float y, float z)
    {
        girl.Find("Bip001 " + bone)!.LocalAngles = new(x, y, z);
        // Elbows, knees and the roots of her legs go half the way.
        if (bone.EndsWith("Forearm") || bone.EndsWith("Calf") || bone.EndsWith("Thigh")) Turn(girl, bone.Replace("Forearm", "Elbow").Replace("Calf", "Knee").Replace("Thigh", "Hip"), x / 2, y / 2, z / 2);
    }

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
            Turn(girl, side + " UpperArm", 0, side == "L" ? 80 : -80, 0);
            Turn(girl, side + " Forearm", 0, side == "L" ? 60 : -60, 0);
        }
    }
}
