using Engine;
using Studio.People;
using Studio.Shapes;

namespace Studio.Wardrobe;

/// <summary>What isn't cut from cloth: built of small parts, each with its own surface.</summary>
sealed record Trinket(params (Net Net, SurfaceData Surface)[] Parts) : IWorn
{
    /// <summary>Over everything; what hangs in front of thick jumpers still higher.</summary>
    public int Layer { get; init; } = 6;

    /// <summary>What lies on a face and moves with it: where all places go.</summary>
    public List<(string Name, Vector3[] Places)> Shapes { get; init; } = [];

    public Model Make(string id, string picture, Output to)
    {
        var net = new Net();
        for (var i = 0; i < Parts.Length; i++)
        {
            var part = Parts[i].Net;
            net.With(new Net { Places = part.Places, Grip = part.Grip, Uv = part.Uv, Faces = part.Faces, Parts = [.. part.Faces.Select(_ => i)] });
        }
        var count = net.Faces.Sum(face => face.Length - 2);
        var crowd = new Crowding((net, .7f));
        var mesh = new Baker(id, net)
        {
            Materials = [.. Parts.Select((part, i) => (i, part.Surface.Name))],
            Skeleton = Skeleton.Bones,
            Openness = (at, normal) => .4f + .6f * crowd.Openness(at, normal),
            Shapes = Shapes,
            Levels = [count, count * 6 / 10, count * 35 / 100, count * 2 / 10],
        }.Bake();
        mesh.Cover = new(Layer, default, 1, 0, 0, 0, []);
        return new Model { Meshes = [mesh], Surfaces = [.. Parts.Select(part => part.Surface)] };
    }
}
