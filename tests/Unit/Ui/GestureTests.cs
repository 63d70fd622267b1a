/*
 * Moves fingers over the open scene and checks which gesture signals arrive, and when a popup, a
 * lock or a switch holds them back. The constructor listens to the signals and writes short words
 * into heard, leaving out the updates of a drag, as their number depends on the frames. The last
 * test goes past the signals and adds its listeners to the gesture control itself.
 */
using Game;

namespace Tests.Ui;

public sealed class GestureTests : GameTest
{
    readonly List<string> heard = [];

    public GestureTests()
    {
        Get<TapGestureSignal>().AddListener(_ => heard.Add("tap"));
        Get<DragGestureSignal>().AddListener(gesture => { if (gesture.Phase != GesturePhase.Updated) heard.Add($"drag {gesture.Phase}"); });
        Get<TwoFingerDragGestureSignal>().AddListener(gesture => { if (gesture.Phase == GesturePhase.Started) heard.Add("two fingers"); });
        Get<DownEventSignal>().AddListener(_ => heard.Add("down"));
        Get<UpEventSignal>().AddListener(_ => heard.Add("up"));
    }

    /// <summary>
    /// Moves 200 pixels to the right in two halves. The action in between runs when the drag has
    /// begun and not yet ended.
    /// </summary>
    static void Drag(Action? inBetween = null)
    {
        Input.Press(new(200, 200));
        Steps(2);
        Input.Move(new(300, 200));
        Steps(2);
        inBetween?.Invoke();
        Input.Move(new(400, 200));
        Steps(1);
        Input.Release();
        Steps(3);
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("a popup", false)]
    [InlineData("a lock", false)]
    [InlineData("gestures off", false)]
    [InlineData("a lock, but forced", true)]
    public void The_scene_feels_fingers_unless_there_is(string hindrance, bool felt)
    {
        var controller = VimoMainController.Instance;
        if (hindrance == "a popup") Get<RequestOpenSettingsSignal>().Dispatch();
        // Both cases with a lock turn touch off; they differ in ForceEnable alone, which must win
        // over the lock.
        if (hindrance.StartsWith("a lock")) controller.TouchEnable = false;
        if (hindrance == "gestures off") Get<EnableFingerGestureSignal>().Dispatch(false);
        VimoMainController.FingerControl.ForceEnable = hindrance.EndsWith("forced");
        Drag();
        // Sorted by a fixed rank, since it matters what was heard and not in which order. A word
        // outside the list would rank last and fail the comparison.
        Assert.Equal(felt ? ["down", "drag Started", "drag Ended", "up"] : [], heard.Order(StringComparer.Ordinal).OrderBy(what => what switch { "down" => 0, "drag Started" => 1, "drag Ended" => 2, _ => 3 }));
    }

    [Fact]
    public void Who_heard_the_beginning_hears_the_end()
    {
        // The popup would keep a new drag from starting, but this one has started and must be
        // finished.
        Drag(() => Get<RequestOpenSettingsSignal>().Dispatch());
        Assert.Contains("drag Ended", heard);
        Assert.Contains("up", heard);
    }

    [Fact]
    public void Listeners_of_one_object_are_counted()
    {
        var control = Get<GameFingerGestureControl>();
        var (taps, others) = (0, 0);
        void Tapped(Gesture gesture) => taps++;
        void Other(Gesture gesture) => others++;
        void TapScene() { Input.Press(new(100, 100)); Steps(2); Input.Release(); Steps(2); }

        control.AddTapListener(Tapped);
        control.AddTapListener(Other);
        TapScene();
        control.RemoveTapListener(Tapped);
        // Removing a listener twice must not count down twice, or Other would go deaf: it hears
        // two taps, Tapped one.
        control.RemoveTapListener(Tapped);
        TapScene();
        control.RemoveTapListener(Other);
        TapScene();
        Assert.Equal((1, 2), (taps, others));
        // The recogniser leaves the object together with its last listener.
        Assert.Null(control.Get<TapRecogniser>());
    }
}
