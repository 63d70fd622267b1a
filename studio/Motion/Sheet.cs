/*
 * Draws stick-and-ball figures of a movement into bitmaps, so that poses, camera work and trails
 * can be judged by eye. Each public Of lays out a grid of cells, paints floor and supports first
 * and the figure over them, and returns a bitmap that the caller owns and may hand to Save.
 * Figures go through one path: Pieces turns a Stance into thick line segments, and the private
 * Draw sorts and strokes them through a projection passed in as a function. The public Draw
 * supplies a parallel projection, the camera rig sheet one with perspective.
 */
using SkiaSharp;
using Studio.People;

namespace Studio.Motion;

/// <summary>Pictures to judge a movement by: many moments from the side and from the front, and the trails of hips, hands and feet.</summary>
static class Sheet
{
    static readonly SKColor skin = new(0xff, 0xce, 0xae), suit = new(0xd8, 0x3a, 0x94), suitDark = new(0x7a, 0x3c, 0xc4), hair = new(0x6b, 0x3e, 0x28),
        farSkin = new(0xe3, 0xa8, 0x8a), paper = new(0xee, 0xf1, 0xfb), ink = new(0x30, 0x2a, 0x50);

    static readonly SKTypeface letters = Letters.Font.Latin.Open();

    /// <summary>
    /// A stroke with round ends. Thick is its full width in metres, so two ends that almost meet
    /// make a ball.
    /// </summary>
    sealed record Piece(Vector3 A, Vector3 B, float Thick, SKColor Color);

    /// <summary>
    /// Reads only Places and World, so a stance whose Hips or Turns were changed has to be settled
    /// before it is drawn.
    /// </summary>
    static List<Piece> Pieces(Stance stance)
    {
        var pieces = new List<Piece>();
        // Offsets added to a bone's place are given in that bone's own axes and turned by its
        // World rotation, so they follow it when she is upside down.
        Vector3 P(string bone) => stance.Places[Skeleton.Index("Bip001 " + bone)];
        Quaternion Q(string bone) => stance.World[Skeleton.Index("Bip001 " + bone)];
        void Add(Vector3 a, Vector3 b, float thick, SKColor color) => pieces.Add(new(a, b, thick, color));

        Add(P("Pelvis") + Vector3.Transform(new(0, -.02f, 0), Q("Pelvis")), P("Spine1"), .135f, suitDark);
        Add(P("Spine1"), P("Spine2") + Vector3.Transform(new(0, .04f, 0), Q("Spine2")), .14f, suit);
        Add(P("Neck"), P("Head"), .05f, skin);
        Add(P("Head") + Vector3.Transform(new(0, .105f, .012f), Q("Head")), P("Head") + Vector3.Transform(new(0, .09f, .022f), Q("Head")), .225f, skin);
        // Hair is a slightly larger ball set back from the face, and the sorting in Draw decides
        // which one shows. From straight ahead the face scores .012 + .022 + .225 = .259 against
        // .203 for the hair and covers it; from behind it is .191 against .267, and the hair wins.
        // Changing these offsets or widths can turn that order round.
        Add(P("Head") + Vector3.Transform(new(0, .12f, -.012f), Q("Head")), P("Head") + Vector3.Transform(new(0, .125f, -.02f), Q("Head")), .235f, hair);
        foreach (var x in new[] { -1f, 1f })
            Add(P("Head") + Vector3.Transform(new(x * .043f, .09f, .128f), Q("Head")), P("Head") + Vector3.Transform(new(x * .043f, .08f, .128f), Q("Head")), .022f, ink);
        Add(P("Head") + Vector3.Transform(new(0, .05f, .128f), Q("Head")), P("Head") + Vector3.Transform(new(0, .047f, .13f), Q("Head")), .014f, farSkin);
        foreach (var side in new[] { "L", "R" })
        {
            // The tone goes by the side of the body, not by distance: right limbs are darker in
            // every view, which keeps left and right apart in a flat picture.
            var tone = side == "L" ? skin : farSkin;
            Add(P(side + " UpperArm"), P(side + " Forearm"), .05f, side == "L" ? suit : new(0xb0, 0x2c, 0x78));
            Add(P(side + " Forearm"), P(side + " Hand"), .04f, tone);
            Add(P(side + " Thigh"), P(side + " Calf"), .078f, tone);
            Add(P(side + " Calf"), P(side + " Foot"), .055f, tone);
            Add(P(side + " Foot") + Vector3.Transform(new(0, -.045f, -.02f), Q(side + " Foot")), P(side + " Toe0"), .036f, tone);
            Add(P(side + " Toe0"), P(side + " Toe0") + Vector3.Transform(new(0, 0, .035f), Q(side + " Toe0")), .028f, tone);
            for (var f = 0; f < 5; f++)
            {
                Vector3 a = P($"{side} Hand"), b = P($"{side} Finger{f}"), c = P($"{side} Finger{f}1"), d = P($"{side} Finger{f}2");
                Add(a, b, .02f, tone);
                Add(b, c, .0125f, tone);
                Add(c, d, .012f, tone);
                // No further bone marks the fingertip, so the last link borrows its length and
                // direction from its own offset to its parent, turned by its own rotation.
                Add(d, d + Vector3.Transform((Skeleton.Bones[Skeleton.Index($"Bip001 {side} Finger{f}2")].Place) * .95f, Q($"{side} Finger{f}2")), .0115f, tone);
            }
        }
        return pieces;
    }

