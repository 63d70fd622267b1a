using Engine;
using Studio.Shapes;

namespace Studio.People;

/// Makes everybody who appears in the game.
static class PeopleRoom
{
    [Makes("people/girl")]
    static void Girl(Output to)
    {
        Mesh[] meshes = [.. HeadMeshes.Make(), .. BodyMeshes.Make()];
        var girl = new Model
        {
            Skeleton = Skeleton.Bones,
            Meshes = meshes,
            Surfaces = [.. HeadMeshes.Surfaces, .. BodyMeshes.Surfaces],
        };
        Save(to, "People/girl", girl);
        var adult = Adult.Grown(girl);
        adult.Surfaces = [.. girl.Surfaces.Select(surface => surface.Name == "head" ? surface with { Picture = "People/head_adult" } : surface)];
        Save(to, "People/adult", adult);
    }

    public static void Save(Output to, string path, Model model)
    {
        using var bytes = new MemoryStream();
        model.Save(bytes);
        to.Bytes(path + ".model", bytes.ToArray());
        Console.WriteLine($"{path}: {string.Join(", ", model.Meshes.Select(mesh => $"{mesh.Name} {string.Join('/', Enumerable.Range(0, mesh.Parts[0].Levels.Length).Select(l => mesh.Parts.Sum(part => part.Levels[l].Count / 3)))}"))}, {bytes.Length / 1024} kB");
    }
}
