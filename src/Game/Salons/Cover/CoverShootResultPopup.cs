/*
 * Lets the player choose one of three photographs, prints it as a cover, and offers to decorate
 * it, save it or go on. OnWake hangs the photographs above the screen with the third one chosen,
 * and showAppear drops them; OnPhotoClick changes the choice, and the tick starts
 * showSelectEffect, which prints the cover and brings the other buttons. The photographs
 * themselves, with their covers and files, are reached through the scene manager by their id; a
 * CSResultItem shows a texture and reports taps. Longer movements hold a TouchLock until they end.
 */
namespace Game;

/// <summary>Three photographs: she takes the best one, and it becomes the cover.</summary>
public sealed class CoverShootResultPopup : VimoGenericPopupBase
{
    /// <summary>
    /// These sizes build on one another: a photograph is 375 units high, the chosen one 450, and
    /// the finished cover 375 * 1.5 * 1.16 = 652.5.
    /// </summary>
    const float PrintHeight = 375, Chosen = 1.2f, AsCover = 1.5f, Larger = 1.16f;

    /// <summary>
    /// The index is the number of a CoverPhotoID, so order and count must match that enum.
    /// </summary>
    static readonly (float X, float Y, float Lean)[] places = [(-330, 50, 6), (0, 100, 0), (330, 50, -6)];

    public SceneObject m_Character = null!, mPeopleTalk = null!;
    public SceneObject mBtnOk = null!, mBtnSave = null!, mNextButton = null!, DecorateButton = null!, RetryButton = null!, Thought = null!;

    /// <summary>Where the photographs hang, and before them the chosen one.</summary>
    public SceneObject m_Root_Low = null!, m_Root_High = null!;
    public BesidePresenter Place = null!;

    readonly Dictionary<CoverPhotoID, CSResultItem> m_PhotoViewDict = [];
    /// <summary>
    /// Set in OnWake and not null from there on. Its object hangs in m_Root_High, the others in
    /// m_Root_Low.
    /// </summary>
    CSResultItem m_SelectedItem = null!;
    CoverShootSceneManager covershootSceneManager = null!;
    Routine speaking = null!;
    /// <summary>
    /// Null until the cover is printed, since the thought with the next scene comes up after that.
    /// </summary>
    Routine? thinking;
    /// <summary>
    /// The page that PrintPieces lays over the chosen photograph, in the photograph's own units;
    /// null before.
    /// </summary>
    SceneObject? page;
    /// <summary>
    /// Set when the file for the album is written, so that a second tap doesn't save the cover
    /// again.
    /// </summary>
    bool issaveImage;

    const VimoSceneID nextScene = VimoSceneID.Dressup;

    [Inject] SaveImageSignal m_SavePhotoSingal { get; set; } = null!;
    [Inject] CSRetrySingal csRetrySingal { get; set; } = null!;
    [Inject] CSCreateStarSignal crateStarSignal { get; set; } = null!;

    [Template(CoverShootSceneManager.Popup_Result)]
    static SceneObject Template()
    {
        var take = Kit.RoundButton("check", "SureSelect").Calls();
        take.LocalScale = new(1.35f);
        var decorate = Kit.Picture("UI/round_pink").Add(Kit.Icon("icon/Sticker_10", 62).At(0, 2)).Pressable("Decorate");
        decorate.Name = "Decorate";
        decorate.LocalScale = new(1.5f);
        return Presenter.Popup<CoverShootResultPopup>(CoverShootSceneManager.Popup_Result, popup =>
        [
            new SceneObject("Stars").With<CreateStarControl>().At(0, 420),
            new SceneObject("Prints",
                new SceneObject("Low", [.. Enum.GetValues<CoverPhotoID>().Select(id => CSResultItem.Build(id, PrintHeight))]).Is(out popup.m_Root_Low),
                new SceneObject("High").Is(out popup.m_Root_High),
                take.Is(out popup.mBtnOk)).With<BesidePresenter>(place => place.Width = 1130).Is(out popup.Place),
            Presenter.Build("txt_cover_best", out popup.m_Character, out popup.mPeopleTalk),
            Kit.Corner(0, 1, Kit.RoundButton("replay", "covershootRetry").At(65, -70).Is(out popup.RetryButton)),
            Kit.Corner(0, 0.5f, decorate.At(100, -20).Is(out popup.DecorateButton)),
            Kit.Corner(1, 0,
                // A third tap on the editor's "Done" falls here.
                Kit.GoButton("txt_share_save", "SaveImage", width: 252, sign: "photo").Calls().At(-177, 48).Is(out popup.mBtnSave),
                Kit.SideButton("txt_next", "nextScene", width: 220, sign: "play").At(-177, 150).Is(out popup.mNextButton),
                GameGenericSceneBase.BuildBubble(nextScene, key: "nextScene").At(-177, 266).Is(out popup.Thought)),
        ]);
    }

