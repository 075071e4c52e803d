namespace Korvath;

/// <summary>A row of packs, and below it price and button of the one in the middle.</summary>
public abstract class AbstractPackWindow : AbstractShopWindow
{
    private const float _maxTime = 0.5f;

    public BankCategoryButtonsManager categoryButtonsManager;

    public ButtonItemCG buyButton = new();

    /// <summary>In place of <see cref="buyButton"/> while the pack is cheaper.</summary>
    public ButtonItemCG discountBuyButton = new();

    /// <summary>For packs that cost nothing.</summary>
    public UI.UnifiedAdButton adButton;

    public List<Text> priceTextList = [];
    public List<Text> oldPriceTextList = [];
    public List<Text> discountPercentTextList = [];

    /// <summary>Turns while the store doesn't answer.</summary>
    public GameObject priceLoadingObject;

    /// <summary>Says that the player has it.</summary>
    [Optional] public GameObject purchasedObject;

    /// <summary>Says that it costs money of the game.</summary>
    [Optional] public GameObject moneyIconBuyButton;

    /// <summary>Says that the price is play money.</summary>
    public GameObject practiceNote;

    public Button closeButton;

    private FrameGate _presses;
    private (bool IsSelling, int SecondsLeft) _shown;
    private float _time;

    protected AbstractBankViewItem? Chosen => _selectedItem as AbstractBankViewItem;

    private (bool IsSelling, int SecondsLeft) State => (IAPManager.IsSelling, SecondsLeft);

    private int SecondsLeft => Math.Max(0, (int)(Chosen?.FreePack?.SecondsLeft ?? 0));

    public void OnCategorySelected(BankItemCategory category, bool forceScrollMove)
    {
        if (isLoaded && FindFirst(category) is { } card)
            scrollRectSnap.GoToElement(card.rectTransform, forceScrollMove);
    }

    public override void UpdateView(bool focused)
    {
        if (Chosen is not { } card)
            return;
        _shown = State;
        var (deal, isFree) = (card.GetDeal(), card.FreePack is not null);
        var isSold = !isFree && !deal.IsOwned;
        buyButton.SetActive(isSold && deal.Discount == 0);
        buyButton.SetButtonState(deal.IsAffordable);
        discountBuyButton.SetActive(isSold && deal.Discount > 0);
        adButton.SetActive(isFree);
        adButton.SetInteractable(SecondsLeft < 1);
        adButton.SetAdButtonText(SecondsLeft < 1 ? Localization.Capitals(MultiLanguages.TAKE) : AppUtilities.GetTimeLeft(SecondsLeft));
        Write(priceTextList, deal.Price);
        Write(oldPriceTextList, deal.OldPrice);
        Write(discountPercentTextList, $"-{deal.Discount}%");
        priceLoadingObject.SetActive(isSold && deal.IsWaiting);
        purchasedObject.OrNone()?.SetActive(deal.IsOwned);
        moneyIconBuyButton.OrNone()?.SetActive(deal.IsExchange);
        practiceNote.SetActive(isSold && !deal.IsExchange);
    }

    protected override void OnStarted()
    {
        buyButton.AddClickListener(Press);
        discountBuyButton.AddClickListener(Press);
        adButton.AddClickListener(Press);
        ShowCards(MakeCards());
    }

    /// <summary>What changes by itself: a pause ends, the store answers.</summary>
    protected override void OnUpdate()
    {
        if ((_time -= Time.RealDelta) > 0)
            return;
        _time = _maxTime;
        if (State != _shown)
            UpdateView(focused: true);
    }

    protected override void OnCardChosen(AbstractShopViewItem card) => categoryButtonsManager.SelectButton((int)((AbstractBankViewItem)card).category);

    /// <summary>Answers which card comes first.</summary>
    protected abstract int MakeCards();

    /// <summary>One more card, behind the others.</summary>
    protected T Add<T>(T pattern, BankItemCategory category) where T : AbstractBankViewItem
    {
        var card = (T)currentItems.Add(pattern);
        card.category = category;
        return card;
    }

    protected AbstractBankViewItem? FindFirst(BankItemCategory category)
    {
        foreach (var card in currentItems)
            if (card is AbstractBankViewItem pack && pack.category == category)
                return pack;
        return null;
    }

    protected virtual void Buy(AbstractBankViewItem card) => card.Buy();

    private static void Write(List<Text> texts, string content)
    {
        foreach (var text in texts)
            text.Content = content;
    }

    private void Press()
    {
        if (Chosen is { } card && _presses.Pass())
            Buy(card);
    }
}
