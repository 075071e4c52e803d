using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: whatever faces the player has a <see cref="CameraBillboard"/>. Faces the main camera.</summary>
public class LoocAtCamera : Component
{
    protected override void OnUpdate()
    {
        if (Camera.Main is { } camera)
            Transform.LookAt(camera.Transform.Position);
    }
}