    // ------------------------------------------------------------------ coming in

    protected override void OnWake()
    {
        base.OnWake();
        covershootSceneManager = Scenes.FindParts<CoverShootSceneManager>().First();
        mPeopleTalk.LocalScale = Vector3.Zero;
        foreach (var item in Object.GetAll<CSResultItem>())
        {
            var (x, _, lean) = places[(int)item.PhotoID];
            m_PhotoViewDict[item.PhotoID] = item;
            item.onPhotoClick = OnPhotoClick;
            // They wait a screen's height up, at their final X and lean, so showAppear has to move
            // Y alone.
            item.Object.LocalPosition = new(x, Canvas.UsualHeight, 0);
            item.Object.LocalAngles = new(0, 0, lean);
            item.SetSprite(covershootSceneManager.GetPhotoSprite(item.PhotoID));
        }
        m_SelectedItem = m_PhotoViewDict[CoverPhotoID.CS_Cover_03];
        m_SelectedItem.SetSelected(true);
        // High is added after Low and therefore drawn over it, so the larger photograph covers its
        // neighbours' edges. KeepLocal fits because both roots have the same origin.
        m_SelectedItem.Object.SetParent(m_Root_High, Placement.KeepLocal);
        m_SelectedItem.Object.LocalScale = new(Chosen);
        // The tick comes with PutTick, the others at the end of showSelectEffect. The button for
        // another try is there from the start.
        mBtnSave.Active = mNextButton.Active = mBtnOk.Active = DecorateButton.Active = Thought.Active = false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        speaking = StartRoutine(Presenter.Come(m_Character, mPeopleTalk));
        StartRoutine(showAppear());
    }

    /// <summary>It doesn't grow like other popups: its glass fades in, and the pictures fall into place.</summary>
    public override void ShowPopup() => Presenter.ShowGlass(Object, true);

    IEnumerator showAppear()
    {
        using var quiet = TouchLock.Hold(this);
        // Sorted by id, because a dictionary promises no order.
        foreach (var (id, item) in m_PhotoViewDict.OrderBy(each => each.Key))
        {
            item.Object.MoveY(places[(int)id].Y, 0.8f).With(Ease.OutBack);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
            // The last wait is as long as a fall, so the tick appears when the third photograph
            // has landed, after 0.2 + 0.2 + 0.8 = 1.2 seconds.
            yield return Wait.Seconds(id == CoverPhotoID.CS_Cover_03 ? 0.8f : 0.2f);
        }
        PutTick();
    }

    // ------------------------------------------------------------------ choosing

    void OnPhotoClick(CSResultItem item)
    {
        // A second tap on the chosen one would take it out and put it back, with all its effects.
        if (item == m_SelectedItem) return;
        m_SelectedItem.Object.ScaleTo(1, 0.25f);
        m_SelectedItem.SetSelected(false);
        m_SelectedItem.Object.SetParent(m_Root_Low, Placement.KeepLocal);
        m_SelectedItem = item;
        item.Object.SetParent(m_Root_High, Placement.KeepLocal);
        item.Object.ScaleTo(Chosen, 0.3f);
        item.SetSelected(true);
        Joy.At(item.Object, JoyStep.Chosen);
        PutTick();
    }

