using Engine;
using Studio.Shapes;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// Jackets with the flag of her country, shirts, jumpers.
static class Tops
{
    // Height, half width, half depth.
    static readonly Profile jacket = new([.690f, .0945f, .0765f], [.730f, .0940f, .0750f], [.760f, .0930f, .0740f], [.840f, .0870f, .0690f], [.940f, .0870f, .0660f], [.990f, .0820f, .0590f], [1.030f, .0600f, .0450f], [1.060f, .0380f, .0360f]);
    static readonly Profile tee = new([.700f, .0900f, .0710f], [.760f, .0870f, .0680f], [.840f, .0810f, .0625f], [.940f, .0830f, .0610f], [.990f, .0790f, .0550f], [1.030f, .0580f, .0430f], [1.060f, .0370f, .0350f]);
    static readonly Profile roomy = new([.030f, .0150f], [.080f, .0360f], [.150f, .0385f], [.290f, .0335f], [.400f, .0290f], [.425f, .0285f], [.440f, .0215f], [.460f, .0205f]);
    static readonly Profile shortSleeve = new([.030f, .0150f], [.080f, .0335f], [.130f, .0395f], [.210f, .0420f]);

    static readonly Solid jacketFit = Fit.Shirt(.0075f, jacket, roomy, Fit.Elbows);

    static Garment Jacket(Print print, float collar = 1.084f, float hem = .722f)
    {
        var cut = All(Collar(collar), Hem(hem), Sleeves(.449f));
        return new(cut, jacketFit, print.With("#2A2140", Middle(.0016f), .75f).With("#D8D4E2", Middle(.0042f).And(Middle(.0024f).Not()), .9f))
        {
            Layer = 5, Loose = true, Hide = .026f, Pixels = 768,
            Parts =
            [
                (Sewn.Patch(jacketFit, new(-.043f, .965f, .05f), Vector3.UnitZ, Vector3.UnitY, .034f, .023f, .0018f), new("flag front", "cloth", Color.White, "Flags/us")),
                (Sewn.Patch(jacketFit, new(0, .965f, -.05f), -Vector3.UnitZ, Vector3.UnitY, .066f, .044f, .0030f), new("flag back", "cloth", Color.White, "Flags/us")),
            ],
        };
    }

    static Garment Tee(Print print, float hem = .738f, float sleeve = .205f) => new(All(Neck(.056f, .064f, .034f), Hem(hem), Sleeves(sleeve)), Fit.Shirt(.0052f, tee, shortSleeve), print.With("#000000", Line(.006f, .0007f), .14f)) { Layer = 4, Loose = true, Hide = .028f };

    public static readonly Item[] All_ =
    [
        new("jacket_001_001", Jacket(Plain("#F8F7FB").With("#E6355F", Above(.985f, -.25f)).With("#B81E45", Band(.728f, .012f).Or(Cuff(.443f, .012f))).With("#E6355F", Along(.012f)))),
        new("tshirt_001_001", Tee(Plain("#FFFFFF").With("#F76C8F", Beyond(.088f)).With("#FFB52E", Motif(0, .915f, .032f, Star)).With("#F76C8F", Edge(.006f)))),
        new("coach_top_001", Jacket(Plain("#23346F").With("#F6F3FF", Above(.985f, -.25f)).With("#F2A93B", Band(.728f, .012f).Or(Cuff(.443f, .012f))).With("#F2A93B", Along(.012f)))) { Hidden = true, Adult = true },
        new("coach_top_002", Tee(Plain("#FFFFFF").With("#23346F", Edge(.007f)).With("#F2A93B", Motif(.035f, .955f, .013f, Star)))) { Hidden = true, Adult = true },
    ];
}
