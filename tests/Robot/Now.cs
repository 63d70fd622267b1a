using Game;

namespace Robot;

/// <summary>The game as it is today, one picture of each thing, always under the same names: to lay beside those of an earlier day.</summary>
static class Now
{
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
        ("podium",               "podium",                      30, ""),
        ("boards",               "leaderboards",                50, "GIRL=Cate"),
        ("town",                 "town",                       150, "GIRL=Judi"),
        ("town-evening",         "town",                       150, "HOUR=18"),
        ("town-night",           "town",                       150, "HOUR=22"),
        ("room-dressing",        "room dressing",              150, "GIRL=Cate"),
        ("room-make-up",         "room make-up",               150, "GIRL=Ava"),
        ("room-hair",            "room hair",                  150, "GIRL=Mary"),
        ("room-nails",           "room nails",                 150, "GIRL=Mary"),
        ("room-spa",             "room spa",                   150, "GIRL=Judi"),
        ("room-clinic",          "room clinic",                150, "GIRL=Cate"),
    ];

    /// <summary>gallery now [WORD ...] [--pictures DIR]: those whose names contain a word, or all.</summary>
    public static int Take(Options options)
    {
        string[] words = [.. options.Words.Skip(1)];
        var wanted = all.Where(one => words.Length == 0 || words.Any(one.Picture.Contains)).ToList();
        if (wanted.Count == 0)
        {
            Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(one => one.Picture))}.");
            return 2;
        }
        var folder = Directory.CreateDirectory(options.Pictures ?? Path.GetFullPath("out/now")).FullName;
        // There a picture is called after its page, and several have the same.
        var made = Directory.CreateTempSubdirectory("starleap-").FullName;
        var failed = 0;
        foreach (var (picture, page, count, told) in wanted)
        {
            foreach (var known in (string[])["WEAR", "HAIR", "HOUR", "GIRL"]) Environment.SetEnvironmentVariable(known, told.StartsWith(known + "=", StringComparison.Ordinal) ? told[5..] : null);
            string[] command = File.Exists(Path.Combine(Files.Content, "Motion", page.Split(':')[0] + ".clip")) ? ["strips", page, $"{count}"] : ["gallery", page, "--after", $"{count}"];
            if (Stories.Self([.. command, "--pictures", made]) == 0) File.Move(Path.Combine(made, page.Replace(':', '_') + ".png"), Path.Combine(folder, picture + ".png"), overwrite: true);
            else failed++;
        }
        Directory.Delete(made, recursive: true);
        Console.WriteLine($"The pictures are in {folder}.");
        return failed == 0 ? 0 : 1;
    }

    [Scene("gallery/town")]          static IEnumerable<SceneObject> InTown()         => In(VimoSceneID.Map);
    [Scene("gallery/room dressing")] static IEnumerable<SceneObject> Dressing()       => In(VimoSceneID.Dressup);
    [Scene("gallery/room make-up")]  static IEnumerable<SceneObject> MakingUp()       => In(VimoSceneID.Makeup);
    [Scene("gallery/room hair")]     static IEnumerable<SceneObject> AtHairdressers() => In(VimoSceneID.Hairsalon);
    [Scene("gallery/room nails")]    static IEnumerable<SceneObject> Nails()          => In(VimoSceneID.NailSalon);
    [Scene("gallery/room spa")]      static IEnumerable<SceneObject> InSpa()          => In(VimoSceneID.Spa);
    [Scene("gallery/room clinic")]   static IEnumerable<SceneObject> AtDoctors()      => In(VimoSceneID.Clinic);

    static IEnumerable<SceneObject> In(VimoSceneID room)
    {
        Scenes.Register("now/door", () => [Studio.Eye(default, 50), new SceneObject("Door").With<Door>(door => door.Room = room)]);
        return [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "now/door")];
    }

    /// <summary>She has given a show, so nobody leads her, and the town has its evenings.</summary>
    sealed class Door : Component
    {
        public VimoSceneID Room;

        protected override void OnStart()
        {
            Town.IsOnHerOwn();
            DailyGift.HadEverything();
            VimoMainController.EnterScene(Room);
        }
    }
}
