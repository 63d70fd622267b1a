namespace Game;

/// <summary>The places of her hand on which things can be put, and what lies there already: so nothing is put on twice.</summary>
public sealed class NailColliderControl : Component
{
    const float Nail = 0.01f, Wrist = 0.02f;

    static readonly string[] nail_pathlist = [.. Enumerable.Range(0, 5).Select(finger =>
        "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm/Bip001 L Hand/"
        + $"Bip001 L Finger{finger}/Bip001 L Finger{finger}1/Bip001 L Finger{finger}2/nail_{finger + 1:D2}")];

    /// <summary>A ring is two halves: piece f lies on the back of finger f, piece f + 5 below it.</summary>
    static readonly string[] ring_pathlist = ["ring_006", "ring_007", "ring_008", "ring_009", "ring_010", "ring_001", "ring_002", "ring_003", "ring_004", "ring_005"];
    const string accessory_path = "bracelets_01";

    readonly Dictionary<NailCategory, List<NailItemTag>> m_ColliderDict = [];
    readonly Dictionary<int, SceneObject> m_RingDict = [];

    public SceneObject? AccessoryTransform { get; private set; }

    public void InitColliderDict(SceneObject boneRoot)
    {
        for (var piece = 1; piece <= ring_pathlist.Length; piece++)
            if (Known(boneRoot.Find(ring_pathlist[piece - 1]), ring_pathlist[piece - 1]) is { } mount) m_RingDict[piece] = mount;
        AccessoryTransform = Known(boneRoot.Find(accessory_path), accessory_path);

        for (var finger = 1; finger <= nail_pathlist.Length; finger++)
        {
            if (Known(boneRoot.FindPath(nail_pathlist[finger - 1]), nail_pathlist[finger - 1]) is not { } nail) continue;
            foreach (var category in (ReadOnlySpan<NailCategory>)[NailCategory.Shape, NailCategory.Pattern, NailCategory.Rhinestone]) AddColliderTag(nail, category, finger, Nail);
            if (GetRingRoot(finger) is { } ring) AddColliderTag(ring, NailCategory.Ring, finger, Nail);
        }
        if (AccessoryTransform != null) AddColliderTag(AccessoryTransform, NailCategory.Bracelets, 1, Wrist);
    }

    static SceneObject? Known(SceneObject? place, string name)
    {
        if (place == null) Log.Error("lost : " + name);
        return place;
    }

    void AddColliderTag(SceneObject root, NailCategory category, int index, float radius)
    {
        // The place to touch has the same size in metres, however large the mount is.
        var place = new SceneObject(category.GetRVKey(index)).With<SphereCollider>(ball => ball.Radius = radius / root.WorldScale.X).With<NailItemTag>(tag =>
        {
            tag.category = category;
            tag.index = index;
        });
        place.Enter(root);
        GetOrAdd(category).Add(place.Get<NailItemTag>()!);
    }

    List<NailItemTag> GetOrAdd(NailCategory category) => m_ColliderDict.TryGetValue(category, out var list) ? list : m_ColliderDict[category] = [];

    public IReadOnlyList<NailItemTag> GetColliderList(NailCategory category) => m_ColliderDict.GetValueOrDefault(category) ?? [];
    public NailItemTag? GetColliderTag(NailCategory category, int index) => m_ColliderDict.GetValueOrDefault(category)?.Find(tag => tag.index == index);
    public SceneObject? GetRingRoot(int piece) => m_RingDict.GetValueOrDefault(piece);

    /// <summary>The place for such a thing under a point of the screen. Where two fingers lie close together the nearer one is meant.</summary>
    public NailItemTag? GetTouchCollider(NailCategory category, Vector2 screenPoint) =>
        GetColliderList(category).Where(tag => tag.GetTouchEnable(screenPoint)).MinBy(tag => Away(tag, screenPoint));

    /// <summary>The ring's place on the finger under a point of the screen, or beside it by so many metres at most.</summary>
    public NailItemTag? GetRingBelow(Vector2 screenPoint, float within) =>
        GetColliderList(NailCategory.Ring).Where(ring => BesideFinger(ring, screenPoint) < within).MinBy(ring => BesideFinger(ring, screenPoint));

    /// <summary>How many metres a point of the screen is from a finger, which reaches from the ring's place to the nail.</summary>
    float BesideFinger(NailItemTag ring, Vector2 screenPoint)
    {
        var root = Seen(ring);
        var finger = (GetColliderTag(NailCategory.Shape, ring.index) is { } nail ? Seen(nail) : root) - root;
        var along = Math.Clamp(Vector2.Dot(screenPoint - root, finger) / Math.Max(finger.LengthSquared(), 1), 0, 1);
        return Away(ring, screenPoint - finger * along);
    }

    static float Away(NailItemTag tag, Vector2 screenPoint) =>
        Camera.Main is { } eye ? Vector2.Distance(Seen(tag), screenPoint) / eye.PixelsPerMetre(tag.Object.Position) : float.MaxValue;

    static Vector2 Seen(NailItemTag tag) => Camera.Main is { } eye ? eye.ToScreen(tag.Object.Position).AsVector2() : default;

    public void ClearNailTextureIndex(NailCategory category, int index)
    {
        if (GetColliderTag(category, index) is { } tag) tag.texture_index = 0;
    }

    public void Clear()
    {
        foreach (var tag in m_ColliderDict.Values.SelectMany(list => list)) tag.Object.Destroy();
        m_ColliderDict.Clear();
    }
}
