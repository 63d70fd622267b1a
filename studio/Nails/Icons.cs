/*
 * Makes the pictures for the nail salon's items, brushes, bottles and tabs. Things opens the game
 * window, where Nail and Jewel stand models up in the scene, Photograph takes them and Keep
 * shrinks the photo to an 84 by 84 sticker. Brushes and All draw from shapes instead, with the
 * real paint textures as fill in Brushes. Jewels has to save its models before Things runs, and
 * Jewel counts on their make: a ring is half a band, its head in a mesh named "head".
 */
using Engine;
using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Kit;
using Studio.Toys;
using Picture = Studio.Brush.Picture;
using Shape = Studio.Brush.Shape;

namespace Studio.Nails;

/// <summary>The salon's shelf: each thing photographed as the game shows it, and brushes with their paint.</summary>
static class Icons
{
    const string Items = "UI/nail_item/", Tabs = "UI/nail_category/";

    [Makes("icons/nails", Round = 10)]
    static void Things(Output to) => GameWindow.Open(() =>
    {
        new SceneObject("Lamp").With<StageLight>(NailSceneManager.Light).Enter();
        for (var shape = 2; shape <= 6; shape++) Keep(to, $"shape/shape_{shape:D3}", Nail(shape, "nail/nailcolor/nailcolor_002"));
        for (var i = 1; i <= 12; i++) Keep(to, $"sticker/sticker_{i:D3}", Nail(4, $"nail/sticker/sticker_{i:D3}"));
        // The table picks the colour under each pattern, so it needs one entry for each of the 16:
        // pattern_003 takes entry 2 and lies on nailcolor_011.
        for (var i = 1; i <= 16; i++) Keep(to, $"pattern/pattern_{i:D3}", Nail(4, $"nail/nailcolor/nailcolor_{new[] { 5, 3, 11, 9, 8, 2, 12, 10, 2, 3, 6, 9, 7, 5, 11, 10 }[i - 1]:D3}", $"nail/pattern/pattern_{i:D3}"));
        // On a bare nail, or polish would be expected with them.
        for (var i = 1; i <= 12; i++) Keep(to, $"rhinestones/rhinestones_{i:D3}", Nail(4, "nail/nailcolor/nailcolor_001", $"nail/rhinestones/rhinestones_{i:D3}", stones: true));
        // Ring models have a finger's radius of 1 while bracelets keep the hand's own measure,
        // hence a size of .34 against 1. The 2.9 is in finger radii too.
        for (var i = 1; i <= 12; i++) Keep(to, $"ring/ring_{i:D3}", Jewel($"nail/ring/models/ring_{i:D3}", .34f, 2.9f, 50, twice: true));
        for (var i = 1; i <= 12; i++) Keep(to, $"accessories/accessories_{i:D3}", Jewel($"nail/bracelets/models/bracelets_{i:D3}", 1, .054f, 42, twice: false));
    });

    /// <summary>A nail of the middle finger, seen from above.</summary>
    static SKBitmap Nail(int shape, string paint, string? layer = null, bool stones = false)
    {
        var model = Resources.Load<Model>(NailCategory.Shape.GetModelPath(3, shape)!)!;
        var bone = new SceneObject("nail_03");
        var holder = new SceneObject("Holder", bone) { LocalAngles = new(0, 90, 0) };
        var nail = model.Show(model.Meshes[0], holder);
        holder.Add(nail);
        var renderer = nail.Get<SkinnedRenderer>()!;
        var polish = renderer.Material!;
        polish.MainTexture = Resources.Load<Engine.Picture>(paint);
        if (layer != null)
        {
            // A copy, so that giving the layer its texture leaves the polish beneath as it was.
            // The list puts polish first and the layer after it.
            var over = polish.Copy();
            over.MainTexture = Resources.Load<Engine.Picture>(layer);
            if (stones) over.Set("_Stones", 1);
            renderer.Materials = [polish, over];
        }
        return Photograph(holder, .0202f, 84, new(0, 0, .0022f));
    }

