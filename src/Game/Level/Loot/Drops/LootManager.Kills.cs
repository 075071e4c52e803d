namespace Korvath;

// What is asked when somebody falls, in this order. Each yes plans the next drop, also when something better takes its place.
public partial class LootManager
{
    private void OnKillBooked(Unit unit, DamageImpact? impact)
    {
        if (Game is not { } game || game.mission.OrNone() is DailyMission or RoguelikeMission)
            return;
        var spawner = unit.GetComponent<SpawnZombieLoot>();
        var special = IsLastOfItsKind(unit) ? GetSpawnSpecialLoot(unit.unitType, unit.unitData.isSpecial) : null;
        if (special is not null)
            spawner?.SpawnLoot(special, GetLootPoint(unit));
        if (CheckSpawnDetailLoot())
        {
            InitNextDetailWaveForCurrentLevel();
            if (special is null)
                spawner?.SpawnDetail();
        }
        if (CheckSpawnAmmoLoot())
        {
            InitNextAmmoWaveForCurrentLevel();
            spawner?.SpawnAmmo();
        }
        if (!unit.forceSpawnDetailAfterDeath)
            return;
        unit.forceSpawnDetailAfterDeath = false;
        spawner?.SpawnDetail();
    }

    private static bool IsLastOfItsKind(Unit fallen)
    {
        foreach (var unit in Unit.all)
            if (unit != fallen && unit.unitState.active && unit.Alive && unit.unitType == fallen.unitType && unit.unitData.isSpecial == fallen.unitData.isSpecial)
                return false;
        return true;
    }

    /// <summary>The middle of the body; of one that burns, its fire.</summary>
    private static Transform? GetLootPoint(Unit unit)
    {
        var skin = unit.skinController.OrNone()?.skin.OrNone();
        return skin?.burnFX.OrNone() is BurnFX { fireObject: { } fire } ? fire.Transform : skin?.CenterTransform;
    }
}
