namespace Game;

public enum VimoRoleBoneID { None, Root, Head, Body }

public enum VimoRoleRendererID { None, Head, Body, Eyelash, EyeBall, EyeBrow, Hair, Hand, Arm, Leg, Mask }

/// Bones and parts of a body by what they are, whatever its models call them.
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
        if (GetBone(VimoRoleBoneID.Head) is { } head) head.LocalScale = new(HeadSize);
        foreach (var (id, name) in holder.bodyRenderers)
            if (id.ToEnum(out VimoRoleRendererID part)) names[part] = name;
            else Log.Error($"[{Object.Name}<{nameof(VimoRoleBody)}>]->InitRenderers: renderer id [{id}] NOT exists!");
    }

    public SceneObject? GetBone(VimoRoleBoneID id) => bones.GetValueOrDefault(id);

    /// Null while she wears nothing that has this part.
    public SkinnedRenderer? GetRenderer(VimoRoleRendererID id) => names.TryGetValue(id, out var name) ? Owner.Dress.GetRenderer(name) : null;
}

/// The soft shadow at her feet.
public sealed class VimoRoleShadow : Component
{
    public const string TemplatePath = "role/role_shadow";

    [Template(TemplatePath)]
    static SceneObject Template() => new SceneObject("role_shadow").With<FloorShadow>().With<VimoRoleShadow>();

    FloorShadow Shadow => Get<FloorShadow>()!;

    public float ShadowStrength { get => Shadow.Strength; set => Shadow.Strength = value; }

    /// How high the ground is above the place where she stands.
    public void EnableFollowFreezeY(float height) => Shadow.Ground = height;

    /// The skeleton whose shadow it is.
    public SceneObject? FollowTarget { get => Shadow.Skeleton; set => Shadow.Skeleton = value; }
}
