using Task = System.Threading.Tasks.Task;

namespace Quorvel;

/// <summary>What she has made of her girl lies in pictures: painted faces and hair, and those of her films. Pictures that belong
/// together are stored together, and only then it is noted that she wears them. A picture that the disk refuses is written
/// again until it is stored; until then it is found here.</summary>
public static class KeptPictures
{
    const int Pause = 500, LastPause = 5, Patience = 2_000;

    sealed class Change(string name, Dictionary<string, Picture?> pictures, string? note)
    {
        public readonly string Name = name;
        public readonly string? Note = note;
        public readonly Dictionary<string, Picture?> Pictures = pictures;
        public Dictionary<string, byte[]>? Packed;
        public bool IsNoted;
        public long RefusedSince;
        public string Told = "";
    }

    /// <summary>A refused change goes to the end, so that one file held by another program keeps no other waiting.</summary>
    static readonly List<Change> waiting = [];
    static Change? underWay;
    static Task writing = Task.CompletedTask;
    static long nextTry;

    static KeptPictures() => Engine.Stage.Emptied += () =>
    {
        waiting.Clear();
        (underWay, nextTry) = (null, 0);
    };

    /// <summary>Names are plain ones: nothing outside the player's folder can be reached.</summary>
    public static string PathOf(string name) => Path.Combine(Files.Data, Path.GetFileName(name.Replace('\\', '/')) + ".png");

    // ------------------------------------------------------------------ keeping and finding

    /// <summary>The caller must not paint on these pictures any more. Null stands for one that goes. A change takes the place of an
    /// earlier one of that name; without a note she wears none of it.</summary>
    public static void Keep(string name, Dictionary<string, Picture?> pictures, string? note = null)
    {
        var change = new Change(name, pictures.ToDictionary(one => PathOf(one.Key), one => one.Value), note);
        if (waiting.Find(one => one.Name == name) is { } before)
        {
            (change.RefusedSince, change.Told) = (before.RefusedSince, before.Told);
            waiting.Remove(before);
        }
        waiting.Add(change);
    }

    public static void Keep(string name, Picture? picture, string? note = null) => Keep(name, new Dictionary<string, Picture?> { [name] = picture }, note);

    /// <summary>The note that was kept with these pictures; null when she wears none of them.</summary>
    public static string? NoteOf(string name) =>
        waiting.Find(one => one.Name == name) is { } change ? change.Note : Preferences.Has(name) ? Preferences.GetText(name) : null;

    /// <summary>Whether the disk doesn't have the last word on a file yet. The picture is a copy, or null when it goes.</summary>
    public static bool IsWaiting(string path, out Picture? picture)
    {
        var found = OnItsWay(path, out var kept);
        picture = kept?.Copy();
        return found;
    }

    static bool OnItsWay(string path, out Picture? picture)
    {
        picture = null;
        return waiting.FindLast(one => one.Pictures.ContainsKey(path))?.Pictures.TryGetValue(path, out picture) ?? false;
    }

    /// <summary>True for a picture on the disk, or on its way there.</summary>
    public static bool Has(string name) => OnItsWay(PathOf(name), out var picture) ? picture != null : File.Exists(PathOf(name));

    // ------------------------------------------------------------------ to the disk

    /// <summary>Whether the disk has to take something yet.</summary>
    public static bool AreWaiting => waiting.Count > 0;

    /// <summary>Since when it has refused one of them, in milliseconds of the computer's clock; 0 while all is well.</summary>
    public static long RefusedSince => waiting.Where(one => one.RefusedSince > 0).Select(one => one.RefusedSince).DefaultIfEmpty().Min();

    /// <summary>Called after each frame. Never waits for a picture to be written.</summary>
    public static void Store() => Store(Pause);

    static void Store(int pause)
    {
        if (!writing.IsCompleted) return;
        if (underWay != null) Finish(underWay, pause);
        if (underWay == null && AreWaiting && Environment.TickCount64 >= nextTry) Begin(waiting[0]);
    }

    static void Begin(Change change)
    {
        underWay = change;
        writing = Task.Run(() => Write(change));
    }

    static void Write(Change change)
    {
        change.Packed ??= change.Pictures.Where(one => one.Value != null).ToDictionary(one => one.Key, one => one.Value!.ToPng());
        Files.Write(change.Packed);
        foreach (var (path, picture) in change.Pictures)
            if (picture == null && File.Exists(path)) File.Delete(path);
    }

    static void Finish(Change change, int pause)
    {
        if (!writing.IsFaulted && !change.IsNoted)
        {
            change.IsNoted = true;
            writing = Note(change);
            if (!writing.IsCompleted) return;
        }
        underWay = null;
        if (writing.Exception?.InnerException is not { } fault)
        {
            waiting.Remove(change);
            return;
        }
        change.IsNoted = false;
        nextTry = Environment.TickCount64 + pause;
        if (change.RefusedSince == 0) change.RefusedSince = Environment.TickCount64;
        // Unless there is a newer one.
        if (waiting.Remove(change)) waiting.Add(change);
        if (fault.Message != change.Told) Log.Error($"{change.Name} can't be written and is tried again: {change.Told = fault.Message}");
    }

    /// <summary>Only when the disk has the note as well is nothing of the change left to do.</summary>
    static Task Note(Change change)
    {
        if (change.Note != null) Preferences.Set(change.Name, change.Note);
        else if (Preferences.Has(change.Name)) Preferences.Delete(change.Name);
        else return Task.CompletedTask;
        try { return Preferences.Store(); }
        catch (PreferencesException fault) { return Task.FromException(fault); }
    }

    /// <summary>Comes back when everything is on the disk; false when it goes on refusing.</summary>
    public static bool StoreAll()
    {
        var end = Environment.TickCount64 + Patience;
        while (AreWaiting && (RefusedSince == 0 || Environment.TickCount64 < end))
        {
            Store(LastPause);
            System.Threading.Thread.Sleep(LastPause);
        }
        return !AreWaiting;
    }
}
