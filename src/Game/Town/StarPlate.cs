namespace Game;

/// Upper left: her face, her name, her fans, and the stars on the way to the next contest.
public sealed class StarPlate : Component
{
    public const int Places = 3;
    const float Apart = 72, StarSize = 58;

    public SceneObject Portrait = null!, StarRow = null!;
    public Image Face = null!;
    public Text m_NameText = null!, m_FansText = null!, m_StarText = null!;

    public static SceneObject Build()
    {
        var name = Kit.Words("", 33, 130, 40, words => (words.Color, words.Align) = (Color.White, new(0, 0.5f)));
        var fans = Kit.Words("", 25, 84, 34, words => (words.Color, words.Align) = (Color.Hex("#FFE489"), new(0, 0.5f)));
        var count = Kit.Words("", 22, 62, 30, words => words.Color = Color.Hex("#E9CCFF"));
        var row = new SceneObject("Stars").Add(Kit.Picture("UI/bar_track", 3 * Apart - 16, 20, 16));
        var plate = Kit.Picture("UI/panel_dark", 324, 112, 16).Pressable("OpenProfile")
            .Add(name.At(-52, 30), Kit.Icon("UI/fans", 38).At(36, 30), fans.At(102, 30), row.At(-26, -20), count.At(122, -20));
        plate.Name = "Plate";
        plate.Get<VimoUINormalButton>()!.pressScale = 1.03f;

        var face = Kit.Picture("UI/avatar_back_gold", 104, 104);
        var portrait = Kit.Picture("UI/avatar_back_gold", 118, 118).Pressable("OpenProfile").Add(face, Kit.Picture("UI/avatar_pink", 124, 124));
        portrait.Name = "Avatar";
        return new SceneObject("StarPlate").Add(plate.At(262, -74), portrait.At(76, -76)).With<StarPlate>(own =>
        {
            (own.Portrait, own.StarRow) = (portrait, row);
            own.Face = face.Get<Image>()!;
            own.m_NameText = name.Get<Text>()!;
            own.m_FansText = fans.Get<Text>()!;
            own.m_StarText = count.Get<Text>()!;
        });
    }

    /// Where the next star will lie.
    public SceneObject m_StarTarget => StarRow.Children[Math.Min(1 + shown, Places)];

    int shown;

    public void ShowStars(int won, int of)
    {
        shown = Math.Clamp(won, 0, Math.Min(of, Places));
        foreach (var old in StarRow.Children.Skip(1).ToList()) old.Destroy();
        for (var i = 0; i < Math.Min(of, Places); i++)
            StarRow.Add(Kit.Icon(i < shown ? "UI/star" : "UI/star_empty", StarSize).At((i - (Math.Min(of, Places) - 1) / 2f) * Apart, 0));
        m_StarText.Content = $"{won} / {of}";
    }

    /// A star has come home: it grows into its place, and she is glad.
    public void Land(int won, int of)
    {
        var place = m_StarTarget;
        ShowStars(won, of);
        var star = StarRow.Children[Math.Max(1, shown)];
        star.GrowFrom(1.9f, 0.42f).With(Ease.OutBounce);
        Joy.At(star, JoyStep.PieceDone);
        Portrait.GrowFrom(1.14f, 0.5f).With(Ease.OutElastic);
    }
}
