namespace Game;

/// <summary>A hand that lies on something: the arm is found anew for each picture, so one movement fits every girl and every jacket. All
/// else of her goes on with what she does.</summary>
public sealed class Reach : Component
{
    /// <summary>Where the palm lies, what it looks at and where the fingers point, in the world.</summary>
    public readonly record struct Hold(Vector3 Place, Vector3 Palm, Vector3 Fingers);

    /// <summary>From the wrist to the middle of the palm, along the fingers and through the hand, of a girl with arms of the usual length.</summary>
    const float Along = 0.040f, Deep = 0.011f, UsualArm = 0.189f;

    /// <summary>Where the hand lies. While the answer is null, the arm does what her movement says.</summary>
    public Func<Hold?> At = () => null;

    /// <summary>The way the elbow bends out, as she stands: outwards, up, ahead. For the right arm; the left one mirrors it.</summary>
    public Vector3 Elbow;

    /// <summary>How far each joint of the fingers closes, in degrees.</summary>
    public float Grip;

    /// <summary>Seconds that the hand takes to get there, and to come back.</summary>
    public float Seconds;

    float side, lies;
    SceneObject upper = null!, bend = null!, forearm = null!, hand = null!;
    SceneObject[] arm = [], fingers = [];
    Hold last;

    public static Reach Of(VimoRoleEntity whose, bool left, Func<Hold?> at, Vector3 elbow, float grip, float seconds)
    {
        SceneObject Bone(string name) => whose.Bone($"{(left ? "L" : "R")} {name}");
        return whose.Object.Add<Reach>(reach =>
        {
            reach.At = at;
            reach.Elbow = elbow;
            reach.Grip = grip;
            reach.Seconds = seconds;
            reach.side = left ? -1 : 1;
            reach.upper = Bone("UpperArm");
            reach.bend = Bone("Elbow");
            reach.forearm = Bone("Forearm");
            reach.hand = Bone("Hand");
            reach.fingers = [.. from finger in Enumerable.Range(1, 4) from joint in (string[])["", "1", "2"] select Bone($"Finger{finger}{joint}")];
            reach.arm = [reach.upper, reach.forearm, reach.hand, reach.bend, .. reach.fingers];
        });
    }

    protected override void OnLateUpdate()
    {
        var wanted = At();
        last = wanted ?? last;
        lies = Math.Clamp(lies + (wanted == null ? -1 : 1) * Clock.Delta / Seconds, 0, 1);
        if (lies == 0) return;

        Span<Quaternion> moved = stackalloc Quaternion[arm.Length];
        for (var i = 0; i < arm.Length; i++) moved[i] = arm[i].LocalRotation;
        Lay();
        var share = Ease.InOutSine.At(lies);
        for (var i = 0; i < arm.Length; i++) arm[i].LocalRotation = Quaternion.Slerp(moved[i], arm[i].LocalRotation, share);
    }

    /// <summary>Shoulder, elbow and wrist are a triangle whose sides are known.</summary>
    void Lay()
    {
        var (from, palm, fingersTo) = (upper.Position, Vector3.Normalize(last.Palm), Vector3.Normalize(last.Fingers));
        float a = Vector3.Distance(from, forearm.Position), b = Vector3.Distance(forearm.Position, hand.Position), size = a / UsualArm;
        var way = last.Place - (fingersTo * Along + palm * Deep) * size - from;
        var far = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.01f, (a + b) * 0.998f);
        way = Vector3.Normalize(way);
        var out_ = Square(Vector3.Transform(Elbow * new Vector3(side, 1, 1), Object.Rotation), way);
        var cos = (a * a + far * far - b * b) / (2 * a * far);
        Vector3 elbow = from + a * (way * cos + out_ * MathF.Sqrt(1 - cos * cos)), wrist = from + far * way;

        // The forearm turns half of the way to the hand, or the wrist would look like the paper of a sweet.
        var (hinge, back) = (Vector3.Cross(way, out_) * side, -palm);
        var half = hinge + back;
        upper.Rotation = Lying(elbow - from, hinge);
        forearm.Rotation = Lying(wrist - elbow, half.Length() > 0.3f ? half : hinge);
        hand.Rotation = Lying(fingersTo, back);
        bend.LocalRotation = Quaternion.Slerp(Quaternion.Identity, forearm.LocalRotation, 0.5f);
        foreach (var joint in fingers) joint.LocalRotation = Turn.FromAngles(new(0, 0, -side * Grip));
    }

    /// <summary>Bones of an arm lie along x, their backs look up.</summary>
    Quaternion Lying(Vector3 along, Vector3 back)
    {
        var x = Vector3.Normalize(along) * side;
        var up = Square(back, x);
        return Turn.Looking(Vector3.Cross(x, up), up);
    }

    /// <summary>The part of a direction that is at right angles to another one.</summary>
    static Vector3 Square(Vector3 direction, Vector3 to) => Vector3.Normalize(direction - to * Vector3.Dot(direction, to));
}
