using System.Globalization;

namespace Korvath;

/// <summary>What a perk does. If it pays, each number stands beside its coin.</summary>
public class PerkDescriptionView : Component
{
    public Text words;
    public GameObject money;
    public Text moneyText;
    public GameObject rcoin;
    public Text rcoinText;

    /// <summary>Nothing for a perk whose name says it all.</summary>
    public void Show(AbstractBonus? perk)
    {
        var pay = (perk as MoneyBonus)?.Amount ?? default;
        words.Content = perk is MoneyBonus { Heading: var heading } ? heading : perk?.GetDescription() ?? "";
        Show(money, moneyText, pay.Money);
        Show(rcoin, rcoinText, pay.RCoin);
    }

    private static void Show(GameObject line, Text text, int amount)
    {
        line.SetActive(amount > 0);
        text.Content = string.Create(CultureInfo.InvariantCulture, $"+{amount}");
    }
}
