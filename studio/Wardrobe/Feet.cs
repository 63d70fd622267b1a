/*
 * Builds the list of socks, leg warmers and shoes, each a Garment made of a cut, a solid to lie on
 * and a print. Sock and Shoe fill in what their kind has in common, while Shell makes the solids
 * for shoes. Solids are negative inside and fold X, so that one formula serves both feet. Laces
 * and Bows lay their nets on the same solid as the shoe they belong to. Static fields are set from
 * top to bottom, so the solids must stand above Worn, which uses them at once.
 */
using Engine;
using Studio.Shapes;
using static Studio.Shapes.Solids;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// <summary>Socks and shoes.</summary>
static class Feet
{
    const string Shoes = "Bottom_Shoes";

    // Seen from the side: the outer and the inner half of each foot.
    static int Half(Vector3 at) => (MathF.Abs(at.X) > .0515f ? 0 : 1) + (at.X > 0 ? 0 : 2);
    /// <summary>
    /// Halves 0 and 3 look towards positive X: the outer side of the foot there and the inner side
    /// of the other one. Right is turned along with Out, so that no half is seen mirrored. The
    /// outer halves are the even ones, which Dyeing passes on to the print.
    /// </summary>
    static (Vector3, Vector3) Profile(int half) => half is 0 or 3 ? (-Vector3.UnitZ, Vector3.UnitX) : (Vector3.UnitZ, -Vector3.UnitX);

    // The skin's net ends where the toes begin.
    static Vector3 OverToes(Vector3 at) => at.Y < .05f && at.Z > .02f ? at with { Z = .02f + (at.Z - .02f) * 1.62f } : at;

    // Toes lie together in a sock.
    static readonly Solid knitted = at =>
    {
        at.X = MathF.Abs(at.X);
        // The egg stands in for the toes, which Fit.Skin has one by one, and the wide joint closes
        // the gaps. The last term cuts everything off flat at -.0012.
        return Meet(Join(Fit.Skin(at) - .0018f, Egg(at, new(.0525f, .0125f, .0800f), new(.0265f, .0128f, .0295f)), .012f), -.0012f - at.Y, .004f);
    };

    /// <summary>
    /// A sock isn't Loose, yet Evening counts, because Garment also smooths whatever has a Stretch.
    /// Socks up to .2 high get a finer net but a smaller picture. Seams gives 1 everywhere, so the
    /// line between the halves isn't treated as a seam.
    /// </summary>
    static Item Sock(string id, float top, Print print) => new(id, new Garment(All(Waist(top)), knitted, print) { Hide = .012f, Evening = 14, Stretch = OverToes, Detail = top > .2f ? 1 : 1.6f, Piece = Half, Seen = Profile, Pixels = top > .2f ? 512 : 256, Fabric = Fabric.Knit, Seams = _ => 1 }) { View = new(52, 14), Sport = true };

    /// <summary>A soft shell round foot and toes; the sole is a little wider and flat.</summary>
    static Solid Shell(float off, float tip, float sole, Profile? shaft = null) => at =>
    {
        at.X = MathF.Abs(at.X);
        var upper = Join(Fit.Skin(at) - off, Rod(at, new(.0500f, .021f, -.022f), new(.0530f, .0165f, tip), .0265f + sole, .0235f + sole), .016f);
        // The shaft is a tube round the leg's axis, left out below .04 so that it doesn't swell
        // the foot.
        if (shaft != null && at.Y > .04f) upper = Join(upper, new Vector2(at.X - .0505f, at.Z + .008f).Length() - shaft[at.Y], .014f);
        // Lower than the bottom of a sock at -.0012, so that the sock stays inside the shoe.
        return Meet(upper, -.0018f - at.Y, .005f);
    };

