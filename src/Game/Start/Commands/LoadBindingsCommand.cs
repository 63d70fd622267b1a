namespace Game;

/// <summary>Binds a class to each interface of the publisher and the platform: the configured one, or else a stand-in.</summary>
public sealed class LoadBindingsCommand(MainContext context, RILKConfigModel rilkConfigModel) : Command
{
    // The only interfaces that a configuration can bind, each with the stand-in that does nothing.
    static readonly (Type Interface, Type Placeholder)[] providers =
    [
        (typeof(ILocationManager),      typeof(NullLocations)),
        (typeof(INuboCoreInitializer),  typeof(NullNuboCoreInitializer)),
        (typeof(INuboCoreServices),     typeof(NullNuboCoreServices)),
        (typeof(ISocialNetworkService), typeof(NullSocialNetworkProvider)),
        (typeof(ISocialService),        typeof(NullSocialProvider)),
        (typeof(IRewardedAds),          typeof(NullRewardedAds)),
        (typeof(IBannerAds),            typeof(NullBannerAds)),
        (typeof(IRateUsService),        typeof(NullRateUsService)),
        (typeof(IAppInfo),              typeof(NullAppInfoService)),
        (typeof(IShareService),         typeof(NullShareServiceProvider)),
        (typeof(INotificationService),  typeof(NullNotificationService)),
        (typeof(IAnalyticsService),     typeof(NullAnalyticsProvider)),
        (typeof(ICrashTools),           typeof(NullNuboCrashTools)),
    ];

    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(LoadBindingsCommand), nameof(Execute));
        foreach (var binding in rilkConfigModel.GetBindings())
            try
            {
                Bind(binding);
                Log.Info($"BindingLoading - Successfully binded: {binding}");
            }
            catch (Exception fault)
            {
                Log.Info($"BindingLoading - did not load binding: {binding}");
                Log.Warning(fault.ToString());
            }
        LoadNullBindings();
    }

    void LoadNullBindings()
    {
        foreach (var (type, placeholder) in providers)
        {
            if (context.GetBinding(type) != null) continue;
            Log.Info($"LoadBindingsCommand - no provider for {type.Name} loaded from rilk_config json bindings, loading null provider {placeholder.Name}");
            context.Bind(type).To(placeholder);
        }
    }

    /// <summary>The table may come from a server, so it can't name whatever it likes: the interface has to be one of ours, and the class
    /// must serve it.</summary>
    void Bind(BindingData? wanted)
    {
        if (wanted == null) throw new BinderException("An empty row binds nothing.");
        var served = Array.Find(providers, provider => provider.Interface.FullName == wanted.Bind).Interface;
        var server = Array.Find(KnownTypes.All, type => type.FullName == wanted.To);
        if (server is not { IsClass: true, IsAbstract: false } || !server.IsAssignableTo(served)) throw new BinderException($"{wanted.To} can't stand for {wanted.Bind}.");
        var single = wanted.Options.Contains("ToSingleton");
        var binding = context.Bind(served!).To(server);
        if (!single) binding.NewEachTime();
    }
}
