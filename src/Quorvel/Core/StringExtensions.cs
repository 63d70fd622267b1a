namespace Quorvel;

public static partial class StringExtensions
{
    public static string SSubstring(this string str, int maxSize) => str.Length > maxSize ? str[..maxSize] + "... TRUNCATED" : str;

    /// <summary>For the log: shows that there is a value, but not which.</summary>
    public static string Masked(this string? personal) => string.IsNullOrEmpty(personal) ? "" : "***";
}
