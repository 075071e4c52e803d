namespace Korvath;

/// <summary>The map from which the player chooses a level. It shows one group of levels as a row of cards; the one in the middle is chosen.</summary>
public partial class LevelMapWindow : AbstractDialog, IPurchaseListener
{
    /// <summary>The level begins to load so many seconds before the cutscene of leaving has ended.</summary>
    private const float ExitCutsceneOverlap = 2;

    /// <summary>His own group, where he plays on. The map opens with it, but for news of another.</summary>
    public static LocationGroupType startLocationGroupType;

    /// <summary>Opened for the levels of the time machine alone.</summary>
    public static bool forceTimeShiftingMode;

    /// <summary>From where the player came to the map.</summary>
    public static string openWindowSource = "";

    public LevelMapCategoryButtonsManager categoryButtonsManager;

    /// <summary>The tabs and their keys.</summary>
    public GameObject groups;

    public GameObject standartHeader;
    public GameObject timeShiftHeader;

    public Rows<LevelMapViewItem> currentItems;
    public ScrollRectSnap scrollRectSnap;

    /// <summary>Holds the cards while one of them shows something.</summary>
    public GameObject blocker;

    public ButtonItemCG enterButton = new();
    public SelectableImage enterButtonImage = new();
    public SelectableImage enterButtonIconImage = new();
    public Button closeButton;
    [SoundKey] public string elementSwitchSoundKey = "";

    /// <summary>He has turned to his group himself.</summary>
    private static bool _isHisChoice;

    private LocationGroupType? _shown;

    /// <summary>He has turned to this group himself, or the time machine has. Else the map has led him there, and leads him on.</summary>
    private bool _hasTurned;

    /// <summary>On which card he left each group when he turned to another.</summary>
    private readonly Dictionary<LocationGroupType, int> _left = [];

    private LevelMapViewItem? _selectedItem;
    private int _selectedItemId = -1;
    private bool _isEntering;

    public static LevelMapWindow? Instance => SceneInstance<LevelMapWindow>.Get();

    private static LocationManager? Levels => LocationManager.Instance.OrNone();

    /// <summary>Nothing can be entered meanwhile: a press would lead back into the level that he has just won.</summary>
    private bool IsShowingNews => blocker.IsActive;

    /// <summary>The player turns to another group of levels.</summary>
    public void OnLocationCategorySelected(LocationGroupType group)
    {
        _hasTurned = true;
        ShowGroup(group);
    }

    /// <summary>Something may have opened a level.</summary>
    public void UpdateView() => UpdateView(focused: true);

