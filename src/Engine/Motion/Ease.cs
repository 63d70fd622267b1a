/*
 * Turns even progress into eased progress. At works out Linear, the In forms and OutBounce itself
 * and derives the rest by subtracting from the enum value, so each family must stay in the order
 * In, Out, InOut.
 */
namespace Engine;

/// <summary>How a change speeds up and slows down between 0 and 1.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    InElastic, OutElastic, InOutElastic,
}

public static class Eases
{
    /// <summary>
    /// InOutQuad at 0.25 takes InQuad of 0.5, which is 0.25, and halves it to 0.125.
    /// </summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InBack => t * t * (2.70158f * t - 1.70158f),
        Ease.InBounce => 1 - Bounce(1 - t),
        Ease.InElastic => t is 0 or 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * (2 * MathF.PI / 3)),
        Ease.OutBounce => Bounce(t),
        // The three forms of a family differ only in which end is mirrored.
        Ease.OutSine or Ease.OutQuad or Ease.OutCubic or Ease.OutBack or Ease.OutElastic => 1 - At(ease - 1, 1 - t),
        _ => t < 0.5f ? At(ease - 2, 2 * t) / 2 : 1 - At(ease - 2, 2 - 2 * t) / 2,
    };

    /// <summary>
    /// Each arm centres t on its own parabola; the last one ends at 0.015625 + 0.984375 = 1.
    /// </summary>
    static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + 0.9375f,
        _ => 7.5625f * (t -= 2.625f / 2.75f) * t + 0.984375f,
    };
}
