using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Finds ways off for whoever came down on the heads of the living, where nobody can stand. His favourite comes first.</summary>
internal sealed class CrowdExit
{
    private const int Directions = 16;
    public const float Farthest = 5;
    private const float Stride = 0.2f;

    /// <summary>Weight of the way that he is already on: with a new one in each step he would tremble between two.</summary>
    private const float Habit = 0.5f;

    private readonly float[] _efforts = new float[Directions];
    private readonly float[] _lengths = new float[Directions];
    private Vector3 _last;

    /// <param name="wanted">Where he steers; zero if he lets himself drop.</param>
    public void Begin(List<ColliderShape> near, Vector3 place, float radius, float feet, Vector3 wanted)
    {
        wanted = _last * Habit + (wanted == Vector3.Zero ? wanted : Vector3.Normalize(wanted));
        for (var i = 0; i < Directions; i++)
        {
            _lengths[i] = LengthOf(Direction(i), near, place, radius, feet);
            _efforts[i] = (_lengths[i] + Stride) * (2 - Vector3.Dot(wanted, Direction(i)));
        }
    }

    /// <summary>The next best way, as far as there is room to come down. None if no other is left.</summary>
    public Vector3? Next()
    {
        var best = Array.IndexOf(_efforts, _efforts.Min());
        if (!float.IsFinite(_efforts[best]))
            return null;
        _efforts[best] = float.PositiveInfinity;
        _last = Direction(best);
        return _last * _lengths[best];
    }

    /// <summary>He is on the ground again.</summary>
    public void End() => _last = Vector3.Zero;

    private static float LengthOf(Vector3 direction, List<ColliderShape> near, Vector3 place, float radius, float feet)
    {
        for (var length = Stride; length < Farthest; length += Stride)
        {
            var isFree = true;
            foreach (var shape in near)
            {
                if (!shape.Collider.IsLiving)
                    continue;
                var bounds = shape.GetBounds();
                var room = radius + (bounds.Max.X - bounds.Min.X) / 2;
                if ((((Vector3)bounds.Center - place - direction * length) with { Y = 0 }).LengthSquared() > room * room)
                    continue;
                if (bounds.Max.Y > feet + 2 * radius)
                    return float.PositiveInfinity; // higher than the heads on which he is
                isFree = false;
            }
            if (isFree)
                return length;
        }
        return float.PositiveInfinity;
    }

    private static Vector3 Direction(int number)
    {
        var (sine, cosine) = MathF.SinCos(number * MathF.Tau / Directions);
        return new Vector3(sine, 0, cosine);
    }
}
