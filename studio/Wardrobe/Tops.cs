/*
 * Describes each top as a Garment: a cut that says where cloth ends, a fit that says how far it
 * stands off the body, a print, and reliefs. Jacket and Tee turn a print and a few measures into
 * such a garment, Hood adds loose nets to a jacket, and Blossoms and Blazer wrap whole items for
 * grown-ups. A Form is above zero where it covers and below zero elsewhere, and a later With is
 * painted over the earlier ones. Worn is built once from all these and must stay below the fields
 * it uses.
 */
using Engine;
using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// <summary>Jackets with the flag of her country, shirts, jumpers.</summary>
static class Tops
{
    // Height, half width, half depth.
    static readonly Profile jacket = new([.690f, .0945f, .0765f], [.730f, .0940f, .0750f], [.760f, .0930f, .0740f], [.840f, .0870f, .0690f], [.940f, .0870f, .0660f], [.990f, .0820f, .0590f], [1.030f, .0600f, .0450f], [1.060f, .0380f, .0360f]);
    /// <summary>
    /// Bulges over the hem: half width .1030 at height .755, drawn in to .0950 at .726, where the
    /// jacket profile stays near .094.
    /// </summary>
    static readonly Profile baggy = new([.690f, .0950f, .0770f], [.726f, .0950f, .0770f], [.755f, .1030f, .0840f], [.840f, .1010f, .0810f], [.940f, .0960f, .0740f], [.990f, .0880f, .0640f], [1.030f, .0640f, .0480f], [1.060f, .0390f, .0370f]);
    /// <summary>
    /// Closer than the jacket all the way up, for instance .0810 against .0870 at height .840.
    /// </summary>
    static readonly Profile tee = new([.700f, .0900f, .0710f], [.760f, .0870f, .0680f], [.840f, .0810f, .0625f], [.940f, .0830f, .0610f], [.990f, .0790f, .0550f], [1.030f, .0580f, .0430f], [1.060f, .0370f, .0350f]);

    // How thick a sleeve is, by its distance from the middle.
    static readonly Profile roomy = new([.030f, .0150f], [.080f, .0360f], [.150f, .0385f], [.290f, .0335f], [.400f, .0290f], [.425f, .0285f], [.440f, .0215f], [.460f, .0205f]);
    /// <summary>
    /// Still .0350 at .420 and only .0220 at .436, so the cloth puffs over the cuff that Jacket
    /// begins at .421.
    /// </summary>
    static readonly Profile wide = new([.030f, .0150f], [.080f, .0380f], [.150f, .0430f], [.290f, .0400f], [.390f, .0370f], [.420f, .0350f], [.436f, .0220f], [.460f, .0210f]);
    /// <summary>
    /// Widens right to its last row at .210, just past the .205 where Tee ends a sleeve by default.
    /// </summary>
    static readonly Profile shortSleeve = new([.030f, .0150f], [.080f, .0335f], [.130f, .0395f], [.210f, .0420f]);
    /// <summary>
    /// Reaches .460, so it also serves the long sleeves of .440 and more.
    /// </summary>
    static readonly Profile slim = new([.030f, .0150f], [.080f, .0330f], [.200f, .0320f], [.300f, .0275f], [.460f, .0210f]);
    /// <summary>
    /// Swells to .0520 at .145, then stays at .0310 from .188 on, which makes a narrow band for a
    /// sleeve that ends at .195.
    /// </summary>
    static readonly Profile puffed = new([.030f, .0150f], [.075f, .0340f], [.105f, .0490f], [.145f, .0520f], [.170f, .0420f], [.188f, .0310f], [.210f, .0310f]);

