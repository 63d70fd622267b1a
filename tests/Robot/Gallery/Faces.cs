/*
 * Lays out sheets of girls' heads to compare features, skins, expressions and paint. A scene picks
 * a grid through Rows or Choices, or sets out its own, and gives Person a callback that prepares
 * the girl. In the callbacks OnlyHead hides the body, Wear applies a set of Looks, and Look or
 * Shape moves the face. All of them rest on the numbering of the head's shapes: 0 to 23 are four
 * blocks of six, for mouth, face, nose and eyes, and from 24 on this class counts through its own
 * list of named shapes.
 */
using Game;
using static Robot.People;

namespace Robot;

/// <summary>Faces close up: the four girls, every choice, every skin, and all that moves in them.</summary>
static class Faces
{
    /// <summary>A face as the game keeps it: the choices for eyes, face, nose and mouth, skin, iris, brows, hair and its colour.</summary>
    public readonly record struct Looks(int Eyes, int Face, int Nose, int Mouth, int Skin, int Iris, int Brow, int Cut, float Hue = -1);

    /// <summary>Ava, Mary, Judi and Cate.</summary>
    static readonly Looks[] four = [new(0, 2, 2, 4, 1, 1, 0, 1), new(0, 2, 2, 4, 7, 10, 0, 6), new(5, 5, 0, 2, 0, 7, 9, 3), new(2, 0, 5, 5, 3, 6, 7, 4, 335)];

    /// <summary>From three sides.</summary>
    [Scene("gallery/four girls")]
    static IEnumerable<SceneObject> FourGirls() => Rows(four, 0.42f, (0, 0, "smile", 60), (38, 0, "smile", 60), (90, 0, "smile", 60));

    /// <summary>Laughing, with her head bowed, with her eyes shut: she is lovable in all of it.</summary>
    [Scene("gallery/four girls moved")]
    static IEnumerable<SceneObject> Moved() => Rows(four, 0.42f, (15, 0, "smile cheekUp", 90), (15, 22, "smile", 50), (0, 0, "smile blink", 100));

    /// <summary>
    /// One column for each colour in the game's table, so a colour added there appears here by
    /// itself. Everything but skin and hair stays the same.
    /// </summary>
    [Scene("gallery/skins")]
    static IEnumerable<SceneObject> Skins() => Rows([.. Enumerable.Range(0, ShapingRoleData.mSkinColor.Length).Select(skin => four[0] with { Skin = skin, Cut = 2 })], 0.30f, (0, 0, "smile", 35), (50, 0, "smile", 35));

    /// <summary>
    /// Centres the grid on zero, with looks as columns and poses as rows. Four looks at 0.42 stand
    /// at x = 0.63, 0.21, -0.21 and -0.63, and three rows at y = 0.385, 0 and -0.385. Dividing by
    /// 2f keeps the half step that an even count needs.
    /// </summary>
    static IEnumerable<SceneObject> Rows(Looks[] all, float wide, params (float Turn, float Bowed, string Shape, float Weight)[] rows) => Sheet(new(0, 1.23f, 6), rows.Length * 3.75f,
        [.. rows.SelectMany((row, r) => all.Select((looks, i) => Person(((all.Length - 1) / 2f - i) * wide, row.Turn, girl =>
        {
            OnlyHead(girl);
            // Must come before Look: Wear sets the head's smile to 35, and the row's own weight
            // then replaces it.
            Wear(girl, looks);
            Turn(girl, "Head", row.Bowed, 0, 0);
            Look(girl, row.Shape, row.Weight);
        }, ((rows.Length - 1) / 2f - r) * 0.385f, looks.Cut)))]);

    /// <summary>Any mix must be pretty.</summary>
    [Scene("gallery/mixed girls")]
    static IEnumerable<SceneObject> MixedGirls()
    {
        // The fixed seed gives the same girls on each run. A draw added or moved changes the girls
        // that come after it.
        var chance = new Random(7);
        return Sheet(new(0, 1.20f, 6), 12,
            [.. Enumerable.Range(0, 18).Select(i => Person((2.5f - i % 6) * 0.36f, i % 2 * 24 - 12, girl =>
            {
                OnlyHead(girl);
                // Next leaves out its upper bound, so Next(6) gives 0 to 5, as the blocks of six
                // need. The 0 for Cut has no effect, because Wear does not read it and Person gets
                // the hair as 1 to 9. The first nine keep their hair colour.
                Wear(girl, new(chance.Next(6), chance.Next(6), chance.Next(6), chance.Next(6), chance.Next(8), chance.Next(12), chance.Next(16), 0, i < 9 ? -1 : chance.Next(360)));
            }, (1 - i / 6) * 0.38f, i % 9 + 1))]);
    }

