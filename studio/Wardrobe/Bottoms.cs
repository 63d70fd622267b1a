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

    // How wide a leg is by height.
    static readonly Profile straight = new([.050f, .0385f], [.110f, .0350f], [.300f, .0385f], [.380f, .0385f], [.500f, .0440f], [.620f, .0480f], [.700f, .0440f]);
    static readonly Profile shorts = new([.500f, .0560f], [.600f, .0530f], [.650f, .0500f], [.700f, .0440f]);
    static readonly Profile flared = new([.045f, .0620f], [.120f, .0560f], [.250f, .0420f], [.380f, .0350f], [.500f, .0410f], [.620f, .0475f], [.700f, .0440f]);
    static readonly Profile jogging = new([.070f, .0256f], [.095f, .0260f], [.115f, .0390f], [.250f, .0450f], [.380f, .0450f], [.500f, .0490f], [.620f, .0500f], [.700f, .0450f]);
    static readonly Profile slim = new([.050f, .0300f], [.110f, .0275f], [.285f, .0365f], [.380f, .0350f], [.500f, .0415f], [.620f, .0480f], [.700f, .0440f]);

    static Garment Trousers(Print print, Profile? legs = null, float hem = .050f) => new(All(Waist(Top), Hem(hem)), Fit.Trousers(.0040f, legs ?? straight, Fit.Knees), print) { Layer = 3, Piece = Piece, Loose = true, Hide = .022f, Pixels = 768 };

    static Garment Shorts(Print print, float hem = .575f) => new(All(Waist(Top), Hem(hem, .10f)), Fit.Trousers(.0040f, shorts), print.With("#000000", Line(.0065f, .0007f), .14f)) { Layer = 3, Piece = Piece, Loose = true, Hide = .026f };

    static Garment Tights(Print print, float hem = .10f) => new(All(Waist(Top), Hem(hem)), Fit.Tight(.0030f), print.With("#000000", Above(.756f), .18f)) { Layer = 3, Piece = Piece, Hide = .014f, Shine = .2f, Pixels = 768 };

    /// A tight band with what hangs from it.
    static Garment Skirt(Print print, string band, params Flounce[] flounces) => new(All(Waist(Top), Hem(.737f)), Fit.Tight(.0036f), print.With(band, Above(.7405f))) { Layer = 3, Loose = true, Evening = 0, Hide = .040f, Flounces = flounces };

    // Paler on top of the thighs.
    static float Worn_(Vector3 at) => at.Z < 0 ? 0 : .22f * MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - .052f) / .020f, 2) - MathF.Pow((at.Y - .50f) / .11f, 2));

    static Print Denim(string color, string dark) => Plain(color).With("#FFFFFF", Strewn(.005f, .0008f, Square, .8f), .22f).Paler(Worn_)
        .With("#F2B26A", Stitches(.0055f).Or(Band(.752f, .0010f))).With(dark, Middle(.0012f).And(Above(.66f)))
        .With("#F2B26A", (in Spot spot) => spot.Front ? .0006f - MathF.Abs(new Vector2(MathF.Abs(spot.At.X) - .085f, spot.At.Y - .755f).Length() - .042f) : -1);

    public static readonly Item[] Worn =
    [
        new("skirts_001_001", Skirt(Plain("#E8435F").With("#B52245", Stripes(.030f, .012f).Or(Stripes(.030f, .012f, upright: true)), .55f).With("#FFF1DC", Stripes(.030f, .0020f).Or(Stripes(.030f, .0020f, upright: true)), .9f).With("#FFFFFF", Edge(.004f)), "#8E1736", new Flounce(.165f, .22f, Folds: Flounce.Pleats))) { Sport = true },
        new("skirts_002_001", Skirt(Fade("#FF9AC4", "#F0569B", .59f, .74f).With("#FFFFFF", Strewn(.022f, .0042f, Round, .2f)).With("#FFFFFF", Edge(.005f)), "#D43F84", new Flounce(.155f, .34f, Folds: Flounce.Soft))) { Sport = true },
        new("skirts_003_001", Skirt(Denim("#5C8FCB", "#3C6AA6"), "#4E7FBA", new Flounce(.160f, .14f))) ,
        new("skirts_004_001", Skirt(Fade("#FFFFFF", "#CDB5FF", .60f, .76f).Sparkling(4, _ => .4f), "#A886F0", new Flounce(.140f, 1.10f, .750f, Flounce.Soft) { Stiff = .45f }, new Flounce(.140f, .85f, .744f, Flounce.Soft) { Stiff = .45f }, new Flounce(.130f, .60f, .740f, Flounce.Soft) { Stiff = .35f })) { Sport = true },
        new("skirts_005_001", Skirt(Rainbow(.56f, .75f).With("#FFFFFF", Edge(.004f)), "#F5407F", new Flounce(.185f, .40f, Folds: Flounce.Wide))),
        new("skirts_006_001", Skirt(Plain("#2B3A6B").With("#FFFFFF", Line(.018f, .004f).Or(Line(.028f, .004f))), "#FFFFFF", new Flounce(.170f, .26f, Folds: Flounce.Pleats))) { Sport = true },
        new("skirts_007_001", Skirt(Plain("#F7F4EA").With("#3E9C6B", Strewn(.034f, .0120f, Drop, .7f, seed: 7)).With("#F5583D", Strewn(.051f, .0080f, Round, .7f, seed: 17)).With("#3E9C6B", Edge(.005f)), "#3E9C6B", new Flounce(.200f, .28f, Folds: Flounce.Wide))),
        // Won at the beach.
        new("skirts_011_001", Skirt(Fade("#1CA7C9", "#C8FFF0", .58f, .76f).With("#FFFFFF", Strewn(.036f, .0100f, Flower, .6f, seed: 11)).With("#FFD45E", Strewn(.036f, .0032f, Round, .6f, seed: 11)).Sparkling(11, _ => .2f), "#FFD45E", new Flounce(.175f, .36f, Folds: Flounce.Wide), new Flounce(.095f, .52f, .745f, Flounce.Wide))),

        new("shorts_001_001", Shorts(Plain("#7C4DF0").With("#FFFFFF", Side(.014f)).With("#FFC94A", Side(.005f)).With("#5A2FC4", Above(.758f)))) { Sport = true },
        new("shorts_002_001", Shorts(Denim("#6FA6DE", "#3C6AA6"), .582f)),
        new("shorts_003_001", Shorts(Plain("#FF7A59").With("#FFE9D6", Strewn(.030f, .0085f, Star, .4f, seed: 3)).With("#FFE9D6", Edge(.006f)), .500f)),

        new("tight_001_001", Tights(Plain("#2B2450").With("#FF5FA2", Side(.016f)))) { Sport = true },
        new("tight_002_001", Tights(Fade("#FF6FB5", "#5B2BC9", .12f, .70f).Sparkling(2, _ => .25f))) { Sport = true },
        new("tight_003_001", Tights(Plain("#1D2B3A").With("#2FD3C0", Slanting(.055f, .012f)).With("#FFFFFF", Slanting(.055f, .002f)), .300f)) { Sport = true },
        // Won at the beach.
        new("tight_011_001", Tights(Fade("#FFD23F", "#FF6F61", .12f, .72f).With("#FFFFFF", Strewn(.048f, .0100f, Star, .6f, seed: 11)).Sparkling(11, _ => .35f))),

        new("trousers_001_001", Trousers(Plain("#E6355F").With("#FFFFFF", Side(.018f)).With("#B81E45", Above(.758f).Or(Below(.070f))))),
        new("trousers_002_001", Trousers(Denim("#4F7FBE", "#2E5488").With("#A9C8EC", Below(.078f)), slim)),
        new("trousers_003_001", Trousers(Plain("#8FB8A8").With("#6E9A88", Below(.100f).Or(Above(.752f))).With("#FFFFFF", Middle(.003f).And(Above(.71f)).And(Below(.752f))), jogging, .070f)),
        new("trousers_004_001", Trousers(Plain("#F2C14E").With("#E8735A", Strewn(.060f, .0160f, Flower, .5f, seed: 4)).With("#FFF4D9", Strewn(.060f, .0052f, Round, .5f, seed: 4)).With("#E8735A", Above(.758f)), flared, .045f)),

        new("hospitalgown_skirts_001", Skirt(Plain("#CFEFE8").With("#8CCFC2", Strewn(.028f, .0050f, Heart, .2f, .1f, 4)).With("#7FBFB2", Edge(.006f)), "#8CCFC2", new Flounce(.260f, .14f, Folds: Flounce.Soft))) { Hidden = true },
        new("judge_skirts_001", Skirt(Plain("#2A3157").With("#1D2344", Edge(.004f)), "#1D2344", new Flounce(.290f, .05f))) { Hidden = true, Adult = true },
        new("coach_trousers_001", Trousers(Plain("#23346F").With("#F2A93B", Side(.012f)).With("#1A2754", Above(.758f)))) { Hidden = true, Adult = true },
        new("coach_trousers_002", Shorts(Plain("#23346F").With("#F2A93B", Side(.010f)).With("#1A2754", Above(.758f)), .47f)) { Hidden = true, Adult = true },
    ];
}
