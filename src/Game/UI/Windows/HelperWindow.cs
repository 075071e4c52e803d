namespace Korvath;

/// <summary>Spare: places explain themselves by a <see cref="TutorialWindow"/>. A hint with a button and, if asked, a countdown.</summary>
public class HelperWindow : AbstractDialog
{
    public Button okButton;
    public Text message;
    public Text timerText;

    private const float _updateMaxTime = 1;
    private int _currentTimer;
    private Pace _countdown;

    public void UpdateView(string messageText, Action? action, int timerSeconds)
    {
        message.Content = messageText;
        okButton.Clicked.RemoveAll();
        okButton.Clicked.Add(() =>
        {
            Close();
            action?.Invoke();
        });
        _currentTimer = timerSeconds;
        HideTimerText();
    }

    public override void ShowSample() => UpdateView(MultiLanguages.SHOOTING_PRACTICE_TUTORIAL_BUBBLE, null, 90);

    public void HideTimerText() => timerText.Content = "";

    protected override void OnUpdate()
    {
        if (!_countdown.IsDue(_updateMaxTime))
            return;
        _currentTimer--;
        timerText.Content = _currentTimer < 1 ? "" : AppUtilities.GetTimeDigital(_currentTimer);
    }
}
