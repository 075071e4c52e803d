using Engine.Physics;

namespace Korvath;

/// <summary>Spare: nothing in the hub gets dirty. Remembers that the player has walked through it.</summary>
public class DirtObject : Component
{
    [RunTime] public bool isCollision;

    protected override void OnEntered(Collider other)
    {
        if (other.IsPlayer())
            isCollision = true;
    }
}
