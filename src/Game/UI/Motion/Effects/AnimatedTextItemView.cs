namespace Korvath;

/// <summary>A text that turns letter by letter into another one, through all letters of the alphabet between.</summary>
public class AnimatedTextItemView : Component
{
    private const int Length = 100;
    private const float _textUpdateTime = 0.05f;

    /// <summary>Latin and Cyrillic letters fill rows of this length; what follows has thousands of signs and holes between them.</summary>
    private const int AlphabetLength = 0x100, EndOfAlphabets = 0x500;

    [OnSameElement] public Text bonusText;

    /// <summary>Flashes when a new text begins to appear.</summary>
    [Optional] public AnimatedHighlightItemView highlightFX;

    public float charAnimationTime = 1;
    public float charDelayTime = 0.1f;

    /// <summary>Long texts run faster to end in this time.</summary>
    public float maxAnimationTime = 1.5f;

    [Optional] public Text sourceText;

    private readonly char[] _charArray = new char[Length];
    private readonly char[] _oldLetters = new char[Length];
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
            Write(newText);
            yield break;
        }

        _isAnimationNow = true;
        if (!string.IsNullOrWhiteSpace(newText))
            highlightFX.OrNone()?.Show();
        bonusText.Content.AsSpan(0, Math.Min(bonusText.Content.Length, Length)).CopyTo(_charArray);
        _charArray.CopyTo(_oldLetters, 0);
        var (time, delay) = PaceFor(newText);
        for (var passed = 0f; passed < delay * (Length - 1) + time;)
        {
            passed += Time.RealDelta;
            for (var i = 0; i < Length; i++)
                _charArray[i] = Between(_oldLetters[i], LetterOf(newText, i), (passed - i * delay) / time);
            yield return Wait.Frame;
        }
        _isAnimationNow = false;
        Write(newText);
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

    /// <summary>Between two alphabets lie signs that no font has, so there the letter turns at once.</summary>
    private static char Between(char from, char to, float share)
    {
        var areOfOneAlphabet = from / AlphabetLength == to / AlphabetLength && from < EndOfAlphabets;
        if (!areOfOneAlphabet)
            return share < 1 ? from : to;
        return (char)(from + (int)((to - from) * Math.Clamp(share, 0, 1)));
    }

    private void Write(string newText)
    {
        for (var i = 0; i < Length; i++)
            _charArray[i] = LetterOf(newText, i);
        WriteText();
    }

    private void WriteText() => bonusText.Content = new string(_charArray);

    private static char LetterOf(string text, int place) => place < text.Length ? text[place] : ' ';
}
