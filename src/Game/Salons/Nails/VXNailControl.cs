namespace Game;

/// <summary>The hand lies with fingers at ease, or opened for a look from close by.</summary>
public enum NailHandState { Close, Open }

/// <summary>Puts things on her hand and takes them off: nails, what is painted and printed on them, rings and a bracelet.</summary>
public sealed class VXNailControl : Component
{
    readonly Dictionary<NailCategory, List<NailItemTag>> m_NailTagDict = [];
    readonly Dictionary<int, VimoPaintKit> m_PaintDict = [];

    /// <summary>What the brush has touched since it came down, and how far the finger led it there, in parts of the window's height.</summary>
    readonly HashSet<int> stroked = [];

    /// <summary>The nails on which she has drawn from close by.</summary>
    readonly HashSet<int> drawn = [];
    float strokedFor;
    (Vector2 Tip, Vector2 Finger)? last;

    VimoRoleEntity role = null!;
    VimoMakeupPattern? m_Parttern;
    (NailCategory, int) colour;
    NailHandState m_HandState;

    public NailColliderControl ColliderControl { get; private set; } = null!;

    /// <summary>True if she wears something on her hand that she didn't bring along.</summary>
    public bool Modified { get; private set; }

    /// <summary>Gives her five plain nails.</summary>
    public void InitCharacter(VimoRoleEntity owner)
    {
        role = owner;
        ColliderControl = Object.GetOrAdd<NailColliderControl>();
        ColliderControl.InitColliderDict(owner.Dress.RootBone!);
        for (var finger = 1; finger <= 5; finger++) SetShape(finger, 1, keepLayers: false);
        InitPaintDict();
        Modified = false;
    }

    // ------------------------------------------------------------------ what she wears

    public NailItemTag? GetItem(NailCategory category, int index) => m_NailTagDict.GetValueOrDefault(category)?.Find(tag => tag.index == index);
    public IReadOnlyList<NailItemTag> GetItems(NailCategory category) => m_NailTagDict.GetValueOrDefault(category) ?? [];

    /// <summary>Whether such a thing would take the place of nothing on this finger.</summary>
    public bool IsFree(NailCategory category, int finger) => category switch
    {
        NailCategory.Shape => GetItem(category, finger) is { texture_index: 1 },
        NailCategory.Polish or NailCategory.Sticker => GetItem(NailCategory.Shape, finger) is { IsPatterned: false },
        NailCategory.Pattern or NailCategory.Rhinestone => GetItem(NailCategory.Pattern, finger) == null && GetItem(NailCategory.Rhinestone, finger) == null,
        _ => GetItem(category, finger) == null,
    };

    /// <summary>Whether nothing has been done to a nail.</summary>
    public bool IsBare(int finger) => IsFree(NailCategory.Shape, finger) && IsFree(NailCategory.Polish, finger) && IsFree(NailCategory.Pattern, finger);

    /// <summary>Puts a thing in place of what was there.</summary>
    void AddItem(NailItemTag tag)
    {
        RemoveItem(tag.category, tag.index);
        if (!m_NailTagDict.TryGetValue(tag.category, out var list)) m_NailTagDict[tag.category] = list = [];
        list.Add(tag);
        Modified = true;
    }

    public void RemoveItem(NailCategory category, int index)
    {
        if (GetItem(category, index) is not { } tag) return;
        m_NailTagDict[category].Remove(tag);
        tag.Object.Destroy();
    }

    /// <summary>Removes what she wears on her hand. Some of it hangs on her own fingers and wouldn't go with this object.</summary>
    protected override void OnDestroyed()
    {
        foreach (var tag in m_NailTagDict.Values.SelectMany(worn => worn)) tag.Object.Destroy();
    }

    NailItemTag Make(NailCategory category, int index, int number, SceneObject? parent = null) => NailItemTag.CreateItemTag(category, index, number, parent ?? Object);

    // ------------------------------------------------------------------ nails and their layers

