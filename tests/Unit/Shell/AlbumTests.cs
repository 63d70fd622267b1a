/*
 * Checks how the game hands its own pictures over to the album folder, and how it asks for a
 * device permission. Save sends a file through SaveImageSignal and lets a few steps pass for the
 * answer, while Picture writes the file to be handed over. The permission test puts a device that
 * refuses in place of the bound one before the plugin manager is built, and counts how often that
 * device is asked.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>Pictures that become the player's own.</summary>
public sealed class AlbumTests : GameTest
{
    static bool? Save(string file)
    {
        // Stays null when no answer comes within the five steps, and then neither Assert.True nor
        // Assert.False passes.
        bool? saved = null;
        Get<SaveImageSignal>().Dispatch(file, answer => saved = answer);
        Steps(5);
        return saved;
    }

    static string Picture(string name, string what)
    {
        var file = Path.Combine(Files.Data, name);
        File.WriteAllText(file, what);
        return file;
    }

    [Fact]
    public void Nothing_in_her_album_is_written_over_and_nothing_is_lost()
    {
        for (var i = 1; i <= 3; i++)
        {
            var file = Picture("medal.png", $"picture {i}");
            Assert.True(Save(file));
            Assert.False(File.Exists(file));
        }
        // The same source name is used three times, so the texts show which copy got which number:
        // the second becomes "Starleap 2".
        Assert.Equal(["picture 1", "picture 2", "picture 3"], ((string[])["Starleap", "Starleap 2", "Starleap 3"]).Select(name => File.ReadAllText(Path.Combine(Files.Pictures, name + ".png"))));

        // The game only gives away what is its own, and keeps what the album can't take.
        var outside = Path.Combine(Folder, "letter.png");
        File.WriteAllText(outside, "private");
        Assert.False(Save(outside));
        Assert.True(File.Exists(outside));
        // The album's path is now that of a plain file, so no picture can be put into it.
        Files.Pictures = Picture("no folder", "");
        var kept = Picture("medal.png", "picture 4");
        Assert.False(Save(kept));
        Assert.Equal("picture 4", File.ReadAllText(kept));
        Assert.Single(Errors);
    }

    sealed class Strict : IDeviceAuthorization
    {
        public int Asked;
        public bool CheckSelfPermission(string permission) => false;
        public bool ShouldShowRequestPermissionRationale(string permission) => false;
        public void OpenAppSettings() { }

        public void RequestPermission(string permission, Action<bool> answer)
        {
            Asked++;
            answer(false);
        }
    }

    /// <summary>Refused once, the way leads through a question.</summary>
    [Fact]
    public void A_refusal_is_remembered()
    {
        var device = new Strict();
        VimoRoot.Unbind<IDeviceAuthorization>();
        VimoRoot.BindValue<IDeviceAuthorization>(device);
        var plugins = new SceneObject("Plugins").With<VimoPluginManager>().Enter().Get<VimoPluginManager>()!;
        bool? granted = null;
        void Ask() => plugins.StartRoutine(plugins.RequestPermission(VimoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE, "please", answer => granted = answer));

        Ask();
        Steps(3);
        Assert.Equal((false, 1, 2), (granted, device.Asked, Preferences.GetInt(VimoPluginManager.PermissionRequestFlag)));

        // The other button: not now.
        granted = null;
        Ask();
        // This time a question waits for her, so there is no answer until the back key says no,
        // and the device's count stays at 1.
        Steps(20);
        Assert.Null(granted);
        PressBack();
        Assert.Equal((false, 1), (granted, device.Asked));
    }
}
