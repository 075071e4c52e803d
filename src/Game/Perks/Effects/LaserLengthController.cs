using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Draws a beam to the first wall that the player aims at, which it burns.</summary>
public class LaserLengthController : Component
{
    public float maxDistance = 300;
    public List<LineRenderer> lineRenderers = [];
    [Optional] public Transform? burnFxTransform;

    /// <summary>When view and hands have moved, or the beam would lag behind.</summary>
    protected override void OnLateUpdate()
    {
        var eye = Camera.Main.OrNone()?.Transform ?? Transform;
        var isHit = Physics.Ray(eye.Position, eye.Forward, out var hit, maxDistance, GameLayers.Cover);
        var end = isHit ? hit.Point : eye.Position + eye.Forward * maxDistance;
        foreach (var line in lineRenderers)
            if (line.Exists())
                line.SetPoints(Transform.Position, end);
        if (!burnFxTransform.Exists())
            return;
        burnFxTransform.Position = end;
        burnFxTransform.GameObject.SetActive(isHit);
    }
}
