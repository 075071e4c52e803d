namespace Korvath;

/// <summary>Projectiles with larger and stronger explosions: more damage, in percent.</summary>
public class NukeBonus : WeaponPerk
{
    /// <summary>In percent.</summary>
    public int radiusIncrease = 10;
    /// <summary>Shown in place of every other explosion of the projectile.</summary>
    [Optional] public GameObject? fx;

    public override string NameKey => "NUKE";

    public override float ChangeDamage(float damage, AbstractWeapon weapon, bool isSimpleZombie) => AddPercents(damage);
}
