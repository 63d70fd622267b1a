/*
 * Reads the gallery's extra settings from environment variables, and keeps the list of those that
 * exist. Scenes ask through Of, which throws for a name outside the list, so a misspelt name in
 * code shows up at once. Tell prepares the environment of a process about to be started, List
 * prints the help, and ChooseGirl applies one setting to the game's data.
 */
using System.Diagnostics;
using Game;

namespace Robot;

/// <summary>What the gallery's pages can be told besides, written before the command: MARKS=perfect ./test gallery judging marks</summary>
static class Told
{
    /// <summary>
    /// Of, Tell and List all go through this list: a new setting has to be entered here before it
    /// can be asked for, is cleared for a new process and appears in the help.
    /// </summary>
    static readonly (string Name, string Means)[] all =
    [
        ("HOUR",    "the time of day: 18"),
        ("HAIR",    "a haircut: hair_003_001; for strips several, with a plus between them"),
        ("WEAR",    "clothes: leotards_002_001+skirts_002_001 dress_004_001 are two outfits, 4:1 the second eight things of the last tab"),
        ("MOTION",  "leap, moves: a movement, and if wanted which seconds, from which side, how many, and who: dance_edge_05:6.2-7.1:-30:4:adult"),
        ("FILM",    "film: camera, place and movements, and how fast: vault/camera@vaulting01_02:vault:vaulting_01+vaulting_land_perfect_backward:.5"),
        ("SETS",    "halls: which wall, ornaments, floor and roof: 1213; beach: which floor: 3"),
        ("EVENING", "beach: the lanterns are lit: 1"),
        ("COARSE",  "everything as a slow computer draws it: 1"),
        ("GIRL",    "judging, gifts all, postcard, leaderboards, town, room, and stories, where the four take turns unless it is told: who she is: Mary"),
        ("HAND",    "stories, where they take turns unless it is told: calm, quick, slipping, hesitant, twice, keys"),
        ("DAY",     "postcard: the day of the summer: 43; the story \"shown her present\": which present it is: 5"),
        ("CARD",    "postcard floor and so on: which of that apparatus: 3"),
        ("SHOWS",   "judging: how many contests she has done: 4"),
        ("PLACE",   "judging: which place is hers: 1"),
        ("MARKS",   "judging: perfect, bonus"),
        ("GUIDE",   "guides: which one comes first: spotlight"),
        ("LOOK",    "nail hand: where to (x and z in millimetres), from how far, how steeply, how far turned: 5,52,300,75,0"),
        ("SHAPES",  "nail hand: the letter of each nail: dddda"),
        ("SKIN",    "nail hand: the tone: 3"),
    ];

    /// <summary>Null when nobody has said anything. Only what the list names can be asked for.</summary>
    public static string? Of(string name) => Array.Exists(all, one => one.Name == name) ? Environment.GetEnvironmentVariable(name)
        : throw new ArgumentException($"{name} isn't in the gallery's list.");

    /// <summary>Tells a process this and nothing else: GIRL=Mary;COARSE=1</summary>
    public static void Tell(ProcessStartInfo process, string told)
    {
        // A new process inherits this one's variables, so the known ones are removed first;
        // otherwise a setting given to this process would reach the other as well.
        foreach (var (name, _) in all) process.Environment.Remove(name);
        // Cut at the first equals sign, so a value may contain more of them. A piece without one
        // becomes both name and value: COARSE sets COARSE to "COARSE".
        foreach (var one in told.Split(';', StringSplitOptions.RemoveEmptyEntries)) process.Environment[one.Split('=')[0]] = one[(one.IndexOf('=') + 1)..];
    }

    /// <summary>A girl has been chosen: the one who is told, or else the first.</summary>
    public static void ChooseGirl()
    {
        var game = VimoRoot.GetInstance<GameGlobalData>();
        // If nothing that names a role was told, ChooseRole isn't called and the role the game
        // already holds stays.
        if (Of("GIRL").ToEnum(out GameRoleID girl)) game.ChooseRole(girl);
        game.recordStateModel.firstChooseCharater = false;
    }

    public static void List()
    {
        Console.WriteLine("\nSome can be told more, as in MARKS=perfect ./test gallery judging marks:");
        // Names are padded to eight characters so that the explanations line up.
        foreach (var (name, means) in all) Console.WriteLine($"{name,-8} {means}");
    }
}
