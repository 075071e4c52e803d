using Engine.Content;
using Korvath;
using Tests.Content;

namespace Tests.Meta.Rewards;

public sealed class SupplyTests : RewardYard
{
    /// <summary>A gun that was never fired still has what it starts with.</summary>
    [Theory]
    [InlineData(null, 1.1f)]
    [InlineData(0, 0.1f)]
    public void Ammunition_is_added_to_what_the_gun_has(int? reserve, float share)
    {
        var gun = WeaponItemsManager.Instance!.GetWeaponFromSlot(1)!;
        var start = gun.maxAmmoInMag * gun.maxUnitStart;
        Saved.Items.SetCurrentAmmoInPack(gun.itemID, reserve ?? ItemSave.None);
        RewardCredit.Give(new RewardItemAsset { type = RewardItemType.Ammo, ammoCount = 10 }, 1);
        Assert.Equal((int)(start * share), Saved.Items.GetCurrentAmmoInPack(gun.itemID));
    }

    [Fact]
    public void Gifts_that_would_be_shown_and_not_given_or_given_twice_are_reported()
    {
        using var content = new ContentFolder()
            .Add("data/Gun.xml", "<RewardItemAsset type='Weapon' weaponType='Carbine'/>")
            .Add("data/Ticket.xml", "<RewardItemAsset type='Ticket' count='1'/>")
            .Add("data/Skin.xml", "<RewardItemAsset type='WeaponSkin' count='1'/>")
            .Add("data/more/Ticket.xml", "<RewardItemAsset type='Ticket' count='2'/>")
            .Add("data/Week.xml", "<DailyEnterRewardData><dayRewards rewards='Ticket'/><dayRewards rewards='Skin' extraRewards='Gun'/></DailyEnterRewardData>");
        Assert.Equal(["Skin", "Ticket", "Week", "Week", "Ticket"], ContentCheck.Run([content.Root])
            .Where(static fault => fault.File.StartsWith("data/", StringComparison.Ordinal)).Select(static fault => Path.GetFileNameWithoutExtension(fault.File)));
    }
}
