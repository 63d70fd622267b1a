/*
 * Small canvases are built, painted by InterfacePainter into one Quads, and judged by the corners
 * and runs that end up there. Draw enters a new screen on the stage and paints it once; DrawAgain
 * paints the same screen again, so that a change made in between shows. The checks read what the
 * latest painting left behind, so whoever changes something must paint before looking. Positions
 * are window pixels with y growing upwards, and the middle lies at 512, 384.
 */
namespace Tests.Engine;

/// <summary>What is sent to the graphics card, without one.</summary>
public sealed class InterfaceDrawingTests : InterfaceTest
{
    /// <summary>
    /// The borders of the button take 20 x 10 together, so a button of just that size has only its
    /// four corners left. The coin is drawn at half its pixels: a tile is 10 wide and high, which
    /// gives 10 x 4 = 40 tiles on 100 x 40.
    /// </summary>
    static readonly Sprite button = new(new Picture(80, 40), new(40, 20), new(10, 5, 10, 5)), coin = Sprite.From(new Picture(20, 20));

    readonly Quads quads = new();

    /// <summary>
    /// The extra action runs last, so it can replace the sprite, size or fill that were set before
    /// it.
    /// </summary>
    static SceneObject Show(string name, Sprite? sprite, float width, float height, float x = 0, float y = 0, Action<Image>? more = null) =>
        new SceneObject(name).At(x, y).With<Image>(image =>
        {
            image.Sprite = sprite;
            image.Rectangle.Size = new(width, height);
            more?.Invoke(image);
        });

    SceneObject Draw(params ReadOnlySpan<SceneObject> things)
    {
        var screen = Canvas.Build("UI", 1, things).Enter();
        DrawAgain(screen);
        return screen;
    }

    void DrawAgain(SceneObject screen) => InterfacePainter.Paint(screen.Get<Canvas>()!.Camera, quads);

    /// <summary>From the lower left of the first piece to the upper right of the last, seen from the middle; then the same in the texture.</summary>
    string Pieces()
    {
        // A piece has four corners, beginning at the lower left and with the upper right as its
        // third; hence ^2 for the last piece. At least one piece must have been painted, or the
        // index fails.
        Quads.Corner first = quads.Corners[0], last = quads.Corners[^2];
        return $"{quads.Corners.Length / 4}: {first.Position.X - 512:0},{first.Position.Y - 384:0} {last.Position.X - 512:0},{last.Position.Y - 384:0} / {first.Texture.X:0.##},{first.Texture.Y:0.##} {last.Texture.X:0.##},{last.Texture.Y:0.##}";
    }

    /// <summary>
    /// Each text is worked out for a picture of 100 x 40 around the middle. A quarter from the left
    /// ends at -50 + 25 = -25 and at 0.25 of the texture; a kept aspect makes the square coin 40 x
    /// 40, as high as the room; a bleed of 5 moves each edge outwards by 5. A negative scale swaps
    /// left and right in the positions but not in the texture.
    /// </summary>
    public static TheoryData<Sprite?, Action<Image>, string> Fills => new()
    {
        { coin, _ => { }, "1: -50,-20 50,20 / 0,0 1,1" },
        { null, _ => { }, "1: -50,-20 50,20 / 0,0 1,1" },
        { button, _ => { }, "9: -50,-20 50,20 / 0,0 1,1" },
        { button, image => image.Bleed = 5, "9: -55,-25 55,25 / 0,0 1,1" },
        { button, image => image.Rectangle.Size = new(20, 10), "4: -10,-5 10,5 / 0,0 1,1" },                    // no room for the middle
        { coin, image => image.KeepsAspect = true, "1: -20,-20 20,20 / 0,0 1,1" },
        { coin, image => image.Fill = ImageFill.Tiled, "40: -50,-20 50,20 / 0,0 1,1" },
        { coin, image => (image.Fill, image.Rectangle.Size) = (ImageFill.Tiled, new(15, 10)), "2: -8,-5 8,5 / 0,0 0.5,1" },
        { coin, image => (image.Fill, image.Amount) = (ImageFill.FromLeft, 0.25f), "1: -50,-20 -25,20 / 0,0 0.25,1" },
        { coin, image => (image.Fill, image.Amount) = (ImageFill.FromRight, 0.25f), "1: 25,-20 50,20 / 0.75,0 1,1" },
        { coin, image => (image.Fill, image.Amount) = (ImageFill.FromTop, 0.5f), "1: -50,0 50,20 / 0,0.5 1,1" },
        { coin, image => (image.Fill, image.Amount) = (ImageFill.Round, 1), "1: -50,-20 50,20 / 0,0 1,1" },
        { coin, image => image.Object.LocalScale = new(-1, 1, 1), "1: 50,-20 -50,20 / 0,0 1,1" },
    };

    [Theory]
    [MemberData(nameof(Fills))]
    public void A_picture_is_cut_into_pieces(Sprite? sprite, Action<Image> more, string pieces)
    {
        Draw(Show("a", sprite, 100, 40, more: more));
        Assert.Equal(pieces, Pieces());
    }

