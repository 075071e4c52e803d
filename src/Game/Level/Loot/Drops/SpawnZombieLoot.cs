namespace Korvath;

/// <summary>Makes what its unit drops. It sits on the unit's root, which stays when the body is gone; its size is the field in which single things fall.</summary>
public class SpawnZombieLoot : Component
{
    private const int FirstTickets = 5;
    private const int LeastLastPart = 11;

    /// <summary>A gear.</summary>
    public AbstractPoolObject lootPrefab;

    public AbstractPoolObject ammoPrefab;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static GameplayManager? Game => GameplayManager.Instance.OrNone();
    private static AbstractMission? Mission => Game?.mission.OrNone();

    private static bool CanDropSkin => SkinManager.Instance.OrNone()?.CanSpawnGeneratedWeaponLootSkin() == true;

    /// <summary>Who has never had a ticket gets his first ones.</summary>
    private static bool NeedsFirstTickets => !TutorialManager.isRoguelikePart1TutorialCompleted
        && PlayerDataManager.Data.RoguelikeData.Tickets == 0 && Game?.levelResultData.battleTicketsCollected is null or 0;

    public void SpawnDetail() => Drop(lootPrefab);

    public void SpawnAmmo() => Drop(ammoPrefab);

    /// <summary>A breath later lights fly out of the body, and land as things.</summary>
    public void SpawnLoot(UnitLootData data, Transform? unitCenter) => StartRoutine(DropRing(data, unitCenter));

    /// <summary>The money in parts that differ a little; the last one takes what is left.</summary>
    public static int[] GetExtraMoneyPartition(UnitLootData data)
    {
        var sum = (int)((Game is null ? 1 : Store.MoneySubscriptionMultiplier.Value) * Chance.Range(data.extraMoneyMin, data.extraMoneyMax));
        var parts = new int[Math.Max(1, data.extraMoneyParts)];
        var mean = sum / parts.Length;
        var spread = data.extraMoneyPartDeltaPercent * mean / 100;
        for (var i = 0; i < parts.Length - 1; i++)
            sum -= parts[i] = Chance.Range(mean - spread, mean + spread);
        parts[^1] = Math.Max(LeastLastPart, sum);
        return parts;
    }

    private void Drop(AbstractPoolObject template)
    {
        var size = Transform.LocalScale;
        var place = Transform.Position + new Vector3(Chance.Range(-0.5f, 0.5f) * size.X, 0, Chance.Range(-0.5f, 0.5f) * size.Z);
        if (PoolManager.Spawn(template.Name, Ground.Below(place), Transform.Rotation) is null)
            Log.Once(LogLevel.Error, $"Nothing drops: there is no pool '{template.Name}'.", this);
    }

    private IEnumerator<Wait> DropRing(UnitLootData data, Transform? unitCenter)
    {
        var (place, mission) = (Transform.Position, Mission);
        yield return Wait.Seconds(data.spawnDelay);
        if (mission != Mission || LootManager.Instance is not { } loot)
            yield break; // the player has left
        var ring = loot.SpawnLootDropController(place);
        ring.SetFireFlyFX(data.fireflyFxPrefab, data.fireflyEndFxPrefab);
        AddThings(ring, data, loot.unitLootParams);
        if (data.extraMoneyLootPrefab is { } money)
            foreach (var part in GetExtraMoneyPartition(data))
                ring.AddLoot(new LootDropController.LootParamsItem(LootZoneGroupType.Extra, money, part));
        ring.ActivateLootDrop(unitCenter);
    }

    private static void AddThings(LootDropController ring, UnitLootData data, UnitLootParamsData certain)
    {
        var needsTickets = NeedsFirstTickets;
        if (!needsTickets && TutorialManager.isSecretTutorialCompleted)
            Store.bossLootSpawnNum.Value++;
        if (!needsTickets && certain.GetHardcodedItem(Store.bossLootSpawnNum.Value) is { } thing && (CanDropSkin || !IsSkin(thing)))
        {
            ring.AddLoot(new LootDropController.LootParamsItem(LootZoneGroupType.Core, thing));
            return;
        }
        var entries = data.lootItems.ToList();
        if (needsTickets || !TutorialManager.isSecretTutorialCompleted || !CanDropSkin)
            LootPrefabsAndChance.RemoveWeaponSkinFromList(entries);
        for (var i = 0; i < data.lootCountToSpawn && entries.Count > 0; i++)
        {
            var ticket = i == 0 && needsTickets ? entries.Find(static entry => entry.Gives<TicketLoot>()) : null;
            var drawn = ticket ?? LootPrefabsAndChance.GetLootPrefabByChance(entries);
            var count = ticket is null ? Chance.Range(drawn.minCount, drawn.maxCount) : FirstTickets;
            if (drawn.Template is not { } template)
                continue;
            for (var n = 0; n < count; n++)
                ring.AddLoot(new LootDropController.LootParamsItem(LootZoneGroupType.Core, template));
            if (IsSkin(template))
                LootPrefabsAndChance.RemoveWeaponSkinFromList(entries); // one at most
        }
    }

    private static bool IsSkin(AbstractPoolObject thing) => thing.GetComponentBelow<WeaponLoot>(withHidden: true) is not null;
}
