using Engine.Platform;

namespace Engine.Scenes;

/// <summary>The names of the layers and which of them touch each other.</summary>
public static class Layers
{
    private static readonly Dictionary<string, int> Numbers = new()
    {
        ["Default"] = 0, ["ShotOnly"] = 1, ["Trigger"] = 2, ["UI"] = 5, ["Items"] = 8, ["Enemy"] = 9, ["FirstPerson"] = 10,
        ["Player"] = 12, ["IgnoreBullet"] = 13, ["UnitBullet"] = 14, ["Ragdoll"] = 17, ["Target"] = 23, ["Destructible"] = 24,
    };

    /// <summary>The number of a layer; a name that doesn't exist is logged and gives none.</summary>
    public static int? Find(string name)
    {
        var number = Number(name);
        if (number is null)
            Log.Once(LogLevel.Error, $"There is no layer '{name}'.");
        return number;
    }

    /// <summary>The number of a layer, or none.</summary>
    public static int? Number(string name) => Numbers.TryGetValue(name, out var number) ? number : null;

    /// <summary>The name of a layer, or its number where it has none.</summary>
    public static string Name(int layer)
    {
        foreach (var (name, number) in Numbers)
            if (number == layer)
                return name;
        return layer.ToString();
    }
}
