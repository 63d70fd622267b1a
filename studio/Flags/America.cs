/*
 * Lists the flags of the Americas, each as a code, a name and a function that paints it on the
 * brush f when called. Plain stripes and stars are one chain of calls; Brazil, Dominica, Mexico,
 * the USA and Venezuela place their repeated parts in loops. The loops work either straight in the
 * flag's field of 150 by 100 or in a space opened by At, which moves, scales and turns what its
 * callback draws. Inside confines its callback to a shape in the same manner, and the two can be
 * nested.
 */
using Studio.Brush;
using Font = Studio.Letters.Font;

namespace Studio.Flags;

/// <summary>
/// Larger emblems come from Emblems and are placed by point and scale, so a change there reaches
/// several flags: Soaring stands on Bolivia and Ecuador here, and on Zambia and Kazakhstan in the
/// other lists.
/// </summary>
static class America
{
    /// <summary>
    /// Inside confines even a call that fills the whole field: Grenada's second All colours just
    /// the box inset by 12 and leaves a red border of that width for the stars. Antigua and Barbuda
    /// nests two: the sun at y = 40 is cut by a box 40 high, the height of the black band with its
    /// 4 of 10 parts, so only the upper half shows. Puerto Rico's triangle reaches 86.6 because
    /// that is the height of an equilateral one with a side of 100.
    /// </summary>
    public static readonly Country[] Countries =
    [
        new("ag", "Antigua and Barbuda", f => f.All("CE1126").Inside(Shape.Path("M0 0 H150 L75 100 Z"), () => f.Rows("000*4 0072C6*2.5 FFF*3.5").Inside(Shape.Box(0, 0, 150, 40), () => f.Sun(75, 40, 30, "FCD116", 16, 0.55f, 0.9f)))),
        new("ar", "Argentina", f => f.Rows("74ACDF FFF 74ACDF").Sun(75, 50, 15, "F6B40E", 16, 0.5f, 0.7f).Ring(75, 50, 7.5f, 0.8f, "85340A")),
        new("bs", "Bahamas", f => f.Rows("00778B FFC72C 00778B").Triangle(65, "000")),
        new("bb", "Barbados", f => f.Columns("00267F FFC726 00267F").Emblem(Emblems.Trident, 75, 50, 0.56f, "000")),
        new("bz", "Belize", f => f.Rows("CE1126 003F87*8 CE1126").Disc(75, 50, 32, "FFF").Ring(75, 50, 28, 3, "4B8B3B").Emblem(Emblems.Tree, 75, 42, 0.3f, "2E7D32").Shield(75, 56, 16, "5AA9E6", "B98A45", () => f.Path("M60 62 H90 V80 H60 Z", "F2D16B").Path("M70 58 h10 l-2 4 h-6 Z M74.5 49 v8 l5 0 Z", "8C4A1F"))
            .Path("M55 50 q3 -5 6 0 v16 h-6 Z", "9C6B3F").Path("M89 50 q3 -5 6 0 v16 h-6 Z", "4A2E1B").Disc(58, 46, 2.6f, "9C6B3F").Disc(92, 46, 2.6f, "4A2E1B")),
        new("bo", "Bolivia", f => f.Rows("D52B1E F9E300 007934").Wreath(75, 51, 14, "007934", 0.2f).Fill(Shape.Oval(75, 50, 9, 11), "8CC8EC").Path("M66.5 54 L75 43 L83.5 54 Q80 61 75 61 Q70 61 66.5 54 Z", "A9713D").Disc(75, 44, 2.2f, "F6B40E").Emblem(Emblems.Soaring, 75, 36, 0.16f, "4A3B2A")),
        new("br", "Brazil", f => f.All("009739").Path("M75 8.5 L138 50 L75 91.5 L12 50 Z", "FEDD00").Disc(75, 50, 25, "012169").Inside(Shape.Circle(75, 50, 25), () =>
        {
            const string motto = "ORDEM E PROGRESSO";
            // One font serves all the letters and has to stay open until the loop is done; using
            // closes it when the function returns.
            using var letters = Font.Latin.Open();
            // The band belongs to a circle about (60.7, 100), far below the disc, so it arches
            // across with its highest point near y = 41. The surrounding Inside cuts off what
            // leaves the blue disc.
            f.Ring(60.7f, 100, 58.9f, 4.7f, "FFF");
            // At puts the origin at the band's centre, and the letter is moved up by the band's
            // radius, so the turn swings it along the band. Letters stand 2.75 degrees apart from
            // -6 to 38: the P, at i = 8, is at 16. A space is skipped but still counted, which
            // leaves the gap between words.
            for (var i = 0; i < motto.Length; i++)
                if (motto[i] != ' ') f.At(60.7f, 100, 1, () => f.Fill(Shape.Text($"{motto[i]}", letters, 4.8f).Move(0, -58.9f), "009739"), turn: i * 2.75f - 6);
            foreach (var (x, y, r) in Emblems.SkyOverRio) f.Star(x, y, r, "FFF");
        })),
        new("ca", "Canada", f => f.Columns("D80621 FFF*2 D80621").Emblem(Emblems.MapleLeaf, 75, 52, 0.8f, "D80621")),
        new("cl", "Chile", f => f.Rows("FFF D52B1E").Box(0, 0, 50, 50, "0039A6").Star(25, 26, 13, "FFF")),
        new("co", "Colombia", f => f.Rows("FCD116*2 003893 CE1126")),
        new("cr", "Costa Rica", f => f.Rows("002B7F FFF CE1126*2 FFF 002B7F")),
        new("cu", "Cuba", f => f.Rows("002A8F FFF 002A8F FFF 002A8F").Triangle(78, "CF142B").Star(26, 51, 16, "FFF")),
        new("dm", "Dominica", f =>
        {
            f.All("006B3F");
            // Three stripes of 8, moved by -8, 0 and 8, cover 63 to 87 across and 38 to 62 down,
            // centred on (75, 50). The cast gives the list a type, which a collection expression
            // lacks by itself and foreach needs.
            foreach (var (move, colour) in ((float, string)[])[(-8, "FCD116"), (0, "000"), (8, "FFF")]) f.Box(71 + move, 0, 8, 100, colour).Box(0, 46 + move, 150, 8, colour);
            // The disc hides the square where the stripes cross, whose corners lie 17 from the
            // centre against its radius of 26, so the order of painting there does not show. The
            // ten stars reach 21 + 3.6 = 24.6 and stay within its edge.
            f.Disc(75, 50, 26, "D41C30").Stars(10, 75, 50, 21, 3.6f, "006B3F").Fill(Shape.Path(Emblems.Parrot).Scale(0.3f).Move(75, 50), "5B2C83").Path("M73 44 q5 6 3 14 l-5 -2 Z", "2E9B4F");
        }),
        new("do", "Dominican Republic", f => f.Box(0, 0, 75, 50, "002D62").Box(75, 0, 75, 50, "CE1126").Box(0, 50, 75, 50, "CE1126").Box(75, 50, 75, 50, "002D62").Cross(75, 18, "FFF").Wreath(75, 50, 7.5f, "2E7D32", 0.26f).Shield(75, 50, 8, "CE1126", "", () => f.Box(70, 44, 5, 6, "002D62").Box(75, 50, 6, 8, "002D62").Box(74.3f, 44, 1.4f, 14, "FFF").Box(70, 49.3f, 10, 1.4f, "FFF"))),
        new("ec", "Ecuador", f => f.Rows("FFDD00*2 034EA2 ED1C24").Fill(Shape.Oval(75, 53, 13, 16), "C09A3A").Fill(Shape.Oval(75, 53, 11, 14), "8CC8EC").Inside(Shape.Oval(75, 53, 11, 14), () => f.Path("M60 58 L75 45 L90 58 V62 H60 Z", "4E9A3B").Path("M71 48.5 L75 45 L79 48.5 L75 50 Z", "FFF").Box(60, 59, 30, 12, "3A75C4"))
            .Disc(75, 43, 2, "F6B40E").Emblem(Emblems.Soaring, 75, 32, 0.32f, "2B2B2B").Path("M62 62 l-7 8 l9 0 Z M88 62 l7 8 l-9 0 Z", "7A4A2B")),
        new("sv", "El Salvador", f => f.Rows("0047AB FFF 0047AB").Wreath(75, 51, 13, "2E8B3D", 0.2f).Path("M75 39 L85 57 H65 Z", "E0B13A").Path("M75 42.5 L82 55.5 H68 Z", "8CC8EC").Path("M70 55.5 l2 -4 l3 2 l3 -2 l2 4 Z", "2E8B3D").Disc(75, 48, 1.6f, "CE1126")),
        new("gd", "Grenada", f => f.All("CE1126").Inside(Shape.Box(12, 12, 126, 76), () => f.All("FCD116").Path("M12 12 L75 50 L12 88 Z M138 12 L75 50 L138 88 Z", "007A5E")).Disc(75, 50, 13, "CE1126").Star(75, 50.5f, 12, "FCD116")
            .Star(36, 6, 5, "FCD116").Star(75, 6, 5, "FCD116").Star(114, 6, 5, "FCD116").Star(36, 94.5f, 5, "FCD116").Star(75, 94.5f, 5, "FCD116").Star(114, 94.5f, 5, "FCD116").Path("M24 44 q8 2 6 12 q-10 0 -6 -12 Z", "FCD116").Path("M27 48 q3 3 1 7 q-3 -2 -1 -7 Z", "CE1126")),
        new("gt", "Guatemala", f => f.Columns("4997D0 FFF 4997D0").Wreath(75, 53, 15, "4E8B3A", 0.2f).Line("M64 42 L86 64 M86 42 L64 64", 1.8f, "8A6A4A").Box(67, 47, 16, 11, "F6EED2").Line("M69.5 50.5 H80.5 M69.5 54 H80.5", 0.9f, "9A8B6A").Path("M73 35 q6 0 6 6 q0 5 4 10 l3 12 l-7 -9 q-7 -4 -7 -12 l-3 -3 Z", "2E9B4F").Path("M76 44 q2 4 1 7 l-4 -5 Z", "CE1126")),
        new("gy", "Guyana", f => f.All("009E49").Path("M0 0 L150 50 L0 100 Z", "FFF").Path("M0 4 L138 50 L0 96 Z", "FCD116").Triangle(75, "000").Path("M0 5 L67 50 L0 95 Z", "CE1126")),
        new("ht", "Haiti", f => f.Rows("00209F D21034").Box(55, 32, 40, 36, "FFF").Path("M57 66 Q75 56 93 66 Z", "2E8B3D").Box(74, 44, 2.4f, 18, "8A6A4A").Path("M75 44 q-9 -4 -12 3 q7 -2 12 -1 q5 -1 12 1 q-3 -7 -12 -3 Z M75 44 q-5 -7 -10 -5 q6 1 9 6 q4 -5 11 -6 q-6 -2 -10 5 Z", "2E8B3D").Line("M62 62 L66 50 M88 62 L84 50", 1.6f, "00209F").Line("M64 61 L69 51 M86 61 L81 51", 1.6f, "D21034")),
        new("hn", "Honduras", f => f.Rows("00BCE4 FFF 00BCE4").Star(75, 50.5f, 6, "00BCE4").Star(58, 42.5f, 6, "00BCE4").Star(92, 42.5f, 6, "00BCE4").Star(58, 58.5f, 6, "00BCE4").Star(92, 58.5f, 6, "00BCE4")),
        new("jm", "Jamaica", f => f.All("009B3A").Path("M0 0 L75 50 L0 100 Z M150 0 L75 50 L150 100 Z", "000").Line("M-15 -10 L165 110 M165 -10 L-15 110", 16, "FED100")),
        new("mx", "Mexico", f => f.Columns("006847 FFF CE1126").At(75, 49, 0.45f, () =>
        {
            // Four pairs of leaves on either side, 19 degrees apart; 0 is left out, as the red
            // disc goes there. The leaves lie below the turning point, positive i swings them to
            // the right, and the sign of i mirrors their tilt.
            for (var i = -4; i <= 4; i++)
                if (i != 0) f.At(0, 6, 1, () => f.Fill(Shape.Oval(0, 0, 3.4f, 7.5f).Turn(i < 0 ? -50 : 50).Move(0, 38), "4E9A3B").Fill(Shape.Oval(0, 0, 3.4f, 7.5f).Turn(i < 0 ? -130 : 130).Move(0, 45), "2E8B3D"), turn: i * -19);
            // The stem's radius of 41.5 is midway between the leaves' 38 and 45, and its centre
            // falls near (0, 6), the point they turn about. What follows is one chain of layers:
            // the green line has to come after the brown body it crosses.
            f.Line("M-40 17 A41.5 41.5 0 0 0 40 17", 1.6f, "2E8B3D").Disc(0, 49, 4, "CE1126").Path("M-17 39 H23 L17 46 H-11 Z", "5FA8A0")
                .Fill(Shape.Oval(0, 0, 6, 8).Turn(-35).Move(-10, 32), "3E9A3B").Fill(Shape.Oval(0, 0, 6, 8).Turn(35).Move(16, 32), "3E9A3B").Fill(Shape.Oval(3, 34, 7, 8), "2E8B3D").Disc(-15, 25, 2.4f, "CE1126").Disc(21, 25, 2.4f, "CE1126")
                .Path("M-6 -8 C-12 -18 -13 -30 -12 -46 L-6 -39 L-2 -50 L3 -40 L9 -47 L12 -12 Z M2 12 L27 28 L20 29 L19 34 L13 30 L9 34 L-4 16 Z", "54331C")
                .Path("M0 -8 C3 -22 8 -36 15 -49 L20 -40 L27 -46 L30 -35 L38 -38 L38 -27 L46 -26 L43 -17 L49 -11 L42 -6 L45 2 L35 3 L34 11 L24 9 L10 16 Z", "7A4A2B")
                .Line("M7 -8 L17 -35 M11 -6 L28 -30 M14 -3 L37 -22 M16 1 L41 -11 M17 5 L36 -1", 1.6f, "B98552")
                .Path("M-23 -20 C-24 -30 -13 -32 -7 -26 C-1 -20 1 -13 7 -7 C15 2 14 13 8 18 C2 24 -9 22 -12 14 C-15 7 -10 0 -13 -7 C-15 -12 -21 -13 -23 -20 Z", "8F5A33")
                .Line("M-30 -14 C-20 -8 -22 -1 -31 -1 C-43 -1 -43 11 -33 12 C-25 13 -22 14 -17 20 M-30 -14 C-37 -13 -41 -18 -40 -25", 3.6f, "3E9A3B").Disc(-40, -26, 3, "3E9A3B")
                .Line("M-6 17 L-17 19 M4 19 V27 M-2 28 H10", 3.4f, "E8A92C").Path("M-21 -25 C-31 -27 -35 -19 -31 -11 L-27 -16 L-20 -16 Z", "E8A92C").Disc(-16, -22, 2.6f, "FFF").Disc(-16.6f, -22, 1.5f, "000");
        })),
        new("ni", "Nicaragua", f => f.Rows("0067C6 FFF 0067C6").Ring(75, 50, 13.5f, 1, "C9A84A").Path("M75 39 L85 56.5 H65 Z", "C9A84A").Path("M75 41.5 L82.8 55.2 H67.2 Z", "8CC8EC").Path("M67.5 55.2 l3 -5 l3 4 l2 -5 l2.5 5 l2 -4 l3 5 Z", "2E8B3D").Disc(75, 47, 1.5f, "CE1126")),
        new("pa", "Panama", f => f.All("FFF").Box(75, 0, 75, 50, "DA121A").Box(0, 50, 75, 50, "072357").Star(37.5f, 27, 14, "072357").Star(112.5f, 77, 14, "DA121A")),
        new("py", "Paraguay", f => f.Rows("D52B1E FFF 0038A8").Ring(75, 50, 13, 1.4f, "444").Wreath(75, 50, 9, "2E8B3D", 0.24f).Star(75, 50, 4, "FCD116")),
        new("pe", "Peru", f => f.Columns("D91023 FFF D91023")),
        new("pr", "Puerto Rico", f => f.Rows("ED0000 FFF ED0000 FFF ED0000").Triangle(86.6f, "0050F0").Star(29, 51, 17, "FFF")),
        new("kn", "Saint Kitts and Nevis", f => f.Path("M0 0 H150 L0 100 Z", "009E49").Path("M150 100 H0 L150 0 Z", "CE1126").Line("M-15 110 L165 -10", 42, "FCD116").Line("M-15 110 L165 -10", 31, "000").Star(48, 68, 11, "FFF", turn: -34).Star(102, 32, 11, "FFF", turn: -34)),
        new("lc", "Saint Lucia", f => f.All("65CFFF").Path("M75 12 L106 86 H44 Z", "FFF").Path("M75 22 L102 86 H48 Z", "000").Path("M75 48 L106 86 H44 Z", "FCD116")),
        new("vc", "Saint Vincent and the Grenadines", f => f.Columns("0072C6 FCD116*2 009E60").Path("M62 30 l9 14 l-9 14 l-9 -14 Z M88 30 l9 14 l-9 14 l-9 -14 Z M75 51 l9 14 l-9 14 l-9 -14 Z", "009E60")),
        new("sr", "Suriname", f => f.Rows("377E3F*2 FFF B40A2D*4 FFF 377E3F*2").Star(75, 52, 20, "ECC81D")),
        new("tt", "Trinidad and Tobago", f => f.All("CE1126").Line("M10 -15 L140 115", 38, "FFF").Line("M10 -15 L140 115", 27, "000")),
        new("us", "USA", f =>
        {
            // Thirteen stripes, red first and last. The canton is 7 of them high: 7 / 13 of 100 is
            // 53.8.
            f.Rows("B22234 FFF B22234 FFF B22234 FFF B22234 FFF B22234 FFF B22234 FFF B22234").Box(0, 0, 66, 53.8f, "3C3B6E");
            // Nine rows take 6 and 5 stars in turn: 5 * 6 + 4 * 5 = 50. Odd rows begin 5.5 further
            // in, half the step of 11, so their stars stand between those above. They run from 5.5
            // to 60.5 in a canton 66 wide.
            for (var row = 0; row < 9; row++)
                for (var i = 0; i < (row % 2 == 0 ? 6 : 5); i++) f.Star(5.5f + i * 11 + (row % 2 == 0 ? 0 : 5.5f), 5.4f + row * 5.4f, 2.5f, "FFF");
        }),
        new("uy", "Uruguay", f => f.Rows("FFF 0038A8 FFF 0038A8 FFF 0038A8 FFF 0038A8 FFF").Box(0, 0, 55.6f, 55.6f, "FFF").Sun(27.8f, 27.8f, 22, "FCD116", 16, 0.5f, 0.8f).Ring(27.8f, 27.8f, 11, 0.9f, "7B3F00")),
        new("ve", "Venezuela", f =>
        {
            f.Rows("FFCC00 00247D CF142B");
            // Eight stars from -70 to 70 degrees in steps of 20, measured from upright, so the
            // arch is even about x = 75 and has no star at its very top.
            for (var i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(-70 + i * 20));
                // As the angle starts at the top, the sine moves across and the cosine up, hence
                // the minus. 28 against 24 flattens the arch: the first star lies near (48.7,
                // 57.8), the middle pair near y = 42.4. The same angle as turn, in degrees, points
                // the stars outwards.
                f.Star(75 + 28 * sin, 66 - 24 * cos, 4, "FFF", turn: -70 + i * 20);
            }
        }),
    ];
}
