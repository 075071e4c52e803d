namespace Korvath;

/// <summary>A hole before the player that hurts, slows and swallows.</summary>
public class BlackHoleUltaBonus : AbstractUltimateBonus
{
    public int damage = 5;
    public int damageOnBoss;
    public bool damageOnPercent = true;
    /// <summary>Seconds between two hits.</summary>
    public float cooldownDamage = 1;
    public float lifetime = 10;
    /// <summary>In metres.</summary>
    public float damageRadius = 10;
    /// <summary>Its scale; it hangs as many metres higher.</summary>
    public float size = 7;
    [Optional] public GameObject? holePrefab;

    public override string NameKey => "BLACK_HOLE_ULTA";

    public override string? FindFault() => FaultOfReach(nameof(damageRadius), damageRadius);

    public override void Use(Transform point)
    {
        if (Player is { } player && FindGround(player.Position + player.Forward * Ahead) is { } ground)
            Create(holePrefab, ground, player.Rotation)?.GetComponent<BlackHole>()?.Init(this, Upgrades);
    }
}
