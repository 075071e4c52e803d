namespace Korvath;

/// <summary>Money for films. The first of its kind that a player meets.</summary>
public class MoneyOffer : AbstractAdOffer
{
    private const int FirstWave = 6;

    private readonly ShortageWatch _shortage;

    public MoneyOffer() => _shortage = new ShortageWatch(this, () => _isShopOpened);

    public static MoneyOffer? Instance => SceneInstance<MoneyOffer>.Get();

    public override int Owned => PlayerDataManager.Data.Money;

    protected override Storage.StoredInt WatchCount => _playerData.MoneyOfferWatchCount;

    protected override Storage.StoredBool ShowedAgain => _playerData.IsMoneyOfferShowedAgain;

    protected override OfferType Type => OfferType.Money;

    protected override AdOfferItem? Settings => _playerOfferSettingsData?.moneyOfferSettings;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<MoneyOfferButtonContainer>.Get();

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

    protected override int FindTriggerAgain() => _shortage.FindTrigger();

    protected override AdOfferWindow? CreateWindow() => UIManager.MoneyOfferWindow();

    protected override void OnCreated()
    {
        base.OnCreated();
        _shortage.Begin();
    }

    protected override void OnDestroyed()
    {
        _shortage.End();
        base.OnDestroyed();
    }

    protected override void OnPlayerBaseEntered()
    {
        base.OnPlayerBaseEntered();
        _shortage.OnPlayerBaseEntered();
    }
}
