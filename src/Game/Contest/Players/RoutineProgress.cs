namespace Game;

/// <summary>The film of her show: a part for each move with her photograph, which fills while she shows it; a white line is now. What she adds
/// stays on it where it was added.</summary>
public sealed class RoutineProgress : Component
{
    const float Width = 700, High = 62, Gap = 8, Edge = 10, Line = 5, Face = 72;

    SceneObject[] parts = [];
    SceneObject now = null!;

    [Template("Update/progress_3")]   static SceneObject FirstShow() => Build(3);
    [Template("Update/progress_1_1")] static SceneObject One() => Build(2);
    [Template("Update/progress_2_1")] static SceneObject Two() => Build(3);
    [Template("Update/progress_3_1")] static SceneObject Three() => Build(4);
    [Template("Update/progress_4_1")] static SceneObject Four() => Build(5);

    static SceneObject Build(int count) => Kit.Picture("UI/rounded", Width, High, more: image => image.Color = Color.Hex("#3A1D5E")).With<RoutineProgress>(film =>
    {
        var each = (Width - 2 * Edge - (count - 1) * Gap) / count;
        film.parts = [.. Enumerable.Range(0, count).Select(i => Part(each).At((i - (count - 1) / 2f) * (each + Gap), 0))];
        film.Object.Add(film.parts).Add(Kit.Picture("UI/rounded", Line, High + 10).Is(out film.now));
    });

    static SceneObject Part(float wide)
    {
        var fill = Kit.Picture("UI/rounded", wide, High - 2 * Edge);
        var track = Kit.Picture("UI/rounded", wide, High - 2 * Edge, more: image => image.Color = Color.Hex("#6B46A6")).Add(fill).With<ProgressBar>(bar => bar.Bar = fill);
        var grey = Kit.Picture("UI/rounded", wide, High - 2 * Edge, more: image => image.Color = Color.Hex("#4B3770"));
        grey.Name = "grey";
        var face = new SceneObject("Face").With<Image>(image =>
        {
            image.Rectangle.Size = new(Face);
            image.KeepsAspect = true;
            image.Touchable = false;
            image.Alpha = 0;
        });
        return new SceneObject("Part", track, grey, face.At(36 - wide / 2, 4));
    }

    static ProgressBar Bar(SceneObject part) => part.Children[0].Get<ProgressBar>()!;

    /// <summary>Gives each part the photograph and the colour of its move. Parts without a move stay grey.</summary>
    public void Begin(IReadOnlyList<GameSkillsData> moves, ContestData contest)
    {
        for (var i = 0; i < Math.Min(moves.Count, parts.Length); i++)
        {
            parts[i].Find("grey")!.Active = false;
            Bar(parts[i]).Value = 0;
            Bar(parts[i]).Bar.Get<Image>()!.Color = Color.Lerp(MoveCard.ColorOf(moves[i].m_LockLevel), Color.White, 0.25f);
            var face = parts[i].Find("Face")!.Get<Image>()!;
            face.Sprite = contest.MovePictures.GetValueOrDefault(moves[i]) ?? Resources.Load<Sprite>(moves[i].m_IconPath);
            face.Alpha = 1;
        }
        Set(0, 0);
    }

    public void Set(int part, float fill)
    {
        if (part < 0 || part >= parts.Length) return;
        var bar = Bar(parts[part]);
        bar.Value = fill;
        now.SetLocal_X(parts[part].LocalPosition.X + bar.Object.Rectangle!.Width * (fill - 0.5f));
    }

    /// <summary>She has added an effect: the picture of its button flies to this moment of the film and stays there.</summary>
    public void Remember(SceneObject button)
    {
        const float size = 36, seconds = 0.45f;
        var sign = new SceneObject("Added").With<Image>(image =>
        {
            image.Sprite = button.Get<Image>()!.Sprite;
            image.Touchable = false;
            Kit.FitInto(image, size);
        });
        Object.Add(sign);
        sign.Position = button.Position;
        sign.GrowFrom(2.4f, seconds).InRealTime();
        // It rises first and then flies along the film, for her face may lie on the straight way.
        sign.MoveY(-High / 2 - size / 2 - 4, seconds).With(Ease.OutCubic).InRealTime();
        sign.MoveX(now.LocalPosition.X, seconds).With(Ease.InCubic).InRealTime();
    }
}