    /// <summary>Cut so low in front that only the toes are covered when it falls.</summary>
    static Item Shoe(string id, float top, Solid shape, Print print, float falling = 0, params (Shapes.Net, SurfaceData)[] more) => new(id, new Garment(at => (top - at.Y - falling * at.Z + (falling > 0 ? 4 * MathF.Max(0, at.Z - .034f) : 0)) / MathF.Sqrt(1 + falling * falling), shape, print)
    {
        // A high shaft goes over trousers.
        Layer = top > .10f ? 4 : 2,
        Shaft = top > .10f ? top : 0,
        Fabric = Fabric.Leather,
        Seams = at => MathF.Abs(MathF.Abs(at.X) - .0515f) + (at.Y < .0135f ? 1 : 0),
        Loose = true,
        Evening = 40,
        Stretch = OverToes,
        Detail = 2,
        Hide = .008f,
        Piece = Half,
        Seen = Profile,
        Pixels = 512,
        Seam = at => .0135f - at.Y,
        Parts = more,
    })
    { Covers = Shoes, View = new(52, 28) };

    /// <summary>
    /// A negative sole makes the slipper's rod thinner than the plain one: .0235 instead of .0265
    /// at the heel. The boot's widths go up to .260, well above the highest boot at .190.
    /// </summary>
    static readonly Solid trainer = Shell(.0052f, .086f, .0035f), slipper = Shell(.0026f, .089f, -.0030f), boot = Shell(.0060f, .086f, .0035f, new([.040f, .0290f], [.080f, .0300f], [.160f, .0345f], [.260f, .0400f]));

    /// <summary>
    /// Pass the solid that the shoe itself is made of, or the laces would float above it or sink
    /// in.
    /// </summary>
    static (Shapes.Net, SurfaceData) Laces(string color, Solid on)
    {
        var all = new Shapes.Net();
        for (var i = 0; i < 4; i++)
        {
            // From the ankle towards the toes each lace lies further forward, lower and wider: the
            // first at z .018, y .080, half .0135, the last at z .0525, y .056, half .0171.
            float z = .018f + i * .0115f, y = .080f - i * .008f, half = .0135f + i * .0012f;
            Vector3 Point(float x, float lean) => new(.0505f + x, y, z + lean);
            all.With(Sewn.Cord(on, .0052f, .0030f, 5, 8, .0012f, Point(-half, 0), Point(-half * .5f, .001f), Point(0, .002f), Point(half * .5f, .001f), Point(half, 0)));
        }
        return (all.Both(), Sewn.Cloth("laces", color));
    }

    // Loose rings of wool, wide enough for trousers and boots.
    static readonly Solid warm = at =>
    {
        at.X = MathF.Abs(at.X);
        // Rings follow each other every .030 of height. Below .17 the tube widens again to go over
        // shoes: without the rings it is .0381 wide there, but .0419 at the lower hem at .092.
        var tube = new Vector2(at.X - .0505f, at.Z + .007f).Length() - (.0310f + .042f * at.Y + .0025f * MathF.Cos(at.Y * MathF.Tau / .030f) + MathF.Max(0, .17f - at.Y) * .09f);
        return Join(Fit.Skin(at) - .0045f, tube, .010f);
    };

