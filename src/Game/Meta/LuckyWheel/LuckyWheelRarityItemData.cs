namespace Korvath;

/// <summary>A class of prizes: which belong to it, how many of them may be won at a time, and what their cards look like.</summary>
public class LuckyWheelRarityItemData : DataAsset
{
    public LuckyWheelRarityType type;

    /// <summary>The card; those of secret prizes have the colour of what is in them.</summary>
    [SpriteKey] public string cardSubSpriteName = "";

    public List<RarityColorSpriteItem> secretSpriteItemsList = [];
    [SpriteKey] public string jackpotSubSpriteName = "";
    public RarityPoolSettings poolSettings = new();
    public RewardChance rarityRangeSettings = new();

    /// <summary>Secret prizes are a class of their own, all others belong where their chance lies, both ends included.</summary>
    public bool Holds(RewardItemAsset prize) => type == LuckyWheelRarityType.Secret
        ? prize.IsLuckyWheelSecretItem()
        : !prize.IsLuckyWheelSecretItem() && rarityRangeSettings.chanceMin <= prize.chance && prize.chance <= rarityRangeSettings.chanceMax;

    public RarityColorSpriteItem? GetColorSpriteItem(LuckyWheelRarityType color) => secretSpriteItemsList.Find(item => item.color == color);
}

public class RarityColorSpriteItem
{
    public LuckyWheelRarityType color;
    [SpriteKey] public string subSpriteName = "";
    [SpriteKey] public string questionIconSpriteName = "";
}

public class RarityPoolSettings
{
    /// <summary>How often a free place goes to this class.</summary>
    public int chanceAddToPool;

    public int minCount;
    public int maxCount;
}

/// <summary>The chances that belong to a class.</summary>
public class RewardChance
{
    public float chanceMin;
    public float chanceMax;
}
