namespace Game;

/// <summary>Both hands before her chest, with their backs to us, and her fingers drum in the air. Only one of them has been painted: the other
/// wears the same nails.</summary>
sealed class ShownHands : Component
{
    /// <summary>From the joint of her head to the middle of a hand: to the side, up, ahead; metres.</summary>
    static readonly Vector3 place = new(0.046f, -0.125f, 0.190f);

    /// <summary>How far her fingers lean outwards, and how far each joint closes, in degrees: at rest they bend back, so that her nails are
    /// seen.</summary>
    const float Leans = 0.20f, Rests = -5, Drums = 16;

    const float Pace = 9;

    readonly List<SceneObject> copies = [];
    Reach[] arms = [];
    SceneObject head = null!;
    float time;

    public static ShownHands Of(VimoRoleEntity her, IEnumerable<NailItemTag> nails) => her.Object.Add<ShownHands>(shown =>
    {
        shown.head = her.Body.GetBone(VimoRoleBoneID.Head)!;
        shown.arms = [.. from left in (bool[])[true, false] select Reach.Of(her, left, () => shown.Hold(left ? -1 : 1), elbow: new(0.45f, -1, -0.1f), grip: Rests, seconds: 0.05f)];
        foreach (var nail in nails) shown.Copy(her, nail);
    });

    Reach.Hold Hold(float side)
    {
        var (right, ahead) = (Object.Right, Object.Forward);
        return new(head.Position + right * (side * place.X) + Vector3.UnitY * place.Y + ahead * place.Z, -ahead, Vector3.UnitY + right * (side * Leans));
    }

    void Copy(VimoRoleEntity her, NailItemTag tag)
    {
        if (tag.Nail is not { } nail || her.Dress.GetBone($"nail_{tag.index:D2}") is not { } bone || her.Dress.GetBone(bone.Parent!.Name.Replace(" L ", " R ")) is not { } finger) return;
        // Her hands mirror each other, and so does a nail its two halves: turned round it fits.
        var along = Vector3.Normalize(finger.LocalPosition);
        var turned = Turn.About(Vector3.UnitY, 2 * float.RadiansToDegrees(MathF.Atan2(along.X, along.Z)));
        if (bone.Name == NailRoleEntity.Thumb) turned = Turn.About(along, 2 * NailRoleEntity.ThumbLies) * turned;
        var place = new SceneObject(bone.Name) { LocalPosition = bone.LocalPosition * new Vector3(-1, 1, 1), LocalRotation = turned * bone.LocalRotation, LocalScale = bone.LocalScale };
        var copy = new SceneObject("Copy").With<SkinnedRenderer>(shown =>
        {
            shown.Mesh = nail.Mesh;
            shown.Materials = nail.Materials;
            shown.Skeleton = place;
        });
        finger.Add(place);
        her.Object.Add(copy);
        copies.AddRange([place, copy]);
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        foreach (var arm in arms) arm.Grip = Rests + Drums * MathF.Max(MathF.Sin(time * Pace), 0) * (time < 1.4f ? 1 : 0);
    }

    protected override void OnDestroyed()
    {
        foreach (var copy in copies) copy.Destroy();
        foreach (var arm in arms) arm.Destroy();
    }
}
