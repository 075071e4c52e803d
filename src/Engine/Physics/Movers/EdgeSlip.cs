using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Lets somebody who runs against the edge of a doorway or a crate slip past it, if the way is free a little further aside: to his eyes it is open.</summary>
internal sealed class EdgeSlip(Mover mover)
{
    /// <summary>Metres by which his middle may lie behind the edge.</summary>
    private const float Grazing = 0.3f;

    /// <summary>The same to the side to which the wall leads him: he would get there by himself, but for the frame of the door.</summary>
    private const float Led = 0.6f;

    /// <summary>Metres that he gives way to a frame which stands out from its wall.</summary>
    private const float Frame = 0.2f;

    /// <summary>Metres that must be free beyond: no niche draws him in.</summary>
    private const float Room = 0.6f;

    /// <summary>Metres up for the search: over a sill, and still under the lintel.</summary>
    private const float Lift = 0.1f;

    private const int Looks = 16;

    /// <summary>Steps between two searches while he slides along a wall, since one costs as much as ten steps.</summary>
    private const int Rest = 6;

    /// <summary>The same while he stays where no way led past.</summary>
    private const int LongRest = 12;

    /// <summary>What points up less is an edge, and no ground.</summary>
    private const float Upright = 0.7f;

    /// <summary>The share of his pace with which he goes aside. Who slides along a wall as fast as this needs no help.</summary>
    private const float Pace = 0.6f;

    /// <summary>The share that still leads ahead meanwhile.</summary>
    private const float PaceAhead = 0.8f;

    /// <summary>A wall that turns less of his way aside stands straight before him.</summary>
    private const float LeastLead = 0.1f;

    /// <summary>The share of his pace with which a wall leads him to one side: he doesn't mean to pass on the other, unless he is held.</summary>
    private const float Meant = 0.25f;

    /// <summary>Cosine of the turn after which he means another way.</summary>
    private const float SameWay = 0.97f;

    private readonly MoverSpace _space = new(mover);

    /// <summary>Where he was heading when he began to slip. He does it once until he is free or turns, or he would tremble before what holds him all the same.</summary>
    private Vector3 _way;

    /// <summary>What is left of the way aside.</summary>
    private Vector3 _aside;

    private int _rest;
    private Vector3 _searched;

    public void End()
    {
        _way = _aside = Vector3.Zero;
        _rest = 0;
    }

    /// <summary>Where a stretch over level ground ends that has led against something.</summary>
    public Vector3 Past(Vector3 start, Vector3 level, Vector3 end)
    {
        var length = level.Length();
        var way = level / length;
        if (Vector3.Dot(way, _way) < SameWay || Vector3.Dot(end - start, way) >= length * PaceAhead)
            _way = _aside = Vector3.Zero;
        if (_aside == Vector3.Zero && (_way != Vector3.Zero || Vector3.Distance(start, end) >= length * Pace || --_rest > 0 || !Begin(start, end, level, way)))
            return end;

        // A little back, aside and ahead again until he touches something: so he follows the outline of what holds him.
        var left = _aside.Length();
        var step = _aside * Math.Min(1, length * Pace / left);
        _space.Look(start, Frame + length);
        var back = start - way * Frame * _space.FreeShare(start, way * -Frame, null);
        var share = _space.FreeShare(back, step, null);
        var ahead = way * (Vector3.Distance(start, back) + length * PaceAhead);
        var place = back + step + ahead * _space.FreeShare(back + step, ahead, null);
        var isHeld = share < 1 || Vector3.Dot(place - start, way) < -length * PaceAhead;
        _aside = isHeld || left <= length * Pace ? Vector3.Zero : _aside - step;
        return isHeld ? end : place;
    }

    /// <summary>Looks for the shorter way past what holds him.</summary>
    private bool Begin(Vector3 start, Vector3 end, Vector3 level, Vector3 way)
    {
        _rest = Vector3.Distance(start, _searched) < MoverSpace.Skin ? LongRest : Rest;
        _searched = start;
        var radius = mover.Shape.Extents.X;
        _space.Look(start, radius + Led + 2 * Room);
        if (FindWall(end, level, way) is not { } wall)
            return false;
        var back = start - way * Frame * _space.FreeShare(start, way * -Frame, null);
        var right = Vector3.Cross(Vector3.UnitY, way);
        var isHeld = Vector3.Distance(start, end) < level.Length() * LeastLead;
        var least = float.PositiveInfinity;
        foreach (var side in (ReadOnlySpan<Vector3>)[right, -right])
            if ((isHeld || Vector3.Dot(wall, side) * Vector3.Dot(wall, way) < Meant)
                && WayPast(back, side * (radius + (Vector3.Dot(wall, side) > LeastLead ? Led : Grazing)), way, Vector3.Distance(start, back)) is var length && length < least)
                (least, _aside, _way) = (length, side * length, way);
        return _aside != Vector3.Zero;
    }

    /// <summary>The normal of what stands before him, and not of a frame beside him. None if it is somebody living.</summary>
    private Vector3? FindWall(Vector3 place, Vector3 level, Vector3 way)
    {
        if (!_space.Meet(place, level, out var first) || first.Shape.Collider.IsLiving)
            return null;
        return Vector3.Dot(first.Normal, way) > -Pace && _space.Meet(place, level, out var second, first.Shape) && !second.Shape.Collider.IsLiving
            ? second.Normal : first.Normal;
    }

    /// <summary>Metres to that side after which the way ahead is free and leads over ground.</summary>
    private float WayPast(Vector3 place, Vector3 aside, Vector3 way, float back)
    {
        place.Y += Lift;
        aside *= _space.FreeShare(place, aside, null);
        for (var i = 1; i <= Looks; i++)
        {
            var beside = place + aside * i / Looks;
            if (!_space.Meet(beside, way * (back + Room), out _))
                return HasGround(beside) && HasGround(beside + way * (back + 2 * Room))
                    ? aside.Length() * i / Looks : float.PositiveInfinity;
        }
        return float.PositiveInfinity;
    }

    private bool HasGround(Vector3 place) =>
        _space.Meet(place, new Vector3(0, -Lift - mover.StepHeight, 0), out var ground, isPastLiving: true) && ground.Normal.Y > Upright;
}
