/*
 * Builds a printed photograph with two buttons, fills it from the contest, and saves a picture of
 * the screen when asked. Template makes the parts and Init puts in this contest's picture, medal,
 * name and place. A tap on the share button starts Save, which hides what shouldn't be in the
 * picture, writes two files and dispatches the signal with ShowSaved as its answer. The tick is
 * the shared state: once ShowSaved has made it active, further taps only make it pop and save
 * nothing.
 */
namespace Game;

/// <summary>The picture of her great moment, with her medal, her name and her place among all gymnasts. It can be saved.</summary>
public sealed class SharePopupView : CommonGenericPopup
{
    const string Share = "BtnContestShare", Close = "BtnContestShareClose", Kept = "gymnast_contest_share";

    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] ILeaderboards leaderboards { get; set; } = null!;
    [Inject] SaveImageSignal SavePhotoSingal { get; set; } = null!;

    RawImage m_RawImage = null!;
    Image m_Flag = null!, m_Rank = null!, m_RankSuffix = null!, medal = null!;
    Text m_Country = null!, m_RankText = null!;
    SceneObject cup = null!, tick = null!, m_BtnClose = null!, m_BtnShare = null!;

    /// <summary>The album's copy. While the album can't take it, who tries again leaves no second one.</summary>
    readonly string copy = SaveImageCommand.FileFor(Files.ForAlbum);

    [Template("Popup/SharePopup")]
    static SceneObject Template() => Kit.Popup<SharePopupView>("SharePopup", popup =>
    {
        // A print: white paper, with room below to write on.
        const float wide = 660, high = wide * 520 / 870, edge = 18, below = 92;
        // The middle of the white strip below the photograph. The photograph is about 394 high, so
        // this is about -206, halfway between its lower edge at -160 and the paper's at -252.
        var line = -high / 2 - edge / 2;
        var paper = Kit.Picture("UI/panel_plain", wide + 2 * edge, high + edge + below, 28).Add(
            new SceneObject("Photograph").With<Rectangle>(part => part.Size = new(wide, high)).With<RawImage>(image => image.Touchable = false).At(0, (below - edge) / 2).Is(out popup.m_RawImage),
            Kit.Flag(84, out popup.m_Flag).At(-wide / 2 + 48, line),
            Kit.Words("", 44, 400, 56, words => words.Align = new(0, 0.5f)).At(-wide / 2 + 302, line + 19).Is(out popup.m_Country),
            // Small: today's medal is what counts.
            new SceneObject("Place",
                Kit.Icon("UI/trophy_gold", 46).Is(out popup.cup),
                Kit.Picture("ico_top1").Is(out popup.m_Rank),
                Kit.Words("", 34, 78, 44, words => words.Align = new(1, 0.5f)).At(50, 0).Is(out popup.m_RankText),
                Kit.Picture("ico_n_th", 29, 26).At(105, 7).Is(out popup.m_RankSuffix)) { LocalScale = new(0.88f) }.At(-wide / 2 + 122, line - 24),
            Kit.Picture("ico_champion_1", 94, 150).At(wide / 2 - 38, line + 20).Is(out popup.medal),
            Kit.Icon("UI/badge_check", 74).At(wide / 2 + 6, high / 2 - 40).Is(out popup.tick));
        // It has to start hidden, since an active tick means that the picture has been saved.
        popup.tick.Active = false;
        popup.medal.Object.LocalAngles = new(0, 0, -8);
        paper.LocalAngles = new(0, 0, 2);
        return new SceneObject("Card").With<Rectangle>(part => part.Size = new(760, 640)).Add(
            paper.At(0, 4),
            Kit.Ribbon("txt_share_title", Hue.Pink, wide: true).At(0, 276),
            Kit.SideButton("txt_share_save", Share, width: 270, sign: "photo").At(-160, -296).Is(out popup.m_BtnShare),
            Kit.GoButton("txt_next", Close, sign: "play").At(150, -296).Calls().Is(out popup.m_BtnClose));
    });

    /// <summary>The two letters after a place in English, as in "21st".</summary>
    public static string RankSuffix(int pIndex) => VXTool.RankSuffix(pIndex)[^2..];

    protected override void Init()
    {
        base.Init();
        if (contestData.m_CurVideoImage is { } picture) m_RawImage.Texture = picture;
        VimoSprite.SetSprite(m_Flag, CountryJsonData.Instance.GetRecordCountryIcon());
        m_Country.Content = globalData.HerName;
        // With a rank of 0 or less the medal keeps the picture that Template gave it.
        if (contestData.CurMyRank is > 0 and var won) medal.Sprite = Resources.Load<Sprite>($"ico_champion_{won}");
        ShowPlace(leaderboards.GymnastPlace);
        Tell("FirstTimeFlow_16a_Medals_PopUp_Open");
    }

    /// <summary>
    /// Places up to 3 are one picture, such as ico_top2. Others are a cup with the place as text
    /// and, in English, a picture of the ending: 21 takes ico_n_st.
    /// </summary>
    void ShowPlace(int place)
    {
        var best = place <= 3;
        m_Rank.Object.Active = best;
        m_RankText.Object.Active = cup.Active = !best;
        // English endings are pictures; other languages need their room for the text.
        m_RankSuffix.Object.Active = !best && VimoLanguageSetting.Language == VimoLanguage.English;
        // Without an ending the text grows from 78 to 106 wide, aligns left beside the cup and
        // moves over the room where the ending would be.
        if (!m_RankSuffix.Object.Active)
        {
            m_RankText.Rectangle.Width = 106;
            m_RankText.Align = new(0, 0.5f);
            m_RankText.Object.SetLocal_X(84);
        }
        if (best) VimoSprite.SetSprite(m_Rank, $"ico_top{place}", nativeSize: true);
        else VimoSprite.SetSprite(m_RankSuffix, "ico_n_" + RankSuffix(place));
        m_RankText.Content = GameLocalization.Format("txt_place", place);
    }

    /// <summary>
    /// Logs a step only while the first-time flow is unfinished, so later contests don't count in
    /// it.
    /// </summary>
    void Tell(string step)
    {
        if (!globalData.FirstTimeFlowFinished) VimoFlurry.LogEvent(step);
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        base.OnButtonClickWithButtonName(key);
        switch (key)
        {
            case Share:
                GameFlurry.DeltaDNA_UIInteraction(key, UIType.Button);
                // A second tap leaves no second card in her album.
                if (tick.Active) tick.PopUp(0.35f, over: 0.3f);
                else StartRoutine(Save());
                break;
            case Close:
                GameFlurry.DeltaDNA_UIInteraction(key, UIType.CloseButton);
                Tell("FirstTimeFlow_16c_Medals_PopUp_Closed");
                CloseBtnClick();
                break;
        }
    }

    /// <summary>Saves a picture of the whole screen without the buttons, the light of her tap and any note. One stays with the game, another goes into
    /// her album.</summary>
    IEnumerator Save()
    {
        // The tick comes only with the answer to the signal, so until then it can't hold back a
        // second tap. This does so while the files are being written, and for five frames after.
        var button = m_BtnShare.Get<Image>()!;
        button.Touchable = false;
        Tell("FirstTimeFlow_16b_Medals_PopUp_Share_button_clicked");
        m_BtnClose.Active = m_BtnShare.Active = false;
        var depth = Object.GetAbove<Canvas>()!.Camera.Depth;
        // The list must be made here, before the loop below. A lazy query would be run again in
        // the finally block, find these cameras disabled, and leave them off.
        var over = Canvas.All.Select(canvas => canvas.Camera).Where(camera => camera.Depth > depth && camera.Enabled).ToList();
        foreach (var camera in over) camera.Enabled = false;
        Picture? picture = null;
        try
        {
            // The buttons and cameras were switched off just now, so the picture has to wait until
            // a frame has been drawn without them.
            yield return Wait.EndOfFrame;
            picture = Window.TakePicture();
        }
        finally
        {
            // Stands in a finally block so that the buttons and the other cameras come back even
            // when taking the picture throws.
            m_BtnClose.Active = m_BtnShare.Active = true;
            foreach (var camera in over) camera.Enabled = true;
        }
        // The album's copy is written only after the game's own copy has succeeded, and the signal
        // goes out only after both. If either fails she gets a prompt and the tick stays hidden,
        // so she can try again under the same file name.
        if (VXShot.SaveTextureToPersistentDataPath(picture, Kept) && VXShot.SaveTexture(copy, picture) != "") SavePhotoSingal.Dispatch(copy, ShowSaved);
        else VimoNative.ShowPrompt(GameLocalization.Get(SaveImageCommand.Failed));
        yield return Wait.Frames(5);
        button.Touchable = true;
    }

    void ShowSaved(bool saved)
    {
        // The answer comes through a callback, so the tick is checked before use. A refusal leaves
        // it hidden, and the next tap saves again.
        if (!saved || tick == null) return;
        tick.Active = true;
        tick.PopUp(0.35f, over: 0.3f);
        Joy.At(tick, JoyStep.PieceDone);
    }

    protected override void Clean()
    {
        // Only lets go of the picture, which came from contestData; nothing is destroyed here.
        m_RawImage.Texture = null;
        base.Clean();
    }
}
