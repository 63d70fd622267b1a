/*
 * Holds the fixed starting figures of the rival and country boards and works out four apparatus
 * scores for each rival. The private tables rivals and marks are the source of all rival figures:
 * creating Instance splits rivals into parallel arrays and runs ApparatusScores once for each
 * index, so one index means the same rival in all of them. Leaderboards reads the names through
 * Instance, both to name a rival and to find her a substitute name. The country lists and points
 * do not depend on the rivals and are written out directly.
 */
namespace Game;

/// <summary>What the leaderboards start from: 120 rivals, best first, and the points of 193 countries.</summary>
public sealed class RankData
{
    /// <summary>
    /// A rival has no number of her own here: her position in this table is her number, and marks
    /// refers to it as well. Score and fans both fall from each line to the next, so inserting or
    /// moving a line renumbers those after it and shifts which apparatus scores they get. Names
    /// occur more than once (Sam stands at 33 and 53), so a name can't identify a rival.
    /// </summary>
    static readonly (string Name, float Score, int Fans)[] rivals =
    [
        ("Laura",      9.95f, 75622),
        ("Amanda",     9.94f, 71480),
        ("Georgia",    9.93f, 69474),
        ("Tina",       9.92f, 68508),
        ("Marisol",    9.90f, 67291),
        ("Mindy",      9.88f, 66156),
        ("Madison",    9.87f, 64603),
        ("Vanessa",    9.86f, 63897),
        ("Jasmine",    9.84f, 62681),
        ("Melissa",    9.82f, 61354),
        ("Lisa",       9.81f, 60272),
        ("Karen",      9.79f, 59830),
        ("Lucy",       9.77f, 59245),
        ("Kate",       9.75f, 58538),
        ("Beth",       9.74f, 57744),
        ("Jane",       9.72f, 56335),
        ("Paula",      9.70f, 55629),
        ("Rachel",     9.67f, 54912),
        ("Shelly",     9.65f, 54347),
        ("Rebecca",    9.64f, 53646),
        ("Lumina",     9.61f, 52400),
        ("Jordan",     9.58f, 51811),
        ("Emma",       9.56f, 50050),
        ("Lily",       9.53f, 48019),
        ("Gabriella",  9.51f, 46122),
        ("Christina",  9.48f, 45670),
        ("Abby",       9.45f, 43238),
        ("Sharon",     9.43f, 42671),
        ("Sarine",     9.40f, 40041),
        ("Debra",      9.38f, 39912),
        ("Candice",    9.35f, 37673),
        ("Kelly",      9.33f, 35487),
        ("Jessie",     9.29f, 34681),
        ("Sam",        9.26f, 33502),
        ("Phoebe",     9.25f, 32664),
        ("Tara",       9.21f, 31750),
        ("Leigh",      9.19f, 30967),
        ("Angelina",   9.16f, 30025),
        ("Joy",        9.12f, 29103),
        ("Jennifer",   9.08f, 28494),
        ("Olivia",     9.05f, 27188),
        ("Ava",        9.02f, 26487),
        ("Leah",       8.99f, 25711),
        ("Emily",      8.98f, 25226),
        ("Lee",        8.96f, 24536),
        ("Isabella",   8.93f, 23369),
        ("Elle",       8.89f, 22929),
        ("Mia",        8.86f, 22191),
        ("Charlotte",  8.83f, 21560),
        ("Amelia",     8.81f, 21428),
        ("Riley",      8.79f, 20887),
        ("Miley",      8.77f, 20342),
        ("Jamie",      8.75f, 20075),
        ("Sam",        8.72f, 19673),
        ("Missy",      8.71f, 19102),
        ("Giselle",    8.67f, 18868),
        ("Cindy",      8.65f, 18137),
        ("Aria",       8.62f, 17560),
        ("Zoe",        8.60f, 16751),
        ("Madelyn",    8.58f, 16388),
        ("Chloe",      8.56f, 16024),
        ("Adelyn",     8.55f, 15313),
        ("Scarlett",   8.52f, 14667),
        ("Layla",      8.50f, 14258),
        ("Ellie",      8.48f, 14069),
        ("Bella",      8.47f, 13544),
        ("Elle",       8.44f, 12943),
        ("Nora",       8.42f, 12406),
        ("Hannah",     8.39f, 12156),
        ("Michelle",   8.37f, 11841),
        ("Abigail",    8.33f, 11338),
        ("Esther",     8.31f, 10919),
        ("Maria",      8.28f, 10753),
        ("Eliana",     8.25f, 10385),
        ("Grace",      8.24f, 10002),
        ("Victoria",   8.23f,  9700),
        ("Camilla",    8.21f,  9357),
        ("Natalie",    8.19f,  8940),
        ("Skyler",     8.18f,  8624),
        ("Violet",     8.16f,  8237),
        ("Charlie",    8.15f,  7920),
        ("Reagan",     8.12f,  7633),
        ("Juliana",    8.11f,  7264),
        ("Jordana",    8.09f,  7080),
        ("Odette",     8.06f,  6721),
        ("Hazel",      8.04f,  6372),
        ("Vivian",     8.01f,  6097),
        ("Melanie",    8.00f,  5589),
        ("Maya",       7.98f,  5301),
        ("Sophia",     7.96f,  4997),
        ("Luna",       7.95f,  4723),
        ("Tiana",      7.93f,  4314),
        ("Tanya",      7.90f,  4105),
        ("Nancy",      7.88f,  3945),
        ("Meryl",      7.87f,  3496),
        ("Harriet",    7.85f,  2915),
        ("Everly",     7.83f,  2709),
        ("Beverly",    7.80f,  2543),
        ("Gina",       7.78f,  2387),
        ("Alexis",     7.77f,  2015),
        ("Skyler",     7.76f,  1804),
        ("Violet",     7.73f,  1662),
        ("Charlie",    7.72f,  1422),
        ("Reagan",     7.70f,  1401),
        ("Juliana",    7.68f,  1234),
        ("Jordana",    7.65f,  1106),
        ("Odette",     7.63f,   933),
        ("Hazel",      7.60f,   809),
        ("Vivian",     7.58f,   722),
        ("Melanie",    7.55f,   675),
        ("Sophia",     7.54f,   597),
        ("Luna",       7.51f,   525),
        ("Tiana",      7.49f,   414),
        ("Tanya",      7.47f,   367),
        ("Nancy",      7.46f,   298),
        ("Meryl",      7.44f,   219),
        ("Harriet",    7.41f,   210),
        ("Everly",     7.38f,   180),
        ("Beverly",    7.36f,    98),
        ("Gina",       7.32f,    82),
    ];

