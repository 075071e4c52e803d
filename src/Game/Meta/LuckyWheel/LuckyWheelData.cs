namespace Korvath;

/// <summary>What the gift machine holds, and how often it may be turned.</summary>
public class LuckyWheelData : DataAsset
{
    public int freeSpinsCount = 1;

    /// <summary>Further spins of the same period.</summary>
    public int adSpinsCount = 4;

    /// <summary>After so many seconds the next period begins.</summary>
    public int spinsCulldownSeconds = 10800;

    /// <summary>What certain spins bring to everybody.</summary>
    public List<LuckyWheelNumDataItem> hardcodedRewards = [];

    /// <summary>Replaces what a spin brings to everybody by a variant that is tried out.</summary>
    public List<LuckyWheelRemoteConfigHardcodedItem> hardcodedItemRemoteConfigKeys = [];

    public List<LuckyWheelPoolsManager> poolsManager = [];
    public List<LuckyWheelRarityItemData> rarityItems = [];

    /// <summary>The prize that this spin brings to everybody; the first has the number 1.</summary>
    public RewardItemAsset? GetHardcodedItem(int spinNum)
    {
        if (hardcodedRewards.Find(item => item.num == spinNum)?.data is not { } prize)
            return null;
        return hardcodedItemRemoteConfigKeys.Find(item => item.num == spinNum) is { } variant
            ? RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_RewardItem(variant.key) ?? prize
            : prize;
    }

    public LuckyWheelRarityItemData? GetRarityItemData(RewardItemAsset rewardItem) => rarityItems.Find(rarity => rarity.Holds(rewardItem));

    /// <summary>The card of the class in whose range this chance lies. The upper end of the range doesn't belong to it here.</summary>
    public string? GetCardSubSpriteName(float chance) => rarityItems.Find(rarity =>
        rarity.type != LuckyWheelRarityType.Secret && rarity.rarityRangeSettings.chanceMin <= chance && chance < rarity.rarityRangeSettings.chanceMax)?.cardSubSpriteName;

    /// <summary>Draws what one spin may bring: of each class the least that it wants, then more by the classes' weights.</summary>
    public List<RewardItemAsset> GetWinningPoolItems()
    {
        if (ChoosePool() is not { } pool)
        {
            Log.Error("POOLS MANAGER EMPTY");
            return [];
        }
        var all = pool.GetItems(withTickets: RoguelikeManager.IsUnlockedDropTickets);
        List<RewardItemAsset> drawn = [];
        List<(LuckyWheelRarityItemData Rarity, RewardItemAsset Prize)> others = [];
        foreach (var rarity in rarityItems)
        {
            var candidates = all.FindAll(rarity.Holds);
            for (var i = 0; i < rarity.poolSettings.minCount && candidates.Count > 0; i++)
                drawn.Add(Take(candidates, Chance.Range(0, candidates.Count)));
            others.AddRange(candidates.Select(prize => (rarity, prize)));
        }
        for (var left = rarityItems.Sum(static rarity => rarity.poolSettings.maxCount) - drawn.Count; left > 0 && others.Count > 0; left--)
        {
            var (rarity, prize) = Take(others, AppUtilities.GetRandomIndex(Chance.Source, others.ConvertAll(static entry => (double)entry.Rarity.poolSettings.chanceAddToPool)));
            if (drawn.Count(rarity.Holds) < rarity.poolSettings.maxCount)
                drawn.Add(prize);
        }
        return drawn;
    }

    private static T Take<T>(List<T> items, int place)
    {
        var item = items[place];
        items.RemoveAt(place);
        return item;
    }

    /// <summary>The last one that the player has come to, else the first.</summary>
    private LuckyWheelPool? ChoosePool()
    {
        var serial = LocationManager.Instance.OrNone()?.GetSerialNumberOfLastOpenedLevel() ?? 0;
        return (poolsManager.FindLast(entry => entry.Location <= serial) ?? poolsManager.FirstOrDefault())?.pool;
    }
}

public class LuckyWheelNumDataItem
{
    public int num;
    public RewardItemAsset data;
}

public class LuckyWheelRemoteConfigHardcodedItem
{
    public int num;
    public string key = "";
}

public class LuckyWheelPoolsManager
{
    /// <summary>From the opening of this level on.</summary>
    public int Location;

    public LuckyWheelPool pool;
}
