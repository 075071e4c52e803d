using Engine.Scenes;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>Finds the way of a mover's capsule: it walks, climbs steps, falls and slides along what it meets.</summary>
internal sealed class MoverWalk(Mover mover)
{
    /// <summary>Metres a second at which the mover gives way to what presses against it.</summary>
    private const float GiveWaySpeed = 3;

    /// <summary>Metres a second at which it leaves the heads of the living, if it isn't faster.</summary>
    private const float SlideOffSpeed = 8;

    /// <summary>Seconds after which a crowd that presses from all sides doesn't hold it up any more: it falls between them.</summary>
    private const float LongestHold = 0.6f;

    /// <summary>Seconds without falling after which it stands: two steep rocks hold up whoever is between them, and he must be able to jump out.</summary>
    private const float Settling = 0.1f;

    private const int MostTurns = 5;

    /// <summary>What points up less than this carries nothing.</summary>
    private const float LeastLift = 0.05f;

    /// <summary>What points down more than this is a ceiling.</summary>
    private const float LeastCeiling = 0.7f;

    /// <summary>The share of a fall below which the mover counts as held. It isn't 0, since two rocks throw it to and fro.</summary>
    private const float LeastShare = 0.075f;

    /// <summary>Who can't go this far in any direction is stuck.</summary>
    private const float LeastWay = 0.1f;
    private const int Directions = 12;

    private readonly MoverSpace _space = new(mover);
    private readonly SoftFooting _footing = new();
    private readonly CrowdExit _exit = new();
    private readonly EdgeSlip _slip = new(mover);
    private float _held;
    private float _still;
    private Collider? _ground;
    private Vector3 _placeOnGround;
    private Vector3 _lastPlace;

    /// <summary>What the last move touched, and where.</summary>
    public MoverSides Sides { get; private set; }

    /// <summary>Each collider touched by the last move, once.</summary>
    public List<MoverHit> Hits { get; } = [];

    private float Flattest => MathF.Cos(mover.Steepest * Turn.ToRadians);

    /// <summary>Where a move by a vector ends.</summary>
    public Vector3 Move(Vector3 start, Vector3 by, bool isStanding)
    {
        var place = isStanding ? start + Ride(start) : start;
        Hits.Clear();
        Sides = MoverSides.None;
        _ground = null;
        _space.Look(place, by.Length() + mover.StepHeight);
        var end = isStanding ? Step(place, by) : Fly(place, by);
        if (_ground is null || !isStanding)
            _footing.Reset();
        if (_ground is not null)
            _held = 0;
        else if (by.Y <= 0 && Hits.Exists(static hit => hit.Collider.IsLiving))
            _held += Time.Delta;
        if (IsHeldBySolids(place, end, by))
            Sides |= MoverSides.Below;
        KeepPlace(end);
        return end;
    }

    /// <summary>How far the mover goes with the ground under it and gives way to what has come too near.</summary>
    public Vector3 GiveWay(Vector3 start)
    {
        var place = start + Ride(start);
        _space.Look(place, MoverSpace.Skin);
        var given = place;
        for (var i = 0; i < _space.Near.Count; i++)
            given = GiveWayTo(_space.Near[i], given);
        var way = given - place;
        const float longest = GiveWaySpeed * Time.FixedStep; // a crowd pushes no harder than one
        place += way.LengthSquared() > longest * longest ? way * (longest / way.Length()) : way;
        KeepPlace(place);
        return place - start;
    }

