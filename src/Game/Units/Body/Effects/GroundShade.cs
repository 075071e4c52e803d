using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>The soft darkness beneath a thing: it lies on the ground as this leans, and goes where the sun throws the thing's own shadow.</summary>
public sealed class GroundShade : Component
{
    private const float LookPeriod = 0.25f;
    private const float FadeSpeed = 6;
    private const float Height = 1; // of the point that the sun must reach
    private const float SunDistance = 60;

    [OnSameElement] public SpriteRenderer disc;

    /// <summary>Off, it fades: what threw it lies elsewhere now.</summary>
    [RunTime] public bool isThrown = true;

    private Pace _looks;
    private float _strength;
    private float _wanted;
    private Quaternion _lean = Quaternion.Identity;

    protected override void OnCreated() => _wanted = _strength = disc.Colour.W;

    protected override void OnUpdate()
    {
        if (_looks.IsDue(LookPeriod))
            Look();
        var share = Time.Share(FadeSpeed);
        disc.Colour = disc.Colour with { W = disc.Colour.W + (_wanted - disc.Colour.W) * share };
        if (_wanted == 0 || Transform.Parent is not { } carrier)
            return;
        var lying = _lean * carrier.Rotation * Turn.About(Vector3.UnitX, 90);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, lying, share);
    }

    private void Look()
    {
        var above = Transform.Position + Vector3.UnitY * Height;
        var isSunny = Light.Sun is { MakesShadows: true, Strength: > 0 } sun && Quality.Current.ShadowSize > 0
            && !Physics.Ray(above, -sun.Transform.Forward, out _, SunDistance, GameLayers.Solid);
        _wanted = isSunny || !isThrown ? 0 : _strength;
        if (!isSunny && Physics.Ray(above, -Vector3.UnitY, out var ground, 2 * Height, GameLayers.Solid))
            _lean = Turn.FromTo(Vector3.UnitY, ground.Normal);
    }
}
