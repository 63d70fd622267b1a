using System.Diagnostics;
using System.Reflection;
using System.Threading.Tasks;

namespace Studio;

/// Marks a static method that makes part of the game's content: void Make(Output to).
[AttributeUsage(AttributeTargets.Method)]
public sealed class MakesAttribute(string name) : Attribute
{
    public string Name => name;

    /// Jobs of a later round find the files of all earlier rounds in place.
    public int Round { get; init; }
}

/// studio/make            makes everything in content/ afresh
/// studio/make WORD ...   makes only the jobs whose name contains one of the words
/// studio/make list       lists the jobs
static class Program
{
    static int Main(string[] words)
    {
        var jobs = typeof(Program).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Select(method => (method, makes: method.GetCustomAttribute<MakesAttribute>()))
            .Where(job => job.makes != null)
            .Select(job => (job.makes!.Name, job.makes.Round, Make: job.method.CreateDelegate<Action<Output>>()))
            .OrderBy(job => job.Round).ThenBy(job => job.Name, StringComparer.Ordinal)
            .ToList();

        if (words is ["list"])
        {
            foreach (var job in jobs) Console.WriteLine(job.Name);
            return 0;
        }

        var wanted = jobs.Where(job => words.Length == 0 || words.Any(word => job.Name.Contains(word, StringComparison.OrdinalIgnoreCase))).ToList();
        if (wanted.Count == 0)
        {
            Console.Error.WriteLine($"Nothing is called {string.Join(" or ", words)}. 'studio/make list' names all there is.");
            return 2;
        }

        var failed = 0;
        foreach (var round in wanted.GroupBy(job => job.Round))
            Parallel.ForEach(round, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, job =>
            {
                var watch = Stopwatch.StartNew();
                var output = new Output();
                try
                {
                    job.Make(output);
                    Console.WriteLine($"{job.Name,-28} {output.Written,5} new of {output.Made,5}   {watch.Elapsed.TotalSeconds,6:0.0} s");
                }
                catch (Exception fault)
                {
                    System.Threading.Interlocked.Increment(ref failed);
                    Console.Error.WriteLine($"{job.Name} failed: {fault}");
                }
            });
        return failed == 0 ? 0 : 1;
    }
}
