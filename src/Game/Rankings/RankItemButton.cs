/*
 * Builds and fills the rows of the three boards: gymnasts, popularity and countries. A static
 * Template method makes the row through Build, which attaches the component and stores the row's
 * parts in its fields; Init then fills those parts from a record and must come before the row is
 * of use. Init leads through ChangeIndex for the place and SetDifferent for the look of the
 * player's own row, and girls' rows go through Show, which calls both. The arrow's direction comes
 * from the shared recordStateModel, not from the record. Clicks enter at OnClicked and reach the
 * virtual OnClick only while TouchLock is open.
 */
using System.Globalization;

namespace Game;

/// <summary>A line of a leaderboard: place, name and number, a flag, and for her own an arrow that says which way she went. It answers a
/// finger.</summary>
public abstract class RankItemButton : GameView, IClickHandler
{
    public const float Width = 700;

    const float Height = 84;

    public Image m_BGImage = null!, m_RankIcon = null!, m_ChangeIcon = null!, m_CountryIcon = null!;
    public Text m_RankText = null!, m_NameText = null!, m_ScoreText = null!;

    [Inject] protected GameRecordStateModel recordStateModel { get; set; } = null!;

    /// <summary>
    /// The place last shown, counted from 1; 0 until ChangeIndex has accepted one.
    /// </summary>
    public int Index { get; private set; }

    /// <summary>Each kind of line has its own room for what stands before the name.</summary>
    protected static SceneObject Build<T>(string template, string unit, float flag, float flagWidth, float name) where T : RankItemButton, new()
    {
        // The background is the row itself, and it is what takes the touch. Positions below count
        // from the row's middle, so its edges lie at -350 and 350.
        var row = Kit.Picture("bg_setect_line_normal", Width, Height, 16, image => image.Touchable = true);
        row.Name = template;
        // Names end here, just before the arrow, whose left edge is at 134 - 20 = 114. The
        // parameter name is the left edge of the text, so a girl's name from -76 has 188 units and
        // a country's from -144 has 256. At takes the middle, hence name + nameRoom / 2.
        const float nameEnd = 112;
        var nameRoom = nameEnd - name;
        return row.With<T>(button =>
        {
            row.Is(out button.m_BGImage).Add(
                Kit.Picture("ico_top1", more: image => Kit.FitInto(image, 72)).At(-302, 2).Is(out button.m_RankIcon),
                Kit.Words("", 42, 84, 56).At(-302, 0).Is(out button.m_RankText),
                Kit.Flag(flagWidth, out button.m_CountryIcon).At(flag, 0),
                Kit.Words("", 34, nameRoom, 50, text => text.Align = new(0, 0.5f)).At(name + nameRoom / 2, 0).Is(out button.m_NameText),
                Kit.Icon("ico_none", 40).At(134, 0).Is(out button.m_ChangeIcon),
                Kit.Words("", 34, 130, 50, text => text.Align = new(1, 0.5f)).At(212, 0).Is(out button.m_ScoreText),
                // A golden star needs a white ground on her golden row.
                Kit.Icon("UI/circle", 60).Add(Kit.Icon(unit, 48)).At(314, 0));
        });
    }

    /// <summary>Shows the place of this line. The first three have a medal.</summary>
    public void ChangeIndex(int index)
    {
        // Places start at 1. Anything lower leaves the former place and medal standing, while the
        // caller goes on to fill the rest of the row.
        if (index <= 0) return;
        Index = index;
        m_RankIcon.Object.Active = index <= 3;
        m_RankText.Object.Active = index > 3;
        m_RankText.Content = index.ToString(CultureInfo.InvariantCulture);
        // Loaded only for places 1 to 3, the ones that show a medal instead of the number.
        if (index <= 3) m_RankIcon.Sprite = Resources.Load<Sprite>($"ico_top{index}");
    }

    /// <summary>
    /// Sets every part both ways, so a row that was the player's own turns back fully when it is
    /// filled for somebody else. The change is 1 for risen, -1 for fallen and anything else for no
    /// move: from place 12 to 7, Turn stores Sign(12 - 7) = 1, which gives the upward arrow. Other
    /// rows hide the arrow, whatever the change.
    /// </summary>
    protected void SetDifferent(bool isMe, int change)
    {
        m_BGImage.Sprite = Resources.Load<Sprite>(isMe ? "bg_setect_line_focus" : "bg_setect_line_normal");
        m_BGImage.Rectangle.Size = isMe ? new(Width + 24, Height + 8) : new(Width, Height);
        m_RankText.Color = Kit.Dark(isMe ? Hue.Gold : Hue.Violet);
        m_ChangeIcon.Object.Active = isMe;
        m_ChangeIcon.Sprite = Resources.Load<Sprite>(change switch { 1 => "ico_up", -1 => "ico_down", _ => "ico_none" });
        Kit.FitInto(m_ChangeIcon, 40);
    }

