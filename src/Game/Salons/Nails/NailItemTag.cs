namespace Game;

/// <summary>Says of an object what it is on her hand, and on which finger: something that she wears, or a place where it can be put.</summary>
public sealed class NailItemTag : Component
{
    public NailCategory category;

    /// <summary>The finger from 1, the thumb; the piece of a ring; 1 for the bracelet.</summary>
    public int index;

    /// <summary>Which thing of its kind it is. At a place to put things 0 means that nothing is there.</summary>
    public int texture_index;

    /// <summary>The nail carries paint.</summary>
    public bool IsPatterned;

    /// <summary>For a resting hand the nail itself is touched; for an open one seen from close by, a form that is a little wider.</summary>
    public MeshCollider? ItemMeshCollider_01 { get; private set; }
    public MeshCollider? ItemMeshCollider_02 { get; private set; }

    public SkinnedRenderer? Nail => Object.GetBelow<SkinnedRenderer>(inactive: true);

    /// <summary>Puts a thing on her hand and marks it. What has no model, like a pattern, is only noted.</summary>
    public static NailItemTag CreateItemTag(NailCategory category, int index, int number, SceneObject parent)
    {
        var thing = category.GetModelPath(index, number) is { } path ? VimoLoad.InstantiateOrCreate(path, parent, VimoLoad.TransStayOption.Local) : new SceneObject().Enter(parent);
        thing.Name = category.GetRVKey(index);
        thing.SetLayerOfAll(parent.Layer);
        // The half of a ring that lies below the finger is plain.
        if (category == NailCategory.Ring && index > 5 && thing.Find("head") is { } head) head.Active = false;
        // At its sides the band lies in the finger, or it would reach into the neighbours.
        if (category == NailCategory.Ring && thing.Find("band") is { } band) band.LocalScale = new(0.78f, 1, 1);
        return thing.Add<NailItemTag>(tag =>
        {
            tag.category = category;
            tag.index = index;
            tag.texture_index = number;
        });
    }

    public void InitMeshCollider(SceneObject bones)
    {
        if (category != NailCategory.Shape || ItemMeshCollider_01 != null || Nail is not { } nail) return;
        ItemMeshCollider_01 = nail.Object.Add<MeshCollider>();
        if (VimoLoad.Instantiate(NailCategoryExtensions.GetColliderPath(index, texture_index), Object, VimoLoad.TransStayOption.Local) is not { } wider) return;
        wider.Name = "Touched";
        var form = wider.GetBelow<SkinnedRenderer>(inactive: true)!;
        form.Skeleton = bones;
        ItemMeshCollider_02 = Object.Add<MeshCollider>(touch => touch.Renderer = form);
        // Only felt, never seen.
        wider.Active = false;
    }

    public bool GetTouchEnable(Vector2 screenPoint) => VXCollider.GetHitEnable(Get<Collider>(), screenPoint);
}
