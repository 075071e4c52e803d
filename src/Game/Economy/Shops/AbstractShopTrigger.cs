namespace Korvath;

/// <summary>The place before a counter or a machine, whose window has the screen for itself.</summary>
public abstract class AbstractShopTrigger : ButtonZoneTrigger
{
    private AbstractDialog? _shop;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _shop = OpenShop() ?? _shop; // a second press opens none
    }

    public override void CloseWindow()
    {
        _shop = null;
        UIManager.CloseWindow(ShopTag);
    }

    protected abstract string ShopTag { get; }

    protected abstract AbstractDialog? OpenShop();

    protected override bool IsShoping() => _shop.Exists();
}
