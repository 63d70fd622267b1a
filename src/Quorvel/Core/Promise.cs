/*
 * Holds one answer or one failure and hands it to callbacks. Resolve or Reject settles the promise
 * once and calls what Then or Catch has gathered; after that both look at the stored result
 * instead. The plain Promise reuses this with true as its answer.
 */
namespace Quorvel;

/// <summary>An answer that may come later. A callback that is added after it has come runs at once.</summary>
public class Promise<T>
{
    Action<T>? answered;
    Action<Exception>? failed;
    T value = default!;
    Exception? failure;

    public bool Settled { get; private set; }

    public void Resolve(T answer)
    {
        // The first outcome stays; a later Resolve or Reject does nothing.
        if (Settled) return;
        // Set before the callbacks run, so a Then called inside one gets the stored answer at
        // once.
        Settled = true;
        value = answer;
        answered?.Invoke(answer);
    }

    public void Reject(Exception reason)
    {
        if (Settled) return;
        Settled = true;
        failure = reason;
        failed?.Invoke(reason);
    }

    public Promise<T> Then(Action<T> handler)
    {
        if (!Settled) answered += handler;
        else if (failure == null) handler(value);
        return this;
    }

    public Promise<T> Catch(Action<Exception> handler)
    {
        if (!Settled) failed += handler;
        else if (failure != null) handler(failure);
        return this;
    }
}

/// <summary>Only tells that something is done.</summary>
public sealed class Promise : Promise<bool>
{
    public static Promise Done
    {
        get
        {
            var promise = new Promise();
            promise.Resolve();
            return promise;
        }
    }

    public void Resolve() => Resolve(true);

    public Promise Then(Action handler)
    {
        // The lambda's one parameter picks the inherited Then, not this method again.
        Then(_ => handler());
        return this;
    }
}
