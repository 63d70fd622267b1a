/*
 * Holds the flags of Africa as drawing instructions: an entry pairs a two-letter code and an
 * English name with a function that paints on the brush f it is given. The array is filled with
 * these functions unrun, so a flag takes shape when its function is called. Within a function the
 * calls are chained and paint over what came before, so their order is the order of the layers.
 * Simple flags are a single chain; Angola has a block of its own for its loop, and Zimbabwe draws
 * its bird in a scaled space.
 */
using Studio.Brush;

namespace Studio.Flags;

/// <summary>
/// Coordinates run over a field 150 wide and 100 high with y pointing down: Box(0, 0, 60, 100) is a
/// full-height band on the left, and (75, 50) is the middle. Lines that cross the whole flag begin
/// and end outside it, as M-15 110 L165 -10 does for Tanzania, so that their cut ends do not show.
/// That line keeps the slope of the diagonal, 120 over 180 being 100 over 150.
/// </summary>
static class Africa
{
    /// <summary>
    /// Rows and Columns share out the field by weight, 1 where no *n follows: Botswana's 9 + 1 + 4
    /// + 1 + 9 makes 24 parts, so its black band is 4 / 24 of 100, about 16.7 high. Shapes that
    /// must meet a stripe repeat that sum by hand: Liberia's canton is 5 of 11 stripes, 45.5, and
    /// Togo's 3 of 5, 60. Change the weights and these numbers must follow. Rims come from painting
    /// twice, the larger first: Tanzania's yellow line of 40 under a black one of 27 leaves 6.5 on
    /// either side.
    /// </summary>
    public static readonly Country[] Countries =
    [
        new("dz", "Algeria", f => f.Columns("006233 FFF").Crescent(75, 50, 25, "D21034", 0.25f, 0.8f).Star(82, 50, 12.5f, "D21034", turn: -90)),
        new("ao", "Angola", f =>
        {
            f.Rows("CC092F 000");
            // The half wheel: a disc of 24 less one of 18.5 leaves a ring 5.5 wide, and the
            // polygon keeps its right part. The polygon's edges leave (75, 50) towards (60, 10)
            // and (82, 95), so the arc begins about 21 degrees left of the top and runs clockwise
            // to just short of the bottom.
            f.Fill(Shape.Circle(75, 50, 24).Cut(Shape.Circle(75, 50, 18.5f)).Within(Shape.Path("M75 50 L60 10 H130 V95 H82 Z")), "FFCB00");
            // Six teeth along that arc, at 8, 36, 64, 92, 120 and 148 degrees from the top. The
            // box is turned about the origin and only then moved to the wheel's centre; moved
            // first, it would swing away from the wheel. It spans 22 to 28 from the centre, so it
            // overlaps the ring's outer edge at 24 and leaves no gap.
            for (var i = 0; i < 6; i++) f.Fill(Shape.Box(-2.5f, -28, 5, 6).Turn(8 + i * 28).Move(75, 50), "FFCB00");
            // The thicker, shorter handle comes last, so that it covers the end of the blade.
            f.Star(72, 42, 9, "FFCB00").Line("M56 60 Q74 68 94 82", 5, "FFCB00").Line("M84 76 L97 85", 7, "FFCB00");
        }),
        new("bj", "Benin", f => f.Rows("FCD116 E8112D").Box(0, 0, 60, 100, "008751")),
        new("bw", "Botswana", f => f.Rows("75AADB*9 FFF 000*4 FFF 75AADB*9")),
        new("bf", "Burkina Faso", f => f.Rows("EF2B2D 009E49").Star(75, 51, 18, "FCD116")),
        new("bi", "Burundi", f => f.All("CE1126").Path("M0 0 L75 50 L0 100 Z M150 0 L75 50 L150 100 Z", "1EB53A").Line("M0 0 L150 100 M150 0 L0 100", 14, "FFF").Disc(75, 50, 27, "FFF")
            .Star(75, 37, 8, "1EB53A", 6, 0.577f).Star(63, 58, 8, "1EB53A", 6, 0.577f).Star(87, 58, 8, "1EB53A", 6, 0.577f).Star(75, 37, 6, "CE1126", 6, 0.577f).Star(63, 58, 6, "CE1126", 6, 0.577f).Star(87, 58, 6, "CE1126", 6, 0.577f)),
        new("cv", "Cabo Verde", f => f.Rows("003893*6 FFF CF2027 FFF 003893*3").Stars(10, 56, 62.5f, 22, 5, "F7D116")),
        new("cm", "Cameroon", f => f.Columns("007A5E CE1126 FCD116").Star(75, 51, 16, "FCD116")),
        new("cf", "Central African Republic", f => f.Rows("003082 FFF 289728 FFCE00").Box(62.5f, 0, 25, 100, "D21034").Star(18, 13, 9, "FFCE00")),
        new("td", "Chad", f => f.Columns("002664 FECB00 C60C30")),
        new("km", "Comoros", f => f.Rows("FFC61E FFF CE1126 3A75C4").Triangle(72, "3D8E33").Crescent(24, 50, 18, "FFF", 0.35f, 0.95f).Star(32, 37, 3.6f, "FFF").Star(32, 46, 3.6f, "FFF").Star(32, 55, 3.6f, "FFF").Star(32, 64, 3.6f, "FFF")),
        new("cg", "Congo", f => f.All("FBDE4A").Path("M0 0 H100 L0 100 Z", "009543").Path("M150 100 H50 L150 0 Z", "DC241F")),
        new("ci", "Côte d'Ivoire", f => f.Columns("F77F00 FFF 009E60")),
        new("cd", "DR Congo", f => f.All("007FFF").Line("M-12 108 L162 -8", 32, "F7D618").Line("M-12 108 L162 -8", 23, "CE1021").Star(24, 25, 18, "F7D618")),
        new("dj", "Djibouti", f => f.Rows("6AB2E7 12AD2B").Triangle(84, "FFF").Star(28, 50, 13, "D7141A")),
        new("eg", "Egypt", f => f.Rows("CE1126 FFF 000").Emblem(Emblems.Eagle, 75, 49, 0.32f, "C09300").Shield(75, 49, 7, "FFF", "C09300").Box(67, 63, 16, 2.5f, "C09300")),
        new("gq", "Equatorial Guinea", f => f.Rows("3E9A00 FFF E32118").Triangle(37.5f, "0073CE").Shield(75, 49, 17, "EDEDED", "9A9A9A").Emblem(Emblems.Tree, 75, 51, 0.17f, "3E9A00").Star(67, 35.5f, 2, "E0A800", 6).Star(70.5f, 34.8f, 2, "E0A800", 6).Star(74, 34.5f, 2, "E0A800", 6).Star(77.5f, 34.8f, 2, "E0A800", 6).Star(81, 35.5f, 2, "E0A800", 6)),
        new("er", "Eritrea", f => f.Rows("43B02A 418FDE").Path("M0 0 L150 50 L0 100 Z", "E4002B").Wreath(42, 50, 19, "FFC72C", 0.24f).Line("M42 66 V34 M42 48 L36 40 M42 48 L48 40 M42 58 L35 50 M42 58 L49 50", 2.2f, "FFC72C")),
        new("sz", "Eswatini", f => f.Rows("3E5EB9*3 FFD900 B10C0C*8 FFD900 3E5EB9*3").Line("M22 44 H128 M22 58 H128", 1.8f, "FFD900").Line("M22 51 H132", 2.2f, "FFD900").Path("M128 40 l10 4 l-10 4 Z M128 54 l10 4 l-10 4 Z", "FFF")
            .Fill(Shape.Oval(75, 50, 32, 14.5f), "000").Fill(Shape.Oval(75, 50, 32, 14.5f).Within(Shape.Box(75, 20, 60, 60)), "FFF")
            .Path("M58 42 h5 v16 h-5 Z M68 41 h5 v18 h-5 Z", "FFF").Path("M78 41 h5 v18 h-5 Z M88 42 h5 v16 h-5 Z", "000").Path("M30 42 q-6 9 0 18 q6 -9 0 -18 Z M120 42 q-6 9 0 18 q6 -9 0 -18 Z", "3E5EB9")),
        new("et", "Ethiopia", f => f.Rows("078930 FCDD09 DA121A").Disc(75, 50, 26, "0F47AF").Line("M75 29 L87.3 67 L55 43.5 H95 L62.7 67 Z", 2.4f, "FCDD09").Line("M75 46 V34 M79 49 L90 45.5 M77.5 54 L84 63 M72.5 54 L66 63 M71 49 L60 45.5", 1.6f, "FCDD09")),
        new("ga", "Gabon", f => f.Rows("009E60 FCD116 3A75C4")),
        new("gm", "Gambia", f => f.Rows("CE1126*6 FFF 0C1C8C*4 FFF 3A7728*6")),
        new("gh", "Ghana", f => f.Rows("CE1126 FCD116 006B3F").Star(75, 52, 18, "000")),
        new("gn", "Guinea", f => f.Columns("CE1126 FCD116 009460")),
        new("gw", "Guinea-Bissau", f => f.Rows("FCD116 009E49").Box(0, 0, 50, 100, "CE1126").Star(25, 51, 16, "000")),
        new("ke", "Kenya", f => f.Rows("000*6 FFF BB0000*6 FFF 060*6").Line("M58 20 L92 80 M92 20 L58 80", 2.4f, "FFF").Path("M55 14 l7 8 l-5 3 Z M95 14 l-7 8 l5 3 Z", "FFF")
            .Fill(Shape.Oval(75, 50, 14, 30), "BB0000").Path("M65 28 Q72 50 65 72 Q57 50 65 28 Z M85 28 Q78 50 85 72 Q93 50 85 28 Z", "000").Fill(Shape.Oval(75, 50, 3.4f, 8), "FFF").Path("M73.5 25 h3 v10 h-3 Z M73.5 65 h3 v10 h-3 Z", "FFF")),
        new("ls", "Lesotho", f => f.Rows("00209F*3 FFF*4 009543*3").Path("M75 34 q2.5 0 2.5 3 l-1 3 L93 58 q4 6 -4 7 H61 q-8 -1 -4 -7 L73.5 40 l-1 -3 q0 -3 2.5 -3 Z", "000").Line("M68 50 L82 50 M63 56 H87", 1, "FFF")),
        new("lr", "Liberia", f => f.Rows("BF0A30 FFF BF0A30 FFF BF0A30 FFF BF0A30 FFF BF0A30 FFF BF0A30").Box(0, 0, 45.5f, 45.5f, "002868").Star(22.7f, 24, 17, "FFF")),
        new("ly", "Libya", f => f.Rows("E70013 000*2 239E46").Crescent(71, 50, 13, "FFF", 0.3f, 0.84f).Star(84, 50, 6.5f, "FFF", turn: -90)),
        new("mg", "Madagascar", f => f.Rows("FC3D32 007E3A").Box(0, 0, 50, 100, "FFF")),
        new("mw", "Malawi", f => f.Rows("000 CE1126 339E35").Inside(Shape.Box(0, 0, 150, 33.3f), () => f.Sun(75, 33.3f, 27, "CE1126", 32, 0.6f, 0.8f))),
        new("ml", "Mali", f => f.Columns("14B53A FCD116 CE1126")),
        new("mr", "Mauritania", f => f.Rows("D01C1F 00A95C*3 D01C1F").Crescent(75, 44, 28, "FFD700", 0.42f, 1.02f, -90).Star(75, 37, 10, "FFD700")),
        new("mu", "Mauritius", f => f.Rows("EA2839 1A206D FFD500 00A551")),
        new("ma", "Morocco", f => f.All("C1272D").Line("M75 27 L89.7 72.2 L51.2 44.3 H98.8 L60.3 72.2 Z", 3.6f, "006233")),
        new("mz", "Mozambique", f => f.Rows("007168*6 FFF 000*6 FFF FCE100*6").Triangle(62, "D21034").Star(22, 50, 18, "FCE100").Path("M12 52 Q17 48 22 52 Q27 48 32 52 V60 Q27 56 22 60 Q17 56 12 60 Z", "FFF").Line("M22 52 V60", 1, "000").Line("M14 64 L29 42 L33 45", 2.2f, "000")),
        new("na", "Namibia", f => f.Path("M0 0 H150 L0 100 Z", "003580").Path("M150 100 H0 L150 0 Z", "009543").Line("M-15 110 L165 -10", 38, "FFF").Line("M-15 110 L165 -10", 29, "C8102E").Sun(30, 26, 17, "FFCE00", 12, 0.56f, 0.9f).Ring(30, 26, 10.2f, 1.4f, "003580")),
        new("ne", "Niger", f => f.Rows("E05206 FFF 0DB02B").Disc(75, 50, 14, "E05206")),
        new("ng", "Nigeria", f => f.Columns("008751 FFF 008751")),
        new("rw", "Rwanda", f => f.Rows("00A1DE*2 FAD201 20603D").Sun(120, 24, 17, "E5BE01", 24, 0.5f, 0.8f).Ring(120, 24, 9, 1, "00A1DE")),
        new("st", "São Tomé and Príncipe", f => f.Rows("12AD2B*2 FFCE00*3 12AD2B*2").Triangle(37.5f, "D21034").Star(75, 51, 13, "000").Star(112, 51, 13, "000")),
        new("sn", "Senegal", f => f.Columns("00853F FDEF42 E31B23").Star(75, 51, 15, "00853F")),
        new("sc", "Seychelles", f => f.All("007A3D").Path("M0 100 L150 66.7 V33.3 Z", "FFF").Path("M0 100 V0 H50 Z", "003F87").Path("M0 100 L50 0 H100 Z", "FCD856").Path("M0 100 L100 0 H150 V33.3 Z", "D62828")),
        new("sl", "Sierra Leone", f => f.Rows("1EB53A FFF 0072C6")),
        new("so", "Somalia", f => f.All("4189DD").Star(75, 52, 27, "FFF")),
        new("za", "South Africa", f => f.Rows("E03C31 001489").Line("M0 -6 L75 50 L0 106 M75 50 H150", 34, "FFF").Path("M0 13 L49 50 L0 87 Z", "000").Line("M-6 -4 L68 50 L-6 104 M68 50 H150", 20, "007749").Path("M0 20 L40 50 L0 80 Z", "FFB81C").Path("M0 27 L31 50 L0 73 Z", "000")),
        new("ss", "South Sudan", f => f.Rows("000*6 FFF DA121A*6 FFF 078930*6").Triangle(62, "0F47AF").Star(22, 50, 14, "FCDD09", turn: -18)),
        new("sd", "Sudan", f => f.Rows("D21034 FFF 000").Triangle(50, "007229")),
        new("tz", "Tanzania", f => f.Path("M0 0 H150 L0 100 Z", "1EB53A").Path("M150 100 H0 L150 0 Z", "00A3DD").Line("M-15 110 L165 -10", 40, "FCD116").Line("M-15 110 L165 -10", 27, "000")),
        new("tg", "Togo", f => f.Rows("006A4E FFCE00 006A4E FFCE00 006A4E").Box(0, 0, 60, 60, "D21034").Star(30, 32, 21, "FFF")),
        new("tn", "Tunisia", f => f.All("E70013").Disc(75, 50, 25, "FFF").Crescent(75, 50, 18.5f, "E70013", 0.27f, 0.8f).Star(80.5f, 50, 9.5f, "E70013", turn: -90)),
        new("ug", "Uganda", f => f.Rows("000 FCDC04 D90000 000 FCDC04 D90000").Disc(75, 50, 18, "FFF").Fill(Shape.Path(Emblems.Crane).Scale(0.32f).Move(75, 50), "5A5A5A").Path("M68 35 l5 -1 l-1 4 Z M77 52 l7 -2 l-4 6 Z", "D90000")),
        new("zm", "Zambia", f => f.All("198A00").Box(105, 38, 15, 62, "DE2010").Box(120, 38, 15, 62, "000").Box(135, 38, 15, 62, "EF7D00").Emblem(Emblems.Soaring, 127, 25, 0.34f, "EF7D00")),
        new("zw", "Zimbabwe", f => f.Rows("319208 FFD200 DE2010 000 DE2010 FFD200 319208").Triangle(62, "000").Triangle(58, "FFF").Star(22, 51.5f, 20, "DE2010").At(21.5f, 50.5f, 0.25f, () =>
        {
            // Drawn about an origin of its own: At puts (0, 0) at (21.5, 50.5) and scales by 0.25,
            // so the bird, some 118 high here, comes out near 30 on the flag. It is kept in a
            // variable because the next line needs the same outline twice.
            var bird = Shape.Path("M-19 -62 C-11 -63 -9 -56 -10 -49 C-12 -34 -8 -24 2 -16 C14 -7 32 2 46 13 L24 12 V16 H30 L26 32 L29 50 Q0 55 -26 50 L-24 32 L-30 16 H-20 V11 C-32 5 -35 -8 -29 -19 C-23 -30 -23 -40 -24 -48 L-34 -46 C-34 -54 -28 -61 -19 -62 Z");
            // The grown shape goes down first in brown and the gold one over it, which leaves a
            // brown rim; the other way round the brown would hide the gold. Line widths shrink
            // with the space: 2.6 here is 0.65 on the flag.
            f.Fill(bird.Grow(2.6f), "4A3300").Fill(bird, "FFD200").Line("M-12 -12 C-4 2 10 8 26 11 M-24 17 H26 M-25 31 Q0 36 27 31 M-25 42 Q0 47 28 42", 2.6f, "4A3300").Disc(-19, -54, 2.6f, "4A3300");
        })),
    ];
}
