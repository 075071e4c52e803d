using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Reads plain values as content files write them. Any type with a
/// <c>public static bool TryParse(string, out T)</c> of its own can be written too.</summary>
internal static class ContentValue
{
    private static readonly ConcurrentDictionary<Type, MethodInfo?> OwnParsers = new();

    public static bool TryRead(string text, Type type, ContentNode node, out object? value, [NotNullWhen(false)] out string? fault)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        fault = null;
        value = Read(text, type, node, ref fault);
        return fault is null;
    }

    /// <summary>True for classes whose instances content files name instead of describing them: copies of an object share them.</summary>
    public static bool IsNamed(Type type) => !type.IsValueType && OwnParser(type) is not null;

    /// <summary>The type of a list's entries, or none if it is no list.</summary>
    public static Type? EntryType(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }

    /// <summary>A list or array of this type with the given entries.</summary>
    public static object MakeList(Type type, IReadOnlyList<object?> entries)
    {
        var list = type.IsArray ? Array.CreateInstance(type.GetElementType()!, entries.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < entries.Count; i++)
        {
            if (type.IsArray)
                list[i] = entries[i];
            else
                list.Add(entries[i]);
        }
        return list;
    }

    private static object? Read(string text, Type type, ContentNode node, ref string? fault)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => Fail(text, "neither true nor false", ref fault) };
        if (type.IsEnum)
            return Enum.TryParse(type, text.Replace(' ', ','), ignoreCase: true, out var named) && char.IsLetter(text[0]) ? named
                : Fail(text, $"none of {string.Join(", ", Enum.GetNames(type))}", ref fault);
        if (type.IsPrimitive)
            return ReadNumber(text, type, ref fault);
        if (type == typeof(Vector4) && text.Length > 0 && (text[0] == '#' || char.IsLetter(text[0])))
            return node.Content.Palette.Find(text) is { } colour ? colour : Fail(text, "no colour of the palette", ref fault);
        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Quaternion))
            return ReadVector(text, type, ref fault);
        if (type.IsAssignableTo(typeof(DataAsset)))
            return node.Content.Asset(type, text) ?? Fail(text, $"no {type.Name} under data", ref fault);
        if (type == typeof(GameObject) || type.IsAssignableTo(typeof(Component)))
            return ReadPrefab(text, type, node, ref fault);
        if (EntryType(type) is { } entry)
            return ReadList(text, type, entry, node, ref fault);
        return ReadByOwnParser(text, type, node, ref fault);
    }

    private static object? Fail(string text, string problem, ref string? fault)
    {
        fault = $"'{text}' is {problem}";
        return null;
    }

    private static object? ReadNumber(string text, Type type, ref string? fault)
    {
        if (type == typeof(float))
            return WrittenNumber.TryRead(text, out float single) ? single : Fail(text, "no number", ref fault);
        if (type == typeof(double))
            return WrittenNumber.TryRead(text, out double number) ? number : Fail(text, "no number", ref fault);
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return Fail(text, "no whole number that fits", ref fault);
        }
    }

    private static object? ReadVector(string text, Type type, ref string? fault)
    {
        Span<float> numbers = stackalloc float[4];
        var separators = type == typeof(Vector2) ? " x" : " ";
        var count = 0;
        foreach (var part in text.Split(separators.ToCharArray(), StringSplitOptions.RemoveEmptyEntries))
        {
            if (count == 4 || !WrittenNumber.TryRead(part, out float number))
                return Fail(text, "no list of numbers that fits", ref fault);
            numbers[count++] = number;
        }

        var n = numbers;
        if (type == typeof(Vector2) && count == 2)
            return new Vector2(n[0], n[1]);
        if (type == typeof(Vector3) && count is 1 or 3)
            return count == 1 ? new Vector3(n[0]) : new Vector3(n[0], n[1], n[2]);
        if (type == typeof(Quaternion) && count == 3)
            return Turn.FromAngles(n[0], n[1], n[2]);
        if (type == typeof(Vector4) && count == 4)
            return new Vector4(n[0], n[1], n[2], n[3]);
        return Fail(text, $"no {type.Name}: it has {count} numbers", ref fault);
    }

    private static object? ReadPrefab(string text, Type type, ContentNode node, ref string? fault)
    {
        if (node.Content.PrefabForField(text) is not { } prefab)
            return Fail(text, "no prefab", ref fault);
        if (type == typeof(GameObject))
            return prefab;
        return prefab.GetComponent(type) ?? Fail(text, $"a prefab without {type.Name} on its root", ref fault);
    }

    /// <summary>Entries have blanks between them, or commas where an entry itself has several parts.</summary>
    private static object? ReadList(string text, Type type, Type entry, ContentNode node, ref string? fault)
    {
        var hasParts = entry == typeof(Vector2) || entry == typeof(Vector3) || entry == typeof(Quaternion)
            || entry == typeof(Vector4) && !text.Any(char.IsLetter) && !text.Contains('#');
        var entries = new List<object?>();
        foreach (var part in text.Split(hasParts ? [','] : [' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            entries.Add(Read(part, entry, node, ref fault));
            if (fault is not null)
                return null;
        }
        return MakeList(type, entries);
    }

    private static object? ReadByOwnParser(string text, Type type, ContentNode node, ref string? fault)
    {
        if (OwnParser(type) is not { } parser)
            return Fail(text, $"given for a {type.Name}, which no attribute can hold", ref fault);
        object?[] arguments = [text, null];
        if (parser.Invoke(null, arguments) is not true)
            return Fail(text, $"no {type.Name}", ref fault);
        // In the running game the file may still come with a download.
        if (node.Content.Faults is not null && arguments[1] is IFileName name && !name.IsIn(node.Content))
            return Fail(text, $"the name of no file for a {type.Name}", ref fault);
        return arguments[1];
    }

    private static MethodInfo? OwnParser(Type type) => OwnParsers.GetOrAdd(type, static type =>
        type.GetMethod("TryParse", BindingFlags.Public | BindingFlags.Static, [typeof(string), type.MakeByRefType()]));
}

/// <summary>A value that names a content file; the content check asks whether there is one.</summary>
internal interface IFileName
{
    bool IsIn(ContentStore content);
}
