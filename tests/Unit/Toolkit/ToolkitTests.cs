using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class ToolkitTests : StageTest
{
    static readonly SceneObject nothing = null!;

    static ToolkitTests() => Templates.Register("test/lamp", () => new SceneObject("lamp", new SceneObject("bulb") { Active = false }.With<Particles>())
    {
        LocalPosition = new(1, 2, 3), LocalAngles = new(0, 90, 0), LocalScale = new(2)
    });

    [Fact]
    public void A_copy_stands_where_it_is_wanted()
    {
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
            Assert.Equal(place with { X = place.X }, VimoLoad.Instantiate("test/lamp", stay == VimoLoad.TransStayOption.World ? null : parent, stay)!.Position);
        }
        Assert.Null(VimoLoad.Instantiate("", parent));
        Assert.Null(VimoLoad.Instantiate<Camera>("test/lamp"));
        var empty = VimoLoad.InstantiateOrCreate<Camera>("test/nowhere", parent);
        Assert.Equal(("nowhere", parent), (empty.Object.Name, empty.Object.Parent));
        VimoLoad.SetParent(nothing, parent);
    }

    [Fact]
    public void A_missing_part_is_added_once()
    {
        var lamp = VimoLoad.Instantiate("test/lamp")!;
        var hidden = lamp.Children[0].Get<Particles>();
        Assert.Same(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp, includeInactive: true));
        Assert.NotSame(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp));
        Assert.Same(VimoLoad.GetOrAddComponent<Camera>(lamp), VimoLoad.GetOrAddComponent<Camera>(lamp));
        VimoLoad.RemoveComponent<Camera>(lamp);
        Assert.Null(lamp.Get<Camera>());
    }

    [Fact]
    public void Waits_end_when_they_should()
    {
        void Add(string name, IEnumerator wait) => Routines.Start(null, wait);
        var frame = 0;
        Clock.Scale = 0;
        Add("now", VimoWait.WaitForFrame(0, () => Notes.Add("no frame")));
        Add("now", VimoWait.WaitForFunc(() => false, () => Notes.Add("nothing to wait for")));
        Add("now", VimoWait.WaitForRealTime(0, () => Notes.Add("no time")));
        Assert.Equal("no frame nothing to wait for no time", Heard());

        Add("one", VimoWait.WaitForFrame(1, () => Notes.Add($"frame {frame}")));
        Add("func", VimoWait.WaitForFunc(() => frame < 2, () => Notes.Add($"func {frame}")));
        Add("real", VimoWait.WaitForRealTime(0.1f, () => Notes.Add($"real {frame}")));
        Add("vx", VimoWait.WaitForYield(new VXWait(0.1f), () => Notes.Add($"vx {frame}")));
        Add("game", VimoWait.WaitForTime(0.1f, () => Notes.Add($"game {frame}")));
        for (frame = 1; frame < 8; frame++)
        {
            if (frame == 5) Clock.Scale = 1;
            Steps(1);
        }
        Assert.Equal("frame 1 func 2 real 3 vx 3 game 7", Heard());
    }

    [Fact]
    public void Random_ids_leave_nobody_out_and_never_repeat()
    {
        var ids = new VimoRandomIdGenerator(5);
        int[] drawn = [.. Enumerable.Range(0, 9).Select(_ => ids.RandomId)];
        Assert.Equal([0, 1, 2, 3, 4], drawn[..5].Order());
        Assert.Equal(4, drawn[5..].Except([drawn[4]]).Count());
        Assert.Equal((-1, 0, 0), (new VimoRandomIdGenerator(0).RandomId, new VimoRandomIdGenerator(1).RandomId, ids.Count - 5));
        var two = new VimoRandomIdGenerator(2);
        int[] turns = [.. Enumerable.Range(0, 6).Select(_ => two.RandomId)];
        Assert.All(turns.Zip(turns.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Theory]
    [InlineData("1st", 1)] [InlineData("2nd", 2)] [InlineData("3rd", 3)] [InlineData("4th", 4)] [InlineData("11th", 11)] [InlineData("12th", 12)]
    [InlineData("20th", 20)] [InlineData("21st", 21)] [InlineData("101st", 101)] [InlineData("111th", 111)] [InlineData("113th", 113)] [InlineData("120th", 120)]
    public void Places_are_called_as_people_say(string text, int place) => Assert.Equal(text, VXTool.RankSuffix(place));

    [Fact]
    public void Weights_decide_how_often()
    {
        for (var i = 0; i < 50; i++) Assert.Equal(1, VXRandom.RandomByWeight([0, 5, 0]));
        Assert.Equal((0, 0), (VXRandom.RandomByWeight([]), VXRandom.RandomByWeight([0, 0])));
    }

    [Fact]
    public void Times_go_into_texts_and_back()
    {
        var now = new DateTime(2026, 12, 18, 14, 3, 9);
        Assert.Equal(now, VXTool.StringConverToDateTime(VXTool.ConvertDateTime(now).ToString()));
        Assert.Equal(1970, VXTool.StringConverToDateTime("").Year);
    }

    [Fact]
    public void A_picture_fills_a_rectangle_unstretched()
    {
        var wide = new SceneObject("wide").With<global::Engine.Rectangle>(part => part.Size = new(200, 100)).Rectangle!;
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
        Assert.True(Vector2.Distance(new(there.X, there.Y), new(here.X, here.Y)) < 0.01f);
        var converted = VimoRay.ConvertCameraPos(place, Camera.Main!, interfaceCamera.Get<Camera>()!);
        Assert.Equal(5, converted.Z, 1e-4);
    }

    // ------------------------------------------------------------------ files

    [Fact]
    public void What_is_saved_stays_in_the_players_folder()
    {
        foreach (var name in new[] { "hair", "../../hair", "..\\hair", "/etc/hair" })
            Assert.Equal(Path.Combine(Files.Data, "hair.png"), VXShot.GetTexturePersistentDataPath(name));

        var picture = new Picture(3, 2, new Color(1, 0, 0, 0.5f));
        picture[2, 0] = 0x12345678;
        Assert.True(VXShot.SaveTextureToPersistentDataPath(picture, "hair"));
        Assert.Equal(picture.Pixels, VXShot.Load(VXShot.GetTexturePersistentDataPath("hair"))!.Pixels);
        Assert.Null(VXShot.Load("nowhere.png"));
        File.WriteAllText(Path.Combine(Files.Data, "broken.png"), "no picture");
        Assert.Null(VXShot.Load(VXShot.GetTexturePersistentDataPath("broken")));
        Assert.Single(Errors);

        var file = Path.Combine(Files.Data, "deep", "list.json");
        Assert.True(VimoData.SaveToJsonFile(new List<int> { 1, 2 }, file, prettyPrint: true));
        Assert.Equal([1, 2], VimoData.LoadFromJsonFile<List<int>>(file));
        Assert.False(VimoData.SaveToJsonFile(new List<int>(), Path.Combine(file, "below a file")));
        Assert.Null(VimoData.LoadFromJsonFile<List<int>>("nowhere"));
    }

    // ------------------------------------------------------------------ settings in templates

    [Fact]
    public void What_is_switched_off_reads_as_nothing_and_keeps_its_value()
    {
        var optional = new VimoOptionalProperty<float>();
        optional.Value = 5;
        optional.Used = true;
        Assert.Equal(0, optional.Value);
        optional = 3;
        optional.Used = false;
        Assert.Equal(0, optional.Value);
        Assert.True(optional.ValueIsEquals(new()));
        optional.Used = true;
        Assert.Equal(3, optional.Value);
        Assert.False(optional.ValueIsEquals(new()));

        var named = new VimoAlternativeProperty<int, string>("Resume");
        named.First = 4;
        Assert.Equal((0, "Resume"), (named.First, named.Second));
        Assert.False(named.ValueIsEquals(new(0)));
        Assert.True(named.ValueIsEquals(new("Resume")));
    }

    [Fact]
    public void Small_steps_add_up_to_a_change()
    {
        var told = new List<float>();
        var value = new VimoDetectableFloatValue(0, -0.1f) { onValueChanged = told.Add };
        foreach (var step in new[] { 0.05f, 0.1f, 0.15f, 0.2f }) value.Value = step;
        Assert.Equal([0.15f], told);
    }

    // ------------------------------------------------------------------ movement

    [Fact]
    public void Looping_movements_begin_and_end_with_their_object()
    {
        var hint = new SceneObject("hint").With<TweenPosition>(tween => tween.Init(new(1, 0, 0), new(3, 0, 0), 0.5f)).Enter();
        Assert.Equal(1, hint.LocalPosition.X);
        Steps(15);
        Assert.Equal(3, hint.LocalPosition.X, 0.15);
        Steps(15);
        Assert.Equal(1, hint.LocalPosition.X, 0.15);
        hint.Active = false;
        var there = hint.LocalPosition;
        Steps(10);
        Assert.Equal(there, hint.LocalPosition);

        var grows = new SceneObject("grows").With<TweenScale>(tween => (tween.EndScale, tween.m_time) = (new(2), 0.2f)).Enter();
        Steps(6);
        Assert.Equal(2, grows.LocalScale.X, 0.01);
        grows.Active = false;
        Assert.Equal(Vector3.One, grows.LocalScale);
    }

    [Fact]
    public void A_sliding_view_arrives_exactly()
    {
        var camera = new SceneObject("eye").With<Camera>().Enter().Get<Camera>()!;
        Routines.Start(null, VXAction.MoveCameraRectX(camera, 0.375f, 0.25f));
        Steps(4);
        Assert.InRange(camera.Viewport.X, 0.1f, 0.3f);
        Steps(10);
        Assert.Equal(new Vector4(0.375f, 0, 1, 1), camera.Viewport);
    }
}
