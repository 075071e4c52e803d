using Engine.Content;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>A box that cuts the mesh while it is enabled: barricades, closed gates.</summary>
public sealed class NavigationObstacle : Component
{
    [Authored] private Vector3 center;
    [Authored] private Vector3 size = Vector3.One;

    /// <summary>The middle of the box in the object's own space.</summary>
    public Vector3 Center
    {
        get => center;
        set => center = value;
    }

    public Vector3 Size
    {
        get => size;
        set => size = value;
    }

    internal ObstacleBox Standing => new(center, size, Transform.World);

    protected internal override void OnEnabled() => NavigationSystem.Current.Obstacles.Add(this);

    protected internal override void OnDisabled() => NavigationSystem.Current.Obstacles.Remove(this);
}
