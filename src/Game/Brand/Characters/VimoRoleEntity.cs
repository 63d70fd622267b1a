namespace Game;

/// <summary>A part of a role with a task of its own.</summary>
public abstract class VimoRoleUnitBase : GameView
{
    public VimoRoleEntity Owner { get; private set; } = null!;
    public virtual void Init(VimoRoleEntity owner) => Owner = owner;
}

/// <summary>A person in the scene who can be dressed and moved.</summary>
public sealed class VimoRoleEntity : GameView
{
    readonly Dictionary<Type, VimoRoleUnitBase> units = [];

    public VimoRoleHolder RoleHolder { get; private set; } = null!;
    public VimoRoleDress Dress { get; private set; } = null!;
    public VimoRoleBody Body { get; private set; } = null!;

    /// <summary>Her shadow; null when she has none.</summary>
    public VimoRoleShadow? Shadow { get; private set; }

    /// <summary>The name under which her clothes are remembered, if they are.</summary>
    public string DressRecordKey { get; set; } = "";

    /// <summary>The same name for pictures that are kept of her: letters, digits and lines, since it names files.</summary>
    public string FileKey => string.Concat(DressRecordKey.Select(letter => char.IsAsciiLetterOrDigit(letter) ? letter : '_'));

    public bool IsDressRecordActive { get; set; }
    public bool IsReady { get; private set; }

    public SceneObject Head => Body.GetBone(VimoRoleBoneID.Head)!;

    /// <summary>One of her joints, such as "Pelvis", "L Hand" or "R Finger21".</summary>
    public SceneObject Bone(string name) => Dress.GetBone("Bip001 " + name)!;

    public VXCharacterAnimation Animation => field != null ? field : field = Dress.RootBone!.GetOrAdd<VXCharacterAnimation>();

    /// <summary>Dresses her first; all is done when this returns.</summary>
    public void Init(VimoRoleHolder roleHolder)
    {
        RoleHolder = roleHolder;
        Dress = AddUnit<VimoRoleDress>();
        if (!Dress.IsReady) return;
        Body = AddUnit<VimoRoleBody>();
        if (roleHolder.enableShadow)
        {
            Shadow = VimoLoad.Instantiate<VimoRoleShadow>(VimoRoleShadow.TemplatePath, Object, VimoLoad.TransStayOption.Local);
            if (Shadow != null) Shadow.FollowTarget = Dress.RootBone;
        }
        if (Object.Parent is { } parent) Object.SetLayerOfAll(parent.Layer);
        IsReady = true;
    }

    /// <summary>What she says, in her own voice where she has one. "voice/player@face_hi" becomes "voice/mary@face_hi".</summary>
    public string Voice(string sound)
    {
        var own = $"voice/{DressRecordKey.Split('|')[0].ToLowerInvariant()}@{sound[(sound.LastIndexOfAny(['/', '@']) + 1)..]}";
        return Resources.Exists<SoundClip>($"Sounds/{own}") ? own : sound;
    }

    /// <summary>Lets her say one of these, such as "salon_smile", a little different each time.</summary>
    public void Say(params string[] any)
    {
        // Nobody says two things at once: what her movement let her say makes way. This here doesn't sound from her own source, or her next
        // movement would end it.
        Animation.StopSound();
        VimoAudio.PlaySound(Voice($"voice/player@{SoundFamily.OneOf(any)}"));
    }

    public T AddUnit<T>() where T : VimoRoleUnitBase, new()
    {
        if (units.TryGetValue(typeof(T), out var known)) return (T)known;
        var unit = Object.GetOrAdd<T>();
        unit.Init(this);
        units[typeof(T)] = unit;
        return unit;
    }

    public T? GetUnit<T>() where T : VimoRoleUnitBase => units.GetValueOrDefault(typeof(T)) as T;

    public void RemoveUnit<T>() where T : VimoRoleUnitBase
    {
        if (units.Remove(typeof(T), out var unit)) unit.Destroy();
    }
}