    /// <summary>Puts a nail of another shape on a finger. Polish and all that lies on it can go over to the new nail.</summary>
    public void SetShape(int finger, int number, bool keepLayers = true)
    {
        var (before, nail) = (GetItem(NailCategory.Shape, finger), Make(NailCategory.Shape, finger, number));
        if (nail.Nail is { } plate)
        {
            role.Dress.RebindModelBone(nail.Object);
            if (keepLayers && before?.Nail is { } old)
            {
                nail.IsPatterned = before.IsPatterned;
                plate.Materials = old.Materials;
            }
            nail.InitMeshCollider(role.Dress.RootBone!);
        }
        AddItem(nail);
    }

    /// <summary>Puts a pattern on a nail. It takes the place of stones, since a nail never carries both.</summary>
    public void SetPattern(int finger, int number)
    {
        ColliderControl.ClearNailTextureIndex(NailCategory.Rhinestone, finger);
        RemoveRhinestone(finger);
        AddItem(Make(NailCategory.Pattern, finger, number));
        Lay(finger, NailCategory.Pattern, number);
    }

    public void SetRhinestone(int finger, int number)
    {
        ColliderControl.ClearNailTextureIndex(NailCategory.Pattern, finger);
        RemovePattern(finger);
        var stones = Make(NailCategory.Rhinestone, finger, number, role.Dress.GetBone($"nail_{finger:D2}"));
        stones.Object.Add(NailStars.Flashes());
        AddItem(stones);
        Lay(finger, NailCategory.Rhinestone, number);
    }

    public void RemovePattern(int finger) => TakeOff(finger, NailCategory.Pattern);
    public void RemoveRhinestone(int finger) => TakeOff(finger, NailCategory.Rhinestone);

    void TakeOff(int finger, NailCategory category)
    {
        RemoveItem(category, finger);
        Lay(finger, category, 0);
    }

    /// <summary>Lays a pattern or stones over the polish, each in a layer of its own. Number 0 leaves that layer clear.</summary>
    void Lay(int finger, NailCategory category, int number)
    {
        if (GetItem(NailCategory.Shape, finger)?.Nail is not { } nail) return;
        var polish = nail.Materials[0];
        var layer = polish.Copy();
        if (number > 0) layer.MainTexture = ResourceManager.Load<Picture>(category.GetTexturePath(number));
        else layer.Color = Color.Clear;
        if (category == NailCategory.Rhinestone) layer.Set("_Stones", 1);
        var other = nail.Materials.Count > 2 ? nail.Materials[category == NailCategory.Pattern ? 2 : 1] : Clear(polish);
        nail.Materials = category == NailCategory.Pattern ? [polish, layer, other] : [polish, other, layer];
    }

    static Material Clear(Material polish)
    {
        var clear = polish.Copy();
        clear.Color = Color.Clear;
        return clear;
    }

    // ------------------------------------------------------------------ rings and bracelet

    public void SetRing(int finger, int number)
    {
        foreach (var piece in (ReadOnlySpan<int>)[finger, finger + 5])
            if (ColliderControl.GetRingRoot(piece) is { } mount) AddItem(Make(NailCategory.Ring, piece, number, mount));
    }

    public void RemoveRing(int finger)
    {
        RemoveItem(NailCategory.Ring, finger);
        RemoveItem(NailCategory.Ring, finger + 5);
    }

    public void SetAccessory(int index, int number)
    {
        var bracelet = Make(NailCategory.Bracelets, index, number);
        if (bracelet.Nail != null) role.Dress.RebindModelBone(bracelet.Object);
        AddItem(bracelet);
    }

    // ------------------------------------------------------------------ paint

    void InitPaintDict()
    {
        foreach (var nail in GetItems(NailCategory.Shape))
            if (nail.Nail?.Material is { } polish)
                m_PaintDict[nail.index] = new(polish, "_MainTex")
                {
                    CurrentBrush = new(ResourceManager.Load<Picture>("brush/nail_brush"), new(90), Color.FromBytes(128, 128, 128), new Vector2(30)),
                    CurrentPaintMask = new(null),
                    PaintPixelFunc = RubbedIn.PaintPixel,
                };
    }

