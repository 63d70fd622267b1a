/*
 * Checks how copies are made from templates and assets, where they are placed, how missing
 * components are added and which objects the pool may destroy. The constructor registers the lamp
 * that most tests copy. Errors holds the messages logged so far, so its exact content also shows
 * which failures are silent.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class LoadTests : StageTest
{
    /// <summary>
    /// Gives null a static type, so that the compiler can tell which SetParent is meant.
    /// </summary>
    static readonly SceneObject nothing = null!;

    /// <summary>
    /// The bulb is inactive and carries the only Particles, which the tests with includeInactive
    /// depend on.
    /// </summary>
    public LoadTests() => Templates.Register("test/lamp", () => new SceneObject("lamp", new SceneObject("bulb") { Active = false }.With<Particles>())
    {
        LocalPosition = new(1, 2, 3), LocalAngles = new(0, 90, 0), LocalScale = new(2)
    });

    [Fact]
    public void A_copy_stands_where_it_is_wanted()
    {
        // The parent is shifted by 10, so the three options end in different places: Non drops the
        // template's own place and size, Local adds 1 to 10 and gives 11, World keeps (1, 2, 3).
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
            // World must give the same place without any parent.
            Assert.Equal(place, VimoLoad.Instantiate("test/lamp", stay == VimoLoad.TransStayOption.World ? null : parent, stay)!.Position);
        }
        // An empty path and a component that the template lacks both give null without a message,
        // as the empty Errors below confirms.
        Assert.Null(VimoLoad.Instantiate("", parent));
        Assert.Null(VimoLoad.Instantiate<Camera>("test/lamp"));
        // With no such template a new object is made, named after the last piece of the path.
        var empty = VimoLoad.InstantiateOrCreate<Camera>("test/nowhere", parent);
        Assert.Equal(("nowhere", parent), (empty.Object.Name, empty.Object.Parent));
        VimoLoad.SetParent(nothing, parent);

        VimoLoad.SetParent(empty, null, VimoLoad.TransStayOption.World);
        Assert.Null(empty.Object.Parent);
        Assert.IsType<Camera>(VimoLoad.InstantiateOrCreate(typeof(Camera), Templates.Find("test/lamp"), parent));
        // The Particles found sit on the bulb, so the way leads up to the lamp and down again to
        // its first child.
        Assert.IsType<Particles>(VimoLoad.InstantiateOrCreateInChildren(typeof(Particles), "test/lamp", includeInactive: true)!.Object.Parent!.Children[0].Get<Particles>());
        Assert.Empty(Errors);
        Assert.Null(VimoLoad.GetOrAddComponent(typeof(Graphic), parent));
        Assert.Equal(["VimoLoad->GetOrAddComponent: component [Graphic] can NOT be added."], Errors);
    }

    [Fact]
    public void A_changed_copy_leaves_the_asset_alone()
    {
        Resources.Register("test/glow", () => new Material("unlit") { Color = Color.Black });
        // Only the copy turns white; loading the path again must still give the black one.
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
        Assert.Same(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp, includeInactive: true));
        // The inactive bulb is passed over here, so a second Particles is made.
        Assert.NotSame(hidden, VimoLoad.GetOrAddComponentInChildren<Particles>(lamp));
        Assert.Same(VimoLoad.GetOrAddComponent<Camera>(lamp), VimoLoad.GetOrAddComponent<Camera>(lamp));
        VimoLoad.RemoveComponent<Camera>(lamp);
        Assert.Null(lamp.Get<Camera>());
    }

    [Fact]
    public void Only_what_was_made_in_this_run_is_destroyed_with_its_place()
    {
        var (made, shared) = (new Picture(1, 1), new Picture(1, 1));
        var material = new Material { MainTexture = made };
        // The first call takes the picture in and the second refuses it, as it is already there.
        Assert.True(VimoObjectPool.AddToPool(made));
        Assert.False(VimoObjectPool.AddToPool(made));
        VimoObjectPool.DestroyFromPool(made);
        // This picture was not added to the pool, so the call must leave it alone.
        VimoObjectPool.DestroyFromPool(shared);
        Assert.Equal((true, false, false), (made.Destroyed, shared.Destroyed, VimoObjectPool.IsInPool(made)));
        Assert.Null(material.MainTexture);
    }
}
