/*
 * Checks the lock on item buttons: which label a button shows, how a watched video or a purchase
 * takes it away, and what of that outlasts a restart or an absence. Item() builds a button on the
 * model that Model() binds, so buttons with the same item id share one lock state. Labels() turns
 * the visible labels into one string to compare. A change in the model reaches a button through
 * UpdateState() or UpdateRvStatusSignal.
 */
using Game;
using Tests.Ui;
using State = Game.VimoLockableStateControl.LabelState;

namespace Tests.Brand;

public sealed class LockTests : GameTest
{
    public sealed class OwnedData : VimoLockableStateData
    {
        /// <summary>
        /// The sync test below dispatches this very name, so the two strings must stay equal.
        /// </summary>
        public override string GetStateName() => "vimoDressState";
    }

    public sealed class Owned : VimoLockableStateModel<OwnedData>;

    /// <summary>
    /// Binds before it asks, so it also works after Restart(). The tests rely on repeated calls
    /// giving the model the buttons hold: a purchase made through a later call must show on them.
    /// </summary>
    static Owned Model()
    {
        VimoRoot.StuffBind<Owned>();
        return Get<Owned>();
    }

    GameButtonStateControl Item(VimoLockType type, int price = 0, int level = 0, bool temporary = true, string id = "hat")
    {
        var control = Kit.Item("UI/star").Lockable().Enter(Ui).Get<GameButtonStateControl>()!;
        control.InitState(new() { itemId = id, lockType = type, price = price, level = level, tempUnlockAsPurchased = temporary }, Model());
        return control;
    }

    /// <summary>
    /// Takes the active labels in a fixed order and adds the text below a label if it has one: a
    /// price of 25 gives "coin 25", a bare video label "lock_video", no active label "".
    /// </summary>
    static string Labels(GameButtonStateControl control) => string.Join(" ", new[] { control.m_GetFreeLabel, control.m_LockLabel, control.m_PriceLabel, control.m_LevelLabel }
        .Where(label => label!.Active).Select(label => label!.Name + (label.GetBelow<Text>() is { } text ? " " + text.Content : "")));

    /// <summary>
    /// A video lock shows its free label even with a price of 50, and a level lock for level 1
    /// shows nothing.
    /// </summary>
    [Theory]
    [InlineData(VimoLockType.Non, 0, 0, State.None, "")]
    [InlineData(VimoLockType.Non, 25, 0, State.Price, "coin 25")]
    [InlineData(VimoLockType.Gold, 0, 0, State.None, "")]
    [InlineData(VimoLockType.Level, 0, 3, State.Level, "lock_level 3")]
    [InlineData(VimoLockType.Level, 0, 1, State.None, "")]
    [InlineData(VimoLockType.RV, 0, 0, State.GetFree, "lock_video")]
    [InlineData(VimoLockType.RV, 50, 0, State.GetFree, "lock_video")]
    public void A_button_shows_how_its_item_is_locked(VimoLockType type, int price, int level, State state, string label)
    {
        var control = Item(type, price, level);
        Assert.Equal((state, label), (control.CurLabelState, Labels(control)));
        Model().PurchaseItem("hat");
        control.UpdateState();
        Assert.Equal((State.None, ""), (control.CurLabelState, Labels(control)));
    }

    static SceneObject? Video => Scenes.Find(nameof(LittleStage));

