/*
 * Brings the kernel up as a coroutine: Init has AddSteps fill a task queue, lets it run, then
 * starts the modules and waits for the start commands. AddSteps orders the queue so that service
 * providers are known before services are looked up, and the modules come up in groups between
 * those lookups. The static flags set here also decide whether Instance warns and whether a second
 * Init is refused. InitDone comes last, and only when Init ran without block.
 */
namespace Quorvel;

// The start-up is a queue of steps: one that fails is told, and the others still run.
public sealed partial class GameApplication
{
    /// <summary>The start-up is over, the start commands included.</summary>
    public static event Action? InitDone;

    /// <summary>Brings everything up, in order. With block all of it happens within the calling frame, without the start commands.</summary>
    public IEnumerator Init(bool block)
    {
        // Holds until the queue's closing step clears the flag. A second call in that time logs an
        // error and ends without disturbing the first.
        if (s_initInProgress)
        {
            CoreLogger.LogError(LoggerModules.GameApplication, "attempt to initialize kernel while already doing so!");
            yield break;
        }
        s_instance = this;
        s_initInProgress = true;

        var ready = false;
        var queue = Object.AddMissingComponent<TaskQueue>();
        // Idle while it is being filled, so that no step runs before the closing one, which sets
        // ready, is queued as well.
        queue.Active = false;
        AddSteps(queue, block);
        queue.Enqueue(() =>
        {
            // From here on Instance no longer warns, although the contexts and the start commands
            // are still to come.
            s_earlyAccess = false;
            s_initInProgress = false;
            ready = true;
        }, "");
        var (start, told) = (Clock.Time, false);
        queue.Active = true;
        // This runs the closing step too, so ready is already true and the loop below doesn't
        // yield a frame.
        if (block) queue.HandleAll();
        while (!ready)
        {
            // Being late brings a single warning, and the wait goes on. With a timeout of 20, a
            // start at game time 5 is reported in the first frame after 25.
            if (!told && Clock.Time - start > initTimeout)
            {
                CoreLogger.LogWarning(LoggerModules.GameApplication, "timeout in creating GameApplication object");
                told = true;
            }
            yield return null;
        }

        BootProgress.Enter("contexts");
        modules.Start();
        if (!block)
        {
            // Without the start signal InjectionServicesInitDone would stay false and the loop
            // below would wait on. GiveUp sets the waiting time to infinity, so the watch reports
            // the halt at its next turn; InitDone isn't raised.
            if (RedavazAdid.Current == null)
            {
                BootProgress.GiveUp("nobody can send the start signal.");
                yield break;
            }
            BootProgress.Enter("start commands");
            while (!InjectionServicesInitDone) yield return null;
        }
        BootProgress.Finish();
        if (block) yield break;
        InitDone?.Invoke();
        Debug("GameApplication succesfully finished Init!");
    }

    void AddSteps(TaskQueue queue, bool block)
    {
        BootProgress.Enter("services");
        queue.Enqueue(() => serviceResolver.AddProviders(Object.GetAll<IService>()), "Add Service Providers to Service Resolver")
            .Done += ending => Debug($"done finding service providers: {ending}");
        Resolve<IConfigurationService>(service => Configuration = service);
        Resolve<IModalityManager>(service => ModalityManager = service);
        Resolve<IBackButtonService>(service => BackButtonService = service);
        Resolve<IGeneralDialogService>(service => GeneralDialog = service);
        queue.Enqueue(LoadLoggerThresholds, "");

        StartStages("early modules", int.MinValue, -1);
        Resolve<IAssetManager>(service => AssetManager = service);
        Resolve<ISceneManager>(service => SceneManager = service);
        StartStages("modules of stage 0", 0, 0);
        StartStages("later modules", 1, int.MaxValue);
        // Repeated for logger modules registered while the stages ran. The first call comes before
        // the stages so that they already log by the settings.
        queue.Enqueue(LoadLoggerThresholds, "");

        // The stand-in stays when no such service is found.
        void Resolve<TService>(Action<TService> take) where TService : class, IService
        {
            TService? found = null;
            var answered = false;
            void Answer(TService? service)
            {
                found = service;
                answered = true;
                if (service != null) take(service);
            }

            if (block)
            {
                queue.Enqueue(() => Answer(serviceResolver.Get<TService>()), "");
                return;
            }
            queue.Enqueue(() => serviceResolver.Get<TService>((_, service) => Answer(service)), "");
            queue.Parallelize(() => answered, -1, $"find service {typeof(TService).Name}")
                .Done += ending => Debug($"done preparing service {typeof(TService).Name}: {ending}; provider is: {found?.GetType().Name ?? "null"}");
        }

        void StartStages(string name, int from, int to)
        {
            var done = false;
            queue.Enqueue(() =>
            {
                // Named when the step runs, not when it is queued, so that BootProgress counts the
                // waiting time anew for this group.
                BootProgress.Enter(name);
                if (block) modules.Init(from, to);
                else modules.Init(from, to, () => done = true);
            }, "");
            if (!block) queue.Parallelize(() => done, -1, "");
        }
    }

    static void LoadLoggerThresholds()
    {
        var thresholds = GetConfiguration("logger");
        if (thresholds.IsNull) return;
        Debug("/////////////////////////// setting logger thresholds ////////////////////////");
        var usual = thresholds.ContainsKey(CoreLogger.DefaultModuleName) ? Severity.ParseSeverity(thresholds[CoreLogger.DefaultModuleName]) : 0;
        // The usual severity goes to all modules first, then the single entries override it. If
        // the default entry says A and the entry for Init says B, Init gets A and then B, while
        // modules without an entry stay at A. In the other order the single entries would be lost.
        foreach (var module in CoreLogger.Modules.ToArray()) CoreLogger.SetThreshold(module, usual);
        foreach (var (module, severity) in thresholds.GetDataPairs()) CoreLogger.SetThreshold(module, Severity.ParseSeverity(severity));
    }
}
