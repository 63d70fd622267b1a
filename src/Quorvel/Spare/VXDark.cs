/*
 * Paints a graphic in one even grey, 150 unless told otherwise, keeping its alpha; a missing
 * object or graphic is skipped.
 */
namespace Quorvel;

/// <summary>Puts a picture into the shade.</summary>
public static class VXDark
{
    public static void SetImage(Graphic? image, float value = 150)
    {
        if (image != null) image.Color = VXTool.Color255To1(value, value, value).WithAlpha(image.Alpha);
    }

    public static void SetImage(SceneObject? thing, float value = 150)
    {
        if (thing != null) SetImage(thing.Get<Graphic>(), value);
    }
}
