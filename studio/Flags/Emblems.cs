/*
 * Holds outlines as SVG path strings, plus a table of star positions, for the flag drawings to
 * share, so a shape is written once and each flag picks its own place, size and colour.
 * Flag.Emblem takes a right half, joins it to its mirror image, scales it and only then moves it,
 * so positions and sizes passed there refer to the point 0, 0 of the outline. The outlines that
 * look to the side must not go that way, as they would gain a mirrored twin.
 */
namespace Studio.Flags;

/// <summary>Beasts, birds and buildings that more than one flag carries or that are long to write. Right halves: 0, 0 is the middle, about
/// 100 high.</summary>
static class Emblems
{
    /// <summary>
    /// Each half starts and ends on x = 0 and stays at x &gt;= 0, so that the closing Z runs down
    /// the mirror axis and the two halves meet there. An outline that ended short of the axis would
    /// leave a slit or notch in the middle. Albania draws DoubleEagle at 75, 49 with size 0.82: the
    /// wing tip at x = 59 lands at 75 + 48.4 = 123.4 and its mirror image at 26.6, while the height
    /// runs from 49 - 41 = 8 to 49 + 47.6 = 96.6.
    /// </summary>
    public const string
        DoubleEagle = "M0 -20 L5 -24 L6 -34 L4 -42 L10 -50 L20 -49 L31 -40 L20 -41 L15 -36 L16 -28 L20 -21 L28 -29 L34 -46 L38 -34 L47 -40 L46 -29 L55 -30 L51 -21 L59 -18 L52 -12 L58 -5 L49 -3 L53 6 L43 5 L44 14 L35 10 L31 18 L25 7 L15 1 L17 13 L27 21 L37 19 L32 26 L40 30 L29 33 L22 28 L13 22 L11 30 L20 38 L14 40 L17 49 L9 45 L7 55 L0 58 Z",
        Eagle = "M0 -26 L8 -24 L13 -15 L24 -30 L42 -44 L42 -24 L40 -4 L34 14 L26 24 L18 16 L13 22 L17 34 L8 32 L9 46 L0 50 Z",
        Soaring = "M0 -12 L7 -10 L20 -22 L40 -28 L66 -20 L52 -17 L58 -11 L44 -10 L48 -4 L33 -4 L22 2 L12 4 L10 12 L0 20 Z",
        MapleLeaf = "M0 -48 L9 -31 L18 -36 L14 -12 L26 -24 L29 -17 L41 -19 L37 -6 L43 -2 L22 15 L24 23 L3 20 L4 42 H0 Z",
        Cedar = "M0 -50 L12 -36 L9 -35 L22 -24 L16 -22 L34 -8 L24 -7 L46 10 L30 11 L48 24 L14 26 L6 26 L9 42 H0 Z",
        Angkor = "M0 -42 L4 -34 L6 -18 L10 -12 V-2 H18 V-14 L21 -24 L25 -14 V-2 H31 V-8 L34 -17 L38 -8 V8 H44 V16 H50 V26 H0 Z",
        Trident = "M0 -48 L7 -32 H4 V8 C16 8 18 -6 15 -22 L10 -20 L22 -46 L34 -24 L26 -24 C32 4 24 24 4 24 V48 H0 Z",
        Crown = "M0 -26 L5 -18 L3 -12 L10 0 L24 -18 L26 4 L42 -14 L38 26 H0 Z",
        Tree = "M0 -46 C12 -48 20 -42 22 -34 C36 -34 44 -22 36 -12 C34 -2 20 2 8 -2 L7 30 H18 V36 H0 Z";

    /// <summary>Not mirrored: these look to the side.</summary>
    public const string
        Lion = "M-14 -40 L-8 -35 L0 -36 L1 -28 L7 -24 L3 -17 L6 -9 L-2 -7 L-6 0 L-13 -4 L-21 -2 L-24 -9 L-30 -11 L-36 -15 L-34 -22 L-28 -25 L-28 -33 L-20 -34 Z " +
            "M-14 -8 C0 -14 16 -12 26 -8 C34 -2 34 8 31 13 L38 26 L35 42 H24 L27 29 L18 17 L20 30 L12 42 H2 L9 29 L6 16 L0 17 L1 28 L-3 42 H-14 L-9 28 L-13 12 Z " +
            "M-10 6 L-26 6 L-40 4 L-44 -6 L-38 -10 L-28 -4 L-12 -8 Z M-43 -48 H-40 V-12 H-35 V-8 H-48 V-12 H-43 Z M26 -6 C40 -6 44 -18 38 -28 L33 -42 L45 -35 C54 -22 48 0 28 2 Z",
        Crane = "M-16 46 H14 V42 H2 L4 20 C20 18 30 4 26 -8 L38 -2 L30 -16 C18 -20 8 -16 2 -8 L-4 -22 L-2 -36 L-16 -44 L-10 -34 L-14 -20 L-8 -2 C-10 10 -6 18 0 20 L-2 42 H-16 Z",
        FrigateBird = "M-50 -14 L-20 -16 L-4 -6 L6 -18 L36 -30 L52 -18 L30 -18 L14 -2 L22 6 L12 8 L2 6 L-10 12 L-24 22 L-14 6 L-22 -4 Z",
        Parrot = "M-8 -44 C6 -50 18 -40 16 -26 C24 -10 20 10 10 22 L6 48 L-2 30 L-8 46 L-8 20 C-18 6 -18 -14 -8 -24 L-20 -26 Z";

    /// <summary>The stars above Rio de Janeiro on the morning of the fifteenth of November 1889, as Brazil's flag shows them.</summary>
    public static readonly (float X, float Y, float Size)[] SkyOverRio =
    [
        (54.6f, 46.2f, 1.5f), (56.8f, 56, 1.5f), (53.8f, 58.3f, 1.25f), (59.3f, 54.5f, 0.85f), (62, 58.5f, 1.25f), (61.3f, 61, 1.05f), (82.8f, 41.2f, 1.5f), (92.5f, 58.8f, 1.5f), (96, 59, 1.05f),
        (93.5f, 61, 1.25f), (87.5f, 66.2f, 1.25f), (87.5f, 68.7f, 1.05f), (90, 64.2f, 1.05f), (92, 63, 1.25f), (87.4f, 63.8f, 1.05f), (65.5f, 51, 1.25f), (81.8f, 49.4f, 1.05f), (75, 61.2f, 1.5f),
        (77.9f, 56.3f, 1.25f), (75, 54, 1.25f), (72.5f, 56.3f, 1.05f), (73.7f, 58, 0.85f), (82.5f, 66.8f, 1.25f), (84.6f, 64.6f, 1.05f), (80.5f, 64, 1.05f), (65, 63.3f, 1.5f), (75, 69.5f, 0.7f)
    ];
}
