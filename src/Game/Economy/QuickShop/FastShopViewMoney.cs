namespace Korvath;

public class FastShopViewMoney : FastShopAbstractView
{
    public Text moneyText;

    /// <summary>How much more there is in a sale.</summary>
    public GameObject bonusMoneyRoot;
    public Text bonusMoneyText;

    protected override string ItemName => "Money";

    public override void UpdateView()
    {
        base.UpdateView();
        if (_currentData is not InAppMoneyData pack)
            return;
        moneyText.Content = "+ " + AppUtilities.FormatMoneyToString(pack.GetMoneyCountForTitle());
        bonusMoneyRoot.SetActive(pack.IsMultiplied);
        bonusMoneyText.Content = pack.SaleText;
    }
}
