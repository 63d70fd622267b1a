using System.Threading;

namespace Engine;

/// <summary>Music is unpacked piece by piece while it plays, in a thread of its own: where pictures come late, it doesn't stop.
/// The thread ends when nothing is left to do.</summary>
static class Unpacking
{
    /// <summary>Milliseconds; each piece lasts much longer.</summary>
    const int Pause = 20;

    static readonly List<Action> pieces = [];
    static bool works;

    /// <summary>From now on the next piece is asked for again and again.</summary>
    public static void Begin(Action next)
    {
        lock (pieces)
        {
            pieces.Add(next);
            Monitor.Pulse(pieces);
            if (works) return;
            works = true;
            new Thread(Work) { Name = "Music", IsBackground = true, Priority = ThreadPriority.AboveNormal }.Start();
        }
    }

    /// <summary>Afterwards it isn't called any more: what it reads from may be closed.</summary>
    public static void End(Action next)
    {
        lock (pieces) pieces.Remove(next);
    }

    static void Work()
    {
        lock (pieces)
        {
            while (pieces.Count > 0)
            {
                if (!Sounds.Resting)
                    foreach (var next in pieces) next();
                // The others may come in meanwhile.
                Monitor.Wait(pieces, Pause);
            }
            works = false;
        }
    }
}
