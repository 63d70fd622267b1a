/*
 * Checks lists with selection, panels, bars, alerts, popups, cameras and the answers about the
 * player's music. Most tests build a small view, add it with Ui.Add, find its part again and work
 * it by clicks, calls or time. Callbacks write words into Notes, and Heard() joins them with
 * spaces and empties the notes, so one text shows which events came, how often and in what order.
 */
using Game;

namespace Tests.Ui;

/// <summary>The interface's small helpers.</summary>
public sealed class ViewTests : GameTest
{
    /// <summary>
    /// The data is its own id: SetData("a") makes a card that is found as "a". The list needs both
    /// interfaces, one to fill a card and one to find it.
    /// </summary>
    sealed class Card : Component, IGenericListData<string>, IIdentifiable<string>
    {
        public string Key = "";
        public void SetData(string data) => Key = data;
        public string GetId() => Key;
        public bool Identify(string otherId) => otherId == Key;
    }

    /// <summary>
    /// Makes its views itself from templates, while Sheets takes over objects that already exist.
    /// </summary>
    sealed class Cards : GoToggleViewList<Card, string, string>;
    sealed class Sheets : ToggleViewList<Card, string, string>;

    sealed class Reader : GameView
    {
        [Inject] public VimoGlobalRecordModel? Record { get; private set; }
    }

    [Fact]
    public void A_copied_view_is_served_like_the_first_one()
    {
        var first = new SceneObject("first").With<Reader>();
        Ui.Add(first);
        // Copied after the first is in the interface. The copy has to get its Record by being
        // added itself; if it counted as served already, Record could stay null.
        var second = first.Copy();
        Ui.Add(second);
        Steps(1);
        Assert.NotNull(second.Get<Reader>()!.Record);
    }

    static string Ids(IEnumerable<Card> cards) => string.Join(' ', cards.Select(card => card.Key));

