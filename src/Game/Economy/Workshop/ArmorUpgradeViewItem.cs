namespace Korvath;

public class ArmorUpgradeViewItem : PlayerUpgradeViewItem
{
    protected override int Points => ((UpgradeArmorItemData)currentItemData).ArmorAdd;
}
