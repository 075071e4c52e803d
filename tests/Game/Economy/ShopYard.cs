using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Tests.Meta.Rewards;

namespace Tests.Economy;

/// <summary>A player before the counters, and a look at what a shop offers him.</summary>
public abstract class ShopYard : RewardYard
{
    protected static AbstractItemData Item(string name) => Resources.Asset<AbstractItemData>(name)!;

    protected void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Yard.Host.Frame();
    }

    /// <summary>Opens a shop on one of its cards.</summary>
    protected T Open<T>(Func<AbstractDialog?> open, Func<AbstractShopViewItem, bool> isWanted) where T : AbstractShopWindow
    {
        var window = (T)open()!;
        Run(3);
        window.scrollRectSnap.GoToElement(window.currentItems.TakeWhile(card => !isWanted(card)).Count(), forced: true);
        Run(3);
        return window;
    }

    protected WeaponShopWindow OpenArsenal(WeaponItemData weapon)
    {
        var window = (WeaponShopWindow)UIManager.WeaponShopWindow()!;
        Run(3);
        window.categoryButtonsManager.OnCategorySelected((int)weapon.category);
        window.scrollRectSnap.GoToElement(window.currentItems.TakeWhile(card => card.currentItemData != weapon).Count(), forced: true);
        Run(3);
        return window;
    }

    protected WorkshopWindow OpenWorkshop(AbstractItemData item) => Open<WorkshopWindow>(UIManager.WorkshopWindow, card => card.currentItemData == item);

    protected SkinShopWindow OpenSkins(WeaponItemData weapon, int skin)
    {
        WeaponShopWindow.selectedItemID = weapon.itemID;
        var window = Open<SkinShopWindow>(UIManager.SkinShopWindow, card => ((SkinShopViewItem)card).currentSkinID == skin);
        window.ShowSkins();
        return window;
    }

    /// <summary>What shows of these, with a "!" if it can be pressed, and what the player lacks.</summary>
    protected static string Offer(AbstractShopWindow window, params (string Name, GameObject Root, Button? Button)[] elements) => string.Join(", ", elements
        .Where(static element => element.Root.ActiveSelf)
        .Select(static element => element.Name + (element.Button is { IsUsable: true } ? "!" : ""))
        .Append(window.missingMoneyRoot.ActiveSelf ? window.missingMoneyText.Content : "").Where(static word => word.Length > 0));
}
