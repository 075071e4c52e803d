namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? RateUsWindow() => Open();
    public static AbstractDialog? FeedbackWindow() => Open();
    public static AbstractDialog? SettingsWindow() => Open("SettingsWindowNew");
    public static AbstractDialog? CustomControlsWindow() => Open();
    public static AbstractDialog? KeysWindow() => Open();
    public static AuthPanel? AuthPanel() => Open<AuthPanel>();
    public static AccountWindow? AccountWindow() => Open<AccountWindow>();

    public static HelperWindow? HelperWindow() => Open<HelperWindow>();
    public static HelperWindow? ShootingGalleryHelperWindow() => Open<HelperWindow>();
    public static HelperWindow? GameModePortalHelperWindow() => Open<HelperWindow>();

    /// <summary>Asks a question. The description is a finished text, the header a text key.</summary>
    public static PopupWindow? PopupWindow(string keyHeader, string keyDesc, Action? OnClickYes, Action? OnClickNo)
    {
        var window = OpenAnother<PopupWindow>();
        window.OrNone()?.Init(keyHeader, keyDesc, OnClickYes, OnClickNo);
        return window;
    }

    /// <summary>As above with text keys for the buttons; an empty one for "no" leaves only the other.</summary>
    public static PopupWindow? PopupWindow(string keyHeader, string keyDesc, string keyYes, string keyNo, Action? OnClickYes, Action? OnClickNo)
    {
        var window = OpenAnother<PopupWindow>();
        window.OrNone()?.Init(keyHeader, keyDesc, keyYes, keyNo, OnClickYes, OnClickNo);
        return window;
    }

    public static ListWindow? ListWindow(string keyHeader, string keyDiscription, List<ItemFromList> values)
    {
        var window = OpenAnother<ListWindow>();
        window.OrNone()?.Init(keyHeader, keyDiscription, values);
        return window;
    }

    /// <summary>Says something in finished texts, in place of what was said before. With <paramref name="singleWindow"/> only if no other such dialog is open.</summary>
    public static OneButtonDialog? OneButtonDialog(string headerText, string messageText, string buttonText, bool singleWindow)
    {
        if (singleWindow && IsActiveWindow("OneButtonDialog"))
            return null;
        if (GetActiveWindow("OneButtonDialog") is { IsDoomed: false } other)
            CloseWindow(other);
        var window = OpenAnother<OneButtonDialog>();
        window.OrNone()?.Init(headerText, messageText, buttonText);
        return window;
    }

    public static OneButtonDialog? NoInternetAlert() =>
        OneButtonDialog(Localization.Capitals(MultiLanguages.CONNECTION_ERROR), MultiLanguages.INTERNET_MESSAGE, "OK", false);

    public static OneButtonDialog? AdNotReadyAlert() =>
        OneButtonDialog(Localization.Capitals(MultiLanguages.ATTENTION) + "!", MultiLanguages.AD_NOT_READY, "OK", false);

    public static MessageBox? MessageBox(string headerText, string messageText, bool closeByClick)
    {
        var window = Open<MessageBox>();
        window.OrNone()?.Init(headerText, messageText, closeByClick);
        return window;
    }

    public static MessageBox? DescriptionBoxDialog(string headerText, string messageText)
    {
        var window = Open<MessageBox>();
        window.OrNone()?.Init(headerText, messageText, true);
        return window;
    }
}
