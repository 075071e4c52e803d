namespace Korvath;

/// <summary>Money for films. The first of its kind that a player meets.</summary>
public class MoneyOffer : AbstractAdOffer
{
    private const int FirstWave = 6;
    private const int LittleMoney = 2000;

    /// <summary>The slots of the weapons that one reloads.</summary>
    private static readonly int[] LoadedSlots = [1, 2, 3];

    private readonly FollowedValue _money;
    private int _prevMoneyCount = -1;

    /// <summary>Money has gone in a shop since he came home.</summary>
    private bool _playerMoneySpent;

    public MoneyOffer() => _money = new FollowedValue(this, static save => save.MoneyValue, OnMoneyChanged);

    public static MoneyOffer? Instance => SceneInstance<MoneyOffer>.Get();

    public override int Owned => PlayerDataManager.Data.Money;

    protected override Storage.StoredInt WatchCount => _playerData.MoneyOfferWatchCount;

    protected override Storage.StoredBool ShowedAgain => _playerData.IsMoneyOfferShowedAgain;

    protected override OfferType Type => OfferType.Money;

    protected override AdOfferItem? Settings => _playerOfferSettingsData?.moneyOfferSettings;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<MoneyOfferButtonContainer>.Get();

    private bool HasSpentTooMuch => _isShopOpened && _playerMoneySpent && Owned < LittleMoney;

    private bool HasNotEnoughAmmoTrigger => !_isShopOpened && LoadedSlots.Count(static slot => IsShortOfAmmo(slot)) >= 2;

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        _playerData.IsMoneyOfferShowedEver.Value = true;
        _playerData.IsMoneyOfferShowed.Value = true;
    }

    protected override int FindTrigger()
    {
        if (!IsMoneyOfferTriggered)
            return LocationManager.Instance.OrNone()?.IsStoryModeWavePassed(1, FirstWave) == true ? 0 : NoTrigger;
        var trigger = FindTriggerAgain();
        return trigger == NoTrigger && IsReserveTrigger ? 3 : trigger;
    }

    protected override int FindTriggerAgain() => HasSpentTooMuch ? 1 : HasNotEnoughAmmoTrigger ? 2 : NoTrigger;

    protected override AdOfferWindow? CreateWindow() => UIManager.MoneyOfferWindow();

    protected override void OnCreated()
    {
        base.OnCreated();
        _money.Begin();
    }

    protected override void OnDestroyed()
    {
        _money.End();
        base.OnDestroyed();
    }

    protected override void OnPlayerBaseEntered()
    {
        base.OnPlayerBaseEntered();
        _playerMoneySpent = false;
    }

    /// <summary>Less than two magazines are left. What never runs out isn't short.</summary>
    private static bool IsShortOfAmmo(int slot) =>
        Inventory.Instance.OrNone()?.GetItemByShortcutID(slot) is AbstractWeapon weapon && weapon.Exists() && weapon.GetCount() / Math.Max(1, weapon.weaponData.maxAmmoInMag) < 2;

    private void OnMoneyChanged(int money)
    {
        _playerMoneySpent |= _isShopOpened && money < _prevMoneyCount;
        _prevMoneyCount = money;
    }
}
