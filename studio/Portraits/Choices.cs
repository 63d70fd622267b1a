/*
 * Photographs the choices of the face creator inside the running game and writes them as round
 * stickers. For a tab, Make calls one girl, gives her one look after another, takes a picture of
 * each and dismisses her; the table of windows says where the camera looks. Two whole faces,
 * overlapping, then become the sign of the face tab. Sticker and Two both draw through Badge, so
 * their rims and backgrounds agree.
 */
using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>What can be chosen about her face, photographed on a real girl who has chosen it: what the picture shows is what she gets.</summary>
static class Choices
{
    //                                                  from her head's joint   so high   turned
    static readonly Dictionary<ShapingCategory, (Vector2 Place, float High, float Turn)> windows = new()
    {
        [ShapingCategory.Eyebrow]  = (new( 0.048f, 0.155f), 0.085f,  0),
        [ShapingCategory.Eyecolor] = (new( 0.053f, 0.107f), 0.070f,  0),
        [ShapingCategory.Eye]      = (new( 0.004f, 0.112f), 0.188f,  0),
        [ShapingCategory.Face]     = (new( 0.004f, 0.070f), 0.260f,  0),
        [ShapingCategory.Mouth]    = (new( 0.003f, 0.027f), 0.100f,  0),
        [ShapingCategory.Nose]     = (new(-0.036f, 0.068f), 0.085f, 26),
        [ShapingCategory.Skin]     = (new( 0.004f, 0.080f), 0.250f,  0),
    };

    [Makes("icons/choices", Round = 10)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        var shaping = VimoRoot.GetInstance<ShapingRoleData>();
        var born = VimoRoot.GetInstance<GameGlobalData>().roleBasicInfos(GameRoleID.Ava);
        foreach (var tab in ShapingData.Tabs)
        {
            // A category in ShapingData.Tabs without an entry in the table throws here, so a new
            // tab needs its window first.
            var (place, high, turn) = windows[tab.Category];
            var girl = Photographs.Call(GameRoleID.Ava, turn, "face_standby", 0.95f);
            for (var index = 0; index < tab.Count; index++)
            {
                // Starts again from what she was born with, so that a picture differs from that in
                // this one choice and earlier ones don't add up.
                var looks = GameGlobalData.SetRoleDb(new(), born);
                ShapingRoleData.SetData(looks, tab.Category, index);
                shaping.SetRoleData(girl, looks);
                // Comes after the look is set and before the photo is taken, so that the picture
                // shows this look and not the last.
                Engine.Window.Frame();
                using var photo = Photographs.Take(girl, place, high, 640);
                using var choice = Sticker(photo, 80);
                // Numbers run from 001 to the count. With 5 choices, index 0 becomes 001, or 005
                // in a tab that counts backwards.
                to.Png($"Sprite/{tab.Picture}_{(tab.Backwards ? tab.Count - index : index + 1):D3}", choice);
            }
            Photographs.Dismiss(girl);
        }
        // Whole faces say by themselves what their tab is about.
        using SKBitmap fair = Face(GameRoleID.Ava), dark = Face(GameRoleID.Mary), faces = Two(fair, dark);
        to.Png("Sprite/Category/icon_faceshapes", faces);
        to.Png("Sprite/Category/icon_faceshapes_xz", faces);
    });

    /// <summary>
    /// Dismisses the girl before returning, so the two whole faces are taken one after the other.
    /// The caller owns the bitmap and has to dispose of it.
    /// </summary>
    static SKBitmap Face(GameRoleID who)
    {
        var (place, high, turn) = windows[ShapingCategory.Face];
        var girl = Photographs.Call(who, turn, "face_standby", 0.95f);
        var photo = Photographs.Take(girl, place, high, 640);
        Photographs.Dismiss(girl);
        return photo;
    }

    /// <summary>A tab's sign: a single face would have somebody's colour.</summary>
    public static SKBitmap Two(SKBitmap left, SKBitmap right) => Picture.Centred(106, canvas =>
    {
        // Moves add up: the first badge sits at (-18, -18), the second at (18, 18). Their middles
        // are 51 apart and the badges 54 wide, so the right one, drawn later, overlaps the left a
        // little.
        canvas.Translate(-18, -18);
        canvas.Badge(left, 54);
        canvas.Translate(36, 36);
        canvas.Badge(right, 54);
    });

    /// <summary>A round window with a white rim.</summary>
    public static SKBitmap Sticker(SKBitmap photo, float size, float room = 24) => Picture.Centred(size + room, canvas => canvas.Badge(photo, size));

    /// <summary>
    /// The size is the diameter. The photo is clipped to the circle, and the blue shows wherever
    /// the photo is transparent.
    /// </summary>
    static void Badge(this SKCanvas canvas, SKBitmap photo, float size) => canvas.Sticker(() =>
    {
        var round = Shape.Circle(0, 0, size / 2);
        canvas.Fill(round, Palette.Sky.Lighter(0.75f), Palette.Sky.Lighter(0.5f));
        canvas.Inside(round, () => canvas.Photo(photo, size));
    }, 4);
}
