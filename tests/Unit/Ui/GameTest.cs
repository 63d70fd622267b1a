using Game;
using Tests.Engine;

namespace Tests.Ui;

/// <summary>The real game after its start, without a window, in an empty room of the test's own. ./test gives these tests a process of their own.</summary>
[Trait("Stage", "game")]
public abstract class GameTest : StageTest
{
    protected SceneObject Ui = null!;

    /// <summary>Texts, models and pictures stay read from test to test, as they do from room to room.</summary>
    protected GameTest() => Start();

    void Start()
    {
        Game.Program.Prepare();
        RunUntil("CoverPage");
        Scenes.Register("room", () => [Ui = Kit.Screen()]);
        Scenes.Load("room");
        Steps(2);
    }

    /// <summary>With everything that the game remembers.</summary>
    protected void Restart()
    {
        Preferences.Save();
        Stage.Reset();
        Resources.Reset();
        Start();
    }

    protected static VimoRoleEntity NewGirl(string who = "Ava", SceneObject? place = null) => Get<VimoRoleControl>().CreateTempRole(who, who, place, recordDress: false)!;

    protected static T Get<T>() where T : class => VimoRoot.GetInstance<T>();
    protected static void Seconds(float seconds) => Steps((int)MathF.Ceiling(seconds * Clock.FramesPerSecond));

    protected static void PressBack() => Press(Key.Back);
    protected static void PressEnter() => Press(Key.Enter);

    static void Press(Key key)
    {
        Input.PressKey(key);
        Steps(1);
        Input.ReleaseKey(key);
        Steps(3);
    }
}
