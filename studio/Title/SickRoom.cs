/*
 * Models a sickroom from simple solids and saves it as a backdrop for each wanted entry of
 * Outside.Hours, and saves a bear and three balloons as pictures of their own. Room gives the
 * helpers for the furniture a Toy already moved into place, so each works from its own origin. It
 * photographs the whole scene, then the bed alone, and lays the sharp bed over the blurred rest.
 * Friends photographs each figure by itself through a second lens. Calls share only the read-only
 * lenses, stuffs and measures.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The room at the doctor's. She sits on the bed in it, so it is photographed through the very lens through which the game sees
/// her there: a unit is a centimetre, and x runs the other way than in the game.</summary>
static class SickRoom
{
    /// <summary>What lies in the middle of the picture, from how far and from how high it is seen, and how much of it there is.</summary>
    static readonly Lens Eye = new(new(0, 80, 0), 0, 8, 500, Room: true);
    static readonly SKRect View = new(-165, 75, 165, -75);
    const float Scale = 6.6f, Wall = -150;

    static readonly Stuff White = Stuff.Plastic(new(0xFFFFFBF4)), Teal = Stuff.Plastic(new(0xFF4FCFC4)), Gold = Stuff.Plastic(Palette.Sun), Ink = Stuff.Glossy(Palette.Ink);

    [Makes("backdrop/clinic", OneByOne = true)]
    static void Room(Output to)
    {
        // An hour that is not wanted is passed over before anything is built or photographed. The
        // name asked for here must stay the one that the overload below saves under.
        foreach (var outside in Outside.Hours)
            if (to.Wants("Backdrop/clinic" + outside.Name)) Room(to, outside);
    }

    static void Room(Output to, Outside outside)
    {
        var room = new Toy();
        Walls(room);
        Window(room.At(-72, 92, Wall), outside);
        Table(room.At(-28, 0, -98));
        Shelf(room.At(98, 124, Wall + 10));
        Giraffe(room.At(-158, 0, Wall + 6));
        Bed(Place(room));
        using var whole = Photo.Take(room, Eye, Hall.Warm, View, Scale, 10);
        // The bed once more by itself, for its outline only. It must go through the same Place,
        // lens, view and scale as above, or the outline would not fit the whole photograph pixel
        // for pixel.
        var bed = new Toy();
        Bed(Place(bed));
        using var near = Photo.Take(bed, Eye, Hall.Warm, View, Scale, 4);

        using var picture = new SKBitmap(new SKImageInfo(whole.Width, whole.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(picture))
        {
            var asItIs = new SKSamplingOptions(SKFilterMode.Nearest);
            // Clamp repeats the pixels at the border, so the blur does not draw emptiness in and
            // darken the edges.
            using var soft = SKImageFilter.CreateBlur(5, 5, SKShaderTileMode.Clamp);
            using var far = new SKPaint { ImageFilter = soft };
            canvas.DrawBitmap(whole, 0, 0, asItIs, far);
            // Only the bed is as near as she is.
            canvas.SaveLayer();
            // The bed alone is the mask: SrcIn then keeps the whole photograph only where this
            // layer has the bed's pixels, so the bed shows as the full room lights it. Without a
            // layer of its own the mask would be the picture beneath, which is opaque everywhere,
            // and the sharp photograph would cover it all.
            canvas.DrawBitmap(near, 0, 0, asItIs);
            using var within = new SKPaint { BlendMode = SKBlendMode.SrcIn };
            canvas.DrawBitmap(whole, 0, 0, asItIs, within);
            canvas.Restore();
            // Light falls from the window into the room.
            if (!outside.IsNight) canvas.Fill(Shape.Circle(picture.Width * 0.36f, picture.Height * 0.2f, 330), new SKColor(outside.IsDay ? 0xFFFFF8E6 : 0xFFFFCF9A).Fade(0.3f), 170);
        }
        to.Photograph("Backdrop/clinic" + outside.Name, picture);
    }

    /// <summary>Where the bed stands. Its feet come a little towards us.</summary>
    static Toy Place(Toy room) => room.At(5, 0, -5, turn: 25);

    static void Walls(Toy room)
    {
        Vector3 one = Stuff.Linear(new(0xFFF6F4EE)), other = Stuff.Linear(new(0xFFEAF6F2)), wood = Stuff.Linear(new(0xFFF2D0A8)), joint = Stuff.Linear(new SKColor(0xFFF2D0A8).Darker(0.12f));
        // Stripes are 16 wide: x = 0 gives 990 / 16 = 61.9, the odd 61 and the second colour; from
        // x = 2 it is 62 and the first.
        var paper = new Stuff(one, 0) { Paint = at => (int)MathF.Floor((at.X + 990) / 16) % 2 == 0 ? one : other };
        // A joint takes the first 3 % of every 22 units. Adding 100 keeps the value positive as
        // far as x = -500 (-22.7 + 100 = 77.3); % keeps the sign, so without it the boards left of
        // the middle would all take the joint's colour.
        var boards = new Stuff(wood, 0.05f, 0.15f) { Paint = at => (at.X / 22 + 100) % 1 < 0.03f ? joint : wood };
        room.Flat(paper, new(-500, 0, Wall), new(500, 0, Wall), new(500, 400, Wall), new(-500, 400, Wall));
        room.Flat(boards, new(-500, 0, 300), new(500, 0, 300), new(500, 0, Wall), new(-500, 0, Wall));
        // The strips stand out from the wall by different amounts, so none swallows another: this
        // panel by 2.5, the tiles by 4, the rail by 5 and the skirting by 5.5.
        room.At(0, 0, Wall + 1).Box(1000, 56, 3, 1, Stuff.Plastic(new(0xFF9FE0D6)));
        room.At(0, 55, Wall + 2).Box(1000, 5, 6, 2, White);
        room.At(0, 0, Wall + 3).Box(1000, 8, 5, 2, White);
        for (var x = -300; x <= 300; x += 40) room.At(x, 14, Wall + 3).Box(32, 34, 2, 1, Stuff.Plastic(new(0xFFB9EBE3)));
        room.At(-30, 0, 30).Turned(1, 72, _ => Stuff.Matt(new(0xFFFFB7C9)), (0, 1), (104, 1), (105, 0));
        room.At(-30, 0.6f, 30).Turned(1, 72, _ => Stuff.Matt(new(0xFFFFD3DE)), (0, 1), (86, 1), (87, 0));
    }

    /// <summary>
    /// What is nearer has the greater z: sky at 2, sun, clouds and stars at 3, bars at 4, curtains
    /// about 12. Anything added to the view belongs between sky and bars.
    /// </summary>
    static void Window(Toy wall, Outside outside)
    {
        var sky = outside.Sky(new(0xFFA9DDFB), new(0xFFE9F7DA), 80, 140, 0.42f);
        wall.At(0, 0, 2).Flat(sky, new(-34, 0, 0), new(34, 0, 0), new(34, 70, 0), new(-34, 70, 0));
        wall.Ball(16, 50, 3, 8, Stuff.Light(outside.Sun, 0.9f), detail: 24);
        foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(-20, 34, 6), (-13, 37, 8), (-5, 34, 6)]) wall.At(x, y, 3).Stretched(1, 0.8f, 0.15f).Ball(0, 0, 0, r, outside.IsNight ? Stuff.Matt(outside.Clouds) : Stuff.Light(outside.Clouds, 0.5f));
        if (outside.IsNight)
            foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(-26, 60, 1), (-14, 52, 1.3f), (-5, 62, 1), (7, 64, 1.2f), (28, 62, 1), (27, 38, 1.2f), (8, 38, 1), (-27, 45, 1.1f), (12, 22, 1.2f), (-10, 20, 1), (-24, 16, 1)])
                wall.Ball(x, y, 3, r, Stuff.Light(Palette.White, 1), detail: 8);
        foreach (var x in (ReadOnlySpan<float>)[-35, 0, 35]) wall.At(x, -1, 4).Box(x == 0 ? 3 : 5, 73, 5, 1.5f, White);
        foreach (var y in (ReadOnlySpan<float>)[-3, 32, 70]) wall.At(0, y, 4).Box(74, y == 32 ? 3 : 5, 5, 1.5f, White);
        wall.At(0, -6, 9).Box(84, 4, 18, 1.5f, White);
        // A cactus with a flower.
        var pot = wall.At(19, -2, 11);
        pot.Turned(1, Stuff.Plastic(Palette.Coral), (0, 0), (4.5f, 0), (6, 8), (0, 8));
        // Stretching lifts the ball's centre too: its top comes to 8 + 9.5 * 1.45 = 21.8, so the
        // flower sits at 22.
        pot.At(0, 8, 0).Stretched(1, 1.45f, 1).Ball(0, 4.5f, 0, 5, Stuff.Matt(new(0xFF6CCB7F)));
        pot.Ball(0, 22, 0, 2.6f, Stuff.Plastic(Palette.Pink), detail: 12);
        var cloth = Stuff.Matt(new(0xFFFF9FB8));
        // A curtain hangs round x = 46 on either side. Its half width is 8.5 at top and bottom but
        // 5.5 halfway up, which makes it look gathered. Its upper edge at 76 ends inside the rod,
        // 1.6 thick round 77.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            wall.Sheet(30, 10, (u, v) => new(side * (46 - (u - 0.5f) * (17 - 6 * MathF.Sin(v * MathF.PI))) , -12 + v * 88, 12 + 2.2f * MathF.Sin(u * 25)), cloth);
        wall.Rod(1.6f, Gold, new(-60, 77, 12), new(60, 77, 12));
    }

    /// <summary>Soup, juice and a flower.</summary>
    static void Table(Toy table)
    {
        var wood = Stuff.Plastic(new(0xFFE9B77E));
        table.At(0, 56, 0).Turned(1.5f, wood, (0, 0), (23, 0), (24, 3.5f), (0, 3.5f));
        table.Turned(1.5f, wood, (0, 0), (11, 0), (4, 5), (3.5f, 56));
        // The profile climbs the outside to 7 and comes back in to a floor at 5.6, which is 65.1
        // from the ground; the soup's middle, at 65.3, stands just above it.
        table.At(8, 59.5f, 5).Turned(1, Stuff.Plastic(Palette.Sky), (0, 0), (4, 0), (8.5f, 7), (7.6f, 7), (6.8f, 5.6f), (0, 5.6f));
        table.At(8, 65, 5).Turned(0.4f, Stuff.Glossy(new(0xFFFFB35C)), (0, 0), (6.8f, 0), (0, 0.3f));
        table.At(-12, 59.5f, 6).Turned(0.6f, Stuff.Plastic(new(0xFFFFD9E4)), (0, 0), (3.4f, 0), (4, 10), (0, 10));
        table.Rod(0.6f, Stuff.Plastic(Palette.Pink), new(-12, 64, 6), new(-9, 76, 6));
        table.At(-3, 59.5f, -7).Turned(1.2f, Stuff.Plastic(Palette.Violet), (0, 0), (4, 0), (5, 6), (2.4f, 12), (3, 14), (0, 14));
        table.Rod(0.7f, Stuff.Matt(new(0xFF62C06A)), new(-3, 72, -7), new(-4, 92, -6));
        // The pattern always matches and only names the sine and cosine. Petals of radius 4 have
        // their centres 5.2 apart, so they overlap.
        for (var i = 0; i < 6; i++) if (MathF.SinCos(i * MathF.Tau / 6) is var (sin, cos)) table.At(-4 + sin * 5.2f, 95 + cos * 5.2f, -5).Stretched(1, 1, 0.5f).Ball(0, 0, 0, 4, White, detail: 14);
        table.At(-4, 95, -3).Stretched(1, 1, 0.6f).Ball(0, 0, 0, 3.6f, Gold, detail: 14);
    }

    /// <summary>Jars, and the doctor's case with a heart.</summary>
    static void Shelf(Toy wall)
    {
        wall.Box(96, 4, 20, 1.5f, Stuff.Plastic(new(0xFFE9B77E)));
        foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(6, Palette.Violet), (21, Palette.Sun), (36, Palette.Pink)])
        {
            wall.At(x, 4, 0).Turned(1.4f, Stuff.Glossy(colour.Lighter(0.45f)), (0, 0), (6, 0), (6, 13), (0, 13));
            wall.At(x, 17, 0).Turned(1, Stuff.Plastic(colour), (0, 0), (6.6f, 0), (6.6f, 4), (0, 4));
        }
        var bag = wall.At(-26, 4, 0);
        bag.Box(34, 20, 14, 5, Teal);
        bag.Rod(1.7f, Teal, new(-8, 19, 0), new(-6, 26, 0), new(6, 26, 0), new(8, 19, 0));
        bag.At(0, 10, 7).Cushion(Shape.Heart(0, 0, 11), 1.5f, 0.4f, Stuff.Plastic(Palette.Pink), 30);
    }

    /// <summary>Everybody is measured at it.</summary>
    static void Giraffe(Toy wall)
    {
        Stuff skin = Stuff.Plastic(new(0xFFFFD062)), spot = Stuff.Plastic(new(0xFFF2A03D));
        wall.At(0, 0, 0).Box(26, 128, 5, 5, skin);
        // The factor is -1 for even i and 1 for odd, so the spots change sides as they climb from
        // 12 to 116.
        for (var i = 0; i < 9; i++) wall.At((i % 2 * 2 - 1) * 6, 12 + i * 13, 2.6f).Stretched(1, 0.85f, 0.2f).Ball(0, 0, 0, 4.6f, spot, detail: 14);
        wall.At(4, 134, 3).Stretched(1.25f, 0.9f, 0.5f).Ball(0, 0, 0, 15, skin);
        wall.Ball(0, 138, 10, 2, Ink, detail: 12);
        foreach (var x in (ReadOnlySpan<float>)[-5, 4]) wall.Rod(1.3f, spot, new(x, 143, 3), new(x, 154, 3));
    }

    /// <summary>
    /// The head is at positive x. Each part starts inside the one below, so no gap shows: legs end
    /// at 14, the frame runs from 12 to 27, the mattress from 24 to 46. Pillows and blanket are
    /// fitted to that top.
    /// </summary>
    static void Bed(Toy bed)
    {
        Stuff sheet = Stuff.Matt(new(0xFFFFF6EE)), wood = Stuff.Plastic(new(0xFF7ADCD2));
        foreach (var x in (ReadOnlySpan<float>)[-80, 66])
            foreach (var z in (ReadOnlySpan<float>)[-40, 40]) bed.At(x, 0, z).Turned(2, Gold, (0, 0), (4, 0), (5.5f, 14), (0, 14));
        bed.At(-8, 12, 0).Box(166, 15, 100, 6, wood);
        bed.At(-8, 24, 0).Box(156, 22, 92, 10, sheet);

        // A cloud to lean on.
        var cloud = Shape.Circle(-34, 4, 22).Join(Shape.Circle(-12, -12, 26)).Join(Shape.Circle(16, -10, 25)).Join(Shape.Circle(36, 6, 20)).Join(Shape.Box(-54, 4, 108, 52, 12));
        bed.At(74, 62, 0, turn: -90).Cushion(cloud, 9, 0, Stuff.Plastic(new(0xFFE3F8F4)), 80);

        Pillow(bed.At(57, 68, -3, lean: 77), 25, 37, 12, new(0xFFFFB9CD));
        Pillow(bed.At(41, 61, -2, lean: 71), 18, 27, 10, new(0xFFFFFCF8));

        // She has kicked the blanket away.
        Vector3 pink = Stuff.Linear(new(0xFFFF8FB0)), pale = Stuff.Linear(new(0xFFFFD9E3));
        // Paint is given places in the room, and 0.9063 and 0.4226 are the cosine and sine of the
        // 25 degrees by which Place turns the bed. Together they measure along the bed, so the
        // stripes run straight across it; they must follow if the turn changes. Adding 400 keeps
        // the remainder from going negative, which would turn everything pale.
        var stripes = new Stuff(pink, 0) { Paint = at => (at.X * 0.9063f - at.Z * 0.4226f + 400) % 15 < 6 ? pale : pink };
        // Here u runs along the bed and v across it. Up to 0.8 of its half width the blanket lies
        // on top; beyond that, side grows from 0 to 1 and lets it hang. Its very edge is at y =
        // 45.5 - 15 = 30.5 and z = 47.2 + 2.5 = 49.7, outside the mattress, which ends at 46.
        bed.Sheet(40, 60, (u, v) =>
        {
            var across = (v - 0.5f) * 2;
            var side = MathF.Max(MathF.Abs(across) - 0.80f, 0) / 0.20f;
            var fold = 2.4f * MathF.Sin(u * 7 + across * 1.6f) + 1.2f * MathF.Sin(across * 9 + u * 4);
            var edge = MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(u, 0, 1)), 0.35f);
            return new(-88 + u * 38 + 3 * MathF.Sin(across * 4), 45.5f + (6 + fold) * edge * (1 - side) - side * 15, MathF.Sign(across) * MathF.Min(MathF.Abs(across), 0.80f) * 59 + MathF.Sign(across) * side * 2.5f);
        }, stripes);
    }

    /// <summary>Lying, its corners soft: half its length, width and height.</summary>
    static void Pillow(Toy toy, float along, float wide, float high, SKColor colour) => toy.Sheet(64, 32, (u, v) =>
    {
        // Powers below 1 push the round outline towards a box: at 45 degrees 0.71 becomes 0.82.
        // The sign is taken off and put back because a fractional power of a negative number is
        // NaN.
        static float Round(float part, float power) => MathF.CopySign(MathF.Pow(MathF.Abs(part), power), part);
        var ((sin, cos), (ring, up)) = (MathF.SinCos(u * MathF.Tau), MathF.SinCos(v * MathF.PI));
        return new(along * Round(ring, 0.62f) * Round(cos, 0.58f), -high * Round(up, 0.95f), wide * Round(ring, 0.62f) * Round(sin, 0.58f));
    }, Stuff.Matt(colour));

    // ------------------------------------------------------------------ who moves

    static readonly Lens Front = new(default, 0, 6, 400, Room: true);

    /// <summary>
    /// Front looks at the origin, so each view is measured from the figure's own: the bear's starts
    /// just under its seat, the balloon's reaches 46 below its middle to take in the string.
    /// </summary>
    [Makes("clinic/friends")]
    static void Friends(Output to)
    {
        var bear = new Toy();
        Bear(bear);
        Save("bear", bear, new(-22, 48, 22, -2), 5.4f);
        // The number in the name is the colour's place in this list, so a new order gives the
        // files other colours.
        foreach (var (i, colour) in ((SKColor[])[Palette.Teal, Palette.Pink, Palette.Sun]).Index())
        {
            var balloon = new Toy();
            Balloon(balloon, colour);
            Save($"balloon_{i + 1}", balloon, new(-14, 18, 14, -46), 4.6f);
        }

        void Save(string name, Toy toy, SKRect view, float scale)
        {
            using var photo = Photo.Take(toy, Front, Hall.Warm, view, scale, 48);
            to.Png("Clinic/" + name, photo);
        }
    }

    /// <summary>
    /// The face must already be moved to the surface of the head. The glint is shifted the same way
    /// on both eyes, not mirrored, as if from one light.
    /// </summary>
    static void Eyes(Toy face, float apart, float size)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            face.Ball(side * apart, 0, 0, size, Ink, detail: 16);
            face.Ball(side * apart - size * 0.3f, size * 0.4f, size * 0.8f, size * 0.32f, Stuff.Light(Palette.White, 0.5f), detail: 10);
        }
    }

    /// <summary>It has been here before: two plasters.</summary>
    public static void Bear(Toy bear)
    {
        Stuff fur = Stuff.Matt(new(0xFFE0A25C)), pale = Stuff.Matt(new(0xFFFBE3BC)), plaster = Stuff.Plastic(new(0xFFFF8FB0));
        bear.Stretched(1, 1.12f, 0.9f).Ball(0, 10.5f, 0, 11, fur, detail: 28);
        bear.At(0, 11, 5.4f).Stretched(1, 1.1f, 0.7f).Ball(0, 0, 0, 7, pale, detail: 24);
        bear.At(0, 31, 1).Stretched(1.12f, 1, 0.95f).Ball(0, 0, 0, 12, fur, detail: 30);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            bear.At(side * 10, 41, 0).Stretched(1, 1, 0.7f).Ball(0, 0, 0, 4.6f, fur);
            bear.At(side * 10, 41, 2.2f).Stretched(1, 1, 0.5f).Ball(0, 0, 0, 2.8f, pale);
            bear.Rod(3.7f, fur, new(side * 9, 18, 2), new(side * 14, 13, 6), new(side * 13, 8, 9));
            bear.Rod(4.3f, fur, new(side * 6, 4.5f, 4), new(side * 9.5f, 4.5f, 13));
            bear.At(side * 9.6f, 5, 16).Stretched(1, 1.1f, 0.4f).Ball(0, 0, 0, 3.2f, pale);
        }
        bear.At(0, 28, 11).Stretched(1.25f, 0.95f, 0.7f).Ball(0, 0, 0, 5.2f, pale, detail: 24);
        bear.At(0, 30.4f, 14.4f).Stretched(1.3f, 0.9f, 0.7f).Ball(0, 0, 0, 1.7f, Ink);
        bear.Rod(0.45f, Ink, new(-2.5f, 27.6f, 14.6f), new(0, 26, 14.9f), new(2.5f, 27.6f, 14.6f));
        Eyes(bear.At(0, 33, 11.4f), 5.2f, 1.6f);
        // Leans of 40 and -50 are 90 degrees apart, so the two strips cross squarely at their
        // middles.
        foreach (var lean in (ReadOnlySpan<float>)[40, -50]) bear.At(6.4f, 38.4f, 9.4f, lean: lean, tilt: -26).Cushion(Shape.Box(-4, -1.4f, 8, 2.8f, 1.4f), 0.5f, 0.4f, plaster, 30);
        // The profile never touches the axis, so this is an open band, 4.1 in radius round an arm
        // of 3.7.
        bear.At(-13.6f, 11, 8, lean: 30).Turned(0.5f, Stuff.Matt(Palette.White), (3.9f, -2.4f), (4.1f, -2), (4.1f, 2), (3.9f, 2.4f));
    }

    static void Balloon(Toy balloon, SKColor colour)
    {
        var skin = Stuff.Glossy(colour);
        balloon.Sheet(36, 24, (u, v) =>
        {
            // Narrower towards the knot.
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            // The cosine is 1 at the bottom: 10.3 below the middle the radius is 7.6, and 10.3
            // above it 9.3.
            var wide = 12 * sin * (1 - 0.14f * cos);
            return new(MathF.Cos(u * MathF.Tau) * wide, -cos * 14.5f, MathF.Sin(u * MathF.Tau) * wide);
        }, skin);
        balloon.At(0, -17.4f, 0).Turned(0.4f, skin, (2.4f, 0), (0.8f, 3.2f));
        balloon.Rod(0.28f, White, new(0, -17, 0), new(1.6f, -26, 0), new(-1.2f, -35, 0), new(0.6f, -45, 0));
        Eyes(balloon.At(0, 1.5f, 11.4f), 3.8f, 1.35f);
        balloon.Rod(0.42f, Ink, new(-2, -2.4f, 12.2f), new(0, -3.9f, 12), new(2, -2.4f, 12.2f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) balloon.At(side * 6.6f, -2, 10).Stretched(1.3f, 0.8f, 0.5f).Ball(0, 0, 0, 1.4f, Stuff.Matt(colour.Mix(Palette.Red, 0.35f)), detail: 12);
    }
}
