namespace Korvath;

// Which fields mean anything for which kind of weapon. A weapon without a class counts as one that aims and reloads.
public partial class WeaponItemData
{
    public bool HasBullets => weaponClass is WeaponItemClass.Firearm or WeaponItemClass.Minigun or WeaponItemClass.Projectile or WeaponItemClass.Shotgun;

    public bool HasCasing => HasBullets;

    public bool HasMuzzle => HasBullets && !isProjectileWeapon;

    public bool HasBulletForDeparture => isFirearmWeapon || isMinigunWeapon;

    public bool HasAim => HasBullets && !isMinigunWeapon;

    public bool HasShotSound => !isMeleeWeapon;

    public bool HasNoBulletSound => !isMeleeWeapon;

    public bool HasReloadSound => weaponClass is not (WeaponItemClass.Melee or WeaponItemClass.Minigun or WeaponItemClass.Throwing);

    /// <summary>Aiming again takes time.</summary>
    public bool HasShootDelayAfterReload => HasReloadSound && !isFlamethrowerWeapon;

    public bool HasMagInSFX => reloadSoundType is WeaponReloadSoundType.StandardMag or WeaponReloadSoundType.MachineGun;

    public bool HasMagOutSFX => HasMagInSFX;

    public bool HasBoltChargeSFX => HasMagInSFX;

    public bool HasMagOpenSFX => reloadSoundType is WeaponReloadSoundType.Barrel or WeaponReloadSoundType.Shotgun;

    public bool HasMagCloseSFX => HasMagOpenSFX;

    public bool HasBulletsInSFX => reloadSoundType is WeaponReloadSoundType.Barrel or WeaponReloadSoundType.MachineGun;

    public bool HasBulletsOutSFX => HasBulletsInSFX;

    public bool HasBulletInsertSFX => reloadSoundType == WeaponReloadSoundType.Shotgun;

    public bool HasReloadSFX => reloadSoundType == WeaponReloadSoundType.FullReload;

    public bool HasCoverOpenSFX => reloadSoundType == WeaponReloadSoundType.MachineGun;

    public bool HasCoverCloseSFX => HasCoverOpenSFX;
}
