namespace Studio.Sound;

/// What the girls, their coach and the judges say: hums, giggles and calls, hardly ever a word. How a line is written stands in Throat.cs.
public static partial class Effects
{
    /// Each of the four girls says the same in a voice of her own. The first one's files are taken where somebody has none.
    static (string Called, Throat.Person Who)[] Girls =>
    [
        ("player", new(Tube: 1,    Pitch: 1,    Soft: 1.3, Breath: 1)),
        ("mary",   new(Tube: 0.95, Pitch: 0.93, Soft: 1.6, Breath: 1.2)),
        ("judi",   new(Tube: 1.05, Pitch: 1.07, Soft: 1.1, Breath: 0.8)),
        ("cate",   new(Tube: 1,    Pitch: 0.98, Soft: 1.8, Breath: 1.3)),
    ];

    static Throat.Person Coach  => new(Tube: 0.85, Pitch: 1, Soft: 1.6, Breath: 0.6);
    static Throat.Person Strict => new(Tube: 0.84, Pitch: 1, Soft: 1.2, Breath: 0.7);
    static Throat.Person Warm   => new(Tube: 0.82, Pitch: 1, Soft: 1.8, Breath: 0.7);
    static Throat.Person Cheeky => new(Tube: 0.72, Pitch: 1, Soft: 1.3, Breath: 1);

    static (string Name, double Loudness, string Line)[] GirlsLines =>
    [
        ("face_hi",           -22, "a/330/0/0/1 a/335/.07/.05/1.2 a/390/.035/1/.05 a/415/.07 ih/380/.12 i/330/.1/.9 i/300/.1/.7 i/312/.07/.3"), // hi
        ("face_sing",         -22, "l/D4/0/0/.1 l/D4/.05/.6 a/D4/.05/1/.05 a/D4/.13/.9 l/E4/.05/.6 a/E4/.05/1 a/E4/.13/.9 l/E4/.05/.6 a/A4/.06/1 a/A4/.17/.9 a/A4/.08/.4"), // la la laa
        ("face_happylook",    -22, "m/300/0/0 m/315/.05/.8 m/365/.1/.9 m/345/.04/.1/.2 laugh e/400 e/365"), // mm, hehe
        ("face_nod",          -23, "m/285/0/0 m/280/.04/.9/.05 m/258/.11/.9 m/252/.03/.05/.6 m/280/.05/.05/.9 m/310/.04/.95/.05 m/365/.12/1 m/345/.09/.6"), // mhm
        ("face_no",           -23, "n/335/0/0 n/345/.03/.95/.03 n/320/.11/.9 n/300/.015/0/0 n/290/.08 n/285/.015/.95 n/250/.15/.85 n/225/.1/.5"), // n-n
        ("face_look",         -23, "u/265/0/0/.1 u/275/.05/.8/.05 u/340/.12/1 u/360/.08 u/300/.14/.85 u/255/.12/.4"), // ooh
        ("face_look-2",       -23, "o/290/0/0/.1 o/300/.04/.85/.05 o/375/.09/1 o/385/.06 u/320/.12/.8 u/275/.1/.4"), // oh!
        ("face_look-3",       -23, "m/262/0/0 m/268/.05/.85/.05 m/310/.1/.95 m/372/.12/1 m/350/.08/.8"), // mm!
        ("face_pain-2",       -23, "a/390/0/0/0 a/425/.02/1/.05 a/410/.07 uh/350/.08/.8/.1 uh/300/.07/.3/.3"), // ah
        ("face_pain",         -23, "a/400/0/0/0 a/440/.02/1/.05 a/445/.06 aw/390/.06 o/330/.05/.9 u/280/.08/.7/.05 u/250/.08/.4"), // ow
        ("face_perfume",      -23, "m/290/0/0 m/300/.05/.7/.05 m/345/.11/.95 a/350/.07/1/.05 a/310/.12/.8/.05 a/265/.1/.4/.1"), // mmah
        ("salon_smile",       -22, "laugh e/400 e/375 e/345 e/315"), // giggle
        ("salon_smile-2",     -22, "laugh uh/390 a/370 a/340 uh/310"), // giggle
        ("salon_smile-3",     -22, "laugh i/400 i/375 i/345 i/315"), // giggle
        ("salon_mirror_01",   -23, "w/230/0/.4 w/240/.06/.6/.05 w/255/.06/.7 a/370/.08/1 a/425/.08 a/400/.05 aw/365/.05 o/310/.07 u/265/.08/.7 u/235/.12/.4"), // wow
        ("salon_mirror_02",   -22, "m/270/0/0 m/275/.04/.8/.05 m/300/.08/.95 m/400/.12/1 m/385/.07 m/300/.12/.8 m/270/.08/.3"), // hmm!
        ("salon_standby_02",  -24, "m/D4/0/0 m/D4/.04/.8/.05 m/D4/.14/.85 m/D4/.03/.25/.1 m/E4/.04/.85/.05 m/E4/.14/.85 m/E4/.03/.25/.1 m/D4/.04/.85/.05 m/D4/.24/.8 m/D4/.1/.3"), // hums D E D
        ("salon_win",         -21, "y/330/0/0/.1 y/345/.05/.8/.05 e/440/.07/1 ae/485/.08/1 e/475/.12 ih/435/.13 i/375/.13/.85 i/305/.14/.5/.1"), // yaaay
        ("du_pose01",         -22, "e/330/0/0/0 e/330/.004/0/.3/4 e/330/.018/0/.7/.3 a/335/.03/.2/.3/0 a/345/.02/.95/.05 a/335/.07/.9 e/330/.03/.25/0 e/330/.035/.03/0 e/340/.004/.1/0/2.5 a/380/.03/1/.05/0 a/440/.08 a/425/.12 a/365/.14/.8 a/320/.1/.4/.1"), // ta-daa
        ("du_pose02",         -22, "e/310/0/0/1 e/315/.07/.05/1.2 e/370/.035/1/.05 e/400/.07 ih/370/.1 i/310/.1/.85 i/275/.1/.5"), // hey
        ("du_pose03",         -21, "y/310/0/0/.1 y/325/.05/.8/.05 ae/415/.08/1 e/450/.07 ih/405/.1 i/335/.12/.8 i/280/.1/.45/.1"), // yay
        ("du_top",            -22, "m/250/0/0 m/250/.05/.85/.05 m/265/.1/.9 m/330/.12/1 m/395/.1/.8"), // mm?
        ("du_bottom",         -22, "m/330/0/0 m/335/.04/.9/.05 m/290/.1/.85 m/285/.03/.05/.6 m/300/.05/.05/.9 m/330/.04/.95/.05 m/395/.11/1 m/360/.09/.8 m/310/.09/.3"), // mhm!
        ("clinic_injection",  -23, "ih/300/0/0/0 ih/300/.06/0/.8 a/300/.1/0/1.7 a/300/.025/0/.1 a/380/.07/0/0 a/430/.02/1/.05 a/420/.05/.95 aw/370/.06 o/310/.07/.7 u/270/.08/.4"), // gasps, ow
        ("clinic_icebag",     -23, "laugh u/400 u/390 u/370"), // huhuhu, cold
        ("clinic_win",        -21, "y/320/0/0/.1 y/330/.04/.8/.05 a/400/.06/1 a/415/.07/.95 a/405/.03/.1/.5 a/425/.04/.1/.6 a/465/.04/1/.05 ae/460/.1 ae/390/.1/.8 ae/325/.09/.35/.05"), // ya-haa
        ("gym_common_miss",   -22, "uh/385/0/0 uh/395/.015/1/.03 uh/385/.09/.95 uh/370/.015/0/0 o/310/.09 o/300/.015/1/.03 o/290/.11/.95 u/260/.1/.6/.05 laugh e/380 e/350"), // oh-oh, and laughs
        ("gym_common_miss-2", -22, "uh/340/0/0 uh/350/.02/1/.05 uh/375/.06/.9 uh/360/.03/.05/.7 uh/350/.06/0/.6 laugh a/400 a/370 uh/330"), // uff, and laughs
        ("clinic_standby02",  -24, "m/290/0/0 m/298/.04/.8/.03 m/280/.1/.9 m/248/.14/.7 m/240/.07/.35"), // mm
    ];

