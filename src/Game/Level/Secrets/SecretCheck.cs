using Engine.Navigation;

namespace Korvath;

/// <summary>Secret rooms that would stay empty, or share the memory of another one.</summary>
internal sealed class SecretCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        var secrets = content.AllAssets<SecretLootData>();
        foreach (var data in secrets)
            foreach (var fault in FaultsOf(data))
                content.Report(data, fault);
        foreach (var level in content.AllAssets<LocationDataContainer>())
            foreach (var door in DoorsOf(level, content))
                foreach (var fault in FaultsOf(door, level, secrets))
                    content.Report(level, $"secret {door.secretID}: {fault}");
    }

    private static IEnumerable<string> FaultsOf(SecretLootData data)
    {
        if (!data.lootItems.Exists(static item => item.lootPrefabName == "WeaponLootMagnet"))
            yield return "its loot has no piece of a skin, which the first rooms must give";
        if (data.lootItems.Count(static item => item.lootPrefabName == SecretLootDraw.TicketPool) < 2)
            yield return "its loot needs two tickets, or the first find of a day has none for certain";
    }

    private static IEnumerable<string> FaultsOf(SecretsOpen door, LocationDataContainer level, IReadOnlyList<SecretLootData> secrets)
    {
        if (door.secretID / SecretsManager.IdsOfLevel != level.globalSerialNumber)
            yield return $"its id must be {level.globalSerialNumber} and a digit of its own";
        if (door.lootZone.OrNone() is not { } zone)
            yield return "its door has no lootZone";
        else if (zone.secretDataId != door.secretID || !secrets.Any(data => data.secretId == door.secretID))
            yield return "its lootZone needs the SecretLootData of the same id";
        if (door.secretDoor.Exists(static leaf => leaf.GetComponentBelow<NavigationObstacle>(withHidden: true) is null))
            yield return "its door needs a NavigationObstacle that moves along, or enemies walk through it";
    }

    private static List<SecretsOpen> DoorsOf(LocationDataContainer level, ContentStore content)
    {
        var found = new List<SecretsOpen>();
        var name = level.serialNumber == 0 ? "GameScene" : level.sceneName;
        if (content.Find($"scenes/{name}.xml") is not null && content.ReadScene(name) is { } scene)
            foreach (var root in scene.Roots)
                root.GetComponentsBelow(found, withHidden: true);
        return found;
    }
}
