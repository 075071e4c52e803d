namespace Korvath;

/// <summary>What a weapon has to fire, and how its magazine is filled from the reserve.
/// The store is asked for at every read and write, since it changes under a living weapon.</summary>
public sealed class Magazine(WeaponItemData weapon, Func<ICartridgeStore> store)
{
    /// <summary>What an endless reserve reports.</summary>
    public const int Endless = 9999;

    /// <summary>A blade counts as loaded.</summary>
    public int Loaded
    {
        get => weapon.isMeleeWeapon ? 1 : Math.Max(0, store().Loaded);
        set => store().Loaded = value;
    }

    public int Reserve
    {
        get => Math.Max(0, store().Reserve ?? 0);
        set => store().Reserve = value;
    }

    /// <summary>How many cartridges fit in, with what perks add.</summary>
    public int Size => WithPercent(weapon.maxAmmoInMag, Perks.GetParameterWeapon<AmmoMaxInMagIncreaseBonus>(weapon.itemID));

    public int LargestReserve =>
        weapon.isMeleeWeapon ? 1 : Size * WithPercent(weapon.maxUnit, Perks.GetParameterWeapon<AmmoMaxInPackIncreaseBonus>(weapon.itemID));

    public bool IsFull => Loaded >= Size;

    /// <summary>How many cartridges a reload can push in.</summary>
    public int Missing => Math.Min(Size - Loaded, Reserve);

    /// <summary>What fires without reloading has all its cartridges in it, however many.</summary>
    private bool HoldsAll => weapon.isMinigunWeapon;

    private static AbstractAbilities Perks => GameplayManager.Abilities;

    /// <summary>Takes over what the store has, as far as it fits in. A new weapon comes with its first reserve.</summary>
    public void Begin()
    {
        if (weapon.isMeleeWeapon)
            return;
        Loaded = HoldsAll ? Loaded : Math.Min(Loaded, Size);
        Reserve = store().Reserve is { } left ? Math.Clamp(left, 0, LargestReserve) : Size * weapon.maxUnitStart;
        Fill();
    }

    /// <summary>Fills the magazine from the reserve, but for what is still to be pushed in.</summary>
    public void Fill(int stillToInsert = 0)
    {
        if (weapon.isMeleeWeapon)
            return;
        var all = Loaded + Reserve;
        Loaded = HoldsAll ? all : Math.Clamp(Size - stillToInsert, 0, all);
        Reserve = all - Loaded;
    }

    /// <summary>Adds magazines that were found or bought.</summary>
    public void Add(int magazines)
    {
        if (Reserve + Loaded >= LargestReserve)
            return;
        Reserve += magazines * Size;
        if (Reserve + Loaded > LargestReserve)
            Reserve = LargestReserve - Size;
        if (weapon.maxUnit == 1)
            (Loaded, Reserve) = (Size, 0);
    }

    /// <summary>One cartridge has been pushed in. What a perk adds to the magazine comes at the end.</summary>
    public void Insert()
    {
        if (Loaded >= weapon.maxAmmoInMag || Reserve <= 0)
            return;
        Loaded++;
        Reserve--;
    }

    private static int WithPercent(int value, int percent) => value + (int)(value / 100f * percent);
}
