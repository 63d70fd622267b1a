/*
 * Describes the competition suits as a table of items. Suit joins a print with the curves that cut
 * the cloth, and the fields above the table hold the sleeves, collar and drawn shapes that several
 * suits or a single one use. A print starts with a ground colour or fade and gets its figures,
 * stones and edge by chained calls. A Form answers for a spot with a number that is positive where
 * its colour belongs and negative elsewhere.
 */
using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// <summary>Competition suits: tight, shining, with stones.</summary>
static class Leotards
{
    /// <summary>
    /// The leg openings are added here for all suits, so an entry names only its neck and its
    /// sleeves or armholes.
    /// </summary>
    static Garment Suit(Print print, params Solid[] curves) => new(All([.. curves, Legs()]), Fit.Tight(), print) { Fabric = Fabric.Satin };

    /// <summary>
    /// Static fields are filled from top to bottom. These and the two forms below must stay above
    /// Worn, which would otherwise be built with null in their place.
    /// </summary>
    static readonly Solid Long = Sleeves(.446f), Half = Sleeves(.275f), Short = Sleeves(.150f), None = Armholes(), High = Collar(1.066f);

    // Tongues of fire that rise from the hips.
    static readonly Form Flames = (in Spot spot) =>
    {
        var across = MathF.Abs(spot.Flat.X);
        // The sine shifts the tongues sideways as they rise, so that they flicker instead of
        // standing straight.
        var tongue = MathF.Abs(Wave(across + .010f * MathF.Sin(spot.At.Y * 55), .026f)) / .013f;
        // At the middle of her body a tongue of 0 lets the fire reach up to .94 and a tongue of 1
        // only to .80; further out both sink by .55 of the distance. The last factor scales the
        // answer but does not move the edge.
        return (.94f - .14f * MathF.Pow(tongue, .7f) - across * .55f - spot.At.Y) * .25f;
    };

    // From the collar outwards, like the rays of the sun.
    static readonly Form Feathers = (in Spot spot) =>
    {
        var off = new Vector2(MathF.Abs(spot.At.X), spot.At.Y - 1.075f);
        // Zero points straight down from the collar and a quarter turn straight to the side. Since
        // X is taken without its sign, both sides get the same rays.
        var angle = MathF.Atan2(off.X, -off.Y);
        var far = off.Length();
        // Rays exist only between .055 and .33 from the collar's middle. Their half width shrinks
        // from about .0045 to .0007 on the way, and the angle is multiplied by the distance so
        // that both sides of the comparison are lengths.
        return far is < .055f or > .33f ? -1 : .0052f * (1 - far * 2.6f) - MathF.Abs(Wave(angle, .185f)) * far;
    };

