namespace Game;

/// <summary>A place on a thing as a camera sees it, for whoever has to stand over it in the interface.</summary>
public sealed record VimoInCameraPos(Vector3 Pos, Camera? Camera = null, SceneObject? Trans = null)
{
    public Camera InCamera => Camera ?? Camera.Main!;
    public Vector3 WorldPos => Trans is { } thing ? thing.ToWorld(Pos) : Pos;
    public Vector3 ScreenPos => InCamera.ToScreen(WorldPos);

    /// <summary>Where the thing must lie for another camera to see it in the same place of the picture.</summary>
    public Vector3 GetPosByCamera(Camera other) => VimoRay.ConvertCameraPos(WorldPos, InCamera, other);
}
