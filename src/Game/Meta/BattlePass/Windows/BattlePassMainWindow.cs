namespace Korvath;

/// <summary>The road of the pass with a station for each level: what the player has earned, and what he can look forward to.</summary>
public class BattlePassMainWindow : AbstractOfferWindow
{
    /// <summary>The source of who has just climbed: the window opened by itself for his prizes, and goes with the last of them.</summary>
    public const string LevelUp = "LevelUp";

    private const float TimeToFindHimself = 0.6f;

    /// <summary>Seconds for a look at the road once all is taken. Who pressed once too often meant the last prize, and not PLAY.</summary>
    private const float LastLook = 0.6f;

    /// <summary>From where the window was opened, for the reports.</summary>
    public static string sourceName = "";

    /// <summary>The pattern of a station.</summary>
    public Rows<BattlePassMainViewItem> donorViewItem;

    public BattlePassMainScrollController scrollController;

    /// <summary>The last level, always in sight.</summary>
    public BattlePassMainViewItem lastViewItem;

    /// <summary>Below all stations: their lines lie here.</summary>
    public Transform linesRoot;

    /// <summary>Takes what is in the middle, else the first prize that waits. The others follow.</summary>
    public Button claimButton;

    /// <summary>Leads to the next level for money.</summary>
    public BattlePassLevelButton buyLevelButton;

    public Button closeButton;
    public GameObject timerTextRoot;
    public Text timerText;

    /// <summary>Shades the road below the last level, until the last station comes out from under it.</summary>
    public AlphaGroup topCapSubCG;

    public Transform endCapElementTransform;
    public float showPosXDiff = 20;
    public float hidePosXDiff = 10;

    private Pace _timerUpdates;

    private static BattlePassManager? Manager => BattlePassManager.Instance.OrNone();

    /// <summary>Of the cells whose contents can be listed the one that a key means.</summary>
    public BattlePassMainRewardViewItem? Listable => Middle?.Listable ?? lastViewItem.Listable;

    private BattlePassMainRewardViewItem? Claimable => Middle?.Claimable ?? FirstWaiting?.Claimable ?? lastViewItem.Claimable;

    private BattlePassMainViewItem? FirstWaiting
    {
        get
        {
            foreach (var station in donorViewItem)
                if (station.Claimable is not null)
                    return station;
            return null;
        }
    }

    private BattlePassMainViewItem? Middle =>
        scrollController.middleElementId < donorViewItem.Count ? donorViewItem[scrollController.middleElementId] : null;

    /// <summary>Half of the way, with something taken, something waiting, and something at the end that he has already.</summary>
    public override void ShowSample()
    {
        ShopSamples.GiveWeapon(WeaponItemType.Katana);
        var saved = PlayerDataManager.Data.BattlePass;
        (saved.Level, saved.Experience) = (7, 120);
        foreach (var level in (ReadOnlySpan<int>)[1, 2, 3, 5])
            saved.AddPremiumClaimedReward(level);
        saved.AddFreeClaimedReward(1);
    }

    protected override void OnStarted()
    {
        claimButton.Clicked.Add(() => Claimable?.OpenClaim());
        StartRoutine(Load());
        BattlePassManager.OnPurchaseLevel.Add(GoToPlayer);
        BattlePassRewardWindow.onRewardClaimed.Add(GoOn);
        UniversalEventManager.Instance.OrNone()?.AddEvent("battlepass_window_opened", new Dictionary<string, object?>
        {
            ["window: Main"] = new Dictionary<string, object?> { [$"source: {sourceName}"] = null },
        });
        StartSound();
    }

    protected override void OnUpdate()
    {
        if (claimButton.GameObject.ActiveSelf != Claimable is not null)
            claimButton.GameObject.SetActive(!claimButton.GameObject.ActiveSelf);
        if (donorViewItem.Count > 0)
            ShadeEnd(endCapElementTransform.Position.X - donorViewItem[^1].Transform.Position.X);
        if (_timerUpdates.IsDue(0.5f))
            ShowTimeLeft(Manager?.actionTimer.timerSeconds ?? 0);
    }

    protected override void OnDestroyed()
    {
        BattlePassManager.OnPurchaseLevel.Remove(GoToPlayer);
        BattlePassRewardWindow.onRewardClaimed.Remove(GoOn);
        base.OnDestroyed();
    }

    /// <summary>Skins have their names only once they are loaded.</summary>
    private IEnumerator<Wait> Load()
    {
        if (!SkinManager.IsLoaded)
            yield return Wait.Until(static () => SkinManager.IsLoaded);
        if (Manager?.config.items is not { Count: > 1 } levels)
            yield break;
        donorViewItem.Show(levels.Count - 2, (station, place) => station.Init(levels[place + 1]));
        lastViewItem.Init(levels[^1]);
        foreach (var station in donorViewItem)
            station.progressRoot.Transform.SetParent(linesRoot);
        GoToPlayer();
        yield return Wait.RealSeconds(TimeToFindHimself);
        if (scrollController.middleElementId == scrollController.startElementId) // he hasn't gone on by himself
            GoToWaiting();
    }

    private void GoToPlayer()
    {
        var stations = donorViewItem.ToList();
        if (stations.Count == 0)
            return;
        var place = stations.FindIndex(static station => station.CurrentData?.level == PlayerDataManager.Data.BattlePass.Level);
        scrollController.startElementId = PlayerDataManager.Data.BattlePass.Level == 0 ? 0 : place < 0 ? stations.Count - 1 : place;
        scrollController.AddElementListToScroll(stations.ConvertAll(static station => station.Rect), overWrite: true);
        scrollController.GoToElement(scrollController.startElementId);
        foreach (var station in stations)
            station.PlaceLine();
    }

    /// <summary>Nothing is left to take in the middle: the first prize that waits moves there.</summary>
    private void GoToWaiting()
    {
        if (Middle?.Claimable is null && FirstWaiting is { } waiting)
            scrollController.GoToElement(waiting.Rect, forced: false);
    }

    /// <summary>One prize after another, without a way back to the road between them.</summary>
    private void GoOn()
    {
        GoToWaiting();
        if (Claimable is { } next)
            next.OpenClaim();
        else if (sourceName == LevelUp)
            StartRoutine(Leave());
    }

    /// <summary>Unless he has found something to do here meanwhile.</summary>
    private IEnumerator<Wait> Leave()
    {
        yield return Wait.RealSeconds(LastLook);
        if (Claimable is null && UIManager.Topmost == this)
            Close();
    }

    private void ShadeEnd(float distance) =>
        topCapSubCG.Alpha = 1 - Math.Clamp((distance - hidePosXDiff) / (showPosXDiff - hidePosXDiff), 0, 1);

    private void ShowTimeLeft(float seconds)
    {
        timerTextRoot.SetActive(seconds > 0);
        if (seconds > 0)
            timerText.Content = AppUtilities.GetTimeWordShort((int)seconds);
    }
}
