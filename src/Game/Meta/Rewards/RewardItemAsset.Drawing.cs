namespace Korvath;

// Whether there is anything to give, and which skin it is.
public partial class RewardItemAsset
{
    /// <summary>An amount below 1, or a skin that nobody has drawn.</summary>
    public bool IsEmpty => type switch
    {
        RewardItemType.None => true,
        RewardItemType.Ammo => ammoCount < 1,
        RewardItemType.ConsumableSet => medkitCount < 1 && armorCount < 1 && portalsCount < 1 && ammoCount < 1,
        RewardItemType.WeaponSkin => count < 1 || IsUndrawn,
        _ => HasCount() && count < 1,
    };

    /// <summary>Money by the worth that it has for this player.</summary>
    public int GetMoneyCount(float multiplier) => (int)decimal.Ceiling((decimal)multiplier * count); // 1.2 is a little more as a float

    private bool IsUndrawn => IsWeaponSkin() && weaponType == WeaponItemType.All;

    /// <summary>What the player will really get. A skin that is still to be drawn is drawn here, once: show and give the answer, not this.
    /// It is a copy, since everybody shares the asset. Where no skin is left the replacement comes.</summary>
    public RewardItemAsset Draw()
    {
        if (!IsUndrawn)
            return this;
        return DailyEnterRewardData.GenerateRewardSkin(count, exclusive) is { } skin ? WithSkin(skin.weaponItemData.type, skin.ID) : replacement?.Draw() ?? this;
    }

    /// <summary>The money that comes in its place, if he has it already or can't carry it; else the reward itself.</summary>
    public RewardItemAsset OrItsWorth()
    {
        var worth = AwardPlayerOrGetMoneyCompensation(awardPlayer: false, countForAd: 0);
        return worth < 1 ? this : MoneyFor(worth);
    }

    /// <summary>Of grenades those that he can carry, and beside them the money that comes in place of the others; else the reward itself.</summary>
    public List<RewardItemAsset> SplitSurplus()
    {
        if (!IsGrenade() || FindWeapon() is not { } grenade || WeaponItemsManager.RoomFor(grenade) is var room && (room == 0 || room >= count))
            return [this];
        var carried = (RewardItemAsset)MemberwiseClone();
        carried.count = room;
        return [carried, MoneyFor((count - room) * grenade.priceUnit)];
    }

    private RewardItemAsset MoneyFor(int worth) => new() { type = RewardItemType.Currency, count = worth, sprite = Sprite.Find("rewards/money_small") ?? sprite };

    /// <summary>The same reward once its skin was drawn.</summary>
    public RewardItemAsset WithSkin(WeaponItemType weapon, int skin)
    {
        var drawn = (RewardItemAsset)MemberwiseClone();
        (drawn.weaponType, drawn.skinId, drawn.isGeneratedSkin) = (weapon, skin, true);
        return drawn;
    }
}
