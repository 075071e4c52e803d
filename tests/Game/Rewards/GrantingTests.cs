using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Player;

namespace Tests.Rewards;

public sealed class GrantingTests : IDisposable
{
    private readonly PlayerYard _yard = new();
    private readonly Inventory _inventory = Inventory.Instance!;

    public GrantingTests()
    {
        new GameObject("skins").Copy().AddComponent<SkinManager>();
        _yard.Run(0.1f);
    }

    private static SaveData Saved => PlayerDataManager.Data;

    public void Dispose() => _yard.Dispose();

    /// <summary>A duplicate is worth 700 and changes nothing. Whoever only asks gets the same answer, and changes nothing either.</summary>
    [Theory]
    [InlineData(RewardItemType.None, "", "")]
    [InlineData(RewardItemType.Currency, "money 13", "money 13")]
    [InlineData(RewardItemType.Detail, "gears 13", "gears 13")]
    [InlineData(RewardItemType.Medkit, "medkits 13", "medkits 13")]
    [InlineData(RewardItemType.Weapon, "rifle 1", "worth 700")]
    [InlineData(RewardItemType.WeaponSkin, "pieces 13", "worth 700")]
    [InlineData(RewardItemType.Plank, "", "")]
    [InlineData(RewardItemType.Portal, "portals 13", "worth 700")]
    [InlineData(RewardItemType.Armor, "armour 50", "armour 50")]
    [InlineData(RewardItemType.Ticket, "tickets 13", "tickets 13")]
    [InlineData(RewardItemType.Ammo, "", "")]
    [InlineData(RewardItemType.ConsumableSet, "", "")]
    [InlineData(RewardItemType.RCoin, "", "")]
    [InlineData(RewardItemType.SecretSet, "", "")]
    public void A_reward_is_given_once_or_worth_money(RewardItemType type, string given, string toOwner)
    {
        var reward = new RewardItemAsset { type = type, weaponType = type == RewardItemType.Weapon ? WeaponItemType.Bolt_Rifle : WeaponItemType.Carbine, skinId = 1, count = 10, compensationMoneyCount = 700 };
        Saved.Portals = 99;
        Assert.Equal("", Award(reward, awardPlayer: false));
        Assert.Equal(given, Award(reward, awardPlayer: true));

        Saved.Portals = 100;
        Saved.Skins.SetWeaponSkinCollected(WeaponOf(WeaponItemType.Carbine).itemID, 1, true);
        _inventory.AddItem(WeaponOf(WeaponItemType.Bolt_Rifle));
        _yard.Player.HP.Armor = 0;
        Assert.Equal(toOwner.StartsWith("worth", StringComparison.Ordinal) ? toOwner : "", Award(reward, awardPlayer: false));
        Assert.Equal(toOwner, Award(reward, awardPlayer: true));
    }

    private static WeaponItemData WeaponOf(WeaponItemType type) => Inventory.Instance!.itemsDataList.weaponsDataList.GetItemsByType(type)!;

    /// <summary>What a call has changed, and what it answers.</summary>
    private string Award(RewardItemAsset reward, bool awardPlayer)
    {
        var before = Goods();
        var worth = reward.AwardPlayerOrGetMoneyCompensation(awardPlayer, countForAd: 3);
        return string.Join(' ', Goods().Zip(before, static (now, then) => (now.Name, Gain: now.Count - then.Count)).Append(("worth", worth))
            .Where(static change => change.Item2 != 0).Select(static change => $"{change.Item1} {change.Item2}"));
    }

    private (string Name, int Count)[] Goods() =>
    [
        ("money", Saved.Money), ("gears", Saved.Details), ("medkits", Saved.Items.GetItemsCount(MedkitItemData.FirstAidKit)),
        ("rifle", _inventory.IsItemPurchased(WeaponOf(WeaponItemType.Bolt_Rifle)) ? 1 : 0),
        ("pieces", Saved.Skins.GetWeaponSkinCollectedDetailsCount(WeaponOf(WeaponItemType.Carbine).itemID, 1)),
        ("portals", Saved.Portals), ("armour", (int)_yard.Player.HP.Armor), ("tickets", Saved.RoguelikeData.Tickets), ("coins", Saved.RoguelikeData.RCoin),
    ];
}