    /// <summary>
    /// The lock is asked here, ahead of the virtual method, so overrides of OnClick need no check
    /// of their own. ShowChange holds TouchLock while a line climbs.
    /// </summary>
    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (!TouchLock.Closed) OnClick();
    }

    /// <summary>
    /// Overrides call this first to keep the sound and the hop. A row outside a LongList only makes
    /// the sound.
    /// </summary>
    protected virtual void OnClick()
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        Object.GetAbove<LongList>()?.LineOf(Object)?.Hop();
    }
}

/// <summary>A girl's line: also with her face.</summary>
public abstract class GirlRankItemButton : RankItemButton
{
    /// <summary>The size of her face, which reaches a little over the line's edges.</summary>
    const float Face = 86;

    static readonly Vector2 facePlace = new(-212, 4);

    public Image m_HeadIcon = null!;
    public SceneObject m_RankChangeName = null!;
    Image back = null!;
    SceneObject ownRing = null!;

    protected static SceneObject Build<T>(string template, string unit) where T : GirlRankItemButton, new()
    {
        // The face with its ring spans -262 to -162 and the flag -148 to -88, which leaves the
        // name to start at -76.
        var row = Build<T>(template, unit, flag: -118, flagWidth: 60, name: -76);
        var line = row.Get<T>()!;
        return row.Add(
            new SceneObject("Badge",
                Kit.Picture("UI/circle", 96, 96),
                Kit.Picture("UI/avatar_back_sky", Face, Face).Is(out line.back),
                RivalPortrait.Build(Face, 60).Is(out line.m_HeadIcon),
                Kit.Picture("UI/avatar_pink", 100, 100).Is(out line.ownRing)).At(facePlace.X, facePlace.Y),
            Kit.Picture("UI/round_edit", more: image =>
            {
                image.Object.Name = "Rename";
                Kit.FitInto(image, 46);
                image.Touchable = true;
                image.Reach = 16;
            }).With<GameRankChangeName>().At(-178, -26).Is(out line.m_RankChangeName));
    }

    /// <summary>
    /// Fills everything that girls' rows share; the boards differ only in the score text and the
    /// change they pass in. A rival's name goes through Called, which swaps it if it equals the
    /// player's, while her own is shown as it is.
    /// </summary>
    protected void Show(RecordVideoData who, int number, string score, int change)
    {
        ChangeIndex(number);
        m_NameText.Content = who.isMy ? who.showName : Leaderboards.Called(who.showName, who.videoDataIndex);
        m_ScoreText.Content = score;
        // The portrait and the player's avatar use the same image. The portrait is therefore told
        // first that no rival belongs here, and only then does the next step put her own picture
        // on it, or the one named in her record if SetAvatarImage returns false.
        m_HeadIcon.Get<RivalPortrait>()!.Show(who.isMy ? null : who.videoDataIndex);
        if (who.isMy && !CharacterAvatar.SetAvatarImage(m_HeadIcon, Face)) m_HeadIcon.Sprite = Resources.Load<Sprite>(who.avatarImage);
        back.Sprite = Resources.Load<Sprite>(who.isMy ? "UI/avatar_back_gold" : "UI/avatar_back_sky");
        ownRing.Active = who.isMy;
        m_CountryIcon.Sprite = Resources.Load<Sprite>(who.isMy ? CountryScoreData.Instance.OwnIcon : Rivals.Instance.FlagOf(who.videoDataIndex));
        m_RankChangeName.Active = who.isMy;
        SetDifferent(who.isMy, change);
    }
}

/// <summary>The pencil on her own line, with which she can choose another name.</summary>
public sealed class GameRankChangeName : VimoUINormalButton
{
    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction("Rank_ChangeName", UIType.Button);
        // Only opens the popup; the name in the row is written by Show, when the row is filled.
        VimoMainController.ShowPopup("popups/ShapingNamePopup");
    }
}

/// <summary>
/// A line of the gymnasts' board, with the level score as its number.
/// </summary>
public sealed class GameGymnastRankItemButton : GirlRankItemButton
{
    [Template("GymnastRankItem")]
    static SceneObject Template() => Build<GameGymnastRankItemButton>("GymnastRankItem", "UI/star");

