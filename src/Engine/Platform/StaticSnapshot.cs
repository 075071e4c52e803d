using System.Reflection;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Platform;

/// <summary>The static fields of some classes and all that they lead to: records, lists, tables.</summary>
public sealed class StaticSnapshot
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<(FieldInfo Field, object? Value)> _statics = [];
    private readonly Dictionary<object, Array> _arrays = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<object, (FieldInfo Field, object? Value)[]> _objects = new(ReferenceEqualityComparer.Instance);

    public StaticSnapshot(IEnumerable<Type> classes)
    {
        foreach (var type in classes.SelectMany(WithGenericBases).Distinct())
            foreach (var field in type.GetFields(Own | BindingFlags.Static))
                if (!field.IsLiteral)
                    Note(field);
    }

    /// <summary>Makes all fields as they were noted.</summary>
    public void Restore()
    {
        foreach (var (array, noted) in _arrays)
            Array.Copy(noted, (Array)array, noted.Length);
        foreach (var (item, fields) in _objects)
            foreach (var (field, value) in fields)
                field.SetValue(item, value);
        foreach (var (field, value) in _statics)
            if (!field.IsInitOnly)
                field.SetValue(null, value);
    }

    /// <summary>A class and the closed forms of its generic bases: each manager has a Singleton of its own.</summary>
    private static IEnumerable<Type> WithGenericBases(Type type)
    {
        if (type.IsGenericTypeDefinition || type.Name.StartsWith('<')) // what the compiler made keeps no state of the game
            yield break;
        yield return type;
        for (var above = type.BaseType; above is not null; above = above.BaseType)
            if (above is { IsConstructedGenericType: true, ContainsGenericParameters: false } && above.Assembly == type.Assembly)
                yield return above;
    }

    private void Note(FieldInfo field)
    {
        try
        {
            var value = field.GetValue(null);
            _statics.Add((field, value));
            if (!Follow(value))
                Log.Warning($"{field.DeclaringType}.{field.Name} can't be put back for another game in this process.");
        }
        catch (TypeInitializationException error)
        {
            Log.Warning($"{field.DeclaringType}.{field.Name} can't be noted: {error.InnerException?.Message}");
        }
    }

    /// <summary>Notes what an object holds, so that it can be filled again in place. False for a class whose state is out of reach.</summary>
    private bool Follow(object? value)
    {
        if (value is null || _objects.ContainsKey(value) || _arrays.ContainsKey(value))
            return true;
        var type = value.GetType();
        if (NeverChanges(value, type))
            return true;
        if (value is Array array)
        {
            _arrays[value] = (Array)array.Clone();
            return type.GetElementType()!.IsPrimitive || array.Cast<object?>().All(Follow);
        }
        if (IsForeign(type))
            return false;

        var fields = FieldsOf(type).Select(field => (field, field.GetValue(value))).ToArray();
        if (!type.IsValueType)
            _objects[value] = fields;
        return fields.All(entry => Follow(entry.Item2));
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            foreach (var field in level.GetFields(Own | BindingFlags.Instance))
                yield return field;
    }

    private static bool NeverChanges(object value, Type type) =>
        type.IsPrimitive || type.IsEnum || type.IsPointer
        || value is string or Delegate or MemberInfo or Assembly or EngineObject or DataAsset
        || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true
            && (type.IsValueType || value is IFormatProvider or System.Text.RegularExpressions.Regex or System.Text.Encoding
                or System.Text.Json.JsonSerializerOptions or Uri or System.Collections.IComparer or System.Collections.IEqualityComparer);

    /// <summary>Of .NET's own classes only the collections are open enough.</summary>
    private static bool IsForeign(Type type) =>
        type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true && !type.Namespace.StartsWith("System.Collections", StringComparison.Ordinal);
}
