namespace Korvath;

/// <summary>Grenades, as good as the place in which they lie. Taken by a touch.</summary>
public partial class RoguelikeGrenadeLootData : RoguelikeAbstractLootData
{
    public GrenadeBonus grenadeBonus;

    public WeaponItemData? GetWeapon() => grenadeBonus.GetGrenade();
}
