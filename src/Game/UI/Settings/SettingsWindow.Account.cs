namespace Korvath;

/// <summary>Who plays: his name in the rankings, and the account that keeps his progress.</summary>
public partial class SettingsWindow
{
    public TextField nickField;
    public Button nickButton;
    public ButtonItem saveProgressButton = new();
    public GameObject authSettingRoot;
    public LocalizationText authText;
    public LocalizationText idText;
    public Button exitAcountButton;
    public Button resetProgressButton;

    private static AuthorizationAccount Account => PlayerDataManager.Data.Account;

    /// <summary>For controls whose action stands in the content.</summary>
    public void ResetSaving(bool removeOnServer)
    {
        PlayerDataManager.ResetSaving(removeOnServer);
        UpdateAuthSettings();
    }

    /// <summary>Somebody with a long name is signed in, at a screen that the game can fill.</summary>
    public override void ShowSample()
    {
        PlayerDataManager.Data.SetAccount(new AuthorizationAccount(AuthorizationManager.AuthorizationType.Facebook, "Maximiliane Oberhofer", "Player 123456789012"));
        StartRoutine(ShowSignedIn());

        IEnumerator<Wait> ShowSignedIn()
        {
            yield return Wait.Frame;
            saveProgressButton.SetActive(false);
            authSettingRoot.SetActive(true);
            ShowAccount();
            fullScreenRoot.SetActive(true);
        }
    }

    /// <summary>Shows who is signed in now.</summary>
    public void UpdateAuthSettings()
    {
        OnSaveNickName(Account.NickName);
        Answer(nickField.Ended, text => OnSaveNickName(text == Account.NickName ? text : Clean(text)));
        Answer(nickButton.Clicked, nickField.Focus);

        var isSignedIn = AuthorizationManager.IsAuthorizationOnServer;
        saveProgressButton.SetActive(!isSignedIn);
        authSettingRoot.SetActive(isSignedIn);
        Answer(saveProgressButton.button.Clicked, ShowAuthPanel);
        if (isSignedIn)
            ShowAccount();
    }

    private void ShowAccount()
    {
        var signedIn = PlayerDataManager.LoadAccount() ?? Account; // the record may still be that of a guest
        Complete(authText, $" {signedIn.Type} {Localization.PlainName(signedIn.Name)}");
        Complete(idText, AuthorizationManager.UserId);
        Answer(exitAcountButton.Clicked, () => Ask("EXIT_ACCOUNT_SETTINGS", MultiLanguages.EXIT_ACCOUNT_PANEL, LogOut));
        Answer(resetProgressButton.Clicked, () => Ask("RESET_SAVE_SETTINGS", MultiLanguages.RESET_SAVE_PANEL, () => ResetSaving(removeOnServer: true)));
    }

    private static void Complete(LocalizationText label, string value)
    {
        label.Postfix = value;
        label.UpdateText();
    }

    private static void Ask(string header, string description, Action yes) => UIManager.PopupWindow(header, description, "OK", "CANCEL", yes, null);

    private static void Answer(BindableEvent raised, Action action)
    {
        raised.RemoveAll();
        raised.Add(action);
    }

    private static void Answer(BindableEvent<string> raised, Action<string> action)
    {
        raised.RemoveAll();
        raised.Add(action);
    }

    /// <summary>Without what can't be seen.</summary>
    private static string Clean(string typed) => string.Concat(typed.Where(static letter => !char.IsControl(letter))).Trim();

    /// <summary>Nobody is without a name: an empty one brings back the one that the game gave, or a new one.</summary>
    private static string OnNickCheckChanged(string value)
    {
        if (value.Length > 0)
            return value;
        return GuestAuthorization.IsGiven(Account.NickName) ? Account.NickName : GuestAuthorization.NewName();
    }

    private void OnSaveNickName(string text)
    {
        var name = OnNickCheckChanged(text);
        // The limit is for typing; a longer name of earlier times stays whole.
        nickField.Limit = Math.Max(nickField.Limit, name.Length);
        nickField.Value = name;
        if (name != Account.NickName)
            PlayerDataManager.SetNickName(name);
    }

    private static void ShowAuthPanel()
    {
        if (!InternetChecker.internetOn)
        {
            UIManager.NoInternetAlert();
            return;
        }
        PlayerDataManager.Save();
        UIManager.AuthPanel();
    }

    private void LogOut()
    {
        PlayerDataManager.LogOut();
        UpdateAuthSettings();
    }
}
