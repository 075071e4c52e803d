namespace Korvath;

/// <summary>What the first minutes count on: a pistol that a new player can pay, and places for those who are called by name.</summary>
internal sealed class FirstMinutesCheck : IContentCheck
{
    private const int Pistol = 7;

    public void Check(ContentStore content)
    {
        var weapons = content.AllAssets<WeaponItemData>().Where(static weapon => weapon.category == WeaponItemCategory.Basic).ToList();
        if (weapons.Find(static weapon => weapon.itemID == Pistol) is not { } pistol)
            return;
        if (weapons.Exists(weapon => weapon.priceItem < pistol.priceItem))
            content.Report(pistol, "the first lesson buys the first card of the arsenal: no small gun may be cheaper");
        if (pistol.priceItem > new SaveData().Money)
            content.Report(pistol, "a new player must be able to pay it");
        foreach (var level in content.AllAssets<LocationDataContainer>().Where(static level => level.serialNumber == PrologueMission.SerialNumber))
            if (content.Find($"scenes/{level.sceneName}.xml") is not null && content.ReadScene(level.sceneName) is { } scene)
                CheckPlaces(content, scene);
    }

    private static void CheckPlaces(ContentStore content, SceneContent scene)
    {
        var points = scene.Roots.SelectMany(static root => root.GetComponentsBelow<UnitSpawnPoint>(withHidden: true)).Where(static point => point.isAdditionalUnitPoint).ToList();
        foreach (var data in content.AllAssets<PrologueMissionData>())
            foreach (var called in data.storageRoomAdditionalUnitList)
                if (!points.Exists(point => point.pointTag == called.spawnPointTag && point.spawnUnitType == called.unitData.unitType))
                    content.Report(data, $"the overrun base has no UnitSpawnPoint '{called.spawnPointTag}' for {called.unitData}");
    }
}
