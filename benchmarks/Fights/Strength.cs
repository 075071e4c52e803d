using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>What the pilot does with his coins: the cheapest lasting perk at home, a better level for his best weapon on the way.</summary>
internal static class Strength
{
    private const float ChangeTime = 4;

    /// <summary>Buys for this share of all that there is.</summary>
    public static void Buy(float share)
    {
        var steps = RoguelikeManager.BonusData.pumping.SelectMany(static group => group.pumpings).ToList();
        var coins = steps.Sum(static step => step.price * step.countMaxLevelPumping) * share;
        var bought = PlayerDataManager.Data.RoguelikeData.Pumping;
        while (RoguelikeManager.BonusData.pumping.Select(static group => group.pumpings.Find(static step => !step.IsMaxUpgrade)).OfType<AbstractPumping>()
            .Where(step => step.price <= coins).MinBy(static step => step.price) is { } cheapest)
        {
            bought.SetLevel(cheapest.id, cheapest.CurrentLevelPumping + 1);
            coins -= cheapest.price;
        }
    }

    public static void UpgradeBest(FightWorld world)
    {
        var counter = MiniWeaponShopWindow.Instance.OrNone() ?? (MiniWeaponShopWindow)UIManager.MiniWeaponShopWindow()!; // a lesson leaves it open
        world.Wait();
        var best = counter.currentItems.OfType<WeaponWithAttributeShopViewItem>().Select(static (card, place) => (card.Weapon, place))
            .Where(static card => card.Weapon is not null).MaxBy(static card => Scavenging.PowerOf(card.Weapon!));
        counter.scrollRectSnap.GoToElement(best.place, forced: true);
        world.Wait();
        for (var coins = int.MaxValue; SharedPurse.Coins < coins && counter.CanUpgradeSelectedItem;)
        {
            coins = SharedPurse.Coins;
            counter.upgradeForRCoinButton.button.Click();
            world.Wait(ChangeTime);
        }
        counter.closeButton.Click();
        world.Wait();
    }
}
