namespace Korvath;

/// <summary>Lists as JSON of their own: an object whose only key "Items" holds them.</summary>
public static class JsonHelper
{
    public static string ToJson<T>(List<T> list, bool prettyPrint = false) => Json.Write(new Wrapper<T> { Items = list }, prettyPrint);

    /// <summary>Empty if the key is missing.</summary>
    public static List<T> FromJsonList<T>(string json) => Json.Read<Wrapper<T>>(json).Items;

    private sealed class Wrapper<T>
    {
        public List<T> Items = [];
    }
}
