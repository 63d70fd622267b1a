/*
 * Draws wide buttons, round buttons and the bare signs, and sends each to an Output under a name
 * put together from colour or purpose, size and state. Two tables drive it: the colours serve the
 * wide buttons and also open the table of round ones, which in turn feeds the bare signs. A new
 * row in a table therefore yields new pictures without other changes. Which states a button gets
 * is decided by its name alone.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>What a child taps. The middle of each picture is the middle of the button's face, so a text or sign put there sits right.
/// A pressed face lies a tenth of its height lower, and takes what is on it along.</summary>
static class Buttons
{
    /// <summary>
    /// Must stay above the table of round buttons: static fields are set in the order they are
    /// written, and that table reads this one.
    /// </summary>
    static readonly (string Name, SKColor Colour)[] colours =
    [
        ("green", Palette.Green), ("sky", Palette.Sky), ("violet", Palette.Violet), ("pink", Palette.Pink),
        ("gold", Palette.Gold), ("teal", Palette.Teal), ("red", Palette.Red), ("grey", Palette.Grey),
    ];

    /// <summary>
    /// The name is a suffix, empty for the middle size, so that one becomes UI/button_green and the
    /// small one UI/button_green_small.
    /// </summary>
    static readonly (string Name, float Height, float Margin)[] sizes = [("_small", 50, 20), ("", 66, 26), ("_large", 92, 36)];

    [Makes("ui/buttons")]
    static void Wide(Output to)
    {
        foreach (var (colour, paint) in colours)
            foreach (var (size, height, margin) in sizes)
                foreach (var (state, look) in Looks(colour))
                {
                    var width = height + 8;
                    // The corner is a little under half the height, so a straight piece stays
                    // between the corners. At height 66 the width is 74 and the corner 29.04,
                    // which leaves 15.92.
                    var face = Shape.Box(-width / 2, -height / 2, width, height, height * 0.44f);
                    to.Stretching($"UI/button_{colour}{size}{state}", width, height, canvas => canvas.Jelly(face, paint, look), margin, upwards: false);
                }
    }

    static readonly (string Name, SKColor Colour, SKPath? Sign)[] round =
    [
        .. colours.Select(colour => (colour.Name, colour.Colour, (SKPath?)null)),
        ("close", Palette.Red, Signs.Close), ("back", Palette.Pink, Signs.Left), ("home", Palette.Gold, Signs.Home),
        ("settings", Palette.Violet, Signs.Settings), ("pause", Palette.Violet, Signs.Pause), ("play", Palette.Green, Signs.Play),
        ("next", Palette.Green, Signs.Right), ("replay", Palette.Sky, Signs.Replay), ("share", Palette.Sky, Signs.Share),
        ("check", Palette.Green, Signs.Check), ("plus", Palette.Green, Signs.Plus), ("minus", Palette.Coral, Signs.Minus),
        ("delete", Palette.Red, Signs.Trash), ("edit", Palette.Sky, Signs.Pencil),
        ("sound_on", Palette.Violet, Signs.Sound), ("music_on", Palette.Violet, Signs.Music), ("vibration_on", Palette.Violet, Signs.Vibration),
        ("sound_off", Off, Signs.NoSound), ("music_off", Off, Signs.NoMusic), ("vibration_off", Off, Signs.NoVibration),
        ("ranking", Palette.Gold, Signs.Podium), ("profile", Palette.Teal, Signs.Person), ("videos", Palette.Coral, Signs.Film),
        ("photo", Palette.Violet, Signs.Photo), ("country", Palette.Teal, Signs.Globe),
        ("gift", Palette.Pink, Signs.Gift), ("like", Palette.Pink, Signs.Heart),
    ];

    /// <summary>
    /// Worked out at each call, so the table above can use it whatever the order of the fields.
    /// </summary>
    static SKColor Off => Palette.SoftInk.Lighter(0.3f);

    [Makes("ui/round")]
    static void Round(Output to)
    {
        foreach (var (name, colour, sign) in round)
            foreach (var (state, look) in Looks(name))
                to.Png($"UI/round_{name}{state}", Picture.Centred(160, canvas =>
                {
                    canvas.Jelly(Shape.Circle(0, 0, 36), colour, look);
                    // Plain colours have no sign and keep an empty face. On a pressed face the
                    // sign goes 5.6 down with it; it is scaled first, so that distance is not
                    // shrunk.
                    if (sign != null) canvas.Sign(sign.Scale(0.48f).Move(0, look == Look.Pressed ? 5.6f : 0), colour);
                }));
    }

    /// <summary>White, with a soft lip in the button's dark colour.</summary>
    public static void Sign(this SKCanvas canvas, SKPath sign, SKColor on)
    {
        // Grown by 1.2 and moved down 1.6, the dark shape shows 2.8 below the sign and hides
        // behind its top edge, so it must be drawn first.
        canvas.Fill(sign.Grow(1.2f).Move(0, 1.6f), on.Darker(0.42f).Fade(0.75f), 0.6f);
        canvas.Fill(sign, Palette.White, Palette.White, on.Lighter(0.85f));
    }

    /// <summary>
    /// Grey has a single, disabled look and no pressed picture. The comparison is with the whole
    /// name, so sound_off, though greyish, still gets both states.
    /// </summary>
    static (string Name, Look Look)[] Looks(string name) =>
        name == "grey" ? [("", Look.Disabled)] : [("", Look.Normal), ("_pressed", Look.Pressed)];

    [Makes("ui/signs")]
    static void Plain(Output to)
    {
        foreach (var (name, _, sign) in round)
            if (sign != null)
                to.Png($"UI/sign_{name}", Picture.Centred(80, canvas => canvas.Sign(sign.Scale(0.48f), Palette.SoftInk)));
    }
}
