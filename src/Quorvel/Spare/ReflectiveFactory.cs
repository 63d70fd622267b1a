using System.Reflection;

namespace Quorvel;

/// <summary>Finds classes by their short names. Only for names that stand in the code: never feed it text from outside.</summary>
static class ReflectionUtils
{
    internal static readonly Type[][] Assemblies = [typeof(SceneObject).Assembly.GetTypes(), KnownTypes.All];

    /// <summary>From the first assembly whose class of that name can be made without arguments.</summary>
    public static object? Create(string typeName) =>
        FindTypes(typeName).FirstOrDefault(type => type.GetConstructor([]) != null) is { } type ? Activator.CreateInstance(type) : null;

    /// <summary>At most one of each assembly.</summary>
    public static List<Type> FindTypes(string name) => [.. Assemblies.Select(types => types.FirstOrDefault(type => type.Name == name)).OfType<Type>()];

    public static List<Type> FindTypes(string name, Type baseType) =>
        [.. Assemblies.Select(types => types.FirstOrDefault(type => type.Name == name && type.IsSubclassOf(baseType))).OfType<Type>()];
}

/// <summary>Finds the classes that implement an interface, and makes one of them.</summary>
static class ReflectiveFactory<TInterface> where TInterface : class
{
    static readonly List<Type> implementors = Find();

    public static IReadOnlyList<Type> Implementors => implementors;

    static List<Type> Find()
    {
        if (!typeof(TInterface).IsInterface) throw new ArgumentException("GetImplementros() only works on interfaces!");
        return [.. ReflectionUtils.Assemblies.SelectMany(types => types).Where(type => type.GetInterfaces().Any(served => served.Name == typeof(TInterface).Name))];
    }

    public static TInterface? CreateProvider(string className, object[] parameters) =>
        implementors.Find(type => type.Name == className) is { } type ? CreateProvider(type, parameters) : null;

    public static TInterface? CreateProvider(object[] parameters) =>
        implementors.Select(type => CreateProvider(type, parameters)).FirstOrDefault(made => made != null);

    /// <summary>Only a constructor for exactly these classes will do.</summary>
    public static TInterface? CreateProvider(Type implementor, object[] parameters)
    {
        Type[] types = [.. parameters.Select(parameter => parameter.GetType())];
        var constructor = implementor.IsAbstract ? null : implementor.GetConstructors()
            .FirstOrDefault(each => each.GetParameters().Select(parameter => parameter.ParameterType).SequenceEqual(types));
        return constructor?.Invoke(BindingFlags.DoNotWrapExceptions, null, parameters, null) as TInterface;
    }

    /// <summary>Takes a component that is in a scene already, or else makes a new object.</summary>
    public static TInterface? FindProvider() => Scenes.FindPart<TInterface>() ?? CreateProvider([]);
}
