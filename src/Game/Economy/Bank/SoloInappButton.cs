using Korvath.Storage;

namespace Korvath;

/// <summary>One pack of money by itself: bought or taken with a press.</summary>
public class SoloInappButton : Component
{
    private const float _maxTime = 0.5f;
    private const int HourOfNotice = 7;

    [Optional] public InAppMoneyData? inAppData;
    public ButtonItemCG adButton = new();
    public Text adText;
    [Optional] public Image iconImage;

    /// <summary>Turns while the store doesn't answer.</summary>
    [Optional] public GameObject priceLoadingObject;

    /// <summary>Says that it costs nothing.</summary>
    [Optional] public GameObject advertisementObject;

    [Optional] public GameObject bigSaleDiscountSub;
    [Optional] public Text bigSaleDiscountText;

    /// <summary>Draws attention once a day, when there is something to take.</summary>
    [Optional] public GameObject notifyObject;
    public string notifySaveKey = "";

    private FrameGate _presses;
    private (InAppMoneyData? Pack, bool IsSelling, int SecondsLeft, int Money, string Sale) _shown;
    private float _time;

    private bool IsNoticeDue => !PackedDate.TryRead(PlayerLocalDataController.Instance.GetTimer(notifySaveKey), out var shown)
        || (InternetChecker.currentDateTime - shown).TotalDays >= 1;

    public void SetInappData(InAppMoneyData pack)
    {
        inAppData = pack;
        UpdateView();
    }

    public bool IsAdButton() => inAppData is { isAdvertisementPurchase: true };

    public void UpdateView()
    {
        if (inAppData is not { } pack || !PlayerDataManager.IsInitialize)
            return;
        var isFree = IsAdButton();
        var state = (pack, IAPManager.IsSelling, isFree ? Math.Max(0, (int)pack.SecondsLeft) : 0, MoneyOf(pack), pack.SaleText);
        if (state == _shown)
            return;
        _shown = state;
        var (_, isSelling, left, money, sale) = state;
        adButton.SetButtonState(left < 1);
        adText.Content = left > 0 ? AppUtilities.GetTimeLeft(left) : isFree || isSelling ? $"+ {AppUtilities.FormatMoneyToString(money)}" : "";
        priceLoadingObject.OrNone()?.SetActive(!isFree && !isSelling);
        advertisementObject.OrNone()?.SetActive(isFree && left < 1);
        if (iconImage.Exists())
            iconImage.SetAddressableSprite(pack.productIconSpriteName);
        bigSaleDiscountSub.OrNone()?.SetActive(sale.Length > 0);
        if (bigSaleDiscountText.Exists())
            bigSaleDiscountText.Content = sale;
        notifyObject.OrNone()?.SetActive(left < 1 && IsNoticeDue);
    }

    protected override void OnStarted()
    {
        adButton.AddClickListener(Press);
        UpdateView();
    }

    protected override void OnUpdate()
    {
        if ((_time -= Time.RealDelta) > 0)
            return;
        _time = _maxTime;
        UpdateView();
    }

    /// <summary>Where a sign says "X2", the number is what it doubles.</summary>
    private int MoneyOf(InAppMoneyData pack) =>
        pack.IsMultiplied && bigSaleDiscountSub.Exists() ? pack.GetMoneyCountForTitle() : pack.GetMoneyCountWithBonus() + pack.HotBonus;

    private void Press()
    {
        if (inAppData is not { } pack || !_presses.Pass())
            return;
        if (notifySaveKey.Length > 0)
            PlayerLocalDataController.Instance.SetTimer(notifySaveKey, PackedDate.Write(InternetChecker.currentDateTime.Date.AddHours(HourOfNotice)));
        if (!IsAdButton() && IAPManager.IsSelling)
            Report(pack);
        pack.MakePurchase();
        UpdateView();
    }

    private static void Report(InAppMoneyData pack)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent($"{InAppAbstractData.GetWindowName()}: MoneyPack{pack.id}.ButtonClick");
        events.AddEvent($"MoneyPacks: MoneyPack{pack.id}.ButtonClick");
        events.LogCloudEvent("MoneyPacks_Button_Click", "ID", $"{pack.id}");
        events.AddEvent("MoneyPacks: AllPacks.ButtonClick");
        events.LogCloudEvent("MoneyPacks_Button_Click");
    }
}
