/*
 * Builds actions from delegates and joins routines so that they run in turn or side by side. The
 * Create overloads with a result getter end in one that makes the Action<T>. Serialize and
 * Parallelize take factories rather than running enumerators, so each call of the joined factory
 * starts its parts afresh, and nothing runs until the result is stepped.
 */
namespace Quorvel;

public static partial class EnumerableAction
{
    public static IEnumerableAction Null { get; } = Create(NullAction, 1, nameof(NullAction));

    public static IEnumerableAction Create(System.Action action) => Create(() => WrapAction(action));
    public static IEnumerableAction Create(Func<bool> predicate) => Create(() => WaitForPredicate(predicate, -1));

    public static IEnumerableAction<T> Create<T>(Func<IEnumerator> actionFactory, Func<T> resultGetter) =>
        Create(actionFactory, resultGetter, int.MaxValue, "");

    public static IEnumerableAction<T> Create<T>(Func<IEnumerator> actionFactory, Func<T> resultGetter, int estimatedIterations) =>
        Create(actionFactory, resultGetter, estimatedIterations, "<unkonwn>");

    public static IEnumerableAction<T> Create<T>(Func<IEnumerator> actionFactory, Func<T> resultGetter, int estimatedIterations, string name) =>
        new Action<T>(actionFactory, resultGetter, estimatedIterations, name);

    // ------------------------------------------------------------------ small routines

    /// <summary>Runs one action a frame.</summary>
    public static IEnumerator FromActions(IEnumerable<System.Action> actions)
    {
        foreach (var action in actions)
        {
            action();
            // The pause follows the last action too: three actions yield three times, none yield
            // never.
            yield return null;
        }
    }

    // ------------------------------------------------------------------ one after the other

    public static Func<IEnumerator> Serialize(IEnumerable<Func<IEnumerator>> factories) => () => Flat(InTurn(factories));
    public static IEnumerableAction Serialize(IEnumerable<IEnumerableAction> actions) => Create(Serialize(actions.Select(Runner)));

    public static Func<IEnumerator> Concat(Func<IEnumerator> first, Func<IEnumerator> second) => Serialize([first, second]);
    public static IEnumerableAction Concat(IEnumerableAction first, IEnumerableAction second) => Serialize([first, second]);

    static Func<IEnumerator> Runner(IEnumerableAction action) => action.Run;

    static IEnumerator InTurn(IEnumerable<Func<IEnumerator>> factories)
    {
        // A factory is called only when the next step is asked for, so a later routine isn't
        // created while the consumer is still busy with an earlier one.
        foreach (var factory in factories) yield return factory();
    }

    // ------------------------------------------------------------------ side by side

    /// <summary>Each takes one step a frame, whatever it wants to wait for.</summary>
    public static Func<IEnumerator> Parallelize(IEnumerable<Func<IEnumerator>> factories) => () => SideBySide(factories);
    public static Func<IEnumerator> ParallelizeExpanded(IEnumerable<Func<IEnumerator>> factories) => Parallelize(factories);

    static IEnumerator SideBySide(IEnumerable<Func<IEnumerator>> factories)
    {
        // ToList creates all routines once, at the first step; a bare Select would create them
        // again at each enumeration.
        var running = factories.Select(factory => Flat(factory())).ToList();
        try
        {
            do
            {
                // One pass both steps each routine and drops those that have ended. The yield
                // comes before the count is checked, so routines with one and three yields take
                // four together, and an empty list still takes one.
                running.RemoveAll(steps => !steps.MoveNext());
                yield return null;
            }
            while (running.Count > 0);
        }
        finally
        {
            // After a normal end the list is empty. When the joined routine is disposed early or a
            // part throws, this lets the remaining ones run their own finally blocks.
            foreach (var left in running) (left as IDisposable)?.Dispose();
        }
    }
}
