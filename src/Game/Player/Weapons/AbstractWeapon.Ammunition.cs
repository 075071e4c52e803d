namespace Korvath;

// Magazine and reserve: where they are kept, and how one is filled from the other.
public abstract partial class AbstractWeapon
{
    /// <summary>What an endless reserve reports.</summary>
    public const int Endless = 9999;

    protected bool _outOfAmmo;

    private int _currentAmmoInMag;
    private bool _isAimNeed;
    private bool _needZoomAfterReload;
    private double _lastReloadTime = double.NegativeInfinity;

    public int maxAmmoInPack { get; set; }

    public int currentAmmoInMag
    {
        get
        {
            if (weaponData.isMeleeWeapon)
                return 1;
            if (HasEndlessReserve)
                return weaponData.isMinigunWeapon ? Endless : _currentAmmoInMag;
            return Math.Max(0, Saved.GetCurrentAmmoInMag(ItemID));
        }
        set
        {
            if (HasEndlessReserve)
                _currentAmmoInMag = value;
            else
                Saved.SetCurrentAmmoInMag(ItemID, value);
        }
    }

    public int currentAmmoInPack
    {
        get => HasEndlessReserve ? Endless : Math.Max(0, Saved.GetCurrentAmmoInPack(ItemID));
        set
        {
            if (!HasEndlessReserve)
                Saved.SetCurrentAmmoInPack(ItemID, value);
        }
    }

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    /// <summary>Asked at every read and write, since the answer changes under a living weapon.</summary>
    private bool HasEndlessReserve => weaponData.IsInfiniteAmmo() || GameplayManager.Instance.OrNone()?.mission.OrNone() is DailyMission;

    private int FullMagazine => WithPercent(weaponData.maxAmmoInMag, Perks.GetParameterWeapon<AmmoMaxInMagIncreaseBonus>(ItemID));

    /// <summary>Works out what fits in and fills the magazine.</summary>
    public void InitAmmo()
    {
        var isMelee = weaponData.isMeleeWeapon;
        var magazine = FullMagazine;
        maxAmmoInPack = isMelee ? 1 : magazine * WithPercent(weaponData.maxUnit, Perks.GetParameterWeapon<AmmoMaxInPackIncreaseBonus>(ItemID));
        if (!isMelee)
        {
            if (Saved.HasSavedAmmoInMag(ItemID))
                currentAmmoInMag = Math.Clamp(currentAmmoInMag, 0, magazine);
            currentAmmoInPack = Saved.HasSavedAmmoInPack(ItemID)
                ? Math.Clamp(currentAmmoInPack, 0, maxAmmoInPack)
                : magazine * weaponData.maxUnitStart;
        }
        _handsAnim.SetInt("NeedInsert", 0);
        RefillAmmo();
    }

    /// <summary>Fills the magazine from the reserve.</summary>
    public virtual void RefillAmmo()
    {
        if (weaponData.isMeleeWeapon)
            return;
        var left = currentAmmoInMag;
        if (left >= 1)
            currentAmmoInMag = 0;
        else
            left = 0;
        var wanted = FullMagazine - (weaponData.usesInsert ? Math.Max(0, _animsContainer.GetInt("NeedInsert")) : 0);
        var reserve = currentAmmoInPack;
        var isEnough = reserve >= wanted || wanted < left + reserve;
        currentAmmoInMag = isEnough ? wanted : left + reserve;
        currentAmmoInPack = isEnough ? left + reserve - wanted : 0;
    }

    /// <summary>Adds magazines that were found or bought.</summary>
    public void AddMag(int count)
    {
        RefillAmmo();
        var magazine = FullMagazine;
        if (currentAmmoInPack + currentAmmoInMag < maxAmmoInPack)
        {
            currentAmmoInPack += count * magazine;
            if (currentAmmoInPack + currentAmmoInMag > maxAmmoInPack)
                currentAmmoInPack = maxAmmoInPack - magazine;
            if (weaponData.maxUnit == 1)
                (currentAmmoInMag, currentAmmoInPack) = (magazine, 0);
        }
        RefillAmmo();
    }

    public void CheckAmmoOnDeath() => RefillAmmo();

    public virtual void Reload()
    {
        if (weaponData.casingOnReload)
            StartCasing();
        _animsContainer.SetInteger("NeedInsert", Math.Min(FullMagazine - currentAmmoInMag, currentAmmoInPack));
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

    /// <summary>One cartridge has been pushed in. What a perk adds to the magazine comes at the end.</summary>
    public virtual void OnBulletInsert()
    {
        if (!weaponData.usesInsert || currentAmmoInMag >= weaponData.maxAmmoInMag || currentAmmoInPack <= 0)
            return;
        currentAmmoInMag++;
        currentAmmoInPack--;
    }

    public virtual void OnBuyAmmo() { }

    /// <summary>Whoever was aiming when he reloaded takes aim again before he fires.</summary>
    public bool CheckReloadingAfterTime()
    {
        if (!weaponData.HasShootDelayAfterReload)
            return true;
        if (Time.Now - _lastReloadTime > weaponData.shootDelayAfterReloadIfZoom)
            _needZoomAfterReload = false;
        return !_needZoomAfterReload;
    }

    protected virtual void ShowNoAmmo()
    {
        if (IsSoundPlaying(WeaponSound.Reload) || IsSoundPlaying(WeaponSound.NoBullet))
            return;
        AmmoCountView.Instance.OrNone()?.AnimateNoAmmo();
        PlaySound(WeaponSound.NoBullet);
    }

    private void UpdateMagazine(PlayerInputController input)
    {
        var magazine = currentAmmoInMag;
        _outOfAmmo = magazine < 1;
        var canReload = !_isReloading && Time.Now - _lastFired > weaponData.shootReloadDelay && currentAmmoInPack >= 1;
        if (canReload && (_outOfAmmo || input.Reload() && magazine < FullMagazine))
            Reload();
        if (_outOfAmmo && input.Shoot() && currentAmmoInPack <= 0)
            ShowNoAmmo();
    }

    private void FollowReload(AnimatorState state)
    {
        var isInserting = weaponData.usesInsert;
        if (isInserting && _isReloading && GetCount() > 0 && _animsContainer.GetInt("NeedInsert") > 0)
            _animsContainer.SetBool("StopReload", Input?.Shoot() == true);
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

    private static int WithPercent(int value, int percent) => value + (int)(value / 100f * percent);
}
