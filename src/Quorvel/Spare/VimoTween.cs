/*
 * Sets or animates one property of a thing: opacity, colour, position or angles. In each class
 * TweenInit puts the value there at once and TweenRun returns a tween towards it. Both ask End for
 * the value, which is To when reversed is true and From when it is false. The same flag in both
 * calls therefore leaves nothing to animate, while opposite flags run through the range.
 */
namespace Quorvel;

public sealed class VimoTweenAlpha : VimoTweenBase
{
    public VimoFloatRange alphaRange = new(0, 1);

    /// <summary>
    /// Clamped because the range itself accepts any number: a To of 1.5 ends at 1.
    /// </summary>
    float End(bool reversed) => Math.Clamp(reversed ? alphaRange.To : alphaRange.From, 0, 1);

    protected override void TweenInit(bool reversed)
    {
        // A graphic goes first; without one only the first material changes, and it keeps its red,
        // green and blue.
        if (Get<Graphic>() is { } graphic) graphic.Alpha = End(reversed);
        else if (VXTool.Materials(Object) is [var material, ..]) material.Color = material.Color.WithAlpha(End(reversed));
    }

    /// <summary>
    /// Null when there is neither a graphic nor a material, so callers must expect no tween.
    /// </summary>
    protected override Tween? TweenRun(bool reversed, float time) =>
        Get<Graphic>() is { } graphic ? graphic.FadeTo(End(reversed), time)
        : VXTool.Materials(Object) is [var material, ..] ? VXAction.Color(Object, material.Color.WithAlpha(End(reversed)), time) : null;
}

public sealed class VimoTweenColor : VimoTweenBase
{
    public VimoColorRange colorRange = new(new(0, 0, 0, 0), Color.White);

    Color End(bool reversed) => reversed ? colorRange.To : colorRange.From;
    /// <summary>
    /// Mirrors the two cases of TweenInit, so that TweenRun gives null where TweenInit would change
    /// nothing.
    /// </summary>
    bool HasColor => Get<Graphic>() != null || VXTool.Materials(Object) is [_, ..];

    protected override void TweenInit(bool reversed)
    {
        if (Get<Graphic>() is { } graphic) graphic.Color = End(reversed);
        else if (VXTool.Materials(Object) is [var material, ..]) material.Color = End(reversed);
    }

    protected override Tween? TweenRun(bool reversed, float time) => HasColor ? VXAction.Color(Object, End(reversed), time) : null;
}

public sealed class VimoTweenAnchoredPosition : VimoTweenBase
{
    public VimoVector3Range positionRange = new(Vector3.Zero, Vector3.One);

    /// <summary>
    /// The z of the range is dropped here.
    /// </summary>
    Vector2 End(bool reversed) => reversed ? positionRange.To.AsVector2() : positionRange.From.AsVector2();

    protected override void TweenInit(bool reversed)
    {
        if (Object.Rectangle is { } rectangle) rectangle.AnchoredPosition = End(reversed);
    }

    protected override Tween? TweenRun(bool reversed, float time) => Object.Rectangle?.MoveTo(End(reversed), time);
}

public sealed class VimoTweenPosition : VimoTweenBase
{
    public VimoVector3Range positionRange = new(Vector3.Zero, Vector3.One);
    /// <summary>
    /// TweenInit and TweenRun both read this; switching it between them would mix local and world
    /// positions.
    /// </summary>
    public bool isLocal = true;

    Vector3 End(bool reversed) => reversed ? positionRange.To : positionRange.From;

    protected override void TweenInit(bool reversed)
    {
        if (isLocal) Object.LocalPosition = End(reversed);
        else Object.Position = End(reversed);
    }

    protected override Tween TweenRun(bool reversed, float time) => isLocal ? Object.MoveTo(End(reversed), time) : Object.MoveToWorld(End(reversed), time);
}

public sealed class VimoTweenRotate : VimoTweenBase
{
    public VimoVector3Range angleRange = new(Vector3.Zero, Vector3.One);
    public bool isLocal = true;

    Vector3 End(bool reversed) => reversed ? angleRange.To : angleRange.From;

    protected override void TweenInit(bool reversed)
    {
        if (isLocal) Object.LocalAngles = End(reversed);
        else Object.Angles = End(reversed);
    }

    protected override Tween TweenRun(bool reversed, float time) => isLocal ? Object.TurnTo(End(reversed), time) : Object.TurnToWorld(End(reversed), time);
}
