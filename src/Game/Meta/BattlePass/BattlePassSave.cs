namespace Korvath;

/// <summary>The player's place on the battle pass and the rewards that he has taken.</summary>
[Record]
public class BattlePassSave
{
    public const string PATH = "battlePass/data/";

    private EventValueInt experience = new(0);
    private EventValueInt level = new(0);
    private List<int> freeClaimedRewards = [];
    private List<int> premiumClaimedRewards = [];

    public EventValueInt ExperienceValue => experience;
    public EventValueInt LevelValue => level;

    /// <summary>Levels whose free reward was taken.</summary>
    public List<int> FreeClaimedRewards => freeClaimedRewards;

    /// <summary>Levels whose premium reward was taken.</summary>
    public List<int> PremiumClaimedRewards => premiumClaimedRewards;

    /// <summary>Within the present level.</summary>
    public int Experience { get => experience.Value; set => PlayerDataManager.Data.Change(experience, value, "battlePass/experience/_value", alwaysUpload: true); }

    public int Level { get => level.Value; set => PlayerDataManager.Data.Change(level, value, "battlePass/level/_value", alwaysUpload: true); }

    public bool IsFreeRewardClaimed(int level) => freeClaimedRewards.Contains(level);

    public bool IsPremiumRewardClaimed(int level) => premiumClaimedRewards.Contains(level);

    public void AddFreeClaimedReward(int level) => Add(freeClaimedRewards, level);

    public void AddPremiumClaimedReward(int level) => Add(premiumClaimedRewards, level);

    public void RemoveFreeClaimedReward(int level) => Remove(freeClaimedRewards, level);

    public void RemovePremiumClaimedReward(int level) => Remove(premiumClaimedRewards, level);

    private void Add(List<int> claimed, int level)
    {
        if (claimed.Contains(level))
            return;
        claimed.Add(level);
        UploadClaims();
    }

    private void Remove(List<int> claimed, int level)
    {
        if (claimed.Remove(level))
            UploadClaims();
    }

    /// <summary>Nothing reads this path back, so the cloud copy needs the whole record too.</summary>
    private void UploadClaims()
    {
        PlayerDataManager.Data.AddUploadData(PATH, Json.Write(this), alwaysUpload: true);
        PlayerDataManager.Data.MarkCloudIncomplete();
    }
}
