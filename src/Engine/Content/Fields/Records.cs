using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Fills an object's fields from an element's attributes and children, each named like its field.</summary>
internal static class Records
{
    /// <summary>Leaves a reference empty on purpose.</summary>
    internal const string Nothing = "none";

    /// <summary>A plain class or struct that is known by its fields and can be made without arguments.</summary>
    public static bool IsRecord(Type type) =>
        IsPlain(type) && !ContentValue.IsNamed(type) && (HasPlainConstructor(type) || type.IsDefined(typeof(RecordAttribute), inherit: true));

    /// <summary>A class of the game or the engine that is no object of a scene, no asset and no event.</summary>
    public static bool IsPlain(Type type) =>
        type is { IsAbstract: false, IsPrimitive: false, IsEnum: false, IsArray: false }
        && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true
        && !type.IsAssignableTo(typeof(EngineObject)) && !type.IsAssignableTo(typeof(DataAsset))
        && !type.IsAssignableTo(typeof(Delegate)) && !type.IsAssignableTo(typeof(IBindings));

    /// <summary>A new one with its start values; all empty if its constructors want arguments.</summary>
    public static object Create(Type type) =>
        HasPlainConstructor(type) ? Activator.CreateInstance(type, nonPublic: true)! : RuntimeHelpers.GetUninitializedObject(type);

    /// <summary>Takes over all that is written; what isn't keeps its value. Unknown names are reported.</summary>
    public static void Fill(object target, ContentNode node, Func<string, GameObject?> resolve)
    {
        var type = target.GetType();
        var children = node.Children.ToLookup(child => child.Name);
        foreach (var field in FieldSet.Of(type))
        {
            if (node.Text(field.Name) is not null)
                Set(target, field, node, field.Name, resolve);
            else if (children.Contains(field.Name))
                FillFromChildren(target, field, children[field.Name].ToArray(), resolve);
        }

        foreach (var attribute in node.Unused)
            ReportUnknown(attribute, type, node);
        foreach (var unknown in children.Where(group => FieldSet.Find(type, group.Key) is null))
            ReportUnknown(unknown.Key, type, unknown.First());
    }

    private static void ReportUnknown(string name, Type type, ContentNode node) =>
        node.Report($"{type.Name} has no field '{name}'{Spelling.Meant(name, FieldSet.Of(type).Select(static field => field.Name))}");

    /// <summary>One field from one attribute.</summary>
    public static void Set(object target, FieldInfo field, ContentNode node, string attribute, Func<string, GameObject?> resolve)
    {
        var text = node.Text(attribute) ?? "";
        if (!TryRead(text, field.FieldType, node, resolve, out var value, out var fault))
        {
            node.Report($"{attribute}: {fault}");
            return;
        }
        field.SetValue(target, value);
        CheckRules(field, value, node);
    }

    /// <summary>Reports references that got nothing.</summary>
    public static void ReportMissing(object target, ContentNode node)
    {
        foreach (var field in FieldSet.Of(target.GetType()))
            if (IsReference(field.FieldType) && field.GetValue(target) is null && !field.IsDefined(typeof(OptionalAttribute)) && node.Own(field.Name) != Nothing)
                node.ReportMissing($"{target.GetType().Name}.{field.Name} got nothing: name something, or write {field.Name}=\"{Nothing}\"");
    }

    /// <summary>Rows that are copied from an element.</summary>
    public static Rows RowsOf(Type type, GameObject pattern, ContentNode node)
    {
        var rows = (Rows)Create(type);
        if (rows.Take(pattern) is { } fault)
            node.Report($"'{pattern.Name}': {fault}");
        return rows;
    }

    private static bool IsReference(Type type) =>
        type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(DataAsset)) || type.IsAssignableTo(typeof(Rows));

    private static bool HasPlainConstructor(Type type) =>
        type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    /// <summary>What the field's attributes promise about it: only the content check looks.</summary>
    private static void CheckRules(FieldInfo field, object? value, ContentNode node)
    {
        if (node.Content.Faults is null)
            return;
        if (value is float or int && field.GetCustomAttribute<RangeAttribute>() is { } range && !range.Includes(Convert.ToSingle(value)))
            node.Report(FormattableString.Invariant($"{field.Name}: {value} lies outside of {range}"));
        if (field.GetCustomAttribute<KeyAttribute>() is not { } rule)
            return;
        foreach (var key in value as IEnumerable<string> ?? [value as string ?? ""])
            if (key.Length > 0 && !rule.IsKnown(key, node.Content))
                node.Report($"{field.Name}: there is no {rule.Kind} '{key}'");
    }

    private static void FillFromChildren(object target, FieldInfo field, ContentNode[] children, Func<string, GameObject?> resolve)
    {
        if (ContentValue.EntryType(field.FieldType) is { } entry)
        {
            var entries = children.Select(child => FromChild(entry, null, child, resolve)).Where(made => made is not null).ToArray();
            field.SetValue(target, ContentValue.MakeList(field.FieldType, entries));
            CheckRules(field, field.GetValue(target), children[0]);
            return;
        }
        if (children.Length > 1)
            children[1].Report($"'{field.Name}' is no list, but is written several times");
        if (FromChild(field.FieldType, field.GetValue(target), children[0], resolve) is { } value)
        {
            field.SetValue(target, value);
            CheckRules(field, value, children[0]);
        }
    }

    private static object? FromChild(Type type, object? present, ContentNode child, Func<string, GameObject?> resolve)
    {
        if (IsRecord(type) && child.Inner.Length == 0)
        {
            var record = present ?? Create(type);
            Fill(record, child, resolve);
            ReportMissing(record, child);
            OptionalFields.Note(record, child);
            return record;
        }
        child.ReportUnused();
        if (TryRead(child.Inner, type, child, resolve, out var value, out var fault))
            return value;
        child.Report($"{child.Name}: {fault}");
        return null;
    }

    private static bool TryRead(string text, Type type, ContentNode node, Func<string, GameObject?> resolve, out object? value, out string? fault)
    {
        (value, fault) = (null, null);
        if (text == Nothing && !type.IsValueType && type != typeof(string) && ContentValue.EntryType(type) is null)
            return true;
        if (ContentValue.EntryType(type) is { } entry && entry.IsAssignableTo(typeof(EngineObject)) && text.StartsWith('#'))
        {
            var entries = new List<object?>();
            foreach (var name in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (TryRead(name, entry, node, resolve, out var item, out fault))
                    entries.Add(item);
                else
                    break;
            value = fault is null ? ContentValue.MakeList(type, entries) : null;
            return fault is null;
        }
        var isRows = type.IsAssignableTo(typeof(Rows));
        if (!type.IsAssignableTo(typeof(EngineObject)) && !isRows || !text.StartsWith('#'))
            return ContentValue.TryRead(text, type, node, out value, out fault);

        var element = resolve(text[1..]);
        value = type == typeof(GameObject) || element is null ? element : isRows ? RowsOf(type, element, node) : element.GetComponent(type);
        if (value is null)
            fault = element is null ? $"there is no element '{text}'" : $"'{text}' has no {type.Name}";
        return value is not null;
    }
}
