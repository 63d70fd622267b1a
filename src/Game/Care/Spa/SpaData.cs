namespace Game;

/// <summary>Places on her face, and which of them have been reached.</summary>
public sealed class SpaItemData(params Vector2[] places)
{
    public IReadOnlyList<Vector2> m_PosData => places;
    public List<int> m_FinishedData { get; } = [];

    public void Clear() => m_FinishedData.Clear();
    public void AddFinished(int index) { if (!IsFinished(index)) m_FinishedData.Add(index); }
    public bool IsFinished(int index) => m_FinishedData.Contains(index);

    /// <summary>Notes the first place within reach that was still missing. False when there is none.</summary>
    public bool Reach(Vector2 uv, float squaredReach)
    {
        for (var i = 0; i < places.Length; i++)
        {
            if (IsFinished(i) || Vector2.DistanceSquared(places[i], uv) >= squaredReach) continue;
            AddFinished(i);
            return true;
        }
        return false;
    }

    public IEnumerable<Vector2> Missing => places.Where((_, i) => !IsFinished(i));
    public bool IsAllFinished => m_FinishedData.Count == places.Length;
}

/// <summary>What the spa's parts know of each other. Places are those of her head's picture.</summary>
public sealed class SpaData
{
    public static SpaData Instance => field ??= new();

    /// <summary>Who is treated, and what steams and bubbles round her. Set when the scene starts.</summary>
    public SpaCharacterControl m_CharacterControl = null!;
    public SpaParticleControl m_Particle = null!;

    /// <summary>True if a finger beside the tools may turn her.</summary>
    public bool canDrag = true;

    /// <summary>True while a slice of cucumber is being handled.</summary>
    public bool isPasteMask;

    public static readonly VXAnimationData
        CA_Spa_Standby = new("face_standby"),
        CA_Spa_CloseEyes = new("face_close_eye"),
        CA_Spa_OpenEyes = new("face_open_eye"),
        CA_Spa_Standby_Loop = new("face_standby", wrapMode: WrapMode.Loop),
        CA_Spa_See = new("face_see"),
        CA_Face_Pain = new("face_pain", "voice/player@face_pain"),
        CA_Face_Perfume = new("face_perfume", "voice/player@face_perfume");

    public static readonly Vector2[] m_PimplePos =
    [
        new(0.5185547f, 0.5664062f), new(0.5957031f, 0.5478516f), new(0.578125f,  0.4638672f), new(0.3837891f, 0.3134766f),
        new(0.4277344f, 0.2353516f), new(0.6708984f, 0.328125f),  new(0.7470703f, 0.2871094f),
    ];

    public readonly SpaItemData m_PouchData = new(new(0.3468242f, 0.3852028f), new(0.7602941f, 0.3814975f));

    public readonly SpaItemData m_ConcealerData = new(
        new(0.3425685f, 0.3210215f), new(0.4691529f, 0.3506197f), new(0.6687119f, 0.3404155f), new(0.7533531f, 0.3210792f));

    /// <summary>The places of her face that foam, cream and water have to reach.</summary>
    public static readonly Vector2[] wholeFace =
    [
        new(0.6699755f, 0.2137244f), new(0.454484f,  0.2014213f), new(0.7742913f, 0.2967f),    new(0.5555422f, 0.3728214f),
        new(0.3655397f, 0.3154756f), new(0.6601384f, 0.5848465f), new(0.4550103f, 0.5841321f), new(0.5609996f, 0.5766369f),
    ];

    /// <summary>Where foam or cream is still missing, and where it hasn't been rinsed off.</summary>
    public readonly List<Vector2> m_PaintPosList = [], m_NozzlePos = [];

    public void InitCleanserData()
    {
        m_PaintPosList.Clear();
        m_PaintPosList.AddRange(wholeFace);
        m_NozzlePos.Clear();
        m_NozzlePos.AddRange(wholeFace);
    }

    /// <summary>Takes the first place within reach off the list.</summary>
    public static bool Reach(List<Vector2> places, Vector2 uv, float squaredReach)
    {
        var index = places.FindIndex(place => Vector2.DistanceSquared(place, uv) < squaredReach);
        if (index >= 0) places.RemoveAt(index);
        return index >= 0;
    }

    // ------------------------------------------------------------------ cucumber

    /// <summary>Eyes without a slice, as places on the screen's canvas: her left one, then her right one.</summary>
    public readonly List<Vector3> m_CucumberPos = [];

    public void InitMaskData()
    {
        m_CucumberPos.Clear();
        m_CucumberPos.AddRange(new Vector3(-166, 376, 0), new Vector3(-363, 376, 0));
    }

    public Vector3 GetCucumberPos() => GetCucumberNearPos(m_CucumberPos.FirstOrDefault());

    public Vector3 GetCucumberNearPos(Vector3 from)
    {
        if (m_CucumberPos.Count == 0)
        {
            Log.Error(" GetCucumberPos null");
            return Vector3.Zero;
        }
        var nearest = m_CucumberPos.MinBy(place => Vector3.Distance(place, from));
        m_CucumberPos.Remove(nearest);
        return nearest;
    }

    public bool InCucumberState => m_CucumberPos.Count != 2;
    public bool InCucumberFinished => m_CucumberPos.Count == 0;
}
