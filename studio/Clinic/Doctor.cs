/*
 * Draws the pictures for a children's doctor game: tools, the parts of them that move, a gauge,
 * small effects, ouchies and plasters. Tools and Ouchies are the two entry points; they walk
 * through the tables of the same names, whose delegates paint around the origin, and hand each
 * picture to Output. Face is the one face that they all share, fitted by size and mood, and Thing
 * lays a single shadow under a whole drawing. The other half of Doctor uses both for its bones,
 * and lends its Bone to a tool here.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Clinic;

/// <summary>What a doctor for children needs. Everything that could frighten has a friendly face: her tools, and the ouchies themselves.</summary>
static partial class Doctor
{
    /// <summary>
    /// The order counts. File names carry the value plus one, and the loops from Sulks to Laughs
    /// take the first three; the last two are used only where a drawing asks for them.
    /// </summary>
    enum Mood { Sulks, Wonders, Laughs, Smiles, Enjoys }

    static readonly SKColor Milk = new(0xFFFFFAF2), Glass = new(0xFFCDEFFC);

    // ------------------------------------------------------------------ the one face

    static void Face(SKCanvas canvas, float x, float y, float size, Mood mood, SKColor? ink = null)
    {
        var dark = ink ?? Palette.Ink;
        canvas.Save();
        canvas.Translate(x, y);
        // Everything below is measured for a size of 20. With size 56 the scale is 2.8, so an eye
        // 6.6 from the middle lands about 18.5 away.
        canvas.Scale(size / 20);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * 11, 3.4f, 3.6f, 2.3f), new SKColor(0xFFFF6F92).Fade(0.55f), 0.5f);
            if (mood is Mood.Laughs or Mood.Enjoys) canvas.Line(Shape.Path($"M{side * 6.6f - 2.8f} -0.6 Q{side * 6.6f} -5 {side * 6.6f + 2.8f} -0.6"), dark, 1.7f);
            else
            {
                canvas.Fill(Shape.Oval(side * 6.6f, -1.4f, 2.3f, 3), dark);
                // The shift of 0.8 isn't multiplied by `side`, so the glint sits on the left in
                // both eyes, as if from one light.
                canvas.Fill(Shape.Circle(side * 6.6f - 0.8f, -2.6f, 0.95f), Palette.White);
            }
            // Inner ends up: they sulk, nobody is angry.
            if (mood == Mood.Sulks) canvas.Line(Shape.Path($"M{side * 4} -7.8 L{side * 9.4f} -5.8"), dark, 1.4f);
        }
        // The mouth is chosen apart from the eyes, so moods can share halves: Enjoys has the
        // closed eyes of Laughs and the mouth of Smiles.
        switch (mood)
        {
            // The middle point lies above the ends, so the curve arches up; in the smile below it
            // lies under them.
            case Mood.Sulks: canvas.Line(Shape.Path("M-2.8 7.4 Q0 4 2.8 7.4"), dark, 1.6f); break;
            case Mood.Wonders: canvas.Fill(Shape.Oval(0, 5.8f, 1.9f, 2.5f), dark); break;
            case Mood.Smiles or Mood.Enjoys: canvas.Line(Shape.Path("M-2.8 4.2 Q0 7.4 2.8 4.2"), dark, 1.6f); break;
            // Laughs comes here, and so would any mood added later without a case of its own.
            default:
                var mouth = Shape.Path("M-4 3.4 Q0 4.6 4 3.4 Q3.6 9.2 0 9.2 Q-3.6 9.2 -4 3.4 Z").Grow(0.4f);
                canvas.Fill(mouth, dark);
                // Cut to the mouth, or the tongue would hang out over its lower edge.
                canvas.Fill(Shape.Oval(0, 8.4f, 2.4f, 1.8f).Within(mouth), new SKColor(0xFFFF7F9C));
                break;
        }
        // Takes back the shift and the scale, so a caller can go on drawing in its own measure.
        canvas.Restore();
    }

    // ------------------------------------------------------------------ her tools

    static readonly (string Name, Action<SKCanvas> Draw)[] tools =
    [
        ("Spray", canvas =>
        {
            canvas.Puff(Shape.Path("M14 -24 Q34 -20 30 4").Line(8), Palette.Pink, 2);
            canvas.Puff(Shape.Box(-9, -30, 20, 22, 4), Milk, 2);
            canvas.Puff(Shape.Box(-30, -52, 60, 25, 9), Palette.Pink, 3);
            canvas.Puff(Shape.Box(-42, -46, 14, 12, 4), Milk, 1.5f);
            canvas.Puff(Shape.Box(-26, -10, 54, 66, 17), Palette.Teal, 4);
            canvas.Puff(Shape.Box(-18, 4, 38, 36, 12), Milk, 2);
            Face(canvas, 1, 21, 21, Mood.Laughs);
        }),
        ("Cotton", canvas =>
        {
            // Two arms that draw closer towards the lower right: from (-6, 14) to (45.6, 57.4) and
            // from (8, 0) to (51.2, 44.8). The fluff comes later and covers their upper ends.
            foreach (var x in (ReadOnlySpan<float>)[-6, 8]) canvas.Puff(Shape.Path($"M{x} {8 - x} L{48 + x * 0.4f} {52 - x * 0.9f}").Line(9), Palette.Teal, 2);
            var fluff = Shape.Circle(-18, -16, 26);
            // 0.785 is an eighth of a turn in radians, so eight tufts go once round. They reach
            // 37.5 from the middle, and the first circle fills the space between them.
            for (var i = 0; i < 8; i++) fluff = fluff.Join(Shape.Circle(-18 + 24 * MathF.Cos(i * 0.785f), -16 + 24 * MathF.Sin(i * 0.785f), 13.5f));
            canvas.Puff(fluff, Milk, 5);
            Face(canvas, -18, -15, 26, Mood.Laughs);
        }),
        ("IceBag", IceBag),
        ("Perspective", canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-12);
            canvas.Puff(Shape.Box(-8, 30, 17, 32, 8), Palette.Pink, 2.5f);
            canvas.Puff(Shape.Box(-44, -50, 88, 84, 20), Palette.Teal, 4);
            canvas.Fill(Shape.Box(-33, -39, 66, 62, 12), new SKColor(0xFF4B3BB8), new SKColor(0xFF2E2380));
            Bone(canvas, new(-17, 11), new(17, -25), 10, Glass);
            canvas.Fill(Shape.Heart(-18, -24, 12), Palette.Pink);
            canvas.Restore();
        }),
        ("Injector", canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-45);
            canvas.Scale(0.86f);
            // The heart goes first, because the glass of the stamp has to cover the top of its
            // rod: the rod starts at y 28 and the glass ends at 36.
            Heart(canvas);
            Stamp(canvas, full: true);
            canvas.Restore();
        }),
        ("Pill", canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-45);
            canvas.Puff(Shape.Path("M0 4 L0 56").Line(13), Palette.Sun, 3);
            canvas.Puff(Shape.Oval(0, -24, 28, 36), Palette.Sun.Lighter(0.35f), 3);
            canvas.Puff(Shape.Oval(0, -24, 21, 28), Palette.Pink, 3);
            canvas.Restore();
            // Drawn after Restore, so that the face stands upright on a tilted sweet. The sweet's
            // middle (0, -24), turned by -45 degrees, comes to about (-17, -17).
            Face(canvas, -17, -16, 24, Mood.Laughs);
        }),
        ("Thermometer", canvas =>
        {
            canvas.Save();
            canvas.RotateDegrees(-45);
            canvas.Puff(Shape.Box(-14, -62, 28, 92, 14).Join(Shape.Circle(0, 32, 25)), Milk, 3);
            canvas.Fill(Shape.Box(-5, -50, 10, 66, 5), Glass);
            canvas.Puff(Shape.Box(-5, -16, 10, 40, 5).Join(Shape.Circle(0, 32, 17)), Palette.Pink, 2);
            for (var i = 0; i < 4; i++) canvas.Line(Shape.Path($"M8 {-44 + i * 10} L12 {-44 + i * 10}"), Palette.Teal, 3);
            canvas.Restore();
            // The bulb's middle (0, 32) comes to about (23, 23) after the turn; the face is placed
            // there by hand, so both have to move together.
            Face(canvas, 23, 23, 19, Mood.Laughs);
        }),
        ("Stethoscope", canvas =>
        {
            canvas.Line(Shape.Path("M-38 -46 Q-46 2 -14 6 Q14 2 8 -46"), Palette.Teal.Darker(0.25f), 10);
            // The same tube once more, one higher and narrower, which leaves the darker line
            // showing as an edge.
            canvas.Line(Shape.Path("M-38 -47 Q-46 1 -14 5 Q14 1 8 -47"), Palette.Teal, 7.5f);
            canvas.Line(Shape.Path("M-14 5 Q-14 34 14 32"), Palette.Teal.Darker(0.1f), 8);
            foreach (var x in (ReadOnlySpan<float>)[-38, 8]) canvas.Puff(Shape.Circle(x, -50, 8), Milk, 2);
            canvas.Puff(Shape.Circle(26, 30, 27), Palette.Sun, 3.5f);
            canvas.Puff(Shape.Circle(26, 30, 19), Milk, 2);
            Face(canvas, 26, 30, 20, Mood.Laughs);
        }),
    ];

    static void IceBag(SKCanvas canvas)
    {
        canvas.Puff(Shape.Path("M-20 -34 L-26 -58 Q0 -50 26 -58 L20 -34 Z").Grow(2), new SKColor(0xFF8FD3FB), 3);
        canvas.Puff(Shape.Path("M-24 -32 C-64 -20 -62 52 -30 56 C-10 60 10 60 30 56 C62 52 64 -20 24 -32 Z"), new SKColor(0xFF74C7FB), 5);
        // The band hides the seam where the neck, which ends near y -34, meets the bag, which
        // begins at -32.
        canvas.Puff(Shape.Box(-26, -41, 52, 13, 6), Palette.Pink, 2);
        canvas.Fill(Shape.Path("M-42 -8 Q-46 8 -41 22").Line(7), Palette.White.Fade(0.7f));
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(34, -4, 8), (-32, 40, 8), (32, 38, 6)]) canvas.Fill(Shape.Star(x, y, size, 6, 0.45f), Palette.White.Fade(0.9f));
        Face(canvas, 0, 16, 34, Mood.Enjoys);
    }

    /// <summary>A star that presses itself on her arm, up; below it a glass with juice, and a heart to push.</summary>
    static void Stamp(SKCanvas canvas, bool full)
    {
        canvas.Puff(Shape.Box(-4.5f, -46, 9, 18, 4), Milk, 1.5f);
        canvas.Puff(Shape.Star(0, -54, 19), Palette.Sun, 2.5f);
        canvas.Puff(Shape.Box(-19, -14, 38, 50, 10), Glass.Lighter(0.3f), 2.5f);
        // The juice has to come between glass and cap, so that the cap covers its upper edge.
        // Without it the stamp can be drawn empty, and the juice is also a picture of its own.
        if (full) Juice(canvas);
        canvas.Puff(Shape.Box(-25, -32, 50, 17, 8), Palette.Teal, 2.5f);
        canvas.Fill(Shape.Box(-14, -9, 5, 38, 2.5f), Palette.White.Fade(0.75f));
    }

    static void Juice(SKCanvas canvas)
    {
        // Leaves 4 of the glass free on every side. Its middle is at y 11, where the face sits.
        canvas.Puff(Shape.Box(-15, -10, 30, 42, 8), new SKColor(0xFFFF9DBB), 2);
        Face(canvas, 0, 11, 20, Mood.Laughs);
    }

    static void Heart(SKCanvas canvas)
    {
        canvas.Puff(Shape.Box(-4.5f, 28, 9, 26, 4), Milk, 1.5f);
        canvas.Puff(Shape.Heart(0, 62, 32), Palette.Pink, 2.5f);
    }

    [Makes("clinic/tools")]
    static void Tools(Output to)
    {
        foreach (var (name, draw) in tools)
        {
            // Each tool's delegate is used twice, here and for the held picture, so a change to a
            // drawing shows in both.
            to.Png($"Clinic/{name}", Picture.Centred(150, canvas => canvas.Sticker(() => draw(canvas), 4)));
            // In the hand it is a thing, not a sticker. Those in which something moves come in parts.
            if (name is not ("Injector" or "Thermometer" or "Perspective")) to.Png($"Clinic/{name}_held", Picture.Centred(150, canvas => Thing(canvas, () => draw(canvas))));
        }
        to.Png("Clinic/stamp", Picture.Centred(150, canvas => Thing(canvas, () => Stamp(canvas, full: false))));
        to.Png("Clinic/stamp_juice", Picture.Centred(100, canvas =>
        {
            // Brings the middle of the juice to the middle of its picture. Laid over the stamp, it
            // therefore belongs 11 lower than the stamp's middle.
            canvas.Translate(0, -11);
            Juice(canvas);
        }));
        // Its tip is in her mouth for a while.
        var thermometer = Array.Find(tools, tool => tool.Name == "Thermometer").Draw;
        // In the thermometer's own upright measure this covers all above y -34; it is turned by
        // the same -45 degrees, so the cut runs straight across the stem.
        var tip = Shape.Box(-80, -80, 160, 46).Turn(-45);
        // The body's mask is a square without the tip's, so the two pictures share no area and
        // together show the whole thermometer when laid on each other.
        foreach (var (part, shape) in (ReadOnlySpan<(string, SKPath)>)[("tip", tip), ("body", Shape.Box(-90, -90, 180, 180).Cut(tip))])
            to.Png("Clinic/thermometer_" + part, Picture.Centred(150, canvas => canvas.Inside(shape, () => thermometer(canvas))));
        to.Png("Clinic/stamp_heart", Picture.Centred(150, Heart));

        to.Png("Clinic/bubble", Picture.Centred(40, canvas =>
        {
            canvas.Fill(Shape.Circle(0, 0, 16), Palette.White.Fade(0.28f));
            canvas.Line(Shape.Circle(0, 0, 16), new SKColor(0xFF8FDDF6).Fade(0.95f), 2.2f);
            canvas.Line(Shape.Path("M-10 -3 Q-9 -9 -3 -10.5"), Palette.White, 3);
            canvas.Line(Shape.Path("M8 8 Q10 6 11 3"), new SKColor(0xFFFFA9CC), 2);
        }));
        to.Png("Clinic/drop", Picture.Centred(40, canvas =>
        {
            canvas.Puff(Shape.Path("M0 -15 C4 -6 10 0 10 6 A10 10 0 0 1 -10 6 C-10 0 -4 -6 0 -15 Z"), new SKColor(0xFF7CCBF8), 2);
            canvas.Fill(Shape.Oval(-3.6f, 4, 2.4f, 4), Palette.White.Fade(0.85f));
        }));

        // Three faces beside the column, the happiest on top. Nobody has to read numbers.
        to.Png("Clinic/gauge", Picture.Centred(150, 260, canvas =>
        {
            Thing(canvas, () => canvas.Puff(Shape.Box(-58, -112, 116, 224, 34), Milk, 4));
            // The track is 30 wide with its middle at x -25. The filling is a picture of its own,
            // drawn around x 0 and 3 smaller on each side, so it belongs 25 left of the gauge's
            // middle.
            canvas.Fill(Shape.Box(-40, -92, 30, 184, 15), new SKColor(0xFFE9E2DA));
            foreach (var (y, colour, mood) in (ReadOnlySpan<(float, SKColor, Mood)>)[(-66, Palette.Teal, Mood.Laughs), (0, Palette.Sun, Mood.Smiles), (66, new(0xFFFF7F8E), Mood.Wonders)])
            {
                canvas.Puff(Shape.Circle(22, y, 23), colour, 2.5f);
                Face(canvas, 22, y, 24, mood);
            }
        }));
        // The colours run in the same order as the faces beside the track, teal at the happiest.
        to.Png("Clinic/gauge_fill", Picture.Centred(60, 260, canvas => canvas.Fill(Shape.Box(-12, -89, 24, 178, 12), Palette.Teal, Palette.Sun, new SKColor(0xFFFF6F80))));

        to.Png("Clinic/beat", Picture.Centred(330, 120, canvas =>
        {
            // Begins and ends flat at y 10, so the line leaves the picture at the height at which
            // it came in.
            var line = Shape.Path("M-150 10 L-120 10 L-112 -4 L-104 10 L-96 10 L-88 -38 L-76 38 L-68 10 L-24 10 L-16 -4 L-8 10 L0 10 L8 -38 L20 38 L28 10 L70 10 L78 -4 L86 10 L94 10 L102 -38 L114 38 L122 10 L150 10");
            canvas.Line(line, Palette.Pink.Lighter(0.5f).Fade(0.6f), 14, 4);
            canvas.Line(line, Palette.Pink, 7);
        }));
    }

    /// <summary>
    /// Paints into a layer, and the shadow is made from the finished layer on Restore. Drawn
    /// straight onto the canvas, each part would throw a shadow on the parts beneath it. `draw` has
    /// to undo every Save it makes, or Restore would close the wrong level.
    /// </summary>
    static void Thing(SKCanvas canvas, Action draw)
    {
        using var shadow = SKImageFilter.CreateDropShadow(0, 5, 4, 4, Palette.Plum.Fade(0.34f));
        using var paint = new SKPaint { ImageFilter = shadow };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    // ------------------------------------------------------------------ ouchies

    static readonly SKColor Sore = new(0xFFFF8C98), Blue = new(0xFFA98BF0);

    /// <summary>
    /// Sore and Blue are read while this table is built, and static fields are set in the order of
    /// the text, so they must stay above it. Hair is painted before Body, which hides its roots;
    /// FaceY sets the height of the face for each shape.
    /// </summary>
    static readonly (string Name, SKColor Colour, SKPath Body, float FaceY, Action<SKCanvas> Hair)[] ouchies =
    [
        ("scratch", Sore, Shape.Oval(0, 8, 23, 20), 9, canvas =>
        {
            // `lean` bends a hair and also moves its tip, so the three spread out: their tips are
            // at x -11, 12 and 35.
            foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(-13, -2), (0, 3), (13, 8)]) canvas.Puff(Shape.Path($"M{x} -6 Q{x + lean} -22 {x + lean * 2 + 6} -32").Line(7), Sore.Darker(0.14f), 1.5f);
        }),
        ("bruise", Blue, Shape.Circle(-17, 4, 15).Join(Shape.Circle(-8, -12, 16)).Join(Shape.Circle(11, -11, 16)).Join(Shape.Circle(19, 6, 14)).Join(Shape.Circle(6, 16, 15)).Join(Shape.Circle(-8, 16, 14)), 2, _ => { }),
        ("rash", Sore, Shape.Circle(0, 4, 21), 5, canvas =>
        {
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-25, -19, 8), (3, -29, 6.5f), (28, -14, 7), (-31, 6, 5), (30, 14, 4.5f)]) canvas.Puff(Shape.Circle(x, y, size), Sore, 2);
        }),
        ("splinter", Sore, Shape.Oval(0, 10, 23, 19), 11, canvas =>
        {
            canvas.Puff(Shape.Path("M4 2 L16 -32").Line(10), Palette.Wood, 2);
            canvas.Puff(Shape.Path("M13 -18 Q30 -28 34 -12 Q22 -6 13 -18 Z"), Palette.Green, 1.5f);
        }),
    ];

    [Makes("clinic/ouchies")]
    static void Ouchies(Output to)
    {
        // Picked by the same index as the ouchies, so there must be at least as many colours here
        // as entries there. Otherwise the two have nothing to do with each other.
        SKColor[] plasters = [Palette.Pink, Palette.Violet, Palette.Teal, Palette.Sun];
        for (var i = 0; i < ouchies.Length; i++)
        {
            var (name, colour, body, faceY, hair) = ouchies[i];
            for (var mood = Mood.Sulks; mood <= Mood.Laughs; mood++)
                to.Png($"Clinic/{name}_{(int)mood + 1}", Picture.Centred(96, canvas =>
                {
                    // A pale halo keeps it readable on every skin.
                    canvas.Fill(body.Grow(6), new SKColor(0xFFFFF1EA).Fade(0.72f), 4);
                    hair(canvas);
                    canvas.Puff(body, colour, 3.5f);
                    // The ink is a dark shade of the ouchie's own colour, in place of the usual
                    // one.
                    Face(canvas, 0, faceY, 25, mood, colour.Darker(0.72f));
                }));
            to.Png($"Clinic/plaster_{i + 1}", Picture.Centred(110, canvas =>
            {
                // Even ones tilt one way and odd ones the other.
                canvas.RotateDegrees(i % 2 == 0 ? -28 : 24);
                Thing(canvas, () => canvas.Puff(Shape.Box(-42, -14, 84, 28, 14), plasters[i].Lighter(0.12f), 2.5f));
                // Three columns and two rows on each wing. The row comes from whole-number
                // division: dot 4 is in column 1 and row 1, at (30.4, 5), and `side` mirrors it.
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    for (var dot = 0; dot < 6; dot++) canvas.Fill(Shape.Circle(side * (25 + dot % 3 * 5.4f), dot / 3 * 10 - 5, 1.3f), Palette.White.Fade(0.8f));
                canvas.Puff(Shape.Box(-16, -12, 32, 24, 7), plasters[i].Lighter(0.72f), 1.5f);
                Face(canvas, 0, -1, 19, Mood.Laughs);
            }));
        }
        // Draw is used here with coordinates from the corner, so the circle's middle is (32, 32).
        // The last stop keeps the red and only loses its opacity, so the spot fades out with no
        // hard edge.
        to.Png("Clinic/sore", Picture.Draw(64, 64, canvas => canvas.Fill(Shape.Circle(32, 32, 32), Effects.Glow(new(32, 32), 32, new SKColor(0xFFFF5A6A).Fade(0.62f), new SKColor(0xFFFF5A6A).Fade(0.4f), new SKColor(0xFFFF5A6A).Fade(0)))));
    }
}
