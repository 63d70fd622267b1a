namespace Game;

/// <summary>Moves the camera by a clip, which leads two marks: where the camera stands, and what it looks at. One films at a time.
/// The second mark's size is the lens, as a part of the angle that the scene has chosen.</summary>
public sealed class GameCameraAniControl : Component
{
    /// <summary>From one picture to the next no camera flies so far: there the film was cut.</summary>
    const float Cut = 0.6f;

    /// <summary>The film of her routine lies over the upper edge: she is seen so much lower, as a part of the picture's height.</summary>
    const float Lower = 0.03f;

    /// <summary>The camera that is moved. Set it before filming.</summary>
    public static Camera? mainCamera;

    /// <summary>The camera that is moved now or, without one, the scene's own.</summary>
    public static Camera? Watching => mainCamera != null ? mainCamera : Camera.Main;

    /// <summary>Who is filmed. Films are made for what she does when all goes well; when it doesn't, the camera turns after her head.</summary>
    public static VimoRoleEntity? Star;

    /// <summary>The part of the picture's width that buttons take at its right edge. Her head stays beside them.</summary>
    public static float Taken;

    static GameCameraAniControl? m_CameraControl;

    SceneObject m_MoveTrans = null!, m_LookTrans = null!;
    ClipPlayer m_Ani = null!;
    Clip film = null!;
    SceneObject? head;

    /// <summary>How far the camera is turned after her head: to the right, and up.</summary>
    Vector2 turned;

    bool begins = true;

    static GameCameraAniControl() => Stage.Emptied += () => (mainCamera, Star) = (null, null);

    public float Length => film.Length;
    public float Time => m_Ani.Time;
    public bool IsPlaying => m_Ani.Playing;

    /// <summary>How fast the shot that is running goes on. At 1 it is as fast as it was made.</summary>
    public static float Speed { set { if (m_CameraControl != null) m_CameraControl.m_Ani.Speed = value; } }

    /// <summary>Begins a shot, in which a clip moves the camera, and ends the one that was running. Null when there is no such clip.</summary>
    public static GameCameraAniControl? CreateCameraAnim(string path, SceneObject parent, float speed = 1)
    {
        ClearCameraAnim();
        if (ResourceManager.Load<Clip>(path) is not { } film) return null;
        var shot = m_CameraControl = new SceneObject(film.Name).With<ClipPlayer>(player =>
        {
            player.Clips = [film];
            player.PlayOnWake = film.Name;
            player.Speed = speed;
        }).Add<GameCameraAniControl>();
        shot.film = film;
        shot.Object.Is(out shot.m_Ani).Add(new SceneObject("m_MoveTrans").Is(out shot.m_MoveTrans), new SceneObject("m_LookTrans").Is(out shot.m_LookTrans)).Enter(parent);
        // The next picture that is drawn already shows the new shot.
        Stage.After(0, shot, shot.Look);
        return shot;
    }

    /// <summary>Whenever `when` says so she looks at the camera, over her shoulder if need be: in her gymnastics one would see only hair.</summary>
    public static void ShowFace(VimoRoleEntity her, Func<bool> when) =>
        Gaze.Of(her, () => when() && Watching is { Destroyed: false } eye ? eye.Object.Position : null, turns: 62, cares: 150);

    /// <summary>The shot that is running goes on where so many seconds are left of it, if it isn't there yet.</summary>
    public static void GoToLast(float seconds)
    {
        if (m_CameraControl is not { Destroyed: false } shot || shot.m_Ani.Time > shot.Length - seconds - 0.1f) return;
        shot.m_Ani.Time = shot.Length - seconds;
        shot.begins = true;
    }

    /// <summary>Ends the shot that is running. The camera stays where it is, with its own lens.</summary>
    public static void ClearCameraAnim()
    {
        if (m_CameraControl != null) m_CameraControl.Object.Destroy();
        m_CameraControl = null;
        if (mainCamera != null) mainCamera.Lens = 1;
    }

    /// <summary>A film that is over leaves the camera where it was last, though she may be somewhere else already.</summary>
    protected override void OnLateUpdate()
    {
        if (mainCamera == null || !m_Ani.Playing) return;
        StayBeforeACut();
        var before = mainCamera.Object.Position;
        Look();
        FollowHerHead(mainCamera, atOnce: begins || Vector3.DistanceSquared(before, mainCamera.Object.Position) >= Cut * Cut);
        begins = false;
    }

    void Look()
    {
        if (mainCamera == null) return;
        mainCamera.Object.Position = m_MoveTrans.Position;
        mainCamera.Object.LookAt(m_LookTrans.Position);
        mainCamera.Lens = m_LookTrans.LocalScale.X;
        mainCamera.Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, -float.DegreesToRadians(mainCamera.FieldOfView * mainCamera.Lens * Lower));
    }

    /// <summary>Turns the camera so that her head stays in the picture, also in a high window, which shows less of what is beside her. From near
    /// her face is never much below the middle; from farther away it may be at the lower edge, when she stands on her hands.</summary>
    void FollowHerHead(Camera camera, bool atOnce)
    {
        const float radius = 0.19f, top = 0.94f, bottom = 0.9f, near = 0.7f, bust = -0.1f, quick = 7;
        if (head == null && Star != null) head = Star.Head;
        // Before she comes out the film is about the hall.
        if (head == null || !head.ActiveInScene) return;
        var middle = new Vector3(0, 0.1f, 0);
        camera.Clear = (head, middle, radius);
        var seen = camera.Object.ToLocal(head.ToWorld(middle));
        var half = MathF.Tan(float.DegreesToRadians(camera.FieldOfView * camera.Lens / 2)) * seen.Z;
        if (half <= 0) return;
        var lowest = half < near ? bust * half : radius - bottom * half;
        var side = Math.Max(top * half * camera.SurfaceSize.X / camera.SurfaceSize.Y - radius, 0);
        var right = Math.Max(side - 2 * Taken * half * camera.SurfaceSize.X / camera.SurfaceSize.Y, 0);
        var wanted = new Vector2(
            MathF.Atan2(seen.X - Math.Clamp(seen.X, -side, right), seen.Z),
            MathF.Atan2(seen.Y - Math.Clamp(seen.Y, lowest, Math.Max(top * half - radius, lowest)), seen.Z));
        turned = atOnce ? wanted : Vector2.Lerp(turned, wanted, 1 - MathF.Exp(-quick * Clock.Delta));
        camera.Object.LocalRotation *= Quaternion.CreateFromYawPitchRoll(turned.X, -turned.Y, 0);
    }

    /// <summary>Where the film was cut the camera stays at its last place until the next picture, instead of flying to the new one.</summary>
    void StayBeforeACut()
    {
        var last = (int)(m_Ani.Time * Clip.FramesPerSecond);
        if (film.Tracks is not [{ Places: var places }, { Places: var aims, Scales: var lenses }] || last + 1 >= places.Length) return;
        if (Vector3.DistanceSquared(places[last], places[last + 1]) < Cut * Cut) return;
        m_MoveTrans.LocalPosition = places[last];
        m_LookTrans.LocalPosition = aims[last];
        if (lenses.Length > 0) m_LookTrans.LocalScale = lenses[last];
    }
}
