using Packages;
using Studio.Texts;

namespace Tests;

/// <summary>What lies beside the game for grown-ups.</summary>
public sealed class SheetTests
{
    static Kind This => Array.Find(Kind.All, kind => kind.Word == (OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "mac" : "linux"))!;

    /// <summary>A grown-up who follows it stands before her game, and not before an empty folder.</summary>
    [Fact]
    public void It_leads_to_the_folder_where_the_game_keeps_what_it_remembers()
    {
        var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        // Somebody may have told this computer to keep such things elsewhere.
        if (Environment.GetEnvironmentVariable("XDG_DATA_HOME") is { Length: > 0 }) return;
        Assert.Equal(Path.Combine(data, "Starleap"), This.Kept.Replace("%LOCALAPPDATA%", data).Replace("~", home));
    }

    [Fact]
    public void Every_system_and_language_is_told_the_same()
    {
        foreach (var kind in Kind.All)
        {
            var sheet = Packages.Sheet.Text(kind);
            Assert.Equal(GameTexts.Languages.Length, sheet.Split(kind.Kept).Length - 1);
            Assert.Equal(kind.Word == "windows", sheet.Contains('\r'));
            Assert.DoesNotContain("\\n", sheet);
            Assert.DoesNotContain("txt_", sheet);
        }
    }
}
