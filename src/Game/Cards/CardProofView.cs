/*
 * Plays a small animation for one CardProof, driven from outside by a number from 0 to 1. Build
 * picks one method by proof; that method puts its pieces under Object once and returns a closure,
 * kept in move, which Show calls with the new part. Most closures work out each position afresh
 * from part, so they can be called at any rate. Two keep something between calls: Springs follows
 * the pressure of the LastShow, and Powder counts claps.
 */
namespace Game;

/// <summary>Below a postcard's picture: shows what its words say.</summary>
public sealed class CardProofView : Component
{
    /// <summary>
    /// Places are measured from the middle, so the card reaches from -220 to 220 across and from
    /// -42 to 42 in height.
    /// </summary>
    const float Width = 440, Height = 84;

    /// <summary>What things stand on.</summary>
    const float Ground = -38;

    const string Sky = "#5BB8F5", Wood = "#E0A95C", Pink = "#FF9DBB", PalePink = "#FFC4D5", Sand = "#F3D083";

    /// <summary>
    /// Read by Springs alone. Build sets it before it makes move.
    /// </summary>
    LastShow show = null!;
    Action<float> move = null!;

    public static SceneObject Build(CardProof proof, LastShow show) => new SceneObject("Proof").With<CardProofView>(view =>
    {
        view.show = show;
        // A proof without an arm of its own, CountDown among them, gets the countdown.
        view.move = proof switch
        {
            CardProof.Curl        => view.Curl(),
            CardProof.Bus         => view.Bus(),
            CardProof.Springs     => view.Springs(),
            CardProof.Blink       => view.Blink(),
            CardProof.Springboard => view.Springboard(),
            CardProof.Buses       => view.Buses(),
            CardProof.Bend        => view.Bend(),
            CardProof.Door        => view.Door(),
            CardProof.Powder      => view.Powder(),
            CardProof.Four        => view.Four(),
            CardProof.Gaze        => view.Gaze(),
            CardProof.Palm        => view.Palm(),
            CardProof.Sand        => view.OnSand(),
            CardProof.Flamingos   => view.Flamingos(),
            CardProof.Starfish    => view.Starfish(),
            _                     => view.CountDown(),
        };
        // Several pieces have no place or scale until move has run, so it runs once before anybody
        // sees them.
        view.Show(0);
    });

    /// <summary>Moves the things on. `part` goes from 0, when the card has fallen, to 1, when it leaves.</summary>
    public void Show(float part) => move(part);

    SceneObject Put(SceneObject thing)
    {
        Object.Add(thing);
        return thing;
    }

    SceneObject Board(string color, float width, float height, float x, float y) =>
        Put(Kit.Picture("UI/rounded", width, height, more: image => image.Color = Color.Hex(color)).At(x, y));

    /// <summary>She herself, as small as a sign, or another child.</summary>
    SceneObject Child(float size, int other = 0) => Put(Kit.Icon(HerSkin.Of("Cards/child", other), size));

    SceneObject Curled(float size) => Put(Kit.Icon(HerSkin.Of("Cards/curled"), size));

    SceneObject Hand(float size) => Put(Kit.Icon(HerSkin.Of("Cards/palm"), size));

    /// <summary>Hides whatever is beyond the card's edge, so that things can come in from there.</summary>
    void Hide() => Object.With<Rectangle>(part => part.Size = new(Width + 24, Height)).With<Mask>();

    /// <summary>
    /// How far part has come between from and to, held at 0 before and 1 after: Share(0.45, 0.3,
    /// 0.6) is 0.5. The two bounds must differ, or it divides by zero.
    /// </summary>
    static float Share(float part, float from, float to) => Math.Clamp((part - from) / (to - from), 0, 1);

    /// <summary>Leans as if it stood or hung on a point so far below its middle.</summary>
    static void Lean(SceneObject thing, float x, float y, float below, float degrees)
    {
        // Angle and place must change together, or the foot would slide. With below 34 and 20
        // degrees the middle goes 11.6 to the left and stands 32 above the point instead of 34.
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        thing.At(x - below * sine, y + below * cosine);
        thing.LocalAngles = new(0, 0, degrees);
    }

    // ------------------------------------------------------------------ floor

    /// <summary>Curled up she turns three times while the other one turns once.</summary>
    Action<float> Curl()
    {
        var (stretched, curled) = (Child(82).At(-100, -4), Curled(60).At(100, -4));
        return part =>
        {
            // Whole turns, so both end as they began.
            stretched.LocalAngles = new(0, 0, -360 * 2 * part);
            curled.LocalAngles = new(0, 0, -360 * 6 * part);
        };
    }

    Action<float> Bus()
    {
        // The bus starts far to the left of the card and must not be seen there.
        Hide();
        Board(Sky, 216, 13, 0, -31);
        var bus = Put(Kit.Icon("Cards/bus", 200));
        return part => Arrive(bus, 0, part * 2.4f);
    }

