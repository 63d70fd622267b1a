/*
 * Runs the step in which the hall is furnished and its tune chosen: tabs pick a kind of thing, a
 * list offers its pieces, and a tap puts the piece into the hall. The step signal drives it all:
 * DesignStage shows the panel, another step hides it, and PlayDance also destroys the view. A tap
 * goes through Pick to SetScene, which replaces the piece, records its number and writes the new
 * list of pieces to contestData for the later steps. A tune then starts to play, while another
 * kind of piece locks touches for a second. A song of the player's own takes a separate way,
 * through GameMusicControl and the two music signals.
 */
using Game.Places;

namespace Game;

/// <summary>She decorates the hall and chooses the tune. She stands before it and is glad of every change.</summary>
public sealed class ContestDesignStageControl : GameView
{
    const float SlideSeconds = 0.3f, FlySeconds = 0.6f, LockedSeconds = 1;

    /// <summary>Where the panel is while it is away, and in view.</summary>
    const float PanelAway = 400, PanelShown = 16;

    /// <summary>
    /// The things of a kind share ListHeight between them; LargestThing keeps a short list from
    /// having huge buttons.
    /// </summary>
    const float ListWidth = 186, ListHeight = 590, LargestThing = 138;

    /// <summary>
    /// Listed from top to bottom. The first one is opened on arrival, and ChangeCamera has no view
    /// for Music, so opening it leaves the camera's flight to the floor alone.
    /// </summary>
    static readonly ContestCategory[] tabs = [ContestCategory.Music, ContestCategory.Decorate, ContestCategory.Floor, ContestCategory.Wall, ContestCategory.Roof];
    static readonly ContestCategory[] tabsElsewhere = [ContestCategory.Music, ContestCategory.Floor];

    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] MusicManager musicManager { get; set; } = null!;
    [Inject] MusicSuccessPlaySignal successPlaySignal { get; set; } = null!;
    [Inject] MusicSongIsPreparedToPlaySignal songIsPreparedToPlaySignal { get; set; } = null!;

    /// <summary>
    /// In the order of the offered tabs, so that the first entry is the topmost tab.
    /// </summary>
    readonly List<ContestCategoryButton> categories = [];

    /// <summary>What she has chosen of each kind, in the order in which the hall is built again for a film.</summary>
    readonly OrderedDictionary<ContestCategory, int> m_PartyDict = [];

    SceneObject hall = null!;
    HallPieces pieces = null!;
    StageLight light = null!;
    Audience crowd = null!;
    SceneObject m_DesignStageMainUIPanel = null!, tabRow = null!, m_NextStepButton = null!;
    VimoScrollControl m_ScrollItem = null!;
    GameMusicPauseButton musicPauseBtn = null!;
    ContestCategoryButton? m_SelectedCategoryButton;
    /// <summary>
    /// Both belong to the list as it was last filled. Offer sets the selected one anew, while
    /// ownSong changes only when a list with an own song is built.
    /// </summary>
    ContestItemButton? m_SelectedItemButton, ownSong;
    /// <summary>
    /// Keeps the event for the own song's button to its first appearance, however often the list is
    /// filled again.
    /// </summary>
    bool ownSongOffered;
    GameMusicControl music = null!;
    HappyAboutHall? her;
    /// <summary>
    /// The first stays true once something has been chosen, also through later visits to this step.
    /// The second is true from ShowUI to HideUI and lets Pick refuse late taps.
    /// </summary>
    bool m_HaveShowNextButton, shown;

    /// <summary>How the crowd is while nothing changes. Two fingers can bring two pieces at once, so it can't be asked then.</summary>
    float calm;

    bool AtTheBeach => globalData.CurSceneID == VimoSceneID.SummerBeach;

    /// <summary>
    /// The hall must already hold its StageLight and its Audience; the audience may still be
    /// inactive.
    /// </summary>
    public static SceneObject Build(SceneObject hall) => new SceneObject("Design").With<Rectangle>(part => part.Fill()).With<ContestDesignStageControl>(design =>
    {
        design.hall = hall;
        design.pieces = new(hall);
        design.light = hall.Get<StageLight>()!;
        design.crowd = hall.GetBelow<Audience>(inactive: true)!;
        var tabs = new SceneObject("Tabs").At(-ListWidth / 2 - 58, 0).Is(out design.tabRow);
        var list = Kit.ItemList(ListWidth, ListHeight).Is(out design.m_ScrollItem).Framed(Hue.Violet);
        var shelf = new SceneObject("Shelf", tabs, list).At(-192, 40);
        design.Object.Add(
            Kit.Corner(0, 1, Kit.RoundButton<GameMusicPauseButton>("music_on", "MusicPause").At(-164, -70).Is(out design.musicPauseBtn)),
            Kit.Corner(1, 0.5f, new SceneObject("Panel", shelf).At(PanelAway, 0).Is(out design.m_DesignStageMainUIPanel)),
            Kit.Corner(1, 0, Kit.GoButton("txt_next", "GotoSelectMove", sign: "play").Calls(hops: false).At(-177, 48).Is(out design.m_NextStepButton)));
        // On means paused for this button, so its "on" picture is the one with the music off.
        design.musicPauseBtn.OnSprite = Resources.Load<Sprite>("UI/round_music_off");
        design.musicPauseBtn.OffSprite = Resources.Load<Sprite>("UI/round_music_on");
    });

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(PartyStepCommond);
        successPlaySignal.AddListener(OnPlayMusicSuccess);
        songIsPreparedToPlaySignal.AddListener(OnSongIsPreparedToPlay);
    }

    protected override void OnStart()
    {
        music = Object.GetAbove<GameMusicControl>()!;
        // Read before any new piece can raise the excitement to 1, for this is the value to which
        // StandStill returns.
        calm = crowd.Excitement;
        // This order of insertion becomes the order of the names in WriteStageData. At the beach
        // the other kinds get no entry, so SetScene doesn't record them either.
        foreach (var category in AtTheBeach ? (ContestCategory[])[ContestCategory.Floor, ContestCategory.Music]
            : [ContestCategory.Floor, ContestCategory.Decorate, ContestCategory.Wall, ContestCategory.Roof, ContestCategory.Music])
        {
            m_PartyDict[category] = 1;
            if (category == ContestCategory.Music) pieces.Replace(category, 1);
            else pieces.Take(category);
        }
        WriteStageData();

        const float gap = 104;
        var offered = AtTheBeach ? tabsElsewhere : tabs;
        for (var i = 0; i < offered.Length; i++)
        {
            var tab = ContestCategoryButton.Create(offered[i], tabRow);
            // Centres the column on its row: five tabs lie at 208, 104, 0, -104 and -208, two at
            // 52 and -52.
            tab.Object.At(0, ((offered.Length - 1) / 2f - i) * gap);
            tab.onCategoryClick = SelectCategory;
            categories.Add(tab);
        }
        m_NextStepButton.Active = false;
        // The loop above has put the first tune in place, and PlayForChoice comes after it is
        // handed over.
        contestData.SceneMusic = pieces[ContestCategory.Music];
        contestData.PlayForChoice();
    }

    // ------------------------------------------------------------------ coming and going

    void PartyStepCommond(ContestStep step)
    {
        if (step == ContestStep.DesignStage)
        {
            ShowUI();
            // Comes before the tab is chosen. If that tab is still open from an earlier visit,
            // SelectCategory returns at once and would not move the camera.
            ChangeCamera(ContestCategory.Floor);
            SelectCategory(categories[0]);
            StartRoutine(Arrive());
            return;
        }
        if (shown) HideUI();
        // The movement of the props depends on the pieces that now stand in the hall, so it is
        // fetched as this step is left for the dance.
        if (step == ContestStep.DesignDance) contestData.PropAnimator = pieces.GetPropAnimator(contestData.CurContestType);
        if (step != ContestStep.PlayDance) return;
        contestData.SceneMusic = pieces[ContestCategory.Music];
        Object.Destroy();
    }

    void ShowUI()
    {
        shown = true;
        // The hall itself is what she looks at.
        light.SoftFar = false;
        // The vault is seen from so near that they would be flat pictures.
        GymHall.SeatFriendsCloseBy(hall, contestData.CurContestType != ContestType.Vault);
        // Built on the first visit and kept; on later ones she just comes back.
        if (her == null) Object.Add((her = HappyAboutHall.Build()).Object);
        her.Come();
        musicPauseBtn.Object.MoveX(155, SlideSeconds).With(Ease.OutCubic);
        // The next button appears when the panel has arrived, even if nothing has been chosen yet.
        // The first choice merely draws attention to it, with a sound and a pulse.
        m_DesignStageMainUIPanel.MoveX(PanelShown, SlideSeconds).With(Ease.OutCubic).Then(() => m_NextStepButton.Active = true);
        if (m_HaveShowNextButton) Pulse();
    }

    /// <summary>Takes no taps until everything is in its place, and no back key, which leads home from here.</summary>
    IEnumerator Arrive()
    {
        using var quiet = TouchLock.Hold(this);
        yield return Wait.Seconds(SlideSeconds);
    }

    void HideUI()
    {
        shown = false;
        light.SoftFar = true;
        GymHall.SeatFriendsCloseBy(hall, false);
        // Stops a flight that is still under way, turn and lens included, so that it doesn't go on
        // pulling at the camera in the next step.
        if (Camera.Main is { } camera) Tweens.Cancel(camera.Object);
        if (her != null) her.Leave();
        m_NextStepButton.Active = false;
        // A panel still sliding in would work against the move out, and on arrival would switch
        // the next button on again.
        Tweens.Cancel(m_DesignStageMainUIPanel);
        m_DesignStageMainUIPanel.MoveX(PanelAway, SlideSeconds).With(Ease.InCubic);
        musicPauseBtn.Object.MoveX(-164, SlideSeconds).With(Ease.InCubic);
    }

    /// <summary>
    /// Does its work once, at the first tap on a thing or when an own song first plays.
    /// </summary>
    void RevealNextButton()
    {
        if (m_HaveShowNextButton) return;
        m_HaveShowNextButton = true;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
        m_NextStepButton.Active = true;
        m_NextStepButton.GrowFrom(0, SlideSeconds).With(Ease.OutElastic).Then(() => Pulse(after: SlideSeconds));
    }

    void Pulse(float after = 0)
    {
        Tweens.Cancel(m_NextStepButton);
        // A pulse that was cut off can leave any size between 1 and 1.1, and the new one has to
        // start from 1.
        m_NextStepButton.LocalScale = Vector3.One;
        m_NextStepButton.ScaleTo(1.1f, 1).With(Ease.InOutSine).After(after).BackAndForth();
    }

    // ------------------------------------------------------------------ what there is to choose

    void SelectCategory(ContestCategoryButton tab)
    {
        if (tab == m_SelectedCategoryButton) return;
        if (m_SelectedCategoryButton != null) m_SelectedCategoryButton.Selected = false;
        m_SelectedCategoryButton = tab;
        tab.Selected = true;
        // A tab can change the list in another step too, but the camera belongs to this view only
        // during DesignStage.
        if (contestData.CurDanceStep == ContestStep.DesignStage) ChangeCamera(tab.m_Category);
        StartRoutine(m_ScrollItem.LoadItemList(() => Offer(tab.m_Category)));
    }

    /// <summary>Fills the list with the things of a kind, so large that all of them are in view.</summary>
    void Offer(ContestCategory category)
    {
        var offersOwnSong = category == ContestCategory.Music && music.MusicPluginIsAvailable;
        var first = offersOwnSong ? ContestItemButton.OwnSong : 1;
        var last = category.GetCount();
        var count = last - first + 1;
        // A picked song outranks the recorded tune, whose number stays in m_PartyDict and is
        // marked again once the song is given up.
        var current = offersOwnSong && contestData.havePickedSong ? ContestItemButton.OwnSong : m_PartyDict[category];
        // Five things get 590 / 5 - 6 = 112 each, and the remaining 30 makes six gaps of 5. Four
        // would get 141.5, are held to 138, and have five gaps of 7.6.
        var size = Math.Min(ListHeight / count - 6, LargestThing);
        var gap = (ListHeight - count * size) / (count + 1);
        var grid = m_ScrollItem.GridGroup;
        grid.Cell = new(size);
        grid.Spacing = new(0, gap);
        grid.Padding = new(0, gap, 0, gap);
        // The old button goes with the old list. Were it kept, Select would later unmark a button
        // that is no longer shown.
        m_SelectedItemButton = null;
        for (var index = first; index <= last; index++)
        {
            var item = ContestItemButton.Create(category, index, contestData.CurContestType, size, grid.Object);
            if (index == ContestItemButton.OwnSong)
            {
                if (!ownSongOffered) VimoFlurry.LogEvent("UM_Upload_Music_Button_Impression");
                ownSongOffered = true;
                ownSong = item;
                // A tap only opens the choice of songs. The button is marked in
                // OnPlayMusicSuccess, so giving up the choice leaves the present tune selected.
                item.onItemClick = _ => music.OnClickPickMusicButton();
            }
            else item.onItemClick = Pick;
            if (index != current) continue;
            item.Selected = true;
            m_SelectedItemButton = item;
        }
        m_ScrollItem.InitSize();
    }

    void Pick(ContestItemButton item)
    {
        // Another finger has tapped "Next" while this one was still holding it.
        if (!shown) return;
        // Comes before the test for the same thing, so confirming what is already selected counts
        // as a choice too.
        RevealNextButton();
        if (item == m_SelectedItemButton) return;
        Select(item);
        SetScene(item.m_Category, item.m_index);
        Joy.At(item.Object, JoyStep.Chosen);
        if (her != null) her.Rejoice(item.m_Category == ContestCategory.Music);

        // What she chooses for her hall counts for how she dances in it.
        if (item.m_index == 2) globalData.m_floorRvUseCount++;
        if (item.m_index != 3) globalData.m_floorIAPUse = true;
    }

    void Select(ContestItemButton item)
    {
        if (m_SelectedItemButton != null) m_SelectedItemButton.Selected = false;
        m_SelectedItemButton = item;
        item.Selected = true;
    }

    void OnPlayMusicSuccess()
    {
        RevealNextButton();
        // The hall's tune would otherwise sound together with her song. It remains in SceneMusic
        // and in m_PartyDict.
        VimoAudio.StopTargetSound(contestData.SceneMusic);
        if (ownSong != null) Select(ownSong);
        NoLongerPaused();
    }

    /// <summary>Her song can't be heard, so the tune of before is the chosen one again.</summary>
    void OnSongIsPreparedToPlay(bool success)
    {
        // Only while the own song is the marked button. With another kind in the list nothing
        // needs marking again, and filling it with tunes would put them under the wrong tab.
        if (!success && ownSong != null && ownSong == m_SelectedItemButton) StartRoutine(m_ScrollItem.LoadItemList(() => Offer(ContestCategory.Music)));
    }

    // ------------------------------------------------------------------ the hall itself

    public void SetScene(ContestCategory category, int index)
    {
        var piece = pieces.Replace(category, index);
        // The number has to be recorded before WriteStageData, which builds its names from
        // m_PartyDict. A kind without an entry is placed in the hall but left out of the data.
        if (m_PartyDict.ContainsKey(category)) m_PartyDict[category] = index;
        WriteStageData();
        if (category == ContestCategory.Music) Play(piece);
        else StartRoutine(StandStill());
    }

    void Play(SceneObject? tune)
    {
        // Choosing one of the hall's tunes gives up a picked song, so that Offer marks the tune
        // next time. The song's player is paused before the tune starts.
        contestData.havePickedSong = false;
        contestData.pickedSongInfo = null;
        contestData.SceneMusic = tune;
        if (musicManager.MusicIsPlaying()) musicManager.MusicPause();
        contestData.PlayForChoice();
        NoLongerPaused();
    }

    /// <summary>
    /// Called when new music starts, so that the button doesn't go on showing a pause. Its
    /// animation is stopped and its size set back with it.
    /// </summary>
    void NoLongerPaused()
    {
        musicPauseBtn.isOn = false;
        musicPauseBtn.UpdateSprite();
        Tweens.Cancel(musicPauseBtn.Object);
        musicPauseBtn.Object.LocalScale = Vector3.One;
    }

    /// <summary>Nothing else can be chosen until the new piece stands. Meanwhile the crowd cheers. What she has tapped last by then comes next.</summary>
    IEnumerator StandStill()
    {
        // Each new touch replaces the one before, wherever it lands: a tap on a tab followed by
        // one beside all buttons leads to nothing.
        Vector2? tapped = null;
        using (TouchLock.Hold(this))
        {
            crowd.Excitement = 1;
            for (var left = LockedSeconds; left > 0; left -= Clock.Delta)
            {
                yield return null;
                foreach (var touch in Input.Touches)
                    if (touch.Phase == TouchPhase.Begun) tapped = touch.Position;
            }
            crowd.Excitement = calm;
        }
        // Runs after the lock is released, and looks for what lies under that place now. The
        // selected thing is passed over, since it already stands in the hall.
        if (tapped is { } place && HitTest.At(place)?.Object.GetAbove<VimoUINormalButton>() is { } button && button != m_SelectedItemButton) button.OnButtonClick();
    }

    /// <summary>
    /// Writes the whole list anew after each change, one name for each kind in m_PartyDict and in
    /// its order.
    /// </summary>
    void WriteStageData() =>
        contestData.m_CurDanceStageData = [.. m_PartyDict.Select(chosen => chosen.Key.GetItemScenePrefabsName(chosen.Value, contestData.CurContestType))];

    /// <summary>Moves the camera to where that part of the hall is seen best. For a tune it stays where it is.</summary>
    void ChangeCamera(ContestCategory category)
    {
        // The floor tab shows the apparatus' own furnishing where there is one, and otherwise the
        // whole floor, which at the beach gives way to the wide view.
        View? seen = category switch
        {
            ContestCategory.Wall     => View.Walls,
            ContestCategory.Decorate => View.Ornament,
            ContestCategory.Roof     => View.Roof,
            ContestCategory.Floor    => Apparatus.Of(contestData.CurContestType)?.Furnishing ?? View.WholeFloor,
            _ => null,
        };
        // Sea, sails and her friends on their towels belong to the beach.
        if (AtTheBeach && seen == View.WholeFloor) seen = View.Wide;
        if (seen is not { } view || Camera.Main is not { } camera) return;
        // Tabs tapped in quick succession would otherwise have two flights pulling at the camera
        // at once.
        Tweens.Cancel(camera.Object);
        camera.Object.MoveTo(view.Eye, FlySeconds).With(Ease.OutQuad);
        camera.Object.TurnTo(view.Angles, FlySeconds).With(Ease.OutQuad);
        // Bound to the camera's object like the move and the turn, so that one Cancel ends all
        // three.
        Tweens.Value(camera.Object, camera.FieldOfView, view.FieldOfView, FlySeconds, lens => camera.FieldOfView = lens).With(Ease.OutQuad);
    }
}
