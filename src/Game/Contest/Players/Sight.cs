namespace Game;

/// <summary>What can be seen of her by somebody who is far away in some direction.</summary>
public sealed class Sight
{
    const float Profile = 0.1f, Turned = 0.45f, FaceRadius = 0.11f, KneeRadius = 0.06f;

    readonly SceneObject head;
    readonly SceneObject[] knees, others, hips, feet;

    public Sight(VimoRoleEntity her)
    {
        head = her.Head;
        knees = [her.Bone("L Calf"), her.Bone("R Calf")];
        hips = [her.Bone("Pelvis"), her.Bone("L Thigh"), her.Bone("R Thigh")];
        feet = [her.Bone("L Foot"), her.Bone("R Foot")];
        others = [.. hips, .. feet];
    }

    /// <summary>How well her face is seen, from 0, turned away or hidden, to 1; far below 0 when such a picture would hurt her.</summary>
    public float OfHerFace(Vector3 towards)
    {
        const float away = 7, nearly = 0.1f, never = -30;
        if (Hurts(hips[0].Position + towards * away) > Modesty.Most - nearly) return never;
        var face = head.ToWorld(new(0, 0.1f, 0.1f));
        return knees.Concat(others).Any(joint => Hides(joint, face, towards, FaceRadius)) ? 0 : Math.Clamp((Vector3.Dot(head.Forward, towards) - Profile) / (Turned - Profile), 0, 1);
    }

    public bool OfBothKnees(Vector3 towards) =>
        !Hides(knees[0], knees[1].Position, towards, KneeRadius) && !Hides(knees[1], knees[0].Position, towards, KneeRadius)
        && !knees.Any(knee => others.Any(joint => Hides(joint, knee.Position, towards, KneeRadius)));

    /// <summary>How much a picture from there would hurt her: see Modesty.</summary>
    public float Hurts(Vector3 eye) => Modesty.SitsOpen(Pose, eye) ? 1 : Modesty.Hurt(Pose, eye);

    public Modesty.Pose Pose
    {
        get
        {
            Modesty.Leg Leg(int side) => new(hips[1 + side].Position, knees[side].Position, feet[side].Position);
            return new(hips[0].Position, hips[0].Rotation, Leg(0), Leg(1));
        }
    }

    static bool Hides(SceneObject joint, Vector3 place, Vector3 towards, float radius)
    {
        var apart = joint.Position - place;
        var depth = Vector3.Dot(apart, towards);
        return depth > 0 && (apart - depth * towards).Length() < radius;
    }
}
