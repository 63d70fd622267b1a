using Engine;
using Studio.People;

namespace Studio.Nails;

/// <summary>How the bones of her left hand stand while her nails are done, seen from the wrist: x leads to the thumb, y out of the back of
/// the hand, z to the finger tips.</summary>
static class HandHeld
{
    public const string Hand = "Bip001 L Hand";

    // At rest her left hand points to -x, its thumb to +z.
    static readonly Matrix4x4 axes = new(0, 0, -1, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1);

    static readonly Lazy<Sitting.Pose> pose = new(() =>
    {
        using var file = File.OpenRead(Path.Combine(Output.Content, "Motion/nailsalon.clip"));
        return new(Skeleton.Bones, Clip.Read(file));
    });

    public static string Finger(int finger, int joint) => $"Bip001 L Finger{finger}{(joint == 0 ? "" : joint)}";

    /// <summary>From where something lies at rest to where its bone has carried it.</summary>
    public static Matrix4x4 Carry(string bone)
    {
        var wrist = Matrix4x4.CreateTranslation(Skeleton.Place(Hand)) * pose.Value.Carry(Hand);
        Matrix4x4.Invert(wrist, out var back);
        return pose.Value.Carry(bone) * back * axes;
    }

    /// <summary>Into a bone's own space, for what hangs on it.</summary>
    public static Vector3 Within(string bone, Vector3 place)
    {
        Matrix4x4.Invert(Matrix4x4.CreateTranslation(Skeleton.Place(bone)) * Carry(bone), out var back);
        return Vector3.Transform(place, back);
    }

    public static Vector3 TurnedWithin(string bone, Vector3 direction)
    {
        Matrix4x4.Invert(Carry(bone), out var back);
        return Vector3.Normalize(Vector3.TransformNormal(direction, back));
    }
}
