/*
 * Makes the dressing room and the makeup backdrop, and lends its size, view, Painted and Plant to
 * other rooms. The dressing room is a Toy: Shell gives walls and floor, the furniture methods add
 * to it, Photographed takes and softens the picture, and InMirror cuts the mirror's view out of
 * the finished result. The makeup backdrop has no model; it is drawn flat in layers. Painted gives
 * the layers and final pictures one size and one origin in the middle.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The rooms she stands in: furnished at the sides, calm and bright in the middle, out of focus as a camera sees them.</summary>
static class Rooms
{
    /// <summary>
    /// In pixels a picture is 1344 by 576. View has its top at plus half the height, since rooms
    /// count y upwards while canvases count it downwards.
    /// </summary>
    public const float Width = 1792, Height = 768, Scale = 0.75f;
    const float Back = -420;
    public static readonly SKRect View = new(-Width / 2, Height / 2, Width / 2, -Height / 2);
    static readonly Stuff White = Stuff.Plastic(new(0xFFFFF8F0)), Gold = Stuff.Metal(Palette.Gold), Lamp = Stuff.Light(new(0xFFFFF0C0), 1.1f);
    /// <summary>
    /// Wardrobe picks from these by index, so their order decides the colours of the dresses.
    /// </summary>
    static readonly Stuff[] Sweets = [.. new[] { Palette.Pink, Palette.Sun, Palette.Sky, Palette.Violet, Palette.Teal, Palette.Coral }.Select(Stuff.Plastic)];

    [Makes("backdrop/dressing")]
    static void Dressing(Output to)
    {
        // Lilac: pink clothes stand out from it, and red and fair hair too. What is worth a look stands at both sides of her.
        var room = Shell(0xFFDCCBF2, 0xFFE6D9F8, 0xFFF0CDAA);
        Rug(room, 0xFFB493F2);
        Wardrobe(room.At(-345, 0, -335));
        Mirror(room.At(300, 0, -350));
        Plant(room.At(560, 0, -330), Stuff.Plastic(Palette.Coral));
        Ottoman(room.At(-640, 0, -120), 0xFFFF7FA8);
        using var picture = Photographed(room, 3);
        to.Png("Backdrop/dressing", picture);
        using var glass = InMirror(picture);
        to.Png("Backdrop/dressing_glass", glass);
    }

    /// <summary>What the standing mirror has behind her: wardrobe, wall and rug, far away. The glass itself turns them the wrong way round.</summary>
    static SKBitmap InMirror(SKBitmap room)
    {
        const int wide = 108, high = 216;
        var glass = new SKBitmap(new SKImageInfo(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(glass);
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(5, 5) };
        canvas.Scale(0.5f);
        // At half scale the glass shows the part of the picture from pixel (444, 86) to (660,
        // 518). These are pixels of the finished backdrop, so they depend on Width, Height and
        // Scale and on where the wardrobe stands.
        canvas.DrawBitmap(room, -444, -86, new SKSamplingOptions(SKFilterMode.Linear), soft);
        canvas.ResetMatrix();
        canvas.DrawColor(new SKColor(0xFFE4E4F6).Fade(0.3f), SKBlendMode.SrcOver);
        return glass;
    }

    /// <summary>Rose, with one large calm thing: the round mirror hangs behind her head like a halo. Its bulbs are round discs, as a lens
    /// makes them.</summary>
    [Makes("backdrop/makeup")]
    static void Makeup(Output to)
    {
        const float glass = 313, rose = 396, bulbs = 18;
        // Wall and mirror are separate pictures because they are blurred by different amounts, 9
        // and 3.2; the bulbs are drawn last, straight onto the result.
        using var wall = Painted(canvas =>
        {
            canvas.Fill(Shape.Box(-Width / 2, -Height / 2, Width, Height), new(0xFFF9C9DA), new(0xFFF6BCD0), new(0xFFF4B2C9));
            for (var x = -3; x <= 3; x++) canvas.Fill(Shape.Box(x * 272 - 68, -Height / 2, 136, Height), new SKColor(0xFFFADAE6).Fade(0.55f));
            // Curtains that only a wide window shows.
            foreach (var side in (int[])[-1, 1])
                for (var fold = 0; fold < 5; fold++) canvas.Fill(Shape.Box(side * (690 + fold * 52) - 30, -Height, 60, 2 * Height, 20), fold % 2 == 0 ? new(0xFFEE76A2) : new(0xFFE8588C));
            canvas.Fill(Shape.Circle(0, 14, rose + 8), new SKColor(0xFFD86A94).Fade(0.5f), 16);
        });
        using var mirror = Painted(canvas =>
        {
            // Discs from large to small, each covering the middle of the one before: what stays
            // visible is a gold edge of 9, the pink ring, another gold edge of 9, and the glass.
            canvas.Fill(Shape.Circle(0, 0, rose), new(0xFFF5B73C));
            canvas.Fill(Shape.Circle(0, 0, rose - 9), new SKColor(0xFFFFBCD1), new SKColor(0xFFFFA3C0));
            canvas.Fill(Shape.Circle(0, 0, glass + 9), new(0xFFF5B73C));
            canvas.Fill(Shape.Circle(0, 0, glass), new(0xFFFADBEB), new(0xFFF3CBE4), new(0xFFEDBDDB));
        });
        using var picture = Painted(canvas =>
        {
            Cover.Soft(canvas, wall, 9);
            Cover.Soft(canvas, mirror, 3.2f);
            for (var i = 0; i < bulbs; i++)
            {
                // Bulbs are 20 degrees apart, and the added half step starts them at 10, so none
                // sits at the very top or bottom. Their circle, 354.5, runs midway between glass
                // and rim.
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / bulbs);
                var at = new SKPoint(sin * (glass + rose) / 2, cos * (glass + rose) / 2);
                using var halo = Effects.Glow(at, 62, new SKColor(0xFFFFF8EE).Fade(0.42f), new SKColor(0xFFFFF4E6).Fade(0.16f), new SKColor(0xFFFFF4E6).Fade(0));
                canvas.Fill(Shape.Circle(at.X, at.Y, 62), halo);
                canvas.Fill(Shape.Circle(at.X, at.Y, 25), new(0xFFFFFAF0), 2.2f);
            }
        });
        to.Png("Backdrop/makeup", picture);
    }

    /// <summary>As large as every room behind her, drawn round its middle.</summary>
    public static SKBitmap Painted(Action<SKCanvas> draw)
    {
        // The caller owns the picture and disposes it. Draw has finished when this returns, so
        // what it used may be disposed afterwards.
        var picture = new SKBitmap(new SKImageInfo((int)(Width * Scale), (int)(Height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        canvas.Scale(Scale);
        // Coming after the scale, this shift is in room units: (0, 0) lands on pixel (672, 288).
        canvas.Translate(Width / 2, Height / 2);
        draw(canvas);
        return picture;
    }

    static readonly Stuff Glass = new(Stuff.Linear(new(0xFFBFD9F6)), 0.05f, 0.1f), Sheen = new(Stuff.Linear(new(0xFFE9F4FF)), 0);

    /// <summary>Two bright stripes tell glass from a white board.</summary>
    static void Shine(Toy glass, float length)
    {
        glass.At(-length * 0.16f, -length * 0.3f, 0, lean: -35).Box(length * 0.17f, length * 0.8f, 1, 0.4f, Sheen);
        glass.At(length * 0.10f, -length * 0.3f, 0, lean: -35).Box(length * 0.06f, length * 0.8f, 1, 0.4f, Sheen);
    }

    static Toy Shell(uint wall, uint stripe, uint floor)
    {
        var room = new Toy();
        Vector3 one = Stuff.Linear(new(wall)), other = Stuff.Linear(new(stripe)), wood = Stuff.Linear(new(floor)), joint = Stuff.Linear(new SKColor(floor).Darker(0.14f));
        var paper = new Stuff(one, 0) { Paint = at => (int)MathF.Floor(at.X / 124) % 2 == 0 ? one : other };
        // As the boards reach x = -1900, about -22.6 boards, the added 100 keeps the remainder
        // positive; otherwise the joints left of the middle would vanish into one dark run.
        var boards = new Stuff(wood, 0.05f, 0.15f) { Paint = at => (at.X / 84 + 100) % 1 < 0.03f ? joint : wood };
        room.Flat(paper, new(-1900, 0, Back), new(1900, 0, Back), new(1900, 1000, Back), new(-1900, 1000, Back));
        room.Flat(boards, new(-1900, 0, 800), new(1900, 0, 800), new(1900, 0, Back), new(-1900, 0, Back));
        room.At(0, 0, Back + 8).Box(3800, 120, 14, 4, White);
        room.At(0, 118, Back + 10).Box(3800, 14, 22, 6, White);
        for (var x = -1500; x <= 1500; x += 150) room.At(x, 24, Back + 14).Box(118, 76, 8, 4, Stuff.Plastic(new SKColor(wall).Darker(0.05f)));
        return room;
    }

    static void Rug(Toy room, uint colour)
    {
        Stuff rug = Stuff.Matt(new(colour)), pale = Stuff.Matt(new SKColor(colour).Lighter(0.5f));
        // Three flat layers with tops at 5, 8 and 9, so that each shows above the one beneath it.
        room.Turned(3, 72, _ => pale, (0, 5), (330, 5), (334, 0));
        room.At(0, 3, 0).Turned(3, 72, _ => rug, (0, 5), (290, 5), (293, 0));
        room.At(0, 7, 0).Turned(1, 72, _ => pale, (236, 0), (236, 2), (252, 2), (252, 0));
    }

    /// <summary>Open, with five dresses on its rail and drawers below.</summary>
    static void Wardrobe(Toy cupboard)
    {
        const float wide = 420, high = 620;
        cupboard.At(0, 0, -40).Box(wide, high, 10, 4, Stuff.Matt(new(0xFFB79CE8)));
        foreach (var side in (int[])[-1, 1]) cupboard.At(side * wide / 2, 0, 10).Box(24, high, 110, 8, White);
        cupboard.At(0, high, 10).Box(wide + 50, 28, 130, 10, White);
        cupboard.Box(wide, 150, 110, 8, White);
        foreach (var side in (int[])[-1, 1])
        {
            cupboard.At(side * 92, 20, 55).Box(166, 112, 8, 4, Stuff.Plastic(new(0xFFF4EAFF)));
            cupboard.Ball(side * 92, 78, 64, 11, Gold);
        }
        cupboard.Rod(6, Gold, new(-wide / 2, 570, 10), new(wide / 2, 570, 10));
        // Five colours for five places: the 2 in (i - 2) * 70 centres them from -140 to 140 and
        // has to change with their number.
        Stuff[] colours = [Sweets[4], Sweets[0], Sweets[3], Sweets[1], Sweets[5]];
        for (var i = 0; i < colours.Length; i++)
        {
            var x = (i - 2) * 70;
            var dress = cupboard.At(x, 412, 14, 24, size: 1.25f);
            dress.Cushion(Shape.Path("M-24 -96 L-16 -96 C-12 -78 12 -78 16 -96 L24 -96 C22 -60 24 -44 22 -30 C34 10 46 52 52 88 C28 104 -28 104 -52 88 C-46 52 -34 10 -22 -30 C-24 -44 -22 -60 -24 -96 Z"), 10, 4, colours[i], 34);
            dress.At(0, 30, 2).Box(48, 9, 20, 4, White);
            // The hook runs from just under the dress's top, 412 + 96 * 1.25 = 532, up to the rail
            // at 570.
            cupboard.Rod(2.5f, White, new(x, 530, 14), new(x, 572, 10));
        }
    }

    /// <summary>As tall as she, with a golden arch and a lamp every few inches.</summary>
    static void Mirror(Toy mirror)
    {
        const float half = 112, straight = 350;
        // The path is text, so the numbers are written invariantly: a decimal comma from the
        // system's language would break it.
        static SKPath Arch(float half, float high) => Shape.Path(FormattableString.Invariant($"M{-half} 0 L{-half} {-high} A{half} {half} 0 0 1 {half} {-high} L{half} 0 Z"));
        mirror.At(0, 14, 0).Cushion(Arch(half + 24, straight), 12, 8, Gold, 80);
        // Starting 20 higher with sides 20 shorter, the glass begins its curve at 364 like the
        // frame, 14 + 350, and the gold stays evenly wide.
        mirror.At(0, 34, 24).Cushion(Arch(half, straight - 20), 2, 4, Glass, 60);
        Shine(mirror.At(0, 290, 32), 130);
        for (var i = 0; i <= 14; i++)
        {
            // Walks up the left side, over the arch and down the right; along is 0 where the arch
            // begins. On the straight parts the angle is clamped to 0 or pi and low carries the
            // distance down. Lamp 0 stands at the foot (-124, 14), lamp 7 on top at (0, 488).
            var along = i / 14f * (2 * straight + MathF.PI * half) - straight;
            var (sin, cos) = MathF.SinCos(Math.Clamp(along / half, 0, MathF.PI));
            var low = along < 0 ? along : along > MathF.PI * half ? MathF.PI * half - along : 0;
            mirror.Ball(-cos * (half + 12), 14 + straight + sin * (half + 12) + low, 16, 11, Lamp, detail: 14);
        }
    }

    public static void Plant(Toy plant, Stuff pot)
    {
        // Radius and height again: up the outside, over the rim at 80 and inside down to the earth
        // at 66.
        plant.Turned(6, pot, (0, 0), (38, 0), (50, 80), (42, 80), (40, 66), (0, 66));
        var leaf = Stuff.Matt(new(0xFF62C06A));
        for (var i = 0; i < 16; i++)
        {
            // Four kinds of leaf in turn: the tallest, 150, reaches out least, 70, and the lowest,
            // 72, reaches furthest, 148.
            float rise = 150 - i % 4 * 26, reach = 70 + i % 4 * 26;
            plant.At(0, 62, 0, i * 67).Sheet(6, 14, (u, v) =>
            {
                // Half the width, from -1 to 1 across the leaf. v is squeezed into 0.04 to 0.98,
                // so both ends keep some width and the sine stays positive, as a power of 0.8
                // needs.
                var wide = 21 * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(v * 0.94f + 0.04f, 0, 1)), 0.8f) * (u * 2 - 1);
                // The height peaks at about v = 0.75 and then droops to 0.86 of rise. The squared
                // width bends the edges down, by nearly 9 units at the widest.
                return new(wide, rise * MathF.Sin(v * 2.1f) - 0.02f * wide * wide, 6 + v * v * reach + v * reach * 0.4f);
            }, leaf);
        }
    }

    static void Ottoman(Toy seat, uint colour)
    {
        seat.Turned(16, Stuff.Plastic(new(colour)), (0, 12), (74, 12), (78, 84), (0, 92));
        seat.At(0, 42, 0).Turned(2, Gold, (76, 0), (79, 0), (79, 8), (76, 8));
    }

    static SKBitmap Photographed(Toy room, float blur)
    {
        // Lit by Hall.Warm, so these rooms share the stage's light.
        using var photo = Photo.Take(room, new Lens(new(0, 290, 0), 0, 5, 1500, Room: true), Hall.Warm, View, Scale, 40);
        return Painted(canvas =>
        {
            Cover.Soft(canvas, photo, blur);
            // Light falls from the window into the room.
            canvas.Fill(Shape.Circle(0, -40, 330), new SKColor(0xFFFFF8E6).Fade(0.3f), 110);
            // Comes last and so acts on the added light as well as on the photo.
            Cover.Shade(canvas, 0.24f);
        });
    }
}
