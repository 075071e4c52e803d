namespace Korvath;

/// <summary>
/// Each hit throws the body back below the head and turns the struck shoulder away, also while its unit doesn't flinch: one sees every bullet arrive.
/// The head keeps its place, and bullets find all as the clips have posed it, so nobody is harder to hit.
/// </summary>
public class HitJolt : Component
{
    /// <summary>Degrees for a body of common size; the larger it is, the less it moves.</summary>
    public float lean = 16;
    public float twist = 18;
    public float most = 30;

    /// <summary>How fast it comes back, a second.</summary>
    public float recovery = 9;

    private Unit _unit;
    private Transform? _spine;
    private Transform _head;
    private Vector3 _turned; // the axis in the world, as long as the angle in degrees
    private (Vector3 Place, Quaternion Turn)? _posed;
    private bool _isStandingBack;

    protected override void OnCreated()
    {
        _unit = GetComponentAbove<Unit>(withHidden: true)!;
        _unit.onUnitLoaded.Add(Listen);
    }

    protected override void OnDisabled()
    {
        _turned = Vector3.Zero;
        _isStandingBack = false;
    }

    /// <summary>On top of the pose that the clips have just given.</summary>
    protected override void OnLateUpdate()
    {
        if (_turned == Vector3.Zero)
            return;
        if (!_spine.Exists() || _unit is not { Alive: true, animationController.mainAnimator.IsActiveAndEnabled: true })
        {
            _turned = Vector3.Zero;
            return;
        }
        _posed = (_spine.LocalPosition, _spine.LocalRotation);
        var head = _head.Position;
        _spine.Rotation = Turn.About(Vector3.Normalize(_turned), _turned.Length()) * _spine.Rotation;
        _spine.Position += head - _head.Position;
        _turned *= MathF.Exp(-recovery * Time.Delta);
        if (_turned.LengthSquared() < 0.01f)
            _turned = Vector3.Zero;
    }

    /// <summary>After each picture, until the jolt is over.</summary>
    private IEnumerator<Wait> StandBack()
    {
        _isStandingBack = true;
        do
        {
            yield return Wait.EndOfFrame;
            if (_posed is { } pose)
                (_spine!.LocalPosition, _spine.LocalRotation) = pose;
            _posed = null;
        }
        while (_turned != Vector3.Zero);
        _isStandingBack = false;
    }

    private void Listen()
    {
        _head = _unit.GetHeadTransform();
        _spine = _unit.skinController.skin.OrNone()?.Transform.FindBelow("spine");
        if (_spine is not null)
            _unit.damageable.OnDamageRequest.Add(Take);
    }

    private void Take(DamageImpact impact)
    {
        var away = impact.damageForce with { Y = 0 };
        if (away == Vector3.Zero || impact.hitPointPosition == Vector3.Zero || !IsActiveAndEnabled)
            return;
        var back = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, away));
        var side = MathF.Sign(Vector3.Cross(impact.hitPointPosition - _spine!.Position, away).Y);
        _turned += (back * lean + Vector3.UnitY * (side * twist)) / _unit.skinController.skin!.skinScale;
        if (_turned.Length() > most)
            _turned *= most / _turned.Length();
        if (!_isStandingBack)
            StartRoutine(StandBack());
    }
}
