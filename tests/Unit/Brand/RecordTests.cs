/*
 * Checks what the saved records keep over a restart and how a timer counts, stops and survives
 * being written as JSON. The record tests write, call Restart() and read again through a freshly
 * fetched model. The timer test works on a timer object of its own and compares it with the system
 * clock.
 */
using Game;
using Tests.Ui;

namespace Tests.Brand;

public sealed class RecordTests : GameTest
{
    /// <summary>
    /// Fetched anew at each use, so it may be used on both sides of a Restart().
    /// </summary>
    static VimoGlobalRecordModel Record => Get<VimoGlobalRecordModel>();

    [Fact]
    public void Runs_and_minutes_of_play_are_counted_pauses_are_not()
    {
        Assert.Equal(1, Record.SessionNumber);
        Seconds(61);
        VimoMainController.Instance.PauseGame();
        VimoMainController.Instance.PauseGame();
        Seconds(300);
        // One resume ends both pauses. The 300 seconds between don't count: 61 + 60 = 121 seconds
        // make 2 full minutes.
        VimoMainController.Instance.ResumeGame();
        Assert.Equal(1, Clock.Scale);
        Assert.Equal(1, Record.GameDuration);
        Seconds(60);
        Restart();
        Assert.Equal((2, 2), (Record.SessionNumber, Record.GameDuration));
    }

    [Fact]
    public void Small_things_are_kept_under_their_names()
    {
        Record.SetData("seen", true);
        Record.SetData("times", 3);
        Record.SetData("part", 0.25f);
        Record.SetData("who", "Mary \"M\"");
        Restart();
        Assert.Equal((true, 3, 0.25f, "Mary \"M\""), (Record.GetBool("seen"), Record.GetInt("times"), Record.GetFloat("part"), Record.GetString("who")));
        // A missing key gives the default of its type, and so does a key that holds another type:
        // "seen" is a bool, so GetInt gives 0.
        Assert.Equal((false, 0, 0f, "", false), (Record.GetBool("x"), Record.GetInt("seen"), Record.GetFloat("who"), Record.GetString("x"), Record.HasKey("x")));
        Record.SetData("digits", "5");
        Record.SetData("word", "true");
        Assert.Equal((0, 0f, false, "5"), (Record.GetInt("digits"), Record.GetFloat("digits"), Record.GetBool("word"), Record.GetString("digits")));
        // Text cut short, an array and a bare null must each act as an empty record that can still
        // be written to. Every round but the first also shows that new text replaces what the
        // round before has set.
        foreach (var damaged in (string[])["{\"seen\": tr", "[1]", "null"])
        {
            Record.data.SaveStr = damaged;
            Assert.False(Record.HasKey("seen"));
            Record.SetData("seen", true);
            Assert.True(Record.GetBool("seen"));
        }
    }

    [Fact]
    public void Her_looks_are_kept_under_the_names_of_old_games()
    {
        var roles = Get<GameRoleStateModel>();
        roles.roleBaiscDB.Add(new() { roleID = GameRoleID.Judi, nosesie = 5 });
        roles.UpdateRoleData("Mary", "one");
        // A second update under the same name replaces the first.
        roles.UpdateRoleData("Mary", "two");
        roles.curRoleId = "Judi";
        Restart();
        roles = Get<GameRoleStateModel>();
        Assert.Equal(("Judi", 5, "two"), (roles.curRoleId, roles.roleBaiscDB[^1].nosesie, roles.roleDataDic["Mary"]));
        var json = RecordJson.To(roles.data);
        // These spellings are the keys in the stored text, so renaming such a member would lose
        // what is already saved under it. The role is stored as its number. Spaces are dropped so
        // that the layout doesn't matter.
        foreach (var name in (string[])["\"roleBaiscDB\"", "\"roleID\":3", "\"nosesie\"", "\"selectRoleDB\"", "\"roleDataDic\""]) Assert.Contains(name, json.Replace(" ", ""));
    }

    [Theory]
    [InlineData(VimoSceneID.CoverPage, false)]
    [InlineData(VimoSceneID.Intro, false)]
    [InlineData(VimoSceneID.Map, true)]
    public void Nothing_is_advertised_after_the_cover_and_the_story(VimoSceneID from, bool may) =>
        Assert.Equal(may, Get<VimoGlobalData>().CanShowInterstitialBetweenScene(from, VimoSceneID.Map));

    // ------------------------------------------------------------------ timers

    [Fact]
    public void A_timer_counts_down_by_the_clock_and_keeps_its_form()
    {
        var timer = new VimoTimerData(TimeSpan.FromHours(1), "txt_ready");
        // A timer that was not started counts as reached.
        Assert.True(timer.IsTargetReached);
        timer.StartTimer();
        var target = timer.TargetTime;
        Assert.False(timer.IsTargetReached);
        // The target moves by the difference, from one hour to two, and doesn't start again from
        // now.
        timer.ChangeInterval(TimeSpan.FromHours(2), changeTarget: true);
        Assert.Equal(target.AddHours(1), timer.TargetTime);

        timer = RecordJson.Copy(timer);
        Assert.Equal((target.AddHours(1), TimeSpan.FromHours(2), "txt_ready", true), (timer.TargetTime, timer.IntervalTime, timer.NotificationText, timer.IsTiming));
        Assert.Contains("\"IntervalString\":\"02:00:00\"", RecordJson.To(timer).Replace(" ", ""));
        // Text that is no time span leaves the interval as it was.
        timer.IntervalString = "soon";
        Assert.Equal(TimeSpan.FromHours(2), timer.IntervalTime);

        var before = DateTime.Now;
        // Being reached doesn't stop the timer; it goes on timing until FinishTimer(), which also
        // counts it.
        timer.ReachTargetNow();
        Assert.True(timer is { IsTargetReached: true, IsTiming: true });
        timer.FinishTimer();
        Assert.Equal((false, 1), (timer.IsTiming, timer.FinishCount));
        // The timer is stopped, so its target must stay at the moment of ReachTargetNow(). Moved
        // by the difference, it would lie almost two hours before the range.
        timer.ChangeInterval(TimeSpan.FromMinutes(1), changeTarget: true);
        Assert.InRange(timer.TargetTime, before, DateTime.Now);
    }
}
