namespace Korvath;

/// <summary>Notices when the player has run short since he came home: of money in a shop, or else of ammunition.</summary>
internal sealed class ShortageWatch
{
    public const int None = -1;

    private const int LittleMoney = 2000;

    /// <summary>Less than so many magazines in at least so many of the slots whose weapons one reloads.</summary>
    private const int FewMagazines = 2;
    private const int EmptyWeapons = 2;
    private const int LoadedSlots = 3;

    private readonly Func<bool> _isShopOpened;
    private readonly FollowedValue _money;
    private int _prevMoneyCount = -1;
    private bool _playerMoneySpent;

    /// <param name="owner">With it the watch ends.</param>
    /// <param name="isShopOpened">The player has looked into a shop since he came home.</param>
    public ShortageWatch(Component owner, Func<bool> isShopOpened)
    {
        _isShopOpened = isShopOpened;
        _money = new FollowedValue(owner, static save => save.MoneyValue, OnMoneyChanged);
    }

    public void Begin() => _money.Begin();

    public void End() => _money.End();

    public void OnPlayerBaseEntered() => _playerMoneySpent = false;

    /// <summary>1 for money, 2 for ammunition, below 0 for neither.</summary>
    public int FindTrigger() => _isShopOpened()
        ? _playerMoneySpent && PlayerDataManager.Data.Money < LittleMoney ? 1 : None
        : Enumerable.Range(1, LoadedSlots).Count(IsShortOfAmmo) >= EmptyWeapons ? 2 : None;

    /// <summary>What never runs out isn't short.</summary>
    private static bool IsShortOfAmmo(int slot) =>
        Inventory.Instance.OrNone()?.GetItemByShortcutID(slot).OrNone() is AbstractWeapon weapon && weapon.GetCount() / Math.Max(1, weapon.weaponData.maxAmmoInMag) < FewMagazines;

    private void OnMoneyChanged(int money)
    {
        _playerMoneySpent |= _isShopOpened() && money < _prevMoneyCount;
        _prevMoneyCount = money;
    }
}
