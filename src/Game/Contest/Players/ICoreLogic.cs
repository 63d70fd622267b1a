namespace Game;

/// Shows a routine on its apparatus, in the contest and in films.
public interface ICoreLogic
{
    /// Only takes what it works with; nothing moves yet.
    void Lanch(CoreParamEntity param);

    /// Moves hall and camera to where the apparatus is used.
    void PlaceStage();

    // Routines: the way in, the moves, and the way out. The moves can also be shown alone.
    IEnumerator PlayBefore();
    IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves);
    IEnumerator PlayAfter();

    /// Silences the crowd that it has made cheer.
    void StopCoreSound();

    /// Lets go of everybody and is gone.
    void DestroySelf();
}

/// What a player works with, and ContestPreviewControl while moves are tried out.
public sealed class CoreParamEntity
{
    public required VimoRoleEntity CurRole;
    public required ContestData ContestData;
    public Camera? MainCamera;

    /// Cameras that move by a clip stand below it.
    public required SceneObject CameraAnimRoot;

    /// The hall, with everybody in it.
    public required SceneObject StageParent;

    /// Null when a film is shown: then there is no countdown and no bar.
    public ContestPlayDanceUIControl? PlayDanceUIControl;

    /// What a film is danced to: "dance_01". In a contest it is the hall's tune.
    public string? Tune;

    /// The page on which she puts her routine together. Only set while moves are tried out.
    public GameDanceSelectDanceUIControl? DanceSkillUIControl;
    public List<Vector3> Vector3List = [];
}
