namespace Korvath;

// What kills are worth in a run.
public partial class RoguelikeManager
{
    /// <summary>The kills that each table still waits for.</summary>
    private static readonly Dictionary<RoguelikeLootData, int> KillsToLoot = [];

    private static int _killsToScore;

    /// <summary>A boss's death counts neither as kill nor as points: it has gifts of its own.</summary>
    private static void OnKillBooked(Unit unit, DamageImpact? impact)
    {
        if (!IsRoguelikeNow || IsResting || Game?.mission.OrNone() is not RoguelikeMission)
            return;
        if (unit.unitData is not { unitType: UnitType.ZombieBoss, isSpecial: true })
            AddKill(unit);
        else if (Instance?.bossLootData is { } gifts)
            Instance.StartRoutine(BossLootFlight.Run(gifts, unit.skinController.OrNone()?.skin.OrNone()?.CenterTransform ?? unit.Transform, unit.Transform.Position));
    }

    /// <summary>The table that gives something for this kill. Those behind it don't count the kill, so what is rare stands first.</summary>
    public static RoguelikeLootData? FindDueLoot()
    {
        foreach (var table in Instance?.lootData ?? [])
        {
            var left = KillsToLoot.GetValueOrDefault(table) - 1;
            KillsToLoot[table] = left > 0 ? left : table.GetRandomKillSpawn();
            if (left <= 0)
                return table;
        }
        return null;
    }

    private static void AddKill(Unit unit)
    {
        if (FindDueLoot() is { } due)
            SpawnLoot(due, unit.Transform.Position);
        if (unit.killRewardsMultiplier > 1 && Instance?.bountyLootData is { } bounty)
            SpawnLoot(bounty, unit.Transform.Position);
        if (--_killsToScore < 1)
        {
            Mission?.AddScore(Rules.scoreZombie.score);
            _killsToScore = Rules.scoreZombie.value;
        }
        Mission?.AddKill(1);
    }

    private static void SpawnLoot(RoguelikeLootData table, Vector3 place)
    {
        if (table.GetRandomLoot() is not { } kind)
            return;
        for (var i = 0; i < kind.Count; i++)
            kind.Spawn(kind.Count == 1 ? place : place + BossLootFlight.Around(i, kind.Count))?.Init(kind, null);
    }
}
