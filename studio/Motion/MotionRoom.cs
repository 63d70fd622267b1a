/*
 * Turns the clip texts into the game's motion files, and on request into sheets and measurements
 * for whoever writes them. Make builds a mover for each plan and writes its clip, then uses the
 * movers for noises, props, prizes and cameras, and finally writes the table of sets. Look reads
 * the texts anew and builds its own movers; environment variables choose what it shows.
 */
using System.Globalization;
using System.Threading.Tasks;

namespace Studio.Motion;

/// <summary>All movements of the game's people, from the texts in this folder.</summary>
public static class MotionRoom
{
    public static string Texts => Path.Combine(Output.Home, "studio", "Motion", "Clips");
    public static string CameraList => Path.Combine(Texts, "cameras.list");

    /// <summary>
    /// The first loop must be finished before anything below it runs, since props, prizes and
    /// cameras look movers up by clip name. A missing prize clip throws.
    /// </summary>
    [Makes("motion/clips")]
    static void Make(Output to)
    {
        var clips = Script.ReadAll(Texts).Clips;
        var movers = new Dictionary<string, Mover>();
        Parallel.ForEach(clips, plan =>
        {
            var mover = new Mover(plan);
            using var file = new MemoryStream();
            Recording.Of(mover).Save(file);
            to.From(Output.Place(plan.File, "")).Bytes($"Motion/{plan.Name}.clip", file.ToArray());
            // Dictionary can't take writes from several threads at once.
            lock (movers) movers[plan.Name] = mover;
        });
        void Save(string name, Engine.Clip clip)
        {
            using var file = new MemoryStream();
            clip.Save(file);
            to.Bytes($"Motion/{name}.clip", file.ToArray());
        }
        to.Text("Motion/noises.csv", Noises.Table(movers.Values));
        // MotionSets.Table lists "Props/" names by this same condition, and "Props/empty" as well;
        // change them together, or sets will name clips that were not written.
        foreach (var mover in movers.Values.Where(mover => mover.Plan.Keys.Exists(key => key.On != null))) Save("Props/" + mover.Plan.Name, Props.Bending(mover));
        Save("Props/empty", new Engine.Clip { Length = 1 });
        foreach (var (name, clip, handed) in new[] { ("standby", "dance_standby", 0), ("pose", "dance_pose", 0), ("winning", "dance_winning", .25f) }) Save("Prize/" + name, Props.Prize(movers[clip], handed));
        var list = Output.Place(CameraList, "");
        Parallel.ForEach(Cameras.Read(File.ReadAllText(CameraList), movers), camera =>
        {
            using var file = new MemoryStream();
            camera.Record().Save(file);
            to.From(list).Bytes($"CameraAnim/{camera.Name}.clip", file.ToArray());
        });
        // Throws if a set names a clip that doesn't exist, or if two plans share a name.
        to.Text("Motion/sets.csv", MotionSets.Table(File.ReadAllText(Path.Combine(Texts, "sets.list")), clips));
    }

    /// <summary>Sheets for the clips whose names contain one of the words in MOTION ("leap", or "leap:1.2-1.6" for a closer look;
    /// "faults" only measures all of them);
    /// for the gliding cameras named in RIGS; for the poses named in POSES.</summary>
    [Makes("motion/sheets", Round = 1)]
    static void Look(Output to)
    {
        var script = Script.ReadAll(Texts);
        // A variable that isn't set gives an empty list, so its part of the work is skipped.
        string[] Wanted(string word) => (Environment.GetEnvironmentVariable(word) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (Wanted("POSES") is { Length: > 0 } poses) Sheet.Save(Sheet.Of(script.Poses, [.. script.Poses.Names.Where(name => poses.Any(name.Contains))]), "poses");
        var movers = script.Clips.AsParallel().Select(plan => new Mover(plan)).ToDictionary(mover => mover.Plan.Name);
        // A slash in a rig's name would be read as a folder, so it becomes an underscore.
        if (Wanted("RIGS") is { Length: > 0 } rigs)
            Parallel.ForEach(Cameras.Read(File.ReadAllText(CameraList), movers).Where(rig => rig.Make != null && rigs.Any(rig.Name.Contains)), rig => Sheet.Save(Sheet.Of(rig.Make!()), rig.Name.Replace('/', '_')));
        if (Wanted("MOTION").Contains("faults"))
            foreach (var mover in movers.Values.OrderBy(mover => mover.Plan.Name)) Console.WriteLine($"{mover.Plan.Name,-34} {Looks.Of(mover)}{(mover.Plan.Slowed > 1.2f ? $"  slowed {mover.Plan.Slowed:0.0}" : "")}");
        Parallel.ForEach(movers.Values, mover =>
        {
            foreach (var word in Wanted("MOTION").Select(word => word.Split(':')))
            {
                if (!mover.Plan.Name.Contains(word[0], StringComparison.OrdinalIgnoreCase)) continue;
                // Movers are handled in parallel; the lock keeps the lines of one clip together on
                // the console.
                lock (script)
                {
                    Console.WriteLine($"{mover.Plan.Name,-20} {Measures.Of(mover)}\n    {Looks.Of(mover)}");
                    foreach (var complaint in mover.Complaints) Console.WriteLine($"    {complaint}");
                }
                // "leap:1.2-1.6" gives 1.2 and 1.6, read with a decimal point whatever the
                // machine's language. Both times are needed, since times[1] is read below.
                var times = word.Length > 1 ? word[1].Split('-').Select(time => float.Parse(time, CultureInfo.InvariantCulture)).ToArray() : [0, -1];
                // The times go into the name, so a closer look doesn't overwrite the sheet of the
                // whole clip.
                Sheet.Save(Sheet.Of(mover, times[0], times[1]), mover.Plan.Name + (word.Length > 1 ? "_" + word[1] : ""));
            }
        });
    }
}
