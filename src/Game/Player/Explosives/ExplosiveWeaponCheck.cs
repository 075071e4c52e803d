namespace Korvath;

/// <summary>A weapon that throws or fires nothing, or something that reaches nobody.</summary>
internal sealed class ExplosiveWeaponCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var weapon in content.AllAssets<WeaponItemData>())
            if (weapon.isThrowingWeapon || weapon.isProjectileWeapon)
                foreach (var fault in FaultsOf(weapon, content))
                    content.Report(weapon, fault);
    }

    private static IEnumerable<string> FaultsOf(WeaponItemData weapon, ContentStore content)
    {
        if (weapon.isThrowingWeapon && weapon.grenadePrefab.Find(content) is null)
            yield return "grenadePrefab: there is nothing to throw";
        if (weapon.isProjectileWeapon && weapon.projectilePrefab.Find(content) is null)
            yield return "projectilePrefab: there is nothing to fire";
        if (weapon.damageRadius <= 0)
            yield return "damageRadius must be above 0";
        foreach (var skin in weapon.skins)
            if (skin.model.Find(content)?.GetComponent<WeaponComponents>() is { } parts && !parts.spawnPoints.bulletSpawnPoint.Exists())
                yield return $"skins {skin.ID}: the model has no bulletSpawnPoint, where its load would begin";
    }
}
