namespace Korvath;

/// <summary>The pack of money that is hot now.</summary>
public class BankSaleViewItem : AbstractBankViewItem
{
    private const float _updateTime = 0.5f;

    public Text timerText;

    /// <summary>What it holds otherwise, crossed out.</summary>
    public GameObject oldMoneyRoot;
    public Text oldMoneyCount;

    private InAppMoneyData? currentData;
    private bool _sale;
    private Pace _updates;
    private int _shownSeconds = -1;

    private int Bonus => _sale ? 0 : currentData?.hotOfferBonusMoneyCount ?? 0;

    public void Init(InAppMoneyData pack, bool isSale)
    {
        (currentData, _sale) = (pack, isSale);
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        Show(pack.productIconSpriteName, AppUtilities.FormatMoneyToString(pack.GetMoneyCountWithBonus() + Bonus));
        oldMoneyRoot.SetActive(Bonus > 0);
        oldMoneyCount.Content = AppUtilities.FormatMoneyToString(pack.GetMoneyCountWithBonus());
    }

    public override PackDeal GetDeal() => currentData is not { } pack ? default
        : PackDeal.Of(_sale ? pack.saleProductConstant : pack.productConstant, pack.productConstant, _sale ? pack.saleDiscountPercent : 0);

    public override void Buy() => currentData?.BuyAsOffer(Bonus, _sale);

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_updateTime) || HotOffer.Instance.OrNone()?.GetTimerSeconds() is not { } seconds || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerText.Content = seconds < 0 ? "" : AppUtilities.GetTimeDigital(seconds);
    }
}
