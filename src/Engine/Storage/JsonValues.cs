using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Content;
using Engine.Platform;

namespace Engine.Storage;

/// <summary>Writes a missing text as "".</summary>
internal sealed class TextConverter : JsonConverter<string>
{
    public override bool HandleNull => true;

    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString();

    public override void Write(Utf8JsonWriter writer, string? value, JsonSerializerOptions options) => writer.WriteStringValue(value ?? "");
}

/// <summary>Reads the texts "True" and "False" too, which old records hold.</summary>
internal sealed class FlagConverter : JsonConverter<bool>
{
    public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String ? bool.TryParse(reader.GetString(), out var flag) && flag : reader.GetBoolean();

    public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
}

/// <summary>Writes numbers that aren't finite as 0: one of them would make the whole text unreadable.</summary>
internal sealed class NumberConverter : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => (float)reader.GetDouble();

    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options)
    {
        if (!float.IsFinite(value))
        {
            Log.Warning($"The number {value.ToString(CultureInfo.InvariantCulture)} is stored as 0.");
            value = 0;
        }
        writer.WriteNumberValue(value);
    }
}

/// <summary>A data asset is stored by its name and found again by it.</summary>
internal sealed class DataAssetConverter : JsonConverter<DataAsset>
{
    private const string Name = "name";

    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(DataAsset));

    public override DataAsset? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var stored = JsonDocument.ParseValue(ref reader);
        var isNamed = stored.RootElement.ValueKind == JsonValueKind.Object && stored.RootElement.TryGetProperty(Name, out var name)
            && name.ValueKind == JsonValueKind.String;
        return isNamed ? Host.Current.Content.Asset(type, stored.RootElement.GetProperty(Name).GetString()!) : null;
    }

    public override void Write(Utf8JsonWriter writer, DataAsset value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteString(Name, value.name);
        writer.WriteEndObject();
    }
}
