/*
 * Looks at the first touch on each update: the first one seen stores its place, and later updates
 * measure from there. An update without touches resets both flags, which makes the next swipe
 * possible.
 */
namespace Game;

/// <summary>Tells when a finger that is down has moved far enough, once until it is lifted.</summary>
public sealed class GestureController : Component
{
    /// <summary>In pixels.</summary>
    public float dragThreshold = 0.05f;

    public event Action OnSwipeEvent = delegate { };

    Vector2 _firstTouchPos;
    bool _isDrag, _isMouseDown;

    public void Reset() => (_isDrag, _isMouseDown) = (false, false);

    protected override void OnStart() => Reset();

    protected override void OnUpdate()
    {
        if (Input.Touches is not [var touch, ..])
        {
            Reset();
            return;
        }
        if (!_isMouseDown) OnTouchBegin(touch.Position);
        else OnTouchMove(touch.Position);
    }

    void OnTouchBegin(Vector2 place) => (_firstTouchPos, _isMouseDown) = (place, true);

    void OnTouchMove(Vector2 place)
    {
        // The distance is the straight line from the first place, not the way travelled, and must
        // exceed the threshold.
        if (_isDrag || Vector2.Distance(_firstTouchPos, place) <= dragThreshold) return;
        _isDrag = true;
        Log.Info("Swipe detected");
        OnSwipeEvent();
    }
}
