/*
 * Checks the built game content: the JSON records of what can be worn, and the models, pictures
 * and clips they lead to. The static fields load the records once, starting from one root file
 * that lists the others, and the tests share them. One test follows every reference, one looks at
 * the names of surfaces, and one poses body and clothes together and measures how far skin comes
 * through. Most findings are gathered in a list and asserted at the end, so that a single run
 * names them all.
 */
using System.Text.Json;
using Studio;
using Studio.People;
using Studio.Wardrobe;

namespace Tests.Studio;

public sealed class WardrobeTests
{
    /// <summary>
    /// The ending brings its own dot. This method hides the class of the same name, which is why
    /// System.IO.File is written in full below.
    /// </summary>
    static string File(string path, string ending) => Path.Combine(Output.Content, path + ending);
    /// <summary>
    /// The element goes on reading from its document, so disposing of the document here would make
    /// the result unusable.
    /// </summary>
    static JsonElement Read(string path) => JsonDocument.Parse(System.IO.File.ReadAllText(File(path, ".json"))).RootElement;
    /// <summary>
    /// GetProperty throws if the key is missing, so a record without it stops the test instead of
    /// being listed as a fault.
    /// </summary>
    static string Text(JsonElement record, string key) => record.GetProperty(key).GetString()!;
    static IEnumerable<JsonElement> List(JsonElement record, string key) => record.GetProperty(key).EnumerateArray();

    /// <summary>
    /// Static fields are set in the order in which they are written: root must come before
    /// categories, and categories before items.
    /// </summary>
    static readonly JsonElement root = Read("asset_config/config_asset_global");
    /// <summary>
    /// The root holds an array for each kind, and every entry of it points with assetPath to a JSON
    /// file of its own.
    /// </summary>
    static JsonElement[] Records(string kind) => [.. List(root, kind).Select(file => Read(Text(file, "assetPath")))];
    static readonly JsonElement[] categories = Records("categoryConfigHolders");
    /// <summary>
    /// ToDictionary throws on a repeated key, so two items with the same id make every test of this
    /// class fail.
    /// </summary>
    static readonly Dictionary<string, JsonElement> items = categories.SelectMany(category => List(category, "itemHolders")).ToDictionary(item => Text(item, "id"));

