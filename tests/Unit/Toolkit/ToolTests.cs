/*
 * Checks the small helpers of the toolkit: colours, texts, enumerations, scene children, touch
 * hits, ranges, picture cuts, dictionaries and camera conversions. Most tests feed a static helper
 * and compare its result with a worked value. Those on touch and cameras first enter objects into
 * the stage, because the helpers look up the main camera and colliders there. Tests that expect a
 * logged message read it from Errors, which must be empty before the failing call.
 */
using Game;
using Tests.Engine;
using Range = Quorvel.Range;

namespace Tests.Toolkit;

public sealed class ToolTests : StageTest
{
    [Fact]
    public void Colours_become_texts_and_numbers_and_come_back()
    {
        // Halves go to the even neighbour: 0.5 becomes 0, 2.5 becomes 2 and 3.5 becomes 4. The
        // alpha left out counts as 1 and so becomes 255.
        Assert.Equal(new Color(0, 2, 4, 255), VXTool.Color1To255(new(0.5f / 255, 2.5f / 255, 3.5f / 255)));
        Assert.Equal(new Color(1, 0, 0.2f), VXTool.Color255To1(255, 0, 51));
        // Alpha takes no part in the comparison, but a difference of 0.005 in red is enough to
        // make colours unequal.
        Assert.True(VXTool.ColorEqual(new(0.5f, 0, 0, 0), new(0.5f, 0, 0)));
        Assert.False(VXTool.ColorEqual(new(0.5f, 0, 0), new(0.505f, 0, 0)));
        // Three or four digits are doubled one by one, so F48 becomes FF4488, and a missing alpha
        // becomes FF. Text that is not a colour gives white; "+12345" has six characters, but a
        // plus is no hex digit.
        foreach (var (text, back) in new[] { ("F0408F80", "F0408F80"), ("f0408f", "F0408FFF"), ("F48", "FF4488FF"), ("F488", "FF448888"), ("", "FFFFFFFF"), ("no colour", "FFFFFFFF"), ("+12345", "FFFFFFFF") })
            Assert.Equal(back, VXTool.ColorToString(VXTool.StringToColor(text)));
    }

    [Fact]
    public void Another_hue_keeps_how_pale_and_how_bright_a_colour_is()
    {
        void Same(Color wanted, Color found) => Assert.True(Vector4.Distance(wanted.Vector, found.Vector) < 1e-5f, $"{found}");
        // Hue 1/3 is green. The alpha of 0.5 is not carried over, since the wanted colour has
        // alpha 1.
        Same(new(0.2f, 0.8f, 0.2f), VimoColorBlend.ReplaceHue(new(0.8f, 0.2f, 0.2f, 0.5f), 1 / 3f));
        // Hue 1 is a full turn and means red, as 0 does.
        Same(new(0.8f, 0.2f, 0.2f), VimoColorBlend.ReplaceHue(new(0.2f, 0.2f, 0.8f), 1));
        // Grey has no saturation, so a new hue cannot show.
        Same(new(0.3f, 0.3f, 0.3f), VimoColorBlend.ReplaceHue(new(0.3f, 0.3f, 0.3f), 0.7f));
        // Pale grey is made fuller, bright white brighter than white.
        Same(new(0.5f, 0.25f, 0.25f), VimoColorBlend.ReplaceHue(new(0.5f, 0.5f, 0.5f), 0, new(0.1f, 1, 0.5f), new(0.6f, 1, 1)));
        // The brightness goes from 1 to 2 and is not cut off at 1.
        Same(new(2, 2, 2), VimoColorBlend.ReplaceHue(Color.White, 0, default, new(0.6f, 1, 1)));
    }

