/*
 * Wraps text in rich-text tags for colour, size, bold or italics. Each call returns a new string,
 * so calls chain and their tags nest, the last call outermost.
 */
namespace Quorvel;

/// <summary>
/// The names go into the color tag as written, so renaming one changes the output.
/// </summary>
public enum Colors { aqua, black, blue, brown, cyan, darkblue, fuchsia, green, grey, lightblue, lime, magenta, maroon, navy, olive, purple, red, silver, teal, white, yellow }

/// <summary>Makes parts of a line stand out where the log is shown on screen.</summary>
public static class StringLoggingExtensions
{
    public static string Colored(this string message, Colors color) => message.Colored(color.ToString());
    public static string Colored(this string message, string colorCode) => $"<color={colorCode}>{message}</color>";
    public static string Sized(this string message, int size) => $"<size={size}>{message}</size>";
    public static string Bold(this string message) => $"<b>{message}</b>";
    public static string Italics(this string message) => $"<i>{message}</i>";
}
