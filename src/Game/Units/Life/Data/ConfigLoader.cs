using System.Text.Json;
using System.Text.Json.Nodes;

namespace Korvath;

/// <summary>Spare: units are data assets of their own. Descriptions of units as JSON, filed by the unit's name. What the sections hold is for their readers to know.</summary>
public static class ConfigLoader
{
    private const string Icon = "unit_icon";
    private const string Skills = "skills";
    private const string Equipments = "equipments";

    private static readonly string[] Sections = ["skin", "rewards", "hp", "diplomacy", "ai", "nav", "anim", "sound"];

    public static readonly Dictionary<string, Dictionary<string, JsonObject>> unitConfigDictionary = [];

    /// <summary>Tells the unit's name after each load, also of one that was known.</summary>
    public static readonly BindableEvent<string> onConfigLoaded = new();

    /// <summary>The first description of a name stays. One that isn't JSON or lacks a section throws, and nothing of it is kept.</summary>
    public static void LoadUnitConfig(string? text)
    {
        if (string.IsNullOrEmpty(text) || JsonNode.Parse(text) is not { } config)
            return;
        var sections = Sections.ToDictionary(static key => key, key => Required(config, key).AsObject());
        sections["icon"] = new JsonObject { [Icon] = IconName(Required(config, Icon)) };
        sections[Skills] = new JsonObject { [Skills] = Required(config, Skills).AsArray().DeepClone() };
        sections[Equipments] = new JsonObject { [Equipments] = Required(config, Equipments).AsArray().DeepClone() };
        var name = Required(config, "unit_name").ToString();
        if (name.Length > 0)
            unitConfigDictionary.TryAdd(name, sections);
        onConfigLoaded.Raise(name);
    }

    public static string? GetUnitIconName(string unitName) => Find(unitName, "icon")?[Icon]?.ToString();

    public static List<string> GetSkillNames(string unitName) => NamesIn(unitName, Skills);

    public static JsonObject? GetSkillConfig(string unitName, string skillName) => FindIn(unitName, Skills, skillName, "skill");

    public static List<string> GetEquipmentNames(string unitName) => NamesIn(unitName, Equipments);

    public static JsonObject? GetEquipmentConfig(string unitName, string name) => FindIn(unitName, Equipments, name, "equipment");

    public static JsonObject? GetSkin(string unitName) => Find(unitName, "skin");

    public static JsonObject? GetRewardsConfig(string unitName) => Find(unitName, "rewards");

    public static JsonObject? GetHPBarConfig(string unitName) => Find(unitName, "hp");

    public static JsonObject? GetDiplomacyConfig(string unitName) => Find(unitName, "diplomacy");

    public static JsonObject? GetAiConfig(string unitName) => Find(unitName, "ai");

    public static JsonObject? GetNavigationConfig(string unitName) => Find(unitName, "nav");

    public static JsonObject? GetAnimationConfig(string unitName) => Find(unitName, "anim");

    public static JsonObject? GetSoundConfig(string unitName) => Find(unitName, "sound");

    private static JsonNode Required(JsonNode config, string key) => config[key] ?? throw new JsonException($"'{key}' is missing.");

    /// <summary>Any value will do, as text; an empty name won't.</summary>
    private static string IconName(JsonNode value) =>
        value.ToString() is { Length: > 0 } name ? name : throw new JsonException($"'{Icon}' is empty.");

    private static JsonObject? Find(string unitName, string section) => unitConfigDictionary.GetValueOrDefault(unitName)?.GetValueOrDefault(section);

    private static JsonArray ListOf(string unitName, string section) => Find(unitName, section)?[section]?.AsArray() ?? [];

    private static List<string> NamesIn(string unitName, string section) =>
        ListOf(unitName, section).Select(static element => element?["name"]?.ToString() ?? "").ToList();

    private static JsonObject? FindIn(string unitName, string section, string name, string kind)
    {
        var found = ListOf(unitName, section).FirstOrDefault(element => element?["name"]?.ToString() == name);
        if (found is null && unitConfigDictionary.ContainsKey(unitName))
            Log.Info($"No \"{name}\" {kind} data for unit \"{unitName}\"");
        return found?.AsObject();
    }
}