    /// <summary>
    /// Text without exactly three numbers gives the zero vector instead of an exception. Each
    /// expected vector is also written out and read back.
    /// </summary>
    [Theory]
    [InlineData("(1, 2.5,-3)", 1, 2.5, -3)] [InlineData("(1, 2)", 0, 0, 0)] [InlineData("(1, 2, 3, 4)", 0, 0, 0)] [InlineData("", 0, 0, 0)] [InlineData("(", 0, 0, 0)]
    public void Places_are_read_from_texts(string text, float x, float y, float z)
    {
        Assert.Equal(new Vector3(x, y, z), VXTool.CreateVecotr3(text));
        Assert.Equal(new Vector3(x, y, z), VXTool.CreateVecotr3(VXTool.Vector3ToString(new(x, y, z))));
    }

    enum Shape { [EnumDesc("round", "like a ball")] Round, Square }

    [Fact]
    public void Members_of_an_enumeration_have_texts()
    {
        // Without an index the first text of the attribute is returned; index 1 picks the second.
        Assert.Equal(("round", "like a ball"), (VXEnum.Get(Shape.Round), VXEnum.Get(Shape.Round, 1)));
        Assert.Empty(Errors);
        // A member without the attribute gives an empty text and logs an error, where a parse of a
        // wrong name throws. Parsing also minds upper and lower case.
        Assert.Equal("", VXEnum.Get(Shape.Square));
        Assert.Equal(["Can not found such desc for field `Square` in type `Shape`"], Errors);
        Assert.Equal(Shape.Square, VXTool.TrunEnum<Shape>("Square"));
        Assert.ThrowsAny<ArgumentException>(() => VXTool.GetEnmu<Shape>("square"));
    }

    [Fact]
    public void Children_go_with_or_without_the_hidden_ones()
    {
        var parent = new SceneObject("parent", new SceneObject("seen"), new SceneObject("hidden") { Active = false }).Enter();
        // The search includes the object it starts from, but passes over inactive children.
        Assert.NotNull(VXTool.GetGameobjectInChildren(parent, "parent"));
        Assert.Null(VXTool.GetGameobjectInChildren(parent, "hidden"));
        // This variant leaves inactive children in place; the one in VXTransformExtensions takes
        // them too. The children are compared after a step has run.
        VXTool.RemoveAllChildren(parent);
        Steps(1);
        Assert.Equal(["hidden"], parent.Children.Select(child => child.Name));
        VXTransformExtensions.RemoveAllChildren(parent);
        Steps(1);
        Assert.Empty(parent.Children);
        SceneObject? gone = parent;
        // The variable is passed by reference so that it can be set to null along with the
        // destruction.
        VXTool.DestroyGameObject(ref gone);
        Assert.True(gone is null && parent.Destroyed);
    }

    [Fact]
    public void Fingers_find_what_lies_under_them()
    {
        // The box is 2 wide around its place, so its front face lies at z - 1.
        static SceneObject Box(string name, float x, float z) => new SceneObject(name) { Layer = 2 }.At(x, 0, z).With<BoxCollider>(box => box.Size = new(2)).Enter();
        var middle = new Vector2(640, 360);
        // With no camera on the stage there is nothing to cast a ray from, and the helpers answer
        // with an empty hit or false.
        Assert.Null(VXCollider.GetTouchHit(new(0.5f)).Collider);
        Assert.False(VXCollider.GetHitEnable(null, middle));

        var camera = new SceneObject("eye") { Tag = Camera.MainTag }.At(0, 0, -10).With<Camera>().Enter().Get<Camera>()!;
        var (near, far, aside) = (Box("near", 0, 0), Box("far", 0, 200), Box("aside", 4, 0));
        near.Add<Particles>();
        far.Add<Particles>();
        Collider Of(SceneObject thing) => thing.Get<Collider>()!;

        // GetTouchHit takes fractions of the screen, whereas the calls below take pixels such as
        // (640, 360).
        Assert.Same(near, VXCollider.GetTouchHit(new(0.5f)).Object);
        Assert.Null(VXCollider.GetTouchHit(new(0.1f)).Collider);
        Assert.Equal(-1, VXCollider.GetColliderPos(Of(near), middle).Z, 1e-4);
        // The main camera alone looks less far.
        Assert.Equal(default, VXCollider.GetColliderPos(Of(far), middle));
        // The front face of the far box is at 200 - 1 = 199, and it is reached when the camera is
        // passed in.
        Assert.Equal(199, VXCollider.GetColliderPos(camera, Of(far), middle).Z, 1e-2);
        Assert.False(VXCollider.IsTouchCollider(camera, Of(aside), middle));
        // The point has z 3 while the box ends at z 1, so depth is ignored and x and y alone
        // decide.
        Assert.True(VXCollider.IsTouchUICollider(Of(aside), new(4.5f, 0.5f, 3)));
        Assert.Same(near.Get<Particles>(), VXCollider.GetComponent<Particles>(camera, middle));
        // Hits come nearest first, and objects lacking the wanted component are left out.
        Assert.Equal([near, far], VXCollider.GetHitList<Particles>(middle).Select(hit => hit.Object));
        Assert.Empty(VXCollider.GetHitList<Camera>(middle));
    }

