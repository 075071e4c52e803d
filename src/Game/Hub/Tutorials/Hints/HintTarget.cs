using Engine.Input;

namespace Korvath;

/// <summary>The element at which a hint points. It can be pressed by the key that is written on it, though nothing else is heard.</summary>
internal class HintTarget(RectTransform rect)
{
    private ButtonKey? _key;
    private ControlBindings.Binding? _binding;
    private string? _control;

    public RectTransform Rect => rect;

    /// <summary>A press would reach it: it shows, and nothing lies over it.</summary>
    public bool IsInReach => rect.Exists() && rect.GameObject.IsActive && Pointer.Reaches(rect);

    /// <summary>A gamepad has a button of its own for it, and needs no cursor.</summary>
    public bool HasPadButton
    {
        get
        {
            FindKey();
            return _binding is { pad.Length: > 0 };
        }
    }

    /// <summary>It closes its window, by the key that would pause otherwise.</summary>
    public bool IsWayOut
    {
        get
        {
            FindKey();
            return _binding == ControlBindings.Current.decline;
        }
    }

    public void FollowKey(bool isHeard)
    {
        FindKey();
        _key?.Follow(isHeard);
    }

    /// <summary>Buttons of windows write their keys on themselves when they first show.</summary>
    private void FindKey()
    {
        if (!rect.Exists() || rect.GameObject.GetComponentBelow<KeyHint>() is not { } hint || hint.control == _control)
            return;
        _control = hint.control;
        _binding = ControlBindings.Find(_control);
        _key = _binding is not null ? new ButtonKey(_binding, () => rect, hint.isHeld) : null;
    }
}
