namespace Korvath;

/// <summary>Something that is offered to the player for a while. Its cycle: <see cref="CanActivate"/>, <see cref="ActivateOffer"/>,
/// <see cref="OpenWindow"/>, perhaps <see cref="ShowWindowAgain"/>, then <see cref="OnOfferCompleted"/> or <see cref="DeactivateOffer"/>.</summary>
public abstract partial class AbstractOffer : Component
{
    private const int None = -1;

    /// <summary>The offers that exist, the oldest first.</summary>
    public static readonly List<AbstractOffer> all = [];

    /// <summary>None for an offer without an end.</summary>
    [RunTime] public OfferTimer? offerTimer;

    /// <summary>Which reason to begin or to come again holds now, for the reports.</summary>
    [RunTime] public int showTriggerId = None;
    [RunTime] public int showAgainTriggerId = None;

    /// <summary>The player has looked into a shop since he came home.</summary>
    protected bool _isShopOpened;

    private bool _isWindowOpenFirstTime;
    private IReadOnlyList<Button> _hookedButtons = [];

    public IReadOnlyList<Button> offerButtons => GetOfferButtons();

    public OfferButtonView? offerButtonView => GetOfferButtonView();

    protected static PlayerLocalDataController _playerData => PlayerLocalDataController.Instance;
    protected static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();
    protected static IAPManager? _iapManager => IAPManager.Instance.OrNone();
    protected static AppConfigManager? _configManager => AppConfigManager.Instance.OrNone();
    protected static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();
    protected static PlayerOfferSettingsData? _playerOfferSettingsData => PlayerGroupManager.Instance.OrNone()?.GetPlayerOfferSettings();

    /// <summary>The lessons about the hub are over.</summary>
    protected static bool IsPastFirstLessons => PlayerDataManager.Data.Tutorial is { MainTutorialCompleted: true, CarTutorialCompleted: true };

    /// <summary>By which its window is found.</summary>
    protected virtual string WindowTag => "";

    /// <summary>Its place in the HUD's row of buttons; none for an offer without a button.</summary>
    protected virtual AbstractOfferButtonContainer? Container => null;

    public virtual IReadOnlyList<Button> GetOfferButtons() => Container.OrNone()?.offerButtons ?? [];

    public virtual OfferButtonView? GetOfferButtonView() => Container.OrNone()?.offerButtonView;

    /// <summary>Whether it may begin now. Asked once at each arrival, for it may count them.</summary>
    public virtual bool CanActivate() => false;

    public virtual void ActivateOffer() => _isWindowOpenFirstTime = true;

    /// <summary>Overrides put the HUD away, open the window, and call this last.</summary>
    public virtual void OpenWindow()
    {
        _isWindowOpenFirstTime = false;
        _playerData.LastOfferTime.Value = Device.UtcNow;
    }

    public virtual bool IsOfferActive() => offerTimer is { timerSeconds: > 0 };

    public virtual bool CanShowWindowAgain() => false;

    public virtual void ShowWindowAgain() => OpenWindow();

    /// <summary>Bought, claimed, or over.</summary>
    public virtual void OnOfferCompleted() { }

    /// <summary>A weightier offer or the big sale takes its place.</summary>
    public virtual void DeactivateOffer() { }

    /// <summary>The highest wins.</summary>
    public virtual int GetPriority() => 0;

    /// <summary>For the reports.</summary>
    public virtual string GetOfferId() => GetType().Name;

    public virtual void CloseWindow() => CloseOwn(WindowTag);

    /// <summary>Skins are known, and what is given lands in the player's record.</summary>
    public static bool CanGiveGoods() => SkinManager.Instance.OrNone()?.isLoaded == true && !RoguelikeManager.IsRoguelikeNow;

    public bool CheckShowTriggerId() => showTriggerId > None;

    public bool CheckShowAgainTriggerId() => showAgainTriggerId > None;

    /// <summary>Before the window starts a purchase.</summary>
    public void SetPurchaseSource() => _iapManager?.SetPurchaseSource(PurchaseSourceType.Offer);

    public void SendOpenWindowAnalytics() => SendAnalytics(_isWindowOpenFirstTime ? "Get" : "Opened");

    public void SendBuyAnalytics(bool isValid)
    {
        if (isValid)
            SendAnalytics("Bought");
    }

    /// <summary>Makes <see cref="offerTimer"/> and goes on with what it still has to count.</summary>
    protected virtual void InitTimer() { }

    /// <summary>The button in the HUD was pressed.</summary>
    protected virtual void OnButtonClicked() => OpenWindow();

    protected virtual void OnPlayerBaseEntered() => _isShopOpened = false;

    protected virtual void OnShopWindowOpened() => _isShopOpened = true;

    protected static void UpdateShops() => _guiManager?.UpdateShops();

    protected static void HideOtherUI() => _guiManager?.HideGUI(isDead: false);

    /// <summary>Closes its window, if it is open.</summary>
    protected static void CloseOwn(string windowTag)
    {
        if (UIManager.IsActiveWindow(windowTag))
            UIManager.CloseWindow(windowTag);
    }

    protected override void OnCreated()
    {
        InitTimer();
        all.Add(this);
        _hookedButtons = GetOfferButtons();
        foreach (var button in _hookedButtons)
            button.Clicked.Add(OnButtonClicked);
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Add(OnPlayerBaseEntered);
        WeaponShopWindow.onWindowOpened.Add(OnShopWindowOpened);
        WorkshopWindow.onWindowOpened.Add(OnShopWindowOpened);
        FastShopWindow.onWindowOpened.Add(OnShopWindowOpened);
    }

    protected override void OnDestroyed()
    {
        all.Remove(this);
        foreach (var button in _hookedButtons)
            button.OrNone()?.Clicked.Remove(OnButtonClicked);
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Remove(OnPlayerBaseEntered);
        WeaponShopWindow.onWindowOpened.Remove(OnShopWindowOpened);
        WorkshopWindow.onWindowOpened.Remove(OnShopWindowOpened);
        FastShopWindow.onWindowOpened.Remove(OnShopWindowOpened);
    }

    private void SendAnalytics(string state) => UniversalEventManager.Instance.OrNone()?.AddEvent("offer", new Dictionary<string, object?>
    {
        [$"state: {state}"] = new Dictionary<string, object?> { [$"offer_id: {GetOfferId()}"] = $"last_level: {ShopReports.LastCompletedLevel}" },
    });
}
