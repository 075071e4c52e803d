using Korvath.Storage;

namespace Korvath;

/// <summary>An offer without a window, whose countdown and rest can be watched. It stands in no group.</summary>
public class TestOffer : AbstractOffer
{
    public int timerSeconds = 60;
    public int culldownSeconds = 30;

    /// <summary>What <see cref="ResetTimer"/> leaves of the countdown.</summary>
    public int resetTimerSeconds = 10;

    public Text timerText;
    public Text culldownText;

    private (int Timer, int Culldown) _shown = (int.MinValue, 0);

    private OfferTimer Timer => offerTimer!;

    public override void ActivateOffer()
    {
        base.ActivateOffer();
        Timer.ClearCulldown();
        Timer.SetTimer(timerSeconds, reset: true);
        Log.Info("Test offer: begun");
    }

    public override void DeactivateOffer() => OnTestTimerEnded();

    public override void OnOfferCompleted() => OnTestTimerEnded();

    /// <summary>As if it had begun long ago.</summary>
    public void ResetTimer() =>
        Timer.SetTimer(timerSeconds, reset: true, PackedDate.Write(InternetChecker.currentDateTime.AddSeconds(resetTimerSeconds - timerSeconds)));

    protected override void InitTimer()
    {
        offerTimer = new OfferTimer("TestTimerKey", "TestCulldownKey", OnTestTimerEnded, OnTestCulldownEnded);
        if (Timer.IsTimerActivated)
            Timer.SetTimer(timerSeconds, reset: false);
        else if (Timer.IsCulldownActivated)
            Timer.SetCulldown(culldownSeconds, reset: false, timerSeconds);
    }

    protected override void OnLateUpdate()
    {
        var seconds = ((int)Timer.timerSeconds, (int)Timer.culldownSeconds);
        if (seconds == _shown)
            return;
        _shown = seconds;
        timerText.Content = Write("Runs", _shown.Timer);
        culldownText.Content = Write("Rests", _shown.Culldown);
    }

    private static string Write(string label, int seconds) => $"{label}: {(seconds < 0 ? "NO DATA" : AppUtilities.GetTimeDigital(seconds))}";

    private void OnTestTimerEnded()
    {
        Timer.SetCulldown(culldownSeconds, reset: true, timerSeconds);
        Log.Info("Test offer: over, rests");
    }

    private void OnTestCulldownEnded()
    {
        Timer.ClearTimer();
        Timer.ClearCulldown();
        Log.Info("Test offer: may begin again");
    }
}
