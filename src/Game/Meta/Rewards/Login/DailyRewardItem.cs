namespace Korvath;

/// <summary>One of a day's further gifts.</summary>
public class DailyRewardItem : AbstractRewardCell
{
    /// <summary>Which skin it is shows only on its day, since it is drawn anew at each look.</summary>
    public void Init(RewardItemAsset reward, InAppMoneyData moneyData, bool isToday) =>
        Show(reward, reward.GetMoneyCount(moneyData.GetMoneyCountForTitle()), namesSkin: isToday);
}
