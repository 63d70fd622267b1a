using Studio.Shapes;

namespace Studio.People;

/// <summary>Where the face lies in its picture. The mouth and the cheeks get more room than the forehead, and paint round the
/// eyes has a layer of its own. The salons' points (where foam, masks and blemishes go) are places in the same picture.</summary>
public static class FaceMap
{
    /// <summary>The middle line of the face. Her left is on the right, as one sees her.</summary>
    public const float Centre = .557f;

    // Along the face's plane, along the picture.
    static readonly Profile sideways = new([0, 0], [.20f, .127f], [.42f, .262f], [.62f, .335f], [1, .385f], [2.3f, .425f]);
    static readonly Profile upwards = new(
        [-2.3f, .005f], [-1, .030f], [-.72f, .095f], [-.440f, .205f], [-.310f, .300f], [-.200f, .366f], [-.050f, .412f],
        [.120f, .455f], [.300f, .505f], [.450f, .556f], [.620f, .620f], [1, .760f], [2.3f, .980f]);

    public static Vector2 Picture(Vector2 face) => new(Centre - MathF.CopySign(sideways[MathF.Abs(face.X)], face.X), upwards[face.Y]);

    public static Vector2 Face(Vector2 picture)
    {
        var x = Centre - picture.X;
        return new(MathF.CopySign(Back(sideways, MathF.Abs(x)), x), Back(upwards, picture.Y));
    }

    /// <summary>The layer for what is painted round the eyes: both of them, from the cheekbone to the brow.</summary>
    public static Vector2 EyeLayer(Vector2 face) => Vector2.Clamp(new(.5f - face.X / 1.44f, .5f + (face.Y - .04f) / .72f), new(.002f), new(.998f));

    static float Back(Profile line, float value)
    {
        float low = line.First, high = line.Last;
        for (var i = 0; i < 24; i++)
        {
            var half = (low + high) / 2;
            if (line[half] < value) low = half; else high = half;
        }
        return (low + high) / 2;
    }
}
