/*
 * Checks that SalonHabits hands out only "stands" while a finger is down, and after the release a
 * habit and "stands" by turns.
 */
using Game;
using Tests.Ui;

namespace Tests.Salons;

public sealed class HabitTests : GameTest
{
    [Fact]
    public void Nobody_is_disturbed_while_a_finger_is_on_her()
    {
        var habits = new SalonHabits("stands", first: 0, new VXAnimationData("leaps"), new VXAnimationData("waves")) { Between = 1 };
        string Next() => habits.GetNextAnimData().AnimName;
        Input.Press(new(10, 10));
        Steps(1);
        Assert.Equal(["stands", "stands", "stands"], [Next(), Next(), Next()]);
        Input.Release();
        Steps(2);
        string[] does = [Next(), Next(), Next(), Next()];
        Assert.Equal(["stands", "stands"], [does[1], does[3]]);
        // Either habit may come first, so the pair is sorted before comparing.
        Assert.Equal(["leaps", "waves"], new[] { does[0], does[2] }.Order());
    }
}
