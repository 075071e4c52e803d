using Engine.Physics;

namespace Korvath;

/// <summary>How a weapon lets go of what it throws or fires.</summary>
internal static class Release
{
    private const float Size = 0.1f;

    /// <summary>Metres ahead in which it matters what is in the way.</summary>
    private const float Sight = 30;

    /// <summary>Metres by which one way must be freer than the other to count as such. On a slanted wall the two differ by less.</summary>
    private const float Edge = 0.5f;

    /// <summary>Lets it start where the weapon is, but never behind a wall at which the player stands. If something beside his eye, such as a doorpost, is in its way,
    /// it starts in the middle of his view instead.</summary>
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
