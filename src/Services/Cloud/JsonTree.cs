using System.Globalization;
using System.Text.Json.Nodes;

namespace Services.Cloud;

/// <summary>JSON values below a root, reached by paths. In a list a part of the path is a place, and the one after the last appends.</summary>
internal sealed class JsonTree(JsonObject root)
{
    public JsonObject Root { get; } = root;

    public JsonNode? Get(string path)
    {
        JsonNode? node = Root;
        foreach (var part in Parts(path))
            node = Child(node, part);
        return node;
    }

    public void Set(string path, JsonNode? value)
    {
        var parts = Parts(path);
        JsonNode node = Root;
        for (var i = 0; i < parts.Length - 1; i++)
        {
            if (Child(node, parts[i]) is not (JsonObject or JsonArray))
                Put(node, parts[i], IsPlace(parts[i + 1], out _) ? new JsonArray() : new JsonObject());
            node = Child(node, parts[i])!;
        }
        Put(node, parts[^1], value);
    }

    public void Remove(string path)
    {
        var parts = Parts(path);
        var above = Get(string.Join('/', parts[..^1]));
        if (above is JsonArray list && IsPlace(parts[^1], out var place) && place < list.Count)
            list.RemoveAt(place);
        else
            (above as JsonObject)?.Remove(parts[^1]);
    }

    private static string[] Parts(string path) => path.Split('/', StringSplitOptions.RemoveEmptyEntries);

    private static JsonNode? Child(JsonNode? node, string part) => node switch
    {
        JsonArray list => IsPlace(part, out var place) && place < list.Count ? list[place] : null,
        JsonObject record => record[part],
        _ => null,
    };

    private static void Put(JsonNode node, string part, JsonNode? value)
    {
        if (node is not JsonArray list)
        {
            node.AsObject()[part] = value;
            return;
        }
        if (!IsPlace(part, out var place) || place > list.Count)
            throw new InvalidOperationException($"A list of {list.Count} has no place '{part}'.");
        if (place == list.Count)
            list.Add(value);
        else
            list[place] = value;
    }

    private static bool IsPlace(string part, out int place) => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out place);
}
