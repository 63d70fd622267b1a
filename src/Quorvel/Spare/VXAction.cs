/*
 * Starts tweens on scene objects, graphics and cameras, each with an optional easing. Methods that
 * return a Tween start it at once, from the state the object has then. Those that return an
 * IEnumerator do nothing until a routine runs them. The image and camera routines wait on their
 * tween through Run, while the MoveGameobject routines start theirs and wait for the same length
 * of time. Stop cancels by object, whichever method started the tween.
 */
namespace Quorvel;

/// <summary>Moves, turns and colours objects over time. All of it belongs to the object and ends with it.</summary>
public static class VXAction
{
    // ------------------------------------------------------------------ in the world

    public static Tween Move(SceneObject thing, Vector3 endPos, float duration, Ease easetype = Ease.Linear) => thing.MoveToWorld(endPos, duration).With(easetype);
    public static Tween Move(SceneObject thing, IReadOnlyList<Vector3> points, float duration, Ease easetype = Ease.Linear) => thing.MoveAlongWorld(points, duration).With(easetype);
    /// <summary>
    /// Only the start value is read here. Set_X later takes the current position and replaces X
    /// alone, so MoveX and MoveY can run on one thing together.
    /// </summary>
    public static Tween MoveX(SceneObject thing, float x, float duration, Ease easetype = Ease.Linear) => Tweens.Value(thing, thing.Position.X, x, duration, thing.Set_X).With(easetype);
    public static Tween MoveY(SceneObject thing, float y, float duration, Ease easetype = Ease.Linear) => Tweens.Value(thing, thing.Position.Y, y, duration, thing.Set_Y).With(easetype);
    public static Tween MoveZ(SceneObject thing, float z, float duration, Ease easetype = Ease.Linear) => Tweens.Value(thing, thing.Position.Z, z, duration, thing.Set_Z).With(easetype);

    public static Tween RotateTo(SceneObject thing, Vector3 endAngle, float duration, Ease easetype = Ease.Linear) => thing.TurnToWorld(endAngle, duration).With(easetype);
    /// <summary>
    /// The other two angles are read once, at the call, and become part of the goal.
    /// </summary>
    public static Tween RotateToX(SceneObject thing, float angle, float duration, Ease easetype = Ease.Linear) => RotateTo(thing, thing.Angles with { X = angle }, duration, easetype);
    public static Tween RotateToY(SceneObject thing, float angle, float duration, Ease easetype = Ease.Linear) => RotateTo(thing, thing.Angles with { Y = angle }, duration, easetype);
    public static Tween RotateToZ(SceneObject thing, float angle, float duration, Ease easetype = Ease.Linear) => RotateTo(thing, thing.Angles with { Z = angle }, duration, easetype);

    // ------------------------------------------------------------------ seen from the parent

    public static Tween MoveLocal(SceneObject thing, Vector3 endPos, float duration, Ease easetype = Ease.Linear) => thing.MoveTo(endPos, duration).With(easetype);
    public static Tween MoveLocalX(SceneObject thing, float x, float duration, Ease easetype = Ease.Linear) => thing.MoveX(x, duration).With(easetype);
    public static Tween MoveLocalY(SceneObject thing, float y, float duration, Ease easetype = Ease.Linear) => thing.MoveY(y, duration).With(easetype);
    /// <summary>
    /// Runs through Tweens.Value with SetLocal_Z as the setter, which leaves local X and Y alone.
    /// </summary>
    public static Tween MoveLocalZ(SceneObject thing, float z, float duration, Ease easetype = Ease.Linear) => Tweens.Value(thing, thing.LocalPosition.Z, z, duration, thing.SetLocal_Z).With(easetype);

    public static Tween ScaleTo(SceneObject thing, Vector3 endScale, float duration, Ease easetype = Ease.Linear) => thing.ScaleTo(endScale, duration).With(easetype);

    /// <summary>Grows and shrinks the thing until Stop.</summary>
    public static Tween ScalePingPongTo(SceneObject thing, Vector3 endScale, float duration, Ease easetype = Ease.Linear) => ScaleTo(thing, endScale, duration, easetype).BackAndForth();

    // ------------------------------------------------------------------ looks

