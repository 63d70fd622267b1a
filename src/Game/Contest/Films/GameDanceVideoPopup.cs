/*
 * Shows a rival's clip behind a curtain beside her card and takes one to three stars for it. Init
 * reads the running film from GameRecordManage and subscribes to its two events: the play event
 * restarts curtain and clock through ShowTime, the finish event offers a replay or, after a vote,
 * closes the window. Button keys arrive in OnButtonClickWithButtonName, and a vote runs through
 * Give and Shine to the button that leads on. Both ClosePopup and Clean pass through LetGo, which
 * unsubscribes and ends the film.
 */
namespace Game;

/// <summary>A rival's show in a window with a curtain. The player may give her up to three stars for it, and she is glad of them.</summary>
public sealed class GameDanceVideoPopup : VimoGenericPopupBase
{
    const int Stars = 3;
    const float Width = 752, Height = 423;
    const string Vote = "DanceVote0";

    public SceneObject[] m_Vote = [];
    public SceneObject m_ReplayBtn = null!, m_Tip = null!, m_RowImage = null!, left = null!, right = null!, back = null!, next = null!;
    public Text m_VideoName = null!, m_VideoTime = null!, country = null!;
    public ProgressBar m_VideoBar = null!;
    public Image portrait = null!, flag = null!;

    /// <summary>Null once this popup has let go of the film.</summary>
    [Inject] GameRecordManage? recordVideoManage { get; set; }
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    /// <summary>
    /// 0 until she has voted, then 1 to 3. A later tap replaces it, and a replay keeps it.
    /// </summary>
    int m_VoteNum;
    /// <summary>
    /// Set when the clock of ShowTime runs out, not by OnFinish, and taken back whenever the clip
    /// starts again.
    /// </summary>
    bool m_PlayFinish;
    Sprite? glad;
    /// <summary>
    /// The clock of the clip. It hangs on the whole popup and not on the curtain, so ShowTime has
    /// to cancel it by itself.
    /// </summary>
    Tween? time;

    bool HasVoted => m_VoteNum > 0;

    /// <summary>
    /// GameRecordManage opens the window by this same key, so the two must change together.
    /// </summary>
    [Template("Popup/Panel_VotePop")]
    static SceneObject Template()
    {
        var popup = Kit.Popup<GameDanceVideoPopup>("recordVideo", popup =>
            new SceneObject("Panel", popup.BuildWindow().At(-172, 76), popup.BuildCard().At(430, 76), popup.BuildVotes().At(-172, -278), GuideHand.Build("VoteHand").At(-30, -294).Is(out popup.m_Tip), Kit.GoButton("txt_next", VimoUIButtonID.Popup_Close, sign: "play").At(430, -278).Is(out popup.next))
                .With<Rectangle>(part => part.Size = new(1220, 700)));
        var own = popup.Get<GameDanceVideoPopup>()!;
        own.m_Tip.Active = own.next.Active = false;
        var glass = Kit.Mask();
        popup.Add(glass, Kit.Corner(0, 1, Kit.RoundButton("back", VimoUIButtonID.Popup_Close).At(65, -70).Is(out own.back)));
        // Puts the glass behind the panel and the back button, which were added before it.
        glass.SiblingIndex = 0;
        return popup;
    }

    SceneObject BuildWindow()
    {
        // The film comes first, so the curtain is drawn over it. The mask hides the halves once
        // they have slid past the edge.
        var screen = new SceneObject("Screen",
            new SceneObject("Film").With<Rectangle>(part => part.Size = new(Width, Height)).Is(out m_RowImage),
            Kit.Picture("Curtain/left", Width / 2 + 30, Height).Is(out left),
            Kit.Picture("Curtain/right", Width / 2 + 30, Height).Is(out right)).With<Rectangle>(part => part.Size = new(Width, Height)).With<Mask>();
        return Kit.Panel(Hue.Gold, Width + 26, Height + 26).Add(
            screen,
            Kit.RoundButton("replay", "VideoRePlay").Is(out m_ReplayBtn),
            Kit.Bar(Width - 110, Hue.Gold).At(-50, -Height / 2 - 46).Is(out m_VideoBar),
            Kit.Words("00:00", 28, 90, 40, words => words.Color = Color.White).At(Width / 2 - 46, -Height / 2 - 46).Is(out m_VideoTime));
    }

