namespace Korvath;

/// <summary>The buttons that offer something at this moment, the most pressing first.</summary>
internal static class VisibleActions
{
    public static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    public static Component? Find()
    {
        if (Hud is not { } hud)
            return null;
        ReadOnlySpan<GameGUIManager.SimpleButtonView> offers =
            [hud.takeItemButton, hud.secretButton, hud.shopButton, hud.settingsButton, hud.giftButton, hud.shootingGalleryButton, hud.tournamentGalleryButton];
        foreach (var offer in offers)
            if (offer.view.OrNone() is { isShowingNow: true } && offer.button.Exists())
                return offer.button;
        foreach (var window in AbstractDialog.all)
            if (window is IActionOffer { Action: { } action })
                return action;
        return null;
    }
}
