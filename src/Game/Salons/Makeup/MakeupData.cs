using static Game.VimoMakeupCategory;

namespace Game;

/// <summary>A part of her face as one sees her: from her head's joint to its middle, and how wide and high it is, in metres. Most are
/// there on both sides.</summary>
public readonly record struct FaceSpot(float Aside, float Up, float Wide, float High)
{
    public Vector2 Middle => new(Aside, Up);
    public IEnumerable<FaceSpot> Both => Aside == 0 ? [this] : [this, this with { Aside = -Aside }];
}

/// <summary>What the make-up room offers in which order, where it belongs, and what of it is wrapped.</summary>
public static class MakeupData
{
    /// <summary>How much of her face is seen, from afar and from nearby. Heights count from the joint of her head.</summary>
    public static readonly Portrait Far = new(0.105f, 0.54f), Near = new(0.130f, 0.47f);

    /// <summary>Degrees by which a finger can turn her face aside.</summary>
    public const float MostTurned = 40;

    static readonly FaceSpot
        eyes  = new(0.055f, 0.115f, 0.100f, 0.085f),
        lines = new(0.060f, 0.106f, 0.116f, 0.100f),
        lips  = new(0,      0.019f, 0.094f, 0.050f),
        cheek = new(0.061f, 0.055f, 0.068f, 0.060f),
        above = new(0,      0.115f, 0.230f, 0.130f),
        below = new(0,      0.045f, 0.190f, 0.085f);

    public static readonly (VimoMakeupCategory Category, bool IsWrapped, FaceSpot Spot)[] Tabs =
    [
        (Grease,    false, cheek),
        (Eyeshadow, true,  eyes),
        (Eyeline,   false, lines),
        (Eyelash,   true,  eyes),
        (Lipstick,  false, lips),
        (Lipgloss,  true,  lips),
        (Cheek,     false, cheek),
        (Painting,  true,  above),
    ];

    /// <summary>Where on her face make-up of a kind belongs. Of the face paintings, butterflies and their like lie round the eyes, kittens and their
    /// like below them, tiger and puppy on both; without a number it is the whole face.</summary>
    public static FaceSpot[] SpotsOf(VimoMakeupCategory category, int index = -1) =>
        category != Painting ? [Array.Find(Tabs, tab => tab.Category == category).Spot]
        : index is < 0 or 3 or 5 ? [above, below]
        : IsBelowTheEyes(index) ? [below] : [above];

    public static bool IsBelowTheEyes(int painting) => painting is >= 4 and not 10;

    /// <summary>Whether make-up is wrapped: every third thing is, but nothing that was given to her, and nothing on a tab that is wrapped
    /// itself.</summary>
    public static VimoLockType LockOf(VimoMakeupCategory category, int index, bool given) =>
        !given && index % 3 == 1 && !Array.Find(Tabs, tab => tab.Category == category).IsWrapped ? VimoLockType.RV : VimoLockType.Non;

    /// <summary>How many points make-up brings. From the second visit on, every third thing brings less.</summary>
    public static int Worth(int index, bool beenHere) => beenHere && index % 3 == 0 ? 25 : 35;
}
