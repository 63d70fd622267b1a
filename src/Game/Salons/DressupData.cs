namespace Game;

/// What the dressing room offers, in which order, and what of it a video opens.
public static class DressupData
{
    public const string SceneName = ClothesRail.SceneName;

    /// From head to toe; then her upper half, and her legs.
    public static readonly Portrait Whole = new(0.73f, 1.80f), Nearest = new(1.16f, 0.8f), Above = new(1.05f, 1.1f), Legs = new(0.36f, 0.95f);

    static readonly VXAnimationData
        trunk = new("du_top", "voice/player@du_top"),
        legs = new("du_buttom", "voice/player@du_bottom");

    public static readonly (string Id, string Picture, bool Video, Portrait Seen, VXAnimationData Pose)[] Tabs =
    [
        ("dress",       "dress",      false, Whole, trunk),
        ("bottom",      "shortskirt", true,  Whole, legs),
        ("sock",        "socks",      false, Legs,  legs),
        ("accessories", "acc",        true,  Above, trunk),
        ("top",         "jacket",     false, Whole, trunk),
    ];

    /// Where the tab itself takes a video, all in it is free. Else every third thing from the third on takes one, but nobody's
    /// own leotard does.
    public static VimoLockType LockOf(string item, int place, bool tabTakesVideo, GameRoleID girl) =>
        tabTakesVideo || place < 2 || (place - 1) % 3 != 1 || (girl, item) is (GameRoleID.Judi, "leotards_016_001") or (GameRoleID.Cate, "leotards_005_002")
            ? VimoLockType.Non : VimoLockType.RV;
}
