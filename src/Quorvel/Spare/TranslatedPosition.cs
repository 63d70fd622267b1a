/*
 * Pairs a position with an offset and adds them on each read.
 */
namespace Quorvel;

public sealed class TranslatedPosition(Vector3 position, Vector3 translation)
{
    public Vector3 Position => position;
    public Vector3 Translation => translation;
    public Vector3 FinalPosition => position + translation;
}
