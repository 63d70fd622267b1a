/*
 * Covers the films of shows: how their fans grow with age, how a show is written and read back,
 * how the kept list and the newest film stay in step, and how playback ends on a broken film. The
 * list tests work on GameVideoRecordModel, where films are plain strings addressed by index, and
 * the newest film is held as a string of its own beside the list.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class FilmTests : GameTest
{
    static GameVideoRecordModel Kept => Get<GameVideoRecordModel>();

    [Theory]
    [InlineData(-5, 20)]
    [InlineData(1, 100)]
    [InlineData(16, 180)]
    public void A_film_finds_its_fans_by_and_by(int hours, int fans)
    {
        // Shifts the time by one unit away from now, so that an age of 16 hours is surely reached.
        // The fans are the base plus multiples of the factor: 20 for a time in the future, 20 + 80
        // = 100 after one hour, 20 + 2 * 80 = 180 after sixteen.
        var saved = VXTool.ConvertDateTime(DateTime.Now.AddHours(-hours)) - Math.Sign(hours);
        Assert.Equal(fans, new LikesBase { baseLikeNum = 20, baseFactore = 80, savetime = saved.ToString() }.GetFansNum());
    }

    /// <summary>Otherwise the whole line of her films would stay empty.</summary>
    [Theory]
    [InlineData("yesterday")]
    [InlineData("99999999999999999")]
    [InlineData("99999999999999999999")]
    public void A_film_that_does_not_say_when_it_was_made_counts_as_the_oldest(string savetime)
    {
        static int Fans(string savetime) => new LikesBase { baseLikeNum = 20, baseFactore = 80, savetime = savetime }.GetFansNum();
        // The times are a word, a number that fits into 64 bits and one that overflows them. None
        // may throw; each must count like a film without a time.
        Assert.Equal(Fans(""), Fans(savetime));
    }

    /// <summary>The moves of all apparatus, and what chance has decided, come back as they were.</summary>
    [Fact]
    public void A_show_can_be_read_again()
    {
        foreach (var apparatus in (ContestType[])[ContestType.Floor, ContestType.UnevenBars, ContestType.BalanceBeam, ContestType.Vault])
        {
            var moves = Get<GameGlobalData>().MovesOf(apparatus);
            var film = RecordJson.To(new GameVideoData
            {
                ContestType = apparatus,
                videoParamsDict = { ["animation_end"] = true },
                m_CurSceneData = new() { m_CurPlayerSkillData = moves },
            });
            var read = GameRecordManage.Read(film)!;
            // The dictionary holds plain objects, so the value must come back as a real bool and
            // not as some JSON wrapper.
            Assert.Equal(true, read.videoParamsDict["animation_end"]);
            Assert.Equal(moves.Count, read.m_CurSceneData!.m_CurPlayerSkillData!.Count);
            // Writing the film again and comparing the text also covers the fields that have no
            // check of their own.
            Assert.Equal(film, RecordJson.To(read));
        }
        // Text that is empty or isn't JSON gives null instead of an exception.
        Assert.Null(GameRecordManage.Read(""));
        Assert.Null(GameRecordManage.Read("no film"));
    }

    [Fact]
    public void Films_are_kept_and_go_one_by_one()
    {
        foreach (var (film, apparatus) in ((string, ContestType)[])[("one", ContestType.Floor), ("two", ContestType.Vault), ("three", ContestType.Floor)]) Kept.AddMyRankVideo(film, apparatus);
        Kept.RemoveMyRankVideo(1);
        Kept.UpdateMyVideo("watched", 0);
        // An index of -1 must change nothing, here and when removing.
        Kept.UpdateMyVideo("nowhere", -1);
        Kept.RemoveMyRankVideo(-1);
        Restart();
        Assert.Equal(["watched", "three"], Kept.MyRecordVideoList);
        // Floor was played twice and is listed once; Vault stays although its film was removed, so
        // this list doesn't depend on the films still kept.
        Assert.Equal([ContestType.Floor, ContestType.Vault], Kept.MyPlayedContestTypes);
    }

    [Fact]
    public void A_film_that_was_watched_is_nowhere_new()
    {
        foreach (var film in (string[])["one", "two"]) Kept.AddMyRankVideo(film, ContestType.Floor);
        Kept.MyNewestVideo = "two";
        // Entry 1 is the newest film, so its new text must reach MyNewestVideo too.
        // UpdateNewestVideo goes the other way and must change the list, while an update of the
        // older entry 0 leaves the newest alone.
        Kept.UpdateMyVideo("two, watched", 1);
        Assert.Equal("two, watched", Kept.MyNewestVideo);
        Kept.UpdateNewestVideo("two, watched by fans");
        Assert.Equal(["one", "two, watched by fans"], Kept.MyRecordVideoList);
        Kept.UpdateMyVideo("one, watched", 0);
        Assert.Equal("two, watched by fans", Kept.MyNewestVideo);
    }

    [Fact]
    public void Her_fans_see_the_newest_film_that_is_left()
    {
        foreach (var film in (string[])["one", "two", "three"]) Kept.AddMyRankVideo(film, ContestType.Floor);
        // Its text now differs from the entry "three", yet removing that entry must still be
        // noticed.
        Kept.MyNewestVideo = "three, watched";
        var seen = new List<string>();
        // Indexes refer to the shortened list: first "one" goes and the newest stays, then "three"
        // goes and "two" takes its place, then "two" goes and nothing is left.
        foreach (var index in (int[])[0, 1, 0])
        {
            Kept.RemoveMyRankVideo(index);
            seen.Add(Kept.MyNewestVideo);
        }
        Assert.Equal(["three, watched", "two", ""], seen);
    }

    /// <summary>So it is after another computer's films have come in behind hers.</summary>
    [Fact]
    public void Her_fans_see_no_film_that_is_gone_wherever_it_stood()
    {
        foreach (var film in (string[])["newest", "one", "two"]) Kept.AddMyRankVideo(film, ContestType.Floor);
        Kept.MyNewestVideo = "newest";
        // The newest film stands first here, so removing the last entry must not touch it;
        // removing entry 0 then hands its place to "one".
        Kept.RemoveMyRankVideo(2);
        Assert.Equal("newest", Kept.MyNewestVideo);
        Kept.RemoveMyRankVideo(0);
        Assert.Equal("one", Kept.MyNewestVideo);
    }

    [Fact]
    public void A_rival_adds_effects_from_the_first_moment_to_the_last()
    {
        for (var i = 0; i < 200; i++)
        {
            var times = GameGlobalData.GetRandomEffectList().Select(effect => effect.m_Time).ToList();
            Assert.Equal(5, times[0]);
            // Pairs the list with itself moved on by one, which gives the pause between
            // neighbours.
            Assert.All(times.Zip(times.Skip(1), (one, next) => next - one), pause => Assert.InRange(pause, 11, 60));
            Assert.InRange(times[^1], 390, 449);
        }
    }

    /// <summary>Whoever waits for its end would wait for ever, and no other could begin.</summary>
    [Theory]
    [InlineData("""{ "m_CurSceneData": { "m_CurDanceStageData": [null] } }""")]
    [InlineData("""{ "ContestType": 2, "m_CurSceneData": { "m_CurPlayerSkillData": [{}] } }""")]
    public void A_film_that_cannot_be_shown_is_over(string film)
    {
        VimoMainController.EnterScene(VimoSceneID.Map);
        Seconds(6);
        var films = Get<GameRecordManage>();
        // One film has a null stage entry, the other an empty move. ShowVideo must return without
        // throwing, log one error and not stay in Showing.
        films.ShowVideo(film, "Mia", isPopup: false);
        Assert.False(films.Showing);
        Assert.Single(Errors);
        Errors.Clear();
    }
}
