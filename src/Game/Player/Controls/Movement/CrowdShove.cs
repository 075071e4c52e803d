using Engine.Physics;

namespace Korvath;

/// <summary>Who runs between two of a crowd shoves them aside as far as they have room: the gap through which he sees the street would hold him. Nobody is pushed along before him.</summary>
public class CrowdShove : Component
{
    /// <summary>Metres a second.</summary>
    private const float Pace = 1.6f;

    /// <summary>Whoever needs more room than this doesn't budge.</summary>
    private const float Heaviest = 0.5f;

    /// <summary>Of his way leads straight into whom he touches: from there on it is no gap but a body.</summary>
    private const float Frontal = 0.6f;

    private FP_Controller _controller;

    protected override void OnCreated() => _controller = GetComponent<FP_Controller>()!;

    protected override void OnMoverHit(MoverHit hit)
    {
        var way = _controller.WantedVelocity with { Y = 0 };
        if (hit.Collider.GameObject.Layer != GameLayers.Enemy || !_controller.IsMovement() || way == Vector3.Zero
            || hit.Collider.GetComponentAbove<Unit>() is not { Alive: true } unit || unit.agent.Radius > Heaviest)
            return;
        way = Vector3.Normalize(way);
        var push = -hit.Normal with { Y = 0 };
        if (Vector3.Dot(push, way) is > 0 and < Frontal and var ahead)
            unit.agent.Move((push - way * ahead) * Pace * Time.Delta);
    }
}
