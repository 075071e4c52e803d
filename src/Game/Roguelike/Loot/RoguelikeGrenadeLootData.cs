namespace Korvath;

/// <summary>Grenades, as good as the place in which they lie.</summary>
public partial class RoguelikeGrenadeLootData : RoguelikeAbstractLootData
{
    public GrenadeBonus grenadeBonus;

    public WeaponItemData? GetWeapon() => grenadeBonus.GetGrenade();
}
