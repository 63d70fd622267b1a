using System.Threading;
using System.Threading.Tasks;

namespace Tests.Engine;

public sealed class UnpackingTests
{
    /// <summary>What a tune reads from is given back as soon as it has ended: one late call would crash the game.</summary>
    [Fact]
    public void Music_goes_on_without_a_picture_and_is_left_alone_after_its_end()
    {
        var (atOnce, together, late) = (0, 0, 0);
        Parallel.For(0, 8, _ =>
        {
            for (var round = 0; round < 20; round++)
            {
                var (pieces, closed) = (0, false);
                void Next()
                {
                    if (Interlocked.Increment(ref atOnce) > 1) together++;
                    if (Volatile.Read(ref closed)) late++;
                    Thread.Yield();
                    Interlocked.Decrement(ref atOnce);
                    Interlocked.Increment(ref pieces);
                }
                Action next = Next;
                Unpacking.Begin(next);
                Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref pieces) >= 2, TimeSpan.FromSeconds(20)));
                Unpacking.End(next);
                Volatile.Write(ref closed, true);
                // All may have ended here, and the thread with them; the next round needs another.
                Thread.Sleep(round % 5 * 10);
            }
        });
        Assert.Equal((0, 0), (together, late));
    }
}
