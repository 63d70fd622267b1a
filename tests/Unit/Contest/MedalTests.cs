using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class MedalTests : GameTest
{
    int hung;

    PrizePanelControl Waiting()
    {
        var prize = PrizePanelControl.Build().Enter(Ui).Get<PrizePanelControl>()!;
        Steps(2);
        prize.ShowMedal(1, () => hung++);
        Seconds(5);
        return prize;
    }

    [Fact]
    public void A_tap_where_it_belongs_hangs_it()
    {
        var ring = HitTest.PlaceOf(Waiting().Object.Find("Neck")!)!.Value;
        Input.Press(ring + new Vector2(30, 30));
        Steps(3);
        Input.Release();
        Seconds(2);
        Assert.Equal(1, hung);
    }

    [Fact]
    public void The_Enter_key_hangs_it_too()
    {
        Waiting();
        PressEnter();
        Seconds(2);
        Assert.Equal(1, hung);
    }

    [Fact]
    public void A_second_finger_on_her_medal_keeps_nobody_from_hanging_it()
    {
        var prize = Waiting();
        var medal = HitTest.PlaceOf(prize.Object.Find("Medal")!)!.Value;
        Input.Press(medal);
        Steps(3);
        Input.Press(medal, 1);
        Steps(3);
        // Nobody has tapped it yet.
        Assert.True(prize.Waits);
        Input.Release(1);
        Input.Release();
        Steps(3);
        // On its way nothing is left to do, so that the way home comes whatever happens to it.
        Assert.False(prize.Waits);
        Seconds(2);
        Assert.Equal(1, hung);
    }

    /// <summary>A thumb comes down beside the medal, on the tray's corners.</summary>
    [Theory]
    [InlineData(105, 125)]
    [InlineData(105, -125)]
    public void Whoever_takes_the_tray_has_her_medal(float x, float y)
    {
        var prize = Waiting();
        var tray = prize.Object.Find("Tray")!.Children[0];
        Input.Press(tray.GetAbove<Canvas>()!.Camera.ToScreen(tray.ToWorld(new(x, y, 0))).AsVector2());
        Steps(3);
        Input.Move(HitTest.PlaceOf(prize.Object.Find("Neck")!)!.Value);
        Steps(3);
        Assert.Equal(1, hung);
    }

    [Fact]
    public void Her_medal_stays_in_the_tray_when_the_window_becomes_narrower()
    {
        var prize = Waiting();
        (SceneObject medal, SceneObject slot) = (prize.Object.Find("Medal")!, prize.Object.Find("Slot")!);
        Window.Size = new(600, 768);
        Steps(2);
        Assert.Equal(slot.Position.X, medal.Position.X, 0.01f);
    }

    /// <summary>The words above the highest step would hide the face of one who jumps there.</summary>
    [Theory]
    [InlineData(3, true,  "rival_stand_lively dance_pose")]
    [InlineData(3, false, "rival_stand_lively dance_pose rival_cheer_lively")]
    [InlineData(0, true,  "rival_stand_proud dance_pose rival_cheer_proud")]
    public void Rivals_celebrate_and_a_winners_face_is_seen(int number, bool highest, string expected)
    {
        VimoRoot.Bind<ContestData>();
        var rival = Rivals.Instance.Bring(number, Ui);
        rival.Object.Add<WinnerAnimControl>().InitData(rival, number, highest);
        var seen = new HashSet<string>();
        // Long enough for each of her movements to come by chance.
        for (var i = 0; i < 400; i++)
        {
            Seconds(1);
            seen.Add(rival.Animation.Player.State);
        }
        Assert.Equal(expected.Split(' ').ToHashSet(), seen);
    }

    /// <summary>As long as the album can't take her picture she tries again, and yet it gets there only once: at the next start.</summary>
    [Fact]
    public void Her_picture_with_the_medal_isnt_lost()
    {
        File.WriteAllText(Files.Pictures, "no folder");
        VimoRoot.Bind<ContestData>();
        Get<GameRecordStateModel>().CountryIconName = "Flags/us";
        var popup = VimoMainController.ShowPopup<SharePopupView>("Popup/SharePopup")!;
        Seconds(2);
        for (var i = 0; i < 2; i++)
        {
            Tap(popup.Object.Find("BtnContestShare")!);
            Seconds(2);
        }
        Assert.Equal(2, Errors.Count);

        File.Delete(Files.Pictures);
        Restart();
        VimoMainController.EnterScene(VimoSceneID.CoverPage);
        Seconds(6);
        Assert.Single(Directory.GetFiles(Files.Pictures));
    }
}
