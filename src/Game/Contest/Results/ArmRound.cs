namespace Game;

/// <summary>Her coach's hand lies on her shoulder as long as the coach kneels beside her; after the marks she holds her coach, too.</summary>
public sealed class ArmRound : Component
{
    /// <summary>The coach kneels when her hips are lower than this.</summary>
    const float Kneels = 0.72f;

    /// <summary>No hand gets farther from its shoulder, in metres.</summary>
    const float Reachable = 0.52f;

    VimoRoleEntity coach = null!, her = null!;
    SceneObject hips = null!, neck = null!, coachShoulder = null!, shoulder = null!, elbow = null!;
    Reach answer = null!;

    /// <summary>She holds her coach, too.</summary>
    public bool Mutual;

    /// <summary>Both let go.</summary>
    public bool Free;

    public static ArmRound Of(VimoRoleEntity coach, VimoRoleEntity her) => coach.Object.Add<ArmRound>(hug =>
    {
        (hug.coach, hug.her) = (coach, her);
        (hug.hips, hug.neck, hug.coachShoulder) = (coach.Bone("Pelvis"), coach.Bone("Neck"), coach.Bone("L UpperArm"));
        (hug.shoulder, hug.elbow) = (her.Bone("L UpperArm"), her.Bone("L Forearm"));
        Reach.Of(coach, left: true, hug.OnHerArm, elbow: new(0, -0.25f, -1), grip: 24, seconds: 0.28f);
        hug.answer = Reach.Of(her, left: false, hug.OnTheCoach, elbow: new(0.2f, -1, 0.5f), grip: 12, seconds: 0.35f);
    });

    /// <summary>Lets her arm down again: the coach goes with the hall, but she goes home.</summary>
    protected override void OnDestroyed()
    {
        if (answer != null) answer.Destroy();
    }

    bool Near => !Free && Object.ActiveInScene && hips.Position.Y - coach.Object.Position.Y < Kneels;

    /// <summary>Where the coach's hand lies: on the outer side of her far arm and a little to the front. Farther back it would look like a fist
    /// beside her.</summary>
    Reach.Hold? OnHerArm()
    {
        const float below = 0.050f, fromBone = 0.031f, toFront = 29 * MathF.PI / 180;
        if (!Near) return null;
        var down = Vector3.Normalize(elbow.Position - shoulder.Position);
        var outside = -her.Object.Right;
        // An arm that is stretched out to the side has no outer side.
        var lifted = Vector3.Dot(outside, down);
        if (lifted > 0.85f) return null;
        outside = Vector3.Normalize(outside - down * lifted);
        var front = Vector3.Cross(down, outside);
        if (Vector3.Dot(front, her.Object.Forward) < 0) front = -front;
        var (sin, cos) = MathF.SinCos(toFront);
        var way = outside * cos + front * sin;
        var place = shoulder.Position + down * below + way * fromBone;
        if (Vector3.Distance(place, coachShoulder.Position) > Reachable) return null;
        return new(place, Palm: -way, Fingers: front * cos - outside * sin + down * 0.25f);
    }

    /// <summary>Where her own hand lies: on her coach's chest, from before. Behind the coach it would go through the coach's arm.</summary>
    Reach.Hold? OnTheCoach()
    {
        if (!Mutual || !Near) return null;
        var ahead = coach.Object.Forward;
        var place = Vector3.Lerp(neck.Position, coachShoulder.Position, 0.45f) - Vector3.UnitY * 0.060f + ahead * 0.085f;
        return new(place, Palm: -ahead, Fingers: coach.Object.Right + Vector3.UnitY * 0.5f);
    }
}
