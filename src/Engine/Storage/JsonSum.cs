using System.Globalization;
using System.Text.Json;

namespace Engine.Storage;

/// <summary>A sum over all values of a JSON object and their places, whatever order they stand in. It finds damage that
/// leaves a text readable: a single wrong letter always changes it.</summary>
public sealed class JsonSum
{
    /// <summary>Under this key the object carries its own sum.</summary>
    public const string Key = "sum";

    private const ulong Start = 14695981039346656037;
    private const ulong Prime = 1099511628211;

    private ulong _sum;

    /// <summary>True for an object whose values are those that its sum was made of, and for one without a sum.</summary>
    public static bool IsRight(JsonElement root) => !root.TryGetProperty(Key, out var told) || told.ValueEquals(Of(root));

    /// <summary>As above for a text.</summary>
    public static bool IsRight(string json)
    {
        using var document = JsonDocument.Parse(json);
        return IsRight(document.RootElement);
    }

    public static string Of(string json)
    {
        using var document = JsonDocument.Parse(json);
        return Of(document.RootElement);
    }

    public static string Of(JsonElement root)
    {
        var sum = new JsonSum();
        foreach (var entry in root.EnumerateObject())
            if (entry.Name != Key)
                sum.Add(entry.Name, entry.Value);
        return sum._sum.ToString("x16", CultureInfo.InvariantCulture);
    }

    private void Add(string place, JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                foreach (var entry in value.EnumerateObject())
                    Add($"{place}/{entry.Name}", entry.Value);
                break;
            case JsonValueKind.Array:
                var index = 0;
                foreach (var entry in value.EnumerateArray())
                    Add($"{place}/{index++}", entry);
                break;
            case JsonValueKind.String when value.ValueEquals("True") || value.ValueEquals("False"): // changes bring flags as words
                Add(place, '=', value.GetString()!.ToLowerInvariant());
                break;
            case JsonValueKind.String:
                Add(place, '"', value.GetString());
                break;
            case JsonValueKind.Number:
                Add(place, '=', value.GetDouble().ToString("R", CultureInfo.InvariantCulture)); // 1 and 1.0 are the same to a cloud
                break;
            default:
                Add(place, '=', value.GetRawText());
                break;
        }
    }

    private void Add(string place, char sign, ReadOnlySpan<char> text)
    {
        var hash = Start;
        foreach (var letter in place)
            hash = (hash ^ letter) * Prime;
        hash = (hash ^ sign) * Prime;
        foreach (var letter in text)
            hash = (hash ^ letter) * Prime;
        _sum += hash;
    }
}
