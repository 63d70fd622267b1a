namespace Game;

/// Follows something that moves.
public sealed class GameStarMoveView : Component
{
    public SceneObject? targetTrans;

    protected override void OnLateUpdate()
    {
        if (targetTrans != null) Object.LocalPosition = targetTrans.LocalPosition with { Z = 0 };
    }
}