    /// <summary>
    /// The direction is read at this moment, so after a change the row has to be filled again:
    /// ShowChange calls Turn first and then refreshes her line.
    /// </summary>
    public void Init(RecordVideoData who, int number) => Show(who, number, Score(who.LevelScore), recordStateModel.CharacterRankGymnastChange);

    /// <summary>Who has never competed has no score yet.</summary>
    public static string Score(float score) => score > 0.01f ? Kit.Mark(score) : "--";
}

/// <summary>A line of the popularity board. A tap shows the film with which this girl has won her fans.</summary>
public sealed class GamePopularRankItemButton : GirlRankItemButton
{
    // Round her face; the player's own has a pencil at the right.
    static readonly Vector2 playSign = new(-178, -26), ownPlaySign = new(-248, -26), newSign = new(-248, 32);

    public SceneObject m_VideoNew = null!;
    SceneObject play = null!;

    [Inject] GameVideoRecordModel recordModel { get; set; } = null!;

    /// <summary>Only where films can be shown.</summary>
    [Inject(Optional = true)] GameRecordManage? recordManager { get; set; }

    RecordVideoData who = null!;
    /// <summary>
    /// The film of whoever the row shows, a rival as well as the player; null if there is none.
    /// Init sets it and OnClick uses it.
    /// </summary>
    GameVideoData? m_SelfVideoData;

    [Template("PopularRankItem")]
    static SceneObject Template()
    {
        var row = Build<GamePopularRankItemButton>("PopularRankItem", "UI/heart");
        var line = row.Get<GamePopularRankItemButton>()!;
        return row.Add(
            Kit.Icon("UI/round_sky", 40).Add(Kit.Icon("UI/sign_play", 17).At(1, 2)).Is(out line.play),
            Kit.Icon("UI/badge_new", 34).At(newSign.X, newSign.Y).Is(out line.m_VideoNew));
    }

    /// <summary>
    /// The player's film is read from her saved newest video, a rival's comes from Rivals. The play
    /// sign needs both a film and a recordManager, the same two conditions that OnClick checks.
    /// </summary>
    public void Init(RecordVideoData who, int number)
    {
        this.who = who;
        Show(who, number, Kit.Amount(who.fansNum), recordStateModel.CharacterRankPopularChange);
        m_SelfVideoData = who.isMy ? GameRecordManage.Read(recordModel.MyNewestVideo) : Rivals.Instance.Of(who.videoDataIndex);
        play.Active = m_SelfVideoData != null && recordManager != null;
        play.LocalPosition = new(who.isMy ? ownPlaySign : playSign, 0);
        m_VideoNew.Active = m_SelfVideoData is { m_NewVideo: true };
    }

    protected override void OnClick()
    {
        base.OnClick();
        // Without a film or a manager the tap ends here, after the sound and the hop.
        if (m_SelfVideoData is not { } film || recordManager == null) return;
        GameFlurry.DeltaDNA_UIInteraction("Rank_VideoBtn", UIType.Button);
        recordManager.ShowVideo(film, m_NameText.Content, isPopup: true);
        if (!film.m_NewVideo) return;
        // The mark is cleared before the film is stored, so that the stored film counts as seen
        // and the badge stays away when the row is filled again. Her own film goes back as JSON, a
        // rival's under her number.
        film.m_NewVideo = false;
        m_VideoNew.Active = false;
        if (who.isMy) recordModel.UpdateNewestVideo(RecordJson.To(film));
        else Rivals.Instance.Keep(who.videoDataIndex, film);
    }
}

/// <summary>
/// A line of the countries' board. It has no face, so flag and name begin further left than in a
/// girl's row.
/// </summary>
public sealed class GameCountryRankItemButtton : RankItemButton
{
    [Template("CountryRankItem")]
    static SceneObject Template() => Build<GameCountryRankItemButtton>("CountryRankItem", "UI/star", flag: -206, flagWidth: 90, name: -144);

    public void Init(CountryData country, int number)
    {
        ChangeIndex(number);
        // countrySimpleName, such as Flags/us, serves twice: as the key to the spoken name and as
        // the path of the flag picture.
        m_NameText.Content = CountryJsonData.Spoken(country.countrySimpleName);
        m_ScoreText.Content = Kit.Amount(country.score);
        m_CountryIcon.Sprite = Resources.Load<Sprite>(country.countrySimpleName);
        SetDifferent(country.isMy, recordStateModel.CharacterRankCountryChange);
    }
}
