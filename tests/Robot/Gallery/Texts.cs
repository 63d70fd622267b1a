/*
 * Reads the localisation table as plain text and lays out one bubble for each language, with a
 * short text, a long one and the language's name. The header row and the two text rows are split
 * alike, so one index means the same language in all three.
 */
namespace Robot;

/// <summary>The same words in the game's eleven languages, in bubbles of one size.</summary>
static class Texts
{
    [Scene("gallery/texts")]
    static IEnumerable<SceneObject> Build()
    {
        var rows = Resources.Load<TextAsset>("GameLocalization")!.Text.Split('\n');
        // The comma after the key keeps "txt_go" from matching a longer key, and Trim takes off a
        // carriage return. Splitting is by bare commas, so the chosen rows mustn't have any inside
        // their texts.
        string[] Words(string key) => rows.First(row => row.StartsWith(key + ",", StringComparison.Ordinal)).Trim().Split(',');
        var (languages, short_, long_) = (rows[0].Trim().Split(','), Words("txt_go"), Words("txt_intro_3_mentor"));

        var grid = new SceneObject("Languages").With<Rectangle>(part => part.Fill()).With<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Rule, grid.Count, grid.Align) = (new(310, 230), new(16), GridRule.FixedColumns, 4, new(0.5f)));
        // Column 0 holds the key, so the languages start at 1.
        for (var i = 1; i < languages.Length; i++)
            grid.Add(Parts.Picture("UI/bubble", 310, 230, 16).Add(
                Parts.Words(short_[i], 48, 280, 70, words => (words.Color, words.Outline, words.LeastSize) = (Color.White, Color.Hex("#9B3CC3"), 22)).At(0, 70),
                Parts.Words(long_[i], 24, 270, 120, words => (words.Wraps, words.LeastSize) = (true, 18)).At(0, -20),
                Parts.Words(languages[i]["language_".Length..], 16, 100, 20, words => words.Alpha = 0.5f).At(0, -100)));
        yield return Canvas.Build("UI", 10, new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#FFD9E2")), grid);
    }
}