    /// <summary>The figure seen from a direction, as a flat picture; near parts cover far ones.</summary>
    public static void Draw(SKCanvas canvas, Stance stance, Vector3 from, Vector3 aim, Vector2 middle, float scale, byte alpha = 255)
    {
        // Points from the figure towards the viewer and may have any length but zero. It must not
        // be vertical either, or the cross product below has no direction.
        var depth = Vector3.Normalize(from);
        // The order of the factors decides left and right: seen from +Z, +X lies to the left. The
        // camera sheet uses the same handedness; swapping the factors in one place would mirror
        // that picture.
        var right = Vector3.Normalize(Vector3.Cross(depth, Vector3.UnitY));
        var up = Vector3.Cross(right, depth);
        Draw(canvas, stance, p => (new(middle.X + Vector3.Dot(p - aim, right) * scale, middle.Y - Vector3.Dot(p - aim, up) * scale), scale, Vector3.Dot(p, depth)), alpha);
    }

    /// <summary>
    /// For a point, see gives its pixel, the pixels per metre there, and a nearness in metres that
    /// grows towards the viewer.
    /// </summary>
    static void Draw(SKCanvas canvas, Stance stance, Func<Vector3, (SKPoint Point, float Scale, float Near)> see, byte alpha)
    {
        using var brush = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        // Far pieces are painted first. The sum is twice the nearness of the piece's front
        // surface: the middle of its two ends plus half its thickness.
        foreach (var piece in Pieces(stance).OrderBy(piece => see(piece.A).Near + see(piece.B).Near + piece.Thick))
        {
            var (a, scale, _) = see(piece.A);
            var b = see(piece.B).Point;
            brush.Color = ink.WithAlpha((byte)(alpha / 3));
            brush.StrokeWidth = piece.Thick * scale + 1.6f;
            canvas.DrawLine(a, b, brush);
            brush.Color = piece.Color.WithAlpha(alpha);
            brush.StrokeWidth = piece.Thick * scale;
            canvas.DrawLine(a, b, brush);
        }
    }

