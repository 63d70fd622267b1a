/*
 * Drives popups, their mask, dialogs and the back key through the services of the game, and checks
 * what is seen afterwards. Many tests are small scripts: Do carries out a step such as "over A"
 * and keeps the handle under the popup's name, and Shown turns the canvas into a string such as
 * "AB+". A popup must therefore be opened through Do before "close" can name it. Time moves by
 * Seconds and Steps, and the waits matter: popups take time to come and go, and a back key pressed
 * too soon after another is not heard again.
 */
using Game;

namespace Tests.Ui;

public sealed class PopupTests : GameTest
{
    readonly Dictionary<string, IModalHandle> handles = [];
    static IModalityManager manager => Get<IModalityManager>();
    readonly List<string> closed = [];

    public PopupTests()
    {
        // The objects get names of one letter because Shown leaves out children with longer names.
        foreach (var name in "ABCD") Templates.Register($"test/{name}", () => Kit.Popup($"{name}", "txt_cool"));
        // Y fails while it is being made, whereas the X of the scripts has no template here at
        // all: two different ways for an opening to go wrong.
        Templates.Register("test/Y", () => throw new InvalidOperationException("out of paper"));
        Get<VimoPopupClosedSignal>().AddListener(closed.Add);
    }

    /// <summary>
    /// Looked up anew at each use. The name hides the engine's Canvas type within this class, which
    /// is why the card test at the end spells that one out in full.
    /// </summary>
    static SceneObject Canvas => Scenes.AllRoots().Select(root => root.Find("Popups")).First(found => found != null)!;
    /// <summary>
    /// A mask that is still active but can no longer be touched counts as gone, so one that is
    /// fading out adds no "+".
    /// </summary>
    static bool Mask => Canvas.Find("Mask") is { Active: true } mask && mask.Get<Veil>()!.Touchable;

    /// <summary>All popups that can be seen, from back to front, and whether the mask is there.</summary>
    static string Shown => string.Concat(Canvas.Children.Where(child => child.Name.Length == 1 && child is { Active: true, Destroyed: false }).Select(child => child.Name)) + (Mask ? "+" : "");

    void Do(string step)
    {
        // "over~ B" gives "over~" and "B". A step of one word, such as "all", gives the same word
        // twice, and its branch makes no use of the name.
        var (what, name) = (step.Split(' ')[0], step.Split(' ')[^1]);
        // The sign after the verb chooses the mask: "~" closes on a tap outside, "-" has no mask,
        // and no sign means an ordinary one.
        var type = what.EndsWith('~') ? IModalMaskType.CloseOnOutSideTap : what.EndsWith('-') ? IModalMaskType.NonMasked : IModalMaskType.Masked;
        switch (what.TrimEnd('~', '-'))
        {
            // The two flags tell the three verbs apart. As the scripts show, false and false waits
            // for its turn, true and false takes the place of the one on top, true and true
            // appears beside it.
            case "queue": manager.Add(handles[name] = new AppModalHandle($"test/{name}", type), false, false); break;
            case "over": manager.Add(handles[name] = new AppModalHandle($"test/{name}", type), true, false); break;
            case "with": manager.Add(handles[name] = new AppModalHandle($"test/{name}", type), true, true); break;
            case "close": handles[name].Close(); break;
            case "x": Tap(Canvas.Find(name)!.Find("Popup_Close")!); break;
            case "mask":
                // A point near the corner, away from the panel. The steps before the release let
                // the press be noticed first.
                Input.Press(new(5, 5));
                Steps(2);
                Input.Release();
                break;
            case "back": PressBack(); break;
            case "all": manager.CloseAllModals(); break;
            case "leave": Get<VimoRemovePopupSignal>().Dispatch(); break;
            default: throw new ArgumentException(step);
        }
    }

