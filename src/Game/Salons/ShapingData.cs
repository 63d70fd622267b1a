namespace Game;

/// <summary>A tab: its sign, the pictures of what it holds, from where each choice is seen best, and how she answers to it.</summary>
public sealed record ShapingCategoryData(ShapingCategory Category, string Sign, string Picture, int Count, bool Backwards, Portrait Seen, string Answer);

/// <summary>What can be chosen about her face. None of it is ever wrapped: it is had, not put on, and nobody's nose is a prize.</summary>
public static class ShapingData
{
    /// <summary>What is seen of her for each kind of choice. Heights count from the joint of her head. Her nose is shown from the side.</summary>
    public static readonly Portrait Whole = new(-0.04f, 0.84f), Eyes = new(0.08f, 0.42f), Head = new(0.08f, 0.54f), Mouth = new(0.05f, 0.42f), Nose = new(0.07f, 0.44f, 26);

    // The pictures of eyes and mouths are numbered the other way round than the shapes.
    public static readonly ShapingCategoryData[] Tabs =
    [
        new(ShapingCategory.Eyebrow,  "icon_eyebrows",   "eyebrow/eyebrow",   16, false, Eyes,  "face_new"),
        new(ShapingCategory.Eyecolor, "icon_coloreye",   "eyecolor/coloreye", 12, false, Eyes,  "face_new"),
        new(ShapingCategory.Eye,      "icon_eye",        "eye/eye",            6, true,  Eyes,  "face_new"),
        new(ShapingCategory.Face,     "icon_faceshapes", "face/face",          6, false, Head,  "face_new"),
        new(ShapingCategory.Mouth,    "icon_mouth",      "mouth/mouth",        6, true,  Mouth, "face_sing"),
        new(ShapingCategory.Nose,     "icon_nose",       "nose/nose",          6, false, Nose,  "face_look"),
        new(ShapingCategory.Skin,     "icon_skin",       "skin/skin",          8, false, Whole, "face_happylook"),
    ];
}
