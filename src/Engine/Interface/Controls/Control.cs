using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>An element that the player operates.</summary>
public abstract class Control : Component
{
    [Authored] private bool _interactable = true;

    /// <summary>Whether something in front keeps an element from being pressed; it is dimmed, too, then.</summary>
    public static Predicate<Transform>? IsHeldBack { get; set; }

    /// <summary>Off, it is dimmed and ignores presses.</summary>
    public bool Interactable
    {
        get => _interactable;
        set => _interactable = value;
    }

    /// <summary>Dimmed, too, but it answers a press, to tell what the player lacks.</summary>
    public bool OnlyTells { get; set; }

    /// <summary>Switched on, visible, and under no group that forbids it.</summary>
    public bool IsUsable => _interactable && IsActiveAndEnabled && !IsDoomed && PointerRouting.IsInteractable(Transform);

    /// <summary>A pointer holds it down now.</summary>
    internal bool IsPressed => System.Pointers.IsPressed(GameObject);

    /// <summary>The mouse is over it.</summary>
    internal bool IsHovered => System.Pointers.HoveredControl is { } hovered && ReferenceEquals(hovered, GameObject);

    private protected static InterfaceSystem System => Host.Current.System<InterfaceSystem>();
}
