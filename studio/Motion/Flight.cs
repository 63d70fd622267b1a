/*
 * Turns written camera paths into one clip with no figure in it. Read parses a path's text;
 * Through samples each path at the clip's picture rate, strings the samples together and hands
 * them to Film.Recorded, which rounds them and makes the tracks. Places, looks and lenses must
 * stay equally long, since they are matched by index.
 */
using System.Globalization;
using Engine;

namespace Studio.Motion;

/// <summary>A camera on its way through the hall, without anybody in the picture: places, what is looked at from there, and the lens from
/// first to last.</summary>
public sealed record Flight(float Seconds, float Lens, float LastLens, (Vector3 Place, Vector3 Look)[] Way)
{
    /// <summary>"1.9 36-34 x,y,z>x,y,z x,y,z>x,y,z"</summary>
    public static Flight Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A single number, such as "36", is both first and last here, so the lens stays constant.
        var lenses = words[1].Split('-');
        return new(Number(words[0]), Number(lenses[0]), Number(lenses[^1]), [.. words.Skip(2).Select(word => (Point(word.Split('>')[0]), Point(word.Split('>')[1])))]);
    }

    /// <summary>One after the other, with a cut between.</summary>
    public static Clip Through(Flight[] parts)
    {
        List<Vector3> places = [], looks = [];
        List<float> lenses = [];
        foreach (var part in parts)
        {
            // Only the last part gets a closing picture at its very end; elsewhere the next part's
            // first picture takes that moment.
            var count = (int)MathF.Round(part.Seconds * Clip.FramesPerSecond) + (ReferenceEquals(part, parts[^1]) ? 1 : 0);
            // Points are spread evenly in time, whatever their distance: three over 1.9 seconds
            // fall at 0, .95 and 1.9.
            var times = Enumerable.Range(0, part.Way.Length).Select(i => part.Seconds * i / (part.Way.Length - 1)).ToArray();
            places.AddRange(Curve(part.Way.Select(point => point.Place)));
            looks.AddRange(Curve(part.Way.Select(point => point.Look)));
            lenses.AddRange(Enumerable.Range(0, count).Select(i => float.Lerp(part.Lens, part.LastLens, Curves.Ease(i / (float)count))));

            IEnumerable<Vector3> Curve(IEnumerable<Vector3> through)
            {
                // Each axis is interpolated on its own.
                var axes = Enumerable.Range(0, 3).Select(axis => Curves.Through(times, [.. through.Select(point => point[axis])], count, 1f / Clip.FramesPerSecond)).ToArray();
                return Enumerable.Range(0, count).Select(i => new Vector3(axes[0][i], axes[1][i], axes[2][i]));
            }
        }
        return Film.Recorded(parts.Sum(part => part.Seconds), places, looks, lenses);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    /// <summary>
    /// Anything but exactly three numbers throws.
    /// </summary>
    static Vector3 Point(string text) => text.Split(',').Select(Number).ToArray() is [var x, var y, var z] ? new(x, y, z) : throw new FormatException($"\"{text}\" is no place.");
}
