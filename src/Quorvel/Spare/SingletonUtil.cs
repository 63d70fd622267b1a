/*
 * Creates singletons on demand and keeps them in InstanceContainer. Create returns the bound
 * object if there is one; otherwise it lets a provider make it, binds it and calls its creation
 * hook. The providers differ in where the object comes from: a new scene object, an instantiated
 * resource, an empty settings object or a loaded one.
 */
namespace ZR.Core;

public interface ISingletonCreateHandler { void OnSingletonCreated(); }
/// <summary>
/// Create doesn't call this hook or the destroy hook; code that handles the object's waking and end
/// does so through the CallOn methods.
/// </summary>
public interface IMonoSingletonAwakeHandler { void OnSingletonAwake(); }
public interface IMonoSingletonDestroyHandler { void OnSingletonDestroy(); }

/// <summary>Makes the one object of a type when it is first asked for; null when it can't.</summary>
public interface ISingletonProvider<out TSingleton> where TSingleton : class
{
    TSingleton? ProvideSingleton();
}

public static class SingletonUtil
{
    public static TSingleton? Get<TSingleton>() where TSingleton : class => InstanceContainer.Get<TSingleton>();

    public static TSingleton? Create<TSingleton, TProvider>() where TSingleton : class where TProvider : ISingletonProvider<TSingleton>, new()
    {
        // A known object comes back as it is: no provider is made and the creation hook doesn't
        // run again.
        if (Get<TSingleton>() is { } known) return known;
        if (new TProvider().ProvideSingleton() is not { } made)
        {
            Log.Error($"SingletonUtil->Create: can NOT create singleton [{typeof(TSingleton).Name}] by provider [{typeof(TProvider).Name}]");
            return null;
        }
        // Bound before the hook runs, so that OnSingletonCreated can already reach the object
        // through Get.
        Bind(made);
        CallOnCreateIfPossible(made);
        return made;
    }

    public static void Bind(object singleton) => InstanceContainer.Bind(singleton);
    public static void Unbind(object singleton) => InstanceContainer.UnbindAll(singleton);

    /// <summary>
    /// Does nothing for null or for an object without the interface, as do the two below.
    /// </summary>
    public static void CallOnCreateIfPossible(object? singleton) => (singleton as ISingletonCreateHandler)?.OnSingletonCreated();
    public static void CallOnAwakeIfPossible(object? singleton) => (singleton as IMonoSingletonAwakeHandler)?.OnSingletonAwake();
    public static void CallOnDestroyIfPossible(object? singleton) => (singleton as IMonoSingletonDestroyHandler)?.OnSingletonDestroy();

    /// <summary>
    /// A type named Foo gives "singleton/Foo".
    /// </summary>
    public static string DefaultResourcePath<TSingleton>() => $"singleton/{typeof(TSingleton).Name}";
}

/// <summary>Makes an empty object with the component on it.</summary>
public class ComponentSingletonProvider<TSingleton> : ISingletonProvider<TSingleton> where TSingleton : Component, new()
{
    public virtual TSingleton? ProvideSingleton() => new SceneObject("_Singleton_" + typeof(TSingleton).Name).Enter().Add<TSingleton>();
}

/// <summary>
/// Instantiates the component from a resource; override SingletonResourcePath if it lies elsewhere.
/// It has no fallback: a null result makes Create log an error and return null.
/// </summary>
public class ResourceComponentSingletonProvider<TSingleton> : ISingletonProvider<TSingleton> where TSingleton : Component, new()
{
    protected virtual string SingletonResourcePath => SingletonUtil.DefaultResourcePath<TSingleton>();
    public TSingleton? ProvideSingleton() => ObjectUtil.Instantiate<TSingleton>(SingletonResourcePath, null, TransformUtil.StayOption.Local);
}

/// <summary>Makes settings that start empty.</summary>
public class ScriptableSingletonProvider<TSingleton> : ISingletonProvider<TSingleton> where TSingleton : EngineObject, new()
{
    public virtual TSingleton? ProvideSingleton() => new();
}

public class ScriptableResourceSingletonProvider<TSingleton> : ScriptableSingletonProvider<TSingleton> where TSingleton : EngineObject, new()
{
    protected virtual string SingletonResourcePath => SingletonUtil.DefaultResourcePath<TSingleton>();

    public override TSingleton? ProvideSingleton()
    {
        // Only a missing resource leads to the default below; a null from Load itself is passed
        // on.
        if (Resources.Exists<TSingleton>(SingletonResourcePath)) return Resources.Load<TSingleton>(SingletonResourcePath);
        Log.Warning($"{GetType().Name}->ProvideSingleton: can NOT load from resource path {SingletonResourcePath}, provide default.");
        return base.ProvideSingleton();
    }
}
