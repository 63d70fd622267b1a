namespace Game;

/// <summary>The points of the floor between which she travels: its four corners, and the middle.</summary>
public sealed class DancePosControl : Component
{
    /// <summary>How far each corner is from the middle, in metres.</summary>
    public const float Reach = 5.0106f;

    public SceneObject[] PointTransform = [];
    public SceneObject CenterPoint = null!;

    /// <summary>The corner where she is or, in the middle, the one that she came from.</summary>
    public int CurPointIndex;
    public bool isCenter;

    [Template("prop/FloorPosFummy")]
    static SceneObject Build() => new SceneObject("FloorPosFummy").With<DancePosControl>(points =>
    {
        points.PointTransform =
        [
            new SceneObject("0").At(0, 0, -Reach),
            new SceneObject("1").At(Reach, 0),
            new SceneObject("2").At(0, 0, Reach),
            new SceneObject("3").At(-Reach, 0),
        ];
        points.Object.Add(points.PointTransform).Add(new SceneObject("center").Is(out points.CenterPoint));
    });

    /// <summary>Where a move takes her.</summary>
    public Vector3 GetTargetPoint(SkillMoveType move, out int index)
    {
        var count = PointTransform.Length;
        index = move switch
        {
            SkillMoveType.Diagonaphal => (CurPointIndex + 2) % count,
            SkillMoveType.Sideline    => (CurPointIndex + count - 1) % count,
            _                         => CurPointIndex,
        };
        return (move == SkillMoveType.Center ? CenterPoint : PointTransform[index]).LocalPosition;
    }
}
