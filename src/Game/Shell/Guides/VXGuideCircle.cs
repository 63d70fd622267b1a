/*
 * Marks a spot with a ring that a routine switches on and off, while a tween moves an arrow
 * towards it. SetTipPosition and SetArrowEnable only store values; ShowTip reads them when it
 * starts, so later changes wait for the next call. Each start first stops and hides the one
 * before.
 */
namespace Game;

/// <summary>The side of the circle on which the arrow stands.</summary>
public enum GuideArrowType { Left, Right, Up, Down }

/// <summary>A blinking circle round a spot, with an arrow that bounces towards it.</summary>
public sealed class VXGuideCircle : Component
{
    const float Blink = 0.5f;

    SceneObject targetCircle = null!;
    TweenPosition targetArrow = null!;
    Vector3 m_TipPos;
    GuideArrowType m_ArrowType;
    Routine? blinking;

    /// <summary>Whether there is an arrow at all.</summary>
    public bool ArrowEnable = true;

    [Template("UI_GuideCircle")]
    public static SceneObject Build() => new SceneObject("Circle").With<VXGuideCircle>(guide =>
    {
        guide.Object.Add(
            Kit.Picture("UI/tap_ring").Is(out guide.targetCircle),
            Kit.Picture("UI/arrow_up").With<TweenPosition>(way => way.type = Ease.InOutSine).Is(out guide.targetArrow));
        foreach (var part in guide.Object.Children) part.Active = false;
    });

    public void SetArrowEnable(bool enable) => ArrowEnable = enable;
    public void SetTipPosition(Vector3 pos, GuideArrowType type) => (m_TipPos, m_ArrowType) = (pos, type);

    public void ShowTip(Vector3 pos, GuideArrowType type)
    {
        SetTipPosition(pos, type);
        ShowTip(8);
    }

    /// <summary>Changes `count` times between light and dark, then goes; with 0 it stays until somebody hides it.</summary>
    public void ShowTip(int count)
    {
        HideTip();
        InitPosition();
        targetArrow.Object.Active = ArrowEnable;
        blinking = StartRoutine(BlinkTip(count));
    }

    public void HideTip()
    {
        blinking?.Stop();
        targetArrow.Object.Active = false;
        targetCircle.Active = false;
    }

    void InitPosition()
    {
        targetCircle.Position = m_TipPos;
        // The arrow's picture points up when unturned, so below the circle it needs no turn, and
        // above it half a turn.
        var (side, turn) = m_ArrowType switch
        {
            GuideArrowType.Left => (-Vector3.UnitX, -90),
            GuideArrowType.Right => (Vector3.UnitX, 90),
            GuideArrowType.Up => (Vector3.UnitY, 180),
            _ => (-Vector3.UnitY, 0),
        };
        // The spot is given in the world but the arrow's way is local, so the circle is placed
        // first and its local position read back.
        var middle = targetCircle.LocalPosition;
        targetArrow.Init(middle + side * 140, middle + side * 80, Blink);
        targetArrow.Object.LocalAngles = new(0, 0, turn);
    }

    IEnumerator BlinkTip(int count)
    {
        yield return Wait.Seconds(Blink / 2);
        targetCircle.Active = true;
        // With a count of 8 the circle lights after 0.25 s and changes every 0.5 s; the eighth
        // change lights it again at 4.25 s, and HideTip puts it out at once.
        for (var change = 1; count <= 0 || change <= count; change++)
        {
            yield return Wait.Seconds(Blink);
            targetCircle.Active = !targetCircle.Active;
        }
        HideTip();
    }
}
