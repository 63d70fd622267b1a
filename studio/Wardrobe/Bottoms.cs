using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// What is worn over a suit from the waist down.
static class Bottoms
{
    const float Top = .772f;

    // Each leg has its own two pieces, with a seam down the middle.
    static int Piece(Vector3 at) => (at.Z > Garment.Side(at) ? 0 : 1) + (at.X > 0 ? 2 : 0);

    static readonly Profile straight = new([.050f, .0385f], [.110f, .0350f], [.300f, .0385f], [.380f, .0385f], [.500f, .0440f], [.620f, .0480f], [.700f, .0440f]);
    static readonly Profile wide = new([.500f, .0560f], [.600f, .0530f], [.650f, .0500f], [.700f, .0440f]);

    static Garment Trousers(Print print, Profile? legs = null, float hem = .050f) => new(All(Waist(Top), Hem(hem)), Fit.Trousers(.0040f, legs ?? straight, Fit.Knees), print) { Layer = 3, Piece = Piece, Loose = true, Hide = .022f };

    static Garment Shorts(Print print, float hem = .575f) => new(All(Waist(Top), Hem(hem, .10f)), Fit.Trousers(.0040f, wide), print.With("#000000", Line(.0065f, .0007f), .14f)) { Layer = 3, Piece = Piece, Loose = true, Hide = .026f };

    static Garment Tights(Print print, float hem = .10f) => new(All(Waist(Top), Hem(hem)), Fit.Tight(.0030f), print) { Layer = 3, Piece = Piece, Hide = .014f, Shine = .2f };

    /// A tight band with what hangs from it.
    static Garment Skirt(Print print, params Flounce[] flounces) => new(All(Waist(Top), Hem(.737f)), Fit.Tight(.0036f), print) { Layer = 3, Loose = true, Evening = 0, Hide = .040f, Flounces = flounces };

    public static readonly Item[] All_ =
    [
        new("shorts_001_001", Shorts(Plain("#7C4DF0").With("#FFFFFF", Side(.014f)).With("#FFC94A", Side(.005f)).With("#5A2FC4", Above(.760f)))),
        new("tight_001_001", Tights(Plain("#2B2450").With("#FF5FA2", Side(.016f)).With("#FF5FA2", Above(.757f)))),
        new("trousers_001_001", Trousers(Plain("#E6355F").With("#FFFFFF", Side(.018f)).With("#B81E45", Above(.758f).Or(Below(.070f))))),
        new("skirts_001_001", Skirt(Plain("#E8435F").With("#B52245", Stripes(.030f, .012f).Or(Stripes(.030f, .012f, upright: true)), .55f).With("#FFF1DC", Stripes(.030f, .0020f).Or(Stripes(.030f, .0020f, upright: true)), .9f).With("#FFFFFF", Edge(.004f)).With("#8E1736", Above(.741f)), new Flounce(.165f, .22f, Folds: Flounce.Pleats))),
        new("skirts_002_001", Skirt(Fade("#FF9AC4", "#F0569B", .59f, .74f).With("#FFFFFF", Strewn(.022f, .0042f, Round, .2f)).With("#FFFFFF", Edge(.005f)), new Flounce(.155f, .34f, Folds: Flounce.Soft))),
        new("coach_trousers_001", Trousers(Plain("#23346F").With("#F2A93B", Side(.012f)).With("#1A2754", Above(.758f)))) { Hidden = true, Adult = true },
        new("coach_trousers_002", Shorts(Plain("#23346F").With("#F2A93B", Side(.010f)).With("#1A2754", Above(.758f)), .47f)) { Hidden = true, Adult = true },
    ];
}
