using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>An entry for text typed by the player.</summary>
public class TextField : Control
{
    [Authored] private string _value = "";
    [Authored] private int _limit;

    /// <summary>Raised with every change of the text.</summary>
    public BindableEvent<string> Changed { get; } = new();

    /// <summary>Raised by Enter and when the player leaves the field.</summary>
    public BindableEvent<string> Ended { get; } = new();

    public string Value
    {
        get => _value;
        set
        {
            value = _limit > 0 && value.Length > _limit ? value[.._limit] : value;
            if (value == _value)
                return;
            _value = value;
            Changed.Raise(value);
        }
    }

    /// <summary>The most letters it takes; 0 for any number.</summary>
    public int Limit
    {
        get => _limit;
        set => _limit = value;
    }
}
