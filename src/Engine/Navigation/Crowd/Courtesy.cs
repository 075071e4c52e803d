namespace Engine.Navigation;

/// <summary>How agents avoid each other: each tries a few ways to walk and takes the one that costs least.</summary>
internal sealed class Courtesy
{
    /// <summary>Seconds for which an agent looks ahead for collisions.</summary>
    private const float Foresight = 1.5f;

    /// <summary>Seconds before two who block each other begin to squeeze past.</summary>
    private const float Patience = 1;

    /// <summary>The part of their width that they then give up.</summary>
    private const float Squeeze = 0.6f;

    /// <summary>Metres to the goal within which a blocked agent looks for a gap on another side of it, for some seconds at a time.</summary>
    private const float Siege = 6;
    private const float Boredom = 0.7f;
    private const float Round = 6;

    /// <summary>How fast it takes up a new way, a second: it tries only a few, and would jerk from one to the next.</summary>
    private const float Ease = 12;

    /// <summary>Metres to the goal beyond which an agent pushes others out of its way; nearer they stand around it.</summary>
    private const float Shove = 3;
    private const float Giant = 1.3f;

    private const int MostNeighbours = 8;

    /// <summary>The ways that are tried: turned from the wish, and a share of the speed.</summary>
    private static readonly (Vector2 Turn, float Share)[] Tries = MakeTries();

    private readonly Walker[] _near = new Walker[MostNeighbours];
    private readonly float[] _distances = new float[MostNeighbours];
    private int _count;

    public void GiveWay(List<Walker> walkers, float seconds)
    {
        foreach (var walker in walkers)
        {
            if (!walker.IsWalking)
                continue;
            if (walker.Agent.Avoidance == Avoidance.None || walker.Desired == Vector3.Zero)
            {
                walker.Pace = walker.Stride = walker.Desired;
                continue;
            }
            FindNear(walker, walkers);
            walker.Pace = _count == 0 ? walker.Desired : Choose(walker);
            walker.Stride = _count == 0 ? walker.Pace : Vector3.Lerp(walker.Stride, walker.Pace, Math.Min(1, Ease * seconds));
        }
    }

    /// <summary>Pushes those apart that overlap; the mesh's edges hold them.</summary>
    public void Separate(List<Walker> walkers)
    {
        for (var i = 0; i < walkers.Count; i++)
            for (var j = i + 1; j < walkers.Count; j++)
                Separate(walkers[i], walkers[j]);
    }

    private static void Separate(Walker a, Walker b)
    {
        var apart = Flat(b.Position - a.Position);
        var reach = Reach(a, b);
        if (apart.LengthSquared() >= reach * reach || !IsSameFloor(a, b))
            return;
        var distance = apart.Length();
        var way = distance > 1e-4f ? apart / distance : Vector2.UnitX;
        var share = Yields(a, b);
        var push = (reach - distance) * 0.5f;
        a.Slide(new Vector3(-way.X, 0, -way.Y) * push * share);
        b.Slide(new Vector3(way.X, 0, way.Y) * push * (1 - share));
    }

    private void FindNear(Walker walker, List<Walker> walkers)
    {
        _count = 0;
        foreach (var other in walkers)
        {
            if (ReferenceEquals(other, walker) || !other.IsWalking)
                continue;
            var reach = walker.Agent.Radius + other.Agent.Radius + (walker.Agent.Speed + other.Pace.Length()) * Foresight;
            var distance = Flat(other.Position - walker.Position).LengthSquared();
            if (distance < reach * reach && IsSameFloor(walker, other))
                Insert(other, distance);
        }
    }

    private void Insert(Walker other, float distance)
    {
        var place = _count;
        while (place > 0 && _distances[place - 1] > distance)
            place--;
        if (place == MostNeighbours)
            return;
        _count = Math.Min(_count + 1, MostNeighbours);
        for (var i = _count - 1; i > place; i--)
            (_near[i], _distances[i]) = (_near[i - 1], _distances[i - 1]);
        (_near[place], _distances[place]) = (other, distance);
    }

    private Vector3 Choose(Walker walker)
    {
        var wish = Flat(walker.Desired);
        var best = Vector2.Zero;
        var least = float.PositiveInfinity;
        foreach (var (turn, share) in Tries)
        {
            var way = new Vector2(wish.X * turn.X - wish.Y * turn.Y, wish.X * turn.Y + wish.Y * turn.X) * share;
            var cost = Cost(walker, way, wish);
            if (cost >= least)
                continue;
            least = cost;
            best = way;
        }
        return new Vector3(best.X, 0, best.Y);
    }

