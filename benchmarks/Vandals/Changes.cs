using System.Text.Json;

namespace Benchmarks.Vandals;

/// <summary>What differs between two tables of values.</summary>
internal static class Changes
{
    public static IEnumerable<(string Name, string Was, string Now)> Between(Dictionary<string, string> before, Dictionary<string, string> after) =>
        before.Keys.Union(after.Keys).Where(name => before.GetValueOrDefault(name) != after.GetValueOrDefault(name))
            .Select(name => (name, before.GetValueOrDefault(name, "nothing"), after.GetValueOrDefault(name, "nothing")));

    /// <summary>A stored record as such a table.</summary>
    public static Dictionary<string, string> TableOf(string json)
    {
        var found = new Dictionary<string, string>();
        using var document = JsonDocument.Parse(json);
        Add(found, "", document.RootElement);
        return found;
    }

    private static void Add(Dictionary<string, string> found, string path, JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.Object)
            foreach (var part in value.EnumerateObject())
                Add(found, $"{path}/{part.Name}", part.Value);
        else if (value.ValueKind == JsonValueKind.Array)
            foreach (var (i, part) in value.EnumerateArray().Index())
                Add(found, $"{path}/{i}", part);
        else
            found[path] = value.ToString();
    }
}
