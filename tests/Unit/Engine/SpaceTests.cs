/*
 * Tests colliders, skinned meshes, model files, materials and particles by numbers that can be
 * worked out by hand. Sail supplies the one triangle that the mesh tests share, and Touch sends a
 * ray through a given x and y. Objects are entered into the stage that the base class resets, and
 * where time matters Steps moves it on. Several tests change an object and ask the same collider
 * again, so answers must follow the present pose.
 */
namespace Tests.Engine;

/// <summary>Bodies, shapes, rays and particles, all without a window.</summary>
public sealed class SpaceTests : StageTest
{
    /// <summary>One triangle a metre wide, its front towards -z, with a shape that pulls its corner up.</summary>
    static Mesh Sail(string? bone = null) => new()
    {
        Positions = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Uv = [new(0, 0), new(0, 1), new(1, 0)],
        Uv2 = [new(0.5f, 0.5f), new(0.5f, 1), new(1, 0.5f)],
        Indices = [0, 1, 2],
        Parts = [new("sail", [(0, 3)])],
        Shapes = [new("high", [1], [new(0, 1, 0)], []), new("wide", [2], [new(2, 0, 0)], [])],
        Joints = bone is null ? null : new byte[12],
        Weights = bone is null ? null : [255, 0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0],
        BoneNames = bone is null ? [] : [bone],
        BonePlaces = bone is null ? [] : [new(0, 0, 0)],
    };

    /// <summary>
    /// The ray starts five metres before the plane z = 0 and runs towards +z, so a hit on that
    /// plane has distance 5.
    /// </summary>
    static bool Touch(Collider collider, float x, float y, out Hit hit) => collider.Find(new(new(x, y, -5), Vector3.UnitZ), out hit);

    [Fact]
    public void A_ray_finds_the_texture_on_the_posed_triangle()
    {
        var thing = new SceneObject().At(10, 0, 0).With<MeshRenderer>(renderer => renderer.Mesh = Sail()).Enter();
        var collider = thing.Add<MeshCollider>();
        Assert.True(Touch(collider, 10.25f, 0.5f, out var hit));
        // Within the triangle the spot is 0.25, 0.5, which is also its Uv. Uv2 runs from 0.5 at
        // half the pace: 0.5 + 0.25 / 2 = 0.625 and 0.5 + 0.5 / 2 = 0.75.
        Assert.Equal((5f, new Vector2(0.25f, 0.5f), new Vector2(0.625f, 0.75f)), (hit.Distance, hit.Uv, hit.Uv2));
        Assert.Equal(new(10.25f, 0.5f, 0), hit.Point);
        Assert.False(Touch(collider, 10.1f, 1.5f, out _));
        // The same spot from behind is not met: only the front of a triangle counts.
        Assert.False(collider.Find(new(new(10.25f, 0.5f, 5), -Vector3.UnitZ), out _));

        // Twice as high by its shape, the same spot of the picture lies twice as high.
        thing.Get<MeshRenderer>()!.SetShape("high", 100);
        // The shape lifts the upper corner from 1 to 2, so height 1 is now half-way up and has the
        // Uv that height 0.5 had.
        Assert.True(Touch(collider, 10.25f, 1f, out hit));
        Assert.Equal(new(0.25f, 0.5f), hit.Uv);

        thing.LocalPosition = Vector3.Zero;
        Assert.True(Touch(collider, 0.25f, 1f, out _));
        Assert.False(Touch(collider, 10.25f, 1f, out _));
    }

    /// <summary>Where two corners of a triangle are one, rounding leaves it a little surface, which a ray could meet anywhere.</summary>
    [Fact]
    public void A_triangle_without_a_surface_is_never_met()
    {
        var mesh = Sail();
        mesh.Positions[2] = mesh.Positions[1];
        var thing = new SceneObject { LocalScale = new(0.02f) }.With<MeshRenderer>(renderer => renderer.Mesh = mesh).Enter();
        var collider = thing.Add<MeshCollider>();
        for (var turn = 0; turn < 5000; turn++)
        {
            thing.LocalAngles = new(turn * 0.7f, turn * 1.3f, turn * 2.9f);
            // The ray is aimed at the object's own place, where the first corner lies, so it
            // passes right through what is left of the triangle. The many turns bring out
            // different roundings.
            var way = Vector3.Normalize(thing.ToWorld(new(1, 2, 3)));
            Assert.False(collider.Find(new(-0.1f * way, way), out var hit), $"Turned {turn} times, it is met after {hit.Distance} m.");
        }
    }

