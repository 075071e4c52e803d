using System.Globalization;

namespace Korvath;

/// <summary>One message on the screen: icon, number and words. It fades in, stays for its time and fades out.</summary>
public class MessageView : Component
{
    private const float FadeTime = 0.3f;

    [OnSameElement] public AlphaGroup cg;
    [OnSameElement] public Image substrate;
    public Image icon;
    public Text message;
    [Optional] public SkinGradeViewItem skinGradeView;

    /// <summary>Raised once the message has faded out.</summary>
    public readonly BindableEvent<MessageView> onTimerEnded = new();

    private float _timer;
    private bool _timerEnded;

    public GameMessageType type { get; private set; }

    public GameMessageGroup group { get; private set; }

    public void Init(MessageViewManager.MessageParams notificationParams, MessageViewManager.MessageQueueItem paramsItem)
    {
        type = notificationParams.type;
        group = paramsItem.group;
        _timer = paramsItem.showTime != 0 ? paramsItem.showTime : notificationParams.showTime;
        _timerEnded = _timer == 0;
        SetSprite(substrate, notificationParams.substrateSpriteName);
        SetSprite(icon, notificationParams.iconSpriteName);
        SetCustomMessage(() => CountText(paramsItem.count) + paramsItem.words?.Invoke() + Localization.Instance.GetTextByKey(notificationParams.localizationKey));
        _timer = Math.Max(_timer, ReadingTime.Of(message.Content));
        ShowAnimation();
        skinGradeView.OrNone()?.UpdateView(paramsItem.skinGrade);
    }

    public void SetMessage(string localizationKey) => SetCustomMessage(() => Localization.Instance.GetTextByKey(localizationKey));

    /// <summary>It follows the language: a task may stay for long, and the settings halt the fight.</summary>
    public void SetCustomMessage(Func<string?> words) => LocalizationText.Write(message, words);

    public void ShowAnimation() => AppUtilities.AnimateAlpha(cg, 0, 1, FadeTime, 0, EasingType.easeOutSine, true);

    public void HideAnimation() => AppUtilities.AnimateAlpha(cg, 1, 0, FadeTime, 0, EasingType.easeInSine, true, SendTimerEnded);

    public void UpdateTimer()
    {
        _timer -= Time.Delta;
        if (_timer >= 0 || _timerEnded)
            return;
        HideAnimation();
        _timerEnded = true;
    }

    protected override void OnCreated() => cg.Alpha = 0;

    private void SendTimerEnded() => onTimerEnded.Raise(this);

    private string CountText(int count)
    {
        if (count < 1)
            return "";
        return $"+ {(type == GameMessageType.CollectMoney ? AppUtilities.FormatMoneyToString(count) : count.ToString(CultureInfo.InvariantCulture))} ";
    }

    /// <summary>A message without a picture leaves it no room.</summary>
    private static void SetSprite(Image image, string spriteName)
    {
        image.SpriteName = spriteName;
        image.Enabled = spriteName.Length > 0;
    }
}
