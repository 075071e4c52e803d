using Services.Web;

namespace Korvath;

/// <summary>Pages and mails that open outside the game.</summary>
public static partial class AppUtilities
{
    public static void OpenPrivacyPolicyLink() => Open(WebAddresses.Current.privacyPolicy, MultiLanguages.PRIVACY_POLICY_SETTINGS);

    public static void OpenTermsOfUseLink() => Open(WebAddresses.Current.termsOfUse, MultiLanguages.TERMS_OF_USE_SETTINGS);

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
        Open($"mailto:{mailbox}?subject={Uri.EscapeDataString("FEEDBACK/SUGGESTION")}&body={Uri.EscapeDataString(body)}", MultiLanguages.EMAIL_US, shown: mailbox);
    }

    /// <summary>Tells the advertisers what the player allows.</summary>
    public static void SetMediationParams()
    {
        OutsideServices.AdPrivacy.HasConsent = PlayerLocalDataController.Instance.Mediation_HasUserConsent.Value;
        OutsideServices.AdPrivacy.IsSaleAllowed = !PlayerLocalDataController.Instance.Mediation_DoNotSell.Value;
    }

    /// <summary>Pages of the local sites lie among the game's files.</summary>
    private static void Open(string address, string title, string? shown = null)
    {
        var isOpen = LocalSites.Find(address, Host.Current.Content) is { } file ? Device.OpenPage(file) : Device.OpenAddress(address);
        if (!isOpen)
            UIManager.MessageBox(title, shown ?? address, closeByClick: true);
    }
}