    /// <summary>Colours what the thing shows in the interface, or all materials of its mesh.</summary>
    public static Tween Color(SceneObject thing, Color color, float duration, Ease easetype = Ease.Linear)
    {
        // A Graphic takes precedence: when there is one, the materials aren't touched.
        if (thing.Get<Graphic>() is { } graphic) return graphic.ColorTo(color, duration).With(easetype);
        var materials = VXTool.Materials(thing);
        // The first material supplies the start colour for all of them. Without materials the
        // start is a default vector and the loop below has nothing to colour.
        return Tweens.Start(thing, duration, () => materials is [var first, ..] ? first.Color.Vector : default, (from, t) =>
        {
            // All materials get the same mix: with a red first and a blue second one on the way to
            // white, both are (1, 0.5, 0.5) at t = 0.5. Engine.Color is written out because Color
            // alone would mean the method here.
            foreach (var material in materials) material.Color = Engine.Color.Lerp(new(from.X, from.Y, from.Z, from.W), color, t);
        }).With(easetype);
    }

    // ------------------------------------------------------------------ routines; stopping them stops the change

    /// <summary>Runs in real time, also while the game stands still.</summary>
    public static IEnumerator MoveImageAlpha(Graphic? image, float alpha, float time)
    {
        // A negative time changes nothing, unlike in MoveCameraRectX, where it sets the value at
        // once.
        if (image == null || time < 0) yield break;
        alpha = Math.Clamp(alpha, 0, 1);
        if (time == 0) image.Alpha = alpha;
        else yield return Run(Tweens.Value(image, image.Alpha, alpha, time, value => image.Alpha = value).InRealTime());
    }

    /// <summary>Slides the camera's part of the screen sideways.</summary>
    public static IEnumerator MoveCameraRectX(Camera? camera, float value, float time)
    {
        if (camera == null) yield break;
        // Replaces only X of the viewport; it serves both the immediate change and each step of
        // the tween.
        void Set(float x) => camera.Viewport = camera.Viewport with { X = x };
        if (time <= 0) Set(value);
        else yield return Run(Tweens.Value(camera, camera.Viewport.X, value, time, Set));
    }

    static IEnumerator Run(Tween tween)
    {
        // The finally block runs when the tween has ended, and also when the enumerator is
        // disposed halfway, which is how the tween ends together with its routine.
        try { yield return tween; }
        finally { tween.Cancel(); }
    }

    /// <summary>Counted on a screen 768 pixels high.</summary>
    public static void MoveCameraRectXByPixels(Camera? camera, float pixels, float time, bool pMoveLeft = false)
    {
        // Turns pixels into a share of the screen's width. A 2048 by 1536 window counts as 1024
        // wide, so 256 pixels make 0.25. The result is the viewport X to arrive at, not a distance
        // from the present one; pMoveLeft makes it -0.25.
        var part = pixels / (Window.Size.X * 768 / Window.Size.Y);
        if (camera != null) Routines.Start(null, MoveCameraRectX(camera, pMoveLeft ? -part : part, time));
    }

    public static IEnumerator MoveGameobject(SceneObject thing, Vector3 pos, Vector3 eulerAngles, float time, Ease easeType = Ease.Linear, Action? onComplete = null)
    {
        // Both tweens start in the same step and last equally long, so one wait covers them.
        // onComplete follows that wait and not the tweens themselves.
        Move(thing, pos, time, easeType);
        RotateTo(thing, eulerAngles, time, easeType);
        yield return Wait.Seconds(time);
        onComplete?.Invoke();
    }

    /// <summary>Moves the thing to the place where the other one is now.</summary>
    public static IEnumerator MoveGameobject(SceneObject thing, SceneObject followTrans, float time, Ease easeType = Ease.Linear, Action? onComplete = null) =>
        MoveGameobject(thing, followTrans.Position, followTrans.Angles, time, easeType, onComplete);

    /// <summary>Seen from the parent.</summary>
    public static IEnumerator MoveGameobject(SceneObject thing, Vector3 pos, float time)
    {
        // Position only: the angles stay, and the easing is the linear default.
        MoveLocal(thing, pos, time);
        yield return Wait.Seconds(time);
    }

    /// <summary>Ends all its movements, and leaves it where it is.</summary>
    public static void Stop(SceneObject thing) => Tweens.Cancel(thing);
}
