/*
 * Forwards static calls to the game's context, which is looked up through RedavazAdid on each call
 * and never stored here. The methods that find and bind all go through Ready, so until
 * RedavazAdid.StartModule has set its current instance they throw InvalidOperationException, while
 * Context merely gives null. The StuffBind methods ask for an existing binding first and fall back
 * on their plain counterparts.
 */
namespace Quorvel;

/// <summary>Finds and binds services for static code, which has no marked members to fill. Ready from the start commands on.</summary>
public sealed class VimoRoot
{
    public static VimoRoot Instance { get; } = new();

    public static GameContext? Context => RedavazAdid.Current?.GameRoot?.Context;

    static GameContext Ready => Context ?? throw new InvalidOperationException("The game has not started yet.");

    public static T GetInstance<T>(object? name = null) where T : class => Ready.Get<T>(name);
    public static object GetInstance(Type type, object? name = null) => Ready.Get(type, name);

    public static Binding Bind<T>(object? name = null) where T : class => Ready.Bind<T>(name);
    public static Binding BindType<T, TType>(object? name = null) where T : class where TType : class, T => Ready.Bind<T>(name).To<TType>();
    public static Binding BindType<T>(Type type, object? name = null) where T : class => Ready.Bind<T>(name).To(type);
    /// <summary>
    /// T is the declared type of the argument unless the caller names it: a variable of a class
    /// type is bound under that class, not under its interface.
    /// </summary>
    public static Binding BindValue<T>(T value, object? name = null) where T : class => Ready.Bind<T>(name).ToValue(value);
    public static void Unbind<T>(object? name = null) where T : class => Ready.Unbind<T>(name);

    public static CommandBinding BindCommand<TSignal, TCommand>(object? name = null) where TSignal : BaseSignal where TCommand : Command => Ready.On<TSignal>(name).To<TCommand>();

    // These bind only types that have no binding yet.
    public static Binding StuffBind<T>(object? name = null) where T : class => Ready.GetBinding<T>(name) ?? Bind<T>(name);
    public static Binding StuffBindType<T, TType>(object? name = null) where T : class where TType : class, T => Ready.GetBinding<T>(name) ?? BindType<T, TType>(name);
    public static Binding StuffBindType<T>(Type type, object? name = null) where T : class => Ready.GetBinding<T>(name) ?? BindType<T>(type, name);
    /// <summary>
    /// When a binding is found, the value is dropped and the old binding comes back unchanged.
    /// </summary>
    public static Binding StuffBindValue<T>(T value, object? name = null) where T : class => Ready.GetBinding<T>(name) ?? BindValue(value, name);
}
