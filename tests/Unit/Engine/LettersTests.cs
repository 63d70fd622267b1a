/*
 * Checks how text is measured, laid out and stored, mostly with made-up glyph sheets whose round
 * widths make each expected number easy to add up. Letters and TextLayout take a function from
 * sheet name to GlyphSheet, so a test decides which sheets exist. Small also notes in a shared
 * list which sheets were asked for, while Shipped reads real ones from the content folder.
 */
namespace Tests.Engine;

public sealed class LettersTests
{
    static Glyph Wide(float advance) => new(advance, 0, 0, 0, 0, 0, 0, 0, 0);

    static GlyphSheet Sheet(Dictionary<int, Glyph> glyphs, Dictionary<(int, int), float>? kerning = null) =>
        new() { Spread = 0.2f, Width = 0, Height = 0, Distances = [], Glyphs = glyphs, Kerning = kerning ?? [] };

    /// <summary>
    /// xUnit builds a new instance for each case, so this starts empty every time.
    /// </summary>
    readonly List<string> read = [];

    Letters Small() => new(name =>
    {
        read.Add(name);
        return name switch
        {
            "latin" => Sheet(new() { ['A'] = Wide(0.6f), ['V'] = Wide(0.5f), ['?'] = Wide(0.4f), ['!'] = Wide(0.2f) }, new() { [('A', 'V')] = -0.1f }),
            "japanese" => Sheet(new() { ['!'] = Wide(0.9f), ['あ'] = Wide(0.87f), ['木'] = Wide(0.8f) }),
            "chinese_19" => Sheet(new() { ['木'] = Wide(0.7f), ['朋'] = Wide(0.75f) }),
            _ => null,
        };
    });

    /// <summary>
    /// AV is 0.6 + 0.5 - 0.1 = 1.0, and as the kerning pair is ordered, VA stays 1.1. In Japanese,
    /// A! is 0.6 from the Latin sheet plus 0.9 from the Japanese one. The emoji takes two chars in
    /// the string but becomes one question mark: 0.4, not 0.8.
    /// </summary>
    [Theory]
    [InlineData("latin", "", 0)]
    [InlineData("latin", "A", 0.6f)]
    [InlineData("latin", "AV", 1.0f)]       // these two lean into each other
    [InlineData("latin", "VA", 1.1f)]
    [InlineData("latin", "A!", 0.8f)]
    [InlineData("japanese", "A!", 1.5f)]    // a script's own marks win over the Latin ones
    [InlineData("latin", "木", 0.7f)]        // a name in another script finds its sheet
    [InlineData("japanese", "木", 0.8f)]
    [InlineData("japanese", "朋", 0.75f)]   // a Chinese name in a Japanese game
    [InlineData("latin", "あ", 0.87f)]
    [InlineData("latin", "Ж", 0.4f)]        // no sheet has it: a question mark
    [InlineData("latin", "\U0001F600", 0.4f)]
    public void Measures_a_line(string script, string text, float width)
    {
        var letters = Small();
        letters.Script = script;
        Assert.Equal(width, letters.Width(text), 4);
    }

    /// <summary>Read from the right: where each letter stands, counted from the left.</summary>
    [Theory]
    [InlineData("ליה", "210")]
    [InlineData("Aליה!", "03214")]
    [InlineData("לי הa", "32104")]
    public void Hebrew_runs_from_the_right(string text, string places)
    {
        var layout = new TextLayout();
        // With every sign 1 wide, X is simply the place in the line. In the second row the Hebrew
        // letters stand at 3, 2, 1 between A at 0 and the mark at 4. Distinct matters because
        // ToDictionary throws on a repeated key.
        layout.Read(text, new(_ => Sheet(text.Append('?').Distinct().ToDictionary(sign => (int)sign, _ => Wide(1)))));
        layout.Break(null, false);
        Assert.Equal(places, string.Concat(layout.All.Select(letter => (int)letter.X)));
    }

    /// <summary>Its letters join, and have forms of their own for that.</summary>
    [Fact]
    public void No_line_ends_within_an_Arabic_name()
    {
        const string name = "مريم";
        // The sheet holds the joined forms that RightToLeft gives, not the letters as typed.
        var signs = RightToLeft.Forms(name.Select(letter => (int)letter)).Select(form => form.Sign).Concat("Hi?".Select(sign => (int)sign)).Append(' ');
        var layout = new TextLayout();
        layout.Read("Hi " + name, new(_ => Sheet(signs.Distinct().ToDictionary(sign => sign, _ => Wide(1)))));
        layout.Break(5, balanced: true);
        // Five units would have room for "Hi " and two more letters, but the break falls at the
        // space: 3 signs, then 4.
        Assert.Equal([3, 4], layout.Rows.Select(row => row.End - row.First));
        Assert.Equal(4, layout.LongestWord());
    }

    [Fact]
    public void Reads_a_sheet_only_when_one_of_its_signs_is_met_and_only_once()
    {
        var letters = Small();
        letters.Width("AVA");
        Assert.Equal(["latin"], read);
        // The Japanese sheet has this sign too, yet only chinese_19 is read.
        letters.Width("木木A");
        Assert.Equal(["latin", "chinese_19"], read);
    }

    [Fact]
    public void A_sheet_survives_its_file()
    {
        // Column times 7 xor row times 3, cut to a byte: column 2 in row 1 gives 14 ^ 3 = 13.
        // Neighbours differ, so shifted or swapped pixels would show.
        var picture = Enumerable.Range(0, 64 * 40).Select(at => (byte)(at % 64 * 7 ^ at / 64 * 3)).ToArray();
        var sheet = new GlyphSheet
        {
            Spread = 0.2f, Width = 64, Height = 40, Distances = picture,
            Glyphs = new Dictionary<int, Glyph> { ['g'] = new(0.5f, -0.2f, -0.4f, 0.9f, 1.1f, 3, 4, 40, 30) },
            Kerning = new Dictionary<(int, int), float> { [('g', 'g')] = 0.02f },
        };
        var back = GlyphSheet.Read(sheet.Write());
        Assert.Equal(picture, back.Distances);
        Assert.Equal(sheet.Glyphs['g'], back.Glyphs['g']);
        Assert.Equal(0.02f, back.Kerning[('g', 'g')]);
    }

    /// <summary>A name stays when the game's language changes.</summary>
    [Theory]
    [InlineData("钰婷 璇 米娅")]
    [InlineData("宜蓁 子瑄")]
    [InlineData("莉子 澪 栞 楽々")]
    [InlineData("서윤 Łucja Оля שרה")]
    public void Girls_can_type_their_names(string names)
    {
        var letters = Shipped();
        foreach (var script in (string[])["latin", "japanese", "chinese_simplified", "chinese_traditional"])
        {
            letters.Script = script;
            // The unknown signs are joined into one string so that a failure names them.
            Assert.Equal("", string.Concat(names.Where(sign => !letters.Knows(sign))));
        }
    }

    static Letters Shipped() => new(name => File.Exists(Place(name)) ? GlyphSheet.Read(File.ReadAllBytes(Place(name))) : null);

    static string Place(string name) => Path.Combine(Files.Content, "Letters", name + ".letters");
}