    [Theory]
    // Seen to the end, or left before; with a price it may be hers for good.
    [InlineData("", 0, true, State.None, false)]
    [InlineData("by the cross", 0, true, State.GetFree, false)]
    [InlineData("by the back key", 0, true, State.GetFree, false)]
    [InlineData("", 50, true, State.None, false)]
    [InlineData("", 50, false, State.None, true)]
    public void A_video_unlocks_an_item_when_it_was_seen_to_the_end(string leaves, int price, bool temporary, State state, bool kept)
    {
        var (control, twin) = (Item(VimoLockType.RV, price, temporary: temporary), Item(VimoLockType.RV, price, temporary: temporary));
        var released = 0;
        control.OnReleased = () => released++;
        NotesLog = true;
        control.Work();
        // The second press must not count: released is expected to be 1, not 2.
        control.Work();
        Seconds(1);
        Assert.NotNull(Video);
        Assert.False(VimoMainController.FingerControl.EnableGesture);
        // The cross is tapped 1.7 seconds after the start, the back key pressed after 1 second;
        // left alone, the video has ended by 4.3 seconds.
        if (leaves == "by the cross")
        {
            // It comes late, so that a quick second tap doesn't meet it.
            Seconds(0.7f);
            Tap(Video!.Find("LeaveVideo")!);
        }
        else if (leaves == "by the back key") PressBack();
        else Seconds(3.3f);
        Assert.True(VimoMainController.FingerControl.EnableGesture);
        // The twin was not pressed, yet must change along with the button, since both carry the
        // same item id.
        Assert.Equal((state, state, leaves == "" ? 1 : 0), (control.CurLabelState, twin.CurLabelState, released));
        Assert.Equal(released, Notes.Count(line => line.Contains("rvWatched") && line.Contains("Cover Page_hat")));
        Seconds(1);
        Assert.Null(Video);
        Assert.Empty(Errors);

        // Only a purchase outlasts the restart. That takes a price and temporary set to false; a
        // temporary unlock is gone and the free label is back.
        Restart();
        Assert.Equal(kept, Model().IsItemPurchased("hat"));
        Assert.Equal(kept ? State.None : State.GetFree, Item(VimoLockType.RV, price, temporary: temporary).CurLabelState);
    }

    [Fact]
    public void A_button_that_goes_during_its_video_hinders_nobody()
    {
        var control = Item(VimoLockType.RV);
        control.Work();
        Seconds(1);
        control.Object.Destroy();
        // By now 5.5 seconds have passed, more than a whole video takes. The request must end even
        // though the button that made it is gone.
        Seconds(4.5f);
        Assert.False(VimoMainController.AdsControl.IsRVRequesting);
        Assert.False(Model().IsTempUnlocked("hat"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(4.9, true)]
    [InlineData(5.1, false)]
    public void Videos_count_anew_after_five_minutes_away(double minutes, bool stillOpen)
    {
        var clothes = Get<VimoDressStateModel>();
        clothes.TempUnlockItem("hat");
        Stage.TellFocus(false);
        // Moves the noted moment back instead of waiting. It must happen between losing and
        // regaining focus, because the return is when the absence is measured.
        VimoMainController.AdsControl.m_LoseFocusTime -= TimeSpan.FromMinutes(minutes);
        Stage.TellFocus(true);
        Assert.Equal(stillOpen, clothes.IsTempUnlocked("hat"));
    }

    [Fact]
    public void What_she_wears_is_never_wrapped_and_stays_open_when_taken_off()
    {
        var thing = ShelfThing.Build("hat", null, 0, _ => { }).Enter(Ui).Get<ShelfThing>()!;
        thing.InitLockStatus(new() { itemId = "hat", lockType = VimoLockType.RV }, Model(), "top");
        var bow = thing.Object.Get<GameButtonStateControl>()!.m_GetFreeLabel!;
        // Does what a long absence does to the locks, without the clock; the signal makes the
        // buttons look again.
        void BeAway()
        {
            Model().ClearTempUnlockFlags();
            Get<UpdateRvStatusSignal>().Dispatch();
        }
        Assert.True(bow.Active);
        thing.Chosen = true;
        Assert.False(bow.Active);
        BeAway();
        Assert.False(bow.Active);
        // Taking it off leaves the item unlocked, so the label stays away until the next absence
        // clears the flags.
        thing.Chosen = false;
        Get<UpdateRvStatusSignal>().Dispatch();
        Assert.False(bow.Active);
        BeAway();
        Assert.True(bow.Active);
    }

    [Fact]
    public void What_was_unlocked_for_the_run_outlives_a_newer_record()
    {
        var model = Model();
        model.TempUnlockItem("hat");
        model.PurchaseItems(["shoe", "shoe", "bow"], save: true);
        // Not saved, unlike the purchase before it. Reading the record again therefore brings the
        // bow back, while the doubled shoe is kept once.
        model.RemovePurchaseItem("bow");
        Get<SyncStatesSignal>().Dispatch(["vimoDressState"]);
        Assert.Equal((true, true, true), (model.IsTempUnlocked("hat"), model.IsItemPurchased("shoe"), model.IsItemPurchased("bow")));
        Assert.Equal(["shoe", "bow"], model.data.purchasedItemIds);
    }
}
