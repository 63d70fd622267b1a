namespace Engine;

/// <summary>Loose hair lies on this instead of falling through: a plate with round edges, in its object's own space.</summary>
public sealed class HairRest : Component
{
    static readonly List<HairRest> all = [];

    /// <summary>From the middle to where the edges begin, and how round they are.</summary>
    public float HalfX, HalfZ, Round;

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Finds the rests that this head's hair can reach, measured in the head's own size.</summary>
    internal static void Near(Vector3 head, float size, List<Plate> found)
    {
        const float reach = 0.6f;
        found.Clear();
        foreach (var rest in all)
        {
            var plate = new Plate(rest.Object.Position / size, rest.Object.Rotation, new Vector3(rest.HalfX, 0, rest.HalfZ) / size, rest.Round / size);
            if (plate.Off(head).Length() < reach) found.Add(plate);
        }
    }

    internal readonly record struct Plate(Vector3 Middle, Quaternion Turn, Vector3 Half, float Round)
    {
        /// <summary>The way to a place from the nearest point inside the plate.</summary>
        public Vector3 Off(Vector3 at)
        {
            var inside = Vector3.Transform(at - Middle, Quaternion.Inverse(Turn));
            return Vector3.Transform(inside - Vector3.Clamp(inside, -Half, Half), Turn);
        }

        public Vector3 Outside(Vector3 at)
        {
            var off = Off(at);
            var far = off.Length();
            return far >= Round ? at : at + (far < 1e-4f ? Vector3.UnitY * Round : off * (Round / far - 1));
        }
    }
}
