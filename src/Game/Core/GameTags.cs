using Engine.Physics;

namespace Korvath;

public static class GameTags
{
    public const string Player = "Player";

    public static bool IsPlayer(this Collider other) => other.GameObject.Tag == Player;
}
