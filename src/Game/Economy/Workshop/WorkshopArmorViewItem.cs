namespace Korvath;

public class WorkshopArmorViewItem : AbstractWorkshopViewItem
{
    public GameObject countRoot;

    /// <summary>What he wears and what he can wear.</summary>
    public Text countText;

    /// <summary>What one more gives, as long as he can wear it.</summary>
    public GameObject addRoot;
    public Text addText;

    /// <summary>Such as 38/100.</summary>
    public static string ArmorText() => PlayerHealthController.Instance.OrNone() is { } player ? $"{(int)MathF.Ceiling(player.HP.Armor)}/{(int)MathF.Round(player.MaxArmor)}" : "0/0";

    protected override void UpdateCounter()
    {
        if (currentItemData is not ArmorItemData armor)
            return;
        countRoot.SetActive(true);
        addRoot.SetActive(!WorkshopWindow.IsMaxCount(armor));
        countText.Content = ArmorText();
        addText.Content = $"+{armor.Gain}";
    }
}