    [Fact]
    public void A_list_keeps_its_views_and_its_selection_in_step()
    {
        Templates.Register("test/first", () => new SceneObject("first").With<GoToggle>().With<Card>());
        Templates.Register("test/card", () => new SceneObject("card").With<GoToggle>().With<Card>());
        // Two paths: the first item comes from prefabDataFirst, the others from prefabData. The
        // different names make that visible below.
        Ui.Add(new SceneObject("List").With<Cards>(list => (list.prefabDataFirst.itemPrefabPath, list.prefabData.itemPrefabPath) = ("test/first", "test/card")));
        var list = Ui.GetBelow<Cards>()!;
        list.ToggleSelectedEvent = card => Notes.Add(card.Key);
        list.SetItems(["a", "b", "c", "d"]);
        Assert.Equal(["first", "card", "card", "card"], list.gameObjectList.Select(thing => thing.Name));

        Steps(1);
        list.SelectItemById("a", allowEventDispatch: false);
        // "a" was selected silently and leaves no note. Two clicks on the third card give "c c":
        // the second one doesn't take the selection away but is told again.
        list.gameObjectList[2].Get<GoToggle>()!.DoOnClick();
        list.gameObjectList[2].Get<GoToggle>()!.DoOnClick();
        Assert.Equal([false, false, true, false], list.gameObjectList.Select(thing => thing.Get<GoToggle>()!.IsOn));
        Assert.Equal("c c", Heard());

        // What is selected stays so while others go, and is gone with its own view.
        list.RemoveItemById("a");
        // With "a" gone, "c" moves from index 2 to 1, and the selection has to move along. A kept
        // index 2 would now mean "d".
        Assert.Equal(("b c d", "c"), (Ids(list.ItemList), list.SelectedItem!.Key));
        list.RemoveItemById("c");
        // Only "b" and "d" are left; an index beyond the end must change nothing and raise no
        // error.
        list.RemoveItemAt(7);
        Assert.Equal((-1, -1), (list.SelectedIndex, list.GetItemIndexById("c")));
        list.SelectItemByIndex(1, allowEventDispatch: true);
        list.Reset();
        Assert.Empty(list.ItemList);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// With none allowed, the second click on b gives "-b", and going from c to a tells "-c" before
    /// "a". Without it only selections are told: "b c a". The last click comes after the comparison
    /// and only shows in the index, -1.
    /// </summary>
    [Theory]
    [InlineData(true,  "b -b c -c a", -1)]
    [InlineData(false, "b c a",       0)]
    public void A_group_of_toggles_may_allow_none(bool none, string heard, int selected)
    {
        List<SceneObject> all = [.. new[] { "a", "b", "c" }.Select(id => new SceneObject(id).With<Toggle>().With<Card>(card => card.Key = id))];
        // The same objects are the children and the list's views, so a click on all[i] is a click
        // on item i.
        Ui.Add(new SceneObject("List", [.. all]).With<ToggleGroup>(group => group.AllowsNone = none).With<Sheets>(list => list.gameObjectList = all));
        var list = Ui.GetBelow<Sheets>()!;
        (list.ToggleSelectedEvent, list.ToggleUnSelectedEvent) = (card => Notes.Add(card.Key), card => Notes.Add($"-{card.Key}"));
        list.SelectItemByIndex(1, allowEventDispatch: true);
        if (none) Click(1);
        Click(2);
        list.SelectItemByIndex(0, allowEventDispatch: true);
        Assert.Equal(heard, Heard());
        if (none) Click(0);
        Assert.Equal(selected, list.SelectedIndex);

        // Calls the handler directly through its interface, without a place on the screen.
        void Click(int index) => ((IClickHandler)all[index].Get<Toggle>()!).OnClicked(new());
    }

    [Fact]
    public void A_panel_of_tiles_is_as_large_as_its_rectangle()
    {
        static Sprite Tile() => new(new Picture(60, 60), new(30));
        Ui.Add(new SceneObject("Panel").With<Rectangle>(part => part.Size = new(200, 100)).With<VimoUIBgTile9ScaleView>(panel =>
            (panel.ImgCorner, panel.ImgHorizontal, panel.ImgVertical, panel.ImgCenter) = (Tile(), Tile(), Tile(), Tile())));
        var panel = Ui.GetBelow<VimoUIBgTile9ScaleView>()!;
        Steps(2);
        (Vector2, Vector2) At(VimoUIBgTile9ScaleView.Part part) => (new(panel.Parts[part].LocalPosition.X, panel.Parts[part].LocalPosition.Y), panel.Parts[part].Rectangle!.Size);
        // Left edge -100 plus half a tile, 15, is -85; top edge 50 minus 15 is 35.
        Assert.Equal((new(-85, 35), new(30, 30)), At(VimoUIBgTile9ScaleView.Part.TL));
        // Between the corners lie 200 - 2 * 30 = 140. The piece is 142 wide and so reaches 1 under
        // each neighbour, which leaves no gap; upright it is 100 - 60 + 2 = 42.
        Assert.Equal((new(0, 35), new(142, 30)), At(VimoUIBgTile9ScaleView.Part.TM));
        Assert.Equal((new(85, 0), new(30, 42)), At(VimoUIBgTile9ScaleView.Part.MR));
        Assert.Equal(9, panel.Parts.Count);

        // Two corners need 60 of width and there are only 50, so the middle column with its three
        // pieces goes: 9 - 3 = 6.
        panel.Object.Rectangle!.Size = new(50, 100);
        Steps(2);
        Assert.Equal(6, panel.Parts.Count);
    }

    [Fact]
    public void A_bar_grows_in_time_and_shrinks_quickly()
    {
        Ui.Add(Kit.GrowingBar(300));
        var bar = Ui.GetBelow<VimoUIProgressView>()!;
        bar.SetValue(0.5f, isAnimation: true);
        Seconds(0.5f);
        // Half the value after half a second: growing to 0.5 takes about one second, while the way
        // down to 0 below is done within 0.4.
        Assert.InRange(bar.progressBar.Value, 0.2f, 0.3f);
        Seconds(0.6f);
        Assert.Equal((0.5f, true), (bar.progressBar.Value, bar.light.Active));
        bar.SetValue(0, isAnimation: true);
        Seconds(0.4f);
        Assert.Equal((0, false), (bar.progressBar.Value, bar.light.Active));
        bar.SetValue(0.8f, isAnimation: true);
        Seconds(0.4f);
        Assert.True(bar.imgEffect.Alpha > 0);
        // Without animation the effect of the unfinished growth has to vanish within the call; no
        // step follows before the check.
        bar.SetValue(1, isAnimation: false);
        Assert.Equal(0, bar.imgEffect.Alpha);
    }

    [Fact]
    public void An_alert_is_answered_once()
    {
        SimpleAlertView.Show("Pause", "Really?", "Yes", "No", answer => Notes.Add(answer));
        Seconds(0.6f);
        var alert = Scenes.FindParts<SimpleAlertView>().Single();
        // Back answers with the second button, "No". The view is still there while it closes, so
        // the click that follows reaches it and must not give another answer.
        PressBack();
        alert.OnButtonClick();
        Seconds(2);
        SimpleAlertView.Show("Pause", "Really!", "OK", buttonAction: answer => Notes.Add(answer));
        Seconds(0.6f);
        // With a single button, Back answers with that one.
        PressBack();
        Seconds(1);
        Assert.Equal("No OK", Heard());
        Assert.Empty(Scenes.FindParts<SimpleAlertView>());
    }

    [Fact]
    public void An_animated_popup_is_there_when_its_panel_has_arrived()
    {
        var panel = new SceneObject("Panel").With<PanelAnimator>();
        // Only "open" gets a movement. This is what Close relies on below: with nothing to wait
        // for, the popup is closed and its event told within the call.
        panel.Get<PanelAnimator>()!.On("open", thing => thing.MoveX(0, 0.3f));
        Ui.Add(new SceneObject("Popup", panel).With<AnimatorModalView>(view => view._animator = panel.Get<PanelAnimator>()!));
        var popup = Ui.GetBelow<AnimatorModalView>()!;
        popup.CloseCompleteEvent += () => Notes.Add("closed");
        popup.Open();
        Assert.Equal(AppModalView.States.Opening, popup.State);
        // Covered while it comes, it comes again.
        Seconds(0.1f);
        // Sent back after 0.1 of 0.3 seconds. On its return the movement starts again, and 0.4
        // seconds are enough for a whole one.
        popup.MoveToBackground();
        popup.RetunToForeground();
        Seconds(0.4f);
        Assert.Equal(AppModalView.States.Open, popup.State);
        // There is no movement out: it goes all the same.
        popup.Close();
        Assert.Equal((AppModalView.States.Closed, "closed"), (popup.State, Heard()));
    }

    [Fact]
    public void A_camera_is_led_round_within_its_bounds()
    {
        var target = new SceneObject("Target").Enter();
        var eye = new SceneObject("Eye") { LocalPosition = new(0, 0, 30) }.With<VimoSceneObjectFollow>(follower =>
        {
            follower.m_FollowTargetTrans = target;
            // Without smoothing the camera is at its goal after a step, so exact places can be
            // compared.
            follower.followDumpping.Used = false;
        }).Enter();
        var follower = eye.Get<VimoSceneObjectFollow>()!;
        Steps(2);
        // Set up 30 away, it is brought to 20. The zoom then leaves 10, and a quarter turn carries
        // it from the Z axis to the X axis.
        Near(new(0, 0, 20));
        follower.Zoom(12);
        follower.Rotate(new(90, 0));
        Steps(1);
        Near(new(10, 0, 0));
        follower.Rotate(new(0, 200));
        Steps(1);
        // The arcsine of height over distance gives the angle. Of the 200 degrees asked for, only
        // 75 are allowed, so the camera doesn't tip over the top.
        Assert.Equal(75, float.RadiansToDegrees(MathF.Asin(MathF.Abs(eye.Position.Y) / 10)), 1);
        follower.ReturnInitPosition();
        var wall = new SceneObject("Wall") { LocalPosition = new(0, 0, 5) }.With<BoxCollider>(box => box.Size = new(4, 4, 2)).Enter();
        Steps(1);
        // The wall is 2 deep around Z = 5, so its side towards the target lies at 5 - 1 = 4. There
        // the camera stops, in front of the wall and not behind it.
        Near(new(0, 0, 4));
        wall.Destroy();

        void Near(Vector3 place) => Assert.InRange(Vector3.Distance(place, eye.Position), 0, 0.01f);
    }

    [Fact]
    public void A_camera_stands_as_far_away_as_a_thing_needs()
    {
        var eye = new SceneObject("Eye").With<Camera>(camera => (camera.FieldOfView, camera.Target) = (60, new(300, 200))).With<SceneCamera>(scene => scene.orthographicSize = 10).Enter();
        Steps(2);
        // The eye is given no place of its own; it is moved there within the two steps, to the
        // negative side of Z.
        Assert.Equal(-12.99f, eye.Position.Z, 2);
    }

    /// <summary>
    /// "3" is read as a number and told by its name. "soon" is no number and must pass without a
    /// signal.
    /// </summary>
    [Theory]
    [InlineData("3",    "Authorized")]
    [InlineData("soon", "")]
    public void The_players_own_music_answers_through_one_place(string status, string heard)
    {
        Get<MusicReceivedMusicStatusSignal>().AddListener(now => Notes.Add($"{now}"));
        Get<MusicSongIsPreparedToPlaySignal>().AddListener(ready => Notes.Add($"{ready}"));
        Get<MusicUserDidCancelPickingSignal>().AddListener(search => Notes.Add($"{search}"));
        var music = Get<MusicManager>();
        var place = Scenes.FindParts<MusicManagerEvents>().Single();
        place.OnReceivedAppleMusicStatus(status);
        // Empties the notes as well, so the next comparison holds only the three later answers.
        Assert.Equal(heard, Heard());
        // Capital letters count too: "TRUE" is told as True. Then the Apple Music song answers
        // False and the search True, both within the call.
        place.OnAppleMusicPlayingSuccess("TRUE");
        music.MusicPlayBySongInfo(MusicSongInfo.Create("7", isAppleMusic: true));
        music.MusicShowAppleMusicSearch("EN");
        Assert.Equal("True False True", Heard());
    }
}
