namespace Korvath;

/// <summary>More damage while a zombie is near, in percent.</summary>
public class KamikazeBonus : WeaponPerk
{
    /// <summary>In metres.</summary>
    public float radius = 5;

    public override string NameKey => "KAMIKAZE";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => IsActive() ? AddPercents(damage) : damage;

    public override bool IsActive()
    {
        if (FP_Controller.Instance.OrNone() is not { } player)
            return false;
        foreach (var target in Damageable.All)
            if (target is { Side: Damageable.UnitSide.Zombies, IsPlayer: false, IsAlive: true }
                && Vector3.Distance(target.Transform.Position, player.Transform.Position) <= radius)
                return true;
        return false;
    }
}
