namespace Korvath;

// What it has to fire.
public abstract partial class AbstractWeapon
{
    private Magazine? _magazine;
    private EndlessCartridges? _endlessCartridges;
    private SavedCartridges? _savedCartridges;
    private RunCartridges? _runCartridges;

    public int maxAmmoInPack => Magazine.LargestReserve;

    public int currentAmmoInMag
    {
        get => Magazine.Loaded;
        set => Magazine.Loaded = value;
    }

    public int currentAmmoInPack
    {
        get => Magazine.Reserve;
        set => Magazine.Reserve = value;
    }

    private Magazine Magazine => _magazine ??= new Magazine(weaponData, ChooseStore);

    /// <summary>Works out what fits in and fills the magazine.</summary>
    public void InitAmmo()
    {
        EndLoading();
        Magazine.Begin();
    }

    /// <summary>Fills the magazine from the reserve.</summary>
    public virtual void RefillAmmo() =>
        Magazine.Fill(weaponData.usesInsert && IsActiveAndEnabled ? Math.Max(0, _animsContainer.GetInt("NeedInsert")) : 0);

    /// <summary>Adds magazines that were found or bought.</summary>
    public void AddMag(int count)
    {
        EndLoading();
        RefillAmmo();
        Magazine.Add(count);
        RefillAmmo();
    }

    /// <summary>He begins anew with a full magazine, also if he was loading it shell by shell.</summary>
    public void CheckAmmoOnDeath()
    {
        _animsContainer.SetInteger("NeedInsert", 0);
        RefillAmmo();
    }

    public virtual void OnBuyAmmo() { }

    protected virtual void ShowNoAmmo()
    {
        if (IsSoundPlaying(WeaponSound.Reload) || IsSoundPlaying(WeaponSound.NoBullet))
            return;
        AmmoCountView.Instance.OrNone()?.AnimateNoAmmo();
        PlaySound(WeaponSound.NoBullet);
    }

    /// <summary>A run counts all that is fired. Neither the daily levels and the shooting range nor, outside the fights in which ammunition can run out, the first weapons do.</summary>
    private ICartridgeStore ChooseStore()
    {
        if (RoguelikeManager.IsRoguelikeNow)
            return _runCartridges ??= new RunCartridges(weaponData);
        if (weaponData.IsInfiniteAmmo() || GameplayManager.Instance.OrNone()?.mission.OrNone() is DailyMission || ShootingGalleryManager.IsPractising)
            return _endlessCartridges ??= new EndlessCartridges(hasMagazine: !weaponData.isMinigunWeapon) { Loaded = Magazine.Size };
        return _savedCartridges ??= new SavedCartridges(ItemID);
    }
}
