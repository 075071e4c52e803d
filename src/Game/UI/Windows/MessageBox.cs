namespace Korvath;

/// <summary>Shows a text; a click may close it.</summary>
public class MessageBox : AbstractDialog
{
    public Text header;
    public Text message;
    public Button backButton;

    private bool _closesByClick;

    /// <summary>Both are finished texts.</summary>
    public void Init(string headerText, string messageText, bool closeByClick)
    {
        header.Content = headerText;
        message.Content = messageText;
        _closesByClick = closeByClick;
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_INFO_POPUP);
    }

    public override void Close()
    {
        if (_closesByClick)
            base.Close();
    }

    public override void ShowSample() => Init(MultiLanguages.CONNECTION_ERROR, MultiLanguages.INTERNET_MESSAGE, closeByClick: true);
}
