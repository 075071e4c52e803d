namespace Korvath;

/// <summary>A text that turns letter by letter into another one, through all letters between.</summary>
public class AnimatedTextItemView : Component
{
    private const int Length = 100;
    private const float _textUpdateTime = 0.05f;

    [OnSameElement] public Text bonusText;

    /// <summary>Flashes when a new text begins to appear.</summary>
    [Optional] public AnimatedHighlightItemView highlightFX;

    public float charAnimationTime = 1;
    public float charDelayTime = 0.1f;

    /// <summary>Long texts run faster to end in this time.</summary>
    public float maxAnimationTime = 1.5f;

    [Optional] public Text sourceText;

    private readonly char[] _charArray = new char[Length];
    private readonly AnimatedCharItem[] _items = new AnimatedCharItem[Length];
    private float _textTimer;
    private bool _isInitialized;
    private bool _isAnimationNow;
    private Routine? _updateCor;

    /// <summary>Turns into the text of <see cref="sourceText"/>.</summary>
    public void UpdateView() => UpdateView(sourceText.Content, true);

    public void UpdateView(string newText, bool showTransition)
    {
        StopRoutine(_updateCor);
        _updateCor = StartRoutine(Change(newText, showTransition));
    }

    protected override void OnUpdate()
    {
        _textTimer -= Time.RealDelta;
        if (_textTimer >= 0)
            return;
        _textTimer = _textUpdateTime;
        if (_isAnimationNow)
            WriteText();
    }

    private IEnumerator<Wait> Change(string newText, bool showTransition)
    {
        if (!_isInitialized)
            Array.Fill(_charArray, ' ');
        _isInitialized = true;
        if (!showTransition)
        {
            for (var i = 0; i < Length; i++)
                _charArray[i] = LetterOf(newText, i);
            WriteText();
            yield break;
        }

        _isAnimationNow = true;
        if (!string.IsNullOrWhiteSpace(newText))
            highlightFX.OrNone()?.Show();
        bonusText.Content.AsSpan(0, Math.Min(bonusText.Content.Length, Length)).CopyTo(_charArray);
        var (time, delay) = PaceFor(newText);
        for (var i = 0; i < Length; i++)
            _items[i] = new AnimatedCharItem { charItem = _charArray[i], delayTime = delay };
        while (Array.Exists(_items, static item => item.percent < 1))
        {
            Step(newText, time);
            yield return Wait.Frame;
        }
        _isAnimationNow = false;
        WriteText();
    }

    /// <summary>Seconds for one letter, and until the next one may start.</summary>
    private (float Time, float Delay) PaceFor(string newText)
    {
        var letters = Math.Max(_charArray.Count(static letter => letter != ' '), newText.Count(static letter => letter != ' '));
        var pace = charAnimationTime + charDelayTime;
        if (pace * letters <= maxAnimationTime)
            return (charAnimationTime, charDelayTime);
        var share = Math.Max(maxAnimationTime / letters, 0.001f) / pace;
        return (share * charAnimationTime, share * charDelayTime);
    }

    private void Step(string newText, float time)
    {
        for (var i = 0; i < Length; i++)
        {
            if (i > 0 && (_items[i - 1].delayTime > 0 || _items[i].percent >= 1))
                continue;
            ref var item = ref _items[i];
            item.percent += Time.RealDelta / time;
            item.delayTime -= Time.RealDelta;
            _charArray[i] = (char)(item.charItem + (int)((LetterOf(newText, i) - item.charItem) * Math.Min(item.percent, 1)));
        }
    }

    private void WriteText() => bonusText.Content = new string(_charArray);

    private static char LetterOf(string text, int place) => place < text.Length ? text[place] : ' ';

    private struct AnimatedCharItem
    {
        public char charItem;
        public float delayTime;
        public float percent;
    }
}
