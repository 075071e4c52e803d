using Engine.Physics;

namespace GiantChicken;

/// <summary>The egg in the air: it bursts on all but the chicken itself.</summary>
public class GiantChickenEggProjectile : Component
{
    public GiantChickenEggShootingManager shootingManager;

    protected override void OnContact(Contact contact)
    {
        if (contact.Other.GameObject.Tag != "Enemy")
            shootingManager.Explode();
    }
}
