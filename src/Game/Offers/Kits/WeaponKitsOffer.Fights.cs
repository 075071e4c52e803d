namespace Korvath;

// What fights tell about the player: who has died, or fought very long, is reminded of the offer once.
public partial class WeaponKitsOffer
{
    /// <summary>Seconds.</summary>
    private const float LongWave = 300;

    private bool _isWaveNow;
    private float _currentTimer;
    private float _maxTimerResult;

    /// <summary>At each death that counts.</summary>
    public static void AddDeathTriggerCounter()
    {
        _playerData.PlayerDeathCombo.Increase();
        _playerData.LastWavePlayerDead.Value = GlobalWave;
    }

    public override bool CanShowWindowAgain()
    {
        if (_isShopOpened || !IsOfferActive() || _playerData.IsWeaponKitOfferShowedAgain.Value)
            return false;
        var hasDied = PlayerHealthController.Instance.OrNone()?.isDeadLastGame == true;
        if (!hasDied && _maxTimerResult <= LongWave)
            return false;
        showAgainTriggerId = hasDied ? 1 : 2;
        return true;
    }

    public override void ShowWindowAgain()
    {
        _playerData.IsWeaponKitOfferShowedAgain.Value = true;
        OpenWindow();
    }

    protected override void OnPlayerBaseEntered()
    {
        base.OnPlayerBaseEntered();
        _isWaveNow = false;
    }

    protected override void OnUpdate()
    {
        if (_isWaveNow)
            _currentTimer += Time.Delta;
    }

    private static int GlobalWave => GameplayManager.Instance.OrNone()?.currentGlobalWave ?? 0;

    private static void ResetTriggers()
    {
        _playerData.PlayerDeathCombo.ResetValue();
        _playerData.LastWavePlayerDead.Value = 0;
        _playerData.LastGlobalWaveWeaponOfferTriggered.Value = GlobalWave;
    }

    private void FollowFights()
    {
        if (GameplayManager.Instance is not { } game)
            return;
        game.OnPlayerLocationEntered.Add(OnPlayerLocationEntered);
        game.OnWaveStarted.Add(OnWaveStarted);
        game.OnWaveFinished.Add(OnWaveFinished);
    }

    private void LeaveFights()
    {
        if (GameplayManager.Instance is not { } game)
            return;
        game.OnPlayerLocationEntered.Remove(OnPlayerLocationEntered);
        game.OnWaveStarted.Remove(OnWaveStarted);
        game.OnWaveFinished.Remove(OnWaveFinished);
    }

    private void OnPlayerLocationEntered() => (_isWaveNow, _maxTimerResult) = (false, 0);

    private void OnWaveStarted() => _isWaveNow = true;

    private void OnWaveFinished(bool success)
    {
        _isWaveNow = false;
        _maxTimerResult = success ? Math.Max(_maxTimerResult, _currentTimer) : 0;
        _currentTimer = 0;
    }
}
