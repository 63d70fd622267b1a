/*
 * Starts up to three independent tweens on one target, for place, angles and scale, each with its
 * own flag, end, time, ease and way of repeating. OnStart runs the three public methods in turn,
 * and each can be called again to start its tween anew. Each one sets the start value if that is
 * forced, makes the tween and hands it to Repeat.
 */
namespace Game;

/// <summary>Moves, turns or resizes a thing as soon as it is there: from a given start, or from where it is.</summary>
public sealed class UIAutoTransform : Component
{
    /// <summary>What moves: its own object, unless it is told another.</summary>
    public SceneObject? tweenTarget;

    /// <summary>
    /// `isLocalPos` decides the space of both startPos and endPos; startPos counts only with
    /// `forceStartPos`.
    /// </summary>
    public bool changePos, forceStartPos, isLocalPos = true;
    public Vector3 startPos, endPos;
    public float posTime = 1;
    public Ease posTweenType = Ease.Linear;
    public VimoTweenWrapMode posLoopType = VimoTweenWrapMode.Once;

    public bool changeEulr, forceStartEulr, isLocalEulr = true;
    public Vector3 startEulr, endEulr;
    public float eulrTime = 1;
    public Ease eulrTweenType = Ease.Linear;
    public VimoTweenWrapMode eulrLoopType = VimoTweenWrapMode.Once;

    public bool changeScale, forceStartScale;
    /// <summary>
    /// Left unset, endScale is zero, so `changeScale` alone shrinks the target to nothing.
    /// </summary>
    public Vector3 startScale, endScale;
    public float scaleTime = 1;
    public Ease scaleTweenType = Ease.Linear;
    public VimoTweenWrapMode scaleLoopType = VimoTweenWrapMode.Once;

    SceneObject Target => tweenTarget ?? Object;

    protected override void OnStart()
    {
        ChangePos();
        ChangeEurlangle();
        ChangeScale();
    }

    public void ChangePos()
    {
        if (!changePos) return;
        // The jump comes before the tween is made, so that it sets off from there: from x 0 to 100
        // in 2 seconds, linear, it is at 50 after one.
        if (forceStartPos && isLocalPos) Target.LocalPosition = startPos;
        else if (forceStartPos) Target.Position = startPos;
        Repeat(isLocalPos ? Target.MoveTo(endPos, posTime) : Target.MoveToWorld(endPos, posTime), posTweenType, posLoopType);
    }

    public void ChangeEurlangle()
    {
        if (!changeEulr) return;
        if (forceStartEulr && isLocalEulr) Target.LocalAngles = startEulr;
        else if (forceStartEulr) Target.Angles = startEulr;
        Repeat(isLocalEulr ? Target.TurnTo(endEulr, eulrTime) : Target.TurnToWorld(endEulr, eulrTime), eulrTweenType, eulrLoopType);
    }

    public void ChangeScale()
    {
        if (!changeScale) return;
        if (forceStartScale) Target.LocalScale = startScale;
        Repeat(Target.ScaleTo(endScale, scaleTime), scaleTweenType, scaleLoopType);
    }

    /// <summary>
    /// Once needs no branch: the tween then gets only its ease and runs a single time.
    /// </summary>
    static void Repeat(Tween tween, Ease ease, VimoTweenWrapMode loop)
    {
        tween.With(ease);
        if (loop == VimoTweenWrapMode.PingPong) tween.BackAndForth();
        else if (loop == VimoTweenWrapMode.Loop) tween.Repeat();
    }
}
