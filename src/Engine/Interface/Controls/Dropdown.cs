using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

public class Dropdown : Control
{
    [Authored] private List<string> _options = [];
    [Authored] private int _value = -1;

    /// <summary>Raised with the chosen place when it changes.</summary>
    public BindableEvent<int> Changed { get; } = new();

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
                Changed.Raise(_value);
        }
    }

    /// <summary>Raises nothing and keeps the chosen place while it exists.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        SetValueSilently(_value);
    }

    public void SetValueSilently(int value) => _value = Math.Clamp(value, -1, _options.Count - 1);
}
