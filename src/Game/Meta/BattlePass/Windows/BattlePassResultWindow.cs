using System.Globalization;
using Engine.Input;
using UI;

namespace Korvath;

/// <summary>Shows how far a fight has brought the player on the pass, and lets him take the same once more. All of it is credited already.</summary>
public class BattlePassResultWindow : AbstractOfferWindow
{
    private const float Pause = 0.5f;
    private const float ShortestRun = 0.5f;
    private const float LongestRun = 2;

    /// <summary>Seconds for a look at what the bonus has brought. Then the window goes: nothing is left to do in it.</summary>
    private const float LastLook = 1;

    public Text levelText;
    public Text expCountText;
    public Image progressBar;

    /// <summary>Lies behind the bar and tells how far the bonus would bring him.</summary>
    public Image bonusBar;

    public BattlePassResultViewItem freeRewardView;
    public BattlePassResultViewItem premiumRewardView;
    public Button closeButton;
    public UnifiedAdButton addExpButton;

    /// <summary>Nobody leaves while the bar moves.</summary>
    public GameObject windowBlocker;

    public GameObject bpIconFxObject;
    public GameObject levelChangeFxObject;
    public GameObject cardChangeFxObject;

    private readonly List<BattlePassRun> _runs = [];
    private int _bonus;
    private bool _isAdShowed;
    private bool _isClosed;

    /// <summary>He has pressed something while the bar moved: he wants to go on.</summary>
    private bool _isHurried;

    /// <summary>He has hurried the fight's bar, so that of the bonus is hurried without another press.</summary>
    private bool _wantsToGoOn;

    /// <summary>A prize waits for who closes the window.</summary>
    private bool _needOpenMainWindow;

    public static BattlePassResultWindow? Instance => SceneInstance<BattlePassResultWindow>.Get();

    private bool IsBonusOffered => _bonus > 0 && !_isAdShowed && Manager?.IsMaxLevel() == false;

    private static BattlePassManager? Manager => BattlePassManager.Instance.OrNone();

    /// <summary>Shows the way of an amount.</summary>
    /// <param name="addExperience">The amount.</param>
    /// <param name="bonus">What he may take once more: nothing for an amount that he could see before.</param>
    public void Init(int addExperience, int bonus)
    {
        _bonus = bonus;
        foreach (var effect in (ReadOnlySpan<GameObject>)[bpIconFxObject, levelChangeFxObject, cardChangeFxObject])
            effect.SetActive(false);
        UpdateView();
        Animate(addExperience);
    }

    public void Animate(int addExperience) => StartRoutine(FillBar(addExperience));

    public void UpdateView()
    {
        if (Manager is not { } pass)
            return;
        ShowPlace(pass.Shown);
        ShowNextRewards(pass.Shown.Level);
        addExpButton.SetAdButtonText($"+{_bonus}");
    }

    public override void ShowSample()
    {
        Manager?.AddExperience(480);
        Init(480, bonus: 480);
    }

    protected override void OnStarted()
    {
        addExpButton.AddClickListener(OnClickAddExpButton);
        StartSound();
        UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_window_opened", new Dictionary<string, object?> { ["window: Experience"] = null });
    }

    protected override void OnUpdate() => _isHurried |= Keys.WasAnyPressed || Fingers.HaveTouched;

    private IEnumerator<Wait> FillBar(int amount)
    {
        if (Manager is not { } pass)
            yield break;
        Block(true);
        bonusBar.GameObject.SetActive(false);
        addExpButton.SetActive(false);
        _runs.Clear();
        var end = pass.Show(amount, _runs);
        _needOpenMainWindow |= _runs.Exists(static run => run.To == run.Capacity);
        yield return Wait.Seconds(Pause);
        _isHurried = _wantsToGoOn; // what he pressed until now was meant for the window before, or for the bonus
        foreach (var run in _runs)
        {
            bpIconFxObject.SetActive(true);
            ShowNextRewards(run.Level);
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.BATTLE_PASS_BAR);
            var seconds = Math.Clamp(LongestRun * (run.To - run.From) / run.Capacity, ShortestRun, LongestRun);
            Tween.Value(progressBar.GameObject, run.From, run.To, seconds, shown => ShowPlace(new BattlePassPlace(run.Level, (int)shown)));
            var arrival = Time.Now + seconds;
            yield return Wait.Until(() => _isHurried || Time.Now >= arrival);
            bpIconFxObject.SetActive(false);
            if (run.To == run.Capacity)
                CelebrateLevel();
            if (_isHurried)
                break;
        }
        _wantsToGoOn = _isHurried;
        Tween.CancelAll(progressBar.GameObject);
        ShowPlace(end);
        ShowNextRewards(end.Level);
        ShowBonusBar(end);
        Block(false);
        if (!_isAdShowed)
            yield break;
        yield return Wait.Seconds(LastLook);
        Close();
    }

    private void ShowPlace(BattlePassPlace place)
    {
        levelText.Content = $"{Localization.Capitals(MultiLanguages.LEVEL)} {place.Level}";
        expCountText.Content = string.Create(CultureInfo.InvariantCulture, $"{place.Experience}/{Manager?.GetExperienceCapacity(place.Level)}");
        progressBar.FillAmount = Manager?.GetShare(place) ?? 0;
    }

    private void ShowNextRewards(int level)
    {
        freeRewardView.GameObject.SetActive(false);
        if (Manager?.GetLevelData(level + 1) is not { } next)
            return;
        premiumRewardView.GameObject.SetActive(true);
        freeRewardView.Init(next, isPremium: false);
        premiumRewardView.Init(next, isPremium: true);
    }

    private void CelebrateLevel()
    {
        foreach (var effect in (ReadOnlySpan<GameObject>)[levelChangeFxObject, cardChangeFxObject])
        {
            effect.SetActive(false);
            effect.SetActive(true);
        }
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_PERKS_LEVEL_MAX);
    }

    /// <summary>While the bonus waits, and never beyond the bar's end.</summary>
    private void ShowBonusBar(BattlePassPlace place)
    {
        bonusBar.GameObject.SetActive(IsBonusOffered);
        addExpButton.SetActive(IsBonusOffered);
        if (IsBonusOffered)
            bonusBar.FillAmount = Manager!.GetShare(place with { Experience = place.Experience + _bonus });
    }

    private void Block(bool isBlocked)
    {
        windowBlocker.SetActive(isBlocked);
        closeButton.Interactable = !isBlocked;
        addExpButton.SetInteractable(!isBlocked);
    }

    private void OnClickAddExpButton()
    {
        if (!IsBonusOffered)
            return;
        TakeBonus();
        addExpButton.SetActive(false);
        Animate(_bonus);
    }

    private void TakeBonus()
    {
        _isAdShowed = true;
        Manager?.AddBonus(_bonus);
    }

    /// <summary>It costs nothing, so whoever leaves in a hurry has it, too.</summary>
    private void TakeBonusUnseen()
    {
        TakeBonus();
        if (Manager is { } pass && pass.Shown.Level < pass.Show(_bonus, []).Level)
            _needOpenMainWindow = true;
    }

    /// <summary>It lives to the end of the frame, and only the first press counts.</summary>
    public override void Close()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        if (IsBonusOffered)
            TakeBonusUnseen();
        base.Close();
        if (_needOpenMainWindow)
            BattlePassManager.LeadToPrizes();
    }
}
