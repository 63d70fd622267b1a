using System.Text.Json;
using Studio;
using Studio.People;

namespace Tests.Studio;

public class WardrobeTests
{
    static string File(string path, string ending) => Path.Combine(Output.Content, path + ending);
    static JsonElement Read(string path) => JsonDocument.Parse(System.IO.File.ReadAllText(File(path, ".json"))).RootElement;
    static string Text(JsonElement record, string key) => record.GetProperty(key).GetString()!;
    static IEnumerable<JsonElement> List(JsonElement record, string key) => record.GetProperty(key).EnumerateArray();

    static readonly JsonElement root = Read("asset_config/config_asset_global");
    static JsonElement[] Records(string kind) => [.. List(root, kind).Select(file => Read(Text(file, "assetPath")))];
    static readonly JsonElement[] categories = Records("categoryConfigHolders");
    static readonly Dictionary<string, JsonElement> items = categories.SelectMany(category => List(category, "itemHolders")).ToDictionary(item => Text(item, "id"));

    /// A name that differs in one letter is a missing arm, a bald head or an empty list.
    [Fact]
    public void Whatever_can_be_worn_is_there_with_all_its_parts()
    {
        var faults = new List<string>();
        foreach (var (id, item) in items)
        {
            void Need(bool there, string what) { if (!there) faults.Add($"{id}: {what}"); }
            Need(List(item, "modelHolders").Any(), "no model");
            foreach (var icon in List(item, "spriteHolders")) Need(System.IO.File.Exists(File(Text(icon, "assetPath"), ".png")), "no icon");
            foreach (var path in List(item, "modelHolders").Select(holder => File(Text(holder, "assetPath"), ".model")))
            {
                if (!System.IO.File.Exists(path)) { Need(false, "its model is missing"); continue; }
                var model = Model.Read(System.IO.File.OpenRead(path));
                foreach (var mesh in model.Meshes)
                {
                    Need(mesh.Skinned && mesh.BoneNames.All(name => Array.Exists(Skeleton.Bones, bone => bone.Name == name)), $"{mesh.Name} hangs on bones that nobody has");
                    Need(mesh.Parts.All(part => Array.Exists(model.Surfaces, surface => surface.Name == part.Material)), $"{mesh.Name} has a part without a surface");
                }
                foreach (var picture in model.Surfaces.Select(surface => surface.Picture).OfType<string>()) Need(System.IO.File.Exists(File(picture, ".png")), $"no picture {picture}");
            }
        }

        void Known(string where, IEnumerable<string> ids) => faults.AddRange(ids.Where(id => !items.ContainsKey(id)).Select(id => $"{where}: there is no {id}"));
        foreach (var scene in Records("sceneConfigHolders")) Known(Text(scene, "id"), List(scene, "categoryHolders").SelectMany(tab => List(tab, "itemHolders")).Select(item => Text(item, "id")));
        var wardrobes = Records("roleDressConfigHolders");
        foreach (var wardrobe in wardrobes) Known(Text(wardrobe, "id"), List(wardrobe, "sceneHolders").SelectMany(scene => List(scene, "itemHolders")).Select(item => Text(item, "id")));
        foreach (var role in Records("roleConfigHolders"))
        {
            Known(Text(role, "id"), [Text(role, "boneItemId"), .. List(role, "basicItemIds").Select(id => id.GetString()!)]);
            Assert.Contains(wardrobes, wardrobe => Text(wardrobe, "id") == Text(role, "dressId"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// The game colours the skin by looking for these words in the names of materials.
    [Fact]
    public void No_cloth_is_taken_for_skin()
    {
        string[] skin = ["head", "body", "arm", "leg", "hand", "leotards", "hospitalgown_top"];
        var taken = from file in Directory.GetFiles(Path.Combine(Output.Content, "Wardrobe"), "*.model")
                    from surface in Model.Read(System.IO.File.OpenRead(file)).Surfaces
                    where surface.Kind != "skin" && skin.Any(surface.Name.Contains) && !surface.Name.Contains("armflag")
                    select $"{Path.GetFileName(file)}: {surface.Name}";
        Assert.Empty(taken);
    }
}
