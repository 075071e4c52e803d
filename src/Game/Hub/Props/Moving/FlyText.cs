namespace Korvath;

/// <summary>Spare: what was earned flies as a <see cref="CountAddText"/>. A hint that appears, flies to another text of the interface and becomes that text.</summary>
public class FlyText : Component
{
    private const string Message = "TutorialMessage";
    private const float PaceWithoutFade = 3;

    /// <summary>Where it flies.</summary>
    public string objectName = Message;
    public bool needAlpha = true;
    public float delta = 4;
    [OnSameElement] public AlphaGroup group;
    [OnSameElement] public Text text;

    private Transform? _flyToText;
    private bool _textAppears;
    private bool _textFly;

    protected override void OnStarted()
    {
        _flyToText = GameObject.Find(objectName)?.Transform;
        StartRoutine(Fly(objectName == Message ? _flyToText?.GetComponent<Text>() : null));
    }

    protected override void OnUpdate()
    {
        if (!needAlpha)
            delta = PaceWithoutFade;
        if (_textAppears)
            group.Alpha += delta * Time.Delta;
        if (!_textFly || !_flyToText.Exists())
            return;
        Transform.LocalPosition += (_flyToText.LocalPosition - Transform.LocalPosition) * Math.Clamp(delta * Time.Delta, 0, 1);
        group.Alpha -= Time.Delta;
    }

    private IEnumerator<Wait> Fly(Text? message)
    {
        message?.Enabled = false;
        group.Alpha = 0;
        _textAppears = true;
        yield return Wait.Seconds(1);
        (_textAppears, _textFly) = (false, true);
        yield return Wait.Seconds(0.5f);
        if (message.Exists())
        {
            message.Enabled = true;
            message.Content = text.Content;
        }
        Destroy(GameObject);
    }
}
