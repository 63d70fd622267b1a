namespace Game;

// What the game looks after each time it starts, and what she owns by her gym level.
public partial class GameGlobalData
{
    public const int FLOW_MAX_STEP = 3;
    const string RV_ISNEWPLAYER = "isNewPlayerRV";

    public readonly string appVersion = "0.3.0";

    /// <summary>She had played less than three minutes when this was first asked; that never changes.</summary>
    public bool isNewPlayer_RV { get; private set; }

    int mLastCallGYMLevel = -1;

    [PostConstruct]
    void InitData()
    {
        if (recordStateModel.ShowCompleteTimes > 0)
        {
            if (recordStateModel.AppVersion == "0.1.0") recordStateModel.Update2NewPlayer = false;
            if (recordStateModel.AppVersion is "0.1.0" or "0.2.0") recordStateModel.Update3NewPlayer = false;
        }
        if (recordStateModel.AppVersion != appVersion) recordStateModel.AppVersion = appVersion;
        ModifyCoverInstall();
        JudgeNewPlayer();
    }

    /// <summary>A saved game from before levels were owned gets all levels up to hers.</summary>
    void ModifyCoverInstall()
    {
        if (recordStateModel.OwnerGYMItems.Count == 0) recordStateModel.OwnerGYMItems = [.. Enumerable.Range(0, CurGYMLevel + 1).Select(level => (GYMLevel)level)];
    }

    void JudgeNewPlayer()
    {
        if (!recordStateModel.HasKey(RV_ISNEWPLAYER)) recordStateModel.SetData(RV_ISNEWPLAYER, globalRecordModel.GameDuration < 3);
        isNewPlayer_RV = recordStateModel.GetBool(RV_ISNEWPLAYER);
    }

    // ------------------------------------------------------------------ gym levels

    static readonly int[] oldIndices = [0, 1, 3, 2, 4, 6, 5, 7, 9, 8, 10, 11];

    /// <summary>The number of a gym level in the saved game, which keeps an earlier order in which some levels had changed places.</summary>
    public static int NewGymIndex2OldIndex(int pIndex) => pIndex >= 0 && pIndex < oldIndices.Length ? oldIndices[pIndex] : 0;

    public bool CheckHasGymItem(int pIndex, bool pShow2Old) => CheckHasGymItem((GYMLevel)(pShow2Old ? NewGymIndex2OldIndex(pIndex) : pIndex));

    public bool CheckHasGymItem(GYMLevel pLevel)
    {
        UpdateOwnerGYMItems();
        return recordStateModel.OwnerGYMItems.Contains(pLevel);
    }

    /// <summary>Makes all levels up to her present one hers. What she has reached once stays hers when she falls.</summary>
    public void UpdateOwnerGYMItems()
    {
        if (mLastCallGYMLevel == CurGYMLevel) return;
        mLastCallGYMLevel = CurGYMLevel;
        var reached = Enumerable.Range(0, CurGYMLevel + 1).Select(level => (GYMLevel)NewGymIndex2OldIndex(level));
        recordStateModel.OwnerGYMItems = [.. recordStateModel.OwnerGYMItems.Union(reached)];
    }

    /// <summary>The name of her picture in stories.</summary>
    public string GetRoleName() => GetRoleId switch
    {
        GameRoleID.Ava  => "judge_04",
        GameRoleID.Mary => "judge_03",
        GameRoleID.Judi => "judge_06",
        GameRoleID.Cate => "judge_05",
        _               => "",
    };

    /// <summary>Lets a picture of any shape fill its frame without being stretched.</summary>
    public static void SetRawImageAdjustUv(RawImage pRawImage)
    {
        if (pRawImage.Texture is { } texture) pRawImage.Part = VXTool.AutoAdaptImage(pRawImage.Rectangle, texture);
        else Log.Error($"SetRawImageAdjustUv Null {pRawImage.Object.Name}");
    }
}
