using Engine.Content;
using Engine.Platform;
using Tests.Content;

namespace Tests.Hub;

public sealed class HubReadingTests : IDisposable
{
    private readonly ContentFolder _content = new();

    public void Dispose() => _content.Dispose();

    /// <summary>Files with a fault tell who reads them: with hundreds of weapons and enemies the start must not.</summary>
    [Fact]
    public void The_hub_opens_without_weapons_and_enemies_that_nobody_meets_there()
    {
        string[] unmet = ["weapons/Axe", "weapons/explosives/Rocket", "weapons/explosives/Oval", "units/skins/WALKER", "units/skins/BRUTE"];
        foreach (var prefab in unmet)
            _content.Add($"prefabs/{prefab}.xml", "<object><NobodyKnowsMe/></object>");
        using var world = new GameWorld(content: _content.Root);
        world.Run(2);
        Assert.DoesNotContain(Log.Entries, static entry => entry.Level == LogLevel.Error);
        foreach (var prefab in unmet)
            Resources.Prefab(prefab);
        Assert.Equal(unmet.Length, Log.Entries.Count(static entry => entry.Level == LogLevel.Error));
    }
}
