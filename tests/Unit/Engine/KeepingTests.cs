/*
 * Checks that log lines, files and preferences survive a disk that is full, slow, damaged or in
 * use by others. A test puts an obstacle in the way, such as a folder where a file has to go or a
 * WeakDisk that fails or waits, and then looks at what is left on the disk and in Errors.
 * Preferences.Reset plays the restart: what is read after it has to come from the disk, so it
 * follows a Save wherever a value is expected back.
 */
namespace Tests.Engine;

/// <summary>What the game writes for itself, on a disk that is full or has been tampered with.</summary>
public sealed class KeepingTests : StageTest
{
    sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? text) => throw new IOException("No space left on device");
    }

    [Fact]
    public void A_line_that_cant_be_printed_is_heard_all_the_same()
    {
        // The console belongs to the whole process, so it is put back in the finally, even when
        // logging throws.
        var before = (Console.Out, Console.Error);
        Console.SetOut(new FullDisk());
        Console.SetError(new FullDisk());
        try
        {
            Log.Warning("a warning");
            Log.Error("an error");
        }
        finally
        {
            Console.SetOut(before.Out);
            Console.SetError(before.Error);
        }
        // The error is recorded although printing it failed, and the warning before it neither
        // stopped the log nor counts as an error.
        Assert.Equal(["an error"], Errors);
    }

    [Fact]
    public void Of_files_that_belong_together_all_are_replaced_or_none()
    {
        var (one, refused) = (Path.Combine(Folder, "one"), Path.Combine(Folder, "refused"));
        Files.Write(one, "old");
        // A folder of that name can't be replaced by a file, so the second of the two writes is
        // bound to fail.
        Directory.CreateDirectory(refused);
        Assert.ThrowsAny<Exception>(() => Files.Write([new(one, [1]), new(refused, [1])]));
        Assert.Equal("old", File.ReadAllText(one));
        // No half-written helper file may stay behind. GetFiles leaves out folders, so "refused"
        // isn't in the list.
        Assert.Equal([one], Directory.GetFiles(Folder));
    }

    [Fact]
    public void A_full_disk_is_told_from_a_folder_that_refuses()
    {
        // Only Linux keeps one at hand.
        if (!File.Exists("/dev/full")) return;
        var (full, refused) = (Path.Combine(Folder, "full"), Path.Combine(Folder, "refused"));
        // New text goes first into a file with ".new" at its end, so the obstacles are put there.
        // The link leads to a device that answers writes with "no space left"; the folder can't be
        // opened as a file.
        File.CreateSymbolicLink(full + ".new", "/dev/full");
        Directory.CreateDirectory(refused + ".new");
        foreach (var file in new[] { full, refused })
        {
            Assert.ThrowsAny<Exception>(() => Files.Write(file, "new"));
            // The full disk comes first, so DiskFull has to be taken back by the second failure,
            // which has another cause.
            Assert.Equal(file == full, Files.DiskFull);
        }
    }

    [Theory]
    [InlineData("whole",         3, 0)]
    [InlineData("gone",          2, 0)]
    [InlineData("cut off",       2, 1)]
    [InlineData("both cut off",  0, 1)]
    [InlineData("a bad spot",    2, 1)]
    public void Yesterdays_preferences_stand_in_for_broken_ones(string today, int expected, int errors)
    {
        var place = Path.Combine(Files.Data, "preferences.json");
        // Three starts write 1, 2 and 3. The copy is dated back a day after the second, so the
        // third begins a new day, and the copy is expected to hold the 2 from before it.
        for (var start = 1; start <= 3; start++)
        {
            Preferences.Reset();
            Preferences.GetInt("number");
            Preferences.Set("number", start);
            Preferences.Save();
            if (start == 2) File.SetLastWriteTime(Files.Yesterdays(place), DateTime.Now.AddDays(-1));
        }
        if (today == "gone") File.Delete(place);
        if (today.EndsWith("cut off")) File.WriteAllText(place, "{\"number");
        if (today == "both cut off") File.WriteAllText(Files.Yesterdays(place), "{");
        using var disk = new WeakDisk();
        if (today == "a bad spot") disk.Bad[place] = _ => true;
        Preferences.Reset();
        // A missing file is no error, an unreadable one is. With both copies broken the number
        // falls back to 0, still with one error.
        Assert.Equal((expected, errors), (Preferences.GetInt("number"), Errors.Count));
        // Whatever was broken, the next save has to work and be readable again.
        Preferences.Set("number", 4);
        Preferences.Save();
        Preferences.Reset();
        Assert.Equal(4, Preferences.GetInt("number"));
    }

    /// <summary>There is no second copy yet, but the saved game can be read: so it isn't the disk that is away.</summary>
    [Fact]
    public void A_bad_spot_on_the_first_day_costs_only_what_lay_there()
    {
        var place = Path.Combine(Files.Data, "preferences.json");
        Preferences.Set("number", 1);
        Preferences.Save();
        Files.Write(Files.SavedGame, "hers");
        using var disk = new WeakDisk();
        disk.Bad[place] = _ => true;
        Preferences.Reset();
        Preferences.Set("number", 2);
        Preferences.Save();
        Preferences.Reset();
        // The new value has been kept, and the bad spot was reported once although the preferences
        // were loaded twice.
        Assert.Equal((2, 1), (Preferences.GetInt("number"), Errors.Count));
    }

    [Fact]
    public void What_is_deleted_stays_so_after_a_restart()
    {
        Preferences.Set("her make-up", 1);
        Preferences.Save();
        // The key is already on the disk, so its removal has to be written as well and must not be
        // undone by what the disk still says.
        Preferences.Delete("her make-up");
        Preferences.Save();
        Preferences.Reset();
        Assert.False(Preferences.Has("her make-up"), "What she has wiped off is back.");
    }

    /// <summary>What is set while the file is on its way comes with the next one, and so does what the disk has refused.</summary>
    [Fact]
    public void A_slow_disk_holds_up_nobody_and_gets_everything()
    {
        var place = Path.Combine(Files.Data, "preferences.json");
        using var disk = new WeakDisk();
        // Holds back the writing until Ready is set, so the test can look in while the first file
        // is on its way.
        disk.Ready.Reset();
        Preferences.Set("first", 1);
        var first = Preferences.Store();
        Preferences.Set("second", 2);
        Assert.False(first.IsCompleted || File.Exists(place));
        disk.Ready.Set();
        // Has to bring "second" too, which was set after the first file had been put together.
        Preferences.Save();

        Directory.CreateDirectory(place + ".new");
        Preferences.Set("third", 3);
        // The failed save must not count "third" as written, or the next one would leave it out.
        Assert.Throws<PreferencesException>(Preferences.Save);
        Directory.Delete(place + ".new");
        Preferences.Save();
        Preferences.Reset();
        Assert.Equal((1, 2, 3), (Preferences.GetInt("first"), Preferences.GetInt("second"), Preferences.GetInt("third")));
    }

    [Fact]
    public void What_is_set_while_another_program_holds_the_preferences_joins_what_they_say()
    {
        Preferences.Set("kept", 1);
        Preferences.Set("changed", 1);
        Preferences.Save();
        Preferences.Reset();
        // FileShare.None keeps others from opening the file, so the preferences can be neither
        // read nor safely joined while it is held.
        using (new FileStream(Path.Combine(Files.Data, "preferences.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // The 0 means only that nothing could be read; the 1 is still on the disk.
            Assert.Equal(0, Preferences.GetInt("kept"));
            Preferences.Set("changed", 2);
            // Has to fail rather than write what is in memory, because that lacks "kept".
            Assert.Throws<PreferencesException>(Preferences.Save);
        }
        Preferences.Save();
        Preferences.Reset();
        // "kept" comes from the disk and "changed" from memory, where the newer value wins over
        // the 1 in the file.
        Assert.Equal((1, 2), (Preferences.GetInt("kept"), Preferences.GetInt("changed")));
    }
}
