/*
 * Checks the gym game: what a tap is worth, how the lesson teaches, how she falls and recovers,
 * and whether prompts keep to the music. OpenLesson() enters the scene and waits for the lesson
 * popup; Open() goes on from there, choosing a grade and waiting until prompts may come. Until()
 * carries the tests from one state to the next by stepping frames under a time limit. Many tests
 * dispatch hits and misses on the signals of GymData instead of tapping, so they don't depend on
 * where or when a prompt appears.
 */
using Game;
using Tests.Ui;

namespace Tests.Care;

public sealed class GymTests : GameTest
{
    /// <summary>
    /// The ring runs from above 1 down below 0, and the best mark lies in the middle: 0.5 is
    /// perfect, the rows on either side are worth less, and below 0 is a miss. At 0.3 a double
    /// button is still perfect where a single one is only cool. A double button pays less for a
    /// mark, such as 50 instead of 80.
    /// </summary>
    [Theory]
    [InlineData(1.2f,  60, GymMark.Good,    40, GymMark.Good)]
    [InlineData(1f,    60, GymMark.Good,    40, GymMark.Good)]
    [InlineData(0.99f, 70, GymMark.Cool,    45, GymMark.Cool)]
    [InlineData(0.7f,  70, GymMark.Cool,    45, GymMark.Cool)]
    [InlineData(0.5f,  80, GymMark.Perfect, 50, GymMark.Perfect)]
    [InlineData(0.3f,  70, GymMark.Cool,    50, GymMark.Perfect)]
    [InlineData(0.2f,  70, GymMark.Cool,    45, GymMark.Cool)]
    [InlineData(0.1f,  60, GymMark.Good,    40, GymMark.Good)]
    [InlineData(0f,    60, GymMark.Good,    40, GymMark.Good)]
    [InlineData(-0.1f, 0,  GymMark.Miss,    0,  GymMark.Miss)]
    public void The_ring_says_what_a_tap_is_worth(float ring, int one, GymMark oneMark, int two, GymMark twoMark)
    {
        Assert.Equal((one, oneMark), DanceSceneButton.Judge(ring));
        Assert.Equal((two, twoMark), DanceSceneDoubleButton.Judge(ring));
    }

