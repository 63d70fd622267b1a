/*
 * Lets two computers share one player on a ServerPlayers in memory, then sets that server back to
 * an earlier state while both computers keep what they have. Each Computer plays by changing
 * records on its Disk and hands them over in Talk, which drives a SyncTalk through login, download
 * and uploads. At the end both must hold all contests and films, whoever spoke first after the
 * setback.
 */
using Game;
using Robot;

namespace Tests.Network;

/// <summary>The server's disk has broken, and it goes on with yesterday's copy.</summary>
public sealed class OldCopyTests
{
    readonly ServerPlayers server = new();

    sealed class Computer(ServerPlayers server)
    {
        readonly Disk disk = new(() => DateTime.UtcNow);

        public int Contests => disk.Load<GameRecordData>().showCompleteTimes;
        public List<string> Films => disk.Load<GameVideoRecordData>().myRecordVideoList;

        public void Win(int times)
        {
            var record = disk.Load<GameRecordData>();
            record.showCompleteTimes += times;
            disk.Save(record);
        }

        public void Film(string name)
        {
            var films = disk.Load<GameVideoRecordData>();
            films.myRecordVideoList.Add(name);
            disk.Save(films);
        }

        /// <summary>Starts, and closes as soon as the server has everything. Or goes on as if nothing had happened there.</summary>
        public void Talk(bool starts = true)
        {
            // Each talk begins with a new SyncTalk, so what it knows of earlier ones has to come
            // from the disk.
            var talk = new SyncTalk(disk);
            if (starts)
            {
                Assert.True(talk.TakeLogin(server.Login("1001")!.ToJsonString(), out _));
                Assert.NotNull(talk.TakeDownload(server.Download("1001", disk.Info("lastStateUpdate"), disk.Info("lastSharedStateUpdate")).ToJsonString()));
            }
            // The number of rounds is fixed, so that an upload that wasn't taken gets further
            // tries.
            for (var i = 0; i < 5; i++)
            {
                var upload = talk.NextUpload()!;
                Assert.NotNull(talk.TakeAnswer(server.Upload("1001", disk.Info("lastStateUpdate"), disk.Info("lastSharedStateUpdate"), upload).ToJsonString()));
            }
        }
    }

    /// <summary>Whoever speaks first, and whether the game was running meanwhile.</summary>
    [Theory]
    [InlineData("grandmother", true)]
    [InlineData("grandmother", false)]
    [InlineData("home", true)]
    [InlineData("home", false)]
    public void Nothing_that_was_won_since_vanishes(string first, bool starts)
    {
        var now = DateTime.UtcNow;
        // Each look at the clock moves it on by a second, so no two of the server's times are
        // equal.
        server.Now = () => now = now.AddSeconds(1);
        var (home, grandmother) = (new Computer(server), new Computer(server));
        home.Win(6);
        home.Talk();
        grandmother.Talk();
        var yesterday = server.Keep();
        home.Film("handstand");
        home.Win(3);
        home.Talk();
        home.Win(2);
        home.Talk();

        // The server is back at 6 contests without a film, while home has 11 and "handstand".
        yesterday();
        grandmother.Film("leap");
        if (first == "home") home.Talk(starts);
        grandmother.Talk();
        grandmother.Film("turn");
        grandmother.Talk();
        home.Talk(starts);
        grandmother.Talk();
        // 6 + 3 + 2 is 11: less would be lost, more would be counted twice.
        Assert.Equal((11, 11), (home.Contests, grandmother.Contests));
        foreach (var computer in (Computer[])[home, grandmother]) Assert.Equal(["handstand", "leap", "turn"], computer.Films.Order());
    }
}
