namespace Korvath;

/// <summary>Some thrown grenades come back: the chance in percent.</summary>
public class BoomerangBonus : RunPerk
{
    [Optional] public RoguelikeGrenadeLootData? grenadeLootData;

    public override string NameKey => "BOOMERANG";

    /// <summary>All such perks together decide whether a grenade of this kind lies where one has burst.</summary>
    public static void Return(WeaponItemType type, Vector3 position)
    {
        var perks = GameplayManager.Abilities;
        if (perks.GetBonus<BoomerangBonus>() is { } first && Roll(perks.GetParameter<BoomerangBonus>()))
            first.SpawnLoot(type, position);
    }

    public void SpawnLoot(WeaponItemType type, Vector3 position)
    {
        if (grenadeLootData is { } kind && PoolManager.Spawn(kind.nameLoot, position, Quaternion.Identity) is AbstractWeaponLootObject grenade)
            grenade.InitGrenade(type);
    }
}
