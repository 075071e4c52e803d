namespace Korvath;

/// <summary>One thing that may be found, among others.</summary>
public class LootPrefabsAndChance
{
    /// <summary>The pool it comes from.</summary>
    public string lootPrefabName = "";

    /// <summary>Its weight against that of the others.</summary>
    public float lootDropChance;

    /// <summary>How many come at once: from the first number up to the second, which never comes.</summary>
    public int minCount = 1;

    public int maxCount = 2;

    /// <summary>None, logged once, for a pool that isn't there.</summary>
    public AbstractPoolObject? Template
    {
        get
        {
            var template = PoolManager.GetPrefabByName(lootPrefabName);
            if (template is null && PoolManager.Instance.Exists()) // a level that is looked at by itself has no pools
                Log.Once(LogLevel.Error, $"Loot is left out: there is no pool '{lootPrefabName}'.");
            return template;
        }
    }

    /// <summary>One entry by weight. There must be one.</summary>
    public static LootPrefabsAndChance GetLootPrefabByChance(IReadOnlyList<LootPrefabsAndChance> entries) =>
        AppUtilities.DrawByWeight(entries, static entry => entry.lootDropChance);

    /// <summary>Takes out the first piece of a skin.</summary>
    public static void RemoveWeaponSkinFromList(List<LootPrefabsAndChance> entries)
    {
        if (entries.FindIndex(static entry => entry.Gives<WeaponLoot>()) is >= 0 and var place)
            entries.RemoveAt(place);
    }

    /// <summary>What lies there is of this kind.</summary>
    public bool Gives<T>() where T : AbstractLoot => Template?.GetComponentBelow<T>(withHidden: true) is not null;
}
