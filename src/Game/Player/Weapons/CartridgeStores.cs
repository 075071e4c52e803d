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
