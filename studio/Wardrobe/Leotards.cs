using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// Competition suits: tight, shining, with stones.
static class Leotards
{
    static Garment Suit(Print print, params Shapes.Solid[] curves) => new(All([.. curves, Legs()]), Fit.Tight(), print) { Shine = .32f, Pixels = 1024 };

    static readonly Shapes.Solid Long = Sleeves(.446f), Half = Sleeves(.275f), Short = Sleeves(.150f), None = Armholes();

    public static readonly Item[] All_ =
    [
        new("leotards_001_001", Suit(Fade("#6A2BD9", "#F0408F", .62f, 1.0f).With("#FFFFFF", Ribbon(-.10f, .70f, .30f, 1.04f, .030f, .02f)).With("#FFD45E", Ribbon(-.09f, .675f, .32f, 1.015f, .010f, .02f)).Sparkling(1, at => .15f + .6f * at.Y * at.Y * .6f).With("#FFE08A", Edge(.0035f)), Neck(), Long)),
        new("leotards_002_001", Suit(Fade("#0E5C8C", "#2FD3C0", .64f, 1.03f).With("#FFFFFF", Motif(0, .955f, .024f, Star)).Sparkling(2, at => MathF.Max(0, 1 - (at.Y - .60f) / .30f)).With("#E9FFF7", Edge(.0035f)), Neck(), Short)),
        // The suits in which Judi and Cate begin.
        new("leotards_016_001", Suit(FadeOut("#F0F4FF", "#2C6BE8", .06f, .40f).With(Fade("#1B2F8F", "#2C6BE8", .62f, .86f), Below(.88f, .55f)).With("#FFFFFF", Line(.010f, .002f)).Sparkling(16, at => at.Y > .83f ? .25f : .7f, "#DDF3FF").With("#CFE6FF", Edge(.0035f)), Neck(), Long)),
        new("leotards_005_002", Suit(Fade("#11806A", "#7BE08A", .62f, 1.02f).With("#FFF6C9", Ribbon(-.09f, 1.0f, .10f, .60f, .020f, .03f)).With("#FFD45E", Ribbon(-.065f, 1.01f, .125f, .62f, .007f, .03f)).Sparkling(5, at => .35f, "#FFFBE0").With("#FFF6C9", Edge(.0035f)), Neck(), Half)),
    ];
}
