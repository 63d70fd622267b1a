namespace Game;

/// Somebody's name, country and points, always below her feet.
public sealed class GameFollowName : Component
{
    Text m_PlayerName = null!, m_Country = null!, m_Score = null!;
    Image m_Flag = null!;
    SceneObject? m_FollowParent;
    string m_FinalScore = "";

    public CountryData Country { get; private set; } = new();

    /// What moves with her, below her in the tree.
    public string m_TargetFollowName = "";

    /// In the world, from there.
    public Vector3 m_OffsetPos;

    public static SceneObject Build(Hue hue)
    {
        var flag = Kit.Picture("Flags/us", 60, 40).At(-82, 4);
        const float left = -44;
        SceneObject Line(SceneObject words, float y) => words.At(left + words.Rectangle!.Width / 2, y);
        SceneObject name = Line(Left("", 25, 30), 20), country = Line(Left("", 16, 22, 154), 0), score = Line(Kit.Label("", hue, 25, 142, 30, words => words.Align = new(0, 0.5f)), -20);
        // It swells to the right, where there is room.
        score.Rectangle!.Pivot = new(0, 0.5f);
        score.SetLocal_X(left);
        return Kit.Panel(hue, 244, 92).Add(flag, name, country, score).With<GameFollowName>(tag =>
        {
            tag.m_Flag = flag.Get<Image>()!;
            tag.m_PlayerName = name.Get<Text>()!;
            tag.m_Country = country.Get<Text>()!;
            tag.m_Score = score.Get<Text>()!;
        });
    }

    static SceneObject Left(string text, float size, float height, float width = 142) => Kit.Words(text, size, width, height, words => words.Align = new(0, 0.5f));

    /// The country's score has the new points in it already.
    public void InitFollowParent(SceneObject pRole, string pName, CountryData pCountryData, int pAddScore)
    {
        Country = pCountryData;
        var before = pCountryData.score - pAddScore;
        m_PlayerName.Content = pName;
        m_Country.Content = CountryJsonData.Spoken(pCountryData.countrySimpleName);
        m_Score.Content = Kit.Amount(before);
        m_FinalScore = Kit.Amount(before) + (pAddScore > 0 ? $" + {pAddScore}" : "");
        VimoSprite.SetSprite(m_Flag, pCountryData.countrySimpleName);
        m_FollowParent = m_TargetFollowName == "" ? pRole : pRole.Find(m_TargetFollowName);
        Follow();
    }

    public void ShowFinalScore() => Tweens.Wait(Object, 0.5f, () =>
    {
        m_Score.Content = m_FinalScore;
        m_Score.Object.PopUp(0.4f, over: 0.15f);
    });

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (m_FollowParent == null || Camera.Main is not { } eye) return;
        Object.Position = OnScreen(Object, eye, m_FollowParent.Position + m_OffsetPos);
    }

    /// The place on the canvas of a thing over which a place in the world is seen.
    public static Vector3 OnScreen(SceneObject thing, Camera eye, Vector3 place)
    {
        if (thing.GetAbove<Canvas>() is not { } canvas) return thing.Position;
        var seen = eye.ToScreen(place);
        return canvas.Camera.ToWorld(new(seen.X, seen.Y, thing.Position.Z - canvas.Camera.Object.Position.Z));
    }
}
