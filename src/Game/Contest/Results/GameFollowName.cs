namespace Game;

/// <summary>Somebody's name, country and points, always below her feet.</summary>
public sealed class GameFollowName : Component
{
    Text m_PlayerName = null!, m_Country = null!, m_Score = null!, won = null!;
    Image m_Flag = null!;
    SceneObject? m_FollowParent;
    string m_FinalScore = "";
    bool hasCome;

    /// <summary>How high on the screen the tag was in the last picture.</summary>
    float before = float.PositiveInfinity;

    public CountryData Country { get; private set; } = new();

    /// <summary>The part of her that the tag follows, by its name. Empty for herself.</summary>
    public string m_TargetFollowName = "";

    /// <summary>How far away the tag is from what it follows, in the world.</summary>
    public Vector3 m_OffsetPos;

    public static SceneObject Build(Hue hue)
    {
        // Her name above, her country and its points below. What she has won for it pops up over the rim.
        SceneObject Beside(float size, float width, float y) => Kit.Words("", size, width, size + 7, words => words.Align = new(0, 0.5f)).At(width / 2 - 44, y);
        return Kit.Panel(hue, 252, 84).With<GameFollowName>(tag => tag.Object.Add(
            Kit.Flag(54, out tag.m_Flag).At(-78, 11),
            Beside(27, 150, 13).Is(out tag.m_PlayerName),
            Beside(16, 154, -19).Is(out tag.m_Country),
            Kit.Words("", 17, 64, 22).At(-79, -19).Is(out tag.m_Score),
            Kit.Label("", Hue.Gold, 44, 90, 54).At(96, 40).Is(out tag.won)));
    }

    /// <summary>Fills in the tag and has it follow somebody. The country's score has the new points in it already.</summary>
    public void InitFollowParent(SceneObject pRole, string pName, CountryData pCountryData, int pAddScore)
    {
        Country = pCountryData;
        var before = pCountryData.score - pAddScore;
        m_PlayerName.Content = pName;
        m_Country.Content = CountryJsonData.Spoken(pCountryData.countrySimpleName);
        m_Score.Content = Kit.Amount(before);
        m_FinalScore = Kit.Amount(before) + (pAddScore > 0 ? $" + {pAddScore}" : "");
        won.Content = pAddScore > 0 ? $"+{pAddScore}" : "";
        won.Object.Active = false;
        VimoSprite.SetSprite(m_Flag, pCountryData.countrySimpleName);
        m_FollowParent = m_TargetFollowName == "" ? pRole : pRole.Find(m_TargetFollowName);
        Object.LocalScale = Vector3.Zero;
        Follow();
    }

    public void ShowFinalScore() => Stage.After(0.5f, this, () =>
    {
        m_Score.Content = m_FinalScore;
        won.Object.Active = true;
        won.Object.PopUp(0.4f, over: 0.35f);
    });

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (m_FollowParent == null || Camera.Main is not { } eye) return;
        Object.Position = OnScreen(Object, eye, m_FollowParent.Position + m_OffsetPos);
        // In a narrow window it sinks at first, and would be cut off again.
        var rises = Object.Position.Y > before;
        before = Object.Position.Y;
        if (!hasCome && rises && HasRoom) Come();
        if (!hasCome) return;
        // What she has won hangs over its rim, and needs room in a narrow window, too.
        const float half = 146;
        var most = Object.Parent!.Rectangle!.Width / 2 - half;
        Object.SetLocal_X(Math.Clamp(Object.LocalPosition.X, -most, most));
    }

    /// <summary>The tag fits on the screen. The first pictures of the podium end at her feet, and in a narrow window beside her.</summary>
    bool HasRoom
    {
        get
        {
            if (Object.GetAbove<Canvas>() is not { } canvas) return true;
            var (place, half) = (canvas.Object.ToLocal(Object.Position).AsVector2(), Object.Rectangle!.Size / 2);
            var screen = canvas.Object.Rectangle!.Bounds;
            return screen.Contains(place - half) && screen.Contains(place + half);
        }
    }

    void Come()
    {
        hasCome = true;
        Object.LocalScale = Vector3.One;
        Object.PopUp(0.4f);
    }

    /// <summary>The place on the canvas of a thing over which a place in the world is seen.</summary>
    public static Vector3 OnScreen(SceneObject thing, Camera eye, Vector3 place)
    {
        if (thing.GetAbove<Canvas>() is not { } canvas) return thing.Position;
        var seen = eye.ToScreen(place);
        return canvas.Camera.ToWorld(new(seen.X, seen.Y, thing.Position.Z - canvas.Camera.Object.Position.Z));
    }
}
