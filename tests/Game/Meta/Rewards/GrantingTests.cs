using Engine.Content;
using Korvath;

namespace Tests.Meta.Rewards;

public sealed class GrantingTests : RewardYard
{
    private const int Worth = 700;

    /// <summary>Whoever only asks gets the same answer, and changes nothing.</summary>
    [Theory]
    [InlineData(RewardItemType.None, "", "")]
    [InlineData(RewardItemType.Currency, "money 13", "money 13")]
    [InlineData(RewardItemType.Detail, "gears 13", "gears 13")]
    [InlineData(RewardItemType.Medkit, "medkits 13", "medkits 13")]
    [InlineData(RewardItemType.Weapon, "rifle 1", "", Worth)]
    [InlineData(RewardItemType.WeaponSkin, "pieces 13", "", Worth)]
    [InlineData(RewardItemType.Plank, "planks 1", "", Worth)]
    [InlineData(RewardItemType.Portal, "portals 13", "", Worth)]
    [InlineData(RewardItemType.Armor, "armour 50", "armour 50")]
    [InlineData(RewardItemType.Ticket, "tickets 13", "tickets 13")]
    [InlineData(RewardItemType.Ammo, "", "")]
    [InlineData(RewardItemType.ConsumableSet, "", "")]
    [InlineData(RewardItemType.RCoin, "", "")]
    [InlineData(RewardItemType.SecretSet, "", "")]
    public void A_reward_is_given_once_or_worth_money(RewardItemType type, string gain, string ownersGain, int worthToOwner = 0)
    {
        var reward = new RewardItemAsset { type = type, weaponType = type == RewardItemType.Weapon ? WeaponItemType.Bolt_Rifle : WeaponItemType.Carbine, skinId = 1, plankType = PlankItemType.Metal, count = 10, compensationMoneyCount = Worth };
        Saved.Portals = 99;
        Assert.Equal(("", 0), Award(reward, awardPlayer: false));
        Assert.Equal((gain, 0), Award(reward, awardPlayer: true));

        Saved.Portals = 100;
        Saved.Skins.SetWeaponSkinCollected(WeaponOf(WeaponItemType.Carbine).itemID, 1, true);
        Inventory.AddItem(WeaponOf(WeaponItemType.Bolt_Rifle));
        Yard.Player.HP.Armor = 0;
        Assert.Equal(("", worthToOwner), Award(reward, awardPlayer: false));
        Assert.Equal((ownersGain, worthToOwner), Award(reward, awardPlayer: true));
    }

    /// <summary>Both are for the slot of the pistol that he carries, and perks may have made that the better one.</summary>
    [Theory]
    [InlineData("Wheel_Pocket_Revolver", WeaponItemType.Service_Pistol, true, "Service Pistol\n→ Arsenal")]
    [InlineData("Wheel_Pocket_Revolver", WeaponItemType.Heavy_Pistol, false, "→ Arsenal")]
    [InlineData("Wheel_Pocket_Revolver", WeaponItemType.Service_Pistol, false, "→ Arsenal", 4)]
    public void A_weapon_that_he_wins_is_in_his_hand_unless_he_carries_a_better_one(string prize, WeaponItemType carried, bool isInHand, string place, int perks = 0)
    {
        var reward = Resources.Asset<RewardItemAsset>(prize)!;
        var kept = new AbilityWeaponSave(WeaponOf(carried).itemID);
        kept.SetAbility(0, RoguelikeManager.BonusData.WeaponBonuses[..perks]);
        Saved.AbilityWeapons.Add(kept);
        Inventory.AddItem(WeaponOf(carried));
        Inventory.UseItemByID(WeaponOf(carried).itemID);
        Yard.Run(1);
        Assert.Equal(place, reward.TellPlace());
        reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, countForAd: 0);
        Yard.Run(1);
        Assert.Equal(WeaponOf(isInHand ? reward.weaponType : carried), WeaponItemsManager.Instance!.currentWeaponItem!.weaponData);
        Assert.Equal("", reward.TellPlace());
    }

    /// <summary>The first click of the next fight threw the grenade.</summary>
    [Theory]
    [InlineData(WeaponItemType.Katana)]
    [InlineData(WeaponItemType.Round_Hand_Grenade)]
    public void A_blade_or_grenade_that_he_wins_waits_in_its_slot(WeaponItemType won)
    {
        Inventory.AddItem(WeaponOf(WeaponItemType.Service_Pistol));
        Inventory.UseItemByID(WeaponOf(WeaponItemType.Service_Pistol).itemID);
        Yard.Run(1);
        Award(new RewardItemAsset { type = RewardItemType.Weapon, weaponType = won, count = 3 }, awardPlayer: true);
        Yard.Run(1);
        Assert.Equal(WeaponOf(WeaponItemType.Service_Pistol), WeaponItemsManager.Instance!.currentWeaponItem!.weaponData);
        Assert.Equal(WeaponOf(won), Inventory.GetCarriedWeapon(WeaponOf(won).availableShortcut));
    }

    /// <summary>He has passed over a kind, and wins it later.</summary>
    [Fact]
    public void Planks_are_nailed_up_from_now_on_if_they_are_the_strongest()
    {
        foreach (var (won, used) in ((PlankItemType, PlankItemType)[])[(PlankItemType.Metal, PlankItemType.Metal), (PlankItemType.Wooden_Strong, PlankItemType.Metal)])
        {
            Award(new RewardItemAsset { type = RewardItemType.Plank, plankType = won }, awardPlayer: true);
            Assert.Equal((true, (int)used), (PlankManager.Instance!.HasPlank((int)won), PlankManager.Instance.currentPlankID));
        }
    }

    /// <summary>He carries five at most.</summary>
    [Theory]
    [InlineData("Wheel_Grenades_2", 2, 120)]
    [InlineData("Pass_Grenades", 3, 180)]
    public void Grenades_that_he_cant_carry_are_worth_money(string prize, int count, int money)
    {
        var reward = Resources.Asset<RewardItemAsset>(prize)!;
        var grenade = WeaponOf(reward.weaponType).itemID;
        Inventory.AddItem(WeaponOf(reward.weaponType));
        for (var carried = 0; carried <= 5; carried++)
        {
            Saved.Items.SetCurrentAmmoInPack(grenade, carried);
            var worth = reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, countForAd: 0);
            Assert.Equal(carried + count <= 5 ? (0, carried + count) : (money, carried), (worth, Saved.Items.GetCurrentAmmoInPack(grenade)));
        }
    }

    /// <summary>He carried three of five, and all three of the pass became money.</summary>
    [Theory]
    [InlineData(2, "Weapon 3")]
    [InlineData(3, "Weapon 2, Currency 60")]
    [InlineData(4, "Weapon 1, Currency 120")]
    [InlineData(5, "Weapon 3")]
    public void The_pass_gives_as_many_grenades_as_he_can_carry(int carried, string prizes)
    {
        var reward = Resources.Asset<RewardItemAsset>("Pass_Grenades")!;
        Inventory.AddItem(WeaponOf(reward.weaponType));
        Saved.Items.SetCurrentAmmoInPack(WeaponOf(reward.weaponType).itemID, carried);
        Assert.Equal(prizes, string.Join(", ", reward.SplitSurplus().Select(static prize => $"{prize.type} {prize.count}")));
    }

    private static (string Gain, int Worth) Award(RewardItemAsset reward, bool awardPlayer)
    {
        var worth = 0;
        return (GainOf(() => worth = reward.AwardPlayerOrGetMoneyCompensation(awardPlayer, countForAd: 3)), worth);
    }
}
