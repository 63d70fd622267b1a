/*
 * Builds trousers, shorts, tights and skirts as Garments and lists them in Worn. Trousers, Shorts,
 * Tights and Skirt each join a cut (where cloth is), a fit (how the shape stands off the body) and
 * a print, then set layer, relief and seams. Forms and cuts share one sign rule: above 0 is
 * inside, so a colour lands where its Form is positive. Static fields are set in the order they
 * are written, and Worn calls these makers while it is being set; profiles, seams and reliefs
 * therefore have to stay above it.
 */
using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// <summary>What is worn over a suit from the waist down.</summary>
static class Bottoms
{
    /// <summary>
    /// The waist border: Waist(Top) is positive only below this height. Belt and the prints carry
    /// heights of their own, so moving Top alone changes how broad the belt is, now .772 - .752 =
    /// .020.
    /// </summary>
    const float Top = .772f;

    // Each leg has its own two pieces, with a seam down the middle.
    static int Piece(Vector3 at) => (at.Z > Garment.Side(at) ? 0 : 1) + (at.X > 0 ? 2 : 0);

    // How wide a leg is by height.
    static readonly Profile straight = new([.050f, .0385f], [.110f, .0350f], [.300f, .0385f], [.380f, .0385f], [.500f, .0440f], [.620f, .0480f], [.700f, .0440f]);
    /// <summary>
    /// Starts at .500 because there is no lower leg to shape; the last row, .0440 at .700, is the
    /// same as in straight, so both meet the hips alike.
    /// </summary>
    static readonly Profile shorts = new([.500f, .0560f], [.600f, .0530f], [.650f, .0500f], [.700f, .0440f]);
    /// <summary>
    /// Narrowest at .380 with .0350, then opening to .0620 at .045, which is also the hem that goes
    /// with it.
    /// </summary>
    static readonly Profile flared = new([.045f, .0620f], [.120f, .0560f], [.250f, .0420f], [.380f, .0350f], [.500f, .0410f], [.620f, .0475f], [.700f, .0440f]);
    /// <summary>
    /// The step from .0274 at .095 to .0390 at .115 makes the cuff, with the leg bulging over it.
    /// The print that goes with it changes colour below .111, inside that step, so the two heights
    /// belong together.
    /// </summary>
    static readonly Profile jogging = new([.070f, .0272f], [.095f, .0274f], [.115f, .0390f], [.250f, .0450f], [.380f, .0450f], [.500f, .0490f], [.620f, .0500f], [.700f, .0450f]);
    /// <summary>
    /// Closer than straight nearly all the way: .0275 against .0350 at .110. From .620 up the two
    /// are equal.
    /// </summary>
    static readonly Profile slim = new([.050f, .0300f], [.110f, .0275f], [.285f, .0365f], [.380f, .0350f], [.500f, .0415f], [.620f, .0480f], [.700f, .0440f]);

    // Inside and outside of each leg, and through the crotch.
    static readonly Solid seams = at => MathF.Min(MathF.Abs(at.Z - Garment.Side(at)), at.Y > .63f ? MathF.Abs(at.X) : 1);

    /// <summary>
    /// A default has to be a constant, so null stands for straight here. The hem cuts the leg and
    /// the profile only gives its width, so choose them together: straight and flared are cut at
    /// their first row, while jogging and slim are cut at .086, above theirs.
    /// </summary>
    static Garment Trousers(Print print, Profile? legs = null, float hem = .050f, Fabric? fabric = null) => new(All(Waist(Top), Hem(hem)), Fit.Trousers(.0040f, legs ?? straight, Fit.Slack), print)
    {
        // A null fabric becomes cotton, and null is not equal to Denim, so it also gets the plain
        // Belt. Denim brings the relief of Jeans, whose grooves the threads of Blue are laid
        // beside. Fit.Slack goes into the fit above and into Folds here.
        Layer = 3, Piece = Piece, Loose = true, Hide = .022f, Fabric = fabric ?? Fabric.Cotton, Raised = fabric == Fabric.Denim ? Jeans : Belt, Folds = Fit.Slack, Seams = seams,
    };

    /// <summary>
    /// The hem rises by .10 towards the outside. All mirrors X first, so both legs rise alike: with
    /// .556 the border is at .556 in the middle and at .566 where X is .10 or -.10.
    /// </summary>
    static Garment Shorts(Print print, float hem = .556f, Fabric? fabric = null) => new(All(Waist(Top), Hem(hem, .10f)), Fit.Trousers(.0040f, shorts), print)
    {
        // Hide is how deep below the border Covered begins to hide what is underneath. With the
        // hem at .556 and the waist at .772, cells in the middle count only between about .582 and
        // .746.
        Layer = 3, Piece = Piece, Loose = true, Hide = .026f, Fabric = fabric ?? Fabric.Cotton, Raised = fabric == Fabric.Denim ? Jeans : Belt, Seams = seams,
    };