    /// <summary>The beat doesn't wait until she has seen what has come below her finger.</summary>
    [Fact]
    public void A_circle_is_heard_at_once_where_she_has_just_tapped()
    {
        var (button, heard) = (Kit.GoButton("txt_play", "Play").Enter(Ui), 0);
        button.WhenClicked(() =>
        {
            button.Active = false;
            GymCircle.Build("Circle", "star", _ => heard++).Enter(Ui).Get<GymCircle>()!.Show(1);
        });
        Steps(1);
        // Taken before the first tap, because that tap hides the button. The circle then stands in
        // the same place.
        var place = HitTest.PlaceOf(button)!.Value;
        // The first tap meets the button and the second, five frames later, the new circle. One
        // hearing is expected, so the circle must accept a tap that soon.
        for (var taps = 0; taps < 2; taps++)
        {
            Input.Press(place);
            Input.Release();
            Steps(5);
        }
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_place_comes_back_after_three_others()
    {
        var gym = new GymData();
        gym.InitGymData();
        // Reading the property draws a new place, so this makes 200 draws.
        var places = Enumerable.Range(0, 200).Select(_ => gym.getDanceOneButtonData).ToArray();
        // Compares a place with the three drawn before it: number 10 with 7, 8 and 9. Five places
        // in all leave at least two to choose from.
        for (var i = 3; i < places.Length; i++) Assert.DoesNotContain(places[i], places[(i - 3)..i]);
        Assert.Equal(5, places.Distinct().Count());
    }

    /// <summary>Whoever taps when she has seen the hand tap is too late for that star.</summary>
    [Fact]
    public void The_lesson_shows_one_hand_at_a_time_and_a_late_finger_has_tried()
    {
        OpenLesson();
        // Looks after every frame for 20 seconds, since a second hand might be there for a moment
        // only.
        for (var frame = 0; frame < 20 * Clock.FramesPerSecond; frame++)
        {
            Steps(1);
            Assert.InRange(Scenes.FindParts<GuideHand>().Count, 0, 1);
        }
        var star = PointingHand.PlaceOn(Scenes.FindParts<GymDemo>().First().Object);
        for (var taps = 0; taps < 3; taps++)
        {
            // Waits for the shown tap and its end, then taps 0.3 seconds later. Three such late
            // tries must be enough to close the lesson.
            Until(() => IsDown(star), 10);
            Until(() => !IsDown(star), 1);
            Seconds(0.3f);
            Input.Press(star);
            Input.Release();
            Steps(2);
        }
        Until(() => !Scenes.FindParts<GymHowToPlayPopupView>().Any(), 2);

        // A hand is down when it points within 30 units of the star and the first part of its arm
        // is less than 3 from its zero position.
        static bool IsDown(Vector2 place) => Scenes.FindParts<GuideHand>().Exists(hand =>
            Vector2.Distance(PointingHand.PlaceOn(hand.Object), place) < 30 && hand.Object.Find("Arm")!.Children[0].LocalPosition.Length() < 3);
    }

    [Fact]
    public void After_her_greeting_she_breathes()
    {
        OpenLesson();
        Until(() => Get<GymData>().m_CharacterControl!.Moves.State == GymAnimator.Ready, 3);
    }

    /// <summary>
    /// Waits until the scene is active, the switch is over and a popup is showing. Only then does
    /// it dispatch the signal that removes popups, after which the lesson has to appear within 3
    /// seconds.
    /// </summary>
    static void OpenLesson()
    {
        Get<GameGlobalData>().FlowStep = 3;
        VimoMainController.EnterScene(VimoSceneID.Gym);
        Until(() => Scenes.Active.Name == "Gym" && !VimoSceneSwitchControl.UnderWay && VimoMainController.isPopupShowing, 20);
        Get<VimoRemovePopupSignal>().Dispatch();
        Until(() => Scenes.FindParts<GymHowToPlayPopupView>().Any(), 3);
    }

    static GymData Open(GYMGrade grade)
    {
        OpenLesson();
        var gym = Get<GymData>();
        // The grade has to be set before the lesson is closed, because closing it lets the game
        // begin.
        gym.gymCrtGrade = grade;
        Scenes.FindParts<GymHowToPlayPopupView>().First().CloseBtnClick();
        Until(() => gym.isCanCreateGymBtn, 6);
        return gym;
    }

    /// <summary>
    /// Steps frame by frame until the condition holds, and fails when the time is used up: 2
    /// seconds allow 2 * FramesPerSecond steps. The condition is tested first, so one that already
    /// holds costs no frame.
    /// </summary>
    static void Until(Func<bool> met, float seconds)
    {
        for (var frames = seconds * Clock.FramesPerSecond; !met(); frames--)
        {
            Assert.True(frames > 0, "She waits for ever.");
            // Somebody is there, or the game would wait for her.
            Input.Move(new(frames % 2, 0));
            Steps(1);
        }
    }

    /// <summary>Whatever she does, three misses end in a tumble and not in an endless wait.</summary>
    [Fact]
    public void In_every_exercise_she_falls_and_goes_on()
    {
        var gym = Open(GYMGrade.Easy);
        foreach (var (type, next) in (ReadOnlySpan<(GYMType, int)>)[(GYMType.Dumbbell, 20), (GYMType.Rotate, 40), (GYMType.TurnAfter, 60), (GYMType.Jump, 80), (GYMType.Balance, 100)])
        {
            Until(() => gym.isCanCreateGymBtn, 10);
            Assert.Equal(type, Scenes.FindParts<GymDanceButtonController>().First().curType);
            // Nobody taps, so the prompts run out as misses until she falls. While she is down no
            // new prompt may come, and afterwards they must come again.
            Until(() => gym.m_CharacterControl!.Moves.State.EndsWith("_failed", StringComparison.Ordinal), 20);
            Assert.False(gym.isCanCreateGymBtn);
            Until(() => gym.isCanCreateGymBtn, 8);
            // One point short of the limit, so that the next hit ends the exercise: 19 before 20.
            // After the last limit, 100, the game is over and she wins.
            gym.goldScore = next - 1;
            gym.gymClickButtonSignal.Dispatch(80, default);
        }
        Assert.Equal(GYMGameState.Over, gym.gameState);
        Until(() => gym.m_CharacterControl!.Moves.State == "gym_win", 6);
    }

    [Fact]
    public void After_a_miss_notes_and_colours_begin_anew()
    {
        var gym = Open(GYMGrade.Easy);
        var (notes, voices) = (new List<string>(), new HashSet<object>());
        Sounds.Heard += Listen;
        for (var hit = 0; hit < 6; hit++) Hit();
        // Equal to its own sorted list without doubles, so six hits in a row gave notes that only
        // climb.
        Assert.Equal(notes.Distinct().Order(), notes);
        gym.gymMissSignal.Dispatch();
        Seconds(1);
        Assert.True(Scenes.FindParts<StageLight>().First().Deep == 0, "After a miss the room stays as dark as it was.");
        Hit();
        // Taken off before the last check, so the listener doesn't outlive the part it listens to.
        Sounds.Heard -= Listen;
        Assert.True(notes[^1] == notes[0], $"After a miss her notes go on climbing: {string.Join(' ', notes)}");

        void Hit()
        {
            gym.gymClickButtonSignal.Dispatch(80, default);
            Steps(2);
        }

        // Keeps a sound only if its clip is a gym note and its voice is new, so a voice that is
        // heard more than once counts as one note.
        void Listen(Sounds.Moment moment) { if (moment.Clip.Name.StartsWith("gym_note") && voices.Add(moment.Voice)) notes.Add(moment.Clip.Name); }
    }

    [Fact]
    public void Only_three_misses_in_a_row_slow_the_gym_down()
    {
        var gym = Open(GYMGrade.Easy);
        var pace = Scenes.FindParts<GymPace>().First();
        // Each round begins with a hit, which ends the run of misses before it. Two and two misses
        // therefore don't add up to four, and only the three in a row double the slowness to 2.
        foreach (var (misses, slower) in (ReadOnlySpan<(int, float)>)[(2, 1), (2, 1), (3, 2)])
        {
            gym.gymClickButtonSignal.Dispatch(80, default);
            for (var miss = 0; miss < misses; miss++) gym.gymMissSignal.Dispatch();
            Assert.Equal(slower, pace.Slower);
        }
    }

    /// <summary>The last tap of an exercise may come while she falls: then she stands, and nobody looks at the floor.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_stands_again_is_seen_whole(bool sat)
    {
        var gym = Open(GYMGrade.Easy);
        var eye = Scenes.FindParts<GymEye>().First();
        Until(() => gym.m_CharacterControl!.Moves.State.EndsWith("_failed", StringComparison.Ordinal), 16);
        // Covers both moments: the hit comes as soon as she falls, or only once the eye has turned
        // to the floor.
        if (sat) Until(() => eye.LooksDown, 3);
        gym.goldScore = 19;
        gym.gymClickButtonSignal.Dispatch(80, default);
        Until(() => gym.m_CharacterControl!.Moves.State == GymAnimator.Done, 1);
        // Looks at every frame for 4 seconds, because the eye might turn down late, from a fall
        // that is already over.
        for (var frame = 0; frame < 4 * Clock.FramesPerSecond; frame++)
        {
            Steps(1);
            Assert.False(eye.LooksDown);
        }
    }

    [Fact]
    public void The_pause_panel_keeps_its_size_however_often_it_comes()
    {
        Open(GYMGrade.Easy);
        var scene = Scenes.FindParts<GymSceneManager>().First();
        // The panel gets two frames to open before it is closed, and the next pause follows
        // without a frame between. Twenty broken openings would add up if one started from the
        // size the last had reached.
        for (var i = 0; i < 20; i++)
        {
            scene.setIsPause(true);
            Steps(2);
            scene.setIsPause(false);
        }
        scene.setIsPause(true);
        Seconds(0.5f);
        Assert.Equal(1, scene.m_PausePanle.Find("Panel")!.LocalScale.X, 0.01f);
    }

    [Theory]
    [InlineData(GYMGrade.Easy)]
    [InlineData(GYMGrade.Hard)]
    public void Prompts_come_on_the_beat_also_after_a_pause_and_none_under_another(GYMGrade grade)
    {
        var gym = Open(grade);
        var beat = Scenes.FindParts<GymBeat>().First();
        var scene = Scenes.FindParts<GymSceneManager>().First();
        var first = Game.MusicDoors.Beats(grade == GYMGrade.Easy ? "bgm/gym_easy" : "bgm/gym_hard").First;
        // Starts with the prompts already there, because the moment they came is unknown.
        HashSet<GymPrompt> seen = [.. Scenes.FindParts<GymPrompt>()];
        for (var frame = 0; frame < 40 * Clock.FramesPerSecond; frame++)
        {
            Steps(1);
            // Pauses for 1.37 seconds after every 173 frames, to see whether prompts find the beat
            // again.
            if (frame % 173 == 172)
            {
                scene.setIsPause(true);
                Seconds(1.37f);
                scene.setIsPause(false);
            }
            // Add() is true only for a prompt not seen before, so it is checked once, in the frame
            // in which it appears.
            foreach (var prompt in Scenes.FindParts<GymPrompt>().Where(seen.Add))
            {
                // The remainder is the signed distance to the nearest beat. With a beat of 0.5, a
                // prompt 1.98 seconds after the first beat is off by -0.02, not by 0.48.
                var off = MathF.IEEERemainder(beat.Get<SoundSource>()!.Position - first, beat.Beat);
                Assert.InRange(off, -0.05f, 0.05f);
                Assert.False(prompt.IsHidden);
            }
        }
        // Without a lower bound the test would also pass if no prompt came at all.
        Assert.InRange(seen.Count, 8, 60);
    }
}
