/*
 * Turns lines of written syllables into effects under "voice/": one for each pair of a girl and a
 * line, and one for each call of the coach or a judge. Voices crosses Girls with GirlsLines, takes
 * a girl's own wording where the names match, and gets the file from FileOf; the grown-ups go
 * through Grown. Both ways end in Throat.Says with a person, a line and a seed, wrapped in a
 * function, so that building the table sings nothing by itself. The tables are bound together by
 * their names alone, and nothing here keeps state: each property builds its values anew whenever
 * it is read.
 */
namespace Studio.Sound;

// What the girls, their coach and the judges say: hums, giggles and calls, hardly ever a word. How a line is written stands in Throat.cs.
public static partial class Effects
{
    /// <summary>Four girls, each with a voice and a manner of her own. The first one's files are taken where somebody has none.</summary>
    static (string Called, Throat.Person Who, (string Name, string Line)[] Own)[] Girls =>
    [
        // Warm, in the middle.
        ("player", new(Tube: 1,    Pitch: 1,    Soft: 1.3, Breath: 1), []),

        // She can't keep still: high, quick, up and down.
        ("mary",   new(Tube: 1.07, Pitch: 1.08, Soft: 1.1, Breath: 1.1, Melody: 1.2,  Time: 0.88),
        [
            ("salon_smile",   "laugh uh/400 uh/410 uh/420 uh/440 uh/460 uh/370"), // higher and higher
            ("salon_smile-2", "i/340/0/0/.1 i/350/.04/.9/.05 i/420/.09/1 laugh uh/450 uh/430 uh/440 uh/420 uh/400 uh/350"), // eee, and laughs
            ("salon_smile-3", "laugh uh/450 uh/430 uh/460 uh/420 uh/400 uh/340"),
            ("face_look",     "u/300/0/0/.1 u/310/.04/.85/.05 i/400/.12/1 i/420/.1 i/350/.1/.5"), // ooh-ee
            ("face_look-2",   "ae/340/0/0/.5 ae/350/.05/.8/.1 ae/420/.08/1/.05 i/400/.1/.9 i/340/.1/.4"), // ay!
            ("salon_win",     "y/340/0/0/.1 y/350/.04/.8/.05 i/400/.08/1 i/405/.05/.9 i/390/.02/.2/.4 a/400/.04/.3/.4 a/440/.04/1/.05 a/430/.12 a/340/.12/.5"), // yee-ha
        ]),

        // Nothing upsets her: low, calm, few notes.
        ("judi",   new(Tube: 0.92, Pitch: 0.8,  Soft: 1.3, Breath: 0.6, Melody: 0.75, Time: 1.1),
        [
            ("salon_smile",   "laugh a/540 a/530 a/500 a/460 a/400"), // haha, hardly louder than she speaks
            ("salon_smile-2", "a/330/0/0/.2 a/340/.05/.7/.1 a/370/.1/.95/.05 a/340/.05/.2/.4 laugh a/540 a/520 a/480 a/410"), // ah, haha
            ("salon_smile-3", "a/330/0/0/.6 a/340/.05/.5/.3 laugh a/530 a/510 a/470 a/420"), // huh, haha
            ("face_look",     "a/300/0/0/.1 a/310/.05/.85/.05 a/320/.07/.95 a/315/.03/.05/.6 a/320/.05/.05/.8 a/360/.05/1/.05 a/390/.1 a/330/.12/.6"), // aha
            ("face_look-2",   "o/330/0/0/.1 o/340/.05/.9/.05 o/380/.1/1 o/330/.12/.8 u/290/.1/.4"), // oh
            ("salon_win",     "y/310/0/0/.1 y/320/.05/.8/.05 e/400/.08/1 e/420/.08 ae/390/.1/.95 ae/330/.12/.6 ae/300/.08/.2"), // yeah
        ]),

        // Always about to laugh, and short of breath for it.
        ("cate",   new(Tube: 0.97, Pitch: 0.87, Soft: 2, Breath: 1.5, Melody: 1.15),
        [
            ("salon_smile",   "n/330/0/0/.3 n/340/.05/.6/.2 n/350/.08/.3/.6 laugh uh/600 uh/590 uh/560 uh/530 uh/490 uh/440 uh/380"), // nn-hahahaha: it won't stay in
            ("salon_smile-2", "laugh ae/510 ae/530 ae/550 ae/520 ae/470 ae/400"),
            ("salon_smile-3", "laugh a/570 a/560 a/540 a/510 a/460 a/400"),
            ("face_look",     "u/300/0/0/.2 u/310/.05/.8/.1 u/400/.16/1/.05 u/380/.08 a/340/.1/.9 a/290/.12/.4"), // oo-ah
            ("face_look-2",   "uh/330/0/0/.6 a/390/.06/.9/.1 a/410/.06/1 laugh uh/580 uh/570 uh/520 uh/430"), // ah, haha
            ("salon_win",     "u/320/0/0/.6 u/330/.05/.7/.2 u/400/.1/1/.05 u/390/.06 e/420/.06 e/430/.12 i/360/.12/.6 i/320/.08/.2"), // hoo-ray
        ]),
    ];

