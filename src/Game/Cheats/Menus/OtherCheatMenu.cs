namespace Korvath;

/// <summary>What belongs to no other page. These buttons save at once.</summary>
public class OtherCheatMenu : AbstractCheatMenu
{
    private const float LongerThanADay = 1.5f;

    public Button nextDailyDay;
    public Button resetProgress;

    protected override void OnStarted()
    {
        nextDailyDay.Clicked.Add(BeginNextDay);
        resetProgress.Clicked.Add(static () => PlayerDataManager.ResetSaving(removeOnServer: false));
    }

    private static void BeginNextDay()
    {
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime.AddDays(-LongerThanADay));
        PlayerDataManager.Save();
    }
}
