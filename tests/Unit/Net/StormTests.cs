/*
 * Simulates families in which two computers play one saved game over a line that delays, doubles
 * and loses requests, and computers that are killed. Each Family runs on one thread with its own
 * clock and a queue of planned actions, so hours pass in moments. Its Homes play, write their Disk
 * and talk to the shared ServerPlayers through SyncTalk, while the Family counts each win only
 * once a disk has it. After eight sessions the line becomes quiet, both computers catch up in
 * turn, and Compare holds the result against the counts.
 */
using System.Threading.Tasks;
using Game;
using Robot;

namespace Tests.Network;

/// <summary>A child, two computers and a bad line. In the end both must hold the same, and everything that was won.
/// STORM=1000 lives through more families.</summary>
public sealed class StormTests
{
    static readonly int families = int.Parse(Environment.GetEnvironmentVariable("STORM") ?? "100");
    /// <summary>
    /// The number of a family is also the seed of its dice: SEED=42 with STORM=1 plays family 42
    /// alone.
    /// </summary>
    static readonly int first = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "0");

    [Fact]
    public void Nothing_that_was_won_is_lost_whatever_the_line_does()
    {
        // Up to four families report at the same time, which a plain list wouldn't bear.
        var losses = new System.Collections.Concurrent.ConcurrentBag<string>();
        Parallel.For(first, first + families, new() { MaxDegreeOfParallelism = 4 }, seed =>
        {
            if (new Family(seed).Live() is { Length: > 0 } loss) losses.Add($"Family {seed}: {loss}");
        });
        Assert.True(losses.IsEmpty, $"{losses.Count} of {families} lose something.\n{string.Join('\n', losses.Order().Take(10))}");
    }
}

/// <summary>A saved game that can be killed: only what the disk has is there again.</summary>
sealed class Disk(Func<DateTime> now) : ISyncStore
{
    /// <summary>
    /// What the game sees, and what is left after a kill. After Write both are the same object, so
    /// a book must not be changed once it is in place.
    /// </summary>
    SyncBook book = new(), written = new();

    public bool IsStored { get; private set; } = true;

    public bool Exchange(Action<SyncBook> work)
    {
        // The work gets a copy, because changing the book itself would also change the written
        // one. If the work throws, the old book stays.
        var next = Copy(book);
        work(next);
        (book, IsStored) = (next, false);
        return true;
    }

    public void Write() => (written, IsStored) = (book, true);
    public void Kill() => (book, IsStored) = (written, true);

    static SyncBook Copy(SyncBook book) => new() { Records = new(book.Records), Agreed = new(book.Agreed), Saved = new(book.Saved), Info = new(book.Info) };

    public string Info(string key) => book.Info.GetValueOrDefault(key, "");
    public string Text(string name) => book.Records.GetValueOrDefault(name, "{}");

    public T Load<T>() where T : class, IStateData, new() => RecordJson.From<T>(Text(new T().GetStateName()));

    public void Save(IStateData record) => Exchange(book =>
    {
        book.Records[record.GetStateName()] = RecordJson.To(record);
        // A time is noted only for a record on which there has been an agreement. It comes from
        // this computer's own clock, which may be wrong.
        if (book.Agreed.ContainsKey(record.GetStateName())) book.Saved[record.GetStateName()] = new DateTimeOffset(now()).ToUnixTimeMilliseconds();
    });
}

/// <summary>Time passes as quickly as it can be reckoned.</summary>
sealed class Family
{
    const int Second = 1000, Patience = 20 * Second;

    readonly Random dice;
    /// <summary>
    /// Sorted by time and then by order of planning. The queue itself promises no order among
    /// equals, and without the second number a seed wouldn't surely give the same course.
    /// </summary>
    readonly PriorityQueue<Action, (long, int)> future = new();
    readonly ServerPlayers server = new();
    readonly Home[] homes;
    readonly bool atOnce, breaksDown;
    long now;
    int order;
    bool peace;

    // What was won, as soon as it was on a disk.
    int contests, fans;
    readonly HashSet<string> dresses = [], films = [];
    readonly Dictionary<string, long> hairs = [];

