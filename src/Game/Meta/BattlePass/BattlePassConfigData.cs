namespace Korvath;

/// <summary>The ladder of the pass: a fight's experience fills the bar of a level, and a full bar is the next level.</summary>
public class BattlePassConfigData : DataAsset
{
    /// <summary>How long a round lasts. Its end takes nothing away from the player.</summary>
    public int timerSeconds = 259200;

    /// <summary>The next round begins at once, until the player has everything.</summary>
    public bool isFakeTimer = true;

    public List<BattlePassItemData> items = [];
}

/// <summary>One level of the pass.</summary>
public class BattlePassItemData : DataAsset
{
    /// <summary>The first is 0, and no number is missing.</summary>
    public int level;

    /// <summary>The experience that leads to the next level.</summary>
    public int experienceCapacity;

    /// <summary>Stands out on the road.</summary>
    public bool isSpecial;

    public BattlePassRewardItem free = new();
    public BattlePassRewardItem premium = new();

    public BattlePassRewardItem CellOf(bool isPremium) => isPremium ? premium : free;
}

/// <summary>What one takes from a level at once.</summary>
public class BattlePassRewardItem
{
    /// <summary>The player can take it before he has reached this level.</summary>
    public bool alwaysUnlocked;

    public List<BattlePassReward> rewards = [];

    public bool HasPreview => GetPreviewReward()?.HasReward() == true;

    /// <summary>The reward whose picture stands for all of them.</summary>
    public RewardItemAsset? GetPreviewReward() => rewards.Count == 0 ? null : rewards.Find(static entry => entry.showOnPreview)?.reward ?? rewards[0].reward;
}

public class BattlePassReward
{
    public bool showOnPreview;
    public RewardItemAsset reward;
}
