/*
 * Draws sample lines from the baked letter sheets into one picture, with the processor alone. Make
 * sets the script and calls Draw for each text; Draw walks the signs with a pen and has Stamp
 * blend each glyph into the bitmap. The sheets are read from the content folder, so they must have
 * been baked before.
 */
using Engine;
using SkiaSharp;

namespace Studio.Letters;

/// <summary>A picture of texts as the game will draw them, to look at.</summary>
static class LetterProof
{
    [Makes("sheets/letters", Round = 9)]
    static void Make(Output to)
    {
        var letters = new global::Engine.Letters(name => File.Exists(Place(name)) ? GlyphSheet.Read(File.ReadAllBytes(Place(name))) : null);
        (string Script, string Text)[] lines =
        [
            ("latin", "Starleap! AVATAR To. Żółć Çiğdem Việt 0123456789"),
            ("latin", "Gimnàstica, Übung, élève, ação, ¿Qué? «Hop» – “Wow”…"),
            ("cyrillic", "Гимнастика: Щёлкни здесь! Mia 42"),
            ("japanese", "体操をしよう！ガンバレ、ミア。「すごい」"),
            ("korean", "체조하자! 안녕하세요 Mia 42"),
            ("chinese_simplified", "选择动作，跳跃！做得好。Mia 42"),
            ("chinese_traditional", "選擇動作，跳躍！做得好。Mia 42"),
            ("latin", "李小龍 王芳 김연아 さくら 直子 Ольга Ελένη"),
        ];
        // Eight lines give a height of 920. They stand 80 apart from 60 on, so the big words below
        // them have their foot at 750.
        using var picture = new SKBitmap(1280, 90 * lines.Length + 200);
        picture.Erase(new SKColor(0xFFFFF8EC));
        var foot = 60f;
        foreach (var (script, text) in lines)
        {
            // Must be set before Draw, which looks up signs and kerning through the same object.
            letters.Script = script;
            Draw(picture, letters, text, 20, foot, 44, outline: 0);
            foot += 80;
        }
        letters.Script = "latin";
        Draw(picture, letters, "Play", 30, foot + 50, 110, outline: 0.085f);
        Draw(picture, letters, "李芳 연아 Щё", 330, foot + 50, 110, outline: 0.085f);
        Draw(picture, letters, "Smallest text is 22", 1000, foot + 50, 22, outline: 0);
        Output.Sheet("letters", picture);
    }

    static string Place(string name) => Path.Combine(Output.Content, "Letters", name + ".letters");

    static void Draw(SKBitmap picture, global::Engine.Letters letters, string text, float left, float foot, float size, float outline)
    {
        // An outlined text is drawn twice as a whole, edge first, so that no letter's edge covers
        // the white of its neighbour.
        foreach (var (edge, color) in outline > 0 ? [(outline, new SKColor(0xFF3A8A1E)), (0, SKColors.White)] : (ReadOnlySpan<(float, SKColor)>)[(0, new SKColor(0xFF5A2A4E))])
        {
            var pen = left;
            var before = 0;
            foreach (var rune in text.EnumerateRunes())
            {
                pen += letters.Kerning(before, rune.Value) * size;
                before = rune.Value;
                var (sheet, glyph) = letters.Find(rune.Value);
                // A sign without a sheet or picture, such as a space, paints nothing, but the pen
                // still moves on by its advance.
                if (sheet != null && glyph.Columns > 0) Stamp(picture, sheet, glyph, pen, foot, size, edge, color);
                pen += glyph.Advance * size;
            }
        }
    }

    static void Stamp(SKBitmap picture, GlyphSheet sheet, Glyph glyph, float pen, float foot, float size, float outline, SKColor color)
    {
        var x0 = pen + glyph.Left * size;
        var y1 = foot - glyph.Bottom * size;
        for (var y = (int)(y1 - glyph.Height * size); y <= y1; y++)
            for (var x = (int)x0; x <= x0 + glyph.Width * size; x++)
            {
                if (x < 0 || y < 0 || x >= picture.Width || y >= picture.Height) continue;
                // Takes the middle of the pixel and turns y round, as glyphs measure upwards from
                // the foot. The distance becomes pixels, and adding 0.5 softens the edge over one
                // pixel: on the edge cover is 0.5, a quarter pixel outside 0.25. An outline of
                // 0.085 at size 110 shifts the edge by 9.35 pixels.
                var cover = Math.Clamp((sheet.Inside(glyph, new Vector2(x + 0.5f - pen, foot - y - 0.5f) / size) + outline) * size + 0.5f, 0, 1);
                if (cover == 0) continue;
                var old = picture.GetPixel(x, y);
                byte Mix(byte from, byte to) => (byte)MathF.Round(from + (to - from) * cover);
                picture.SetPixel(x, y, new SKColor(Mix(old.Red, color.Red), Mix(old.Green, color.Green), Mix(old.Blue, color.Blue)));
            }
    }
}
