/*
 * Shows a scene split in two depths: blocks marked far make up the hall, and a mat, a bench and a
 * doll stand near. Block builds everything but the doll from one shared cube. Once the scene runs,
 * Photographer takes a picture of the doll alone with a camera of its own and hangs it up beside
 * her as a sprite.
 */
namespace Robot;

/// <summary>A soft far layer behind a sharp near one, with haze; and the same scene photographed without its surroundings.</summary>
static class Layers
{
    [Scene("gallery/layers")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 1.05f, 6.2f), 26);
        yield return new SceneObject("light").With<StageLight>(light => light.HazeStrength = 0.5f);
        // The centre lies half the thickness below zero, so the top is exactly at height 0, where
        // the doll stands. The boards follow the same rule with -0.01 and 0.02.
        yield return Block("mat", new(0, -0.05f, 0), new(9, 0.1f, 9), "#8FB8F0", far: false);
        yield return Polished(Block("boards", new(0, -0.01f, -9), new(40, 0.02f, 12), "#D8A878", far: true));
        yield return Block("wall", new(0, 4, -14), new(40, 8, 0.2f), "#D9B98F", far: true);
        for (var i = 0; i < 9; i++) yield return Block("column", new(i * 3 - 12, 3, -13.5f), new(0.5f, 6, 0.5f), "#A88CC8", far: true);
        // Three rows of twenty, by whole-number division. Seat 45 is in row 2 at position 5, so x
        // is -3.15, y is 1.7 and z is -12. The colours take turns, as i * 7 % 3 runs 0, 1, 2.
        for (var i = 0; i < 60; i++)
            yield return Block("seat", new(i % 20 * 0.7f - 6.65f, 0.7f + i / 20 * 0.5f, -10 - i / 20), new(0.4f, 0.7f, 0.3f), (string[])["#C86088", "#7890D0", "#D8A860"] is var colors ? colors[i * 7 % 3] : "", far: true);
        yield return Block("bench", new(1.3f, 0.2f, -0.6f), new(1.1f, 0.4f, 0.4f), "#F4E8F0", far: false);
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        // Layer 1 is what the photographer's camera looks for. The blocks are not put on it, and
        // that keeps them out of the picture.
        doll.SetLayerOfAll(1);
        doll.Add<FloorShadow>();
        yield return doll;
        yield return new SceneObject("photograph").At(-1.35f, 1.25f, 0.5f).With<Photographer>();
    }

    static SceneObject Polished(SceneObject floor)
    {
        // Block gives each block a new material, so the shine stays on this floor.
        floor.Get<MeshRenderer>()!.Material!.Set("_Mirror", 0.5f);
        return floor;
    }

    /// <summary>
    /// The cube has edges of length 1, so the scale is also the size. The far flag does two things
    /// that belong together: it picks the baked material and marks the renderer as far.
    /// </summary>
    public static SceneObject Block(string name, Vector3 place, Vector3 size, string color, bool far)
    {
        var block = new SceneObject(name) { LocalPosition = place, LocalScale = size };
        return block.With<MeshRenderer>(renderer =>
            (renderer.Mesh, renderer.Material, renderer.Far) = (Cube, new Material(far ? "baked" : "plain") { Color = Color.Hex(color) }, far));
    }

    static readonly Mesh Cube = MakeCube();

    static Mesh MakeCube()
    {
        var (places, normals, indices) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
        foreach (var normal in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
        {
            // Moving the coordinates round by one gives a direction at right angles to the normal,
            // and the cross product gives the other. For the X face side is (0, 0, 1) and up is
            // (0, -1, 0). Each face has four corners of its own, 24 in all, so that the normals
            // stay flat.
            var side = new Vector3(normal.Y, normal.Z, normal.X);
            var up = Vector3.Cross(normal, side);
            var first = places.Count;
            foreach (var (x, y) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            {
                places.Add((normal + side * x + up * y) / 2);
                normals.Add(normal);
            }
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new() { Name = "cube", Positions = [.. places], Normals = [.. normals], Uv = new Vector2[places.Count], Indices = [.. indices], Parts = [new("", [(0, indices.Count)])] };
    }

    /// <summary>Takes her picture with nothing behind her and shows it.</summary>
    sealed class Photographer : Component
    {
        IEnumerator Photograph()
        {
            // Puts the photograph off by a frame, so that it is not taken while the scene is still
            // starting.
            yield return null;
            var eye = new SceneObject("photographer").At(0, 0.9f, 4).Enter();
            eye.LocalAngles = new(0, 180, 0);
            // Layers is a mask of bits: 2 is the bit of layer 1, the doll's. The camera stays
            // disabled because it is wanted only for this one picture, and the clear background
            // leaves nothing behind her.
            var camera = eye.Add<Camera>(camera => (camera.Enabled, camera.Layers, camera.Background, camera.FieldOfView) = (false, 2, Color.Clear, 24));
            var picture = camera.TakePicture(300, 400);
            eye.Destroy();
            Object.Add<SpaceSprite>(sprite => (sprite.Texture, sprite.Height, sprite.FacesCamera) = (picture, 0.9f, true));
        }

        protected override void OnStart() => StartRoutine(Photograph());
    }
}
