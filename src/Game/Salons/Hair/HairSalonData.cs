namespace Game;

/// <summary>What she does in the chair between two choices.</summary>
public sealed class HairSalonAnimationData() : SalonHabits("salon_standby_01", first: 0,
    HairSalonData.CA_Salon_Mirror01, HairSalonData.CA_Salon_Mirror02, HairSalonData.CA_Salon_Standby02, HairSalonData.CA_Salon_Look, HairSalonData.CA_Salon_Smile);

/// <summary>What the hairdresser offers, in which order, and what of it is wrapped.</summary>
public static class HairSalonData
{
    /// <summary>What is seen of her: her head and shoulders; the same from nearby; and, for the brush, from behind, so that her face is in the
    /// mirror.</summary>
    public static readonly Portrait Whole = new(1.24f, 0.80f), Nearest = new(1.30f, 0.46f), Behind = new(1.22f, 0.68f, 125);

    /// <summary>How high she sits.</summary>
    public const float Seat = 0.32f;

    public static readonly VXAnimationData
        CA_Salon_Standby01 = new("salon_standby_01", wrapMode: WrapMode.Loop),
        CA_Salon_Standby02 = new("salon_standby_02", "voice/player@salon_standby_02"),
        CA_Salon_Look      = new("salon_look"),
        CA_Salon_Mirror01  = new("salon_mirror_01",  "voice/player@salon_mirror_01"),
        CA_Salon_Mirror02  = new("salon_mirror_02",  "voice/player@salon_mirror_02"),
        CA_Salon_Smile     = new("salon_smile",      "voice/player@salon_smile"),
        CA_Salon_Win       = new("salon_win",        "voice/player@salon_win");

    public static readonly (HairsalonCategory Category, string Picture)[] Tabs =
    [
        (HairsalonCategory.HairDress,     "haircut"),
        (HairsalonCategory.HairColor,     "hairbrush"),
        (HairsalonCategory.HairColorAuto, "hairtint"),
    ];

    // ------------------------------------------------------------------ haircuts and colours

    public static readonly int FirstCut = HairsalonCategory.HairDress.GetItemStartIndex(), LastCut = HairsalonCategory.HairDress.GetItemCount();

    public static string CutId(int cut) => $"hair_{cut:D3}_001";

    /// <summary>The colours in the order in which gifts and wrapped ones are numbered.</summary>
    public static readonly int[] Colors = HairsalonCategory.HairColor.GetSortArray()!;

    /// <summary>As they lie on the shelf: once round the rainbow, then the ones that hair has by nature.</summary>
    public static readonly int[] Rainbow = [15, 16, 17, 2, 3, 1, 18, 5, 6, 7, 22, 8, 9, 10, 11, 12, 13, 14, 4, 20, 21, 19];

    /// <summary>The haircuts on her shelf. The one with which she was born always lies there, and is never wrapped.</summary>
    public static IEnumerable<(int Cut, VimoLockType Lock)> CutsFor(VimoRoleEntity girl) => Enumerable.Range(1, LastCut)
        .Select(cut => (cut, IsOwn: girl.RoleHolder.basicItemIds.Contains(CutId(cut))))
        .Where(it => it.IsOwn || it.cut >= FirstCut)
        .Select(it => (it.cut, it.IsOwn ? VimoLockType.Non : LockOfCut(it.cut)));

    public static VimoLockType LockOfCut(int cut) => cut >= 4 && cut % 3 == 1 ? VimoLockType.RV : VimoLockType.Non;

    /// <summary>Whether a colour is wrapped. Its place in `Colors` counts from 1.</summary>
    public static VimoLockType LockOfColor(int place) => place % 3 == 2 ? VimoLockType.RV : VimoLockType.Non;
}
