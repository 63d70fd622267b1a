namespace Game;

/// <summary>Sends the hand with that number along a way. The way is given in its parent's space if true, else in the world.</summary>
public sealed class GameHandTipShowSignal : Signal<int, bool, Vector3[]>;
public sealed class GameHandTipHideSignal : Signal<int>;

/// <summary>Tells that the hand with that number has shown its way to the end.</summary>
public sealed class GameHandTipFinishSignal : Signal<int>;

/// <summary>A hand that a scene has put somewhere and calls by its number: it goes along a way a few times and tells when it is done.</summary>
public sealed class VimoHandTipView : GameView
{
    public int selfIndex, moveNum = 3;
    public float timeDuration = 1;

    /// <summary>True if the hand presses before it moves.</summary>
    public bool playHandAnimFirst;

    /// <summary>What moves, and what shows where it begins and where it ends.</summary>
    public SceneObject moveParentObj = null!;
    public SceneObject? arrawTrans, circleTipTrans;

    Vector3[] movePoints = [];
    bool useLocalPos;
    Routine? playing;

    [Inject] GameHandTipShowSignal showSignal { get; set; } = null!;
    [Inject] GameHandTipHideSignal hideSignal { get; set; } = null!;
    [Inject] GameHandTipFinishSignal finishSignal { get; set; } = null!;

    public bool showTipEffect => playing is { Ended: false };

    public static SceneObject Build(int index, bool presses = true) => new SceneObject($"HandTip {index}").With<VimoHandTipView>(tip =>
    {
        tip.selfIndex = index;
        tip.playHandAnimFirst = presses;
        tip.Object.Add(Kit.Picture("UI/tap_ring").Is(out tip.circleTipTrans), GuideHand.Build("Hand", taps: false).Is(out tip.moveParentObj));
    });

    protected override void AddListeners()
    {
        showSignal.AddListener(ProcessTipHandEvent);
        hideSignal.AddListener(ProcessHideTipHandEvent);
        moveParentObj ??= Object;
        Object.LocalScale = Vector3.Zero;
    }

    /// <summary>Sends the hand along a way, unless it is still on one.</summary>
    void ProcessTipHandEvent(int pIndex, bool pIsLocalPos, Vector3[] pPoints)
    {
        if (pIndex != selfIndex || showTipEffect || pPoints is not [var first, ..] || !Object.ActiveInScene) return;
        useLocalPos = pIsLocalPos;
        movePoints = pPoints;
        Object.LocalScale = Vector3.One;
        var way = first - pPoints[^1];
        if (arrawTrans is { } arrow)
        {
            Put(arrow, first);
            arrow.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));
        }
        Put(moveParentObj, first);
        if (circleTipTrans is { } ring) Put(ring, pPoints[^1]);
        playing = StartRoutine(PlayTipHandAnim());
    }

    void ProcessHideTipHandEvent(int pIndex)
    {
        if (pIndex != selfIndex) return;
        playing?.Stop();
        Tweens.Cancel(moveParentObj);
        Object.LocalScale = Vector3.Zero;
    }

    void Put(SceneObject thing, Vector3 place)
    {
        if (useLocalPos) thing.LocalPosition = place;
        else thing.Position = place;
    }

    IEnumerator PlayTipHandAnim()
    {
        for (var pass = 0; pass < moveNum; pass++)
        {
            Put(moveParentObj, movePoints[0]);
            if (playHandAnimFirst && moveParentObj.Get<GuideHand>() is { } hand) yield return hand.Press();
            if (movePoints.Length > 1) yield return MoveTipHand();
        }
        Object.LocalScale = Vector3.Zero;
        if (moveNum > 0) finishSignal.Dispatch(selfIndex);
    }

    /// <summary>Moves the hand along its way: straight for few points, in a curve for more.</summary>
    Tween MoveTipHand()
    {
        var goal = movePoints[^1];
        if (movePoints.Length > 3) return Tweens.Value(moveParentObj, 0, 1, timeDuration, part => Put(moveParentObj, Curve.Through(movePoints, part)));
        return useLocalPos ? moveParentObj.MoveTo(goal, timeDuration) : moveParentObj.MoveToWorld(goal, timeDuration);
    }
}
