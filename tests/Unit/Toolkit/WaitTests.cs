/*
 * Checks when the waits of VimoWait end, by noting the step in which each callback runs. Routines
 * start under stopped game time, Steps moves them on, and Heard gives the notes in order.
 */
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class WaitTests : StageTest
{
    [Fact]
    public void Waits_end_when_they_should()
    {
        static void Add(IEnumerator wait) => Routines.Start(null, wait);
        var frame = 0;
        Clock.Scale = 0;
        // These waits are over from the start and call back before any step.
        Add(VimoWait.WaitForFrame(0, () => Notes.Add("no frame")));
        Add(VimoWait.WaitForFunc(() => false, () => Notes.Add("nothing to wait for")));
        Add(VimoWait.WaitForRealTime(0, () => Notes.Add("no time")));
        Assert.Equal("no frame nothing to wait for no time", Heard());

        Add(VimoWait.WaitForFrame(1, () => Notes.Add($"frame {frame}")));
        Add(VimoWait.WaitForFunc(() => frame < 2, () => Notes.Add($"func {frame}")));
        Add(VimoWait.WaitForRealTime(0.1f, () => Notes.Add($"real {frame}")));
        Add(VimoWait.WaitForYield(new VXWait(0.1f), () => Notes.Add($"vx {frame}")));
        var shortened = new VXWait(9);
        Add(VimoWait.WaitForYield(shortened, () => Notes.Add($"reset {frame}")));
        Add(VimoWait.WaitForTime(0.1f, () => Notes.Add($"game {frame}")));
        // The callbacks and the condition share this variable, so the loop drives them. Game time
        // runs from step 5, which puts its 0.1 seconds at step 7; Reset ends the nine-second wait
        // in step 4.
        for (frame = 1; frame < 8; frame++)
        {
            if (frame == 5) Clock.Scale = 1;
            if (frame == 4) shortened.Reset();
            Steps(1);
        }
        Assert.Equal("frame 1 func 2 real 3 vx 3 reset 4 game 7", Heard());
    }
}
