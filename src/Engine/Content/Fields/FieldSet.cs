using System.Collections.Concurrent;
using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>The fields of a class that content files, copies of objects and JSON share, in a fixed order.</summary>
public static class FieldSet
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Events = new();

    /// <summary>Base class first, then in the order of declaration.</summary>
    public static FieldInfo[] Of(Type type) => Known.GetOrAdd(type, Collect);

    /// <summary>The field of this name, or none.</summary>
    public static FieldInfo? Find(Type type, string name)
    {
        foreach (var field in Of(type))
            if (field.Name == name)
                return field;
        return null;
    }

    /// <summary>All fields, also those that only code knows.</summary>
    internal static IEnumerable<FieldInfo> AllOf(Type type) => Lineage(type).SelectMany(static level => level.GetFields(Own));

    /// <summary>All events that content can bind, also those that only code may replace.</summary>
    internal static FieldInfo[] EventsOf(Type type) => Events.GetOrAdd(type, static type => Lineage(type)
        .SelectMany(level => level.GetFields(Own)).Where(field => field.FieldType.IsAssignableTo(typeof(IBindings))).ToArray());

    private static FieldInfo[] Collect(Type type) => Lineage(type).SelectMany(OwnFields).ToArray();

    private static List<Type> Lineage(Type type)
    {
        var lineage = new List<Type>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            lineage.Add(level);
        lineage.Reverse();
        return lineage;
    }

    private static IEnumerable<FieldInfo> OwnFields(Type level)
    {
        var isRecord = level.IsDefined(typeof(RecordAttribute), false);
        return level.GetFields(Own)
            .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(RunTimeAttribute)) && !field.Name.StartsWith('<'))
            .Where(field => isRecord || field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)))
            .OrderBy(field => field.MetadataToken);
    }
}