    /// <summary>With ribs it has knitted bands at hem and cuffs, with buttons no zip.</summary>
    static Garment Jacket(Print print, string? ribs = null, string? buttons = null, float collar = 1.084f, float hem = .722f, Fabric? fabric = null, Profile? torso = null, Profile? arms = null,
        Solid? quilt = null, Form? pockets = null, float closed = 1.03f, params (Net, SurfaceData)[] more)
    {
        // A quilt takes the place of the hanging folds. The same solid goes into the fit and into
        // Folds below, so that both speak of one shape. The .449 has to agree with the sleeve
        // length in the cut.
        Solid folds = quilt ?? Fit.Hanging(hem, .449f);
        var fit = Fit.Shirt(.0075f, torso ?? jacket, arms ?? roomy, folds);
        // Bands are .028 high at hem and cuffs: with the default hem from .722 to .750, on the
        // sleeves from .421 to .449. With buttons the front gets a seam at X = -.016, beside the
        // buttons at -.007, instead of a zip.
        Form bands = Below(hem + .028f).Or(Beyond(.421f)), raised = buttons == null ? Reliefs.Zip : Reliefs.Seam((in Spot spot) => spot.Front ? spot.At.X + .016f : 1);
        // The collar above 1.066 takes the colour of the ribs but not their relief, which is only
        // on the bands.
        if (ribs != null) (print, raised) = (print.With(ribs, bands.Or(Above(1.066f))), raised.Plus(Reliefs.Ribs(bands)));
        if (pockets != null) raised = raised.Plus(Reliefs.Pocket(pockets));
        if (quilt != null) raised = raised.Plus(Reliefs.Padded(quilt));
        // Zip or buttons are painted last, over ribs and pattern. The lowest button keeps .02 away
        // from the hem.
        return new(All(Collar(collar), Hem(hem), Sleeves(.449f)), fit, buttons == null ? Zipped(print) : Buttoned(print, buttons, hem + .02f, closed))
        {
            // One above the 4 of Tee and one below the 6 that a Trinket has by default.
            Layer = 5,
            Loose = true,
            Hide = .026f,
            Fabric = fabric ?? Fabric.Cotton,
            Raised = raised,
            Folds = folds,
            FromShoulders = true,
            // The game puts her country's flag on the second and third surface. Behind it hangs below a hood.
            Parts =
            [
                (Sewn.Patch(fit, new(-.043f, .965f, .05f), Vector3.UnitZ, Vector3.UnitY, .034f, .023f, .0026f), new("flag front", "cotton", Color.White, "Flags/us")),
                (Sewn.Patch(fit, new(0, more.Length > 0 ? .920f : .965f, -.05f), -Vector3.UnitZ, Vector3.UnitY, .066f, .044f, .0042f), new("flag back", "cotton", Color.White, "Flags/us")),
                .. more,
            ],
        };
    }

    /// <summary>
    /// The narrow line must come second, or the wide band would cover it.
    /// </summary>
    static Print Zipped(Print print) => print.With("#D8D4E2", Middle(.0070f)).With("#5A5470", Middle(.0016f), .8f);

    /// <summary>
    /// Radius minus distance to the nearest button: .0052 at its middle, .0022 at 3 mm from it,
    /// below zero outside. Wave repeats the buttons each .038 of height. From and to cut by height,
    /// not by button, so one that lies across a limit is cut through.
    /// </summary>
    static Print Buttoned(Print print, string color, float from, float to) => print
        .With(color, (in Spot spot) => spot.Front && spot.At.Y > from && spot.At.Y < to ? .0052f - new Vector2(spot.At.X + .007f, Wave(spot.At.Y, .038f)).Length() : -1);

    // For both hands, in front.
    static readonly Form Kangaroo = (in Spot spot) => spot.Front ? MathF.Min(.055f - MathF.Abs(spot.At.X), MathF.Min(.845f - spot.At.Y - MathF.Max(0, MathF.Abs(spot.At.X) - .03f), spot.At.Y - .758f)) : -1;

    // Two on the chest.
    static readonly Form Chest = (in Spot spot) => spot.Front ? MathF.Min(.021f - MathF.Abs(MathF.Abs(spot.At.X) - .043f), .024f - MathF.Abs(spot.At.Y - .928f)) : -1;