    [Fact]
    public void What_lies_behind_a_wall_is_left_out_unless_it_shines_through()
    {
        var front = new SceneObject("Front", Show("b", coin, 20, 20)).With<Wall>().With<Group>();
        var screen = Draw(Show("a", coin, 10, 10), front);
        // The wall's object has no picture of its own, so the one piece left is its child "b". At
        // an alpha of 0.9 "a" must come back as the second.
        Assert.Equal((true, 1), (quads.Hides, quads.Corners.Length / 4));
        front.Get<Group>()!.Alpha = 0.9f;
        DrawAgain(screen);
        Assert.Equal((false, 2), (quads.Hides, quads.Corners.Length / 4));
    }

    sealed class Spilt : Graphic
    {
        public override void Paint(Quads quads) => throw new InvalidOperationException("out of ink");
    }

    [Fact]
    public void A_piece_that_cant_be_painted_takes_no_other_with_it()
    {
        // The faulty graphic stands between two neighbours and has a child of its own: the three
        // coins must be there all the same. Painting a second time must not report the fault
        // again.
        var screen = Draw(Show("a", coin, 20, 20), new SceneObject("spilt", Show("b", coin, 20, 20)).With<Spilt>(), Show("c", coin, 20, 20));
        Assert.Equal(3, quads.Corners.Length / 4);
        DrawAgain(screen);
        Assert.Single(Errors);
    }

    [Fact]
    public void A_clock_shows_its_part()
    {
        var screen = Draw(Show("a", coin, 100, 100, more: image => (image.Fill, image.Amount) = (ImageFill.Round, 0.75f)));
        // The shoelace formula: half the cross product of each edge's ends, summed up. The modulo
        // leads from the fourth corner back to the first, and the sign depends only on the
        // direction of turning, so it is dropped. Three quarters of 100 x 100 are 7500.
        float Area()
        {
            var area = 0f;
            for (var i = 0; i < quads.Corners.Length - 4; i += 4)
                for (var j = 0; j < 4; j++)
                {
                    Vector2 a = quads.Corners[i + j].Position, b = quads.Corners[i + (j + 1) % 4].Position;
                    area += (a.X * b.Y - b.X * a.Y) / 2;
                }
            return MathF.Abs(area);
        }
        Assert.Equal(7500, Area(), 1f);
        // The margin of one pixel spares the corners that lie on the middle lines themselves.
        Assert.DoesNotContain(quads.Corners.ToArray(), corner => corner.Position.X < 511 && corner.Position.Y > 385);     // the last quarter is missing
        screen.GetBelow<Image>()!.Amount = 0;
        DrawAgain(screen);
        Assert.Equal(0, quads.Corners.Length);
    }

    [Fact]
    public void What_cant_be_seen_is_left_out_and_neighbours_share_a_call()
    {
        var frame = Show("frame", null, 100, 100).With<Mask>();
        frame.Add(Show("in", coin, 20, 20), Show("half", coin, 20, 20, 50), Show("out", coin, 20, 20, 80));
        var screen = Draw(frame, Show("away", coin, 20, 20, 2000), Show("clear", coin, 20, 20, more: image => image.Alpha = 0), Show("grey", coin, 20, 20, more: image => image.Look = Look.Grey),
            Show("faded", coin, 20, 20).With<Group>(group => group.Alpha = 0.5f), Show("last", coin, 20, 20));
        // The runs are the frame itself, then "in" and "half" under the mask, then the grey one,
        // then "faded" and "last". "half" reaches from 40 to 60 across the mask's edge at 50 and
        // stays; "out" begins at 70 and is dropped, like the one far away and the clear one.
        Assert.Equal([4, 8, 4, 8], quads.Runs.Select(run => run.Count));
        Assert.Equal(new Box(new(462, 334), new(562, 434)), quads.Runs[1].Frame);
        Assert.Equal(Look.Grey, quads.Runs[2].Look);
        // The alpha is in the top byte: half of 255, rounded, is 128. The eighth corner from the
        // end belongs to "faded", the last one to "last", so different alphas don't part a run.
        Assert.Equal(128u, quads.Corners[^8].Color >> 24);
        Assert.Equal(255u, quads.Corners[^1].Color >> 24);
        Assert.Empty(Errors);
        GC.KeepAlive(screen);
    }

    [Fact]
    public void Edges_lie_on_whole_pixels_unless_they_move()
    {
        var screen = Draw(Show("a", coin, 20.6f, 20, 0.3f));
        var thing = screen.Find("a")!;
        float Left()
        {
            DrawAgain(screen);
            return quads.Corners[0].Position.X;
        }
        // The left edge is at 512 + 0.3 - 10.3 = 502. After the move it is at 502.3 and is painted
        // there once; the next painting finds the thing at rest and rounds again. Each call of
        // Left paints, so their number and order matter.
        Assert.Equal(502, Left());
        thing.LocalPosition = new(0.6f, 0, 0);
        Assert.Equal(502.3f, Left(), 0.01f);
        Assert.Equal(502, Left());
    }
}
