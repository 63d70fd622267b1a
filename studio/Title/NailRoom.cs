/*
 * Makes the backdrop for showing nails in one pass: striped wall, framed arch and two sets of
 * shelves with bottles go into a Toy, which is photographed under Hall.Warm, blurred and
 * brightened behind the head. Depths count forward from Back, so each layer stands before the
 * last.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>Where she shows her nails: one calm arch behind her head, and every colour of the rainbow beside it.</summary>
static class NailRoom
{
    const float Width = 1365, Height = 768, Scale = 0.75f, Back = -300;

    static readonly Stuff white = Stuff.Glossy(new(0xFFFFF6F2)), gold = Stuff.Metal(Palette.Gold), coral = Stuff.Glossy(new(0xFFFF8F74));

    [Makes("backdrop/nails")]
    static void Make(Output to)
    {
        var room = new Toy();
        Vector3 one = Stuff.Linear(new(0xFFF3E3EC)), other = Stuff.Linear(new(0xFFF8ECF2));
        // Floor keeps the stripes even across x = 0, where a plain cast would make one of double
        // width; -1 % 2 is -1, which counts as the other colour.
        room.Flat(new Stuff(one, 0) { Paint = at => (int)MathF.Floor(at.X / 46) % 2 == 0 ? one : other }, new(-1200, -500, Back), new(1200, -500, Back), new(1200, 700, Back), new(-1200, 700, Back));
        room.At(0, -340, Back + 6).Box(2400, 190, 12, 4, Stuff.Plastic(new(0xFFFFB29C)));
        room.At(0, -156, Back + 12).Box(2400, 16, 26, 6, white);

        // The arch, in a frame of the house's colour.
        var arch = Shape.Path("M-215 420 L-215 -140 A215 215 0 0 1 215 -140 L215 420 Z");
        room.At(0, 0, Back + 8).Cushion(arch.Grow(26), 10, 16, coral, 60);
        room.At(0, 0, Back + 24).Cushion(arch, 4, 8, new(Stuff.Linear(new(0xFFE3D6FB)), 0), 50);

        SKColor[] rainbow = [Palette.Red, Palette.Coral, Palette.Sun, Palette.Green, Palette.Teal, Palette.Sky, Palette.Violet, Palette.Pink];
        foreach (var side in (int[])[-1, 1])
            for (var row = 0; row < 3; row++)
            {
                var shelf = room.At(side * 420, 210 - row * 150, Back + 46);
                shelf.Box(290, 12, 76, 5, white);
                for (var i = 0; i < 4; i++)
                {
                    var bottle = shelf.At(-96 + i * 64, 12, 4, turn: i * 13 - 20);
                    // Each row starts three colours further, and the right side four further than
                    // the left: the top rows show 0 to 3 and 4 to 7. The 8 must stay the length of
                    // rainbow.
                    bottle.Box(44, 42, 38, 11, Stuff.Glossy(rainbow[(row * 3 + i + (side > 0 ? 4 : 0)) % 8]));
                    bottle.At(0, 42, 0).Turned(2, white, (0, 0), (10, 0), (8, 38), (0, 39));
                    bottle.At(0, 41, 0).Turned(1, gold, (0, 0), (11, 0), (11, 5), (0, 5));
                }
            }

        using var photo = Photo.Take(room, new Lens(new(0, 0, 0), 0, 1, 1800, Room: true), Hall.Warm, new(-Width / 2, Height / 2, Width / 2, -Height / 2), Scale, 32);
        using var picture = new SKBitmap(new SKImageInfo(photo.Width, photo.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(picture))
        {
            // With the scale set first, the shift counts in room units and puts the origin in the
            // picture's middle.
            canvas.Scale(Scale);
            canvas.Translate(Width / 2, Height / 2);
            Cover.Soft(canvas, photo, 4);
            canvas.Fill(Shape.Circle(0, -40, 300), new SKColor(0xFFFFF8E6).Fade(0.25f), 110);
        }
        to.Png("Backdrop/nails", picture);
    }
}
