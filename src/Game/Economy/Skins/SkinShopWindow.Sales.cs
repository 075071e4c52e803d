namespace Korvath;

// What can be done with the skin in the middle.
public partial class SkinShopWindow
{
    private static WeaponKitsOffer? Kits => WeaponKitsOffer.Instance.OrNone();

    /// <summary>Where the player gets a look that money can't buy.</summary>
    public static RequireResultItem GetRequireItem(WeaponItemData data, int skinID)
    {
        if (WeaponSkinPackOffer.Instance.OrNone()?.FindPackOf(data.type, skinID) is not null)
            return new RequireResultItem(SkinRequireType.SkinPack, isActive: true);
        return Kits is null ? new RequireResultItem(SkinRequireType.SkinPack, isActive: false)
            : new RequireResultItem(SkinRequireType.WeaponSet, Kits.IsOfferActive() && Kits.GetActualWeaponKitWrappedList(stepDelta: 0).Exists(kit => kit.data.HasSkin(data.type, skinID)));
    }

    public override void UpdateView(bool focused)
    {
        if (Card is not { Skin: { } skin } card || _weapon is not { } weapon)
            return;
        if (focused && card.NeedsUnveiling)
            BeginUnveiling(card);
        var (deal, ownsWeapon) = (GetDeal(weapon, skin), Owned?.IsItemPurchased(weapon) == true);
        var isInReach = skin.exclusive ? GetRequireItem(weapon, skin.ID).isActive : weapon.canBuySkins;
        var isOffered = focused && deal.IsOffered && isInReach;
        buySkin.SetActive(isOffered);
        buySkin.SetButtonState(skin.exclusive ? isInReach : deal.CanBuy);
        selectSkin.SetActive(skin is { isCollected: true, isUsed: false } && ownsWeapon);
        selectSkin.SetButtonState(focused && !card.IsBeingUnveiled);
        selectedRoot.SetActive(skin.isUsed && ownsWeapon);
        needsWeapon.SetActive(!ownsWeapon);
        ShowPrice(card, skin, isOffered && !skin.exclusive ? deal : null);
        if (!focused)
            return;
        Skins.SetSkinCompletedNotificationShowed(weapon.itemID, skin.ID, true);
        if (WeaponShopWindow.Instance.OrNone() is { } arsenal)
            arsenal.UpdateView();
    }

    /// <summary>Whoever doesn't have the weapon gets no skin for it.</summary>
    private static Deal GetDeal(WeaponItemData weapon, Skin skin) =>
        new(skin.GetPriceByPiecesCount(skin.collectedPiecesCount), skin.isCollected, IsLocked: Owned?.IsItemPurchased(weapon) != true);

    /// <summary>New pieces take their share off the price while the player looks on.</summary>
    private void ShowPrice(SkinShopViewItem card, Skin skin, Deal? deal)
    {
        ShowMissingMoney(deal);
        if (deal is not { } offered)
        {
            skinPriceView.SetText(Localization.Capitals(MultiLanguages.BUY));
            return;
        }
        var seenPieces = Store.GetPrevSkinPartsCount(card.currentItemData.itemID, skin.ID);
        skinPriceView.UpdateView(skin.GetPriceByPiecesCount(Math.Min(seenPieces, skin.collectedPiecesCount)), offered.Price);
        if (seenPieces >= skin.collectedPiecesCount)
            return;
        Block();
        card.ShowNewPieces();
    }

    /// <summary>Pays for the pieces that are missing, or leads to the pack or kit that holds the skin.</summary>
    private void Buy()
    {
        if (Card is { Skin: { exclusive: true, isCollected: false } exclusive } && _weapon is not null)
            OpenOffer(_weapon.type, exclusive.ID);
        if (Card is not { Skin: { exclusive: false } skin } || _weapon is not { canBuySkins: true } weapon || GetDeal(weapon, skin) is not { CanBuy: true } deal)
            return;
        PlayerDataManager.Data.Money -= deal.Price;
        Skins.AddCollectDetailByItemID(weapon.itemID, skin.ID, skin.totalPiecesCount - skin.collectedPiecesCount);
        PlayerDataManager.Save();
        UpdateView();
        ShopReports.Send("arsenal_spend", "item: Skin", $"weapon_name: {weapon.itemName}", $"skin_name: {skin.name}");
    }

    private static void OpenOffer(WeaponItemType weapon, int skin)
    {
        if (WeaponSkinPackOffer.Instance.OrNone()?.FindPackOf(weapon, skin) is { } pack)
        {
            UIManager.BankWindow()?.StartAtWeaponSkins(pack.id);
            return;
        }
        if (Kits?.IsOfferActive() != true)
            return;
        var kits = Kits.GetActualWeaponKitWrappedList(stepDelta: 0);
        if (kits.Find(kit => kit.data.HasSkin(weapon, skin)) is { data: { } kit })
            UIManager.WeaponKitsOfferWindow()?.Init(kits, kit.setType);
    }

    /// <summary>Puts the skin on, and the weapon into the player's hands.</summary>
    private void Use()
    {
        if (Card is not { Skin: { isCollected: true } skin } || _weapon is not { } weapon || Owned?.IsItemPurchased(weapon) != true)
            return;
        Skins.SetSkin(weapon.itemID, skin.ID);
        RewardItemAsset.ApplyWeapon(weapon);
        PlayerDataManager.Save();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.WEAPON_TAKEN);
        UpdateView();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Skins: {weapon.itemName}.{skin.name}.Use");
        Tutorials?.NextStage<WeaponSkinTutorial>(WeaponSkinTutorial.Stage.UseSkin);
    }
}
