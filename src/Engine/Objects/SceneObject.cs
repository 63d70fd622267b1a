using System.Runtime.InteropServices;

namespace Engine;

public enum Placement
{
    /// <summary>The place next to the parent stays as it is written.</summary>
    KeepLocal,
    /// <summary>The object stays where it is in the world.</summary>
    KeepWorld,
}

/// <summary>A node of the scene: a place in space, children in order, components in order.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;
    bool woken;

    public SceneObject(string name = "", params ReadOnlySpan<SceneObject> children)
    {
        Name = name;
        foreach (var child in children) child.SetParent(this, Placement.KeepLocal);
    }

    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras choose what they see by it.</summary>
    public int Layer { get; set; }

    public void SetLayerOfAll(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerOfAll(layer);
    }

    // ------------------------------------------------------------------ the tree

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public ReadOnlySpan<SceneObject> ChildSpan => CollectionsMarshal.AsSpan(children);
    public Scene? Scene => Root.OwnScene;
    public SceneObject Root => Parent is { } parent ? parent.Root : this;
    internal Scene? OwnScene;

    /// <summary>Position among its siblings; anything past the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.ChildrenChanged();
        }
    }

    List<SceneObject>? Siblings => Parent?.children ?? OwnScene?.Roots;

    /// <summary>Puts a finished tree into the scene, below the parent or at its root, and wakes it before returning.</summary>
    public SceneObject Enter(SceneObject? parent = null)
    {
        if (parent is not null) SetParent(parent, Placement.KeepLocal);
        else if (Parent is null && OwnScene == null) { Scenes.Active.Adopt(this); Wake(); }
        return this;
    }

    /// <summary>No parent means the root of the object's own scene, or of the active one.</summary>
    public void SetParent(SceneObject? parent, Placement placement = Placement.KeepWorld)
    {
        if (ReferenceEquals(parent, Parent)) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{Name} can't be put below itself.");

        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        var wasActive = ActiveInScene;
        var scene = Scene;

        Siblings?.Remove(this);
        Parent?.ChildrenChanged();
        OwnScene = null;
        Parent = parent;
        PutInStep = Midway.Step;
        if (parent is not null) parent.children.Add(this);
        else (scene ?? Scenes.Active).Adopt(this);
        MarkMoved();
        Rectangle?.Follow();

        if (placement == Placement.KeepWorld)
        {
            Rotation = rotation;
            WorldScale = scale;
            Position = position;
        }
        parent?.ChildrenChanged();

        if (woken) { if (wasActive != ActiveInScene) SwitchAll(ActiveInScene); }
        else if (parent is null or { woken: true }) Wake();
        if (parent is { Destroyed: true }) Destroy();
    }

    /// <summary>Rises with every change of the list of direct children; layouts look at it.</summary>
    public int ChildrenVersion { get; private set; }
    void ChildrenChanged() => ChildrenVersion++;

    public SceneObject Add(params ReadOnlySpan<SceneObject> more)
    {
        foreach (var child in more) child.SetParent(this, Placement.KeepLocal);
        return this;
    }

    /// <summary>The object itself first, then depth first in order; the destroyed are never found.</summary>
    public IEnumerable<SceneObject> Subtree(bool inactive = true)
    {
        if (Destroyed || !inactive && !ActiveInScene) yield break;
        yield return this;
        for (var i = 0; i < children.Count; i++)
            foreach (var below in children[i].Subtree(inactive)) yield return below;
    }

    /// <summary>First object of that name, the object itself included.</summary>
    public SceneObject? Find(string name, bool inactive = true)
    {
        if (Destroyed || !inactive && !ActiveInScene) return null;
        if (Name == name) return this;
        foreach (var child in ChildSpan)
            if (child.Find(name, inactive) is { } found) return found;
        return null;
    }

    /// <summary>Finds an object below this one by names with slashes between them: "BalanceParent/balance".</summary>
    public SceneObject? FindPath(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => !child.Destroyed && child.Name == name);
            if (at is null) return null;
        }
        return at;
    }

    // ------------------------------------------------------------------ active or not

    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            var was = ActiveInScene;
            active = value;
            var now = ActiveInScene;
            if (was == now) return;
            if (now && !woken && (Parent is null ? OwnScene != null : Parent.woken)) Wake();
            else if (woken || !now) SwitchAll(now);
        }
    }

    public bool ActiveInScene => active && !Destroyed && (Parent is null || Parent.ActiveInScene);

    void SwitchAll(bool on)
    {
        if (on && !woken) { Wake(); return; }
        if (on) PutInStep = Midway.Step;
        for (var i = 0; i < components.Count; i++) components[i].ObjectSwitched(on && ActiveInScene);
        foreach (var child in Family())
            if (child.active && !child.Destroyed) child.SwitchAll(child.ActiveInScene);
    }

    /// <summary>Its children now. A copy of the list, because a callback may add or remove some.</summary>
    SceneObject[] Family() => [.. children];

    // ------------------------------------------------------------------ components

    public IReadOnlyList<Component> Components => components;

    /// <summary>How large it is and how it hangs on what is above it, when it belongs to the interface.</summary>
    public Rectangle? Rectangle { get; private set; }

    /// <summary>The fields are set before the component wakes; on an object already in a scene it wakes inside this call.</summary>
    public T Add<T>(Action<T>? fields = null) where T : Component, new() => (T)Add(new T(), part => fields?.Invoke((T)part));

    public Component Add(Component part, Action<Component>? fields = null)
    {
        part.Bind(this);
        components.Add(part);
        if (part is Rectangle rectangle)
        {
            Rectangle = rectangle;
            rectangle.Arrive();
        }
        fields?.Invoke(part);
        if (woken) part.WakeOnce();
        if (woken && ActiveInScene) part.ObjectSwitched(true);
        return part;
    }

    /// <summary>For building: hands back the object instead of the component.</summary>
    public SceneObject With<T>(Action<T>? fields = null) where T : Component, new()
    {
        Add(fields);
        return this;
    }

    /// <summary>For building: keeps a part where it is built, as in `Kit.Icon("UI/star", 60).Is(out popup.star)`.</summary>
    public SceneObject Is(out SceneObject thing) => thing = this;

    /// <summary>Hands out its component of that class, or the first one below it.</summary>
    public SceneObject Is<T>(out T part) where T : class
    {
        part = GetBelow<T>(inactive: true)!;
        return this;
    }

    /// <summary>First component of a class or interface, in the order of adding.</summary>
    public T? Get<T>() where T : class
    {
        if (Destroyed) return null;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].Destroyed) return found;
        return null;
    }

    public Component? Get(Type type) => components.Find(part => !part.Destroyed && type.IsInstanceOfType(part));

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (Destroyed || !inactive && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in ChildSpan)
            if (child.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a class or interface: those of the object itself first, then depth first.</summary>
    public List<T> GetAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactive);
        return found;
    }

    public void Collect<T>(List<T> found, bool inactive = false) where T : class
    {
        if (Destroyed || !inactive && !ActiveInScene) return;
        foreach (var part in components)
            if (part is T wanted && !part.Destroyed) found.Add(wanted);
        foreach (var child in ChildSpan) child.Collect(found, inactive);
    }

    internal void Drop(Component part)
    {
        components.Remove(part);
        if (ReferenceEquals(part, Rectangle)) Rectangle = null;
    }

    // ------------------------------------------------------------------ life

    /// <summary>Another one like it, as a tree that isn't in the scene yet.</summary>
    public SceneObject Copy() => Copies.Of(this);

    /// <summary>Wakes a finished tree, root first; only then is anything in it enabled. Inactive branches wait for
    /// the first time they are switched on.</summary>
    internal void Wake()
    {
        if (woken || !ActiveInScene) return;
        WakeAll();
        SwitchAll(true);
    }

    void WakeAll()
    {
        if (woken || !active || Destroyed) return;
        woken = true;
        for (var i = 0; i < components.Count; i++) components[i].WakeOnce();
        var family = Family();
        foreach (var child in family) child.WakeAll();
        foreach (var child in family)
            if (!ReferenceEquals(child.Parent, this)) child.SwitchAll(child.ActiveInScene);
    }

    /// <summary>Absent at once for every look-up; callbacks and removal come at the end of the frame.</summary>
    public override void Destroy()
    {
        if (Destroyed) return;
        MarkDestroyed();
        Stage.Bury(this);
    }

    public void Destroy(float after)
    {
        if (after > 0) Stage.After(after, this, Destroy);
        else Destroy();
    }

    void MarkDestroyed()
    {
        foreach (var part in components) part.MarkDestroyed();
        foreach (var child in children) child.MarkDestroyed();
        Destroyed = true;
    }

    internal void Remove()
    {
        for (var i = 0; i < components.Count; i++) components[i].Farewell();
        foreach (var child in Family()) child.Remove();
        if (Parent is { Destroyed: true }) return;
        Siblings?.Remove(this);
        Parent?.ChildrenChanged();
    }

    /// <summary>Keeps the object's whole tree when the scene changes.</summary>
    public void KeepAcrossScenes() => Scenes.Kept.Adopt(Root);

    // ------------------------------------------------------------------ place

    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Vector3? angles;
    Matrix4x4 world = Matrix4x4.Identity;
    bool moved = true;

    /// <summary>Rises whenever the place in the world may have changed.</summary>
    public int PlaceVersion { get; private set; }

    void MarkMoved()
    {
        PlaceVersion++;
        if (moved) return;
        moved = true;
        foreach (var child in ChildSpan) child.MarkMoved();
    }

    /// <summary>How it moves in this step: pictures between two steps show it on its way, unless it has only just been put here or switched
    /// on.</summary>
    internal Midway.Way? Way;
    internal int PutInStep { get; private set; }

    /// <summary>For something that is put elsewhere: pictures between two steps show it where it is, not on its way there.</summary>
    public void Jump() => PutInStep = Midway.Step;

    void Leave()
    {
        if (woken && Midway.On) Midway.Remember(this);
    }

    /// <summary>Its place next to its parent. Set only for the time of a picture: no component is told, and the angles stay as they were
    /// written.</summary>
    internal Midway.Place Local
    {
        get => new(localPosition, localRotation, localScale);
        set
        {
            if (value == Local) return;
            localPosition = value.Position;
            localRotation = value.Rotation;
            localScale = value.Scale;
            MarkMoved();
        }
    }

    public Vector3 LocalPosition { get => localPosition; set { if (localPosition == value) return; Leave(); localPosition = value; MarkMoved(); } }
    public Vector3 LocalScale { get => localScale; set { if (localScale == value) return; Leave(); localScale = value; MarkMoved(); } }
    public Quaternion LocalRotation { get => localRotation; set { angles = null; if (localRotation == value) return; Leave(); localRotation = value; MarkMoved(); } }

    /// <summary>Degrees about x, y, z; applied z first, then x, then y. Positive x looks down, positive y turns to the right.</summary>
    public Vector3 LocalAngles
    {
        get => angles ?? Turn.ToAngles(localRotation);
        set { LocalRotation = Turn.FromAngles(value); angles = value; }
    }

    /// <summary>From local to world.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!moved) return world;
            world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            world.Translation = localPosition;
            if (Parent is not null) world *= Parent.World;
            moved = false;
            return world;
        }
    }

    public Vector3 Position
    {
        get => Parent is null ? localPosition : World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Angles
    {
        get => Parent is null ? LocalAngles : Turn.ToAngles(Rotation);
        set { if (Parent is null) LocalAngles = value; else Rotation = Turn.FromAngles(value); }
    }

    public Vector3 WorldScale
    {
        get => Parent is null ? localScale : Parent.WorldScale * localScale;
        set
        {
            var above = Parent is null ? Vector3.One : Parent.WorldScale;
            LocalScale = new(Divide(value.X, above.X), Divide(value.Y, above.Y), Divide(value.Z, above.Z));
        }
    }

    static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var back) ? Vector3.Transform(point, back) : Vector3.Zero;

    public void LookAt(Vector3 target)
    {
        if (Vector3.DistanceSquared(target, Position) > 1e-12f) Rotation = Turn.Looking(target - Position, Vector3.UnitY);
    }

    /// <summary>For building: sets the place and hands back the object.</summary>
    public SceneObject At(float x, float y, float z = 0)
    {
        LocalPosition = new(x, y, z);
        return this;
    }
}
