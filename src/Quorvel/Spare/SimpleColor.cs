/*
 * Keeps four colour channels and copies them one to one from and to Color.
 */
namespace Quorvel;

/// <summary>A colour as records keep it.</summary>
public sealed class SimpleColor
{
    public float r, g, b, a;

    /// <summary>
    /// Chosen by new SimpleColor(), so all channels are 0; the defaults of 1 count only once an
    /// argument is given.
    /// </summary>
    public SimpleColor() { }
    public SimpleColor(float r = 1, float g = 1, float b = 1, float a = 1)
    {
        this.r = r;
        this.g = g;
        this.b = b;
        this.a = a;
    }

    public Color ToPlexoColor() => new(r, g, b, a);
    public static Color GetPlexoColor(SimpleColor color) => color.ToPlexoColor();
    public static SimpleColor GetSimpleColor(Color color) => new(color.R, color.G, color.B, color.A);
}
