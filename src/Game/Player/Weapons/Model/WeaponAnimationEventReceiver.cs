namespace Korvath;

/// <summary>Stands beside the weapon's animator and passes on what its clips call.</summary>
public class WeaponAnimationEventReceiver : Component
{
    private AbstractWeapon? _weapon;

    public AbstractWeapon? weapon
    {
        get
        {
            if (!_weapon.Exists())
                _weapon = GetComponentAbove<AbstractWeapon>(withHidden: true);
            return _weapon;
        }
    }

    public MeleeWeapon? meleeWeapon => weapon as MeleeWeapon;

    public void ReloadFinish() => weapon?.ReloadFinish();

    public void BulletInsert() => weapon?.OnBulletInsert();

    public void AimOnSFX() => weapon?.AimOnSFX();

    public void AimOffSFX() => weapon?.AimOffSFX();

    public void MagInSFX() => weapon?.MagInSFX();

    public void MagOutSFX() => weapon?.MagOutSFX();

    public void BoltChargeSFX() => weapon?.BoltChargeSFX();

    public void MagOpenSFX() => weapon?.MagOpenSFX();

    public void MagCloseSFX() => weapon?.MagCloseSFX();

    public void BulletsInSFX() => weapon?.BulletsInSFX();

    public void BulletsOutSFX() => weapon?.BulletsOutSFX();

    public void BulletInsertSFX() => weapon?.BulletInsertSFX();

    public void ReloadSFX() => weapon?.ReloadSFX();

    public void CoverOpenSFX() => weapon?.CoverOpenSFX();

    public void CoverCloseSFX() => weapon?.CoverCloseSFX();

    public void MeleeHit() => meleeWeapon?.MeleeHit();

    public void MeleeAttackLeft() => meleeWeapon?.MeleeAttackLeft();

    public void MeleeAttackRight() => meleeWeapon?.MeleeAttackRight();

    public void MeleeAttackThrust() => meleeWeapon?.MeleeAttackThrust();

    public void MeleeAttackOverhead() => meleeWeapon?.MeleeAttackOverhead();
}
