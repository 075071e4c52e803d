using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Sets a number between two ends. Its filled part and its knob follow the value.</summary>
public class Slider : Control, IPressReceiver, IDragReceiver
{
    [Authored] private float _from;
    [Authored] private float _to = 1;
    [Authored] private float _value;
    [Authored, Optional] private Image? _filled;
    [Authored, Optional] private RectTransform? _knob;
    [Authored] private BindableEvent<float> _changed = new();

    /// <summary>Raised whenever the value changes, by the player or by code.</summary>
    public BindableEvent<float> Changed => _changed;

    public float From
    {
        get => _from;
        set
        {
            _from = value;
            Value = _value;
            Show();
        }
    }

    public float To
    {
        get => _to;
        set
        {
            _to = value;
            Value = _value;
            Show();
        }
    }

    /// <summary>Kept between the two ends.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, Math.Min(_from, _to), Math.Max(_from, _to));
            if (value == _value || float.IsNaN(value))
                return;
            _value = value;
            Show();
            _changed.Raise(value);
        }
    }

    internal Image? Filled
    {
        set => _filled = value;
    }

    /// <summary>Stands where the value is.</summary>
    public RectTransform? Knob
    {
        get => _knob;
        internal set => _knob = value;
    }

    private float Share => _to == _from ? 0 : (_value - _from) / (_to - _from);

    protected internal override void OnCreated() => Show();

    void IPressReceiver.OnPointerPress(PointerEvent pointer) => Follow(pointer);

    void IDragReceiver.OnDrag(PointerEvent pointer) => Follow(pointer);

    private void Follow(PointerEvent pointer)
    {
        if (!IsUsable || !this.Rect.TryFindPoint(pointer.Position, out var point))
            return;
        // The knob stays inside the groove, so its middle covers less than the whole width.
        var reach = _knob.Exists() ? _knob.Width / 2 : 0;
        var area = this.Rect.Area;
        var share = Math.Clamp((point.X - area.Low.X - reach) / Math.Max(1, area.Size.X - 2 * reach), 0, 1);
        Value = _from + (_to - _from) * share;
    }

    private void Show()
    {
        if (_filled.Exists())
            _filled.FillAmount = Share;
        if (!_knob.Exists())
            return;
        _knob.LowerAnchor = _knob.UpperAnchor = new Vector2(Share, 0.5f);
        _knob.Pivot = new Vector2(Share, 0.5f);
        _knob.AnchoredPosition = Vector2.Zero;
    }
}