    public static void OnlyHead(SceneObject girl)
    {
        // The list is complete before the first thing is switched off, so the tree does not change
        // while it is walked.
        foreach (var thing in girl.Subtree().Where(thing => thing.Name is "Arm" or "Hand" or "Leg" or "Body").ToArray()) thing.Active = false;
    }

    /// <summary>
    /// Sets the chosen shapes but does not clear others, so it expects a freshly built girl. Looks
    /// put on over earlier ones would mix with them.
    /// </summary>
    public static void Wear(SceneObject girl, Looks looks)
    {
        foreach (var thing in girl.Subtree())
        {
            if (thing.Get<SkinnedRenderer>() is not { Mesh: not null } part) continue;
            foreach (var material in part.Materials)
                if (material.Name is "head" or "body" or "arm" or "leg" or "hand") material.Color = ShapingRoleData.mSkinColor[looks.Skin];
            if (part.Name == "Head")
            {
                // Mouth, face and nose count backwards within their blocks and eyes count
                // forwards. Ava's mouth 4, face 2, nose 2 and eyes 0 become shapes 1, 9, 15 and
                // 18. A choice outside 0 to 5 would land in a neighbouring block or below zero.
                // Mouth 5 and face 5 are applied at less than full weight.
                part.SetShape(5 - looks.Mouth, looks.Mouth == 5 ? 40 : 100);
                part.SetShape(11 - looks.Face, looks.Face == 5 ? 80 : 100);
                part.SetShape(17 - looks.Nose, 100);
                part.SetShape(18 + looks.Eyes, 100);
                part.SetShape("smile", 35);
            }
            // Ball and lashes have the eye shapes at 0 to 5, without the head's offset of 18. They
            // must follow the same choice to fit the lids.
            if (part.Name is "EyeBall" or "Eyelash") part.SetShape(looks.Eyes, 100);
            // Choices count from 0 and the pictures from 1, in three digits: iris 10 loads
            // eye_011.
            if (part.Name == "EyeBall") part.Material!.MainTexture = Resources.Load<Picture>($"texture/eye/eye_{looks.Iris + 1:D3}");
            if (part.Name == "EyeBrow") part.Material!.MainTexture = Resources.Load<Picture>($"texture/eyebrow/eyebrow_{looks.Brow + 1:D3}");
            // The default of -1 leaves the hair as it is, while 0 is a real hue.
            if (part.Name == "Hair" && looks.Hue >= 0)
            {
                part.Material!.Set("_Hue", Hue(looks.Hue));
                foreach (var (name, number) in (ReadOnlySpan<(string, float)>)[("_SaturMin", 0), ("_SaturRatio", 1), ("_SaturAdd", 0.1f), ("_LightMax", 2), ("_LightRatio", 0.5f), ("_LightAdd", 3)]) part.Material.Set(name, number);
            }
        }
    }

    static Color Hue(float degrees)
    {
        // Each channel is the same ramp, shifted round the circle of six parts and cut to 0 to 1.
        // For 335 degrees red is 1, green 0 and blue about 0.42.
        float Channel(float shift) => Math.Clamp(MathF.Abs((degrees / 60 + shift) % 6 - 3) - 1, 0, 1);
        return new(Channel(0), Channel(4), Channel(2));
    }

    /// <summary>
    /// Shapes 12 to 17 are the noses, and only these are turned by 35 degrees, so that they show
    /// from the side.
    /// </summary>
    [Scene("gallery/girl shapes")]
    static IEnumerable<SceneObject> Shapes() => Choices(0, 24, 6, shape => shape / 6 == 2 ? 35 : 0, girl => Look(girl, "smile", 35));

    [Scene("gallery/girl life")]
    static IEnumerable<SceneObject> Life() => Choices(24, life.Length, 6, _ => 0);

    /// <summary>
    /// Shape 24 is the first name here, 25 the second. The order decides the place on the sheet,
    /// and a new name gets its own picture because Life takes its count from the length.
    /// </summary>
    static readonly string[] life = ["blink", "smile", "open", "wide", "lookRight", "lookLeft", "lookUp", "lookDown", "lidDown", "cheekUp", "browUp", "browOne", "browKind", "browStern", "browDown", "browWorried", "lipsPressed", "mouthOne", "mouthSad"];

