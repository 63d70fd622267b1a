/*
 * Checks that painted pictures and their notes survive a disk that refuses to store them. Keep()
 * makes a picture visible to the game at once, and the storing follows, tried again until it
 * succeeds. The tests block it with a directory at the path of a ".new" file or by asking for
 * impossible free space, then remove the obstacle. Seen() asks what the game would load, Stored()
 * what the disk holds, and Kill() drops whatever was kept in memory.
 */
using Game;
using Robot;
using Tests.Engine;

namespace Tests.Data;

/// <summary>A disk that refuses for a moment takes nothing of what she has painted.</summary>
public sealed class KeptPicturesTests : StageTest
{
    const string Face = "face", Hair = "hair", Red = "red", Blue = "blue";

    static Dictionary<string, Picture?> Sheets(uint color) => new() { [Face + "_01"] = Painted(color), [Face + "_02"] = Painted(color) };

    static string Place(string name) => KeptPictures.PathOf(name);
    static uint? Seen(string name) => VXShot.Load(Place(name))?.Pixels[0];
    /// <summary>
    /// Reads the file itself, past the pictures still waiting in memory, and gives null when there
    /// is none.
    /// </summary>
    static uint? Stored(string name) => File.Exists(Place(name)) ? Picture.FromFile(File.ReadAllBytes(Place(name))).Pixels[0] : null;

    /// <summary>As if the game had been killed: only what is on the disk is left.</summary>
    static void Kill() => Stage.Reset();

    static void WaitFor(Func<bool> sign) => Patience.Until(sign, () => "a sign from the disk", KeptPictures.Store);

    [Fact]
    public void What_belongs_together_is_stored_together()
    {
        KeptPictures.Keep(Face, Sheets(1), Red);
        Assert.True(KeptPictures.StoreAll());

        // The second sheet has nowhere to go. Another picture doesn't wait for it.
        Directory.CreateDirectory(Place(Face + "_02") + ".new");
        KeptPictures.Keep(Face, Sheets(2), Blue);
        KeptPictures.Keep(Hair, Painted(3), Red);
        WaitFor(() => KeptPictures.RefusedSince > 0 && Stored(Hair) == 3);
        // The game already shows the new face and note, while the disk still holds the old set
        // whole. Even the first sheet, which has nothing in its way, stays at 1, because a new
        // sheet beside an old one would make a face that was never painted.
        Assert.Equal((2u, Blue), (Seen(Face + "_01"), KeptPictures.NoteOf(Face)));
        Assert.Equal((1u, 1u, Red), (Stored(Face + "_01"), Stored(Face + "_02"), Preferences.GetText(Face)));

        Directory.Delete(Place(Face + "_02") + ".new");
        WaitFor(() => KeptPictures.RefusedSince == 0);
        Kill();
        Assert.Equal((2u, 2u, Blue), (Seen(Face + "_01"), Seen(Face + "_02"), KeptPictures.NoteOf(Face)));
        // The storing was refused and then succeeded, and the log got a single error for it.
        Assert.Single(Errors);
    }

    [Fact]
    public void Pictures_wait_until_there_is_room_for_more_than_the_saved_game()
    {
        Files.KeptFree = long.MaxValue / 2;
        // KeptFree is static and would outlast this test. The finally block resets it even when an
        // assertion fails, and the picture can't be stored until it is reset.
        try
        {
            KeptPictures.Keep(Hair, Painted(3), Red);
            WaitFor(() => KeptPictures.RefusedSince > 0);
            Assert.Equal((true, 3u, null), (Files.DiskFull, Seen(Hair), Stored(Hair)));
            // What she is told and what she wears lies in small files: they go on.
            Preferences.Set("step", 1);
            Preferences.Save();
        }
        finally { Files.KeptFree = 0; }
        WaitFor(() => KeptPictures.RefusedSince == 0);
        Assert.Equal(3u, Stored(Hair));
    }

    /// <summary>Some names come from outside.</summary>
    [Fact]
    public void A_pictures_name_leads_nowhere_else()
    {
        // Three ways out of a folder: upwards with a slash, upwards with a backslash, and an
        // absolute path, which Path.Combine would take in place of the folder before it.
        foreach (var name in (string[])["../outside", @"..\outside", Path.Combine(Folder, "outside")])
        {
            KeptPictures.Keep(name, Painted(1));
            Assert.True(KeptPictures.StoreAll());
            Assert.True(Directory.GetFiles(Folder) is [], $"A picture called {name} lies outside of the player's folder.");
            // The name isn't refused: the picture is still found under it.
            Assert.Equal(1u, Seen(name));
        }
    }

    /// <summary>Without the note she would come with a clean face.</summary>
    [Fact]
    public void A_picture_isnt_kept_before_its_note_is()
    {
        var notes = Path.Combine(Files.Data, "preferences.json.new");
        Directory.CreateDirectory(notes);
        KeptPictures.Keep(Face, Sheets(1), Red);
        WaitFor(() => KeptPictures.RefusedSince > 0);
        // The sheet has reached the disk, but it still counts as waiting because its note hasn't.
        Assert.Equal((true, 1u), (KeptPictures.AreWaiting, Stored(Face + "_01")));
        Directory.Delete(notes);
        Assert.True(KeptPictures.StoreAll());
        Kill();
        Assert.Equal((1u, Red), (Seen(Face + "_01"), KeptPictures.NoteOf(Face)));
    }

    /// <summary>
    /// Three calls follow each other while the first sheet is blocked. The last one gives null for
    /// both sheets and no note, which means removal, so neither colour 1 nor colour 2 may turn up
    /// once the disk gives way.
    /// </summary>
    [Fact]
    public void The_last_word_counts()
    {
        Directory.CreateDirectory(Place(Face + "_01") + ".new");
        KeptPictures.Keep(Face, Sheets(1), Red);
        WaitFor(() => KeptPictures.RefusedSince > 0);
        KeptPictures.Keep(Face, Sheets(2), Blue);
        // The colour 0 doesn't matter here; the dictionary is made for its two names, and the
        // values become null.
        KeptPictures.Keep(Face, Sheets(0).ToDictionary(sheet => sheet.Key, _ => (Picture?)null));
        Assert.Equal((null, null), (Seen(Face + "_01"), KeptPictures.NoteOf(Face)));
        Directory.Delete(Place(Face + "_01") + ".new");
        Assert.True(KeptPictures.StoreAll());
        Kill();
        Assert.Equal((null, null, null), (Seen(Face + "_01"), Seen(Face + "_02"), KeptPictures.NoteOf(Face)));
    }
}