    /// <summary>
    /// Each row alternates between steps and what Shown must be after them. In "over A, over B,
    /// close A" the covered A is closed, so B stays with "B+"; closing B then gives "", since A may
    /// not come back.
    /// </summary>
    [Theory]
    // One after the other, or one in the place of the other.
    [InlineData("queue A, queue B, queue C", "A+", "x A", "B+", "x B", "C+", "x C", "")]
    [InlineData("over A, over B, queue C", "B+", "x B", "A+", "x A", "C+", "x C", "")]
    [InlineData("over A, with B", "AB+", "x B", "A+", "x A", "")]
    // Who closes below the one on top takes nothing away from it.
    [InlineData("over A, over B, close A", "B+", "close B", "")]
    [InlineData("over A, over B, queue C, close A", "B+", "close B", "C+")]
    [InlineData("over A, with B, close A", "B+", "back", "")]
    // A popup is opened while another is on its way out.
    [InlineData("over A, close A, over B", "B+", "back", "")]
    [InlineData("over A, close A, queue B", "B+", "back", "")]
    // The mask.
    [InlineData("over A, mask", "A+", "over~ B, mask", "A+")]
    [InlineData("over~ A, mask", "")]
    [InlineData("over- A", "A", "over B", "B+", "back", "A", "back", "")]
    [InlineData("over- A", "A", "close A, over B", "B+", "over- C", "C+", "back", "B+")]
    [InlineData("over A", "A+", "close A, over- B", "B", "back", "")]
    [InlineData("over A, over- B", "B+", "close A", "B", "back", "")]
    [InlineData("over A, over- B, over C, close A", "C+", "back", "B")]
    [InlineData("over A, over- B, over C", "C+", "back", "B+", "back", "A+")]
    [InlineData("over A, queue- B, queue C", "A+", "x A", "B", "x B", "C+")]
    // Everything at once.
    [InlineData("over A, over B, with C, queue D, all", "")]
    [InlineData("over A, over B, leave", "")]
    [InlineData("over A, queue B, close B", "A+", "x A", "")]
    // What isn't there.
    [InlineData("over X", "", "over A, queue X, queue B, back", "B+")]
    [InlineData("over Y", "", "over A, over Y", "A+")]
    public void Popups_come_and_go_in_order(params string[] script)
    {
        for (var i = 0; i < script.Length; i += 2)
        {
            // No time passes between the steps of one entry beyond what a step itself takes, so
            // they meet popups that are still on their way in or out.
            foreach (var step in script[i].Split(", ")) Do(step);
            // So long a cross must have been there before it hears a tap where the last one was, or the back key.
            Seconds(2);
            Assert.Equal(script[i + 1], Shown);
            Assert.Equal(script[i + 1] != "", manager.IsModalPresent);
        }
        // Nobody stays behind, hidden.
        Assert.Equal(Shown.TrimEnd('+').Length, Canvas.Children.Count(child => child.Get<AppModalView>() != null));
        // Errors must turn up when a script names X or Y, and may not otherwise. The expected
        // strings are searched as well, which does no harm as they hold neither letter.
        Assert.Equal(script.Any(step => step.Contains('X') || step.Contains('Y')), Errors.Count > 0);
    }

    [Theory]
    [InlineData("over- B")]
    [InlineData("with- B")]
    public void A_veil_that_goes_doesnt_come_back_for_who_needs_none(string step)
    {
        Do("over A");
        Seconds(1.2f);
        Do("close A");
        Steps(3);
        Do(step);
        var veil = Canvas.Find("Mask")!.Get<Veil>()!;
        // Runs until the mask switches itself off. The value before is taken anew after each
        // check, so 0.6 followed by 0.5 passes, while 0.5 followed by 0.6 fails as a veil that
        // comes back.
        for (var before = veil.Strength; Canvas.Find("Mask")!.Active; before = veil.Strength)
        {
            Steps(1);
            Assert.InRange(veil.Strength, 0, before);
        }
    }

    sealed class Clumsy : CommonGenericPopup
    {
        public override void ClosePopup() => throw new InvalidOperationException("the door sticks");
    }

    [Theory]
    [InlineData("x A")]
    [InlineData("all")]
    [InlineData("over B, all")]
    public void A_popup_that_fails_at_its_end_leaves_the_screen_all_the_same(string way)
    {
        // Registered under the same path as the A of the constructor, so it has to happen before
        // Do opens the popup.
        Templates.Register("test/A", () => Kit.Popup<Clumsy>("A", "txt_cool"));
        Do("over A");
        Seconds(1);
        foreach (var step in way.Split(", ")) Do(step);
        Seconds(1.2f);
        Assert.Equal(("", false), (Shown, manager.IsModalPresent));
        Assert.DoesNotContain(Canvas.Children, child => child.Get<AppModalView>() != null);
        // The failure must be reported, and just once, whichever way the popup was closed.
        Assert.Contains("the door sticks", Assert.Single(Errors));
    }

    [Fact]
    public void An_alert_that_is_covered_on_its_way_out_tells_its_answer_and_is_gone()
    {
        SimpleAlertView.Show("?", "?", "yes", "no", Notes.Add);
        Seconds(0.5f);
        Scenes.FindPart<SimpleAlertView>()!.OnButtonClick();
        // Only two steps, so that A arrives while the alert is still closing.
        Steps(2);
        Do("over A");
        Assert.Equal("yes", Heard());
        Seconds(1);
        Do("close A");
        Seconds(1);
        Assert.False(manager.IsModalPresent);
        // Switched-off objects are searched too; an alert that was merely hidden under A would be
        // found here.
        Assert.Null(Scenes.FindPart<SimpleAlertView>(inactive: true));
    }

