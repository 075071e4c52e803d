namespace Korvath;

/// <summary>One of the prizes that the player takes.</summary>
public class BattlePassRewardViewItem : AbstractBattlePassCell
{
    public GameObject lockObject;

    public RewardItemAsset? currentReward { get; private set; }

    public void Init(RewardItemAsset reward, bool locked)
    {
        currentReward = reward;
        lockObject.SetActive(locked);
        Show(reward);
    }
}
