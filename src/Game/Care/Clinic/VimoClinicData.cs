namespace Game;

/// <summary>The doctor's tools. The x-ray machine is called Perspective.</summary>
public enum GameClinicItemId { None, Injector, Thermometer, Stethoscope, Pill, Spray, Cotton, IceBag, Perspective }

/// <summary>One visit to the doctor: what has been treated. Nothing of it is kept.</summary>
public sealed class VimoClinicData
{
    const int Coins = 5, Points = 13;

    public static readonly VXAnimationData
        ClinicStandBy = new("clinic_standby"),
        ClinicWin = new("clinic_win", "voice/player@clinic_win");

    /// <summary>What she does when she is treated. The machine hurts nobody: she only looks on.</summary>
    static readonly Dictionary<GameClinicItemId, VXAnimationData> ClinicAnimations = new()
    {
        [GameClinicItemId.Injector]    = new("clinic_injection", "voice/player@clinic_injection"),
        [GameClinicItemId.Cotton]      = new("clinic_spray"),
        [GameClinicItemId.Spray]       = new("clinic_spray"),
        [GameClinicItemId.IceBag]      = new("clinic_icebag", "voice/player@clinic_icebag"),
        [GameClinicItemId.Thermometer] = new("clinic_thermometer"),
        [GameClinicItemId.Pill]        = new("clinic_takemedicine"),
        [GameClinicItemId.Stethoscope] = new("clinic_echometer"),
    };

    public readonly OrderedDictionary<GameClinicItemId, bool> mItemIsCompleted = new()
    {
        [GameClinicItemId.Injector] = false, [GameClinicItemId.Cotton] = false, [GameClinicItemId.IceBag] = false, [GameClinicItemId.Perspective] = false,
        [GameClinicItemId.Pill] = false, [GameClinicItemId.Spray] = false, [GameClinicItemId.Stethoscope] = false, [GameClinicItemId.Thermometer] = false,
    };

    /// <summary>The tools as they lie on the shelf, and those that have brought their points.</summary>
    public readonly Dictionary<GameClinicItemId, SceneObject> treatItemsDic = [];
    public readonly List<GameClinicItemId> userItemList = [];

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;

    public int completeCount => mItemIsCompleted.Values.Count(done => done);
    public bool isAllComplete => mItemIsCompleted.Count > 0 && completeCount == mItemIsCompleted.Count;

    public void SetClinicItemState(GameClinicItemId id, bool state)
    {
        mItemIsCompleted[id] = state;
        if (state) StarScore(id);
    }

    public bool GetClinicItemState(GameClinicItemId id) => mItemIsCompleted.GetValueOrDefault(id);

    /// <summary>Gives points for a tool, once a visit.</summary>
    public void StarScore(GameClinicItemId id)
    {
        if (userItemList.Contains(id)) return;
        userItemList.Add(id);
        generateStarSingal.Dispatch(Coins, Points);
    }

    public bool IsToolInHand => treatItemsDic.Values.Any(tool => tool.Get<ClinicItemView>() is { InUse: true });

    public void AddTreatItems(GameClinicItemId id, SceneObject tool) => treatItemsDic.TryAdd(id, tool);
    public SceneObject? GetTreatItem(GameClinicItemId id) => treatItemsDic.GetValueOrDefault(id);
    public VXAnimationData? GetItemAnim(GameClinicItemId id) => ClinicAnimations.GetValueOrDefault(id);

    public void Clean()
    {
        mItemIsCompleted.Clear();
        foreach (var tool in treatItemsDic.Values) tool.Destroy();
        treatItemsDic.Clear();
    }
}

/// <summary>What she does while nobody treats her: twice she only sits there, then she sneezes or smiles, never the same again at once.</summary>
public sealed class ClinicAnimationData : ISceneAnimationData
{
    static readonly VXAnimationData[]
        m_basicData = [new("clinic_standby")],
        m_PoseData = [new("clinic_standby02", "voice/player@clinic_standby02"), new("clinic_smile")];

    public int random_count, oldIndex = -1;

    /// <summary>False while a tool is near her: then she waits.</summary>
    public bool m_PoseEnable = true;

    public void SetPoseEnable(bool enable) => m_PoseEnable = enable;

    public VXAnimationData GetNextAnimData()
    {
        if (m_PoseEnable && random_count <= 0)
        {
            random_count = 2;
            int index;
            do index = Chance.Index(m_PoseData.Length);
            while (index == oldIndex);
            return m_PoseData[oldIndex = index];
        }
        if (m_PoseEnable) random_count--;
        return m_basicData[Chance.Index(m_basicData.Length)];
    }
}
