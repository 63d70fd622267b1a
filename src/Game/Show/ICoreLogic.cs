namespace Game;

/// Shows a routine on its apparatus. The same player serves whoever wants to see it.
public interface ICoreLogic
{
    /// Hands over what the player works with. Nothing moves yet.
    void Lanch(CoreParamEntity param);

    // Routines: the way in, the moves, and the way out.
    IEnumerator PlayBefore();
    IEnumerator PlayCoreLogic(IReadOnlyList<ContestMove> moves);
    IEnumerator PlayAfter();
}

/// What a player works with.
public sealed class CoreParamEntity
{
    public required VimoRoleEntity CurRole;

    /// The hall, with everybody in it.
    public required SceneObject StageParent;

    /// Cameras that move by a clip stand below it.
    public required SceneObject CameraAnimRoot;
    public required ContestPlayDanceUIControl PlayDanceUIControl;
}
