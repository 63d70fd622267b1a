namespace Quorvel;

/// <summary>What one unit of the publisher shows. The caller's callback runs exactly once: when it is closed, at once when it is
/// refused, and after a while when no word comes. A loud unit gives the game its music back then.</summary>
sealed class Showing(PublisherUnit unit, QVPSoundMgr.Caller? loud = null)
{
    Action<bool>? goOn;
    Routine? watch;

    public bool IsReady(string location = "") =>
        QVPCore.Kit is { } kit && QVPCore.Included.Has(unit) && Ask(() => kit.IsReady(unit, location));

    /// <summary>Next is told whether she watched it to the end.</summary>
    public bool Show(string location, Action<bool> next)
    {
        var before = goOn;
        goOn = next;
        if (QVPCore.Kit is { } kit && QVPCore.Included.Has(unit) && Ask(() => kit.Show(unit, location)))
        {
            // The one before it will never hear of its end.
            before?.Invoke(false);
            if (goOn == next) Watch(kit.LongestShow);
            return true;
        }
        goOn = before;
        next(false);
        return false;
    }

    /// <summary>Asks the publisher's program. It may fail in every way, which counts as a no.</summary>
    bool Ask(Func<bool> question)
    {
        try { return question(); }
        catch (Exception fault)
        {
            Log.Fault(unit.ToString(), fault);
            return false;
        }
    }

    void Watch(float seconds)
    {
        watch?.Stop();
        watch = QVPluginsGameObject.Instance.StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return Engine.Wait.RealSeconds(seconds);
            Log.Warning($"{unit} didn't say within {seconds} seconds that it is closed.");
            watch = null;
            // It isn't her fault that no word comes, so it counts as watched.
            Closed(watched: true);
        }
    }

    public void Closed(bool watched)
    {
        watch?.Stop();
        watch = null;
        if (loud is { } caller) QVPSoundMgr.PauseGameMusic(false, caller);
        var next = goOn;
        goOn = null;
        next?.Invoke(watched);
    }

    public void Forget() => (goOn, watch) = (null, null);
}
