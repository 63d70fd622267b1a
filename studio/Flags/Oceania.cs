/*
 * Holds the flags of Oceania as drawing recipes: a code, a name and a lambda that paints the flag
 * handed to it. Building the table draws nothing; a flag appears when its lambda is called.
 * Coordinates span a field 150 wide and 100 high with y pointing down, and later strokes cover
 * earlier ones, so the order within a chain matters. Cross serves two of the entries and hands its
 * flag back, so that it can stand wherever a chain is expected.
 */
using Studio.Brush;

namespace Studio.Flags;

static class Oceania
{
    /// <summary>
    /// The painting has to land on the flag passed in, not on a returned one: two entries are
    /// statement blocks that return nothing.
    /// </summary>
    public static readonly Country[] Countries =
    [
        new("au", "Australia", f => Cross(f.All("00008B").UnionJack(75, 50), "FFF", 7).Star(37.5f, 75, 14, "FFF", 7, 0.45f)),
        new("fj", "Fiji", f => f.All("68BFE5").UnionJack(75, 50).Shield(112, 52, 32, "FFF", "", () => f.Box(90, 30, 44, 12, "CE1126").Box(110.5f, 42, 3, 34, "CE1126").Box(90, 55, 44, 3, "CE1126").Path("M100 36 q6 -6 12 0 q6 -4 12 0 l-2 4 h-20 Z", "FCD116").Path("M101 44 v9 M103 44 l3 9 h-5 Z M121 45 l3 4 l-3 4 l-3 -4 Z M101 60 l4 4 l-4 4 Z M119 60 q5 2 4 7 q-5 0 -4 -7 Z", "2E8B3D"))),
        new("ki", "Kiribati", f => f.All("CE1126").Inside(Shape.Box(0, 0, 150, 52), () => f.Sun(75, 52, 27, "FCD116", 26, 0.62f, 0.8f)).Fill(Shape.Path(Emblems.FrigateBird).Scale(0.46f).Move(75, 16), "FCD116")
            .Path("M0 52 q9.4 -7 18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 V100 H0 Z", "003F87")
            .Line("M0 64 q9.4 -7 18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 M0 77 q9.4 -7 18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 M0 90 q9.4 -7 18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0 t18.8 0", 5, "FFF")),
        new("mh", "Marshall Islands", f => f.All("003893").Path("M0 97 L150 6 V24 Z", "DD7500").Path("M0 97 L150 24 V46 Z", "FFF").Sun(36, 30, 22, "FFF", 24, 0.4f, 0.7f).Line("M36 5 V55 M11 30 H61", 2.2f, "FFF")),
        new("fm", "Micronesia", f => f.All("75B2DD").Star(75, 24, 11, "FFF").Star(75, 78, 11, "FFF", turn: 180).Star(48, 51, 11, "FFF", turn: -90).Star(102, 51, 11, "FFF", turn: 90)),
        new("nr", "Nauru", f => f.All("002B7F").Box(0, 46, 150, 8, "FFC61E").Star(38, 73, 17, "FFF", 12, 0.5f)),
        new("nz", "New Zealand", f =>
        {
            f.All("00247D").UnionJack(75, 50);
            // The white star goes down first at 1.45 times the radius and the red one over it,
            // which leaves a white edge: for r = 6.5 the white reaches about 9.4. In the other
            // order the white would hide the red.
            foreach (var (x, y, r) in ((float, float, float)[])[(112, 20, 6.5f), (129, 38, 5.5f), (96, 44, 6.5f), (112, 78, 7.5f)]) f.Star(x, y, r * 1.45f, "FFF").Star(x, y, r, "CC142B");
        }),
        new("pw", "Palau", f => f.All("4AADD6").Disc(66, 50, 30, "FFDE00")),
        new("pg", "Papua New Guinea", f => f.All("000").Path("M0 0 H150 V100 Z", "CE1126").Star(24, 66, 5.5f, "FFF").Star(56, 64, 5.5f, "FFF").Star(40, 48, 5.5f, "FFF").Star(40, 88, 7, "FFF").Star(49, 74, 3.4f, "FFF")
            .Path("M92 52 q-6 -16 6 -28 l2 5 l6 -9 q5 -8 14 -6 l8 4 l-8 2 q-1 7 -6 11 l10 -2 l-8 8 l8 3 l-11 3 q-10 2 -13 11 q-4 10 -12 14 q6 -8 4 -16 Z", "FCD116").Line("M96 50 Q88 64 76 62 M98 48 Q96 66 84 72", 2, "FCD116")),
        new("ws", "Samoa", f => Cross(f.All("CE1126").Box(0, 0, 75, 50, "002B7F"), "FFF", 5.5f, 37.5f, 25, 0.5f)),
        new("sb", "Solomon Islands", f => f.Path("M0 0 H150 L0 100 Z", "0051BA").Path("M150 100 H0 L150 0 Z", "215B33").Line("M-15 110 L165 -10", 7, "FCD116").Star(14, 13, 7, "FFF").Star(44, 13, 7, "FFF").Star(29, 27, 7, "FFF").Star(14, 41, 7, "FFF").Star(44, 41, 7, "FFF")),
        new("to", "Tonga", f => f.All("C10000").Box(0, 0, 62.5f, 50, "FFF").Path("M26.5 10 h9.5 v10.5 h10.5 v9.5 h-10.5 v10.5 h-9.5 v-10.5 h-10.5 v-9.5 h10.5 Z", "C10000")),
        new("tv", "Tuvalu", f =>
        {
            f.All("5B97B1").UnionJack(75, 50);
            foreach (var (x, y) in ((float, float)[])[(138, 20), (128, 34), (138, 46), (118, 44), (126, 58), (112, 66), (100, 74), (114, 82), (92, 88)]) f.Star(x, y, 5.5f, "FFCE00", turn: 180);
        }),
        new("vu", "Vanuatu", f => f.Rows("D21034 009543").Line("M-6 -4 L66 50 L-6 104 M62 50 H150", 20, "000").Line("M-6 -4 L66 50 L-6 104 M62 50 H150", 6, "FDCE12").Path("M0 10 L53 50 L0 90 Z", "000")
            .Crescent(19, 50, 12, "FDCE12", 0.22f, 0.84f, -70).Line("M14 57 L25 43 M14 43 L25 57", 2.2f, "FDCE12")),
    ];

    /// <summary>The Southern Cross.</summary>
    static Flag Cross(Flag flag, string colour, float radius, float x = 112.5f, float y = 50, float spread = 1)
    {
        // Offsets are measured from the centre (x, y) and shrink with spread, while radius is
        // given separately. With centre (37.5, 25) and spread 0.5 the first star lands at (37.5,
        // 41). A radius above 6 gives the four big stars seven points and the small one five; at 6
        // or below they have five points and a slimmer waist.
        foreach (var (right, down, size) in ((float, float, float)[])[(0, 32, 1), (-19, -4, 1), (0, -33, 1), (17, -11, 1), (7, 5, 0.6f)])
            flag.Star(x + right * spread, y + down * spread, radius * size, colour, radius > 6 ? size == 1 ? 7 : 5 : 5, radius > 6 ? 0.45f : 0.382f);
        return flag;
    }
}
