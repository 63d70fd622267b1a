/*
 * Holds a current value between two ends and measures, picks and moves within them. The
 * constructors and the setter of current clamp against the ends of that moment, but min and max
 * can be changed directly, so current may lie outside them later. Clamp and Contains expect min
 * not to be above max. As a struct it is copied on assignment, and changes to a copy don't reach
 * the first.
 */
namespace Quorvel;

/// <summary>Two ends, both included, and a value between them.</summary>
public struct Range
{
    public float min, max;
    float _current;

    /// <summary>The ends in any order.</summary>
    public Range(Vector2 range) : this(Math.Min(range.X, range.Y), Math.Max(range.X, range.Y)) { }

    /// <summary>
    /// Takes the ends as given, so the caller passes the lower one first; the Vector2 constructor
    /// sorts them before it comes here.
    /// </summary>
    public Range(float min, float max)
    {
        this.min = min;
        this.max = max;
        current = min;
    }

    public Range(float min, float max, float current)
    {
        this.min = min;
        this.max = max;
        _current = Clamp(current);
    }

    public static Range clamp01 => new(0, 1);
    public static Range clamp100 => new(0, 100);

    public float current
    {
        readonly get => _current;
        set { if (value != _current) _current = Clamp(value); }
    }

    public float this[int index]
    {
        readonly get => index switch { 0 => min, 1 => max, 2 => current, _ => throw new ArgumentOutOfRangeException(nameof(index)) };
        set
        {
            switch (index)
            {
                case 0: min = value; break;
                case 1: max = value; break;
                case 2: current = value; break;
                default: throw new ArgumentOutOfRangeException(nameof(index));
            }
        }
    }

    /// <summary>
    /// Carries over the ends alone: a range of 0 to 10 standing at 7 gives a clone standing at 0.
    /// Plain assignment keeps the 7.
    /// </summary>
    public readonly Range Clone() => new(min, max);

    // ------------------------------------------------------------------ measures

    public readonly bool IsEmpty => min == 0 && max == 0;
    public readonly bool IsZeroLength => min == max;
    public readonly float length => max - min;
    public readonly float Avarege => (min + max) * 0.5f;
    public readonly float CurrentOffset => current - min;
    public readonly float MinToMaxRatio => Ratio(min, max);
    public readonly float MaxToMinRatio => Ratio(max, min);
    public readonly float CurrentToMaxRatio => Ratio(current, max);

    /// <summary>
    /// A zero whole is swapped for the smallest float, so 0 of 0 gives 0 and not NaN, while 1 of 0
    /// overflows to infinity.
    /// </summary>
    static float Ratio(float part, float whole) => part / (whole == 0 ? float.Epsilon : whole);

    public readonly bool Contains(float point) => min <= point && point <= max;
    public readonly float Clamp(float value) => value < min ? min : value > max ? max : value;

    /// <summary>From 0 at the lower end to 1 at the upper.</summary>
    public readonly float Percentage(float value) => Math.Clamp(Part(value), 0, 1);
    public readonly float CurrentPercentage => Part(current);
    public readonly float MappedPoint(float t) => min + (max - min) * t;

    /// <summary>
    /// Not clamped: in 10 to 20, 15 gives 0.5 and 25 gives 1.5. Equal ends give 0, which avoids a
    /// division by zero.
    /// </summary>
    readonly float Part(float value) => IsZeroLength ? 0 : (value - min) / (max - min);

    // ------------------------------------------------------------------ chance

    public readonly float Random => Chance.Range(min, max);
    public readonly float GetRandom() => Random;

    /// <summary>The upper end is left out.</summary>
    public readonly int IntRandom => Chance.Range((int)min, (int)max);

    // ------------------------------------------------------------------ changes; the current value stays

    public void Negate() => (min, max) = (-max, -min);
    public void Offset(float d) => (min, max) = (min + d, max + d);
    /// <summary>
    /// Half of v goes to each side: 10 to 20 spread by 4 becomes 8 to 22.
    /// </summary>
    public void Spread(float v) => (min, max) = (min - v / 2, max + v / 2);
    public void Scale(float s) => (min, max) = (min * s, max * s);

    public override readonly string ToString() => $"[Min - {min:##.###} , Max - {max:##.###}]";
}
