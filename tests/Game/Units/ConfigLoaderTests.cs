using Korvath;

namespace Tests.Units;

public sealed class ConfigLoaderTests : IDisposable
{
    private const string Rest = """
        "skin": {"name": "WALKER"}, "rewards": {}, "hp": {}, "diplomacy": {}, "ai": {}, "nav": {}, "anim": {}, "sound": {},
        "skills": [{"name": "bite", "damage": 3}, {"name": "bite", "damage": 9}], "equipments": [{"name": "hand"}]
        """;

    private readonly List<string> _told = [];

    public ConfigLoaderTests() => ConfigLoader.onConfigLoaded.Add(_told.Add);

    public void Dispose()
    {
        ConfigLoader.onConfigLoaded.Remove(_told.Add);
        ConfigLoader.unitConfigDictionary.Clear();
    }

    [Fact]
    public void The_first_description_of_a_unit_stays_and_is_found_by_name()
    {
        Load("one", "\"a \\\"quoted\\\" \\\\ name\"");
        Load("one", "5");
        Load("", "5");
        Load("two", "5");

        Assert.Equal(["one", "one", "", "two"], _told);
        Assert.Equal("a \"quoted\" \\ name", ConfigLoader.GetUnitIconName("one"));
        Assert.Equal("5", ConfigLoader.GetUnitIconName("two"));
        Assert.Equal(["bite", "bite"], ConfigLoader.GetSkillNames("one"));
        Assert.Equal(3, (int)ConfigLoader.GetSkillConfig("one", "bite")!["damage"]!);
        Assert.Equal("WALKER", (string?)ConfigLoader.GetSkin("two")!["name"]);
        Assert.Null(ConfigLoader.GetEquipmentConfig("one", "claw"));
        Assert.Null(ConfigLoader.GetSkin("nobody"));
        Assert.Empty(ConfigLoader.GetEquipmentNames("nobody"));
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("""{"unit_name": "x", "unit_icon": "i"}""")]
    [InlineData("""{"unit_name": "x", "unit_icon": "", """ + Rest + "}")]
    public void A_damaged_description_leaves_nothing_behind(string text)
    {
        Assert.ThrowsAny<Exception>(() => ConfigLoader.LoadUnitConfig(text));
        Assert.Empty(ConfigLoader.unitConfigDictionary);
        Assert.Empty(_told);
    }

    private static void Load(string name, string icon) => ConfigLoader.LoadUnitConfig($$"""{"unit_name": "{{name}}", "unit_icon": {{icon}}, {{Rest}}}""");
}
