using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Content;

/// <summary>The fields of a class that content files, copies of objects and JSON share, in a fixed order.</summary>
public static class FieldSet
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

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

    private static FieldInfo[] Collect(Type type)
    {
        var lineage = new List<Type>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            lineage.Add(level);
        lineage.Reverse();

        return lineage.SelectMany(OwnFields).ToArray();
    }

    private static IEnumerable<FieldInfo> OwnFields(Type level)
    {
        var isRecord = level.IsDefined(typeof(RecordAttribute), false);
        return level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(RunTimeAttribute)) && !field.Name.StartsWith('<'))
            .Where(field => isRecord || field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)))
            .OrderBy(field => field.MetadataToken);
    }
}
