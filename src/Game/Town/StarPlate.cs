namespace Game;

/// <summary>Upper left: her face, her name, her fans, and the stars on the way to the next contest.</summary>
public sealed class StarPlate : Component
{
    public const int Places = 3;
    const float Apart = 72, StarSize = 58;

    public SceneObject Portrait = null!, StarRow = null!;
    public Image Face = null!;
    public Text m_NameText = null!, m_FansText = null!, m_StarText = null!;

    public static SceneObject Build() => new SceneObject("StarPlate").With<StarPlate>(own =>
    {
        var plate = Kit.Picture("UI/panel_dark", 324, 112, 16).Pressable("OpenProfile").At(262, -74).Add(
            Kit.Words("", 33, 130, 40, words => (words.Color, words.Align, words.LeastSize) = (Color.White, new(0, 0.5f), 10)).At(-52, 30).Is(out own.m_NameText),
            Kit.Icon("UI/fans", 38).At(36, 30),
            Kit.Words("", 25, 84, 34, words => (words.Color, words.Align) = (Color.Hex("#FFE489"), new(0, 0.5f))).At(102, 30).Is(out own.m_FansText),
            new SceneObject("Stars", Kit.Picture("UI/bar_track", 3 * Apart - 16, 20, 16)).At(-26, -20).Is(out own.StarRow),
            Kit.Words("", 22, 62, 30, words => words.Color = Color.Hex("#E9CCFF")).At(122, -20).Is(out own.m_StarText));
        plate.Name = "Plate";
        plate.Get<VimoUINormalButton>()!.pressScale = 1.03f;
        own.Portrait = Kit.Picture("UI/avatar_back_gold", 118, 118).Pressable("OpenProfile").At(76, -76).Add(
            Kit.Picture("UI/avatar_back_gold", 104, 104).Is(out own.Face),
            Kit.Picture("UI/avatar_pink", 124, 124));
        own.Portrait.Name = "Avatar";
        own.Object.Add(plate, own.Portrait);
    });

    /// <summary>Where the next star will lie.</summary>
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

    /// <summary>Takes her stars off the plate and says where they were. Their places stay there, empty.</summary>
    public SceneObject[] TakeStars()
    {
        // Between them may still be what has burst there.
        Image[] places = [.. StarRow.Children.Select(child => child.Get<Image>()).OfType<Image>().Skip(1).Take(shown)];
        foreach (var place in places) place.Sprite = Resources.Load<Sprite>("UI/star_empty");
        return [.. places.Select(place => place.Object)];
    }

    /// <summary>A star has come home: it grows into its place, and she is glad.</summary>
    public void Land(int won, int of)
    {
        ShowStars(won, of);
        var star = StarRow.Children[Math.Max(1, shown)];
        star.GrowFrom(1.9f, 0.42f).With(Ease.OutBounce);
        Joy.At(star, JoyStep.PieceDone);
        Portrait.GrowFrom(1.14f, 0.5f).With(Ease.OutElastic);
    }
}
