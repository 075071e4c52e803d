using Engine.Physics;

namespace Korvath;

/// <summary>Something before the player that zombies take for him.</summary>
public class BaitUltaBonus : AbstractUltimateBonus
{
    /// <summary>It falls onto crates, and has room before a wall.</summary>
    private const float Height = 2;
    private const float HalfWidth = 0.4f;

    public int health = 150;
    /// <summary>Seconds for which it stands.</summary>
    public int timeDestroy = 25;
    [Optional] public GameObject? baitPrefab;

    public override string NameKey => "BAIT_ULTA";

    public override void Use(Transform point)
    {
        if (Player is not { } player || FindGround(FindRoom(player)) is not { } ground)
            return;
        if (Create(baitPrefab, ground, player.Rotation)?.GetComponent<ObjectHealth>() is not { } bait)
            return;
        bait.health = health + (Upgrades?.GetIncreaseBaitHP() ?? 0);
        bait.Destroy(timeDestroy + (Upgrades?.GetIncreaseBaitTime() ?? 0));
    }

    private static Vector3 FindRoom(Transform player)
    {
        var way = player.Forward * Ahead + Vector3.UnitY * Height;
        var length = way.Length();
        way /= length;
        return player.Position + way * (Physics.Ray(player.Position, way, out var wall, length, GameLayers.Solid) ? Math.Max(0, wall.Distance - HalfWidth) : length);
    }
}
