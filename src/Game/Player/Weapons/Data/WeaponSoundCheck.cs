namespace Korvath;

/// <summary>Sounds that a weapon lacks, and those that nobody would ever hear of it.</summary>
internal sealed class WeaponSoundCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var weapon in content.AllAssets<WeaponItemData>())
            foreach (var (field, sound, isHeard) in SoundsOf(weapon))
                if (isHeard && !sound.IsValid)
                    content.Report(weapon, $"{field}: it is heard without one");
                else if (!isHeard && sound.IsValid)
                    content.Report(weapon, $"{field}: a {weapon.weaponClass} with the reloadSoundType {weapon.reloadSoundType} never plays it");
    }

    private static (string Field, SoundReference Sound, bool IsHeard)[] SoundsOf(WeaponItemData weapon)
    {
        var loads = weapon.HasReloadSound;
        return
        [
            (nameof(weapon.shotSoundEvent), weapon.shotSoundEvent, weapon.HasShotSound),
            (nameof(weapon.noBulletSoundEvent), weapon.noBulletSoundEvent, weapon.HasNoBulletSound),
            (nameof(weapon.aimOnSFXEvent), weapon.aimOnSFXEvent, weapon.HasAim),
            (nameof(weapon.aimOffSFXEvent), weapon.aimOffSFXEvent, weapon.HasAim),
            (nameof(weapon.spinUpSoundEvent), weapon.spinUpSoundEvent, weapon.isMinigunWeapon),
            (nameof(weapon.spinLoopSoundEvent), weapon.spinLoopSoundEvent, weapon.isMinigunWeapon),
            (nameof(weapon.spinDownSoundEvent), weapon.spinDownSoundEvent, weapon.isMinigunWeapon),
            (nameof(weapon.meleeAttackLeftSFXEvent), weapon.meleeAttackLeftSFXEvent, weapon.isMeleeWeapon),
            (nameof(weapon.meleeAttackRightSFXEvent), weapon.meleeAttackRightSFXEvent, weapon.isMeleeWeapon),
            (nameof(weapon.meleeAttackThrustSFXEvent), weapon.meleeAttackThrustSFXEvent, weapon.isMeleeWeapon),
            (nameof(weapon.meleeAttackOverheadSFXEvent), weapon.meleeAttackOverheadSFXEvent, weapon.isMeleeWeapon),
            (nameof(weapon.magInSFXEvent), weapon.magInSFXEvent, loads && weapon.HasMagInSFX),
            (nameof(weapon.magOutSFXEvent), weapon.magOutSFXEvent, loads && weapon.HasMagOutSFX),
            (nameof(weapon.boltChargeSFXEvent), weapon.boltChargeSFXEvent, loads && weapon.HasBoltChargeSFX),
            (nameof(weapon.magOpenSFXEvent), weapon.magOpenSFXEvent, loads && weapon.HasMagOpenSFX),
            (nameof(weapon.magCloseSFXEvent), weapon.magCloseSFXEvent, loads && weapon.HasMagCloseSFX),
            (nameof(weapon.bulletsInSFXEvent), weapon.bulletsInSFXEvent, loads && weapon.HasBulletsInSFX),
            (nameof(weapon.bulletsOutSFXEvent), weapon.bulletsOutSFXEvent, loads && weapon.HasBulletsOutSFX),
            (nameof(weapon.bulletInsertSFXEvent), weapon.bulletInsertSFXEvent, loads && weapon.HasBulletInsertSFX),
            (nameof(weapon.reloadSFXEvent), weapon.reloadSFXEvent, loads && weapon.HasReloadSFX),
            (nameof(weapon.coverOpenSFXEvent), weapon.coverOpenSFXEvent, loads && weapon.HasCoverOpenSFX),
            (nameof(weapon.coverCloseSFXEvent), weapon.coverCloseSFXEvent, loads && weapon.HasCoverCloseSFX),
        ];
    }
}
