namespace Korvath;

/// <summary>An aura of acid around the player.</summary>
public class AcidAuraBonus : AuraBonus
{
    /// <summary>Shown on the units that it hurts.</summary>
    [Optional] public PoolObjectData? fxPrefab;

    public override string NameKey => "ACID_AURA";

    protected override DamageType HitType => DamageType.AcidAura;
}
