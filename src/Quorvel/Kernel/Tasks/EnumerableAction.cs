namespace Quorvel;

/// <summary>A routine that can be made again and again, with a name and a result.</summary>
public interface IEnumerableAction<out T>
{
    event Action<T> ResultSet;

    /// <summary>The handler stays subscribed for later runs.</summary>
    IEnumerator Run(Action<T> resultHandler);
    IEnumerator Run();
    float EstimateProgress(int iteration);
    string Name { get; }
}

public interface IEnumerableAction : IEnumerableAction<object?>;

/// <summary>Makes larger routines out of smaller ones. What they return can also be stepped by hand: nothing in them is nested.</summary>
public static partial class EnumerableAction
{
    public static IEnumerableAction Create(Func<IEnumerator> actionFactory) => Create(actionFactory, int.MaxValue, "");

    public static IEnumerableAction Create(Func<IEnumerator> actionFactory, int estimatedIterations, string name) =>
        new Action(actionFactory, estimatedIterations, name);

    class Action<T>(Func<IEnumerator> actionFactory, Func<T> resultGetter, int estimatedIterations, string name) : IEnumerableAction<T>
    {
        public event System.Action<T>? ResultSet;
        public string Name => name;
        public float EstimateProgress(int iteration) => (float)iteration / estimatedIterations;
        public override string ToString() => name;

        public IEnumerator Run(System.Action<T> resultHandler)
        {
            ResultSet += resultHandler;
            return Run();
        }

        public IEnumerator Run() => Flat(Steps(actionFactory()));

        IEnumerator Steps(IEnumerator inner)
        {
            yield return inner;
            ResultSet?.Invoke(resultGetter());
        }
    }

    sealed class Action(Func<IEnumerator> actionFactory, int estimatedIterations, string name)
        : Action<object?>(actionFactory, () => null, estimatedIterations, name), IEnumerableAction;

    public static IEnumerator NullAction()
    {
        yield break;
    }

    public static IEnumerator WrapAction(System.Action action)
    {
        action();
        yield break;
    }

    /// <summary>In game time; a negative time-out waits for the predicate alone.</summary>
    public static IEnumerator WaitForPredicate(Func<bool> predicate, float timeout)
    {
        var start = Clock.Time;
        while (!(timeout >= 0 && Clock.Time - start > timeout) && !predicate()) yield return null;
    }

    /// <summary>Steps through a routine and all routines that it yields, as if they were one. Disposes of them when it is left early.</summary>
    public static IEnumerator Flat(IEnumerator routine)
    {
        var open = new Stack<IEnumerator>([routine]);
        try
        {
            while (open.TryPeek(out var steps))
                if (!steps.MoveNext()) (open.Pop() as IDisposable)?.Dispose();
                else if (steps.Current is IEnumerator inner) open.Push(inner);
                else yield return steps.Current;
        }
        finally
        {
            while (open.TryPop(out var left)) (left as IDisposable)?.Dispose();
        }
    }
}
