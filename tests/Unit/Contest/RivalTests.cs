using Game;
using Tests.Ui;

namespace Tests.Contest;

public sealed class RivalTests : GameTest
{
    static GameVideoRecordModel Kept => Get<GameVideoRecordModel>();

    [Fact]
    public void A_saved_game_keeps_its_rivals_and_a_short_list_is_filled_up()
    {
        var third = RecordJson.To(Get<Rivals>().Of(3));
        var all = Kept.RankVideoList.ToList();
        Assert.Equal(120, all.Count);
        Assert.All(all.Select(RecordJson.From<GameVideoData>), rival =>
        {
            Assert.NotEqual(ContestType.Vault, rival.ContestType);
            Assert.NotEqual("", rival.countryFlagImage);
            Assert.Equal<(int?, int?)>((5, 10), (rival.m_CurCharacterData?.m_CurPlayerDressData?.Count, rival.m_CurCharacterData?.m_CurPlayerMakeupData?.Count));
        });

        Restart();
        Assert.Equal(third, RecordJson.To(Get<Rivals>().Of(3)));
        Assert.Equal(all, Kept.RankVideoList);

        Kept.RankVideoList = all[..10];
        Restart();
        Get<Rivals>().Of(0);
        Assert.Equal((120, true), (Kept.RankVideoList.Count, Kept.RankVideoList.Take(10).SequenceEqual(all.Take(10))));
    }

    /// Her other computer may have met others.
    [Fact]
    public void Who_comes_with_another_saved_game_is_seen_at_once()
    {
        var rivals = Get<Rivals>();
        rivals.Of(1);
        Kept.RankVideoList = [.. Kept.RankVideoList.Select(_ => RecordJson.To(new GameVideoData { countryFlagImage = "Flags/fr" }))];
        Assert.Equal("Flags/fr", rivals.FlagOf(1));
    }
}