    /// <summary>
    /// A ring is shown as two copies of its half band, the second turned 180 degrees about z to
    /// close the circle; a bracelet already goes all the way round. A ring's view is scaled with
    /// it, 2.9 * .34 = .986 high, while a bracelet takes high as it stands.
    /// </summary>
    static SKBitmap Jewel(string path, float size, float high, float down, bool twice)
    {
        var model = Resources.Load<Model>(path)!;
        var holder = new SceneObject("Holder") { LocalAngles = new(0, twice ? 0 : 90, 0) };
        foreach (var turned in twice ? (int[])[0, 180] : [0])
        {
            var half = new SceneObject("Half") { LocalAngles = new(0, 0, turned), LocalScale = new(size) };
            var bone = new SceneObject("Bip001 L Hand");
            half.Add(bone);
            // The turned half leaves out the head, or the ring would carry a second one on its
            // underside.
            foreach (var mesh in model.Meshes)
                if (turned == 0 || mesh.Name != "head") half.Add(model.Show(mesh, half));
            holder.Add(half);
        }
        return Photograph(holder, twice ? high * size : high, down, twice ? new(0, size * .2f, 0) : new(0, -.0015f, -.016f));
    }

    /// <summary>
    /// The eye stands 12 * high from middle and looks at it through an angle of 2 * atan(1/24),
    /// about 4.8 degrees. There the view measures 2 * 12 * high / 24 = high, so high is the height
    /// of scene that fills the picture, almost without perspective. The caller must dispose the
    /// bitmap.
    /// </summary>
    static SKBitmap Photograph(SceneObject thing, float high, float down, Vector3 middle)
    {
        thing.Enter();
        var eye = new SceneObject("Eye") { LocalAngles = new(down, 0, 0) };
        eye.LocalPosition = middle - Vector3.Transform(Vector3.UnitZ, Turn.FromAngles(new(down, 0, 0))) * high * 12;
        eye.Add<Engine.Camera>(camera => (camera.Enabled, camera.Near, camera.FieldOfView, camera.Background) = (false, high, float.RadiansToDegrees(2 * MathF.Atan(1 / 24f)), default(Color)));
        eye.Enter();
        // One frame runs with thing and eye in the scene before the picture, and one after both
        // are destroyed, so that this shot is cleared away before the next.
        Window.Frame();
        var photo = SKBitmap.Decode(eye.Get<Engine.Camera>()!.TakePicture(320, 320).ToPng());
        eye.Destroy();
        thing.Destroy();
        Window.Frame();
        return photo;
    }

    /// <summary>With the white line of everything that lies on a shelf.</summary>
    static void Keep(Output to, string name, SKBitmap photo)
    {
        // Keep takes over the photo and disposes it when done. Drawn 78 wide at 3, 3, it leaves a
        // margin of 3 for the outline of 2.2.
        using var _ = photo;
        to.Png(Items + name, Picture.Draw(84, 84, canvas => canvas.Sticker(() => canvas.DrawBitmap(photo, SKRect.Create(3, 3, 78, 78), Effects.Smooth), 2.2f, shadow: false)));
    }

    // ------------------------------------------------------------------ bottles and brushes

    [Makes("nails/brushes", Round = 1)]
    static void Brushes(Output to)
    {
        // Colours start at 2, as nailcolor_001 serves as the bare nail and gets neither brush nor
        // bottle. Stickers start at 1 and get a brush only.
        foreach (var (word, from) in (ReadOnlySpan<(string, int)>)[("nailcolor", 2), ("sticker", 1)])
            for (var i = from; i <= 12; i++)
            {
                using var paint = SKBitmap.Decode(Path.Combine(Output.Content, $"nail/{word}/{word}_{i:D3}.png"));
                to.Png($"{Items}{word}/{word}_brush_{i:D3}", Picture.Draw(84, 84, canvas => Brush(canvas, paint)));
                if (word == "nailcolor") to.Png($"{Items}{word}/{word}_{i:D3}", Picture.Draw(84, 84, canvas => canvas.Sticker(() => Bottle(canvas, paint), 2.2f, shadow: false)));
            }
    }

