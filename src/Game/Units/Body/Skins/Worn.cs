using Engine.Rendering;

namespace Korvath;

/// <summary>A thing on a unit's body that burns away with it, and is back in the next life. Its lamp goes out.</summary>
public class Worn : Component
{
    private const float Seconds = 0.5f;

    /// <summary>What is left of a part: it falls with the dead body, and physics takes nothing that has no size.</summary>
    private const float Speck = 0.01f;

    /// <summary>It hides a part of the figure, which would show up under it: that goes, too.</summary>
    public bool takesPart;

    private Transform _leaving;
    private Vector3 _size;
    private Light? _lamp;
    private float _strength;

    public void Vanish()
    {
        Tween.Scale(_leaving.GameObject, takesPart ? Speck : 0, Seconds);
        if (_lamp is { } lamp)
            Tween.Value(GameObject, _strength, 0, Seconds, strength => lamp.Strength = strength);
    }

    protected override void OnCreated()
    {
        _leaving = takesPart ? Transform.Parent! : Transform;
        _size = _leaving.LocalScale;
        _lamp = GetComponent<Light>();
        _strength = _lamp?.Strength ?? 0;
    }

    protected override void OnEnabled()
    {
        _leaving.LocalScale = _size;
        _lamp?.Strength = _strength;
    }

    protected override void OnDisabled()
    {
        Tween.CancelAll(GameObject);
        Tween.CancelAll(_leaving.GameObject);
    }
}
