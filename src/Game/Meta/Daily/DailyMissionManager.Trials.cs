namespace Korvath;

// Levels of the day that testers ask for.
public partial class DailyMissionManager
{
    private int _dailyLocationIndex;
    private int _dailyScenarioIndex;
    private int _dailyWeaponIndex;
    private int _dailyZombieParamsModifierIndex;
    private int _dailyZombieVisualModifierIndex;
    private int _dailyPlayerVisualModifierIndex;

    /// <summary>The part of the tester's level that changes.</summary>
    public enum ChangeDataType
    {
        None = 0,
        Location = 1,
        Scenario = 2,
        Weapon = 3,
        ZombieParamsModifier = 4,
        ZombieVisualModifier = 5,
        PlayerVisualModifier = 6,
    }

    /// <summary>The next day's first level.</summary>
    public void GenerateNextDailyData() => DrawFirstAnew(Number + 1);

    /// <summary>The days begin again from 1, and everything may come at once.</summary>
    public void ResetDailyProgress()
    {
        for (var i = 0; i <= _maxItemBanIterationsCount; i++)
            SpendBanIteration();
        DrawFirstAnew(1);
    }

    /// <summary>Makes a level of the first entry of each list.</summary>
    public void GenerateNextDailyData(DailyMissionData data, int index)
    {
        PlayerDataManager.Data.Daily.DailyGenerationNum++;
        SpendBanIteration();
        Compose(dailies[index], data, new int[6]);
        Ban(dailies[index]);
    }

    /// <summary>The first level gets the next one of a part of the test data; with None the first of all.</summary>
    public void GenerateTestDailyData(ChangeDataType change)
    {
        if (dailyMissionsList.testMission is not { } test)
        {
            Log.Info("There is no data to test levels of the day.");
            return;
        }
        if (change == ChangeDataType.None)
            _dailyLocationIndex = _dailyScenarioIndex = _dailyWeaponIndex
                = _dailyZombieParamsModifierIndex = _dailyZombieVisualModifierIndex = _dailyPlayerVisualModifierIndex = 0;
        else
            Step(change, test);
        Compose(dailies[0], test, [_dailyLocationIndex, _dailyScenarioIndex, _dailyWeaponIndex,
            _dailyZombieParamsModifierIndex, _dailyZombieVisualModifierIndex, _dailyPlayerVisualModifierIndex]);
        Log.Info("TEST DAILY DATA GENERATED");
    }

    private void Step(ChangeDataType change, DailyMissionData test)
    {
        switch (change)
        {
            case ChangeDataType.Location: Next(ref _dailyLocationIndex, test.locations.Count); break;
            case ChangeDataType.Scenario: Next(ref _dailyScenarioIndex, test.scenarios.Count); break;
            case ChangeDataType.Weapon: Next(ref _dailyWeaponIndex, test.weapons.Count); break;
            case ChangeDataType.ZombieParamsModifier: Next(ref _dailyZombieParamsModifierIndex, test.zombieParamsModifiers.Count); break;
            case ChangeDataType.ZombieVisualModifier: Next(ref _dailyZombieVisualModifierIndex, test.zombieVisualModifiers.Count); break;
            case ChangeDataType.PlayerVisualModifier: Next(ref _dailyPlayerVisualModifierIndex, test.playerVisualModifiers.Count); break;
        }
    }

    private static void Next(ref int cursor, int count) => cursor = cursor + 1 < count ? cursor + 1 : 0;

    private void DrawFirstAnew(int number)
    {
        PlayerDataManager.Data.Daily.DailyGenerationNum = number;
        GenerateDailyData(dailies[0]);
        onDailyMissionDataChanged.Raise();
    }

    /// <summary>An empty list would give a level that nobody can play.</summary>
    private void Compose(DailyMission slot, DailyMissionData data, int[] chosen)
    {
        var composed = new DailyMission(slot.index)
        {
            locationData = data.locations.ElementAtOrDefault(chosen[0]),
            scenarioData = data.scenarios.ElementAtOrDefault(chosen[1]),
            weaponData = data.weapons.ElementAtOrDefault(chosen[2]),
            zombieParamsModifierData = data.zombieParamsModifiers.ElementAtOrDefault(chosen[3]),
            zombieVisualModifierData = data.zombieVisualModifiers.ElementAtOrDefault(chosen[4]),
            playerVisualModifierData = data.playerVisualModifiers.ElementAtOrDefault(chosen[5]),
            rewards = DrawRewards(data),
        };
        if (!composed.IsOpen)
        {
            Log.Info($"The level of the day stays as it was: {composed.GetFault()}.");
            return;
        }
        var isCurrent = currentDailyMission == slot;
        dailies[slot.index] = composed;
        if (isCurrent)
            currentDailyMission = composed;
        TakeParams(composed.zombieParamsModifierData);
        Begin(composed);
        onDailyMissionDataChanged.Raise();
    }
}
