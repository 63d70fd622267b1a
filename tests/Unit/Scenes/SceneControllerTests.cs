using Quorvel;
using Tests.Engine;

namespace Tests.Loading;

public sealed class SceneControllerTests : StageTest
{
    sealed class Entry : SceneEntry
    {
        public void Finish() => _done = true;
    }

    sealed class Exit : SceneExit
    {
        public bool Begun => _active;
        public void Finish() => _done = true;
    }

    SceneController Controller(params ReadOnlySpan<SceneObject> below) =>
        new SceneObject("scene", below).With<SceneController>(controller => controller.sceneName = "Map").Enter().Get<SceneController>()!;

    [Fact]
    public void A_scene_starts_when_its_entries_are_done_and_goes_when_its_exits_are()
    {
        Resources.Reset();
        Templates.RegisterAll(typeof(Game.Program).Assembly);
        Routines.Start(null, GameApplication.CreateOrGet().Init(block: true));
        var entry = new SceneObject("entry").With<Entry>();
        var exit = new SceneObject("exit").With<Exit>();
        var controller = Controller(entry, exit);
        controller.SceneStarted += () => Notes.Add("started");
        Assert.Same(controller, SceneController.Current);
        Steps(5);
        Assert.False(controller.ReadyToRun);
        entry.Get<Entry>()!.Finish();
        Steps(2);
        Assert.Equal("started", Heard());

        var late = new SceneObject("late").With<Exit>().Enter().Get<Exit>()!;
        Assert.True(controller.AddExit(late));
        controller.PrepareToUnload();
        Assert.False(controller.AddExit(late));
        exit.Get<Exit>()!.Finish();
        Steps(3);
        Assert.False(controller.ReadyToUnload);
        Assert.True(late.Begun);
        late.Finish();
        Steps(3);
        Assert.True(controller.ReadyToUnload);

        controller.Object.Destroy();
        Assert.Equal("<Unknown>", SceneController.Current!.SceneName);
        Assert.Empty(Errors);
    }
}
