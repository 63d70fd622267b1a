namespace Game;

// What she and the others do in a contest, besides her moves.
public sealed partial class ContestData
{
    static VXAnimationData Once(string clip) => new(clip);
    static VXAnimationData ForEver(string clip) => new(clip, wrapMode: WrapMode.Loop);

    public readonly VXAnimationData
        ContestStandBy        = ForEver("dance_standby"),
        ContestBalanceStandBy = ForEver("balance_standby"),
        ContestTurn           = Once("dance_turn"),
        ContestLink           = Once("dance_link"),
        ContestPose           = Once("dance_pose"),
        ContestWinnig         = Once("dance_winning"),
        ContestEnd            = Once("dance_end"),
        CommonLook            = Once("comon_look"),
        CommonLookA           = ForEver("comon_looka");

    /// <summary>The movements with which she comes in.</summary>
    public readonly List<VXAnimationData> ContestDanceIn = [Once("dance_in_01"), Once("dance_in_02")];

    /// <summary>Three poses: into it, held, and out of it.</summary>
    public readonly List<List<VXAnimationData>> ContestShowAnim =
    [
        [Once("dance_show01_1"), Once("dance_show01standby"), Once("dance_show01_2")],
        [Once("dance_show02_1"), Once("dance_show02standby"), Once("dance_show02_2")],
        [Once("dance_show03_1"), Once("dance_show03standby"), Once("dance_show03_2")],
    ];

    // ------------------------------------------------------------------ the moves; null for what there isn't

    public VXAnimationData? GetFloorAnim(int key) => FloorMoves.Clip(key);
    public List<string>? getVaultCameraPath(int key) => VaultMoves.Films(key);
    public VaultAniData? getVaultAniDatas(int key) => VaultMoves.Shots(key);

    /// <summary>How she will land after the vault: the better the place that she is about to win, the better.</summary>
    public void DecideLanding(int place) => videoParamsDict[ContestVideDefine.ANIMTION_LANDING] = VaultMoves.Quality(place, Chance.Index(100));

    /// <summary>The landing that was decided. In films that say nothing of it, like those of rivals, she lands like a winner.</summary>
    public VXAnimationData getVaultDropAni(int key)
    {
        if (videoParamsDict.GetValueOrDefault(ContestVideDefine.ANIMTION_LANDING) is not string) DecideLanding(place: 1);
        return VaultMoves.Landing(key, (string)videoParamsDict[ContestVideDefine.ANIMTION_LANDING]!);
    }

    /// <summary>Whether the vault that was shown last, hers or a rival's, has ended in a fall.</summary>
    public bool HasFallen => videoParamsDict.GetValueOrDefault(ContestVideDefine.ANIMTION_LANDING) is VaultMoves.Tumble;

    /// <summary>Her clip for a move on the apparatus of this contest.</summary>
    public VXAnimationData? ClipOf(GameSkillsData move) => (Apparatus.Of(CurContestType) ?? Apparatus.Floor).Clip(move);

    public UnevenBarsVXAnimationData GetUnevenBarsAnimationData(UnevenBarAnimType type) => BarsMoves.Clip(type);
}

/// <summary>Under these names a routine keeps what chance has decided in it.</summary>
public static class ContestVideDefine
{
    public const string ANIMTION_START = "animation_start", ANIMTION_END = "animation_end", ANIMTION_LANDING = "animation_landing";
}
