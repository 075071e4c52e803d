using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine.Storage;

/// <summary>Objects as JSON by the same fields that content files and copies know, in their order.
/// For files of a free form take <see cref="System.Text.Json.Nodes.JsonNode"/>.</summary>
public static class Json
{
    private static readonly JsonSerializerOptions Compact = Options(isIndented: false);
    private static readonly JsonSerializerOptions Indented = Options(isIndented: true);

    /// <summary>Without blanks unless asked for: enumerations as numbers, missing texts as "", missing lists as [].</summary>
    public static string Write(object record, bool isIndented = false) =>
        JsonSerializer.Serialize(record, record.GetType(), isIndented ? Indented : Compact);

    /// <summary>Skips unknown keys; a missing one, or null, keeps what the constructor gave. Throws <see cref="JsonException"/> for what is no JSON.</summary>
    public static T Read<T>(string text) where T : class =>
        JsonSerializer.Deserialize<T>(text, Compact) ?? throw new JsonException($"The text holds no {typeof(T).Name}.");

    private static JsonSerializerOptions Options(bool isIndented) => new()
    {
        TypeInfoResolver = new FieldContract(),
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // stored dates hold typographic quotes, which must stay as they are
        WriteIndented = isIndented,
        Converters = { new TextConverter(), new FlagConverter(), new NumberConverter(), new DataAssetConverter() },
    };
}
