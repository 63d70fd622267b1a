namespace Game;

/// <summary>Whom she can pass next, with her face: the promise of the next contest. A tap leads to her line.</summary>
public sealed class NextRival : Component
{
    const float Face = 84;

    RivalPortrait portrait = null!;
    Text words = null!;

    public static SceneObject Build() => Kit.Picture("UI/panel_plain", 290, 100, 16, card => card.Object.Name = nameof(NextRival)).Pressable().With<NextRival>(next => next.Object.Add(
        Kit.Lines("", 30, 168, 84).At(46, 0).Is(out next.words),
        new SceneObject("Badge", Kit.Picture("UI/circle", Face + 12, Face + 12), Kit.Picture("UI/avatar_back_sky", Face, Face))
            .Add(RivalPortrait.Build(Face, 58)).At(-96, 4).Is(out next.portrait)));

    /// <summary>Null when nobody stands above her: then the card goes.</summary>
    public void Show(RecordVideoData? rival)
    {
        Object.Active = rival != null;
        if (rival == null) return;
        portrait.Show(rival.videoDataIndex);
        words.Content = GameLocalization.Format("txt_friends_beat", Leaderboards.Called(rival.showName, rival.videoDataIndex));
        Object.PopUp(0.4f);
    }
}
