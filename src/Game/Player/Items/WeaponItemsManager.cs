namespace Korvath;

/// <summary>The weapon slots and the weapon in hand.</summary>
public partial class WeaponItemsManager : Component
{
    /// <summary>Another weapon is in hand, or none.</summary>
    [RunTime] public BindableEvent onWeaponChanged = new();

    public static WeaponItemsManager? Instance => SceneInstance<WeaponItemsManager>.Get();

    /// <summary>The weapon in hand, or none.</summary>
    public AbstractWeapon? currentWeaponItem { get; private set; }

    public bool IsCurrentMeleeWeapon() => currentWeaponItem.OrNone()?.itemData.weaponClass == WeaponItemClass.Melee;

    /// <summary>No weapon has anything left to fire.</summary>
    public bool IsOutOfAmmo(bool ignoreGrenades) => false;
}
