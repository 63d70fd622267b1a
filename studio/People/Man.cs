using Studio.Shapes;
using static Studio.Motion.Curves;

namespace Studio.People;

/// <summary>What makes a grown-up a man at first sight: another face and short hair. Both are made for the girl, and bent before they grow.</summary>
static class Man
{
    static readonly Vector3 eye = HeadShape.EyeMiddle(1) + new Vector3(0, 0, HeadShape.EyeRadius), ear = new(.1095f, 1.1900f, -.0165f), chin = new(0, 1.1000f, .0600f);

    /// <summary>Smaller eyes, larger ears, a strong nose and chin, a broad jaw. The neck stays as it is, for the body goes on there.</summary>
    public static Vector3 Face(Vector3 at)
    {
        var half = at with { X = MathF.Abs(at.X) };
        var move = Around(eye, -.17f, .042f) + Around(ear, .22f, .033f)
            + Around(HeadShape.NoseRoot, .38f, .026f, down: .002f, ahead: .005f) + Around(chin, .18f, .035f, down: .005f, ahead: .008f);
        move.X += half.X * .15f * MathF.Exp(-MathF.Pow((at.Y - 1.128f) / .032f, 2));
        move.X *= MathF.Sign(at.X);
        return at + move * Soft(at.Y, BodyNet.NeckLine, 1.095f);

        Vector3 Around(Vector3 middle, float larger, float reach, float down = 0, float ahead = 0)
        {
            var off = half - middle;
            return (off * larger + new Vector3(0, -down, ahead)) * MathF.Exp(-off.LengthSquared() / (reach * reach));
        }
    }

    /// <summary>Only men wear it as grown-ups; the girls' cut of that name is another.</summary>
    public const string Hair = "hair_008_001";

    // Free ears, and sideburns before them.
    static readonly Profile line = new([0, 50], [16, 49], [32, 46], [46, 38], [56, 27], [63, 14], [68, 0], [72, -10], [78, -12], [84, 0], [92, 12], [104, 9], [112, -6], [124, -26], [145, -36], [180, -38]);

    // How many millimetres the hair on top stands off, from the forehead to the crown.
    static readonly Profile height = new([0, 12], [.25f, 25], [.6f, 18], [1, 0]);

    /// <summary>Combed over from a parting at his left.</summary>
    public static Hair ShortHair()
    {
        var hair = new Hair().Cap(170, 78, 6.5f, combs: 44, depth: 1.2f, line: line);
        const int strands = 12, tips = 9;
        for (var i = 0; i < strands; i++)
        {
            var back = i / (strands - 1f);
            var high = height[back];
            hair.Strand([Over(-30, high * .2f), Over(-22, high * .8f), Over(0, high), Over(24, high * .85f), Over(44, high * .3f), Over(62, 0)], 19, 7, blunt: .6f, root: .10f, rings: 24);

            // So many degrees across his head, from left to right.
            Vector3 Over(float across, float above)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(across));
                var (up, ahead) = MathF.SinCos(float.DegreesToRadians(float.Lerp(51, 132, back) - across * .08f));
                return People.Hair.On(float.RadiansToDegrees(MathF.Atan2(sin, cos * ahead)), float.RadiansToDegrees(MathF.Asin(cos * up)), above);
            }
        }
        // In the neck it ends in tips, or the cap would look like one.
        for (var i = 0; i < tips; i++)
        {
            var round = 140 + i * 10;
            hair.Lock(10, 3.5f, .7f, (round, -6, 5), (round, -26, 7.5f), (round, -46 - i % 2 * 3, 1));
        }
        return hair;
    }
}
