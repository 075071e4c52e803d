namespace UniUnit;

/// <summary>Strikes at once, without waiting for its clip.</summary>
public class Empty : ContactWeapon
{
    public override void Use()
    {
        SetPlacement();
        onUse.Raise();
        Animation.Attack("MeleeAttack");
        StrikeAround();
        onUse.Raise();
    }
}
