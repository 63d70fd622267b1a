namespace Game;

/// <summary>A place on her head that is foamed, rinsed and dried, each once. The foam is a real heap on her hair, so the mirror shows it
/// too.</summary>
public sealed class HairsalonWaterItem : Component
{
    const float showPaoNeedTime = 0.3f, clearPaoNeedTime = 0.3f, clearWaterNeedTime = 0.8f, Change = 1;

    /// <summary>The middle heap, and how much of it swells while it is only being rubbed.</summary>
    const float Largest = 1.3f, Swells = 0.45f;

    // In hundreds of the interface's units: to both sides, and up. A tool held above a place reaches it from any height.
    static readonly Vector2 foamReach = new(0.3f), waterReach = new(1);

    // From the head's joint to its middle.
    static readonly Vector3 middle = new(0, 0.112f, 0.004f);

    /// <summary>Degrees round her head from the front, and up from the eyes.</summary>
    static readonly (float Round, float Up)[] all = [(4, 84), (-34, 60), (36, 57), (-72, 42), (74, 40), (-112, 36), (112, 36), (180, 52), (-150, 14), (150, 14)];

    readonly List<SceneObject> heaps = [], drops = [];
    float foamed, rinsed, dried;

    /// <summary>Foamed ("pao" is foam), rinsed, dried.</summary>
    public bool hasShowPao { get; private set; }
    public bool hasShowWater { get; private set; }
    public bool hasClearWater { get; private set; }

    /// <summary>Whether a step is done here: 1 is foamed, 2 rinsed, 3 dried.</summary>
    public bool IsDone(int step) => step switch { 1 => hasShowPao, 2 => hasShowWater, _ => hasClearWater };

    /// <summary>The number of the last step that has been shown to its end.</summary>
    public int Finished { get; private set; }

    public static List<HairsalonWaterItem> Spread(SceneObject head, SkinnedRenderer hair)
    {
        var surface = hair.Object.GetOrAdd<MeshCollider>();
        return [.. all.Select((at, i) => On(head, surface, at.Round, at.Up, i))];
    }

