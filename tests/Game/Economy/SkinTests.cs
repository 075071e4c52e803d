using Engine.Platform;
using Korvath;
using Tests.Content;

namespace Tests.Economy;

/// <summary>A bow with its own look, one of three pieces, a hidden one and one that comes whole.</summary>
public sealed class SkinTests : IDisposable
{
    private const int Bow = 12;

    private readonly ContentFolder _content = new ContentFolder()
        .Add("data/Bow.xml", """
            <WeaponItemData itemID="12" type="Carbine">
              <skins ID="0" damageMultiplicator="1"/><skins ID="1" totalPiecesCount="3" price="1000" damageMultiplicator="1.2"/>
              <skins ID="2" hidden="true"/><skins ID="3" totalPiecesCount="2" exclusive="true"/>
            </WeaponItemData>
            """)
        .Add("data/Weapons.xml", "<WeaponsDataList items='Bow'/>")
        .Add("data/Items.xml", "<ItemsDataList weaponsDataList='Weapons' hpDataList='Kits'/>")
        .Add("data/Kits.xml", "<HPDataList/>")
        .Add("data/Red.xml", "<RewardItemAsset weaponType='Carbine' skinId='1'/>")
        .Add("data/Gold.xml", "<RewardItemAsset weaponType='Carbine' skinId='3'/>")
        .Add("data/First.xml", "<ItemLootGroupData items='Red Gold'/>")
        .Add("scenes/Shop.xml", """
            <scene>
              <object name="core"><AuthorizationManager/></object>
              <object><PlayerLocalDataController/><PlayerDataManager/><CloudConnection/><DatabaseAccess/></object>
              <object><Inventory itemsDataList="Items"/><SkinManager hardcodedSkins="First"/></object>
            </scene>
            """);

    private readonly Host _host;

    public SkinTests()
    {
        _host = TestHost.Start(_content.Root);
        _host.Scenes.Load("Shop");
        Run();
    }

    private static SkinManager Skins => SkinManager.Instance!;

    private static Skin Red => Skins.GetSkinByItemID(Bow, 1)!;

    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void Pieces_add_up_to_a_skin_unless_it_comes_whole()
    {
        Assert.Equal([0, 1, 3], Skins.GetSkinsByItemID(Bow).Select(skin => skin.ID));
        Skins.AddCollectDetailByItemID(Bow, 1, 2);
        Assert.Equal((false, 1, 334), (Red.isCollected, Skins.GetDetailCountToCompleteSkinByItemID(Bow, 1), Red.GetPriceByPiecesCount(2)));
        Skins.AddCollectDetailByItemID(Bow, 1, 5);
        Assert.Equal((true, 3), (Red.isCollected, Red.collectedPiecesCount));

        PlayerDataManager.Data.Skins.SetWeaponSkinCollectedDetailsCount(Bow, 3, 2);
        Skins.UpdateSkinsData();
        Assert.False(Skins.CheckSkinCollectedByItemID(Bow, 3));
    }

    [Fact]
    public void A_weapon_wears_one_skin()
    {
        Skins.SetSkin(Bow, 1);
        Assert.Equal((1, 1, false), (Skins.GetSkinIsUsingNow(Bow)!.ID, PlayerDataManager.Data.Skins.GetWeaponSkinUsed(Bow), Skins.IsSkinInUse(Bow, 0)));
        Skins.SetDefaultSkin(Bow);
        Assert.Equal((0, true), (Skins.GetSkinIsUsingNow(Bow)!.ID, Skins.IsSkinInUse(Bow, 0)));
    }

    [Fact]
    public void Levels_drop_the_first_skin_that_is_missing_and_at_last_none()
    {
        Assert.Equal((1, true), Choose());
        Skins.SetCollectDetailByItemID(Bow, 1, 3);
        Assert.Equal((3, true), Choose());
        PlayerDataManager.Data.Skins.SetWeaponSkinCollected(Bow, 3, true);
        Skins.SetCollectDetailByItemID(Bow, 3, 2);
        Assert.Equal((3, false), Choose());
    }

    private (int Skin, bool CanDrop) Choose()
    {
        Skins.GenerateWeaponLootSkin();
        Run();
        return (Skins.GetGeneratedWeaponLootSkin().skinID, Skins.CanSpawnGeneratedWeaponLootSkin());
    }

    private void Run()
    {
        for (var frame = 0; frame < 30; frame++)
            _host.Frame();
    }
}
