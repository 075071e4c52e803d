namespace Korvath;

/// <summary>The packs of money that are sold.</summary>
public class MoneyInAppsList : DataAsset
{
    public List<InAppMoneyData> inAppsList = [];

    public int GetMaxPackId() => inAppsList.Select(static pack => pack.id).DefaultIfEmpty(1).Max();
}
