namespace Korvath;

/// <summary>The prize that every level of the day has, which grows with the days, and its experience.</summary>
public class DailyBasicRewardsList : DataAsset
{
    /// <summary>By rising numbers: each holds until the next.</summary>
    public List<DailyMissionRewardNumItem> rewards = [];
    public DailyBattlePassSettings battlePassSettings = new();

    public RewardItemAsset? GetReward(int num) => rewards.FindLast(item => item.num <= num)?.reward;

    public class DailyMissionRewardNumItem
    {
        public int num;
        public RewardItemAsset reward;
    }

    public class DailyBattlePassSettings
    {
        public int firstRunExperience;
        public int otherRunExperience;

        /// <summary>From the win with this number on a level brings no experience.</summary>
        public int runMaxCount;

        /// <summary>What the run of this number is worth, the first being 1.</summary>
        public int For(int run) => run >= runMaxCount ? 0 : run > 1 ? otherRunExperience : firstRunExperience;
    }
}
