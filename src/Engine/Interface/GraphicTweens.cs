/*
 * Each method hands Tweens.Start the component's object, the seconds, a function that reads the
 * starting value as a vector and one that writes the mix for a given t. A single number travels in
 * X and a position in X and Y; the remaining parts go unused.
 */
namespace Engine;

/// <summary>Tweens that change how a part of the interface looks. They belong to the object, as its other tweens do.</summary>
public static class GraphicTweens
{
    public static Tween FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tweens.Start(graphic.Object, seconds, () => new(graphic.Alpha), (from, t) => graphic.Alpha = Tweens.Mix(from.X, alpha, t));

    public static Tween FadeTo(this Group group, float alpha, float seconds) =>
        Tweens.Start(group.Object, seconds, () => new(group.Alpha), (from, t) => group.Alpha = Tweens.Mix(from.X, alpha, t));

    /// <summary>
    /// At t == 1 the target itself is assigned, so the final colour is exact and doesn't hang on
    /// the rounding in Lerp.
    /// </summary>
    public static Tween ColorTo(this Graphic graphic, Color color, float seconds) =>
        Tweens.Start(graphic.Object, seconds, () => graphic.Color.Vector, (from, t) => graphic.Color = t == 1 ? color : Color.Lerp(new(from.X, from.Y, from.Z, from.W), color, t));

    public static Tween MoveTo(this Rectangle rectangle, Vector2 anchoredPosition, float seconds) =>
        Tweens.Start(rectangle.Object, seconds, () => new(rectangle.AnchoredPosition, 0, 0), (from, t) =>
            rectangle.AnchoredPosition = new(Tweens.Mix(from.X, anchoredPosition.X, t), Tweens.Mix(from.Y, anchoredPosition.Y, t)));
}
