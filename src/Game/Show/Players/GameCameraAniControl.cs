namespace Game;

/// Moves the camera by a clip, which leads two marks: where the camera stands, and what it looks at. One films at a time.
public sealed class GameCameraAniControl : Component
{
    /// The camera that is moved. Set it before filming.
    public static Camera? mainCamera;

    static GameCameraAniControl? m_CameraControl;

    SceneObject m_MoveTrans = null!, m_LookTrans = null!;
    ClipPlayer m_Ani = null!;

    static GameCameraAniControl() => Stage.Emptied += () => mainCamera = null;

    public float Length => m_Ani.Length();
    public bool IsPlaying => m_Ani.Playing;

    /// Ends the shot that was running. Null when there is no such clip.
    public static GameCameraAniControl? CreateCameraAnim(string path, SceneObject parent, float speed = 1)
    {
        ClearCameraAnim();
        if (ResourceManager.Load<Clip>(path) is not { } clip) return null;
        SceneObject place = new("m_MoveTrans"), aim = new("m_LookTrans");
        return m_CameraControl = new SceneObject(clip.Name, place, aim)
            .With<ClipPlayer>(player =>
            {
                player.Clips = [clip];
                player.PlayOnWake = clip.Name;
                player.Speed = speed;
            })
            .With<GameCameraAniControl>(control =>
            {
                control.m_MoveTrans = place;
                control.m_LookTrans = aim;
                control.m_Ani = control.Get<ClipPlayer>()!;
            }).Enter(parent).Get<GameCameraAniControl>();
    }

    /// The camera stays where it is.
    public static void ClearCameraAnim()
    {
        if (m_CameraControl != null) m_CameraControl.Object.Destroy();
        m_CameraControl = null;
    }

    protected override void OnLateUpdate()
    {
        if (mainCamera == null) return;
        mainCamera.Object.Position = m_MoveTrans.Position;
        mainCamera.Object.LookAt(m_LookTrans.Position);
    }
}