    [Fact]
    public void An_alert_that_is_covered_as_it_comes_darkens_the_room_when_it_is_seen_again()
    {
        SimpleAlertView.Show("?", "?", "yes");
        // Covers the alert while its veil is still growing. The veil must not be stuck at that
        // half-way strength when A has gone, hence the full 1 below.
        Steps(2);
        Do("over A");
        Seconds(1);
        Do("close A");
        Seconds(1);
        Assert.Equal(1, Scenes.FindPart<SimpleAlertView>()!.Object.GetBelow<Veil>()!.Strength);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_popup_closes_once_however_often_it_is_told_to()
    {
        Do("over A");
        // The panel is still opening at this point, so four wishes to close arrive before it is
        // fully there. It stays in view for the moment, then goes, and the signal is heard once.
        Seconds(0.2f);
        PressBack();
        PressBack();
        Get<VimoRemovePopupSignal>().Dispatch();
        handles["A"].Close();
        Assert.Equal("A+", Shown);
        Seconds(0.6f);
        Assert.Equal("", Shown);
        Assert.Equal(["A"], closed);
    }

    [Fact]
    public void Whoever_waits_for_a_popup_hears_of_its_end_wherever_it_was()
    {
        Do("over A");
        Do("over B");
        Do("queue C");
        List<string> ended = [];
        // The loop variable is a new one in each round, so each handler adds its own name.
        foreach (var (name, handle) in handles) handle.CloseCompleteEvent += _ => ended.Add(name);
        manager.CloseAllModals();
        Seconds(1);
        Assert.Equal(["A", "B", "C"], ended.Order());
        // C was still waiting in the queue: its handle tells of the end, but the closed signal is
        // not sent for a popup that was never shown.
        Assert.Equal(["A", "B"], closed);
    }

    [Fact]
    public void Popups_move_while_the_game_is_paused()
    {
        VimoMainController.Instance.PauseGame();
        Do("over A");
        Seconds(0.25f);
        var panel = Canvas.Find("panel_violet")!;
        // A quarter of a second is half of the time the panel takes, so its scale must be
        // somewhere in the middle although the game is paused.
        Assert.InRange(panel.LocalScale.X, 0.3f, 0.7f);
        Seconds(0.3f);
        Assert.Equal(1, panel.LocalScale.X);
        PressBack();
        Seconds(0.6f);
        Assert.Equal("", Shown);
    }

    /// <summary>The panel takes half a second, as others count on; the eye sees it at its full size sooner, as large as the screen allows.</summary>
    [Theory]
    [InlineData(1024, 768, 560, 400, 1.32f)]
    [InlineData(1700, 768, 560, 580, 1.066f)]
    [InlineData(1024, 768, 1000, 400, 0.954f)]
    public void Popups_are_seen_as_large_as_the_screen_allows(int wide, int high, float width, float height, float size)
    {
        Window.Size = new(wide, high);
        Templates.Register("test/P", () => Kit.Popup("P", "txt_cool", width: width, height: height));
        VimoMainController.ShowPopup("test/P");
        Seconds(0.4f);
        var panel = Canvas.Find("panel_violet")!;
        // At 0.4 seconds the panel's own scale is still below 1, yet its size in the world is
        // already the final one. Both are checked, as either could change without the other.
        Assert.InRange(panel.LocalScale.X, 0.5f, 0.99f);
        Assert.Equal(size, panel.WorldScale.X * 100, 2);
        Seconds(0.3f);
        Assert.Equal(size, panel.WorldScale.X * 100, 2);
    }

    [Fact]
    public void A_plain_popup_tells_of_its_coming_and_going_and_takes_the_back_key_only_meanwhile()
    {
        Templates.Register("test/P", () => new SceneObject("P").With<Rectangle>().With<AppModalView>().With<BaseModalView>());
        List<string> heard = [];
        Get<ModalOpenedSignal>().AddListener(name => heard.Add($"{name} opened"));
        Get<ModalClosedSignal>().AddListener(name => heard.Add($"{name} closed"));
        Do("over A");
        Seconds(0.6f);
        Do("over P");
        // This press already sends P away, which is why A is back on show. The next one comes 1.6
        // seconds later, late enough to count as a new press, and closes A.
        PressBack();
        Assert.Equal("A+", Shown);
        Seconds(1.6f);
        PressBack();
        Seconds(0.6f);
        Assert.Equal("", Shown);
        Assert.Equal(["P opened", "P closed"], heard);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("plain", true)]
    [InlineData("A", false)]
    public void A_popup_from_the_pool_can_be_opened_again_and_again(string name, bool same)
    {
        Templates.Register("test/plain", () => new SceneObject("P").With<Rectangle>().With<AppModalView>());
        Get<ObjectPool>().AddToPool($"test/{name}", 1);
        var opened = new List<SceneObject>();
        for (var i = 0; i < 3; i++)
        {
            var handle = VimoMainController.ShowPopup($"test/{name}");
            // The waits let the popup arrive and leave completely, so that a copy can be back in
            // the pool before the next round asks for one.
            Seconds(0.6f);
            Assert.Equal(same ? "P+" : "A+", Shown);
            opened.Add(handle.AppModalView!.Object);
            handle.Close();
            Seconds(0.6f);
            Assert.Equal("", Shown);
        }
        // The plain popup is one and the same object three times; A is a new object in each round,
        // though it too was put into the pool.
        Assert.Equal(same ? 1 : 3, opened.Distinct().Count());
        Assert.Empty(Errors);
    }

    // ------------------------------------------------------------------ dialogs

    [Fact]
    public void A_dialog_takes_the_back_key_before_the_popup_below_it()
    {
        Do("over A");
        Seconds(0.6f);
        var pressed = 0;
        Get<IGeneralDialogService>().Show(new() { title = "", message = "txt_forget_question", hasCloseButton = false, buttons = { new DialogButtonData("txt_ok", () => pressed++) } });
        Seconds(0.6f);
        // A is covered and the dialog's name is longer than one letter, so only the sign of the
        // mask is left.
        Assert.Equal("+", Shown);
        PressBack();
        // Follows at once, so it may neither press the button again nor close the A below.
        PressBack();
        Seconds(0.6f);
        Assert.Equal((1, "A+"), (pressed, Shown));
    }

    [Fact]
    public void Of_two_buttons_only_the_first_tap_counts()
    {
        List<string> pressed = [];
        Get<IGeneralDialogService>().Show(new() { hasCloseButton = false, buttons = { new DialogButtonData("yes", () => pressed.Add("yes")), new DialogButtonData("no", () => pressed.Add("no")) } });
        Seconds(0.6f);
        PressBack();
        Seconds(0.6f);
        // With two buttons and no cross the back key has no clear answer to give, so the dialog
        // must still be there.
        Assert.True(manager.IsModalPresent);
        Tap(Canvas.Find("no")!);
        Tap(Canvas.Find("yes")!);
        Seconds(0.6f);
        Assert.Equal(["no"], pressed);
        Assert.False(manager.IsModalPresent);
        Assert.Empty(Errors);
    }

    // ------------------------------------------------------------------ the back key itself

    sealed class Listener(string name, bool takes, List<string> asked, IBackButtonService service, bool leaves = false) : IBackButtonListener
    {
        public void SubscribeToBackButtonEvent() { }
        public void UnSubscribeFromBackButtonEvent() { }

        public bool HandleBackButtonPress()
        {
            asked.Add(name);
            // Leaves while the service is still asking its listeners, so the round must survive a
            // change to its list.
            if (leaves) service.RemoveListener(this);
            return takes;
        }
    }

    /// <summary>Pressed twice at once, it means what was there the first time.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1.2f)]
    [InlineData(1.6f, "second", "first")]
    public void The_latest_listener_is_asked_first_until_one_takes_the_key(float apart, params string[] again)
    {
        var service = Get<IBackButtonService>();
        List<string> asked = [];
        service.AddListener(new Listener("first", true, asked, service));
        service.AddListener(new Listener("second", false, asked, service));
        service.AddListener(new Listener("third", false, asked, service, leaves: true));
        PressBack();
        Seconds(apart);
        PressBack();
        // The last to be added is asked first: third declines and leaves, second declines, first
        // takes the key. A second press after 0 or 1.2 seconds asks nobody; after 1.6 seconds it
        // asks second and first, as third is gone.
        Assert.Equal(["third", "second", "first", .. again], asked);
        Assert.False(Stage.QuitWanted);
    }

    sealed class Card(List<string> asked) : BackKeyView
    {
        public override bool HandleBackButtonPress()
        {
            asked.Add("card");
            return true;
        }
    }

    /// <summary>The card lies above the curtain, under which every press is in vain.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.1f, "card")]
    public void Who_has_left_a_room_by_the_back_key_sends_off_by_it_the_card_that_comes_then(float seen, params string[] sent)
    {
        var service = Get<IBackButtonService>();
        List<string> asked = [];
        service.AddListener(new Listener("room", true, asked, service));
        PressBack();
        // From here on presses are in vain, and the ones made below must not delay the card.
        TouchLock.Hold(Ui);
        Seconds(2);
        PressBack();
        Input.Tap(new(20, 20));
        Steps(3);
        // Forgets that the room was asked, so that only the last press is judged.
        asked.Clear();
        var canvas = global::Engine.Canvas.Build("Card", 50).Enter();
        // Without this the card would lie under the lock that is still held, and the back key
        // would not reach it.
        canvas.Get<global::Engine.Canvas>()!.AboveLock = true;
        canvas.Add(new Card(asked));
        Seconds(seen);
        PressBack();
        Assert.Equal(sent, asked);
    }
}