    /// <summary>Puts the tick on the lower edge of the chosen photograph.</summary>
    void PutTick()
    {
        // The tick follows the photograph's lean, 22 units beyond its enlarged lower edge: down is
        // 450 / 2 + 22 = 247. For the left one, at (-330, 50) and leaning by 6 degrees, that is
        // about (-304, -196); for the upright middle one (0, -147).
        var (x, y, lean) = places[(int)m_SelectedItem.PhotoID];
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(lean));
        var down = PrintHeight * Chosen / 2 + 22;
        mBtnOk.At(x + sin * down, y - cos * down);
        mBtnOk.Active = true;
        mBtnOk.LocalScale = new(1.35f);
        mBtnOk.PopUp(0.3f);
    }

    protected override void OnButtonClickWithButtonName(string key)
    {
        GameFlurry.DeltaDNA_UIInteraction(key, UIType.Button);
        // The keys are those given to the buttons in Template, so both must change together.
        switch (key)
        {
            case "SureSelect": StartRoutine(showSelectEffect()); break;
            case "nextScene": GoOn(); break;
            case "SaveImage": SaveImage(); break;
            // The signal is handed over as an action and sent when the photographs have left the
            // screen.
            case "covershootRetry": StartRoutine(HidePanel(csRetrySingal.Dispatch)); break;
            case "Decorate": Decorate(); break;
            default: base.OnButtonClickWithButtonName(key); break;
        }
    }

    /// <summary>
    /// Turns the choice into a cover: the other photographs leave, the chosen one moves to the
    /// middle and loses its edge, the cover is printed, and then the buttons come. The lock lasts
    /// over all of it, so no tap meets a half-finished cover.
    /// </summary>
    IEnumerator showSelectEffect()
    {
        using var quiet = TouchLock.Hold(this);
        speaking.Stop();
        Presenter.Speak(mPeopleTalk, false, 0.2f);
        mBtnOk.Active = false;
        m_SelectedItem.SetAbleClick(false);
        foreach (var item in m_PhotoViewDict.Values)
        {
            if (item == m_SelectedItem) continue;
            // The loop has a new item in each round, so each of these actions hides its own
            // photograph.
            item.Object.MoveY(Canvas.UsualHeight, 0.5f).With(Ease.InBack).Then(() => item.Object.Active = false);
            yield return Wait.Seconds(0.2f);
        }
        // The second photograph starts at 0.2 seconds and is gone at 0.7; the cover begins to move
        // at 0.8.
        yield return Wait.Seconds(0.4f);
        Presenter.Leave(m_Character, 0.4f);
        // In a narrow window the buttons would lie on it.
        var aside = Math.Min(0, Object.Rectangle!.Width - 1170);
        // At a width of 1000 units aside is -170; from 1170 on it is 0 and nothing gives way.
        Tweens.Value(Place, Place.Taken, aside, 0.5f, taken => Place.Taken = taken).With(Ease.InOutSine);
        m_SelectedItem.Object.MoveTo(new(0, -3, 0), 0.5f);
        m_SelectedItem.Object.ScaleTo(AsCover * Larger, 0.5f).With(Ease.InOutSine);
        m_SelectedItem.Object.TurnTo(Vector3.Zero, 0.5f);
        m_SelectedItem.BecomePage(0.5f);
        yield return Wait.Seconds(0.5f);

        // This must come before PrintPieces. It marks the cover as printed, and without that mark
        // CoverPage.Build leaves out the name and the words which PrintPieces looks for.
        covershootSceneManager.GetPhoto(m_SelectedItem.PhotoID).PrintCover();
        Joy.At(m_SelectedItem.Object, JoyStep.RoomDone);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        yield return PrintPieces();

        mBtnSave.Active = true;
        mBtnSave.PopUp(0.2f);
        yield return null;
        mNextButton.Active = DecorateButton.Active = true;
        mNextButton.PopUp(0.25f);
        DecorateButton.PopUp(0.35f);
        thinking = StartRoutine(GameGenericSceneBase.Think(Thought));
        crateStarSignal.Dispatch(5, Chance.Range(20, 51), AddScore);
    }

    /// <summary>The stars only fall for joy: nobody counts their points here.</summary>
    void AddScore(int value) { }

    /// <summary>The photograph is printed: her name, words one after the other, a seal that is stamped on, and light that runs over it all.</summary>
    IEnumerator PrintPieces()
    {
        var photo = covershootSceneManager.GetPhoto(m_SelectedItem.PhotoID);
        page = CoverPage.Build(photo.Cover!);
        // 375 / 512 makes the page as high as the photograph below it. The photograph's own scale
        // then enlarges both together.
        page.LocalScale = new(PrintHeight / CoverPage.Height);
        m_SelectedItem.Object.Add(page);
        var name = page.Find("Name")!;
        var words = page.Find("Words")!;
        // The pieces are hidden before the first wait, so the finished words aren't seen ahead of
        // their entrance.
        var pieces = words.Children.ToArray();
        foreach (var piece in pieces) piece.Active = false;
        // A cover on white paper without a scene has no foot, so there may be nothing to fade in.
        if (page.Find("Foot")?.Get<RawImage>() is { } foot)
        {
            var strength = foot.Alpha;
            foot.Alpha = 0;
            foot.FadeTo(strength, 0.4f);
        }
        name.PopUp(0.4f);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_05);
        yield return Wait.Seconds(0.35f);
        // The seal is the first child, but it is kept for the end, as a stamp on the finished
        // page.
        foreach (var piece in pieces.Where(piece => piece.Name != "Seal"))
        {
            piece.Active = true;
            piece.PopUp(0.3f);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_09);
            yield return Wait.Seconds(0.1f);
        }
        // The seal is missing when no place was free for it.
        if (pieces.FirstOrDefault(piece => piece.Name == "Seal") is { } seal)
        {
            yield return Wait.Seconds(0.15f);
            seal.Active = true;
            // The seal has a scale of its own, 0.92, which must be its size in the end. It starts
            // at 2.2 * 0.92 = 2.02 and comes down to that.
            var size = seal.LocalScale.X;
            seal.LocalScale = new(2.2f * size);
            yield return seal.ScaleTo(size, 0.14f).With(Ease.InQuad);
            VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        }
        var light = new SceneObject("Light") { LocalAngles = new(0, 0, -20) }.With<Image>(image =>
        {
            image.Color = Color.White.WithAlpha(0.38f);
            image.Touchable = false;
            image.Rectangle.Size = new(70, 720);
        });
        // The page is 410 wide, so the slanting light starts and ends outside it, where the page's
        // mask hides it.
        page.Add(light.At(-340, 0));
        light.MoveX(340, 0.65f).With(Ease.InOutSine).Then(light.Destroy);
        // This is shorter than the light's 0.65 seconds, so the buttons appear while it still
        // runs.
        yield return Wait.Seconds(0.3f);
    }

    // ------------------------------------------------------------------ with stickers and frames

    void Decorate()
    {
        var photo = covershootSceneManager.GetPhoto(m_SelectedItem.PhotoID);
        // If the editor doesn't open, all stays as it was.
        if (VimoMainController.ShowPopup<ImageEditorPopup>(ImageEditorPopup.Path, IModalMaskType.NonMasked) is not { } editor) return;
        // The same arrow turns her stickers there, and here it would throw them away.
        RetryButton.Active = false;
        editor.Edit(photo);
        // The page laid over the photograph shows the cover without her decorations. It is taken
        // away on closing, and the item gets the texture which the place on the film shows by
        // then.
        editor.onClosed = () =>
        {
            if (page != null) page.Destroy();
            m_SelectedItem.SetSprite(photo.m_Photo.Texture);
        };
    }

    // ------------------------------------------------------------------ ways out

    void GoOn()
    {
        VimoMainController.EnterScene(nextScene);
        ClosePopup();
    }

    /// <summary>Saves the chosen cover in the player's album and goes on, whatever the album says. What it couldn't take is tried again at her next
    /// visit.</summary>
    void SaveImage()
    {
        if (issaveImage) return;
        // The file is written before the album is asked, so a failure here is known at once and
        // leaves issaveImage false for another try.
        var file = covershootSceneManager.GetPhoto(m_SelectedItem.PhotoID).WriteForAlbum();
        if (file == "")
        {
            // The disk is full. As long as she stays here the picture is there, and she can try again.
            VimoNative.ShowPrompt(GameLocalization.Get(SaveImageCommand.Failed));
            return;
        }
        issaveImage = true;
        m_SavePhotoSingal.Dispatch(file, saved =>
        {
            // She may have tapped "Next" meanwhile.
            if (Leaving) return;
            // GoOn is reached either way: at the end of ShowKept, or at once if the album didn't
            // take the cover.
            if (saved) StartRoutine(ShowKept());
            else GoOn();
        });
    }

    /// <summary>Shows that the cover is saved: it jumps, gets a tick, and flies to where pictures are kept.</summary>
    IEnumerator ShowKept()
    {
        // The lock keeps taps away until GoOn, so the scene can't be entered twice from here.
        using var quiet = TouchLock.Hold(this);
        StopThinking();
        mNextButton.Active = DecorateButton.Active = RetryButton.Active = false;
        var cover = m_SelectedItem.Object;
        var (rest, size) = (cover.LocalPosition, cover.LocalScale.X);
        Joy.At(cover, JoyStep.PieceDone);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_15);
        // The tick is a child of the cover and is placed in its unscaled units, at about (138,
        // -175), in the lower right corner. So it grows, jumps and flies with it.
        var tick = Kit.Icon("UI/badge_check", 74).At(PrintHeight * CoverPage.Ratio / 2 - 12, 12 - PrintHeight / 2);
        cover.Add(tick);
        tick.PopUp(0.35f, from: 0, over: 0.3f);
        yield return Tweens.Value(cover, 0, 1, 0.4f, part => cover.LocalPosition = rest + new Vector3(0, 34 * Motions.Hop(part), 0));
        yield return Wait.Seconds(0.6f);
        yield return cover.FlyTo(mBtnSave.Position, 0.5f, 0.06f);
        cover.Active = false;
        // The button answers as the cover arrives at it.
        mBtnSave.PopUp(0.3f, from: 0.8f, over: 0.2f);
        yield return Wait.Seconds(0.25f);
        GoOn();
    }

    /// <summary>
    /// Stops the routine as well as hiding the thought. Before the cover is printed there is no
    /// routine yet.
    /// </summary>
    void StopThinking()
    {
        thinking?.Stop();
        Thought.Active = false;
    }

    /// <summary>
    /// Clears the popup in the rhythm in which it came, then runs the action and closes. Both wait
    /// for the last photograph, 1.2 seconds in all.
    /// </summary>
    IEnumerator HidePanel(Action action)
    {
        using var quiet = TouchLock.Hold(this);
        StopThinking();
        mBtnOk.Active = mBtnSave.Active = mNextButton.Active = DecorateButton.Active = false;
        speaking.Stop();
        Presenter.Speak(mPeopleTalk, false).Then(() => Presenter.Leave(m_Character, 0.5f));
        foreach (var (id, item) in m_PhotoViewDict.OrderBy(each => each.Key))
        {
            item.Object.MoveY(Canvas.UsualHeight, 0.8f).With(Ease.InBack);
            yield return Wait.Seconds(id == CoverPhotoID.CS_Cover_03 ? 0.8f : 0.2f);
        }
        action();
        ClosePopup();
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        // This id closes the popup without entering another scene, unlike OnBackButtonPress.
        if (id == VimoUIButtonID.Common_Back) CloseBtnClick();
        else base.OnButtonClickWithButtonId(id);
    }

    protected override bool OnBackButtonPress()
    {
        // While a movement holds the lock the press is taken but does nothing, so going back can't
        // break into the falling, printing or flying.
        if (TouchLock.Closed) return true;
        ClosePopup();
        GameFlurry.m_CurDeltaDNAEntryType = DeltaDNAEntryType.done;
        GameFlurry.m_CurDeltaDNAExitType = DeltaDNAExitType.done;
        // Going back leads to the map, not to the scene that GoOn enters.
        VimoMainController.EnterScene(VimoSceneID.Map);
        return true;
    }

    /// <summary>It doesn't shrink like other popups, but closes at once.</summary>
    public override void CloseBtnClick() => ClosePopup();
}

