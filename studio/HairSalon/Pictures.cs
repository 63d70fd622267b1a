/*
 * Paints the hair salon's pictures: the backdrop, the view in the mirror, the mirror's frame, the
 * tools and the water and wind. The room and the tools are built as solid toys and photographed,
 * the rest is drawn flat on a canvas. A tool goes from its builder through Shoot, which
 * photographs and trims it, to Sticker, which centres it with a white outline; Save and Tab choose
 * the sizes and file names. The materials at the top are shared by shelf and tools, so a change
 * there shows in both.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;
using Game;

namespace Studio.HairSalon;

/// <summary>The salon's room, its mirror, and the tools, which look the same on the shelf and in the hand.</summary>
static class Pictures
{
    /// <summary>
    /// The surrounding light is blended by how far a direction points up: way.Y = -1 gives the
    /// first colour, 1 the second and 0 the middle of both. The clamp keeps the blend between them
    /// should Y go beyond that range.
    /// </summary>
    static readonly Lights Daylight = new(Vector3.Normalize(new(-0.45f, 0.95f, 0.9f)), new Vector3(1, 0.97f, 0.90f) * 0.80f, 0.16f,
        way => Vector3.Lerp(new(0.52f, 0.56f, 0.64f), new(0.60f, 0.67f, 0.74f), Math.Clamp(0.5f + way.Y * 0.5f, 0, 1)));

    static readonly Stuff White = Stuff.Plastic(new(0xFFFFFCF6)), Gold = Stuff.Metal(Palette.Gold), Wood = Stuff.Plastic(new(0xFFEBC79A)), Violet = Stuff.Glossy(new(0xFF8A5BEA));
    static readonly Stuff[] Sweets = [.. new[] { Palette.Sky, Palette.Teal, Palette.Pink, Palette.Sun, Palette.Violet }.Select(Stuff.Glossy)];

    // ------------------------------------------------------------------ the room

    /// <summary>She sits in its middle; the mirror hangs left of her and is no part of it.</summary>
    [Makes("backdrop/hair")]
    static void Room(Output to)
    {
        // The room's origin is the middle of the picture, and the back wall stands at z = -100;
        // depths are given relative to back, so that the furniture moves along with the wall.
        var room = new Toy();
        const float back = -100;
        Vector3 wall = Stuff.Linear(new(0xFFCBE3F2)), stripe = Stuff.Linear(new(0xFFDCEDF7));
        // Stripes are 150 wide: X = 0 gives 20, which is even and takes the wall colour, X = 150
        // gives 21 and the stripe. The shift by 3000 is twenty whole bands, so it moves no stripe.
        room.Flat(new Stuff(wall, 0) { Paint = at => (int)MathF.Floor((at.X + 3000) / 150) % 2 == 0 ? wall : stripe }, new(-1500, -500, back), new(1500, -500, back), new(1500, 600, back), new(-1500, 600, back));
        // The ledge starts at -352 and is 34 high, so its top lies at -318, the height at which
        // the loose things below are placed. Change these together.
        room.At(0, -352, back + 34).Box(3000, 34, 90, 12, White);
        // Panels 226 wide at steps of 240 leave gaps of 14 between them.
        for (var x = -1440; x <= 1440; x += 240) room.At(x, -640, back + 10).Box(226, 276, 30, 12, Stuff.Plastic(new(0xFF8CCBF0)));
        // One Dice goes through the whole room, so a thing added or moved in the order changes
        // what the later ones draw from it.
        var dice = new Dice("backdrop/hair");
        foreach (var (high, things) in (ReadOnlySpan<(float, string)>)[(176, "pbj"), (-28, "jcp"), (-232, "bpt")])
        {
            var board = room.At(392, high, back + 50);
            board.Box(430, 18, 100, 8, Wood);
            // Each letter is a kind for Thing. The places are -132, 0 and 132, shifted by up to 8;
            // the widest kind reaches 58 to a side, so neighbours don't touch and the outer ones
            // stay on the board, which reaches 215. The 18 is the board's thickness.
            for (var i = 0; i < things.Length; i++) Thing(board.At(-132 + i * 132 + dice.Between(-8, 8), 18, 4), things[i], dice);
        }
        // Before the mirror and beyond it.
        foreach (var (x, kind) in (ReadOnlySpan<(float, char)>)[(-640, 'p'), (-560, 'j'), (-215, 'b')]) Thing(room.At(x, -318, back + 52, size: 0.8f), kind, dice);
        foreach (var (x, kind) in (ReadOnlySpan<(float, char)>)[(-790, 'b'), (720, 'p')]) Thing(room.At(x, -318, back + 52), kind, dice);

        using var photo = Photo.Take(room, new Lens(default, 0, 0, 2600, Room: true), Daylight, Title.Rooms.View, Title.Rooms.Scale, 40);
        using var picture = Title.Rooms.Painted(canvas =>
        {
            // The photo goes down first and the sunbeams over it. A beam keeps its width and
            // slides 330 to the right on its way down: the first covers -560 to -410 at the top
            // and -230 to -80 at the bottom.
            Title.Cover.Soft(canvas, photo, 4.5f);
            // The sun falls in from the left.
            foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(-560, 150), (-330, 90), (260, 170), (560, 80)])
                canvas.Fill(Shape.Path($"M{x} -420 L{x + wide} -420 L{x + wide + 330} 420 L{x + 330} 420 Z"), new SKColor(0xFFFFFDF2).Fade(0.20f), 16);
        });
        to.Png("Backdrop/hair", picture);
    }

    /// <summary>
    /// Builds one shelf thing with its foot at the origin of place. Turned takes pairs of radius
    /// and height, which it spins round the upright axis; a letter without a case of its own, such
    /// as 't', ends in default.
    /// </summary>
    static void Thing(Toy place, char kind, Dice dice)
    {
        // Drawn before the switch, so it uses up a draw even for the default kind, which picks its
        // colours itself.
        var colour = dice.Of(Sweets);
        switch (kind)
        {
            case 'p':
                place.Turned(12, colour, (0, 0), (34, 0), (36, 84), (14, 100), (14, 108), (0, 108));
                // The label's outer radius of 36.5 stays outside the bottle, which widens from 34
                // to 36; a smaller one would sink into it.
                place.At(0, 30, 0).Turned(1, White, (35.5f, 0), (36.5f, 0), (36.5f, 34), (35.5f, 34));
                place.At(0, 108, 0).Turned(3, Gold, (0, 0), (11, 0), (11, 14), (4, 16), (4, 34), (0, 34));
                place.Rod(5, Gold, new(0, 140, 0), new(-26, 138, 8));
                break;
            case 'b':
                place.Turned(14, colour, (0, 0), (38, 0), (42, 70), (16, 92), (0, 92));
                // The neck ends at 92 and the ball reaches down to 88, so no gap shows between
                // them.
                place.Ball(0, 108, 0, 20, Gold);
                break;
            case 'j':
                place.Turned(6, White, (0, 0), (38, 0), (38, 46), (0, 46));
                place.At(0, 46, 0).Turned(7, colour, (0, 0), (41, 0), (41, 24), (0, 26));
                break;
            case 'c':
                // The profile climbs to 72 outside and comes back to 60 inside, which leaves a
                // raised rim round a sunken floor.
                place.Turned(5, colour, (0, 0), (28, 0), (34, 72), (30, 72), (28, 60), (0, 60));
                // The handles begin at 40, below that floor, so their feet are hidden. They fan
                // out as they rise: x = 18 at the foot becomes 30.6 at the top, and the ball sits
                // at 32.4.
                for (var i = 0; i < 4; i++)
                {
                    var x = -18 + i * 12;
                    place.Rod(4, Gold, new(x, 40, 0), new(x * 1.7f, 104, 6));
                    place.Ball(x * 1.8f, 116, 6, 11, dice.Of(Sweets), flat: 1.5f);
                }
                break;
            default:
                // Three rolls lying end on, two below and one in the hollow between. With a radius
                // of 28 the lower ones sink 2 into the board, and the upper one, about 56.6 from
                // each, just rests on them.
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-30, 26), (30, 26), (0, 74)])
                    place.At(x, y, 0, tilt: 90).Turned(8, dice.Of<Stuff>(White, Stuff.Matt(new(0xFFFFC3D8)), Stuff.Matt(new(0xFFA9E6DF))), (0, -40), (28, -40), (28, 40), (0, 40));
                break;
        }
    }

    /// <summary>What the mirror shows behind her: the window side of the same room, at each hour of the day.</summary>
    [Makes("backdrop/hair glass")]
    static void Glass(Output to)
    {
        foreach (var outside in Title.Outside.Hours)
        {
            using var picture = Glass(outside);
            to.Png("Backdrop/hair_glass" + outside.Name, picture);
        }
    }

    /// <summary>
    /// Paints from back to front: wall, window frames, sky, stars, bars, sill. The caller owns the
    /// returned bitmap and disposes it; the canvas is closed before it is handed over.
    /// </summary>
    static SKBitmap Glass(Title.Outside outside)
    {
        var picture = new SKBitmap(new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Fill(Shape.Box(0, 0, 256, 256), new SKColor(0xFFB5D8EE), new SKColor(0xFFA4CDE8));
            foreach (var x in (float[])[62, 194])
            {
                // Straight sides up to y = 84, then a half circle of radius 44, so the top is at
                // 40. For x = 62 the window spans 18 to 106.
                SKPath Arch() => Shape.Path($"M{x - 44} 190 L{x - 44} 84 A44 44 0 0 1 {x + 44} 84 L{x + 44} 190 Z");
                // The line is centred on the edge, and the sky painted next covers its inner half,
                // so about 7 of the 14 remain as frame.
                canvas.Line(Arch(), new SKColor(0xFFF6FBFF), 14, 1);
                if (outside.IsDay) canvas.Fill(Arch(), new SKColor(0xFF9FD9FA), new(0xFFDDF4FB), new(0xFFE4F6D8));
                else canvas.Fill(Arch(), outside.Above, outside.Below);
                if (outside.IsNight)
                    foreach (var (aside, y) in (ReadOnlySpan<(float, float)>)[(-26, 84), (-14, 150), (16, 66), (28, 106), (20, 166)]) canvas.Fill(Shape.Circle(x + aside, y, 2.2f), Palette.White, 1);
                // Drawn after the sky and the stars, or these would cover the bars.
                canvas.Line(Shape.Path($"M{x} 40 L{x} 190 M{x - 44} 120 L{x + 44} 120"), new SKColor(0xFFF6FBFF), 5, 1);
            }
            canvas.Fill(Shape.Box(0, 214, 256, 42), new SKColor(0xFF8CCBF0), 3);
        }
        return picture;
    }

    // ------------------------------------------------------------------ the mirror

    /// <summary>Its round frame, open in the middle. Sixteen lamps make the room warm.</summary>
    [Makes("hair salon/mirror")]
    static void Mirror(Output to) => to.Png("hair/mirror", Picture.Draw(256, 256, canvas =>
    {
        // From here on the origin is the mirror's middle, which the circles and lamps count from.
        canvas.Translate(128, 128);
        var band = Shape.Circle(0, 0, 112).Cut(Shape.Circle(0, 0, 86));
        canvas.Shadow(Shape.Circle(0, 0, 110).Cut(Shape.Circle(0, 0, 88)), 4, 5, 0.3f);
        canvas.Fill(band, new SKColor(0xFFB8E4FF), new(0xFF7CC4F2), new(0xFF5DB0E8));
        // Clipped to the band, so that the soft rims darken and lighten only the frame and leave
        // the opening empty.
        canvas.Inside(band, () =>
        {
            canvas.Rim(Shape.Circle(0, 0, 112), 0, -3, new SKColor(0xFF2E78B8).Fade(0.4f), 3);
            canvas.Rim(Shape.Circle(0, 0, 112), 0, 3, Palette.White.Fade(0.8f), 2);
        });
        // Both edges get a dark line and a thinner light one, raised by 0.4, so more of the dark
        // shows below and the edge looks round.
        foreach (var radius in (float[])[112, 86])
        {
            canvas.Line(Shape.Circle(0, 0, radius), new SKColor(0xFFD9962B), 4.4f);
            canvas.Line(Shape.Circle(0, -0.4f, radius), new SKColor(0xFFFFDD7C), 2.4f);
        }
        for (var i = 0; i < 16; i++)
        {
            // Lamps stand 22.5 degrees apart at radius 99, halfway between 86 and 112. Sine gives
            // x and cosine y, so lamp 0 is at (0, 99) and lamp 4 at (99, 0). The glow is painted
            // before its lamp, to lie behind it.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            var lamp = Shape.Circle(sin * 99, cos * 99, 7.6f);
            canvas.Fill(Shape.Circle(sin * 99, cos * 99, 12), new SKColor(0xFFFFF6D2).Fade(0.62f), 4);
            canvas.Fill(lamp, Palette.White, new SKColor(0xFFFFF9E0));
        }
    }));

    // ------------------------------------------------------------------ tools

    [Makes("hair salon/tools")]
    static void Tools(Output to)
    {
        // Parts added to this place share its shift and lean, so the bottle can be built upright
        // from height 0.
        var shampoo = new Toy().At(0, -58, 0, lean: 34);
        var pink = Stuff.Glossy(Palette.Pink);
        shampoo.Turned(16, pink, (0, 0), (33, 0), (35, 78), (15, 96), (0, 96));
        shampoo.At(0, 24, 0).Turned(1, White, (34.2f, 0), (35.6f, 0), (35.6f, 38), (34.6f, 38));
        // The label runs from 24 to 62, so 43 is its middle; z = 35 brings the heart to the
        // bottle's front.
        shampoo.At(0, 43, 35).Cushion(Shape.Heart(0, 0, 26), 3, 2, pink);
        shampoo.At(0, 96, 0).Turned(3, Gold, (0, 0), (13, 0), (13, 12), (5, 14), (5, 26), (0, 26));
        shampoo.Rod(6.5f, Gold, new(7, 124, 0), new(-20, 126, 3), new(-29, 116, 4));
        Save(to, "hair/shampoo", shampoo, 104);

        var shower = new Toy().At(-22, 26, 0, lean: -38, tilt: 24);
        shower.Turned(7, Stuff.Glossy(new(0xFF54CFC4)), (0, -3), (33, -3), (36, 4), (0, 4));
        shower.At(0, 4, 0).Turned(10, White, (0, 0), (41, 0), (38, 15), (15, 28), (0, 30));
        shower.At(0, 6, 0).Turned(2, Gold, (40, 0), (42, 0), (42, 6), (40, 6));
        for (var i = 0; i < 19; i++)
        {
            // The holes lie on a spiral. The square root spreads them evenly over the area instead
            // of crowding the middle: the first is about 3.5 from the centre and the last 27.5,
            // inside the plate's 33.
            var ((sin, cos), far) = (MathF.SinCos(i * 2.4f), 28 * MathF.Sqrt((i + 0.3f) / 19));
            shower.Ball(cos * far, -4, sin * far, 2.6f, Gold, detail: 10);
        }
        shower.Rod(t => 11 - 2 * t, White, new(0, 26, 0), new(30, 42, 0), new(72, 34, -4), new(104, 18, -8));
        shower.Rod(10.8f, Gold, new(88, 27, -6), new(95, 23, -7));
        Save(to, "hair/shower", shower, 112);

        var dryer = new Toy().At(4, 20, 0, lean: -24);
        // A lean of 90 lays the barrel on its side with the nozzle to the left; the -24 of the
        // whole dryer then lifts the nozzle a little.
        dryer.At(0, 0, 0, lean: 90).Turned(9, pink, (0, -44), (24, -42), (34, -22), (34, 6), (24, 34), (0, 34));
        dryer.At(0, 0, 0, lean: 90).Turned(2, Gold, (24, 31), (26.5f, 31), (25, 39), (22, 39));
        dryer.At(0, 0, 0, lean: 90).Turned(3, Violet, (20, 38), (23, 38), (19, 62), (15, 62));
        dryer.Rod(t => 13 - 2.5f * t, Stuff.Glossy(Palette.Pink.Lighter(0.25f)), new(14, -20, 0), new(24, -84, 0));
        dryer.Rod(11.5f, Gold, new(23.5f, -80, 0), new(24.5f, -86, 0));
        dryer.At(16, -42, 12).Box(9, 15, 5, 2, Violet);
        Save(to, "hair/dryer", dryer, 112);

        // Colours are numbered from 1, and the same number goes into the file name and to Dyes.
        for (var index = 1; index <= HairColorData.paintingDatas.Length; index++)
        {
            Save(to, $"item/hair_brush_{index:D3}", DyeBrush(Dyes(index).Middle), 84);
            Save(to, $"item/hair_color_{index:D3}", Strand(index), 84);
        }

        // On the shelf's tabs.
        Tab(to, "haircut", Scissors());
        // The numbers 14 here and 8 below must be known to GetPaintData, as Dyes takes its result
        // for not null.
        Tab(to, "hairbrush", DyeBrush(Dyes(14).Middle));
        Tab(to, "hairtint", Strand(8));
    }

    /// <summary>The lightest hair, the usual and the deepest, dyed by the game's own rule.</summary>
    static (Stuff Light, Stuff Middle, Stuff Deep) Dyes(int index)
    {
        // Makes an undyed warm hair colour from brightness and fullness, then dyes it. Dyed(1,
        // 0.56f) starts from (1, 0.664, 0.44): a higher fullness takes most from blue, less from
        // green and nothing from red.
        Stuff Dyed(float value, float full) => Stuff.Glossy(Palette.Of(HairColorData.Dye(new(value, value * (1 - full * 0.6f), value * (1 - full)), HairColorData.GetPaintData(index)!)));
        return (Dyed(1, 0.56f), Dyed(0.90f, 0.68f), Dyed(0.74f, 0.82f));
    }

    /// <summary>A lock, tied with a golden ring.</summary>
    static Toy Strand(int index)
    {
        var (light, middle, deep) = Dyes(index);
        // Wavy, and thin towards ends of different lengths, or it looks like a sock.
        var toy = new Toy().Stretched(1.25f, 1, 1.1f);
        for (var i = 0; i < 13; i++)
        {
            var aside = i - 6;
            // Outer strands lie further back and every other one comes 3 forward, which rounds the
            // lock and keeps neighbours apart: i = 0 gives -8.4, i = 5 gives 1.6.
            var deeper = -MathF.Abs(aside) * 1.4f + i % 2 * 3;
            // The remainder runs through 0, 1, 2, 3, so neighbouring ends differ by steps of 7: i
            // = 0 ends at -66, i = 3 at -51.
            var end = -78 + i * 5 % 4 * 7 + MathF.Abs(aside) * 2;
            // The floor of 0.01 keeps a tip about 0.74 thick where the root would otherwise reach
            // zero. The colours take turns by threes.
            toy.Rod(t => 7.4f * MathF.Sqrt(MathF.Max(0.01f, 1 - t * t)), i % 3 == 0 ? light : i % 3 == 1 ? middle : deep,
                new(aside * 2.2f - 8, 50, deeper), new(aside * 4.6f - 18, 20, deeper * 2), new(aside * 5.4f - 2, -14, deeper * 2), new(aside * 4.8f + 16, -46, deeper), new(aside * 4.4f + 8, end, 0));
            // The short tuft above the ring, highest in the middle.
            toy.Rod(t => 4.4f - 2.4f * t, i % 2 == 0 ? middle : light, new(aside * 2 - 8, 52, deeper), new(aside * 4.6f - 8, 74 - MathF.Abs(aside) * 2, deeper));
        }
        toy.At(-8, 51, 0, lean: 3).Stretched(1, 1, 0.7f).Ring(17, 4.6f, Gold);
        return toy;
    }

    /// <summary>Its tip is at the upper left, like a pencil's.</summary>
    static Toy DyeBrush(Stuff paint)
    {
        var toy = new Toy().At(0, 0, 0, lean: 40);
        toy.Rod(t => 5.5f + 1.5f * MathF.Sin(t * 3), Violet, new(0, -74, 0), new(0, -8, 0));
        toy.Rod(6.6f, Gold, new(0, -46, 0), new(0, -42, 0));
        toy.At(0, -14, 0).Box(40, 20, 15, 7, Violet);
        toy.At(0, 4, 0).Box(41, 9, 16, 4, Gold);
        // The bristles start at 12, inside the golden band that ends at 13, and their tips at 42
        // vanish in the paint.
        for (var i = 0; i < 12; i++) toy.Rod(2.3f, Stuff.Matt(new(0xFFFFEFCF)), new(-17 + i * 3.1f, 12, 0), new(-16 + i * 2.9f, 42, 0));
        toy.Stretched(1, 1, 0.75f).Ball(0, 46, 0, 20, paint, flat: 0.86f);
        toy.Stretched(1, 1, 0.75f).Ball(-7, 58, 3, 10, paint);
        return toy;
    }

    static Toy Scissors()
    {
        var toy = new Toy();
        // Each half is the other's mirror image. The blade leans one way and its handle the other,
        // so they cross at the origin, where the golden ball is the screw; side * 3 in depth lets
        // one pass before the other.
        foreach (var side in (float[])[-1, 1])
        {
            var half = toy.At(0, 0, side * 3, lean: side * 17);
            half.Rod(t => 7.5f - 6 * t, Stuff.Metal(new(0xFFD9E6F2)), new(0, -8, 0), new(side * 3, 66, 0));
            half.Rod(6, Stuff.Glossy(Palette.Pink), new(0, -8, 0), new(side * 5, -24, 0));
            half.At(side * 13, -43, 0, tilt: 90).Ring(16, 6, Stuff.Glossy(Palette.Pink));
        }
        toy.Ball(0, 0, 8, 6.5f, Gold);
        return toy;
    }

    static void Tab(Output to, string name, Toy toy)
    {
        using var photo = Shoot(toy);
        foreach (var (ending, size) in (ReadOnlySpan<(string, float)>)[("normal", 58), ("focus", 68)])
            to.Png($"Sprite/Category/ico_{name}_{ending}", Sticker(photo, size, size > 60 ? 4 : 3));
    }

    /// <summary>On the shelf with a white line, in the hand without.</summary>
    static void Save(Output to, string path, Toy toy, float size)
    {
        using var photo = Shoot(toy);
        to.Png(path, Sticker(photo, size, path.StartsWith("item/", StringComparison.Ordinal) ? 3 : 4));
        // The path's beginning decides: "hair/" gets a second picture for the hand, "item/" does
        // not.
        if (path.StartsWith("hair/", StringComparison.Ordinal)) to.Png(path + "_held", Held(photo, size));
    }

    /// <summary>As large as the sticker, so that nothing jumps when it is taken.</summary>
    static SKBitmap Held(SKBitmap photo, float size)
    {
        // Made just for its measurements, which the bare picture takes over.
        using var sticker = Sticker(photo, size, 4);
        var held = new SKBitmap(sticker.Info);
        using var canvas = new SKCanvas(held);
        canvas.Clear();
        // Moved before scaling, as the half width and height count in pixels and the size of the
        // photo in units.
        canvas.Translate(held.Width / 2f, held.Height / 2f);
        canvas.Scale(Picture.Scale);
        canvas.Photo(photo, size);
        return held;
    }

    /// <summary>What flies in the air of this room: a thread of water, a drop, a breath of warm wind.</summary>
    [Makes("hair salon/water")]
    static void Water(Output to)
    {
        to.Png("hair/thread", Picture.Draw(32, 32, canvas =>
        {
            canvas.Fill(Shape.Oval(16, 16, 2.2f, 15), new SKColor(0xFFA9DDFB).Fade(0.55f), 1);
            canvas.Fill(Shape.Oval(16, 16, 1.1f, 14), Palette.White.Fade(0.9f), 0.5f);
        }));
        to.Png("hair/wind", Picture.Draw(32, 32, canvas =>
        {
            SKPath Breath() => Shape.Path("M2 19 C8 12 13 23 20 17 C29 10 24 4 20 8 C18 10 20 13 22 12");
            // The wide blue stroke goes first, so that it remains as an edge round the white one
            // and the wind shows on pale walls too.
            canvas.Line(Breath(), new SKColor(0xFF7EC6F4).Fade(0.6f), 4.4f, 1);
            canvas.Line(Breath(), Palette.White, 2.2f, 0.2f);
        }));
        to.Png("hair/drop", Picture.Draw(24, 32, canvas =>
        {
            var drop = Shape.Path("M12 2 C15 10 21 15 21 21 C21 26.5 17 30 12 30 C7 30 3 26.5 3 21 C3 15 9 10 12 2 Z");
            canvas.Fill(drop, Palette.White.Fade(0.25f), new SKColor(0xFFBFE6FF).Fade(0.35f), new SKColor(0xFFE9F8FF).Fade(0.8f));
            canvas.Inside(drop, () => canvas.Rim(drop, 0, -2, new SKColor(0xFF3F8FC8).Fade(0.35f), 1.6f));
            canvas.Fill(Shape.Oval(8.6f, 18, 2, 3.4f), Palette.White);
            canvas.Fill(Shape.Circle(14, 25, 1.3f), Palette.White.Fade(0.8f));
        }));
    }

    /// <summary>
    /// The extra 24 leaves 12 on each side for the outline: a tool of size 104 gets a picture of
    /// 128.
    /// </summary>
    static SKBitmap Sticker(SKBitmap photo, float size, float line) => Picture.Centred(size + 24, canvas => canvas.Sticker(() => canvas.Photo(photo, size), line));

    /// <summary>
    /// The frame shows 100 units each way from the origin, so a toy has to fit in there. Its top is
    /// the larger number because y points up among toys. Trimming takes away the empty margin, so
    /// that a size given later measures the toy itself. The caller disposes the result.
    /// </summary>
    static SKBitmap Shoot(Toy toy)
    {
        using var photo = Photo.Take(toy, new Lens(default, 0, 6, 900), Lights.Day, new SKRect(-100, 100, 100, -100), 3, 20);
        return Picture.Trim(photo);
    }
}
