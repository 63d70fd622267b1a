using Engine;
using SkiaSharp;
using Studio.Brush;
using static Studio.People.PaintSheet;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>Everything for her face that is mixed from a few numbers: blush, lips, shadow and line round the eyes. Light and clear
/// colours through which her skin shines, as children wear them on a feast day.</summary>
static class Paints
{
    [Makes("people/paints")]
    static void Make(Output to)
    {
        var lips = Sheets(to, "lipstick", [.. sticks.Select(Stick)]);
        lips.AddRange(Sheets(to, "lipgloss", [.. glosses.Select(Gloss)]));
        var mouth = Mask(lips);
        Masked(to, "lipstick", mouth);
        Masked(to, "lipgloss", mouth);
        // Lips and cheeks share a layer, and where a paint is clear its brush wipes.
        Masked(to, "cheek", Mask(Sheets(to, "cheek", [.. FacePaintings.Cheeks.Select(Drawn)]), without: mouth));
        Masked(to, "cheekv", Mask(Sheets(to, "grease", [.. FacePaintings.Grease.Select(draw => Waxen(Drawn(draw)))], side: Fine)));
        Sheets(to, "painting", [.. FacePaintings.All.Select(draw => Glittering(Drawn(draw)))], side: Fine);
        Masked(to, "eyeshadow", Mask(Sheets(to, "eyeshadow", [.. shadows.Select(Shadow)], eyes: true)));
        // Lashes have a picture of their own.
        using var everywhere = new SKBitmap(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul);
        everywhere.Erase(SKColors.White);
        Masked(to, "eyelash", everywhere);
        Masked(to, "eyeline", Mask(Sheets(to, "eyeline", [.. lines.Select(Line)], eyes: true)));
    }

    static List<SKBitmap> Sheets(Output to, string kind, Paint[] paints, bool eyes = false, int side = Usual)
    {
        var sheets = paints.Select(paint => Bend(paint, eyes, side)).ToList();
        for (var i = 0; i < sheets.Count; i++) to.Png($"texture/{kind}/{kind}_{i + 1:D3}", sheets[i]);
        return sheets;
    }

    static void Masked(Output to, string kind, SKBitmap mask) => to.Png($"mask/{kind}_mask", mask);

    /// <summary>Flakes lie in clear colours; on lines and on white they would be dirt.</summary>
    static Paint Glittering(Paint paint) => face =>
    {
        var color = paint(face);
        var (most, least) = (MathF.Max(color.R, MathF.Max(color.G, color.B)), MathF.Min(color.R, MathF.Min(color.G, color.B)));
        return most > .75f && least < .62f ? Glitter(color, face, .55f) : color;
    };

    static float Bell(float at, float wide) => MathF.Exp(-at * at / (wide * wide));

    static Color Along(Color[] colors, float at)
    {
        var place = Math.Clamp(at, 0, 1) * (colors.Length - 1);
        var first = Math.Min((int)place, colors.Length - 2);
        return Color.Lerp(colors[first], colors[first + 1], place - first);
    }

    static Color[] Colors(string names) => [.. names.Split(' ').Select(Color.Hex)];

    /// <summary>The colours on the tips of the tools.</summary>
    public static string[] SticksTips => [.. sticks.Select(lip => lip.Colors)];
    public static string[] GlossTips => [.. glosses.Select(lip => lip.Colors)];
    public static string[] ShadowTips => [.. shadows.Select(shadow => shadow.Colors)];
    public static string[] LineTips => [.. lines.Select(line => line.Colors)];

    // ------------------------------------------------------------------ lips

    /// <summary>A paint for her lips. Its colours go from the middle to the corners, or across from her right to her left.</summary>
    readonly record struct Lip(string Colors, float Glitter = 0, bool Across = false);

    const string Rainbow = "#FF4C6A #FF9238 #FFD238 #55CE64 #45A0FF #9C64FF";

    static readonly Lip[] sticks =
    [
        new("#F5557F #E03E6C"), new("#FF8A66 #F26A50"), new("#E884CC #CC64B4"), new("#FF86BE #F060A2"),
        new("#F0586A #DB4058"), new("#FF9F8C #F07C70"), new("#FF6FB0 #B07AF0", Across: true), new("#FFA878 #F58560"),
        new("#D08CEC #B874DC"), new("#FF7F92 #FFB0C4"), new("#D466A0 #BC4C8A"), new("#FFAA60 #F58C54"),
        new("#FF9AC8 #E07AD0"), new("#FF7FB2 #D85A94"), new("#F8665C #FFA05C", Across: true), new("#FF6F98 #FFA078 #F08CDC", Across: true),
    ];

