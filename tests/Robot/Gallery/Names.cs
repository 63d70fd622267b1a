/*
 * Builds a single scene that puts each of fifteen names on its own panel, over a plain ground that
 * fills the canvas.
 */
using Game;

namespace Robot;

/// <summary>Names as children type them, in the scripts that the game's own texts don't use too.</summary>
static class Names
{
    [Scene("gallery/names")]
    static IEnumerable<SceneObject> Build()
    {
        // Three columns of 390 with two gaps of 16 make 1202 across; five rows of 120 with four
        // gaps make 664 down.
        var grid = new SceneObject("Names").With<Rectangle>(part => part.Fill()).With<Grid>(grid =>
            (grid.Cell, grid.Spacing, grid.Rule, grid.Count, grid.Align) = (new(390, 120), new(16), GridRule.FixedColumns, 3, new(0.5f)));
        foreach (var name in (string[])["Zoë ❤", "ליה", "Lia ליה שרה 7", "ليلى", "علاء فاطمة", "محمد", "پریچهر گل", "😀 Ava ⭐", "🦄Mia🌈", "Жасмин", "さくら", "小明", "하늘", "Ngọc", "🤸🏽‍♀️"])
            grid.Add(Kit.Panel(Hue.Pink, 390, 120).Add(Kit.Label(name, Hue.Violet, 56, 360, 90)));
        yield return Canvas.Build("UI", 10, new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#FFD9E2")), grid);
    }
}
