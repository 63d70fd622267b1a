namespace ZR.Core;

/// <summary>Which object stands for a type. Only the object's own exact type counts.</summary>
public static class InstanceContainer
{
    static readonly Dictionary<Type, object> instances = [];

    public static void Bind(object? instance)
    {
        if (instance == null) return;
        var type = instance.GetType();
        if (Get(type) is not { } other) instances[type] = instance;
        else if (!ReferenceEquals(other, instance))
            Log.Warning($"InstanceContainer->Bind: can NOT bind type [{type.Name}] to instance [{type.Name}], because type ALREADY bind to other instance [{other.GetType().Name}]");
    }

    public static void Unbind(object? instance, params Type[] types)
    {
        foreach (var type in types)
            if (instance != null && ReferenceEquals(instances.GetValueOrDefault(type), instance)) instances.Remove(type);
    }

    public static void UnbindAll(object? instance)
    {
        if (instance != null) Unbind(instance, instance.GetType());
    }

    /// <summary>A destroyed instance doesn't count any more, though the frame isn't over yet.</summary>
    public static object? Get(Type type) => instances.GetValueOrDefault(type) is { } found and not EngineObject { Destroyed: true } ? found : null;
    public static T? Get<T>() where T : class => Get(typeof(T)) as T;
}
