/*
 * Prints a collection as text and draws a random entry from a list.
 */
namespace Quorvel;

public static partial class ICollectionExtensions
{
    /// <summary>"[a,b,c]", for log lines.</summary>
    public static string ArrayString<T>(this ICollection<T>? collection) =>
        collection == null ? "null" : $"[{string.Join(",", collection)}]";
}

public static partial class IListExtensions
{
    /// <summary>
    /// An empty list has no valid index to draw.
    /// </summary>
    public static T GetRandomItem<T>(this IList<T> list) => list[Chance.Index(list.Count)];
}
