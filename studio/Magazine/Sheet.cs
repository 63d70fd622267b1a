using SkiaSharp;
using Studio.Brush;

namespace Studio.Magazine;

/// <summary>A cover's page: 410 by 512 units, its upper left corner at 0, 0.</summary>
static class Sheet
{
    public const float Width = 410, Height = 512;

    /// <summary>Where her face is, and below it her name: what decorates the page leaves these places free.</summary>
    static readonly SKPoint face = new(205, 236);
    static readonly SKRect name = new(78, 396, 316, 490);

    /// <summary>What is soft anyway needs only one pixel a unit.</summary>
    public static SKBitmap Soft(float width, float height, Action<SKCanvas> draw) => Picture.Draw(width / 2, height / 2, canvas =>
    {
        canvas.Scale(0.5f);
        draw(canvas);
    });

    public static bool BesideHer(float x, float y, float room = 1) =>
        MathF.Pow((x - face.X) / (132 * room), 2) + MathF.Pow((y - face.Y) / (196 * room), 2) > 1 && !name.Contains(x, y);

    /// <summary>Places along the edge, evenly apart, so that one falls into each corner.</summary>
    public static IEnumerable<(SKPoint Place, int Number, bool Corner)> AlongEdge(float inside, float apart)
    {
        var (wide, high) = (Width - 2 * inside, Height - 2 * inside);
        var (across, down) = ((int)MathF.Round(wide / apart), (int)MathF.Round(high / apart));
        var number = 0;
        for (var i = 0; i < across; i++) yield return (new(inside + wide * i / across, inside), number++, i == 0);
        for (var i = 0; i < down; i++) yield return (new(inside + wide, inside + high * i / down), number++, i == 0);
        for (var i = 0; i < across; i++) yield return (new(inside + wide - wide * i / across, inside + high), number++, i == 0);
        for (var i = 0; i < down; i++) yield return (new(inside, inside + high - high * i / down), number++, i == 0);
    }

    /// <summary>A small page with this on it, to choose from.</summary>
    public static SKBitmap Card(Action<SKCanvas> draw, SKColor above, SKColor below)
    {
        const float small = 0.36f;
        var card = Shape.Box(-Width / 2 * small, -Height / 2 * small, Width * small, Height * small, 9);
        return Picture.Centred(190, 230, canvas =>
        {
            canvas.Shadow(card.Grow(2), 3, 3, 0.3f);
            canvas.Fill(card.Grow(3), Palette.White);
            canvas.Inside(card, () =>
            {
                canvas.Fill(card, above, below);
                canvas.Translate(-Width / 2 * small, -Height / 2 * small);
                canvas.Scale(small);
                draw(canvas);
            });
        });
    }
}
