/*
 * Writes a thing's local position by single axes, or resets its whole local placement.
 */
namespace Quorvel;

/// <summary>Changes one axis and leaves the others.</summary>
public static partial class VXTransformExtensions
{
    public static void SetLocal_X(this SceneObject thing, float x) => thing.LocalPosition = thing.LocalPosition with { X = x };
    public static void SetLocal_Y(this SceneObject thing, float y) => thing.LocalPosition = thing.LocalPosition with { Y = y };

    /// <summary>
    /// Scale goes back to one, since zero would shrink the thing to nothing.
    /// </summary>
    public static void SetZero(this SceneObject thing)
    {
        thing.LocalPosition = Vector3.Zero;
        thing.LocalAngles = Vector3.Zero;
        thing.LocalScale = Vector3.One;
    }
}