/// <summary>One of the three photographs.</summary>
public sealed class CSResultItem : VimoUINormalButton
{
    CoverPhotoID m_PhotoID;
    SceneObject m_Selected = null!;
    RawImage m_Photo = null!;

    /// <summary>Lies over the chosen photograph, so that a tap on it does nothing.</summary>
    VimoUINormalButton scalePanel = null!;

    /// <summary>
    /// Empty until OnWake sets it, so a click needs no test for null.
    /// </summary>
    public Action<CSResultItem> onPhotoClick = _ => { };
    public CoverPhotoID PhotoID => m_PhotoID;

    public static SceneObject Build(CoverPhotoID id, float height)
    {
        var print = CoverShootPhotoView.Choice($"{id}", height, 14, out var marker);
        return print.With<CSResultItem>(item =>
        {
            item.m_PhotoID = id;
            item.pressScale = null;
            item.m_Selected = marker;
            print.Is(out item.m_Photo).Add(new SceneObject("scalePanel").With<Image>(touch =>
            {
                // Invisible, but still there to be touched, and as large as the whole print with
                // its edge.
                touch.Alpha = 0;
                touch.Rectangle.Size = print.Rectangle!.Size;
            }).Pressable("scalePanel").Is(out item.scalePanel));
            // The panel is for the chosen photograph, and SetSelected turns it on.
            item.scalePanel.Object.Active = false;
        });
    }

    protected override void OnClick()
    {
        base.OnClick();
        onPhotoClick(this);
    }

    public void SetSprite(Texture? picture) => m_Photo.Texture = picture;

    /// <summary>Takes the white edge off a photograph; what is left is the paper's own.</summary>
    public void BecomePage(float seconds) => Object.Find("Paper")!.ScaleTo((m_Photo.Rectangle.Height + 3) / Object.Find("Paper")!.Rectangle!.Height, seconds);

    /// <summary>
    /// Click and panel go opposite ways here: the chosen photograph takes no click itself, and the
    /// panel over it catches the tap.
    /// </summary>
    public void SetSelected(bool enable)
    {
        handleClick = !enable;
        scalePanel.Object.Active = m_Selected.Active = enable;
    }

    /// <summary>
    /// Click and panel go the same way here, and the marker goes off in both cases. With false, as
    /// after the choice, neither is left to answer a tap.
    /// </summary>
    public void SetAbleClick(bool enable)
    {
        handleClick = scalePanel.Object.Active = enable;
        m_Selected.Active = false;
    }
}
