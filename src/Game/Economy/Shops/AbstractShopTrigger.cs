namespace Korvath;

/// <summary>The place before a counter or a machine, whose window has the screen for itself.</summary>
public abstract class AbstractShopTrigger : ButtonZoneTrigger
{
    private bool _isShoping;

    public override void OpenWindow()
    {
        base.OpenWindow();
        _isShoping = true;
        if (!OpenShop().Exists())
            CloseWindow();
    }

    public override void CloseWindow()
    {
        UIManager.CloseWindow(ShopTag);
        if (!KeepsHudAway)
            base.CloseWindow();
        _isShoping = false;
    }

    protected abstract string ShopTag { get; }

    /// <summary>Something else has the screen when the shop closes.</summary>
    protected virtual bool KeepsHudAway => false;

    protected abstract AbstractDialog? OpenShop();

    protected override bool IsShoping() => _isShoping;

    protected override void ShopDestroyAction() => _isShoping = false;
}
