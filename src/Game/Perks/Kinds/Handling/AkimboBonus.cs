namespace Korvath;

/// <summary>Spare: no weapon comes in pairs. Without effect or texts, so no file of it is offered.</summary>
public class AkimboBonus : WeaponPerk
{
    public override string NameKey => "AKIMBO";

    public override bool HasCount => false;
}
