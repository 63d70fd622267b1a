using Studio.Shapes;

namespace Studio.Nails;

/// <summary>The hand on the cushion as one soft body, in the pose in which it is seen. Metres, seen from the wrist as in HandHeld.</summary>
static class HandForm
{
    /// <summary>Where the hand lies on: the cushion gives way under it.</summary>
    public const float Cushion = -.0115f;

    public static readonly Vector3 Low = new(-.062f, -.030f, -.150f), High = new(.074f, .024f, .122f);

    public static float Skin(Vector3 at)
    {
        var fingers = float.MaxValue;
        for (var i = 1; i < 5; i++)
        {
            // Between their roots the webs.
            var soft = at.Z < .066f ? float.Lerp(.008f, .0008f, Motion.Curves.Soft(at.Z, .048f, .066f)) : .0008f;
            fingers = i == 1 ? Finger.All[i].Distance(at) : Solids.Join(fingers, Finger.All[i].Distance(at), soft);
        }
        var hand = Solids.Join(fingers, Palm(at), .005f);
        hand = Solids.Join(hand, Finger.All[0].Distance(at), .0085f);
        foreach (var finger in Finger.All) hand = finger.Nail.Skin(at, hand);
        return hand;
    }

    static float Palm(Vector3 at)
    {
        Vector3[] wrist = [new(9.5f, 0, 1), new(3.4f, 0, 1), new(-3.0f, 0, 1), new(-9.0f, 0, 1)];
        var palm = float.MaxValue;
        for (var i = 0; i < 4; i++)
        {
            var from = wrist[i] * 1e-3f;
            var to = Finger.All[i + 1].Joints[0];
            var one = Solids.Rod(at, from, to, .0098f, Finger.All[i + 1].Radius(0));
            palm = i == 0 ? one : Solids.Join(palm, one, .005f);
            // No rows of knuckles: what lies between them is nearly as high.
            if (i > 0) palm = Solids.Join(palm, Solids.Rod(at, (from + wrist[i - 1] * 1e-3f) / 2, (to + Finger.All[i].Joints[0]) / 2, .0096f, Finger.All[i + 1].Radius(0) - .0003f), .005f);
        }
        palm = Solids.Join(palm, Solids.Rod(at, new(.012f, -.005f, .006f), Finger.All[0].Joints[0], .0115f, .0112f), .008f);
        palm = Solids.Join(palm, Solids.Rod(at, new(-.0100f, -.004f, .005f), new(-.0170f, -.0035f, .032f), .0096f, .0086f), .007f);
        palm = Solids.Join(palm, Solids.Rod(at, new(.0160f, -.004f, .018f), new(.0200f, -.0024f, .038f), .0092f, .0085f), .009f);
        // The forearm, wider than it is high.
        var flat = at with { X = at.X / 1.24f };
        return Solids.Join(palm, Solids.Rod(flat, new(0, -.001f, 0), new(-.004f, -.004f, -.170f), .0130f, .0200f), .011f);
    }
}
