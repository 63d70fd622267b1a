namespace Tests.Engine;

/// <summary>Every letter is half as wide as the text is high, so that lengths can be counted.</summary>
public sealed class InterfaceTextTests : StageTest
{
    readonly Letters usual = Text.Letters;

    public InterfaceTextTests() => Text.Letters = new(name => name != "latin" ? null : new()
    {
        Spread = 0.2f, Width = 8, Height = 8, Distances = new byte[64], Kerning = new Dictionary<(int, int), float>(),
        Glyphs = Enumerable.Range(32, 96).Concat("ł体操をしよう。「」ליה".Select(sign => (int)sign)).ToDictionary(sign => sign, sign => new Glyph(0.5f, 0, 0, 0.5f, 0.7f, 0, 0, sign == ' ' ? (ushort)0 : (ushort)4, 4)),
    });

    public override void Dispose()
    {
        Text.Letters = usual;
        base.Dispose();
    }

    static Text Write(string content, float width, float height, Action<Text>? more = null) =>
        new SceneObject("text").With<Rectangle>(part => part.Size = new(width, height)).Add<Text>(text =>
        {
            (text.Content, text.Marked, text.Size, text.Wraps, text.Align) = (content, true, 20, true, new(0, 1));
            more?.Invoke(text);
        });

    /// <summary>The lines as they were broken.</summary>
    static string Lines(Text text)
    {
        var layout = new TextLayout();
        layout.Read(text.Content, Text.Letters, text.Marked);
        layout.Break(text.Wraps ? text.Rectangle.Width / text.Size : null, text.Align.X == 0.5f);
        return string.Join("|", layout.Rows.Select(row => string.Concat(Enumerable.Range(row.First, row.End - row.First).Select(i => char.ConvertFromUtf32(layout.All[i].Sign)))).Select(line => line.TrimEnd()));
    }

    [Theory]
    [InlineData("point your toes", 100, "point your|toes")]
    [InlineData("point your toes", 99, "point|your toes")]
    [InlineData("point  your", 60, "point|your")]
    [InlineData("one\ntwo\n\nthree", 100, "one|two||three")]
    [InlineData("abcdefghijkl", 50, "abcd|efgh|ijkl")]            // nothing to break at
    [InlineData("a-bcd efgh", 50, "a-bcd|efgh")]
    [InlineData("体操をしよう。体操", 60, "体操をしよ|う。体操")]      // no full stop at the beginning of a line
    [InlineData("体操をし「よう」", 50, "体操をし|「よう」")]          // no bracket opens at its end
    [InlineData("体操を、しよう体操", 60, "体操を、|しよう体操")]        // rather after a comma than in the middle of a word
    [InlineData("体操を しよう体操を しよう", 80, "体操を|しよう体操を|しよう")]   // where phrases are parted, only between them
    [InlineData("<b>bold</b> a<b", 100, "bold a<b")]
    [InlineData("", 100, "")]
    public void Lines_break_where_the_language_allows(string content, float width, string lines) => Assert.Equal(lines, Lines(Write(content, width, 100)));

    [Theory]
    [InlineData("will see how light you are", "will see how|light you are")]
    [InlineData("The marks are in. Hold on", "The marks are in.|Hold on")]        // rather a whole sentence
    public void Centred_lines_are_about_equally_long(string content, string lines) =>
        Assert.Equal(lines, Lines(Write(content, 200, 100, text => text.Align = new(0.5f))));

    /// <summary>Room -> the size that is chosen, and how high it is.</summary>
    [Theory]
    [InlineData("toes", 100, 50, 10, 20)]
    [InlineData("point your toes", 75, 20, 8, 10)]                // one line at half the size
    [InlineData("points", 45, 100, 8, 15)]                        // rather smaller than a cut word
    [InlineData("point your toes", 10, 10, 12, 12)]               // but never below the least size
    public void Texts_shrink_into_their_room(string content, float width, float height, float least, float size)
    {
        var text = Write(content, width, height, text => text.LeastSize = least);
        _ = text.PreferredHeight;
        Assert.Equal(size, text.ActualSize, 0.1f);
    }

    [Fact]
    public void Measures_are_those_of_the_drawing()
    {
        var text = Write("point <color=#F0408F>your</color> toes", 100, 100, text => text.Align = new(1, 0));
        Assert.Equal(150, text.PreferredWidth, 0.01f);
        Assert.Equal(2 * 20 * Letters.LineHeight, text.PreferredHeight, 0.01f);
        Assert.Equal(15, text.LetterCount);

        // The last line, "toes", ends in the lower right corner.
        Assert.Equal(10, text.PlaceOfLetter(11).X, 0.01f);
        Assert.Equal(50, text.PlaceOfLetter(15).X, 0.01f);
        Assert.InRange(text.PlaceOfLetter(15).Y, -50, -50 + 20 * Letters.LineHeight);

        var quads = new Quads { Frame = new(new(-999), new(999)), Place = System.Numerics.Matrix3x2.Identity };
        text.Paint(quads);
        Assert.Equal(13 * 4, quads.Corners.Length);              // spaces have no ink
        Assert.Equal(50, quads.Corners[^3].Position.X, 0.01f);
        Assert.Equal(Color.Hex("#F0408F").Packed, quads.Corners[5 * 4].Color);
        Assert.Equal(Color.White.Packed, quads.Corners[4 * 4].Color);

        text.Shown = 3;
        text.Outline = Color.Black;
        quads.Start();
        text.Paint(quads);
        Assert.Equal(3 * 3 * 4, quads.Corners.Length);           // lip, outline, face
        Assert.Equal(Color.White.Packed, quads.Corners[^1].Color);
    }

    /// <summary>Where each letter begins, and the next one that is typed.</summary>
    [Theory]
    [InlineData("abc", new[] { -50f, -40, -30, -20 })]
    [InlineData("ליה", new[] { -20f, -30, -40, -50 })]
    public void Letters_follow_each_other_as_they_are_read(string name, float[] places)
    {
        var text = Write(name, 100, 100);
        Assert.Equal(places, Enumerable.Range(0, places.Length).Select(letter => MathF.Round(text.PlaceOfLetter(letter).X)));
    }
}
