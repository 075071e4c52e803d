namespace Korvath;

/// <summary>Invites the player to write to the developers.</summary>
public class FeedbackWindow : AbstractDialog
{
    public Button closeButton;
    public Button emailButton;

    public void OpenEmail()
    {
        AppUtilities.OpenEmailUsLink();
        CloseWindow();
        var place = GameGUIManager.Instance.Exists() ? "Rate" : "Menu";
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Feedback: {place}.ButtonClick");
    }

    public override void Close() => CloseWindow();

    public void CloseWindow()
    {
        base.Close();
        GameGUIManager.Instance.OrNone()?.ShowGUI();
    }

    protected override void OnStarted()
    {
        emailButton.Clicked.Add(OpenEmail);
    }
}
