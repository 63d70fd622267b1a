/*
 * Lists the European countries, each with a code, a name and a function that paints its flag on a
 * cloth of 150 by 100. Nothing is painted when the table is built: GameFlags runs a function when
 * it needs that picture, and may do so more than once. Within a function each call paints over the
 * earlier ones, so the field comes first and the details last. GameFlags merges this table with
 * those of the other continents and sorts the result, while the European sheet keeps the order
 * found here.
 */
namespace Studio.Flags;

static class Europe
{
    /// <summary>
    /// A number after * is a stripe's share of the total, not a size: Andorra's 8, 9 and 8 add up
    /// to 25, so the stripes end at 48, 102 and 150. Drawings inside a shield still use the
    /// coordinates of the cloth, because Shield moves its shape and not the origin; a shield that
    /// is moved needs its contents moved by hand. The field's name is also recorded in each entry
    /// as Table.
    /// </summary>
    public static readonly Country[] Countries =
    [
        new("al", "Albania", f => f.All("E41E20").Emblem(Emblems.DoubleEagle, 75, 49, 0.82f, "000")),
        new("ad", "Andorra", f => f.Columns("10069F*8 FEDD00*9 D50032*8")
            .Shield(75, 50, 28, "FEDD00", "B58A3C", () => f.Box(61, 30, 14, 20, "D50032").Box(75, 50, 14, 20, "D50032").Box(78, 30, 3, 20, "D50032").Box(84, 30, 3, 20, "D50032").Box(65, 50, 3, 18, "D50032"))),
        new("at", "Austria", f => f.Rows("ED2939 FFF ED2939")),
        new("by", "Belarus", f =>
        {
            // Shares of 2 and 1 put the seam at 66.7. The white band must follow Rows, whose
            // stripes run the full width and would cover it.
            f.Rows("C8313E*2 4AA657").Box(0, 0, 16, 100, "FFF");
            // The pattern repeats every 20 units with y at 10, 30, 50, 70 and 90. Each round draws
            // a red diamond from y - 9 to y + 9, a white one on top as its hole, and a small red
            // one around y + 10 that bridges the gap to the next. For y = 90 that last one is
            // centred on 100, so the cloth's lower edge cuts it in half.
            for (var y = 10; y < 100; y += 20) f.Path($"M8 {y - 9} L15 {y} L8 {y + 9} L1 {y} Z", "C8313E").Path($"M8 {y - 4} L11 {y} L8 {y + 4} L5 {y} Z", "FFF").Path($"M8 {y + 7} L11 {y + 10} L8 {y + 13} L5 {y + 10} Z", "C8313E");
        }),
        new("be", "Belgium", f => f.Columns("000 FAE042 ED2939")),
        new("ba", "Bosnia and Herzegovina", f =>
        {
            // The triangle's right angle is at the top right, and its long side falls at 45
            // degrees from 24, 0 to 124, 100.
            f.All("002395").Path("M24 0 H124 V100 Z", "FECB00");
            // Equal steps of 12.5 in x and y keep the stars parallel to the long side, 13 units to
            // its left. The first centre is 11, 0 and the last 111, 100, both on the edge of the
            // cloth, so only part of those two stars shows.
            for (var i = 0; i < 9; i++) f.Star(11 + i * 12.5f, i * 12.5f, 6.5f, "FFF");
        }),
        new("bg", "Bulgaria", f => f.Rows("FFF 00966E D62612")),
        new("hr", "Croatia", f =>
        {
            // With width 34 around x = 75 the shield runs from 58 to 92, and its top is at 53 -
            // 0.56 * 34, about 34. The chequers below start from these numbers, so they must
            // change together.
            f.Rows("FF0000 FFF 171796").Shield(75, 53, 34, "FFF", "FF0000", () =>
            {
                // Counts through a grid of 5 by 5 and fills the even fields. This gives a
                // chequerboard only because a row has an odd number of fields; with an even number
                // the red would form columns. The division by 5 is a whole-number one and yields
                // the row: i = 6 is column 1, row 1, at 64.8, 42.2.
                for (var i = 0; i < 25; i += 2) f.Box(58 + i % 5 * 6.8f, 34 + i / 5 * 8.2f, 6.8f, 8.2f, "FF0000");
            });
            // Five small shields, 6 wide, fill x from 60 to 90 and so stay centred on 75. Odd ones
            // sit 2 higher; the points of the even ones reach y = 33, just above the top of the
            // large shield.
            for (var i = 0; i < 5; i++) f.Path($"M{60 + i * 6} {(i % 2 == 0 ? 23 : 21)} h6 v7 l-3 3 l-3 -3 Z", i % 2 == 0 ? "0093DD" : "171796");
        }),
        new("cy", "Cyprus", f => f.All("FFF").Path("M44 47 L52 44 L57 39 L63 40 L70 36 L80 36 L92 31 L108 23 L102 32 L95 37 L98 42 L90 43 L84 49 L74 50 L68 55 L58 54 L48 52 Z", "D57800")
            .Line("M52 62 Q62 76 76 77 M98 62 Q88 76 74 77", 2, "4E5B31").Path("M53 60 l6 1 l-2 5 Z M58 68 l7 -1 l0 6 Z M66 74 l6 -3 l2 5 Z M97 60 l-6 1 l2 5 Z M92 68 l-7 -1 l0 6 Z M84 74 l-6 -3 l-2 5 Z", "4E5B31")),
        new("cz", "Czech Republic", f => f.Rows("FFF D7141A").Triangle(75, "11457E")),
        new("dk", "Denmark", f => f.All("C8102E").Cross(50, 14.3f, "FFF")),
        new("ee", "Estonia", f => f.Rows("0072CE 000 FFF")),
        new("fi", "Finland", f => f.All("FFF").Cross(54, 26, "002F6C")),
        new("fr", "France", f => f.Columns("0055A4 FFF EF4135")),
        new("de", "Germany", f => f.Rows("000 DD0000 FFCE00")),
        new("gr", "Greece", f => f.Rows("0D5EAF FFF 0D5EAF FFF 0D5EAF FFF 0D5EAF FFF 0D5EAF").Box(0, 0, 55.6f, 55.6f, "0D5EAF").Box(22.2f, 0, 11.1f, 55.6f, "FFF").Box(0, 22.2f, 55.6f, 11.1f, "FFF")),
        new("hu", "Hungary", f => f.Rows("CE2939 FFF 477050")),
        new("is", "Iceland", f => f.All("02529C").Cross(50, 22.2f, "FFF").Cross(50, 11.1f, "DC1E35")),
        new("ie", "Ireland", f => f.Columns("169B62 FFF FF883E")),
        new("it", "Italy", f => f.Columns("008C45 FFF CD212A")),
        new("xk", "Kosovo", f =>
        {
            // The outline is in cloth coordinates already, unlike the shared emblems, so moving it
            // means changing its numbers.
            f.All("244AA5").Path("M67.9 36.3 L70.5 33.8 L74.4 33.1 L74.7 35.1 L80.2 36.3 L81.8 40.2 L84.7 40.2 L84.1 42.2 L91.2 46.7 L90.5 51.6 L95.7 52.5 L97.7 54.8 L101.2 55.1 L100.6 59 L97.7 62.6 L98.3 64.8 L94.4 67.7 L94.4 70.6 L89.2 71.3 L86.6 76.2 L84.7 75.5 L82.1 72.3 L76.3 74.9 L71.8 79.1 L71.1 83.3 L67.9 85.2 L65.9 82.3 L67.2 78.7 L65.6 74.2 L61.4 71 L56.9 69 L56.9 66.1 L53 63.2 L52.3 58 L49.1 54.1 L51.1 51.6 L55.6 52.9 L63.4 49 L64 45.1 L67.9 41.8 Z", "D0A650");
            // Six stars make an arch over the outline.
            for (var i = 0; i < 6; i++)
            {
                // Angles count from straight up. Starting at -42.5, which is 2.5 steps of 17,
                // makes the row symmetrical: -42.5, -25.5, -8.5, 8.5, 25.5, 42.5.
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * 17 - 42.5f));
                // Cosine is subtracted because y grows downwards. The first star lands near 42.6,
                // 32.1, and the stars stay upright since no turn is passed.
                f.Star(75 + 48 * sin, 66 - 46 * cos, 5.5f, "FFF");
            }
        }),
        new("lv", "Latvia", f => f.Rows("9D2235*2 FFF 9D2235*2")),
        new("li", "Liechtenstein", f => f.Rows("002B7F CE1126").Emblem(Emblems.Crown, 38, 27, 0.5f, "FFD83D").Disc(38, 12, 2.5f, "FFD83D").Box(23, 37, 30, 3, "CE9A20")),
        new("lt", "Lithuania", f => f.Rows("FDB913 006A44 C1272D")),
        new("lu", "Luxembourg", f => f.Rows("EF3340 FFF 00A3E0")),
        new("mt", "Malta", f => f.Columns("FFF CF142B").Path("M20 8 h8 v8 h8 v8 h-8 v8 h-8 v-8 h-8 v-8 h8 Z", "CF142B").Path("M21.5 9.5 h5 v8 h8 v5 h-8 v8 h-5 v-8 h-8 v-5 h8 Z", "A7A9AC").Disc(24, 20, 2.5f, "8A8D90")),
        new("md", "Moldova", f => f.Columns("0046AE FFD200 CC092F").Emblem(Emblems.Eagle, 75, 50, 0.52f, "8C5A2B").Shield(75, 52, 15, "CC092F", "", () => f.Box(60, 54, 30, 20, "0046AE").Star(75, 51, 5, "FFD200", 8, 0.5f))),
        new("mc", "Monaco", f => f.Rows("CE1126 FFF")),
        new("me", "Montenegro", f => f.All("D3AE3B").Box(5, 5, 140, 90, "C40308").Emblem(Emblems.DoubleEagle, 75, 52, 0.68f, "D3AE3B").Shield(75, 53, 13, "1D5E91", "", () => f.Box(60, 56, 30, 20, "2D8A3E"))),
        new("nl", "Netherlands", f => f.Rows("AE1C28 FFF 21468B")),
        new("mk", "North Macedonia", f => f.All("D20000").Path("M62 0 H88 L75 40 Z M62 100 H88 L75 60 Z M0 38 V62 L62 50 Z M150 38 V62 L88 50 Z M0 0 H20 L68 45 L66 46 Z M150 0 H130 L82 45 L84 46 Z M0 100 H20 L68 55 L66 54 Z M150 100 H130 L82 55 L84 54 Z", "FFE600")
            .Disc(75, 50, 17, "D20000").Disc(75, 50, 14, "FFE600")),
        new("no", "Norway", f => f.All("BA0C2F").Cross(56.25f, 25, "FFF").Cross(56.25f, 12.5f, "00205B")),
        new("pl", "Poland", f => f.Rows("FFF DC143C")),
        new("pt", "Portugal", f =>
        {
            // Shares of 2 and 3 put the seam at x = 60, which is also the centre of the sphere and
            // the arms.
            f.Columns("046A38*2 DA291C*3");
            // The whole sphere is drawn in the dark colour first and then in yellow with a thinner
            // pen, leaving a dark rim of 0.6 on both sides of each line. Finishing one colour
            // before the next keeps dark rims from cutting across yellow lines where they cross.
            foreach (var (width, colour) in ((float, string)[])[(4.4f, "4A3B00"), (3.2f, "FFE900")])
                f.Ring(60, 50, 22.6f, width, colour).Line("M38 50 H82 M60 28 V72 M42 37 Q60 45 78 37 M42 63 Q60 71 78 63 M44 66 L76 34", width, colour);
            // Inside At the origin is the middle of the arms and lengths shrink by 0.87, so the
            // red shield of width 30 comes out 26.1 wide.
            f.At(60, 49.5f, 0.87f, () =>
            {
                // The white shield covers the middle of the red one and leaves a red border for
                // the castles.
                f.Shield(0, 0, 30, "DA291C", "FFF").Shield(0, 0, 17.5f, "FFF");
                // A castle is 3.6 wide and 4 high, so starting at x - 1.8, y + 2 centres it on its
                // point. The lowest two stand closer to the middle, at 8 instead of 11.4, because
                // the shield narrows there.
                foreach (var (x, y) in ((float, float)[])[(-11.4f, -12.5f), (0, -12.5f), (11.4f, -12.5f), (-11.4f, 0), (11.4f, 0), (-8, 11.5f), (8, 11.5f)]) f.Path($"M{x - 1.8f} {y + 2} v-4 h1 v1 h0.8 v-1 h1 v1 h0.8 v3 Z", "FFE900");
                foreach (var (x, y) in ((float, float)[])[(0, -6.4f), (-5.4f, -0.5f), (0, -0.5f), (5.4f, -0.5f), (0, 5.4f)]) f.Shield(x, y, 4, "003399").Disc(x, y, 0.7f, "FFF");
            });
        }),
        new("ro", "Romania", f => f.Columns("002B7F FCD116 CE1126")),
        new("ru", "Russian Federation", f => f.Rows("FFF 0039A6 D52B1E")),
        new("sm", "San Marino", f => f.Rows("FFF 5EB6E4").Wreath(75, 54, 22, "4E9A3B", 0.24f).Shield(75, 54, 27, "8CC8EC", "E0B13A", () => f.Path("M60 66 L67 48 L72 62 L75 44 L79 62 L84 48 L91 66 V90 H60 Z", "4E9A3B").Box(65, 44, 3, 9, "FFF").Box(73.5f, 39, 3, 10, "FFF").Box(82, 44, 3, 9, "FFF")).Emblem(Emblems.Crown, 75, 28, 0.27f, "E0B13A")),
        new("rs", "Serbia", f => f.Rows("C6363C 0C4076 FFF").Shield(55, 53, 40, "C6363C", "EDB92E").Emblem(Emblems.DoubleEagle, 55, 52, 0.4f, "FFF").Shield(55, 53, 8, "C6363C").Emblem(Emblems.Crown, 55, 20, 0.34f, "EDB92E")),
        new("sk", "Slovakia", f => f.Rows("FFF 0B4EA2 EE1C25").Shield(48, 51, 48, "EE1C25", "FFF", () => f.Disc(34, 82, 13, "0B4EA2").Disc(62, 82, 13, "0B4EA2").Disc(48, 77, 15, "0B4EA2").Path("M45.5 28 H50.5 V37 H59 V42 H50.5 V50 H63 V55 H50.5 V66 H45.5 V55 H33 V50 H45.5 V42 H37 V37 H45.5 Z", "FFF"))),
        new("si", "Slovenia", f => f.Rows("FFF 005DA4 ED1C24").Shield(38, 33, 24, "005DA4", "ED1C24", () => f.Path("M24 45 L31 35 L34 38 L38 29 L42 38 L45 35 L52 45 V60 H24 Z", "FFF").Line("M26 42 q3 -2 6 0 t6 0 t6 0 t6 0", 1.5f, "005DA4").Star(34, 26, 2.5f, "FFDD00", 6, 0.55f).Star(42, 26, 2.5f, "FFDD00", 6, 0.55f).Star(38, 22.5f, 2.5f, "FFDD00", 6, 0.55f))),
        new("es", "Spain", f => f.Rows("AA151B F1BF00*2 AA151B").Shield(50, 52, 24, "AA151B", "C09A3A", () => f.Box(50, 38, 14, 14, "F4F4F4").Box(38, 52, 12, 20, "F1BF00").Box(41, 52, 2, 20, "AA151B").Box(45.5f, 52, 2, 20, "AA151B").Path("M41 49 v-7 h2 v2 h2 v-2 h2 v7 Z", "F1BF00").Disc(57, 45, 4, "B0568C"))
            .Box(31, 38, 4, 26, "E9E4D4").Box(65, 38, 4, 26, "E9E4D4").Box(29.5f, 64, 7, 3, "4A78B5").Box(63.5f, 64, 7, 3, "4A78B5").Box(30, 47, 6, 3, "AA151B").Box(64, 47, 6, 3, "AA151B").Emblem(Emblems.Crown, 50, 31, 0.24f, "C8371F").Box(40, 36, 20, 2.5f, "C09A3A")),
        new("se", "Sweden", f => f.All("006AA7").Cross(56.25f, 20, "FECC02")),
        new("ch", "Switzerland", f => f.All("DA291C").Path("M65.5 19 h19 v21.5 h21.5 v19 h-21.5 v21.5 h-19 v-21.5 h-21.5 v-19 h21.5 Z", "FFF")),
        new("ua", "Ukraine", f => f.Rows("0057B7 FFD700")),
        new("gb", "United Kingdom", f => f.UnionJack(150, 100)),
    ];
}