    [Fact]
    public void A_mesh_follows_the_bones_of_whoever_wears_it()
    {
        SceneObject Body(float x) => new SceneObject("body", new SceneObject("arm").At(x, 0)).Enter();
        var (first, second) = (Body(3), Body(-3));
        var sail = new SceneObject("sail").With<SkinnedRenderer>(renderer => (renderer.Mesh, renderer.Skeleton) = (Sail("arm"), first)).Enter();
        var collider = sail.Add<MeshCollider>();
        // The sail itself stands at 0, and only the arm at 3 brings it here.
        Assert.True(Touch(collider, 3.2f, 0.2f, out _));

        first.Find("arm")!.LocalAngles = new(0, 0, 90);
        Assert.False(Touch(collider, 3.2f, 0.2f, out _));
        // A quarter turn about z takes the corner at +x to +y and the one at +y to -x. The
        // triangle now covers x from 2 to 3, so 3.2 misses and 2.8 hits.
        Assert.True(Touch(collider, 2.8f, 0.2f, out _));

        var renderer = sail.Get<SkinnedRenderer>()!;
        renderer.Skeleton = second;
        Assert.True(Touch(collider, -2.8f, 0.2f, out _));
        Assert.Empty(renderer.MissingBones);
        renderer.Skeleton = new SceneObject("stranger").Enter();
        // A skeleton without the named bone is accepted, and the lack is reported by name.
        Assert.Equal(["arm"], renderer.MissingBones);
    }

    [Theory]
    [InlineData(typeof(BoxCollider), 0.4f, 0.4f, 4.5f)]
    [InlineData(typeof(BoxCollider), 0.6f, 0f, null)]
    [InlineData(typeof(SphereCollider), 0f, 0f, 4.5f)]
    [InlineData(typeof(SphereCollider), 0.4f, 0.4f, null)]
    public void Simple_forms(Type form, float x, float y, float? distance)
    {
        var thing = new SceneObject().Enter();
        var collider = (Collider)thing.Add((Component)Activator.CreateInstance(form)!);
        Assert.Equal(distance != null, Touch(collider, x, y, out var hit));
        if (distance is { } expected) Assert.Equal(expected, hit.Distance, 3);
        // A reach of 4 ends before the surface at 4.5, so even the rays that hit above find
        // nothing.
        Assert.False(collider.Find(new(new(x, y, -5), Vector3.UnitZ), out _, reach: 4));

        // Distances stay those of the world when the object is scaled.
        thing.LocalScale = new(2);
        Assert.Equal(distance != null, Touch(collider, x * 2, y * 2, out hit));
        // At twice the size the surface lies 1 before the middle instead of 0.5, so 4.5 becomes 5
        // - 0.5 * 2 = 4.
        if (distance is { } before) Assert.Equal(5 - (5 - before) * 2, hit.Distance, 3);
    }

    [Fact]
    public void The_scene_is_searched_by_layers()
    {
        SceneObject Wall(float z, int layer) => new SceneObject($"wall {z}") { Layer = layer, LocalScale = new(1, 1, 0) }.At(0, 0, z).With<BoxCollider>().Enter();
        var (near, hidden, far) = (Wall(1, 0), Wall(0, 2), Wall(2, 5));
        var ray = new Ray(new(0, 0, -1), Vector3.UnitZ);
        Assert.True(Collider.FindNearest(ray, out var hit));
        Assert.Same(near, hit.Object);
        Assert.Equal([near, far], Collider.FindAll(ray).Select(hit => hit.Object));
        // The layers are a mask of bits: 4 is 1 << 2, which takes in layer 2 alone. Without a mask
        // that layer is left out, though its wall is the nearest.
        Assert.Equal([hidden], Collider.FindAll(ray, layers: 4).Select(hit => hit.Object));
        near.Active = false;
        // The far wall is 3 away, beyond the reach, and the hidden one at distance 1 is still left
        // out by its layer.
        Assert.False(Collider.FindNearest(ray, out _, reach: 2.5f));
    }

