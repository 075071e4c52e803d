using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Opacity and touches of an element with all below it. Groups inside each other multiply their alpha and join their flags by "and".</summary>
public class AlphaGroup : Component
{
    [Authored] private float _alpha = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksTouches = true;

    /// <summary>0 to 1. At 0 pointers pass through: nobody presses what he doesn't see.</summary>
    public float Alpha
    {
        get => _alpha;
        set => _alpha = Math.Clamp(float.IsNaN(value) ? _alpha : value, 0, 1);
    }

    /// <summary>False: what is below ignores presses but still covers what is behind it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set => _interactable = value;
    }

    /// <summary>False: pointers pass through.</summary>
    public bool BlocksTouches
    {
        get => _blocksTouches;
        set => _blocksTouches = value;
    }
}