    static Effect[] Voices =>
    [
        .. Girls.SelectMany(girl => GirlsLines.Select(said => new Effect(FileOf(girl.Called, said.Name), said.Loudness, () => Throat.Says(girl.Who, said.Line, said.Name.Sum(letter => letter))) { Air = 0.05 })),

        Grown("coach_1",              Coach,  -22, 91, "a/215/0/0/.2 a/220/.05/.9/.05 a/235/.09/.95 a/230/.03/.05/.7 a/235/.06/.05/.8 a/265/.05/1/.05 a/290/.1 a/245/.14/.8 a/205/.1/.4/.1"), // aha!
        Grown("coach_2",              Coach,  -22, 92, "m/215/0/0 m/212/.05/.9/.05 m/195/.12/.9 m/190/.03/.05/.6 m/200/.05/.05/.8 m/225/.05/.95/.05 m/262/.13/1 m/240/.12/.7"), // mhm
        Grown("judge_strict_mark",    Strict, -24, 93, "m/186/0/0 m/190/.05/.85 m/206/.1/.95 m/182/.14/.8 m/172/.08/.4"), // hm
        Grown("judge_strict_perfect", Strict, -22, 94, "o/190/0/0 o/200/.04/.9 o/268/.12/1 o/255/.1 o/205/.16/.8 o/182/.12/.4"), // oh!
        Grown("judge_warm_mark",      Warm,   -23, 95, "m/205/0/0 m/212/.05/.85 m/245/.12/.95 a/262/.07/1/.1 a/235/.14/.85 a/205/.16/.5/.2"), // mmah
        Grown("judge_warm_perfect",   Warm,   -22, 96, "a/215/0/0/.4 a/225/.07/.7/.3 a/305/.18/1/.08 a/300/.12 a/250/.22/.9 a/208/.22/.5/.2"), // aaah!
        Grown("judge_cheeky_mark",    Cheeky, -23, 97, "a/128/0/0/.5 a/132/.05/.05/.8 a/162/.03/1/.08 a/150/.08/.9 a/122/.1/.5/.15"), // ha!
        Grown("judge_cheeky_perfect", Cheeky, -22, 98, "w/135/0/.3 w/140/.05/.7 u/172/.07/1 u/168/.1 u/165/.03/.1/.7 u/175/.05/.05/.8 u/215/.04/1/.08 u/210/.16 u/165/.16/.8 u/135/.1/.4"), // woo-hoo!
    ];

    static Effect Grown(string name, Throat.Person who, double loudness, int seed, string line) =>
        new("voice/" + name, loudness, () => Throat.Says(who, line, seed)) { Air = who == Coach ? 0.05 : 0.12 };

    static string FileOf(string girl, string name) => girl == "player" && name.StartsWith("gym") ? $"voice/{name}" : $"voice/{girl}@{name}";
}
