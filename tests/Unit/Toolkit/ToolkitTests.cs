/*
 * Checks the toolkit as a whole: copies of templates, waits, random draws, saved files, pictures,
 * dictionaries and switchable settings. The constructor registers the template "test/lamp", which
 * the loading tests then copy by path. Waits are started as routines and move on with Steps, while
 * their callbacks write to Notes and Heard returns the text. Logged failures gather in Errors, so
 * a test that counts them depends on the calls before. File tests work below Files.Data and touch
 * the disk.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class ToolkitTests : StageTest
{
    /// <summary>
    /// A typed null picks the overload of SetParent for scene objects, which a bare null would
    /// leave open.
    /// </summary>
    static readonly SceneObject nothing = null!;

    /// <summary>
    /// The test framework builds a new instance for every test, so the template is registered
    /// before each one. The bulb is inactive, which lets tests tell searches with and without
    /// hidden children apart.
    /// </summary>
    public ToolkitTests() => Templates.Register("test/lamp", () => new SceneObject("lamp", new SceneObject("bulb") { Active = false }.With<Particles>())
    {
        // Place, angles and scale all differ from the defaults, so a copy that loses them is
        // noticed.
        LocalPosition = new(1, 2, 3), LocalAngles = new(0, 90, 0), LocalScale = new(2)
    });

    [Fact]
    public void A_copy_stands_where_it_is_wanted()
    {
        // The parent stands at x 10, so the lamp's own (1, 2, 3) means (11, 2, 3) when taken as
        // local and (1, 2, 3) when taken as world. Non drops the template's values: the copy sits
        // on the parent with size 1.
        var parent = new SceneObject("room") { LocalPosition = new(10, 0, 0) }.Enter();
        (VimoLoad.TransStayOption Stay, Vector3 Place, float Size)[] cases =
        [
            (VimoLoad.TransStayOption.Non, new(10, 0, 0), 1),
            (VimoLoad.TransStayOption.Local, new(11, 2, 3), 2),
            (VimoLoad.TransStayOption.World, new(1, 2, 3), 2)
        ];
        foreach (var (stay, place, size) in cases)
        {
            var lamp = VimoLoad.Instantiate("test/lamp", parent, stay)!;
            Assert.Same(parent, lamp.Parent);
            Assert.True(Vector3.Distance(place, lamp.Position) < 1e-4f, $"{stay}: {lamp.Position}");
            Assert.Equal(size, lamp.WorldScale.X);
            // With World the place must not depend on a parent, so this copy is made without one.
            Assert.Equal(place with { X = place.X }, VimoLoad.Instantiate("test/lamp", stay == VimoLoad.TransStayOption.World ? null : parent, stay)!.Position);
        }
        Assert.Null(VimoLoad.Instantiate("", parent));
        // The lamp has no camera, and asking for a component that the template lacks gives null.
        Assert.Null(VimoLoad.Instantiate<Camera>("test/lamp"));
        // A path without a template still yields an object, named after the last part of the path,
        // with the wanted component on it.
        var empty = VimoLoad.InstantiateOrCreate<Camera>("test/nowhere", parent);
        Assert.Equal(("nowhere", parent), (empty.Object.Name, empty.Object.Parent));
        // Moving a null object must pass quietly; Errors is checked below.
        VimoLoad.SetParent(nothing, parent);

        VimoLoad.SetParent(empty, null, VimoLoad.TransStayOption.World);
        Assert.Null(empty.Object.Parent);
        // Unlike Instantiate, this call adds the camera that the lamp lacks.
        Assert.IsType<Camera>(VimoLoad.InstantiateOrCreate(typeof(Camera), Templates.Find("test/lamp"), parent));
        // The particles sit on the inactive bulb, so they are found in place because hidden
        // children are included.
        Assert.IsType<Particles>(VimoLoad.InstantiateOrCreateInChildren(typeof(Particles), "test/lamp", includeInactive: true)!.Object.Parent!.Children[0].Get<Particles>());
        // Everything so far was quiet, which ties the one message below to the refused Graphic.
        Assert.Empty(Errors);
        Assert.Null(VimoLoad.GetOrAddComponent(typeof(Graphic), parent));
        Assert.Equal(["VimoLoad->GetOrAddComponent: component [Graphic] can NOT be added."], Errors);
    }

    [Fact]
    public void A_changed_copy_leaves_the_asset_alone()
    {
        Resources.Register("test/glow", () => new Material("unlit") { Color = Color.Black });
        // The caller gets a copy to paint white, and loading the asset again must still give
        // black.
        VimoLoad.InstantiateOrCreateAssets<Material>("test/glow")!.Color = Color.White;
        Assert.Equal(Color.Black, Resources.Load<Material>("test/glow")!.Color);
        Assert.Null(VimoLoad.InstantiateOrCreateAssets<Material>("test/nowhere"));
        Assert.Equal(["path is error or can not find \"Engine.Material\" target"], Errors);
    }

    [Fact]
    public void A_missing_part_is_added_once()
    {
        var lamp = VimoLoad.Instantiate("test/lamp")!;
        var hidden = lamp.Children[0].Get<Particles>();
        // The search reaches the inactive bulb when told to. Without the flag the bulb is passed
        // over and a second Particles is added.
        Assert.Same(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp, includeInactive: true));
        Assert.NotSame(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp));
        // The first call adds the camera and the second finds it, so repeated calls do not pile up
        // components.
        Assert.Same(VimoLoad.GetOrAddComponent<Camera>(lamp), VimoLoad.GetOrAddComponent<Camera>(lamp));
        VimoLoad.RemoveComponent<Camera>(lamp);
        // No step is run in between, so the removal must be visible at once.
        Assert.Null(lamp.Get<Camera>());
    }

    [Fact]
    public void Waits_end_when_they_should()
    {
        void Add(string name, IEnumerator wait) => Routines.Start(null, wait);
        var frame = 0;
        // Game time stands still at scale 0, so a wait that ends now counts frames, asks a
        // condition or uses real time.
        Clock.Scale = 0;
        // Waits that are already over call back inside Start, without any step.
        Add("now", VimoWait.WaitForFrame(0, () => Notes.Add("no frame")));
        Add("now", VimoWait.WaitForFunc(() => false, () => Notes.Add("nothing to wait for")));
        Add("now", VimoWait.WaitForRealTime(0, () => Notes.Add("no time")));
        Assert.Equal("no frame nothing to wait for no time", Heard());

        // The callbacks read frame when they run, not when they are made, so each note tells the
        // step in which its wait ended.
        Add("one", VimoWait.WaitForFrame(1, () => Notes.Add($"frame {frame}")));
        Add("func", VimoWait.WaitForFunc(() => frame < 2, () => Notes.Add($"func {frame}")));
        Add("real", VimoWait.WaitForRealTime(0.1f, () => Notes.Add($"real {frame}")));
        Add("vx", VimoWait.WaitForYield(new VXWait(0.1f), () => Notes.Add($"vx {frame}")));
        // Nine seconds would outlast the loop, so this wait can end in time through Reset alone.
        var shortened = new VXWait(9);
        Add("reset", VimoWait.WaitForYield(shortened, () => Notes.Add($"reset {frame}")));
        Add("game", VimoWait.WaitForTime(0.1f, () => Notes.Add($"game {frame}")));
        // The loop must use the captured variable itself, or the condition frame < 2 would never
        // change.
        for (frame = 1; frame < 8; frame++)
        {
            // The scale changes before the step, so steps 5, 6 and 7 count for game time. Three
            // steps cover the 0.1 seconds, just as real time was over in step 3.
            if (frame == 5) Clock.Scale = 1;
            if (frame == 4) shortened.Reset();
            Steps(1);
        }
        // The earlier notes are absent here, so reading them through Heard has cleared them.
        Assert.Equal("frame 1 func 2 real 3 vx 3 reset 4 game 7", Heard());
    }

    [Fact]
    public void Random_ids_leave_nobody_out_and_never_repeat()
    {
        var ids = new VimoRandomIdGenerator(5);
        int[] drawn = [.. Enumerable.Range(0, 9).Select(_ => ids.RandomId)];
        // The first five draws are a full round: each id once, in any order.
        Assert.Equal([0, 1, 2, 3, 4], drawn[..5].Order());
        // The next round opens with the four ids other than the last one drawn, so no id comes
        // twice in a row across the border. Except also removes duplicates, hence a count of 4
        // proves them distinct.
        Assert.Equal(4, drawn[5..].Except([drawn[4]]).Count());
        // No ids gives -1, and a single id has to repeat. Drawing leaves Count at 5.
        Assert.Equal((-1, 0, 0), (new VimoRandomIdGenerator(0).RandomId, new VimoRandomIdGenerator(1).RandomId, ids.Count - 5));
        var two = new VimoRandomIdGenerator(2);
        int[] turns = [.. Enumerable.Range(0, 6).Select(_ => two.RandomId)];
        // With two ids the rule forces strict turns, and each draw is compared with its follower.
        Assert.All(turns.Zip(turns.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    /// <summary>
    /// The ending follows the last digit, except for numbers ending in 11, 12 or 13: 21 is "21st"
    /// but 111 is "111th".
    /// </summary>
    [Theory]
    [InlineData("1st", 1)] [InlineData("2nd", 2)] [InlineData("3rd", 3)] [InlineData("4th", 4)] [InlineData("11th", 11)] [InlineData("12th", 12)]
    [InlineData("20th", 20)] [InlineData("21st", 21)] [InlineData("101st", 101)] [InlineData("111th", 111)] [InlineData("113th", 113)] [InlineData("120th", 120)]
    public void Places_are_called_as_people_say(string text, int place) => Assert.Equal(text, VXTool.RankSuffix(place));

    [Fact]
    public void Weights_decide_how_often()
    {
        // Index 1 holds all the weight, so any draw must find it; fifty draws make a stray result
        // likely to show.
        for (var i = 0; i < 50; i++) Assert.Equal(1, VXRandom.RandomByWeight([0, 5, 0]));
        // With no weights, or none above zero, the answer falls back to 0. For the empty list that
        // is not a valid index.
        Assert.Equal((0, 0), (VXRandom.RandomByWeight([]), VXRandom.RandomByWeight([0, 0])));
    }

    [Fact]
    public void A_game_that_was_asked_for_can_be_played_again()
    {
        int[] Draw()
        {
            // Seeding starts the row of numbers again. Whole numbers, Chance.Index and fractions
            // must all draw from it, or the two runs would differ.
            Chance.Seed(5);
            return [VXRandom.Range(0, 1 << 20), Chance.Index(1 << 20), (int)VXRandom.Range(0, 1e6f)];
        }
        Assert.Equal(Draw(), Draw());
    }

    [Fact]
    public void Times_go_into_texts_and_back()
    {
        // The time is given in whole seconds, so the comparison does not rest on how fractions are
        // kept.
        var now = new DateTime(2026, 12, 18, 14, 3, 9);
        Assert.Equal(now, VXTool.StringConverToDateTime(VXTool.ConvertDateTime(now).ToString()));
        Assert.Equal(1970, VXTool.StringConverToDateTime("").Year);
    }

    [Fact]
    public void A_picture_fills_a_rectangle_unstretched()
    {
        var wide = new SceneObject("wide").With<global::Engine.Rectangle>(part => part.Size = new(200, 100)).Rectangle!;
        // The rectangle has ratio 2 and the picture ratio 1, so half the height is cut, a quarter
        // at each side. With ratio 4 the width is cut in the same way.
        Assert.Equal(new Box(new(0, 0.25f), new(1, 0.75f)), VXTool.AutoAdaptImage(wide, new Picture(64, 64)));
        Assert.Equal(new Box(new(0.25f, 0), new(0.75f, 1)), VXTool.AutoAdaptImage(wide, new Picture(256, 64)));
    }

    [Fact]
    public void A_point_of_the_world_is_found_in_the_interface()
    {
        // Both cameras must be on the stage before the conversions, which take no camera and have
        // to find them by tag.
        new SceneObject("eye") { Tag = Camera.MainTag }.At(0, 0, -10).With<Camera>().Enter();
        var interfaceCamera = new SceneObject("interface") { Tag = "UICamera" }.At(0, 0, -10).With<Camera>(camera => camera.HalfHeight = 3.84f).Enter();
        var place = new Vector3(1, 2, 5);
        var shown = VXTool.GetSceneToUIWorldPos(place);
        Assert.Equal(0, shown.Z);
        var (there, here) = (VXTool.GetUIToScreenPos(shown), VXTool.GetSceneToScreenPos(place));
        // Going through the interface and going directly must end on the same spot of the screen,
        // within a hundredth.
        Assert.True(Vector2.Distance(new(there.X, there.Y), new(here.X, here.Y)) < 0.01f);
        var converted = VimoRay.ConvertCameraPos(place, Camera.Main!, interfaceCamera.Get<Camera>()!);
        // The cameras share z -10, so a point 15 ahead of one is also at z 5 for the other.
        Assert.Equal(5, converted.Z, 1e-4);
    }

    // ------------------------------------------------------------------ files

    [Fact]
    public void What_is_saved_stays_in_the_players_folder()
    {
        // Leading folders, dots and roots are dropped and the last part of the name is kept, so
        // all four names lead to one file.
        foreach (var name in new[] { "hair", "../../hair", "..\\hair", "/etc/hair" })
            Assert.Equal(Path.Combine(Files.Data, "hair.png"), VXShot.GetTexturePersistentDataPath(name));

        var picture = new Picture(3, 2, new Color(1, 0, 0, 0.5f));
        picture[2, 0] = 0x12345678;
        Assert.True(VXShot.SaveTextureToPersistentDataPath(picture, "hair"));
        // Comparing pixels after a reload shows that half transparent colours and the odd pixel
        // survive the file format.
        Assert.Equal(picture.Pixels, VXShot.Load(VXShot.GetTexturePersistentDataPath("hair"))!.Pixels);
        Assert.Null(VXShot.Load("nowhere.png"));
        File.WriteAllText(Path.Combine(Files.Data, "broken.png"), "no picture");
        Assert.Null(VXShot.Load(VXShot.GetTexturePersistentDataPath("broken")));
        Assert.Single(Errors);

        // The folder "deep" does not exist yet; saving has to create it.
        var file = Path.Combine(Files.Data, "deep", "list.json");
        Assert.True(VimoData.SaveToJsonFile(new List<int> { 1, 2 }, file, prettyPrint: true));
        Assert.Equal([1, 2], VimoData.LoadFromJsonFile<List<int>>(file));
        Assert.ThrowsAny<IOException>(() => VimoData.SaveToJsonFile(new List<int>(), Path.Combine(file, "below a file")));
        // A missing JSON file gives null and does not throw.
        Assert.Null(VimoData.LoadFromJsonFile<List<int>>("nowhere"));
    }

    [Fact]
    public void What_was_saved_survives_a_save_that_fails()
    {
        var (list, hair) = (Path.Combine(Files.Data, "list.json"), VXShot.GetTexturePersistentDataPath("hair"));
        VimoData.SaveToJsonFile(new List<int> { 1, 2 }, list);
        VXShot.SaveTextureToPersistentDataPath(new Picture(3, 2), "hair");
        // The bytes are kept rather than the pixels, so even a rewrite with equal contents in
        // another form would be noticed.
        var before = File.ReadAllBytes(hair);

        // What is written first has nowhere to go.
        foreach (var file in new[] { list, hair }) Directory.CreateDirectory(file + ".new");
        Assert.ThrowsAny<Exception>(() => VimoData.SaveToJsonFile(new List<int> { 3 }, list));
        Assert.False(VXShot.SaveTextureToPersistentDataPath(new Picture(9, 9), "hair"));
        // Null is refused with false before the list is replaced, and the old list is still read
        // back afterwards.
        Assert.False(VimoData.SaveToJsonFile(null, list));
        Assert.Equal([1, 2], VimoData.LoadFromJsonFile<List<int>>(list));
        Assert.Equal(before, File.ReadAllBytes(hair));
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Pictures_come_from_the_players_folder_only()
    {
        var outside = Path.Combine(Folder, "outside.png");
        File.WriteAllBytes(outside, new Picture(400, 300).ToPng());
        var image = new SceneObject("frame").With<Image>().Enter().Get<Image>()!;
        foreach (var path in new[] { outside, "../" + Path.GetFileName(outside), "nowhere.png" })
        {
            // Neither a full path nor a step upwards may reach the valid picture outside, and a
            // missing one is treated alike.
            Assert.Null(VXTool.GetSprite(path));
            Assert.False(VXTool.SetImageSprite(image, path, new(100, 90)));
        }
        VXShot.SaveTextureToPersistentDataPath(new Picture(400, 300), "wide");
        VXShot.SaveTextureToPersistentDataPath(new Picture(300, 400), "high");
        // A full path is accepted when it lies inside the folder, and a bare file name is looked
        // up there.
        Assert.True(VXTool.SetImageSprite(image, VXShot.GetTexturePersistentDataPath("wide"), new(100, 90)));
        Assert.Equal(new Vector2(100, 75), image.Rectangle.Size);
        Assert.True(VXTool.SetImageSprite(image, "high.png", new(100, 90)));
        // The width follows the tighter height: 300 * 90 / 400 = 67.5.
        Assert.Equal(new Vector2(67.5f, 90), image.Rectangle.Size);
    }

    [Fact]
    public void Only_what_was_made_in_this_run_is_destroyed_with_its_place()
    {
        // Both pictures are alike, but just one is put in the pool, so the difference in outcome
        // comes from membership.
        var (made, shared) = (new Picture(1, 1), new Picture(1, 1));
        var material = new Material { MainTexture = made };
        Assert.True(VimoObjectPool.AddToPool(made));
        // Adding the same picture again is refused, so it has a single entry to destroy.
        Assert.False(VimoObjectPool.AddToPool(made));
        VimoObjectPool.DestroyFromPool(made);
        // A picture that is not in the pool is left alone, which protects shared ones from being
        // destroyed by a user.
        VimoObjectPool.DestroyFromPool(shared);
        Assert.Equal((true, false, false), (made.Destroyed, shared.Destroyed, VimoObjectPool.IsInPool(made)));
        // The material held the destroyed picture and now reads as having none.
        Assert.Null(material.MainTexture);
    }

    [Fact]
    public void Lists_and_names_forgive_what_is_missing()
    {
        Dictionary<string, List<int>?>? none = null;
        var map = new Dictionary<string, List<int>?>();
        // The left side is null, so the second call runs as well and both are tried on a null
        // dictionary.
        Assert.Null(none.GetValue("a") ?? none.GetOrAddDefaultValue("a"));
        Assert.Null(map.GetValue("a"));
        Assert.Empty(map);
        Assert.Null(map.GetOrAddDefaultValue("a"));
        // The key is present though its value is null, so a lookup cannot tell the two cases apart
        // but ContainsKey can.
        Assert.True(map.ContainsKey("a"));
        // Later words with a length already taken are skipped, so "ant" is missing and no
        // duplicate key throws.
        Assert.Equal(["ox", "bee"], VimoData.CreateDictionary(["ox", "bee", "ant"], word => word.Length)!.Values);

        foreach (var (text, found, value) in new (string?, bool, DayOfWeek)[] { ("Friday", true, DayOfWeek.Friday), ("5", true, DayOfWeek.Friday), ("friday", false, 0), ("", false, 0), (null, false, 0) })
            Assert.Equal((found, value), (text.ToEnum<DayOfWeek>(out var day), day));
    }

    // ------------------------------------------------------------------ settings in templates

    [Fact]
    public void What_is_switched_off_reads_as_nothing_and_keeps_its_value()
    {
        var optional = new VimoOptionalProperty<float>();
        optional.Value = 5;
        optional.Used = true;
        Assert.Equal(0, optional.Value);
        // Assigning a plain number goes through a conversion and gives a usable value; the earlier
        // write of 5 was lost because the property was off.
        optional = 3;
        optional.Used = false;
        Assert.Equal(0, optional.Value);
        // Switched off, it equals a fresh property even though it still holds 3; the hidden value
        // does not count.
        Assert.True(optional.ValueIsEquals(new()));
        optional.Used = true;
        Assert.Equal(3, optional.Value);
        Assert.False(optional.ValueIsEquals(new()));

        var named = new VimoAlternativeProperty<int, string>("Resume");
        // The text constructor chose the second side, so this write to the first one is not kept
        // and First reads 0.
        named.First = 4;
        Assert.Equal((0, "Resume"), (named.First, named.Second));
        Assert.False(named.ValueIsEquals(new(0)));
        Assert.True(named.ValueIsEquals(new("Resume")));
        Assert.Equal("[VimoAlternativeProperty: FirstUsed=False, Second=Resume]", named.ToString());
        Assert.False(named.ValueIsEquals(new((string?)null)));
        Assert.True(VimoAlternativeProperty<int, string>.ValueIsEquals(new((string?)null), new((string?)null)));

        // Two ranges with the same ends are two things.
        var range = new VimoOptionalRangeProperty<int>(1, 2);
        Assert.False(range.ValueIsEquals(new VimoOptionalRangeProperty<int>(1, 2)));
        // Sharing the same range value makes two properties equal, where equal ends do not.
        Assert.True(range.ValueIsEquals(new VimoOptionalRangeProperty<int>(range.Value)));
    }

    [Fact]
    public void Small_steps_add_up_to_a_change()
    {
        var told = new List<float>();
        var value = new VimoDetectableFloatValue(0, -0.1f) { onValueChanged = told.Add };
        // Steps smaller than the limit are not lost: the third is compared with 0, not with 0.1,
        // and reaches 0.15.
        foreach (var step in new[] { 0.05f, 0.1f, 0.15f, 0.2f }) value.Value = step;
        Assert.Equal([0.15f], told);

        var word = new VimoDetectableValue<string?>(null);
        word.Value = "new";
        var words = new List<string?>();
        word.onValueChanged = words.Add;
        // The listener is attached after the value became "new", so this equal write must stay
        // silent and the change to null is the first one told.
        word.Value = "new";
        word.Value = null;
        Assert.Equal(new string?[] { null }, words);
    }
}
