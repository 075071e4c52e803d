using Engine.Content;
using Engine.Input;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>An entry for text typed by the player, also by input methods.</summary>
public class TextField : Control, IPressReceiver
{
    private const float BlinkTime = 0.5f;

    [Authored] private string _value = "";
    [Authored] private int _limit;
    [Authored, Optional] private Text? _text;
    [Authored, Optional] private Text? _hint;
    [Authored, Optional] private RectTransform? _caret;
    [Authored] private BindableEvent<string> _changed = new();
    [Authored] private BindableEvent<string> _ended = new();

    private string _valueBefore = ""; // when he began to type
    private int _place; // letters before the caret
    private int _shownPlace = -1;
    private double _placed; // when the caret came to where it is: it blinks from then on

    /// <summary>Raised with every change of the text.</summary>
    public BindableEvent<string> Changed => _changed;

    /// <summary>Raised by Enter and when the player leaves the field.</summary>
    public BindableEvent<string> Ended => _ended;

    public string Value
    {
        get => _value;
        set
        {
            value = Cut(value ?? "");
            if (value == _value)
                return;
            _value = value;
            _place = Math.Min(_place, value.Length);
            Show();
            _changed.Raise(value);
        }
    }

    /// <summary>The most letters it takes; 0 for any number.</summary>
    public int Limit
    {
        get => _limit;
        set => _limit = value;
    }

    /// <summary>Shown while nothing is typed.</summary>
    public string Hint
    {
        get => _hint.OrNone()?.Content ?? "";
        set
        {
            if (_hint.Exists())
                _hint.Content = value;
        }
    }

    /// <summary>It has the keyboard.</summary>
    public bool IsFocused => ReferenceEquals(System.Focused, this);

    /// <summary>Gives it the keyboard, with the caret at its end.</summary>
    public void Focus()
    {
        if (!IsUsable || IsFocused)
            return;
        System.Focused?.Leave();
        System.Focused = this;
        _valueBefore = _value;
        _place = _value.Length;
        Span<Vector3> corners = stackalloc Vector3[4];
        this.Rect.GetWorldCorners(corners);
        var area = Area.Around(corners);
        TextEntry.Begin(area.Low, area.Size);
        Show();
    }

    /// <summary>Ends the entry as Enter does.</summary>
    public void Leave()
    {
        if (!IsFocused)
            return;
        System.Focused = null;
        TextEntry.End();
        Show();
        _ended.Raise(_value);
    }

    internal void SetParts(Text text, Text hint, RectTransform caret) => (_text, _hint, _caret) = (text, hint, caret);

    /// <summary>Before the game sees the keys of this frame.</summary>
    internal void ReadKeys()
    {
        if (!IsUsable)
        {
            Leave();
            return;
        }
        Insert(TextEntry.Typed);
        if (TextEntry.Composing.Length == 0)
            ReadEditingKeys();
        Show();
    }

    protected internal override void OnCreated() => Show();

    protected internal override void OnDisabled() => Leave();

    void IPressReceiver.OnPointerPress(PointerEvent pointer)
    {
        Focus();
        if (!IsFocused || !_text.Exists() || !_text.Rect.TryFindPoint(pointer.Position, out var point))
            return;
        var way = point.X - _text.Rect.LowerLeft.X;
        _place = 0;
        while (_place < _value.Length && (_text.Measure(_value[.._place]) + _text.Measure(_value[..NextPlace])) / 2 < way)
            _place = NextPlace;
        Show();
    }

    private int NextPlace => _place + (_place + 1 < _value.Length && char.IsSurrogatePair(_value, _place) ? 2 : 1);

    private int PreviousPlace => _place - (_place > 1 && char.IsSurrogatePair(_value, _place - 2) ? 2 : 1);

    private void ReadEditingKeys()
    {
        if (Keys.WasTyped(Key.Left) && _place > 0)
            _place = PreviousPlace;
        if (Keys.WasTyped(Key.Right) && _place < _value.Length)
            _place = NextPlace;
        if (Keys.WasTyped(Key.Home))
            _place = 0;
        if (Keys.WasTyped(Key.End))
            _place = _value.Length;
        if (Keys.WasTyped(Key.Backspace) && _place > 0)
        {
            var from = PreviousPlace;
            var rest = _value.Remove(from, _place - from);
            _place = from;
            Value = rest;
        }
        if (Keys.WasTyped(Key.Delete) && _place < _value.Length)
            Value = _value.Remove(_place, NextPlace - _place);
        foreach (var key in (ReadOnlySpan<Key>)[Key.Enter, Key.Escape])
        {
            if (!Keys.WasTyped(key))
                continue;
            Keys.Take(key); // it ends the entry and nothing else
            if (key == Key.Escape)
                Value = _valueBefore;
            Leave();
        }
    }

    private void Insert(string typed)
    {
        typed = string.Concat(typed.Where(letter => !char.IsControl(letter)));
        if (typed.Length == 0)
            return;
        var room = _limit > 0 ? _limit - _value.Length : int.MaxValue;
        if (typed.Length > room)
            typed = Shorten(typed, room);
        var whole = _value.Insert(_place, typed);
        _place += typed.Length;
        Value = whole;
    }

    private string Cut(string value) => _limit > 0 && value.Length > _limit ? Shorten(value, _limit) : value;

    /// <summary>Never parts the two halves of one letter.</summary>
    private static string Shorten(string text, int length) =>
        text[..(length > 0 && length < text.Length && char.IsSurrogatePair(text, length - 1) ? length - 1 : length)];

    private void Show()
    {
        if (!_text.Exists())
            return;
        var composing = IsFocused ? TextEntry.Composing : "";
        _text.Content = _value.Insert(_place, composing);
        if (_hint.Exists())
            _hint.Enabled = _text.Content.Length == 0;
        if (_caret.Exists())
            ShowCaret(_text.Measure(_text.Content[..(_place + composing.Length)]));
    }

    /// <summary>A text longer than the field moves so that the caret stays in sight.</summary>
    private void ShowCaret(float way)
    {
        var frame = ((RectTransform)_text!.Transform.Parent!).Width;
        _text.Rect.AnchoredPosition = new Vector2(IsFocused ? Math.Min(0, frame - way - 4) : 0, 0);
        _caret!.AnchoredPosition = new Vector2(way, 0);
        if (_place != _shownPlace)
            (_shownPlace, _placed) = (_place, Time.RealNow);
        _caret.GameObject.GetComponent<Image>()!.Enabled = IsFocused && (Time.RealNow - _placed) % (2 * BlinkTime) < BlinkTime;
    }
}
