namespace Game;

/// <summary>A tab: its picture, whether it is wrapped, from where what it holds is seen best, and how she shows it.</summary>
public sealed record VimoDressupCategoryData(string CategoryID, string Picture, bool IsWrapped, Portrait Seen, VXAnimationData Pose);

/// <summary>What she does between two choices, beginning with a welcome. Each girl has ways of her own.</summary>
public sealed class DressupAnimationData : SalonHabits
{
    public DressupAnimationData(GameRoleID girl) : base("com_standby", first: 0, Manner.Of(girl).Waits) => Between = 1;
}

/// <summary>What the dressing room offers, in which order, and what of it is wrapped.</summary>
public static class VimoDressupData
{
    public const string SceneName = VimoDressupUIControl.SceneName;

    /// <summary>From head to toe; then her upper half, and from above her knees to her toes.</summary>
    public static readonly Portrait Whole = new(0.73f, 1.80f), Nearest = new(1.16f, 0.8f), Above = new(1.05f, 1.1f), Legs = new(0.21f, 0.62f);

    public static readonly VXAnimationData
        CA_Dressup_top    = new("du_top",    "voice/player@du_top"),
        CA_Dressup_buttom = new("du_buttom", "voice/player@du_bottom"),
        CA_Dressup_Pose1  = new("du_pose01", "voice/player@du_pose01"),
        CA_Dressup_Pose2  = new("du_pose02", "voice/player@du_pose02"),
        CA_Dressup_Pose3  = new("du_pose03", "voice/player@du_pose03");

    public static readonly VimoDressupCategoryData[] Tabs =
    [
        new("dress",       "dress",      false, Whole, CA_Dressup_top),
        new("bottom",      "shortskirt", true,  Whole, CA_Dressup_buttom),
        new("sock",        "socks",      false, Legs,  CA_Dressup_buttom),
        new("accessories", "acc",        true,  Above, CA_Dressup_top),
        new("top",         "jacket",     false, Whole, CA_Dressup_top),
    ];

    /// <summary>Whether something to wear is wrapped: from the third on every third thing is, but not on a tab that is wrapped itself, and no
    /// girl's own leotard.</summary>
    public static VimoLockType CorrectItemLockType(string item, int place, bool tabIsWrapped, GameRoleID girl) =>
        tabIsWrapped || place < 2 || (place - 1) % 3 != 1 || (girl, item) is (GameRoleID.Judi, "leotards_016_001") or (GameRoleID.Cate, "leotards_005_002")
            ? VimoLockType.Non : VimoLockType.RV;
}
