namespace Korvath;

/// <summary>Counts the spins of the gift machine and lets them come back. It looks at the clock only while the player is in the hub.</summary>
public class LuckyWheelOffer : Component
{
    private const float Pace = 1;

    public LuckyWheelData data;

    private float _wait;

    public static LuckyWheelOffer? Instance => SceneInstance<LuckyWheelOffer>.Get();

    /// <summary>Until the next period begins.</summary>
    public int secondsLeft { get; private set; }

    public bool CanSpin => Store.LuckyWheelTodaySpinNumber.Value < data.freeSpinsCount;

    public bool CanSpinForAd => !CanSpin && Store.LuckyWheelTodaySpinForAdNumber.Value < data.adSpinsCount;

    /// <summary>The machine calls the player.</summary>
    public static bool IsAnySpinLeft => Instance.OrNone() is { } offer && (offer.CanSpin || offer.CanSpinForAd);

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static DateTime Now => InternetChecker.currentDateTime;

    private DateTime LastEnd => Now.AddSeconds(data.spinsCulldownSeconds);

    /// <summary>After each spin, once it is counted: the period ends so long after the last one.</summary>
    public void CalculateSpinDate()
    {
        if (Store.LuckyWheelTodaySpinNumber.Value == 1)
            Store.LuckyWheelLastSpinDate.Value = LastEnd;
    }

    public void ResetCounters() => Store.LuckyWheelTodaySpinNumber.Value = Store.LuckyWheelTodaySpinForAdNumber.Value = 0;

    protected override void OnUpdate()
    {
        if ((_wait -= Time.RealDelta) > 0 || !GameplayManager.IsPlayerOnBase())
            return;
        _wait = Pace;
        UpdatePeriod();
        if (!LuckyWheelWindow.Instance.Exists() && SkinManager.Instance.OrNone()?.isLoaded == true)
            LuckyWheelWin.Read()?.Give();
    }

    private void UpdatePeriod()
    {
        // A clock that was wrong once would lock the machine for years.
        if (Store.LuckyWheelLastSpinDate.Value > LastEnd)
            Store.LuckyWheelLastSpinDate.Value = LastEnd;
        secondsLeft = (int)(Store.LuckyWheelLastSpinDate.Value - Now).TotalSeconds;
        if (secondsLeft <= 0 && Store.LuckyWheelTodaySpinNumber.Value + Store.LuckyWheelTodaySpinForAdNumber.Value > 0)
            ResetCounters();
    }
}
