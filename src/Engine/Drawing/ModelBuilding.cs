namespace Engine;

/// <summary>How the studio's files become objects of the scene.</summary>
public static class ModelBuilding
{
    /// <summary>The material of that name, shared by all who use the model.</summary>
    public static Material MaterialOf(this Model model, string name)
    {
        if (model.Materials.TryGetValue(name, out var known)) return known;
        var data = Array.Find(model.Surfaces, surface => surface.Name == name);
        if (data is null && name != "") Log.Warning($"{model.Name} has no surface \"{name}\".");
        return model.Materials[name] = data is null ? new Material { Name = name } : Material.From(data);
    }

    /// <summary>The bones as objects below a root.</summary>
    public static void AddSkeleton(this Model model, SceneObject root)
    {
        var made = new SceneObject[model.Skeleton.Length];
        for (var i = 0; i < made.Length; i++)
        {
            var bone = model.Skeleton[i];
            made[i] = new SceneObject(bone.Name).At(bone.Place.X, bone.Place.Y, bone.Place.Z);
            (bone.Parent < 0 ? root : made[bone.Parent]).Add(made[i]);
        }
    }

    /// <summary>An object that shows one mesh. With a skeleton's root it follows that body's bones.</summary>
    public static SceneObject Show(this Model model, Mesh mesh, SceneObject? skeleton = null)
    {
        Material[] materials = [.. mesh.Parts.Select(part => model.MaterialOf(part.Material))];
        return mesh.Skinned
            ? new SceneObject(mesh.Name).With<SkinnedRenderer>(renderer => (renderer.Mesh, renderer.SharedMaterials, renderer.Skeleton) = (mesh, materials, skeleton))
            : new SceneObject(mesh.Name).With<MeshRenderer>(renderer => (renderer.Mesh, renderer.SharedMaterials, renderer.Far) = (mesh, materials, Array.TrueForAll(materials, material => material.Far)));
    }

    /// <summary>Everything: the bones and an object for each mesh, below a new root.</summary>
    public static SceneObject Build(this Model model)
    {
        var root = new SceneObject(model.Name);
        model.AddSkeleton(root);
        foreach (var mesh in model.Meshes) root.Add(model.Show(mesh, root));
        return root;
    }

    /// <summary>A model is a template too: a copy of it can be made anywhere.</summary>
    internal static Template? Template(string path) =>
        Resources.FileOf(path, typeof(Model)) != null && Resources.Load<Model>(path) is { } model ? new(path, () => model.Build()) { Name = model.Name } : null;
}
