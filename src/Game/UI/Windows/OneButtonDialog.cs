namespace Korvath;

/// <summary>Says something that the player confirms.</summary>
public class OneButtonDialog : AbstractDialog
{
    public Text header;
    public Text message;
    public Text buttonText;
    public Button button;

    public static OneButtonDialog? Instance => SceneInstance<OneButtonDialog>.Get();

    /// <summary>All three are finished texts.</summary>
    public void Init(string headerText, string messageText, string buttonCaption)
    {
        header.Content = headerText;
        message.Content = messageText;
        buttonText.Content = buttonCaption;
    }

    public override void ShowSample() => Init(Localization.Capitals(MultiLanguages.CONNECTION_ERROR), MultiLanguages.INTERNET_MESSAGE, "OK");

    /// <summary>Over the roguelike hall the controls stay off.</summary>
    protected override void OnDisabled()
    {
        if (!UIManager.IsActiveWindow("RoguelikeModeWindow"))
            base.OnDisabled();
    }
}