    /// <summary>The first level is done, the second one half done.</summary>
    public override void ShowSample()
    {
        var saved = PlayerDataManager.Data.Locations;
        Levels?.InitLocationGroupsData(); // enters all levels in their order
        foreach (var serialNumber in (ReadOnlySpan<int>)[1, 2])
        {
            saved.SetLevelOpened(LocationGroupType.Classic, serialNumber, true);
            saved.SetLevelUnlockAnimationPlayed(LocationGroupType.Classic, serialNumber, true);
        }
        Levels?.InitLocationGroupsData();
        saved.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 99);
        saved.SetLevelCompleteAnimationPlayed(LocationGroupType.Classic, 1, true);
        saved.SetStoryWavesOnLevels(LocationGroupType.Classic, 2, 4);
        PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(LocationGroupType.Classic, 1);
        PlayerDataManager.Data.Tutorial.MainTutorialCompleted = true;
        Levels?.InitWavesData();
    }

    void IPurchaseListener.OnPurchase() => UpdateView();

    protected override void OnStarted()
    {
        if (!PlayerDataManager.Data.Tutorial.MainTutorialCompleted)
            PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(LocationGroupType.Classic, 0);
        enterButton.AddClickListener(Enter);
        DLC_Unpacker.Instance.OrNone()?.onSceneDlcLoaded.Add(OnSceneArrived);
        if (forceTimeShiftingMode)
            OnLocationCategorySelected(LocationGroupType.TimeShifting);
        else
            LeadOn();
        UniversalEventManager.Instance.OrNone()?.AddEvent("levelmap_opened", new Dictionary<string, object?> { ["source: " + openWindowSource] = null });
    }

    /// <summary>A group with a level that has just opened comes first, but for a win in his own. That is no choice of the player's: afterwards he is back in his own.</summary>
    private void LeadOn()
    {
        if (!IsOpen(startLocationGroupType))
            (startLocationGroupType, _isHisChoice) = (LocationGroupType.Classic, false); // somebody else has played there
        if (!_isHisChoice && !HasUnseenWin(startLocationGroupType))
            TurnToWhatIsLeft();
        ShowGroup(HasUnseenWin(startLocationGroupType) ? startLocationGroupType : FindNews()?.locationGroupType ?? startLocationGroupType);
    }

    /// <summary>With a whole group won he goes on in another one: where he has come furthest.</summary>
    private static void TurnToWhatIsLeft()
    {
        if (Levels?.GetLocationGroupData(startLocationGroupType) is not { } own || RealLevels(own).Any(static level => !level.IsCurrentLevelPassed()))
            return;
        var left = Levels.locationGroupList.Where(static group => group.locationGroupType is LocationGroupType.Classic or LocationGroupType.Hardcore or LocationGroupType.TimeShifting
            && RealLevels(group).Any(static level => level.IsLevelOpened() && !level.IsCurrentLevelPassed()));
        if (left.MaxBy(static group => RealLevels(group).Count(static level => level.IsCurrentLevelPassed())) is { } other)
            startLocationGroupType = other.locationGroupType;
    }

    private static bool IsOpen(LocationGroupType group) => Levels?.GetLocationGroupData(group) is { } data && RealLevels(data).Any(static level => level.IsLevelOpened());

    private static bool HasUnseenWin(LocationGroupType group) => Levels?.GetLocationGroupData(group) is { } own && RealLevels(own).Any(level =>
        level.IsCurrentLevelPassed() && !PlayerDataManager.Data.Locations.IsLevelCompleteAnimationPlayed(group, level.serialNumber));

    private static IEnumerable<LocationDataContainer> RealLevels(LocationGroupData group) => group.locationsList.Where(static level => level.serialNumber != 0);

    private static LocationGroupData? FindNews() =>
        Levels?.locationGroupList.Find(static group => group.locationGroupType != LocationGroupType.Roguelike && HasNewLevel(group));

    private void ShowGroup(LocationGroupType group)
    {
        if (group == _shown || Levels is not { } levels)
            return;
        if (_shown is { } before && _selectedItemId >= 0)
            _left[before] = _selectedItemId;
        _shown = group;
        levels.currentLocationGroupType = group;
        currentItems.Clear();
        (_selectedItem, _selectedItemId) = (null, -1);
        enterButton.SetButtonState(false);
        scrollRectSnap.ClearScroll(false);
        LoadWindow(levels);
        categoryButtonsManager.SelectButton((int)group);
        foreach (var tab in categoryButtonsManager.buttonsList)
            tab.SetStateNotification(tab.categoryID != (int)group && levels.GetLocationGroupData((LocationGroupType)tab.categoryID) is { } other && HasNewLevel(other));
    }

    /// <summary>A level that breaks its lock as soon as the player looks. Those that are open already have nothing to show.</summary>
    private static bool HasNewLevel(LocationGroupData group) => group.locationsList.Exists(level => level is { serialNumber: not 0, isOpened: false }
        && level.IsLevelOpened() && !PlayerDataManager.Data.Locations.IsLevelUnlockAnimationPlayed(group.locationGroupType, level.serialNumber));

    private void LoadWindow(LocationManager levels)
    {
        blocker.SetActive(false);
        var group = levels.GetCurrentLocationGroupData();
        foreach (var level in group?.locationsList ?? [])
            if (level.isOpened)
                PlayerDataManager.Data.Locations.SetLevelUnlockAnimationPlayed(levels.currentLocationGroupType, level.serialNumber, true);
        PlayerDataManager.Save();

        groups.SetActive(!forceTimeShiftingMode);
        standartHeader.SetActive(!forceTimeShiftingMode);
        timeShiftHeader.SetActive(forceTimeShiftingMode);
        LoadItems(group?.locationsList ?? []);
        scrollRectSnap.onSelectionFocused.RemoveAll();
        scrollRectSnap.onSelectionFocused.Add(OnItemSelected);
    }

    private void LoadItems(List<LocationDataContainer> levels)
    {
        foreach (var level in levels.Where(static level => level.serialNumber > 0).OrderBy(static level => level.serialNumber))
            currentItems.Add().Init(level);

        var group = Levels!.currentLocationGroupType;
        scrollRectSnap.startElementId = _left.TryGetValue(group, out var card) ? card : PlayerLocalDataController.Instance.GetLevelWindowActiveItemId(group);
        scrollRectSnap.AddElementListToScroll([.. currentItems.Select(static card => card.rectTransform)], true);
        scrollRectSnap.GoToElement(scrollRectSnap.startElementId, true);
        CheckUnlockLocation();
    }

    private void OnItemSelected(int index, bool focused)
    {
        _selectedItem = currentItems[index];
        _selectedItemId = index;
        UpdateView(focused);
        if (!focused || AbstractCutsceneController.isCutsceneNow)
            return;
        if (PlayerLocalDataController.Instance.vibration.Value)
            VibratorWrapper.Vibrate();
        MainSoundManager.Instance.OrNone()?.PlayUISound(elementSwitchSoundKey);
    }

    private void UpdateView(bool focused)
    {
        if (!_selectedItem.Exists())
            return;
        var level = _selectedItem.locationContainer;
        var isAvailable = level.IsLevelOpened();
        if (focused)
        {
            for (var i = 0; i < currentItems.Count; i++)
            {
                currentItems[i].SetState(i == _selectedItemId);
                currentItems[i].UpdateView();
            }
            if (isAvailable)
            {
                Levels?.UnlockLevel(level.serialNumber);
                _selectedItem.PlayUnlockAnimation();
            }
        }
        UpdateDLCDownloadButton(isAvailable);
        UpdateEnterButton(level, focused && isAvailable && level.canLoadScene);
    }

    private void UpdateEnterButton(LocationDataContainer level, bool active)
    {
        active &= !IsShowingNews;
        enterButton.SetButtonState(active);
        var isPassed = level.IsCurrentLevelPassed();
        enterButtonImage.SetSprite(isPassed);
        enterButtonIconImage.SetSprite(isPassed);
        enterButtonIconImage.cg!.Alpha = active ? 1 : 0;
    }

    private void Enter()
    {
        if (!_selectedItem.Exists() || _isEntering || IsShowingNews || Levels is not { } levels)
            return;
        _isEntering = true;
        var (group, serialNumber) = (levels.currentLocationGroupType, _selectedItem.locationContainer.serialNumber);
        DailyMissionManager.Instance.OrNone()?.ResetModifiers();
        PlayerLocalDataController.Instance.SetLevelWindowActiveItemId(group, serialNumber - 1);
        LocationLoadManager.Instance.OrNone()?.LoadLevel(group == LocationGroupType.TimeShifting, serialNumber, ExitCutsceneOverlap);
        LevelEntryReport.Send(levels, serialNumber);
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.ChooseLevel);
        Close();
    }
}
