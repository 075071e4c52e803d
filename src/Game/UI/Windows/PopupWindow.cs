namespace Korvath;

/// <summary>Asks a question with "yes" and "no".</summary>
public class PopupWindow : AbstractDialog
{
    /// <summary>Only there if it has words.</summary>
    public GameObject head;

    public LocalizationText headerText;
    public LocalizationText descText;
    public LocalizationText yesButtonText;
    public LocalizationText noButtonText;
    public Button yesButton;
    public Button noButton;

    /// <summary>Seen only where the question can also be left open.</summary>
    public Button closeButton;

    /// <summary>The header is a text key and may be empty, the description a finished text.</summary>
    public void Init(string keyHeader, string description, Action? onClickYes, Action? onClickNo)
    {
        head.SetActive(!string.IsNullOrEmpty(keyHeader));
        if (!string.IsNullOrEmpty(keyHeader))
            headerText.ShowKey(keyHeader);
        descText.SetText(description);
        Answer(yesButton, onClickYes);
        noButton.Clicked.Add(() => onClickNo?.Invoke()); // it closes the window, too
    }

    /// <summary>As above with text keys for the buttons; an empty one for "no" leaves only "yes".</summary>
    public void Init(string keyHeader, string description, string keyYes, string keyNo, Action? onClickYes, Action? onClickNo)
    {
        Init(keyHeader, description, onClickYes, onClickNo);
        yesButtonText.ShowKey(keyYes);
        if (keyNo.Length > 0)
            noButtonText.ShowKey(keyNo);
        else
            noButton.GameObject.SetActive(false);
    }

    /// <summary>"No" would have consequences of its own: Esc and a corner's button leave the question open.</summary>
    public void CanStayOpen(Action onLeave)
    {
        closeButton.GameObject.SetActive(true);
        Answer(closeButton, onLeave);
        escButton = closeButton;
        GetComponent<WindowKeys>()?.DeclineBy(closeButton);
    }

    public override void ShowSample() => Init("EXIT_ACCOUNT_SETTINGS", MultiLanguages.EXIT_ACCOUNT_PANEL, "OK", "CANCEL", null, null);

    private void Answer(Button button, Action? action) => button.Clicked.Add(() =>
    {
        Close();
        action?.Invoke();
    });
}
