/*
 * Builds dresses, beach suits and a bath robe as Garments and lists them in Worn with the layers
 * they take up. Dress joins a neckline, an arm curve and a lower border to the bodice, hangs
 * flounces from it and paints the tights last, over the print, on whatever does not swing below Y
 * .735. It needs at least one flounce, since the first decides how the tights are cut; Beach can
 * do without. Static fields are set from top to bottom, so profiles, folds and Short have to stay
 * above Worn.
 */
using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// <summary>Dresses, tutus and what is worn at the beach: they replace suit, top and skirt.</summary>
static class Dresses
{
    /// <summary>
    /// Layers are named in one string, parted by commas. Configuration writes it as the item's own
    /// coverLayerId, which takes the place of the one its kind has; an item with empty Covers would
    /// fall back to that of the kind.
    /// </summary>
    const string Whole = "Top_Underwear, Bottom_Underwear, Top_Coat, Bottom_Pants";

    /// <summary>
    /// Each row is a height and two sizes, where a sleeve has only one. The body draws in to .0745
    /// at .840, widens to .0790 at .940 and closes to .0360 at 1.060. Dress cuts its neckline .074
    /// below 1.072 in front, at .998, and .048 below it behind, at 1.024, so the top rows shape
    /// mainly the shoulders beside it.
    /// </summary>
    static readonly Profile bodice = new([.700f, .0700f, .0500f], [.740f, .0780f, .0590f], [.770f, .0780f, .0595f], [.840f, .0745f, .0570f], [.940f, .0790f, .0575f], [.990f, .0760f, .0520f], [1.030f, .0560f, .0410f], [1.060f, .0360f, .0340f]);
    /// <summary>
    /// Rows go outwards along the arm. The sleeve swells to .0500 at .140 and is gathered to .0300
    /// by .180. Its end comes from the arm curve and not from here: Sleeves(.176) cuts near the
    /// gathered part, Sleeves(.165) where it is still .0400 wide. The last row lies beyond both
    /// cuts.
    /// </summary>
    static readonly Profile puffed = new([.030f, .0150f], [.075f, .0330f], [.105f, .0470f], [.140f, .0500f], [.165f, .0400f], [.180f, .0300f], [.200f, .0300f]);
    /// <summary>
    /// Widens all the way, from .0150 to .0420, so it hangs open at the end wherever it is cut: at
    /// .292 for long sleeves, at .150 for short ones. It begins with the same row as puffed, so
    /// both leave the shoulder alike.
    /// </summary>
    static readonly Profile airy = new([.030f, .0150f], [.080f, .0340f], [.200f, .0400f], [.300f, .0420f]);

    // Gathered above the waist; what swings below has folds of its own.
    static readonly Solid above = Fit.Hanging(.742f), gathered = at => above(at) * Motion.Curves.Ease((at.Y - .724f) / .012f);

    /// <summary>Short tights are part of it, in the colour of its waist. A tutu shows them: below it they are cut like a suit.</summary>
    static Garment Dress(Print print, Solid arms, Profile? sleeves, string tights, params Flounce[] flounces) =>
        new(All(Neck(.0515f, .074f, .048f), flounces[0].Net ? Legs() : Hem(.578f), arms), Fit.Shirt(.0042f, bodice, sleeves, gathered), print.With(tights, (in Spot spot) => spot.Swings ? -1 : .735f - spot.At.Y)) { Layer = 3, Piece = Flounce.Piece, Loose = true, Hide = .022f, Folds = gathered, Flounces = flounces };

    /// <summary>
    /// Ends cloth at .165 along the arm. Below Y .93 the curve gives 1, which leaves the trunk to
    /// the other curves. The pinafore writes the same number for itself and does not follow a
    /// change made here.
    /// </summary>
    static readonly Solid Short = Sleeves(.165f);

    // Where the shirt shows round the bib of a pinafore.
    static readonly Form Bib = (in Spot spot) => spot.At.Y < .84f ? -1 : MathF.Max(MathF.Abs(spot.At.X) - (spot.At.Y > .98f ? .052f : .050f), spot.At.Y > .98f ? .028f - MathF.Abs(spot.At.X) : -1);

    /// <summary>A suit for the beach with a little frill.</summary>
    static Garment Beach(Print print, Solid arms, params Flounce[] frill) => new(All(Neck(), arms, Legs()), Fit.Tight(.0026f), print) { Loose = frill.Length > 0, Evening = 0, Fabric = Fabric.Satin, Shine = .15f, Flounces = frill };

