using Engine.Scenes;
using Korvath;
using Tests.Player;

namespace Tests.Meta.Rewards;

/// <summary>A player with weapons and skins, and a look at what he has got.</summary>
public abstract class RewardYard : IDisposable
{
    protected readonly PlayerYard Yard = new();

    protected RewardYard()
    {
        new GameObject("skins").Copy().AddComponent<SkinManager>();
        Yard.Run(0.1f);
    }

    protected static SaveData Saved => PlayerDataManager.Data;

    protected static Inventory Inventory => Inventory.Instance!;

    private static IEnumerable<(string Name, int Count)> Goods =>
    [
        ("money", Saved.Money), ("gears", Saved.Details), ("medkits", Saved.Items.GetItemsCount(MedkitItemData.FirstAidKit)),
        ("rifle", Inventory.IsItemPurchased(WeaponOf(WeaponItemType.Bolt_Rifle)) ? 1 : 0),
        ("planks", PlankManager.Instance!.HasPlank((int)PlankItemType.Metal) ? 1 : 0),
        ("pieces", SkinManager.Instance!.weaponSkins.SelectMany(static weapon => weapon.skins).Sum(static skin => Saved.Skins.GetWeaponSkinCollectedDetailsCount(skin.weaponItemData.itemID, skin.ID))),
        ("portals", Saved.Portals), ("armour", (int)PlayerHealthController.Instance!.HP.Armor), ("tickets", Saved.RoguelikeData.Tickets), ("coins", Saved.RoguelikeData.RCoin),
    ];

    public void Dispose()
    {
        Yard.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static WeaponItemData WeaponOf(WeaponItemType type) => Inventory.itemsDataList.weaponsDataList.GetItemsByType(type)!;

    /// <summary>What an action has brought, such as "money 300, gears 5".</summary>
    protected static string GainOf(Action action)
    {
        var before = Goods.ToList();
        action();
        return string.Join(", ", Goods.Zip(before, static (now, then) => (now.Name, Gain: now.Count - then.Count))
            .Where(static good => good.Gain != 0).Select(static good => $"{good.Name} {good.Gain}"));
    }
}