    /// <summary>Floor, uneven bars, balance beam and vault of some rivals; those between them lie evenly between. The lower ones only
    /// know the floor.</summary>
    static readonly (int Rival, float[] Scores)[] marks =
    [
        (0,   [9.72f, 9.98f, 9.98f, 0]),
        (5,   [9.77f, 9.75f, 9.81f, 0]),
        (30,  [9.79f, 7.99f, 8.99f, 0]),
        (51,  [8.80f, 5.42f, 7.02f, 0]),
        (72,  [5.05f, 5.10f, 4.54f, 0]),
        (73,  [9.84f, 0, 0, 0]),
        (93,  [7.50f, 0, 0, 0]),
        (119, [5.08f, 0, 0, 0]),
    ];

    /// <summary>
    /// Must stay below rivals and marks. Static fields are set in the order of the text, and this
    /// constructor already reads both tables; placed above them it would find null and the type
    /// would fail to load.
    /// </summary>
    public static RankData Instance { get; } = new();

    /// <summary>
    /// Leaderboards.Called walks through these names in steps of 61, wrapping at the end. With 120
    /// names the steps reach every index before one repeats, since 61 and 120 share no factor; with
    /// 122 names they would only swing between two, and the search for another name could run
    /// forever.
    /// </summary>
    public readonly string[] GamePlayersName = [.. rivals.Select(rival => rival.Name)];
    public readonly float[] GameGYMLevelScores = [.. rivals.Select(rival => rival.Score)];
    public readonly int[] GameFansLevelsNum = [.. rivals.Select(rival => rival.Fans)];
    /// <summary>
    /// One array for each rival, in the order floor, uneven bars, balance beam, vault. A 0 stands
    /// for an apparatus without a score.
    /// </summary>
    public readonly float[][] GameGymnastScores = [.. Enumerable.Range(0, rivals.Length).Select(ApparatusScores)];

