using Engine.Physics;

namespace Korvath;

/// <summary>How a weapon lets go of what it throws or fires.</summary>
internal static class Release
{
    private const float Size = 0.1f;

    private static readonly LayerMask Obstacles = LayerMask.Of(GameLayers.Default, GameLayers.ShotOnly, GameLayers.Target, GameLayers.Destructible);

    /// <summary>The weapon reaches further than the player's body: one who stands at a wall would throw through it.</summary>
    public static GameObject From(AbstractWeapon weapon, GameObject template)
    {
        var parts = weapon.weaponComponents;
        var hand = parts.spawnPoints.bulletSpawnPoint.OrNone() ?? weapon.Transform;
        var eye = WeaponCamera.Instance.OrNone()?.Transform.Position ?? hand.Position;
        var way = hand.Position - eye;
        var place = way != Vector3.Zero && Physics.SweepSphere(eye, Size, Vector3.Normalize(way), out var wall, way.Length(), Obstacles)
            ? eye + Vector3.Normalize(way) * wall.Distance
            : hand.Position;
        return template.Copy(place, hand.Rotation);
    }
}
