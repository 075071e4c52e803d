using Korvath.Storage;

namespace Korvath;

// Daily levels, battle pass and lucky wheel.
public partial class PlayerLocalDataController
{
    public readonly List<StoredDateTime> DailyMissionGenerationNextDate =
        [new("DailyMissionGenerationNextDate0", DateTime.MinValue), new("DailyMissionGenerationNextDate1", DateTime.MinValue)];
    public readonly List<StoredBool> IsDailyMissionPassed = [new("DailyMissionPassed0"), new("DailyMissionPassed1")];
    public readonly StoredInt DailyStartCount = new("DailyStartCount");
    public readonly StoredInt DailyFinishCount = new("DailyFinishCount");
    public readonly StoredInt DailyDeathCount = new("DailyDeathCount");
    public readonly StoredBool DailyMissionEntered = new("DailyMissionEntered");

    /// <summary>So many paid levels wait for the pass.</summary>
    public readonly StoredInt PendingBattlePassLevels = new("BattlePassLevelPending");

    public readonly StoredInt LuckyWheelTodaySpinNumber = new("LuckyWheelTodaySpinNumber");
    public readonly StoredInt LuckyWheelTodaySpinForAdNumber = new("LuckyWheelTodaySpinForAdNumber");
    public readonly StoredDate LuckyWheelLastSpinDate = new("LuckyWheelLastSpinDate", Epoch);
    public readonly StoredString LuckyWheelLastWinningDataName = new("LuckyWheelLastWinningDataName");

    public string GetDaily(int index) => Preferences.GetText($"Daily{index}");

    public void SetDaily(int index, string text) => Preferences.Set($"Daily{index}", text);

    /// <summary>The item may not be chosen for a daily level yet.</summary>
    public bool IsDailyItemBanned(string name) => GetDailyItemBanIterations(name) > 0;

    public int GetDailyItemBanIterations(string name) => Preferences.GetInt(name + "_dailyBanIterations");

    public void SetDailyItemBanned(string name, int count) => Preferences.Set(name + "_dailyBanIterations", count);

    public void SpendDailyItemBanIteration(string name)
    {
        if (GetDailyItemBanIterations(name) is > 0 and var left)
            SetDailyItemBanned(name, left - 1);
    }

    public int Get_BattlePass_DailyPassCount(int dailyIndex) => Preferences.GetInt($"BattlePass_DailyPassCount{dailyIndex}");

    public void Set_BattlePass_DailyPassCount(int dailyIndex, int count) => Preferences.Set($"BattlePass_DailyPassCount{dailyIndex}", count);

    public void Add_BattlePass_DailyPassCount(int dailyIndex) =>
        Set_BattlePass_DailyPassCount(dailyIndex, Get_BattlePass_DailyPassCount(dailyIndex) + 1);
}
