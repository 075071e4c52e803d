namespace Korvath;

/// <summary>A place in which the HUD offers a button that opens a window; the shop's, unless it names another.</summary>
public abstract class ButtonZoneTrigger : AbstractZoneTrigger
{
    protected virtual GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.shopButton;

    protected virtual void Offer(GameGUIManager hud, bool isOffered) => hud.showShopButton = isOffered;

    /// <summary>Tells the player who comes for the first time what the place is for.</summary>
    protected virtual Task Introduce() => Task.CompletedTask;

    /// <summary>The player stands here and sees the button.</summary>
    protected virtual void OnOffered() { }

    protected override void OnStartCustomAction() => Offer(false);

    protected override async void OnTriggerEnterCustomAction()
    {
        await Introduce();
        if (!inTrigger || _guiManager is not { } hud)
            return;
        Offer(hud, true);
        if (ButtonOf(hud).button.OrNone() is { } button)
        {
            button.onClick.RemoveAll();
            button.onClick.Add(OpenWindow);
        }
        OnOffered();
        if (!IsShoping())
            hud.ShowGUI();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        Offer(false);
    }

    protected override bool IsShoping() => false;

    protected override void ShopDestroyAction() { }

    protected override string GetTutorialZoneKey() => "";

    private void Offer(bool isOffered)
    {
        if (_guiManager is { } hud)
            Offer(hud, isOffered);
    }
}
