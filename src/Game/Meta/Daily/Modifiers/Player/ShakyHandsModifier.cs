namespace Korvath;

/// <summary>His hands tremble, the more the nearer somebody comes, and his shots go astray with them.</summary>
public class ShakyHandsModifier : PlayerVisualModifier
{
    private const float Thousandth = 0.001f;
    private const float Nobody = 999;
    private const float InaccuracyPerMetre = 50;

    /// <summary>Holds the hands, and is moved by nothing else.</summary>
    public Transform handsTransform;

    public ShakeMode shakeMode;

    private PlayerVisualModifierData? _data;
    private Vector3 _rest;

    public enum ShakeMode
    {
        OnlyX = 0,
        OnlyY = 1,
        OnlyZ = 2,
        XY = 3,
        XZ = 4,
        XYZ = 5,
    }

    private Vector3 Axes => shakeMode switch
    {
        ShakeMode.OnlyX => Vector3.UnitX,
        ShakeMode.OnlyY => Vector3.UnitY,
        ShakeMode.OnlyZ => Vector3.UnitZ,
        ShakeMode.XY => new Vector3(1, 1, 0),
        ShakeMode.XZ => new Vector3(1, 0, 1),
        _ => Vector3.One,
    };

    public override void Apply()
    {
        if (_data is not null || Concerned is not { } data)
            return;
        (_data, _rest) = (data, handsTransform.LocalPosition);
    }

    public override void Reset()
    {
        if (_data is null)
            return;
        _data = null;
        handsTransform.LocalPosition = _rest;
        AbstractWeapon.inaccuracyValue = 0;
    }

    /// <summary>Who leaves the level for the menu is never told that it is over, and all weapons share this.</summary>
    protected override void OnDestroyed()
    {
        AbstractWeapon.inaccuracyValue = 0;
        base.OnDestroyed();
    }

    /// <summary>How far they shake with the nearest enemy so far away, in metres.</summary>
    public static float GetPower(PlayerVisualModifierData data, float distance)
    {
        var range = Math.Max(0.01f, data.actDistanceMax - data.actDistanceMin);
        var calm = Math.Clamp(distance - data.actDistanceMin, 0, range) / range;
        return (data.minShakePower + data.maxShakePower * (1 - calm)) * Thousandth;
    }

    protected override void OnUpdate()
    {
        if (_data is not { } data)
            return;
        var offset = Chance.InBall() * GetPower(data, FindNearest());
        handsTransform.LocalPosition = _rest + offset * Axes;
        AbstractWeapon.inaccuracyValue = offset.Length() * InaccuracyPerMetre;
    }

    private float FindNearest()
    {
        var nearest = Nobody;
        foreach (var unit in Unit.all)
            if (unit.Alive)
                nearest = Math.Min(nearest, Vector3.Distance(handsTransform.Position, unit.Transform.Position));
        return nearest;
    }
}
