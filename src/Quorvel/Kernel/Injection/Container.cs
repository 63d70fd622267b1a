using System.Reflection;

namespace Quorvel;

/// <summary>A member that the container fills.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class InjectAttribute(object? name = null) : Attribute
{
    public object? Name => name;

    /// <summary>The member stays as it is when nothing is bound.</summary>
    public bool Optional { get; init; }
}

/// <summary>A method without arguments that runs once, when all members are filled.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PostConstructAttribute : Attribute;

/// <summary>The type asked for has no binding, or can't be made.</summary>
public sealed class InjectionException(string message) : Exception(message);

/// <summary>A binding is contradictory, such as a class that doesn't implement the bound interface.</summary>
public sealed class BinderException(string message) : Exception(message);

public interface IInjector
{
    T Get<T>(object? name = null) where T : class;
    void Inject(object target);
}

/// <summary>Knows which object stands for which type. There is one for the whole game; a second one on top of it only holds the few
/// answers that differ there. A signal needs no binding: it is made when it is first asked for.</summary>
public class Container(Container? below = null) : IInjector
{
    readonly Dictionary<(Type, object?), Binding> bindings = [];

    Container Shared => below ?? this;

    // ------------------------------------------------------------------ binding

    /// <summary>Binds a type for the whole game: to one object of the type itself, unless the binding goes on to say otherwise.</summary>
    public Binding Bind<T>(object? name = null) where T : class => Bind(typeof(T), name);

    public Binding Bind(Type type, object? name = null)
    {
        if (Shared.bindings.TryGetValue((type, name), out var earlier))
        {
            // The signal was asked for before it was bound. The same object stays, so that earlier listeners keep hearing it.
            if (earlier.OnDemand) return earlier.Confirm();
            Log.Warning($"{type.Name} is bound twice; the later binding holds.");
        }
        return Shared.bindings[(type, name)] = new Binding(Shared, type, name);
    }

    /// <summary>Takes the place of an earlier binding. Objects that were filled before keep the old instance.</summary>
    public Binding ReBind<T>(object? name = null) where T : class
    {
        Unbind<T>(name);
        return Bind<T>(name);
    }

    /// <summary>Binds a class to itself and to an interface.</summary>
    public Binding Wire<T, TClass>() where T : class where TClass : class, T
    {
        Unbind<T>();
        return Bind<TClass>().And<T>();
    }

    /// <summary>Binds a type for this container only, not for the one below.</summary>
    public Binding BindHere<T>() where T : class => bindings[(typeof(T), null)] = new Binding(this, typeof(T), null);

    public void Unbind<T>(object? name = null) where T : class => Unbind(typeof(T), name);

    public void Unbind(Type type, object? name = null)
    {
        bindings.Remove((type, name));
        Shared.bindings.Remove((type, name));
    }

    public Binding? GetBinding<T>(object? name = null) where T : class => GetBinding(typeof(T), name);

    public Binding? GetBinding(Type type, object? name = null) =>
        bindings.GetValueOrDefault((type, name)) ?? Shared.bindings.GetValueOrDefault((type, name));

    /// <summary>The commands that a signal runs.</summary>
    public CommandBinding On<TSignal>(object? name = null) where TSignal : BaseSignal
    {
        var signal = Get<TSignal>(name);
        return signal.Commands ??= new(this, signal);
    }

    internal void Share(Binding binding, Type type) => Shared.bindings[(type, binding.Name)] = binding;

    // ------------------------------------------------------------------ asking

    public T Get<T>(object? name = null) where T : class => (T)Get(typeof(T), name);

    public object Get(Type type, object? name = null) =>
        Find(type, name) ?? throw new InjectionException($"Nothing is bound to {type.Name}{(name == null ? "" : $" ({name})")}.");

    /// <summary>Null when nothing is bound.</summary>
    public T? Find<T>(object? name = null) where T : class => (T?)Find(typeof(T), name);

    public object? Find(Type type, object? name = null)
    {
        if (GetBinding(type, name) is { } binding) return binding.Instance is EngineObject { Destroyed: true } ? null : binding.Instance;
        if (type == typeof(Container) || type == typeof(IInjector)) return this;
        if (!type.IsSubclassOf(typeof(BaseSignal)) || type.IsAbstract) return null;
        return (Shared.bindings[(type, name)] = new Binding(Shared, type, name) { OnDemand = true }).Instance;
    }

    // ------------------------------------------------------------------ making

    /// <summary>Fills the members marked [Inject], then runs the methods marked [PostConstruct].</summary>
    public void Inject(object target) => Inject(target, []);

    void Inject(object target, List<(Type Type, object? Value)> given)
    {
        var recipe = Recipe.Of(target.GetType());
        foreach (var member in recipe.Members)
        {
            if (Take(given, member.Type, member.Mark.Name, out var value)) member.Set(target, value);
            else if (!member.Mark.Optional) Log.Error($"{target.GetType().Name} needs {member.Type.Name}, to which nothing is bound.");
        }
        foreach (var step in recipe.Afterwards)
            Stage.Protect(() => step.Invoke(target, BindingFlags.DoNotWrapExceptions, null, null, null), $"{target.GetType().Name}.{step.Name}");
    }

