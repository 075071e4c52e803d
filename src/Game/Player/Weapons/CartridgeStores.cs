namespace Korvath;

/// <summary>Where the cartridges of one weapon are counted.</summary>
public interface ICartridgeStore
{
    int Loaded { get; set; }

    /// <summary>None for a weapon that has never had a reserve.</summary>
    int? Reserve { get; set; }
}

/// <summary>The player's record: what is fired is gone.</summary>
public sealed class SavedCartridges(int itemID) : ICartridgeStore
{
    public int Loaded
    {
        get => Saved.GetCurrentAmmoInMag(itemID);
        set => Saved.SetCurrentAmmoInMag(itemID, value);
    }

    public int? Reserve
    {
        get => Saved.HasSavedAmmoInPack(itemID) ? Saved.GetCurrentAmmoInPack(itemID) : null;
        set => Saved.SetCurrentAmmoInPack(itemID, value ?? 0);
    }

    private static Records.Items Saved => PlayerDataManager.Data.Items;
}

/// <summary>A reserve without an end. What fires without reloading has no magazine either.</summary>
public sealed class EndlessCartridges(bool hasMagazine) : ICartridgeStore
{
    private int _loaded;

    public int Loaded
    {
        get => hasMagazine ? _loaded : Magazine.Endless;
        set => _loaded = value;
    }

    public int? Reserve
    {
        get => Magazine.Endless;
        set { }
    }
}

/// <summary>What the player carries in a run. A weapon that isn't in it has nothing, and leaves nothing there.</summary>
public sealed class RunCartridges(WeaponItemData weapon) : ICartridgeStore
{
    public int Loaded
    {
        get => Carried?.AmmoInMag ?? 0;
        set => Carried?.SetAmmoInMag(value);
    }

    public int? Reserve
    {
        get => Carried?.AmmoInPack ?? 0;
        set => Carried?.SetAmmoInPack(value ?? 0);
    }

    private Weapon? Carried => RoguelikeManager.Items.GetWeaponByID(weapon.itemID);
}