    [Fact]
    public void A_range_keeps_its_value_inside()
    {
        // Two separate numbers are kept as given, even in falling order; the ends of a vector are
        // sorted.
        Assert.Equal((5, 1, 1), (new Range(5, 1).min, new Range(5, 1).max, new Range(5, 1).current));
        var range = new Range(new Vector2(5, 1));
        Assert.Equal((1, 5, 1), (range.min, range.max, range.current));
        range.current = 10;
        Assert.Equal((5, 1), (range[2], range.CurrentPercentage));
        // The start value 0 is lifted to 2 and percentages are held between 0 and 1, but
        // MappedPoint is not: 1 + 2 * (5 - 1) = 9.
        Assert.Equal((2, 0, 1, 9), (new Range(2, 5, 0).current, range.Percentage(-3), range.Percentage(7), range.MappedPoint(2)));
        // A range without width answers 0 rather than dividing by zero.
        Assert.Equal(0, new Range(3, 3).Percentage(3));
        range.Negate();
        Assert.Equal((-5, -1, 5), (range.min, range.max, range.current));
        Assert.Equal("[Min -  , Max - 1]", new Range(0, 1).ToString());
        Assert.Throws<ArgumentOutOfRangeException>(() => range[3] = 0);
        // The ends are cut to 1 and 3 and the upper one is left out, so 1 and 2 remain. Repeating
        // makes a stray value likely to show.
        for (var i = 0; i < 50; i++) Assert.InRange(new Range(1.9f, 3.9f).IntRandom, 1, 2);
    }

    [Fact]
    public void A_piece_of_a_picture_may_reach_beyond_its_edges()
    {
        var picture = new Picture(3, 2);
        // Numbering from 1 keeps real pixels apart from the 0 that fills cells beyond the edges.
        // The rows are 1 2 3 and 4 5 6, so a cut from (-1, -1) holds pixel 1 in its last cell.
        for (uint i = 0; i < 6; i++) picture.Pixels[i] = i + 1;
        Assert.Equal([2u, 3u, 5u, 6u], picture.Cut(1, 0, 2, 2).Pixels);
        Assert.Equal([0u, 0u, 0u, 1u], picture.Cut(-1, -1, 2, 2).Pixels);
        Assert.Equal([6u, 0u, 0u, 0u], picture.Cut(2, 1, 2, 2).Pixels);
        Assert.Equal([0u], picture.Cut(7, 7, 1, 1).Pixels);
    }

