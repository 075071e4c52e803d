namespace Korvath;

// How the hands fill the magazine.
public abstract partial class AbstractWeapon
{
    protected bool _outOfAmmo;

    private bool _isAimNeed;
    private bool _needZoomAfterReload;
    private bool _wasReloadHeld;

    /// <summary>He wants to load, and may have to wait for his hands. Another shot makes it void,
    /// which only he fires then: a gun that fires by itself would never let him load.</summary>
    private bool _isReloadAsked;

    /// <summary>He asked for it with the trigger down: that counts again when he has loaded, or pulls it anew.</summary>
    private bool _isPullOver;
    private double _lastReloadTime = double.NegativeInfinity;

    public virtual void Reload()
    {
        if (weaponData.casingOnReload)
            StartCasing();
        _animsContainer.SetInteger("NeedInsert", Magazine.Missing);
        _animsContainer.SetBool("StopReload", false);
        _animsContainer.Play("Reload");
    }

    /// <summary>The hands have finished loading.</summary>
    public void ReloadFinish()
    {
        _animsContainer.SetBool("StopReload", false);
        RefillAmmo();
    }

    /// <summary>Breaks a reload off.</summary>
    public virtual void ResetReload()
    {
        _weaponAnim.OrNone()?.Rebind();
        StopSound(WeaponSound.Reload, SoundStop.AtOnce);
        StopRoutine(_spawnCasingCor);
        StopRoutine(_bulletInMagTimerCor);
        _isReloading = false;
        _isAimNeed = false;
        Input?.ZoomSwitch(false);
    }

    /// <summary>One cartridge has been pushed in.</summary>
    public virtual void OnBulletInsert()
    {
        if (weaponData.usesInsert)
            Magazine.Insert();
    }

    /// <summary>Whoever was aiming when he reloaded takes aim again before he fires.</summary>
    public bool CheckReloadingAfterTime()
    {
        if (!weaponData.HasShootDelayAfterReload)
            return true;
        if (Time.Now - _lastReloadTime > weaponData.shootDelayAfterReloadIfZoom)
            _needZoomAfterReload = false;
        return !_needZoomAfterReload;
    }

    /// <summary>The magazine is filled without the hands, which come back: they would push in what is there already.</summary>
    private void EndLoading()
    {
        if (!IsActiveAndEnabled)
            return; // they may be loading another weapon
        _animsContainer.SetInteger("NeedInsert", 0);
        if (!_isReloading || weaponData.usesInsert)
            return;
        _animsContainer.SetBool("StopReload", true);
        StopSound(WeaponSound.Reload, SoundStop.Fading);
    }

    private void UpdateMagazine(PlayerInputController input)
    {
        var magazine = currentAmmoInMag;
        _outOfAmmo = magazine < 1;
        var hasRoom = magazine < Magazine.Size && currentAmmoInPack >= 1;
        if (input.Reload() && !_wasReloadHeld)
            _isPullOver = input.PullsTrigger();
        _isPullOver &= hasRoom;
        _wasReloadHeld = input.Reload();
        _isReloadAsked = hasRoom && (_isReloadAsked || input.Reload());
        var wantsToLoad = _outOfAmmo || input.Reload() || _isReloadAsked && !IsTriggerPulled; // who has pulled the trigger since wants his shot
        if (hasRoom && !_isReloading && wantsToLoad && Time.Now - _lastFired > weaponData.shootReloadDelay)
            Reload();
        if (_outOfAmmo && input.Shoot() && currentAmmoInPack <= 0)
            ShowNoAmmo();
    }

    private void FollowReload(AnimatorState state)
    {
        var isInserting = weaponData.usesInsert;
        if (isInserting && _isReloading && GetCount() > 0 && _animsContainer.GetInt("NeedInsert") > 0)
            _animsContainer.SetBool("StopReload", BreaksLoading || HoldsTrigger);
        if (state.Is("Reload"))
        {
            _isReloading = true;
            LowerSights();
        }
        else
        {
            if (!isInserting || state.Is("Idle"))
                _isReloading = false;
            if (!_isReloading)
                RaiseSights();
        }
        if (_isReloading)
            _lastReloadTime = Time.Now;
    }

    private void LowerSights()
    {
        if (!_isAimNeed)
            _isAimNeed = _needZoomAfterReload = Input?.Zoom() == true;
        Input?.ZoomSwitch(false);
    }

    private void RaiseSights()
    {
        if (!_isAimNeed)
            return;
        Input?.ZoomSwitch(true);
        _isAimNeed = false;
        ReloadFinish();
    }
}
