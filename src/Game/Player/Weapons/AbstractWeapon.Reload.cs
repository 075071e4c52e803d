namespace Korvath;

// When a weapon is loaded, and how the hands do it.
public abstract partial class AbstractWeapon
{
    /// <summary>The player wants to load, and may have to wait for his hands.</summary>
    private EarlyPress _loadPress;

    /// <summary>He has asked for it with the trigger down, and who fires on would never load. That pull counts again when the gun is full; a new one always does.</summary>
    private bool _isPullOverruled;

    /// <summary>He would aim if he weren't loading.</summary>
    private bool _areSightsDue;

    /// <summary>Since then the hands raise the loaded gun to the eye. None if he wasn't aiming.</summary>
    private double? _aimsAgainSince;

    private void LoadIfWanted(PlayerInputController input)
    {
        HearReload(input);
        if (IsLoadWanted && CanLoad && !_isReloading && Time.Now - _lastFired > weaponData.shootReloadDelay)
            Reload();
        if (GetCount() < 1 && input.Shoot())
            ShowNoAmmo();
    }

    /// <summary>An empty gun loads by itself. Who has pulled the trigger after he had asked to load wants his shot first.</summary>
    private bool IsLoadWanted => currentAmmoInMag < 1 || Input?.Reload() == true || _loadPress.IsOpen && !IsTriggerPulled;

    private bool CanLoad => !Magazine.IsFull && currentAmmoInPack >= 1;

    private void HearReload(PlayerInputController input)
    {
        var isHeld = input.Reload();
        _isPullOverruled |= _loadPress.Follow(isHeld);
        _isPullOverruled &= input.PullsTrigger() && CanLoad;
        if (!CanLoad)
            _loadPress.Forget();
        else if (isHeld)
            _loadPress.Press(); // also for who has held the key since before there was room
    }

    public virtual void Reload()
    {
        if (weaponData.casingOnReload)
            StartCasing();
        _animsContainer.SetInteger("NeedInsert", Magazine.Missing);
        _animsContainer.SetBool("StopReload", false);
        _animsContainer.Play("Reload");
    }

    /// <summary>One cartridge has been pushed in.</summary>
    public virtual void OnBulletInsert()
    {
        if (weaponData.usesInsert)
            Magazine.Insert();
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
        _areSightsDue = false;
        Input?.ZoomSwitch(false);
    }

    /// <summary>Whoever was aiming when he reloaded takes aim again before he fires.</summary>
    public bool CheckReloadingAfterTime() =>
        !(weaponData.HasShootDelayAfterReload && Time.Now - _aimsAgainSince <= weaponData.shootDelayAfterReloadIfZoom);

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

    private void FollowReload(AnimatorState state)
    {
        var isInserting = weaponData.usesInsert;
        if (isInserting && _isReloading && GetCount() > 0 && _animsContainer.GetInt("NeedInsert") > 0)
            _animsContainer.SetBool("StopReload", BreaksLoading || HoldsTrigger);
        if (state.Is("Reload"))
        {
            _isReloading = true;
            _areSightsDue |= Input?.Zoom() == true;
            Input?.ZoomSwitch(false);
        }
        else if (!isInserting || state.Is("Idle"))
            _isReloading = false;
        if (_isReloading)
            _aimsAgainSince = _areSightsDue ? Time.Now : null;
        else if (_areSightsDue)
        {
            _areSightsDue = false;
            Input?.ZoomSwitch(true);
            ReloadFinish();
        }
    }
}