    /// <summary>What a camera rig shows, on a floor with lines a metre apart.</summary>
    public static SKBitmap Of(CameraRig rig)
    {
        const int count = 20, columns = 5, width = 312, height = 200;
        var picture = new SKBitmap(columns * width, (count + columns - 1) / columns * height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(paper);
        using var text = new SKPaint { Color = ink, IsAntialias = true };
        using var line = new SKPaint { Color = new(0xb4, 0xbe, 0xe6), IsAntialias = true };
        using var font = new SKFont(letters, 12);
        for (var i = 0; i < count; i++)
        {
            // Spreads the cells evenly and includes both the first and the last frame; a rig of
            // fewer than 20 frames repeats some.
            var frame = (rig.Frames - 1) * i / (count - 1);
            float x = i % columns * width, y = i / columns * height;
            Vector3 place = rig.Places[frame], way = Vector3.Normalize(rig.Looks[frame] - place);
            var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
            var up = Vector3.Cross(way, right);
            // Pixels per metre at a distance of one metre. View is the whole vertical angle in
            // degrees: with 30, it is 100 / tan 15°, about 373.
            var focal = height / 2 / MathF.Tan(float.DegreesToRadians(rig.View / 2));
            (SKPoint, float, float) See(Vector3 p)
            {
                // Held at 5 cm or more, so that points beside or behind the camera neither divide
                // by zero nor flip over.
                var far = MathF.Max(Vector3.Dot(p - place, way), .05f);
                return (new(x + width / 2 + Vector3.Dot(p - place, right) * focal / far, y + height / 2 - Vector3.Dot(p - place, up) * focal / far), focal / far, -far);
            }
            canvas.Save();
            canvas.ClipRect(new(x, y, x + width - 2, y + height - 2));
            // Lines are drawn in pieces a metre long, because a piece with an end less than 20 cm
            // ahead of the camera is left out. A line passing the camera thus loses only those
            // pieces, not its whole length.
            for (var n = -14; n <= 14; n++)
                for (var m = -14; m < 14; m++)
                    foreach (var (a, b) in new[] { (new Vector3(n, 0, m), new Vector3(n, 0, m + 1)), (new Vector3(m, 0, n), new Vector3(m + 1, 0, n)) })
                        if (Vector3.Dot(a - place, way) > .2f && Vector3.Dot(b - place, way) > .2f) canvas.DrawLine(See(a).Item1, See(b).Item1, line);
            // Turns a frame of the rig into one counted at Mover.Rate, which rig.At takes, and
            // stops at the last.
            Draw(canvas, rig.At(Math.Min(frame * Mover.Rate / Engine.Clip.FramesPerSecond, rig.LastFrame)), See, 255);
            canvas.DrawText((frame / 30f).ToString("0.00"), x + 4, y + 14, SKTextAlign.Left, font, text);
            canvas.Restore();
        }
        return picture;
    }

    /// <summary>
    /// The argument y is the pixel row where aim lands; the floor lies below it by aim's height
    /// above ground. With aim .76 m up and 113 pixels to the metre, that is 86 pixels.
    /// </summary>
    static void Floor(SKCanvas canvas, float x, float y, float width, Vector3 aim, float scale, float ground)
    {
        using var line = new SKPaint { Color = new(0xa9, 0xb4, 0xe0), StrokeWidth = 2 };
        var at = y + (aim.Y - ground) * scale;
        canvas.DrawLine(x, at, x + width, at, line);
    }

    /// <summary>
    /// Times are in seconds, and a negative to means the end of the plan. Above are 16 moments,
    /// each from the side and below that from ahead; a strip with the trails runs underneath.
    /// </summary>
    public static SKBitmap Of(Mover mover, float from, float to)
    {
        if (to < 0) to = mover.Plan.Length;
        const int count = 16, columns = 8, rows = count / columns, cell = 195, trail = 250;
        var picture = new SKBitmap(columns * cell, rows * cell * 2 + trail);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(paper);
        using var text = new SKPaint { Color = ink, IsAntialias = true };
        using var font = new SKFont(letters, 12);
        var scale = cell / 1.72f;

        // From the side of where she goes, and from ahead.
        var way = mover[(int)(to * Mover.Rate)].Hips - mover[(int)(from * Mover.Rate)].Hips;
        // Only movement across the floor counts. Half a metre or less is taken as staying in place
        // and gives +Z, which also avoids normalising a zero vector.
        way = new Vector3(way.X, 0, way.Z).Length() > .5f ? Vector3.Normalize(new(way.X, 0, way.Z)) : Vector3.UnitZ;
        // The first view is the way turned by a quarter, so she travels from left to right; the
        // second looks back at her from ahead. The .06 lifts the eye by about 3 degrees.
        Vector3[] views = [new Vector3(way.Z, .06f, -way.X), way with { Y = .06f }];
        for (var i = 0; i < count; i++)
        {
            var time = from + (to - from) * i / (count - 1);
            // The end of the plan can round to one past the last frame, hence the cap.
            var frame = Math.Min((int)MathF.Round(time * Mover.Rate), mover.Frames - 1);
            var stance = mover[frame];
            float x = i % columns * cell, y = i / columns * cell * 2;
            for (var view = 0; view < 2; view++)
            {
                // The view follows her hips across the floor, but upwards only once they are more
                // than .76 m above ground. Until then the floor line stays put and a crouch shows
                // as a crouch.
                var aim = new Vector3(stance.Hips.X, MathF.Max(mover.Plan.Ground + .76f, stance.Hips.Y), stance.Hips.Z);
                canvas.Save();
                canvas.ClipRect(new(x, y + view * cell, x + cell, y + view * cell + cell));
                Floor(canvas, x, y + view * cell + cell * .52f, cell, aim, scale, mover.Plan.Ground);
                Supports(canvas, mover, views[view], aim, new(x + cell / 2f, y + view * cell + cell * .52f), scale);
                Draw(canvas, stance, views[view], aim, new(x + cell / 2f, y + view * cell + cell * .52f), scale);
                canvas.Restore();
            }
            canvas.DrawText(time.ToString("0.00"), x + 4, y + 14, SKTextAlign.Left, font, text);
        }
        Trails(canvas, mover, from, to, new(0, rows * cell * 2, columns * cell, rows * cell * 2 + trail));
        return picture;
    }

    /// <summary>What carries her, as lines: from one end to the other.</summary>
    static readonly Dictionary<string, (Vector3 From, Vector3 To, float Thick)> shown = new()
    {
        ["beam"] = (new(-2.5f, .882f, 0), new(2.5f, .882f, 0), .1f),
        ["low"] = (new(-1.2f, 1.45f, -.8f), new(1.2f, 1.45f, -.8f), .035f), ["high"] = (new(-1.2f, 2.2f, .8f), new(1.2f, 2.2f, .8f), .035f),
        ["board"] = (new(10.8f, .08f, 0), new(11.5f, .13f, 0), .05f), ["table"] = (new(11.75f, .93f, 0), new(12.6f, .95f, 0), .22f),
    };

    static void Supports(SKCanvas canvas, Mover mover, Vector3 from, Vector3 aim, Vector2 middle, float scale)
    {
        var right = Vector3.Normalize(Vector3.Cross(from, Vector3.UnitY));
        SKPoint See(Vector3 p) => new(middle.X + Vector3.Dot(p - aim, right) * scale, middle.Y - (p - aim).Y * scale);
        using var pen = new SKPaint { Color = new(0xf0, 0xb0, 0xc8), IsAntialias = true, StrokeCap = SKStrokeCap.Round };
        // Keys without a support drop out, and each support is drawn once. Its name must have an
        // entry in shown, or the lookup throws.
        foreach (var name in mover.Plan.Keys.Select(key => key.On?.Name).OfType<string>().Distinct())
        {
            pen.StrokeWidth = shown[name].Thick * scale;
            canvas.DrawLine(See(shown[name].From), See(shown[name].To), pen);
        }
    }

    static void Trails(SKCanvas canvas, Mover mover, float from, float to, SKRect area)
    {
        int a = (int)(from * Mover.Rate), b = Math.Min((int)(to * Mover.Rate), mover.Frames - 1);
        // Needs from no later than to: a range that runs backwards by more than one frame gives a
        // negative count, which throws.
        var hips = Enumerable.Range(a, b - a + 1).Select(f => mover[f].Hips).ToList();
        // The longer way across the floor lies across the picture.
        Vector3 least = hips.Aggregate(Vector3.Min), most = hips.Aggregate(Vector3.Max);
        var along = most.Z - least.Z >= most.X - least.X;
        // Adds 1.1 m of room at either end for her body, and keeps a length even if she never
        // leaves the spot.
        var length = MathF.Max(along ? most.Z - least.Z : most.X - least.X, .01f) + 2.2f;
        // The strip shows at least 2.5 m of height, so 250 pixels give at most 100 to the metre; a
        // path that needs more than 15.6 m makes it smaller.
        var scale = MathF.Min(area.Width / length, area.Height / 2.5f);
        var view = along ? new Vector3(1, 0, 0) : new Vector3(0, 0, 1);
        var aim = (least + most) / 2;
        aim.Y = mover.Plan.Ground + 1.1f;
        var middle = new Vector2(area.MidX, area.MidY);
        Floor(canvas, area.Left, middle.Y, area.Width, aim, scale, mover.Plan.Ground);
        // About three figures to the metre, bounded so that a short path still shows some and a
        // long one doesn't smear. The loop draws one more than this, to include both ends.
        var ghosts = Math.Clamp((int)(length * 3), 6, 26);
        // Faint, and drawn before the trails so that the coloured lines stay on top.
        for (var i = 0; i <= ghosts; i++) Draw(canvas, mover[a + (b - a) * i / ghosts], view, aim, middle, scale, 60);
        var right = Vector3.Normalize(Vector3.Cross(view, Vector3.UnitY));
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.6f };
        foreach (var (bone, color) in new[] { (Body.Pelvis, new SKColor(0x20, 0x20, 0x60)), (Body.Hand[0], new(0xe0, 0x20, 0x80)), (Body.Hand[1], new(0xff, 0x90, 0x20)), (Body.Foot[0], new(0x10, 0x90, 0xd0)), (Body.Foot[1], new(0x20, 0xa0, 0x50)) })
        {
            pen.Color = color;
            using var path = new SKPathBuilder();
            for (var f = a; f <= b; f++)
            {
                var p = mover[f].Places[bone] - aim;
                var point = new SKPoint(middle.X + Vector3.Dot(p, right) * scale, middle.Y - p.Y * scale);
                if (f == a) path.MoveTo(point); else path.LineTo(point);
            }
            using var drawn = path.Detach();
            canvas.DrawPath(drawn, pen);
        }
    }