    /// <summary>
    /// Order matters within a print, as later figures lie on earlier ones. Where two Strewn calls
    /// share spacing, share and seed, as the flowers and their yellow dots do, the second lands on
    /// the first. In the two sheer suits the number in Seam must equal the one in the print, .088
    /// for the sleeves and .978 for the shoulders, or the pale colour and the fine mesh would end
    /// at different places.
    /// </summary>
    public static readonly Item[] Worn =
    [
        new("leotards_001_001", Suit(Fade("#6A2BD9", "#F0408F", .62f, 1.0f)
            .With("#FFFFFF", Ribbon(-.10f, .70f, .30f, 1.04f, .030f, .02f))
            .With("#FFD45E", Ribbon(-.09f, .675f, .32f, 1.015f, .010f, .02f))
            .Sparkling(1, at => .15f + .36f * at.Y * at.Y).With("#FFE08A", Edge(.0035f)), Neck(), Long)),
        new("leotards_002_001", Suit(Fade("#0E5C8C", "#2FD3C0", .64f, 1.03f)
            .With("#FFFFFF", Motif(0, .955f, .024f, Star))
            .Sparkling(2, at => MathF.Max(0, 1 - (at.Y - .60f) / .30f))
            .With("#E9FFF7", Edge(.0035f)),
            Neck(), Short)),
        new("leotards_003_001", Suit(Plain("#1D1B3A")
            .With(Fade("#FF3D7F", "#FFB13D", .66f, 1.0f), Flames)
            .Sparkling(3, at => at.Y > .95f ? .5f : .2f, "#FFE9A8")
            .With("#FFB13D", Edge(.0035f)),
            High, Long)),
        // The suits in which Cate and Judi begin.
        new("leotards_005_002", Suit(Fade("#11806A", "#7BE08A", .62f, 1.02f)
            .With("#FFF6C9", Ribbon(-.09f, 1.0f, .10f, .60f, .020f, .03f))
            .With("#FFD45E", Ribbon(-.065f, 1.01f, .125f, .62f, .007f, .03f))
            .Sparkling(5, _ => .35f, "#FFFBE0")
            .With("#FFF6C9", Edge(.0035f)),
            Neck(), Half)),
        new("leotards_016_001", Suit(FadeOut("#F0F4FF", "#2C6BE8", .06f, .40f)
            .With(Fade("#1B2F8F", "#2C6BE8", .62f, .86f), Below(.88f, .55f))
            .With("#FFFFFF", Line(.010f, .002f))
            .Sparkling(16, at => at.Y > .83f ? 0 : .7f, "#DDF3FF")
            .With("#5C94F0", Edge(.0045f)),
            Neck(), Long)),
        new("leotards_006_001", Suit(Fade("#FF7BAE", "#FFBCD6", .60f, 1.03f)
            .With("#FFFFFF", Strewn(.045f, .0125f, Flower, .7f, seed: 6))
            .With("#FFC94A", Strewn(.045f, .0035f, Round, .7f, seed: 6))
            .Sparkling(6, _ => .12f)
            .With("#F0569B", Edge(.004f)),
            Neck(), None)),
        new("leotards_007_001", Suit(Plain("#F2F0FA")
            .With("#E6253C", Below(.80f, .9f))
            .With("#1F3FA8", Below(.735f, .9f))
            .With("#E6253C", Cuff(.36f, .05f))
            .With("#1F3FA8", Beyond(.395f))
            .Sparkling(7, at => at.Y < .80f ? .5f : .1f)
            .With("#C9CFE8", Edge(.0035f)),
            Neck(), Long)),
        new("leotards_008_001", Suit(Fade("#2B0F5C", "#7A2BD0", .62f, 1.0f)
            .With("#FFE08A", Motif(-.012f, .90f, .044f, Moon, -20))
            .With("#FFE08A", Strewn(.060f, .0085f, Star, .8f, seed: 8))
            .Sparkling(8, _ => .45f)
            .With("#FFE08A", Edge(.0035f)),
            High, None)),
        new("leotards_009_001", Suit(Plain("#FF5A4E")
            .With("#FFC23D", Slanting(.060f, .030f))
            .With("#FFFFFF", Slanting(.060f, .004f))
            .Sparkling(9, _ => .15f)
            .With("#FFFFFF", Edge(.004f)),
            Neck(), Short)),
        new("leotards_010_001", Suit(Fade("#0B2545", "#13A8D8", .60f, 1.0f)
            .With("#BDF3FF", Waves(.030f, .0045f))
            .With("#FFFFFF", Waves(.060f, .0028f))
            .Sparkling(10, at => .6f - at.Y * .4f, "#E4FBFF")
            .With("#BDF3FF", Edge(.0035f)),
            Neck(), Half)),
        new("leotards_011_001", Suit(Plain("#171423").With("#F4C64A", Feathers).Sparkling(11, at => at.Y > .9f ? .55f : .12f, "#FFE9A8").With("#F4C64A", Edge(.004f)), High, Sleeves(.210f))),
        // Sleeves or shoulders of fine mesh, with stones on it. Anything drawn there would look like scratches on her skin.
        new("leotards_012_001", Suit(Fade("#0A4A3A", "#16B58A", .62f, .98f)
            .With(Plain("#BFF7E4"), Beyond(.088f))
            .With("#F4E3A0", Ribbon(-.055f, .70f, .05f, 1.02f, .012f, .03f))
            .Sparkling(12, at => at.X * at.X > .0078f ? .45f : .3f, "#F4FFE8")
            .With("#F4E3A0", Edge(.0035f)),
            Neck(), Long) with { Seam = at => Sleeve(at, .088f), Sheer = true }),
        new("leotards_013_001", Suit(Plain("#8C1437")
            .With(Plain("#D98A9E"), Above(.978f))
            .With("#C22A55", Below(.80f, .5f))
            .Sparkling(13, at => at.Y > .95f ? .6f : .2f, "#FFE3EC")
            .With("#E8B7C6", Edge(.0035f)),
            High, Long) with { Seam = at => at.Y - .978f, Sheer = true }),
        new("leotards_014_001", Suit(Fade("#FFFFFF", "#FFFFFF", .6f, 1)
            .With("#F5407F", Checks(.016f).And(Below(.90f)))
            .With("#2B2450", Band(.90f, .010f))
            .With("#F5407F", Motif(0, .965f, .020f, Heart))
            .Sparkling(14, _ => .1f)
            .With("#2B2450", Edge(.004f)),
            Neck(), Short)),
        // Won at the beach.
        new("leotards_024_001", Suit(Rainbow(.62f, 1.03f).With("#FFFFFF", Strewn(.050f, .0080f, Heart, .6f, .15f, 24)).Sparkling(24, _ => .5f).With("#FFFFFF", Edge(.004f)), Neck(), Long)),
    ];

    /// <summary>
    /// Positive within half a width of a line. The lines repeat up her body with the period, and
    /// the sine lifts and lowers them by .006, one ripple for about .057 across the cloth.
    /// </summary>
    static Form Waves(float period, float width) => (in Spot spot) => width / 2 - MathF.Abs(Wave(spot.At.Y + .006f * MathF.Sin(spot.Flat.X * 110), period));
}