    static readonly DateTime birth = new(2027, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public Family(int seed)
    {
        // Odd seeds play on both computers at once, even ones on one after the other, and
        // multiples of five have no breakdowns. So 10 takes turns undisturbed, 5 plays at once
        // undisturbed, and 7 plays at once with breakdowns. The dice have to exist before the
        // homes, which throw them for their clocks.
        dice = new(seed);
        (atOnce, breaksDown) = (seed % 2 == 1, seed % 5 != 0);
        server.Now = () => birth.AddMilliseconds(now);
        homes = [new(this, "A"), new(this, "B")];
    }

    void After(long milliseconds, Action what) => future.Enqueue(what, (now + milliseconds, order++));

    void PassTime(long until)
    {
        while (future.TryPeek(out _, out var when) && when.Item1 <= until)
        {
            // The clock is set first, as whatever the action plans is reckoned from its own time.
            // New actions that are due by the limit still run in this loop.
            now = when.Item1;
            future.Dequeue()();
        }
        now = until;
    }

    bool Chance(int oneIn) => !peace && breaksDown && dice.Next(oneIn) == 0;

    public string Live()
    {
        for (var session = 0; session < 8; session++)
        {
            var playing = atOnce ? homes : [homes[session % 2]];
            foreach (var home in playing) home.Start();
            PassTime(now + dice.Next(30, 240) * Second);
            foreach (var home in playing)
            {
                if (breaksDown && dice.Next(2) == 0) home.Kill();
                else home.Close();
            }
            // Up to two hours pass without play, but requests already under way still reach the
            // server.
            PassTime(now + dice.Next(1, 7200) * Second);
        }
        peace = true;
        // One round wouldn't do: A closes before B brings its last wins, and can hear of them only
        // in the next round.
        for (var round = 0; round < 3; round++)
            foreach (var home in homes)
            {
                home.Start(plays: false);
                PassTime(now + 30 * Second);
                home.Close();
                PassTime(now + 60 * Second);
            }
        return Compare();
    }

    string Compare()
    {
        var faults = new List<string>();
        foreach (var name in (string[])["GameRecordState", "vimoDressState", "GameVideoState", "GameRoleState"])
            if (!Merge.Same(SyncJson.Read(homes[0].Disk.Text(name)), SyncJson.Read(homes[1].Disk.Text(name)))) faults.Add($"{name} differs");
        var (record, wardrobe, video, role) = (homes[0].Disk.Load<GameRecordData>(), homes[0].Disk.Load<VimoDressStateData>(), homes[0].Disk.Load<GameVideoRecordData>(), homes[0].Disk.Load<GameRoleStateData>());
        // Equality finds both faults: too few were lost, too many were counted twice, for instance
        // by a doubled request.
        if (record.showCompleteTimes != contests) faults.Add($"{record.showCompleteTimes} contests instead of {contests}");
        if (record.characterFans != fans) faults.Add($"{record.characterFans} fans instead of {fans}");
        // Each win adds one to both numbers, so 20 contests have to give 331 points.
        if (record.countryScore != 311 + contests) faults.Add($"{record.countryScore} country points instead of {311 + contests}");
        // Dresses are only ever bought, so it is enough to look for missing ones. Films are
        // deleted too, so there the sets must be equal and a film that came back is a fault.
        if (dresses.Except(wardrobe.purchasedItemIds).Count() is > 0 and var missing) faults.Add($"{missing} dresses are missing");
        if (!films.SetEquals(video.myRecordVideoList)) faults.Add($"films {string.Join(' ', video.myRecordVideoList)} instead of {string.Join(' ', films)}");
        // Notes are taken every few seconds; what was chosen within them may be either.
        if (hairs.Count > 0 && hairs.GetValueOrDefault(role.curRoleId) < hairs.Values.Max() - 90 * Second) faults.Add($"an old choice came back: {role.curRoleId}");
        return faults.Count == 0 ? "" : string.Join(", ", faults);
    }

    // ------------------------------------------------------------------ a computer

    sealed class Home
    {
        readonly Family family;
        readonly string name;
        readonly TimeSpan clockError;
        readonly SyncTalk talk;
        /// <summary>
        /// Wins that no disk holds yet. Store counts them for the family, Kill forgets them.
        /// </summary>
        readonly List<Action> unwritten = [];
        GameRecordData record = new();
        VimoDressStateData wardrobe = new();
        GameVideoRecordData video = new();
        GameRoleStateData role = new();
        /// <summary>
        /// The run goes up at each start, close and kill; the pause is in seconds; things numbers
        /// the names, which the computer's letter keeps apart from those of the other.
        /// </summary>
        int run, pause, things;
        bool met;

        public Disk Disk { get; }

        public Home(Family family, string name)
        {
            (this.family, this.name) = (family, name);
            // Each computer's clock is wrong by up to two days either way, and stays so. The disk
            // and the talk both go by it, the server doesn't.
            clockError = TimeSpan.FromMinutes(family.dice.Next(-2880, 2880));
            Disk = new(Clock);
            talk = new(Disk) { Now = Clock };
            foreach (var state in Schema.States) Disk.Exchange(book => book.Records[state] = "{}");
            Disk.Write();
        }

        DateTime Clock() => birth.AddMilliseconds(family.now) + clockError;

        /// <summary>Unless the game was closed meanwhile.</summary>
        void After(long milliseconds, Action what)
        {
            // Remembers the run in which this was planned. After a close or a kill the number is
            // another one, and the action does nothing.
            var thisRun = run;
            family.After(milliseconds, () => { if (run == thisRun) what(); });
        }

        public void Start(bool plays = true)
        {
            (run, pause) = (run + 1, 1);
            // Play changes these objects, so they have to be fetched from the disk before it.
            Reload();
            Login();
            Write();
            if (plays) Play();
        }

        public void Close()
        {
            Store();
            run++;
        }

        public void Kill()
        {
            Disk.Kill();
            unwritten.Clear();
            run++;
        }

        /// <summary>
        /// Needed after each exchange with the server too: Play saves whole records, and an old one
        /// would overwrite what was just merged.
        /// </summary>
        void Reload() => (record, wardrobe, video, role) = (Disk.Load<GameRecordData>(), Disk.Load<VimoDressStateData>(), Disk.Load<GameVideoRecordData>(), Disk.Load<GameRoleStateData>());

        void Write()
        {
            Store();
            After(family.dice.Next(20, 400), Write);
        }

        void Store()
        {
            // The disk comes first and the counting after it, so the family expects nothing that a
            // kill could still take away.
            Disk.Write();
            unwritten.ForEach(win => win());
            unwritten.Clear();
        }

        void Play()
        {
            // The choice is counted only at the next write, when the clock has moved on, so its
            // time is kept now.
            var time = family.now;
            switch (family.dice.Next(6))
            {
                case 0:
                    record.showCompleteTimes++;
                    record.countryScore++;
                    Disk.Save(record);
                    unwritten.Add(() => family.contests++);
                    break;
                case 1:
                    var more = family.dice.Next(1, 50);
                    record.characterFans += more;
                    Disk.Save(record);
                    unwritten.Add(() => family.fans += more);
                    break;
                case 2:
                    var dress = $"dress_{name}{things++}";
                    wardrobe.purchasedItemIds.Add(dress);
                    Disk.Save(wardrobe);
                    unwritten.Add(() => family.dresses.Add(dress));
                    break;
                case 3:
                    var film = $"film_{name}{things++}";
                    video.myRecordVideoList.Add(film);
                    Disk.Save(video);
                    unwritten.Add(() => family.films.Add(film));
                    break;
                case 4 when video.myRecordVideoList.Count > 0:
                    var old = video.myRecordVideoList[family.dice.Next(video.myRecordVideoList.Count)];
                    video.myRecordVideoList.Remove(old);
                    Disk.Save(video);
                    unwritten.Add(() => family.films.Remove(old));
                    break;
                // Before the first meeting nothing tells whose choice is the later one.
                case 5 when met:
                    // The choice gets a name of its own, so that Compare can look up when the
                    // surviving one was made.
                    var choice = role.curRoleId = $"{name}{things++}";
                    Disk.Save(role);
                    unwritten.Add(() => family.hairs[choice] = time);
                    break;
            }
            After(family.dice.Next(1, 12) * Second, Play);
        }

        // ------------------------------------------------------------------ the line

        void Login() => Send(() => family.server.Login(Disk.Info("playerId") is { Length: > 0 } id ? id : "1001")!.ToJsonString(), answer =>
        {
            if (talk.TakeLogin(answer, out _)) Download();
        });

        void Download()
        {
            // Read before sending, so that a late or doubled request says what was known when it
            // left, not what the disk says when it arrives.
            var (id, seen, seenShared) = (Disk.Info("playerId"), Disk.Info("lastStateUpdate"), Disk.Info("lastSharedStateUpdate"));
            Send(() => family.server.Download(id, seen, seenShared).ToJsonString(), answer =>
            {
                talk.TakeDownload(answer);
                (met, pause) = (true, 1);
                Reload();
                After(5 * Second, Upload);
            });
        }

        void Upload()
        {
            var body = talk.NextUpload()!;
            // Nothing leaves before the disk has it. Otherwise the server could keep a win that a
            // kill here wipes out, and both sides would reckon from different states.
            WhenStored(() =>
            {
                var (id, seen, seenShared) = (Disk.Info("playerId"), Disk.Info("lastStateUpdate"), Disk.Info("lastSharedStateUpdate"));
                Send(() => family.server.Upload(id, seen, seenShared, body).ToJsonString(), answer =>
                {
                    var news = talk.TakeAnswer(answer)!;
                    Reload();
                    // After an upload that was taken the next one has five seconds; otherwise a
                    // new one is made at once from what the answer has brought.
                    if (news.Taken) After(5 * Second, Upload);
                    else Upload();
                });
            });
        }

        void WhenStored(Action then)
        {
            if (Disk.IsStored) then();
            else After(10, () => WhenStored(then));
        }

        void Send(Func<string> work, Action<string> heard)
        {
            // Usually 50 milliseconds, but one request in ten takes 1 to 39 seconds.
            var way = family.Chance(10) ? family.dice.Next(1, 40) * Second : 50;
            // A second copy arrives later and nobody hears its answer. It is planned with the
            // family, so closing the game doesn't stop it.
            if (family.Chance(12)) family.After(way + family.dice.Next(1, 40) * Second, () => work());
            var (isLost, isUnheard) = (family.Chance(12), family.Chance(12));
            var answered = false;
            if (!isLost)
                family.After(way, () =>
                {
                    var answer = work();
                    // The server has done its work even if nobody hears of it. With a way of 25
                    // seconds the computer gave up at 20, so that answer is dropped.
                    if (!isUnheard && way < Patience) After(50, () => { answered = true; heard(answer); });
                });
            After(Patience, () =>
            {
                if (answered) return;
                // The waits are 2, 4, 8, 16, 32 and then 60 seconds, until a download or a new
                // start sets the pause back to 1. Then the talk begins again with the login, not
                // with the lost request.
                pause = Math.Min(pause * 2, 60);
                After(pause * Second, Login);
            });
        }
    }
}
