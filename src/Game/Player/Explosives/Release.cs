using Engine.Physics;

namespace Korvath;

/// <summary>How a weapon lets go of what it throws or fires.</summary>
internal static class Release
{
    private const float Size = 0.1f;

    /// <summary>Metres ahead in which it matters what is in the way.</summary>
    private const float Sight = 30;

    /// <summary>A wall that is seen askew is nearer to the one than to the other by less.</summary>
    private const float Edge = 0.5f;

    /// <summary>The weapon reaches further than the player's body: one who stands at a wall would throw through it.
    /// It also lies beside the eye: what was fired past the post of a door burst on it, and hurt who saw his way free.</summary>
    public static GameObject From(AbstractWeapon weapon, GameObject template)
    {
        var parts = weapon.weaponComponents;
        var hand = parts.spawnPoints.bulletSpawnPoint.OrNone() ?? weapon.Transform;
        if (WeaponCamera.Instance.OrNone()?.Transform is not { } eye)
            return template.Copy(hand.Position, hand.Rotation);
        var place = Reach(eye.Position, hand.Position);
        var before = Reach(eye.Position, hand.Position - eye.Right * Vector3.Dot(hand.Position - eye.Position, eye.Right));
        return template.Copy(Free(before, eye.Forward) > Free(place, eye.Forward) + Edge ? before : place, hand.Rotation);
    }

    private static Vector3 Reach(Vector3 eye, Vector3 hand)
    {
        var way = hand - eye;
        return way != Vector3.Zero && Physics.SweepSphere(eye, Size, Vector3.Normalize(way), out var wall, way.Length(), GameLayers.Cover)
            ? eye + Vector3.Normalize(way) * wall.Distance
            : hand;
    }

    private static float Free(Vector3 from, Vector3 way) => Physics.SweepSphere(from, Size, way, out var wall, Sight, GameLayers.Cover) ? wall.Distance : Sight;
}