    static readonly Lip[] glosses =
    [
        new("#FF7F9F #FF6F92"), new("#FFB06A #FF9A5C"), new("#E89CF0 #D080E4", .3f), new("#FF5F8A #F04C7C"),
        new("#FFA8C8 #FF94BA", .4f), new("#FF8A7A #FF7468"), new("#F29CE0 #D890F0", .3f), new("#E85A90 #D84A84"),
        new("#FFB070 #FF9C68", .4f), new("#FF9CCB #F885BC"), new("#FFA08C #FF8A7C", .3f), new("#D07088 #C25E7A"),
        new("#FF94CC #D09CFA", .4f, Across: true), new("#FF6F62 #F25C54"), new("#D88CE8 #C078DC", .4f), new("#FF7FA0 #FFA880 #F494DC", .3f, Across: true),
    ];

    static Paint Stick(Lip lip) => Lips(lip, .86f, (x, off) => .34f * Bell(x, .42f) * Bell(off + .52f, .26f));

    /// <summary>Its lights are crisp: that alone tells it from a stick.</summary>
    static Paint Gloss(Lip lip) => Lips(lip, .64f, (x, off) =>
        .70f * Soft(new Vector2((x - .20f) / .30f, (off + .50f) / .17f).Length(), 1.15f, .75f)
        + .65f * Soft(new Vector2((x + .27f) / .07f, (off + .50f) / .14f).Length(), 1.2f, .7f)
        + .38f * Soft(new Vector2((MathF.Abs(x) - .24f) / .11f, (off - .62f) / .16f).Length(), 1.2f, .7f));

    /// <summary>The light gets its place as shares of the mouth's half width and of the lip's thickness, up and down.</summary>
    static Paint Lips(Lip lip, float cover, Func<float, float, float> light)
    {
        var colors = Colors(lip.Colors);
        return face =>
        {
            var x = face.X / FaceForm.MouthHalf;
            if (MathF.Abs(x) > 1.02f) return Color.Clear;
            var off = face.Y - FaceForm.MouthLine(face.X);
            var share = off / MathF.Max(FaceForm.LipThick(face.X, off > 0) * (off > 0 ? 1.13f : 1.09f), .004f);
            if (MathF.Abs(share) > 1.1f) return Color.Clear;
            var color = Along(colors, lip.Across ? .5f - x / 2 : x * x);
            color = Color.Lerp(color, color * Color.Hex("#B8707C"), .55f * Bell(off, .005f) + .18f * Soft(share, -.7f, -1));
            color = Glitter(color.WithAlpha(cover), face, lip.Glitter);
            var bright = Math.Clamp(light(x, share), 0, 1);
            return Color.Lerp(color, Color.White, bright).WithAlpha(float.Lerp(color.A, 1, bright * .8f) * Soft(MathF.Abs(share), 1.1f, .82f) * Soft(MathF.Abs(x), 1.02f, .90f));
        };
    }

    // ------------------------------------------------------------------ round the eyes

    /// <summary>A shadow for her lids: its colours from the nose outwards, and how high above the lid it goes, in hundredths of the face's
    /// plane.</summary>
    readonly record struct Lidded(string Colors, float High, float Glitter = 0, bool Arcs = false);

    static readonly Lidded[] shadows =
    [
        new("#FFA0D2 #FF62AE #A45CF2", 12),      new("#FFE060 #FFB42E #FF7A4C", 11, .4f), new("#84E2FF #4CB0F8 #5C6CE4", 13),   new(Rainbow, 15, Arcs: true),
        new("#9CF2CE #36CCBE #2E98C0", 11.5f, .5f), new("#FFB498 #FF8A72 #DC5C86", 10.5f),   new("#D4B4FF #A67CF5 #7050D0", 14, .8f), new("#FF9CD0 #F84C94 #FF84C0", 12.5f),
        new("#FFE4F0 #FFB4D8 #FF88C2", 11.5f, .8f), new("#7CB4FF #4C70E6 #5C54D4", 13, .5f), new("#DCF268 #74D04C #38B080", 11.5f), new("#FFC08C #F0925C #D06C5C", 11, .4f),
        new("#FFD030 #FF983C #FF5CA2", 13, Arcs: true), new("#C4D6FF #A0B2F2 #848AE2", 11.5f, .8f), new("#F060A8 #BC4CA4 #904CB8", 12), new("#60E2D8 #A67CF5 #FF6CB2", 13.5f, .3f),
    ];

    static Paint Shadow(Lidded shadow)
    {
        var colors = Colors(shadow.Colors);
        return face =>
        {
            var (off, outwards, up) = FromLid(face);
            var high = shadow.High / 100 * (1 + .28f * outwards);
            if (off > high || off < -.05f) return Color.Clear;
            if (shadow.Arcs) off = Evened(face, off);
            var color = shadow.Arcs ? Along(colors, 1 - off / high) : Along(colors, .5f + outwards * .62f);
            // Paler towards the brow.
            color = Color.Lerp(color, Color.White, .14f * Soft(off, high * .4f, high));
            var cover = .88f * Soft(up, .02f, .50f) * Soft(off, high, high * (shadow.Arcs ? .72f : .20f));
            // A shutting lid would draw flakes near its edge out into streaks.
            return Glitter(color.WithAlpha(cover), face, shadow.Glitter * Soft(off, .015f, .06f));
        };
    }

