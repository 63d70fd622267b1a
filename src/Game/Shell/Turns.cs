namespace Game;

/// <summary>For what is said again and again: nothing comes a second time before all the rest has come. Remembered over a new start.</summary>
public static class Turns
{
    /// <summary>The next of these in turn. The game remembers under `name` how far it has come.</summary>
    public static T Next<T>(string name, params ReadOnlySpan<T> all)
    {
        var before = Math.Max(QVPlayerPrefs.GetValue(name, 0), 0);
        QVPlayerPrefs.SetValue(name, (before + 1) % all.Length);
        return all[before % all.Length];
    }
}
