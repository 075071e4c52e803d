using Engine.Content;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Shows one of several options and opens a list of them above everything.</summary>
public class Dropdown : Control, IClickReceiver
{
    private const int ListOrder = 1000;
    private const int MostRows = 6;
    private const float Distance = 6;

    [Authored] private List<string> _options = [];
    [Authored] private int _value = -1;
    [Authored, Optional] private Text? _caption;
    [Authored, Optional] private GameObject? _list;
    [Authored] private BindableEvent<int> _changed = new();

    private GameObject? _open;

    /// <summary>Raised with the chosen place when it changes.</summary>
    public BindableEvent<int> Changed => _changed;

    public IReadOnlyList<string> Options => _options;

    /// <summary>The chosen place; −1 for none.</summary>
    public int Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetValueSilently(value);
            if (_value != before)
                _changed.Raise(_value);
        }
    }

    public bool IsOpen => _open.Exists() && !_open.IsDoomed;

    /// <summary>Shows the options while it is open. It lies in a canvas of its own.</summary>
    public Scroll? OpenList => IsOpen ? _open!.GetComponentBelow<Scroll>() : null;

    internal Text? Caption
    {
        set => _caption = value;
    }

    /// <summary>A prefab with a scroll view and, somewhere in it, a hidden button that stands for an option.</summary>
    internal GameObject? List
    {
        set => _list = value;
    }

    /// <summary>Raises nothing and keeps the chosen place while it exists.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        SetValueSilently(_value);
        Close();
    }

    public void SetValueSilently(int value)
    {
        _value = Math.Clamp(value, -1, _options.Count - 1);
        ShowCaption();
    }

    public void Open()
    {
        if (IsOpen || _options.Count == 0 || _list is null || GameObject.GetComponentAbove<Canvas>() is not { } canvas)
            return;
        while (canvas.Transform.Parent?.GameObject.GetComponentAbove<Canvas>() is { } outer)
            canvas = outer;
        _open = CreateScreen(canvas);
        System.OpenDropdown = this;
        var list = _list.Copy(_open.Transform);
        list.SetActive(true);
        var scroll = list.GetComponentBelow<Scroll>(withHidden: true);
        var option = list.GetComponentBelow<Button>(withHidden: true);
        if (scroll is null || option is null)
        {
            Log.Error("The list of a dropdown needs a scroll view and a button.", this);
            Close();
            return;
        }
        FillList(option);
        PlaceList(list.Rect, scroll, option.Rect.Height);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        Destroy(_open);
        _open = null;
        System.OpenDropdown = null;
    }

    /// <summary>Esc and its like on mouse and gamepad close the list alone, not what is around it.</summary>
    internal void ReadKeys()
    {
        foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.MouseBack, Key.PadMenu, Key.PadB])
        {
            if (!Keys.WasPressed(key))
                continue;
            Keys.Take(key);
            Close();
        }
    }

    protected internal override void OnCreated() => ShowCaption();

    protected internal override void OnDisabled() => Close();

    void IClickReceiver.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Open();
    }

    private void ShowCaption()
    {
        if (_caption.Exists())
            _caption.Content = _value < 0 ? "" : _options[_value];
    }

    /// <summary>Covers the whole screen: a press beside the list closes it.</summary>
    private GameObject CreateScreen(Canvas canvas)
    {
        var screen = new GameObject("options", new RectTransform());
        screen.Rect.Stretch(Vector2.Zero, Vector2.One);
        screen.AddComponent<Canvas>().Order = ListOrder;
        var outside = new GameObject("outside", new RectTransform());
        outside.Rect.Stretch(Vector2.Zero, Vector2.One);
        outside.AddComponent<TouchArea>();
        outside.AddComponent<PointerEntries>();
        outside.Transform.Link(screen.Transform);
        var shown = screen.Copy(canvas.Transform);
        shown.GetComponentBelow<PointerEntries>()!.Press.Add(_ => Close());
        return shown;
    }

    private void FillList(Button template)
    {
        template.GameObject.SetActive(false);
        for (var i = 0; i < _options.Count; i++)
        {
            var (place, option) = (i, Copy(template, template.Transform.Parent));
            option.GameObject.SetActive(true);
            if (option.Caption is { } caption)
                caption.Content = _options[i];
            option.Transform.Find("chosen")?.GameObject.SetActive(i == _value);
            option.Clicked.Add(() => Choose(place));
        }
    }

    private void Choose(int place)
    {
        Close();
        Value = place;
    }

    /// <summary>Below the control, or above it where there is more room.</summary>
    private void PlaceList(RectTransform list, Scroll scroll, float rowHeight)
    {
        var screen = _open!.Rect;
        var own = this.Rect;
        var low = screen.InversePoint(own.Point(new Vector3(own.LowerLeft, 0)));
        var high = screen.InversePoint(own.Point(new Vector3(own.UpperRight, 0)));
        var (below, above) = (low.Y - screen.LowerLeft.Y, screen.UpperRight.Y - high.Y);
        var frame = list.Height - scroll.Rect.Height;
        scroll.Content.GameObject.GetComponent<LayoutGroup>()?.Arrange();
        var opensDown = below >= Math.Min(_options.Count, MostRows) * rowHeight + frame + Distance || below >= above;
        // Whole rows, with the chosen one among them.
        var rows = Math.Clamp((int)((Math.Max(below, above) - 2 * Distance - frame) / rowHeight), 1, Math.Min(_options.Count, MostRows));
        var first = Math.Clamp(_value - rows / 2, 0, _options.Count - rows);

        list.LowerAnchor = list.UpperAnchor = new Vector2(0.5f);
        list.Pivot = new Vector2(0, opensDown ? 1 : 0);
        list.Size = new Vector2(high.X - low.X, rows * rowHeight + frame);
        list.LocalPosition = new Vector3(low.X, opensDown ? low.Y - Distance : high.Y + Distance, 0);
        scroll.Content.GameObject.GetComponent<LayoutGroup>()?.Arrange();
        scroll.Share = new Vector2(0, _options.Count == rows ? 1 : 1 - first / (float)(_options.Count - rows));
    }
}