    /// <summary>The distance from the lid's edge that counts for paint. The skin between lid and brow stretches when the eye shuts, up to a square
    /// round it, and arcs must look round before and after.</summary>
    static float Evened(Vector2 face, float off)
    {
        const float square = .257f, usual = .10f;
        var to = Vector2.Abs(face with { X = MathF.Abs(face.X) } - HeadShape.Eye);
        var edge = to.Length() * square / MathF.Max(MathF.Max(to.X, to.Y), .01f);
        var room = MathF.Max(edge - (to.Length() - off), .02f);
        return .55f * off + .45f * usual * off / room;
    }

    /// <summary>A thin line along her upper lid, in one colour or from one to another, and a small sign below the outer corner, where neither
    /// lashes nor hair hide it.</summary>
    readonly record struct Liner(string Colors, Action<SKCanvas>? Sign = null);

    static readonly Liner[] lines =
    [
        new("#C23C8E #C23C8E"),
        new("#FF56A2 #4896FF"),
        new("#3470F2 #3470F2", canvas => Signs(canvas, "#FFC21F", Shape.Star(0, 0, 2.9f), Shape.Star(5.2f, -3.6f, 2))),
        new("#F03C62 #F03C62", canvas => Signs(canvas, "#FF4C8C", Shape.Heart(0, 0, 5.4f), Shape.Heart(5.2f, -3.6f, 3.8f))),
        new("#10B4A2 #10B4A2", canvas => Signs(canvas, "#FFFFFF", Shape.Circle(-3.6f, 1.4f, 1), Shape.Circle(0, 0, 1.2f), Shape.Circle(3.6f, -2.2f, 1))),
        new(Rainbow),
        new("#34AAF6 #34AAF6", canvas => Signs(canvas, "#FFF0A8", Shape.Circle(0, 0, 3).Cut(Shape.Circle(1.5f, -.8f, 2.5f)))),
        new("#8050F0 #C658EC"),
        new("#38B854 #38B854", canvas => FacePaintings.Blossom(canvas, 56, 10, 4.8f, "#FF8FC0")),
        new("#F59C1C #F59C1C", canvas => Signs(canvas, "#FFD878", Shape.Oval(0, 0, 1.2f, 1.9f), Shape.Oval(3.8f, -2.8f, 1, 1.5f))),
    ];

    static void Signs(SKCanvas canvas, string color, params SKPath[] signs)
    {
        foreach (var sign in signs) canvas.Fill(sign.Scale(1.5f).Move(56, 10), SKColor.Parse(color).Fade(.92f), .12f);
    }

    static Paint Line(Liner line)
    {
        var colors = Colors(line.Colors);
        var sign = line.Sign is { } draw ? Drawn(draw) : null;
        return face =>
        {
            var (off, outwards, up) = FromLid(face);
            var thick = .038f + .034f * Soft(outwards, -.3f, .9f);
            // It runs out before the corners: there a shutting lid would draw it out into a tooth.
            var cover = off < -.05f ? 0 : .94f * Soft(up, -.05f, .40f) * Soft(Evened(face, off), thick + .008f, thick - .008f);
            var color = cover < .004f ? Color.Clear : Along(colors, .5f + outwards * .5f).WithAlpha(cover);
            return sign == null ? color : Over(sign(face), color);
        };
    }

    /// <summary>How far above the lid's edge; from -1 at the nose to 1 at the temple; from -1 below the eye to 1 above it.</summary>
    static (float Off, float Outwards, float Up) FromLid(Vector2 face)
    {
        var to = face with { X = MathF.Abs(face.X) } - HeadShape.Eye;
        var angle = MathF.Atan2(to.Y / .165f, to.X / .206f);
        return (to.Length() - (FaceForm.Plain.Lid(1, angle) - HeadShape.Eye).Length(), MathF.Cos(angle), MathF.Sin(angle));
    }

    // ------------------------------------------------------------------ wax

    /// <summary>Makes a paint look like that of a crayon, which catches on the skin: edges waver a little, and fine streaks let it through.</summary>
    static Paint Waxen(Paint paint) => face =>
    {
        var color = paint(face + .0022f * new Vector2(MathF.Sin(face.Y * 130 + 2 * MathF.Sin(face.X * 70)), MathF.Sin(face.X * 110 + 2 * MathF.Sin(face.Y * 90))));
        return color.WithAlpha(color.A * (.98f - .10f * MathF.Pow(.5f + .5f * MathF.Sin(face.Y * 700 + 3 * MathF.Sin(face.X * 60)), 3)));
    };
}
