namespace Korvath;

/// <summary>A place of the player's arsenal. Hits name its object as their attacker.</summary>
public partial class WeaponSlot : Component
{
    [RunTime] public AbstractWeapon? currentWeapon;
}