    /// <summary>No way leads out from between the solids around it. The living don't count: they move on.</summary>
    public bool IsWedged(Vector3 place)
    {
        _space.Look(place, LeastWay);
        if (_space.IsFree(place, new Vector3(0, LeastWay, 0)))
            return false;
        for (var i = 0; i < Directions; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Directions);
            if (_space.IsFree(place, new Vector3(sine, 0, cosine) * LeastWay))
                return false;
        }
        return true;
    }

    /// <summary>So much it can grow: no ceiling is in the way. A wall that leans over it only pushes it aside.</summary>
    public bool HasRoomAbove(Vector3 place, float metres)
    {
        _space.Look(place, metres);
        return !_space.Meet(place, new Vector3(0, metres, 0), out var obstacle, isPastLiving: true) || obstacle.Normal.Y > -LeastCeiling;
    }

    private bool IsHeldBySolids(Vector3 start, Vector3 end, Vector3 by)
    {
        var isStill = _ground is null && by.Y < 0 && Vector3.Distance(start, end) < -by.Y * LeastShare;
        _still = isStill ? _still + Time.Delta : 0;
        return _still > Settling + (Hits.Exists(static hit => hit.Collider.IsLiving) ? LongestHold : 0);
    }

    /// <summary>The way that the ground has gone since the mover was last moved, as far as it is free.</summary>
    private Vector3 Ride(Vector3 start)
    {
        if (!_ground.Exists() || _ground.Role != ColliderRole.Standing)
            return Vector3.Zero;
        var way = _ground.Transform.Point(_placeOnGround) - _lastPlace;
        if (way.LengthSquared() is < 1e-10f or > 1)
            return Vector3.Zero;
        _space.Look(start, way.Length());
        return way * _space.FreeShare(start, way, _ground.Shape);
    }

    private void KeepPlace(Vector3 place)
    {
        _lastPlace = place;
        if (_ground.Exists())
            _placeOnGround = _ground.Transform.InversePoint(place);
    }

    /// <summary>One stretch of walking, evened out on stairs.</summary>
    private Vector3 Step(Vector3 start, Vector3 by)
    {
        start.Y -= _footing.Hover;
        var end = Descend(Walk(start, by with { Y = 0 }), -by.Y, mover.StepHeight);
        var hover = new Vector3(0, _ground is null ? _footing.Hover : _footing.Follow(end.Y - start.Y, Time.Delta), 0);
        hover *= _space.FreeShare(end, hover, null);
        _footing.Hover = hover.Y;
        return end + hover;
    }

    /// <summary>Goes along level ground and up slopes and steps.</summary>
    private Vector3 Walk(Vector3 start, Vector3 level)
    {
        if (level == Vector3.Zero)
            return start;
        var end = SlideLevel(start, level, out var isBlocked);
        if (isBlocked)
            end = Climb(start, level, end) ?? end;
        if (isBlocked && end.Y < start.Y + MoverSpace.Skin)
            return _slip.Past(start, level, end);
        _slip.End();
        return end;
    }

    private Vector3 SlideLevel(Vector3 place, Vector3 level, out bool isBlocked)
    {
        isBlocked = false;
        var rest = level;
        for (var turn = 0; turn < MostTurns && Vector3.Dot(rest, level) > 1e-8f; turn++)
        {
            if (!_space.Meet(place, rest, out var obstacle))
                return place + rest;
            Go(ref place, ref rest, obstacle);
            if (obstacle.Normal.Y >= Flattest && !obstacle.Shape.Collider.IsLiving)
            {
                Note(obstacle, MoverSides.Below);
                rest = Uphill(rest, obstacle.Normal);
                continue;
            }
            Note(obstacle, MoverSides.Around);
            isBlocked = true;
            // A wall that leans is a wall: nothing is lifted or pressed down by walking against it.
            var wall = obstacle.Normal with { Y = 0 };
            if (wall.LengthSquared() < 1e-4f)
                break;
            wall = Vector3.Normalize(wall);
            rest -= wall * Math.Min(0, Vector3.Dot(rest, wall));
        }
        return place;
    }

    /// <summary>Tries the same way from a step higher. None if that leads no farther or onto nothing that can be stood on.</summary>
    private Vector3? Climb(Vector3 start, Vector3 level, Vector3 blockedAt)
    {
        var (hits, sides) = (Hits.Count, Sides);
        var up = new Vector3(0, mover.StepHeight + MoverSpace.Skin, 0);
        var raised = start + up * _space.FreeShare(start, up, null);
        var above = SlideLevel(raised, level, out _);
        var isFarther = Vector3.Dot(above - blockedAt, level) > 1e-4f * level.Length();
        if (isFarther)
        {
            var down = new Vector3(0, start.Y - above.Y - MoverSpace.Skin, 0);
            if (!_space.Meet(above, down, out var step))
                return above + down;
            if (IsGround(step, start)) // from the raised place an edge twice as high would look like a step
                return above - new Vector3(0, step.Way, 0);
        }
        Hits.RemoveRange(hits, Hits.Count - hits);
        Sides = sides;
        return null;
    }

    /// <summary>Comes down onto the ground, also when it lies up to a step lower: nobody hops down a ramp.</summary>
    private Vector3 Descend(Vector3 place, float fall, float step)
    {
        if (_space.Meet(place, new Vector3(0, -fall - step, 0), out var obstacle, isPastLiving: true))
        {
            var landed = place - new Vector3(0, obstacle.Way, 0);
            if (IsGround(obstacle, landed))
            {
                StandOn(obstacle);
                return landed;
            }
            // What leans on something steep stands on the ground beside it, or it would be pushed off in each second step.
            if (_space.Meet(place, new Vector3(0, -fall - step, 0), out var ground, obstacle.Shape, isPastLiving: true)
                && ground.Way - obstacle.Way < MoverSpace.Skin && IsGround(ground, landed))
            {
                StandOn(ground);
                return landed;
            }
        }
        return Fly(place, new Vector3(0, -fall, 0));
    }

    /// <summary>Moves freely, sliding along whatever is in the way, until it lands.</summary>
    private Vector3 Fly(Vector3 place, Vector3 by)
    {
        var rest = by;
        var before = Vector3.Zero;
        for (var turn = 0; turn < MostTurns && rest.LengthSquared() > 1e-10f; turn++)
        {
            if (!_space.Meet(place, rest, out var obstacle, isPastLiving: by.Y <= 0 && _held > LongestHold))
                return place + rest;
            Go(ref place, ref rest, obstacle);
            if (by.Y <= 0 && obstacle.Normal.Y > LeastLift && obstacle.Shape.Collider.IsLiving)
            {
                Note(obstacle, MoverSides.Around);
                return SlideOff(place, by, obstacle.Shape.GetBounds());
            }
            if (by.Y <= 0 && IsGround(obstacle, place))
            {
                StandOn(obstacle);
                return SlideLevel(place, rest with { Y = 0 }, out _);
            }
            Note(obstacle, obstacle.Normal.Y < -LeastCeiling ? MoverSides.Above : MoverSides.Around);
            rest -= obstacle.Normal * Math.Min(0, Vector3.Dot(rest, obstacle.Normal));
            if (Vector3.Dot(rest, before) < 0)
            {
                var crease = Vector3.Cross(before, obstacle.Normal);
                rest = crease.LengthSquared() < 1e-6f ? Vector3.Zero : crease * (Vector3.Dot(rest, crease) / crease.LengthSquared());
            }
            before = obstacle.Normal;
        }
        return place;
    }

    /// <summary>Leaves the heads on which it came down: where it steers or to the nearest free side, but only where one could also walk.
    /// Where none is, it sinks between them, and once it is beside a head, that doesn't hold it up any more.</summary>
    private Vector3 SlideOff(Vector3 place, Vector3 by, in Box body)
    {
        _space.Look(place, CrowdExit.Farthest);
        var radius = mover.Shape.Extents.X;
        var feet = place.Y - _space.FootDepth;
        var level = by with { Y = 0 };
        var onFoot = place with { Y = Math.Min(place.Y, body.Min.Y + _space.FootDepth + mover.StepHeight) };
        _exit.Begin(_space.Near, place, radius, feet, level);
        while (_exit.Next() is { } way)
            if (_space.IsFree(onFoot, way) && _space.IsFree(place, way))
            {
                place += way * Math.Min(1, Math.Max(level.Length(), SlideOffSpeed * Time.Delta) / way.Length());
                return feet > body.Max.Y - radius ? place : Sink(place, by);
            }
        return Sink(place, by);
    }

    private Vector3 Sink(Vector3 place, Vector3 by)
    {
        var down = by with { X = 0, Z = 0 };
        return _space.Meet(place, down, out var ground, isPastLiving: true) ? place - new Vector3(0, ground.Way, 0) : place + down;
    }

    /// <summary>Flat enough to stand on; or the edge of something flat that is no higher than a step.</summary>
    private bool IsGround(in MoverObstacle obstacle, Vector3 place)
    {
        if (obstacle.Shape.Collider.IsLiving)
            return false;
        if (obstacle.Normal.Y >= Flattest)
            return true;
        if (obstacle.Normal.Y < LeastLift || obstacle.Point.Y - (place.Y - _space.FootDepth) > mover.StepHeight)
            return false;
        var inwards = Vector3.Normalize(obstacle.Normal with { Y = 0 }) * -0.02f;
        var above = obstacle.Point + inwards + new Vector3(0, 0.1f, 0);
        return obstacle.Shape.RayCast(above, -JVector.UnitY, out var normal, out var depth)
            && depth < 0.2f && normal.Y >= Flattest && !_space.IsCovered(above - new Vector3(0, depth - 0.02f, 0), obstacle.Shape);
    }

    private void StandOn(in MoverObstacle obstacle)
    {
        Note(obstacle, MoverSides.Below);
        _ground = obstacle.Shape.Collider;
        _exit.End();
    }

    private Vector3 GiveWayTo(ColliderShape shape, Vector3 place)
    {
        if (!_space.FindSurface(shape, place, out _, out var normal, out var distance) || distance > MoverSpace.Skin / 2)
            return place;
        var away = -(Vector3)normal;
        if (MathF.Abs(away.Y) < 0.7f || away.Y > 0 && shape.Collider.IsLiving)
            away = Aside(away, place - shape.GetBounds().Center);
        var push = away * Math.Min(MoverSpace.Skin - distance, GiveWaySpeed * Time.FixedStep);
        var share = _space.FreeShare(place, push, shape);
        place += push * share;
        return share > 0.5f || distance > -0.05f ? place : SlipAside(shape, place, push);
    }

    private static Vector3 Aside(Vector3 away, Vector3 fromMiddle)
    {
        var level = away with { Y = 0 };
        if (level.LengthSquared() < 1e-4f)
            level = fromMiddle with { Y = 0 };
        return level.LengthSquared() < 1e-4f ? Vector3.Zero : Vector3.Normalize(level);
    }

    /// <summary>Squeezed between two things, it leaves to the side on which it already stands.</summary>
    private Vector3 SlipAside(ColliderShape shape, Vector3 place, Vector3 push)
    {
        var aside = Vector3.Cross(push, Vector3.UnitY);
        if (Vector3.Dot(aside, place - shape.GetBounds().Center) < 0)
            aside = -aside;
        var share = _space.FreeShare(place, aside, shape);
        return share > 0.1f ? place + aside * share : place - aside * _space.FreeShare(place, -aside, shape);
    }

    private void Note(in MoverObstacle obstacle, MoverSides side)
    {
        Sides |= side;
        foreach (var hit in Hits)
            if (hit.Collider == obstacle.Shape.Collider)
                return;
        Hits.Add(new MoverHit(obstacle.Shape.Collider, obstacle.Point, obstacle.Normal));
    }

    private static void Go(ref Vector3 place, ref Vector3 rest, in MoverObstacle obstacle)
    {
        var way = rest * (obstacle.Way / rest.Length());
        place += way;
        rest -= way;
    }

    /// <summary>The same way over the ground, but rising with the slope.</summary>
    private static Vector3 Uphill(Vector3 way, Vector3 slope) =>
        way with { Y = -(way.X * slope.X + way.Z * slope.Z) / slope.Y };
}
