namespace Game;

/// <summary>Shows a routine on its apparatus, in the contest and in films.</summary>
public interface ICoreLogic
{
    /// <summary>Only takes what it works with; nothing moves yet.</summary>
    void Lanch(CoreParamEntity param);

    /// <summary>Moves hall and camera to where the apparatus is used.</summary>
    void PlaceStage();

    // Routines: the way in, the moves, and the way out. The moves can also be shown alone.
    IEnumerator PlayBefore();
    IEnumerator PlayCoreLogic(IReadOnlyList<GameSkillsData> moves);
    IEnumerator PlayAfter();

    /// <summary>Silences the crowd that it has made cheer.</summary>
    void StopCoreSound();

    /// <summary>Lets go of everybody and is gone.</summary>
    void DestroySelf();
}

/// <summary>What a player works with, and ContestPreviewControl while moves are tried out.</summary>
public sealed class CoreParamEntity
{
    public required VimoRoleEntity CurRole;
    public required ContestData ContestData;
    public Camera? MainCamera;

    /// <summary>Cameras that move by a clip stand below it.</summary>
    public required SceneObject CameraAnimRoot;

    /// <summary>The hall, with everybody in it.</summary>
    public required SceneObject StageParent;

    /// <summary>Null when a film is shown: then there is no countdown and no bar.</summary>
    public ContestPlayDanceUIControl? PlayDanceUIControl;

    /// <summary>What a film is danced to: "dance_01". In a contest it is the hall's tune.</summary>
    public string? Tune;

    /// <summary>The page on which she puts her routine together. Only set while moves are tried out.</summary>
    public GameDanceSelectDanceUIControl? DanceSkillUIControl;
    public List<Vector3> Vector3List = [];
}
