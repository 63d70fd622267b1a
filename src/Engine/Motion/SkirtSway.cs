/*
 * Fits a ring of jointed skirt columns round the legs anew in each late update. OnStart collects
 * the joints and the scale; OnLateUpdate turns each leg into two tapering limbs, searches angles
 * for both halves of each column, evens them round the ring and only then writes rotations.
 * Columns must share one parent, the hips, since their local positions are compared directly with
 * limbs in that space.
 */
namespace Engine;

/// Lifts a skirt out of the way of her legs. It hangs on columns round the hips, each with a second joint half-way down:
/// a column swings out until it is clear of both legs, its lower half falls back until it rests on one.
sealed class SkirtSway : Component
{
    public const string Column = "skirt_";

    /// <summary>
    /// Angles in radians from straight down: where the search begins, how far each try goes, and
    /// where it gives up.
    /// </summary>
    const float Hanging = 0.23f, Step = 0.07f, Most = 2.4f;

    readonly record struct Limb(Vector3 From, Vector3 To, float Thick, float Thin);

    SceneObject hips = null!;
    SceneObject[] columns = [], hems = [], joints = [];
    readonly Limb[] limbs = new Limb[4];
    float[] upper = [], lower = [], next = [];
    float size = 1;

    protected override void OnStart()
    {
        // The order by name must pair each hem with its column and also run round the hips, since
        // Even takes neighbours in the array for neighbours in the cloth.
        var all = Object.Subtree().Where(thing => thing.Name.StartsWith(Column, StringComparison.Ordinal)).OrderBy(thing => thing.Name, StringComparer.Ordinal).ToLookup(thing => thing.Name.EndsWith("_hem", StringComparison.Ordinal));
        (columns, hems) = ([.. all[false]], [.. all[true]]);
        if (columns.Length == 0 || columns.Length != hems.Length) { Enabled = false; return; }
        hips = columns[0].Parent!;
        joints = [.. ((string[])["L", "R"]).SelectMany(side => ((string[])["Thigh", "Calf", "Foot"]).Select(joint => hips.Find($"Bip001 {side} {joint}")!))];
        // A first hem 0.17 from its column gives 2, which doubles the limbs' radii and the cloth's
        // width.
        size = hems[0].LocalPosition.Length() / 0.085f;
        (upper, lower, next) = (new float[columns.Length], new float[columns.Length], new float[columns.Length]);
    }

    protected override void OnLateUpdate()
    {
        // Hips scaled to nothing have no inverse; the skirt then keeps its last rotations.
        if (!Matrix4x4.Invert(hips.World, out var home)) return;
        for (var side = 0; side < 2; side++)
        {
            Vector3 Place(int joint) => Vector3.Transform(joints[side * 3 + joint].Position, home);
            limbs[side * 2] = new(Place(0), Place(1), 0.054f * size, 0.042f * size);
            limbs[side * 2 + 1] = new(Place(1), Place(2), 0.042f * size, 0.030f * size);
        }

        var half = hems[0].LocalPosition.Length();
        for (var i = 0; i < columns.Length; i++)
        {
            var (from, out_) = (columns[i].LocalPosition, Outwards(i));
            float a = Hanging;
            while (a < Most && !Clear(from, out_, a, half * 2)) a += Step;
            // The lower half begins in line with the upper and tests each step back before taking
            // it, so it stops at the last clear angle.
            var knee = from + Way(out_, a) * half;
            var b = a;
            while (b > Hanging && Clear(knee, out_, b - Step, half)) b -= Step;
            (upper[i], lower[i]) = (a, b);
        }
        Even(upper);
        Even(lower);

        for (var i = 0; i < columns.Length; i++)
        {
            // A positive turn about this axis swings straight down towards outwards.
            var axis = Vector3.Normalize(Vector3.Cross(-Vector3.UnitY, Outwards(i)));
            columns[i].LocalRotation = Quaternion.CreateFromAxisAngle(axis, upper[i] - Hanging);
            // The hem's angle is relative to its column: upper 0.65 and lower 0.37 turn the column
            // by 0.42 and the hem by -0.28.
            hems[i].LocalRotation = Quaternion.CreateFromAxisAngle(axis, lower[i] - upper[i]);
        }
    }

    Vector3 Outwards(int column) => Vector3.Normalize(columns[column].LocalPosition with { Y = 0 });

    static Vector3 Way(Vector3 out_, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return out_ * sin - Vector3.UnitY * cos;
    }

    /// The cloth reaches half-way to the next column on both sides.
    bool Clear(Vector3 from, Vector3 out_, float angle, float length)
    {
        var (way, side) = (Way(out_, angle), Vector3.Cross(out_, Vector3.UnitY) * (0.030f * size));
        for (var k = 1; k <= 4; k++)
            for (var s = -1; s <= 1; s++)
            {
                // Tests twelve points, three across at each quarter of the length; the upper end
                // itself is left out.
                var at = from + way * (length * k / 4) + side * s;
                foreach (var (start, end, thick, thin) in limbs)
                {
                    var along = end - start;
                    // Clamping keeps the nearest point on the limb, which rounds off its ends.
                    var share = Math.Clamp(Vector3.Dot(at - start, along) / along.LengthSquared(), 0, 1);
                    var reach = float.Lerp(thick, thin, share);
                    if (Vector3.DistanceSquared(at, start + along * share) < reach * reach) return false;
                }
            }
        return true;
    }

    // A lifted column takes its neighbours along, and they theirs a little.
    void Even(float[] angles)
    {
        var count = angles.Length;
        // Reads only the old angles, so the result doesn't depend on where the ring begins. In a
        // ring of six at 0.23 with one column at 1, its neighbours get 0.85 here and 0.7325 after
        // the next pass, and those beyond 0.385. No angle sinks.
        for (var i = 0; i < count; i++) next[i] = MathF.Max(angles[i], MathF.Max(angles[(i + count - 1) % count], angles[(i + 1) % count]) * 0.85f);
        for (var i = 0; i < count; i++) angles[i] = MathF.Max(angles[i], (next[(i + count - 1) % count] + 2 * next[i] + next[(i + 1) % count]) / 4);
    }
}
