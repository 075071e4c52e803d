using Engine.Physics;

namespace Korvath;

/// <summary>Spare: nobody can fall out of a level. A volume that no player survives.</summary>
public class DeathCollider : Component
{
    private const float Deadly = 10000;

    protected override void OnEntered(Collider other)
    {
        if (other.IsPlayer())
            PlayerHealthController.Instance.OrNone()?.SetDamage(Deadly, DamageType.ImmediateDeath);
    }
}
