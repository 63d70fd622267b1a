/*
 * Builds the strip of numbered move buttons, with a play button beside it, for five templates that
 * differ only in the counts they pass to Build.
 */
namespace Game;

/// <summary>The film on which she puts her routine together: a frame for each move. From her second show on there is one more than she
/// needs.</summary>
static class MoveStrip
{
    const float Each = 136, Edge = 20, High = 164, Holes = 66;

    [Template("Update/DanceSelect_3")]   static SceneObject FirstShow() => Build(3, bonus: 0);
    [Template("Update/DanceSelect_1_1")] static SceneObject One() => Build(1, bonus: 1);
    [Template("Update/DanceSelect_2_1")] static SceneObject Two() => Build(2, bonus: 1);
    [Template("Update/DanceSelect_3_1")] static SceneObject Three() => Build(3, bonus: 1);
    [Template("Update/DanceSelect_4_1")] static SceneObject Four() => Build(4, bonus: 1);

    static SceneObject Build(int count, int bonus)
    {
        var all = count + bonus;
        var width = all * Each + 2 * Edge;
        var film = Kit.Picture("UI/rounded", width, High, more: image => image.Color = Color.Hex("#3A1D5E")).Add(Row(width, Holes), Row(width, -Holes));
        film.Name = "DanceSelect";
        // Centres the frames and numbers them from 1, bonus place last: 3 + 1 frames stand at
        // -204, -68, 68 and 204 on a film 584 wide.
        for (var i = 0; i < all; i++) film.Add(GameDanceSelectSkillItemButton.Build(i + 1, bonusPlace: i >= count).At((i - (all - 1) / 2f) * Each, 0));
        return film.Add(Kit.RoundButton<GameDanceShowSkillButton>("sky", "ShowCurSkill").Add(Kit.Icon("UI/sign_play", 36).At(2, 5)).At(width / 2 + 56, 0));
    }

    /// <summary>
    /// The sign of y moves each row 8 further outwards, so 66 becomes 74 and -66 becomes -74,
    /// within the film's half height of 82.
    /// </summary>
    static SceneObject Row(float width, float y) => Kit.Picture("UI/film_hole", width - 2 * Edge, 12, more: image => image.Fill = ImageFill.Tiled).At(0, y + MathF.Sign(y) * 8);
}
