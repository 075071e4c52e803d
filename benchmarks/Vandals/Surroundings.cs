using System.Collections;
using System.Globalization;
using System.Reflection;
using Engine.Audio;
using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What a player meets wherever he is: how he moves, sees and bears blows, what the screen shows, what goes on sounding, and what the authored files say. Each value by its name.</summary>
internal static class Surroundings
{
    private const BindingFlags Authored = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    private const float Faintest = 0.05f;

    /// <summary>Arrows point to what stands behind him, a task that is done is seen until he comes home again, and messages fade.</summary>
    private static readonly string[] Passing = ["arrow", "tasks", "gainsRoot", "messagesRoot"];

    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    public static Dictionary<string, string> Read()
    {
        var found = new Dictionary<string, string>();
        ReadPlayer(found);
        foreach (var asset in Host.Current.Content.AllAssets<DataAsset>())
            if (asset is not AbstractGroupPumping) // it reckons what the perks of a group give together
                AddFields(found, $"file {asset.name}", asset, depth: 1);
        foreach (var path in FindShown(GameGUIManager.Instance!.mainCanvas!.Transform, ""))
            found[$"shown {path}"] = "yes";
        if (!Evening.IsFree)
            return found; // each place has sounds of its own
        foreach (var loop in Host.Current.System<AudioSystem>().Loops.Where(static loop => !loop.StartsWith("hub/", StringComparison.Ordinal))) // the house has its own
            found[$"heard {loop}"] = "yes";
        return found;
    }

    private static void ReadPlayer(Dictionary<string, string> found)
    {
        var player = FP_Controller.Instance!;
        var health = PlayerHealthController.Instance!;
        Component[] parts = [player, FP_CameraLook.Instance!, health, player.GetComponent<Damageable>()!, GameGUIManager.Instance!];
        foreach (var part in parts)
            AddFields(found, part.GetType().Name, part, depth: 1);
        Add(found, "most health", health.MaxHP, depth: 0);
        Add(found, "most armour", health.MaxArmor, depth: 0);
        Add(found, "time", Time.Scale, depth: 0);
        Add(found, "view", Camera.Main.OrNone()?.FieldOfView, depth: 0);
    }

    private static IEnumerable<string> FindShown(Transform above, string path)
    {
        foreach (var child in above.Children)
        {
            if (!child.GameObject.IsActive || Passing.Contains(child.Name) || child.GetComponent<AlphaGroup>() is { Alpha: < Faintest })
                continue;
            var name = $"{path}/{child.Name}";
            yield return name;
            foreach (var below in FindShown(child, name))
                yield return below;
        }
    }

    private static void AddFields(Dictionary<string, string> found, string name, object owner, int depth)
    {
        foreach (var field in FieldsOf(owner.GetType()))
            Add(found, $"{name}.{field.Name}", field.GetValue(owner), depth);
    }

    private static void Add(Dictionary<string, string> found, string name, object? value, int depth)
    {
        switch (value)
        {
            case float or double:
                found[name] = Convert.ToDouble(value, CultureInfo.InvariantCulture).ToString("0.##", CultureInfo.InvariantCulture);
                break;
            case string or bool or int or byte or long or short or uint or Enum:
                found[name] = value.ToString()!;
                break;
            case DataAsset asset:
                found[name] = asset.name;
                break;
            case ICollection many:
                found[$"{name}.Count"] = many.Count.ToString(CultureInfo.InvariantCulture);
                break;
            case not null and not EngineObject and not Delegate when depth > 0 && value.GetType().Assembly == typeof(GameplayManager).Assembly:
                AddFields(found, name, value, depth - 1);
                break;
        }
    }

    /// <summary>Those that content sets, also of its base classes, as far as they belong to the game.</summary>
    private static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        var fields = new List<FieldInfo>();
        for (var level = type; level is not null && level.Assembly == typeof(GameplayManager).Assembly; level = level.BaseType)
            fields.AddRange(level.GetFields(Authored).Where(static field => !field.IsDefined(typeof(RunTimeAttribute))));
        return Fields[type] = [.. fields];
    }
}
