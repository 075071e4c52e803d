using System.Numerics;
using Engine.Navigation;
using Engine.Scenes;

namespace Piloting;

/// <summary>Finds the way over the ground of the place.</summary>
internal sealed class PilotWay(Random chance)
{
    private const float Pause = 0.4f;
    private const float Close = 0.5f;
    private const float Reach = 2; // his own place is a metre above the ground
    private const float Hill = 4;
    private const int Directions = 12;

    private readonly NavigationPath _path = new();
    private Vector3 _goal;
    private double _until;
    private int _corner;

    /// <summary>Where to step to come nearer to a place; zero when he is there.</summary>
    public Vector3 Towards(Vector3 from, Vector3 goal)
    {
        if (Time.Now > _until || goal != _goal)
        {
            _goal = goal;
            _until = Time.Now + Pause;
            if (!FindPath(from, goal))
                _path.Clear(); // in the hub he goes straight on
            _corner = 1; // the first is where he stands
        }
        for (; _corner < _path.Corners.Count; _corner++)
            if ((_path.Corners[_corner] - from) with { Y = 0 } is var way && way.Length() > Close)
                return Vector3.Normalize(way);
        var rest = (goal - from) with { Y = 0 }; // a gate's way out lies beyond the mesh
        return rest.Length() > Close ? Vector3.Normalize(rest) : Vector3.Zero;
    }

    /// <summary>The place around him that is farthest from all enemies he knows of, and from walls.</summary>
    public Vector3 Escape(Vector3 from, IReadOnlyList<Sighting> enemies, float distance)
    {
        var (best, least) = (from, float.PositiveInfinity);
        for (var i = 0; i < Directions; i++)
        {
            var place = from + InDirection(i * MathF.Tau / Directions) * distance;
            if (!Navigation.FindPlace(place, Reach, out place) && !IsDownhill(from, place, distance, out place))
                continue;
            var danger = Navigation.FindEdge(place, out var edge) ? 0.2f / (0.3f + Vector3.Distance(place, edge)) : 1;
            foreach (var enemy in enemies)
                danger += Danger(from, place, enemy.Place);
            if (danger < least)
                (best, least) = (place, danger);
        }
        return best;
    }

    /// <summary>The nearest ground to a point that may lie in a wall.</summary>
    public static Vector3 FindGround(Vector3 point) => Navigation.FindPlace(point, 3 * Reach, out var ground) ? ground : point;

    /// <summary>Somewhere to look for them.</summary>
    public Vector3 Stroll(Vector3 from)
    {
        for (var i = 0; i < Directions; i++)
        {
            var place = from + InDirection(chance.NextSingle() * MathF.Tau) * (8 + 8 * chance.NextSingle());
            if (Navigation.FindPlace(place, Reach, out place) && FindPath(from, place) && _path.Status == PathStatus.Complete && _path.Length < 25)
                return place;
        }
        return from;
    }

    /// <summary>From a hill the ground around lies deeper than he reaches; another floor is too far to walk.</summary>
    private bool IsDownhill(Vector3 from, Vector3 place, float distance, out Vector3 ground) =>
        Navigation.FindPlace(place, Hill, out ground) && ground.Y < from.Y - Reach && FindPath(from, ground) && _path.Status == PathStatus.Complete && _path.Length < 1.5f * distance;

    /// <summary>He squeezes along walls where the mesh has already ended.</summary>
    private bool FindPath(Vector3 from, Vector3 to) => Navigation.FindPlace(from, Reach, out from) && Navigation.FindPath(from, to, _path);

    private static Vector3 InDirection(float angle) => new(MathF.Sin(angle), 0, MathF.Cos(angle));

    /// <summary>Near the end of the way counts, and having to pass by him does too.</summary>
    private static float Danger(Vector3 from, Vector3 place, Vector3 enemy)
    {
        var half = (from + place) / 2;
        return 1 / (0.5f + Vector3.Distance(place, enemy)) + 1 / (0.5f + Vector3.Distance(half, enemy));
    }
}