    /// <summary>Poses of the library, large enough to judge fingers.</summary>
    public static SKBitmap Of(Poses poses, IReadOnlyList<string> names)
    {
        // Fewer names get larger cells: 3 columns of 520 pixels, 4 of 390 or 6 of 260. All divide
        // 1560 evenly, and the height comes out whole as well: 600, 450 or 300.
        var columns = names.Count <= 3 ? 3 : names.Count <= 8 ? 4 : 6;
        int width = 1560 / columns, height = width * 15 / 13;
        var scale = width * .635f;
        var picture = new SKBitmap(columns * width, (names.Count + columns - 1) / columns * height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(paper);
        using var text = new SKPaint { Color = ink, IsAntialias = true };
        using var font = new SKFont(letters, 15);
        for (var i = 0; i < names.Count; i++)
        {
            var stance = new Stance();
            Body.Take(stance, poses[names[i]]);
            // Raises or lowers the hips to bring her lowest point to the floor at 0. Settle has to
            // follow, since drawing reads the places and not the hips alone.
            stance.Hips.Y = -Body.Lowest(stance);
            stance.Settle();
            float x = i % columns * width, y = i / columns * height;
            Floor(canvas, x, y + height * .56f, width - 12, new(0, .76f, 0), scale, 0);
            Draw(canvas, stance, new(.12f, .08f, 1), new(0, .76f, 0), new(x + width * .29f, y + height * .56f), scale);
            Draw(canvas, stance, new(1, .06f, .12f), new(0, .76f, 0), new(x + width * .71f, y + height * .56f), scale);
            canvas.DrawText(names[i], x + 6, y + 18, SKTextAlign.Left, font, text);
        }
        return picture;
    }

    /// <summary>
    /// Creates the folder if needed and replaces a picture of the same name. The bitmap is not
    /// disposed here.
    /// </summary>
    public static void Save(SKBitmap picture, string name)
    {
        var file = Path.Combine(Output.Sheets, "motion", name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
    }
}