    /// <summary>The flags of the countries that begin at the top. Their names follow in the same order.</summary>
    public readonly List<string> GameCountrySimpleNames =
        ["Flags/us", "Flags/ru", "Flags/br", "Flags/ca", "Flags/cn", "Flags/fr", "Flags/de", "Flags/jp", "Flags/ro", "Flags/hu", "Flags/bg", "Flags/il"];

    /// <summary>
    /// Paired with the flags above by index alone, so a country has to be added, removed or moved
    /// in both lists at once.
    /// </summary>
    public readonly List<string> GameCountryName =
        ["USA", "Russian Federation", "Brazil", "Canada", "China", "France", "Germany", "Japan", "Romania", "Hungary", "Bulgaria", "Israel"];

    /// <summary>
    /// Points by place, never rising from one entry to the next, with ties near the end, where the
    /// last thirteen are all 1. There are far more entries than in the two lists above, so an index
    /// that is valid here can lie beyond their twelve countries.
    /// </summary>
    public readonly int[] GameCountryScores =
    [
        363, 359, 346, 336, 328, 322, 316, 312, 311, 308, 307, 303, 299, 295, 291, 287, 283, 279, 275, 271, 267, 263, 260, 256,
        252, 249, 245, 241, 238, 234, 231, 227, 224, 220, 217, 214, 210, 207, 204, 200, 197, 194, 191, 188, 185, 182, 179, 176,
        173, 170, 167, 164, 161, 158, 156, 153, 150, 147, 145, 142, 140, 137, 134, 132, 129, 127, 125, 122, 120, 117, 115, 113,
        111, 108, 106, 104, 102, 100, 98, 96, 94, 91, 90, 88, 86, 84, 82, 80, 78, 76, 75, 73, 71, 69, 68, 66,
        64, 63, 61, 60, 58, 57, 55, 54, 52, 51, 49, 48, 47, 45, 44, 43, 42, 40, 39, 38, 37, 36, 35, 33,
        32, 31, 30, 29, 28, 27, 26, 25, 25, 24, 23, 22, 21, 20, 20, 19, 18, 17, 17, 16, 15, 15, 14, 13,
        13, 12, 12, 11, 11, 10, 10, 9, 9, 8, 8, 7, 7, 7, 6, 6, 5, 5, 5, 5, 4, 4, 4, 4,
        3, 3, 3, 3, 3, 2, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1
    ];

    /// <summary>
    /// Finds the marked rivals on both sides of this one and blends their scores by distance. This
    /// needs marks to be sorted by Rival, to begin at 0 and to reach the last rival: without a mark
    /// at or after the rival, FindIndex gives -1 and the lookup throws. 72 and 73 are marked side
    /// by side so that nobody lies between them and gets scores blended towards the zeros.
    /// </summary>
    static float[] ApparatusScores(int rival)
    {
        var next = Array.FindIndex(marks, mark => mark.Rival >= rival);
        var (to, after) = marks[next];
        // A marked rival gets a copy, so that a change to her scores doesn't reach the table. This
        // return also protects the next step: rival 0 always ends here, so next - 1 is never
        // negative.
        if (to == rival) return [.. after];
        var (from, before) = marks[next - 1];
        // The cast keeps the fraction; whole numbers would divide to 0. Rival 2 lies between 0 and
        // 5, at 2 / 5 = 0.4: her floor is 9.72 + 0.4 * 0.05 = 9.74, her bars are 9.98 - 0.4 * 0.23
        // = 9.888, rounded to 9.89.
        return [.. before.Zip(after, (a, b) => MathF.Round(float.Lerp(a, b, (rival - from) / (float)(to - from)), 2))];
    }
}
