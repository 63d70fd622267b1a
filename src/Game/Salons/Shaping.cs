/*
 * Fills a shelf with pictures for one part of her face at a time and applies a tapped one to her
 * at once. The tab names given to the room are also the category names: Offer turns the open tab
 * into pictures, and Take hands the tapped index to the shaping data. The mark is then read back
 * from that data.
 */
namespace Game;

/// Where her face is made: every choice shows at once and stays.
public sealed class Shaping : SalonScene
{
    [Scene("Shaping")]
    static IEnumerable<SceneObject> Scene() => Room<Shaping>("Backdrop/creator", new(-0.08f, 1.19f, 2.0f), 15.5f, 0, Hue.Violet, scores: false,
        ("Eye", "Sprite/Category/icon_eye", "Sprite/Category/icon_eye_xz"),
        ("Eyecolor", "Sprite/Category/icon_coloreye", "Sprite/Category/icon_coloreye_xz"),
        ("Eyebrow", "Sprite/Category/icon_eyebrows", "Sprite/Category/icon_eyebrows_xz"),
        ("Face", "Sprite/Category/icon_faceshapes", "Sprite/Category/icon_faceshapes_xz"),
        ("Nose", "Sprite/Category/icon_nose", "Sprite/Category/icon_nose_xz"),
        ("Mouth", "Sprite/Category/icon_mouth", "Sprite/Category/icon_mouth_xz"),
        ("Skin", "Sprite/Category/icon_skin", "Sprite/Category/icon_skin_xz"));

    protected override void initCharacter()
    {
        base.initCharacter();
        Stand("Makeup_animator", "face_standby");
    }

    protected override void initUI()
    {
        // Set before Show, so that the first tab finds its handler.
        Shelf.Opened = Offer;
        Shelf.Show(nameof(ShapingCategory.Eye));
    }

    /// <summary>
    /// Enum.Parse throws on an unknown name and minds upper and lower case, so each tab must be
    /// spelled like its enum member.
    /// </summary>
    static ShapingCategory Category(string tab) => Enum.Parse<ShapingCategory>(tab);

    /// <summary>
    /// Eye colour is the default arm: a category without an arm of its own would get its twelve
    /// pictures.
    /// </summary>
    void Offer(string tab)
    {
        // Pictures of eyes and mouths count the other way round than the shapes.
        var (folder, count, backwards) = Category(tab) switch
        {
            ShapingCategory.Eye => ("eye/eye", 6, true),
            ShapingCategory.Face => ("face/face", 6, false),
            ShapingCategory.Mouth => ("mouth/mouth", 6, true),
            ShapingCategory.Nose => ("nose/nose", 6, false),
            ShapingCategory.Skin => ("skin/skin", 8, false),
            ShapingCategory.Eyebrow => ("eyebrow/eyebrow", 16, false),
            _ => ("eyecolor/coloreye", 12, false),
        };
        // Only the picture number is turned, not the index: eye 0 of 6 shows picture 006 and eye 5
        // shows 001, while nose 0 shows 001.
        for (var i = 0; i < count; i++)
            Shelf.Put(ShelfThing.Build($"{tab}_{i}", Resources.Load<Sprite>($"Sprite/{folder}_{(backwards ? count - i : i + 1):D3}"), i, Take));
        MarkChosen();
    }

    void MarkChosen() => Shelf.Mark(thing => thing.Index == shaping.GetChoice(Category(Shelf.Open)));

    void Take(ShelfThing thing)
    {
        shaping.Choose(Girl, Category(Shelf.Open), thing.Index);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        MarkChosen();
    }
}
