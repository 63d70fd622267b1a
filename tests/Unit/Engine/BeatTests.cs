namespace Tests.Engine;

public sealed class BeatTests
{
    /// <summary>A screen that shows what is ready at each of its beats, and a second or third time what has nothing new behind it.</summary>
    static List<(int Beat, double Moment)> Watch(Beat beat, double rate, double seconds = 20)
    {
        var seen = new List<(int, double)>();
        double now = 0.003, world = 0;
        beat.Start(now);
        for (var early = false; now < seconds;)
        {
            if (!early) Wait();
            var length = beat.Begin();
            world += length;
            for (; !beat.IsLast; Wait()) Show();
            early = beat.IsOver;
            if (!early) Show();

            void Show()
            {
                var shown = (int)Math.Floor((now + 0.002) * rate) + 1;
                now = shown / rate;
                seen.Add((shown, world - length * (1 - beat.Part)));
            }
        }
        return seen;

        void Wait() => beat.Pass(now = Math.Max(now, beat.Due));
    }

    [Theory]
    // The screen says, and does; each picture stays for so many of its beats.
    [InlineData(30,  30,     1)]
    [InlineData(50,  50,     1)]
    [InlineData(59,  59.94,  1)]
    [InlineData(60,  60,     1)]
    [InlineData(60,  59.94,  1)]
    [InlineData(75,  75,     1)]
    [InlineData(75,  74.98,  1)]
    [InlineData(90,  90,     1)]
    [InlineData(120, 120,    1)]
    [InlineData(144, 143.98, 1)]
    [InlineData(165, 165,    1)]
    [InlineData(240, 240,    2)]
    [InlineData(360, 360,    3)]
    // The window has just come from another screen.
    [InlineData(120, 60,     1)]
    [InlineData(60,  120,    2)]
    public void Movement_is_even_on_every_screen(int said, double rate, int stays)
    {
        var beat = new Beat();
        beat.Suit(said);
        var seen = Watch(beat, rate).Skip(100).ToList();
        foreach (var (one, next) in seen.Zip(seen.Skip(1)))
        {
            Assert.Equal(stays, next.Beat - one.Beat);
            Assert.InRange((next.Moment - one.Moment) * rate / stays, 0.95, 1.05);
        }
    }
}
