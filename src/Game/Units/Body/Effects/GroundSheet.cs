using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Lays a flat picture over the ground below it: on a mound or a step it would stand out into the air.</summary>
public sealed class GroundSheet : Component
{
    private const int Points = 11; // on each side
    private const float Above = 0.5f;
    private const float Below = 1.5f;
    private const float Clearance = 0.02f;

    /// <summary>Snow, grass and shallow water lie up to a hand above what one stands on.</summary>
    private const float Cover = 0.11f;

    [OnSameElement] public SpriteRenderer sheet;

    private readonly float[] _heights = new float[Points * Points];
    private Matrix4x4 _place;

    /// <summary>It comes from a pool, and lies somewhere else each time.</summary>
    protected override void OnLateUpdate()
    {
        if (Transform.World == _place)
            return;
        _place = Transform.World;
        for (var i = 0; i < _heights.Length; i++)
            _heights[i] = Measure(new Vector2(i % Points, i / Points) / (Points - 1) - new Vector2(0.5f));
        (sheet.Relief, sheet.Lift) = (_heights, Cover);
    }

    /// <summary>None where the ground lies too deep for the picture to hang down to it.</summary>
    private float Measure(Vector2 share)
    {
        var point = Transform.Point(new Vector3(share * sheet.Size, 0));
        return Physics.Ray(point + Vector3.UnitY * Above, -Vector3.UnitY, out var ground, Above + Below, GameLayers.Solid)
            ? ground.Point.Y + Clearance - point.Y
            : float.NaN;
    }
}
