namespace Korvath;

/// <summary>Its barrels must turn before it fires. It never reloads.</summary>
public class MinigunWeapon : FirearmWeapon
{
    private const string SpinUp = "Spin Up";

    private bool _isMinigunSpinUpStarted;
    private bool _isMinigunSpinDownStarted;

    private bool _isMinigunShooting => _handsAnim.GetState().Is("Spin");

    private bool _isMinigunSpinUp => _handsAnim.GetState().Is(SpinUp);

    private bool _isMinigunSpinDown => _handsAnim.GetState().Is("Spin Down");

    public override void InitSound()
    {
        base.InitSound();
        _sounds.Create(WeaponSound.SpinUp, weaponData.spinUpSoundEvent);
        _sounds.Create(WeaponSound.SpinLoop, weaponData.spinLoopSoundEvent);
        _sounds.Create(WeaponSound.SpinDown, weaponData.spinDownSoundEvent);
    }

    public override bool CanShoot() => AreHandsFree;

    /// <summary>Runs with and without the trigger, so that the barrels can slow down.</summary>
    public override void Shoot()
    {
        if (Input?.Shoot() == true && currentAmmoInMag >= 1)
            Turn();
        else
            LetGo();
    }

    public override void Reload() { }

    /// <summary>Ends the sound of the barrels when the player runs or jumps: <see cref="Shoot"/> isn't called then.</summary>
    public override void UpdateParams()
    {
        base.UpdateParams();
        if (!_isMinigunShooting && IsSoundPlaying(WeaponSound.SpinLoop))
            StopSound(WeaponSound.SpinLoop, SoundStop.Fading);
    }

    protected override void OnEnabled()
    {
        if (!_isInitialized)
            return;
        base.OnEnabled();
        (_isMinigunSpinUpStarted, _isMinigunSpinDownStarted) = (false, false);
        StopSpinning();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopSpinning();
    }

    private void Turn()
    {
        if (IsTimeToFire)
        {
            if (_isMinigunShooting)
                Shot();
            MarkFired();
        }
        if (_isMinigunShooting && !IsSoundPlaying(WeaponSound.SpinLoop))
            PlaySound(WeaponSound.SpinLoop);
        _animsContainer.SetBool(SpinUp, true);
        if (_isMinigunSpinUp && !_isMinigunSpinUpStarted)
        {
            _isMinigunSpinUpStarted = true;
            PlaySound(WeaponSound.SpinUp);
        }
        _isMinigunSpinDownStarted = false;
    }

    private void LetGo()
    {
        _animsContainer.SetBool(SpinUp, false);
        if (_isMinigunSpinDown && !_isMinigunSpinDownStarted)
        {
            _isMinigunSpinDownStarted = true;
            StopSound(WeaponSound.SpinUp, SoundStop.AtOnce);
            PlaySound(WeaponSound.SpinDown);
        }
        _isMinigunSpinUpStarted = false;
    }

    private void StopSpinning()
    {
        StopSound(WeaponSound.SpinUp, SoundStop.AtOnce);
        StopSound(WeaponSound.SpinLoop, SoundStop.Fading);
        StopSound(WeaponSound.SpinDown, SoundStop.AtOnce);
    }
}
