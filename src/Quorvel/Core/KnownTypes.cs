using System.Reflection;

namespace Quorvel;

/// <summary>All classes of this project and of the game, to find those with a certain attribute or interface.</summary>
static class KnownTypes
{
    public static readonly Type[] All = [.. typeof(KnownTypes).Assembly.GetTypes(), .. Assembly.Load("Starleap").GetTypes()];

    public static IEnumerable<MethodInfo> StaticMethods => All
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
}
