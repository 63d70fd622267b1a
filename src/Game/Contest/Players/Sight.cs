namespace Game;

/// What can be seen of her by somebody who is far away in some direction.
public sealed class Sight
{
    const float Profile = 0.1f, Turned = 0.45f, FaceRadius = 0.11f, KneeRadius = 0.06f;

    readonly SceneObject head;
    readonly SceneObject[] knees, others;

    public Sight(VimoRoleEntity her)
    {
        SceneObject Bone(string name) => her.Object.Find("Bip001 " + name)!;
        head = Bone("Head");
        knees = [Bone("L Calf"), Bone("R Calf")];
        others = [Bone("Pelvis"), Bone("L Thigh"), Bone("R Thigh"), Bone("L Foot"), Bone("R Foot")];
    }

    /// From 0, turned away or hidden, to 1.
    public float OfHerFace(Vector3 towards)
    {
        var face = head.ToWorld(new(0, 0.1f, 0.1f));
        return knees.Concat(others).Any(joint => Hides(joint, face, towards, FaceRadius)) ? 0 : Math.Clamp((Vector3.Dot(head.Forward, towards) - Profile) / (Turned - Profile), 0, 1);
    }

    public bool OfBothKnees(Vector3 towards) =>
        !Hides(knees[0], knees[1].Position, towards, KneeRadius) && !Hides(knees[1], knees[0].Position, towards, KneeRadius)
        && !knees.Any(knee => others.Any(joint => Hides(joint, knee.Position, towards, KneeRadius)));

    static bool Hides(SceneObject joint, Vector3 place, Vector3 towards, float radius)
    {
        var apart = joint.Position - place;
        var depth = Vector3.Dot(apart, towards);
        return depth > 0 && (apart - depth * towards).Length() < radius;
    }
}
