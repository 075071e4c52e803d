namespace Korvath;

/// <summary>Offers the accounts with which the player's progress goes to the cloud.</summary>
public class AuthPanel : AbstractDialog
{
    public Button exitButton;
    public Button googleButton;
    public Button facebookButton;
    public Button appleButton;

    /// <summary>While it is open the player may be asked which progress goes on.</summary>
    public static bool IsActive { get; private set; }

    public override void Close() => CloseAuthPanel();

    protected override void OnStarted()
    {
        IsActive = true;
        PlayerDataManager.OnLoaded += CloseAuthPanel;
        AuthorizationManager.OnSignInSuccess += OnSignInSuccess;
        appleButton.GameObject.SetActive(false);
        googleButton.Clicked.Add(() => SignIn(AuthorizationManager.AuthorizationType.Google));
        facebookButton.Clicked.Add(() => SignIn(AuthorizationManager.AuthorizationType.Facebook));
    }

    protected override void OnDestroyed()
    {
        IsActive = false;
        PlayerDataManager.OnLoaded -= CloseAuthPanel;
        AuthorizationManager.OnSignInSuccess -= OnSignInSuccess;
        base.OnDestroyed();
    }

    private void SignIn(AuthorizationManager.AuthorizationType type)
    {
        SetWaiting(true);
        AuthorizationManager.LogOut(AuthorizationManager.AuthorizationType.Guest);
        AuthorizationManager.SignIn(type);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Cloudsave: Login.{type}.Try");
    }

    /// <summary>After a success the panel waits for the progress, after a failure for the player. Nobody's progress is exchanged while he fights.
    /// A guest has nothing to wait for: each scene greets him anew.</summary>
    private void OnSignInSuccess(AuthorizationAccount? account)
    {
        if (account is { Type: AuthorizationManager.AuthorizationType.Guest })
            return;
        if (account is null)
        {
            SetWaiting(false);
            LoadingBarView.Instance.OrNone()?.Hide();
        }
        else if (ProgressComparison.CanBegin)
            LoadingBarView.Instance.OrNone()?.Show(withSub: true); // only now: it would cover the choice of an account
        else
        {
            CloseAuthPanel();
            UIManager.OneButtonDialog(Localization.Capitals(MultiLanguages.SAVE_PROGRESS_SETTINGS), MultiLanguages.AUTH_COMPARED_AT_BASE, MultiLanguages.OK, singleWindow: true);
        }
    }

    private void SetWaiting(bool isWaiting) => googleButton.Interactable = facebookButton.Interactable = !isWaiting;

    private void CloseAuthPanel()
    {
        if (UIManager.GetActiveWindow("SettingsWindow") is SettingsWindow settings)
            settings.UpdateAuthSettings();
        base.Close();
        LoadingBarView.Instance.OrNone()?.Hide();
    }
}
