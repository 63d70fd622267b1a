namespace Game;

/// <summary>Whoever finds her country's flag on a board hopes for somebody like herself beside it. Only countries of which it is true for
/// nearly everybody stand here; from all others anybody may come.</summary>
static class Countrywomen
{
    static readonly (string Where, string Codes)[]
        darkSkinned =
        [
            ("West Africa",     "bf bj ci gh gm gn gw lr ml ne ng sl sn tg"),
            ("Central Africa",  "ao cd cf cg cm ga gq st td"),
            ("East Africa",     "bi dj er et ke km rw sd so ss tz ug"),
            ("Southern Africa", "bw ls mw mz sz zm zw"),
            ("Caribbean",       "ag bb bs dm gd gy ht jm kn lc tt vc"),
            ("South Asia",      "bd in lk"),
            ("Melanesia",       "fj pg sb vu"),
        ],
        darkHaired =
        [
            ("East Asia",       "cn hk jp kp kr mn tw"),
            ("Southeast Asia",  "bn id kh la mm my ph sg th tl vn"),
            ("South Asia",      "bt mv np pk"),
            ("Central Asia",    "af kg tj tm uz"),
            ("Middle East",     "ae bh iq ir jo kw lb om ps qa sa sy ye"),
            ("North Africa",    "dz eg ly ma mr tn"),
            ("African islands", "cv mg mu sc"),
            ("Pacific",         "fm ki mh nr pw to tv ws"),
            ("Central America", "bz gt hn ni sv"),
            ("South America",   "bo ec pe sr"),
        ];

    static readonly HashSet<string> darkSkin = Flags(darkSkinned), darkHair = [.. darkSkin, .. Flags(darkHaired)];

    static HashSet<string> Flags((string Where, string Codes)[] rows) => [.. rows.SelectMany(row => row.Codes.Split(' ')).Select(code => "Flags/" + code)];

    public static bool HaveDarkSkin(string flag) => darkSkin.Contains(flag);

    /// <summary>Whether their hair is black or brown, and their eyes are brown.</summary>
    public static bool HaveDarkHair(string flag) => darkHair.Contains(flag);
}
