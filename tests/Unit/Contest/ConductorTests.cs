using Game;
using Tests.Ui;

namespace Tests.Contest;

/// <summary>The band and the gymnast, without the rest of the show.</summary>
public sealed class ConductorTests : GameTest
{
    (Conductor, SoundSource) Play(string tune, float from, bool live = true)
    {
        var show = new SceneObject("show").With<SoundSource>(source =>
        {
            source.Clip = Resources.Load<SoundClip>($"Sounds/bgm/{tune}");
            source.Group = SoundGroup.Music;
            source.Loop = true;
            source.Play();
            source.Position = from;
        }).Enter();
        return (new(new() { SceneMusic = show, gameGlobalData = Get<GameGlobalData>() }, show.Get<SoundSource>()!, live), show.Get<SoundSource>()!);
    }

    [Theory]
    //          tune        at     she would land in
    [InlineData("dance_01", 3.1f,  1.4f)]
    [InlineData("dance_02", 10.3f, 2.2f)]
    [InlineData("dance_03", 0.4f,  4.9f)]
    [InlineData("dance_04", 31.7f, 1.1f)]
    [InlineData("dance_05", 55.5f, 3.3f)]
    public void Her_feet_come_down_on_a_beat(string tune, float at, float seconds)
    {
        var (band, source) = Play(tune, at);
        var pace = band.Pace(seconds);
        Assert.InRange(pace, 0.8f, 1.25f);
        var (first, beat) = MusicDoors.Beats($"bgm/{tune}");
        var lands = (source.Position + seconds / pace - first) / beat;
        Assert.Equal(MathF.Round(lands), lands, 0.02f);
    }

    /// <summary>While she chooses, in her show and while she waits for her marks.</summary>
    [Theory]
    [InlineData("dance_01")]
    [InlineData("dance_02")]
    [InlineData("dance_03")]
    [InlineData("dance_04")]
    [InlineData("dance_05")]
    public void Each_part_of_a_contest_begins_with_a_section_of_its_own(string name)
    {
        var (score, tune) = (global::Studio.Sound.Music.Read(name), StageMusic.Of(name)!);
        Assert.Equal(score.BeatsPerBar, tune.Bar);
        Assert.Equal(2, score.Form.Where(part => part.Beat > 0 && (part.Beat == tune.Second || part.Beat == tune.Third)).Select(part => part.Section).Distinct().Count());

        var clip = Resources.Load<SoundClip>($"Sounds/bgm/{name}")!;
        foreach (var later in (ReadOnlySpan<bool>)[false, true])
        {
            var parts = StageMusic.PartsOf(clip, later);
            Assert.Equal(3, new[] { parts.Choice, parts.Show, parts.After }.Distinct().Count());
            Assert.Equal(later, parts.Show > 0);
        }

        // After a rival's film it goes on with a whole bar.
        var (first, beat) = MusicDoors.Beats($"bgm/{name}");
        var second = StageMusic.BarBefore(name, 50);
        Assert.InRange(second, 50 - tune.Bar * beat, 50);
        Assert.Equal(0, MathF.IEEERemainder((second - first) / beat, tune.Bar), 0.01f);
    }

    /// <summary>Also where the tune begins anew, as in a long show that began at its second section.</summary>
    [Theory]
    [InlineData("dance_01")]
    [InlineData("dance_02")]
    public void People_clap_on_the_beat(string name)
    {
        var (band, tune) = Play(name, Resources.Load<SoundClip>($"Sounds/bgm/{name}")!.Length - 4);
        var (first, beat) = MusicDoors.Beats($"bgm/{name}");
        var music = StageMusic.Of(name)!;
        Dictionary<object, float> claps = [];
        Sounds.Heard += Listen;
        band.ClapAlong();
        Seconds(8);
        Sounds.Heard -= Listen;
        Assert.InRange(claps.Count, 6, 9);
        Assert.All(claps.Values, clap => Assert.InRange(MathF.IEEERemainder(clap - music.Clap, music.Of) * beat, -0.04f, 0.04f));

        void Listen(Sounds.Moment moment)
        {
            if (moment.Clip.Name.StartsWith("clap_along")) claps.TryAdd(moment.Voice, (tune.Position - first) / beat);
        }
    }

    [Fact]
    public void Nobody_waits_for_a_band_that_has_nothing_to_play()
    {
        Assert.Equal(1, Play("dance_01", 3.1f, live: false).Item1.Pace(1.4f));
        Assert.Equal(1, Play("map", 3.1f).Item1.Pace(1.4f));
        var (band, source) = Play("dance_01", 3.1f);
        source.Stop();
        Assert.Equal(1, band.Pace(1.4f));
    }

    /// <summary>The last chord waits for her arm, up to the next place where the tune may turn to its end. A long show lands while its tune
    /// begins anew.</summary>
    [Theory]
    [InlineData("dance_01", 20.2f, 4)]
    [InlineData("dance_03", 20.2f, 3)]
    [InlineData("dance_04", 20.2f, 5)]
    [InlineData("dance_03", 79.2f, 4)]
    public void The_last_chord_falls_when_her_arm_is_up(string tune, float at, float seconds)
    {
        var (band, source) = Play(tune, at);
        band.End(seconds);
        Assert.InRange(band.UntilChord, seconds - 0.6f, seconds + 0.6f);
        var waits = 0;
        for (; band.UntilChord > 0 && waits < 300; waits++) Steps(1);
        Assert.InRange((float)waits / Clock.FramesPerSecond, seconds - 0.7f, seconds + 0.7f);
        Assert.False(source.Loop, "The tune goes on without an end.");
    }

    /// <summary>Nothing presses the chord down, and nobody calls in a room to which she has gone meanwhile. The second tune has no end.</summary>
    [Theory]
    [InlineData("dance_01")]
    [InlineData("map")]
    public void Her_coach_calls_when_the_last_chord_has_died_away(string tune)
    {
        foreach (var leaves in (ReadOnlySpan<bool>)[false, true])
        {
            var (band, source) = Play(tune, 20.2f);
            band.End(2);
            while (band.UntilChord > 0) Steps(1);
            Seconds(1);
            Assert.Equal((true, false), (Heard("sound_effect/ovation"), Heard("voice/coach_whoop")));
            if (leaves) source.Object.Destroy();
            Seconds(1.5f);
            Assert.Equal(!leaves, Heard("voice/coach_whoop"));
            VimoAudio.StopAll();
        }

        static bool Heard(string name) => Get<SoundManager>().IsClipPlaying($"Sounds/{name}", SoundLayer.Main);
    }

    /// <summary>The end of a tune keeps its level beside who speaks. When the tune comes back it makes way like any other.</summary>
    [Fact]
    public void Nothing_presses_the_last_chord_down()
    {
        var (band, source) = Play("dance_01", 20.2f);
        band.End(2);
        while (band.UntilChord > 0) Steps(1);
        Assert.Equal(1, Left());
        Seconds(10);
        Assert.Equal((true, true), (source.Loop, source.Playing));
        Assert.Equal(0.4f, Left(), 0.01f);

        // How much of the tune is left beside a voice.
        float Left()
        {
            List<float> levels = [];
            void Hear(Sounds.Moment moment)
            {
                if (moment.Clip.Name == "dance_01") levels.Add(moment.Level);
            }
            Sounds.Heard += Hear;
            Steps(1);
            VimoAudio.PlaySound("voice/coach_hug");
            Seconds(0.3f);
            Sounds.Heard -= Hear;
            return levels[^1] / levels[0];
        }
    }
}
