/*
 * Holds two values that can be changed after construction; the empty constructor leaves both at
 * their type's default.
 */
namespace Quorvel;

public sealed class Pair<TFirst, TSecond>
{
    public TFirst First = default!;
    public TSecond Second = default!;

    public Pair() { }
    public Pair(TFirst first, TSecond second) => (First, Second) = (first, second);
}
