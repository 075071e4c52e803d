namespace Korvath;

/// <summary>Leads the player up the ladder of the pass. What he earns is in his record at once; he sees it as soon as the hub is free for it.</summary>
public partial class BattlePassManager : Component
{
    /// <summary>The player has bought a level.</summary>
    public static readonly BindableEvent OnPurchaseLevel = new();

    public BattlePassConfigData config;

    /// <summary>Experience that is credited and not shown yet. One window shows that of several fights.</summary>
    private int _news;

    /// <summary>Experience of earlier starts, shown once more to a player to whom nobody has explained the pass yet.</summary>
    private int _untold;

    /// <summary>A level was bought, and the player hasn't been at its prizes since.</summary>
    private bool _hasBought;

    public static BattlePassManager? Instance => SceneInstance<BattlePassManager>.Get();

    /// <summary>The player is about to be shown what a fight or a purchase has brought him on the ladder.</summary>
    public static bool HasNews => Instance.OrNone() is { } pass && (pass._hasBought || pass.HasExperience) && GameplayManager.IsPlayerOnBase() && IsWelcome;

    /// <summary>What he has seen of his way so far.</summary>
    public BattlePassPlace Shown { get; private set; }

    private bool HasExperience => _news + _untold > 0;

    private static bool HasClaimed => Saved.FreeClaimedRewards.Count + Saved.PremiumClaimedRewards.Count > 0;

    private static BattlePassSave Saved => PlayerDataManager.Data.BattlePass;

    /// <summary>Whoever doesn't know the pass yet is shown it once he has done the basic tutorials and has a calm moment.</summary>
    private static bool IsWelcome => TutorialManager.isBattlePassTutorialCompleted
        || TutorialManager.isBasicTutorialsCompleted && FreeMoment.IsCalm;

    /// <summary>Credits what a fight has brought. Saving is the caller's, together with whatever this is paid for.</summary>
    public void AddExperience(int value)
    {
        if (value < 1 || IsMaxLevel())
            return;
        if (!TutorialManager.isBattlePassTutorialCompleted)
            value = BeginAsNewcomer(value);
        Credit(value);
        _news += value;
    }

    /// <summary>The player takes the same amount once more, and sees it at once.</summary>
    public void AddBonus(int value)
    {
        Credit(value);
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Lets a window show the way of an amount, and answers where it ends.</summary>
    public BattlePassPlace Show(int value, List<BattlePassRun> runs) => Shown = Climb(Shown, value, runs);

    /// <summary>Raises the player by a level, whose experience he then has to earn. Saving is the caller's.</summary>
    public void PurchaseLevel(bool isValidPurchase)
    {
        var next = Math.Min(Present.Level + 1, GetMaxLevel());
        Shown = Present = next == GetMaxLevel() ? Top : new BattlePassPlace(next, 0);
        _news = _untold = 0;
        _hasBought = true;
        if (isValidPurchase)
            UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_bought", new Dictionary<string, object?>
            {
                ["type: LevelSkip"] = new Dictionary<string, object?> { ["source: MainWindow"] = null },
            });
        OnPurchaseLevel.Raise();
    }

    /// <summary>Opens the road for who has climbed. The first time somebody explains it to him.</summary>
    public static void LeadToPrizes()
    {
        if (!TutorialManager.isBattlePassTutorialCompleted)
            TutorialManager.Instance.OrNone()?.StartTutorial<BattlePassTutorial>();
        GameGUIManager.Instance.OrNone()?.OpenBattlePassMainWindow(BattlePassMainWindow.LevelUp);
    }

    protected override void OnStarted() => StartRoutine(Begin());

    protected override void OnUpdate()
    {
        if (_hasBought && UIManager.IsActiveWindow("BattlePassMainWindow"))
            _hasBought = false;
        if (!HasNews || !FreeMoment.IsScreenFree || GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        if (HasExperience)
            hud.OpenBattlePassResultWindow(_untold + _news, bonus: _news);
        else
            LeadToPrizes();
        _news = _untold = 0;
    }

    private void Credit(int value)
    {
        var from = Present;
        if (!HasExperience && !BattlePassResultWindow.Instance.Exists())
            Shown = from;
        Present = Climb(from, value);
    }

    /// <summary>The first fight always fills the first bar exactly. A player who has already taken a prize needs no tutorial.</summary>
    private int BeginAsNewcomer(int value)
    {
        if (Saved.Level == 0)
            return Math.Max(1, GetExperienceCapacity(0));
        if (HasClaimed)
            PlayerDataManager.Data.Tutorial.BattlePassTutorialCompleted = true;
        return value;
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => SkinManager.Instance.OrNone()?.isLoaded == true);
        BeginSeason();
        TellAgain();
        var pending = PlayerLocalDataController.Instance.PendingBattlePassLevels;
        if (pending.Value == 0)
            yield break;
        for (; pending.Value > 0; pending.Decrease())
            PurchaseLevel(isValidPurchase: true);
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Shows the first levels once more to a player who left before the pass was explained to him.</summary>
    private void TellAgain()
    {
        if (TutorialManager.isBattlePassTutorialCompleted || _news > 0 || Present.Level == 0 || HasClaimed)
            return;
        Shown = default;
        _untold = Enumerable.Range(0, Present.Level).Sum(GetExperienceCapacity) + Present.Experience;
    }
}
