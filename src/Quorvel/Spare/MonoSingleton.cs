/*
 * Holds the one instance of a component or settings type in a static field, which each closed
 * generic type has for itself. A component gets there in two ways: Instance has the provider
 * create it, or OnWake claims the place for the first to wake and removes later ones. OnDestroyed
 * frees the place again. The settings variant has no such life cycle and is only created on
 * demand.
 */
namespace ZR.Core;

/// <summary>A component of which there is one: the first that wakes, or one made when it is first asked for.
/// Once the game quits none is made any more.</summary>
public abstract class MonoSingleton<TSingleton, TProvider> : Component
    where TSingleton : Component, new() where TProvider : ISingletonProvider<TSingleton>, new()
{
    static TSingleton? instance;

    public static bool IsOnDestroying { get; private set; }
    public static bool IsCreatedByProvider { get; private set; }

    public static TSingleton? Instance
    {
        get
        {
            if (IsOnDestroying || Stage.Ending) return null;
            if (instance == null)
            {
                // Set before the call, so that an OnWake running inside it leaves out the binding
                // and the create hook.
                IsCreatedByProvider = true;
                instance = SingletonUtil.Create<TSingleton, TProvider>();
                // A creation that gives null clears the flag, so a component that wakes later does
                // its own binding.
                IsCreatedByProvider = instance != null;
            }
            return instance;
        }
    }

    protected virtual bool IsGlobal => true;
    protected virtual bool DestroyGameObjectIfDuplicate => true;

    protected override void OnWake()
    {
        if (instance == null) instance = SingletonUtil.Get<TSingleton>();
        if (instance == null)
        {
            // The cast holds only if the subclass names itself, or a base of its own, as
            // TSingleton.
            instance = (TSingleton)(Component)this;
            if (!IsCreatedByProvider)
            {
                SingletonUtil.Bind(instance);
                SingletonUtil.CallOnCreateIfPossible(instance);
            }
        }
        else if (!ReferenceEquals(instance, this))
        {
            Log.Warning($"{GetType().Name}->DestroyDuplicate: destroy self [{Object.Name}] because instance [{instance!.Object.Name}] ALREADY exists.");
            if (DestroyGameObjectIfDuplicate) Object.Destroy();
            else Destroy();
            return;
        }
        IsOnDestroying = false;
        if (IsGlobal) Object.KeepAcrossScenes();
        SingletonUtil.CallOnAwakeIfPossible(instance);
    }

    protected override void OnDestroyed()
    {
        // A destroyed duplicate stops here and leaves the shared state to the real instance.
        if (!ReferenceEquals(instance, this)) return;
        SingletonUtil.CallOnDestroyIfPossible(this);
        SingletonUtil.Unbind(this);
        instance = null;
        // From here Instance gives null until another component wakes and clears the flag.
        IsOnDestroying = true;
        IsCreatedByProvider = false;
    }

    protected override void OnQuit() => IsOnDestroying = true;
}

public abstract class MonoDefaultSingleton<TSingleton> : MonoSingleton<TSingleton, ComponentSingletonProvider<TSingleton>> where TSingleton : Component, new();
public abstract class MonoResourceDefaultSingleton<TSingleton> : MonoSingleton<TSingleton, ResourceComponentSingletonProvider<TSingleton>> where TSingleton : Component, new();

/// <summary>Settings of which there is one set for the whole run.</summary>
public abstract class ScriptableSingleton<TSingleton, TProvider> : EngineObject
    where TSingleton : EngineObject, new() where TProvider : ISingletonProvider<TSingleton>, new()
{
    static TSingleton? instance;

    /// <summary>
    /// A null result isn't remembered, so the next access tries again.
    /// </summary>
    public static TSingleton? Instance => instance != null ? instance : instance = SingletonUtil.Create<TSingleton, TProvider>();
}

public abstract class ScriptableDefaultSingleton<TSingleton> : ScriptableSingleton<TSingleton, ScriptableSingletonProvider<TSingleton>> where TSingleton : EngineObject, new();
public abstract class ScriptableResourceDefaultSingleton<TSingleton> : ScriptableSingleton<TSingleton, ScriptableResourceSingletonProvider<TSingleton>> where TSingleton : EngineObject, new();
