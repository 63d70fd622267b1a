/*
 * Ties the game's signals to the commands that answer them, and binds a few services and models.
 * Bind only registers: the commands run later, when their signals are dispatched.
 */
namespace Game;

/// <summary>What the game binds, above the framework's own.</summary>
static class StartBindings
{
    public static void Bind(MainContext context)
    {
        // The order matters: LoadBindingsCommand fills the platform's interfaces, with null
        // providers where needed, before the commands after it run.
        context.On<StartSignal>().To<LoadBindingsCommand>().To<SetupNuboCommand>().To<InitCommand>().To<StartCommand>().Once().InSequence();
        context.On<InitDoneSignal>().To<InitDoneCommand>();
        context.On<OnApplicationPauseSignal>().To<OnApplicationPauseCommand>();
        context.On<StartSceneSignal>().To<StartSceneCommand>();
        context.Bind<SceneManagerEvents>();
        context.On<FirstSceneLoadedSignal>().To<FirstSceneLoadedCommand>().To<VimoSessionStartCommand>().Once();
        context.Bind<SoundManager>();
        context.On<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
        context.On<ExampleRequestOpenShopSignal>().To<ExampleShopButtonCommand>();
        context.Bind<VimoGlobalRecordModel>();
        // The same command also hangs on FirstSceneLoadedSignal, so it can run for both signals.
        context.On<NuboSessionStartSignal>().To<VimoSessionStartCommand>();
    }
}
