using Engine.Rendering;

namespace Korvath;

/// <summary>Turns its object about its upright axis so that the player sees its face.</summary>
public class LookAtCamera : Component
{
    private const float _checkMaxTime = 0.5f;

    /// <summary>Metres below which it shrinks, so that it looks no larger; for an object of its own.</summary>
    public float nearest;

    private Transform? _cameraTransform;
    private Pace _checks;

    /// <summary>After everything that carries it has moved.</summary>
    protected override void OnLateUpdate()
    {
        if (_checks.IsDue(_checkMaxTime))
            _cameraTransform = Camera.Main.OrNone()?.Transform;
        if (!_cameraTransform.Exists())
            return;
        var way = _cameraTransform.Drawn.Translation - Transform.Position;
        Transform.Angles = new Vector3(0, MathF.Atan2(way.X, way.Z) * Turn.ToDegrees, 0);
        if (nearest > 0)
            Transform.LocalScale = new Vector3(Math.Min(1, way.Length() / nearest));
    }
}
