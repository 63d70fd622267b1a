using System.Globalization;
using System.Threading.Tasks;

namespace Studio.Motion;

/// All movements of the game's people, from the texts in this folder.
public static class MotionRoom
{
    public static string Texts => Path.Combine(Output.Home, "studio", "Motion", "Clips");

    [Makes("motion/clips")]
    static void Make(Output to)
    {
        var clips = Script.ReadAll(Texts).Clips;
        Parallel.ForEach(clips, plan =>
        {
            var mover = new Mover(plan);
            using var file = new MemoryStream();
            Recording.Of(mover).Save(file);
            to.Bytes($"Motion/{plan.Name}.clip", file.ToArray());
        });
        to.Text("Motion/sets.csv", MotionSets.Table(File.ReadAllText(Path.Combine(Texts, "sets.list")), clips));
    }

    /// Sheets for the clips whose names contain one of the words in MOTION ("leap", or "leap:1.2-1.6" for a closer look).
    [Makes("motion/sheets", Round = 1)]
    static void Look(Output to)
    {
        var script = Script.ReadAll(Texts);
        var names = (Environment.GetEnvironmentVariable("POSES") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (names.Length > 0)
        {
            Sheet.Save(Sheet.Of(script.Poses, [.. script.Poses.Names.Where(name => names.Any(name.Contains))]), "poses");
            return;
        }
        var wanted = (Environment.GetEnvironmentVariable("MOTION") ?? "").Split(',');
        Parallel.ForEach(script.Clips, plan =>
        {
            foreach (var word in wanted.Select(word => word.Split(':')))
            {
                if (!plan.Name.Contains(word[0], StringComparison.OrdinalIgnoreCase)) continue;
                var mover = new Mover(plan);
                lock (wanted)
                {
                    Console.WriteLine($"{plan.Name,-20} {Measures.Of(mover)}");
                    foreach (var complaint in mover.Complaints) Console.WriteLine($"    {complaint}");
                }
                var times = word.Length > 1 ? word[1].Split('-').Select(time => float.Parse(time, CultureInfo.InvariantCulture)).ToArray() : [0, -1];
                Sheet.Save(Sheet.Of(mover, times[0], times[1]), plan.Name + (word.Length > 1 ? "_" + word[1] : ""));
            }
        });
    }
}
