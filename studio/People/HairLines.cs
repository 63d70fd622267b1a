using Engine;
using Studio.Shapes;

namespace Studio.People;

// Loose hair hangs on lines of joints that run through it from where it leaves the head to its tips. The game lets them fly.
sealed partial class Hair
{
    const int InLine = 5, MostLines = 12;
    static readonly int Columns = Skeleton.Bones.Length + MostLines * InLine;

    /// <summary>At the temples strands begin to be loose.</summary>
    const float Temples = 1.235f;

    readonly List<Vector3> joints = [];

    /// <summary>Children of the head, line by line.</summary>
    public IEnumerable<Bone> Joints => joints.Select((place, i) => new Bone($"{HairSway.Joint}{i / InLine:D2}_{i % InLine}", Skeleton.Index("Bip001 Head"), place - Skeleton.Place("Bip001 Head")));

    int AddLine(Func<float, Vector3> path, float from)
    {
        if (joints.Count == MostLines * InLine) throw new InvalidOperationException($"Hair can't hang on more than {MostLines} lines.");
        for (var i = 0; i < InLine; i++) joints.Add(path(float.Lerp(from, 1, i / (InLine - 1f))));
        return joints.Count / InLine - 1;
    }

    /// <summary>Lets a place hang on the two nearest joints of a line, so far down it, from 0 to 1.</summary>
    static void Hold(float[] grip, int line, float down, float part)
    {
        var place = Math.Clamp(down, 0, 1) * (InLine - 1);
        var joint = Math.Min((int)place, InLine - 2);
        var column = Skeleton.Bones.Length + line * InLine + joint;
        grip[column] += part * (1 - place + joint);
        grip[column + 1] += part * (place - joint);
    }

    /// <summary>One line for all that lies round a path: a tail, a plait, and the ribbon at its end.</summary>
    public Func<Vector3, float, float[]> HangOn(Func<float, Vector3> path, float from)
    {
        var line = AddLine(path, from);
        Vector3[] places = [.. Enumerable.Range(0, 65).Select(i => path(float.Lerp(from, 1, i / 64f)))];
        return (at, _) =>
        {
            var nearest = Enumerable.Range(0, places.Length).MinBy(i => Vector3.DistanceSquared(places[i], at));
            var grip = new float[Columns];
            Hold(grip, line, nearest / 64f, 1);
            return grip;
        };
    }

    /// <summary>In a row of strands some lead, and those between follow both their neighbours.</summary>
    public Func<Vector3, float, float[]>[] HangRow(Vector3[][] strands, params int[] leaders)
    {
        float[] loose = [.. strands.Select(strand => Tube.Path(strand) is var path ? Enumerable.Range(0, 100).Select(i => i / 100f).First(at => path(at).Y < Temples) : 0)];
        int[] lines = [.. leaders.Select(i => AddLine(Tube.Path(strands[i]), loose[i]))];
        return [.. strands.Select((_, i) => (Func<Vector3, float, float[]>)((_, along) =>
        {
            if (along < loose[i]) return Grip("Head");
            var next = Math.Max(Array.FindIndex(leaders, leader => leader >= i), 1);
            var part = (i - leaders[next - 1]) / (float)(leaders[next] - leaders[next - 1]);
            var grip = new float[Columns];
            var down = (along - loose[i]) / (1 - loose[i]);
            Hold(grip, lines[next - 1], down, 1 - part);
            Hold(grip, lines[next], down, part);
            return grip;
        }))];
    }
}