    /// <summary>Where the salons' points fall on her face, and a shadow on the layer round the eyes.</summary>
    [Scene("gallery/girl paint")]
    static IEnumerable<SceneObject> Paint() => Sheet(new(0, 1.22f, 6), 3.2f, [Person(-0.14f, 0, Painted, 0, 2), Person(0.14f, 35, Painted, 0, 2)]);

    static void Painted(SceneObject girl)
    {
        Vector2[] points = [new(.5186f, .5664f), new(.5957f, .5479f), new(.5781f, .4639f), new(.3838f, .3135f), new(.4277f, .2354f), new(.6709f, .3281f), new(.7471f, .2871f), new(.3468f, .3852f), new(.7603f, .3815f), new(.67f, .2137f), new(.4545f, .2014f), new(.5555f, .3728f), new(.6601f, .5848f), new(.455f, .5841f)];
        // Points and shadow are both given in the head's texture coordinates, from 0 to 1. A girl
        // without a part named Head makes First throw.
        var face = girl.GetAll<SkinnedRenderer>().First(part => part.Name == "Head").Material!;
        face.Set("_LayerTex1", Draw(at => points.Any(point => Vector2.Distance(point, at) < 0.009f) ? Color.Hex("#3A7BE0") : Color.Clear));
        // An oval on each half of the texture. Dividing by its half axes makes the edge length 1,
        // so the alpha falls evenly from 0.8 in the middle through 0.4 halfway to nothing.
        face.Set("_LayerTex2", Draw(at => (at - new Vector2(at.X < 0.5f ? 0.27f : 0.73f, 0.69f)) / new Vector2(0.14f, 0.12f) is var off && off.Length() < 1 ? Color.Hex("#9A4FD0").WithAlpha(0.8f * (1 - off.Length())) : Color.Clear));
    }

    static Picture Draw(Func<Vector2, Color> color)
    {
        var picture = new Picture(512, 512, Color.Clear);
        // The half added to x and y asks for the colour at the pixel's middle, so both edges are
        // treated alike.
        for (var y = 0; y < 512; y++)
            for (var x = 0; x < 512; x++) picture[x, y] = color(new Vector2(x + 0.5f, y + 0.5f) / 512).Packed;
        return picture;
    }

    /// <summary>On their way down the lids must not let the ball through.</summary>
    [Scene("gallery/girl blink")]
    static IEnumerable<SceneObject> Blink() => Sheet(new(0, 1.22f, 6), 3.9f, [.. Enumerable.Range(0, 8).Select(i => Person((1.5f - i % 4) * 0.2f, i < 4 ? 0 : 50, girl => Look(girl, "blink", 20 + i % 4 * 20), i < 4 ? 0.1f : -0.1f, 2))]);

    /// <summary>The first stands on the left.</summary>
    static IEnumerable<SceneObject> Choices(int first, int count, int row, Func<int, float> turn, Action<SceneObject>? more = null) => Sheet(new(0, 1.22f, 6), (count + row - 1) / row * 2.95f,
        [.. Enumerable.Range(0, count).Select(i => Person(((row - 1) / 2f - i % row) * 0.36f, turn(first + i), girl => { Shape(girl, first + i); more?.Invoke(girl); }, (((count + row - 1) / row - 1) / 2f - i / row) * 0.31f, 2))]);

    /// <summary>The first 24 by the game's numbers, the others by name.</summary>
    static void Shape(SceneObject girl, int shape)
    {
        OnlyHead(girl);
        // Below 24 the number goes straight to the head. From 18 on, ball and lashes move along:
        // 20 sets the head's 20 and their 2.
        if (shape >= 24) Look(girl, life[shape - 24]);
        else
            foreach (var part in girl.GetAll<SkinnedRenderer>())
                if (part.Name == "Head") part.SetShape(shape, 100);
                else if (shape >= 18 && part.Name is "EyeBall" or "Eyelash") part.SetShape(shape - 18, 100);
    }

    /// <summary>
    /// Takes several names parted by spaces and gives them all one weight: "smile cheekUp" at 90
    /// sets both to 90. Shapes set earlier under other names stay.
    /// </summary>
    public static void Look(SceneObject girl, string shape, float weight = 100)
    {
        foreach (var part in girl.GetAll<SkinnedRenderer>())
            foreach (var one in shape.Split(' ')) part.SetShape(one, weight);
    }
}