    public VimoPaintKit? GetPaintKit(int finger) => m_PaintDict.GetValueOrDefault(finger);
    public void ClearPaintData() => m_PaintDict.Clear();

    /// <summary>Tells how the hand lies. From close by the brush is finer.</summary>
    public void SetHandState(NailHandState state)
    {
        m_HandState = state;
        var (size, spacing) = state == NailHandState.Close ? (45, 22) : (22, 11);
        foreach (var kit in m_PaintDict.Values)
        {
            kit.CurrentBrush!.Size = new(size);
            kit.CurrentBrush.PointMaxSpacing = new(spacing);
        }
    }

    public void SetPaintPattern(NailCategory category, int number)
    {
        if (m_Parttern != null && colour == (category, number)) return;
        colour = (category, number);
        m_Parttern = new(ResourceManager.Load<Picture>(category.GetTexturePath(number)), FillMode.CanvasArea);
    }

    Hit Touched(NailItemTag nail, Vector2 point) => VXCollider.GetColliderHit(m_HandState == NailHandState.Open ? nail.ItemMeshCollider_02 : nail.ItemMeshCollider_01, point);

    /// <summary>Paints where the brush is, and on its way since the last time: a quick finger may have crossed a nail between two pictures.
    /// The brush is also drawn to her nails by itself, which is no stroke, so `finger` tells where it would be without that.</summary>
    public void Paint(Vector2 screenPoint, Vector2 finger, Action? onPaint)
    {
        const float stride = 0.03f;
        var (from, led) = last ?? (screenPoint, finger);
        last = (screenPoint, finger);
        var steps = Math.Clamp((int)(Vector2.Distance(from, screenPoint) / (stride * Window.Size.Y)), 1, 20);
        for (var i = 1; i <= steps; i++)
            if (PaintAt(Vector2.Lerp(from, screenPoint, i / (float)steps), onPaint)) strokedFor += Vector2.Distance(led, finger) / steps / Window.Size.Y;
    }

    bool PaintAt(Vector2 screenPoint, Action? onPaint)
    {
        var touched = false;
        foreach (var nail in GetItems(NailCategory.Shape))
        {
            if (GetPaintKit(nail.index) is not { } kit) continue;
            if (Touched(nail, screenPoint) is not { Collider: not null } hit)
            {
                // The next stroke begins where the brush comes back.
                kit.PaintEnd();
                continue;
            }
            kit.IsEraseMode = false;
            kit.CurrentPattern = m_Parttern;
            kit.Paint(hit.Uv);
            nail.IsPatterned = Modified = touched = true;
            stroked.Add(nail.index);
            if (m_HandState == NailHandState.Open) drawn.Add(nail.index);
            onPaint?.Invoke();
        }
        return touched;
    }

    /// <summary>Called when the brush is lifted. A mere tap paints the whole nail; from close by it leaves a dab, for those who draw, and so it
    /// does on what they drew.</summary>
    public void PaintEnd()
    {
        const float tap = 0.03f;
        if (m_HandState == NailHandState.Close && stroked.Count == 1 && strokedFor < tap && !drawn.Overlaps(stroked)) GetPaintKit(stroked.First())?.PaintAll();
        stroked.Clear();
        (last, strokedFor) = (null, 0);
        foreach (var kit in m_PaintDict.Values) kit.PaintEnd();
    }

    public void RemovePolish(Vector2 screenPoint, Action<int>? onRemove)
    {
        foreach (var nail in GetItems(NailCategory.Shape))
        {
            if (!nail.IsPatterned || Touched(nail, screenPoint).Collider == null) continue;
            RemoveItemPolish(nail);
            onRemove?.Invoke(nail.index);
        }
    }

    public void RemoveItemPolish(NailItemTag nail)
    {
        if (!nail.IsPatterned || nail.Nail?.Material is not { } polish) return;
        nail.IsPatterned = false;
        drawn.Remove(nail.index);
        GetPaintKit(nail.index)?.ResetTexture(polish, ResourceManager.Load<Picture>(NailCategory.Polish.GetTexturePath(1)));
    }
}
