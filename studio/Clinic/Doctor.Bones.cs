/*
 * Draws three bone puzzles, the glowing pictures for the ray machine and the machine itself, and
 * writes them through Output. The puzzles table holds the geometry; Bones turns each entry into a
 * board with empty slots, five loose pieces and a heart in three moods, and gathers the places of
 * the pieces for a table that it writes last. BoneShape gives the outline that slots, pieces and
 * sore pictures share, so they fit one another, and Bone paints such an outline with a glow. Face,
 * Thing and the pale colours come from the other half of Doctor.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;

namespace Studio.Clinic;

// Bones, which glow: what is put together of them, and the machine through which they are seen.
partial class Doctor
{
    /// <summary>
    /// A shaft with two round knobs at each end, joined into one outline. The two points must
    /// differ, because the direction between them is divided by its length. The knobs reach past
    /// both points by 0.6 of their radius, so the outline is longer than the distance given.
    /// </summary>
    static SKPath BoneShape(SKPoint from, SKPoint to, float thick)
    {
        var (x, y) = (to.X - from.X, to.Y - from.Y);
        var length = MathF.Sqrt(x * x + y * y);
        (x, y) = (x / length, y / length);
        var knob = thick * 0.42f;
        // The shaft starts a little inside the ends so that it stays hidden between the knobs. The
        // limit of 0.3 keeps at least 40% of the length for a short, thick bone. At length 54 and
        // thickness 14 it is min(5.6, 16.2) = 5.6.
        var inset = MathF.Min(thick * 0.4f, length * 0.3f);
        var shape = Shape.Taper(new(from.X + x * inset, from.Y + y * inset), thick * 0.42f, new(to.X - x * inset, to.Y - y * inset), thick * 0.42f);
        // (x, y) points along the bone and (-y, x) across it; `into` turns the first so that both
        // ends are pulled inwards. Knob centres lie 0.86 of a radius off the axis, so a pair
        // overlaps but leaves a notch at the tip.
        foreach (var (end, into) in ((SKPoint, float)[])[(from, 1), (to, -1)])
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                shape = shape.Join(Shape.Circle(end.X + x * into * knob * 0.4f - y * side * knob * 0.86f, end.Y + y * into * knob * 0.4f + x * side * knob * 0.86f, knob));
        return shape;
    }

    static void Bone(SKCanvas canvas, SKPoint from, SKPoint to, float thick, SKColor colour)
    {
        var bone = BoneShape(from, to, thick);
        // The wider, half-clear shape goes first, so that the bone covers its middle and a rim
        // stays visible. All sizes follow the thickness, which keeps the look the same at any
        // scale.
        canvas.Fill(bone.Grow(thick * 0.12f), colour.Fade(0.5f), thick * 0.3f);
        canvas.Puff(bone, colour, thick * 0.14f);
    }

    /// <summary>What can be put together: one bone that is there and has the face, and five that lie beside it. y down. `OnHer` is how it lies
    /// when it is seen on her: her hand hangs down.</summary>
    sealed record Puzzle(string Name, SKMatrix OnHer, SKPath Heart, SKPoint Face, (float X, float Y, float ToX, float ToY, float Thick)[] Pieces, (float X, float Y, float ToX, float ToY, float Thick)[] Rest);

    /// <summary>
    /// Each entry needs five Pieces, as Bones counts to five and boneColours has five entries. A
    /// piece's position here also picks its colour, its sign and its number in the file names.
    /// </summary>
    static readonly Puzzle[] puzzles =
    [
        new("hand", SKMatrix.CreateRotationDegrees(-18).PreConcat(SKMatrix.CreateScale(1, -1)), Shape.Path("M-74 -4 C-70 -40 70 -40 86 6 C96 70 50 146 0 148 C-50 146 -92 70 -74 -4 Z"), new(4, 58),
            [(-92, 58, -156, -18, 38), (-54, -52, -80, -172, 38), (-4, -62, -8, -202, 40), (46, -52, 66, -176, 38), (92, -14, 136, -108, 34)],
            [(-26, 178, -26, 240, 30), (30, 178, 30, 240, 30)]),
        new("foot", SKMatrix.Identity, Shape.Path("M-92 26 C-88 -18 66 -30 100 30 C112 72 64 104 56 152 C50 204 -50 204 -56 152 C-62 108 -96 80 -92 26 Z"), new(0, 92),
            [(-78, -40, -104, -138, 50), (-16, -60, -24, -176, 36), (36, -52, 50, -154, 33), (82, -26, 110, -112, 30), (118, 22, 162, -40, 27)],
            []),
        new("arm", SKMatrix.Identity, Shape.Circle(58, 128, 54), new(58, 128),
            [(83, 56, 115, -61, 53), (112, -106, 149, -154, 46), (-13, 105, -88, 60, 33), (-13, 157, -103, 117, 33), (-110, 38, -135, -37, 44)],
            []),
    ];

    static readonly SKColor[] boneColours = [new(0xFFFF9DB8), new(0xFFFFD978), new(0xFF9BEBC0), new(0xFF94CCFF), new(0xFFCDB0FF)];

    /// <summary>A second mark beside the colour, for whoever doesn't tell colours apart.</summary>
    static SKPath Sign(int piece, float size) => piece switch
    {
        0 => Shape.Heart(0, 0, size * 2),
        1 => Shape.Star(0, 0, size * 1.1f),
        2 => Shape.Path("M0 -12 C4 -5 9 0 9 5 A9 9 0 0 1 -9 5 C-9 0 -4 -5 0 -12 Z").Scale(size / 11),
        3 => Shape.Circle(0, 0, size).Cut(Shape.Circle(size * 0.5f, -size * 0.35f, size * 0.85f)),
        _ => Enumerable.Range(0, 5).Select(i => Shape.Circle(size * 0.6f * MathF.Sin(i * 1.2566f), -size * 0.6f * MathF.Cos(i * 1.2566f), size * 0.45f)).Aggregate(Shape.Circle(0, 0, size * 0.4f), (all, leaf) => all.Join(leaf)),
    };

    [Makes("clinic/bones")]
    static void Bones(Output to)
    {
        var places = new List<string>();
        foreach (var puzzle in puzzles)
        {
            SKPath Piece(int i) => BoneShape(new(puzzle.Pieces[i].X, puzzle.Pieces[i].Y), new(puzzle.Pieces[i].ToX, puzzle.Pieces[i].ToY), puzzle.Pieces[i].Thick);
            var flesh = puzzle.Heart.Grow(16);
            for (var i = 0; i < 5; i++) flesh = flesh.Join(Piece(i).Grow(13));
            // These start 50 higher than the bone, so that the flesh runs into the palm: the
            // hand's begin at y 128, and its heart reaches down to 148. This counts on bones that
            // point downwards.
            foreach (var bone in puzzle.Rest) flesh = flesh.Join(Shape.Taper(new(bone.X, bone.Y - 50), bone.Thick, new(bone.ToX, bone.ToY), bone.Thick));

            // Next to the middle of the board, y up; the game reads it.
            void Place(int piece, SKRect box) => places.Add($"{puzzle.Name},{piece},{box.MidX:0.#},{10 - box.MidY:0.#}");

            // It has the same middle as the bones' places, so nothing has to be measured.
            to.Png($"Clinic/{puzzle.Name}_board", Picture.Draw(420, 520, canvas =>
            {
                // The origin lies 10 above the middle of the board, which is at y 260. That is
                // where the 10 in Place comes from: the arm's heart has its middle at (58, 128)
                // and gets the row "arm,0,58,-118".
                canvas.Translate(210, 250);
                canvas.Fill(flesh, new SKColor(0xFF8FA8FF).Fade(0.20f));
                canvas.Line(flesh, new SKColor(0xFFB9C8FF).Fade(0.5f), 2.5f);
                for (var i = 0; i < 5; i++)
                {
                    // Growing evenly on all sides leaves the middle where it was, so the place
                    // written for the loose piece holds for its slot too.
                    var slot = Piece(i).Grow(1);
                    canvas.Fill(slot, new SKColor(0xFF20185E).Fade(0.6f));
                    canvas.Fill(slot, boneColours[i].Fade(0.26f));
                    // Round caps add half the stroke width to both ends of a dash, so 9 on and 7
                    // off look like 12 and 4.
                    using var dashes = SKPathEffect.CreateDash([9, 7], 0);
                    using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, Color = boneColours[i], PathEffect = dashes };
                    canvas.DrawPath(slot, pen);
                    canvas.Fill(Sign(i, 9).Move(slot.TightBounds.MidX, slot.TightBounds.MidY), boneColours[i]);
                }
                foreach (var bone in puzzle.Rest) Bone(canvas, new(bone.X, bone.Y), new(bone.ToX, bone.ToY), bone.Thick, Glass.Lighter(0.4f));
            }));
            var heart = puzzle.Heart.TightBounds;
            Place(0, heart);
            // Runs over the first three moods, values 0 to 2, which gives the endings _1 to _3.
            for (var mood = Mood.Sulks; mood <= Mood.Laughs; mood++)
                to.Png($"Clinic/{puzzle.Name}_{(int)mood + 1}", Picture.Centred(heart.Width + 40, heart.Height + 40, canvas =>
                {
                    // Moves the middle of the heart to the middle of its picture, the same point
                    // that Place has written down.
                    canvas.Translate(-heart.MidX, -heart.MidY);
                    canvas.Fill(puzzle.Heart.Grow(4), Glass.Fade(0.5f), 7);
                    canvas.Puff(puzzle.Heart, Glass.Lighter(0.55f), 6);
                    Face(canvas, puzzle.Face.X, puzzle.Face.Y, 56, mood, new(0xFF3A3486));
                }));
            for (var i = 0; i < 5; i++)
            {
                // A for loop shares one `i` among its closures, so the drawing gets a copy of its
                // own.
                var (piece, shape) = (i, Piece(i));
                var box = shape.TightBounds;
                to.Png($"Clinic/{puzzle.Name}_piece_{i + 1}", Picture.Centred(box.Width + 50, box.Height + 50, canvas =>
                {
                    canvas.Translate(-box.MidX, -box.MidY);
                    canvas.Fill(shape.Grow(4), boneColours[piece].Fade(0.5f), 7);
                    canvas.Puff(shape, boneColours[piece].Lighter(0.12f), 5);
                    canvas.Fill(Sign(piece, 9).Move(box.MidX, box.MidY), boneColours[piece].Darker(0.42f));
                }));
                Place(i + 1, box);
            }
        }

        // Through the machine's glass she is seen like this.
        to.Stretching("Clinic/ray_bone", 30, 70, canvas => Bone(canvas, new(0, -27), new(0, 27), 14, Glass.Lighter(0.4f)), margin: 6);
        to.Png("Clinic/ray_moon", Picture.Centred(150, canvas =>
        {
            canvas.Fill(Shape.Circle(0, 0, 62), Glass.Fade(0.5f), 7);
            canvas.Puff(Shape.Circle(0, 0, 60), Glass.Lighter(0.5f), 5);
            Face(canvas, 0, 8, 62, Mood.Laughs, new(0xFF3A3486));
        }));
        to.Png("Clinic/ray_ribs", Picture.Centred(160, 190, canvas =>
        {
            var ribs = Shape.Path("M0 -80 L0 84").Line(13);
            // Four pairs, 32 apart, each 3 narrower than the one above; the minus before a brace
            // is part of the path text. The last left rib is "M0 34 C-44 22 -57 46 -35 60". All
            // are joined before painting, so no seam shows at the spine.
            for (var i = 0; i < 4; i++) ribs = ribs.Join(Shape.Path($"M0 {-62 + i * 32} C-44 {-74 + i * 32} -{66 - i * 3} {-50 + i * 32} -{44 - i * 3} {-36 + i * 32} M0 {-62 + i * 32} C44 {-74 + i * 32} {66 - i * 3} {-50 + i * 32} {44 - i * 3} {-36 + i * 32}").Line(10));
            canvas.Fill(ribs.Grow(2), Glass.Fade(0.5f), 5);
            canvas.Puff(ribs, Glass.Lighter(0.4f), 2.5f);
        }));
        foreach (var puzzle in puzzles)
            to.Png($"Clinic/sore_{puzzle.Name}", Picture.Centred(150, canvas =>
            {
                canvas.Scale(0.30f);
                var whole = puzzle.Heart;
                foreach (var (x, y, toX, toY, thick) in puzzle.Pieces) whole = whole.Join(BoneShape(new(x, y), new(toX, toY), thick));
                whole = whole.Change(puzzle.OnHer);
                // Only the point is mapped, not the canvas, so the face follows the heart but
                // stays upright and unmirrored. For the hand, y is flipped first and then turned:
                // (4, 58) ends near (-14, -56).
                var face = puzzle.OnHer.MapPoint(puzzle.Face);
                canvas.Fill(whole.Grow(8), new SKColor(0xFFFF7C92).Fade(0.6f), 20);
                canvas.Puff(whole, new(0xFFFFB3C2), 10);
                Face(canvas, face.X, face.Y, 74, Mood.Sulks, new(0xFF8A2D50));
            }));

        to.Png("Clinic/machine_small", Picture.Centred(260, 330, canvas =>
        {
            Thing(canvas, () =>
            {
                canvas.Puff(Shape.Box(-17, 84, 34, 66, 17), Palette.Pink, 4);
                // The window is a real hole, so what lies behind the picture shows through it. The
                // rim drawn afterwards follows the same box and covers the cut edge.
                canvas.Puff(Shape.Box(-113, -101, 226, 202, 46).Cut(Shape.Box(-90, -80, 180, 150, 26)), Palette.Teal, 5);
            });
            canvas.Line(Shape.Box(-90, -80, 180, 150, 26), Milk, 4);
            foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(-16, Palette.Pink), (0, Palette.Sun), (16, Palette.Green)]) canvas.Fill(Shape.Circle(x, 86, 4.5f), colour);
        }));
        to.Png("Clinic/machine", Picture.Draw(1040, 690, canvas =>
        {
            canvas.Translate(520, 338);
            Thing(canvas, () => canvas.Puff(Shape.Box(-500, -320, 1000, 640, 92), Palette.Teal, 9));
            var glass = Shape.Box(-458, -284, 916, 546, 54);
            canvas.Fill(glass.Grow(7), Milk);
            canvas.Fill(glass, new SKColor(0xFF5B4BD0), new SKColor(0xFF3A2C9C), new SKColor(0xFF2B2080));
            canvas.Inside(glass, () =>
            {
                // One counter serves both directions. Lines run past the glass on all sides, and
                // Inside trims them to its round corners.
                for (var at = -450; at < 460; at += 45) canvas.Line(Shape.Path($"M{at} -300 V300 M-470 {at} H470"), Palette.White.Fade(0.05f), 2);
                canvas.Fill(Shape.Path("M-470 -300 L-160 -300 L-470 40 Z"), Palette.White.Fade(0.07f));
            });
            canvas.Fill(Shape.Box(32, -254, 396, 486, 40), new SKColor(0xFF181052).Fade(0.45f));
            foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(-34, Palette.Pink), (0, Palette.Sun), (34, Palette.Green)]) canvas.Fill(Shape.Circle(x, 292, 8), colour);
        }));
        to.Text("Clinic/bones.csv", $"puzzle,piece,x,y\n{string.Join('\n', places)}\n");
    }
}
