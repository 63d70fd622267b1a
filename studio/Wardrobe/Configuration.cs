/*
 * Writes the JSON records the game reads: one for each category and role, one for the dressing
 * room, two wardrobes, one body and an index of them all. Write gathers the categories from the
 * hair styles and WardrobeRoom.Kinds, then nests Record and List calls into trees that Save turns
 * into text. Records refer to each other by id or by path, and nothing here checks that such a
 * reference leads anywhere.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Studio.People;

namespace Studio.Wardrobe;

/// <summary>What the game knows about bodies, clothes and who wears them, written from the same tables as the models.</summary>
static class Configuration
{
    /// <summary>
    /// Used both for the name of a written file and for the paths in the index, so the two cannot
    /// drift apart.
    /// </summary>
    const string Folder = "asset_config/";

    /// <summary>A kind of clothes. The game never leaves the layers of a main kind bare.</summary>
    sealed record Category(string Id, string Layer, bool Main, Thing[] Things);

    /// <summary>A thing with its models; without a layer of its own it takes that of its kind.</summary>
    sealed record Thing(string Id, string Layer, string[] Models, string? Icon);

    /// <summary>
    /// Wears holds item ids besides head and body, which Write adds. Adult puts adult_ before the
    /// ids of skeleton, head and body; Head replaces the head alone.
    /// </summary>
    sealed record Role(string Id, string[] Wears, bool Adult = false, string? Head = null);

    // Tabs of the dressing room; the rest is never chosen there.
    static readonly string[] shown = ["dress", "bottom", "sock", "accessories", "top"];

    /// <summary>
    /// The place in the table becomes the order of the role. The id keeps its capitals inside the
    /// record but not in the file name, Ava going to role_ava, so two ids must differ in more than
    /// capitals.
    /// </summary>
    static readonly Role[] roles =
    [
        new("common", ["hair_001_001", "leotards_001_001", "flag_001"]),
        new("Ava", ["hair_001_001", "leotards_001_001", "flag_001"]),
        new("Mary", ["hair_006_001", "leotards_002_001", "flag_001"]),
        new("Judi", ["hair_003_001", "leotards_016_001", "flag_001"]),
        new("Cate", ["hair_004_001", "leotards_005_002", "flag_001"]),
        new("clinicmodel", ["hair_001_001", "leotards_001_001", "flag_001"]),
        new("coach", ["adult_hair_002_001", "coach_top_001", "coach_trousers_001", "coach_shoes_001"], Adult: true),
        new("coach_summer", ["adult_hair_002_001", "coach_top_002", "coach_trousers_002", "coach_shoes_001"], Adult: true),
        new("judge", ["adult_hair_009_001", "judge_top_001", "judge_trousers_001", "judge_shoes_001"], Adult: true),
        new("judge_strict", ["adult_hair_002_001", "judge_top_001", "judge_trousers_001", "judge_shoes_001", "judge_glasses_001"], Adult: true),
        new("judge_warm", ["adult_hair_006_001", "judge_top_002", "judge_trousers_001", "judge_shoes_001", "judge_pearls_001"], Adult: true),
        new("judge_cheeky", ["adult_hair_008_001", "judge_top_003", "judge_trousers_001", "judge_shoes_001", "judge_tie_001", "judge_moustache_001"], Adult: true, Head: "man_head"),
    ];

    [Makes("wardrobe/configuration")]
    static void Write(Output to)
    {
        // The place in this list becomes the order of the category. Hidden items stay in, because
        // roles wear them: judge_trousers_001 keeps its model and only loses its icon.
        Category[] categories =
        [
            new("player", "None", false, [Body("player"), Body("adult_player")]),
            new("head", "Head_Skin, Head_Eyeball, Head_Eyebrow, Head_Eyelash", true, [Body("head"), Body("adult_head"), Body("man_head")]),
            new("body", "Body", true, [Body("body"), Body("adult_body")]),
            new("hair", "Head_Hair", true, [.. Hair(HairStyles.All.Select(style => style.Name))]),
            new("adult_hair", "Head_Hair", true, [.. Hair(HairStyles.ForAdults.Select(name => "adult_" + name))]),
            .. WardrobeRoom.Kinds.Select(kind => new Category(kind.Id, kind.Layer, kind.Main, [.. kind.Items.Select(item => new Thing(item.Id, item.Covers, [item.Path], item.Hidden ? null : item.Icon))])),
        ];
        // A thing with an empty layer gets no coverLayerId at all, as Record drops it. Without an
        // icon spriteHolders is still written, as an empty list.
        foreach (var (category, order) in categories.Select((category, i) => (category, i)))
            Save(to, "category_" + category.Id, Record(category.Id, order, ("isMain", category.Main), ("coverLayerId", category.Layer), ("itemHolders", List(category.Things, (thing, i) => Record(thing.Id, i,
                ("coverLayerId", thing.Layer),
                ("modelHolders", List(thing.Models, (path, _) => new JsonObject { ["assetPath"] = path })),
                ("spriteHolders", List(thing.Icon is { } icon ? [icon] : (string[])[], (path, _) => new JsonObject { ["assetPath"] = path })))))));

        // Tabs follow the order of shown, not that of Kinds. First throws if a name in shown has
        // no kind, so a renamed kind stops the run here.
        var tabs = shown.Select(id => WardrobeRoom.Kinds.First(kind => kind.Id == id)).ToArray();
        Save(to, "scene_dressup", Record("dressup", 0, ("categoryHolders", List(tabs, (tab, i) => Record(tab.Id, i, ("itemHolders", List(Chosen(tab), (item, k) => Record(item.Id, k))))))));

        // Rivals come in what one competes in; everybody else may choose among all.
        Wardrobe("common", _ => true);
        Wardrobe("vimo", item => item.Sport);

        // Bones lead from the game's names to nodes of the skeleton; renderers go by the same name
        // on both sides.
        Save(to, "body_common", Record("common", 0,
            ("bodyBones", Names(("Root", "Bip001"), ("Head", "Bip001 Head"), ("Body", "Bip001 Spine1"))),
            ("bodyRenderers", Names([.. ((string[])["Head", "Body", "Eyelash", "EyeBall", "EyeBrow", "Hair", "Hand", "Arm", "Leg", "Mask"]).Select(name => (name, name))]))));

        foreach (var (role, i) in roles.Select((role, i) => (role, i)))
        {
            // For judge_cheeky this gives adult_player and adult_body, but man_head, since a Head
            // of its own is taken without the prefix.
            var grown = role.Adult ? "adult_" : "";
            Save(to, "role_" + role.Id.ToLowerInvariant(), Record(role.Id, i, ("boneItemId", grown + "player"), ("basicItemIds", List([role.Head ?? $"{grown}head", $"{grown}body", .. role.Wears], (id, _) => JsonValue.Create(id))),
                ("dressId", "common"), ("bodyId", "common"), ("enableShadow", true)));
        }

        // The index has to repeat the names used in the saves above. Those of categories and roles
        // are derived in the same way; scene, wardrobes and body are typed out, so a new one must
        // be added here as well.
        Save(to, "config_asset_global", new JsonObject
        {
            ["categoryConfigHolders"] = Files(categories.Select(category => "category_" + category.Id)),
            ["sceneConfigHolders"] = Files(["scene_dressup"]),
            ["roleDressConfigHolders"] = Files(["wardrobe_common", "wardrobe_vimo"]),
            ["roleBodyConfigHolders"] = Files(["body_common"]),
            ["roleConfigHolders"] = Files(roles.Select(role => "role_" + role.Id.ToLowerInvariant())),
        });

        // Numbers run on through all tabs, whereas in scene_dressup they start again at 0 in each:
        // after a first tab of 8 wanted items the second begins at 8.
        void Wardrobe(string id, Func<Item, bool> wanted) => Save(to, "wardrobe_" + id, Record(id, 0, ("sceneHolders", new JsonArray(Record("dressup", 0,
            ("itemHolders", List(tabs.SelectMany(Chosen).Where(wanted), (item, i) => Record(item.Id, i, ("price", 0), ("lockType", 0)))))))));
    }

    /// <summary>
    /// Scene and wardrobes both go through here, so neither offers a hidden item.
    /// </summary>
    static IEnumerable<Item> Chosen(Kind kind) => kind.Items.Where(item => !item.Hidden);

    /// <summary>
    /// The empty layer lets the category's own layer count.
    /// </summary>
    static Thing Body(string id) => new(id, "", ["People/" + id], null);

    static IEnumerable<Thing> Hair(IEnumerable<string> names) => names.Select(name => new Thing(name, "", ["People/" + name], null));

    // ------------------------------------------------------------------ records

    static JsonObject Record(string id, int order, params (string Key, JsonNode? Value)[] more)
    {
        var record = new JsonObject { ["id"] = id, ["order"] = order };
        // Only an empty string is left out. Zero, false, null and empty lists are written, which
        // the price of 0 relies on.
        foreach (var (key, value) in more)
            if (value is not JsonValue text || text.ToString() != "") record[key] = value;
        return record;
    }

    /// <summary>
    /// The callback should make a new node each time: a JsonNode can have only one parent, and
    /// adding it to a second throws.
    /// </summary>
    static JsonArray List<T>(IEnumerable<T> all, Func<T, int, JsonNode?> one) => [.. all.Select(one)];
    static JsonObject Names(params (string, string)[] all) => new(all.Select(pair => KeyValuePair.Create(pair.Item1, (JsonNode?)pair.Item2)));
    static JsonArray Files(IEnumerable<string> names) => List(names, (name, _) => new JsonObject { ["assetPath"] = Folder + name });

    static readonly JsonSerializerOptions readable = new() { WriteIndented = true, IndentSize = 1 };
    /// <summary>
    /// The ending belongs to the file only; paths inside the records go without it.
    /// </summary>
    static void Save(Output to, string name, JsonNode record) => to.Text(Folder + name + ".json", record.ToJsonString(readable) + "\n");
}
