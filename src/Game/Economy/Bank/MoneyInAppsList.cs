namespace Korvath;

/// <summary>The packs of money that are sold.</summary>
public class MoneyInAppsList : DataAsset
{
    public List<InAppMoneyData> inAppsList = [];
}
