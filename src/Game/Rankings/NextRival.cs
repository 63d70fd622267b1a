namespace Game;

/// Whom she can pass next, with her face: the promise of the next contest.
public sealed class NextRival : Component
{
    const float Face = 84;

    RivalPortrait portrait = null!;
    Text words = null!;

    public static SceneObject Build()
    {
        var silhouette = Kit.Icon("UI/sign_profile", 58);
        silhouette.Get<Image>()!.Alpha = 0.6f;
        var face = Kit.Picture("50head/role_1", Face, Face).With<RivalPortrait>(portrait => portrait.Silhouette = silhouette);
        var words = Kit.Lines("", 30, 168, 84);
        var plate = Kit.Picture("UI/panel_plain", 290, 100, 16).Add(words.At(46, 0),
            new SceneObject("Badge", Kit.Picture("UI/circle", Face + 12, Face + 12), Kit.Picture("UI/avatar_back_sky", Face, Face), silhouette, face).At(-96, 4));
        return plate.With<NextRival>(next => (next.portrait, next.words) = (face.Get<RivalPortrait>()!, words.Get<Text>()!));
    }

    /// Nobody stands above the best.
    public void Show(RecordVideoData? rival)
    {
        Object.Active = rival != null;
        if (rival == null) return;
        portrait.Show(rival.videoDataIndex);
        words.Content = GameLocalization.Format("txt_friends_beat", GirlNames.Spoken(rival.showName));
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
        Object.PopUp(0.4f);
    }
}
