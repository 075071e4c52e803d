namespace Korvath;

/// <summary>Sells a pack of goods, with a cell for each of them.</summary>
public abstract class AbstractPackOfferWindow : AbstractPricedOfferWindow, IPackWindow
{
    public Text offerText;
    public Rows<OfferItemView> offerItemViews;

    /// <summary>The backgrounds of the cells.</summary>
    public SubSprite itemSprites = new();

    /// <summary>Says that the player has it.</summary>
    public GameObject purchasedRoot;

    /// <summary>How much stronger it makes him, if that is worth a word.</summary>
    public GameObject powerAddRoot;
    public Text powerAddText;

    public Button infoButton;

    public abstract OfferType OfferType { get; }

    public Button? InfoButton => infoButton;

    protected abstract AbstractOfferData? Pack { get; }

    protected virtual int MoneyBonus => 0;

    public override void UpdateView()
    {
        if (Pack is not { } pack)
            return;
        base.UpdateView();
        purchasedRoot.SetActive(Deal.IsOwned);
        _icon.Show(offerImage, pack.offerIconSpriteName);
        ShowItems(pack);
        ShowPower(pack);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        infoButton.Clicked.Add(ShowContents);
    }

    protected virtual void ShowContents()
    {
        if (Pack is { } pack)
            UIManager.OfferInfoWindow(Localization.Capitals(pack.Title), pack.contents, MoneyBonus, pack.IsOwned);
    }

    /// <summary>Name and amount of an item, as the cell has them.</summary>
    protected virtual (string Name, string Count) Describe(OfferItemAsset item) => item.type switch
    {
        OfferItemType.Weapon => (item.FindWeapon()?.itemName ?? "", CountOf(item)),
        OfferItemType.WeaponSkin => (item.FindSkin()?.name ?? "", ""),
        OfferItemType.Medkit => (MultiLanguages.MEDKITS, CountOf(item)),
        OfferItemType.Currency => (AppUtilities.FormatMoneyToString(item.GetCount()), ""),
        OfferItemType.Plank => (OfferInfoLine.OfPlank(item.plankType), ""),
        OfferItemType.Level => (OfferInfoLine.OfLevel(item.levelSerialNumber), $"#{item.levelSerialNumber}"),
        _ => ("", CountOf(item)),
    };

    protected static string CountOf(OfferItemAsset item) => item.HasCount() && item.GetCount() != 0 ? AppUtilities.FormatMoneyToString(item.GetCount()) : "";

    /// <summary>What the game doesn't know is left out; the item has told the log.</summary>
    private void ShowItems(AbstractOfferData pack)
    {
        var items = pack.contents.FindAll(static item => !item.hideInOfferWindow && item.IsKnown());
        offerItemViews.Show(items.Count, (cell, place) =>
        {
            var (item, skin) = (items[place], items[place].FindSkin());
            var (name, count) = Describe(item);
            cell.offerType = OfferType;
            cell.UpdateView(itemSprites.GetSpriteName(item), item.iconSpriteName, "", count);
            cell.UpdateItemNameText(name);
            cell.SetMoneyCountIcon(item.IsCurrency());
            cell.SetExclusiveFX(skin?.exclusive == true);
            cell.SetSkinGrade(skin?.grade ?? 0);
            cell.SetRefund(item, pack.IsOwned ? 0 : item.GetRefund());
        });
    }

    private void ShowPower(AbstractOfferData pack)
    {
        var gain = AbstractOffer.GetKitPowerDifference(pack);
        powerAddRoot.SetActive(AbstractOffer.IsWeaponKitActual(pack) && !Deal.IsOwned);
        powerAddText.Content = $"+ {Math.Abs((int)MathF.Round(gain / 10f, MidpointRounding.AwayFromZero) * 10)} {Localization.Capitals(MultiLanguages.OF_POWER)}";
    }
}
