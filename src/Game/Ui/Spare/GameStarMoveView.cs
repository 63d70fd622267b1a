namespace Game;

/// <summary>Keeps its object in the same place of its parent as another object has in its own.</summary>
public sealed class GameStarMoveView : Component
{
    public SceneObject? targetTrans;

    protected override void OnLateUpdate()
    {
        if (targetTrans != null) Object.LocalPosition = targetTrans.LocalPosition with { Z = 0 };
    }
}
