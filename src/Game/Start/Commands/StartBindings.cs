using Game;

namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindLifeCycle()
    {
        On<StartSignal>().To<LoadBindingsCommand>().To<SetupNuboCommand>().To<InitCommand>().To<StartCommand>().Once().InSequence();
        On<InitDoneSignal>().To<InitDoneCommand>();
        On<OnApplicationPauseSignal>().To<OnApplicationPauseCommand>();
        On<StartSceneSignal>().To<StartSceneCommand>();
    }

    partial void BindSceneManager()
    {
        Bind<SceneManagerEvents>();
        On<FirstSceneLoadedSignal>().To<FirstSceneLoadedCommand>().To<VimoSessionStartCommand>().Once();
    }
}