    /// <summary>The rival's name, face and country.</summary>
    SceneObject BuildCard() => Kit.Panel(Hue.Sky, 300, 480).Bounces().Add(
        Kit.Words("txt_vote_clip_by", 30, 264, 44).At(0, 200),
        Kit.Picture("UI/avatar_back_sky", 176, 176).At(0, 72),
        Kit.Picture("UI/circle", 164, 164).At(0, 72).Is(out portrait),
        Kit.Picture("UI/avatar_pink", 196, 196).At(0, 72),
        Kit.Picture("UI/ribbon_pink", 344, 86).Add(Kit.Label("", Hue.Pink, 40, 310, 60).At(0, 3).Is(out m_VideoName)).At(0, -58),
        Kit.Flag(96, out flag).At(0, -134),
        Kit.Words("", 28, 252, 44).At(0, -194).Is(out country));

    SceneObject BuildVotes()
    {
        var stars = new SceneObject("Votes");
        m_Vote = new SceneObject[Stars];
        for (var i = 0; i < Stars; i++)
        {
            // The full star lies on the empty one and is only switched on and off. The keys run
            // from DanceVote01 to DanceVote03, and their last digit is the vote.
            var place = Kit.Icon("UI/star_empty", 124).Pressable($"{Vote}{i + 1}").Add(Kit.Icon("UI/star", 128).Is(out m_Vote[i]));
            place.Name = $"{Vote}{i + 1}";
            m_Vote[i].Active = false;
            // Gives x = -142, 0 and 142, the middle star 10 higher. The row is centred only for
            // three stars.
            stars.Add(place.At((i - 1) * 142, i == 1 ? 10 : 0));
        }
        return stars;
    }

    // ------------------------------------------------------------------ the film

    protected override void Init()
    {
        base.Init();
        m_ReplayBtn.Active = false;
        // Without a film nothing is subscribed and no clock starts.
        if (recordVideoManage is not { Film: { } film } films) return;
        m_VideoName.Content = films.ClipName;
        flag.Sprite = Resources.Load<Sprite>(film.countryFlagImage);
        country.Content = CountryJsonData.Spoken(film.countryFlagImage);
        (var calm, glad) = GymnastPortrait.Take(films.Performer!);
        if (calm != null) portrait.Sprite = calm;
        portrait.Object.Active = calm != null;
        films.RecordVideoFinish += OnFinish;
        films.RecordVideoPlay += ShowTime;
        // Must come before ShowTime, because OpenCurtain looks for the picture below m_RowImage.
        m_RowImage.Add(LivePicture.Build(films.m_RecordCamera.Object, Width, Height));
        Darken(0, 1);
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_13_Voting_Video_Start");
        // The film may have announced its start before this window was listening, so the clock is
        // started here too. A second start only replaces the first.
        ShowTime();
    }

    void Darken(float from, float to)
    {
        var glass = Object.GetBelow<Veil>()!;
        Tweens.Value(glass, from, to, 0.25f, strength => glass.Strength = strength).InRealTime();
    }

    void ShowTime()
    {
        const float closes = 0.8f;
        m_PlayFinish = false;
        // Both curtain movements hang on the left half, though they move the two halves, so this
        // one call stops them all.
        Tweens.Cancel(left);
        // Shut at once, since the opening waits 0.4 seconds. It then lasts until 1.1, and the
        // closing runs from 14.2 to 15.
        OpenCurtain(0);
        Tweens.Value(left, 0, 1, 0.7f, OpenCurtain).With(Ease.InOutCubic).After(0.4f);
        // The curtain closes in time, so that nobody sees her stop in the middle of a move.
        Tweens.Value(left, 1, 0, closes, OpenCurtain).With(Ease.InOutCubic).After(GameRecordManage.ClipSeconds - closes);
        time?.Cancel();
        time = Tweens.Value(Object, 0, GameRecordManage.ClipSeconds, GameRecordManage.ClipSeconds, seconds =>
        {
            // The fraction is cut off: 9.7 seconds show as 00:09. The minutes are fixed, so a clip
            // must stay under a minute.
            m_VideoTime.Content = $"00:{(int)seconds:D2}";
            m_VideoBar.Value = seconds / GameRecordManage.ClipSeconds;
        }).Then(() =>
        {
            m_PlayFinish = true;
            m_Tip.Active = !HasVoted;
        });
    }

    void OpenCurtain(float open)
    {
        // Each half is 406 wide. Closed, the left one is centred at -188 and reaches from -391 to
        // 15, so the halves overlap by 30. Open, it has moved 416 further and ends at -401, beyond
        // the window's edge at -376.
        const float closed = Width / 4, way = Width / 2 + 40;
        left.LocalPosition = new(-closed - way * open, 0, 0);
        right.LocalPosition = new(closed + way * open, 0, 0);
        // While the window fades in or out, she would be seen through the closed curtain.
        m_RowImage.GetBelow<RawImage>()!.Alpha = open > 0 ? 1 : 0;
    }

