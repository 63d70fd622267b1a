/*
 * Holds the outlines of the signs, built once when the class is first used and then shared by
 * whoever draws them. They carry no colour: lines are turned into filled outlines by Strokes, and
 * details such as a screen or a lens are holes that let the ground show through. Speaker, Phone,
 * Crossed and Gear build the parts that several signs share or that need steps.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>The plain white signs on buttons. Each is one shape round 0, 0, about 100 wide.</summary>
static class Signs
{
    /// <summary>
    /// These are set from top to bottom, so a sign made from another must stand below it: Right, Up
    /// and Down need Left, and NoMusic needs Music, or they would find null. Turns go clockwise, so
    /// Left by 90 points up. The order of Cut and Join counts as well: Photo cuts a disc of 20 and
    /// then joins one of 11, which leaves a gap of 9 round the lens.
    /// </summary>
    public static readonly SKPath
        Close = Strokes(24, "M-28 -28 L28 28 M28 -28 L-28 28"),
        Check = Strokes(24, "M-36 2 L-10 28 L36 -24"),
        Plus = Strokes(24, "M-34 0 L34 0 M0 -34 L0 34"),
        Minus = Strokes(24, "M-34 0 L34 0"),
        Left = Strokes(24, "M16 -34 L-18 0 L16 34"),
        Right = Left.Turn(180),
        Up = Left.Turn(90),
        Down = Left.Turn(-90),
        Play = Shape.Path("M-20 -30 L32 0 L-20 30 Z").Grow(11),
        Pause = Shape.Box(-34, -38, 24, 76, 9).Join(Shape.Box(10, -38, 24, 76, 9)),
        Replay = Strokes(17, "M24 -24 A34 34 0 1 0 34 6").Join(Shape.Path("M36 -40 L36 -8 L4 -18 Z").Grow(5)),
        Home = Shape.Path("M0 -38 L40 -4 L26 -4 L26 32 L-26 32 L-26 -4 L-40 -4 Z").Grow(7).Cut(Shape.Box(-10, 6, 20, 40, 6)),
        Settings = Gear(),
        Trash = Shape.Path("M-28 -14 L28 -14 L22 38 L-22 38 Z").Grow(6).Join(Shape.Box(-40, -36, 80, 14, 7)).Join(Shape.Box(-14, -48, 28, 20, 7))
            .Cut(Shape.Box(-15, -6, 8, 36, 4)).Cut(Shape.Box(7, -6, 8, 36, 4)),
        Pencil = Shape.Path("M-12 -44 L12 -44 L12 20 L0 42 L-12 20 Z").Grow(5).Cut(Shape.Box(-30, -32, 60, 6)).Turn(40),
        Share = Strokes(18, "M0 12 L0 -36 M-22 -18 L0 -40 L22 -18 M-38 8 L-38 36 L38 36 L38 8"),
        Sound = Speaker().Join(Strokes(11, "M16 -16 A20 20 0 0 1 16 16 M28 -32 A40 40 0 0 1 28 32")),
        NoSound = Speaker().Join(Strokes(13, "M18 -14 L42 14 M42 -14 L18 14")),
        Music = Strokes(12, "M-16 26 L-16 -30 L30 -40 L30 16").Join(Shape.Path("M-16 -36 L30 -46 L30 -26 L-16 -16 Z").Grow(3))
            .Join(Shape.Oval(-27, 28, 17, 13).Turn(-18, -27, 28)).Join(Shape.Oval(19, 18, 17, 13).Turn(-18, 19, 18)),
        NoMusic = Crossed(Music),
        Vibration = Phone().Join(Strokes(9, "M-36 -20 L-36 20 M36 -20 L36 20 M-49 -9 L-49 9 M49 -9 L49 9")),
        NoVibration = Crossed(Phone()),
        Person = Shape.Circle(0, -20, 21).Join(Shape.Path("M-40 42 C-40 0 40 0 40 42 Z").Grow(3)),
        Film = Shape.Box(-46, -24, 62, 54, 14).Join(Shape.Path("M24 -2 L42 -14 L42 20 L24 8 Z").Grow(5)),
        Photo = Shape.Box(-44, -26, 88, 62, 16).Join(Shape.Box(-18, -40, 36, 24, 9)).Cut(Shape.Circle(0, 4, 20)).Join(Shape.Circle(0, 4, 11)),
        Podium = Shape.Box(-14, -14, 28, 52, 5).Join(Shape.Box(-46, 4, 28, 34, 5)).Join(Shape.Box(18, 12, 28, 26, 5)).Join(Shape.Star(0, -34, 17)),
        Heart = Shape.Heart(0, 0, 88),
        Star = Shape.Star(0, 2, 48),
        Globe = Shape.Circle(0, 0, 42).Cut(Strokes(6, "M0 -42 L0 42 M-42 0 L42 0 M-34 -22 L34 -22 M-34 22 L34 22 M0 -42 C-30 -20 -30 20 0 42 C30 20 30 -20 0 -42")),
        Gift = Shape.Box(-36, -6, 72, 44, 8).Join(Shape.Box(-42, -22, 84, 20, 7)).Cut(Shape.Box(-5, -30, 10, 80)).Join(Shape.Box(-2, -22, 4, 60))
            .Join(Strokes(9, "M0 -24 C-34 -26 -26 -54 0 -26 C26 -54 34 -26 0 -24"));

    static SKPath Strokes(float width, string middle) => Shape.Path(middle).Line(width);

    /// <summary>
    /// Ends at about x = 4 on the right, which leaves room for the waves or the cross that Sound
    /// and NoSound join to it.
    /// </summary>
    static SKPath Speaker() => Shape.Path("M-38 -14 L-22 -14 L-2 -32 L-2 32 L-22 14 L-38 14 Z").Grow(6);
    static SKPath Phone() => Shape.Box(-24, -42, 48, 84, 12).Cut(Shape.Box(-15, -30, 30, 50, 4)).Cut(Shape.Circle(0, 31, 5));
    /// <summary>
    /// Cuts a stripe of 24 before it joins the bar of 10, so 7 stay clear on each side and the bar
    /// stands out from a sign of the same colour.
    /// </summary>
    static SKPath Crossed(SKPath sign) => sign.Cut(Strokes(24, "M-40 -40 L40 40")).Join(Strokes(10, "M-40 -40 L40 40"));

    static SKPath Gear()
    {
        var gear = Shape.Circle(0, 0, 32);
        // Each tooth starts well inside the disc of 32, so that it grows together with it, and is
        // turned round 0, 0 into its place; eight times 45 goes once round.
        for (var tooth = 0; tooth < 8; tooth++) gear = gear.Join(Shape.Path("M-8 -42 L8 -42 L11 -24 L-11 -24 Z").Grow(3).Turn(tooth * 45));
        return gear.Cut(Shape.Circle(0, 0, 14));
    }
}
