namespace Korvath;

/// <summary>Pages and mails that open outside the game.</summary>
public static partial class AppUtilities
{
    public static void OpenPrivacyPolicyLink() => Open(WebAddresses.Current.privacyPolicy);

    public static void OpenTermsOfUseLink() => Open(WebAddresses.Current.termsOfUse);

    /// <summary>A mail to the developers that tells which device and which player it is about.</summary>
    public static void OpenEmailUsLink()
    {
        var body = $"""
            {MultiLanguages.ENTER_MESSAGE_HERE}...



            ________

            Model: {Device.Model}
            OS: {Device.SystemName}
            Version: {typeof(AppUtilities).Assembly.GetName().Version}
            UserID: {AuthorizationManager.UserId}
            UserName: {PlayerDataManager.Data.Account.NickName}
            ________
            """.ReplaceLineEndings("\n");
        var mailbox = WebAddresses.Current.supportMailbox;
        // Each value by itself: a name may hold what would end the text or add fields.
        Open($"mailto:{mailbox}?subject={Uri.EscapeDataString("FEEDBACK/SUGGESTION")}&body={Uri.EscapeDataString(body)}", shown: mailbox);
    }

    private static void Open(string address, string? shown = null)
    {
        if (!Device.OpenAddress(address))
            UIManager.MessageBox("", shown ?? address, closeByClick: true);
    }
}
