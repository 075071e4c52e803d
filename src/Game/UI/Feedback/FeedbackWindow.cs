namespace Korvath;

/// <summary>Invites the player to write to the developers.</summary>
public class FeedbackWindow : AbstractDialog
{
    public Button closeButton;
    public Button emailButton;

    public void OpenEmail()
    {
        AppUtilities.OpenEmailUsLink();
        Close();
        var place = GameGUIManager.Instance.Exists() ? "Rate" : "Menu";
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Feedback: {place}.ButtonClick");
    }

    protected override void OnStarted()
    {
        emailButton.Clicked.Add(OpenEmail);
    }
}