    /// <summary>A roll round the neck, a bag on her back, two cords.</summary>
    static (Net, SurfaceData)[] Hood(string color)
    {
        // Taking .0120 from the distance moves the surface that far out from the skin, so the
        // cords lie over the cloth.
        Solid over = at => Fit.Skin(at) - .0120f;
        // Seventeen points for sixteen steps: the last falls on the first and closes the loop.
        var loop = Enumerable.Range(0, 17).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            // In front the height is 1.045, at the back 1.077, so the roll dips under her chin and
            // rises behind her neck.
            return new Vector3(sin * .058f, 1.061f - cos * .016f, cos * .050f - .010f);
        }).ToArray();
        // The direction away from the middle of the neck keeps the roll from twisting as it goes
        // round.
        var roll = Tube.Along(Tube.Path(loop), _ => new(.0150f, .0120f), at => Vector3.Normalize(at - new Vector3(0, 1.064f, -.006f)), 12, 34).Closed().Held();
        Solid bag = at => Solids.Join(Solids.Egg(at, new(0, 1.006f, -.070f), new(.064f, .050f, .019f)), Solids.Egg(at, new(0, 1.046f, -.058f), new(.056f, .020f, .022f)), .020f);
        var cords = new Net();
        foreach (var side in (int[])[-1, 1])
        {
            // One end hangs at .951 and the other at .939, so the cords aren't quite alike.
            Vector3 from = new(side * .026f, 1.034f, .045f), to = new(side * .033f, .945f + side * .006f, .066f);
            // The ball sits at the foot of its cord. Blob gives no grips, so it is held before
            // both are joined; Cord has done that itself.
            cords.With(Sewn.Cord(over, .0050f, .0050f, 6, 14, .0042f, from, Vector3.Lerp(from, to, .5f), to)).With(Sewn.Blob(over.Onto(to, 6, .0034f), new(.0036f, .0064f, .0036f), around: 8).Held());
        }
        // The blob is pressed onto the bag's shape before it joins the roll. It reaches down to
        // about .956, which is why Jacket lowers the back flag to .920 when there is more to add:
        // its top is then at .942.
        return [(roll.With(Sewn.Blob(new(0, 1.012f, -.068f), new(.066f, .056f, .026f), bag, 22).Held()), new("hood", "knit", Color.Hex(color))), (cords, new("cords", "cotton", Color.Hex("#FFFFFF")))];
    }

    static Garment Tee(Print print, float hem = .738f, float sleeve = .205f, Profile? arms = null, Profile? torso = null, Solid? neck = null, Fabric? fabric = null, string? ribs = null)
    {
        Solid folds = Fit.Hanging(hem, sleeve);
        // By default below .762 and beyond .181. They only matter with ribs, which colour and
        // raise the same places.
        Form bands = Below(hem + .024f).Or(Beyond(sleeve - .024f));
        return new(All(neck ?? Neck(.056f, .064f, .034f), Hem(hem), Sleeves(sleeve)), Fit.Shirt(.0052f, torso ?? tee, arms ?? shortSleeve, folds), ribs == null ? print : print.With(ribs, bands))
        {
            Layer = 4,
            Loose = true,
            Hide = .028f,
            Fabric = fabric ?? Fabric.Cotton,
            Raised = ribs == null ? (in Spot _) => 0 : Reliefs.Ribs(bands),
            Folds = folds,
            FromShoulders = true,
        };
    }

    // Sleeves of another colour are sewn on.
    static Solid Raglan(float x) => at => Sleeve(at, x);

    // The white shirt between the lapels of a blazer.
    static Form Lapels(float wider) => (in Spot spot) => spot.Front ? (spot.At.Y - .885f) * .30f - wider - MathF.Abs(spot.At.X) : -1;

    /// <summary>
    /// Laid last on the denim jacket, so it covers the seams that reach up into it.
    /// </summary>
    static readonly Form Woolly = Above(1.005f, .70f);

    // A sun that sinks into the sea.
    static readonly Form Rays = (in Spot spot) => !spot.Front || spot.At.Y > .895f ? -1 : MathF.Min(.0042f - MathF.Abs(Wave(spot.At.Y, .018f)), .046f + .25f * (spot.At.Y - .895f) - MathF.Abs(spot.At.X));

    /// <summary>
    /// Keeps a form off her front, where -1 means nothing is painted.
    /// </summary>
    static Form Behind(Form form) => (in Spot spot) => spot.Front ? -1 : form(spot);

    // Not where hem and cuffs hold it together.
    static readonly Solid Quilted = at =>
    {
        // The height counts too: the baggy body is up to .1030 wide, and by X alone its flanks
        // would pass for sleeves.
        var sleeve = MathF.Abs(at.X) >= .09f && at.Y >= .93f;
        // Grows from 0 to 1 over .008, starting at .421 and .750. These are the edges of the bands
        // in Jacket for the default hem of .722; another hem needs another number here.
        var free = Motion.Curves.Ease((sleeve ? .421f - MathF.Abs(at.X) : at.Y - .750f) / .008f);
        // A pad is .044 long, counted along the sleeve or up the body, and stands out by .0045 or
        // .0050 at most. The root makes it full and round, with a sharp crease where the cosine is
        // zero.
        return free * (sleeve ? .0045f : .0050f) * MathF.Sqrt(MathF.Abs(MathF.Cos((sleeve ? at.X : at.Y) * MathF.PI / .044f)));
    };

    /// <summary>
    /// Petals and middles share spacing, .5 and seed, so each middle lands in its flower. Change
    /// them together.
    /// </summary>
    static Item Blossoms(string id, string color, string petals, string middles) =>
        new(id, Tee(Plain(color).With(petals, Strewn(.062f, .0200f, Flower, .5f, seed: 31)).With(middles, Strewn(.062f, .0062f, Round, .5f, seed: 31)).With(petals, Edge(.005f)))) { Hidden = true, Adult = true };

    /// <summary>
    /// At height .985 the shirt shows up to .030 from the middle and the lapel from there to .044.
    /// Without the Not the lapels, painted later, would hide the shirt. The buttons end at .86,
    /// below the point of the white at .885.
    /// </summary>
    static Item Blazer(string id, string color, string lapels) =>
        new(id, Jacket(Plain(color).With("#FFFFFF", Lapels(0)).With(lapels, Lapels(-.014f).And(Lapels(0).Not())), buttons: "#F2D7A0", collar: 1.072f, hem: .705f, closed: .86f)) { Hidden = true, Adult = true };

    /// <summary>
    /// Static fields are set in the order they are written. Were this list moved above Quilted or
    /// the profiles, they would still be null here, and Jacket would quietly take its defaults
    /// instead. Where sleeves have another colour, Beyond and Raglan must get the same number, such
    /// as .095, or the seam leaves the edge of the colour. Hidden items are sewn but get no
    /// picture, and Adult ones are fitted to a grown-up first.
    /// </summary>
    public static readonly Item[] Worn =
    [
        new("jacket_001_001", Jacket(Plain("#F8F7FB").With("#E6355F", Above(.985f, -.25f)).With("#E6355F", Along(.012f)), "#B81E45")) { Shorts = Bottoms.WithShirt("#E6355F", "#FFFFFF") },
        new("jacket_002_001", Jacket(Plain("#3E8EF0")
            .With("#FFFFFF", Beyond(.095f)),
            "#2C6BD0", collar: 1.060f, fabric: Fabric.Jersey, torso: baggy, arms: wide, pockets: Kangaroo, more: Hood("#3E8EF0")) with { Seam = Raglan(.095f) }) { Shorts = Bottoms.WithShirt("#2C6BD0", "#FFFFFF") },
        new("jacket_003_001", Jacket(Plain("#23223F")
            .With("#F4C64A", Beyond(.105f))
            .With("#FFFFFF", Cuff(.300f, .010f).Or(Cuff(.325f, .010f)))
            .With("#F4C64A", Motif(-.038f, .905f, .018f, Star)),
            "#F4C64A", "#F4F1FF", 1.074f, torso: baggy, arms: wide) with { Seam = Raglan(.105f) }) { Shorts = Bottoms.WithShirt("#23223F", "#F4C64A") },
        new("jacket_004_001", Jacket(Denim("#5C8FCB")
            .With("#3C6AA6", Band(.962f, .0020f))
            .With("#F2B26A", Band(.9585f, .0014f).Or(Edges(Chest, .0045f)))
            .With("#FFF1DC", Woolly),
            buttons: "#F2D7A0", collar: 1.076f, hem: .765f, fabric: Fabric.Denim, pockets: Chest)) { Shorts = Bottoms.WithShirt("#3C6AA6", "#F2B26A") },
        new("jacket_005_001", Jacket(Plain("#FF8FB8")
            .With("#FFD3E4", Above(.946f).Or(Beyond(.095f)))
            .With("#FFFFFF", Motif(.040f, .880f, .014f, Heart)),
            "#F0569B", collar: 1.088f, torso: baggy, arms: wide, quilt: Quilted)) { Shorts = Bottoms.WithShirt("#F0569B", "#FFD3E4") },
        new("jacket_006_001", Jacket(Plain("#F6E7C8")
            .With("#E8735A", Strewn(.052f, .0105f, Heart, .3f, .1f, 6))
            .With("#E8735A", Edge(.007f)),
            "#EBD3A4", "#E8735A", 1.058f, .770f, Fabric.Knit, arms: slim)) { Shorts = Bottoms.WithShirt("#E8735A", "#F6E7C8") },
        new("jacket_007_001", Jacket(Plain("#FFD23F").With("#FFFFFF", Band(.86f, .014f)).With("#FFB400", Edge(.006f)), collar: 1.086f, hem: .722f, fabric: Fabric.Leather, arms: wide, torso: baggy)) { Shorts = Bottoms.WithShirt("#3E8EF0", "#FFD23F") },
        new("jacket_008_001", Jacket(Plain("#16A38C").With("#0E5C6E", Below(.90f, .35f)).With("#FFFFFF", Below(.912f, .35f).And(Above(.90f, .35f))).With("#FF8A3D", Beyond(.33f)), "#0E5C6E")) { Shorts = Bottoms.WithShirt("#0E5C6E", "#FF8A3D") },
        new("jacket_009_001", Jacket(Fade("#5B2BC9", "#FF6FB5", .72f, 1.05f).With("#FFE27A", Motif(.040f, .86f, .040f, Bolt, 12)).Sparkling(9, at => .4f, "#FFF0FF"), "#3E1C94", collar: 1.086f)) { Shorts = Bottoms.WithShirt("#3E1C94", "#FF6FB5") },
        new("jacket_010_001", Jacket(Plain("#D7263D").With("#F8F7FB", Middle(.050f)).With("#1F3FA8", Along(.022f)).With("#FFFFFF", Along(.006f)), "#1F3FA8")) { Shorts = Bottoms.WithShirt("#1F3FA8", "#FFFFFF") },
        // Won at the beach.
        new("jacket_011_001", Jacket(Fade("#F2A93B", "#FFE9A8", .72f, 1.02f).With("#FFFFFF", Strewn(.045f, .010f, Star, .5f, seed: 11)).Sparkling(11, _ => .5f), "#C97B1E")) { Shorts = Bottoms.WithShirt("#C97B1E", "#FFE9A8") },

        new("tshirt_001_001", Tee(Plain("#FFFFFF").With("#F76C8F", Beyond(.088f)).With("#FFB52E", Motif(0, .915f, .032f, Star)).With("#F76C8F", Edge(.006f))) with { Seam = Raglan(.088f) }) { Shorts = Bottoms.WithShirt("#F76C8F", "#FFFFFF") },
        new("tshirt_002_001", Tee(Plain("#F7F5EC")
            .With("#2B4C9B", Stripes(.020f, .008f))
            .With("#F7F5EC", Above(1.0f).Or(Beyond(.095f)))
            .With("#2B4C9B", Hoops(.020f, .008f))
            .With("#D7263D", Motif(-.035f, .985f, .009f, Heart)),
            sleeve: .440f, arms: slim, fabric: Fabric.Knit)) { Shorts = Bottoms.WithShirt("#2B4C9B", "#FFFFFF") },
        new("tshirt_003_001", Tee(Plain("#FFF4D9")
            .With("#F58A3C", Strewn(.017f, .0030f, Round, .1f))
            .With("#F58A3C", Edge(.005f))
            .With("#000000", Middle(.0010f), .2f)
            .With("#F58A3C", Strewn(.024f, .0034f, Round, 0).And(Middle(.008f))),
            sleeve: .195f, arms: puffed)) { Shorts = Bottoms.WithShirt("#F58A3C", "#FFF4D9") },
        new("tshirt_004_001", Tee(Rainbow(.74f, 1.02f).With("#FFFFFF", Motif(0, .90f, .030f, Heart)), .770f, .165f)) { Shorts = Bottoms.WithShirt("#7C4DF0", "#FFFFFF") },
        new("tshirt_005_001", Tee(Plain("#9AD8C4").With("#FFFFFF", Motif(0, .885f, .036f, Heart)).With("#6FB8A2", Edge(.012f)), .730f, .444f, wide, baggy, fabric: Fabric.Knit, ribs: "#6FB8A2")) { Shorts = Bottoms.WithShirt("#3E8C7A", "#FFFFFF") },
        new("tshirt_006_001", Tee(Plain("#5B3FD0")
            .With("#FFFFFF", Beyond(.11f))
            .With("#FFFFFF", Motif(0, .895f, .053f, Bolt, 10))
            .With("#FFD23F", Motif(0, .895f, .045f, Bolt, 10))
            .With("#FFD23F", Edge(.006f)),
            sleeve: .250f) with { Seam = Raglan(.11f) }) { Shorts = Bottoms.WithShirt("#5B3FD0", "#FFD23F") },
        new("tshirt_007_001", Tee(Plain("#FF8A5C")
            .With("#FFD23F", Rays)
            .With("#FFF4D9", Above(.895f))
            .With("#FF5F6E", Motif(0, .895f, .046f, Round).And(Above(.895f)))
            .With("#2B3A6B", Band(.893f, .006f))
            .With("#2B3A6B", Edge(.005f)),
            neck: Collar(1.064f))) { Shorts = Bottoms.WithShirt("#2B3A6B", "#FFD23F") },
        new("tshirt_008_001", Tee(Fade("#6FC3FF", "#FFFFFF", .74f, .95f)
            .With("#FFFFFF", Motif(.028f, .83f, .016f, Round).Or(Motif(.010f, .838f, .020f, Round)).Or(Motif(-.012f, .83f, .015f, Round)))
            .With("#FFC94A", Motif(-.030f, .965f, .016f, Round))
            .With("#4FA3E8", Edge(.005f)),
            .765f)) { Shorts = Bottoms.WithShirt("#3F86CC", "#FFFFFF") },

        new("hospitalgown_top_001", Tee(Plain("#CFEFE8")
            .With("#8CCFC2", Strewn(.028f, .0050f, Heart, .2f, .1f, 4))
            .With("#7FBFB2", Edge(.006f))
            .With("#7FBFB2", Middle(.0012f), .6f),
            .730f, .250f, torso: baggy)) { Hidden = true },
        Blazer("judge_top_001", "#2A3157", "#3B4578"),
        Blazer("judge_top_002", "#C22A5C", "#A01C48"),
        Blazer("judge_top_003", "#17897C", "#0F6A60"),
        // On the beach nobody judges in a blazer.
        Blossoms("judge_summer_001", "#1FA9A4", "#FFFFFF", "#FFD45E"),
        Blossoms("judge_summer_002", "#FF7A66", "#FFF3D6", "#FFC62E"),
        Blossoms("judge_summer_003", "#FFC53D", "#FFFFFF", "#FF5C8F"),
        // White, as the trousers of the town are.
        new("town_top_001", Tee(Plain("#FFFFFF").With("#D9D4E6", Edge(.006f)))) { Hidden = true, Adult = true },
        // With the white shirt below it, for everybody who waits for her before a house.
        new("work_top_001", Jacket(Plain("#FFFFFF")
            .With("#D9D4E6", Lapels(-.014f).And(Lapels(0).Not()))
            .With("#D9D4E6", Chest.And((in Spot spot) => spot.At.X)),
            buttons: "#F2A93B", collar: 1.072f, hem: .640f, closed: .90f)) { Hidden = true, Adult = true },
        new("coach_top_001", Jacket(Plain("#23346F")
            .With("#F6F3FF", Above(.985f, -.25f))
            .With("#F2A93B", Along(.012f))
            .With("#F2A93B", Motif(0, .868f, .036f, Star, 0, true))
            .With("#F2A93B", Behind(Band(.815f, .006f).Or(Band(.802f, .003f)))),
            "#1A2754")) { Hidden = true, Adult = true },
        new("coach_top_002", Tee(Plain("#FFFFFF")
            .With("#23346F", Edge(.007f))
            .With("#F2A93B", Motif(.035f, .955f, .013f, Star))
            .With("#23346F", Motif(0, .930f, .046f, Star, 0, true))
            .With("#F2A93B", Motif(0, .930f, .034f, Star, 0, true))
            .With("#23346F", Band(.790f, .010f))
            .With("#F2A93B", Band(.776f, .005f)))) { Hidden = true, Adult = true },
    ];
}
