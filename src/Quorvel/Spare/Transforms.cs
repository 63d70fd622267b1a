/*
 * Changes position, layer or angle of scene objects in short calls, mostly one axis at a time.
 * Position methods with Local in their name work in the parent's space, the others in the world's.
 * VXAction passes Set_X, Set_Y, Set_Z and SetLocal_Z to its one-axis tweens as setters, so each
 * has to keep taking a single float.
 */
namespace Quorvel;

public static partial class VXTransformExtensions
{
    /// <summary>
    /// The vector is copied with one axis replaced and written back whole, so Y and Z keep their
    /// values of that moment.
    /// </summary>
    public static void Set_X(this SceneObject thing, float x) => thing.Position = thing.Position with { X = x };
    public static void Set_Y(this SceneObject thing, float y) => thing.Position = thing.Position with { Y = y };
    public static void Set_Z(this SceneObject thing, float z) => thing.Position = thing.Position with { Z = z };
    public static void SetLocal_Z(this SceneObject thing, float z) => thing.LocalPosition = thing.LocalPosition with { Z = z };

    public static void Add(this SceneObject thing, Vector3 offset) => thing.Position += offset;
    public static void Add_X(this SceneObject thing, float x) => thing.Position += new Vector3(x, 0, 0);
    public static void Add_Y(this SceneObject thing, float y) => thing.Position += new Vector3(0, y, 0);
    public static void Add_Z(this SceneObject thing, float z) => thing.Position += new Vector3(0, 0, z);
    public static void AddLocal(this SceneObject thing, Vector3 offset) => thing.LocalPosition += offset;
    public static void AddLocal_X(this SceneObject thing, float x) => thing.LocalPosition += new Vector3(x, 0, 0);
    public static void AddLocal_Y(this SceneObject thing, float y) => thing.LocalPosition += new Vector3(0, y, 0);
    public static void AddLocal_Z(this SceneObject thing, float z) => thing.LocalPosition += new Vector3(0, 0, z);

    public static void RemoveAllChildren(SceneObject thing) => TransformExtensions.RemoveAllChildren(thing);

    public static void SetSelfAndChildLayer(this SceneObject thing, int layer) => thing.SetLayerOfAll(layer);

    public static void SetChildLayer(this SceneObject thing, int layer)
    {
        // The object's own layer stays. Children is read directly, so destroyed ones still in the
        // list are included.
        foreach (var child in thing.Children) child.SetLayerOfAll(layer);
    }
}

public static class VXEulerAngles
{
    /// <summary>
    /// This angle is relative to the parent.
    /// </summary>
    public static void Set_Z(SceneObject thing, float z) => thing.LocalAngles = thing.LocalAngles with { Z = z };
}
