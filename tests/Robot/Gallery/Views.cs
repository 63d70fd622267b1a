/*
 * Builds a book of four pages with a row of tabs, inside the running game. The gallery scene only
 * starts a GameInitializer that opens "views/room"; there Room makes the pages, tabs and frame,
 * and Turns connects them once the scene plays. Selecting a tab, by touch or by swipe, goes
 * through ToggleViewList, whose event opens the page of the same index. Each page is built by a
 * method of its own and keeps its own state, and the drawer is a template that is opened by its
 * path.
 */
using Game;

namespace Robot;

/// <summary>The interface's small helpers, four pages of them: what moves by itself, switches, popups, and the game's name. A tab or
/// a swipe opens the next.</summary>
static class Views
{
    /// <summary>
    /// Used by the Template attribute and by ShowPopup, so the two can't differ. It has to be a
    /// constant to stand in an attribute.
    /// </summary>
    const string Drawer = "views/drawer";
    static readonly Vector2 size = new(1010, 470);

    [Scene("gallery/views")]
    static IEnumerable<SceneObject> Start() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "views/room")];

    [Scene("views/room")]
    static IEnumerable<SceneObject> Room()
    {
        // The order counts: Turns opens a page by the index of its tab, so pages and pictures must
        // have the same order and number.
        SceneObject[] pages = [Moving(), Switches(), Popups(), Name()];
        var pictures = new[] { "UI/star", "UI/round_music_on", "UI/question", "UI/emblem_trophy" };
        var tabs = new SceneObject("Tabs").At(0, 270).With<ToggleGroup>();
        // The list is filled at once, so the tabs added to the group below and those given to
        // ToggleViewList are the same objects.
        List<SceneObject> all = [.. pictures.Select((picture, i) =>
        {
            var mark = Kit.Picture(PlayerKey.button_category_focus);
            // The tabs stand at -186, -62, 62 and 186. The invisible image on each takes the
            // touches; at 110 wide it leaves a gap of 14 to its neighbour.
            return new SceneObject($"Tab {i + 1}", Kit.Picture(PlayerKey.button_category_normal), mark, Kit.Icon(picture, 64)).At((i - 1.5f) * 124, 0)
                .With<Image>(touch => (touch.Alpha, touch.Rectangle.Size) = (0, new(110, 92))).With<Toggle>(toggle => toggle.Mark = mark);
        })];
        tabs.Add([.. all]);
        tabs.Add<ToggleViewList>(list => list.gameObjectList = all);

        var frame = new SceneObject("Frame").With<Rectangle>(part => part.Size = size).With<VimoUIBgTile9ScaleView>(border =>
        {
            border.ImgCorner = Resources.Load<Sprite>("UI/frame_corner")!;
            border.ImgHorizontal = Resources.Load<Sprite>("UI/frame_top")!;
            border.ImgVertical = Resources.Load<Sprite>("UI/frame_left")!;
            border.ImgCenter = Resources.Load<Sprite>("UI/frame_centre");
        });
        // The pages are both children of the book and its list of views; a page missing from
        // either would not be turned properly.
        var book = new SceneObject("Pages", pages).With<ViewToggle>(book => book.views = pages);
        // Whatever covers the screen's edges, the middle stays clear of it and the picture behind doesn't.
        yield return Kit.Screen(new SceneObject("Safe", new SceneObject("Behind", Kit.Background("Backdrop/dressing")).With<Rectangle>(part => part.Fill()).With<SafeAreaChildAntiFitter>(), Anchor(VimoUIAnchor.AnchorPos.Middle, tabs, frame.At(0, -40), book.At(0, -40)),
            Anchor(VimoUIAnchor.AnchorPos.TopLeft, Kit.Picture("UI/round_settings", more: image => image.Touchable = true).With<OpenSettingsButtonView>().At(65, -70)))
            .With<Rectangle>(part => part.Fill()).With<SafeAreaFitter>().With<GestureController>(finger => finger.dragThreshold = 90)).With<Turns>(turns => (turns.Tabs, turns.Book) = (tabs, book));
    }

    /// <summary>
    /// The anchor object goes to the named place and the parts keep their offsets from there: the
    /// settings button at (65, -70) lies inwards from the top left corner.
    /// </summary>
    static SceneObject Anchor(VimoUIAnchor.AnchorPos place, params ReadOnlySpan<SceneObject> parts) =>
        new SceneObject("Anchor").With<Rectangle>().With<VimoUIAnchor>(anchor => anchor.anchorPos = place).Add(parts);

    sealed class Turns : VimoGenericSceneBase
    {
        /// <summary>
        /// Set by Room while it builds the scene, and needed by the time PlayStart runs.
        /// </summary>
        public SceneObject Tabs = null!, Book = null!;

        protected override void PlayStart()
        {
            var list = Tabs.Get<ToggleViewList>()!;
            // The handler must be in place before the first selection below, or that selection
            // would open no page.
            list.ToggleSelectedEvent = _ => Book.Get<ViewToggle>()!.OpenView(list.SelectedIndex);
            list.SelectItemByIndex(0, allowEventDispatch: true);
            // The event carries no direction, so each swipe goes forward, and from the last page
            // to the first: (3 + 1) % 4 = 0.
            Object.GetBelow<GestureController>()!.OnSwipeEvent += () => list.SelectItemByIndex((list.SelectedIndex + 1) % list.ItemList.Count, allowEventDispatch: true);
        }
    }

    // ------------------------------------------------------------------ what moves by itself

    static SceneObject Moving()
    {
        // Twelve pictures at two a second make a dance of six seconds.
        SceneObject dancer = Kit.Picture("btn_dance_001").With<SpriteChangeAnimation>(film => (film.mPrefix, film.maxIndex, film.framesPerSecond) = ("btn_dance_", 12, 2)),
            star = Kit.Icon("UI/star", 120), heart = Kit.Icon("UI/heart", 100), coin = Kit.Icon("UI/coin", 96),
            medal = Kit.Icon("ico_champion_1", 110).With<SpriteAnimation>(film => (film.m_Sprites, film.timeDuration) = ([.. Enumerable.Range(1, 3).Select(place => Resources.Load<Sprite>($"ico_champion_{place}")!)], 0.8f));
        var bars = new SceneObject("Bars", Kit.GrowingBar(420, Hue.Pink).At(0, 0), Kit.GrowingBar(420, Hue.Sky).At(0, -58), Kit.GrowingBar(420, Hue.Gold).At(0, -116), Kit.GrowingBar(170, Hue.Green, standing: true).At(270, -58), Kit.GrowingBar(170, Hue.Pink, standing: true).At(326, -58));
        // The star turns itself, but the heart is blinked from its parent: a component on an
        // object that gets switched off would be switched off with it. Shows sits on the page and
        // finds the bars and "Throws" below it.
        return new SceneObject("Moving",
            dancer.At(-370, 100), medal.At(-190, 100), star.At(-10, 100).With<UIAutoRotate>(spin => (spin.targetAnimObj, spin.rotateAxis) = (star, Vector3.UnitZ)),
            new SceneObject("Blinks", heart).At(170, 100).With<UIAutoActive>(blink => (blink.targetAnimObj, blink.timeDuration) = (heart, 0.6f)),
            coin.At(340, 70).With<UIAutoTransform>(hop =>
            {
                (hop.changePos, hop.endPos, hop.posTime, hop.posTweenType, hop.posLoopType) = (true, new(340, 140, 0), 0.5f, Ease.OutQuad, VimoTweenWrapMode.PingPong);
                (hop.changeScale, hop.endScale, hop.scaleTime, hop.scaleLoopType) = (true, new(1.1f, 0.95f, 1), 0.5f, VimoTweenWrapMode.PingPong);
            }),
            bars.At(-200, -42), new SceneObject("Throws").At(240, -150)).With<Shows>();
    }

    sealed class Shows : Component
    {
        /// <summary>
        /// Started on enabling and not in OnStart, so the show begins again when the page is
        /// switched on again.
        /// </summary>
        protected override void OnEnabled() => StartRoutine(Grow());

        IEnumerator Grow()
        {
            for (var round = 1; ; round++)
            {
                var i = 0;
                // Gives each bar another length every round without chance: in round 1 the first
                // gets 0.15 + 0.8 * 0.37 = 0.446 and the second, with 60, gets 0.63. The remainder
                // runs from 0 to 99, so a value stays between 0.15 and 0.942.
                foreach (var bar in Object.GetAll<VimoUIProgressView>()) bar.SetValue(0.15f + 0.8f * ((round * 37 + i++ * 23) % 100) / 100, isAnimation: true);
                // A routine of its own, so the throw doesn't lengthen the pause below. The ball
                // flies for 0.75 seconds and is gone before the next is thrown.
                StartRoutine(Throw());
                yield return Wait.Seconds(1.6f);
            }
        }

        /// <summary>In a bow; where it lands sparks fly, and go by themselves.</summary>
        IEnumerator Throw()
        {
            var (place, ball) = (Object.Find("Throws")!, Kit.Icon("UI/sparkle", 50));
            place.Add(ball);
            // x is the time in seconds. At 60 degrees a speed of 480 goes 480 * cos 60° = 240
            // sideways each second, the factor used below. The bow would be back at its starting
            // height after 2 * 480 * sin 60° / 1100, about 0.756 seconds, so stopping at 0.75 ends
            // it just there, some 180 to the right.
            for (var x = 0f; x < 0.75f; x += Clock.Delta)
            {
                ball.At(x * 240, VimoBezierPath.ParabolicPointsByAngle(speed: 480, angle: 60, x * 240, gravity: 1100));
                yield return null;
            }
            // Takes over the ball's last place before the ball is destroyed. Both hang below
            // "Throws", so the local position means the same for both.
            var sparks = new SceneObject("Sparks") { LocalPosition = ball.LocalPosition }.With<Particles>(all =>
                (all.Texture, all.Burst, all.Duration, all.InWorld, all.Spread, all.Speed, all.Size, all.Life) = (Resources.Load<Picture>("Particles/star"), 12, 0.1f, false, 180, (60, 190), (7, 15), (0.3f, 0.7f))).With<ParticleAutoDestory>();
            place.Add(sparks);
            ball.Destroy();
        }
    }

    // ------------------------------------------------------------------ switches

    static SceneObject Switches() => new("Switches",
        Switch<MusicToggleButtonView>("music").At(-300, 0), Switch<SoundToggleButtonView>("sound").At(0, 0), Switch<VibrationToggleButtonView>("vibration").At(300, 0));

    static SceneObject Switch<T>(string sign) where T : SettingToggleView, new()
    {
        // The sign picks both pictures: "music" loads UI/round_music_on and UI/round_music_off.
        // They are laid on the same spot, and the toggle gets both together with the label, which
        // starts empty.
        var (on, off, words) = (Kit.Icon($"UI/round_{sign}_on", 150), Kit.Icon($"UI/round_{sign}_off", 150), Kit.Words("", 34, 240, 50));
        return Kit.Picture("UI/cell", 250, 280, 16, image => (image.Touchable, image.Object.Name) = (true, sign)).Add(on.At(0, 32), off.At(0, 32), words.At(0, -90))
            .With<T>(toggle => (toggle._OnIcon, toggle._OffIcon, toggle._label) = (on, off, words.Get<Text>()));
    }

    // ------------------------------------------------------------------ popups

    static SceneObject Popups()
    {
        var (mask, note) = (Kit.Picture("UI/rounded", 900, 380, more: image => image.Color = Color.Hex("#5B2AA8").WithAlpha(0.35f)), Kit.Bubble("txt_cool", 320, 120, tail: ""));
        // Starts hidden, as the note does; from here on it is InnerPopUpOpenClose that holds it.
        mask.Active = false;
        // The note waits at a height of 420. Being 120 high it begins at 360, well above the
        // cut-out, which ends at 210, so nothing of it is seen. Closing moves it back to the same
        // 420, and it can be opened again from there.
        var panel = note.At(0, 420).With<PanelAnimator>(moves => moves.On("openPanel", thing => thing.MoveY(70, 0.35f).With(Ease.OutBack)).On("closePanel", thing => thing.MoveY(420, 0.25f).With(Ease.InQuad)));
        // The darkening mask lies outside "Cut", so only the note is clipped.
        var inner = new SceneObject("Inner", mask, new SceneObject("Cut", panel).With<Rectangle>(part => part.Size = new(960, 420)).With<Mask>())
            .With<InnerPopUpOpenClose>(own => (own._animator, own.maskGameObject) = (panel.Get<PanelAnimator>()!, mask));
        // Captured by the "Note" button's callback, so it lasts from click to click and decides
        // whether the next one opens or closes.
        var open = false;
        return new("Popups", inner,
            Kit.GoButton("1 / 2", "Alert").WhenClicked(() => SimpleAlertView.Show(GameLocalization.Get("txt_forget"), GameLocalization.Get("txt_forget_question"), GameLocalization.Get("txt_yes"), GameLocalization.Get("txt_no"), VimoNative.ShowPrompt)).At(-280, -110),
            Kit.SideButton("->", "Drawer").WhenClicked(() => VimoMainController.ShowPopup(Drawer)).At(0, -110),
            Kit.Button(Hue.Pink, "!", "Note").WhenClicked(() =>
            {
                open = !open;
                if (open) inner.Get<InnerPopUpOpenClose>()!.OpenPanel();
                else inner.Get<InnerPopUpOpenClose>()!.ClosePanel();
            }).At(280, -110));
    }

    /// <summary>Slides in from the right, then its things pop up; they go before it does.</summary>
    [Template(Drawer)]
    static SceneObject BuildDrawer()
    {
        // Three cells at heights 170, 0 and -170. The parent's scale of zero hides them until
        // "openPanel" lets them grow.
        var things = new SceneObject("Things", [.. new[] { "dress", "lipstick", "camera" }.Select((name, i) => Kit.Picture("UI/cell", 150, 150, 16).Add(Kit.Icon($"UI/emblem_{name}", 110)).At(0, 170 - 170 * i))]) { LocalScale = Vector3.Zero };
        things.Add<PanelAnimator>().On("openPanel", all => all.ScaleTo(1, 0.3f).With(Ease.OutBack)).On("closePanel", all => all.ScaleTo(0, 0.2f).With(Ease.InQuad));
        var close = Kit.RoundButton("close", "CloseDrawer").At(-118, 268);
        // Anchored at the right edge and 240 wide, the panel at x = 180 reaches from 60 to 300
        // beyond it and is out of sight. "open" brings its centre to -160, so it then ends 40
        // inside the edge; "close" returns it to 180.
        var panel = Kit.Panel(Hue.Pink, 240, 580).Add(things, close).At(180, 0);
        panel.Add<PanelAnimator>().On("open", all => all.MoveX(-160, 0.35f).With(Ease.OutBack)).On("close", all => all.MoveX(180, 0.25f).With(Ease.InQuad));
        // Two views share the drawer, each with its own animator: AnimatorModalView has the panel
        // with "open" and "close", GameModalView the things with "openPanel" and "closePanel".
        // Mixing them up would give a view an animator that lacks its moves.
        var drawer = new SceneObject("Drawer", Kit.Corner(1, 0.5f, panel)).With<Rectangle>(part => part.Fill())
            .With<AnimatorModalView>(view => view._animator = panel.Get<PanelAnimator>()!).With<GameModalView>(view => view._animator = things.Get<PanelAnimator>()!);
        // Closing goes through GameModalView, whose animator belongs to the things. It can be
        // connected only here, because the callback needs the finished drawer.
        close.WhenClicked(() => drawer.Get<GameModalView>()!.Close());
        return drawer;
    }

    // ------------------------------------------------------------------ the game's name

    static SceneObject Name()
    {
        // The logo carries its own localising component, with one sprite for English and one for
        // Chinese. The line below it is given a text key as its content, with GameUILocalizeView
        // beside it to deal with the language.
        var logo = Kit.Picture("Title/logo");
        logo.LocalScale = new(0.5f);
        return new("Name", logo.At(0, 30).With<GameLogoUILocalize>(own => (own.m_Image, own.m_English, own.m_Chinese) = (logo.Get<Image>()!, Resources.Load<Sprite>("Title/logo"), Resources.Load<Sprite>("Title/logo_chinese"))),
            new SceneObject("Words").With<Rectangle>(part => part.Size = new(700, 60)).With<Text>(words => (words.Content, words.Size, words.Color) = ("txt_choose_gymnast", 40, Kit.Ink)).With<GameUILocalizeView>().At(0, -170));
    }
}
