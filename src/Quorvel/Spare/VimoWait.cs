namespace Quorvel;

/// <summary>Routines that wait for one thing and then do another.</summary>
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

    /// <summary>With one frame: when the one in which it was started has been drawn.</summary>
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

    /// <summary>For a routine or anything else that can be waited for.</summary>
    public static IEnumerator WaitForYield(object waitFor, Action? action = null)
    {
        yield return waitFor;
        action?.Invoke();
    }
}

/// <summary>Holds up a routine until so many real seconds have passed.</summary>
public sealed class VXWait(float time) : IEnumerator
{
    double m_end = Clock.RealTime + time;

    public bool MoveNext() => Clock.RealTime < m_end - 1e-4;
    public object Current => MoveNext();

    /// <summary>Ends the wait at once.</summary>
    public void Reset() => m_end = 0;
}
