namespace Korvath;

public class HealthUpgradeViewItem : PlayerUpgradeViewItem
{
    protected override int Points => ((UpgradeHealthItemData)currentItemData).HealthAdd;
}
