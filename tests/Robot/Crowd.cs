using System.Threading;
using System.Threading.Tasks;

namespace Robot;

/// <summary>How many games this computer plays at once: one or more for each core, as long as there is memory for all of them.</summary>
static class Crowd
{
    /// <summary>What a game without a window may take.</summary>
    const long Memory = 500L << 20;

    static readonly Lazy<SemaphoreSlim> places = new(() => new(SizeOf(perCore: 1)));

    public static int SizeOf(int perCore) => (int)Math.Clamp(Free / Memory, 1, perCore * Environment.ProcessorCount);

    static long Free
    {
        get
        {
            // It only knows what the others take after it has tidied up once.
            GC.Collect();
            var memory = GC.GetGCMemoryInfo();
            return memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes;
        }
    }

    /// <summary>Begins as soon as there is a place.</summary>
    public static async Task<T> Run<T>(Func<T> game)
    {
        await places.Value.WaitAsync();
        try { return await Task.Factory.StartNew(game, TaskCreationOptions.LongRunning); }
        finally { places.Value.Release(); }
    }
}
