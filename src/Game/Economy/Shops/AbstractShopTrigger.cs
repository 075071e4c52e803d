namespace Korvath;

/// <summary>The place before a counter: while the player stands in it, the HUD has a button that opens the shop.</summary>
public abstract class AbstractShopTrigger : AbstractZoneTrigger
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

    /// <summary>Tells the player who comes for the first time what is sold here.</summary>
    protected abstract Task Introduce();

    protected override void OnStartCustomAction() => OfferShop(false);

    protected override async void OnTriggerEnterCustomAction()
    {
        await Introduce();
        if (!inTrigger || _guiManager is not { } hud)
            return;
        OfferShop(true);
        hud.shopButton.button.OrNone()?.onClick.RemoveAll();
        hud.shopButton.button.OrNone()?.onClick.Add(OpenWindow);
        if (!IsShoping())
            hud.ShowGUI();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        OfferShop(false);
    }

    protected override bool IsShoping() => _isShoping;

    protected override void ShopDestroyAction() => _isShoping = false;

    private static void OfferShop(bool isOffered)
    {
        if (_guiManager is { } hud)
            hud.showShopButton = isOffered;
    }
}
