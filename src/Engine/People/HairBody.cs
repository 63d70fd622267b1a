namespace Engine;

/// <summary>What pushes loose hair out: her skull, and rods from joint to joint. All in the head's own size, as the hair is.</summary>
sealed class HairBody
{
    public static readonly string[] Joints = ["Head", "Pelvis", "Spine1", "Neck", "L UpperArm", "L Forearm", "L Hand", "R UpperArm", "R Forearm", "R Hand"];
    public const int Head = 0;

    /// <summary>From which joint to which, and how thick at both ends.</summary>
    public static readonly (int From, int To, float Thick, float Thin)[] Rods =
    [
        (1, 2, 0.085f, 0.074f),
        (2, 3, 0.074f, 0.066f),
        (3, 0, 0.046f, 0.046f),
        (3, 4, 0.048f, 0.052f),
        (3, 7, 0.048f, 0.052f),
        (4, 5, 0.052f, 0.042f),
        (7, 8, 0.052f, 0.042f),
        (5, 6, 0.040f, 0.034f),
        (8, 9, 0.040f, 0.034f),
    ];

    /// <summary>The middle of her skull from the head's joint, and how far hair stays away from there.</summary>
    public static readonly Vector3 Skull = new(0, 0.128f, -0.006f);
    public const float SkullReach = 0.137f;

    public readonly Vector3[] Places = new Vector3[Joints.Length];
    public Quaternion Turn;
    public Vector3 Speed;
    public float Floor;

    /// <summary>Chairs, sheets and the like, which hair lies on.</summary>
    public List<HairRest.Plate> Rests = [];

    public Vector3 Place => Places[Head];

    public void Read(SceneObject[] joints, SceneObject root)
    {
        var size = joints[Head].WorldScale.X;
        for (var i = 0; i < joints.Length; i++) Places[i] = joints[i].Position / size;
        Turn = joints[Head].Rotation;
        Floor = root.Position.Y / size;
        HairRest.Near(Place, size, Rests);
    }

    public void Between(HairBody from, HairBody to, float part)
    {
        for (var i = 0; i < Places.Length; i++) Places[i] = Vector3.Lerp(from.Places[i], to.Places[i], part);
        Turn = Quaternion.Slerp(from.Turn, to.Turn, part);
        Speed = to.Speed;
        Rests = to.Rests;
        Floor = float.Lerp(from.Floor, to.Floor, part);
    }

    /// <summary>Where the joints are from the head's when no bone is turned, as hair is cut.</summary>
    public static Vector3[] AtRest(SceneObject[] joints)
    {
        var size = joints[Head].Parent!.WorldScale.X / joints[Head].WorldScale.X;
        Vector3[] places = Array.ConvertAll(joints, joint =>
        {
            var sum = Vector3.Zero;
            for (var at = joint; at.Name != "Bip001 Pelvis"; at = at.Parent!) sum += at.LocalPosition;
            return sum;
        });
        return Array.ConvertAll(places, place => (place - places[Head]) * size);
    }
}
