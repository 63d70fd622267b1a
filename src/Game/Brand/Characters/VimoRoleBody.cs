namespace Game;

public enum VimoRoleBoneID { None, Root, Head, Body }

public enum VimoRoleRendererID { None, Head, Body, Eyelash, EyeBall, EyeBrow, Hair, Hand, Arm, Leg, Mask }

/// <summary>Bones and parts of a body by what they are, whatever its models call them.</summary>
public sealed class VimoRoleBody : VimoRoleUnitBase
{
    // Heads are a little larger than life, so that a face can be read from afar.
    public const float HeadSize = 1.13f;

    readonly Dictionary<VimoRoleBoneID, SceneObject> bones = [];
    readonly Dictionary<VimoRoleRendererID, string> names = [];

    public override void Init(VimoRoleEntity owner)
    {
        base.Init(owner);
        if (owner.RoleHolder.BodyHolder is not { } holder)
        {
            Log.Error($"[{Object.Name}<{nameof(VimoRoleBody)}>]->Init: body holder or provider NOT exists!");
            return;
        }
        foreach (var (id, name) in holder.bodyBones)
            if (!id.ToEnum(out VimoRoleBoneID bone)) Log.Error($"[{Object.Name}<{nameof(VimoRoleBody)}>]->InitBones: bone id [{id}] NOT exists!");
            else if (owner.Dress.GetBone(name) is not { } thing) Log.Error($"[{Object.Name}<{nameof(VimoRoleBody)}>]->InitBones: bone name [{name}] NOT exists!");
            else bones[bone] = thing;
        if (GetBone(VimoRoleBoneID.Head) is { } head)
        {
            head.LocalScale = new(HeadSize);
            head.GetOrAdd<HerFace>();
        }
        foreach (var (id, name) in holder.bodyRenderers)
            if (id.ToEnum(out VimoRoleRendererID part)) names[part] = name;
            else Log.Error($"[{Object.Name}<{nameof(VimoRoleBody)}>]->InitRenderers: renderer id [{id}] NOT exists!");
    }

    public SceneObject? GetBone(VimoRoleBoneID id) => bones.GetValueOrDefault(id);

    /// <summary>The mesh of a part; null while she wears nothing that has this part.</summary>
    public SkinnedRenderer? GetRenderer(VimoRoleRendererID id) => names.TryGetValue(id, out var name) ? Owner.Dress.GetRenderer(name) : null;
}

/// <summary>The soft shadow at her feet. It turns as she turns, since her limbs throw it.</summary>
public sealed class VimoRoleShadow : Component
{
    public const string TemplatePath = "role/role_shadow";

    /// <summary>The size that leaves it as it falls.</summary>
    static readonly Vector3 usualSize = new(11, 1, 11);

    readonly VimoOptionalFloatProperty m_FollowFreezePosY = new(0);
    readonly VimoDetectableVector3Value m_ShadowSize = new(usualSize, 0.0001f);
    readonly VimoDetectableFloatValue m_ShadowStrength = new(1, 0.0001f);
    readonly VimoDetectableIntValue m_ShadowRenderQueue = new(2600);

    [Template(TemplatePath)]
    static SceneObject Template() => new SceneObject("role_shadow").With<FloorShadow>().With<VimoRoleShadow>();

    FloorShadow Shadow => Get<FloorShadow>()!;

    /// <summary>The skeleton whose shadow it is.</summary>
    public SceneObject? FollowTarget { get => Shadow.Skeleton; set => Shadow.Skeleton = value; }

    /// <summary>How far the shadow is moved from the place where it falls, in metres.</summary>
    public Vector3 FollowOffset;

    public Vector3 ShadowSize { get => m_ShadowSize.Value; set => m_ShadowSize.Value = value; }
    public float ShadowStrength { get => m_ShadowStrength.Value; set => m_ShadowStrength.Value = value; }
    public int ShadowRenderQueue { get => m_ShadowRenderQueue.Value; set => m_ShadowRenderQueue.Value = value; }

    protected override void OnEnabled()
    {
        Listen(m_ShadowSize, size => Shadow.Stretch = new(size.X / usualSize.X, size.Z / usualSize.Z));
        Listen(m_ShadowStrength, strength => Shadow.Strength = Math.Clamp(strength, 0, 1));
        Listen(m_ShadowRenderQueue, queue => Shadow.Queue = queue);

        static void Listen<T>(VimoDetectableValue<T> setting, Action<T> apply)
        {
            setting.onValueChanged = apply;
            apply(setting.Value);
        }
    }

    // ------------------------------------------------------------------ on which ground

    /// <summary>The height set by `EnableFollowFreezeY`; 0 while the ground goes with her.</summary>
    public float FollowFreezeY => m_FollowFreezePosY.Value;

    /// <summary>Fixes the ground, so high above the place where she stands.</summary>
    public void EnableFollowFreezeY(float height)
    {
        (m_FollowFreezePosY.Used, m_FollowFreezePosY.Value) = (true, height);
        Shadow.Ground = height;
    }

    /// <summary>From now on the ground is wherever her skeleton begins.</summary>
    public void DisableFollowFreezeY() => m_FollowFreezePosY.Used = false;

    protected override void OnLateUpdate()
    {
        Shadow.Offset = new(FollowOffset.X, FollowOffset.Z);
        if (!m_FollowFreezePosY.Used && (FollowTarget ?? Object.Parent) is { } target) Shadow.Ground = target.Position.Y - Object.Position.Y + FollowOffset.Y;
    }
}
