using Studio.Texts;
using Output = global::Studio.Output;

namespace Tests.Studio;

/// What lies in content/ is what the studio makes today. Only tables are made anew here, for pictures and sounds take minutes.
public sealed class ContentTests
{
    [Theory]
    [InlineData("wardrobe/configuration")]
    [InlineData("days/gifts")]
    [InlineData("days/summer")]
    [InlineData("town/layout")]
    [InlineData("db/game")]
    public void A_table_is_as_the_studio_makes_it(string name)
    {
        var output = new Output("", trial: true);
        global::Studio.Program.Jobs().Single(job => job.Name == name).Make(output);
        var old = output.Made.Where(file => file.Value.New).Select(file => $"content/{file.Key}").Order().ToList();
        Assert.True(old.Count == 0, $"'studio/make {name}' was forgotten: it changes {string.Join(", ", old)}");
    }

    /// The countries' names come last; the network isn't asked for them.
    [Fact]
    public void The_texts_are_as_the_studio_makes_them()
    {
        var (ours, table) = (GameTexts.Table(GameTexts.ReadOurs()), File.ReadAllText(Path.Combine(Output.Content, "GameLocalization.csv")));
        Assert.True(table.StartsWith(ours + "txt_country_", StringComparison.Ordinal), "'studio/make texts' was forgotten: it changes content/GameLocalization.csv");
    }
}