    /// <summary>
    /// Later colours lie over earlier ones, so a star must come after its white disc. Soles of
    /// trainers and boots begin at .0135, the same height as Seam in Shoe; change both together. A
    /// falling shoe is cut at a slant: with top .038 and falling .26 its edge is at .051 for z -.05
    /// and at .029 for z .034, and further forward the cut rises steeply over the toes.
    /// </summary>
    public static readonly Item[] Worn =
    [
        Sock("socks_001_001", .118f, Plain("#FFFFFF").With("#FF8FB4", Band(.108f, .005f))),
        Sock("socks_002_001", .350f, Plain("#FFFFFF").With("#F5407F", Band(.338f, .006f).Or(Band(.322f, .006f)))),
        Sock("socks_003_001", .500f, Plain("#2B2450").With("#8B6FE8", Stripes(.040f, .020f))),
        Sock("socks_004_001", .150f, Rainbow(.0f, .15f).With("#FFFFFF", Above(.138f))),
        Sock("socks_005_001", .340f, Plain("#FFE27A").With("#FFFFFF", Strewn(.026f, .0075f, Flower, .5f, seed: 5)).With("#FF8A3D", Strewn(.026f, .0024f, Round, .5f, seed: 5)).With("#FF8A3D", Above(.330f))),
        new("socks_006_001", new Garment(All(Waist(.335f), Hem(.092f)), warm, Plain("#FF9AC4")
            .With("#F0569B", Stripes(.050f, .025f)))
            { Layer = 5, Shaft = .335f, Loose = true, Piece = Half, Seen = Profile, Hide = .020f, Pixels = 512, Fabric = Fabric.Knit, Raised = Reliefs.Ribs(Above(0)), Seams = _ => 1 }) { View = new(40, 12), Sport = true },

        Shoe("shoes_001_001", .072f, trainer, Plain("#FF6FA0").With("#FFFFFF", Below(.0135f)).With("#FFC94A", (in Spot spot) => .0085f - new Vector2(spot.At.Z + .020f, spot.At.Y - .040f).Length()), 0, Laces("#FFFFFF", trainer)),
        Shoe("shoes_002_001", .040f, slipper, Plain("#FFF4F2").With("#F7A6C4", Edge(.004f)).With("#E8D6DC", Below(.006f)), .20f) with { Sport = true },
        Shoe("shoes_003_001", .038f, slipper, Plain("#F58CB8").With("#D9608F", Edge(.0035f)).With("#C9A48A", Below(.005f)), .26f, Bows("#FFD3E4", slipper)),
        Shoe("shoes_004_001", .086f, trainer, Plain("#2B3A6B").With("#FFFFFF", Below(.0135f)).With("#FFFFFF", (in Spot spot) => spot.At.Z - .066f).With("#FFFFFF", (in Spot spot) => .011f - new Vector2(spot.At.Z + .004f, spot.At.Y - .066f).Length()).With("#E6355F", (in Spot spot) => Star(new(spot.At.Z + .004f, spot.At.Y - .066f), .009f)), 0, Laces("#FFFFFF", trainer)),
        Shoe("shoes_005_001", .190f, boot, Plain("#FFD23F").With("#FF8A3D", Below(.0135f)).With("#FF8A3D", Edge(.012f)).With("#FFFFFF", Band(.150f, .010f).Or(Band(.132f, .004f))).With("#FFFFFF", (in Spot spot) => Star(new(spot.At.Z + .006f, spot.At.Y - .092f), .015f))),
        Shoe("shoes_006_001", .130f, boot, Plain("#B07A4E").With("#FFF3E0", Edge(.020f)).With("#5A3A26", Below(.0135f)).With("#7E5232", Band(.050f, .0020f))),
        Shoe("shoes_007_001", .080f, trainer, Rainbow(.0f, .085f).With("#FFFFFF", Below(.0135f)), 0, Laces("#FFFFFF", trainer)),
        Shoe("shoes_008_001", .040f, slipper, Plain("#F4C64A").With("#FFF3B8", Strewn(.007f, .0013f, Round, .9f, seed: 8)).With("#D9A52E", Edge(.0035f)).With("#B98A22", Below(.005f)), .20f),
        Shoe("judge_shoes_001", .038f, slipper, Plain("#1D2344").With("#0F1226", Below(.005f)), .26f) with { Hidden = true, Adult = true },
        Shoe("coach_shoes_001", .070f, trainer, Plain("#F6F3FF").With("#23346F", Below(.0135f)), 0, Laces("#23346F", trainer)) with { Hidden = true, Adult = true },
    ];

    static (Shapes.Net, SurfaceData) Bows(string color, Solid on)
    {
        // Starts near the top of the toes and is moved onto the shoe, a little below its surface,
        // so that no gap shows under the bow.
        var middle = on.Onto(new(.0515f, .036f, .066f), 6, -.0014f);
        // Taking away a negative Y lifts the second loop just as the first, so the two lie evenly
        // on either side of the smaller knot.
        var bow = Sewn.Blob(middle + new Vector3(.0075f, .001f, 0), new(.0078f, .0040f, .0052f), around: 10).With(Sewn.Blob(middle - new Vector3(.0075f, -.001f, 0), new(.0078f, .0040f, .0052f), around: 10)).With(Sewn.Blob(middle, new(.0034f, .0036f, .0038f), around: 8));
        // Held gives the bow its grip on the bones, so that it moves with the foot.
        return (bow.Held().Both(), Sewn.Cloth("bow", color));
    }
}
