using Engine.Rendering;

namespace Korvath;

/// <summary>Turns its object about its upright axis so that the player sees its face.</summary>
public class LookAtCamera : Component
{
    private const float _checkMaxTime = 0.5f;

    private Transform? _cameraTransform;
    private float _checkTime;

    /// <summary>After everything that carries it has moved.</summary>
    protected override void OnLateUpdate()
    {
        _checkTime -= Time.Delta;
        if (_checkTime < 0)
        {
            _cameraTransform = Camera.Main.OrNone()?.Transform;
            _checkTime = _checkMaxTime;
        }
        if (!_cameraTransform.Exists())
            return;
        var way = _cameraTransform.Position - Transform.Position;
        Transform.Angles = new Vector3(0, MathF.Atan2(way.X, way.Z) * Turn.ToDegrees, 0);
    }
}