    static HairsalonWaterItem On(SceneObject head, MeshCollider surface, float round, float up, int number)
    {
        var (root, way) = Find(head, surface, round, up);
        var spot = new SceneObject($"Spot {number + 1}") { LocalPosition = root, LocalRotation = Upright(way) }.With<HairsalonWaterItem>();
        var made = spot.Get<HairsalonWaterItem>()!;
        made.heaps.Add(Heap(number, Largest));
        // Three small ones lean on it.
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.2f + number * 1.7f);
            var heap = Heap(number + i + 1, 0.66f + 0.14f * ((number + i) % 3));
            heap.LocalPosition = new(sin * 0.036f, -0.008f, cos * 0.036f);
            heap.LocalAngles = new(cos * 34, 0, -sin * 34);
            made.heaps.Add(heap);
        }
        for (var i = 0; i < 3; i++)
        {
            var (there, _) = Find(head, surface, round + (i - 1) * 13, up - 9 - i * 14);
            made.drops.Add(new SceneObject("Drop") { LocalPosition = there, Active = false }.With<SpaceSprite>(drop => drop.Stand("hair/drop", 0.013f + 0.004f * ((number + i) % 3))));
        }
        spot.Add([.. made.heaps]);
        spot.SetParent(head, Placement.KeepLocal);
        foreach (var drop in made.drops) drop.SetParent(head, Placement.KeepLocal);
        return made;
    }

    /// <summary>The place where her hair's surface lies in that direction, and the way out from her head there.</summary>
    static (Vector3 Place, Vector3 Way) Find(SceneObject head, MeshCollider surface, float round, float up)
    {
        var ((sinR, cosR), (sinU, cosU)) = (MathF.SinCos(float.DegreesToRadians(round)), MathF.SinCos(float.DegreesToRadians(up)));
        var way = new Vector3(sinR * cosU, sinU, cosR * cosU);
        var (from, to) = (head.ToWorld(middle + way * 0.4f), head.ToWorld(middle));
        var place = surface.Find(new(from, Vector3.Normalize(to - from)), out var hit) ? head.ToLocal(hit.Point) : middle + way * 0.145f;
        return (place - way * 0.010f, way);
    }

    static Quaternion Upright(Vector3 way) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way) + new Vector3(1e-5f, 0, 0)), MathF.Acos(Math.Clamp(way.Y, -1, 1)));

    static SceneObject Heap(int number, float size)
    {
        var heap = Resources.Load<Template>($"hair/foam_{number % 3 + 1}")?.Build() ?? new SceneObject("foam");
        (heap.Active, heap.LocalScale) = (false, new(size));
        return heap;
    }

    /// <summary>A dab of foam for her nose, to make children smile.</summary>
    public static SceneObject Dab(SceneObject head, SkinnedRenderer face)
    {
        var eye = head.ToWorld(new(0, 0.062f, 0.5f));
        var place = face.Object.GetOrAdd<MeshCollider>().Find(new(eye, Vector3.Normalize(head.ToWorld(new(0, 0.062f, 0)) - eye)), out var hit) ? head.ToLocal(hit.Point) : new(0, 0.062f, 0.14f);
        var dab = Heap(0, 0.30f);
        dab.LocalPosition = place - new Vector3(0, 0, 0.003f);
        dab.LocalAngles = new(84, 0, 0);
        dab.SetParent(head, Placement.KeepLocal);
        return dab;
    }

    // ------------------------------------------------------------------ under a tool

    /// <summary>Whether a tool is near enough. That is measured on the screen, as a finger sees it.</summary>
    static bool IsInRect(Vector2 way, Vector2 reach) => MathF.Abs(way.X) < reach.X && -way.Y < reach.Y;

    /// <summary>Rubs foam onto this place if the tool is near; `way` leads from the place to the tool. True when the foam begins to rise.</summary>
    public bool ShowPaoHit(Vector2 way)
    {
        if (hasShowPao || !IsInRect(way, foamReach)) return false;
        foamed += Clock.Delta;
        heaps[0].Active = true;
        heaps[0].LocalScale = new(Largest * Swells * Math.Min(foamed / showPaoNeedTime, 1));
        if (foamed < showPaoNeedTime) return false;
        hasShowPao = true;
        StartRoutine(Rise());
        return true;
    }

    IEnumerator Rise()
    {
        for (var i = 0; i < heaps.Count; i++)
        {
            var size = i == 0 ? new(Largest) : heaps[i].LocalScale;
            heaps[i].Active = true;
            if (i > 0) heaps[i].LocalScale = new(0.01f);
            heaps[i].ScaleTo(size, Change - 0.12f * i).With(Ease.OutBack).After(0.12f * i);
        }
        yield return Wait.Seconds(Change);
        Finished = 1;
    }

    /// <summary>Rinses this place if the tool is near. True when the foam begins to run off.</summary>
    public bool ClearPaoHit(Vector2 way)
    {
        if (hasShowWater || !IsInRect(way, waterReach) || (rinsed += Clock.Delta) < clearPaoNeedTime) return false;
        hasShowWater = true;
        StartRoutine(RunOff());
        return true;
    }

    /// <summary>Lets the foam slide down and melt.</summary>
    IEnumerator RunOff()
    {
        foreach (var drop in drops) drop.Active = true;
        var down = Vector3.Transform(-Vector3.UnitY, Quaternion.Conjugate(Object.LocalRotation)) * 0.034f;
        var places = heaps.ConvertAll(heap => (heap.LocalPosition, heap.LocalScale));
        for (var time = 0f; time < Change; time += Clock.Delta)
        {
            var part = time / Change;
            for (var i = 0; i < heaps.Count; i++)
            {
                heaps[i].LocalPosition = places[i].LocalPosition + down * (part * part);
                heaps[i].LocalScale = places[i].LocalScale * new Vector3(1 - 0.6f * part, MathF.Max(1 - 1.1f * part, 0.02f), 1 - 0.6f * part);
            }
            yield return null;
        }
        foreach (var heap in heaps) heap.Active = false;
        Finished = 2;
    }

    /// <summary>Dries this place if the tool is near. True when the drops begin to dry.</summary>
    public bool ClearWaterHit(Vector2 way)
    {
        if (hasClearWater || !IsInRect(way, waterReach) || (dried += Clock.Delta) < clearWaterNeedTime) return false;
        hasClearWater = true;
        StartRoutine(Evaporate());
        return true;
    }

    IEnumerator Evaporate()
    {
        for (var time = 0f; time < Change; time += Clock.Delta)
        {
            foreach (var drop in drops) drop.Get<SpaceSprite>()!.Color = Color.White.WithAlpha(1 - time / Change);
            yield return null;
        }
        foreach (var drop in drops) drop.Active = false;
        Finished = 3;
    }

    protected override void OnDestroyed()
    {
        foreach (var drop in drops) drop.Destroy();
    }
}
