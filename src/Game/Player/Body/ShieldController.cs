namespace Korvath;

/// <summary>The player's energy shield: it takes the hits its perk lists until its own health is spent.</summary>
public partial class ShieldController : Component
{
    private ShieldBonus? _bonus;
    private float _shieldHealth;
    private float _shieldHealthMax;

    public static ShieldController? Instance => SceneInstance<ShieldController>.Get();

    public bool Active { get; private set; }

    public void Activate(ShieldBonus bonus)
    {
        _bonus = bonus;
        _shieldHealth = _shieldHealthMax = bonus.value;
        Active = true;
    }

    /// <summary>Switches the shield off and takes its perk away.</summary>
    public void Deactivate()
    {
        GameplayManager.Abilities.Remove<ShieldBonus>();
        Active = false;
    }

    /// <summary>A hit larger than what is left is absorbed whole.</summary>
    public void ApplyDamage(DamageImpact impact)
    {
        _shieldHealth -= impact.damageValue;
        if (_shieldHealth > 0)
            return;
        _shieldHealth = 0;
        Deactivate();
    }

    /// <summary>Whether the last shield's perk lists this kind of hit; says nothing about the shield being on.</summary>
    public bool HasShieldProtection(DamageType type) => _bonus?.damageTypeProtectionList.Contains(type) == true;
}