    void OnFinish()
    {
        m_ReplayBtn.Active = true;
        m_ReplayBtn.PopUp(0.3f);
        // Without a vote the window stays open, waiting for stars or a replay.
        if (!HasVoted) return;
        m_Tip.Active = false;
        CloseBtnClick();
    }

    // ------------------------------------------------------------------ the vote

    protected override void OnButtonClickWithButtonName(string key)
    {
        // DanceVote02 ends in '2', which gives 2 stars. Only one digit is read.
        if (key.StartsWith(Vote, StringComparison.Ordinal)) Give(key[^1] - '0');
        else if (key == "VideoRePlay")
        {
            m_ReplayBtn.Active = false;
            // Leads back to ShowTime through RecordVideoPlay.
            recordVideoManage?.PlayDance();
        }
        // A vote during the clip lets it play on, and OnFinish closes the window. After the clip
        // nothing else would, so the vote itself does. The replay key is left out, or the window
        // would close on the clip just begun.
        if (HasVoted && m_PlayFinish && key != "VideoRePlay") StartRoutine(LeaveSoon());
    }

    void Give(int stars)
    {
        m_VoteNum = stars;
        m_Tip.Active = false;
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_13a_Vote");
        for (var i = 0; i < m_Vote.Length; i++)
        {
            var star = m_Vote[i];
            // A lower vote puts stars out again: from 3 to 1, the second and third go dark.
            star.Active = i < stars;
            Tweens.Cancel(star);
            // A cancelled pop may have left the star at some size in between.
            star.LocalScale = Vector3.One;
            // The stars follow each other at 0, 0.12 and 0.24 seconds.
            if (i < stars) StartRoutine(Shine(star, i * 0.12f, last: i == stars - 1));
        }
    }

    /// <summary>The star stays; its light flies to her.</summary>
    IEnumerator Shine(SceneObject star, float after, bool last)
    {
        star.PopUp(0.35f).After(after);
        yield return Wait.Seconds(after + 0.2f);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
        Joy.At(star, JoyStep.Touch);
        var light = Kit.Icon("UI/star", 62);
        m_ScaleParent.Add(light);
        light.Position = star.Position;
        // Below the film, for there she dances.
        yield return light.FlyTo(portrait.Object.Position, 0.42f, 0.5f, aside: -0.8f);
        light.Destroy();
        // Only the last light changes her face and brings the next button, so this happens once
        // for a vote, whatever its stars.
        if (!last) yield break;
        if (glad != null) portrait.Sprite = glad;
        portrait.Object.GrowFrom(1.14f, 0.5f).With(Ease.OutElastic).InRealTime();
        Joy.At(portrait.Object, JoyStep.PieceDone);
        OfferNext();
    }

    /// <summary>Brings the button that leads on. No hand points at it: she may watch to the end, and then the window goes by itself.</summary>
    void OfferNext()
    {
        // Once the clip is over, the vote already closes the window through LeaveSoon.
        if (next.Active || m_PlayFinish) return;
        next.Active = true;
        next.PopUp(0.35f);
    }

    IEnumerator LeaveSoon()
    {
        // For this second no tap can change the vote or start a replay. The lock is released
        // before the window closes.
        using (TouchLock.Hold(this)) yield return Wait.Seconds(1);
        CloseBtnClick();
    }

    /// <summary>The glass and the way back go together with the window.</summary>
    public override void CloseBtnClick()
    {
        // Closing can be asked for more than once, by a button, OnFinish or LeaveSoon. The fade
        // must not start anew from full strength.
        if (!Leaving)
        {
            Darken(1, 0);
            back.ScaleTo(0, 0.2f).InRealTime();
        }
        base.CloseBtnClick();
    }

    /// <summary>Ends the film first, so that the hall is as it was when others hear that this window has closed.</summary>
    public override void ClosePopup()
    {
        LetGo();
        base.ClosePopup();
    }

    void LetGo()
    {
        if (recordVideoManage is not { Destroyed: false } films) return;
        // Unsubscribed and forgotten before CleanVideo, which calls onEnd: whatever that sets off,
        // a second LetGo finds null and returns.
        films.RecordVideoFinish -= OnFinish;
        films.RecordVideoPlay -= ShowTime;
        recordVideoManage = null;
        films.CleanVideo();
    }

    protected override void Clean()
    {
        LetGo();
        base.Clean();
    }
}
