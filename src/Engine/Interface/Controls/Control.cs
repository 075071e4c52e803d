using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>An element that the player operates.</summary>
public abstract class Control : Component
{
    [Authored] private bool _interactable = true;

    /// <summary>Off, it is dimmed and ignores presses.</summary>
    public bool Interactable
    {
        get => _interactable;
        set => _interactable = value;
    }
}
