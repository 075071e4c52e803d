namespace Korvath;

/// <summary>Opens, renews and composes the levels of the day.</summary>
public class DailyCheatMenu : AbstractCheatMenu
{
    public Button activateDaily;
    public Button rewardDaily;
    public Button generateDaily;
    public Button resetDaily;
    public Dropdown number;
    public Dropdown location;
    public Dropdown zombieModifier;
    public Dropdown zombieVisualModifier;
    public Dropdown playerModifier;
    public Dropdown scenarioModifier;
    public Dropdown weapon;
    public Button generateButton;

    public List<ZombieParamsModifierData> zombieParamsModifierDatas = [];
    public List<ZombieVisualModifierData> zombieVisualModifierDatas = [];
    public List<PlayerVisualModifierData> playerVisualModifierDatas = [];
    public List<ScenarioData> scenarioDatas = [];

    private readonly DailyMissionData dailyMission = new();
    private List<FreeModeLocationData> freeModeLocationDatas = [];
    private List<WeaponItemData> weaponItemDatas = [];
    private int indexDaily;

    private static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    public override void UpdateView()
    {
        freeModeLocationDatas = [.. LocationManager.Instance.OrNone()?.locationList.OfType<FreeModeLocationData>() ?? []];
        weaponItemDatas = [.. WeaponItemsManager.Instance.OrNone()?.weaponDataList.items.OfType<WeaponItemData>() ?? []];
        number.SetOptions(["1 Дейлик", "2 Дейлик"]);
        number.SetValueSilently(indexDaily);
        Offer(location, freeModeLocationDatas, dailyMission.locations, static place => place.name);
        Offer(zombieModifier, zombieParamsModifierDatas, dailyMission.zombieParamsModifiers, static modifier => modifier.name);
        Offer(zombieVisualModifier, zombieVisualModifierDatas, dailyMission.zombieVisualModifiers, static modifier => modifier.name);
        Offer(playerModifier, playerVisualModifierDatas, dailyMission.playerVisualModifiers, static modifier => modifier.name);
        Offer(scenarioModifier, scenarioDatas, dailyMission.scenarios, static scenario => scenario.name);
        Offer(weapon, weaponItemDatas, dailyMission.weapons, static item => item.itemName);
    }

    protected override void OnStarted()
    {
        activateDaily.Clicked.Add(OpenLevelThatUnlocks);
        rewardDaily.Clicked.Add(static () =>
        {
            Daily?.SetDailyMissionPassed(0, true);
            Daily?.SetDailyMissionPassed(1, true);
        });
        generateDaily.Clicked.Add(static () => Daily?.GenerateNextDailyData());
        resetDaily.Clicked.Add(static () => Daily?.ResetDailyProgress());
        generateButton.Clicked.Add(() => Daily?.GenerateNextDailyData(dailyMission, indexDaily));
        number.Changed.Add(chosen => indexDaily = chosen is 0 or 1 ? chosen : indexDaily);
        location.Changed.Add(chosen => Choose(freeModeLocationDatas, dailyMission.locations, chosen));
        zombieModifier.Changed.Add(chosen => Choose(zombieParamsModifierDatas, dailyMission.zombieParamsModifiers, chosen));
        zombieVisualModifier.Changed.Add(chosen => Choose(zombieVisualModifierDatas, dailyMission.zombieVisualModifiers, chosen));
        playerModifier.Changed.Add(chosen => Choose(playerVisualModifierDatas, dailyMission.playerVisualModifiers, chosen));
        scenarioModifier.Changed.Add(chosen => Choose(scenarioDatas, dailyMission.scenarios, chosen));
        weapon.Changed.Add(chosen => Choose(weaponItemDatas, dailyMission.weapons, chosen));
    }

    private static void OpenLevelThatUnlocks()
    {
        var settings = GameplayManager.gameSettings;
        var (group, serialNumber) = (settings.unlockDailyLocationGroupType, settings.unlockDailyLocationSerialNumber);
        if (LocationManager.Instance.OrNone()?.GetLocationContainer(group, serialNumber) is not { } level)
        {
            Log.Info($"There is no level {serialNumber} of {group} to open.");
            return;
        }
        level.isOpened = true;
        PlayerDataManager.Data.Locations.SetLevelOpened(group, serialNumber, true);
    }

    /// <summary>Shows what was chosen before, or chooses the first entry.</summary>
    private static void Offer<T>(Dropdown list, List<T> offered, List<T> composed, Func<T, string> name)
    {
        list.SetOptions(offered.ConvertAll(entry => name(entry)));
        if (composed.Count == 0)
            Choose(offered, composed, 0);
        list.SetValueSilently(composed.Count == 0 ? -1 : offered.IndexOf(composed[0]));
    }

    private static void Choose<T>(List<T> offered, List<T> composed, int chosen)
    {
        if (chosen < 0 || chosen >= offered.Count)
            return;
        composed.Clear();
        composed.Add(offered[chosen]);
    }
}