    /// <summary>With closed eyes nobody may take a grown-up for a child: even the calmest girl speaks higher than they do.</summary>
    static Throat.Person Coach  => new(Tube: 0.82, Pitch: 0.85, Soft: 1.6, Breath: 0.6);
    /// <summary>
    /// Pitch alone doesn't keep this judge below the girls: it is 1, as high as the player's and
    /// above Judi's 0.8. The depth is written into the lines, which run from 182 to 268 here, while
    /// most of the girls' syllables lie around 300 or higher. A new line for a grown-up has to be
    /// written low as well. Tube is the other half of it: the largest among the grown-ups is this
    /// 0.84, the smallest among the girls Judi's 0.92.
    /// </summary>
    static Throat.Person Strict => new(Tube: 0.84, Pitch: 1, Soft: 1.2, Breath: 0.7);
    /// <summary>
    /// Has the same Tube as Coach and differs in Pitch, Soft and Breath. Some difference has to
    /// remain: Grown tells the coach from the judges by comparing whole persons, so a judge with
    /// exactly the coach's values would be given the coach's Air too.
    /// </summary>
    static Throat.Person Warm   => new(Tube: 0.82, Pitch: 0.9, Soft: 1.8, Breath: 0.7);
    /// <summary>
    /// The smallest Tube of them all, and the lowest lines, from 122 to 215, so that a Pitch of 1
    /// still leaves this voice deep. As with the other grown-ups, Melody and Time are not set and
    /// stay at whatever Person gives them by default.
    /// </summary>
    static Throat.Person Cheeky => new(Tube: 0.72, Pitch: 1, Soft: 1.3, Breath: 1);

