using Korvath.Storage;

namespace Korvath;

/// <summary>A button that is locked for a while after its use, and changes its picture for that.</summary>
public class ButtonItemCGWithTimer : ButtonItemCG
{
    public SelectableImage buttonImage = new();

    public override void SetButtonState(bool active)
    {
        if (!cg.Exists())
        {
            Log.Error("ButtonItemCGWithTimer not assigned in inspector");
            return;
        }
        cg.Interactable = active;
        buttonImage.SetSprite(active);
    }

    /// <summary>The lock begins now.</summary>
    public static void SetTimerDate(string timerKey) =>
        PlayerLocalDataController.Instance.SetTimer(timerKey, PackedDate.Write(InternetChecker.currentDateTime));

    /// <summary>The seconds until the lock ends, negative afterwards.</summary>
    public static float GetOffsetTimer(string timerKey, float maxSeconds) => OfferTimer.SecondsLeft(timerKey, maxSeconds);
}
