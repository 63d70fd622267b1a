namespace Quorvel;

/// Routines that wait for one thing and then do another.
public static class VimoWait
{
    public static IEnumerator WaitForTime(float time, Action? action = null)
    {
        yield return Wait.Seconds(time);
        action?.Invoke();
    }

    public static IEnumerator WaitForRealTime(float time, Action? action = null)
    {
        if (time > 0) yield return Wait.RealSeconds(time);
        action?.Invoke();
    }

    /// With one frame: when the one in which it was started has been drawn.
    public static IEnumerator WaitForFrame(int frameCount, Action? action = null)
    {
        while (frameCount-- > 0) yield return Wait.EndOfFrame;
        action?.Invoke();
    }

    public static IEnumerator WaitForFunc(Func<bool> waitFunc, Action? action = null)
    {
        while (waitFunc()) yield return Wait.EndOfFrame;
        action?.Invoke();
    }

    /// For a routine or anything else that can be waited for.
    public static IEnumerator WaitForYield(object waitFor, Action? action = null)
    {
        yield return waitFor;
        action?.Invoke();
    }
}

/// Holds up a routine until so many real seconds have passed.
public sealed class VXWait(float time) : IEnumerator
{
    double m_end = Clock.RealTime + time;

    public bool MoveNext() => Clock.RealTime < m_end - 1e-4;
    public object Current => MoveNext();

    /// Ends the wait at once.
    public void Reset() => m_end = 0;
}
