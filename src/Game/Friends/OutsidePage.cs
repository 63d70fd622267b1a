namespace Game;

/// <summary>What lies outside the game: the platform's own screens, networks, others to play with, and telling of the game.</summary>
public sealed class OutsidePage : PostOfficePage
{
    [Template("Friends/OutsidePage")]
    static SceneObject Template() => Build<OutsidePage>("OutsidePage", _ => new SceneObject("Content",
        Card<AchievementsButtonView>("UI/star", "txt_achievements", view => view.OnClick).At(-232, 170),
        Card<LeaderboardButtonView>("UI/round_ranking", "txt_outside_board", view => view.OnClick).At(0, 170),
        Card<ShareButtonView>("UI/emblem_camera", "txt_outside_share", view => view.OnClick).At(232, 170),
        Card<FacebookLoginButtonView>("UI/round_profile", "txt_outside_login", view => view.Login).At(-232, -130),
        Card<InviteFriendsButtonView>("UI/fans", "txt_friends_invite", view => view.OnClick).At(0, -130),
        Card<MultiplayerButtonView>("UI/emblem_dumbbell", "txt_outside_match", view => view.OnClick).At(232, -130)));

    static SceneObject Card<T>(string picture, string text, Func<T, Action> tapped) where T : GameView, new()
    {
        var card = Kit.Picture("UI/panel_plain", 212, 264, 16).Add(Kit.Icon(picture, 128).At(0, 36), Kit.Lines(text, 28, 180, 70).At(0, -82)).Pressable(text).With<T>();
        return card.WhenClicked(() => tapped(card.Get<T>()!)());
    }

    // Whether anything answers a card, in the order of the cards.
    static readonly Func<bool>[] answers =
    [
        () => The<ISocialService>().IsAuthenticated,
        // The card before this one leads to the same page.
        () => false,
        () => The<IShareService>().TakesPictures,
        () => The<ISocialNetworkService>().IsInitialized,
        () => The<ISocialNetworkService>().IsInitialized,
        () => The<RequestMultiplayerMatchSignal>().IsHeard,
    ];

    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    /// <summary>Whether the post office offers this page: only if anything on it answers.</summary>
    public static bool SomebodyAnswers => Array.Exists(answers, answer => answer());

    protected override void OnStart()
    {
        base.OnStart();
        for (var i = 0; i < answers.Length; i++) content.Children[i].Active = answers[i]();
        // Who is alone stands in the middle.
        if (content.Children.Where(card => card.Active).ToList() is [var only]) only.At(0, 20);
        ShowContent();
    }
}
