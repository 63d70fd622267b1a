using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace Studio;

/// <summary>Marks a static method that makes part of the game's content: void Make(Output to).</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MakesAttribute(string name, [CallerFilePath] string file = "", [CallerMemberName] string method = "") : Attribute
{
    public string Name => name;
    public string Place => Output.Place(file, method);

    /// <summary>Jobs of a later round find the files of all earlier rounds in place.</summary>
    public int Round { get; init; }

    /// <summary>Asks the output for each of its things whether it is wanted, so that one can be made alone.</summary>
    public bool OneByOne { get; init; }
}

/// <summary>Makes what the game ships:<code>
///   studio/make            makes everything in content/ afresh
///   studio/make WORD ...   makes the jobs whose name contains the word; when there is none, the things whose name does
///   studio/make list       lists the jobs
///   studio/make where WORD tells where the things are made whose name contains the word</code></summary>
static class Program
{
    public sealed record Job(MakesAttribute Makes, Action<Output> Make)
    {
        public string Name => Makes.Name;
    }

    /// <summary>In the order in which they are made.</summary>
    public static List<Job> Jobs() => [.. typeof(Program).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Select(method => (method, makes: method.GetCustomAttribute<MakesAttribute>()))
        .Where(job => job.makes != null)
        .Select(job => new Job(job.makes!, job.method.CreateDelegate<Action<Output>>()))
        .OrderBy(job => job.Makes.Round).ThenBy(job => job.Name, StringComparer.Ordinal)];

    /// <summary>Milliseconds without a word after which it tells how far it is.</summary>
    const int Silence = 10_000;

    static int Main(string[] words)
    {
        var jobs = Jobs();
        if (words is ["list"])
        {
            foreach (var job in jobs) Console.WriteLine(job.Name);
            return 0;
        }

        var list = MadeList.Read();
        var whole = jobs.Where(job => words.Length == 0 || words.Any(word => Named(job, word))).ToHashSet();
        var things = words.Where(word => !jobs.Exists(job => Named(job, word))).Select(Plain).ToArray();
        // Whatever isn't in the list yet is new, and one of those who make things one by one knows it.
        var single = things.SelectMany(thing => list.JobsFor(thing) is { Count: > 0 } known ? jobs.Where(job => known.Contains(job.Name)) : jobs.Where(job => job.Makes.OneByOne)).ToHashSet();

        var (failed, made) = (0, new HashSet<string>());
        var outputs = jobs.Where(job => whole.Contains(job) || single.Contains(job)).ToDictionary(job => job, job => new Output(job.Makes.Place, whole.Contains(job) ? null : things));
        var working = new ConcurrentDictionary<string, Stopwatch>();
        using var silence = new Timer(_ =>
        {
            // A job may end in this very moment: sorted without a copy, it would leave an empty place, and the whole studio would end with it.
            var now = string.Join(", ", working.ToArray().OrderBy(job => job.Key).Select(job => $"{job.Key} for {job.Value.Elapsed.TotalSeconds:0} s"));
            lock (list) Console.Error.WriteLine($"  {outputs.Sum(job => list.Left(job.Key.Name, job.Value))} files to come, now {now}");
        }, null, Silence, Silence);
        foreach (var round in outputs.Keys.GroupBy(job => job.Makes.Round))
            Parallel.ForEach(round, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, job =>
            {
                var watch = working[job.Name] = Stopwatch.StartNew();
                var output = outputs[job];
                try
                {
                    job.Make(output);
                    lock (list)
                    {
                        list.Note(job.Name, output, whole.Contains(job));
                        made.UnionWith(output.Made.Keys);
                    }
                    if (!whole.Contains(job) && output.Made.IsEmpty) return;
                    silence.Change(Silence, Silence);
                    Console.WriteLine($"{job.Name,-28} {output.Made.Values.Count(file => file.New),5} new of {output.Made.Count,5}   {watch.Elapsed.TotalSeconds,6:0.0} s");
                }
                catch (Exception fault)
                {
                    Interlocked.Increment(ref failed);
                    // Whoever has written a line wrongly is told which one, not where the studio stumbled over it.
                    var told = fault is AggregateException many ? many.InnerExceptions[0] : fault;
                    Console.Error.WriteLine($"{job.Name} failed: {(told is FormatException ? told.Message : fault)}");
                }
                finally
                {
                    working.TryRemove(job.Name, out _);
                }
            });
        lock (list) list.Save();
        if (words.Length == 0) foreach (var path in list.Strangers()) Console.Error.WriteLine($"Nothing in the studio makes content/{path}.");

        var unknown = things.Where(thing => !made.Any(path => path.Contains(thing, StringComparison.OrdinalIgnoreCase))).ToList();
        if (unknown.Count > 0 && failed == 0) Console.Error.WriteLine($"Nothing was made that is called {string.Join(" or ", unknown)}. 'studio/make list' names all jobs, studio/made.txt all things.");
        return failed > 0 ? 1 : unknown.Count > 0 ? 2 : 0;
    }

    static bool Named(Job job, string word) => job.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

    /// <summary>A thing may be called by its path, too: content/UI/star.png is UI/star.</summary>
    static string Plain(string word) => Path.ChangeExtension(word.StartsWith("content/", StringComparison.Ordinal) ? word[8..] : word, null);
}
