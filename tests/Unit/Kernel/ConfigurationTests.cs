/*
 * Checks how settings are found, read and defaulted when files are missing, broken or contradict
 * each other. Ship lays a file among the game's content, after which a test asks GameApplication,
 * ConfigurationService or a module for the outcome. Errors shows whether a bad file was reported,
 * and how often.
 */
using Tests.Engine;

namespace Tests.Kernel;

public sealed class ConfigurationTests : ContentTest
{
    /// <summary>
    /// From the strongest to the weakest, the four files are shipped in the order in which they
    /// count. "a" comes from the first; "b" skips the broken second file and comes from the third;
    /// "c" is only in the last.
    /// </summary>
    [Fact]
    public void The_most_particular_copy_of_a_setting_counts()
    {
        Ship($"{ApplicationInfo.Platform}/LocalFramework/Config/gameConfig.json", """{"a": "here", "deep": {"x": 1}}""");
        Ship("LocalFramework/Config/gameConfig.json", """{"b": "broken",""");
        Ship($"{ApplicationInfo.Platform}/Framework/Config/gameConfig.json", """{"a": "system", "b": "system"}""");
        Ship("Framework/Config/gameConfig.json", """{"b": "all", "c": "all", "deep": {"y": 2}}""");
        var settings = GameApplication.GetConfiguration("");
        Assert.Equal("here system all", $"{settings["a"]} {settings["b"]} {settings["c"]}");
        // A nested value is taken whole from the strongest file and not merged, so "y" from the
        // weakest one is absent.
        Assert.False(settings["deep"]!.ContainsKey("y"));
        Assert.Same(settings, GameApplication.GetConfiguration("gameConfig"));
        Assert.Contains("is broken and left out", Assert.Single(Errors));
    }

    /// <summary>
    /// A missing file gives an element that is null inside, not an exception or an error.
    /// </summary>
    [Fact]
    public void What_is_missing_is_nothing_until_it_comes()
    {
        Assert.True(GameApplication.GetConfiguration("later").IsNull);
        var connection = new ConfigurationService();
        Assert.Equal(("N/A", false), (connection.GetServerUrl(), connection.IsOnDeveloperServer));
        Ship("Framework/Config/later.json", "{}");
        // The second look comes after this reset, so the test does not promise that a new file is
        // noticed without it.
        Resources.Reset();
        Assert.False(GameApplication.GetConfiguration("later").IsNull);
        Assert.Null(GameApplication.LoadFrameworkResource<TextAsset>("nowhere"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Equal addresses mean the developers' server. A file that cannot be read must count as no,
    /// although both addresses are then equally unknown.
    /// </summary>
    [Theory]
    [InlineData("""{"server": "https://a.invalid", "serverDev": "https://a.invalid"}""", true)]
    [InlineData("""{"server": "https://a.invalid", "serverDev": "https://b.invalid"}""", false)]
    [InlineData("""{"server": """, false)]
    public void Developers_tools_never_show_because_a_file_is_broken(string connection, bool developers)
    {
        Ship("Framework/Config/connection.json", connection);
        Assert.Equal(developers, new ConfigurationService().IsOnDeveloperServer);
        // Each part of the game asks; the log tells it once.
        _ = new ConfigurationService();
        // Two services were made from the same file. The range allows none for the readable files
        // and at most one for the broken one.
        Assert.InRange(Errors.Count, 0, 1);
    }

    [Fact]
    public void Nonsense_in_the_settings_of_the_saved_game_costs_nothing()
    {
        // Neither value has a form that fits a simple switch, and the module must still come up
        // without an error.
        Ship("Framework/Config/database.json", """{"forceReset": "often", "debugQueries": {"deep": 1}}""");
        Directory.CreateDirectory(Path.Combine(Files.Content, "DB"));
        // The folder has to exist before the database is created, and the new database is closed
        // again before the module gets to it.
        Schema.Create(Path.Combine(Files.Content, "DB", "game.db")).Dispose();
        var module = new SceneObject("saved game").With<GameDbInitializer>().Enter().Get<GameDbInitializer>()!;
        Assert.NotNull(new ModuleContainer(module, new ServiceResolver(module, 0)).Get<GameDbInitializer>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_the_game_itself_turns_the_frameworks_log_on()
    {
        // Read from JSON, the flag leaves the logger off; only setting it in code turns it on.
        // IsConnectionEnabled is not in the text and keeps its default of true.
        var settings = RecordJson.From<RilkSettingsData>("""{"IsCoreLoggerEnabled": true, "IsDebugEnabled": false}""");
        Assert.Equal((false, true, false), (settings.IsDebugEnabled, settings.IsConnectionEnabled, CoreLogger.Enabled));
        settings.IsCoreLoggerEnabled = true;
        Assert.True(CoreLogger.Enabled);
    }
}
