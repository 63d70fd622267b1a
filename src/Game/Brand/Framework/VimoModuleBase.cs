namespace Game;

/// <summary>A part of the game that comes and goes as a whole: what it binds when it is added goes when it is removed, last things
/// first. Each kind of thing has its step in, one right after it, and a step out for what is more than bound.</summary>
public abstract class VimoModuleBase : GameView
{
    readonly Stack<Action> brought = [];

    public object? ID { get; private set; }

    public void Init(object? id)
    {
        ID = id;
        Object.Name = $"Module_{GetType().Name}{(id == null ? "" : $"_{id}")}";
        InitSignals();
        StuffSignals();
        InitDatas();
        StuffDatas();
        InitObjects();
        StuffObjects();
        InitSubModules();
        StuffSubModules();
    }

    public void Clean()
    {
        CleanSubModules();
        CleanObjects();
        CleanDatas();
        CleanSignals();
        while (brought.TryPop(out var takeAway)) takeAway();
    }

    protected virtual void InitSignals() { }
    protected virtual void StuffSignals() { }
    protected virtual void CleanSignals() { }
    protected virtual void InitDatas() { }
    protected virtual void StuffDatas() { }
    protected virtual void CleanDatas() { }
    protected virtual void InitObjects() { }
    protected virtual void StuffObjects() { }
    protected virtual void CleanObjects() { }
    protected virtual void InitSubModules() { }
    protected virtual void StuffSubModules() { }
    protected virtual void CleanSubModules() { }

    // ------------------------------------------------------------------ what it binds carries its id

    protected Binding Bind<T>() where T : class => Brings<T>(VimoRoot.Bind<T>(ID));
    protected Binding BindType<T, TType>() where T : class where TType : class, T => Brings<T>(VimoRoot.BindType<T, TType>(ID));
    protected Binding BindValue<T>(T value) where T : class => Brings<T>(VimoRoot.BindValue(value, ID));

    Binding Brings<T>(Binding binding) where T : class
    {
        brought.Push(Unbind<T>);
        return binding;
    }

    // These bind only types that have no binding yet, and stay when the module goes.
    protected Binding StuffBind<T>() where T : class => VimoRoot.StuffBind<T>(ID);
    protected Binding StuffBindType<T, TType>() where T : class where TType : class, T => VimoRoot.StuffBindType<T, TType>(ID);
    protected Binding StuffBindValue<T>(T value) where T : class => VimoRoot.StuffBindValue(value, ID);
    protected void Unbind<T>() where T : class => VimoRoot.Unbind<T>(ID);
    protected CommandBinding BindCommand<TSignal, TCommand>() where TSignal : BaseSignal where TCommand : Command => VimoRoot.BindCommand<TSignal, TCommand>();

    protected T? BindSubModule<T>(object? id = null) where T : VimoModuleBase, new()
    {
        var module = VimoMainController.Instance.AddModule<T>(id: id);
        if (module != null) brought.Push(() => UnbindSubModule<T>(id));
        return module;
    }

    protected void UnbindSubModule<T>(object? id = null) where T : VimoModuleBase => VimoMainController.Instance.RemoveModule<T>(id);
}

/// <summary>Holds the modules, each under the type it was added as and its id.</summary>
public class VimoModuleContainer : GameView
{
    readonly Dictionary<(Type, string), VimoModuleBase> modules = [];

    static (Type, string) Key<T>(object? id) => (typeof(T), id?.ToString() ?? "");

    /// <summary>Adds a module. Null when there is one of that type and id already.</summary>
    public T? AddModule<T>(T module, object? id = null) where T : VimoModuleBase
    {
        if (id is "") id = null;
        if (modules.ContainsKey(Key<T>(id)))
        {
            Log.Error($"{GetType().Name}->AddModule: can NOT add module [{id}<{module.GetType().Name}>], because the one with same id already exists!");
            return null;
        }
        if (module.Object.Parent != Object) VimoLoad.SetParent(module.Object, Object);
        VimoRoot.BindValue(module, id);
        try { module.Init(id); }
        catch
        {
            // Half a module must not stay behind.
            VimoRoot.Unbind<T>(id);
            module.Object.Destroy();
            throw;
        }
        modules[Key<T>(id)] = module;
        return module;
    }

    /// <summary>Adds a new module, made from its template if it has one.</summary>
    public T? AddModule<T>(string? assetPath = null, object? id = null) where T : VimoModuleBase, new() => AddModule<T>(typeof(T), assetPath, id);

    /// <summary>Adds a new module of a class that is only known now, under the type T.</summary>
    public T? AddModule<T>(Type type, string? assetPath = null, object? id = null) where T : VimoModuleBase
    {
        if (!typeof(T).IsAssignableFrom(type) || type.IsAbstract)
        {
            Log.Error($"{GetType().Name}->AddModule: can NOT add module [{id}<{type.Name}>], because the type is NOT module!");
            return null;
        }
        var home = VimoLoad.InstantiateOrCreate(assetPath, Object);
        var module = AddModule((T)(home.Get(type) ?? home.Add((Component)Activator.CreateInstance(type)!)), id);
        if (module == null) home.Destroy();
        return module;
    }

    public T? GetModule<T>(object? id = null) where T : VimoModuleBase
    {
        if (modules.TryGetValue(Key<T>(id), out var module)) return (T)module;
        Log.Warning($"{GetType().Name}->GetModule: can NOT get module [{id}<{typeof(T).Name}>], because id don't exist!");
        return null;
    }

    public void RemoveModule<T>(object? id = null) where T : VimoModuleBase
    {
        if (!modules.Remove(Key<T>(id), out var module))
        {
            Log.Warning($"{GetType().Name}->RemoveModule: NOT need remove module [{id}<{typeof(T).Name}>], because id don't exist!");
            return;
        }
        Stage.Protect(module.Clean, $"{module.GetType().Name}.{nameof(module.Clean)}");
        VimoRoot.Unbind<T>(id is "" ? null : id);
        module.Object.Destroy();
    }
}
