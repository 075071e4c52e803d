namespace Korvath;

/// <summary>What belongs to no other page. These buttons save at once.</summary>
public class OtherCheatMenu : AbstractCheatMenu
{
    private const float LongerThanADay = 1.5f;

    public Button nextDailyDay;
    public Button resetLuckyWheelDailySpins;
    public Button resetLuckyWheelProgress;
    public Button resetCar;
    public Button resetGun;
    public Button resetProgress;

    protected override void OnStarted()
    {
        nextDailyDay.Clicked.Add(BeginNextDay);
        resetLuckyWheelDailySpins.Clicked.Add(static () => LuckyWheelOffer.Instance.OrNone()?.ResetCounters());
        resetLuckyWheelProgress.Clicked.Add(BeginWheelAgain);
        resetCar.Clicked.Add(static () => BeginAgain(PlayerDataManager.Data.ProgressCar.Clear));
        resetGun.Clicked.Add(static () => BeginAgain(PlayerDataManager.Data.ProgressGun.Clear));
        resetProgress.Clicked.Add(static () => PlayerDataManager.ResetSaving(removeOnServer: false));
    }

    private static void BeginNextDay()
    {
        PlayerDataManager.Data.SetLastDailyReward(InternetChecker.currentDateTime.AddDays(-LongerThanADay));
        PlayerDataManager.Save();
    }

    private static void BeginWheelAgain()
    {
        PlayerDataManager.Data.RouletteCount = 1;
        PlayerDataManager.Save();
    }

    private static void BeginAgain(Action clear)
    {
        clear();
        PlayerDataManager.Save();
        LoadingScene.Instance.OrNone()?.LoadScene("GameScene", false);
    }
}