    /// <summary>A name that differs in one letter is a missing arm, a bald head or an empty list.</summary>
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
                // A missing file is noted and skipped, since reading it would throw and hide the
                // faults of the remaining items.
                if (!System.IO.File.Exists(path)) { Need(false, "its model is missing"); continue; }
                var model = Model.Read(System.IO.File.OpenRead(path));
                foreach (var mesh in model.Meshes)
                {
                    // Each bone must either begin with the joint prefix of HairSway or match a
                    // name in Skeleton.Bones exactly, case included.
                    Need(mesh.Skinned && mesh.BoneNames.All(name => name.StartsWith(HairSway.Joint, StringComparison.Ordinal) || Array.Exists(Skeleton.Bones, bone => bone.Name == name)), $"{mesh.Name} hangs on bones that nobody has");
                    Need(mesh.Parts.All(part => Array.Exists(model.Surfaces, surface => surface.Name == part.Material)), $"{mesh.Name} has a part without a surface");
                }
                // OfType drops the surfaces whose picture is null; having none is no fault.
                foreach (var picture in model.Surfaces.Select(surface => surface.Picture).OfType<string>()) Need(System.IO.File.Exists(File(picture, ".png")), $"no picture {picture}");
            }
        }

        void Known(string where, IEnumerable<string> ids) => faults.AddRange(ids.Where(id => !items.ContainsKey(id)).Select(id => $"{where}: there is no {id}"));
        foreach (var scene in Records("sceneConfigHolders")) Known(Text(scene, "id"), List(scene, "categoryHolders").SelectMany(tab => List(tab, "itemHolders")).Select(item => Text(item, "id")));
        var wardrobes = Records("roleDressConfigHolders");
        foreach (var wardrobe in wardrobes) Known(Text(wardrobe, "id"), List(wardrobe, "sceneHolders").SelectMany(scene => List(scene, "itemHolders")).Select(item => Text(item, "id")));
        // Rivals are dressed from these by chance.
        var rivals = List(wardrobes.Single(wardrobe => Text(wardrobe, "id") == "vimo"), "sceneHolders").SelectMany(scene => List(scene, "itemHolders")).Select(item => Text(item, "id")).ToHashSet();
        // Of each of these kinds the wardrobe "vimo" must list at least one item. Single also
        // throws if a category is absent or there twice.
        foreach (var kind in (string[])["bottom", "sock", "dress", "accessories"])
            if (!List(categories.Single(category => Text(category, "id") == kind), "itemHolders").Any(item => rivals.Contains(Text(item, "id")))) faults.Add($"rivals have no {kind}");
        foreach (var role in Records("roleConfigHolders"))
        {
            // The bone item is looked up like the basic ones, so it needs an entry in items too.
            Known(Text(role, "id"), [Text(role, "boneItemId"), .. List(role, "basicItemIds").Select(id => id.GetString()!)]);
            Assert.Contains(wardrobes, wardrobe => Text(wardrobe, "id") == Text(role, "dressId"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The game colours the skin by looking for these words in the names of materials.</summary>
    [Fact]
    public void No_cloth_is_taken_for_skin()
    {
        // Contains finds a word anywhere in a name and minds the case: a cloth surface called
        // "charm" would be reported because of "arm". Names with "armflag" are let through
        // although they contain it.
        string[] skin = ["head", "body", "arm", "leg", "hand", "leotards", "hospitalgown_top"];
        var taken = from file in Directory.GetFiles(Path.Combine(Output.Content, "Wardrobe"), "*.model")
                    from surface in Model.Read(System.IO.File.OpenRead(file)).Surfaces
                    where surface.Kind != "skin" && skin.Any(surface.Name.Contains) && !surface.Name.Contains("armflag")
                    select $"{Path.GetFileName(file)}: {surface.Name}";
        Assert.Empty(taken);
    }

    /// <summary>Skin that isn't hidden must stay below the cloth over it, whatever she does.</summary>
    [Fact]
    public void Nothing_pokes_through_in_any_movement()
    {
        (string Clip, float At)[] moments = [("dance_diagonal_01", 1.1f), ("dance_diagonal_01", 2.2f), ("dance_diagonal_03", 1.4f), ("dance_edge_05", 1.5f), ("dance_edge_07", 2f), ("dance_short_09", .9f), ("dance_short_11", 1.3f), ("dance_spot_13", 1.6f), ("dance_winning", .8f), ("du_pose02", 1f), ("unevenbar_lower01", .7f), ("balance_start01", 1f)];
        // The order of the poses matters: skin and cloth are posed in this same order and paired
        // by position further down.
        Sitting.Pose[] poses = [.. moments.Select(moment => new Sitting.Pose(Skeleton.Bones, Clip.Read(System.IO.File.OpenRead(File("Motion/" + moment.Clip, ".clip"))), moment.At))];
        // The body is posed once here, ahead of the loop, because the same results serve for every
        // piece of clothing.
        var body = Model.Read(System.IO.File.OpenRead(File("People/body", ".model"))).Meshes.Select(skin => (Skin: skin, Posed: poses.Select(pose => Sitting.Posed(skin, pose).Item1).ToArray())).ToList();
        // Clothes are drawn as if they were a few pixels nearer.
        const float bearable = .0025f;
        // Grown-ups' clothes don't fit the girl's skin.
        var grown = WardrobeRoom.Kinds.SelectMany(kind => kind.Items).Where(item => item.Adult).Select(item => item.Id).ToHashSet();
        var faults = new List<string>();
        foreach (var path in Directory.GetFiles(Path.Combine(Output.Content, "Wardrobe"), "*.model").Where(path => !grown.Contains(Path.GetFileNameWithoutExtension(path))))
        {
            // The first mesh of a model stands for the whole piece. Without a cover, or with one
            // whose Across isn't above zero, the piece is left out.
            var cloth = Model.Read(System.IO.File.OpenRead(path)).Meshes[0];
            if (cloth.Cover is not { Across: > 0 } cover) continue;
            float worst = 0;
            var count = 0;
            var worn = poses.Select(pose => Sitting.Posed(cloth, pose)).ToArray();
            foreach (var (skin, posed) in body)
            {
                // Skin and cloth are matched once in the unposed shape, and the same pairs are
                // then measured in every pose.
                var over = Over(skin, cloth, cover);
                if (over.Length == 0) continue;
                foreach (var (places, (threads, normals)) in posed.Zip(worn))
                    foreach (var (vertex, near) in over)
                    {
                        // Takes the height of the skin above the cloth's surface at each of the
                        // three points and keeps the lowest, so skin counts as poking through only
                        // when it is out at all three. Heights of 4, 3 and 1 mm give 1 mm, which
                        // is bearable.
                        var off = near.Min(thread => Vector3.Dot(places[vertex] - threads[thread], normals[thread]));
                        // Counts pairs of vertex and pose, so one vertex that shows in five poses
                        // adds five.
                        if (off > bearable) count++;
                        worst = MathF.Max(worst, off);
                    }
            }
            if (worst > bearable) faults.Add($"{Path.GetFileNameWithoutExtension(path)}: {worst * 1000:0.0} mm, {count} times");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Each visible vertex of the skin that has cloth over it, with the three nearest points of that.</summary>
    static (int Vertex, int[] Near)[] Over(Mesh skin, Mesh cloth, Cover cover)
    {
        // A cell is as wide as the reach, so whatever lies within reach of a point is in its own
        // cell or one of the 26 around it. Floor keeps the cells around zero equal: -0.005 falls
        // into cell -1, where a plain cast would give 0.
        const float reach = .012f;
        (int, int, int) Cell(Vector3 at) => ((int)MathF.Floor(at.X / reach), (int)MathF.Floor(at.Y / reach), (int)MathF.Floor(at.Z / reach));
        // A lookup answers an unknown key with an empty sequence, so cells without cloth need no
        // check.
        var cells = Enumerable.Range(0, cloth.Positions.Length).ToLookup(i => Cell(cloth.Positions[i]));
        // Most of her is nowhere near it.
        Vector3 low = cloth.Positions.Aggregate(Vector3.Min) - new Vector3(reach), high = cloth.Positions.Aggregate(Vector3.Max) + new Vector3(reach);
        // Clamp returns a point unchanged only if it lies within the box, so this sorts out
        // distant skin before the costly search. Skin that the cover hides can't show and is
        // dropped as well.
        return [.. Enumerable.Range(0, skin.Positions.Length).Where(i => Vector3.Clamp(skin.Positions[i], low, high) == skin.Positions[i] && !cover.Hides(skin.Positions[i])).Select(i =>
        {
            var (x, y, z) = Cell(skin.Positions[i]);
            // Cloth counts as near if it isn't on the other side of the body's middle, faces
            // roughly the same way (for unit normals, .35 is about 70 degrees) and lies within
            // reach. Without the first test the inside of one leg could be matched with cloth on
            // the other.
            int[] near = [.. (from a in Enumerable.Range(x - 1, 3) from b in Enumerable.Range(y - 1, 3) from c in Enumerable.Range(z - 1, 3) from thread in cells[(a, b, c)] select thread)
                .Where(thread => cloth.Positions[thread].X * skin.Positions[i].X >= 0 && Vector3.Dot(cloth.Normals[thread], skin.Normals[i]) > .35f && Vector3.Distance(cloth.Positions[thread], skin.Positions[i]) < reach)
                .OrderBy(thread => Vector3.DistanceSquared(cloth.Positions[thread], skin.Positions[i])).Take(3)];
            // The filter below keeps a vertex only if three points were found and it starts more
            // than half a millimetre beneath all of them.
            return (i, near);
        }).Where(pair => pair.near.Length == 3 && pair.near.All(thread => Vector3.Dot(skin.Positions[pair.i] - cloth.Positions[thread], cloth.Normals[thread]) < -.0005f))];
    }
}
