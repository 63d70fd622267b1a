using Studio.Shapes;
using static Studio.Shapes.Solids;
using static Studio.Wardrobe.Cuts;
using static Studio.Wardrobe.Prints;

namespace Studio.Wardrobe;

/// Socks and shoes.
static class Feet
{
    // Seen from the side: the outer and the inner half of each foot.
    static int Half(Vector3 at) => (MathF.Abs(at.X) > .0515f ? 0 : 1) + (at.X > 0 ? 0 : 2);
    static (Vector3, Vector3) Profile(int half) => half is 0 or 3 ? (-Vector3.UnitZ, Vector3.UnitX) : (Vector3.UnitZ, -Vector3.UnitX);

    static Garment Sock(float top, Print print) => new(All(Waist(top)), Fit.Tight(.0018f), print) { Hide = .012f, Piece = Half, Seen = Profile, Pixels = 256 };

    // A soft shell round foot and toes; the sole is a little wider and flat.
    static Solid Shoe(float off, float tip, float sole) => at =>
    {
        at.X = MathF.Abs(at.X);
        var upper = Join(Fit.Skin(at) - off, Rod(at, new(.0500f, .021f, -.022f), new(.0530f, .0165f, tip), .0275f + sole, .0235f + sole), .016f);
        return Meet(upper, -.0018f - at.Y, .005f);
    };

    static Garment Worn(float top, Solid shape, Print print, float falling = 0) =>
        new(at => top - at.Y - falling * at.Z, shape, print) { Layer = 2, Loose = true, Evening = 30, Hide = .008f, Piece = Half, Seen = Profile, Pixels = 384, Seam = at => .0135f - at.Y };

    public static readonly Item[] All_ =
    [
        new("socks_001_001", Sock(.118f, Plain("#FFFFFF").With("#FF8FB4", Band(.108f, .005f)))) { View = new(52, 20), Sport = true },
        new("shoes_001_001", Worn(.070f, Shoe(.0050f, .078f, .0035f), Plain("#FF6FA0").With("#FFFFFF", Below(.0135f)).With("#E04C80", Band(.0140f, .0016f)))) { Covers = "Bottom_Shoes", View = new(52, 28) },
        new("coach_shoes_001", Worn(.070f, Shoe(.0050f, .078f, .0035f), Plain("#F6F3FF").With("#23346F", Below(.0135f)))) { Hidden = true, Adult = true, Covers = "Bottom_Shoes" },
    ];
}
