namespace Korvath;

/// <summary>An aura of fire around the player.</summary>
public class FieryAuraBonus : AuraBonus
{
    public override string NameKey => "FIERY_AURA";

    protected override DamageType HitType => DamageType.FireAura;
}
