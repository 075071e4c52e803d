using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Runs over the ground as far as a blast reaches, and fades there.</summary>
public class ExplosionRing : Component
{
    private const float Lift = 0.06f;

    private static readonly List<RayHit> Below = [];

    /// <summary>Its picture is 2 m wide, so that its scale is its radius.</summary>
    [OnSameElement] public SpriteRenderer picture;
    public float runTime = 0.28f;
    public float fadeTime = 0.4f;

    /// <summary>A blast higher above the ground shows none.</summary>
    public float highest = 4;

    private float _radius;
    private float _age = float.PositiveInfinity;
    private Vector4 _colour;

    public void Run(float radius)
    {
        var centre = Transform.Parent?.Position ?? Transform.Position;
        Physics.RayAll(centre + Vector3.UnitY * 0.3f, -Vector3.UnitY, Below, highest, GameLayers.Solid);
        var found = Below.FindIndex(static hit => !hit.Body.Exists()); // what has burst may still lie there
        if (found < 0)
            return;
        var ground = Below[found];
        Transform.Place(ground.Point + ground.Normal * Lift, Turn.Towards(-ground.Normal));
        (_radius, _age) = (radius, 0);
        picture.Enabled = true;
        Show();
    }

    protected override void OnCreated()
    {
        _colour = picture.Colour;
        picture.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (_age > runTime + fadeTime)
            return;
        _age += Time.Delta;
        Show();
        picture.Enabled = _age <= runTime + fadeTime;
    }

    private void Show()
    {
        var rest = 1 - Math.Min(1, _age / runTime);
        Transform.LocalScale = new Vector3(_radius * (1 - rest * rest * rest));
        picture.Colour = _colour with { W = _colour.W * Math.Clamp(1 - (_age - runTime) / fadeTime, 0, 1) };
    }
}
