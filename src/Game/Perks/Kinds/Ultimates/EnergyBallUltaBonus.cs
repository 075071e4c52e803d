namespace Korvath;

/// <summary>A slow ball of energy that strikes with lightning and bursts.</summary>
public class EnergyBallUltaBonus : AbstractUltimateBonus
{
    public bool lightningKillsSimpleZombies;
    public int explosionDamage;
    public int explosionDamageOnBoss;
    public bool damageOnPercent = true;
    /// <summary>In metres.</summary>
    public int damageRadius = 10;
    public int damageForce = 10;
    public DamageType damageType = DamageType.Explosion;
    /// <summary>50 of it are 1 m/s for a ball of 1 kg.</summary>
    public float velocityForce = 1000;
    [Optional] public GameObject? bulletPrefab;

    public override bool HasWeapon => true;

    public override string NameKey => "ENERGY_BALL_ULTA";

    public override string? FindFault() => base.FindFault() ?? FaultOfReach(nameof(damageRadius), damageRadius);

    public override void Use(Transform point)
    {
        if (Create(bulletPrefab, point.Position, point.Rotation)?.GetComponent<EnergyBallProjectileController>() is not { } ball)
            return;
        ball.lightningKillsSimpleZombies = lightningKillsSimpleZombies;
        ball.explosionDamage = explosionDamage;
        ball.explosionDamageOnBoss = explosionDamageOnBoss + (Upgrades?.GetDamageOnBoss() ?? 0);
        ball.damageOnPercent = damageOnPercent;
        ball.damageType = damageType;
        (ball.velocityForce, ball.radius, ball.damageForce) = (velocityForce, damageRadius, damageForce);
    }
}
