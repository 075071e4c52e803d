using System.Reflection;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Fills the fields of components: from their attributes, from child elements, from the elements of their names.</summary>
internal sealed class ElementFields(FileReading reading)
{
    private readonly HashSet<GameObject> _claimed = new(ReferenceEqualityComparer.Instance);

    public void Fill(ReadComponent entry)
    {
        var (component, node, isNew) = entry;
        if (entry.Words is { } words)
        {
            foreach (var word in words)
                Records.Set(component, word.Field, node, word.Attribute, Resolver(component.GameObject));
        }
        else
        {
            component.Enabled = node.Get("enabled", component.Enabled);
            Records.Fill(component, node, Resolver(component.GameObject));
        }
        if (isNew)
            FillByName(component, node, field => entry.Words?.Exists(word => word.Field == field) ?? node.Says(field.Name));
        OptionalFields.Note(component, node);
    }

    /// <summary>Entries of lists and values of records for which no component has a place.</summary>
    public void ReportUnclaimed()
    {
        foreach (var (item, node) in reading.Elements)
        {
            if (item.IsListEntry && !_claimed.Contains(item))
                node.Report($"no component above has a list '{item.Name}'");
            else if (node.Unused.FirstOrDefault(attribute => attribute.StartsWith("set.", StringComparison.Ordinal)) is { } value)
                node.Report($"no record above takes '{value}'");
        }
    }

    private Func<string, GameObject?> Resolver(GameObject from) => path => ElementSearch.ByReference(path, from, reading.Roots);

    private void FillByName(Component component, ContentNode node, Func<FieldInfo, bool> isWritten)
    {
        foreach (var field in FieldSet.Of(component.GetType()))
        {
            if (isWritten(field))
                continue;
            if (FromElement(field.FieldType, field.Name, component.GameObject, node) is { } value)
                field.SetValue(component, value);
            else if (field.IsDefined(typeof(OnSameElementAttribute)) && Part(component.GameObject, field.FieldType) is { } own)
                field.SetValue(component, own);
        }
        Records.ReportMissing(component, node);
    }

    /// <summary>What the elements of this name below an object give for a field: an object, a component, a record or a list of them.</summary>
    private object? FromElement(Type type, string name, GameObject above, ContentNode node)
    {
        if (ContentValue.EntryType(type) is { } entryType)
            return FromEntries(type, entryType, name, above, node);
        if (!IsElement(type) && !Records.IsRecord(type))
            return null;

        var found = ElementSearch.Nearest(above.Transform.ChildList, new ForField(name, type, this));
        if (found.Count > 1)
            node.Report($"several elements are called '{name}'");
        return found.Count == 0 ? null : FromOne(type, found[0], node);
    }

    private object? FromEntries(Type type, Type entryType, string name, GameObject above, ContentNode node)
    {
        if (!IsElement(entryType) && !Records.IsRecord(entryType))
            return null;
        var found = new List<GameObject>();
        ElementSearch.CollectEntries(above, name, found);
        if (found.Count == 0)
            return null;
        _claimed.UnionWith(found);
        foreach (var item in found.Where(item => IsElement(entryType) && Part(item, entryType) is null))
            node.Report($"an element of the list '{name}' has no {entryType.Name}");
        return ContentValue.MakeList(type, found.Select(item => FromOne(entryType, item, node)).Where(entry => entry is not null).ToArray());
    }

    private object? FromOne(Type type, GameObject element, ContentNode around) =>
        IsElement(type) ? Part(element, type)
        : type.IsAssignableTo(typeof(Rows)) ? Records.RowsOf(type, element, around)
        : RecordOf(type, element, around);

    private bool Suits(GameObject item, Type type) =>
        IsElement(type) ? Part(item, type) is not null : reading.Elements.ContainsKey(item) || FieldSet.Of(type).Any(field => IsElement(field.FieldType));

    /// <summary>A record for which an element stands: its parts come from children of their names, else from the element itself.</summary>
    private object RecordOf(Type type, GameObject element, ContentNode around)
    {
        var record = Records.Create(type);
        reading.Elements.TryGetValue(element, out var node);
        foreach (var field in FieldSet.Of(type))
        {
            if (node?.Own($"set.{field.Name}") is not null)
                Records.Set(record, field, node, $"set.{field.Name}", Resolver(element));
            else if (field.Name is "root" or "obj" && IsElement(field.FieldType))
                field.SetValue(record, Part(element, field.FieldType));
            else if (FromElement(field.FieldType, field.Name, element, node ?? around) is { } inner)
                field.SetValue(record, inner);
            else if (IsElement(field.FieldType) && field.FieldType != typeof(GameObject))
                field.SetValue(record, Part(element, field.FieldType));
        }
        Records.ReportMissing(record, node ?? around);
        OptionalFields.Note(record, node ?? around);
        return record;
    }

    private static bool IsElement(Type type) => type.IsAssignableTo(typeof(EngineObject));

    private static object? Part(GameObject item, Type type) => type == typeof(GameObject) ? item : item.GetComponent(type);

    private readonly struct ForField(string name, Type type, ElementFields fields) : ElementSearch.IWanted
    {
        public bool Fits(GameObject item) => item.Name == name && !item.IsListEntry && fields.Suits(item, type);
    }
}
