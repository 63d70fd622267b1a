namespace Game;

/// For what is said again and again: nothing comes a second time before all the rest has come. Remembered over a new start.
public static class Turns
{
    /// The name is kept with the number of times.
    public static T Next<T>(string name, params ReadOnlySpan<T> all)
    {
        var before = Math.Max(QVPlayerPrefs.GetValue(name, 0), 0);
        QVPlayerPrefs.SetValue(name, (before + 1) % all.Length);
        return all[before % all.Length];
    }
}
