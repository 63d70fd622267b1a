/*
 * Puts a player's line on a board. `BoardLine` keeps the data and names the template its view is
 * built from; `Fill` then hands everything to the `BoardView` on that object, which writes it into
 * its texts and pictures.
 */
using System.Globalization;

namespace Game;

/// <summary>A player on a board: her place, if she has one, her face, her name and her number. The player's own line is golden.</summary>
public sealed class BoardLine(string playerId, string name, int score, int place, bool isHer, string image = "") : ListLine(BoardView.Path, High)
{
    public const float High = 92;

    public bool IsHer => isHer;

    protected internal override void Fill(SceneObject view) => view.Get<BoardView>()!.Show(playerId, name, score, place, isHer, image);
}

public sealed class BoardView : Component
{
    public const string Path = "Friends/BoardLine";
    const float Width = 640;

    PlayerFace face = null!;
    Text called = null!, score = null!, number = null!;
    Image medal = null!;

    [Template(Path)]
    static SceneObject Template() => Kit.Picture("bg_setect_line_normal", Width, 78, 16).With<BoardView>(view => view.Object.Add(
        Kit.Picture("ico_top1").At(-272, 2).Is(out view.medal),
        Kit.Words("", 38, 76, 50).At(-272, 0).Is(out view.number),
        PlayerFace.Build(74).At(-188, 3).Is(out view.face),
        Kit.Words("", 33, 256, 48, words => words.Align = new(0, 0.5f)).At(-4, 0).Is(out view.called),
        Kit.Words("", 33, 110, 48, words => words.Align = new(1, 0.5f)).At(194, 0).Is(out view.score),
        Kit.Icon("UI/star", 44).At(280, 2)));

    /// <summary>
    /// Medal, number and background are set in either case, so a view that is filled again keeps
    /// none of them from its former line.
    /// </summary>
    public void Show(string playerId, string name, int points, int place, bool isHer, string image)
    {
        face.Show(playerId, image);
        called.Content = PlayerNames.Plain(name);
        score.Content = Kit.Amount(points);
        // Place 2 shows `ico_top2` and no number, place 12 the number and no medal, and 0 or less
        // neither.
        medal.Object.Active = place is >= 1 and <= 3;
        if (medal.Object.Active) medal.Sprite = Resources.Load<Sprite>($"ico_top{place}");
        number.Content = place > 3 ? place.ToString(CultureInfo.InvariantCulture) : "";
        // The background is the Image on the view's own object, where the template's outermost
        // `Kit.Picture` put it.
        Get<Image>()!.Sprite = Resources.Load<Sprite>(isHer ? "bg_setect_line_focus" : "bg_setect_line_normal");
    }
}
