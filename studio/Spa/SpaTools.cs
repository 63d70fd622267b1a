/*
 * Draws the spa's tools and small things as flat pictures, with paths laid from back to front. All
 * walks the table of tools and writes three pictures for each row, asleep, awake and held, by
 * calling the row's drawing and then Face at the row's place and size. The other pictures are
 * written one by one below the loop, some from shared drawings such as Tray, Cell and Cucumber
 * with other arguments. Most drawings have their origin in the middle, while Drop and Cloud count
 * from the corner of their canvas.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;

namespace Studio.Spa;

/// <summary>Her little friends of the spa. Each has the same face twice: asleep until it is its turn, then wide awake. Long ones work at
/// their upper left end, so that the hand hides nothing.</summary>
static class SpaTools
{
    static readonly SKColor Milk = new(0xFFFFFAF3), Mint = new(0xFF5ED0AC), Rose = new(0xFFFF8FB0), Gold = new(0xFFFFC94A), Lilac = new(0xFFB79BF0), Bamboo = new(0xFFD9A85C), Sponge = new(0xFFFFCB57);

    /// <summary>
    /// The name goes into the file names. The face's place is given on the unturned canvas, since
    /// Face is drawn after Leaning has turned back: the swab's tip at (0, -38) lands at (-27, -27)
    /// after the turn of -45 degrees, and that is where its face goes.
    /// </summary>
    static readonly (string Name, Action<SKCanvas> Draw, float FaceX, float FaceY, float FaceSize)[] tools =
    [
        ("cleanser",  DrawSponge,  0,   22,  1.15f), ("mask",    DrawBrush,  13,  15, .72f), ("pimple",    DrawPen,    14, 14, .76f), ("nosestrip", DrawStrip, 0, 2, .86f),
        ("steam",     DrawPot,     2,   20,  1.05f), ("pouch",   DrawRoller, -24, -24, .86f), ("concealer", DrawPuff, 0, -16, 1.1f), ("perfume",   DrawScent, 0, 16, 1.05f),
        ("swab",      DrawSwab,    -27, -27, .70f),
    ];

    [Makes("spa/tools")]
    static void All(Output to)
    {
        foreach (var (name, draw, x, y, size) in tools)
        {
            // The drawing has to leave the canvas as it found it, because the face is placed from
            // the same origin. Only the face differs between asleep and awake, so the pictures can
            // be exchanged without a jump.
            void Whole(SKCanvas canvas, bool awake)
            {
                draw(canvas);
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Scale(size);
                Face(canvas, awake);
                canvas.Restore();
            }
            to.Png($"spa_category/spa_{name}", Picture.Centred(176, canvas => canvas.Sticker(() => Whole(canvas, awake: false))));
            to.Png($"spa_category/spa_{name}_xz", Picture.Centred(176, canvas => canvas.Sticker(() => Whole(canvas, awake: true))));
            // In her hand the white line is gone.
            to.Png($"Spa/{name}_held", Picture.Centred(176, canvas => canvas.Sticker(() => Whole(canvas, awake: true), line: .01f)));
        }
        // The shower has no row in the table, as it needs one picture only, awake and with the
        // thin line of a held tool.
        to.Png("Spa/shower", Picture.Centred(210, canvas => canvas.Sticker(() =>
        {
            DrawShower(canvas);
            canvas.Translate(-13, -10);
            Face(canvas, awake: true);
        }, line: .01f)));
        to.Png("Spa/cucumber", Picture.Centred(130, canvas => Cucumber(canvas, 0)));
        to.Png("Spa/cucumber_bitten", Picture.Centred(130, canvas => Cucumber(canvas, 1)));
        to.Png("Spa/cucumber_rest", Picture.Centred(130, canvas => Cucumber(canvas, 2)));
        to.Png("Spa/star", Picture.Centred(70, canvas => canvas.Sticker(() => Star(canvas, 0, 0, 22), 3)));
        to.Png("Spa/gel", Picture.Centred(56, canvas => Gel(canvas)));
        // These two canvases begin at the corner: Drop moves itself to the middle by 40, and Cloud
        // has coordinates that already fit 80 by 64.
        to.Png("Spa/drop", Picture.Draw(80, 80, Drop));
        to.Png("Spa/cloud", Picture.Draw(80, 64, Cloud));
        to.Png("Spa/flannel", Picture.Centred(250, canvas => canvas.Sticker(() => Flannel(canvas))));
        // The canvas is larger than the tray's top because the thick edge and the shadow come in
        // addition to the width and height given here.
        to.Png("Spa/tray", Picture.Centred(400, 190, canvas => Tray(canvas, 340, 112)));
        to.Png("Spa/saucer", Picture.Centred(260, 140, canvas => Tray(canvas, 200, 74)));
        to.Png("Spa/tick", Picture.Centred(50, canvas => canvas.Sticker(() =>
        {
            canvas.Puff(Shape.Circle(0, 0, 16), Palette.Green, 2);
            canvas.Line(Shape.Path("M-7 0 L-2 6 L8 -6"), Palette.White, 5);
        }, 2.5f)));
        to.Stretching("Spa/bamboo", 100, 112, canvas => Frame(canvas), margin: 28);
        // A tile on which a friend sleeps, and the one whose turn it is.
        to.Png("Spa/cell", Picture.Centred(100, canvas => Cell(canvas, chosen: false)));
        to.Png("Spa/cell_selected", Picture.Centred(100, canvas => Cell(canvas, chosen: true)));
    }

    // ------------------------------------------------------------------ faces

    static void Face(SKCanvas canvas, bool awake)
    {
        // Drawn about its own origin, roughly 50 wide; callers move and scale the canvas first.
        // The cheeks are the same in both states, while eyes and mouth change.
        var ink = new SKColor(0xFF5B2A3E);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * 19, 7, 5.6f, 3.8f), Rose.Fade(.75f), .9f);
            if (!awake)
            {
                // For the left eye this gives M-16 -1 Q-11 5 -6 -1, a lid sagging in the middle.
                // Invariant text keeps the signs and decimals readable as a path under every
                // culture.
                canvas.Line(Shape.Path(FormattableString.Invariant($"M{side * 11 - 5} -1 Q{side * 11} 5 {side * 11 + 5} -1")), ink, 2.8f);
                continue;
            }
            canvas.Fill(Shape.Oval(side * 11, -1, 4.4f, 5.8f), ink);
            // The glint moves left on both eyes and is not mirrored, so the light comes from one
            // side.
            canvas.Fill(Shape.Circle(side * 11 - 1.4f, -3.4f, 1.9f), SKColors.White);
        }
        if (awake)
        {
            var mouth = Shape.Path("M-6 6 Q0 8 6 6 Q5 15 0 15 Q-5 15 -6 6 Z");
            canvas.Fill(mouth, ink);
            // The tongue is centred on the mouth's lower edge, and the clip leaves only its upper
            // half.
            canvas.Inside(mouth, () => canvas.Fill(Shape.Oval(0, 15, 4, 4), new SKColor(0xFFFF7F96)));
        }
        else canvas.Fill(Shape.Oval(0, 9, 2.3f, 2.6f), ink);
    }

    // ------------------------------------------------------------------ friends

    static void DrawSponge(SKCanvas canvas)
    {
        var body = Shape.Circle(0, 14, 40);
        // Seven bulges, one every 51 degrees, on an oval of 38 by 32. They are joined into one
        // outline before painting, so that the shading runs round the whole sponge and not round
        // each circle.
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + .22f);
            body = body.Join(Shape.Circle(sin * 38, 14 + cos * 32, 20));
        }
        canvas.Puff(body, Sponge, 5);
        canvas.Inside(body, () =>
        {
            foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-42, 22, 6), (40, 10, 5), (-30, 46, 5), (28, 48, 6.5f), (50, 30, 3.5f), (0, 52, 3.5f), (-52, 6, 3)])
                canvas.Fill(Shape.Oval(x, y, radius, radius * .86f), Sponge.Darker(.26f).Fade(.75f), .5f);
        });
        var foam = Shape.Circle(-34, -18, 17).Join(Shape.Circle(-14, -32, 21)).Join(Shape.Circle(13, -34, 20)).Join(Shape.Circle(35, -20, 18)).Join(Shape.Oval(0, -16, 42, 15)).Join(Shape.Circle(46, -6, 9));
        // The foam's own shadow, 4 lower, goes on before the foam, so that only a strip of it
        // shows on the sponge.
        canvas.Fill(foam.Move(0, 4), Sponge.Darker(.4f).Fade(.28f), 3);
        canvas.Puff(foam, new SKColor(0xFFF6FBFF), 5);
        canvas.Fill(Shape.Oval(-20, -40, 7, 4).Turn(-24, -20, -40), SKColors.White);
    }

    /// <summary>Whatever has a handle leans to the lower right.</summary>
    static void Leaning(SKCanvas canvas, Action draw)
    {
        // Drawings inside stand upright with the working end at negative y; the turn brings that
        // end to the upper left. Restoring afterwards keeps faces and anything drawn later level.
        canvas.Save();
        canvas.RotateDegrees(-45);
        draw();
        canvas.Restore();
    }

    static void DrawBrush(SKCanvas canvas) => Leaning(canvas, () =>
    {
        canvas.Puff(Shape.Taper(new(0, -4), 15, new(0, 66), 9), Rose, 4);
        // The collar comes after the handle and covers its upper end.
        canvas.Puff(Shape.Box(-17, -18, 34, 17, 6), Gold, 2.5f);
        var hair = Shape.Path("M-15 -16 C-27 -38 -18 -66 0 -70 C18 -66 27 -38 15 -16 Z").Grow(2);
        canvas.Puff(hair, new SKColor(0xFFF8DDB8), 4);
        // The mask on the hair: its lower edge is a wave, and it reaches 40 to each side, beyond
        // the hair, so that the clip alone forms its sides.
        canvas.Inside(hair, () => canvas.Puff(Shape.Path("M-40 -40 C-26 -30 -18 -44 -6 -36 C4 -28 12 -44 40 -34 L40 -90 L-40 -90 Z"), Mint, 4));
        canvas.Fill(Shape.Oval(-9, -54, 3.5f, 8).Turn(18, -9, -54), SKColors.White.Fade(.75f));
    });

    static void DrawPen(SKCanvas canvas)
    {
        Leaning(canvas, () =>
        {
            canvas.Puff(Shape.Taper(new(0, -14), 19, new(0, 62), 11), Lilac, 4);
            canvas.Puff(Shape.Box(-16, -36, 32, 15, 7), Milk, 2.5f);
        });
        // Outside Leaning, so that the star stays upright. The tilted axis passes through here: a
        // point 58 up the pen lands at (-41, -41).
        Star(canvas, -41, -41, 25);
    }

    static void Star(SKCanvas canvas, float x, float y, float radius)
    {
        // Depth and glint are fractions of the radius, so the star on the pen at 25 and the single
        // one at 22 look alike.
        canvas.Puff(Shape.Star(x, y, radius, 5, .58f, .22f), Gold, radius * .14f);
        canvas.Fill(Shape.Oval(x - radius * .26f, y - radius * .30f, radius * .16f, radius * .09f).Turn(-35, x - radius * .26f, y - radius * .30f), SKColors.White.Fade(.9f));
    }

    static void DrawStrip(SKCanvas canvas)
    {
        canvas.Save();
        // This slight tilt is undone at the end, so the face on the strip stays level.
        canvas.RotateDegrees(-7);
        var strip = Shape.Path("M-62 -20 C-44 -34 -22 -18 0 -18 C22 -18 44 -34 62 -20 C72 -10 72 14 62 24 C44 36 22 24 0 24 C-22 24 -44 36 -62 24 C-72 14 -72 -10 -62 -20 Z");
        canvas.Puff(strip, Milk, 4);
        canvas.Inside(strip, () =>
        {
            // Five dots, mirrored to the other side. The innermost is at 34, outside the face,
            // which at size .86 reaches about 21.
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(42, -10), (54, -2), (42, 5), (54, 14), (34, 16)]) canvas.Fill(Shape.Circle(side * x, y, 3.2f), Mint);
        });
        canvas.Restore();
    }

    static void DrawPot(SKCanvas canvas)
    {
        // The same path twice, 15 wide and then 10, leaves a dark border of 2.5 on either side.
        // Change both together.
        canvas.Line(Shape.Path("M42 4 C74 -6 74 44 40 38"), Lilac.Darker(.28f), 15);
        canvas.Line(Shape.Path("M42 4 C74 -6 74 44 40 38"), Lilac, 10);
        canvas.Puff(Shape.Path("M-34 24 C-52 16 -50 -14 -62 -30 L-46 -38 C-36 -22 -38 -10 -20 -4 Z").Grow(3), Lilac, 3);
        canvas.Puff(Shape.Box(-70, -44, 28, 13, 6).Turn(-30, -56, -38), Gold, 2.5f);
        // The belly comes after handle and spout and hides where they begin; the lid then covers
        // its opening, and the knob sits on the lid.
        canvas.Puff(Shape.Path("M-30 -16 C-54 0 -48 52 -26 56 L30 56 C52 52 56 0 34 -16 Z").Grow(4), Lilac, 5);
        canvas.Puff(Shape.Path("M-28 -17 C-22 -36 26 -36 32 -17 C20 -10 -18 -10 -28 -17 Z").Grow(2), Milk, 3);
        canvas.Puff(Shape.Circle(2, -38, 8), Gold, 2);
        canvas.Fill(Shape.Oval(-30, 10, 4, 11).Turn(12, -30, 10), SKColors.White.Fade(.6f));
    }

    static void DrawRoller(SKCanvas canvas)
    {
        Leaning(canvas, () =>
        {
            canvas.Puff(Shape.Taper(new(0, 6), 9, new(0, 70), 12), Rose, 4);
            // Two arms from the handle's end, again drawn twice for a border, here 1.5 wide. They
            // run up at 34, just beyond the roller's sides at 29.
            canvas.Line(Shape.Path("M0 4 C-2 -2 -34 4 -34 -34 M0 4 C2 -2 34 4 34 -34"), Gold.Darker(.3f), 9);
            canvas.Line(Shape.Path("M0 4 C-2 -2 -34 4 -34 -34 M0 4 C2 -2 34 4 34 -34"), Gold, 6);
            canvas.Puff(Shape.Box(-29, -60, 58, 50, 24), Mint, 5);
            canvas.Line(Shape.Path("M-22 -26 C-8 -20 4 -32 22 -24"), SKColors.White.Fade(.45f), 2.5f, .6f);
        });
    }

    static void DrawPuff(SKCanvas canvas)
    {
        canvas.Puff(Shape.Circle(0, 0, 58), Rose, 6);
        canvas.Fill(Shape.Circle(0, 0, 46), Rose.Lighter(.22f).Fade(.7f), 3);
        canvas.Fill(Shape.Oval(-28, -32, 12, 7).Turn(-42, -28, -32), SKColors.White.Fade(.55f), 1);
        // The band reaches past the puff's radius of 58 on both sides and so seems to go round it.
        // It begins below the face, whose mouth ends near y 0.
        canvas.Puff(Shape.Path("M-62 10 C-40 24 40 24 62 10 L62 30 C40 44 -40 44 -62 30 Z").Grow(2), Milk, 4);
    }

    static void DrawScent(SKCanvas canvas)
    {
        canvas.Line(Shape.Path("M8 -46 C34 -62 58 -50 54 -30"), Gold.Darker(.2f), 5.5f);
        canvas.Puff(Shape.Oval(54, -16, 13, 17), Lilac, 3);
        canvas.Puff(Shape.Box(-9, -42, 22, 20, 4), Gold, 2.5f);
        canvas.Puff(Shape.Box(-38, -58, 54, 17, 8), Milk, 3);
        canvas.Puff(Shape.Box(-50, -56, 14, 13, 4), Gold, 2);
        // The heart comes last among the solid parts and covers the foot of the neck.
        canvas.Puff(Shape.Heart(0, 16, 108), Rose, 6);
        canvas.Fill(Shape.Oval(-32, -4, 6, 13).Turn(24, -32, -4), SKColors.White.Fade(.75f), .5f);
    }

    static void DrawSwab(SKCanvas canvas) => Leaning(canvas, () =>
    {
        canvas.Puff(Shape.Box(-6, -30, 12, 86, 6), Rose, 2.5f);
        canvas.Puff(Shape.Oval(0, 58, 13, 17), Milk, 3);
        // This oval's centre, turned by Leaning, is where the table puts the face; moving one
        // means moving the other.
        var tip = Shape.Oval(0, -38, 24, 30);
        canvas.Puff(tip, Milk, 4);
        canvas.Inside(tip, () => canvas.Puff(Shape.Path("M-40 -50 C-20 -40 -10 -54 4 -48 C16 -42 22 -52 40 -50 L40 -90 L-40 -90 Z"), Mint, 3));
    });

    static void DrawShower(SKCanvas canvas) => Leaning(canvas, () =>
    {
        canvas.Puff(Shape.Taper(new(0, 10), 12, new(0, 74), 15), Mint, 5);
        canvas.Puff(Shape.Box(-14, 4, 28, 14, 6), Gold, 2.5f);
        canvas.Puff(Shape.Path("M-14 8 C-18 -10 -50 -14 -52 -40 L52 -40 C50 -14 18 -10 14 8 Z").Grow(3), Milk, 5);
        canvas.Puff(Shape.Box(-60, -58, 120, 22, 11), Mint, 3.5f);
        // Five holes, 21 apart, from -42 to 42 along the head.
        for (var i = -2; i <= 2; i++) canvas.Fill(Shape.Circle(i * 21, -47, 4), SKColors.White);
    });

    // ------------------------------------------------------------------ small things

    /// <summary>Whole, bitten into, and what is left of it.</summary>
    static void Cucumber(SKCanvas canvas, int bites)
    {
        // Cutting comes before painting, so shadow, clip and everything inside follow the bitten
        // edge.
        var whole = Shape.Circle(0, 0, 54);
        ReadOnlySpan<(float X, float Y)> first = [(34, -46), (54, -30), (16, -58)], second = [(-46, -20), (-22, -26), (2, -16), (26, -18), (50, -6), (0, -50), (-40, -50), (40, -40)];
        // The second list does not continue the first: it is a full set of its own, with circles
        // of 22 instead of 17, that takes off the upper part. Any count other than 0 or 1 gets it.
        foreach (var (x, y) in bites == 0 ? [] : bites == 1 ? first : second) whole = whole.Cut(Shape.Circle(x, y, bites == 1 ? 17 : 22));
        canvas.Shadow(whole, 4, 4, .3f);
        canvas.Inside(whole, () =>
        {
            canvas.Fill(Shape.Circle(0, 0, 54), new SKColor(0xFF3F9A3E), new SKColor(0xFF2E7F38));
            // Light marks in the skin, one every 12.9 degrees. They run from the edge at 54 to 46,
            // exactly where the flesh painted next begins.
            for (var i = 0; i < 28; i++)
            {
                canvas.Save();
                canvas.RotateDegrees(i * 360f / 28);
                canvas.Fill(Shape.Box(-1.5f, -54, 3, 8, 1.5f), new SKColor(0xFF8FD06A));
                canvas.Restore();
            }
            canvas.Fill(Shape.Circle(0, 0, 46), new SKColor(0xFFE6F8B8), new SKColor(0xFFC4EC8C));
            canvas.Line(Shape.Circle(0, 0, 44), new SKColor(0xFFF6FFDC).Fade(.8f), 3, 1);
            canvas.Fill(Shape.Circle(0, 0, 30), new SKColor(0xFFA9E07C).Fade(.55f), 5);
            // Three groups of four seeds. Within a group they stand at -22.5, -7.5, 7.5 and 22.5
            // degrees, and the inner two lie 5 further out, at 28 instead of 23, which makes an
            // arc.
            for (var i = 0; i < 3; i++)
                for (var seed = -1.5f; seed <= 1.5f; seed++)
                {
                    canvas.Save();
                    canvas.RotateDegrees(i * 120 + seed * 15);
                    canvas.Fill(Shape.Oval(0, -23 - (MathF.Abs(seed) < 1 ? 5 : 0), 2.7f, 6.4f), new SKColor(0xFFFBFFE6), new SKColor(0xFFE2EFA8));
                    canvas.Restore();
                }
            canvas.Line(Shape.Path("M-38 -18 C-34 -30 -24 -38 -12 -42"), SKColors.White.Fade(.75f), 5, .8f);
        });
        // Water drops go on the whole slice only; on a bitten one they could hang where nothing is
        // left, since they are painted outside the clip.
        foreach (var (x, y, radius) in bites > 0 ? [] : (ReadOnlySpan<(float, float, float)>)[(30, 26, 5), (20, 38, 3)])
        {
            canvas.Fill(Shape.Circle(x, y, radius), SKColors.White.Fade(.55f));
            canvas.Fill(Shape.Circle(x - 1.4f, y - 1.6f, radius * .35f), SKColors.White);
        }
    }

    static void Gel(SKCanvas canvas)
    {
        var drop = Shape.Path("M0 -24 C3 -12 18 -8 18 5 C18 16 10 21 0 21 C-10 21 -18 16 -18 5 C-18 -8 -3 -12 0 -24 Z");
        canvas.Shadow(drop, 2, 2, .25f);
        canvas.Puff(drop, Mint, 4);
        canvas.Fill(Shape.Oval(-7, 0, 4, 6).Turn(24, -7, 0), SKColors.White.Fade(.9f));
    }

    static void Drop(SKCanvas canvas)
    {
        canvas.Translate(40, 40);
        // A clear bead, and behind it the wet way that it came.
        var drop = Shape.Path("M0 -37 C1.5 -10 3 8 6 20 C8 28 6 36 0 36 C-6 36 -8 28 -6 20 C-3 8 -1.5 -10 0 -37 Z");
        // Almost clear at the top and densest at the bottom, so the narrow trail fades and the
        // bead shows.
        canvas.Fill(drop, SKColors.White.Fade(.04f), SKColors.White.Fade(.40f), new SKColor(0xFFD3EFFF).Fade(.72f));
        canvas.Inside(drop, () => canvas.Rim(Shape.Circle(0, 28, 8), 0, -2, new SKColor(0xFF5FA9DC).Fade(.55f), 1.5f));
        canvas.Fill(Shape.Oval(-2.4f, 24, 1.6f, 3.4f), SKColors.White);
    }

    /// <summary>Lilac below: white alone would be a glare on light skin.</summary>
    static void Cloud(SKCanvas canvas)
    {
        var cloud = Shape.Circle(26, 38, 15).Join(Shape.Circle(42, 27, 18)).Join(Shape.Circle(57, 39, 13)).Join(Shape.Oval(41, 44, 26, 10));
        canvas.Fill(cloud, new SKColor(0xFFB9A4E4).Fade(.55f), 3);
        canvas.Inside(cloud, () =>
        {
            // The white puffs are a little smaller than the circles beneath and sit about 5
            // higher, so lilac remains along the lower edge. The clip keeps their blur within the
            // cloud.
            foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(25, 33, 14), (56, 35, 12), (41, 23, 18)]) canvas.Fill(Shape.Circle(x, y, radius), SKColors.White.Fade(.85f), 4);
        });
    }

    static void Flannel(SKCanvas canvas)
    {
        var cloth = Shape.Path("M-72 -96 C-40 -102 40 -90 74 -98 C80 -40 70 40 80 92 C40 102 -40 88 -78 98 C-70 40 -82 -40 -72 -96 Z").Grow(3);
        canvas.Puff(cloth, Milk, 6);
        canvas.Inside(cloth, () =>
        {
            // Seven soft folds from -60 to 60. They start and end beyond the cloth, and the clip
            // trims them, as it does the two stripes near the hem.
            for (var x = -60; x <= 60; x += 20) canvas.Line(Shape.Path($"M{x} -110 C{x + 5} -40 {x - 5} 40 {x + 2} 110"), new SKColor(0xFFF1E2DC).Fade(.8f), 4, 1.5f);
            foreach (var y in (ReadOnlySpan<float>)[62, 76]) canvas.Line(Shape.Path($"M-90 {y} C-40 {y + 6} 40 {y - 8} 90 {y}"), Rose, 6);
        });
        canvas.Save();
        // The face is drawn for small tools and has to grow for a cloth about 200 high. Its origin
        // is the cloth's middle.
        canvas.Scale(1.7f);
        Face(canvas, awake: true);
        canvas.Restore();
    }

    static void Tray(SKCanvas canvas, float width, float height)
    {
        var top = Shape.Oval(0, 0, width / 2, height / 2);
        canvas.Shadow(top.Thick(18), 10, 9, .34f);
        // The thick body goes first; the top, painted over it, leaves the edge of 18 to be seen.
        canvas.Fill(top.Thick(18), Bamboo.Darker(.20f), Bamboo.Darker(.36f));
        canvas.Fill(top, new SKColor(0xFFF6DDAE), new SKColor(0xFFE9C283));
        var inner = Shape.Oval(0, 1, width / 2 - 13, height / 2 - 8);
        canvas.Fill(inner, new SKColor(0xFFE2B877), new SKColor(0xFFF3D6A2));
        canvas.Inside(inner, () =>
        {
            // Seven lines of grain. A height of 74 gives steps of 10.57, and a culture with
            // decimal commas would break such numbers in the path, hence the invariant text.
            for (var i = -3; i <= 3; i++) canvas.Line(Shape.Path(FormattableString.Invariant($"M{-width / 2} {i * height / 7} Q0 {i * height / 7 + 6} {width / 2} {i * height / 7}")), Bamboo.Darker(.12f).Fade(.28f), 1.6f, .4f);
            canvas.Rim(inner, 0, 4, Bamboo.Darker(.4f).Fade(.35f), 3);
        });
    }

    /// <summary>Poles bound together round a white face.</summary>
    static void Frame(SKCanvas canvas)
    {
        // The frame is 12 wide all round, 50 - 38 and 56 - 44. The inner corner of 25 is about the
        // outer 36 less that width, which keeps the poles even at the corners; change the sizes
        // together.
        var frame = Shape.Box(-50, -56, 100, 112, 36);
        var face = Shape.Box(-38, -44, 76, 88, 25);
        var whole = frame.Thick(8);
        canvas.Shadow(whole.Grow(3.5f), 5, 4.5f, .3f);
        canvas.Fill(whole.Grow(3.5f), Palette.White);
        canvas.Fill(whole, Bamboo.Darker(.28f), Bamboo.Darker(.38f));
        canvas.Fill(frame, new SKColor(0xFFF3CF8E), Bamboo, Bamboo);
        canvas.Inside(frame, () => canvas.Rim(frame, 0, 2.5f, Palette.White.Fade(.6f), .6f));
        canvas.Line(frame.Shoulder(5.5f, 206, 252), Palette.White.Fade(.8f), 3.5f);
        canvas.Fill(face.Grow(2), Bamboo.Darker(.3f));
        canvas.Fill(face, Palette.White, Palette.White);
        canvas.Inside(face, () => canvas.Rim(face, 0, 3, Bamboo.Darker(.2f).Fade(.25f), 3));
    }

    static void Cell(SKCanvas canvas, bool chosen)
    {
        // Both states use the same tile, so choosing one does not shift it. Only the chosen tile
        // goes beyond it, with a gold border of 3 and a shadow, and looks raised where the other
        // looks pressed in.
        var tile = Shape.Box(-37, -37, 74, 74, 22);
        if (chosen)
        {
            canvas.Shadow(tile.Grow(3), 3, 3, .3f);
            canvas.Fill(tile.Grow(3), Gold.Darker(.12f));
            canvas.Fill(tile, new SKColor(0xFFFFF7D9), new SKColor(0xFFFFE58F));
            canvas.Inside(tile, () => canvas.Rim(tile, 0, 3, SKColors.White, 2));
        }
        else Panels.Sunken(canvas, tile, new SKColor(0xFFEDF5DE));
    }
}
