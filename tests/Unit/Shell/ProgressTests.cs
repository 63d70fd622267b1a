/*
 * Follows points and stars from coins and skills to the score bar and home to the map.
 * GenerateStarSingal starts a win and GoldFlyToScoreBarFinishSignal reports coins that have
 * landed. The star enters the record when the bar is full, while its film waits for a free moment
 * and ends with FinishedStarCompleteSignal. SceneFinishStar remembers the scene until the star has
 * flown home on the map. The tests step through these stages and check that a star is counted
 * once, even if the film is delayed or cut short.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

public sealed class ProgressTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();
    static GameGlobalData Data => Get<GameGlobalData>();

    /// <summary>
    /// An even split is used where there is one. In the other rows all coins but the last share
    /// evenly and the last takes the rest: 35 over 3 gives 35 / 2 = 17 twice and 1 left over.
    /// </summary>
    [Theory]
    [InlineData(5, 20, "4 4 4 4 4")]
    [InlineData(3, 35, "17 17 1")]
    [InlineData(5, 13, "3 3 3 3 1")]
    public void Coins_carry_all_points(int count, int value, string shares) => Assert.Equal(shares, string.Join(' ', GameGenerateStarView.Share(count, value)));

    [Theory]
    [InlineData(1, 0.6f, 2, 0.1f)]
    [InlineData(1, 0.4f, 1, 0.9f)]
    [InlineData(8, 0.9f, 9, 0.05f)]
    [InlineData(20, 0.1f, 20, 0.25f)]
    public void Skills_grow_less_and_less(int level, float progress, int newLevel, float newProgress)
    {
        (Record.styleLevel, Record.styleProgress) = (level, progress);
        Skills.Train(Record, SkillTrack.Style);
        // Level 1 gains 0.5 a time, so 0.6 becomes 1.1, which is level 2 with 0.1. Levels 8 and 20
        // gain only 0.15. Rounding removes the noise of float sums.
        Assert.Equal((newLevel, newProgress), (Record.styleLevel, MathF.Round(Record.styleProgress, 4)));
    }

    [Fact]
    public void A_full_bar_brings_one_star_that_is_hers_at_once()
    {
        Record.maxStar = 3;
        Data.CurSceneID = VimoSceneID.Dressup;
        var bar = GoldScoreBarView.Build();
        var floor = new SceneObject("Anchor_Bottom").With<GameGenerateStarView>();
        Kit.Screen(bar, floor).Enter();
        var done = 0;
        Get<FinishedStarCompleteSignal>().AddListener(() => done++);
        // Four times 35 makes 140 points, more than the bar holds. The score must stop at 100, and
        // the surplus must not bring a second star.
        for (var i = 0; i < 4; i++) Get<GenerateStarSingal>().Dispatch(3, 35);
        Steps(30 * 8);
        // The star is already in the record while done is still 0: the record doesn't wait for the
        // film.
        Assert.Equal((100, 1, 0), (Data.m_SceneScore, Record.currentStar, done));
        Steps(30 * 5);
        Assert.Equal((1, 1), (Record.currentStar, done));
        Assert.Equal([VimoSceneID.Dressup], Get<ProgressData>().SceneFinishStar);
        Assert.False(VimoMainController.isPopupShowing);
    }

    /// <summary>Hers when the bar is full, but shown only when nothing covers her, and no finger is at work.</summary>
    [Fact]
    public void Her_star_waits_for_cards_and_fingers_and_is_not_lost_meanwhile()
    {
        Record.maxStar = 3;
        Data.CurSceneID = VimoSceneID.Dressup;
        var taps = 0;
        var button = new SceneObject("Thing").With<Rectangle>(part => part.Fill()).With<Image>().With<PointerTrigger>(finger => finger.On(PointerCall.Clicked, _ => taps++));
        var screen = Kit.Screen(button, GoldScoreBarView.Build().At(0, 300)).Enter();
        Steps(2);
        var card = new AppModalHandle(new SceneObject("Card").With<Rectangle>().With<AppModalView>().Enter());
        // The card covers the screen, which has to hold the film back although the star is already
        // won.
        VimoMainController.Instance.popManager.Add(card, isOverriding: true, isStacking: false);
        Get<GenerateStarSingal>().Dispatch(1, 100);
        // Counted as soon as the points are announced, before any coin has landed.
        Assert.Equal(1, Record.currentStar);
        // This screen has no GameGenerateStarView to fly the coins, so the test reports their
        // landing itself.
        Get<GoldFlyToScoreBarFinishSignal>().Dispatch(100);
        Steps(60);
        Assert.Equal((1, false), (Record.currentStar, GameFinishedStarView.Shows));
        card.Close();
        for (var tap = 1; tap <= 8; tap++)
        {
            Input.Press(Window.Size / 2);
            Steps(4);
            Input.Release();
            Steps(4);
            // The card is gone, but the four steps between two taps are too short a rest for the
            // film to begin. Every tap must still reach the button.
            Assert.Equal((tap, false), (taps, GameFinishedStarView.Shows));
        }
        Steps(15);
        Assert.True(GameFinishedStarView.Shows && TouchLock.Closed);
        Assert.Equal(1, Record.currentStar);

        // Who goes before that takes nothing of it into the next room.
        Get<ProgressData>().Unseen = new(1, SkillTrack.Style, 1, 0, 0.5f);
        // Unseen is filled by hand just before the screen goes, so the screen's end has to clear
        // it.
        screen.Destroy();
        Steps(1);
        Assert.Null(Get<ProgressData>().Unseen);
    }

    [Fact]
    public void Whoever_ends_her_stars_film_takes_nothing_from_her()
    {
        Record.maxStar = 3;
        Data.CurSceneID = VimoSceneID.Dressup;
        Kit.Screen(GoldScoreBarView.Build()).Enter();
        Steps(1);
        var (won, done) = (0, 0);
        Get<StarWonSignal>().AddListener(() => won++);
        Get<FinishedStarCompleteSignal>().AddListener(() => done++);
        Get<GenerateStarSingal>().Dispatch(1, 100);
        Get<GoldFlyToScoreBarFinishSignal>().Dispatch(100);
        Steps(30 * 3);
        Assert.True(GameFinishedStarView.Shows);
        // Ends the scene in the middle of the film. The star stays, and both signals must still
        // have come exactly once, so whoever waits for them can go on.
        Get<EndSceneSignal>().Dispatch(VimoSceneID.Dressup);
        Steps(30 * 12);
        Assert.Equal((1, 1, 1, false), (Record.currentStar, won, done, GameFinishedStarView.Shows));
    }

    /// <summary>Else no show could spend it: what is on its way counts.</summary>
    [Fact]
    public void A_star_flies_home_once()
    {
        Record.FlowStep = 3;
        Get<ProgressData>().AddSceneFinishStar(VimoSceneID.Dressup);
        Assert.Equal((1, 1), ComeHome());
        // Her star is taken away so that a second one coming home would show in the count.
        Record.currentStar = 0;
        Scenes.Load("room");
        Assert.True(ComeHome() is (0, 0), "A star that has flown home comes again.");

        (int Flying, int Hers) ComeHome()
        {
            VimoMainController.EnterScene(VimoSceneID.Map);
            var flying = 0;
            for (var second = 0; second < 8; second++)
            {
                Seconds(1);
                // The star is on the map only for a while, so the largest number seen in eight
                // looks is kept.
                flying = Math.Max(flying, Scenes.AllRoots().Sum(root => root.Subtree(inactive: false).Count(thing => thing.Name == "MapStar")));
            }
            Assert.Equal("Map", Scenes.Active.Name);
            return (flying, Record.currentStar);
        }
    }

    /// <summary>Levels 2 and 3 had changed places in an earlier order.</summary>
    [Fact]
    public void What_her_gym_level_gave_her_stays_hers()
    {
        Record.OwnerGYMItems = [GYMLevel.Level_Beginner_I, GYMLevel.Level_Beginner_II, GYMLevel.Level_Beginner_III];
        Record.PlayerLevelScore = 8.2f;
        Assert.True(Data.CheckHasGymItem(3, pShow2Old: false));
        // New index 2 leads to old index 3 while 0 stays where it is, and 12 yields 0.
        Assert.Equal((0, 3, 0), (GameGlobalData.NewGymIndex2OldIndex(0), GameGlobalData.NewGymIndex2OldIndex(2), GameGlobalData.NewGymIndex2OldIndex(12)));
    }
}
