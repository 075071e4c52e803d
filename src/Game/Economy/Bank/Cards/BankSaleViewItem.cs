namespace Korvath;

/// <summary>The pack of money that is hot now. When its offer ends before the player's eyes, it costs and holds what it does among the others.</summary>
public class BankSaleViewItem : AbstractBankViewItem
{
    private const float _updateTime = 0.5f;

    public Text timerText;

    /// <summary>What it holds otherwise, crossed out.</summary>
    public GameObject oldMoneyRoot;
    public Text oldMoneyCount;

    private InAppMoneyData? currentData;
    private Pace _updates;
    private int _shownSeconds = -1;

    public void Init(InAppMoneyData pack)
    {
        currentData = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        Show(pack.productIconSpriteName, AppUtilities.FormatMoneyToString(pack.GetMoneyCountWithBonus() + pack.HotBonus));
        oldMoneyRoot.SetActive(pack.HotBonus > 0);
        oldMoneyCount.Content = AppUtilities.FormatMoneyToString(pack.GetMoneyCountWithBonus());
    }

    public override PackDeal GetDeal() => currentData?.GetDeal() ?? default;

    public override void Buy() => currentData?.MakePurchase();

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_updateTime) || HotOffer.Instance.OrNone()?.GetTimerSeconds() is not { } seconds || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerText.Content = seconds < 0 ? "" : AppUtilities.GetTimeDigital(seconds);
    }
}
