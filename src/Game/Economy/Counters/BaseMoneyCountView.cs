namespace Korvath;

/// <summary>The player's money, in the hub. It rustles while it counts, and the cash register rings when something was bought.</summary>
public class BaseMoneyCountView : AbstractMoneyCountView
{
    /// <summary>Up to this difference each coin is heard.</summary>
    private const int SmallChange = 10;

    private static int _currentMoneyCount;

    [Optional] public SoundReference cashRegisterEvent;
    [Optional] public SoundReference cashRustleLoopEvent;
    [Optional] public SoundReference cashOneShotEvent;

    private readonly SoundEventItem _cashRustleLoopSound = new();
    private readonly FollowedValue _money;
    private bool initMoney;
    private bool _ringsEachCoin;
    private int _lastStep;

    public BaseMoneyCountView() => _money = new FollowedValue(this, static save => save.MoneyValue, OnMoneyChanged);

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    private static bool IsSilent => TutorialManager.Instance.OrNone() is { } tutorials
        && tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() < MainTutorial.Stage.InstallBody;

    /// <summary>Also makes the sounds anew, for new sound banks.</summary>
    protected virtual void InitSound()
    {
        ReleaseAllSounds();
        _cashRustleLoopSound.Init(cashRustleLoopEvent);
    }

    protected virtual void ReleaseAllSounds() => _cashRustleLoopSound.Release();

    protected override bool GetShowState() => IsHome && !TutorialManager.isStartTutorialBattle;

    protected override void OnStarted()
    {
        _windowTags.AddRange(["CarDetailsWindow", "CannonDetailsWindow"]);
        base.OnStarted();
        InitSound();
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Add(InitSound);
        _money.Begin();
    }

    protected override void OnDisabled()
    {
        StopRustling();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        ReleaseAllSounds();
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Remove(InitSound);
        _money.End();
        base.OnDestroyed();
    }

    protected override void ShowStep(int money)
    {
        base.ShowStep(money);
        if (_ringsEachCoin && money != _lastStep && !IsSilent)
            MainSoundManager.Instance.OrNone()?.PlayOneShotUI(cashOneShotEvent);
        _lastStep = money;
    }

    private void OnMoneyChanged(int money)
    {
        var before = CurrentMoneyCount;
        if (RollTo(money, money > before ? 2 : 1) is not { } roll)
        {
            StopRustling();
            return;
        }
        _lastStep = 0;
        _ringsEachCoin = Math.Abs((long)money - before) <= SmallChange;
        if (!_ringsEachCoin && initMoney && !IsSilent && !_cashRustleLoopSound.IsPlaying)
            Rustle();
        roll.OnEnd(() =>
        {
            if (money < before && !IsSilent)
                MainSoundManager.Instance.OrNone()?.PlayOneShotUI(cashRegisterEvent);
            StopRustling();
        });
        initMoney = true;
    }

    /// <summary>However the counting ends, the sound doesn't go on for ever.</summary>
    private void Rustle()
    {
        _cashRustleLoopSound.Play();
        MediaManager.Instance.OrNone()?.PreventInfiniteLooping(_cashRustleLoopSound.Instance);
    }

    private void StopRustling()
    {
        if (_cashRustleLoopSound.IsPlaying)
            _cashRustleLoopSound.Stop(SoundStop.AtOnce);
    }
}
