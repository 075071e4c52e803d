namespace Korvath;

/// <summary>The poster of a level of the day.</summary>
public class DailyMapViewItem : AbstractMapViewItem
{
    public SelectableImage mainSub = new();
    public GameObject calendarIncompleteRoot;
    public GameObject calendarCompleteRoot;
    public GameObject passedObj;

    /// <summary>Until the level changes.</summary>
    public GameObject timerObj;
    public Text timerText;

    public Image levelPreviewImage;
    public Text levelNameText;
    public Image weaponImage;
    public Text weaponText;
    public Text scenarioText;

    /// <summary>What is strange about the zombies, and what about the player.</summary>
    public Image zombieImage;
    public Image playerImage;

    [Optional] public GameObject dailyTestUI;

    [RunTime] public int indexDaily;

    /// <summary>Shines as long as there is a prize to win.</summary>
    [RunTime] public SelectableImage? enterPlate;

    private int _shownTime = -1;

    private static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    public override void Init(LocationDataContainer locationContainer)
    {
        this.locationContainer = locationContainer;
        dailyTestUI.OrNone()?.SetActive(GameplayManager.gameSettings.enableDailyTestUI);
        UpdateView();
    }

    public override void UpdateView()
    {
        if (Daily is not { } daily)
            return;
        var isPassed = daily.IsDailyMissionPassed(indexDaily);
        passedObj.SetActive(isPassed);
        calendarCompleteRoot.SetActive(isPassed);
        calendarIncompleteRoot.SetActive(!isPassed);
        mainSub.SetSprite(isPassed);
        enterPlate?.SetSprite(!isPassed);
        if (daily.dailies[indexDaily] is { IsOpen: true } level)
            Show(level);
    }

    protected override void OnEnabled() => Daily?.onDailyMissionDataChanged.Add(UpdateView);

    protected override void OnDisabled() => Daily?.onDailyMissionDataChanged.Remove(UpdateView);

    protected override void OnLateUpdate()
    {
        var seconds = Daily?.GetNextMissionTimeLeft(indexDaily) ?? 0;
        if (seconds == _shownTime)
            return;
        _shownTime = seconds;
        timerObj.SetActive(seconds > 1);
        if (seconds > 1)
            timerText.Content = AppUtilities.GetTimeDigital(seconds);
    }

    private void Show(DailyMissionManager.DailyMission level)
    {
        locationContainer = level.locationData!.locationContainer!;
        levelPreviewImage.SpriteName = locationContainer.levelImageSpriteName;
        levelNameText.Content = Localization.Instance.GetTextByKey(locationContainer.localizationKey) ?? "";
        weaponText.Content = level.weaponData!.itemName;
        weaponImage.SpriteName = level.weaponData.skins[0].imageSpriteName;
        scenarioText.Content = Localization.Labelled(MultiLanguages.SCENARIO, Localization.Instance.GetTextByKey(level.scenarioData!.nameScenarioKey));
        zombieImage.SpriteName = $"daily/zombies/{level.zombieVisualModifierData!.type}";
        playerImage.SpriteName = $"daily/player/{level.playerVisualModifierData!.type}";
    }
}
