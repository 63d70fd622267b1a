using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A second one like an object of the scene, with everything below it. Each component brings its settings: its public fields
/// and its plain properties. A reference to something within the copied tree means its copy there; but actions and listeners
/// still mean the original.</summary>
static class Copies
{
    public static SceneObject Of(SceneObject original)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Outline(original, null, twins);
        foreach (var (from, to) in twins.ToArray())
            if (from is Component part) Settings.Of(part.GetType()).Copy(part, (Component)to, twins);
        Place(original, copy);
        // A part of the interface hangs on nothing yet.
        if (original.Rectangle is { } rectangle) copy.LocalPosition = new(rectangle.AnchoredPosition, original.LocalPosition.Z);
        return copy;
    }

    static SceneObject Outline(SceneObject from, SceneObject? above, Dictionary<object, object> twins)
    {
        var to = new SceneObject(from.Name) { Tag = from.Tag, Layer = from.Layer, Active = from.Active };
        twins[from] = to;
        above?.Add(to);
        foreach (var part in from.Components)
            if (!part.Destroyed) twins[part] = to.Add((Component)Activator.CreateInstance(part.GetType(), nonPublic: true)!);
        foreach (var child in from.Children)
            if (!child.Destroyed) Outline(child, to, twins);
        return to;
    }

    static void Place(SceneObject from, SceneObject to)
    {
        (to.LocalPosition, to.LocalRotation, to.LocalScale) = (from.LocalPosition, from.LocalRotation, from.LocalScale);
        var next = 0;
        foreach (var child in from.Children)
            if (!child.Destroyed) Place(child, to.Children[next++]);
    }

    /// <summary>The fields and properties that a copy of such a component takes over, worked out once for each class.</summary>
    sealed class Settings
    {
        static readonly Dictionary<Type, Settings> known = [];

        readonly List<FieldInfo> fields = [];

        public static Settings Of(Type type) => known.TryGetValue(type, out var settings) ? settings : known[type] = new(type);

        Settings(Type type)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            for (var at = type; at != typeof(Component); at = at.BaseType!)
                fields.AddRange(at.GetFields(own).Where(field => !field.IsInitOnly && (field.IsPublic || IsPlainProperty(at, field))));
        }

        static bool IsPlainProperty(Type type, FieldInfo field) =>
            field.IsDefined(typeof(CompilerGeneratedAttribute)) && field.Name.StartsWith('<') && field.Name.IndexOf('>') is var end and > 1
            && type.GetProperty(field.Name[1..end], BindingFlags.Instance | BindingFlags.Public) is { GetMethod.IsPublic: true, SetMethod.IsPublic: true };

        public void Copy(Component from, Component to, Dictionary<object, object> twins)
        {
            foreach (var field in fields) field.SetValue(to, Own(field.GetValue(from), twins));
            if (to is Rectangle rectangle) rectangle.MeasureLike((Rectangle)from);
            if (!from.Enabled) to.Enabled = false;
        }
    }

    /// <summary>The copy gets lists of its own; pictures, sounds and templates are shared.</summary>
    static object? Own(object? value, Dictionary<object, object> twins)
    {
        if (value is null) return null;
        if (twins.TryGetValue(value, out var twin)) return twin;
        if (value is Array { Rank: 1 } array)
        {
            var copy = (Array)array.Clone();
            if (!array.GetType().GetElementType()!.IsValueType)
                for (var i = 0; i < copy.Length; i++) copy.SetValue(Own(copy.GetValue(i), twins), i);
            return copy;
        }
        if (value is not System.Collections.IList list || !value.GetType().IsGenericType || value.GetType().GetGenericTypeDefinition() != typeof(List<>)) return value;
        var items = (System.Collections.IList)Activator.CreateInstance(value.GetType())!;
        foreach (var item in list) items.Add(Own(item, twins));
        return items;
    }
}
