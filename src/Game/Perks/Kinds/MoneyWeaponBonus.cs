namespace Korvath;

/// <summary>Kills with this weapon pay money.</summary>
public partial class MoneyWeaponBonus : AbstractBonus
{
    /// <summary>Pays for a kill.</summary>
    public virtual void AddBonus(WeaponSlot slot) { }
}
