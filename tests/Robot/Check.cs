/*
 * Prepares the game, builds the templates and loads the scenes one after another, and gathers
 * faults in one sorted set. The log handler adds warnings, while Look walks over the objects of a
 * template or scene and has Read try each localized text in all languages. Both put the shared
 * variable place in front of what they find, so it has to be set before the step it names. A
 * finding makes the exit code 1; idle things are told without changing it.
 */
using System.Reflection;
using Game;

namespace Robot;

/// <summary>Builds every template and every scene once and lists what is missing: resources, texts, fields, and room for a text in
/// one of the languages. Then whatever nobody uses; that is told, but no fault.</summary>
static class Check
{
    /// <summary>check [idle]: with the word only what nobody uses.</summary>
    public static int Run(Options options)
    {
        if (options.Words is ["idle"]) return TellIdle();
        using var data = options.UseData();
        // The same complaint at the same place counts once, however often it is raised.
        var found = new SortedSet<string>(StringComparer.Ordinal);
        var place = "";
        Log.Threshold = LogKind.Fault + 1;
        // Subscribed before Prepare, so that warnings from the preparation are gathered too; they
        // begin with a bare colon, as place is still empty then.
        Log.Written += (kind, text) => { if (kind >= LogKind.Warning) found.Add($"{place}: {text}"); };

        Game.Program.Prepare();
        var player = new Player();
        place = "start";
        player.Wait(5);

        foreach (var template in Templates.All.OrderBy(template => template.Path, StringComparer.Ordinal))
        {
            place = $"template {template.Path}";
            // A template that throws becomes a finding under its own path, and the next one still
            // gets its turn.
            try { Look(template.Build()); }
            catch (Exception fault) { found.Add($"{place}: {fault.GetBaseException().Message}"); }
        }
        // The start has been seen already, and happens only once.
        foreach (var scene in Scenes.Names.Where(name => !name.Contains('/') && name != "Boot").ToList())
        {
            place = $"scene {scene}";
            Open(scene);
            player.Wait(1);
            foreach (var root in Scenes.Active.Objects.ToList()) Look(root);
        }

        foreach (var line in found) Console.WriteLine(line);
        TellIdle();
        Console.WriteLine($"{Templates.All.Count()} templates and {Scenes.Names.Count()} scenes, {found.Count} things to mend");
        return found.Count == 0 ? 0 : 1;

        // What comes with a scene is there before it.
        void Open(string scene)
        {
            var start = VimoRoot.GetInstance<VimoStartModule>();
            // A scene that no id names gives the enum's zero value, which the test below expects
            // to be None; it is then loaded directly.
            var id = Enum.GetValues<VimoSceneID>().FirstOrDefault(id => start.GetSceneModuleData(id)?.sceneName == scene);
            if (id == VimoSceneID.None)
            {
                Scenes.Load(scene);
                return;
            }
            VimoMainController.Instance.StartRoutine(start.UnloadCurrScene());
            player.Wait(0.3f);
            VimoMainController.Instance.StartRoutine(start.LoadScene(id));
        }

        void Look(SceneObject root)
        {
            foreach (var words in root.GetAll<VimoLocalizeView>(inactive: true)) Read(words);
            foreach (var part in root.Subtree().SelectMany(thing => thing.Components))
                foreach (var field in part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                    if (!field.FieldType.IsValueType && field.GetValue(part) is null && new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull)
                        found.Add($"{place}: {part.Object.Name}: {part.GetType().Name}.{field.Name} is not set");
        }

        void Read(VimoLocalizeView words)
        {
            if (words.Get<Text>() is not { } text) return;
            // A text without a key is looked up by its own content. That content is kept, because
            // the loop writes each translation into the real text to measure it.
            var (key, before) = (words.key == "" ? text.Content : words.key, text.Content);
            var tight = new List<string>();
            foreach (var language in Enum.GetValues<VimoLanguage>())
            {
                VimoLanguageSetting.SetLanguage(language);
                text.Content = VimoLocalization.Get(key);
                if (text.Overflows) tight.Add($"{language} ({text.Content})");
            }
            VimoLanguageSetting.SetLanguage(VimoLanguage.English);
            text.Content = before;
            if (tight.Count > 0) found.Add($"{place}: {words.Object.Parent?.Name}: {key} doesn't fit in {string.Join(", ", tight)}");
        }
    }

    /// <summary>
    /// Returns 0 even when it lists something, so "check idle" ends as a success.
    /// </summary>
    static int TellIdle()
    {
        var idle = Idle.Find();
        foreach (var line in idle) Console.WriteLine($"idle: {line}");
        Console.WriteLine($"{idle.Count} things without a user");
        return 0;
    }
}
