namespace Korvath;

/// <summary>Shows one pack of money that is worth more for a while.</summary>
public abstract class AbstractMoneyOfferWindow : AbstractPricedOfferWindow
{
    public Text moneyCountText;

    protected InAppMoneyData? _currentOfferData;

    /// <summary>What the offer adds.</summary>
    protected abstract int Bonus { get; }

    protected abstract bool IsCheaper { get; }

    protected virtual bool IsMega => false;

    public override void UpdateView()
    {
        if (_currentOfferData is not { } pack)
            return;
        base.UpdateView();
        _icon.Show(offerImage, pack.offerIconSpriteName);
    }

    protected void Show(InAppMoneyData pack)
    {
        _currentOfferData = pack;
        UpdateView();
        StartSound();
        Offer.OrNone()?.SendOpenWindowAnalytics();
    }

    protected override void Buy() => _currentOfferData!.BuyAsOffer(Bonus, IsCheaper, IsMega);
}
