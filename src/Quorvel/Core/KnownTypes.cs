using System.Reflection;

namespace Quorvel;

/// All classes of the game and of what lies below it, for those who are found by a mark or by what they serve.
static class KnownTypes
{
    public static readonly Type[] All = [.. typeof(KnownTypes).Assembly.GetTypes(), .. Assembly.Load("Starleap").GetTypes()];

    public static IEnumerable<MethodInfo> StaticMethods => All
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
}
