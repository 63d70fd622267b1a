/*
 * Keeps one object per type in a static table, which holds it alive until it is unbound. The first
 * object bound for a type stays: binding it again does nothing, and binding another logs a
 * warning.
 */
namespace ZR.Core;

/// Which object stands for a type. Only the object's own exact type counts.
public static class InstanceContainer
{
    static readonly Dictionary<Type, object> instances = [];

    public static void Bind(object? instance)
    {
        if (instance == null || instances.TryAdd(instance.GetType(), instance)) return;
        var (type, other) = (instance.GetType(), instances[instance.GetType()]);
        if (!ReferenceEquals(other, instance))
            Log.Warning($"InstanceContainer->Bind: can NOT bind type [{type.Name}] to instance [{type.Name}], because type ALREADY bind to other instance [{other.GetType().Name}]");
    }

    public static void Unbind(object? instance, params Type[] types)
    {
        // A type is freed only by the object that holds it, so a rejected second instance can't
        // remove the first.
        foreach (var type in types)
            if (instance != null && ReferenceEquals(Get(type), instance)) instances.Remove(type);
    }

    public static void UnbindAll(object? instance)
    {
        if (instance != null) Unbind(instance, instance.GetType());
    }

    public static object? Get(Type type) => instances.GetValueOrDefault(type);
    /// <summary>
    /// Asking for a base class or an interface gives null, even when an object of a derived type is
    /// bound.
    /// </summary>
    public static T? Get<T>() where T : class => Get(typeof(T)) as T;
}
