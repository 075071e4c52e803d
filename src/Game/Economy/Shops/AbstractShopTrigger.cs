namespace Korvath;

/// <summary>The place before a counter or a machine, whose window has the screen for itself.</summary>
public abstract class AbstractShopTrigger : ButtonZoneTrigger
{
    private AbstractDialog? _shop;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _shop = OpenShop();
        if (!_shop.Exists())
            CloseWindow();
    }

    public override void CloseWindow()
    {
        _shop = null;
        UIManager.CloseWindow(ShopTag);
        if (!KeepsHudAway)
            base.CloseWindow();
    }

    protected abstract string ShopTag { get; }

    /// <summary>Something else has the screen when the shop closes.</summary>
    protected virtual bool KeepsHudAway => false;

    protected abstract AbstractDialog? OpenShop();

    protected override bool IsShoping() => _shop.Exists();
}