    internal object Make(Type type, params ReadOnlySpan<(Type, object?)> values)
    {
        List<(Type, object?)> given = [.. values];
        var made = Construct(type, given);
        Inject(made, given);
        return made;
    }

    /// <summary>The object exists before its members are filled, so that two can know each other.</summary>
    internal object Make(Type type, Action<object> keep)
    {
        List<(Type, object?)> given = [];
        var made = Construct(type, given);
        keep(made);
        Inject(made, given);
        return made;
    }

    object Construct(Type type, List<(Type, object?)> given)
    {
        var recipe = Recipe.Of(type);
        if (recipe.Constructor is not { } constructor) throw new InjectionException($"{type.Name} can't be made: it has no public constructor.");
        var arguments = new object?[recipe.Arguments.Length];
        for (var i = 0; i < arguments.Length; i++)
            if (!Take(given, recipe.Arguments[i].ParameterType, recipe.Arguments[i].GetCustomAttribute<InjectAttribute>()?.Name, out arguments[i]))
                throw new InjectionException($"{type.Name} can't be made without {recipe.Arguments[i].ParameterType.Name}, to which nothing is bound.");
        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    // A command's values go to the first members of their types, in order.
    bool Take(List<(Type Type, object? Value)> given, Type type, object? name, out object? value)
    {
        var index = name == null ? given.FindIndex(entry => type.IsAssignableFrom(entry.Type)) : -1;
        if (index < 0) return (value = Find(type, name)) != null;
        value = given[index].Value;
        given.RemoveAt(index);
        return true;
    }
}

/// <summary>What the container answers when a type is asked for.</summary>
public sealed class Binding(Container container, Type key, object? name)
{
    Type? ownClass;
    object? instance;
    bool newEachTime, making;

    internal object? Name => name;
    internal bool OnDemand;

    internal Binding Confirm()
    {
        OnDemand = false;
        return this;
    }

    public Binding To<TClass>() where TClass : class => To(typeof(TClass));

    public Binding To(Type made)
    {
        if (made.IsAbstract || !key.IsAssignableFrom(made)) throw new BinderException($"{made.Name} can't stand for {key.Name}.");
        ownClass = made;
        return this;
    }

    public Binding ToValue(object value)
    {
        if (!key.IsInstanceOfType(value)) throw new BinderException($"A {value.GetType().Name} can't stand for {key.Name}.");
        instance = value;
        return this;
    }

    /// <summary>Each request gets an object of its own.</summary>
    public Binding NewEachTime()
    {
        newEachTime = true;
        return this;
    }

    /// <summary>The same object also answers to another type.</summary>
    public Binding And<TKey>() where TKey : class
    {
        container.Share(this, typeof(TKey));
        return this;
    }

    internal object Instance
    {
        get
        {
            if (instance != null) return instance;
            var type = ownClass ?? key;
            if (making) throw new InjectionException($"{type.Name} needs itself to be made.");
            making = true;
            try { return newEachTime ? container.Make(type) : container.Make(type, keep: made => instance = made); }
            catch
            {
                // An object that is only half filled must not be handed out.
                instance = null;
                throw;
            }
            finally { making = false; }
        }
    }
}

/// <summary>How a class is made and filled, worked out once.</summary>
sealed class Recipe
{
    static readonly Dictionary<Type, Recipe> known = [];

    public readonly ConstructorInfo? Constructor;
    public readonly ParameterInfo[] Arguments;
    public readonly List<Member> Members = [];
    public readonly List<MethodInfo> Afterwards = [];

    public sealed record Member(Type Type, InjectAttribute Mark, Action<object, object?> Set);

    public static Recipe Of(Type type) => known.TryGetValue(type, out var recipe) ? recipe : known[type] = new(type);

    Recipe(Type type)
    {
        Constructor = type.GetConstructors().MaxBy(constructor => constructor.GetParameters().Length);
        Arguments = Constructor?.GetParameters() ?? [];

        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var classes = new Stack<Type>();
        for (var at = type; at != null && at != typeof(object) && at != typeof(Component); at = at.BaseType) classes.Push(at);
        foreach (var at in classes)
        {
            foreach (var field in at.GetFields(own))
                if (field.GetCustomAttribute<InjectAttribute>() is { } mark) Members.Add(new(field.FieldType, mark, field.SetValue));
            foreach (var property in at.GetProperties(own))
                if (property.GetCustomAttribute<InjectAttribute>() is { } mark) Members.Add(new(property.PropertyType, mark, property.SetValue));
            foreach (var method in at.GetMethods(own))
                if (method.IsDefined(typeof(PostConstructAttribute), inherit: true) && !Afterwards.Exists(step => step.GetBaseDefinition() == method.GetBaseDefinition()))
                    Afterwards.Add(method);
        }
    }
}
