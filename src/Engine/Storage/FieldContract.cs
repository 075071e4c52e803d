using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Storage;

/// <summary>Tells the JSON serialiser which fields a class has.</summary>
internal sealed class FieldContract : DefaultJsonTypeInfoResolver
{
    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
    {
        if (!IsRecord(type))
            return base.GetTypeInfo(type, options);

        var contract = JsonTypeInfo.CreateJsonTypeInfo(type, options);
        contract.CreateObject = () => Records.Create(type);
        foreach (var field in FieldSet.Of(type))
            if (CanStore(field.FieldType))
                contract.Properties.Add(Describe(field, contract));
        ReportLosses(type, contract);
        return contract;
    }

    /// <summary>Told at the first writing, since the loss itself would show only at the next start of the program.</summary>
    private static void ReportLosses(Type type, JsonTypeInfo contract)
    {
        var kept = contract.Properties.Select(static property => property.Name).ToHashSet();
        foreach (var field in FieldSet.AllOf(type))
            if (!kept.Contains(field.Name) && !field.IsDefined(typeof(RunTimeAttribute)) && !field.FieldType.IsAssignableTo(typeof(EngineObject)))
                Log.Error($"{type.Name} is stored without '{field.Name}': only fields that can be written and have plain values, texts, records or lists of them are kept, private ones if the class is a record. Mark with RunTime what needn't last.");
    }

    private static JsonPropertyInfo Describe(FieldInfo field, JsonTypeInfo contract)
    {
        // As a nullable one, a number may be null in the text: it then counts as missing.
        var type = field.FieldType.IsValueType && Nullable.GetUnderlyingType(field.FieldType) is null
            ? typeof(Nullable<>).MakeGenericType(field.FieldType)
            : field.FieldType;
        var property = contract.CreateJsonPropertyInfo(type, field.Name);
        var isEndless = Holds(field.FieldType, field.DeclaringType!, []);
        property.Get = record => field.GetValue(record) ?? (isEndless ? null : StartValue(field.FieldType));
        property.Set = (record, value) =>
        {
            if (value is not null)
                field.SetValue(record, value);
        };
        return property;
    }

    /// <summary>What stands in the text for a field that holds nothing.</summary>
    private static object? StartValue(Type type)
    {
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 0);
        return type.IsAssignableTo(typeof(IList)) || IsRecord(type) ? Records.Create(type) : null;
    }

    /// <summary>Plain values, texts, data assets, records and lists of them; the rest is of this run only.</summary>
    private static bool CanStore(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ContentValue.EntryType(type) is { } entry)
            return CanStore(entry);
        return type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsAssignableTo(typeof(DataAsset)) || IsRecord(type);
    }

    private static bool IsRecord(Type type) => Records.IsPlain(type) || type.Namespace == "System.Numerics" && type.IsValueType;

    /// <summary>True if a record leads back to a class through its own fields: its start value would never end.</summary>
    private static bool Holds(Type type, Type wanted, HashSet<Type> seen) =>
        IsRecord(type) && (type == wanted || seen.Add(type) && FieldSet.Of(type).Any(field => Holds(field.FieldType, wanted, seen)));
}
