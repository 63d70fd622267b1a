namespace Tests.Engine;

/// <summary>Machines that can't draw a picture in time.</summary>
public sealed class CatchUpTests : StageTest
{
    double now;

    /// <summary>Plays for so many seconds, when a picture and a step take so long: how far the game has come in each of them, and how many
    /// pictures there were.</summary>
    (double Pace, double Pictures) Play(double picture, double step, double seconds)
    {
        var beat = new Beat();
        var (begun, played, pictures) = (now, 0.0, 0);
        beat.Start(now);
        while (now < begun + seconds)
        {
            beat.Pass(now = Math.Max(now, beat.Due));
            Take(CatchUp.Take(beat.Begin(), () => now, Take));
            now += picture;
            pictures++;
        }
        return (played / (now - begun), pictures / (now - begun));

        void Take(float length)
        {
            now += step;
            played += length;
            Stage.Step(length);
        }
    }

    [Theory]
    // seconds a picture and a step take, how fast the game goes at least, pictures a second at least
    [InlineData(0.01, 0.001, 0.99, 29)]
    [InlineData(0.05, 0.001, 0.99, 19)]
    [InlineData(0.12, 0.001, 0.99, 8)]
    [InlineData(0.30, 0.002, 0.98, 3)]
    [InlineData(0.80, 0.005, 0.95, 1)]
    // More than a second isn't made up.
    [InlineData(2.00, 0.001, 0.45, 0.4)]
    // Steps that are slower than life: each picture must not come later than the one before.
    [InlineData(0.20, 0.050, 0.40, 2)]
    [InlineData(0.10, 0.200, 0.20, 2)]
    public void A_second_is_a_second_as_far_as_the_machine_can(double picture, double step, double pace, double pictures)
    {
        var (seen, many) = Play(picture, step, 60);
        Assert.InRange(seen, pace, 1.01);
        Assert.InRange(many, pictures, 31);
    }

    [Fact]
    public void After_a_single_standstill_all_goes_on_from_where_it_was_seen()
    {
        var beat = new Beat();
        beat.Start(0);
        beat.Pass(beat.Due);
        Assert.Equal(Beat.Step, beat.Begin(), 3);
        beat.Pass(beat.Due + 3);
        Assert.InRange(beat.Begin(), 0.1, 0.3);
        Assert.InRange(beat.Lost, 2.7, 2.9);
        beat.Pass(beat.Due);
        Assert.Equal(Beat.Step, beat.Begin(), 2);
    }

    /// <summary>Two quick taps within one late picture, and a list that is thrown.</summary>
    [Fact]
    public void What_a_finger_did_meanwhile_is_spread_over_the_steps()
    {
        var (begun, ended, ways) = (0, 0, new List<float>());
        Stage.ReadInput += Look;
        try
        {
            foreach (var at in (float[])[10, 50])
            {
                Input.Press(new(at));
                Input.Release();
            }
            Input.Press(default);
            for (var i = 1; i <= 12; i++) Input.Move(new(10 * i, 0));
            CatchUp.Take(0.5, () => 0, Stage.Step);
            Stage.Step();
            Assert.Equal((3, 2), (begun, ended));
            Assert.Equal(120, ways.Sum(), 3);
            Assert.InRange(ways.Max(), 10, 20);
        }
        finally { Stage.ReadInput -= Look; }

        void Look()
        {
            foreach (var touch in Input.Touches)
            {
                if (touch.Phase == TouchPhase.Begun) begun++;
                else if (touch.Phase == TouchPhase.Ended) ended++;
                if (touch.Movement.X != 0) ways.Add(touch.Movement.X);
            }
        }
    }

    [Fact]
    public void Each_step_finds_the_clock_where_it_would_have_been()
    {
        Clock.Now = () => 10;
        var times = new List<double>();
        CatchUp.Take(0.2, () => 0, _ => times.Add(Clock.RealTime));
        times.Add(Clock.RealTime);
        Assert.Equal([9.833, 9.867, 9.9, 9.933, 9.967, 10], times.Select(time => Math.Round(time, 3)));
    }
}
