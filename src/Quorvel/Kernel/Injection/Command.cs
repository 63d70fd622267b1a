namespace Quorvel;

/// <summary>Work that a signal sets off. A new one is made for each dispatch and gets the signal's values by their types.</summary>
public abstract class Command
{
    internal bool Held;
    internal Action? GoOn;

    public abstract void Execute();

    /// <summary>Keeps the rest of a sequence waiting until the release, which may come inside Execute already.</summary>
    protected void Retain() => Held = true;

    protected void Release()
    {
        if (!Held) return;
        Held = false;
        GoOn?.Invoke();
    }
}

/// <summary>The commands of one signal, in order. Binding a command again changes nothing.</summary>
public sealed class CommandBinding(Container container, BaseSignal signal)
{
    readonly List<Type> commands = [];
    bool once, inSequence;

    public CommandBinding To<TCommand>() where TCommand : Command
    {
        if (!commands.Contains(typeof(TCommand))) commands.Add(typeof(TCommand));
        return this;
    }

    /// <summary>For the first dispatch only.</summary>
    public CommandBinding Once()
    {
        once = true;
        return this;
    }

    /// <summary>Each command waits for the one before.</summary>
    public CommandBinding InSequence()
    {
        inSequence = true;
        return this;
    }

    internal void Run(params ReadOnlySpan<(Type, object?)> values)
    {
        if (once) signal.Commands = null;
        new Dispatch(container, [.. commands], values.ToArray(), inSequence).GoOn();
    }

    sealed class Dispatch(Container container, Type[] commands, (Type, object?)[] values, bool inSequence)
    {
        int next;

        public void GoOn()
        {
            while (next < commands.Length)
            {
                var type = commands[next++];
                try
                {
                    var command = (Command)container.Make(type, values);
                    command.Execute();
                    if (!inSequence || !command.Held) continue;
                    command.GoOn = GoOn;
                    return;
                }
                catch (Exception fault)
                {
                    // The next commands run all the same: a broken first step must not leave a black window.
                    Log.Fault(type.Name, fault);
                }
            }
        }
    }
}