    /// <summary>
    /// Mirrored tiles meet without a hard seam, whatever the paint's size. At .5 a texture 100
    /// pixels wide spans 50 canvas units.
    /// </summary>
    static SKShader Of(SKBitmap paint, float size) => paint.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(size, size));

    /// <summary>Its tip is at the upper left.</summary>
    static void Brush(SKCanvas canvas, SKBitmap paint)
    {
        // The brush is drawn upright about 0, 0 and then lies turned: its tip at 0, -42 lands near
        // 12, 12 of the picture. The canvas stays moved afterwards.
        canvas.Translate(42, 42);
        canvas.RotateDegrees(-45);
        canvas.Puff(Shape.Path("M-7 -6 L7 -6 L9 42 Q0 48 -9 42 Z"), Palette.Coral, 2.5f);
        canvas.Puff(Shape.Box(-7.5f, -11, 15, 8, 2), Palette.Gold, 1.5f);
        var hair = Shape.Path("M-6 -11 L6 -11 C9 -24 6 -34 0 -42 C-6 -34 -9 -24 -6 -11 Z");
        canvas.Fill(hair, Of(paint, .30f));
        canvas.Inside(hair, () => canvas.Fill(Shape.Oval(-3, -24, 1.6f, 9), Palette.White.Fade(.6f), 1));
    }

    /// <summary>
    /// Moves the canvas to 42, 44 and leaves it there, so a caller already centred on 0, 0 has to
    /// shift back first, as the nailcolor tab does. Cap, collar and glass are drawn in that order
    /// because each covers the foot of the one before.
    /// </summary>
    static void Bottle(SKCanvas canvas, SKBitmap paint)
    {
        canvas.Translate(42, 44);
        canvas.RotateDegrees(9);
        canvas.Puff(Shape.Path("M-7 -36 L7 -36 L10 -4 L-10 -4 Z").Grow(1.5f), new(0xFFFFF4EE), 2.5f);
        canvas.Puff(Shape.Box(-11, -7, 22, 7, 2), Palette.Gold, 1.5f);
        var glass = Shape.Box(-21, -1, 42, 35, 11);
        canvas.Fill(glass, Of(paint, .5f));
        canvas.Inside(glass, () =>
        {
            canvas.Rim(glass, -3, -4, Palette.Plum.Fade(.28f), 4);
            canvas.Fill(Shape.Box(-15, 4, 7, 20, 3.5f), Palette.White.Fade(.75f), .8f);
            canvas.Fill(Shape.Circle(11, 8, 2.6f), Palette.White.Fade(.6f), .5f);
        });
    }

    // ------------------------------------------------------------------ tabs

    [Makes("nails/tabs")]
    static void All(Output to)
    {
        // Each drawing is made about 0, 0 and used twice, smaller for the normal tab and larger
        // for the focused one. With 11 beads in three colours no neighbours match, even where the
        // bracelet closes: bead 10 has colour 1 and bead 0 colour 0.
        foreach (var (name, draw) in (ReadOnlySpan<(string, Action<SKCanvas>)>)
                 [
                     ("shape", canvas => { foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(-18, Palette.Coral), (18, Palette.Pink)]) Nail(canvas, x, x < 0 ? 4 : -4, colour); }),
                     ("nailcolor", canvas => { using var paint = new SKBitmap(4, 4); paint.Erase(Palette.Pink); canvas.Translate(-42, -44); Bottle(canvas, paint); }),
                     ("sticker", canvas => { Nail(canvas, 0, 0, Palette.Sky); canvas.Fill(Shape.Heart(0, 4, 26), Palette.White); }),
                     ("pattern", canvas => { Nail(canvas, 0, 0, Palette.Violet); foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-9, -16), (9, -6), (-8, 6), (8, 17)]) canvas.Fill(Shape.Circle(x, y, 5.5f), Palette.White); }),
                     ("rhinestones", canvas => Diamond(canvas, 0, 0, 1.5f)),
                     ("ring", canvas => { canvas.Puff(Shape.Circle(0, 12, 24).Line(9), Palette.Gold, 2.5f); Diamond(canvas, 0, -20, .8f); }),
                     ("accessories", canvas => { for (var i = 0; i < 11; i++) if (MathF.SinCos(i * MathF.Tau / 11) is var (sin, cos)) canvas.Puff(Shape.Circle(sin * 30, cos * 24, 8.5f), new[] { Palette.Pink, Palette.Sun, Palette.Sky }[i % 3], 2); }),
                 ])
        {
            to.Png($"{Tabs}ico_{name}_normal", Icon(draw, .56f));
            to.Png($"{Tabs}ico_{name}_focus", Icon(draw, .68f));
        }
        to.Png(Tabs + "eraser", Picture.Draw(84, 84, canvas => canvas.Sticker(() =>
        {
            canvas.Translate(42, 44);
            canvas.RotateDegrees(-14);
            canvas.Puff(Shape.Box(-27, -19, 54, 38, 15), new(0xFFFFF7F2), 4);
            canvas.Puff(Shape.Box(-27, 2, 54, 17, 8), Palette.Sky.Lighter(.35f), 3);
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-20, -26, 6), (-6, -31, 4), (22, -25, 5)]) canvas.Fill(Shape.Circle(x, y, size), Palette.Sky.Lighter(.6f));
        }, 2.2f, shadow: false)));
        to.InEachSkin(Tabs + "finger", her => Picture.Centred(96, canvas => { canvas.Translate(0, 8); canvas.Puff(Shape.Path("M-13 34 L-13 -12 A13 13 0 0 1 13 -12 L13 34 Z"), her.Skin, 3); Nail(canvas, 0, -10, Palette.Pink, .52f); }));
        // Fair, for they are tinted as her skin is. The game lays a nail on each.
        to.Png(Tabs + "fingers", Picture.Draw(84, 84, canvas => canvas.Inside(Shape.Circle(42, 42, 41), () =>
        {
            Finger(canvas, 28, 22, -4);
            Finger(canvas, 56, 18, 4);
        })));
        to.InEachSkin(Tabs + "hand", her => Picture.Centred(110, canvas =>
        {
            // Fingers, thumb and palm become one outline before the fill, so no edges show between
            // them. Each finger must reach below 0, where the palm begins: the highest runs from
            // -24 to 6.
            var hand = Shape.Box(-19, 0, 36, 32, 13);
            foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-15, -16, -9), (-5, -24, -3), (6, -22, 4), (15, -13, 11)]) hand = hand.Join(Shape.Box(x - 5, y, 10, 30, 5).Turn(turn, x, 8));
            canvas.Puff(hand.Join(Shape.Box(17, 0, 10, 24, 5).Turn(48, 22, 12)), her.Skin, 3);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-17, -13), (-6, -20), (7, -18), (18, -9)]) canvas.Fill(Shape.Oval(x, y, 3.2f, 4.4f), Palette.Pink);
        }));
    }

    /// <summary>From its tip to below the second joint, with its folds.</summary>
    static void Finger(SKCanvas canvas, float x, float top, float turn)
    {
        canvas.Save();
        canvas.Translate(x, top);
        canvas.Scale(1.1f);
        canvas.RotateDegrees(turn, 0, 60);
        canvas.Puff(Shape.Path("M-15.5 90 L-14.6 50 L-13.6 13 A13.6 13.6 0 0 1 13.6 13 L14.6 50 L15.5 90 Z"), new SKColor(0xFFFFF6F0), 5);
        var fold = new SKColor(0xFFB0705C).Fade(.55f);
        // A quadratic curve goes only halfway to its control point, hence 2 * bent: the fold at 66
        // with bent -2 has its control at 62 and its middle at 64. Invariant text keeps the
        // decimal point, as a comma would split the number in a path.
        foreach (var (y, wide, bent) in (ReadOnlySpan<(float, float, float)>)[(39, 7, -1.2f), (42, 5, 1), (66, 9, -2), (69.5f, 6, 0), (73, 8, 2)])
            canvas.Line(Shape.Path(FormattableString.Invariant($"M{-wide} {y} Q0 {y + 2 * bent} {wide} {y}")), fold, 1, .35f);
        canvas.Restore();
    }

    /// <summary>
    /// A size above .6 means the focused tab, which gets the wider outline and a shadow. Save and
    /// Restore undo the moves a drawing makes, such as Bottle's.
    /// </summary>
    static SKBitmap Icon(Action<SKCanvas> draw, float size) => Picture.Centred(140, canvas =>
    {
        canvas.Scale(size);
        canvas.Sticker(() => { canvas.Save(); draw(canvas); canvas.Restore(); }, size > .6f ? 5 : 3, size > .6f);
    });

    static void Nail(SKCanvas canvas, float x, float y, SKColor colour, float size = 1)
    {
        // Scaled about 0, 0 and only then moved, so x and y stay in the caller's units. The glint
        // is reckoned to match: y -10 at size .52 puts its top at -10 - 14 * .52 = -17.28.
        var nail = Shape.Path("M-19 26 C-19 42 19 42 19 26 L19 -8 C17 -32 8 -42 0 -42 C-8 -42 -17 -32 -19 -8 Z").Scale(size).Move(x, y);
        canvas.Puff(nail, colour, 3.5f * size);
        canvas.Fill(Shape.Box(x - 11 * size, y - 14 * size, 5 * size, 30 * size, 2.5f * size), Palette.White.Fade(.8f));
    }

    static void Diamond(SKCanvas canvas, float x, float y, float size)
    {
        // Restored at the end, so a diamond can be one part of a larger drawing. The pale facets
        // share corners with the outline, so those paths must change together.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Puff(Shape.Path("M-16 -16 L16 -16 L26 -3 L0 26 L-26 -3 Z").Grow(1.5f), Palette.Sky.Lighter(.2f), 2.5f);
        canvas.Fill(Shape.Path("M-9 -3 L9 -3 L0 24 Z"), Palette.White.Fade(.55f));
        canvas.Fill(Shape.Path("M-16 -16 L-9 -3 L-26 -3 Z M16 -16 L9 -3 L26 -3 Z"), Palette.White.Fade(.35f));
        canvas.Restore();
    }
}
