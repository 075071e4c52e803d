using Engine.Content;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Leads over a gap or down a ledge, from its own object to another. Agents halt at its start and the game moves them across.</summary>
public sealed class JumpLink : Component
{
    [Authored] private Transform? to;
    [Authored] private bool back = true;
    [Authored] private string area = "Jump";

    /// <summary>The other end.</summary>
    public Transform? To
    {
        get => to;
        set => to = value;
    }

    /// <summary>It can be crossed both ways.</summary>
    public bool Back
    {
        get => back;
        set => back = value;
    }

    /// <summary>The name of the area that an agent's mask must hold.</summary>
    public string Area
    {
        get => area;
        set => area = value;
    }

    protected internal override void OnEnabled() => NavigationSystem.Current.Links.Add(this);

    protected internal override void OnDisabled() => NavigationSystem.Current.Links.Remove(this);
}

/// <summary>A link as an agent crosses it: where it leaves the mesh and where it comes down.</summary>
public readonly record struct LinkCrossing(JumpLink Link, Vector3 Start, Vector3 End);
