namespace Engine;

/// <summary>Lays the letters of a text over each other: first all shadows, then all outlines, then all faces, so that no letter's
/// outline covers its neighbour.</summary>
static class TextPainter
{
    const float BoldBy = TextLayout.BoldRoom / 2;

    public static void Paint(Text text, TextLayout layout, Quads quads)
    {
        var size = text.ActualSize;
        if (text.Shadow is { } shadow) Lay(text, layout, quads, text.ShadowOffset * size, text.Outline != null ? text.OutlineWidth : 0, text.ShadowBlur, shadow);
        if (text.Outline is { } outline)
        {
            if (text.Lip != 0) Lay(text, layout, quads, new(0, -text.Lip * size), text.OutlineWidth, 0, outline);
            Lay(text, layout, quads, default, text.OutlineWidth, 0, outline);
        }
        Lay(text, layout, quads, default, 0, 0, null);
    }

    static void Lay(Text text, TextLayout layout, Quads quads, Vector2 offset, float wider, float blur, Color? color)
    {
        var size = text.ActualSize;
        for (var row = 0; row < layout.Rows.Count; row++)
        {
            var (first, end, _) = layout.Rows[row];
            var foot = text.Foot(row);
            quads.Nudge = quads.Point(foot) - Vector2.Transform(foot, quads.Place);
            foot += offset;
            for (var i = first; i < end && i < text.Shown; i++)
            {
                var letter = layout.All[i];
                var (sheet, glyph) = Text.Letters.Find(letter.Sign);
                if (sheet is null || glyph.Columns == 0) continue;
                var corner = foot + new Vector2(letter.X + glyph.Left + (letter.Bold ? BoldBy : 0), glyph.Bottom) * size;
                var inSheet = new Vector2(glyph.X, glyph.Y);
                var scale = new Vector2(1f / sheet.Width, 1f / sheet.Height);
                var style = Style(sheet.Spread, wider + (letter.Bold ? BoldBy : 0), blur);
                quads.AddLetter(sheet, new Box(corner, corner + new Vector2(glyph.Width, glyph.Height) * size),
                    new Box(inSheet * scale, (inSheet + new Vector2(glyph.Columns, glyph.Rows)) * scale),
                    Shade(color ?? letter.Color, text), Shade(color ?? letter.Color ?? text.FootColor, text), text.Look, style);
            }
        }
    }

    /// <summary>A colour of its own fades with the text.</summary>
    static Color Shade(Color? own, Text text)
    {
        var color = own is { } other ? other.WithAlpha(other.A * text.Color.A) : text.Color;
        var light = color.R * 0.3f + color.G * 0.55f + color.B * 0.15f;
        return text.Look == Look.Grey ? new(light, light, light, color.A) : color;
    }

    /// <summary>The sheet's value where the ink ends in the first byte, half the width of a soft edge in the second.</summary>
    static uint Style(float spread, float wider, float blur)
    {
        var edge = Math.Clamp(0.5f - wider / spread / 2, 0.04f, 0.96f);
        var soft = Math.Clamp(blur / spread / 2, 0, Math.Min(edge, 1 - edge));
        return (uint)(edge * 255 + 0.5f) | (uint)(soft * 255 + 0.5f) << 8;
    }
}
