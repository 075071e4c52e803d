namespace Korvath;

/// <summary>A wave of radiation around the player.</summary>
public class ReactorUltaBonus : AbstractUltimateBonus
{
    public int damage = 5;
    public int damageOnBoss;
    public bool damageOnPercent;
    public int damageForce = 10000;
    /// <summary>In metres.</summary>
    public float maxRadius = 10;
    public float scalingSpeed = 11;
    /// <summary>Seconds for which the wave stays when it has come that far.</summary>
    public float finishDelayTime = 1;
    [Optional] public GameObject? spherePrefab;

    public override string NameKey => "REACTOR_ULTA";

    public override string? FindFault() => FaultOfReach(nameof(maxRadius), maxRadius);

    public override void Use(Transform point)
    {
        if (Player is not { } player || Create(spherePrefab, player.Position, player.Rotation)?.GetComponent<ReactorFxController>() is not { } wave)
            return;
        wave.damage = damage;
        wave.damageOnBoss = damageOnBoss + (Upgrades?.GetDamageOnBoss() ?? 0);
        wave.damageOnPercent = damageOnPercent;
        wave.damageForce = damageForce;
        (wave.maxRadius, wave.scalingSpeed, wave.finishDelayTime) = (maxRadius, scalingSpeed, finishDelayTime);
        wave.Activate();
    }
}
