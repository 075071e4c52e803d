namespace Korvath;

/// <summary>A page of the upgrade window: what can be had, and the fixed view of the place where it will stand.</summary>
public abstract class AbstractUpgradeView : Component
{
    public AbstractCategoryButtonsManager categoryButtonsManager;
    public UpgradeButton buyButton;
    public ShinyButton installButton;

    private Cutscene? _cutscene;

    protected AbstractUpgradeData? _currentUpgradeData { get; set; }

    public void UpdateView()
    {
        if (!IsActiveAndEnabled || _currentUpgradeData is null)
            return;
        UpdateButtonsView();
        EnterCutscene();
    }

    public void SetBuyButton(bool active) => buyButton.SetButtonState(active);

    public void SetInstallButton(bool active) => installButton.SetButtonState(active);

    protected abstract void OnBuyUpgradeButtonClick();

    protected abstract void OnInstallUpgradeButtonClick();

    protected abstract void UpdateButtonsView();

    protected static void UpdateShops() => GameGUIManager.Instance.OrNone()?.UpdateShops();

    protected static void Report(string what) => UniversalEventManager.Instance.OrNone()?.AddEvent($"Interior: {what}");

    protected override void OnCreated()
    {
        buyButton.AddListener(OnBuyUpgradeButtonClick);
        installButton.AddListener(OnInstallUpgradeButtonClick);
    }

    protected override void OnDisabled() => ExitCutscene();

    protected void EnterCutscene()
    {
        var next = _currentUpgradeData is { cutsceneTag: { Length: > 0 } tag } ? Cutscene.Find(tag) : null;
        if (next == _cutscene)
            return;
        ExitCutscene();
        _cutscene = next;
        _cutscene.OrNone()?.EnterCutscene();
    }

    protected void ExitCutscene()
    {
        _cutscene.OrNone()?.ExitCutscene();
        _cutscene = null;
    }
}