    /// <summary>The shorts that come with a shirt, in its colours: trousers and skirts take their place.</summary>
    public static Garment WithShirt(string color, string stripe) =>
        Shorts(Plain(color).With(stripe, Side(.012f)).With("#000000", Above(.758f), .12f), .540f) with { Layer = 2, Hide = .034f, Pixels = 512 };

    /// <summary>
    /// The dark waistband is laid over whatever print comes in, at a strength of .18, so the
    /// callers need not draw one. Tights lie close to the skin and are not Loose, and they hide
    /// from .014 inside the border, sooner than trousers or shorts.
    /// </summary>
    static Garment Tights(Print print, float hem = .10f) => new(All(Waist(Top), Hem(hem)), Fit.Tight(.0030f), print.With("#000000", Above(.756f), .18f)) { Layer = 3, Piece = Piece, Hide = .014f, Fabric = Fabric.Satin, Shine = .16f };

    /// <summary>A tight band with what hangs from it. Short tights belong to it, in one piece, so that nobody can take them off.</summary>
    static Garment Skirt(Print print, string band, params Flounce[] flounces) => Skirt(print, band, Fabric.Cotton, flounces);

    /// <summary>
    /// Needs at least one flounce: flounces[0] is read at once and an empty list throws. The first
    /// one also decides the cut of the tights: a Net one gets the high legs of a suit, any other a
    /// level hem at .578. The band colour is the ground, and the print covers only what swings.
    /// </summary>
    static Garment Skirt(Print print, string band, Fabric fabric, params Flounce[] flounces) => new(All(Waist(Top), flounces[0].Net ? Legs() : Hem(.578f)), Fit.Tight(.0036f), Plain(band).With(print, (in Spot spot) => spot.Swings ? 1 : -1))
    {
        // Pieces are numbered by Flounce.Piece and not by the legs' Piece, as there is hanging
        // cloth to tell apart too. Without denim the relief is flat; the tulle skirt puts pleats
        // in its place using with.
        Layer = 3, Piece = Flounce.Piece, Loose = true, Evening = 1, Hide = .012f, Fabric = fabric, Flounces = flounces, Raised = fabric == Fabric.Denim ? Jeans : (in Spot _) => 0,
    };

    // Two stars to kneel on, and the ends of a cord tied in a bow.
    static readonly Form Knees = (in Spot spot) => spot.Front ? Star(new(MathF.Abs(spot.At.X) - .052f, spot.At.Y - .385f), .024f) : -1;
    /// <summary>
    /// The largest of several Forms is their union, so a spot is on the cord if it lies in a loop
    /// or in a hanging end.
    /// </summary>
    static readonly Form Cords = (in Spot spot) =>
    {
        // Mirroring X draws both halves of the bow at once; down counts from the knot at Y .748.
        var (x, down) = (MathF.Abs(spot.At.X), .748f - spot.At.Y);
        // Cuts nothing off: the loop ends at X .0205 and the hanging end at about .0134.
        if (!spot.Front || x > .03f) return -1;
        // A ring of radius .0052, .0018 thick to either side, and stretched 1.5 times sideways
        // round X .010. Its outer edge runs from 1.5 * .0070 = .0105 left of that to as much right
        // of it, so it just crosses the middle and the two loops meet.
        var loop = .0018f - MathF.Abs(new Vector2((x - .010f) / 1.5f, down - .003f).Length() - .0052f);
        // The end slants outwards by .28 for each unit down: its middle is at X .002 at the knot
        // and at about .0115 after .034.
        return MathF.Max(loop, down is > 0 and < .034f ? .0019f - MathF.Abs(x - .002f - down * .28f) : -1);
    };

