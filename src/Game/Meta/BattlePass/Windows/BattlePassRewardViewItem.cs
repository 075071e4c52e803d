namespace Korvath;

/// <summary>One of the prizes that the player takes.</summary>
public class BattlePassRewardViewItem : AbstractBattlePassCell
{
    public GameObject lockObject;

    /// <summary>Says where he finds a weapon, and what makes room for it.</summary>
    public Text placeText;

    public RewardItemAsset? currentReward { get; private set; }

    public void Init(RewardItemAsset reward, bool locked)
    {
        currentReward = reward;
        lockObject.SetActive(locked);
        placeText.Content = reward.TellPlace();
        Show(reward);
    }
}
