using System.Globalization;

namespace Korvath;

/// <summary>Tells what the played level of the day consists of, and steps through the test data for the first one.</summary>
public class DailyTestManager : Component
{
    public Text generationNumText;
    public Text zombieVisualModifierText;
    public Text zombieParamsModifierText;
    public Text playerVisualModifierText;
    public Text weaponNameText;
    public Text scenarioNameText;
    public Text locationNameText;
    public Button generateNextMissionButton;
    public Button resetDailyButton;
    public Button resetTestButton;
    public Button zombieVisualModifierButton;
    public Button zombieParamsModifierButton;
    public Button playerVisualModifierButton;
    public Button weapoButton;
    public Button scenarioButton;
    public Button locationButton;

    [Authored] private bool _testEnabled = true;

    private static DailyMissionManager? _dailyManager => DailyMissionManager.Instance.OrNone();

    protected override void OnEnabled() => _dailyManager?.onDailyMissionDataChanged.Add(UpdateView);

    protected override void OnDisabled() => _dailyManager?.onDailyMissionDataChanged.Remove(UpdateView);

    protected override void OnStarted()
    {
        generateNextMissionButton.Clicked.Add(static () => _dailyManager?.GenerateNextDailyData());
        resetDailyButton.Clicked.Add(static () => _dailyManager?.ResetDailyProgress());
        resetTestButton.Clicked.Add(static () => _dailyManager?.GenerateTestDailyData(DailyMissionManager.ChangeDataType.None));
        Step(zombieVisualModifierButton, DailyMissionManager.ChangeDataType.ZombieVisualModifier);
        Step(zombieParamsModifierButton, DailyMissionManager.ChangeDataType.ZombieParamsModifier);
        Step(playerVisualModifierButton, DailyMissionManager.ChangeDataType.PlayerVisualModifier);
        Step(weapoButton, DailyMissionManager.ChangeDataType.Weapon);
        Step(scenarioButton, DailyMissionManager.ChangeDataType.Scenario);
        Step(locationButton, DailyMissionManager.ChangeDataType.Location);
        UpdateView();
    }

    private void Step(Button button, DailyMissionManager.ChangeDataType change) => button.Clicked.Add(() =>
    {
        if (_testEnabled)
            _dailyManager?.GenerateTestDailyData(change);
    });

    private void UpdateView()
    {
        var level = _dailyManager?.currentDailyMission;
        generationNumText.Content = (PlayerDataManager.Data.Daily.DailyGenerationNum - 1).ToString(CultureInfo.InvariantCulture);
        zombieVisualModifierText.Content = level?.zombieVisualModifierData?.name ?? "no data";
        zombieParamsModifierText.Content = level?.zombieParamsModifierData?.name ?? "no data";
        playerVisualModifierText.Content = level?.playerVisualModifierData?.name ?? "no data";
        weaponNameText.Content = level?.weaponData?.name ?? "no weapon";
        scenarioNameText.Content = level?.scenarioData?.name ?? "no scenario";
        locationNameText.Content = level?.locationData?.name ?? "no location";
    }
}