    private float Cost(Walker walker, Vector2 way, Vector2 wish)
    {
        var speed = wish.Length();
        var cost = (way - wish).Length() / speed + 0.25f * (way - Flat(walker.Pace)).Length() / speed;
        if (walker.ToGoal < Siege && walker.BlockedFor % Round is > 0.3f and < Round / 2)
            cost += Boredom * (1 - way.Length() / speed);
        var soonest = Foresight;
        for (var i = 0; i < _count; i++)
        {
            var other = _near[i];
            var share = Yields(walker, other);
            if (share < 0.05f)
                continue;

            // One who does only a part of the avoiding may count on the other for the rest.
            var relative = (way - Flat(walker.Pace)) / share + Flat(walker.Pace) - Flat(other.Pace);
            soonest = Math.Min(soonest, TimeToTouch(Flat(other.Position - walker.Position), relative, Reach(walker, other)));
        }

        return cost + (soonest < Foresight ? 0.6f * (1 / (soonest + 0.1f) - 1 / (Foresight + 0.1f)) : 0);
    }

    private static float TimeToTouch(Vector2 apart, Vector2 speed, float reach)
    {
        var towards = Vector2.Dot(apart, speed);
        var inside = apart.LengthSquared() - reach * reach;
        if (inside <= 0)
            return towards > 0 ? 0 : Foresight;
        var square = speed.LengthSquared();
        var root = towards * towards - square * inside;
        return towards <= 0 || root <= 0 ? Foresight : (towards - MathF.Sqrt(root)) / square;
    }

    /// <summary>The part of the avoiding that falls to the first of two.</summary>
    private static float Yields(Walker walker, Walker other)
    {
        if (other.Agent.Avoidance == Avoidance.None || Stands(other, walker))
            return 1;
        if (walker.Agent.Avoidance == Avoidance.None || Stands(walker, other))
            return 0;
        if (walker.Desired == Vector3.Zero && other.Desired != Vector3.Zero)
            return 1;
        if (other.Desired == Vector3.Zero && walker.Desired != Vector3.Zero)
            return 0;
        return GoesFirst(walker, other) ? 0.1f : 0.9f;
    }

    /// <summary>Whether the first one stands and the other has to walk around it. After a while the other pushes it aside, unless it is a giant.</summary>
    private static bool Stands(Walker walker, Walker other) =>
        walker.Desired == Vector3.Zero && other.Desired != Vector3.Zero &&
        (other.BlockedFor < Patience || other.ToGoal < Shove || walker.Agent.Radius > Giant * other.Agent.Radius);

    /// <summary>Of two who walk the same way the one in front goes first, or nobody would get through a door; else the more important one.</summary>
    private static bool GoesFirst(Walker walker, Walker other)
    {
        if (Vector3.Dot(walker.Desired, other.Desired) > 0)
            return walker.ToCorner < other.ToCorner;
        return walker.Agent.Priority != other.Agent.Priority ? walker.Agent.Priority < other.Agent.Priority : walker.Order < other.Order;
    }

    /// <summary>How near two may come. Those who have blocked each other for a while, face to face in a door, squeeze past.</summary>
    private static float Reach(Walker a, Walker b)
    {
        var reach = a.Agent.Radius + b.Agent.Radius;
        var blocked = Math.Max(a.BlockedFor, b.BlockedFor) - Patience;
        if (blocked <= 0 || Vector3.Dot(a.Desired, b.Desired) >= 0 || Math.Min(a.ToGoal, b.ToGoal) < reach)
            return reach;
        return reach * (1 - Squeeze * Math.Min(blocked, 1));
    }

    private static bool IsSameFloor(Walker a, Walker b) =>
        ReferenceEquals(a.Ground, b.Ground) && MathF.Abs(a.Position.Y - b.Position.Y) < 1.5f;

    private static Vector2 Flat(Vector3 way) => new(way.X, way.Z);

    private static (Vector2, float)[] MakeTries()
    {
        var tries = new List<(Vector2, float)> { (Vector2.UnitX, 1), (Vector2.UnitX, 0.5f), (Vector2.UnitX, 0) };
        foreach (var degrees in (ReadOnlySpan<int>)[20, 40, 65, 90, 130])
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                var angle = side * degrees * Scenes.Turn.ToRadians;
                tries.Add((new Vector2(MathF.Cos(angle), MathF.Sin(angle)), 1));
                tries.Add((new Vector2(MathF.Cos(angle), MathF.Sin(angle)), 0.5f));
            }
        return tries.ToArray();
    }
}