    /// <summary>
    /// Order matters within a print: edges and bands come late so that patterns do not cover them.
    /// Where dots sit in the middle of flowers, as in dress_001_001, both Strewn calls share
    /// spacing, scatter and seed (.034, .7 and 1); change them together or the dots leave their
    /// flowers. Flounces in several tiers get shorter from the first to the last, .220, .150 and
    /// .080 in dress_008_001, so that each lower one shows. The sparkle of dress_004_001 is .6 at Y
    /// .66 and falls to 0 at .46 and .86.
    /// </summary>
    public static readonly Item[] Worn =
    [
        new("dress_001_001", Dress(Plain("#FFE27A")
            .With("#FF7BA8", Strewn(.034f, .0090f, Flower, .7f, seed: 1))
            .With("#4FB8E8", Strewn(.047f, .0070f, Flower, .8f, seed: 14))
            .With("#FFFFFF", Strewn(.034f, .0027f, Round, .7f, seed: 1))
            .With("#FFFFFF", Edge(.005f).Or(Band(.745f, .008f))),
            Armholes(.088f), null, "#E8B93E", new Flounce(.200f, .30f, Folds: Flounce.Wide))) { Covers = Whole },
        new("dress_002_001", Dress(Fade("#FFD3E4", "#F58CB8", .70f, .86f)
            .With("#FFFFFF", Middle(.002f))
            .With("#FFFFFF", Strewn(.012f, .0016f, Round, .1f).And(Middle(.010f)))
            .With("#FFFFFF", Edge(.0035f))
            .Sparkling(2, at => .12f)
            .With(Pleated("#F06FA9", "#FFC2DB"), (in Spot spot) => spot.Swings ? 1 : -1),
            Armholes(), null, "#F58CB8", Flounce.Tulle)
            with { Fabric = Fabric.Satin, Shine = .20f, Raised = Reliefs.Pleats, Folds = at => gathered(at) * .35f }) { Covers = Whole, View = new(Tilt: 24) },
        new("dress_003_001", Dress(Plain("#2E6FD8")
            .With("#FFFFFF", Strewn(.024f, .0050f, Round, 0))
            .With("#FFFFFF", Edge(.006f))
            .With("#E6355F", Band(.750f, .016f)),
            Sleeves(.176f), puffed, "#1F4FA8", new Flounce(.205f, .42f, Folds: Flounce.Soft))) { Covers = Whole },
        new("dress_004_001", Dress(Fade("#8B4FE0", "#FF9AC9", .58f, .95f)
            .With("#FFF3B8", Strewn(.050f, .0075f, Star, .8f, seed: 4))
            .Sparkling(4, at => .6f - MathF.Abs(at.Y - .66f) * 3)
            .With("#FFF3B8", Edge(.004f).Or(Band(.748f, .010f))),
            Sleeves(.292f), airy, "#7A3FD0", new Flounce(.215f, .34f, Folds: Flounce.Wide), new Flounce(.130f, .46f, .745f, Flounce.Wide))) { Covers = Whole },
        new("dress_005_001", Dress(Plain("#F7F4EA")
            .With("#2B3A6B", Stripes(.018f, .006f))
            .With("#2B3A6B", Below(.737f))
            .With("#FFFFFF", Edge(.005f))
            .With("#E6355F", Band(.745f, .010f)),
            Sleeves(.150f), airy, "#2B3A6B", new Flounce(.195f, .26f, Folds: Flounce.Pleats))) { Covers = Whole },
        new("dress_006_001", Dress(Plain("#D9354A")
            .With("#FFFFFF", Stripes(.024f, .012f), .42f)
            .With("#FFFFFF", Stripes(.024f, .012f, upright: true), .42f)
            .With("#FFFFFF", Edge(.005f))
            .With("#FFFFFF", Motif(0, .985f, .010f, Heart)),
            Armholes(.092f), null, "#B3223A", new Flounce(.205f, .36f, Folds: Flounce.Soft))) { Covers = Whole },
        new("dress_007_001", Dress(Denim("#5C8FCB")
            .With(Plain("#FFF4D9").With("#F58A3C", Stripes(.014f, .004f)), Bib)
            .With("#F2B26A", Line(.0055f, .0010f))
            .With("#F2D7A0", Motif(-.034f, .968f, .0055f, Round).Or(Motif(.034f, .968f, .0055f, Round))),
            Sleeves(.165f), puffed, "#4E7FBA", new Flounce(.188f, .24f)) with { Fabric = Fabric.Denim, Raised = Reliefs.Pocket(Bib.Not()) }) { Covers = Whole },
        new("dress_008_001", Dress(Fade("#FFFFFF", "#FFE9F2", .60f, .9f)
            .With("#F58CB8", Strewn(.030f, .0055f, Heart, .4f, .15f, 8))
            .With("#F0569B", Band(.748f, .014f))
            .With("#F0569B", Edge(.005f)),
            Sleeves(.292f), airy, "#F58CB8",
            new Flounce(.220f, .30f, Folds: Flounce.Soft), new Flounce(.150f, .40f, .744f, Flounce.Soft), new Flounce(.080f, .52f, .748f, Flounce.Soft))) { Covers = Whole },

        new("summer_001_001", Beach(Plain("#2B6FD6")
            .With("#FFFFFF", Stripes(.022f, .008f))
            .With("#FFD45E", Motif(0, .93f, .026f, Star))
            .With("#FFFFFF", Edge(.005f)),
            Armholes(), new Flounce(.075f, .55f, .745f, Flounce.Soft))) { Covers = "Summer", Hidden = true },
        new("summer_002_001", Beach(Fade("#1CA7C9", "#9BF0E0", .60f, 1.0f)
            .With("#FFFFFF", Strewn(.040f, .0095f, Flower, .7f, seed: 22))
            .With("#FFD45E", Strewn(.040f, .0030f, Round, .7f, seed: 22))
            .With("#FFFFFF", Edge(.004f)),
            Short)) { Covers = "Summer", Hidden = true },
        new("summer_003_001", Beach(Plain("#FFD23F")
            .With("#FF5F8F", Below(.83f, .5f))
            .With("#FFFFFF", Below(.842f, .5f).And(Above(.83f, .5f)))
            .With("#FFFFFF", Edge(.004f)),
            Armholes(), new Flounce(.060f, .70f, .750f, Flounce.Wide))) { Covers = "Summer", Hidden = true },
        new("summer_004_001", Beach(Plain("#3B2E8C")
            .With("#FF8FC6", Slanting(.045f, .016f))
            .With("#7BE0D0", Slanting(.045f, .004f))
            .With("#FF8FC6", Edge(.005f)),
            Armholes())) { Covers = "Summer", Hidden = true },

        // A bath robe, and a towel round wet hair.
        new("towel_001", new Garment(All(Neck(.056f, .060f, .036f), Crossed, Hem(.722f), Sleeves(.430f)), Fit.Shirt(.0090f, new([.690f, .0985f, .0800f], [.840f, .0930f, .0740f], [.940f, .0910f, .0700f], [.990f, .0850f, .0620f], [1.030f, .0610f, .0460f], [1.060f, .0390f, .0370f]),
            new([.030f, .0150f], [.080f, .0390f], [.150f, .0450f], [.290f, .0440f], [.430f, .0420f])), Plain("#FFF6EC").With("#FF94B4", (in Spot spot) => spot.Front ? .030f - Crossed(spot.At with { X = MathF.Abs(spot.At.X) }) : spot.At.Y - 1.045f))
        {
            // Layer 5 puts the robe above the 3 of the dresses. Its opening comes from Crossed: at
            // Y 1.016 it is .050 * .52 = .026 wide to either side, and below .966 the curve stays
            // positive, so the front is closed. The pink trim uses the same curve and covers the
            // next .030, there up to X .056, so cut and trim move together. The three parts of the
            // turban belong to the garment, each with a cloth of its own, and come and go with it.
            Layer = 5, Loose = true, Hide = .026f, Fabric = Fabric.Terry, FromShoulders = true,
            Parts = [(Headgear.Turban(Headgear.Towel.Fold), Sewn.Cloth("wrap", "#FF8FB2")), (Headgear.Turban(Headgear.Towel.Between), Sewn.Cloth("between", "#FFB9CD")), (Headgear.Turban(Headgear.Towel.Hem), Sewn.Cloth("hem", "#FFEFE4"))],
        }) { Covers = "Spa_Dress, Top_Underwear, Bottom_Underwear", Hidden = true },
    ];

    /// <summary>Open down to where one side lies over the other.</summary>
    static float Crossed(Vector3 at) => at.Z > -.004f ? MathF.Abs(at.X) - MathF.Max(0, at.Y - .966f) * .52f + (at.Y < .966f ? .004f : 0) : 1;
}
