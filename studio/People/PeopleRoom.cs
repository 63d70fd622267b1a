using Engine;

namespace Studio.People;

/// <summary>Makes everybody who appears in the game.</summary>
static class PeopleRoom
{
    /// <summary>Three things that are put on one after the other: the bones, a head, a body.</summary>
    [Makes("people/girl")]
    static void Girl(Output to)
    {
        var player = new Model { Skeleton = Skeleton.Bones };
        var head = new Model { Meshes = [.. HeadMeshes.Make()], Surfaces = HeadMeshes.Surfaces };
        var body = new Model { Meshes = [.. BodyMeshes.Make()], Surfaces = BodyMeshes.Surfaces };
        foreach (var (name, model) in ((string, Model)[])[("player", player), ("head", head), ("body", body)])
        {
            Save(to, $"People/{name}", model);
            var adult = Adult.Grown(model);
            adult.Surfaces = [.. model.Surfaces.Select(surface => surface.Name == "head" ? surface with { Picture = "People/head_adult" } : surface)];
            Save(to, $"People/adult_{name}", adult);
        }
        var man = Adult.Grown(head, Man.Face);
        man.Surfaces = [.. head.Surfaces.Select(surface => surface.Name switch
        {
            "head" => surface with { Picture = "People/head_plain" },
            // He has never used mascara, but without the edges of his lids he would have no eyes when he blinks.
            "eyelash" => surface with { Picture = "People/lid_edge" },
            _ => surface,
        })];
        Save(to, "People/man_head", man);
    }

    public static void Save(Output to, string path, Model model)
    {
        using var bytes = new MemoryStream();
        model.Save(bytes);
        to.Bytes(path + ".model", bytes.ToArray());
        if (model.Meshes.Length > 0) Console.WriteLine($"{path}: {string.Join(", ", model.Meshes.Select(mesh => $"{mesh.Name} {string.Join('/', Enumerable.Range(0, mesh.Parts[0].Levels.Length).Select(l => mesh.Parts.Sum(part => part.Levels[l].Count / 3)))}"))}, {bytes.Length / 1024} kB");
    }
}