    /// <summary>Boards and springs give when she lands.</summary>
    Action<float> Springs()
    {
        var springs = Enumerable.Range(0, 9).Select(i => Put(Kit.Picture("Cards/spring").At((i - 4) * 48, -12))).ToArray();
        var boards = Put(new SceneObject("Boards"));
        boards.Add(Board(Sky, Width, 13, 0, 28), Board(Wood, Width, 15, 0, 12));
        // Lives on between calls, as the closure holds it.
        var pressed = 0f;
        return _ =>
        {
            // Goes half of the remaining way at each call, 0.5, 0.75, 0.875 towards 1, which
            // smooths the landing. It therefore depends on how often Show is called, not on part.
            if (show != null) pressed = float.Lerp(pressed, show.Pressure, 0.5f);
            boards.At(0, -13 * pressed);
            // At full pressure a spring keeps 0.64 of its height and sinks 7, while the boards
            // above it sink 13.
            foreach (var spring in springs) (spring.LocalScale, spring.LocalPosition) = (new(1, 1 - 0.36f * pressed, 1), spring.LocalPosition with { Y = -12 - 7 * pressed });
        };
    }

    // ------------------------------------------------------------------ vault

    /// <summary>The hand is down while the eye is shut, a fifth of a second each time.</summary>
    Action<float> Blink()
    {
        Board(Pink, 150, 18, -95, -35);
        var (hand, eye) = (Hand(54), Put(Kit.Icon("Cards/eye", 96)).At(105, -4));
        hand.LocalAngles = new(0, 0, -90);
        return part =>
        {
            // Three blinks, each in the middle of its third; this is the distance from that
            // middle.
            var fromBlink = MathF.Abs(part * 3 % 1 - 0.5f);
            // Fully shut within 0.06 of the middle and open beyond 0.15. At part 0.2 the distance
            // is 0.1, so the eye is 0.56 shut.
            var shut = 1 - Share(fromBlink, 0.06f, 0.15f);
            hand.At(-95, float.Lerp(12, -4, shut));
            eye.LocalScale = new(1, 1 - 0.86f * shut, 1);
        };
    }

    Action<float> Springboard()
    {
        // She begins at -270 and ends at 270. The mask reaches 232 to each side, so she is out of
        // sight when time springs back to 0.
        const float board = -110, end = Width / 2 + 50;
        Hide();
        var springs = Enumerable.Range(-1, 3).Select(i => Put(Kit.Icon("Cards/spring", 24).At(board + i * 28, -28))).ToArray();
        var plank = Board(Wood, 100, 10, board, -13);
        Board(PalePink, 34, 30, 50, -26);
        Board(Pink, 92, 16, 50, -13);
        var girl = Curled(44);
        return part =>
        {
            // Twice she comes, lands on the board, and is thrown over the vault.
            var time = part * 2 % 1;
            // She comes until 0.3, presses the board until 0.42, then flies. At 0.36 comes is 1
            // and flies still 0, so she is on the board with the press half over.
            var (comes, flies) = (Share(time, 0, 0.3f), Share(time, 0.42f, 1));
            var pressed = Motions.Hop(Share(time, 0.3f, 0.42f));
            // Both ways meet at board, so changing from one to the other makes no jump.
            girl.At(flies > 0 ? float.Lerp(board, end, flies) : float.Lerp(-end, board, comes), 11 - 8 * pressed + 8 * Motions.Hop(comes) + 11 * Motions.Hop(flies));
            girl.LocalAngles = new(0, 0, -360 * flies);
            plank.At(board, -13 - 8 * pressed);
            foreach (var spring in springs) spring.LocalScale = new(1, 1 - 0.5f * pressed, 1);
        };
    }

    Action<float> Buses()
    {
        Hide();
        Board(Sky, Width, 12, 0, -29);
        var (first, second) = (Put(Kit.Icon("Cards/bus", 200)), Put(Kit.Icon("Cards/bus", 200)));
        return part =>
        {
            // The first bus goes to the farther place and the second starts 0.25 later, so the
            // second never has to pass it.
            Arrive(first, 106, part * 2.4f);
            Arrive(second, -106, part * 2.4f - 0.25f);
        };
    }

    /// <summary>
    /// Starts 560 to the left of its place and slows down towards it. The clamp lets callers pass
    /// less than 0 to wait and more than 1 to stay.
    /// </summary>
    static void Arrive(SceneObject bus, float place, float part) => bus.At(place - 560 * (1 - Ease.OutCubic.At(Math.Clamp(part, 0, 1))), -1);

    // ------------------------------------------------------------------ bars

