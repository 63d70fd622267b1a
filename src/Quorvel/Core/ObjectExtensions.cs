namespace Quorvel;

public static class ObjectExtensions
{
    /// <summary>Truth values, letters and addresses are no numbers.</summary>
    public static bool IsNumber(this object? obj) =>
        obj is sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal;
}
