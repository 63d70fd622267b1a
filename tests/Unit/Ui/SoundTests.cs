/*
 * Checks what can be heard of the game: mutes, pauses, fades, music that makes way for others, and
 * clips that must exist. A test gives its orders through VimoAudio, SoundManager or a signal, lets
 * time pass with Steps or Seconds, and then looks in one of two ways. Plays and
 * SoundSource.Playing tell whether a source runs, which it may do at volume 0. The event
 * Sounds.Heard hands out moments with voice, level and position, and fades are measured by these.
 * Handlers are taken off again after the measured time, so that later steps add nothing.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Game;

namespace Tests.Ui;

public sealed class SoundTests : GameTest
{
    /// <summary>
    /// Paths below "Sounds/". The tests lean on the lengths: after ten seconds Short is over and
    /// Long, played once, still goes on. A replacement clip must keep to that.
    /// </summary>
    const string Long = "bgm/map", Other = "bgm/activities", Short = "general_button";

    /// <summary>
    /// Looked up anew at each use, since a reference kept in a test could still belong to the time
    /// before a Restart().
    /// </summary>
    static SoundManager Manager => Get<SoundManager>();
    /// <summary>
    /// The layer counts: music has to be asked for with SoundLayer.Music, as the default only looks
    /// at Main.
    /// </summary>
    static bool Plays(string name, SoundLayer layer = SoundLayer.Main) => Manager.IsClipPlaying($"Sounds/{name}", layer);
    static int Sources => Scenes.FindParts<SoundSource>().Count;
    /// <summary>
    /// Casts by number, so a SoundLayer and the SoundGroup that belongs to it must keep the same
    /// value. A mute, a pause for a video and the main switch all show here as volume 0.
    /// </summary>
    static bool Heard(SoundLayer layer) => Sounds.VolumeOf((SoundGroup)layer) > 0;

    [Fact]
    public void What_she_has_muted_stays_so_after_a_restart()
    {
        Manager.MuteSoundLayer(SoundLayer.Music);
        Restart();
        Assert.True(Manager.IsLayerMuted(SoundLayer.Music));
        Assert.Equal((false, true), (Heard(SoundLayer.Music), Heard(SoundLayer.Main)));
        // The choice is stored under "soundMute/" and the layer's name: 1 for muted, 0 for not.
        Assert.Equal((1, 0), (Preferences.GetInt("soundMute/Music"), Preferences.GetInt("soundMute/Main")));

        // One switch for all: off means that nothing is heard.
        Assert.True(VimoAudio.IsOn);
        VimoAudio.IsOn = false;
        Restart();
        Assert.False(VimoAudio.IsOn);
        // Music was muted by itself above, yet is heard now: turning the main switch on also lifts
        // the mute of a single layer.
        VimoAudio.IsOn = true;
        Assert.Equal((true, true), (Heard(SoundLayer.Music), Heard(SoundLayer.Main)));
    }

    [Fact]
    public void A_video_silences_the_game_and_leaves_her_choice_alone()
    {
        Manager.MuteSoundLayer(SoundLayer.Music);
        VimoAudio.PlaySound(Long, loop: true);
        // The signal silences both layers from outside. Taking it back must restore the state from
        // before, not full sound: Music stays muted, Main is heard, and the loop still runs. The
        // stored 0 for Main shows that the pause was not saved as a mute.
        Get<PauseGameMusicSignal>().Dispatch(true);
        Assert.Equal((false, false), (Heard(SoundLayer.Music), Heard(SoundLayer.Main)));
        Get<PauseGameMusicSignal>().Dispatch(false);
        Assert.Equal((false, true, true), (Heard(SoundLayer.Music), Heard(SoundLayer.Main), Plays(Long)));
        Assert.Equal(0, Preferences.GetInt("soundMute/Main"));
    }

    [Fact]
    public void New_music_takes_the_place_of_the_old_also_during_a_pause()
    {
        VimoAudio.PlayBgMusic(Long);
        VimoAudio.PauseBgMusic(true);
        // During the pause the new tune is only noted: neither of the two plays. Ending the pause
        // starts the last one asked for, not the one that was interrupted.
        VimoAudio.PlayBgMusic(Other);
        Assert.False(Plays(Long, SoundLayer.Music) || Plays(Other, SoundLayer.Music));
        VimoAudio.PauseBgMusic(false);
        Assert.Equal((false, true), (Plays(Long, SoundLayer.Music), Plays(Other, SoundLayer.Music)));
        VimoAudio.StopBgMusic();
        // After a stop there is nothing left to resume, so a pause and its end must not bring the
        // tune back.
        VimoAudio.PauseBgMusic(true);
        VimoAudio.PauseBgMusic(false);
        Assert.False(Plays(Other, SoundLayer.Music));
    }

    [Fact]
    public void A_sound_that_is_repeated_fast_cuts_off_no_other_one()
    {
        // Counted beforehand because the game may have sources of its own. The 22 calls below use
        // two names and may add only two sources: a repeated sound takes its own source again, not
        // a new one or that of another sound.
        var before = Sources;
        VimoAudio.PlaySound(Long);
        VimoAudio.PlaySound(Other);
        for (var i = 0; i < 20; i++) VimoAudio.PlaySound(Long);
        Assert.Equal(before + 2, Sources);
        VimoAudio.StopSound(Long);
        VimoAudio.PlaySound(Short);
        // Long is stopped a second time after Short has begun. If the stop went by the source that
        // Long once had, it could hit Short, should that have taken the free place.
        VimoAudio.StopSound(Long);
        Assert.Equal((true, true, false), (Plays(Other), Plays(Short), Plays(Long)));
        Seconds(10);
        Assert.False(Plays(Short));
    }

    [Fact]
    public void A_sound_for_a_while_gets_a_new_end_when_it_is_asked_for_again()
    {
        Manager.PlayTimedSound([Short], SoundLayer.Main, 1);
        Seconds(0.9f);
        // Asked for again at 0.9 seconds, the sound now ends at 0.9 + 1 = 1.9. So at 1.7 it still
        // plays, though the first end at 1.0 is past, and at 2.0 it is over.
        Manager.PlayTimedSound([Short], SoundLayer.Main, 1);
        Seconds(0.8f);
        Assert.True(Plays(Short));
        Seconds(0.3f);
        Assert.False(Plays(Short));
    }

    [Fact]
    public void Things_that_sound_can_always_be_stopped()
    {
        var thing = new SceneObject("radio").Enter();
        VimoAudio.PlayOnTarget(thing, Long, loop: true);
        // The switch only takes the volume away, and the source runs on. A stop must therefore
        // work in silence too, or the loop would be back as soon as the switch is on.
        VimoAudio.IsOn = false;
        Assert.True(thing.Get<SoundSource>()!.Playing);
        Assert.False(Heard(SoundLayer.Main));
        VimoAudio.StopOnTarget(thing);
        VimoAudio.IsOn = true;
        Assert.False(thing.Get<SoundSource>()!.Playing);

        VimoAudio.PlayOnTarget(thing, VimoAudioID.Update_711);
        Assert.True(thing.Get<SoundSource>()!.Playing);
        // The thing goes while its sound still plays. StopAll then has to cope with a source whose
        // owner is destroyed, and None has to pass as a sound that does nothing; either would
        // otherwise show up in Errors.
        thing.Destroy();
        VimoAudio.StopAll();
        VimoAudio.PlaySound(VimoAudioID.None);
        Assert.Empty(Errors);
    }

    /// <summary>With the room that it stands in, too; and it doesn't begin again by itself.</summary>
    [Fact]
    public void What_is_switched_off_falls_silent()
    {
        var room = new SceneObject("room", new SceneObject("radio").Is(out var radio)).Enter();
        // First the radio itself is switched off, then the room around it, where the radio's own
        // Active stays true. The sound loops, so silence can't come from its having ended.
        foreach (var thing in (SceneObject[])[radio, room])
        {
            VimoAudio.PlayOnTarget(radio, Long, loop: true);
            Seconds(1);
            thing.Active = false;
            Assert.False(radio.Get<SoundSource>()!.Playing, $"The {thing.Name} is off, and the radio plays on.");
            thing.Active = true;
            Seconds(1);
            Assert.False(radio.Get<SoundSource>()!.Playing, $"The radio plays again as soon as the {thing.Name} is there.");
        }
    }

    /// <summary>Else each hall that she has been in would stay in memory.</summary>
    [Fact]
    public void Who_has_gone_is_forgotten_with_the_next_sound()
    {
        var gone = SoundAndGo();
        // It takes another sound, on another thing, for the manager to let go of the destroyed
        // one. Without this call the test would not check what its name says.
        VimoAudio.PlayOnTarget(new SceneObject("bell").Enter(), Short);
        Steps(2);
        GC.Collect();
        Assert.False(gone.IsAlive);
    }

    /// <summary>
    /// Must not be inlined: the local variable would then belong to the caller's frame and could
    /// keep the thing alive during GC.Collect. Only the weak reference may leave this method.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference SoundAndGo()
    {
        var waves = new SceneObject("waves").Enter();
        VimoAudio.PlayOnTarget(waves, Long, loop: true);
        waves.Destroy();
        Steps(2);
        return new(waves);
    }

    [Fact]
    public void After_a_pause_only_that_goes_on_which_was_not_over()
    {
        var (radio, bell) = (new SceneObject("radio").Enter(), new SceneObject("bell").Enter());
        VimoAudio.PlayOnTarget(radio, Long);
        VimoAudio.PlayOnTarget(bell, Short);
        // Long enough for the bell to end and too short for the radio. Both then report Playing as
        // false during the pause, so the pause has to remember which of them it stopped itself.
        Seconds(10);
        VimoAudio.PauseAll(true);
        Assert.False(radio.Get<SoundSource>()!.Playing);
        VimoAudio.PauseAll(false);
        Assert.Equal((true, false), (radio.Get<SoundSource>()!.Playing, bell.Get<SoundSource>()!.Playing));
    }

    /// <summary>What is cut off in the middle clicks.</summary>
    [Fact]
    public void What_is_stopped_fades_and_what_begins_together_is_heard_once()
    {
        // Silence first, as the handler below collects the moments of each voice and leftovers
        // would be counted too.
        VimoAudio.StopAll();
        Seconds(1);
        List<Sounds.Moment> heard = [];
        Sounds.Heard += heard.Add;
        VimoAudio.PlayBgMusic(Long);
        for (var i = 0; i < 3; i++) VimoAudio.PlaySound(Short);
        Seconds(0.1f);
        // One voice for the music and one for three equal sounds that begin in the same frame.
        Assert.Equal(2, heard.Select(moment => moment.Voice).Distinct().Count());

        Seconds(2);
        // The list is emptied, not replaced: taking off heard.Add only works while it is the same
        // method of the same list. By now Short has ended, so that what follows belongs to the
        // music alone.
        heard.Clear();
        VimoAudio.StopBgMusic();
        Seconds(2);
        Sounds.Heard -= heard.Add;
        // The fade is over long before the two seconds are, hence the upper limit. Fewer than ten
        // moments would be a fall too steep.
        Assert.InRange(heard.Count, 10, 20);
        // Each moment is paired with the next one. The level has to fall while the position moves
        // on: a fade that held the tune in place would fail here.
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.True(pair.Second.Level < pair.First.Level && pair.Second.Position > pair.First.Position));
        Assert.True(heard[^1].Level < 0.02f);
    }

    /// <summary>There at once in the middle of a wave, it would click.</summary>
    [Fact]
    public void What_goes_on_after_a_pause_rises_from_silence()
    {
        var radio = new SceneObject("radio").Enter();
        VimoAudio.PlayOnTarget(radio, Other);
        Seconds(1);
        VimoAudio.PauseOnTarget(radio, true);
        // Leaves time for the fade into the pause, so that only the return is measured.
        Seconds(1);
        List<float> levels = [];
        Sounds.Heard += Listen;
        VimoAudio.PauseOnTarget(radio, false);
        Seconds(0.5f);
        Sounds.Heard -= Listen;
        Assert.Equal(0, levels[0]);
        // No step between two moments may be larger than 0.3, and none may go down.
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0, 0.3f));
        Assert.True(levels[^1] > 0.8f, "It stays softer than before.");

        void Listen(Sounds.Moment moment)
        {
            // The clip is named without its folder: "bgm/activities" gives "activities". Other
            // sounds of the game are passed over.
            if (moment.Clip.Name == "activities") levels.Add(moment.Level);
        }
    }

    [Fact]
    public void Every_sound_of_the_games_table_is_there()
    {
        // Goes through the enum itself, so an id added later is checked without a change here, and
        // a missing clip is reported by its id.
        foreach (var id in Enum.GetValues<VimoAudioID>())
            if (id != VimoAudioID.None) Assert.True(Resources.Exists<SoundClip>($"Sounds/{Get<IVimoAudioData>().GetAudioName(id)}"), id.ToString());
    }

    /// <summary>Rooms name some of their sounds in plain words. A slip there would only be a silence that nobody notices.</summary>
    [Fact]
    public void Every_sound_named_in_the_code_is_there()
    {
        // Reads the game's source text from the disk, not the built program, so the test needs the
        // src/Game folder below Home.
        List<string> code = [.. Directory.GetFiles(Path.Combine(global::Studio.Output.Home, "src", "Game"), "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText)];
        // The group is repeated inside the pattern, so its Captures are read; its Value would give
        // only the last word. .Say("hi", "bye") becomes voice/player@hi and voice/player@bye. A
        // call with anything but plain strings in it doesn't match.
        var said = code.SelectMany(text => Regex.Matches(text, @"(?:\.Say|OneOf)\((?:""([\w-]+)""(?:, )?)+\)").SelectMany(match => match.Groups[1].Captures)).Select(name => $"voice/player@{name.Value}");
        // Texts with braces are left out, since their names are only put together at run time.
        // These are added by hand below: climb_1 to climb_5, mark_1 to mark_3, and each judge in
        // two moods. Who builds a new name in this way has to add it here.
        var named = code.SelectMany(text => Regex.Matches(text, @"""((?:sound_effect|unevenbar|voice|bgm)/[^""{}]+|\w+PopupAudio)""").Select(match => match.Groups[1].Value)).Concat(said)
            .Concat(Enumerable.Range(1, 5).Select(passed => $"sound_effect/climb_{passed}")).Concat(Enumerable.Range(1, 3).Select(card => $"sound_effect/mark_{card}"))
            .Concat(from judge in Enum.GetNames<Judge>() from mood in (Mood[])[Mood.Mark, Mood.Perfect] select $"voice/judge_{judge}_{mood}".ToLowerInvariant()).Distinct().ToList();
        Assert.True(named.Count > 15);
        Assert.All(named, name => Assert.True(Resources.Exists<SoundClip>($"Sounds/{name}"), name));
    }

    [Fact]
    public void A_tap_never_sounds_the_same_twice_and_no_visit_begins_like_the_last()
    {
        var taps = Enumerable.Range(0, 100).Select(_ => SoundFamily.Next("Sounds/sound_effect/generic_tap")).ToList();
        // A hundred taps are enough to meet each of the five variants; the next line forbids the
        // same one twice in a row.
        Assert.Equal(5, taps.Distinct().Count());
        Assert.All(taps.Zip(taps.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        var doors = Enumerable.Range(0, 7).Select(_ => MusicDoors.Next($"Sounds/{Long}")).ToList();
        Assert.Equal(7, doors.Distinct().Count());
        // A start may lie at most five seconds before the end, so that there is something left to
        // hear.
        Assert.All(doors, second => Assert.InRange(second, 0, Resources.Load<SoundClip>($"Sounds/{Long}")!.Length - 5));
        // Her town's evening begins in its quiet street, and doesn't always with the same bar.
        var quiet = global::Studio.Sound.Music.Read("map");
        List<string> evenings = [];
        for (var i = 0; i < 3; i++)
        {
            // Has to be called before each Next, which then chooses among the places of the quiet
            // street.
            MusicDoors.Lead("map", GameMapSceneManager.QuietStreet);
            var second = MusicDoors.Next($"Sounds/{Long}");
            // Turns beats into seconds and takes the part that begins nearest to the chosen
            // second. At tempo 120, beat 32 lies at 32 * 60 / 120 = 16 seconds.
            evenings.Add(quiet.Form.MinBy(part => Math.Abs(part.Beat * 60 / quiet.Tempo - second)).Section);
        }
        Assert.Equal(["C", "D", "C"], evenings);
        // A dance begins with its first beat.
        Assert.Equal(0, MusicDoors.Next("Sounds/bgm/dance_01"));
    }

    [Fact]
    public void A_rooms_tune_comes_softly_and_a_great_moments_tune_at_once()
    {
        VimoAudio.StopAll();
        Seconds(1);
        VimoAudio.PlayBgMusic(Other);
        // Level moves time on by one frame, so this is the tune's very first one: audible, but at
        // most a quarter of its full loudness.
        var first = Level(Other);
        Seconds(1);
        var whole = Level(Other);
        Assert.InRange(first, 0.01f, whole / 4);

        // Also where another one was just coming.
        VimoAudio.PlayBgMusic(Other);
        Steps(3);
        VimoAudio.PlayBgMusic(Long, softly: false);
        // Each call is a frame of its own. From the first on the tune is at full level, with no
        // rise, even though the other was still fading in.
        for (var i = 0; i < 30; i++) Assert.Equal(whole, Level(Long));

        // Her switch doesn't cut it off in the middle of a wave, and doesn't bring it back there.
        Manager.MuteSoundLayer(SoundLayer.Music);
        // One frame after the switch the level has begun to fall but is still above half.
        Assert.InRange(Level(Long), whole / 2, whole * 0.9f);
        Seconds(0.3f);
        // 0 is not the same as no moment at all, for which Level gives -1. The muted tune runs on
        // at level 0 and can so rise again from there.
        Assert.Equal(0, Level(Long));
        Manager.UnMuteSoundLayer(SoundLayer.Music);
        Assert.Equal(0, Level(Long));
        Seconds(0.3f);
        Assert.Equal(whole, Level(Long));
    }

    /// <summary>How loud a tune is in the next frame.</summary>
    static float Level(string tune)
    {
        // Stays -1 if the tune isn't reported in this frame. If several voices play it, the last
        // one reported counts.
        var level = -1f;
        void Hear(Sounds.Moment moment)
        {
            if (tune.EndsWith(moment.Clip.Name, StringComparison.Ordinal)) level = moment.Level;
        }
        Sounds.Heard += Hear;
        Steps(1);
        Sounds.Heard -= Hear;
        return level;
    }

    [Fact]
    public void Music_steps_back_for_a_reward_and_returns_when_it_is_gone()
    {
        VimoAudio.StopAll();
        Seconds(1);
        VimoAudio.PlayBgMusic(Long);
        // The hall's tune comes from a thing in it, and what the reward itself plays stays as it is.
        Tune("hall");
        var reward = Tune("Reward");
        reward.Get<SoundSource>()!.InFront = true;
        // Tunes come softly.
        Seconds(1);
        var usual = Levels();
        Assert.Equal(3, usual.Count);
        // Nothing is called to undo this. It holds as long as the reward exists and ends with its
        // Destroy below.
        VimoAudio.LowerMusic(reward);
        Seconds(1);
        // Each level is divided by its usual one, voice by voice. Sorted, it is two tunes at 0.4
        // and the reward's own at 1, in whatever order they are reported.
        Assert.Equal([0.4f, 0.4f, 1], Levels().Zip(usual, (now, before) => MathF.Round(now / before, 2)).Order());
        reward.Destroy();
        Seconds(2);
        // The reward took its own tune with it, so two of the three levels are left, both at their
        // usual height.
        Assert.Equal(usual[1..], Levels());

        SceneObject Tune(string name) => new SceneObject(name).With<SoundSource>(source =>
        {
            source.Group = SoundGroup.Music;
            source.Clip = Resources.Load<SoundClip>($"Sounds/{Other}");
            source.Play();
        }).Enter();

        // The levels of one frame in the order in which they are reported. The comparison above
        // needs that order to be the same from call to call.
        List<float> Levels()
        {
            List<float> levels = [];
            void Hear(Sounds.Moment moment) => levels.Add(moment.Level);
            Sounds.Heard += Hear;
            Steps(1);
            Sounds.Heard -= Hear;
            return levels;
        }
    }

    /// <summary>It goes by what is heard: for a voice that is paused, cut off or muted nothing makes way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Music_makes_way_for_who_speaks_also_by_her_own_movement(bool moves)
    {
        const string voice = "voice/player@face_hi";
        var girl = NewGirl().Animation;
        girl.SetAnimatorController("RoleSelectAnimator");
        VimoAudio.StopAll();
        VimoAudio.PlayBgMusic(Long);
        Seconds(2);
        var usual = Level(Long);

        Speak();
        Seconds(0.2f);
        Assert.Equal(usual * 0.4f, Level(Long), 0.001f);
        Seconds(0.6f);
        // The music stays down while the voice goes on, 0.8 seconds after it began; at 3.0 seconds
        // it is back in full.
        Assert.Equal(usual * 0.4f, Level(Long), 0.001f);
        Seconds(2.2f);
        Assert.Equal(usual, Level(Long));

        // The mute has to come last: it isn't lifted again, and the Speak after the loop needs it
        // to show that a muted voice lowers nothing from the start.
        foreach (var fallSilent in (Action[])[() => Pause(true), Stop, () => Manager.MuteSoundLayer(SoundLayer.Main)])
        {
            Speak();
            Seconds(0.2f);
            fallSilent();
            Seconds(2.1f);
            Assert.Equal(usual, Level(Long));
            // Lets a paused voice go on, and the three seconds let it end before the next round.
            // After a stop or a mute there is nothing to resume.
            Pause(false);
            Seconds(3);
        }
        Speak();
        Seconds(0.2f);
        Assert.Equal(usual, Level(Long));

        // The three helpers do the same in two ways: through the girl's movement, which carries
        // the voice, or through a sound that is called by its name.
        void Speak()
        {
            if (moves) girl.Play(new VXAnimationData("du_pose01", voice));
            else VimoAudio.PlaySound(voice);
        }

        void Pause(bool on)
        {
            if (moves) VimoAudio.PauseOnTarget(girl.Object, on);
            else VimoAudio.PauseSound(on);
        }

        void Stop()
        {
            if (moves) girl.StopSound();
            else VimoAudio.StopSound(voice);
        }
    }

    [Theory]
    [InlineData("music", SoundLayer.Music, SoundLayer.Main)]
    [InlineData("sound", SoundLayer.Main, SoundLayer.Music)]
    public void Each_switch_of_the_settings_means_its_own_sounds(string name, SoundLayer own, SoundLayer other)
    {
        Get<RequestOpenSettingsSignal>().Dispatch();
        Seconds(0.6f);
        // Both switches hang below the same parent, so the part of one is enough to find either by
        // name.
        var line = Scenes.FindPart<MusicToggleButtonView>()!.Object.Parent!.Find(name)!;
        // The values are what is expected before each tap. The setting starts on, the first round
        // turns it off and the second on again.
        foreach (var on in (bool[])[true, false, true])
        {
            Assert.True(Heard(other), $"The switch \"{name}\" silences {other}.");
            Assert.True(Heard(own) == on, $"The switch \"{name}\" doesn't turn {own} {(on ? "on" : "off")}.");
            Assert.Equal((on, !on), (line.Find("on")!.Active, line.Find("off")!.Active));
            Tap(line);
            // The second half of a double tap turns nothing back.
            Tap(line);
            // Also lets the time pass in which a second tap is ignored; without it the next
            // round's tap could be lost.
            Seconds(1);
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// No step is taken before the comparison, so the answers must come within the calls. Of the
    /// two songs only the second, from Apple Music, is answered with "ready False"; the first
    /// causes no signal.
    /// </summary>
    [Fact]
    public void There_is_no_music_of_her_own_and_everybody_hears_so_at_once()
    {
        List<string> heard = [];
        Get<MusicUserDidCancelPickingSignal>().AddListener(streaming => heard.Add($"cancelled {streaming}"));
        Get<MusicSongIsPreparedToPlaySignal>().AddListener(ready => heard.Add($"ready {ready}"));
        var music = Get<MusicManager>();
        music.MusicShowLocalMusicPicker();
        music.MusicShowAppleMusicSearch("EN");
        music.MusicPlayBySongInfo(MusicSongInfo.Create("1", false));
        music.MusicPlayBySongInfo(MusicSongInfo.Create("1", true));
        music.MusicGetTheCountryCode().Then(heard.Add);
        Assert.Equal(["cancelled False", "cancelled True", "ready False", "EN"], heard);
    }
}