    /// <summary>
    /// 11, 12, 111 and 113 take "th" although their last digits alone would call for another
    /// ending.
    /// </summary>
    [Theory]
    [InlineData("1st", 1)] [InlineData("2nd", 2)] [InlineData("3rd", 3)] [InlineData("4th", 4)] [InlineData("11th", 11)] [InlineData("12th", 12)]
    [InlineData("20th", 20)] [InlineData("21st", 21)] [InlineData("101st", 101)] [InlineData("111th", 111)] [InlineData("113th", 113)] [InlineData("120th", 120)]
    public void Places_are_called_as_people_say(string text, int place) => Assert.Equal(text, VXTool.RankSuffix(place));

    [Fact]
    public void Times_go_into_texts_and_back()
    {
        var now = new DateTime(2026, 12, 18, 14, 3, 9);
        Assert.Equal(now, VXTool.StringConverToDateTime(VXTool.ConvertDateTime(now).ToString()));
        Assert.Equal(1970, VXTool.StringConverToDateTime("").Year);
    }

    [Fact]
    public void Lists_and_names_forgive_what_is_missing()
    {
        Dictionary<string, List<int>?>? none = null;
        var map = new Dictionary<string, List<int>?>();
        // Both helpers are extension methods and accept a null dictionary.
        Assert.Null(none.GetValue("a") ?? none.GetOrAddDefaultValue("a"));
        Assert.Null(map.GetValue("a"));
        Assert.Empty(map);
        // GetValue leaves the map empty, while this call stores the key with the default of a
        // list, which is null.
        Assert.Null(map.GetOrAddDefaultValue("a"));
        Assert.True(map.ContainsKey("a"));
        // The keys are word lengths: "bee" and "ant" both give 3, and the first one wins.
        Assert.Equal(["ox", "bee"], VimoData.CreateDictionary(["ox", "bee", "ant"], word => word.Length)!.Values);

        // A number in text form is accepted, so "5" is Friday. A failed parse leaves the value 0.
        foreach (var (text, found, value) in new (string?, bool, DayOfWeek)[] { ("Friday", true, DayOfWeek.Friday), ("5", true, DayOfWeek.Friday), ("friday", false, 0), ("", false, 0), (null, false, 0) })
            Assert.Equal((found, value), (text.ToEnum<DayOfWeek>(out var day), day));
    }

    [Fact]
    public void A_picture_fills_a_rectangle_unstretched()
    {
        var wide = new SceneObject("wide").With<global::Engine.Rectangle>(part => part.Size = new(200, 100)).Rectangle!;
        // The rectangle is twice as wide as high. A square picture shows its full width and the
        // middle half of its height; one four times as wide as high shows the middle half of its
        // width.
        Assert.Equal(new Box(new(0, 0.25f), new(1, 0.75f)), VXTool.AutoAdaptImage(wide, new Picture(64, 64)));
        Assert.Equal(new Box(new(0.25f, 0), new(0.75f, 1)), VXTool.AutoAdaptImage(wide, new Picture(256, 64)));
    }

    [Fact]
    public void A_point_of_the_world_is_found_in_the_interface()
    {
        new SceneObject("eye") { Tag = Camera.MainTag }.At(0, 0, -10).With<Camera>().Enter();
        var interfaceCamera = new SceneObject("interface") { Tag = "UICamera" }.At(0, 0, -10).With<Camera>(camera => camera.HalfHeight = 3.84f).Enter();
        var place = new Vector3(1, 2, 5);
        var shown = VXTool.GetSceneToUIWorldPos(place);
        Assert.Equal(0, shown.Z);
        var (there, here) = (VXTool.GetUIToScreenPos(shown), VXTool.GetSceneToScreenPos(place));
        // The two points differ in the world, but must fall on the same spot of the screen.
        Assert.True(Vector2.Distance(there.AsVector2(), here.AsVector2()) < 0.01f);
        var converted = VimoRay.ConvertCameraPos(place, Camera.Main!, interfaceCamera.Get<Camera>()!);
        // Both cameras stand at z -10, so keeping the distance of 15 keeps z at 5.
        Assert.Equal(5, converted.Z, 1e-4);
    }
}
