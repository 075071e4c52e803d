using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: nothing fades with the direction of his look. Shows an object the clearer, the more directly the player looks at it.</summary>
public class CameraAngleFade : Component
{
    /// <summary>Degrees off the middle of the picture at which nothing is left of it.</summary>
    public float FullFadeAngle = 90;
    public bool pulse = true;
    public float pulseRate = 2;

    private Camera? _camera;
    private Renderer _renderer;
    private Vector4 _color;

    protected override void OnStarted()
    {
        _camera = Camera.Main;
        _renderer = GetComponent<Renderer>()!;
        _color = _renderer.Material?.Colour ?? Vector4.One;
    }

    protected override void OnUpdate()
    {
        if (!_camera.Exists() || _renderer.Material is not { } material)
            return;
        var angle = Turn.Between(_camera.Transform.Forward, Transform.Position - _camera.Transform.Position);
        var alpha = Math.Max(0, (FullFadeAngle - angle) / FullFadeAngle);
        if (pulse)
            alpha *= MathF.Abs(MathF.Sin((float)Time.Now * pulseRate));
        material.Colour = _color with { W = alpha };
    }
}
