using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Cuts what is below to its rectangle, for the eye and for pointers.</summary>
public class Cutout : Component
{
    internal Area Cut(Area present)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        this.Rect.GetWorldCorners(corners);
        return Area.Around(corners).Within(present);
    }
}
