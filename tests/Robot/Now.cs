/*
 * Draws a fixed table of pictures, each in a child process of this same program, and gathers them
 * in one folder. Take picks the rows and hands each to Draw, which starts the child and moves its
 * one picture to its lasting name. The scene methods further down work on the child's side: they
 * open the real game by way of a small scene with a Door in it, which sets up the record, enters
 * the room and taps what it was told to. The frame count in the table therefore has to cover the
 * opening, the entering and the taps.
 */
using System.Diagnostics;
using System.Threading.Tasks;
using Game;

namespace Robot;

/// <summary>The game as it is today, one picture of each thing, always under the same names: to lay beside those of an earlier day.</summary>
static class Now
{
    /// <summary>
    /// Eight styles joined by plus signs, as many as the moments asked for by hair-upside-down, the
    /// one row that uses them.
    /// </summary>
    const string Cuts = "HAIR=hair_003_001+hair_005_001+hair_012_001+hair_008_001+hair_010_001+hair_004_001+hair_009_001+hair_006_001";

    // Picture, what shows it, and what that is told. A page of the gallery waits so many frames; of a movement there are so many moments.
    static readonly (string Picture, string Page, int Count, string Told)[] all =
    [
        ("faces",                "four girls",                   5, ""),
        ("faces-moved",          "four girls moved",             5, ""),
        ("rivals",               "cast faces",                   5, ""),
        ("rivals-many",          "cast",                         5, ""),
        ("blink",                "girl blink",                   5, ""),
        ("adults",               "adults",                       5, ""),
        ("hands",                "girl hand",                    5, ""),
        ("hair-styles",          "girl hair",                    5, ""),
        ("hair-styles-2",        "girl hair more",               5, ""),
        ("hair-upside-down",     "dance_edge_07:3.4-3.5:135",    8, Cuts),
        ("clothes",              "clothes front",                5, "WEAR=4:0"),
        ("clothes-moving",       "clothes moving",              40, "WEAR=leotards_002_001+skirts_002_001+socks_002_001+shoes_002_001+jacket_002_001 dress_004_001"),
        ("clothes-widest",       "clothes widest",              40, "WEAR=leotards_007_001+skirts_007_001+jacket_007_001 leotards_006_001+trousers_003_001+tshirt_007_001"),
        ("judges",               "cast judges",                  5, ""),
        ("strip-idle",           "com_standby",                 16, ""),
        ("strip-winning",        "dance_winning",               16, ""),
        ("strip-tumbling",       "dance_diagonal_01",           16, ""),
        ("strip-run-handspring", "dance_diagonal_02",           16, ""),
        ("strip-leaps",          "dance_diagonal_03",           16, ""),
        ("strip-salto-landing",  "dance_diagonal_04:4.0-6.3",   16, ""),
        ("strip-final-pose",     "dance_edge_07:7.2-10.7",      16, ""),
        ("strip-balance-hold",   "balance_spot01",              16, ""),
        ("strip-beam-run",       "balance_end01",               16, ""),
        ("strip-bars",           "unevenbar_higher02",          16, ""),
        ("strip-vault",          "vaulting_03",                 16, ""),
        ("hall-wide",            "hall wide",                   10, ""),
        ("hall-show",            "hall show",                   60, ""),
        ("film-run",             "film",                        75, ""),
        ("film-salto",           "film",                       165, ""),
        ("film-salute",          "film",                       210, ""),
        ("score",                "judging marks",              520, ""),
        ("marks",                "judging marks",              700, ""),
        ("podium",               "podium",                      30, ""),
        ("boards",               "leaderboards",                50, "GIRL=Cate"),
        ("title",                "title",                      150, "GIRL=Judi"),
        ("choice",               "who is hers",                150, ""),
        ("town",                 "town",                       150, "GIRL=Judi"),
        ("town-evening",         "town",                       150, "HOUR=18"),
        ("town-night",           "town",                       150, "HOUR=22"),
        ("settings",             "settings",                   210, ""),
        ("present",              "gifts",                      150, ""),
        ("calendar",             "summer week",                150, ""),
        ("room-creator",         "room creator",               150, "GIRL=Ava"),
        ("room-dressing",        "room dressing",              150, "GIRL=Cate"),
        ("room-make-up",         "room make-up",               150, "GIRL=Ava"),
        ("room-hair",            "room hair",                  150, "GIRL=Mary"),
        ("room-nails",           "room nails",                 150, "GIRL=Mary"),
        ("room-spa",             "room spa",                   150, "GIRL=Judi"),
        ("room-clinic",          "room clinic",                150, "GIRL=Cate"),
        ("room-gym",             "room gym",                   400, "GIRL=Cate"),
        ("room-photos",          "room photos",                350, "GIRL=Mary"),
        ("contest",              "contest",                    180, "GIRL=Mary"),
        ("her-hall",             "her hall",                   300, "GIRL=Ava"),
        ("beach",                "beach",                      300, "GIRL=Judi"),
        ("beach-show",           "postcard beach",              70, ""),
        ("slow-title",           "title",                      150, "GIRL=Mary;COARSE=1"),
        ("slow-hair",            "room hair",                  150, "GIRL=Mary;COARSE=1"),
        ("slow-score",           "judging marks",              520, "COARSE=1"),
    ];

