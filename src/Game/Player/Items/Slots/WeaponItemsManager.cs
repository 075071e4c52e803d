namespace Korvath;

/// <summary>The weapon slots and the weapon in hand.</summary>
public partial class WeaponItemsManager : AbstractItemsManager
{
    /// <summary>Another weapon is in hand, or none.</summary>
    [RunTime] public BindableEvent onWeaponChanged = new();

    public static WeaponItemsManager? Instance => SceneInstance<WeaponItemsManager>.Get();

    /// <summary>The weapon in hand, or none.</summary>
    public AbstractWeapon? currentWeaponItem { get; private set; }

    /// <summary>Ammunition of the first four slots comes out of the save and can run out.</summary>
    public bool IsSemiInfinitAmmo { get; private set; }

    public bool IsCurrentMeleeWeapon() => currentWeaponItem.OrNone()?.weaponData.isMeleeWeapon == true;

    /// <summary>No weapon has anything left to fire.</summary>
    public bool IsOutOfAmmo(bool ignoreGrenades) => false;

    public override void Init() { }

    public override void UseItemByItemID(int itemID, bool purchased) { }

    public override void StopUseItemByItemID(int itemID) { }
}
