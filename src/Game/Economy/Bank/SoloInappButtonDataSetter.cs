namespace Korvath;

/// <summary>Offers, beside a price, the pack of money that covers what the player lacks.</summary>
public partial class SoloInappButtonDataSetter : Component
{
    /// <summary>What each pack covers, the free one first.</summary>
    private static readonly int[] Reach = [1500, 25000, 50000, 100000, 250000, 650000];

    public MoneyInAppsList inAppsDataList;
    public SoloInappButton soloInappButton;

    /// <summary>Below 1 nothing is missing.</summary>
    public void SetMoneyDeficit(int deficit)
    {
        var pack = Array.FindIndex(Reach, reach => deficit <= reach) is var found and >= 0 ? found : Reach.Length;
        var isOffered = deficit > 0 && (pack == 0 || !GameplayManager.gameSettings.showMoneyForAdsButtonOnly);
        soloInappButton.GameObject.SetActive(isOffered);
        if (isOffered && inAppsDataList.inAppsList.Find(data => data.id == pack) is { } data)
            soloInappButton.SetInappData(data);
    }
}
