/*
 * Turns a solid, a function that is negative inside the body, into a net of four-cornered faces.
 * The solid is sampled at the corners of a grid, each cube with a change of sign gets one vertex,
 * and then each inner grid edge with such a change gets a face. The steps must keep this order,
 * since faces look up their vertices through the cube indices.
 */
using System.Threading.Tasks;

namespace Studio.Shapes;

/// <summary>Lays a net round a body, wherever its surface may be: one vertex for each small cube that the surface runs through.</summary>
public static class Wrapping
{
    public static Net Wrapped(this Solid solid, Vector3 low, Vector3 high, float step)
    {
        int across = Count(high.X - low.X), up = Count(high.Y - low.Y), deep = Count(high.Z - low.Z);
        var samples = new float[across * up * deep];
        Vector3 Place(int x, int y, int z) => low + new Vector3(x, y, z) * step;
        int At(int x, int y, int z) => (z * up + y) * across + x;
        // Each z writes only its own slice of the samples, so no lock is needed, but the solid is
        // called from several threads at once.
        Parallel.For(0, deep, z =>
        {
            for (var y = 0; y < up; y++)
                for (var x = 0; x < across; x++) samples[At(x, y, z)] = solid(Place(x, y, z));
        });

        var net = new Net();
        var cubes = new int[samples.Length];
        for (var z = 0; z < deep - 1; z++)
            for (var y = 0; y < up - 1; y++)
                for (var x = 0; x < across - 1; x++)
                {
                    var (sum, crossings) = (Vector3.Zero, 0);
                    for (var axis = 0; axis < 3; axis++)
                        for (var edge = 0; edge < 4; edge++)
                        {
                            var (a, b) = (edge & 1, edge >> 1);
                            var (dx, dy, dz) = axis switch { 0 => (0, a, b), 1 => (a, 0, b), _ => (a, b, 0) };
                            float from = samples[At(x + dx, y + dy, z + dz)], to = samples[At(x + dx + (axis == 0 ? 1 : 0), y + dy + (axis == 1 ? 1 : 0), z + dz + (axis == 2 ? 1 : 0))];
                            if (from < 0 == to < 0) continue;
                            var way = axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
                            // The signs differ here, so the divisor is never zero. From -1 to 3
                            // the surface is met at -1 / -4 = 0.25 of the edge.
                            sum += new Vector3(dx, dy, dz) + way * (from / (from - to));
                            crossings++;
                        }
                    cubes[At(x, y, z)] = crossings == 0 ? -1 : net.Add(Place(x, y, z) + sum / crossings * step);
                }

        // Where an edge leaves the body, the four cubes round it share a face.
        for (var z = 1; z < deep - 1; z++)
            for (var y = 1; y < up - 1; y++)
                for (var x = 1; x < across - 1; x++)
                {
                    // An edge that changes sign gave all four cubes round it a vertex, so no -1
                    // reaches a face. Edges on the lowest layers are passed over, as they lack
                    // neighbours: a surface there would stay open, so low needs a step of room.
                    var inside = samples[At(x, y, z)] < 0;
                    if (inside != samples[At(x + 1, y, z)] < 0) Face(inside, At(x, y - 1, z - 1), At(x, y, z - 1), At(x, y, z), At(x, y - 1, z));
                    if (inside != samples[At(x, y + 1, z)] < 0) Face(inside, At(x - 1, y, z - 1), At(x - 1, y, z), At(x, y, z), At(x, y, z - 1));
                    if (inside != samples[At(x, y, z + 1)] < 0) Face(inside, At(x - 1, y - 1, z), At(x, y - 1, z), At(x, y, z), At(x - 1, y, z));
                }
        return net.Onto(solid, 4);

        // The order of the corners is turned round when the edge enters the body, so that all
        // faces look the same way.
        void Face(bool outwards, int a, int b, int c, int d) => net.Face(0, outwards ? [cubes[a], cubes[b], cubes[c], cubes[d]] : [cubes[d], cubes[c], cubes[b], cubes[a]]);
        // A length of 1 in steps of 0.25 gives 6 samples, the last one step beyond the end.
        int Count(float length) => (int)MathF.Ceiling(length / step) + 2;
    }
}
