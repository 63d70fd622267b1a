/*
 * Turns numbers into short texts, and strings into bytes or title case. Decimal marks and casing
 * follow the current culture, so the same input can look different on another machine.
 */
using System.Globalization;
using System.Text;

namespace Quorvel;

public static partial class StringExtensions
{
    /// <summary>What the server and the log viewer understand; other letters become question marks.</summary>
    public static readonly Encoding DefaultEncoding = Encoding.ASCII;

    public static bool IsNullOrEmpty([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this string? s) => string.IsNullOrEmpty(s);

    public static byte[] ToByteArray(this string s, Encoding? encoding = null) => (encoding ?? DefaultEncoding).GetBytes(s);

    /// <summary>1234 becomes "1.234K".</summary>
    public static string KiloFormat(this int num) => num switch
    {
        >= 1_000_000_000 => (num / 1e9f).ToString("0.000") + "G",
        >= 10_000_000 => (num / 1e6f).ToString("0.0") + "M",
        >= 1_000_000 => (num / 1e6f).ToString("0.000") + "M",
        >= 10_000 => (num / 1e3f).ToString("0.0") + "K",
        >= 1_000 => (num / 1e3f).ToString("0.000") + "K",
        _ => num.ToString("0"),
    };

    /// <summary>
    /// Rounds down before formatting: 999.9 gives "999" and -0.5 gives "-1". The number must fit an
    /// int.
    /// </summary>
    public static string KiloFormat(this float num) => ((int)MathF.Floor(num)).KiloFormat();

    public static string ToTitle(this string value)
    {
        var text = CultureInfo.CurrentCulture.TextInfo;
        // Lowercased first because ToTitleCase leaves words in capitals alone: "HELLO world"
        // becomes "Hello World", not "HELLO World".
        return text.ToTitleCase(text.ToLower(value));
    }
}
