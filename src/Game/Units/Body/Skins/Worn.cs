namespace Korvath;

/// <summary>A thing on a unit's body that burns away with it, and is back in the next life.</summary>
public class Worn : Component
{
    private const float Seconds = 0.5f;

    private Vector3 _size;

    public void Vanish() => Tween.Scale(GameObject, 0, Seconds);

    protected override void OnCreated() => _size = Transform.LocalScale;

    protected override void OnEnabled() => Transform.LocalScale = _size;

    protected override void OnDisabled() => Tween.CancelAll(GameObject);
}