    /// <summary>gallery now [WORD ...] [--pictures DIR]: those whose names contain a word, or all.</summary>
    public static int Take(Options options)
    {
        // The first word is the command's own "now".
        string[] words = [.. options.Words.Skip(1)];
        // A plain search for part of the name, in which capitals count: "town" picks town,
        // town-evening and town-night.
        var wanted = all.Where(one => words.Length == 0 || words.Any(one.Picture.Contains)).ToList();
        if (wanted.Count == 0)
        {
            // A word that fits nothing ends with 2 and the list of names, apart from the 1 for a
            // picture that broke off.
            Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(one => one.Picture))}.");
            return 2;
        }
        var folder = Directory.CreateDirectory(options.Pictures ?? Path.GetFullPath("out/now")).FullName;
        // Without a graphics chip a picture keeps about one core busy.
        var drawn = Task.WhenAll(wanted.Select(one => Crowd.Run(() => Draw(one.Page, one.Count, one.Told, Path.Combine(folder, one.Picture + ".png"))))).Result;
        // WhenAll gives its results in the order of the tasks, not in the order they finish, so
        // drawn[i] belongs to wanted[i].
        for (var i = 0; i < drawn.Length; i++)
            if (!drawn[i]) Console.Error.WriteLine($"{wanted[i].Picture} breaks off.");
        Console.WriteLine($"The pictures are in {folder}.");
        return drawn.All(done => done) ? 0 : 1;
    }

    /// <summary>In a folder of its own, because a picture is called after its page there, and several have the same.</summary>
    static bool Draw(string page, int count, string told, string picture)
    {
        var made = Directory.CreateTempSubdirectory("starleap-").FullName;
        // A page is a movement if a clip is called like the part before its first colon:
        // "dance_edge_07:7.2-10.7" looks for dance_edge_07.clip and goes to strips, where the
        // count means moments. "title" has no such clip and goes to gallery, where the count means
        // frames to wait. A new clip named like a gallery page would turn that page into a strip.
        string[] command = File.Exists(Path.Combine(Files.Content, "Motion", page.Split(':')[0] + ".clip")) ? ["strips", page, $"{count}"] : ["gallery", page, "--after", $"{count}"];
        // The arguments go over as a list, so a page with spaces, such as "four girls", arrives as
        // one word.
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(Now).Assembly.Location, .. command, "--pictures", made]);
        // This has to come before the start, because the child gets only what the start info holds
        // by then.
        Told.Tell(start, told);
        using var process = Process.Start(start)!;
        process.WaitForExit();
        // Single holds the child to exactly one picture and throws otherwise. When the child
        // fails, nothing is moved, and a picture of that name from an earlier run stays as it was.
        if (process.ExitCode == 0) File.Move(Directory.GetFiles(made).Single(), picture, overwrite: true);
        Directory.Delete(made, recursive: true);
        return process.ExitCode == 0;
    }

    /// <summary>
    /// What follows "gallery/" must be the same as the page in the table, letter for letter: the
    /// row room-gym asks for "room gym".
    /// </summary>
    [Scene("gallery/title")]         static IEnumerable<SceneObject> Title()          => In(VimoSceneID.CoverPage);
    [Scene("gallery/who is hers")]   static IEnumerable<SceneObject> FourToChoose()   => In(VimoSceneID.Intro);
    [Scene("gallery/town")]          static IEnumerable<SceneObject> InTown()         => In(VimoSceneID.Map);
    [Scene("gallery/settings")]      static IEnumerable<SceneObject> Settings()       => In(VimoSceneID.Map, "Settings");
    [Scene("gallery/room creator")]  static IEnumerable<SceneObject> Creating()       => In(VimoSceneID.Shaping);
    [Scene("gallery/room dressing")] static IEnumerable<SceneObject> Dressing()       => In(VimoSceneID.Dressup);
    [Scene("gallery/room make-up")]  static IEnumerable<SceneObject> MakingUp()       => In(VimoSceneID.Makeup);
    [Scene("gallery/room hair")]     static IEnumerable<SceneObject> AtHairdressers() => In(VimoSceneID.Hairsalon);
    [Scene("gallery/room nails")]    static IEnumerable<SceneObject> Nails()          => In(VimoSceneID.NailSalon);
    [Scene("gallery/room spa")]      static IEnumerable<SceneObject> InSpa()          => In(VimoSceneID.Spa);
    [Scene("gallery/room clinic")]   static IEnumerable<SceneObject> AtDoctors()      => In(VimoSceneID.Clinic);
    /// <summary>
    /// The names after the room are tapped in this order. Each tap takes at least 1.2 seconds, so
    /// two take 2.4 or more, and the row in the table needs a longer wait: 400 frames here against
    /// 150 for the spa, where nothing is tapped.
    /// </summary>
    [Scene("gallery/room gym")]      static IEnumerable<SceneObject> Training()       => In(VimoSceneID.Gym, "EasyButton", "GymDescCloseButton");
    [Scene("gallery/room photos")]   static IEnumerable<SceneObject> Photographed()   => In(VimoSceneID.CoverShoot, "Cover 3");
    [Scene("gallery/contest")]       static IEnumerable<SceneObject> FourApparatus()  => In(VimoSceneID.Contest);
    [Scene("gallery/her hall")]      static IEnumerable<SceneObject> HerHall()        => In(VimoSceneID.Contest, "Floor", "dance_Floor");
    [Scene("gallery/beach")]         static IEnumerable<SceneObject> OnBeach()        => In(VimoSceneID.SummerBeach, "SummerNext");

    static IEnumerable<SceneObject> In(VimoSceneID room, params string[] taps)
    {
        // The scene must be registered before GameInitializer opens it by this name. One fixed
        // name is enough, since each picture has a process to itself. The room and the taps are
        // kept by the lambda until the scene is built, and reach the Door there.
        Scenes.Register("now/door", () => [Studio.Eye(default, 50), new SceneObject("Door").With<Door>(door => (door.Room, door.Taps) = (room, taps))]);
        return [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "now/door")];
    }

    /// <summary>She has a country and has given a show, so nobody leads her, and the town has its evenings. A finger goes on to what the room shows
    /// first.</summary>
    sealed class Door : Component
    {
        public VimoSceneID Room;
        /// <summary>
        /// Names of scene objects, in the order of the taps; when empty, the Door only enters the
        /// room.
        /// </summary>
        public string[] Taps = [];

        protected override void OnStart()
        {
            // The Door belongs to a scene that is left a few lines below, and its routine has to
            // go on tapping in the next one.
            Object.KeepAcrossScenes();
            // Only there none of the girls is hers yet.
            if (Room != VimoSceneID.Intro) Town.IsOnHerOwn();
            DailyGift.HadEverything();
            var record = VimoRoot.GetInstance<GameRecordStateModel>();
            (record.CountryName, record.CountryIconName) = ("France", "Flags/fr");
            // All that the room reads from the record when it opens must be set above this line.
            VimoMainController.EnterScene(Room);
            // It can start before the room is there, because it waits for each thing to appear.
            StartRoutine(Tap());
        }

        IEnumerator Tap()
        {
            foreach (var name in Taps)
            {
                SceneObject? thing = null;
                // Being there isn't enough: the thing must also be open to a touch, so one still
                // covered is waited for. The lambda leaves what it found in thing for the lines
                // below. If a name never turns up, the routine stays here and the later names
                // aren't tapped.
                yield return Wait.Until(() => (thing = Player.Find(name).FirstOrDefault(each => Player.CanTouch(each, out _))) != null);
                // By then it has come to its place.
                yield return Wait.Seconds(1);
                // The place is asked for anew, since the thing may have moved during that second.
                Player.CanTouch(thing!, out var place);
                Input.Press(place);
                // The finger stays down for a while, so that press and release don't fall into the
                // same frame.
                yield return Wait.Seconds(0.2f);
                Input.Release();
            }
        }
    }
}