    /// <summary>
    /// The lines that all the girls share, and the list that decides which files there are: one
    /// entry more here means one effect more for each girl. Name does three jobs. It is the key by
    /// which a girl's own wording is found, it ends the file's name, and its letters make the seed,
    /// so renaming a line also changes how it is sung. A name used twice would give two effects for
    /// one file. The second field of a syllable takes a number or a note, as in l/A4, and after
    /// "laugh" the syllables carry nothing but their pitch.
    /// </summary>
    static (string Name, double Loudness, string Line)[] GirlsLines =>
    [
        ("face_hi",           -18, "a/330/0/0/1 a/335/.07/.05/1.2 a/390/.035/1/.05 a/415/.07 ih/380/.12 i/330/.1/.9 i/300/.1/.7 i/312/.07/.3"), // hi
        ("face_sing",         -18, "l/G#4/0/0/.1 l/A4/.05/.5/.05 e/A4/.05/.9 e/A4/.27/.8 l/G4/.05/.5 uh/G4/.06/.9 uh/G4/.05/.8 l/E4/.06/.5 e/E4/.05/.9 e/E4/.22/.8 e/D#4/.1/.1/.1"), // leh la leh: the second bar of the town's tune
        ("face_happylook",    -18, "m/300/0/0 m/315/.05/.8 m/365/.1/.9 m/345/.04/.1/.2 laugh ae/500 ae/520 ae/500 ae/460 ae/410"), // mm, hehe
        ("face_nod",          -19, "m/285/0/0 m/280/.04/.9/.05 m/258/.11/.9 m/252/.03/.05/.6 m/280/.05/.05/.9 m/310/.04/.95/.05 m/365/.12/1 m/345/.09/.6"), // mhm
        ("face_no",           -19, "n/335/0/0 n/345/.03/.95/.03 n/320/.11/.9 n/300/.015/0/0 n/290/.08 n/285/.015/.95 n/250/.15/.85 n/225/.1/.5"), // n-n
        ("face_look",         -19, "u/280/0/0/.5 u/285/.05/.1/1 u/300/.04/.8/.05 u/345/.1/1 u/355/.08 u/300/.14/.85 u/255/.12/.4"), // ooh
        ("face_look-2",       -19, "o/290/0/0/.1 o/300/.04/.85/.05 o/375/.09/1 o/385/.06 u/320/.12/.8 u/275/.1/.4"), // oh!
        ("face_look-3",       -19, "m/270/0/0/.2 m/270/.05/.05/1 m/275/.05/.85/.05 m/310/.08/.95 m/372/.12/1 m/330/.12/.8"), // mm!
        ("face_pain-2",       -19, "a/390/0/0/0 a/425/.02/1/.05 a/410/.07 uh/350/.08/.8/.1 uh/300/.07/.3/.3"), // ah
        ("face_pain",         -19, "a/400/0/0/0 a/440/.02/1/.05 a/445/.06 aw/390/.06 o/330/.05/.9 u/280/.08/.7/.05 u/250/.08/.4"), // ow
        ("face_perfume",      -19, "m/290/0/0 m/300/.05/.7/.05 m/345/.11/.95 a/350/.07/1/.05 a/310/.12/.8/.05 a/265/.1/.4/.1"), // mmah
        ("salon_smile",       -18, "laugh uh/520 uh/510 uh/490 uh/460 uh/410 uh/350"), // giggle
        ("salon_smile-2",     -18, "laugh uh/480 uh/520 uh/540 uh/500 uh/440 uh/370"), // giggle
        ("salon_smile-3",     -18, "laugh a/510 a/500 a/480 a/450 a/400 a/350"), // giggle
        ("salon_mirror_01",   -19, "w/230/0/.4 w/240/.06/.6/.05 w/255/.06/.7 a/370/.08/1 a/425/.08 a/400/.05 aw/365/.05 o/310/.07 u/265/.08/.7 u/235/.12/.4"), // wow
        ("salon_mirror_01-2", -19, "w/250/0/.4 w/260/.05/.6/.05 o/300/.08/.9 o/390/.1/1 o/410/.08 o/340/.12/.8 u/280/.1/.4"), // whoa
        ("salon_mirror_01-3", -19, "a/290/0/0/.5 a/300/.06/.7/.1 a/380/.12/1/.05 a/400/.08 ae/420/.08 ae/350/.12/.8 ae/300/.08/.3"), // aah!
        ("salon_mirror_02",   -18, "a/320/0/0/1 a/325/.06/.05/1.2 a/390/.04/1/.05 a/405/.08 ae/380/.1/.95 ae/310/.13/.7 ae/275/.08/.3"), // haah!
        ("salon_standby_02",  -20, "m/G#4/0/0/.1 m/A4/.06/.5/.05 e/A4/.08/.6 e/A4/.1/.55 m/E4/.09/.5 e/E4/.06/.6 e/E4/.12/.55 m/D4/.09/.5 e/D4/.06/.6 e/D4/.12/.55 m/D4/.08/.5 m/D4/.06/.4 m/C#4/.12/.1"), // hums A E D, and her lips part a little on each note
        ("salon_win",         -18, "y/330/0/0/.1 y/345/.05/.8/.05 e/440/.07/1 ae/485/.08/1 e/475/.12 ih/435/.13 i/375/.13/.85 i/305/.14/.5/.1"), // yaaay
        ("du_pose01",         -18, "e/330/0/0/0 e/330/.004/0/.3/4 e/330/.018/0/.7/.3 a/335/.03/.2/.3/0 a/345/.02/.95/.05 a/335/.07/.9 e/330/.03/.25/0 e/330/.035/.03/0 e/340/.004/.1/0/2.5 a/380/.03/1/.05/0 a/440/.08 a/425/.12 a/365/.14/.8 a/320/.1/.4/.1"), // ta-daa
        ("du_pose02",         -18, "e/310/0/0/1 e/315/.07/.05/1.2 e/370/.035/1/.05 e/400/.07 ih/370/.1 i/310/.1/.85 i/275/.1/.5"), // hey
        ("du_pose02-2",       -18, "ae/320/0/0/1 ae/325/.06/.05/1.2 ae/405/.04/1/.05 e/415/.08 i/395/.1/.9 i/340/.12/.7"), // hey!
        ("du_pose02-3",       -18, "a/300/0/0/1 a/305/.07/.05/1.1 a/345/.04/1/.05 o/330/.09 u/300/.05/.6 o/355/.08/.95 o/365/.06 u/315/.12/.7"), // ha-oh
        ("du_pose03",         -18, "y/310/0/0/.1 y/325/.05/.8/.05 ae/415/.08/1 e/450/.07 ih/405/.1 i/335/.12/.8 i/280/.1/.45/.1"), // yay
        ("du_top",            -18, "m/270/0/0/.2 m/270/.05/.05/1 m/270/.05/.85/.05 m/285/.08/.9 m/380/.1/1 m/335/.1/.7"), // mm?
        ("du_top-2",          -18, "m/330/0/0/.2 m/330/.05/.05/1 m/335/.05/.85/.05 m/285/.12/.95 m/275/.06/.9 m/345/.12/.85"), // mm-m
        ("du_top-3",          -18, "n/280/0/0/.2 n/280/.05/.05/1 n/285/.04/.85/.05 n/365/.1/1 n/380/.07/.9 n/300/.13/.75"), // nm!
        ("du_bottom",         -18, "m/330/0/0 m/335/.04/.9/.05 m/290/.1/.85 m/285/.03/.05/.6 m/300/.05/.05/.9 m/330/.04/.95/.05 m/395/.11/1 m/360/.09/.8 m/310/.09/.3"), // mhm!
        ("clinic_injection",  -19, "a/300/0/0/.1 a/300/.05/0/1.2/.2 a/300/.11/0/1.8/.4 a/300/.025/0/.1 a/380/.07/0/0 a/430/.02/1/.05 a/420/.05/.95 aw/370/.06 o/310/.07/.7 u/270/.08/.4"), // gasps, ow
        ("clinic_icebag",     -19, "laugh uh/490 uh/500 uh/470 uh/400"), // huhuhu, cold
        ("clinic_win",        -18, "y/320/0/0/.1 y/330/.04/.8/.05 a/400/.06/1 a/415/.07/.95 a/405/.03/.1/.5 a/425/.04/.1/.6 a/465/.04/1/.05 ae/460/.1 ae/390/.1/.8 ae/325/.09/.35/.05"), // ya-haa
        ("gym_common_miss",   -18, "uh/385/0/0 uh/395/.015/1/.03 uh/385/.09/.95 uh/370/.015/0/0 o/310/.09 o/300/.015/1/.03 o/290/.08/.95 laugh uh/490 uh/480 uh/440 uh/370"), // oh-oh, and laughs
        ("gym_common_miss-2", -18, "uh/340/0/0 uh/350/.02/1/.05 uh/375/.06/.9 uh/360/.03/.05/.7 uh/350/.06/0/.6 laugh uh/500 uh/490 uh/440 uh/370"), // uff, and laughs
        ("clinic_standby02",  -20, "a/290/0/0/.6 a/298/.06/.3/.8 a/290/.06/.85/.1 a/275/.1/.9/.05 uh/250/.14/.7/.2 uh/240/.07/.35/.4"), // aah

        // In a contest: her feet are down; they aren't quite; all marks are there but not their sum; it is.
        ("show_landed",       -18, "uh/340/0/0/.5 uh/350/.04/.1/1 uh/410/.03/1/.05 uh/400/.06/.95 w/370/.035/.4/0 w/360/.015/0 w/360/.05 uh/360/.005/0/1.2/.3 uh/360/.05/0/.1"), // an effort
        ("show_landed-2",     -18, "a/330/0/0/.8 a/340/.05/.1/1 a/400/.04/1/.06 a/440/.07 a/400/.08/.9 a/330/.09/.4/.15"), // hah!
        ("show_landed-3",     -18, "y/320/0/0/.1 y/335/.04/.8/.05 ae/430/.07/1 ae/450/.06 a/400/.08/.9 a/330/.1/.4/.1"), // yeah!
        ("show_slip",         -18, "o/330/0/0 o/345/.03/1/.05 o/355/.1 u/320/.06/.9 n/300/.05/.7 o/300/.05/.95 o/285/.1 u/240/.13/.7/.1"), // oh no
        ("show_slip-2",       -18, "u/350/0/0 u/360/.03/1/.05 u/385/.09 o/350/.06/.9 o/330/.03/.1/.3 o/300/.04/.95/.05 o/280/.07/.8 laugh uh/490 uh/480 uh/440 uh/370"), // ooh-oh, and laughs
        ("show_breath",       -21, "uh/300/0/0/0 uh/300/.06/0/1 uh/300/.18/0/2/.1 uh/300/.02/0/0 uh/300/.1"), // draws in her breath
        ("show_breath-2",     -21, "ih/320/0/0/.3 ih/330/.04/.6/.2 ih/370/.1/.8/.1 ih/395/.08/.5/.2"), // i-ih?
        ("show_breath-3",     -21, "uh/300/0/0/0 uh/300/.15/0/1 uh/300/.2/0/2/.1 uh/300/.02/0/0 uh/300/.1"), // and more slowly
        ("show_joy",          -18, "y/330/0/0/.1 y/345/.05/.8/.05 e/440/.07/1 ae/485/.08/1 e/475/.14 ih/435/.13 i/375/.13/.85 i/305/.14/.5/.1"), // yaaay
        ("show_joy-2",        -18, "a/330/0/0/.3 a/360/.04/.9/.05 a/450/.1/1 ae/490/.14 ae/470/.12 ae/400/.12/.85 ae/320/.1/.4"), // aaah!
        ("show_joy-3",        -18, "y/320/0/0/.1 y/330/.04/.8/.05 a/400/.06/1 a/415/.07/.95 a/405/.03/.1/.5 a/425/.04/.1/.6 a/465/.04/1/.05 ae/470/.14 ae/400/.1/.85 ae/325/.09/.35/.05"), // ya-haa
    ];

