namespace Korvath;

/// <summary>A weapon of the player.</summary>
public abstract partial class AbstractWeapon : Component
{
    public WeaponItemData itemData;

    public bool isReloading { get; protected set; }
}
