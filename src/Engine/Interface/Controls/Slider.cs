using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

public class Slider : Control
{
    [Authored] private float _from;
    [Authored] private float _to = 1;
    [Authored] private float _value;

    /// <summary>Raised whenever the value changes, by the player or by code.</summary>
    public BindableEvent<float> Changed { get; } = new();

    public float From
    {
        get => _from;
        set
        {
            _from = value;
            Value = _value;
        }
    }

    public float To
    {
        get => _to;
        set
        {
            _to = value;
            Value = _value;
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
            Changed.Raise(value);
        }
    }
}
