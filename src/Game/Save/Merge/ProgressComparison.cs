namespace Korvath;

/// <summary>Asks the cloud for the progress of an account that has signed in, at a moment when the player can choose. Each scene signs it in anew,
/// and an answer may wait for the end of a fight: only the last one counts.</summary>
internal static class ProgressComparison
{
    private static int _last;

    /// <summary>The cloud hasn't answered yet.</summary>
    public static bool IsAwaited { get; private set; }

    /// <summary>The player is in the menu or in the hub, and no film runs and no window is open but those in which he signs in.</summary>
    public static bool CanBegin =>
        PlayerDataManager.IsInitialize && (GameplayManager.Instance.OrNone() is null || GameplayManager.IsPlayerOnBase()) && !LocationLoadManager.IsLoading && !AbstractCutsceneController.isCutsceneNow
        && (AbstractDialog.all.Count == 0 || AuthPanel.IsActive || UIManager.IsActiveWindow("SettingsWindow") || Host.Current.Scenes.Active.Name == PlayerDataManager.MenuScene);

    public static void Begin(AuthorizationAccount account)
    {
        var number = ++_last;
        IsAwaited = true;
        DatabaseAccess.Load(account, server =>
        {
            if (number != _last)
                return;
            IsAwaited = false;
            if (account.IsGuest || CanBegin)
                PlayerDataManager.Instance.OrNone()?.Loaded(server);
            else
                _ = BeginLater(account);
        });
    }

    /// <summary>What the cloud still has to say about the account comes too late.</summary>
    public static void Drop()
    {
        _last++;
        IsAwaited = false;
    }

    /// <summary>The scene has changed since the question, or the player fights: a change of his record would cost him what he just earns.</summary>
    private static async Task BeginLater(AuthorizationAccount account)
    {
        var user = AuthorizationManager.User;
        await Wait.Until(static () => CanBegin && DatabaseAccess.IsInitialize);
        if (AuthorizationManager.User == user && AuthorizationManager.IsAuthorizationOnServer && !AuthorizationManager.IsCompared)
            PlayerDataManager.Load(account); // asked anew, for another device may have gone on
    }
}
