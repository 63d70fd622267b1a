/*
 * Checks the player's record: its first values, what its setters refuse or correct, and what a
 * Restart makes of it. Record fetches the model anew at each use, so the values read after a
 * Restart don't come from a reference taken before it.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class PlayerRecordTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();

    [Fact]
    public void It_is_kept_with_everything_in_it()
    {
        Assert.Equal(("USA", 311, 9, 120, 120, 120), (Record.CountryName, Record.CountryScore, Record.CountryLastIndex, Record.CharacterCurIndex, Record.CharacterGymnastLastIndex, Record.CharacterPopularLastIndex));
        Assert.Equal((0, "", false), (Record.GetInt("stars"), Record.GetString("stars"), Record.HasKey("stars")));
        Record.SetData("stars", 5);
        // The number and the flag share a key without overwriting each other: both are read back
        // after the restart.
        Record.SetData("stars", true);
        (Record.CountryLastIndex, Record.PlayerLevelScore) = (0, 8.2f);
        // The level score only rises. Neither the lower 7.9 nor NaN may replace 8.2.
        Record.PlayerLevelScore = 7.9f;
        Record.PlayerLevelScore = float.NaN;
        Restart();
        // CountryLastIndex was set to 0 and reads back as 1.
        Assert.Equal((5, true, 1, 8.2f), (Record.GetInt("stars"), Record.GetBool("stars"), Record.CountryLastIndex, Record.PlayerLevelScore));
        Assert.Equal(78, Record.CharacterCurIndex);
    }

    [Fact]
    public void A_scene_is_new_until_she_has_been_there()
    {
        Record.SetFirstEnteredScene(VimoSceneID.Map, false);
        Record.SetFirstEnteredScene(VimoSceneID.Map, false);
        Record.SetFirstEnteredScene(VimoSceneID.Gym, false);
        // Each name is stored with a semicolon in front, and the second visit to Map adds nothing.
        // Making Map new again takes out only its own part and leaves ";Gym".
        Assert.Equal(";Map;Gym", Record.EnteredScenesString);
        Record.SetFirstEnteredScene(VimoSceneID.Map, true);
        Assert.Equal((true, false, ";Gym"), (Record.firstEnterScene(VimoSceneID.Map), Record.firstEnterScene(VimoSceneID.Gym), Record.EnteredScenesString));
    }

    [Theory]
    [InlineData("0.1.0", 3, false, false)]
    [InlineData("0.2.0", 3, true, false)]
    [InlineData("0.2.0", 0, true, true)]
    [InlineData("0.3.0", 3, true, true)]
    public void Who_comes_from_an_older_version_is_shown_what_is_new(string version, int shows, bool second, bool third)
    {
        (Record.ShowCompleteTimes, Record.Update2NewPlayer, Record.Update3NewPlayer, Record.AppVersion) = (shows, true, true, version);
        Restart();
        // Coming from 0.1.0 clears both flags and from 0.2.0 only the third, which stays if no
        // show was completed. From 0.3.0 nothing is cleared. The version ends at 0.3.0 in each
        // case.
        Assert.Equal(("0.3.0", second, third), (Record.AppVersion, Record.Update2NewPlayer, Record.Update3NewPlayer));
    }

    [Theory]
    [InlineData("0.1.0", true)]
    [InlineData("0.3.0", false)]
    public void She_is_new_until_a_later_version_has_been_started(string version, bool isNew)
    {
        Record.AppVersion = version;
        Assert.Equal(isNew, Record.AppIsNewInstalled);
        Record.AppVersion = "0.1.0";
        // Going back to 0.1.0 after 0.3.0 must not make her new again.
        Assert.Equal(isNew, Record.AppIsNewInstalled);
    }
}
