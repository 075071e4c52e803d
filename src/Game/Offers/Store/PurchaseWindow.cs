namespace Korvath;

/// <summary>Thanks for a purchase, and shows all that it has brought.</summary>
public class PurchaseWindow : OneButtonDialog
{
    private const int RowLength = 5;

    /// <summary>So few cards are shown larger.</summary>
    private const int Few = 3;
    private const float ScaleOfFew = 1.4f;

    /// <summary>The window stays so many seconds after the press that closes it: the second click of a double click would otherwise buy again with the button below.</summary>
    private const float CloseDelay = 0.3f;

    /// <summary>The cards of the first row and of the second.</summary>
    public Rows<OfferInfoViewItem> cards;
    public Rows<OfferInfoViewItem> furtherCards;

    /// <summary>Both.</summary>
    public Column rows;

    public UIAnimationContainer closeAnimation;

    public void Show(IReadOnlyList<OfferInfoLine> goods)
    {
        Init(Localization.Capitals(MultiLanguages.PURCHASE_COMPLETED), MultiLanguages.PURCHASE_THANKS, MultiLanguages.OK);
        var firstRow = goods.Count > RowLength ? (goods.Count + 1) / 2 : goods.Count;
        cards.Show(firstRow, (card, place) => card.Show(goods[place]));
        furtherCards.Show(goods.Count - firstRow, (card, place) => card.Show(goods[firstRow + place]));
        rows.Transform.LocalScale = new Vector3(goods.Count > Few ? 1 : ScaleOfFew);
    }

    public override void Close()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        StartRoutine(FadeAway());
    }

    public override void ShowSample() => StartRoutine(ShowLoaded());

    public override bool ShowOtherSample()
    {
        Show([OfferInfoLine.Of(Resources.Asset<InAppTicketData>("Tickets_1")!, money: 0)]);
        return true;
    }

    private IEnumerator<Wait> FadeAway()
    {
        closeAnimation.Animate(this);
        yield return Wait.RealSeconds(CloseDelay);
        base.Close();
    }

    /// <summary>He carries a weapon that makes room for one of the set, and has another of the set already.</summary>
    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        var set = Resources.Asset<CompleteSetOfferData>("Set_Master")!;
        var carried = ShopSamples.GiveWeapon(WeaponItemType.Old_Assault_Rifle);
        Inventory.Instance.OrNone()?.SetItemToShortcut(carried.availableShortcut, carried.itemID, purchased: true);
        ShopSamples.GiveWeapon(WeaponItemType.Light_Machine_Gun);
        var receipt = new PackReceipt(set.contents);
        set.GiveContents(firstPurchase: true);
        Show([.. receipt.Write(), OfferInfoLine.OfMoney(set.BonusMoney)]);
    }
}
