using Studio.Brush;
using Studio.Toys;

namespace Studio.Title;

/// <summary>The smiling star of the logo, the curtain and the program's icon.</summary>
static class Mascots
{
    public static readonly Stuff Rim = new(Stuff.Linear(new(0xFFFFFAF4)), 0.03f, 0.2f, Glow: 0.22f);

    /// <summary>Lit a little from inside, so that its shaded side stays clean.</summary>
    public static Stuff Bright(uint colour) => new(Stuff.Linear(new(colour)), 0.07f, 0.05f, Glow: 0.16f);

    /// <summary>58 units from the middle to each point, plus the white rim.</summary>
    public static Toy Mascot(this Toy toy, float rim = 0)
    {
        Stuff ink = Stuff.Glossy(Palette.Ink), cheek = Stuff.Matt(new(0xFFFF8F7A));
        if (rim > 0) toy.At(0, 0, -16).Cushion(Shape.Star(0, 0, 58, inner: 0.6f).Grow(rim), 6, 4, Rim, 90);
        toy.Cushion(Shape.Star(0, 0, 58, inner: 0.6f), 17, 3, Bright(0xFFFFCE2E), 100);
        foreach (var side in (int[])[-1, 1])
        {
            toy.At(side * 12, 5, 17).Stretched(0.8f, 1.15f, 0.5f).Ball(0, 0, 0, 6.6f, ink);
            toy.Ball(side * 12 - 1.6f, 8.4f, 20.4f, 2, Stuff.Light(Palette.White, 0.5f), detail: 10);
            toy.At(side * 23, -6, 16.6f).Stretched(1.25f, 0.8f, 0.45f).Ball(0, 0, 0, 5, cheek);
        }
        toy.Rod(1.8f, ink, new(-7, -6, 18.5f), new(-3.6f, -10, 18.5f), new(0, -11.4f, 18.5f), new(3.6f, -10, 18.5f), new(7, -6, 18.5f));
        return toy;
    }
}
