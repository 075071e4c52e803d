using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Lets a boss come round the last corner: his bar announces him at once, and a name without a body frightens nobody.</summary>
internal static class BossEntrance
{
    /// <summary>Metres that he still walks unseen.</summary>
    private const float Lead = 3;

    /// <summary>Metres from the player's eyes at which nobody appears, hidden or not.</summary>
    private const float Nearest = 8;

    private const float Step = 0.5f;
    private const float Chest = 1.7f;

    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default);
    private static readonly NavigationPath Way = new();

    /// <summary>The place on his way from this point to the player from which a few steps bring him into sight.</summary>
    public static Vector3 Find(Unit boss, Vector3 from)
    {
        if (Camera.Main is not { } camera || !boss.agent.Place(from) || !boss.agent.FindPath(camera.Transform.Position, Way))
            return from;
        var eye = camera.Transform.Position;
        var length = Way.Length;
        var seen = 0f;
        while (seen < length && Physics.IsBlocked(eye, At(seen) + Vector3.UnitY * Chest, Walls))
            seen += Step;
        for (var start = seen - Lead; start > 0; start -= Step)
            if (Vector3.Distance(eye, At(start)) >= Nearest && boss.agent.Place(At(start)) && Vector3.Distance(boss.agent.NextPosition, At(start)) < Step)
                return At(start);
        return from;
    }

    private static Vector3 At(float distance)
    {
        for (var i = 1; i < Way.Corners.Count; i++)
        {
            var (from, to) = (Way.Corners[i - 1], Way.Corners[i]);
            var piece = Vector3.Distance(from, to);
            if (distance < piece)
                return Vector3.Lerp(from, to, distance / piece);
            distance -= piece;
        }
        return Way.Corners[^1];
    }
}
