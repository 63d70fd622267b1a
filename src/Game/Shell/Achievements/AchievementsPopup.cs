namespace Game;

/// <summary>All that can be achieved, each with its three stars, and the most fans she has ever had.</summary>
public sealed class AchievementsPopup : CommonGenericPopup
{
    const float Wide = 780, High = 560;

    public SceneObject m_Content = null!;
    public Text Fans = null!;

    [Inject] LeaderboardConfigModel leaderboardConfigModel { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    [Template(nameof(AchievementsPopup))]
    static SceneObject Template() => Kit.Popup<AchievementsPopup>(nameof(AchievementsPopup), "txt_achievements", Hue.Gold, Wide, High, more: popup => popup.Object.Holding(
        new SceneObject("Medals").With<Rectangle>().Is(out popup.m_Content),
        Kit.Purse("UI/fans", "", 300).At(0, 62 - High / 2).Is(out popup.Fans)));

    protected override void Init()
    {
        const float wide = 344, high = 116;
        for (var i = 0; i < AchievementKind.All.Length; i++)
        {
            var kind = AchievementKind.All[i];
            // Whoever climbs quickly is never seen in the lower leagues.
            var won = 1 + Array.FindLastIndex(kind.Steps, GameCenterData.Has);
            m_Content.Add(Kit.Picture("UI/row", wide, high, 16).Add(
                kind.Medal().At(64 - wide / 2, 0),
                Kit.Words(kind.Text, 30, wide - 140, 44).At(50, 24),
                AchievementNotes.Stars(kind.Steps.Length, won, size: 40).At(50, -22)).At((i % 2 - 0.5f) * (wide + 16), 156 - i / 2 * (high + 10)));
        }
        // All as large as the longest title allows.
        var titles = m_Content.GetAll<Text>();
        var size = titles.Min(title => title.PreferredHeight) / Letters.LineHeight;
        foreach (var title in titles) title.Size = size;
        // What she has won since is told there when she looks at the leaderboards.
        var told = QVPSocial.ScoreOf(leaderboardConfigModel.GetLeaderboardId("leaderboard_flipora"));
        Fans.Content = Kit.Amount(Math.Max(told, recordStateModel.CharacterFans));
    }
}

/// <summary>The button on her card that opens what she has achieved, for those who are old enough.</summary>
public sealed class GameCenter : GameView
{
    public SceneObject GameCenterGP = null!;

    [Inject] VimoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    protected override void AddListeners() => uiButtonClickSignal.AddListener(OnUIButtonClick);

    protected override void OnStart() => GameCenterGP.Active = VimoGcGpgsService.instance.IsGcGpgsAllowed;

    void OnUIButtonClick(VimoUINormalButton button)
    {
        if (!Object.ActiveInScene || button.ButtonKey != "Profile_Achievement") return;
        GameFlurry.DeltaDNA_UIInteraction(button.ButtonKey, UIType.Button);
        VimoGcGpgsService.instance.ShowAchievements();
    }
}