    [Fact]
    public void A_broken_model_is_refused_before_anything_is_drawn()
    {
        // Writes the damaged mesh and reads it back, so a refusal may come from either step. The
        // call without damage shows that the mesh is otherwise accepted.
        static void Reread(Action<Mesh> damage)
        {
            var mesh = Sail("arm");
            damage(mesh);
            using var file = new MemoryStream();
            new Model { Meshes = [mesh] }.Save(file);
            file.Position = 0;
            Assert.Equal("sail", Model.Read(file).Meshes[0].Parts[0].Material);
        }

        Reread(_ => { });
        // Each damage points past an end or leaves a list too short: there are three corners, one
        // bone and three indices.
        Assert.Throws<InvalidDataException>(() => Reread(mesh => mesh.Indices[1] = 3));
        Assert.Throws<InvalidDataException>(() => Reread(mesh => mesh.Joints![0] = 1));
        Assert.Throws<InvalidDataException>(() => Reread(mesh => mesh.Uv = []));
        Assert.Throws<InvalidDataException>(() => Reread(mesh => mesh.Parts = [new("sail", [(0, 6)])]));
        Assert.Throws<InvalidDataException>(() => Reread(mesh => mesh.Shapes[0].Vertices[0] = 9));
    }

    [Fact]
    public void Painting_one_does_not_paint_all()
    {
        var shared = new Material("cloth") { Color = Color.White };
        MeshRenderer Dress() => new SceneObject().Add<MeshRenderer>(renderer => renderer.SharedMaterials = [shared]);
        var (one, other) = (Dress(), Dress());
        // Asking for Material gives this renderer one of its own, so neither the colour nor the
        // number set next reaches the shared one. Later changes to the shared one still reach the
        // other renderer.
        one.Material!.Color = Color.Black;
        one.Material.Set("_Cutoff", 0.5f);
        Assert.Equal((Color.Black, Color.White), (one.Material.Color, other.SharedMaterials[0].Color));
        Assert.False(shared.Has("_Cutoff"));
        shared.Color = Color.Hex("#FF0000");
        Assert.Equal(Color.Hex("#FF0000"), other.SharedMaterials[0].Color);
        Assert.Equal(0.5f, one.Materials[0].GetNumber("_Cutoff"));
    }

    [Fact]
    public void Particles_come_fly_and_end()
    {
        var sparks = new SceneObject().Enter().Add<Particles>(sparks =>
            (sparks.Rate, sparks.Burst, sparks.Duration, sparks.Life, sparks.Speed, sparks.Spread) = (30, 5, 1, (0.5f, 0.5f), (2, 2), 0));
        Steps(1);
        Assert.True(sparks.Playing);
        // Five come in the burst and one more in each frame, at 30 a second. After seven frames
        // that makes about twelve, and none has yet lived its 0.5 seconds.
        Assert.InRange(sparks.Each.Length, 5, 6);
        Steps(6);
        Assert.InRange(sparks.Each.Length, 10, 12);
        Assert.All(sparks.Each.ToArray(), one => Assert.Equal(one.Age * 2, one.Place.Y, 3));

        sparks.Most = 3;
        // The limit also cuts down those already flying, but only with the next step.
        Steps(1);
        Assert.Equal(3, sparks.Each.Length);
        Clock.Scale = 0;
        Steps(100);
        Assert.Equal(3, sparks.Each.Length);
        (Clock.Scale, sparks.Most) = (1, 100);
        // Time stood still for the 100 frames, so this ends at frame 38 of play. New ones stopped
        // at 30, but the last of them live 15 frames longer, to about 45.
        Steps(30);
        Assert.False(sparks.Playing);
        Assert.True(sparks.Flying);
        Steps(15);
        Assert.False(sparks.Flying);
    }
}
