namespace Korvath;

// What is heard of a weapon. Clips call the steps of a reload by name.
public abstract partial class AbstractWeapon
{
    protected readonly WeaponSounds _sounds = new();

    /// <summary>Makes all sounds anew.</summary>
    public virtual void InitSound()
    {
        ReleaseAllSounds();
        var data = weaponData;
        _sounds.Create(WeaponSound.Draw, data.drawSoundEvent);
        _sounds.Create(WeaponSound.Shot, data.shotSoundEvent);
        _sounds.Create(WeaponSound.NoBullet, data.noBulletSoundEvent);
        _sounds.Create(WeaponSound.AimOn, data.aimOnSFXEvent);
        _sounds.Create(WeaponSound.AimOff, data.aimOffSFXEvent);
        _sounds.Create(WeaponSound.MagIn, data.magInSFXEvent);
        _sounds.Create(WeaponSound.MagOut, data.magOutSFXEvent);
        _sounds.Create(WeaponSound.BoltCharge, data.boltChargeSFXEvent);
        _sounds.Create(WeaponSound.MagOpen, data.magOpenSFXEvent);
        _sounds.Create(WeaponSound.MagClose, data.magCloseSFXEvent);
        _sounds.Create(WeaponSound.BulletsIn, data.bulletsInSFXEvent);
        _sounds.Create(WeaponSound.BulletsOut, data.bulletsOutSFXEvent);
        _sounds.Create(WeaponSound.BulletInsert, data.bulletInsertSFXEvent);
        _sounds.Create(WeaponSound.Reload, data.reloadSFXEvent);
        _sounds.Create(WeaponSound.CoverOpen, data.coverOpenSFXEvent);
        _sounds.Create(WeaponSound.CoverClose, data.coverCloseSFXEvent);
    }

    public virtual void UpdateAllSoundAttributes() => _sounds.Place(GameObject);

    public virtual void ReleaseAllSounds() => _sounds.Release();

    /// <summary>Heard where a bullet strikes a body.</summary>
    protected virtual void EnemyImpactSFX(Vector3 position, bool headshot) { }

    public void AimOnSFX() => PlaySound(WeaponSound.AimOn);

    public void AimOffSFX() => PlaySound(WeaponSound.AimOff);

    public void MagInSFX() => PlaySound(WeaponSound.MagIn);

    public void MagOutSFX() => PlaySound(WeaponSound.MagOut);

    public void BoltChargeSFX() => PlaySound(WeaponSound.BoltCharge);

    public void MagOpenSFX() => PlaySound(WeaponSound.MagOpen);

    public void MagCloseSFX() => PlaySound(WeaponSound.MagClose);

    public void BulletsInSFX() => PlaySound(WeaponSound.BulletsIn);

    public void BulletsOutSFX() => PlaySound(WeaponSound.BulletsOut);

    public void BulletInsertSFX() => PlaySound(WeaponSound.BulletInsert);

    public void ReloadSFX() => PlaySound(WeaponSound.Reload);

    public void CoverOpenSFX() => PlaySound(WeaponSound.CoverOpen);

    public void CoverCloseSFX() => PlaySound(WeaponSound.CoverClose);

    protected bool IsSoundPlaying(WeaponSound sound) => _sounds.IsPlaying(sound);

    protected void PlaySound(WeaponSound sound) => _sounds.Play(sound);

    protected void StopSound(WeaponSound sound, SoundStop how) => _sounds.Stop(sound, how);
}
