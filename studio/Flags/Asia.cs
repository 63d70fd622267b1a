/*
 * Keeps the flags of Asia as codes, names and painting functions; a flag is drawn when its
 * function is called with a brush f. Flags with intricate or repeated parts carry their own
 * helpers: White, Leg and Jewel build Bhutan's dragon, and Lines sets the bars of South Korea.
 * White, Jewel and Lines are local functions because they draw on the f of that one call. Later
 * calls paint over earlier ones, and the outlines and overlaps rest on that order.
 */
using SkiaSharp;
using Studio.Brush;
using Font = Studio.Letters.Font;

namespace Studio.Flags;

/// <summary>
/// Colours are hex digits for red, green and blue without a sign before them, and three stand for
/// six: FF0 is FFFF00.
/// </summary>
static class Asia
{
    /// <summary>
    /// Edges and cantons are worked out by hand for a field of 150 by 100: Qatar's nine white
    /// points come every 100 / 9 = 11.1, and Malaysia's canton is 8 of 14 stripes, 57.1 high.
    /// Another number of stripes or points means working these out anew.
    /// </summary>
    public static readonly Country[] Countries =
    [
        new("af", "Afghanistan", f => f.Columns("000 D32011 007A36").Wreath(75, 52, 19, "FFF", 0.2f).Path("M64 60 V48 Q75 34 86 48 V60 H79 V52 Q75 47 71 52 V60 Z", "FFF").Box(61, 42, 2, 18, "FFF").Box(87, 42, 2, 18, "FFF").Box(62, 62, 26, 2.5f, "FFF").Sun(75, 29, 6, "FFF", 10)),
        new("am", "Armenia", f => f.Rows("D90012 0033A0 F2A800")),
        new("az", "Azerbaijan", f => f.Rows("0092BC E4002B 00AF66").Crescent(72, 50, 14, "FFF", 0.25f, 0.82f).Star(83, 50, 7.5f, "FFF", 8, 0.55f)),
        new("bh", "Bahrain", f => f.All("CE1126").Path("M0 0 H38 L62 10 L38 20 L62 30 L38 40 L62 50 L38 60 L62 70 L38 80 L62 90 L38 100 H0 Z", "FFF")),
        new("bd", "Bangladesh", f => f.All("006A4E").Disc(67.5f, 50, 30, "F42A41")),
        new("bt", "Bhutan", f => f.All("FF4E12").Path("M0 0 H150 L0 100 Z", "FFD520").At(78, 53, 0.35f, () =>
        {
            const string ink = "6B5744";
            // Gives a shape an ink rim: the shape grown by 2 in ink, then itself in white on top.
            // Parts joined beforehand get one rim round the whole, while parts passed one by one
            // are ruled off from each other.
            void White(SKPath shape) => f.Fill(shape.Grow(2), ink).Fill(shape, "FFF");
            // Two tapering pieces, from thick to 7 and from 7 to 5. The shared 7 avoids a step at
            // the knee, and joining them keeps ink out of the joint.
            SKPath Leg(SKPoint from, float thick, SKPoint knee, SKPoint jewel) => Shape.Taper(from, thick, knee, 7).Join(Shape.Taper(knee, 7, jewel, 5));
            // Each claw holds a jewel.
            void Jewel(float x, float y)
            {
                White(Shape.Circle(x, y, 14));
                f.Line($"M{x - 6} {y + 3} q1 -9 8 -7 q5 3 1 7", 2, ink);
                // Three claws at -92, -50 and -8 degrees. A claw is first moved 10 up from the
                // origin, so that the turn swings it round the jewel, and last moved to the
                // jewel's place. Its foot lies inside the radius of 14, so it must be painted
                // after the jewel.
                for (var claw = -1; claw <= 1; claw++) White(Shape.Path("M-4 0 Q-5 -13 7 -15 Q2 -9 4 0 Z").Move(0, -10).Turn(claw * 42 - 50).Move(x, y));
            }
            // These two legs are painted before the body, which then covers their upper ends. A
            // leg stops near the rim of its jewel, not at its centre: from (118, -26) to (130,
            // -34) is 14.4, against a radius of 14.
            White(Leg(new(50, -8), 10, new(88, -4), new(118, -26)));
            Jewel(130, -34);
            White(Leg(new(-44, 20), 11, new(-20, 32), new(-10, 50)));
            Jewel(-4, 62);
            // Tail, back, mane, horns and beard; then the body, and the head with its open mouth.
            White(Shape.Path("M-128 78 Q-150 74 -180 86 Q-162 86 -150 96 Q-168 100 -184 118 Q-164 108 -146 108 Q-152 118 -152 130 Q-138 108 -118 98 Z M-84 52 Q-90 34 -100 28 Q-86 26 -76 30 Q-78 10 -86 2 Q-70 2 -62 8 Q-60 -12 -66 -24 Q-50 -20 -42 -12 Q-36 -30 -38 -42 Q-24 -34 -18 -22 L10 -14 Z")
                .Join(Shape.Path("M12 -36 Q-8 -30 -26 -38 Q-8 -42 2 -54 Q-18 -54 -32 -68 Q-12 -66 4 -74 Q-12 -82 -20 -100 Q-2 -88 14 -92 Q4 -106 6 -124 Q18 -106 34 -104 Q34 -124 16 -140 Q46 -136 54 -106 Q62 -122 54 -138 Q78 -126 74 -102 Z M70 -64 Q72 -48 60 -40 Q82 -44 84 -64 Z"))
                .Join(Shape.Path("M-150 102 C-130 72 -95 82 -84 52 C-76 20 -66 -14 -34 -26 C-10 -32 10 -24 26 -12 C20 -30 4 -44 8 -66 C12 -94 38 -108 64 -106 C78 -106 84 -98 94 -97 C100 -98 102 -108 112 -108 C124 -106 124 -92 112 -88 C100 -85 94 -86 86 -82 C92 -76 104 -78 110 -74 C108 -66 98 -64 88 -62 C74 -58 62 -58 50 -62 C36 -62 34 -52 42 -42 C58 -24 68 -4 60 14 C50 30 30 26 14 20 C-2 14 -18 8 -28 18 C-40 32 -44 58 -62 74 C-86 94 -120 90 -150 102 Z"))
                .Join(Leg(new(44, 10), 14, new(66, 38), new(90, 50))).Join(Leg(new(-60, 48), 16, new(-32, 74), new(-40, 96))));
            // The other two legs are joined to the body and share its rim; their jewels follow, to
            // lie on top.
            Jewel(103, 58);
            Jewel(-44, 110);
            f.Line("M-126 88 C-100 82 -80 76 -66 50 C-58 20 -44 -6 -16 -8 C6 -8 22 8 40 0 M46 -12 C40 -32 20 -46 24 -68", 2, "B5A58E").Disc(74, -90, 5, "000").Disc(113, -100, 2, ink);
        })),
        new("bn", "Brunei", f => f.All("F7E017").Path("M0 0 L150 67 V100 L0 33 Z", "000").Path("M0 0 L150 59 V82 L0 16 Z", "FFF")
            .Path("M57 46 A18 18 0 0 0 93 46 L98 47 A23 23 0 0 1 52 47 Z M73.5 26 h3 v38 h-3 Z M64 32 q11 -8 22 0 l-4 4 q-7 -4 -14 0 Z M70 20 h10 l-5 7 Z M56 70 h38 l3 6 h-44 Z", "CF1126").Line("M66 52 V40 M84 52 V40", 3, "CF1126")),
        new("kh", "Cambodia", f => f.Rows("032EA1 E00025*2 032EA1").Emblem(Emblems.Angkor, 75, 54, 0.62f, "FFF").Line("M66 58 V69 M70 58 V69 M80 58 V69 M84 58 V69 M50 64 H100", 0.9f, "8C1A2A")),
        new("cn", "China", f => f.All("EE1C25").Star(25, 25, 15, "FF0").Star(50, 10, 5, "FF0", turn: 23).Star(60, 20, 5, "FF0", turn: 46).Star(60, 35, 5, "FF0").Star(50, 45, 5, "FF0", turn: 21)),
        new("ge", "Georgia", f =>
        {
            f.All("FFF").Cross(75, 20, "FF0000");
            // The quarters left by the great cross are 65 by 40, so their middles lie near (32,
            // 20) and its mirror images. A small cross reaches 10 each way, its arms widening from
            // 4 near the middle to 6 at the ends.
            foreach (var (x, y) in ((int, int)[])[(32, 20), (118, 20), (32, 80), (118, 80)])
                f.Path($"M{x - 2} {y - 2} L{x - 3} {y - 10} H{x + 3} L{x + 2} {y - 2} L{x + 10} {y - 3} V{y + 3} L{x + 2} {y + 2} L{x + 3} {y + 10} H{x - 3} L{x - 2} {y + 2} L{x - 10} {y + 3} V{y - 3} Z", "FF0000");
        }),
        new("hk", "Hong Kong", f =>
        {
            f.All("EC1B2E");
            // Five petals, 360 / 5 = 72 degrees apart. The petal grows from (0, 0), which At puts
            // at the flower's centre, so its line and star turn with it.
            for (var i = 0; i < 5; i++)
                f.At(75, 51, 1, () => f.Path("M0 0 C-3 -4 -11 -7 -12 -15 C-13 -26 -1 -25 7 -31 C4 -25 7.5 -21 5 -14 C3.5 -9 0 -6 0 0 Z", "FFF").Line("M-0.2 -2 C-4 -6 -6 -10 -4.5 -15", 0.9f, "EC1B2E").Star(-3, -17.5f, 2.7f, "EC1B2E"), turn: i * 72);
        }),
        new("in", "India", f =>
        {
            f.Rows("FF9933 FFF 138808").Ring(75, 50, 13, 2, "000080").Disc(75, 50, 2.5f, "000080");
            // Twelve needles make 24 spokes, as each runs through the centre to both sides. Twelve
            // steps of 15 degrees are a half turn; more would only repeat them.
            for (var i = 0; i < 12; i++) f.Fill(Shape.Path("M-0.4 -12.5 H0.4 V12.5 H-0.4 Z").Turn(i * 15).Move(75, 50), "000080");
        }),
        new("id", "Indonesia", f => f.Rows("FF0000 FFF")),
        new("ir", "Iran", f =>
        {
            f.Rows("239F40 FFF DA0000");
            for (var x = 1; x < 150; x += 7) f.Path($"M{x} 33.3 v2.7 h1.5 v-1.5 h1.5 v1.5 h1.5 v-2.7 Z M{x} 66.7 v-2.7 h1.5 v1.5 h1.5 v-1.5 h1.5 v2.7 Z", "FFF");
            // The emblem is mirrored about x = 75: a point at x has its twin at 150 - x, as 71 has
            // 79. Change both sides together.
            f.Path("M74 38 h2 v23 l-1 2 l-1 -2 Z M71 40 C61 46 62 57 72 61 C66 55 66 47 71 40 Z M79 40 C89 46 88 57 78 61 C84 55 84 47 79 40 Z M68 41 C56 45 56 58 70 62 C60 57 60 47 68 41 Z M82 41 C94 45 94 58 80 62 C90 57 90 47 82 41 Z M72 36 q3 2 6 0 q-3 -2 -6 0 Z", "DA0000");
        }),
        new("iq", "Iraq", f => f.Rows("CE1126 FFF 000").Fill(Font.Kufi.Write("الله أكبر", 75, 50, 66, 24), "007A3D")),
        new("il", "Israel", f => f.All("FFF").Box(0, 12, 150, 14, "0038B8").Box(0, 74, 150, 14, "0038B8").Line("M75 32.5 L90 59 H60 Z M75 67.5 L60 41 H90 Z", 3.4f, "0038B8")),
        new("jp", "Japan", f => f.All("FFF").Disc(75, 50, 30, "BC002D")),
        new("jo", "Jordan", f => f.Rows("000 FFF 007A3D").Triangle(75, "CE1126").Star(25, 50, 8, "FFF", 7, 0.5f)),
        new("kz", "Kazakhstan", f =>
        {
            f.All("00AFCA").Sun(80, 42, 26, "FEC50C", 24, 0.55f).Emblem(Emblems.Soaring, 80, 74, 0.62f, "FEC50C");
            // Seven rings from y = 6 to 90, with a diamond from y + 4 to y + 10 under each; the
            // last ends at 100, the flag's lower edge.
            for (var y = 6; y < 100; y += 14) f.Ring(10, y, 4.5f, 2, "FEC50C").Path($"M10 {y + 4} l4 3 l-4 3 l-4 -3 Z", "FEC50C");
        }),
        new("kw", "Kuwait", f => f.Rows("007A3D FFF CE1126").Path("M0 0 L37.5 33.3 V66.7 L0 100 Z", "000")),
        new("kg", "Kyrgyzstan", f => f.All("E8112D").Sun(75, 50, 33, "FFEF00", 40, 0.62f, 0.8f).Disc(75, 50, 17, "E8112D").Disc(75, 50, 14.5f, "FFEF00").Line("M64 42 Q75 56 86 58 M66 38 Q77 51 88 53 M86 42 Q75 56 64 58 M84 38 Q73 51 62 53", 1.8f, "E8112D")),
        new("la", "Laos", f => f.Rows("CE1126 002868*2 CE1126").Disc(75, 50, 20, "FFF")),
        new("lb", "Lebanon", f => f.Rows("ED1C24 FFF*2 ED1C24").Emblem(Emblems.Cedar, 75, 52, 0.48f, "00A651")),
        new("my", "Malaysia", f => f.Rows("CC0001 FFF CC0001 FFF CC0001 FFF CC0001 FFF CC0001 FFF CC0001 FFF CC0001 FFF").Box(0, 0, 75, 57.1f, "010066").Crescent(30, 28.5f, 20, "FFCC00", 0.32f, 0.86f).Star(50, 28.5f, 15, "FFCC00", 14, 0.55f)),
        new("mv", "Maldives", f => f.All("D21034").Box(25, 25, 100, 50, "007E3A").Crescent(78, 50, 17, "FFF", -0.35f, 0.95f, 180)),
        new("mn", "Mongolia", f => f.Columns("C4272F 015197 C4272F").Path("M25 12 Q31 20 25 27 Q19 20 25 12 Z M12 44 h5 v42 h-5 Z M33 44 h5 v42 h-5 Z M19 44 h12 l-6 6 Z M19 80 h12 l-6 6 Z M19 52 h12 v2.5 h-12 Z M19 75 h12 v2.5 h-12 Z", "F9CF02")
            .Crescent(25, 33, 8, "F9CF02", 0.5f, 1, -90).Disc(25, 30, 4, "F9CF02").Disc(25, 65, 7, "F9CF02").Line("M25 58 Q21 62 25 65 T25 72", 1.5f, "C4272F")),
        new("mm", "Myanmar", f => f.Rows("FECB00 34B233 EA2839").Star(75, 53, 38, "FFF")),
        new("np", "Nepal", f => f.All("FFF").Path("M30 3 L106 52 H66 L106 97 H30 Z", "003893").Path("M34.5 10 L91 47.5 H57 L97 92.5 H34.5 Z", "DC143C").Crescent(51, 35, 9, "FFF", 0.45f, 0.95f, -90).Sun(51, 32, 6, "FFF", 16, 0.62f, 0.8f).Sun(53, 72, 12, "FFF", 12, 0.6f, 0.8f)),
        new("kp", "North Korea", f => f.Rows("024FA2*6 FFF*2 ED1C27*22 FFF*2 024FA2*6").Disc(54, 50, 20, "FFF").Star(54, 50, 19, "ED1C27")),
        new("om", "Oman", f => f.Rows("FFF DB161B 008000").Box(0, 0, 42, 100, "DB161B").Line("M11 11 L31 27 M31 11 L11 27", 2.5f, "FFF").Path("M18.5 8 h5 v12 q0 9 6 10 l-4 3 q-7 -3 -7 -11 Z M15 19 h12 v3 h-12 Z", "FFF")),
        new("pk", "Pakistan", f => f.Columns("FFF 01411C*3").Crescent(92, 50, 30, "FFF", 0.26f, 0.9f, -42).Star(106, 37, 10, "FFF", turn: 48)),
        new("ps", "Palestine", f => f.Rows("000 FFF 009736").Triangle(50, "EE2A35")),
        new("ph", "Philippines", f => f.Rows("0038A8 CE1126").Triangle(86.6f, "FFF").Sun(29, 50, 19, "FCD116", 8, 0.52f, 0.7f).Star(8, 14, 6, "FCD116", turn: 20).Star(8, 86, 6, "FCD116", turn: -20).Star(74, 50, 6, "FCD116", turn: 90)),
        new("qa", "Qatar", f => f.All("8A1538").Path("M0 0 H43 L62 5.6 L43 11.1 L62 16.7 L43 22.2 L62 27.8 L43 33.3 L62 38.9 L43 44.4 L62 50 L43 55.6 L62 61.1 L43 66.7 L62 72.2 L43 77.8 L62 83.3 L43 88.9 L62 94.4 L43 100 H0 Z", "FFF")),
        new("sa", "Saudi Arabia", f => f.All("006C35").Fill(Font.Thuluth.Write("لا إله إلا الله", 75, 28, 86, 27), "FFF").Fill(Font.Thuluth.Write("محمد رسول الله", 75, 54, 86, 24), "FFF")
            .Path("M36 78 Q75 74 104 76 V74 H107 V76 H115 Q118 78 115 80 H107 V82 H104 V80 Q75 80 36 78 Z", "FFF")),
        new("sg", "Singapore", f => f.Rows("ED2939 FFF").Crescent(32, 25, 17, "FFF", 0.32f, 0.92f).Stars(5, 45, 25, 9, 3.6f, "FFF")),
        new("kr", "South Korea", f =>
        {
            f.All("FFF").Fill(Shape.Circle(75, 50, 25).Turn(0), "0047A0");
            // The red half over the blue disc: a half circle of 25 above, then two of 12.5 back
            // along the middle, one bending up and one down, which make the wave. It is turned
            // about the flag's centre by 33.7 degrees, the slope of the diagonal, whose tangent is
            // 100 / 150.
            f.Fill(Shape.Path("M50 50 A25 25 0 0 1 100 50 A12.5 12.5 0 0 0 75 50 A12.5 12.5 0 0 1 50 50 Z").Turn(33.7f, 75, 50), "CD2E3A");
            // Sets three bars about (x, y). The string holds one mark for each, '1' for a bar with
            // a gap; a string shorter than three would throw at the index.
            void Lines(float x, float y, float turn, string broken)
            {
                for (var i = 0; i < 3; i++)
                {
                    // Bars 4.2 high every 6.2 leave gaps of 2 and span -8.3 to 8.3, so the group
                    // is centred on the origin before it is turned and moved.
                    var bar = Shape.Box(-12.5f, -8.3f + i * 6.2f, 25, 4.2f);
                    // Cut while the bar still lies level, so that the gap runs square across it
                    // whatever the turn.
                    if (broken[i] == '1') bar = bar.Cut(Shape.Box(-1, -20, 2, 40));
                    f.Fill(bar.Turn(turn).Move(x, y), "000");
                }
            }
            // The groups lie close to the diagonals, and 56.3 is 90 - 33.7, which sets the bars
            // square to them. In the upper corners the first mark is the outermost bar, in the
            // lower ones the innermost; the four strings read the same both ways, so here it makes
            // no difference.
            Lines(33.5f, 22.5f, -56.3f, "000");
            Lines(116.5f, 22.5f, 56.3f, "101");
            Lines(33.5f, 77.5f, 56.3f, "010");
            Lines(116.5f, 77.5f, -56.3f, "111");
        }),
        new("lk", "Sri Lanka", f => f.All("FFBE29").Box(6, 8, 20, 84, "00534E").Box(26, 8, 20, 84, "EB7400").Box(54, 8, 90, 84, "8D153A").Fill(Shape.Path(Emblems.Lion).Scale(0.72f).Move(99, 51), "FFBE29")
            .Path("M58 12 l9 0 q-2 7 -9 9 Z M140 12 l-9 0 q2 7 9 9 Z M58 88 l9 0 q-2 -7 -9 -9 Z M140 88 l-9 0 q2 -7 9 -9 Z", "FFBE29")),
        new("sy", "Syria", f => f.Rows("007A3D FFF 000").Star(45, 51, 12, "CE1126").Star(75, 51, 12, "CE1126").Star(105, 51, 12, "CE1126")),
        new("tw", "Taiwan", f => f.All("FE0000").Box(0, 0, 75, 50, "000095").Sun(37.5f, 25, 19, "FFF", 12, 0.56f, 0.9f).Ring(37.5f, 25, 11, 1.4f, "000095")),
        new("tj", "Tajikistan", f => f.Rows("C00 FFF*1.5 060").Emblem(Emblems.Crown, 75, 56, 0.28f, "F8C300").Box(64, 61, 22, 2.5f, "F8C300")
            .Star(57, 57, 3, "F8C300").Star(60, 48, 3, "F8C300").Star(66, 42, 3, "F8C300").Star(75, 39, 3, "F8C300").Star(84, 42, 3, "F8C300").Star(90, 48, 3, "F8C300").Star(93, 57, 3, "F8C300")),
        new("th", "Thailand", f => f.Rows("A51931 F4F5F8 2D2A4A*2 F4F5F8 A51931")),
        new("tl", "Timor-Leste", f => f.All("DC241F").Triangle(75, "FFC726").Triangle(50, "000").Star(17, 50, 13, "FFF", turn: -18)),
        new("tr", "Turkey", f => f.All("E30A17").Crescent(52, 50, 25, "FFF", 0.25f, 0.8f).Star(76, 50, 12.5f, "FFF", turn: -90)),
        new("tm", "Turkmenistan", f =>
        {
            f.All("00843D").Box(14, 0, 27, 100, "9E1B32");
            // Five diamonds 16 high and 19 apart, from y = 3.5 to 95.5. The inner one starts 4
            // lower and is half as high, so the two share a centre.
            for (var i = 0; i < 5; i++) f.Path($"M27.5 {i * 19 + 3.5f} l9 8 l-9 8 l-9 -8 Z", i % 2 == 0 ? "F4E3C8" : "E8A33D").Path($"M27.5 {i * 19 + 7.5f} l4.5 4 l-4.5 4 l-4.5 -4 Z", "2E7D4F");
            f.Crescent(64, 26, 14, "FFF", 0.3f, 0.85f, -35);
            foreach (var (x, y) in ((float, float)[])[(65, 10), (76, 13), (70, 20), (83, 22), (77, 29)]) f.Star(x, y, 3.6f, "FFF");
        }),
        new("ae", "United Arab Emirates", f => f.Rows("00732F FFF 000").Box(0, 0, 37.5f, 100, "FF0000")),
        new("uz", "Uzbekistan", f =>
        {
            // The weights add up to 31.2, which makes the top band about 32 high; the crescent at
            // y = 16 sits in its middle.
            f.Rows("0099B5*10 CE1126*0.6 FFF*10 CE1126*0.6 1EB53A*10").Crescent(22, 16, 12, "FFF", 0.3f, 0.98f);
            // Rows of 3, 4 and 5 stars, 12 in all. A row begins at its own column but ends at the
            // fifth, x = 36 + 4 * 8.5 = 70, so the right edge is straight. The middle row, at 7.5
            // + 8.5 = 16, is level with the crescent.
            foreach (var (row, from) in ((int, int)[])[(0, 2), (1, 1), (2, 0)])
                for (var i = from; i < 5; i++) f.Star(36 + i * 8.5f, 7.5f + row * 8.5f, 3.4f, "FFF");
        }),
        new("vn", "Vietnam", f => f.All("DA251D").Star(75, 52, 31, "FF0")),
        new("ye", "Yemen", f => f.Rows("CE1126 FFF 000")),
    ];
}
