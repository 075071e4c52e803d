using Engine.Rendering;

namespace Korvath;

/// <summary>Stays above whoever looks: rain and snow need to fall only where somebody sees them.</summary>
public class AroundPlayer : Component
{
    [Authored] private float height = 7;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is { } eye)
            Transform.Position = eye.Transform.Position + Vector3.UnitY * height;
    }
}
