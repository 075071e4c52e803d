using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Lets a boss come round a corner near by: his bar announces him at once, and a name without a body frightens nobody.</summary>
internal static class BossEntrance
{
    /// <summary>Metres from the player's eyes at which he is best seen first: beyond it others and fog are before him.</summary>
    private const float Best = 12;

    /// <summary>Nobody appears nearer, hidden or not.</summary>
    private const float Nearest = 8;

    /// <summary>So much farther may a corner be that lies before the player's eyes and not in his back.</summary>
    private const float WorthOfView = 12;

    private const float Step = 0.5f;
    private const int Lead = 6; // steps that he still walks unseen
    private const float Chest = 1.7f;

    private static readonly NavigationPath Way = new();
    private static readonly List<Vector3> Steps = [];

    /// <summary>The place from which a few steps bring him into sight, on his way from any of the points where bosses come; without a corner the given one.</summary>
    public static Vector3 Find(Unit boss, Vector3 otherwise)
    {
        if (Camera.Main is not { } eye)
            return otherwise;
        var (best, least) = (otherwise, float.PositiveInfinity);
        foreach (var point in UnitSpawnPoint.GetSpawnPointList(boss.unitType))
        {
            FindSteps(boss, point.GetPosition(), eye.Transform.Position);
            var isHidden = true;
            for (var i = 0; i < Steps.Count; i++)
            {
                var wasHidden = isHidden;
                isHidden = Physics.IsBlocked(eye.Transform.Position, Steps[i] + Vector3.UnitY * Chest, GameLayers.Solid);
                if (isHidden || !wasHidden || i == 0 || Rank(eye, Steps[i]) is var rank && rank >= least || FindStart(boss, eye, i) is not { } start)
                    continue;
                (best, least) = (start, rank);
            }
        }
        return best;
    }

    private static float Rank(Camera eye, Vector3 corner) =>
        MathF.Abs(Vector3.Distance(eye.Transform.Position, corner) - Best) + (eye.WorldToViewport(corner) is { Z: > 0, X: > 0 and < 1 } ? 0 : WorthOfView);

    /// <summary>Some steps before the corner, as far as he is hidden there and has ground under his feet.</summary>
    private static Vector3? FindStart(Unit boss, Camera eye, int corner)
    {
        Vector3? start = null;
        for (var i = corner - 1; i >= Math.Max(0, corner - Lead) && Physics.IsBlocked(eye.Transform.Position, Steps[i] + Vector3.UnitY * Chest, GameLayers.Solid); i--)
            if (Vector3.Distance(eye.Transform.Position, Steps[i]) >= Nearest && boss.agent.Place(Steps[i]) && Vector3.Distance(boss.agent.NextPosition, Steps[i]) < Step)
                start = Steps[i];
        return start;
    }

    private static void FindSteps(Unit boss, Vector3 from, Vector3 to)
    {
        Steps.Clear();
        if (!boss.agent.Place(from) || !boss.agent.FindPath(to, Way))
            return;
        for (var i = 1; i < Way.Corners.Count; i++)
        {
            var (start, end) = (Way.Corners[i - 1], Way.Corners[i]);
            var length = Vector3.Distance(start, end);
            for (var way = 0f; way < length; way += Step)
                Steps.Add(Vector3.Lerp(start, end, way / length));
        }
    }
}
