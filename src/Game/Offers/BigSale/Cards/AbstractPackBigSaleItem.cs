namespace Korvath;

/// <summary>A pack that the store sells once, with a list of what is in it.</summary>
public abstract class AbstractPackBigSaleItem<TPack> : AbstractBigSaleItem where TPack : AbstractOfferData
{
    public PackRefundView refundView;
    public Button infoButton;

    protected TPack Pack { get; private set; } = null!; // each card gets one at once

    protected override string SpriteName => Pack.offerIconSpriteName;

    protected override string Title => Localization.Capitals(Pack.Title);

    protected virtual int MoneyBonus => 0;

    public void Init(TPack pack)
    {
        Pack = pack;
        UpdateView();
    }

    public override void UpdateView()
    {
        base.UpdateView();
        refundView.Show(Pack);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        infoButton.Clicked.Add(ShowContents);
    }

    private void ShowContents() => UIManager.OfferInfoWindow(Title, Pack.contents, MoneyBonus, Pack.IsOwned);
}
