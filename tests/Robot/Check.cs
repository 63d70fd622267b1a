using System.Reflection;

namespace Robot;

/// Builds every template and every scene once and lists what is missing: resources, texts, fields.
static class Check
{
    public static int Run(Options options)
    {
        using var data = options.UseData();
        var found = new SortedSet<string>(StringComparer.Ordinal);
        var place = "";
        Log.Threshold = LogKind.Fault + 1;
        Log.Written += (kind, text) => { if (kind >= LogKind.Warning) found.Add($"{place}: {text}"); };

        Game.Program.Prepare();
        var player = new Player();
        place = "start";
        player.Wait(5);

        foreach (var template in Templates.All.OrderBy(template => template.Path, StringComparer.Ordinal))
        {
            place = $"template {template.Path}";
            try { Look(template.Build()); }
            catch (Exception fault) { found.Add($"{place}: {fault.GetBaseException().Message}"); }
        }
        // The start has been seen already, and happens only once.
        foreach (var scene in Scenes.Names.Where(name => !name.Contains('/') && name != "Boot").ToList())
        {
            place = $"scene {scene}";
            Scenes.Load(scene);
            player.Wait(1);
            foreach (var root in Scenes.Active.Objects.ToList()) Look(root);
        }

        foreach (var line in found) Console.WriteLine(line);
        Console.WriteLine($"{Templates.All.Count()} templates and {Scenes.Names.Count()} scenes, {found.Count} things to mend");
        return found.Count == 0 ? 0 : 1;

        void Look(SceneObject root)
        {
            foreach (var part in root.Subtree().SelectMany(thing => thing.Components))
                foreach (var field in part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                    if (!field.FieldType.IsValueType && field.GetValue(part) is null && new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull)
                        found.Add($"{place}: {part.Object.Name}: {part.GetType().Name}.{field.Name} is not set");
        }
    }
}