    // Paler on top of the thighs.
    static float WornAt(Vector3 at) => at.Z < 0 ? 0 : .22f * MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - .052f) / .020f, 2) - MathF.Pow((at.Y - .50f) / .11f, 2));

    // Along the round edge of a pocket in front, down the fly, round the pockets behind.
    static readonly Form Opening = (in Spot spot) => spot.Front && spot.At.Y < .752f ? new Vector2(MathF.Abs(spot.At.X) - .088f, spot.At.Y - .757f).Length() - .040f : 1;
    /// <summary>
    /// The border runs straight down at X -.014 and below Y .712 bends towards the middle: at .690
    /// it has moved by .022 * .6 = .0132, to -.0008. The 1 elsewhere is far from any border, so no
    /// seam shows there.
    /// </summary>
    static readonly Form Fly = (in Spot spot) => spot.Front && spot.At.Y is > .690f and < .752f ? spot.At.X + .014f - MathF.Max(0, .712f - spot.At.Y) * .6f : 1;
    /// <summary>
    /// Mirrored like the rest, each pocket is centred .040 from the middle and reaches .019 to
    /// either side, from .021 to .059, with its top at Y .728.
    /// </summary>
    static readonly Form Behind = (in Spot spot) => spot.Front ? -1 : MathF.Min(.019f - MathF.Abs(MathF.Abs(spot.At.X) - .040f), MathF.Min(.728f - spot.At.Y, spot.At.Y - .688f + MathF.Abs(MathF.Abs(spot.At.X) - .040f) * .35f));

    /// <summary>
    /// Cloth above .752 stands out by .0008, and the groove is measured from .751, just under that
    /// step.
    /// </summary>
    static readonly Form Belt = (in Spot spot) => (spot.At.Y > .752f ? .0008f : 0) + Reliefs.Groove(spot.At.Y - .751f, .0018f, .0009f);
    /// <summary>
    /// Plus takes the Forms as they are at this moment, so Belt, Opening, Fly and Behind must be
    /// set before this line.
    /// </summary>
    static readonly Form Jeans = Belt.Plus(Reliefs.Seam(Opening)).Plus(Reliefs.Seam(Fly)).Plus(Reliefs.Pocket(Behind));

    /// <summary>Denim with an ochre thread beside each groove.</summary>
    static Print Blue(string color) => Denim(color).Paler(WornAt)
        .With("#F2B26A", Edges(Opening, .003f).Or(Edges(Fly, -.003f)).Or(Edges(Behind, .0045f)).Or(Band(.7545f, .0014f)).Or(Line(.0075f, .0014f)));

    /// <summary>
    /// Keep this table last in the class, since its rows read the static fields above. Ids are more
    /// than labels: Configuration names some of them in its roles, such as judge_trousers_001 and
    /// coach_trousers_002, so rename them in both places. Configuration leaves Hidden items out of
    /// the dressing room and gives them no icon, and lets only items with Sport into the wardrobe
    /// of rivals.
    /// </summary>
    public static readonly Item[] Worn =
    [
        new("skirts_001_001", Skirt(Plain("#E8435F")
            .With("#B52245", Stripes(.030f, .012f).Or(Stripes(.030f, .012f, upright: true)), .55f)
            .With("#FFF1DC", Stripes(.030f, .0020f).Or(Stripes(.030f, .0020f, upright: true)), .9f)
            .With("#FFFFFF", Edge(.004f)),
            "#8E1736", new Flounce(.190f, .24f, Folds: Flounce.Pleats))) { Sport = true },
        new("skirts_002_001", Skirt(Fade("#FF9AC4", "#F0569B", .59f, .74f)
            .With("#FFFFFF", Strewn(.022f, .0042f, Round, .2f))
            .With("#FFFFFF", Edge(.005f)),
            "#D43F84", new Flounce(.190f, .36f, Folds: Flounce.Soft))) { Sport = true },
        new("skirts_003_001", Skirt(Blue("#5C8FCB"), "#4E7FBA", Fabric.Denim, new Flounce(.184f, .20f))),
        new("skirts_004_001", Skirt(Pleated("#A684F5", "#DCCBFF").Sparkling(4, _ => .25f), "#A886F0", Fabric.Satin, Flounce.Tulle) with { Shine = .20f, Raised = Reliefs.Pleats }) { Sport = true, View = new(Tilt: 24) },
        new("skirts_005_001", Skirt(Rainbow(.56f, .75f).With("#FFFFFF", Edge(.004f)), "#F5407F", new Flounce(.198f, .40f, Folds: Flounce.Wide))),
        new("skirts_006_001", Skirt(Plain("#2B3A6B").With("#FFFFFF", Line(.018f, .004f).Or(Line(.028f, .004f))), "#2B3A6B", new Flounce(.192f, .26f, Folds: Flounce.Pleats))) { Sport = true },
        new("skirts_007_001", Skirt(Plain("#F7F4EA")
            .With("#3E9C6B", Strewn(.034f, .0120f, Drop, .7f, seed: 7))
            .With("#F5583D", Strewn(.051f, .0080f, Round, .7f, seed: 17))
            .With("#3E9C6B", Edge(.005f)),
            "#3E9C6B", new Flounce(.200f, .28f, Folds: Flounce.Wide))),
        // Won at the beach.
        new("skirts_011_001", Skirt(Fade("#1CA7C9", "#C8FFF0", .58f, .76f)
            .With("#FFFFFF", Strewn(.036f, .0100f, Flower, .6f, seed: 11))
            .With("#FFD45E", Strewn(.036f, .0032f, Round, .6f, seed: 11))
            .Sparkling(11, _ => .2f)
            .With("#FFD45E", Edge(.005f)),
            "#FFD45E", new Flounce(.195f, .36f, Folds: Flounce.Wide), new Flounce(.095f, .52f, .745f, Flounce.Wide))),

        new("shorts_001_001", Shorts(Plain("#7C4DF0")
            .With("#A98BFF", Below(.640f, .35f))
            .With("#FFFFFF", Below(.648f, .35f).And(Above(.640f, .35f)))
            .With("#FFFFFF", Side(.016f))
            .With("#FFC94A", Side(.006f))
            .With("#5A2FC4", Above(.758f))
            .With("#FFFFFF", Cords))) { Sport = true },
        new("shorts_002_001", Shorts(Blue("#6FA6DE"), .562f, Fabric.Denim)),
        new("shorts_003_001", Shorts(Plain("#FF7A59").With("#FFE9D6", Strewn(.030f, .0085f, Star, .4f, seed: 3)).With("#FFE9D6", Edge(.006f)), .500f)),

        new("tight_001_001", Tights(Plain("#2B2450").With("#FF5FA2", Side(.016f)))) { Sport = true },
        new("tight_002_001", Tights(Fade("#FF6FB5", "#5B2BC9", .12f, .70f).Sparkling(2, _ => .25f))) { Sport = true },
        new("tight_003_001", Tights(Plain("#1D2B3A").With("#2FD3C0", Slanting(.055f, .012f)).With("#FFFFFF", Slanting(.055f, .002f)), .300f)) { Sport = true },
        // Won at the beach.
        new("tight_011_001", Tights(Fade("#FFD23F", "#FF6F61", .12f, .72f).With("#FFFFFF", Strewn(.048f, .0100f, Star, .6f, seed: 11)).Sparkling(11, _ => .35f))),

        new("trousers_001_001", Trousers(Plain("#E6355F").With("#FFFFFF", Side(.018f)).With("#B81E45", Above(.758f).Or(Below(.070f))))),
        new("trousers_002_001", Trousers(Blue("#4F7FBE").With("#A9C8EC", Below(.110f)), slim, .086f, fabric: Fabric.Denim)),
        new("trousers_003_001", Trousers(Plain("#5CC8B0")
            .With("#FFFFFF", Side(.022f))
            .With("#FF7A9E", Side(.009f))
            .With("#FFE27A", Knees)
            .With("#2F8E7C", Below(.111f).Or(Above(.752f)))
            .With("#FFFFFF", Cords),
            jogging, .086f)),
        new("trousers_004_001", Trousers(Plain("#F2C14E")
            .With("#E8735A", Strewn(.060f, .0160f, Flower, .5f, seed: 4))
            .With("#FFF4D9", Strewn(.060f, .0052f, Round, .5f, seed: 4))
            .With("#E8735A", Above(.758f)),
            flared, .045f)),

        new("hospitalgown_skirts_001", Shorts(Plain("#CFEFE8").With("#8CCFC2", Strewn(.028f, .0050f, Heart, .2f, .1f, 4)).With("#7FBFB2", Edge(.006f)), .500f)) { Hidden = true },
        new("judge_skirts_001", Skirt(Plain("#2A3157")
            .With("#C9A86A", Line(.010f, .0022f))
            .With("#141A36", (in Spot spot) => !spot.Front && spot.At.Y < .560f ? .0016f - MathF.Abs(spot.At.X) : -1),
            "#1D2344", new Flounce(.275f, .10f))) { Hidden = true, Adult = true },
        // A skirt would lie over no knees at a table.
        new("judge_trousers_001", Trousers(Plain("#2A3157").With("#1D2344", Above(.758f)))) { Hidden = true, Adult = true },
        // White: whoever wears it in the town gets a colour of her own.
        new("town_trousers_001", Trousers(Plain("#FFFFFF").With("#D9D4E6", Above(.758f)))) { Hidden = true, Adult = true },
        new("town_skirts_001", Skirt(Plain("#FFFFFF").With("#D9D4E6", Edge(.006f)), "#D9D4E6", new Flounce(.275f, .22f, Folds: Flounce.Soft))) { Hidden = true, Adult = true },
        new("coach_trousers_001", Trousers(Plain("#23346F").With("#F2A93B", Side(.012f)).With("#1A2754", Above(.758f)))) { Hidden = true, Adult = true },
        new("coach_trousers_002", Shorts(Plain("#23346F").With("#F2A93B", Side(.010f)).With("#1A2754", Above(.758f)), .47f)) { Hidden = true, Adult = true },
    ];
}
