using System.Text;
using System.Threading.Tasks;
using Engine;

namespace Studio.Letters;

/// <summary>All letters of the game: the signs that its texts use and those that a child may type as a name.</summary>
static class GameLetters
{
    /// <summary>Which column of the texts needs which sheet, and the font that it is baked from.</summary>
    static readonly (string Sheet, string? Language, Font Font, IEnumerable<int> Always)[] scripts =
    [
        ("latin",               null,               Font.Latin,   [.. Range(0x20, 0x7E), .. Range(0xA0, 0x24F), .. Range(0x1E00, 0x1EFF), .. Range(0x2010, 0x203A), 0x20AC, 0x2122, 0x2212]),
        ("cyrillic",            "language_ru",      Font.Rounded, Range(0x370, 0x52F)),
        ("japanese",            "language_ja",      Font.Rounded, [.. Range(0x3000, 0x30FF), .. Range(0xFF01, 0xFF5E)]),
        ("korean",              "language_ko",      Font.Korean,  []),
        ("chinese_simplified",  "language_zh_hans", Font.Chinese, []),
        ("chinese_traditional", "language_zh_hant", Font.Taiwanese, []),
    ];

    [Makes("texts/letters")]
    static void Make(Output to) => Parallel.ForEach(scripts, script =>
    {
        // Russian takes its dots and dashes from the Latin letters: Japanese ones hang in the middle of the line.
        var first = script.Sheet == "cyrillic" ? 0x203B : 0x2010;
        var used = script.Language == null ? [] : Texts.GameTexts.Signs(script.Language).Where(sign => sign >= first);
        Sheet(to, script.Sheet, script.Font, script.Always.Union(used));
    });

    /// <summary>Baking takes minutes, so a sheet that has just these signs stays as it is. After a change of font or baker delete the old
    /// sheets first.</summary>
    static void Sheet(Output to, string name, Font font, IEnumerable<int> wanted, bool rare = false, IReadOnlyDictionary<int, string>? shaped = null)
    {
        var old = Path.Combine(Output.Content, "Letters", name + ".letters");
        var signs = SheetBaker.Signs(font, wanted, shaped);
        var stays = File.Exists(old) && GlyphSheet.Read(File.ReadAllBytes(old)).Glyphs.Keys.Order().SequenceEqual(signs.Order());
        to.Bytes($"Letters/{name}.letters", stays ? File.ReadAllBytes(old) : SheetBaker.Bake(font, signs, rare, shaped).Write());
    }

    /// <summary>Girls are often called by these, though the character sets count them among the rare signs.</summary>
    const string
        LovedInJapan = "凛凜莉茉澪苺菫琥珀昊煌栞侑俐瑶笙箏綺翔頌颯黎彗昴晏槇櫻滉珈瓔皓眸翡蕾薔薇詢迪遙騏凰堯惺晄晟暉曖曦梛樂櫂洸燿惠曉禮聰萠",
        LovedInChina = "珺旻瑄鈺瑀瑋沄澐彧堃喆垚姵妡瑈玹媗嫙媃芃芠菈萓蕎橞湞瀅玶珆珝琁禔絜婞婗嬿昉晸曈畇睎祤霙馡愃彣瀞瀠烜赟贇祎禕婳嫿琲滺洺淽湉珣琤瑆翾妘婼嫕曌洢沚晢叡嬅嫺媁姸忞玗玘玞珹珽琇琋";

    /// <summary>The sheets that the game opens only when a name holds such a sign: one for each thousand code points.</summary>
    [Makes("letters/names")]
    static void MakeNames(Output to)
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        var sheets =
            from script in ((string Name, Font Font, IEnumerable<int> Signs)[])
            [
                ("korean",   Font.Korean,  Common("euc-kr", 0xB0, 0xC8)),
                ("japanese", Font.Rounded, Common("euc-jp", 0xB0, 0xCF).Union(LovedInJapan.Select(sign => (int)sign))),
                ("chinese",  Font.Chinese, Common("gb2312", 0xB0, 0xF7).Union(Common("big5", 0xA4, 0xC6)).Union(LovedInChina.Select(sign => (int)sign))),
                ("emoji",    Font.Emoji,   [.. Range(0x2600, 0x27BF), 0x2B50, .. Range(0x1F300, 0x1F3FA), .. Range(0x1F400, 0x1FAFF)]),
            ]
            from signs in script.Signs.GroupBy(sign => sign >> 10)
            select (Name: $"{script.Name}_{signs.Key:x}", script.Font, Signs: signs);
        Parallel.ForEach(sheets, sheet => Sheet(to, sheet.Name, sheet.Font, sheet.Signs, rare: true));
        Sheet(to, "arabic", Font.Arabic, [0x60C, 0x61B, 0x61F, .. Range(0x660, 0x669)], shaped: RightToLeft.Forms([.. Range(0x621, 0x64A), 0x67E, 0x686, 0x698, 0x6A9, 0x6AF, 0x6CC]).ToDictionary(form => form.Sign, form => form.Text));
        Sheet(to, "hebrew", Font.Hebrew, Range(0x5D0, 0x5EA));
    }

    [Makes("letters/licences")]
    static void MakeLicences(Output to)
    {
        foreach (var font in (Font[])[Font.Latin, Font.Rounded, Font.Korean, Font.Chinese, Font.Taiwanese, Font.Hebrew, Font.Arabic, Font.Emoji])
            to.Text($"Letters/licences/{font.Package}.txt", font.Licence);
        to.Text("Letters/licences/names-of-countries.txt", Texts.CountryNames.Licence);
    }

    /// <summary>National character sets put the common signs first: these rows hold what people's names are made of.</summary>
    static IEnumerable<int> Common(string encoding, int firstRow, int lastRow)
    {
        var table = Encoding.GetEncoding(encoding);
        // Before 0xA1 only Big5 has anything but rarities.
        for (var row = firstRow; row <= lastRow; row++)
            for (var column = encoding == "big5" ? 0x40 : 0xA1; column < 0xFF; column++)
                if (table.GetString([(byte)row, (byte)column]) is [>= '\u4E00' and < '\uE000' and var sign])
                    yield return sign;
    }

    static IEnumerable<int> Range(int from, int to) => Enumerable.Range(from, to - from + 1);
}
