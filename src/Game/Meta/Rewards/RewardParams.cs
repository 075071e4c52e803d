namespace Korvath;

/// <summary>The kinds of gain that a result lists.</summary>
public enum RewardType
{
    Money = 0,
    TimeMachinePart = 1,
    WeaponSkin = 2,
    RCoin = 3,
    Tickets = 4,
    Weapon = 5,
    WeaponAbility = 6,
}

/// <summary>How a result window shows one kind of gain, and what its bonus is.</summary>
public class RewardParams
{
    public RewardType type;
    [TextKey] public string nameKey = "";
    [SpriteKey] public string spriteName = "";
    [SpriteKey] public string smallSpriteName = "";
    public AdRewardParams adParams = new();
}