    /// <summary>She swings towards us and back. At the lowest point she is heaviest.</summary>
    Action<float> Bend()
    {
        const float reach = 130, top = 30, length = 58;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Board(Sky, 11, 78, side * reach, -4);
        // Seventeen pieces 15.6 apart but 21 wide: they overlap, so that the bent bar shows no
        // gaps.
        var bar = Enumerable.Range(-8, 17).Select(i => Board(Wood, 21, 8, i * 15.6f, top)).ToArray();
        var girl = Child(length);
        return part =>
        {
            // The square makes it 1 at part 0, 0.25, 0.5 and so on, and 0 halfway between: four
            // swings in all.
            var low = MathF.Pow(MathF.Cos(part * 4 * MathF.PI), 2);
            var sag = 2 + 13 * low;
            foreach (var piece in bar)
            {
                var x = piece.LocalPosition.X;
                // A parabola: the full sag in the middle, none at the posts. Only the height
                // changes, so x can be read back from the piece each time.
                piece.At(x, top - sag * (1 - x * x / (reach * reach)));
                // The slope of that parabola at x, as an angle. With sag 15 the outermost pieces
                // lean 12.5 degrees.
                piece.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan(2 * sag * x / (reach * reach))));
            }
            var seen = 0.6f + 0.4f * low;
            girl.LocalScale = new(1, seen, 1);
            // Going down by half of her seen height keeps her upper end 5 above the middle of the
            // bar, however short she looks.
            girl.At(0, top - sag + 5 - length / 2 * seen);
        };
    }

    /// <summary>Child, door and bar as high as they are: 31 units are a metre.</summary>
    Action<float> Door()
    {
        const float metre = 31, bar = 2.5f * metre, door = 2.05f * metre;
        // The picture is raised by half its height inside a holder that stands on the floor, so
        // scaling the holder makes the door grow upwards. The bar is built the same way.
        var leaf = Put(new SceneObject("Door")).Add(Kit.Icon("Cards/door", door).At(0, door / 2));
        var frame = Put(new SceneObject("Bar")).Add(Board(Sky, 9, bar, -62, bar / 2), Board(Sky, 9, bar, 62, bar / 2), Board(Wood, 140, 9, 0, bar - 4));
        var child = Child(1.3f * metre);
        (leaf.LocalPosition, frame.LocalPosition) = (new(0, Ground - 4, 0), new(0, Ground - 4, 0));
        return part =>
        {
            // 0.65 metres is half of her height, which puts her feet on the card's lower edge;
            // then come six hops of up to 9.
            child.At(-112, Ground - 4 + 0.65f * metre + 9 * MathF.Abs(MathF.Sin(part * 6 * MathF.PI)));
            leaf.LocalScale = new(1, Motions.Pop(Share(part, 0.06f, 0.2f), 0.1f), 1);
            frame.LocalScale = new(1, Motions.Pop(Share(part, 0.26f, 0.42f), 0.1f), 1);
        };
    }

    /// <summary>Each time the hands meet, white dust flies up.</summary>
    Action<float> Powder()
    {
        var (left, right) = (Hand(112), Hand(112));
        right.LocalAngles = new(0, 180, 0);
        var claps = 0;
        return part =>
        {
            var beat = part * 6;
            // From 118 down to 56. The third power keeps the hands apart for longer and makes the
            // clap short.
            var apart = 118 - 62 * MathF.Pow(MathF.Abs(MathF.Sin(beat * MathF.PI)), 3);
            left.At(-apart, 0);
            right.At(apart, 0);
            // Rounding steps up just as the hands are closest, at beat 0.5, 1.5 and so on up to
            // 5.5, so each clap counts once. The count only rises, so part has to run forwards.
            if ((int)(beat + 0.5f) <= claps) return;
            claps = (int)(beat + 0.5f);
            // The clap is counted even while the card isn't active, so its dust doesn't come late.
            if (Object.ActiveInScene) Put(Dust());
        };
    }

    static SceneObject Dust() => new SceneObject("Powder").With<Particles>(powder =>
    {
        powder.Burst = 16;
        powder.Rate = 0;
        powder.Spread = 180;
        powder.Speed = (30, 110);
        powder.Life = (0.4f, 0.8f);
        powder.Size = (18, 46);
        powder.SizeOverLife = [0.5f, 1, 1.2f];
        powder.Texture = Resources.Load<Picture>("UI/glow");
        powder.InWorld = false;
        powder.Colors = [Color.Hex("#C9BBE6"), Color.Hex("#DDD2F2")];
        powder.ColorOverLife = [Color.White, Color.White, Color.Clear];
    }).With<GoesAfterwards>();

    // ------------------------------------------------------------------ beam

    /// <summary>Four children lie along the beam: it is five metres long, and a child of eight is one and a quarter.</summary>
    Action<float> Four()
    {
        Board(Pink, Width, 16, 0, -28);
        // Each has 110 of the beam's 440 and is 108 long, which leaves a narrow gap.
        var children = Enumerable.Range(0, 4).Select(i => Child(Width / 4 - 2, i).At((i - 1.5f) * Width / 4, 1)).ToArray();
        foreach (var child in children) child.LocalAngles = new(0, 0, 90);
        return part =>
        {
            // One after another: the first is there at 0.17, the second begins at 0.19, and the
            // last is done at 0.59.
            for (var i = 0; i < children.Length; i++) children[i].LocalScale = new(Motions.Pop(Share(part, 0.05f + i * 0.14f, 0.17f + i * 0.14f), 0.12f));
        };
    }

    /// <summary>She wobbles until there is a star to look at.</summary>
    Action<float> Gaze()
    {
        // The beam's upper edge is at -31, so her feet stand just in it.
        const float feet = -32, size = 68;
        Board(Pink, 330, 14, 0, Ground);
        var (girl, star) = (Child(size), Put(Kit.Icon("UI/star", 58)).At(120, 0));
        return part =>
        {
            // From 0.45 to 0.65, when the star has begun to show, the sway shrinks from 20 degrees
            // to 1.4.
            Lean(girl, -80, feet, size / 2, 20 * (1 - 0.93f * Share(part, 0.45f, 0.65f)) * MathF.Sin(part * 9 * MathF.PI));
            star.LocalScale = new(Motions.Pop(Share(part, 0.38f, 0.5f), 0.3f));
        };
    }

    Action<float> CountDown()
    {
        Hue[] hues = [Hue.Pink, Hue.Violet, Hue.Sky];
        // A centred row, counting down from left to right: if Stays were 5, the labels 5 to 1
        // would stand from -168 to 168.
        var seconds = Enumerable.Range(0, (int)Postcard.Stays).Select(i => Put(Kit.Label($"{Postcard.Stays - i}", hues[i % 3], 62, 80, 76).At((i - (Postcard.Stays - 1) / 2) * 84, 0))).ToArray();
        return part =>
        {
            // Each number grows during the first third of its own share of part, and then stays.
            for (var i = 0; i < seconds.Length; i++) seconds[i].LocalScale = new(Motions.Pop(Math.Clamp((part * seconds.Length - i) * 3, 0, 1), 0.4f));
        };
    }

    Action<float> Palm()
    {
        Board(Pink, Width, 40, 0, -2);
        Board(PalePink, Width, 8, 0, 14);
        var palm = Hand(104);
        return part => palm.LocalScale = new(Motions.Pop(Share(part, 0.07f, 0.17f), 0.3f));
    }

    // ------------------------------------------------------------------ beach

    /// <summary>The same jump on the gym's floor and on sand.</summary>
    Action<float> OnSand()
    {
        Board(Sky, 200, 14, -112, Ground);
        Board(Sand, 200, 14, 112, Ground);
        var (inside, outside) = (Child(48), Child(48));
        return part =>
        {
            // One hop moves both children, so they keep time and only the heights differ: 24 on
            // the floor, 13 on sand, where she also stands 3 lower.
            var hop = MathF.Abs(MathF.Sin(part * 6 * MathF.PI));
            inside.At(-112, -9 + 24 * hop);
            outside.At(112, -12 + 13 * hop);
        };
    }

    Action<float> Flamingos()
    {
        float[] places = [-110, 30, 170];
        var birds = places.Select((x, i) => Put(Kit.Icon("Cards/flamingo", 84 - 9 * (i % 2))).At(x, -4)).ToArray();
        var sighs = places.Select(_ => Put(Kit.Label("z", Hue.Violet, 30, 40, 40))).ToArray();
        return part =>
        {
            for (var i = 0; i < places.Length; i++)
            {
                // Three breaths, each bird 0.35 of a breath ahead of the one before, so that they
                // don't breathe as one.
                var breath = (part * 3 + i * 0.35f) % 1;
                birds[i].LocalScale = new(1, 1 + 0.03f * Motions.Hop(breath), 1);
                sighs[i].At(places[i] - 42 - 14 * breath, 4 + 22 * breath);
                sighs[i].LocalScale = new(MathF.Sqrt(Motions.Hop(breath)));
            }
        };
    }

    Action<float> Starfish()
    {
        Board(Sand, Width, 14, 0, Ground);
        var star = Put(Kit.Icon("Cards/starfish", 64));
        return part =>
        {
            // Way, hops and turns all come from this one eased value, so they speed up and slow
            // down together. Two whole turns leave the starfish upright.
            var rolled = Ease.InOutQuad.At(Share(part, 0.05f, 0.9f));
            star.At(-150 + 300 * rolled, -2 + 8 * MathF.Abs(MathF.Sin(rolled * 5 * MathF.PI)));
            star.LocalAngles = new(0, 0, -720 * rolled);
        };
    }
}
