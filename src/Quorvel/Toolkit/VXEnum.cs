using System.Reflection;

namespace Quorvel;

/// <summary>Texts that belong to the member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDesc(params string[] descriptions) : Attribute
{
    public List<string> DescList { get; } = [.. descriptions];
    public string Desc { get; set; } = "";
}

/// <summary>Finds the texts that belong to the members of an enumeration.</summary>
public static class VXEnum
{
    static readonly Dictionary<Type, Dictionary<string, List<string>>> known = [];

    public static string Get(Enum value, int index = 0)
    {
        var type = value.GetType();
        Cache(type);
        if (known[type].TryGetValue(value.ToString(), out var texts)) return texts[index];
        Log.Error($"Can not found such desc for field `{value}` in type `{type.Name}`");
        return "";
    }

    /// <summary>Reads all texts of an enumeration, once.</summary>
    public static void Cache(Type enumType)
    {
        if (known.ContainsKey(enumType)) return;
        known[enumType] = enumType.GetFields().Where(member => member.IsDefined(typeof(EnumDesc)))
            .ToDictionary(member => member.Name, member => member.GetCustomAttribute<EnumDesc>()!.DescList);
    }
}
