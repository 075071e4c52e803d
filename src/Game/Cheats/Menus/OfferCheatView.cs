namespace Korvath;

/// <summary>The row of one offer.</summary>
public class OfferCheatView : Component
{
    public Text nameText;
    public Image image;
    [OnSameElement] public Button buttonShow;

    private AbstractOffer? _offer;

    public void Init(AbstractOffer? offer)
    {
        _offer = offer;
        nameText.Content = offer.OrNone()?.GetOfferId() ?? "";
        var sprite = SpriteOf(offer);
        image.GameObject.SetActive(sprite is not null);
        if (sprite is not null)
            image.SpriteName = sprite;
    }

    private static string? SpriteOf(AbstractOffer? offer) => offer switch
    {
        StarterPackOffer starter => starter.GetOfferData(1)?.offerIconSpriteName,
        WeaponKitsOffer kits => kits.GetActualWeaponKit()?.offerIconSpriteName,
        HotOffer hot => hot.inappsDataList.inAppsList.FirstOrDefault()?.productIconSpriteName,
        MegaHotOffer => "packs/money_1",
        AbstractAdOffer film => film.offerData.Picture,
        LevelOffer level => level.offerData.offerIconSpriteName,
        SuperPackOffer pack => pack.offerData?.offerIconSpriteName,
        SkinPackSale_Offer skins => skins.offerData?.offerIconSpriteName,
        _ => null,
    };

    protected override void OnStarted() => buttonShow.Clicked.Add(Show);

    /// <summary>The panel shows the HUD as it closes, so the window comes first.</summary>
    private void Show()
    {
        _offer.OrNone()?.OpenWindow();
        CheatHUDWindow.Close();
    }
}