    /// <summary>
    /// The girls come first, all lines of one before the next begins, in the order of the two
    /// tables; the grown-ups follow, written out one by one because each of their lines belongs to
    /// a single person. GirlsLines is read inside the outer step and so is built again for each
    /// girl, which costs a little time but changes nothing in the result.
    /// </summary>
    static Effect[] Voices =>
    [
        .. Girls.SelectMany(girl => GirlsLines.Select(said =>
        {
            // When no name matches, FirstOrDefault gives an empty tuple whose Line is null, and ??
            // then falls back on the shared wording. Mary has her own face_look and face_look-2
            // but no face_look-3, so there she says the shared "mm!" in her own voice. The
            // player's list is empty, so she says the shared lines throughout. The match is exact,
            // and only names from GirlsLines are looked up: an own line under any other name is
            // silently left out.
            var line = girl.Own.FirstOrDefault(own => own.Name == said.Name).Line ?? said.Line;
            // Loudness comes from the shared entry even when the wording is the girl's own, so a
            // new wording has to suit the level set there. The seed is the sum of the letters'
            // codes, which stays the same from run to run, as a string's hash code in .NET does
            // not. du_top gives 651, du_top-2 adds 45 and 50 and gives 746, du_top-3 gives 747:
            // each take has its own seed. All the girls share the seed of a line and differ by
            // person and wording.
            return new Effect(FileOf(girl.Called, said.Name), said.Loudness, () => Throat.Says(girl.Who, line, said.Name.Sum(letter => letter))) { Air = 0.05 };
        })),

        Grown("coach_1",              Coach,  -18, 91, "a/215/0/0/.2 a/220/.05/.9/.05 a/235/.09/.95 a/230/.03/.05/.7 a/235/.06/.05/.8 a/265/.05/1/.05 a/290/.1 a/245/.14/.8 a/205/.1/.4/.1"), // aha!
        Grown("coach_2",              Coach,  -18, 92, "m/215/0/0 m/212/.05/.9/.05 m/195/.12/.9 m/190/.03/.05/.6 m/200/.05/.05/.8 m/225/.05/.95/.05 m/262/.13/1 m/240/.12/.7"), // mhm
        Grown("coach_whoop",          Coach,  -18, 98, "u/225/0/0/.3 u/230/.05/.8/.1 u/300/.15/1/.05 u/295/.04/.9 u/300/.03/.1/.5 u/330/.03/.1/.5 u/420/.13/1/.05 u/400/.1 u/350/.12/.85 u/290/.1/.4"), // woo-hoo
        Grown("coach_whoop-2",        Coach,  -18, 99, "y/235/0/0/.1 y/245/.05/.8/.05 e/330/.08/1 ae/400/.08 ae/410/.14 ae/350/.14/.9 ae/270/.12/.4"), // yeaah
        Grown("coach_hug",            Coach,  -18, 90, "a/225/0/0/.3 a/235/.06/.8/.1 a/300/.12/1/.05 aw/310/.1 aw/260/.16/.9 o/215/.16/.5/.1"), // aaw
        Grown("coach_hug-2",          Coach,  -18, 89, "a/215/0/0/.2 a/225/.05/.9/.05 a/250/.08/1 a/240/.03/.1/.6 a/250/.05/.1/.8 a/300/.05/1/.05 a/320/.12 a/260/.14/.8 a/210/.1/.4"), // aha-aa
        Grown("judge_strict_mark",    Strict, -20, 93, "m/200/0/0/.2 m/200/.05/.05/1 m/205/.05/.85/.05 m/240/.1/.95 m/200/.14/.8 m/190/.08/.4"), // hm
        Grown("judge_strict_perfect", Strict, -18, 94, "aw/190/0/0/.1 aw/200/.05/.8/.05 o/268/.12/1 o/255/.1 u/205/.16/.8 u/182/.12/.4"), // oh!
        Grown("judge_warm_mark",      Warm,   -19, 95, "m/205/0/0 m/212/.05/.85 m/245/.12/.95 a/262/.07/1/.1 a/235/.14/.85 a/205/.16/.5/.2"), // mmah
        Grown("judge_warm_perfect",   Warm,   -18, 96, "w/195/0/.4 w/205/.06/.6/.05 w/215/.07/.7 a/310/.1/1 a/345/.12 a/320/.08 aw/285/.07 o/245/.09 u/210/.1/.7 u/188/.14/.4"), // wow!
        Grown("judge_cheeky_mark",    Cheeky, -19, 97, "a/128/0/0/.5 a/132/.05/.05/.8 a/162/.03/1/.08 a/150/.08/.9 a/122/.1/.5/.15"), // ha!
        Grown("judge_cheeky_perfect", Cheeky, -18, 98, "w/135/0/.3 w/140/.05/.7 u/172/.07/1 u/168/.1 u/165/.03/.1/.7 u/175/.05/.05/.8 u/215/.04/1/.08 u/210/.16 u/165/.16/.8 u/135/.1/.4"), // woo-hoo!
    ];

    /// <summary>
    /// Here the seed is given by hand, and the file is the bare name after "voice/", with no girl
    /// and no @. The coach gets as little Air as the girls, 0.05, and the judges get 0.12. Coach
    /// makes a new Person at each read, so this test finds the coach only as long as Person
    /// compares by its values, as a record does, and not by reference.
    /// </summary>
    static Effect Grown(string name, Throat.Person who, double loudness, int seed, string line) =>
        new("voice/" + name, loudness, () => Throat.Says(who, line, seed)) { Air = who == Coach ? 0.05 : 0.12 };

    /// <summary>
    /// The player's gym lines are the exception and carry no girl: gym_common_miss becomes
    /// voice/gym_common_miss for her, but voice/mary@gym_common_miss for Mary, while the player's
    /// face_hi is voice/player@face_hi like anyone's. The test hangs on the word "player" as it
    /// stands in Girls and on the small letters "gym" at the start of the name; change either, and
    /// those files get other names.
    /// </summary>
    static string FileOf(string girl, string name) => girl == "player" && name.StartsWith("gym") ? $"voice/{name}" : $"voice/{girl}@{name}";
}
