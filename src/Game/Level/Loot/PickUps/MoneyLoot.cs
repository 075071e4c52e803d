namespace Korvath;

/// <summary>A bundle of money, the more the later the level.</summary>
public class MoneyLoot : AbstractLoot
{
    private const int MoneyForLevel = 100;
    private const float NoticeTime = 3;

    [Authored] private int _moneyCount = 400;
    [Authored] private int _minRandomValue = -50;
    [Authored] private int _maxRandomValue = 150;

    /// <summary>The sum that was set for this once.</summary>
    private int? _specialMoneyCount;

    public void SetMoneyCount(int count) => _specialMoneyCount = count;

    public void ResetState() => _specialMoneyCount = null;

    protected override void OnTriggerAction()
    {
        var money = _specialMoneyCount ?? _moneyCount + MoneyForLevel * LevelNumber() + Chance.Range(_minRandomValue, _maxRandomValue);
        ResetState();
        _gameManager?.AddBattleMoney(money);
        _gameManager?.SaveLoot();
        HudMessages.ShowMoneyNotification(money, NoticeTime);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ResetState();
    }

    private static int LevelNumber() => LocationManager.Instance.OrNone()?.GetCurrentLocationContainer()?.serialNumber ?? 0;
}
